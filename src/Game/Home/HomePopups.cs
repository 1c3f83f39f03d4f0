namespace Tolvane.QV.Home;

/// <summary>The ways to a battle, which any screen opens through the main controller.</summary>
public static class HomePopups
{
    const int FirstBoss = 5;

    public static void Register()
    {
        MainController.LeadTo = LeadTo;
        MainController.LeadToBoss = LeadToBoss;
        MainController.ShowBag = LeadToBag;
        MainController.ShowPopupRaidLevel = static battle => Prepare((BattleMode)battle);
    }

    static void Prepare(BattleMode mode)
    {
        if (mode is CampaignMode { Design: null })
            MainController.GetInstance().ShowAlert("", "level_missing");
        else
            PopupManager.Open<RaidLevelController>().Show(mode);
    }

    static void LeadToBoss()
    {
        PopupManager.CloseAll();
        var next = StagePlace.Next;
        var ofZone = next.Stage == StagePlace.StagesOfZone ? next.Zone : next.Zone - 1;
        (
            ofZone > 0 ? new StagePlace(ofZone, StagePlace.StagesOfZone) : new(1, Math.Min(next.Stage, FirstBoss))
        ).Prepare();
    }

    static void LeadTo(Feature? feature)
    {
        PopupManager.CloseAll();
        if (feature is not { } place)
            StagePlace.Next.Prepare();
        else if (HomeEntries.Of(place) is { Open: not null } entry)
            entry.Visit();
        else if (HomeEntries.Of(place) is { } part)
        {
            HomeController.instance?.ShowTab(
                HomeController.TabOf(part.Place),
                true,
                () =>
                {
                    Stage.Find<UpgradeTabController>()?.Open(place);
                    Stage.Find<TabShopController>()?.Open(place);
                    Stage.Find<HeroHomeTab>()?.ShowHeroes();
                }
            );
        }
    }

    static void LeadToBag()
    {
        PopupManager.CloseAll();
        HomeController.instance?.ShowTab(Tabbar.Craft, true, static () => Stage.Find<CraftTabController>()?.OpenBag());
    }

    extension(MainController main)
    {
        public void ShowPopupCampaignDetail() => PopupManager.Open<WorldMapControl>();

        /// <summary>The chests and stages of a zone, among all others.</summary>
        public void ShowPopupZones(int zone) => PopupManager.Open<MapListUI>().Show(zone);
    }

    extension(StagePlace place)
    {
        public LevelModel? Level =>
            MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(place.Zone, place.Stage));

        /// <summary>The player has tapped it on a map.</summary>
        public void Visit()
        {
            if (StageResult.Of(place).IsOpen)
                place.Prepare();
            else
                MainController
                    .GetInstance()
                    .ShowAlert("", Texts.Of("alert_pass_level", StagePlace.Of(place.Number - 1)), Signs.Lock);
        }

        /// <summary>Opens the popup from which the stage is fought.</summary>
        public void Prepare() => MainController.ShowPopupRaidLevel(new CampaignMode(place));

        /// <summary>Goes into battle with the squad as it stands.</summary>
        public void Fight()
        {
            if (Squad.Standing.Any())
                BattleMode.Start(new CampaignMode(place));
            else
                place.Prepare();
        }
    }
}

namespace Tolvane.QV.Home;

/// <summary>
/// Implements the actions of <see cref="MainController"/> that lead to battles and to pages of the home screen.
/// </summary>
public static class HomePopups
{
    const int FirstBossStage = 5;

    public static void Register()
    {
        MainController.OpenFeature = LeadTo;
        MainController.ReturnToTrain = ReturnToTrain;
        MainController.OpenBossStage = OpenBossBattlePopup;
        MainController.ShowInventory = LeadToBag;
        MainController.ShowPopupRaidLevel = static battle => Prepare((BattleMode)battle);
    }

    static void Prepare(BattleMode mode)
    {
        if (mode is CampaignMode { StageDesign: null })
        {
            MainController.GetInstance().ShowAlert("", "level_missing");
            return;
        }
        // A tutorial may have opened the popup while the player was pressing the button that opens it, too.
        if (PopupManager.Top is RaidLevelController open)
            open.Close();
        PopupManager.Open<RaidLevelController>().Show(mode);
    }

    /// <summary>
    /// Opens the popup to start a battle against the boss in the latest stage 10 that the player can reach, except if
    /// the player has only lost there. Before stage 1-10, opens stage 1-5, which also has a boss, or the next stage if
    /// the player isn't there yet.
    /// </summary>
    static void OpenBossBattlePopup()
    {
        PopupManager.CloseAll();
        var next = StageId.NextToPlay;
        var hasOnlyLost =
            GameStageManager.GetInstance().GetGameStage(next.Zone, next.Stage) is { numbStar: 0, totalPlay: > 0 };
        var bossZone = next.Stage == StageId.StagesPerZone && !hasOnlyLost ? next.Zone : next.Zone - 1;
        (
            bossZone > 0 ? new StageId(bossZone, StageId.StagesPerZone) : new(1, Math.Min(next.Stage, FirstBossStage))
        ).OpenBattlePopup();
    }

    static void LeadTo(Feature? feature)
    {
        PopupManager.CloseAll();
        if (feature is not { } target)
            StageId.NextToPlay.OpenBattlePopup();
        else if (HomeEntries.Find(target) is { Open: not null } entry)
            entry.Visit();
        else if (HomeEntries.Find(target) is { } pageEntry)
        {
            HomeController.instance?.ShowTab(
                HomeController.GetTab(pageEntry.Section),
                true,
                () =>
                {
                    Engine.Find<UpgradeTabController>()?.OpenPage(target);
                    Engine.Find<TabShopController>()?.Open(target);
                    Engine.Find<HeroHomeTab>()?.ShowHeroes();
                }
            );
        }
    }

    /// <summary>
    /// Opens the home screen with the page of a hero. The battle tab is below, so that the player can start the next
    /// battle after closing the page.
    /// </summary>
    static void ReturnToTrain(CharacterModel hero)
    {
        Game.lastTabSelect = Tabbar.Fight;
        MainController
            .GetInstance()
            .goToScecen(
                GameDataManager.HomeScene,
                () =>
                {
                    var page = PopupManager.Open<HeroDetailUI>();
                    page.SetHeroData(hero);
                    // The hero may have a new weapon.
                    page.Closed += static () => Engine.Find<FightTabController>()?.ShowSquad();
                }
            );
    }

    static void LeadToBag()
    {
        PopupManager.CloseAll();
        HomeController.instance?.ShowTab(Tabbar.Craft, true, static () => Engine.Find<CraftTabController>()?.OpenBag());
    }

    extension(MainController main)
    {
        /// <summary>Opens the world map.</summary>
        public void ShowPopupCampaignDetail() => PopupManager.Open<WorldMapControl>();

        /// <summary>Opens the list of all zones and selects the given one.</summary>
        public void ShowPopupZones(int zoneNumber) => PopupManager.Open<MapListUI>().Show(zoneNumber);
    }

    extension(StageId stage)
    {
        /// <summary>The design data of the stage, or null if there isn't any.</summary>
        public LevelModel? Level =>
            MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(stage.Zone, stage.Stage));

        /// <summary>
        /// Opens the popup to start a battle in the stage. If the stage is still locked, shows a message instead.
        /// </summary>
        public void OpenBattleIfUnlocked()
        {
            if (StageResult.From(stage).IsOpen)
                stage.OpenBattlePopup();
            else
                MainController
                    .GetInstance()
                    .ShowAlert(
                        "",
                        Texts.Localize("alert_pass_level", StageId.FromNumber(stage.Number - 1)),
                        Icons.Lock
                    );
        }

        /// <summary>Opens the popup in which the player prepares and starts a battle in the stage.</summary>
        public void OpenBattlePopup() => Prepare(new CampaignMode(stage));

        /// <summary>
        /// Starts a battle in this stage with the current squad. If the squad is empty or the tutorial about it is due,
        /// opens the popup to change it.
        /// </summary>
        public void Fight()
        {
            if (Squad.Members.Any() && !TutorialChangeTeamControl.IsDue)
                BattleMode.Start(new CampaignMode(stage));
            else
                stage.OpenBattlePopup();
        }
    }
}

namespace Tolvane.QV.Home;

/// <summary>The popup before a battle. It shows the place, the rewards and the squad.</summary>
public sealed class RaidLevelController : BasePopup
{
    readonly PopupFrame frame;
    readonly Stars _stars = new(size: 96);
    readonly ItemCell itemCoins = new(Icons.Coins, 176) { Caption = "coin" };
    readonly ItemCell itemScrap = new(Icons.Scrap, 176) { Caption = "scrap" };
    readonly ItemCell itemGems = new(Icons.Gems, 176) { Caption = "cash", Rarity = Rarity.Rare };
    readonly CurrencyChip tokenObj = new(Icons.EndlessToken);
    readonly Label note = new("", Style.Body);
    readonly PriceButton _btnPlay = new("home_start")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        TextSize = 56,
        Grow = 1,
    };
    readonly SquadUI _squadUI;
    readonly GroupBox rewards;
    readonly IconButton team = new("game:card-exchange", "home_team");

    /// <summary>The button that sells the pack of this city.</summary>
    readonly IconButton pack = new("noto:label", "home_pack") { ReplacesOtherButton = true };
    readonly SweepButtons sweep = new();
    readonly Widget[] hiddenParts;
    BattleMode? mode;

    public RaidLevelController()
    {
        _btnPlay.Clicked = OnButtonPlayClick;
        rewards = new()
        {
            Children =
            [
                new Column
                {
                    Gap = 10,
                    Children =
                    [
                        new Label("home_pays", Style.Body),
                        new Row { Gap = 44, Children = [itemCoins, itemScrap, itemGems] },
                    ],
                },
            ],
        };
        var squad = SquadUI.Create();
        _squadUI = squad.GetRequired<SquadUI>();
        frame = new("", Close)
        {
            Components = [new PurchaseWatcher(_ => UpdateForSquad())],
            Body = new Column
            {
                Width = 792,
                Gap = 24,
                CrossAlign = null,
                Children = [new Column { Gap = 12, Children = [_stars, note, tokenObj] }, squad, rewards, sweep],
            },
            Buttons = [team, pack, _btnPlay],
        };
        team.Clicked = _squadUI.ShowListHero;
        hiddenParts = [_stars, note, tokenObj, rewards, sweep, team, _btnPlay];
        _squadUI.btnClose = frame.CloseButton;
        _squadUI.OpenChanged = _ => UpdateForSquad();
    }

    protected override Widget Build() => frame;

    public override void OnBack()
    {
        if (!_squadUI.TryCloseList())
            base.OnBack();
    }

    protected override void OnEnable() => Delay(0.5, BeginSquadTutorialIfDue);

    void BeginSquadTutorialIfDue()
    {
        // If the player closes the popup at once, the tutorial waits until it is opened again.
        if (IsClosing || Game.onTutorial || !TutorialChangeTeamControl.IsDue)
            return;
        var tutorial = new TutorialChangeTeamControl();
        // After an interrupted tutorial, the player may have added the hero without help.
        if (Squad.Members.Count() > 1)
            tutorial.MarkCompleted();
        else
            Tutorial.Begin(tutorial);
    }

    protected override void OnDisable() => Engine.Find<FightTabController>()?.ShowSquad();

    public void Show(BattleMode mode)
    {
        this.mode = mode;
        _btnPlay.Prices = mode.Prices;
        _squadUI.Battle = mode;
        _stars.Active = mode.EarnedStars is not null;
        _stars.Filled = mode.EarnedStars ?? 0;
        rewards.Active = false;
        sweep.Active = false;
        tokenObj.Active = mode.HeroUpgradePrices.Currency == Icons.EndlessToken;
        note.Active = mode.HintKey is not null;
        note.Text = mode.HintKey ?? "";
        tokenObj.AmountLabel.Text = MPHelper.FormatGameMoney(Player.token);
        if (mode is CampaignMode { StageDesign: { } level })
            ShowStage(level);
        _squadUI.WidgetsHiddenWhileOpen = [.. hiddenParts.Where(static widget => widget.Active)];
        UpdateForSquad();
    }

    /// <summary>
    /// Updates the title and the buttons of the popup. Called when the squad has changed, its list of heroes was opened
    /// or closed, or the player has bought a pack, which may contain a hero.
    /// </summary>
    void UpdateForSquad()
    {
        frame.Ribbon.TitleLabel.Text = _squadUI.IsOpen ? "squad_title" : mode!.Title;
        team.BadgeText = Squad.CanAddHero ? "!" : "";
        UpdatePackOffer();
    }

    void UpdatePackOffer()
    {
        var offered =
            mode is CampaignMode { StageDesign: { } level } && Features.IsUnlocked(Feature.Offers)
                ? IAPOfferManager.FindCityPack(new StageId(level.zoneId, level.id).CityIndex)
                : null;
        pack.Active = offered is not null && !_squadUI.IsOpen;
        pack.Clicked = () => MainController.GetInstance().ShowPopupIAPDetail(offered!);
    }

    void ShowStage(LevelModel level)
    {
        var stage = new StageId(level.zoneId, level.id);
        rewards.Active = true;
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(stage.Zone, stage.Stage) == null)
            stages.UnlockStage(stage.Zone, stage.Stage);
        itemCoins.Amount = MPHelper.FormatGameMoney(BattlePayout.GetStageCoins(stage));
        itemScrap.Amount = StageResult.From(stage).FormatScrap(stage);
        itemGems.Amount = StageResult.From(stage).FormatRemainingGems(level);
        itemGems.Active = itemGems.Amount.Length > 0;
        sweep.Active = StageSweep.CanSweep(stage) && StageSweep.AvailableSweeps > 0;
        if (sweep.Active)
            sweep.Show(stage);
    }

    public void OnButtonPlayClick()
    {
        // The player may be quicker than the tutorial, or may have let it end without following it.
        BeginSquadTutorialIfDue();
        if (!TutorialChangeTeamControl.IsDue || Engine.Find<TutorialChangeTeamControl>() is null)
            BattleMode.Start(mode!);
    }
}

namespace Tolvane.QV.Home;

/// <summary>The last step before a battle: where it is, what a stage pays, and the squad.</summary>
public sealed class RaidLevelController : BasePopup
{
    const int SquadLesson = 6;

    readonly PopupFrame frame;
    readonly Stars _stars = new(size: 96);
    readonly ItemCell itemCoins = new(Signs.Coins, 176) { Caption = "coin" };
    readonly ItemCell itemScrap = new(Signs.Scrap, 176) { Caption = "scrap" };
    readonly ItemCell itemGems = new(Signs.Gems, 176) { Caption = "cash", Rarity = Rarity.Rare };
    readonly CurrencyChip tokenObj = new(Signs.EndlessToken);
    readonly Label note = new("", Style.Body);
    readonly PriceButton _btnPlay = new("home_start")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        LetterSize = 56,
        Grow = 1,
    };
    readonly SquadUI _squadUI;
    readonly Well rewards;
    readonly IconButton team = new("game:card-exchange", "home_team");

    /// <summary>What is sold in this city.</summary>
    readonly IconButton pack = new("noto:wrapped-gift", "home_pack");
    readonly SweepButtons sweep = new();
    readonly Widget[] parts;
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
        var squad = SquadUI.Template();
        _squadUI = squad.Need<SquadUI>();
        frame = new("", Close)
        {
            Components = [new PackWatch(_ => OfferPack())],
            Body = new Column
            {
                Width = 792,
                Gap = 24,
                Across = null,
                Children = [new Column { Gap = 12, Children = [_stars, note, tokenObj] }, squad, rewards, sweep],
            },
            Buttons = [team, pack, _btnPlay],
        };
        team.Clicked = _squadUI.ShowListHero;
        parts = [_stars, note, tokenObj, rewards, sweep, team, _btnPlay];
        _squadUI.btnClose = frame.Close;
        _squadUI.Choosing = _ => Dress();
    }

    protected override Widget Build() => frame;

    public override void OnBack()
    {
        if (!_squadUI.Back())
            base.OnBack();
    }

    protected override void OnEnable()
    {
        if (Player.Tutorial == SquadLesson)
            Delay(0.5, static () => Lesson.Begin(new TutorialChangeTeamControl()));
    }

    protected override void OnDisable() => Stage.Find<FightTabController>()?.ShowSquad();

    public void Show(BattleMode mode)
    {
        this.mode = mode;
        _btnPlay.Prices = mode.Prices;
        _squadUI.Battle = mode;
        _stars.Active = mode.Stars is not null;
        _stars.Full = mode.Stars ?? 0;
        rewards.Active = false;
        sweep.Active = false;
        tokenObj.Active = mode.HeroPrices.Currency == Signs.EndlessToken;
        note.Active = mode.Note is not null;
        note.Text = mode.Note ?? "";
        tokenObj.Amount.Text = MPHelper.FormatGameMoney(Player.token);
        if (mode is CampaignMode { Design: { } level })
            ShowStage(level);
        _squadUI.Beside = [.. parts.Where(static part => part.Active)];
        Dress();
    }

    /// <summary>What the choice of a squad changes.</summary>
    void Dress()
    {
        frame.Ribbon.Title.Text = _squadUI.IsOpen ? "squad_title" : mode!.Title;
        team.News = Squad.CouldBeFuller ? "!" : "";
        OfferPack();
    }

    void OfferPack()
    {
        var offered =
            mode is CampaignMode { Design: { } level } && Opens.IsOpen(Feature.Offers)
                ? IAPOfferManager.OfCity(new StagePlace(level.zoneId, level.id).City)
                : null;
        pack.Active = offered is not null && !_squadUI.IsOpen;
        pack.Clicked = () => MainController.GetInstance().ShowPopupIAPDetail(offered!);
    }

    void ShowStage(LevelModel level)
    {
        var place = new StagePlace(level.zoneId, level.id);
        rewards.Active = true;
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(place.Zone, place.Stage) == null)
            stages.UnlockStage(place.Zone, place.Stage);
        itemCoins.Amount = MPHelper.FormatGameMoney(place.Coins);
        itemScrap.Amount = StageResult.Of(place).ScrapRange(place);
        itemGems.Amount = StageResult.Of(place).GemsOf(level);
        itemGems.Active = itemGems.Amount.Length > 0;
        sweep.Active = StageSweep.IsOpen(place) && StageSweep.Times > 0;
        if (sweep.Active)
            sweep.Show(place);
    }

    public void OnButtonPlayClick() => BattleMode.Start(mode!);
}

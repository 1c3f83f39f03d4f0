namespace Tolvane.QV.Home;

/// <summary>The last step before a battle: the stage, what it pays, and the squad.</summary>
public sealed class RaidLevelController : BasePopup
{
    const int StarKm = 30, SquadLesson = 6;

    readonly PopupFrame frame;
    readonly Stars _stars = new(size: 96);
    readonly ItemCell itemCoins = new(Signs.Coins, 132) { Caption = "coin" }, itemScrap = new(Signs.Scrap, 132) { Caption = "scrap" }, itemGems = new(Signs.Gems, 132) { Caption = "cash", Rarity = Rarity.Rare };
    readonly CurrencyChip tokenObj = new(Signs.EndlessToken) { Active = false };
    readonly PriceButton _btnPlay = new("home_start") { Kind = ButtonKind.Primary, Height = 144, LetterSize = 56, Grow = 1 };
    readonly SquadUI _squadUI;
    readonly Well rewards;
    readonly SweepButtons sweep = new();
    StagePlace place;
    string title = "";

    static MainController Main => MainController.GetInstance();

    public RaidLevelController()
    {
        Closed += static () => { if (Game.gamePlayType == GamePlayType.EndLess) Game.gamePlayType = GamePlayType.Campain; };
        _btnPlay.Clicked = OnButtonPlayClick;
        _btnPlay.Prices = Stamina.Prices;
        var team = new IconButton("game:card-exchange", "home_team");
        rewards = new() { Children = [new Column { Gap = 10, Children = [new Label("home_pays", Style.Body), new Row { Gap = 78, Children = [itemCoins, itemScrap, itemGems] }] }] };
        var squad = SquadUI.Template();
        _squadUI = squad.Need<SquadUI>();
        frame = new("", Close)
        {
            Body = new Column
            {
                Width = 792, Gap = 24, Across = null,
                Children =
                [
                    new Column { Gap = 12, Children = [_stars, tokenObj] }, squad, rewards, sweep,
                ],
            },
            Buttons = [team, _btnPlay],
        };
        team.Clicked = _squadUI.ShowListHero;
        (_squadUI.Beside, _squadUI.btnClose, _squadUI.Choosing) = ([_stars, rewards, sweep, team, _btnPlay], frame.Close, ShowTitle);
    }

    protected override Widget Build() => frame;

    protected override void OnEnable() { if (Player.Tutorial == SquadLesson) Delay(0.5, static () => Lesson.Begin(new TutorialChangeTeamControl())); }

    protected override void OnDisable() => Stage.Find<FightTabController>()?.ShowSquad();

    public void SetLevelData(LevelModel? level)
    {
        var endless = Game.gamePlayType == GamePlayType.EndLess;
        tokenObj.Active = endless;
        if (endless) ShowEndless(); else if (level != null) ShowStage(level);
        ShowTitle(choosing: false);
    }

    void ShowTitle(bool choosing) => frame.Ribbon.Title.Text = choosing ? "squad_title" : title;

    void ShowEndless()
    {
        // It pays with every enemy.
        (rewards.Active, sweep.Active, _squadUI.Beside) = (false, false, [.. _squadUI.Beside.Where(part => part != rewards && part != sweep)]);
        var km = EndlessManager.GetInstance().endlessDBModel.numbKm;
        title = $"{Texts.Of("endless")} {Texts.Of("endless_km", km)}";
        _stars.Full = Math.Clamp((km - 1) / StarKm, 0, 3);
        tokenObj.Amount.Text = MPHelper.FormatGameMoney(Player.token);
    }

    void ShowStage(LevelModel level)
    {
        place = new(level.zoneId, level.id);
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(place.Zone, place.Stage) == null) stages.UnlockStage(place.Zone, place.Stage);
        title = $"{Game.GetCityName(place.City)} {place}";
        _stars.Full = stages.GetGameStage(place.Zone, place.Stage)?.numbStar ?? 0;
        itemCoins.Amount = MPHelper.FormatGameMoney(place.Coins);
        ShowStarRewards(level, place.Scrap, _stars.Full);
        sweep.Active = StageSweep.IsOpen(place) && StageSweep.Times > 0;
        if (sweep.Active) sweep.Show(place); else _squadUI.Beside = [.. _squadUI.Beside.Where(part => part != sweep)];
    }

    /// <summary>Gems are paid for new stars only, and most of the scrap for the third.</summary>
    void ShowStarRewards(LevelModel level, double scrap, int stars)
    {
        var (regular, complete) = (BattlePay.RegularScrap(scrap), stars == 3);
        itemScrap.Amount = Range(regular, complete ? regular : regular + scrap);
        itemGems.Active = !complete && level.GetBonusGem(3) > 0;
        if (itemGems.Active) itemGems.Amount = Range(level.GetBonusGem(stars + 1), level.GetBonusGem(3));
    }
    static string Range(double from, double to) => from < to ? $"{MPHelper.FormatGameMoney(from)}-{MPHelper.FormatGameMoney(to)}" : MPHelper.FormatGameMoney(to);

    public void OnButtonPlayClick()
    {
        if (!_squadUI.CheckHeroSlot()) return;
        if (Game.gamePlayType == GamePlayType.EndLess)
        {
            Main.goToScecen(RemoteSettingSaveGame.GetInstance().newEndless ? GameDataManager.EndlessScene : "EndlessGameplay");
            return;
        }
        place.Fight();
    }
}

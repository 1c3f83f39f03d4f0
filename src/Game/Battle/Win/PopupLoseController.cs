namespace Tolvane.QV.Battle;

/// <summary>A fallen castle still pays the coins of the battle, and offers them once more for a video.</summary>
public sealed class PopupLoseController : BasePopup
{
    readonly Label offer = new("", Style.Word) { Literal = true };
    readonly ResultLine result = new();
    readonly ProgressBar waves = new() { Sign = "noto:skull" };
    readonly ItemCell itemCoins = new(Signs.Coins) { Caption = "coin" };
    readonly VideoButton btnX2Coins;
    readonly ResearchSkilItemUI perk = new();
    readonly Label worn = new("battle_worn_out", Style.Soft with { Color = Palette.Good });
    double coinBonus;
    bool leaving;

    public PopupLoseController() => btnX2Coins = new(AdsSource.Lose_Campaign, "battle_video_more") { Height = 120, After = [new Image(Signs.Coins, 56), offer], Watched = ClaimX2Coins };

    protected override bool IsSudden => true;
    public override void OnBack() => HomeAction();
    protected override Widget Build() => new() { Anchor = new(0.5f, 0.5f), Margin = new(0, 260, 0, 0), Children = [Frame()] };

    PopupFrame Frame()
    {
        var frame = new PopupFrame("battle_lost")
        {
            Body = new Column
            {
                Gap = 32, Across = null,
                Children =
                [
                    result,
                    waves, worn, new Row { Children = [itemCoins] }, btnX2Coins, perk,
                ],
            },
            Buttons = [new IconButton("game:house", "battle_home") { Clicked = HomeAction }, new IconButton("game:upgrade", "battle_upgrade") { Clicked = UpgradeHEro }, new PrimaryButton("battle_retry") { Height = 144, Grow = 1, Clicked = ReplayAction }],
        };
        frame.Ribbon.Slate = true;
        return frame;
    }

    public void ShowPopupLose()
    {
        if (EnemyWaveManager.Instance is not { currentLevel: { } level } battle) return;
        coinBonus = battle.PayLoss();
        CountPlay(level);
        SoundManager.PlaySound(SoundManager.YouLose);
        Show(level, battle);
    }

    static GameStageDBModel? StageOf(LevelModel level) => GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id);
    static void CountPlay(LevelModel level)
    {
        if (StageOf(level) is not { } stage) return;
        stage.totalPlay++;
        GameStageManager.GetInstance().SaveGameStage(stage);
    }

    void Show(LevelModel level, EnemyWaveManager battle)
    {
        result.Show(level);
        var percent = Weariness.Of(StageOf(level));
        (worn.Active, worn.Values) = (percent > 0, [percent]);
        (waves.Text.Text, waves.Text.Values) = ("battle_held", [battle.curWave, level.listWaveLevel.Count]);
        waves.Value = battle.Beaten;
        itemCoins.Amount = MPHelper.FormatGameMoney(coinBonus);
        offer.Text = itemCoins.Amount;
        btnX2Coins.Interactable = Device.Reachable;
        btnX2Coins.Active = coinBonus > 0;
        if (RemoteSettingSaveGame.GetInstance().adsHardCorePlayer) btnX2Coins.Active &= Offers(level.zoneId, ++MainController.GetInstance().numbPlay);
        perk.Show(ReSearchSkillType.Gold);
    }

    /// <summary>Later zones make the offer less often.</summary>
    public static bool Offers(int zone, int losses) => losses % (zone switch { 1 or 2 => 1, 3 => 2, 4 or 5 => 3, _ => 4 }) == 0;

    public void ClaimX2Coins()
    {
        btnX2Coins.Interactable = false;
        UserDetailManager.DoubledLosses.Value++;
        Reward.Give([new(BonusItems.BonusItemType.Coins, coinBonus)], CurrencySource.LoseCampaign);
        itemCoins.Amount = MPHelper.FormatGameMoney(2 * coinBonus);
    }

    /// <summary>Where all heroes are as strong as they can be, only the castle is left.</summary>
    public static void UpgradeHEro() => GamePlayController.instance?.ShowPopupUpgrade(castleTab: Squad.Standing.All(BattleMode.Current.HeroPrices.IsFull));
    public void ReplayAction() => Leave(Game.GetGameplaySceneName());
    public void HomeAction() => Leave(GameDataManager.HomeScene);
    void Leave(string scene)
    {
        if (leaving) return;
        leaving = true;
        GamePlayController.instance?.DestroyAllPool(true);
        GamePlayController.instance?.GotoScene(scene);
    }
}

namespace Tolvane.QV.Tests;

/// <summary>
/// Tests that a battle changes only its own currency, even if trainers and automatic taps help. Add each new battle
/// mode here.
/// </summary>
public sealed class BattleCurrencyTests : EndlessHost
{
    static readonly Dictionary<string, Func<BattleMode>> modes = new()
    {
        ["stage"] = static () => new CampaignMode(new StageId(1, 4)),
        ["first"] = static () => new FirstBattleMode(3),
        ["trial"] = static () => new TrialMode(3),
        ["road"] = static () => new EndlessMode(new EndlessLevelManager()),
        ["hunt"] = static () => new BossHunterMode(BossHunterManager.GetInstance().curBossHunter),
        ["siege"] = static () => new BossEventMode(1),
    };

    static Dictionary<string, double> ReadBalances() =>
        new()
        {
            ["coins"] = Player.money,
            ["gems"] = Player.diamond,
            ["scrap"] = Player.scrap,
            ["research"] = Player.reSearchPoint,
            ["tokens"] = Player.token,
            ["tickets"] = Player.goldenStar,
            ["sweeps"] = Player.raidTicket,
            ["siege tickets"] = BossTicketDBAssetData.GetBossTicket(),
            ["siege points"] = BossPointDBAssetData.GetBossPoint(),
            ["arena points"] = Player.pvpPoint,
        };

    [Theory]
    [InlineData("stage", true, "coins")]
    [InlineData("first", false)]
    [InlineData("trial", false)]
    [InlineData("road", true, "tokens")]
    [InlineData("hunt", true, "coins")]
    [InlineData("siege", true, "coins")]
    public void BattleChangesOnlyItsOwnCurrency(string battle, bool usesHelpers, params string[] changes)
    {
        Player.zoneID = 8;
        Player.stageID = 1;
        Player.money = 1e7;
        Player.diamond = 5000;
        Player.scrap = 1e7;
        Player.reSearchPoint = 1e7;
        Player.token = 1e7;
        Player.goldenStar = 50;
        AutoUpgradeHeroManager.AddFirstTrainerTime();
        AutotapControl.AddTabTime(600);
        var taps = Stored.ForPlayer(GameConstant.AUTO_TAB).Value;
        Stored.ForSession("isAutotab", false).Value = true;
        MainHeroAuto.AutoSkillSetting.Value = true;
        BattleMode.Current = modes[battle]();
        var before = ReadBalances();
        Scenes.LoadNow(BattleMode.Current.SceneName);
        Engine.Play(40);
        Assert.Equal(changes, ReadBalances().Where(sum => sum.Value != before[sum.Key]).Select(static sum => sum.Key));
        Scenes.LoadNow(GameDataManager.HomeScene);
        Assert.Equal(
            (usesHelpers, usesHelpers),
            (
                AutoUpgradeHeroManager.GetTrainerSecondsLeft(0) < AutoUpgradeHeroManager.VideoSeconds,
                Stored.ForPlayer(GameConstant.AUTO_TAB).Value < taps
            )
        );
        Assert.Empty(Log.Errors);
    }
}

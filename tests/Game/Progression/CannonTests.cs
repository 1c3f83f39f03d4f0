namespace Tolvane.QV.Tests;

public sealed class CannonTests : ProgressionHost
{
    public CannonTests() => Player.Tutorial = 10;

    static List<CannonModel> All => CannonManager.GetInstance().listCannonModel;

    static void SetProgress(int zone, int stage)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
    }

    static (double, int, int) Balances => (Player.money, Player.diamond, Player.goldenStar);

    [Fact]
    public void CannonsUnlockInOrderFromTheirStages()
    {
        Player.money = 59_999;
        Player.diamond = 0;
        Player.goldenStar = 2;
        SetProgress(4, 0);
        Assert.Equal(UpgradeRefusal.Locked, CannonUpgrade.Unlock(All[0]));
        SetProgress(5, 1);
        Assert.Equal(UpgradeRefusal.Locked, CannonUpgrade.Unlock(All[1]));
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.Unlock(All[0]));
        Assert.Equal(
            (UpgradeRefusal.Coins, UpgradeRefusal.VipTokens),
            (CannonUpgrade.Unlock(All[1]), CannonUpgrade.UnlockWithVipTokens(All[1]))
        );
        Assert.Equal((59_999, 0, 2), Balances);
        Player.money++;
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.Unlock(All[1]));
        // The price and the cannon must be saved together.
        SaveAndRestart();
        Assert.Equal((0, 0, 2), Balances);
        Assert.Equal([true, true, false], All.Take(3).Select(static cannon => cannon.isUnlock));
    }

    /// <summary>The second cannon costs 60,000 coins. The home screen and the cannon page must agree.</summary>
    [Theory, InlineData(59_999, 0), InlineData(60_000, 1)]
    public void AffordableCannonHasBadge(double coins, int expectedBadges)
    {
        Ringwall.Register();
        SetProgress(5, 1);
        CannonUpgrade.Unlock(All[0]);
        Player.money = coins;
        var page = Scenes.Current.Add(new Canvas()).Add(CannonTabControl.Create());
        Assert.Equal(
            (expectedBadges > 0, expectedBadges),
            (
                HomeEntries.Find(Feature.Cannons)!.CanAffordUpgrade(),
                page.FindAll<PriceButton>().Count(static button => button.BadgeText == "!")
            )
        );
    }

    [Fact]
    public void VipTokensReplaceAnyCannonPrice()
    {
        Player.money = 0;
        Player.diamond = 0;
        Player.goldenStar = 4;
        SetProgress(4, 1);
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.UnlockWithVipTokens(All[0]));
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.LevelUpWithVipToken(All[0]));
        Assert.Equal((0, 2), (Player.goldenStar, All[0].level));
    }

    [Fact]
    public void CannonLevelCostsPointsOrCoins()
    {
        SetProgress(4, 1);
        CannonUpgrade.Unlock(All[0]);
        CannonManager.GetInstance().LevelUpCannon(All[0]);
        CannonManager.GetInstance().LevelUpCannon(All[0]);
        Player.reSearchPoint = 113;
        Player.money = 114;
        Assert.Equal(UpgradeRefusal.ResearchPoints, CannonUpgrade.LevelUp(All[0]));
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.LevelUpWithCoins(All[0]));
        Assert.Equal((113, 0, 4), (Player.reSearchPoint, Player.money, All[0].level));
        SaveAndRestart();
        Assert.Equal(4, All[0].level);
    }

    /// <summary>Checks the cells of a player who has one cannon and has won enough stages for three.</summary>
    [Fact]
    public void OnlyNextCannonLooksUnlockable()
    {
        SetProgress(6, 1);
        CannonUpgrade.Unlock(All[0]);
        var page = Scenes.Current.Add(new Canvas()).Add(CannonTabControl.Create());
        Assert.Equal(
            [(false, true), (false, true), (true, false), (true, false)],
            page.FindAll<CannonCellUI>()
                .Take(4)
                .Select(static row => (row.Find<CannonCell>()!.IsLocked, row.Find<PriceButton>()!.Active))
        );
        var reason = Texts.Localize("cannon_after", Texts.Localize(All[1].name));
        Assert.Single(page.FindAll<Label>(), label => label.Text == reason);
    }

    /// <summary>
    /// Checks that the button in a battle unlocks a cannon with a short or a long press, but doesn't upgrade it.
    /// </summary>
    [Theory, InlineData(0.1), InlineData(0.5)]
    public void CannonIsUnlockedInBattleHoweverLongThePress(double seconds)
    {
        SetProgress(4, 1);
        Player.money = 1e6;
        BattleMode.Current = new CampaignMode(new StageId(4, 2));
        var cell = new CannonInGameUI(All[0]);
        var canvas = Scenes.Current.Add(new Canvas { Children = [cell] });
        cell.ReloadCannon();
        canvas.UpdateLayout();
        var button = cell.Find<PriceButton>()!;
        var position = button.PointToScreen(button.Size / 2);
        Input.Press(position);
        Engine.Play(seconds);
        Input.Release(position);
        Engine.Play(0.1);
        Assert.Equal((true, 1), (All[0].isUnlock, All[0].level));
    }

    [Fact]
    public void EachLevelSoundsWhileButtonIsHeldInBattle()
    {
        SetProgress(4, 1);
        Player.money = 1e6;
        BattleMode.Current = new CampaignMode(new StageId(4, 2));
        Assert.Equal(UpgradeRefusal.None, CannonUpgrade.Unlock(All[0]));
        var cell = new CannonInGameUI(All[0]);
        var canvas = Scenes.Current.Add(new Canvas { Children = [cell] });
        cell.ReloadCannon();
        canvas.UpdateLayout();
        var button = cell.Find<PriceButton>()!;
        Input.Press(button.PointToScreen(button.Size / 2));
        Engine.Play(0.6);
        Assert.InRange(All[0].level, 3, 10);
        Assert.Equal(All[0].level - 1, Audio.RequestedCues.Count(static cue => cue == SoundManager.LevelUpItem));
    }
}

using Tolvane.QV.Service;

namespace Tolvane.QV.Campaign;

/// <summary>What a usual day brings in the modes beside the campaign. Nothing is fought: each mode pays by its own rules what such a result is worth.</summary>
static class Outings
{
    const int Hunts = 2;
    const int Kilometres = 20;

    /// <summary>A hunted boss mostly gives up when the heroes deal his life in so many seconds, and above that he wins.</summary>
    const double Hunt = 100;

    static BossHunterManager Hunter => BossHunterManager.GetInstance();
    static SecretEventManager Board => SecretEventManager.GetInstance();
    static EndlessDBModel Run => EndlessRun.SavedRun;

    public static void Go(int day)
    {
        if (Features.IsUnlocked(Feature.Wheel) && LuckyWheel.TakeFreeSpin())
            new LuckyWheel().Spin();
        for (var hunt = 0; hunt < Hunts && Features.IsUnlocked(Feature.BossHunter); hunt++)
            Catch();
        if (Features.IsUnlocked(Feature.Pvp))
            Rivals.Meet(won: [true, true, false]);
        if (Features.IsUnlocked(Feature.SecretBoard))
            Search();
        if (Features.IsUnlocked(Feature.Endless))
            Walk(day);
        if (
            Enumerable
                .Range(1, StageId.NextToPlay.Number - 1)
                .Select(StageId.FromNumber)
                .LastOrDefault(StageSweep.CanSweep) is
            { Number: > 0 } stage
        )
            StageSweep.Sweep(stage, StageSweep.AvailableTimes);
    }

    /// <summary>The boss who pays best among those whom the heroes can beat. Each victory opens his next level.</summary>
    static void Catch()
    {
        var strength = Owned.GetTotalDPS() * Hunt;
        var (boss, level) = Hunter
            .Bosses.Where(BossHunterManager.IsUnlocked)
            .Select(boss => (boss, Level: boss.listBossModel.TakeWhile(row => row.blood <= strength).Count()))
            .Where(static one => one.Level > 0)
            .OrderByDescending(static one => one.boss.listBossModel[one.Level - 1].coinRefund)
            .FirstOrDefault();
        if (boss is null)
            return;
        boss.curLevel = Math.Min(level, Hunter.GetTopLevel(boss));
        BossHuntResult.RecordWin(boss);
    }

    /// <summary>The arena's points open cells of the secret board.</summary>
    static void Search()
    {
        while (Player.pvpPoint >= SecretEventManager.CellPrice)
        {
            if (Board.NewBoardPrice == 0)
                Board.BuyNewBoard();
            Board.Open(Enumerable.Range(0, SecretEventManager.CellCount).First(static place => !Board.IsOpen(place)));
        }
    }

    /// <summary>As far as the day's quest asks. Until tomorrow the squad walks on alone.</summary>
    static void Walk(int day)
    {
        Device.NetworkOverride = true;
        Run.endlessCounter = EndlessRound.Current;
        Run.lastTimePlayEndless = SavedDate.Format(Now.AddDays(-1));
        EndlessOfflineProgress.FindPending()?.Claim();
        if (day % EndlessCalendar.DaysPerRound == 0)
        {
            Run.endlessCounter--;
            EndlessRound.Claim();
        }
        else
            EndlessRun.Prestige();
        EndlessRun.SkipTo(Kilometres);
        while (
            BalanceWatcher.Team.Select(static hero => EndlessSquad.CreateLoadout(hero, leaps: true).Hero).MinBy(Price)
                is { } cheapest
            && HeroUpgrade.LevelUpWithTokens(cheapest, 1, Price(cheapest)) == UpgradeRefusal.None
        ) { }
        EndlessSquad.SaveSquad(BalanceWatcher.Team);
        EndlessOfflineProgress.ResetAbsence();
        EndlessRun.Save();
        Device.NetworkOverride = false;
    }

    static double Price(CharacterModel hero) => HeroUpgrade.TokenPrice(hero, 1);
}

using Tolvane.QV.Service;

namespace Tolvane.QV.Campaign;

/// <summary>
/// The rewards of a typical day in all modes except the campaign. No battles are simulated: the game's own rules pay
/// for assumed results.
/// </summary>
static class OtherModes
{
    const int HuntsPerDay = 2;
    const int KilometresPerDay = 20;

    /// <summary>
    /// The time in seconds in which the heroes must be able to deal damage equal to a boss's life, or else
    /// the hunt is lost.
    /// </summary>
    const double MaxHuntSeconds = 100;

    static BossHunterManager Hunter => BossHunterManager.GetInstance();
    static SecretEventManager Board => SecretEventManager.GetInstance();
    static EndlessDBModel Run => EndlessRun.SavedRun;

    /// <summary>Claims the rewards of one day.</summary>
    /// <param name="day">The number of the day, starting at 0.</param>
    public static void ClaimDay(int day)
    {
        if (Features.IsUnlocked(Feature.Wheel) && LuckyWheel.UseFreeSpin())
            new LuckyWheel().Spin();
        for (var hunt = 0; hunt < HuntsPerDay && Features.IsUnlocked(Feature.BossHunter); hunt++)
            WinHunt();
        if (Features.IsUnlocked(Feature.Pvp))
            Rivals.RecordMatches(won: [true, true, false]);
        if (Features.IsUnlocked(Feature.SecretBoard))
            OpenBoardCells();
        if (Features.IsUnlocked(Feature.Endless))
            PlayEndless(day);
        if (
            Enumerable
                .Range(1, StageId.NextToPlay.Number - 1)
                .Select(StageId.FromNumber)
                .LastOrDefault(StageSweep.CanSweep) is
            { Number: > 0 } stage
        )
            StageSweep.Sweep(stage, StageSweep.AvailableSweeps);
    }

    /// <summary>
    /// Records a win against the boss that pays best among those that the heroes can beat. Each win unlocks the
    /// boss's next level.
    /// </summary>
    static void WinHunt()
    {
        var strength = Owned.GetTotalDPS() * MaxHuntSeconds;
        var (boss, level) = Hunter
            .Bosses.Where(BossHunterManager.IsUnlocked)
            .Select(boss => (boss, Level: boss.listBossModel.TakeWhile(row => row.blood <= strength).Count()))
            .Where(static one => one.Level > 0)
            .OrderByDescending(static one => one.boss.listBossModel[one.Level - 1].coinRefund)
            .FirstOrDefault();
        if (boss is null)
            return;
        boss.curLevel = Math.Min(level, Hunter.GetHighestUnlockedLevel(boss));
        BossHuntResult.RecordWin(boss);
    }

    /// <summary>Spends arena points on cells of the secret board.</summary>
    static void OpenBoardCells()
    {
        while (Player.pvpPoint >= SecretEventManager.CellPrice)
        {
            if (Board.NewBoardPrice == 0)
                Board.BuyNewBoard();
            Board.OpenCell(
                Enumerable.Range(0, SecretEventManager.CellCount).First(static place => !Board.IsOpen(place))
            );
        }
    }

    /// <summary>Claims the endless mode's offline progress, and walks as far as the daily quest requires.</summary>
    static void PlayEndless(int day)
    {
        Device.NetworkOverride = true;
        Run.endlessCounter = EndlessRound.CurrentRound;
        Run.lastTimePlayEndless = SavedDate.Format(Now.AddDays(-1));
        EndlessOfflineProgress.FindPending()?.Claim();
        if (day % EndlessCalendar.DaysPerRound == 0)
        {
            Run.endlessCounter--;
            EndlessRound.Claim();
        }
        else
            EndlessRun.StartPrestige();
        EndlessRun.SkipTo(KilometresPerDay);
        while (
            BalanceWatcher
                .Team.Select(static hero => EndlessSquad.CreateLoadout(hero, hasLevelBonus: true).Hero)
                .MinBy(GetTokenPrice)
                is { } cheapest
            && HeroUpgrade.LevelUpWithTokens(cheapest, 1, GetTokenPrice(cheapest)) == UpgradeRefusal.None
        ) { }
        EndlessSquad.SaveSquad(BalanceWatcher.Team);
        EndlessOfflineProgress.RestoreFullSpeed();
        EndlessRun.Save();
        Device.NetworkOverride = false;
    }

    static double GetTokenPrice(CharacterModel hero) => HeroUpgrade.GetTokenPrice(hero, 1);
}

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
    static EndlessDBModel Run => EndlessRun.Row;

    public static void Go(int day)
    {
        if (Opens.IsOpen(Feature.Wheel) && LuckyWheel.TakeFreeSpin())
            new LuckyWheel().Spin();
        for (var hunt = 0; hunt < Hunts && Opens.IsOpen(Feature.BossHunter); hunt++)
            Catch();
        if (Opens.IsOpen(Feature.Pvp))
            Rivals.Meet(won: [true, true, false]);
        if (Opens.IsOpen(Feature.SecretBoard))
            Search();
        if (Opens.IsOpen(Feature.Endless))
            Walk(day);
        if (
            Enumerable.Range(1, StagePlace.Next.Number - 1).Select(StagePlace.Of).LastOrDefault(StageSweep.IsOpen) is
            { Number: > 0 } stage
        )
            StageSweep.Do(stage, StageSweep.Times);
    }

    /// <summary>The boss who pays best among those whom the heroes can beat. Each victory opens his next level.</summary>
    static void Catch()
    {
        var strength = Owned.GetTotalDPS() * Hunt;
        var (boss, level) = Hunter
            .Bosses.Where(BossHunterManager.IsHere)
            .Select(boss => (boss, Level: boss.listBossModel.TakeWhile(row => row.blood <= strength).Count()))
            .Where(static one => one.Level > 0)
            .OrderByDescending(static one => one.boss.listBossModel[one.Level - 1].coinRefund)
            .FirstOrDefault();
        if (boss is null)
            return;
        boss.curLevel = Math.Min(level, Hunter.TopLevel(boss));
        BossHunt.Won(boss);
    }

    /// <summary>The arena's points open cells of the secret board.</summary>
    static void Search()
    {
        while (Player.pvpPoint >= SecretEventManager.CellPrice)
        {
            if (Board.NewPrice == 0)
                Board.Renew();
            Board.Open(Enumerable.Range(0, SecretEventManager.Cells).First(static place => !Board.IsOpen(place)));
        }
    }

    /// <summary>As far as the day's quest asks. Until tomorrow the squad walks on alone.</summary>
    static void Walk(int day)
    {
        Device.NetworkOn = true;
        Run.endlessCounter = EndlessRound.Current;
        Run.lastTimePlayEndless = SavedDate.Text(Now.AddDays(-1));
        EndlessAway.Look()?.Claim();
        if (day % EndlessCalendar.Days == 0)
        {
            Run.endlessCounter--;
            EndlessRound.Claim();
        }
        else
            EndlessRun.Prestige();
        EndlessRun.SkipTo(Kilometres);
        while (
            Purse.Team.Select(static hero => EndlessSquad.Loadout(hero, leaps: true).Hero).MinBy(Price) is { } cheapest
            && HeroUpgrade.ForTokens(cheapest, 1, Price(cheapest)) == Refusal.None
        ) { }
        EndlessSquad.Remember(Purse.Team);
        EndlessAway.Rest();
        EndlessRun.Save();
        Device.NetworkOn = false;
    }

    static double Price(CharacterModel hero) => HeroUpgrade.TokenPrice(hero, 1);
}

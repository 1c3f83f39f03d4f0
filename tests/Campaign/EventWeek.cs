namespace Tolvane.QV.Campaign;

/// <summary>
/// A simulation of the boss event for some days. The first tickets are spent on each tier once, and all others on the
/// tier that paid best.
/// </summary>
sealed class EventWeek(PlayerSkill skilled)
{
    const float Frame = 1 / 60f;
    const int TicketsPerDay = 5;
    const string Columns = "{0,-5}{1,6}{2,8}{3,9}{4,10}{5,9}{6,9}{7,12}";

    readonly Dictionary<int, double> paid = [];

    /// <summary>Plays the given number of days and returns the exit code.</summary>
    public int Play(int days)
    {
        Console.WriteLine(Columns, "day", "tier", "bosses", "seconds", "damage", "points", "a second", "falls after");
        for (var day = 1; day <= days; day++)
        {
            for (var ticket = 0; ticket < TicketsPerDay; ticket++)
                Fight(
                    day,
                    paid.Count < BossWaveManager.Tiers.Count
                        ? paid.Count + 1
                        : paid.MaxBy(static tier => tier.Value).Key
                );
            Console.WriteLine($"     {MPHelper.FormatGameMoney(BossPointDBAssetData.GetBossPoint())} boss points held");
            BalanceWatcher.Spend();
        }
        return 0;
    }

    void Fight(int day, int tier)
    {
        var before = BossPointDBAssetData.GetBossPoint();
        var hand = new SimulatedPlayer(skilled);
        BattleMode.Current = new BossEventMode(tier);
        Scenes.LoadNow(BossEventMode.EventScene);
        var last = 0.0;
        var life = 0.0;
        while (PopupManager.Top is not BossEventEndUI)
        {
            Engine.Step(Frame);
            hand.Act();
            last = BossWaveManager.Instance?.listEnemy.FirstOrDefault()?._curEnemy?.damage ?? last;
            life = CastleIngameController.GetInstance()?.blood ?? life;
        }
        var battle = BossWaveManager.Instance!;
        var seconds = GamePlayController.instance!.timePlay;
        Console.WriteLine(
            Columns,
            day,
            tier,
            battle.bossNumb,
            (int)seconds,
            MPHelper.FormatGameMoney(battle.GetTotalDamage()),
            BossPointDBAssetData.GetBossPoint() - before,
            MPHelper.FormatGameMoney(battle.GetTotalDamage() / seconds),
            $"{life / last:0} blows"
        );
        paid[tier] = BossPointDBAssetData.GetBossPoint() - before;
        Scenes.LoadNow("TrialScene");
    }
}

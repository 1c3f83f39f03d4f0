namespace Tolvane.QV.Campaign;

/// <summary>
/// A simulation of the boss hunt for some days, with three battles a day. Each is against the boss that pays best at
/// its highest unlocked level.
/// </summary>
sealed class HunterWeek(PlayerSkill skilled)
{
    const float Frame = 1 / 60f;
    const int MaxSeconds = 600;
    const string Columns = "{0,-5}{1,-16}{2,6}{3,7}{4,9}{5,8}{6,7}{7,9}{8,6}";

    static BossHunterManager Hunter => BossHunterManager.GetInstance();

    /// <summary>Plays the given number of days and returns the exit code.</summary>
    public int Play(int days)
    {
        Console.WriteLine(Columns, "day", "boss", "level", "won", "seconds", "castle", "boss", "coins", "gems");
        for (var day = 1; day <= days; day++)
        {
            Player.bossHunterDaily = 0;
            while (BossHunterManager.HuntsLeft > 0)
                Fight(day);
            BalanceWatcher.Spend();
        }
        return 0;
    }

    void Fight(int day)
    {
        var boss = Hunter
            .Bosses.Where(BossHunterManager.IsUnlocked)
            .MaxBy(boss => (Hunter.GetRecord(boss).lose < 2, boss.listBossModel[boss.curLevel - 1].coinRefund))!;
        boss.curLevel = Hunter.GetHighestUnlockedLevel(boss);
        // After two defeats, go back one level.
        if (boss.curLevel > 1 && Hunter.GetRecord(boss).lose >= 2)
            boss.curLevel--;
        var before = (Player.money, Player.diamond);
        var hand = new SimulatedPlayer(skilled);
        var record = Hunter.GetRecord(boss);
        BattleMode.Current = new BossHunterMode(boss);
        Player.bossHunterDaily++;
        var wins = record.win;
        Scenes.LoadNow(BossHunterMode.HuntScene);
        var played = record.numbPlay;
        double seconds = 0;
        double castle = 0;
        double left = 1;
        for (; record.numbPlay == played && seconds < MaxSeconds; seconds += Frame)
        {
            Engine.Step(Frame);
            hand.Act();
            if (CastleIngameController.GetInstance() is { } wall)
                castle = wall.GetBloodPecent();
            left = EndlessWaveManager.Instance?.enemyBoss?.HealthFraction ?? left;
        }
        Console.WriteLine(
            Columns,
            day,
            Texts.Localize(boss.bossName),
            boss.curLevel,
            record.win > wins,
            (int)seconds,
            $"{castle:0}%",
            $"{left * 100:0}%",
            MPHelper.FormatGameMoney(Player.money - before.money),
            Player.diamond - before.diamond
        );
        Scenes.LoadNow("TrialScene");
    }
}

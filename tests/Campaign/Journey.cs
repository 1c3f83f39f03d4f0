using System.Security.Cryptography;

namespace Tolvane.QV.Campaign;

/// <summary>
/// A simulation of the campaign, stage by stage, with the purchases in between. If a stage is too hard, the player
/// repeats an earlier one for stars and coins.
/// </summary>
sealed class Journey(PlayerSkill hand)
{
    /// <summary>The maximum time in seconds for repeated battles before a stage counts as impossible.</summary>
    const double MaxExtraSeconds = 600;
    const string Columns =
        "{0,-6}{1,5}{2,8}{3,7}{4,6}{5,6}{6,7}{7,6}{8,6}{9,9}{10,10}{11,7}{12,8}{13,9}{14,11}{15,10}{16,9}{17,8}{18,7}{19,8}  {20}";

    double played;
    int atOnce;
    int stages;

    public JourneyLog Diary { get; } = new();

    /// <summary>
    /// Whether to fight each stage only once and continue as if it had been won. Then all players reach a stage with
    /// the same save.
    /// </summary>
    public bool FightsOnce { get; init; }
    public int Seed { get; init; } = 1;

    /// <summary>Whether to print a line for each stage.</summary>
    public bool PrintsStages { get; init; } = true;

    /// <summary>
    /// Plays the stages from <paramref name="from"/> to <paramref name="until"/>, both included. Returns whether all of
    /// them could be won.
    /// </summary>
    public bool Play(int from, int until)
    {
        if (PrintsStages)
            Console.WriteLine(
                Columns,
                "stage",
                "tries",
                "extra s",
                "length",
                "stars",
                "busy",
                "castle",
                "crowd",
                "kinds",
                "falls at",
                "coins won",
                "coins held",
                "gems",
                "scrap",
                "research",
                "damage/s",
                "stands",
                "others",
                "perks",
                "level",
                "hero/ally:level*star+weapon:level*star"
            );
        for (var level = from; level <= until; level++)
            if (!PlayStage(level))
                return false;
        // A short hash of the save shows whether two journeys were identical.
        if (PrintsStages)
            Console.WriteLine(
                $"\n{stages} stages in {played / 60:0} minutes of battle, {atOnce} won at once. Save {Convert.ToHexString(SHA256.HashData(PlayerManager.GetInstance().ds.connection.Serialize()))[..12]}."
            );
        return true;
    }

    bool PlayStage(int level)
    {
        var tries = 0;
        var extra = 0.0;
        while (true)
        {
            // Start each stage with its own seed. Otherwise the content of loot boxes would depend on the last battle.
            if (FightsOnce)
                GameRandom.Seed(Seed * 1000 + level);
            // A new player fights the first battle before there is anything to spend.
            if (played > 0 || level > 1)
                BalanceWatcher.Spend();
            var heroes = string.Join(
                " ",
                BalanceWatcher.Team.Select(static hero =>
                    $"{hero.charID}:{hero.level}*{hero.evolutionLevel}{FormatWeapon(hero)}"
                )
            );
            var fight = new Fight(FindStage(StageId.FromNumber(level)), hand);
            tries++;
            played += fight.Seconds;
            if (fight.Won || FightsOnce || extra > MaxExtraSeconds)
            {
                if (PrintsStages)
                    Print(level, fight, tries, extra, heroes);
                Diary.Add(StageId.FromNumber(level), tries, fight.CastleLifeFraction);
                stages++;
                if (tries == 1 && fight.Won)
                    atOnce++;
                if (FightsOnce && fight.Won)
                    Beginning.RecordStars(StageId.FromNumber(level));
                else if (FightsOnce)
                    Beginning.RecordWin(StageId.FromNumber(level));
                return fight.Won || FightsOnce;
            }
            extra += fight.Seconds;
            // Repeat an earlier stage only if the coins can still upgrade a hero.
            if (tries > 1 && level > 1 && BalanceWatcher.Team.Any(static hero => !HeroUpgrade.IsMaxLevel(hero)))
                extra += RepeatEarlierStage(level - 1);
        }
    }

    /// <summary>
    /// Repeats the first stage that has stars left to win, or else the last one for its coins. Returns the
    /// duration in seconds.
    /// </summary>
    /// <param name="last">The number of the last stage that the player has won.</param>
    double RepeatEarlierStage(int last)
    {
        BalanceWatcher.Spend();
        var stars = Enumerable
            .Range(1, last)
            .Select(StageId.FromNumber)
            .FirstOrDefault(
                static place =>
                    GameStageManager.GetInstance().GetGameStage(place.Zone, place.Stage) is { numbStar: < 3 },
                StageId.FromNumber(last)
            );
        var seconds = new Fight(FindStage(stars), hand).Seconds;
        played += seconds;
        return seconds;
    }

    static string AllySummary =>
        string.Concat(
            AllyLineUp.AlliesBySlot.Values.Select(static ally =>
                $" a{ally.charID}:{ally.level}*{ally.evolutionLevel}{FormatWeapon(ally)}"
            )
        );

    static string FormatWeapon(CharacterModel hero) =>
        HeroEquipment.FindEquipped(hero, ItemType.Weapon) is { } gun
            ? $"+{gun.itemID}:{gun.level}*{gun.evolutionLevel}"
            : "";

    static LevelSaveModel FindStage(StageId place) => Game.listLevelSave.GetLevel(place.Zone, place.Stage)!;

    static void Print(int level, Fight fight, int tries, double extra, string heroes) =>
        Console.WriteLine(
            Columns,
            StageId.FromNumber(level),
            tries,
            $"{extra:0}",
            $"{fight.Seconds:0}",
            fight.Won ? fight.Stars : "lost",
            $"{fight.VisibleEnemyTimeFraction:P0}",
            $"{fight.CastleLifeFraction:P0}",
            fight.EnemyStatistics.MaxVisibleEnemies,
            fight.EnemyStatistics.KindCount,
            $"{100 * fight.EnemyStatistics.GetKillPosition(0.5f):0}/{100 * fight.EnemyStatistics.GetKillPosition(0.1f):0}",
            MPHelper.FormatGameMoney(fight.Coins),
            MPHelper.FormatGameMoney(Player.money),
            Player.diamond,
            MPHelper.FormatGameMoney(Player.scrap),
            MPHelper.FormatGameMoney(Player.reSearchPoint),
            $"{fight.DamagePerSecond:0}",
            $"{fight.CastleEndurance:0}",
            $"{fight.HelperKillFraction:P0}",
            $"{PerkPurchases.GetDamageGain(BalanceWatcher.Team):P0}",
            CastleUpgrade.Castle.level,
            heroes + AllySummary
        );
}

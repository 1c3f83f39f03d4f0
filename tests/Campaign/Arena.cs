using System.Diagnostics;

namespace Tolvane.QV.Campaign;

/// <summary>
/// The balance test for arena battles. It measures the chances of both sides, the duration, the strength of each weapon
/// and the heroes in the best teams.
/// </summary>
sealed class Arena(int seed, int level)
{
    const int TeamSize = 4;
    const int FightCount = 2000;
    const int FightsPerTeam = 20;

    /// <summary>The maximum relative difference in strength between two teams that count as equal.</summary>
    const double MaxStrengthDifference = 0.04;

    /// <summary>The item IDs of the weapons that random teams carry: at least one of each kind.</summary>
    static readonly int[] weapons = [5, 8, 10, 12, 13, 14, 15, 16, 17, 19, 21, 22];

    // Read this here, because the design data must be loaded before several threads use it.
    readonly int[] heroes = [.. Game.listMainCharacter.listCharacters.Select(static hero => hero.charID)];

    public void Measure()
    {
        Console.WriteLine($"Heroes of level {level}");
        CompareEqualTeams();
        ComparePositions();
        CompareWeapons();
        FindBestTeams();
    }

    /// <summary>Lets random teams fight against themselves.</summary>
    void CompareEqualTeams()
    {
        var fights = new Duel[FightCount];
        var clock = Stopwatch.StartNew();
        Parallel.For(
            0,
            FightCount,
            i =>
            {
                var random = new Random(seed * FightCount + i);
                var team = CreateTeam(random, PickHeroes(random), level);
                fights[i] = new(team, team, random.Next());
            }
        );
        Console.WriteLine(
            $"{FightCount} fights of equal teams: {Duel.Summarize(fights)}; {clock.Elapsed.TotalMilliseconds / FightCount:0.00} ms to reckon"
        );
    }

    /// <summary>Prints how the positions of the heroes affect the chance to win. Both teams stay the same.</summary>
    void ComparePositions()
    {
        const int Pairs = 40;
        const int LineUps = 25;
        const int Each = 20;
        var worst = 0.0;
        var middle = 0.0;
        var best = 0.0;
        Parallel.For(
            0,
            Pairs,
            i =>
            {
                var random = new Random(seed * Pairs + i);
                var mine = CreateTeam(random, PickHeroes(random), level);
                var rival = CreateEqualRival(mine, random);
                var won = Enumerable
                    .Range(0, LineUps)
                    .Select(_ =>
                    {
                        var team = ShufflePositions(mine, random);
                        return 100.0
                            * Enumerable
                                .Range(0, Each)
                                .Count(_ =>
                                    new PvpFight(team, rival, random.Next()).Finish().gameStatus == GameStatus.Win
                                )
                            / Each;
                    })
                    .Order()
                    .ToArray();
                lock (weapons)
                    (worst, middle, best) = (
                        worst + won[LineUps / 10] / Pairs,
                        middle + won[LineUps / 2] / Pairs,
                        best + won[^(LineUps / 10 + 1)] / Pairs
                    );
            }
        );
        Console.WriteLine(
            $"The same team against the same rival wins {worst:0} % where it stands badly, {middle:0} % usually, {best:0} % where it stands well"
        );
    }

    static PvpTeam ShufflePositions(PvpTeam team, Random random)
    {
        var cells = Enumerable.Range(0, PvpArena.Cells).ToArray();
        random.Shuffle(cells);
        return team with { Fighters = [.. team.Fighters.Select((one, n) => (cells[n], one.Loadout))] };
    }

    /// <summary>
    /// Lets every possible team of four heroes fight rivals of equal strength, and prints which heroes the
    /// best teams have.
    /// </summary>
    void FindBestTeams()
    {
        int[][] teams =
        [
            .. from a in heroes
            from b in heroes
            from c in heroes
            from d in heroes
            where a < b && b < c && c < d
            select (int[])[a, b, c, d],
        ];
        var wins = new double[teams.Length];
        Parallel.For(
            0,
            teams.Length,
            i =>
            {
                var random = new Random(seed + i);
                for (var n = 0; n < FightsPerTeam; n++)
                {
                    var mine = CreateTeam(random, teams[i], level);
                    var won =
                        new PvpFight(mine, CreateEqualRival(mine, random), random.Next()).Finish().gameStatus
                        == GameStatus.Win;
                    if (won)
                        wins[i] += 100.0 / FightsPerTeam;
                }
            }
        );
        var order = Enumerable.Range(0, teams.Length).OrderByDescending(i => wins[i]).ToArray();
        var best = order[..(teams.Length / 10)];
        Console.WriteLine(
            $"Of {teams.Length} teams the best wins {wins[order[0]]:0} %, the worst {wins[order[^1]]:0} %."
        );
        foreach (var hero in heroes)
            Console.WriteLine(
                $"hero {hero, 2} stands in {100.0 * best.Count(i => teams[i].Contains(hero)) / best.Length, 3:0} % of the best tenth, and his teams win {order.Where(i => teams[i].Contains(hero)).Average(i => wins[i]):0} %"
            );
    }

    /// <summary>
    /// Compares the weapons of each rarity. The same heroes fight on both sides, with a different weapon on each side.
    /// </summary>
    void CompareWeapons()
    {
        const int Each = 60;
        var guns = Game.lisItemWeaponModel.listItemModel;
        var duels = (
            from a in guns
            from b in guns
            where a.itemID < b.itemID && a.gameItemType == b.gameItemType && a.weaponType != b.weaponType
            select (A: a, B: b)
        ).ToArray();
        var won = new double[duels.Length];
        Parallel.For(
            0,
            duels.Length,
            i =>
            {
                var random = new Random(seed + i);
                for (var n = 0; n < Each; n++)
                {
                    var who = PickHeroes(random);
                    if (
                        new PvpFight(
                            CreateTeam(random, who, level, duels[i].A.itemID),
                            CreateTeam(random, who, level, duels[i].B.itemID),
                            random.Next()
                        )
                            .Finish()
                            .gameStatus == GameStatus.Win
                    )
                        won[i] += 100.0 / Each;
                }
            }
        );
        double Of(Func<ItemModel, bool> mine) =>
            duels
                .Select(
                    (duel, i) =>
                        mine(duel.A) ? won[i]
                        : mine(duel.B) ? 100 - won[i]
                        : -1
                )
                .Where(static percent => percent >= 0)
                .Average();
        foreach (var kind in guns.GroupBy(static gun => gun.weaponType))
            Console.WriteLine(
                $"{kind.Key, 8} wins {Of(gun => gun.weaponType == kind.Key), 3:0} %: "
                    + string.Join(
                        ", ",
                        kind.Select(gun => $"{gun.itemID} {gun.gameItemType} {Of(other => other == gun):0} %")
                    )
            );
    }

    static double GetStrength(PvpTeam team)
    {
        var (damage, blood) = team.MatchmakingStrength;
        return damage * blood;
    }

    /// <summary>Returns a random team that is about as strong as <paramref name="mine"/>.</summary>
    PvpTeam CreateEqualRival(PvpTeam mine, Random random)
    {
        var strength = GetStrength(mine);
        while (true)
        {
            var who = PickHeroes(random);
            var draw = random.Next();
            var low = 2;
            var high = 400;
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (GetStrength(CreateTeam(new(draw), who, middle)) < strength)
                    low = middle + 1;
                else
                    high = middle;
            }
            // Take either the first level that is stronger or the last one that is weaker.
            var rival = CreateTeam(new(draw), who, low - random.Next(2));
            if (Math.Abs(GetStrength(rival) / strength - 1) < MaxStrengthDifference)
                return rival;
        }
    }

    int[] PickHeroes(Random random)
    {
        var all = heroes.ToArray();
        random.Shuffle(all);
        return all[..TeamSize];
    }

    /// <summary>Returns a team of the given heroes in random positions.</summary>
    /// <param name="who">The character IDs of the heroes.</param>
    /// <param name="gun">The item ID of the weapon for all heroes, or 0 for random weapons.</param>
    static PvpTeam CreateTeam(Random random, int[] who, int level, int gun = 0)
    {
        var cells = Enumerable.Range(0, PvpArena.Cells).ToArray();
        var guns = weapons.ToArray();
        random.Shuffle(cells);
        random.Shuffle(guns);
        return new([.. who.Select((id, i) => (cells[i], CreateLoadout(id, gun > 0 ? gun : guns[i], level)))], []);
    }

    static Loadout CreateLoadout(int id, int weapon, int level)
    {
        var hero = Game.GetMainHeroWithId(id)!.Copy();
        var gun = Game.GetItemWithId(weapon)!.Copy();
        hero.level = level;
        hero.evolutionLevel = GetStarForLevel(hero.evolutionList, level);
        gun.level = Math.Max(1, level * 2 / 3);
        gun.evolutionLevel = GetStarForLevel(gun.evolutionList, gun.level);
        return new(hero, [gun], new([]));
    }

    /// <summary>Returns the lowest number of stars that allows a level.</summary>
    static int GetStarForLevel(List<EvolutionLevel> stars, int level) =>
        Math.Max(1, stars.FindIndex(star => star.maxLevel >= level) + 1);
}

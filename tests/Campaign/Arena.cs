using System.Diagnostics;

namespace Tolvane.QV.Campaign;

/// <summary>Measures the fights of the arena: whether both sides have the same chance, how long they last, and which heroes the best teams need.</summary>
sealed class Arena(int seed)
{
    const int Size = 4, Fights = 10_000;

    static readonly int[] heroes = Environment.GetEnvironmentVariable("HH") is { } h ? [.. h.Split(',').Select(int.Parse)] : [.. Enumerable.Range(1, 13)];
    static readonly int[] weapons = Environment.GetEnvironmentVariable("WW") is { } w ? [.. w.Split(',').Select(int.Parse)] : [5, 8, 10, 12, 13, 14, 15, 16, 17, 19, 21, 22];

    sealed record Fighter(int Hero, int Weapon, int Cell);

    public void Measure(int level)
    {
        // The design is read once, before many ask for it at the same time.
        Console.WriteLine($"Level {level} of {Game.GetMainHeroWithId(heroes[0])!.evolutionList[^1].maxLevel}");
        Equal(level);
        if (Environment.GetEnvironmentVariable("CO") is null) Parts(level); else Counters(level);
        if (Environment.GetEnvironmentVariable("EQ") is null) Best(level);
    }

    void Equal(int level)
    {
        var (won, longest, steps, real) = (0, 0, new int[Fights], Stopwatch.StartNew());
        Parallel.For(0, Fights, i =>
        {
            var random = new Random(seed * Fights + i);
            var team = Draw(random, Pick(random), level, 1);
            var fight = new PvpFight(team, team, random.Next()).Finish();
            if (fight.gameStatus == GameStatus.Win) Interlocked.Increment(ref won);
            steps[i] = fight.Seconds;
        });
        Array.Sort(steps);
        Console.WriteLine($"{Fights} fights of equal teams: {won * 100.0 / Fights:0.0} % won, {steps[Fights / 10]} to {steps[Fights * 9 / 10]} s, {real.ElapsedMilliseconds} ms");
    }

    /// <summary>What each hero, weapon and column adds to the chance of a team against one that is as strong.</summary>
    void Parts(int level)
    {
        const int Many = 40_000;
        var tally = new System.Collections.Concurrent.ConcurrentDictionary<string, (int Won, int All)>();
        var times = new int[Many];
        Parallel.For(0, Many, i =>
        {
            var random = new Random(seed * Many + i);
            var mine = Draw(random, Pick(random), level, 1);
            var rival = Like(mine, random, level);
            var fight = new PvpFight(mine, rival, random.Next()).Finish();
            times[i] = fight.Seconds;
            foreach (var (team, won) in new[] { (mine, fight.gameStatus == GameStatus.Win), (rival, fight.gameStatus != GameStatus.Win) })
                foreach (var (cell, loadout) in team.Fighters)
                    foreach (var part in new[] { $"hero {loadout.Hero.charID:00}", $"weapon {loadout.Items[0].itemID:00}", $"column {cell % 4}", $"row {cell / 4}", team == mine ? "mine" : "rival" })
                        tally.AddOrUpdate(part, (won ? 1 : 0, 1), (_, old) => (old.Won + (won ? 1 : 0), old.All + 1));
        });
        Array.Sort(times);
        Console.WriteLine($"seconds {times[Many / 10]} {times[Many / 2]} {times[Many * 9 / 10]}");
        Console.WriteLine(string.Join("  ", tally.OrderBy(static one => one.Key).Select(static one => $"{one.Key} {100.0 * one.Value.Won / one.Value.All:0}")));
    }

    void Counters(int level)
    {
        const int Each = 2000;
        int[] guns = [13, 17, 16, 8, 12, 14, 15];
        foreach (var mine in guns)
        {
            var line = "";
            foreach (var other in guns)
            {
                var won = 0;
                Parallel.For(0, Each, i =>
                {
                    var random = new Random(seed * Each + i);
                    int[] who = Pick(random), cells = Cells(random);
                    var my = Arm(who, cells, mine, level);
                    var (low, high) = (2, 400);
                    while (low < high)
                    {
                        var middle = (low + high) / 2;
                        if (Arm(who, cells, other, middle) is var team && team.Damage * team.Blood < my.Damage * my.Blood) low = middle + 1; else high = middle;
                    }
                    if (new PvpFight(my, Arm(who, cells, other, low - i % 2), i).Finish().gameStatus == GameStatus.Win) Interlocked.Increment(ref won);
                });
                line += $"{100.0 * won / Each,5:0}";
            }
            Console.WriteLine($"{mine,3}: {line}");
        }
        // The same eight heroes: how much does the place on the field matter?
        var r = new Random(5);
        for (var t = 0; t < 4; t++)
        {
            var (team, g) = (Pick(r), weapons.OrderBy(_ => r.Next()).Take(4).ToArray());
            var rates = Enumerable.Range(0, 24).Select(n =>
            {
                var cells = Cells(new(n + 100 * t));
                var won = 0;
                Parallel.For(0, 600, i =>
                {
                    var random = new Random(i);
                    var my = new PvpTeam([.. team.Select((id, k) => (cells[k], Make(id, g[k], level)))], []);
                    var his = new PvpTeam([.. team.Select((id, k) => (Cells(random)[k], Make(id, g[k], level)))], []);
                    if (new PvpFight(my, his, i).Finish().gameStatus == GameStatus.Win) Interlocked.Increment(ref won);
                });
                return (Rate: won / 6.0, Cells: string.Join(",", cells[..4]));
            }).OrderBy(x => x.Rate).ToArray();
            Console.WriteLine($"places: {rates[0].Rate:0} [{rates[0].Cells}] .. {rates[12].Rate:0} .. {rates[^1].Rate:0} [{rates[^1].Cells}] guns {string.Join(",", g)}");
        }
    }
    static int[] Cells(Random random)
    {
        var cells = Enumerable.Range(0, PvpArena.Cells).ToArray();
        random.Shuffle(cells);
        return cells;
    }
    static PvpTeam Arm(int[] who, int[] cells, int gun, int level) => new([.. who.Select((id, i) => (cells[i], Make(id, gun, level)))], []);

    /// <summary>Every team of four meets others whom matching would find for it.</summary>
    void Best(int level)
    {
        const int Each = 150;
        var teams = (from a in heroes from b in heroes from c in heroes from d in heroes where a < b && b < c && c < d select new[] { a, b, c, d }).ToArray();
        var wins = new int[teams.Length];
        Parallel.For(0, teams.Length, i =>
        {
            var random = new Random(seed + i);
            for (var n = 0; n < Each; n++)
            {
                var mine = Draw(random, teams[i], level, 1);
                var rival = Like(mine, random, level);
                if (new PvpFight(mine, rival, random.Next()).Finish().gameStatus == GameStatus.Win) wins[i]++;
            }
        });
        var order = Enumerable.Range(0, teams.Length).OrderByDescending(i => wins[i]).ToArray();
        var best = order.Take(teams.Length / 10).ToArray();
        Console.WriteLine($"best {wins[order[0]] * 100.0 / Each:0} %, median {wins[order[teams.Length / 2]] * 100.0 / Each:0} %, worst {wins[order[^1]] * 100.0 / Each:0} %");
        foreach (var hero in heroes)
        {
            var with = Enumerable.Range(0, teams.Length).Where(i => teams[i].Contains(hero)).Average(i => wins[i] * 100.0 / Each);
            Console.WriteLine($"hero {hero,2}: in {best.Count(i => teams[i].Contains(hero)) * 100.0 / best.Length,3:0} % of the best teams, wins {with:0.0} %");
        }
    }

    /// <summary>A rival as strong as matching finds one.</summary>
    static PvpTeam Like(PvpTeam mine, Random random, int level)
    {
        var strength = mine.Damage * mine.Blood;
        while (true)
            if (Draw(random, Pick(random), level, strength) is var rival && Math.Abs(rival.Damage * rival.Blood / strength - 1) < 0.04) return rival;
    }

    static int[] Pick(Random random)
    {
        var all = heroes.ToArray();
        random.Shuffle(all);
        return all[..Size];
    }

    /// <param name="strength">The product of damage and hit points to come near to; 1 leaves all at the level.</param>
    static PvpTeam Draw(Random random, int[] who, int level, double strength)
    {
        var (cells, guns) = (Enumerable.Range(0, PvpArena.Cells).ToArray(), weapons.ToArray());
        random.Shuffle(cells);
        random.Shuffle(guns);
        PvpTeam At(int at) => new([.. who.Select((id, i) => (cells[i], Make(id, guns[i], at)))], []);
        if (strength <= 1) return At(level);
        var (low, high) = (2, 400);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (At(middle) is var team && team.Damage * team.Blood < strength) low = middle + 1; else high = middle;
        }
        // The first level above, or the last one below.
        return At(low - random.Next(2));
    }

    static Loadout Make(int id, int weapon, int level)
    {
        var (hero, gun) = (Game.GetMainHeroWithId(id)!.Copy(), Game.GetItemWithId(weapon)!.Copy());
        hero.evolutionLevel = hero.evolutionList.FindIndex(row => row.maxLevel >= level) + 1;
        if (hero.evolutionLevel == 0) hero.evolutionLevel = hero.evolutionList.Count;
        hero.level = level;
        (gun.evolutionLevel, gun.level) = (Math.Clamp(level / 50 + 1, 1, 8), Math.Clamp(level / 5 + 1, 1, 80));
        return new(hero, [gun], new([]));
    }
}

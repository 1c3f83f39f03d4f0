namespace Tolvane.QV.Service;

/// <summary>A generator of random teams for simulated players.</summary>
sealed class GeneratedTeams(Catalogue catalogue, TeamStrength teamStrength, DesignLimits limits, Random random)
{
    /// <summary>The number of cells on which fighters can be placed.</summary>
    const int CellCount = 16;

    /// <summary>The maximum number of attempts to generate a team of the requested strength.</summary>
    const int MaxAttempts = 60;
    const int MaxHeroLevel = 400;
    const int MaxWeaponLevel = 350;

    /// <summary>The relative difference in strength up to which a team is similar enough.</summary>
    const double MaxDifference = 0.06;

    /// <summary>
    /// Returns a random team whose total damage per second and total hit points are close to the given values.
    /// </summary>
    public Team CreateSimilar(double damagePerSecond, double hitPoints, int fighterCount, int skillLevel)
    {
        var best = new Team();
        var smallestError = double.MaxValue;
        for (var i = 0; i < MaxAttempts && smallestError > MaxDifference; i++)
        {
            var fighters = ChooseFighters(Math.Clamp(fighterCount, 1, Teams.MaxFighters));
            var level = FindFirstLevel(
                MaxHeroLevel,
                level => teamStrength.GetTotals(CreateTeam(fighters, level, 1, skillLevel)).Blood >= hitPoints
            );
            var team = CreateTeam(
                fighters,
                level,
                FindFirstLevel(
                    MaxWeaponLevel,
                    weaponLevel =>
                        teamStrength.GetTotals(CreateTeam(fighters, level, weaponLevel, skillLevel)).Damage
                        >= damagePerSecond
                ),
                skillLevel
            );
            var (damage, blood) = teamStrength.GetTotals(team);
            var error = Math.Abs(Math.Log(damage / damagePerSecond)) + Math.Abs(Math.Log(blood / hitPoints));
            if (error < smallestError)
            {
                best = team;
                smallestError = error;
            }
        }
        return best;
    }

    /// <summary>A randomly chosen fighter.</summary>
    /// <param name="Talent">The factor by which the fighter's level differs from the average of the team.</param>
    sealed record RandomFighter(int Cell, int Hero, int Weapon, double Talent);

    /// <summary>Returns the given number of random heroes, each with a random weapon on a random cell.</summary>
    List<RandomFighter> ChooseFighters(int fighterCount)
    {
        var cells = Enumerable.Range(0, CellCount).ToArray();
        var heroes = catalogue.Heroes.Keys.ToArray();
        var weapons = catalogue
            .Items.Values.Where(static item => item.IsWeapon)
            .Select(static item => item.itemID)
            .ToArray();
        random.Shuffle(cells);
        random.Shuffle(heroes);
        random.Shuffle(weapons);
        return
        [
            .. Enumerable
                .Range(0, fighterCount)
                .Select(i => new RandomFighter(cells[i], heroes[i], weapons[i], 0.85 + 0.3 * random.NextDouble())),
        ];
    }

    /// <summary>
    /// Returns the lowest level that meets a condition, or <paramref name="maxLevel"/> if none does. All levels above
    /// the lowest one must meet it, too.
    /// </summary>
    static int FindFirstLevel(int maxLevel, Func<int, bool> condition)
    {
        var low = 1;
        var high = maxLevel;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (condition(middle))
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    /// <summary>Returns a team of the given fighters, whose levels are about the given values.</summary>
    Team CreateTeam(List<RandomFighter> fighters, int averageHeroLevel, int averageWeaponLevel, int skillLevel)
    {
        var team = new Team();
        foreach (var fighter in fighters)
        {
            var level = (int)(averageHeroLevel * fighter.Talent);
            team.Add(
                fighter.Cell,
                limits.Clamp(
                    new Hero(
                        fighter.Hero,
                        level,
                        GetMinStarCount(catalogue.Heroes[fighter.Hero].evolutionList, level),
                        fighter.Weapon,
                        skillLevel
                    )
                )!,
                limits.Clamp(
                    new Item(
                        fighter.Weapon,
                        averageWeaponLevel,
                        GetMinStarCount(catalogue.Items[fighter.Weapon].evolutionList, averageWeaponLevel)
                    )
                )!
            );
        }
        return team;
    }

    /// <summary>Returns the minimum number of stars that a hero or weapon needs to have the given level.</summary>
    static int GetMinStarCount(Catalogue.Star[] starValues, int level) =>
        Array.FindIndex(starValues, star => star.maxLevel >= level) is >= 0 and var index
            ? index + 1
            : starValues.Length;
}

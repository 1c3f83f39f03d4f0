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

    /// <summary>Returns a team whose strength is close to the given values.</summary>
    /// <param name="damage">The damage per second of the whole team.</param>
    /// <param name="blood">The hit points of the whole team.</param>
    /// <param name="size">The number of fighters.</param>
    /// <param name="skill">The skill level of the fighters.</param>
    public Team CreateSimilar(double damage, double blood, int size, int skill)
    {
        var best = new Team();
        var smallestError = double.MaxValue;
        for (var i = 0; i < MaxAttempts && smallestError > MaxDifference; i++)
        {
            var fighters = ChooseFighters(Math.Clamp(size, 1, Teams.MaxFighters));
            var level = FindFirstLevel(
                MaxHeroLevel,
                level => teamStrength.GetTotals(CreateTeam(fighters, level, 1, skill)).Blood >= blood
            );
            var team = CreateTeam(
                fighters,
                level,
                FindFirstLevel(
                    MaxWeaponLevel,
                    weaponLevel =>
                        teamStrength.GetTotals(CreateTeam(fighters, level, weaponLevel, skill)).Damage >= damage
                ),
                skill
            );
            var error = teamStrength.GetTotals(team) is var totals
                ? Math.Abs(Math.Log(totals.Damage / damage)) + Math.Abs(Math.Log(totals.Blood / blood))
                : 0;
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

    /// <summary>Returns random fighters with random weapons on random cells.</summary>
    List<RandomFighter> ChooseFighters(int size)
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
                .Range(0, size)
                .Select(i => new RandomFighter(cells[i], heroes[i], weapons[i], 0.85 + 0.3 * random.NextDouble())),
        ];
    }

    /// <summary>Returns the lowest level that meets a condition, or the highest level if none does.</summary>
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

    /// <summary>Returns a team with the given average levels.</summary>
    Team CreateTeam(List<RandomFighter> fighters, int heroLevel, int weaponLevel, int skill)
    {
        var team = new Team();
        foreach (var fighter in fighters)
        {
            var level = (int)(heroLevel * fighter.Talent);
            team.Add(
                fighter.Cell,
                limits.Clamp(
                    new Hero(
                        fighter.Hero,
                        level,
                        GetMinStar(catalogue.Heroes[fighter.Hero].evolutionList, level),
                        fighter.Weapon,
                        skill
                    )
                )!,
                limits.Clamp(
                    new Item(
                        fighter.Weapon,
                        weaponLevel,
                        GetMinStar(catalogue.Items[fighter.Weapon].evolutionList, weaponLevel)
                    )
                )!
            );
        }
        return team;
    }

    /// <summary>Returns the lowest number of stars with which a level is possible.</summary>
    static int GetMinStar(Catalogue.Star[] stars, int level) =>
        Array.FindIndex(stars, star => star.maxLevel >= level) is >= 0 and var index ? index + 1 : stars.Length;
}

namespace Tolvane.QV.Service;

/// <summary>A generator of random teams for simulated players.</summary>
sealed class GeneratedTeams(Catalogue design, TeamStrength fighters, DesignLimits reach, Random chance)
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
        var off = double.MaxValue;
        for (var i = 0; i < MaxAttempts && off > MaxDifference; i++)
        {
            var draft = ChooseFighters(Math.Clamp(size, 1, Teams.MaxFighters));
            var level = FindFirstLevel(
                MaxHeroLevel,
                level => fighters.GetTotals(CreateTeam(draft, level, 1, skill)).Blood >= blood
            );
            var team = CreateTeam(
                draft,
                level,
                FindFirstLevel(
                    MaxWeaponLevel,
                    weapon => fighters.GetTotals(CreateTeam(draft, level, weapon, skill)).Damage >= damage
                ),
                skill
            );
            var error = fighters.GetTotals(team) is var sum
                ? Math.Abs(Math.Log(sum.Damage / damage)) + Math.Abs(Math.Log(sum.Blood / blood))
                : 0;
            if (error < off)
            {
                best = team;
                off = error;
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
        var heroes = design.Heroes.Keys.ToArray();
        var weapons = design
            .Items.Values.Where(static item => item.IsWeapon)
            .Select(static item => item.itemID)
            .ToArray();
        chance.Shuffle(cells);
        chance.Shuffle(heroes);
        chance.Shuffle(weapons);
        return
        [
            .. Enumerable
                .Range(0, size)
                .Select(i => new RandomFighter(cells[i], heroes[i], weapons[i], 0.85 + 0.3 * chance.NextDouble())),
        ];
    }

    /// <summary>Returns the lowest level that meets a condition, or the highest level if none does.</summary>
    static int FindFirstLevel(int levels, Func<int, bool> enough)
    {
        var low = 1;
        var high = levels;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (enough(middle))
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    /// <summary>Returns a team with the given average levels.</summary>
    Team CreateTeam(List<RandomFighter> draft, int hero, int weapon, int skill)
    {
        var team = new Team();
        foreach (var one in draft)
        {
            var level = (int)(hero * one.Talent);
            team.Add(
                one.Cell,
                reach.Clamp(
                    new Hero(
                        one.Hero,
                        level,
                        GetMinStar(design.Heroes[one.Hero].evolutionList, level),
                        one.Weapon,
                        skill
                    )
                )!,
                reach.Clamp(new Item(one.Weapon, weapon, GetMinStar(design.Items[one.Weapon].evolutionList, weapon)))!
            );
        }
        return team;
    }

    /// <summary>Returns the lowest number of stars with which a level is possible.</summary>
    static int GetMinStar(Catalogue.Star[] stars, int level) =>
        Array.FindIndex(stars, star => star.maxLevel >= level) is >= 0 and var found ? found + 1 : stars.Length;
}

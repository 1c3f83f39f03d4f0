using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Puts teams together: those of real players from their cloud copies, the others from what there is.</summary>
sealed class Teams(CloudCopy cloud, Fighters fighters, Random chance)
{
    const int Cells = 16, MostFighters = 9;
    const int Tries = 60, HeroLevels = 400, WeaponLevels = 80;
    const double Close = 0.06;

    /// <param name="lineUp">The cells and the heroes on them, such as 1_3#5_12.</param>
    public async Task<Team> OfPlayer(int account, string lineUp)
    {
        var copy = await cloud.Read(account, "MainHeroesDBModel", "ItemsDBModel", "ReSearchSkillSaveModel").ConfigureAwait(false);
        var (heroes, items) = (ById(copy["MainHeroesDBModel"], "charID"), ById(copy["ItemsDBModel"], "counterID"));
        var team = new Team();
        foreach (var perk in copy["ReSearchSkillSaveModel"].Select(static row => new Perk(CloudCopy.Number(row, "skillID"), CloudCopy.Number(row, "level"))).Where(fighters.Knows))
            team.listResearchModel.Add(perk);
        foreach (var (cell, id) in Read(lineUp))
        {
            // Nobody fights with bare hands.
            if (!heroes.TryGetValue(id, out var hero) || !items.TryGetValue(CloudCopy.Number(hero, "itemWeapon"), out var item)) continue;
            var weapon = fighters.Checked(new Weapon(CloudCopy.Number(item, "id"), CloudCopy.Number(item, "level"), CloudCopy.Number(item, "evolutionLevel")));
            if (weapon != null && fighters.Checked(new Hero(id, CloudCopy.Number(hero, "level"), CloudCopy.Number(hero, "evolutionLevel"), weapon.itemID)) is { } fighter)
                team.Add(cell, fighter, weapon);
        }
        return team;
    }

    /// <summary>Each cell and each hero once.</summary>
    public static List<(int Cell, int Hero)> Read(string lineUp) => [.. lineUp.Split('#')
        .Select(static entry => entry.Split('_') is [var cell, var hero] && int.TryParse(cell, out var place) && int.TryParse(hero, out var id) ? (place, id) : (-1, 0))
        .Where(static entry => entry.Item1 is >= 0 and < Cells)
        .DistinctBy(static entry => entry.Item1).DistinctBy(static entry => entry.Item2).Take(MostFighters)];

    /// <summary>A team that nobody owns: its heroes are as tough as those of the player, and its weapons hit as hard.</summary>
    public Team MadeUp(double damage, double blood, int size)
    {
        var (best, off) = (new Team(), double.MaxValue);
        for (var i = 0; i < Tries && off > Close; i++)
        {
            var draft = Draw(Math.Clamp(size, 1, MostFighters));
            var level = First(HeroLevels, level => fighters.Sum(At(draft, level, 1)).Blood >= blood);
            var team = At(draft, level, First(WeaponLevels, weapon => fighters.Sum(At(draft, level, weapon)).Damage >= damage));
            var error = fighters.Sum(team) is var sum ? Math.Abs(Math.Log(sum.Damage / damage)) + Math.Abs(Math.Log(sum.Blood / blood)) : 0;
            if (error < off) (best, off) = (team, error);
        }
        return best;
    }

    /// <param name="Talent">How this fighter's level compares with the others'.</param>
    sealed record Drawn(int Cell, int Hero, int Weapon, double Talent);

    List<Drawn> Draw(int size)
    {
        var (cells, heroes, weapons) = (Enumerable.Range(0, Cells).ToArray(), fighters.Heroes.ToArray(), fighters.Weapons.ToArray());
        chance.Shuffle(cells);
        chance.Shuffle(heroes);
        chance.Shuffle(weapons);
        return [.. Enumerable.Range(0, size).Select(i => new Drawn(cells[i], heroes[i], weapons[i], 0.85 + 0.3 * chance.NextDouble()))];
    }

    /// <summary>The first level that is enough, or the last one.</summary>
    static int First(int levels, Func<int, bool> enough)
    {
        var (low, high) = (1, levels);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (enough(middle)) high = middle; else low = middle + 1;
        }
        return low;
    }
    Team At(List<Drawn> draft, int hero, int weapon)
    {
        var team = new Team();
        foreach (var one in draft) team.Add(one.Cell, fighters.HeroAt(one.Hero, (int)(hero * one.Talent), one.Weapon), fighters.WeaponAt(one.Weapon, weapon));
        return team;
    }

    static Dictionary<int, JsonElement> ById(IEnumerable<JsonElement> rows, string key) => rows.DistinctBy(row => CloudCopy.Number(row, key)).ToDictionary(row => CloudCopy.Number(row, key));
}

using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>The table of every hero's damage per second at several points of the game, with a typical weapon.</summary>
static class Balance
{
    /// <summary>A point of the game: the hero's level and star, and the ID, level and star of the weapon.</summary>
    sealed record GamePoint(int Level, int Star, int Weapon, int WeaponLevel, int WeaponStar);

    static readonly GamePoint[] moments =
    [
        new(1, 1, 1, 1, 1),
        new(10, 1, 5, 6, 1),
        new(30, 2, 10, 15, 2),
        new(60, 3, 16, 25, 3),
        new(100, 5, 21, 40, 4),
    ];

    public static void Print(JsonArray heroes, JsonArray items)
    {
        Console.WriteLine(
            "{0,-26}{1}",
            "Damage per second at level",
            string.Concat(moments.Select(moment => $"{moment.Level, 9}"))
        );
        foreach (var hero in heroes)
            Console.WriteLine(
                "{0,-26}{1}",
                hero!["spritePath"],
                string.Concat(moments.Select(moment => $"{GetDamagePerSecond(hero, items, moment), 9:0}"))
            );
    }

    static double GetDamagePerSecond(JsonNode hero, JsonArray items, GamePoint moment)
    {
        var weapon = items.First(item => (int)item!["itemID"]! == moment.Weapon)!;
        double OfHero(string stat) => GetStat(hero, moment.Star, moment.Level, stat);
        double OfWeapon(string stat) => GetStat(weapon, moment.WeaponStar, moment.WeaponLevel, stat);
        var critical = OfHero("critRate") / 100 * (OfHero("crit") + OfWeapon("crit")) / 100;
        return OfHero("damage")
            * (1 + OfWeapon("damage") / 100)
            * (OfHero("atkRate") + OfWeapon("atkRate"))
            * (1 + critical);
    }

    static double GetStat(JsonNode record, int star, int level, string stat)
    {
        var row = record["evolutionList"]![star - 1]!;
        return (double)row[stat]! + ((double?)row["_levelUpModel"]![stat] ?? 0) * (level - 1);
    }
}

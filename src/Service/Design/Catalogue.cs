using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>
/// The heroes, items and perks from the game's content files. The members of its records are named as in these files.
/// </summary>
sealed class Catalogue(string contentFolder)
{
    /// <summary>The increase of the values with each level.</summary>
    public sealed record Growth(double damage, double blood, double armor, double atkRate);

    /// <summary>The values of a hero or item with a certain number of stars.</summary>
    /// <param name="maxLevel">The highest level that is possible with these stars.</param>
    public sealed record Star(
        int maxLevel,
        double damage,
        double blood,
        double armor,
        double atkRate,
        Growth? _levelUpModel
    )
    {
        /// <summary>Returns the damage at a level. The first level is 1, as for the other methods.</summary>
        public double GetDamage(int level) => damage + (_levelUpModel?.damage ?? 0) * (level - 1);

        public double GetHitPoints(int level) => blood + (_levelUpModel?.blood ?? 0) * (level - 1);

        public double GetAttackRate(int level) => atkRate + (_levelUpModel?.atkRate ?? 0) * (level - 1);

        public double GetArmour(int level) => armor + (_levelUpModel?.armor ?? 0) * (level - 1);
    }

    public sealed record Skill(int skillID, int maxLevel);

    public sealed record HeroDesign(int charID, Star[] evolutionList, Skill[] skillList)
    {
        /// <summary>The maximum level of the only skill that the hero has in the arena.</summary>
        public int MaxSkillLevel => Array.Find(skillList, static skill => skill.skillID == 1)?.maxLevel ?? 1;
    }

    /// <summary>The values of a perk, which is a permanent bonus that the player gets by research.</summary>
    /// <param name="skillType">The name of the value that the perk increases.</param>
    /// <param name="maxLevel">The maximum level, or 0 if there is none.</param>
    public sealed record PerkDesign(
        int skillID,
        string skillType,
        double percentUp,
        double percentUpUpgrade,
        int maxLevel
    );

    /// <summary>The values of a weapon, a piece of armour or an artifact.</summary>
    public sealed record ItemDesign(
        int itemID,
        string itemType,
        string? weaponType,
        Star[] evolutionList,
        double inreaseDamage,
        double lvUpInCreaseDamage,
        double bloodBulf,
        double lvUpBloodBulf,
        double bloodBulfPecent,
        double lvUpBloodBulfPecent,
        double maxAtkRate,
        double atkRateBulfPecent,
        double lvUpAtkRateBulfPecent,
        double armorBulf,
        double lvUpArmorBulf,
        double armorBulfPecent,
        double lvUpArmorBulfPecent
    )
    {
        public bool IsWeapon => itemType == "Weapon";
    }

    readonly Lazy<Dictionary<int, HeroDesign>> heroes = new(() =>
        Read<HeroDesign>(contentFolder, "gameCharacters", "listCharacters").ToDictionary(static hero => hero.charID)
    );
    readonly Lazy<Dictionary<int, ItemDesign>> items = new(() =>
        Read<ItemDesign>(contentFolder, "assets/ItemAssetData", "listItemModel")
            .Where(static item => item.itemType is "Weapon" or "Armor" or "Artifact")
            .ToDictionary(static item => item.itemID)
    );
    readonly Lazy<Dictionary<int, PerkDesign>> perks = new(() =>
        Read<PerkDesign>(contentFolder, "assets/ReSearchSkillAssetData", "listReSearchSkill")
            .ToDictionary(static perk => perk.skillID)
    );

    public IReadOnlyDictionary<int, HeroDesign> Heroes => heroes.Value;

    /// <summary>All weapons, armour and artifacts by ID.</summary>
    public IReadOnlyDictionary<int, ItemDesign> Items => items.Value;
    public IReadOnlyDictionary<int, PerkDesign> Perks => perks.Value;

    static List<T> Read<T>(string contentFolder, string file, string list)
    {
        using var text = File.OpenRead(Path.Combine(contentFolder, "data", file + ".json"));
        return JsonSerializer.Deserialize<Dictionary<string, List<T>>>(text)![list];
    }
}

using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Heroes, what they wear and perks, from the files that designers edit.</summary>
sealed class Catalogue(string contentFolder)
{
    public sealed record Growth(double damage, double blood, double armor, double atkRate);

    public sealed record Star(
        int maxLevel,
        double damage,
        double blood,
        double armor,
        double atkRate,
        Growth? _levelUpModel
    )
    {
        public double Damage(int level) => damage + (_levelUpModel?.damage ?? 0) * (level - 1);

        public double Blood(int level) => blood + (_levelUpModel?.blood ?? 0) * (level - 1);

        public double Rate(int level) => atkRate + (_levelUpModel?.atkRate ?? 0) * (level - 1);

        public double Armour(int level) => armor + (_levelUpModel?.armor ?? 0) * (level - 1);
    }

    public sealed record Skill(int skillID, int maxLevel);

    public sealed record HeroDesign(int charID, Star[] evolutionList, Skill[] skillList)
    {
        /// <summary>How far the skill can rise that he has in the arena.</summary>
        public int MaxSkillLevel => Array.Find(skillList, static skill => skill.skillID == 1)?.maxLevel ?? 1;
    }

    public sealed record PerkDesign(
        int skillID,
        string skillType,
        double percentUp,
        double percentUpUpgrade,
        int maxLevel
    );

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

    /// <summary>Weapons, armour and artifacts.</summary>
    public IReadOnlyDictionary<int, ItemDesign> Items => items.Value;
    public IReadOnlyDictionary<int, PerkDesign> Perks => perks.Value;

    static List<T> Read<T>(string contentFolder, string file, string list)
    {
        using var text = File.OpenRead(Path.Combine(contentFolder, "data", file + ".json"));
        return JsonSerializer.Deserialize<Dictionary<string, List<T>>>(text)![list];
    }
}

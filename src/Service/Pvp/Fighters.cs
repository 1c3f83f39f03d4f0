using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What heroes, weapons and perks are worth in the arena, from the files that designers edit.</summary>
sealed class Fighters(string contentFolder)
{
    sealed record Values(double damage, double blood);
    sealed record Star(int maxLevel, double damage, double blood, Values? _levelUpModel)
    {
        public double Damage(int level) => damage + (_levelUpModel?.damage ?? 0) * (level - 1);
        public double Blood(int level) => blood + (_levelUpModel?.blood ?? 0) * (level - 1);
    }
    sealed record HeroDesign(int charID, Star[] evolutionList);
    sealed record ItemDesign(int itemID, string itemType, string? weaponType, Star[] evolutionList);
    sealed record PerkDesign(int skillID, string skillType, double percentUp, double percentUpUpgrade);

    readonly Lazy<Dictionary<int, HeroDesign>> heroes = new(() => Read<HeroDesign>(contentFolder, "gameCharacters", "listCharacters").ToDictionary(static hero => hero.charID));
    readonly Lazy<Dictionary<int, ItemDesign>> weapons = new(() => Read<ItemDesign>(contentFolder, "assets/ItemAssetData", "listItemModel")
        .Where(static item => item.itemType == "Weapon").ToDictionary(static item => item.itemID));
    readonly Lazy<Dictionary<int, PerkDesign>> perks = new(() => Read<PerkDesign>(contentFolder, "assets/ReSearchSkillAssetData", "listReSearchSkill").ToDictionary(static perk => perk.skillID));

    public IReadOnlyList<int> Heroes => [.. heroes.Value.Keys];
    public IReadOnlyList<int> Weapons => [.. weapons.Value.Keys];

    /// <summary>The fighter within what the design allows, since players' copies come from outside; null for one that it doesn't know.</summary>
    public Hero? Checked(Hero hero) => heroes.Value.TryGetValue(hero.heroId, out var design) && Allowed(design.evolutionList, hero.level, hero.evolutionLevel) is var (level, star)
        ? hero with { level = level, evolutionLevel = star } : null;
    public Weapon? Checked(Weapon weapon) => weapons.Value.TryGetValue(weapon.itemID, out var design) && Allowed(design.evolutionList, weapon.level, weapon.evolutionLevel) is var (level, star)
        ? weapon with { level = level, evolutionLevel = star } : null;
    public bool Knows(Perk perk) => perks.Value.ContainsKey(perk.itemID) && perk.level > 0;

    /// <summary>The lowest star at which a fighter can have this level.</summary>
    public Hero HeroAt(int id, int level, int weapon) => Checked(new Hero(id, level, StarFor(heroes.Value[id].evolutionList, level), weapon))!;
    public Weapon WeaponAt(int id, int level) => Checked(new Weapon(id, level, StarFor(weapons.Value[id].evolutionList, level)))!;

    /// <summary>All heroes as far as they can grow, each with the best weapon.</summary>
    public Team Strongest
    {
        get
        {
            var (team, weapon) = (new Team(), weapons.Value.Values.MaxBy(static weapon => weapon.evolutionList[^1].Damage(weapon.evolutionList[^1].maxLevel))!.itemID);
            foreach (var hero in heroes.Value.Keys) team.Add(0, HeroAt(hero, int.MaxValue, weapon), WeaponAt(weapon, int.MaxValue));
            return team;
        }
    }

    /// <summary>Teams with the same product win against each other equally often.</summary>
    public double Strength(Team team) => Sum(team) is var (damage, blood) ? damage * blood : 0;

    /// <summary>Damage and hit points of all fighters.</summary>
    public (double Damage, double Blood) Sum(Team team)
    {
        double damage = 0, blood = 0;
        foreach (var (hero, weapon) in team.listHeroModel.Zip(team.listItemModel))
        {
            var (body, gun) = (heroes.Value[hero.heroId].evolutionList[hero.evolutionLevel - 1], weapons.Value[weapon.itemID]);
            var shot = gun.evolutionList[weapon.evolutionLevel - 1].Damage(weapon.level) * Raise(team, gun.weaponType);
            damage += body.Damage(hero.level) * Raise(team, "BaseDamage") * (1 + shot / 100);
            blood += body.Blood(hero.level);
        }
        return (damage, blood);
    }

    double Raise(Team team, string? kind)
    {
        foreach (var owned in team.listResearchModel)
            if (perks.Value[owned.itemID] is var perk && perk.skillType.Equals(kind, StringComparison.OrdinalIgnoreCase))
                return 1 + (perk.percentUp + perk.percentUpUpgrade * (owned.level - 1)) / 100;
        return 1;
    }

    static (int Level, int Star) Allowed(Star[] stars, int level, int star)
    {
        star = Math.Clamp(star, 1, stars.Length);
        return (Math.Clamp(level, 1, stars[star - 1].maxLevel), star);
    }
    static int StarFor(Star[] stars, int level) => Array.FindIndex(stars, star => star.maxLevel >= level) is >= 0 and var found ? found + 1 : stars.Length;

    static List<T> Read<T>(string contentFolder, string file, string list)
    {
        using var text = File.OpenRead(Path.Combine(contentFolder, "data", file + ".json"));
        return JsonSerializer.Deserialize<Dictionary<string, List<T>>>(text)![list];
    }
}

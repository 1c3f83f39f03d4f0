namespace Tolvane.QV.Service;

/// <summary>
/// How far the design lets anybody come. Each player has the keys to send what he likes, and one absurd value would spoil the
/// game for others: whatever is stored and then shown to them or reckoned with passes here.
/// </summary>
sealed class DesignLimits(Catalogue design)
{
    public const int LevelCount = 330;
    public const int StarsPerLevel = 3;

    /// <summary>What a player may have won since his save was last stored: a zone.</summary>
    const int LevelsSinceUpload = 10;

    /// <summary>What critical hits, skills, armour, allies and cannons add to the heroes alone, with a good deal to spare.</summary>
    const double SupportFactor = 20;

    /// <summary>Clocks differ, and the first minutes are short.</summary>
    static readonly TimeSpan grace = TimeSpan.FromHours(1);

    public static int ClampStage(int stage) => Math.Clamp(stage, 0, LevelCount + 1);

    /// <param name="stage">How far his stored save is.</param>
    public static int Level(int stage) => Math.Min(LevelCount, stage + LevelsSinceUpload);

    /// <summary>A hero's portrait, or none.</summary>
    public int? FindPortrait(int hero) => design.Heroes.ContainsKey(hero) ? hero : null;

    /// <summary>Damage a second times hit points.</summary>
    /// <param name="heroes">All whom his stored save has.</param>
    public static double CombatPower((double Damage, double Blood) heroes) =>
        heroes.Damage * heroes.Blood * SupportFactor * SupportFactor;

    /// <param name="dps">What the player's heroes do in a second, as he says himself.</param>
    public static double Damage((double Damage, double Blood) heroes, double dps, TimeSpan time) =>
        Math.Min(dps, heroes.Damage * SupportFactor) * SupportFactor * (time + grace).TotalSeconds;

    /// <summary>The fighter within what the design allows; null for one that it doesn't know.</summary>
    public Hero? Clamp(Hero hero) =>
        design.Heroes.TryGetValue(hero.heroId, out var known)
        && Clamp(known.evolutionList, hero.level, hero.evolutionLevel) is var (level, star)
            ? hero with
            {
                level = level,
                evolutionLevel = star,
                skill1Level = Math.Clamp(hero.skill1Level, 1, known.MaxSkillLevel),
            }
            : null;

    public Item? Clamp(Item item) =>
        design.Items.TryGetValue(item.itemID, out var known)
        && Clamp(known.evolutionList, item.level, item.evolutionLevel) is var (level, star)
            ? item with
            {
                level = level,
                evolutionLevel = star,
            }
            : null;

    /// <summary>Each of them once.</summary>
    public List<Perk> Clamp(IEnumerable<Perk> perks) =>
        [
            .. perks
                .Where(perk => perk.level > 0 && design.Perks.ContainsKey(perk.itemID))
                .DistinctBy(static perk => perk.itemID)
                .Select(perk => perk with { level = PerkLevel.Clamp(perk.level, design.Perks[perk.itemID].maxLevel) }),
        ];

    static (int Level, int Star) Clamp(Catalogue.Star[] stars, int level, int star)
    {
        star = Math.Clamp(star, 1, stars.Length);
        return (Math.Clamp(level, 1, stars[star - 1].maxLevel), star);
    }
}

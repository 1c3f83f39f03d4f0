namespace Tolvane.QV.Service;

/// <summary>
/// The limits of what a player can have reached by the rules of the game. A manipulated client can send any values, so
/// all values that affect other players are limited here.
/// </summary>
sealed class DesignLimits(Catalogue catalogue)
{
    /// <summary>The number of levels in the campaign, which are also called stages.</summary>
    public const int LevelCount = 330;
    public const int StarsPerLevel = 3;

    /// <summary>The maximum number of levels that a player can have won since the last upload of the save.</summary>
    const int LevelsSinceUpload = 10;

    /// <summary>
    /// A generous factor for critical hits, skills, allies, cannons and everything else that supports the heroes.
    /// </summary>
    const double SupportFactor = 20;

    /// <summary>The time to add to the duration of a round, because clocks differ.</summary>
    static readonly TimeSpan addedTime = TimeSpan.FromHours(1);

    /// <summary>
    /// Returns the stage, limited to the stages that exist. One more than the last means that all are won.
    /// </summary>
    public static int ClampStage(int stage) => Math.Clamp(stage, 0, LevelCount + 1);

    /// <summary>Returns the highest level that a player can have won.</summary>
    /// <param name="stage">The player's stage in the uploaded save.</param>
    public static int GetMaxLevel(int stage) => Math.Min(LevelCount, stage + LevelsSinceUpload);

    /// <summary>Returns the given hero ID, or null if there is no such hero.</summary>
    public int? FindPortrait(int hero) => catalogue.Heroes.ContainsKey(hero) ? hero : null;

    /// <summary>
    /// Returns the highest possible combat power, which is the damage per second multiplied by the hit points.
    /// </summary>
    /// <param name="heroes">The totals of all heroes in the uploaded save.</param>
    public static double GetMaxCombatPower((double Damage, double Blood) heroes) =>
        heroes.Damage * heroes.Blood * SupportFactor * SupportFactor;

    /// <summary>Returns the highest possible damage in a given time.</summary>
    /// <param name="heroes">The totals of all heroes in the uploaded save.</param>
    /// <param name="dps">The damage per second that the client reports.</param>
    public static double GetMaxDamage((double Damage, double Blood) heroes, double dps, TimeSpan time) =>
        Math.Min(dps, heroes.Damage * SupportFactor) * SupportFactor * (time + addedTime).TotalSeconds;

    /// <summary>Returns a hero whose levels are limited to possible values, or null if there is no such hero.</summary>
    public Hero? Clamp(Hero hero) =>
        catalogue.Heroes.TryGetValue(hero.heroId, out var design)
        && Clamp(design.evolutionList, hero.level, hero.evolutionLevel) is var (level, star)
            ? hero with
            {
                level = level,
                evolutionLevel = star,
                skill1Level = Math.Clamp(hero.skill1Level, 1, design.MaxSkillLevel),
            }
            : null;

    /// <summary>
    /// Returns an item whose levels are limited to possible values, or null if there is no such item.
    /// </summary>
    public Item? Clamp(Item item) =>
        catalogue.Items.TryGetValue(item.itemID, out var design)
        && Clamp(design.evolutionList, item.level, item.evolutionLevel) is var (level, star)
            ? item with
            {
                level = level,
                evolutionLevel = star,
            }
            : null;

    /// <summary>Returns the valid perks, each only once and with its level limited to a possible value.</summary>
    public List<Perk> Clamp(IEnumerable<Perk> perks) =>
        [
            .. perks
                .Where(perk => perk.level > 0 && catalogue.Perks.ContainsKey(perk.itemID))
                .DistinctBy(static perk => perk.itemID)
                .Select(perk =>
                    perk with
                    {
                        level = PerkLevel.Clamp(perk.level, catalogue.Perks[perk.itemID].maxLevel),
                    }
                ),
        ];

    static (int Level, int Star) Clamp(Catalogue.Star[] stars, int level, int star)
    {
        star = Math.Clamp(star, 1, stars.Length);
        return (Math.Clamp(level, 1, stars[star - 1].maxLevel), star);
    }
}

namespace Tolvane.QV.Service;

/// <summary>
/// The limits of what a player can have reached by the rules of the game. A manipulated client can send any values, so
/// all values that affect other players are limited here.
/// </summary>
sealed class DesignLimits(Catalogue catalogue)
{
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
    /// Returns the number of a campaign level, limited to the range from 0 to the number of levels plus 1. The highest
    /// value means that all levels are won.
    /// </summary>
    public static int ClampStage(int stage) => Math.Clamp(stage, 0, CampaignSize.LevelCount + 1);

    /// <summary>
    /// Returns the highest campaign level that a player can have won. <paramref name="savedStage"/> is the current
    /// level in the uploaded save, which may be slightly outdated.
    /// </summary>
    public static int GetMaxLevel(int savedStage) => Math.Min(CampaignSize.LevelCount, savedStage + LevelsSinceUpload);

    /// <summary>Returns <paramref name="heroId"/> if there is such a hero, or null if not.</summary>
    public int? FindHeroId(int heroId) => catalogue.Heroes.ContainsKey(heroId) ? heroId : null;

    /// <summary>
    /// Returns the highest plausible combat power of a player. <paramref name="heroTotals"/> are the damage per second
    /// and the hit points of all heroes in the uploaded save.
    /// </summary>
    public static double GetMaxCombatPower((double Damage, double Blood) heroTotals) =>
        heroTotals.Damage * heroTotals.Blood * SupportFactor * SupportFactor;

    /// <summary>
    /// Returns the highest plausible damage of a player in the given time. <paramref name="heroTotals"/> are the damage
    /// per second and the hit points of all heroes in the uploaded save. <paramref name="reportedDps"/> is the damage
    /// per second according to the client.
    /// </summary>
    public static double GetMaxDamage(
        (double Damage, double Blood) heroTotals,
        double reportedDps,
        TimeSpan duration
    ) => Math.Min(reportedDps, heroTotals.Damage * SupportFactor) * SupportFactor * (duration + addedTime).TotalSeconds;

    /// <summary>
    /// Returns the hero with all levels limited to the values that are possible in the game, or null if there is no
    /// such hero.
    /// </summary>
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
    /// Returns the item with its level and stars limited to the values that are possible in the game, or null if there
    /// is no such item.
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

    /// <summary>
    /// Returns the perks that exist in the game, each only once and with its level limited to the possible values.
    /// </summary>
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

namespace Tolvane.QV.Progression;

/// <summary>
/// The badges on equipment slots, which suggest a better item or an upgrade. All screens must use these members, so
/// that their badges agree.
/// </summary>
public static partial class HeroEquipment
{
    /// <summary>The minimum factor by which another item must raise combat power to be suggested.</summary>
    const double MinSuggestedPowerRatio = 1.02;

    /// <summary>
    /// The factor by which scrap counts more in the first zones, so that upgrades are suggested although the player has
    /// little.
    /// </summary>
    const int EarlyScrapFactor = 10;

    static readonly ItemType[] slots = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];
    static readonly Dictionary<(CharacterModel, ItemType), ItemModel?> suggestedItems = [];
    static List<ItemModel>? suggestedUpgrades;
    static int cachedState;

    /// <summary>
    /// Returns whether the hero's equipment slot for a type of item should have a badge, which suggests a better item
    /// or an upgrade.
    /// </summary>
    public static bool HasBadge(CharacterModel hero, ItemType itemType) =>
        SuggestItem(hero, itemType) is not null
        || (FindEquipped(hero, itemType) is { } equipped && GunsToUpgrade.Contains(equipped));

    /// <summary>
    /// Returns whether any equipment slot of the hero should have a badge, which suggests a better item or an upgrade.
    /// </summary>
    public static bool HasBadge(CharacterModel hero) => Array.Exists(slots, slot => HasBadge(hero, slot));

    /// <summary>
    /// Returns the unequipped item of a type that the player should give to the hero, or null if there is no better
    /// one. A suggested gun may need upgrades first.
    /// </summary>
    public static ItemModel? SuggestItem(CharacterModel hero, ItemType itemType)
    {
        ClearOutdatedCache();
        if (suggestedItems.TryGetValue((hero, itemType), out var cached))
            return cached;
        var strongerItem =
            FindStrongerItem(hero, itemType) is { } best
            && CombatPower.CalculateWith(hero, best) >= MinSuggestedPowerRatio * CombatPower.Calculate(hero)
                ? best
                : null;
        return suggestedItems[(hero, itemType)] =
            itemType == ItemType.Weapon && Squad.Members.Contains(hero)
                ? GunPotential.SuggestGun(hero, strongerItem)
                : strongerItem;
    }

    /// <summary>
    /// The squad's equipped guns that the player should upgrade now. Either the next level is cheap, or upgrades would
    /// make the gun better than the hero's other guns.
    /// </summary>
    public static IReadOnlyCollection<ItemModel> GunsToUpgrade
    {
        get
        {
            ClearOutdatedCache();
            return suggestedUpgrades ??= [
                .. UpgradableGuns
                    .Where(static candidate =>
                        PriceButton.IsNegligible(candidate.Gun.NextLevelPrice, ScrapBudget)
                        || GunPotential.Estimate(candidate.Hero, candidate.Gun) is { IsAffordable: true }
                    )
                    .Select(static candidate => candidate.Gun),
            ];
        }
    }

    /// <summary>The squad's equipped guns whose next level costs at most 1% of the player's scrap.</summary>
    public static IEnumerable<ItemModel> GunsWithCheapUpgrade =>
        UpgradableGuns
            .Select(static candidate => candidate.Gun)
            .Where(static gun => PriceButton.IsNegligible(gun.NextLevelPrice, Player.scrap));
    static IEnumerable<(CharacterModel Hero, ItemModel Gun)> UpgradableGuns =>
        from hero in Squad.Members
        let gun = FindEquipped(hero, ItemType.Weapon)
        where gun is { IsMaxLevel: false }
        select (hero, gun);

    /// <summary>
    /// The amount of scrap to which upgrade prices are compared to decide whether they are cheap. In the first three
    /// zones, it is ten times the player's scrap, or 0 until the shop has been introduced. Later, it is the player's
    /// scrap.
    /// </summary>
    static double ScrapBudget =>
        !StageId.IsEarlyGame ? Player.scrap
        : SeenFeatures.IsIntroduced(Feature.Shop) ? EarlyScrapFactor * Player.scrap
        : 0;

    /// <summary>
    /// Clears the cached suggestions for better equipment if the player's heroes, items, perks or scrap have changed.
    /// Call it before reading the cache.
    /// </summary>
    static void ClearOutdatedCache()
    {
        var hash = new HashCode();
        hash.Add((Player.scrap, ScrapBudget));
        foreach (var item in Owned.listItemAllModel.listItemModel)
            hash.Add((item, item.level, item.evolutionLevel, item.numb));
        foreach (var hero in Owned.listMainCharacter.listCharacters.Concat(Owned.listSupportCharacter.listCharacters))
            hash.Add(
                (
                    hero,
                    hero.level,
                    hero.evolutionLevel,
                    FindEquipped(hero, ItemType.Weapon),
                    FindEquipped(hero, ItemType.Armor),
                    FindEquipped(hero, ItemType.Artifact)
                )
            );
        foreach (var hero in Squad.Members)
            hash.Add(hero);
        foreach (var perk in ReSearchSkillManager.GetInstance().listReSearchSkillModel)
            hash.Add((perk.skillID, perk.curLevel));
        var state = hash.ToHashCode();
        if (state == cachedState)
            return;
        cachedState = state;
        suggestedUpgrades = null;
        suggestedItems.Clear();
    }
}

namespace Tolvane.QV.Progression;

/// <summary>
/// The badges on equipment slots, which suggest a better item or an upgrade. All screens must use these members, so
/// that their badges agree.
/// </summary>
public static partial class HeroEquipment
{
    /// <summary>The minimum factor by which another item must raise combat power to be suggested.</summary>
    const double MinSuggestedPowerRatio = 1.02;

    /// <summary>The number of levels that the badge of a gun suggests at once.</summary>
    const int LevelsPerSuggestion = 3;

    /// <summary>The maximum part of the available scrap that the suggested levels of a gun cost.</summary>
    const double MaxSuggestedShare = 0.4;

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
    /// The squad's equipped guns that the player should upgrade now. First come new guns that upgrades would make better
    /// than the hero's other guns, so that the scrap suffices for them. If there are none, and no hero should switch to
    /// another gun, it is all guns whose next levels are cheap.
    /// </summary>
    public static IReadOnlyCollection<ItemModel> GunsToUpgrade
    {
        get
        {
            ClearOutdatedCache();
            return suggestedUpgrades ??= FindGunsToUpgrade();
        }
    }

    static List<ItemModel> FindGunsToUpgrade()
    {
        var newGuns = UpgradableGuns
            .Where(static candidate => GunPotential.Estimate(candidate.Hero, candidate.Gun) is { IsAffordable: true })
            .Select(static candidate => candidate.Gun)
            .ToList();
        return newGuns.Count > 0 || Squad.Members.Any(static hero => SuggestItem(hero, ItemType.Weapon) is not null)
            ? newGuns
            : [.. UpgradableGuns.Select(static candidate => candidate.Gun).Where(AreNextLevelsCheap)];
    }

    /// <summary>
    /// Returns whether the levels of a gun up to the next multiple of <see cref="LevelsPerSuggestion"/> are cheap. If a
    /// single level were enough, the badge would return after each victory.
    /// </summary>
    static bool AreNextLevelsCheap(ItemModel gun)
    {
        var firstLevel = gun.level - gun.level % LevelsPerSuggestion;
        // Add what the player has already paid, so that the badge neither appears nor disappears between these levels.
        var paid = GetPrice(firstLevel, gun.level);
        var price = paid + GetPrice(gun.level, firstLevel + LevelsPerSuggestion);
        return price <= MaxSuggestedShare * ScrapShare * (Player.scrap + paid);

        double GetPrice(int from, int to) =>
            Enumerable.Range(from, to - from).Sum(level => LevelPrice.Calculate(gun.lvUpGold, level));
    }

    static IEnumerable<(CharacterModel Hero, ItemModel Gun)> UpgradableGuns =>
        from hero in Squad.Members
        let gun = FindEquipped(hero, ItemType.Weapon)
        where gun is { IsMaxLevel: false }
        select (hero, gun);

    /// <summary>
    /// The share of the player's scrap that is available for cheap upgrades. In the first three zones, it is 1, or 0 until
    /// the shop has been introduced. Later, it is a half, so that enough is left to upgrade a new gun.
    /// </summary>
    static double ScrapShare =>
        !StageId.IsEarlyGame ? 0.5
        : SeenFeatures.IsIntroduced(Feature.Shop) ? 1
        : 0;

    /// <summary>
    /// Clears the cached suggestions for better equipment if the player's heroes, items, perks or scrap have changed.
    /// Call it before reading the cache.
    /// </summary>
    static void ClearOutdatedCache()
    {
        var hash = new HashCode();
        hash.Add((Player.scrap, ScrapShare));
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

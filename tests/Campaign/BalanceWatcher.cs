namespace Tolvane.QV.Campaign;

/// <summary>
/// The spending strategy of a sensible player. The best heroes get the best equipment, the cheapest upgrade is bought
/// first, and loot boxes get the remaining gems.
/// </summary>
static class BalanceWatcher
{
    /// <summary>
    /// The maximum price of a <see cref="Wish"/>, in multiples of the cheapest hero level. There is no limit if all
    /// heroes have their maximum level.
    /// </summary>
    const int MaxWishPriceInLevels = 5;
    static readonly ItemType[] slots = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];

    public static IEnumerable<CharacterModel> Team => Squad.Members;

    /// <summary>Whether the player lives on stage rewards only, without loot boxes, daily rewards and gifts.</summary>
    public static bool UsesStageRewardsOnly { get; set; }

    /// <summary>
    /// Whether the player has the typical heroes and items of the stage, so that luck with loot boxes has no effect.
    /// </summary>
    public static bool HasTypicalProgress { get; set; }

    /// <summary>Whether the player spends nothing at all and keeps fighting with the first hero.</summary>
    public static bool SpendsNothing { get; set; }

    /// <summary>
    /// Whether heroes get only the items that "Auto-equip" takes. If not, the player follows the marks, also to guns that
    /// are better only once they are upgraded.
    /// </summary>
    public static bool UsesAutoEquip { get; set; }

    /// <summary>Whether the player buys only what has a mark. See <see cref="MarkedPurchases"/>.</summary>
    public static bool FollowsMarks { get; set; }

    /// <summary>
    /// The options that the player never spends anything on: "allies" (with the castle), "cannons", "perks" or
    /// "gems" (loot boxes).
    /// </summary>
    public static HashSet<string> IgnoredOptions { get; set; } = [];
    static bool HasAllies => !IgnoredOptions.Contains("allies");
    static bool HasCannons => !IgnoredOptions.Contains("cannons");

    /// <summary>Claims all available rewards and spends them.</summary>
    public static void Spend()
    {
        if (SpendsNothing)
            return;
        StarRewards.Claim(UsesStageRewardsOnly);
        if (!UsesStageRewardsOnly && !HasTypicalProgress)
            DailyRewards.ClaimPassedDays();
        if (HasTypicalProgress)
            TypicalProgress.UnlockHeroes();
        UpgradeEquipment();
        if (HasTypicalProgress)
            TypicalProgress.EquipWeapons(Team);
        if (FollowsMarks)
        {
            MarkedPurchases.BuyAll();
            return;
        }
        if (HasAllies)
            CastlePurchases.DeployBestAllies();
        while (BuyUpgrade() || EvolveMaxedHero()) { }
        if (HasTypicalProgress)
            TypicalProgress.UpgradeTeam(Team);
        if (!IgnoredOptions.Contains("perks"))
            PerkPurchases.BuyPerks();
        // Tickets pay for perks first. Only the remaining ones upgrade heroes.
        while (
            PerkUpgrade.HasLearnedAll
            && Team.Where(static hero => !HeroUpgrade.IsMaxLevel(hero)).MinBy(static hero => hero.level) is { } lowest
            && HeroUpgrade.LevelUpWithVipToken(lowest) == UpgradeRefusal.None
        ) { }
    }

    /// <summary>Adds money that doesn't come from stages. Does nothing if <see cref="UsesStageRewardsOnly"/> is set.</summary>
    public static void Add(double coins = 0, int gems = 0, double researchPoints = 0)
    {
        if (UsesStageRewardsOnly)
            return;
        Player.IncreaseMoney(coins, CurrencySource.Other);
        Player.IncreaseDiamond(gems, CurrencySource.Other);
        Player.IncreaseReSearchPoint(researchPoints, CurrencySource.Other);
    }

    /// <summary>The purchases that are worth saving for: the next castle level and the next cannon.</summary>
    static IEnumerable<Wish> Wishes =>
        ((Wish?[])[HasAllies ? CastlePurchases.NextCastleLevel : null, HasCannons ? CannonPurchases.NextCannon : null])
            .OfType<Wish>()
            .Where(static wish =>
                wish.Coins
                <= MaxWishPriceInLevels
                    * Team.Where(static hero => !HeroUpgrade.IsMaxLevel(hero))
                        .Select(HeroUpgrade.GetLevelPrice)
                        .DefaultIfEmpty(double.MaxValue)
                        .Min()
            );

    /// <summary>The number of gems to keep for <see cref="Wishes"/> instead of spending them on loot boxes.</summary>
    public static int SavedGems => Wishes.Sum(static wish => wish.Gems);

    static void UpgradeEquipment()
    {
        // No mark leads to recipes. In the workshop, new items have marks, and so do the fusions on their pages.
        if (!FollowsMarks && Features.IsUnlocked(Feature.Workshop))
            ItemUpgrades.Craft(hasQuests: !UsesStageRewardsOnly);
        if (!FollowsMarks || MarkedPurchases.HasMark(Feature.Workshop))
            ItemUpgrades.Fuse();
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            while (HeroUpgrade.Evolve(hero)) { }
        if (FollowsMarks)
            MarkedPurchases.FillSquad();
        else
            ChooseTeam();
        foreach (var hero in Team)
        foreach (var slot in slots)
            if (
                (UsesAutoEquip ? HeroEquipment.FindStrongerItem(hero, slot) : HeroEquipment.SuggestItem(hero, slot)) is
                { } better
            )
                HeroEquipment.Equip(hero, better);
    }

    static void ChooseTeam()
    {
        var total = GameStageManager.GetInstance().GetTotalStar();
        var best = Owned
            .listMainCharacter.listCharacters.OrderByDescending(static hero => (hero.evolutionLevel, hero.level))
            .ToList();
        for (var place = 0; place < Squad.SlotCount && Squad.GetStarsToUnlock(place) <= total; place++)
            Squad.SetHero(place, best.ElementAtOrDefault(place)?.charID ?? 0);
    }

    /// <summary>
    /// Buys the next star for a hero that has its maximum level but too few cards, which resets its level. Waits until
    /// the player can also pay for all levels again.
    /// </summary>
    static bool EvolveMaxedHero() =>
        Team.FirstOrDefault(static hero =>
            HeroUpgrade.CanEvolveWithReset(hero)
            && Player.money
                >= HeroUpgrade.FindNextEvolution(hero)!.goldEvolution
                    + Enumerable.Range(1, hero.level).Sum(level => HeroUpgrade.GetPriceAtLevel(hero, level))
        )
            is { } full
        && HeroUpgrade.EvolveWithReset(full) == UpgradeRefusal.None;

    /// <summary>
    /// Buys one of <see cref="Wishes"/>, or else the cheapest level of a hero, ally, skill or cannon. Also upgrades a
    /// weapon. Returns whether anything was bought.
    /// </summary>
    static bool BuyUpgrade()
    {
        foreach (var wish in Wishes)
        {
            if (HasTypicalProgress && Player.diamond < wish.Gems)
                Add(gems: wish.Gems);
            var refusal = wish.Buy();
            if (refusal == UpgradeRefusal.None)
                return true;
            if (refusal == UpgradeRefusal.Coins)
                return ItemUpgrades.Upgrade(Team);
        }
        var levels = Team.Where(static hero => !HeroUpgrade.IsMaxLevel(hero))
            .Select(static hero =>
                (
                    Price: HeroUpgrade.GetLevelPrice(hero),
                    Buy: (Func<UpgradeRefusal>)(() => HeroUpgrade.LevelUpWithCoins(hero))
                )
            );
        var skills =
            from hero in Team
            from skill in hero.skillList
            where HeroUpgrade.IsSkillUnlocked(hero, skill) && skill.level < skill.maxLevel && skill.gemUpgrade == 0
            select (
                Price: (double)skill.goldUpgrade * skill.level,
                Buy: (Func<UpgradeRefusal>)(() => HeroUpgrade.UpgradeSkill(hero, skill))
            );
        var bought =
            levels
                .Concat(skills)
                .Concat(HasAllies ? CastlePurchases.AllyLevels : [])
                .Concat(HasCannons ? CannonPurchases.AffordableLevels : [])
                .OrderBy(static offer => offer.Price)
                .FirstOrDefault()
                is { Buy: { } buy }
            && buy() == UpgradeRefusal.None;
        return ItemUpgrades.Upgrade(Team) || ItemUpgrades.Upgrade(AllyLineUp.AlliesBySlot.Values) || bought;
    }
}

/// <summary>An expensive purchase that the player saves for.</summary>
sealed record Wish(double Coins, int Gems, Func<UpgradeRefusal> Buy);

namespace Tolvane.QV.Campaign;

/// <summary>Spends with plain good sense: everybody fights and wears the best, the cheapest step forward comes first, and boxes get the rest.</summary>
static class BalanceWatcher
{
    /// <summary>A wish may cost so many levels of a hero, and anything while none can rise.</summary>
    const int LevelsForAWish = 5;
    static readonly ItemType[] slots = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];

    public static IEnumerable<CharacterModel> Team => Squad.Deployed;

    /// <summary>Lives on the stages alone: no boxes, nor what a day brings besides.</summary>
    public static bool Modest { get; set; }

    /// <summary>Has no luck, good or bad: what everybody owns at a stage, and one gun of each kind.</summary>
    public static bool Plain { get; set; }

    /// <summary>Hasn't found out yet what coins are for: he fights on with the first hero as he came.</summary>
    public static bool Closed { get; set; }

    /// <summary>Whether heroes get only what "Auto-equip" takes. If not, the player follows the marks, also to guns that are better only once they are upgraded.</summary>
    public static bool AutoEquips { get; set; }

    /// <summary>What he leaves alone: castle and allies, cannons, perks, or boxes for gems.</summary>
    public static HashSet<string> Without { get; set; } = [];
    static bool HasAllies => !Without.Contains("allies");
    static bool HasCannons => !Without.Contains("cannons");

    public static void Spend()
    {
        if (Closed)
            return;
        Stars.Claim(Modest);
        if (!Modest && !Plain)
            Calendar.Live();
        if (Plain)
            Daily.Welcome();
        Prepare();
        if (Plain)
            Daily.Arm(Team);
        if (HasAllies)
            Neighbours.Welcome();
        while (Upgrade() || BeginAnew()) { }
        if (Plain)
            Daily.Help(Team);
        if (!Without.Contains("perks"))
            Scholars.Study();
        // Tickets learn perks first.
        while (
            PerkUpgrade.HasAll
            && Team.Where(static hero => !HeroUpgrade.IsMaxLevel(hero)).MinBy(static hero => hero.level) is { } lowest
            && HeroUpgrade.LevelUpWithVipToken(lowest) == UpgradeRefusal.None
        ) { }
    }

    /// <summary>What other things than stages pay for.</summary>
    public static void Add(double coins = 0, int gems = 0, double researchPoints = 0)
    {
        if (Modest)
            return;
        Player.IncreaseMoney(coins, CurrencySource.Other);
        Player.IncreaseDiamond(gems, CurrencySource.Other);
        Player.IncreaseReSearchPoint(researchPoints, CurrencySource.Other);
    }

    /// <summary>What is worth saving for: the castle's next level and the next cannon.</summary>
    static IEnumerable<Wish> Wishes =>
        ((Wish?[])[HasAllies ? Neighbours.Wish : null, HasCannons ? Gunners.Wish : null])
            .OfType<Wish>()
            .Where(static wish =>
                wish.Coins
                <= LevelsForAWish
                    * Team.Where(static hero => !HeroUpgrade.IsMaxLevel(hero))
                        .Select(HeroUpgrade.GetLevelPrice)
                        .DefaultIfEmpty(double.MaxValue)
                        .Min()
            );

    /// <summary>Gems that boxes must leave.</summary>
    public static int SavedGems => Wishes.Sum(static wish => wish.Gems);

    static void Prepare()
    {
        if (Features.IsUnlocked(Feature.Workshop))
            Smith.Craft(hasQuests: !Modest);
        Smith.Fuse();
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            while (HeroUpgrade.Evolve(hero)) { }
        Line();
        foreach (var hero in Team)
        foreach (var slot in slots)
            if (
                (AutoEquips ? HeroEquipment.FindStrongerItem(hero, slot) : HeroEquipment.SuggestItem(hero, slot)) is
                { } better
            )
                HeroEquipment.Equip(hero, better);
    }

    static void Line()
    {
        var total = GameStageManager.GetInstance().GetTotalStar();
        var best = Owned
            .listMainCharacter.listCharacters.OrderByDescending(static hero => (hero.evolutionLevel, hero.level))
            .ToList();
        for (var place = 0; place < Squad.SlotCount && Squad.GetStarsToUnlock(place) <= total; place++)
            Squad.Set(place, best.ElementAtOrDefault(place)?.charID ?? 0);
    }

    /// <summary>Who is full and lacks cards buys the next star once all his levels can be paid again.</summary>
    static bool BeginAnew() =>
        Team.FirstOrDefault(static hero =>
            HeroUpgrade.CanEvolveWithReset(hero)
            && Player.money
                >= HeroUpgrade.FindNextEvolution(hero)!.goldEvolution
                    + Enumerable.Range(1, hero.level).Sum(level => HeroUpgrade.GetPriceAtLevel(hero, level))
        )
            is { } full
        && HeroUpgrade.EvolveWithReset(full) == UpgradeRefusal.None;

    /// <summary>A wish, or the cheapest level of a hero, ally, skill or cannon, and one of a weapon.</summary>
    static bool Upgrade()
    {
        foreach (var wish in Wishes)
        {
            if (Plain && Player.diamond < wish.Gems)
                Add(gems: wish.Gems);
            var refusal = wish.Buy();
            if (refusal == UpgradeRefusal.None)
                return true;
            if (refusal == UpgradeRefusal.Coins)
                return Smith.Upgrade(Team);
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
            where HeroUpgrade.IsUnlocked(hero, skill) && skill.level < skill.maxLevel && skill.gemUpgrade == 0
            select (
                Price: (double)skill.goldUpgrade * skill.level,
                Buy: (Func<UpgradeRefusal>)(() => HeroUpgrade.Upgrade(hero, skill))
            );
        var bought =
            levels
                .Concat(skills)
                .Concat(HasAllies ? Neighbours.Levels : [])
                .Concat(HasCannons ? Gunners.Levels : [])
                .OrderBy(static offer => offer.Price)
                .FirstOrDefault()
                is { Buy: { } buy }
            && buy() == UpgradeRefusal.None;
        return Smith.Upgrade(Team) || Smith.Upgrade(AllyLineUp.Deployed.Values) || bought;
    }
}

/// <summary>Something dear that he saves for.</summary>
sealed record Wish(double Coins, int Gems, Func<UpgradeRefusal> Buy);

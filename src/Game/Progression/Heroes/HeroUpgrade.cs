using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>The reason why something can't be unlocked or upgraded.</summary>
public enum UpgradeRefusal
{
    /// <summary>The upgrade is possible or has succeeded.</summary>
    None,
    MaxLevel,
    Gems,
    Coins,
    VipTokens,
    Tokens,
    ResearchPoints,
    Locked,
}

/// <summary>Upgrades the levels, stars and skills of heroes, takes the price and saves.</summary>
public static class HeroUpgrade
{
    static PlayerManager Players => PlayerManager.GetInstance();

    /// <summary>
    /// Called when a hero has been upgraded, but not for allies. The argument is the number of levels gained.
    /// </summary>
    public static Action<int> LevelsGained { get; set; } = static _ => { };

    /// <summary>Returns the stats and prices that apply to the hero with its current number of stars.</summary>
    public static EvolutionLevel GetEvolution(CharacterModel hero) =>
        hero.evolutionList[Math.Clamp(hero.evolutionLevel, 1, hero.evolutionList.Count) - 1];

    /// <summary>
    /// Returns the stats and prices that will apply to the hero with one more star, or null if the hero has all stars.
    /// </summary>
    public static EvolutionLevel? FindNextEvolution(CharacterModel hero) =>
        hero.evolutionList.ElementAtOrDefault(hero.evolutionLevel);

    /// <summary>Returns whether the hero has reached the maximum level for its number of stars.</summary>
    public static bool IsMaxLevel(CharacterModel hero) => hero.level >= GetEvolution(hero).maxLevel;

    /// <summary>
    /// Returns the price of the hero's next level, in coins. The result has no meaning at the maximum level.
    /// </summary>
    public static double GetLevelPrice(CharacterModel hero) => GetPriceAtLevel(hero, hero.level);

    /// <summary>Returns the price in coins of upgrading the hero from the given level to the next.</summary>
    public static double GetPriceAtLevel(CharacterModel hero, int level) =>
        Math.Floor(
            ReSearchSkillManager
                .GetInstance()
                .GetCoinsLevelUpHero(LevelPrice.Calculate(GetEvolution(hero).goldLvUp, level))
        );

    /// <summary>
    /// The maximum number of levels that one click can buy. The limit prevents a wrong click from spending all coins.
    /// </summary>
    public const int MaxLevelsAtOnce = 10;

    /// <summary>
    /// Returns how many levels of the hero the player can buy with one click, and their total price in coins. The
    /// number is at most <see cref="MaxLevelsAtOnce"/>, and 0 if the player can't pay for any or the hero is at the
    /// maximum level.
    /// </summary>
    public static (int Levels, double Price) GetAffordableLevels(CharacterModel hero)
    {
        var levels = 0;
        var totalPrice = 0.0;
        while (levels < MaxLevelsAtOnce && hero.level + levels < GetEvolution(hero).maxLevel)
        {
            var nextTotal = totalPrice + GetPriceAtLevel(hero, hero.level + levels);
            if (nextTotal > Player.money)
                break;
            levels++;
            totalPrice = nextTotal;
        }
        return (levels, totalPrice);
    }

    /// <summary>
    /// Returns whether the player has enough gems for the hero's next level. The upgrade requires these gems but
    /// doesn't spend them.
    /// </summary>
    public static bool HasRequiredGems(CharacterModel hero)
    {
        var gems = GetEvolution(hero).gemLvUp;
        return gems < 1 || Player.diamond >= hero.level / 10 * 5 + hero.level * gems;
    }

    public static bool CanLevelUp(CharacterModel hero) =>
        !IsMaxLevel(hero) && HasRequiredGems(hero) && Player.money >= GetLevelPrice(hero);

    public static UpgradeRefusal LevelUpWithCoins(CharacterModel hero)
    {
        if (!Squad.IsOwned(hero))
            return UpgradeRefusal.Locked;
        if (IsMaxLevel(hero))
            return UpgradeRefusal.MaxLevel;
        if (!HasRequiredGems(hero))
            return UpgradeRefusal.Gems;
        var price = GetLevelPrice(hero);
        if (Player.money < price)
            return UpgradeRefusal.Coins;
        Player.DecreaseMoney(price, CurrencySpendSource.UpgradeHero);
        LevelUp(hero);
        return UpgradeRefusal.None;
    }

    /// <summary>
    /// Returns the total price of the hero's next <paramref name="levelCount"/> levels in endless battles, in tokens.
    /// </summary>
    public static double GetTokenPrice(CharacterModel hero, int levelCount)
    {
        var price = 0.0;
        for (var i = 0; i < levelCount; i++)
            price +=
                Math.Floor(LevelPrice.Calculate(GetEvolution(hero).goldLvUp, hero.level + i))
                * Math.Pow(2, (hero.level + 1 + i) / 10)
                * ((hero.level + i) % 10 == 9 ? 10 : 1);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(price));
    }

    /// <summary>
    /// Returns the total price of the hero's next <paramref name="levelCount"/> levels in an endless battle, in tokens.
    /// Each level costs <paramref name="growthFactor"/> times as much as the one before.
    /// </summary>
    public static double GetExponentialTokenPrice(CharacterModel hero, int levelCount, double growthFactor) =>
        Math.Floor(
            ReSearchSkillManager
                .GetInstance()
                .GetCoinsLevelUpHero(
                    Enumerable
                        .Range(hero.level - 1, levelCount)
                        .Sum(step => Math.Pow(growthFactor, step) * GetEvolution(hero).goldLvUp)
                )
        );

    /// <summary>
    /// Buys <paramref name="levelCount"/> levels of a hero for <paramref name="totalPrice"/> tokens. The levels count
    /// only in endless battles. Returns <see cref="UpgradeRefusal.None"/>, or the reason if the purchase failed.
    /// </summary>
    /// <param name="hero">The hero with its endless level.</param>
    public static UpgradeRefusal LevelUpWithTokens(CharacterModel hero, int levelCount, double totalPrice)
    {
        if (!HasRequiredGems(hero))
            return UpgradeRefusal.Gems;
        if (Player.token < totalPrice)
            return UpgradeRefusal.Tokens;
        Player.DecreaseToken(totalPrice, CurrencySpendSource.UpgradeHero);
        hero.level += levelCount;
        ReportLevels(hero, levelCount);
        if (!Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row))
            return UpgradeRefusal.None;
        row.enlessLevel = hero.level;
        Players.SaveMainHeroes(row);
        return UpgradeRefusal.None;
    }

    /// <summary>
    /// Buys the hero's next level for one VIP token. Returns <see cref="UpgradeRefusal.None"/>, or the reason if the
    /// purchase failed.
    /// </summary>
    public static UpgradeRefusal LevelUpWithVipToken(CharacterModel hero)
    {
        if (!Squad.IsOwned(hero))
            return UpgradeRefusal.Locked;
        if (IsMaxLevel(hero))
            return UpgradeRefusal.MaxLevel;
        if (GetEvolution(hero).goldLvUp >= 1 && Player.goldenStar <= 0)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(1, CurrencySpendSource.UpgradeHero);
        LevelUp(hero);
        return UpgradeRefusal.None;
    }

    /// <summary>Raises a hero or an ally by one level and saves the change. Doesn't charge the player.</summary>
    internal static void LevelUp(CharacterModel hero)
    {
        hero.level++;
        ReportLevels(hero, 1);
        SaveUpgrade(hero);
    }

    static void ReportLevels(CharacterModel hero, int levels)
    {
        if (!hero.isSupport)
            LevelsGained(levels);
        Players.SaveCurrentUpgradeQuest(hero.isSupport ? UpgradeQuestTarget.Allies : UpgradeQuestTarget.Heroes, 1);
    }

    /// <summary>Saves a hero or an ally after an upgrade.</summary>
    internal static void SaveUpgrade(CharacterModel hero)
    {
        if (HeroEquipment.FindRow(hero) is not { } row)
            return;
        row.SaveListSkill();
        Players.SaveRow(row);
    }

    public static int GetCardCount(CharacterModel hero) => DevuriSaveGameManager.instance.GetHeroCard(hero.charID);

    /// <summary>
    /// Returns whether the hero's next star is offered for coins and gems instead of cards. The hero must be at the
    /// maximum level, and the player must have too few cards. Doesn't check whether the player can pay.
    /// </summary>
    public static bool CanEvolveWithReset(CharacterModel hero) =>
        !hero.isSupport && !CanEvolve(hero) && IsMaxLevel(hero) && FindNextEvolution(hero) is { goldEvolution: > 0 };

    /// <summary>
    /// Buys the hero's next star for coins and gems instead of cards, and resets the hero to level 1. Returns
    /// <see cref="UpgradeRefusal.None"/>, or the reason if the purchase failed.
    /// </summary>
    public static UpgradeRefusal EvolveWithReset(CharacterModel hero)
    {
        if (!CanEvolveWithReset(hero))
            return UpgradeRefusal.Locked;
        var next = FindNextEvolution(hero)!;
        if (Player.money < next.goldEvolution)
            return UpgradeRefusal.Coins;
        if (Player.diamond < next.gemEvolution)
            return UpgradeRefusal.Gems;
        Player.DecreaseMoney(next.goldEvolution, CurrencySpendSource.UpgradeHero);
        if (next.gemEvolution > 0)
            Player.DecreaseDiamond(next.gemEvolution, CurrencySpendSource.UpgradeHero);
        hero.level = 1;
        AddStar(hero);
        return UpgradeRefusal.None;
    }

    /// <summary>
    /// Returns whether the player has enough cards for the hero's next star. Returns false if the hero has all stars.
    /// </summary>
    public static bool CanEvolve(CharacterModel hero) =>
        FindNextEvolution(hero) is { } next && GetCardCount(hero) >= next.numbCardEvolution;

    /// <summary>
    /// Pays the cards for the hero's next star and adds the star. If the player has too few cards or the hero has all
    /// stars, changes nothing and returns false.
    /// </summary>
    public static bool Evolve(CharacterModel hero)
    {
        if (!CanEvolve(hero))
            return false;
        DevuriSaveGameManager.instance.AddHeroCard(-FindNextEvolution(hero)!.numbCardEvolution, hero.charID);
        AddStar(hero);
        return true;
    }

    static void AddStar(CharacterModel hero)
    {
        hero.evolutionLevel++;
        SaveUpgrade(hero);
        Players.SaveCurrentEvovleQuest(DevEvolveQuestTarget.Heroes, 1);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Developement);
    }

    /// <summary>Returns whether the hero has the number of stars and the level that a skill requires.</summary>
    public static bool IsSkillUnlocked(CharacterModel hero, SkillModel skill) =>
        hero.evolutionLevel >= skill.characterEvolution && hero.level >= skill.characterLevel;

    /// <summary>
    /// Returns whether the game should suggest upgrading a hero's skill. The hero must fit into the squad, and the player
    /// must be able to pay with coins alone. Until the hero has the maximum level, the upgrade must not cost more than
    /// the hero's next level.
    /// </summary>
    public static bool ShouldUpgradeSkill(CharacterModel hero, SkillModel skill) =>
        Squad.CanFight(hero)
        && IsSkillUnlocked(hero, skill)
        && skill.level < skill.maxLevel
        && GetSkillPrice(skill) is (var coins, 0)
        && coins <= Player.money
        && (IsMaxLevel(hero) || coins <= GetLevelPrice(hero));

    /// <summary>
    /// Returns the price of the skill's next level. The player pays both the coins and the gems. The result has no
    /// meaning at the maximum level.
    /// </summary>
    public static (int Coins, int Gems) GetSkillPrice(SkillModel skill) =>
        (skill.goldUpgrade * skill.level, skill.gemUpgrade * skill.level);

    public static UpgradeRefusal UpgradeSkill(CharacterModel hero, SkillModel skill)
    {
        if (!IsSkillUnlocked(hero, skill) || !Squad.IsOwned(hero))
            return UpgradeRefusal.Locked;
        if (skill.level >= skill.maxLevel)
            return UpgradeRefusal.MaxLevel;
        var (coins, gems) = GetSkillPrice(skill);
        if (Player.money < coins)
            return UpgradeRefusal.Coins;
        if (Player.diamond < gems)
            return UpgradeRefusal.Gems;
        Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeHero);
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.UpgradeHero);
        skill.level++;
        SaveUpgrade(hero);
        Players.SaveCurrentUpgradeQuest(UpgradeQuestTarget.Skill, 1);
        return UpgradeRefusal.None;
    }

    /// <summary>
    /// Returns a message for a hero at the maximum level, such as how many cards the next star needs. It is a
    /// localisation key or an already localised string. <see cref="MainController.ShowAlertAutoHide"/> accepts both.
    /// </summary>
    public static string GetMaxLevelHint(CharacterModel hero) =>
        FindNextEvolution(hero) is not { } next ? "hero_last_rank"
        : CanEvolve(hero) ? "alert_hero_max_level"
        : Texts.Localize("hero_needs_cards", Texts.Localize(hero.name), next.numbCardEvolution - GetCardCount(hero));

    /// <summary>
    /// Shows the player a message about why an upgrade failed, for example that coins are missing. Does nothing for
    /// <see cref="UpgradeRefusal.None"/>, <see cref="UpgradeRefusal.Tokens"/> and <see cref="UpgradeRefusal.Locked"/>.
    /// </summary>
    public static void ShowRefusal(UpgradeRefusal refusal)
    {
        var main = MainController.GetInstance();
        switch (refusal)
        {
            case UpgradeRefusal.MaxLevel:
                main.ShowAlert("", "alert_hero_max_level");
                break;
            case UpgradeRefusal.VipTokens:
                main.ShowAlert("", "alert_no_vip_token_upgrade", Icons.Ticket);
                break;
            case UpgradeRefusal.ResearchPoints:
                main.ShowAlertNoResearch();
                break;
            case UpgradeRefusal.Gems:
                main.ShowAlertNoGem();
                break;
            case UpgradeRefusal.Coins:
                main.ShowAlertNoCoins();
                break;
        }
    }
}

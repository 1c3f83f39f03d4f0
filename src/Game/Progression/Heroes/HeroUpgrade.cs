using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Why a hero doesn't grow.</summary>
public enum UpgradeRefusal
{
    None,
    MaxLevel,
    Gems,
    Coins,
    VipTokens,
    Tokens,
    ResearchPoints,
    Locked,
}

/// <summary>Raises heroes by levels, stars and skills, takes the price and saves them.</summary>
public static class HeroUpgrade
{
    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>Hears how many levels a hero or an ally has gained.</summary>
    public static Action<int> LevelsGained { get; set; } = static _ => { };

    public static EvolutionLevel GetEvolution(CharacterModel hero) =>
        hero.evolutionList[Math.Clamp(hero.evolutionLevel, 1, hero.evolutionList.Count) - 1];

    /// <summary>The next star, or none after the last.</summary>
    public static EvolutionLevel? FindNextEvolution(CharacterModel hero) =>
        hero.evolutionList.ElementAtOrDefault(hero.evolutionLevel);

    public static bool IsMaxLevel(CharacterModel hero) => hero.level >= GetEvolution(hero).maxLevel;

    public static double GetLevelPrice(CharacterModel hero) => GetPriceAtLevel(hero, hero.level);

    /// <summary>Of the step up from this level.</summary>
    public static double GetPriceAtLevel(CharacterModel hero, int level) =>
        Math.Floor(
            ReSearchSkillManager
                .GetInstance()
                .GetCoinsLevelUpHero(LevelPrice.Calculate(GetEvolution(hero).goldLvUp, level))
        );

    /// <summary>More at once would empty the purse with a tap beside the usual one.</summary>
    public const int MaxLevelsAtOnce = 10;

    /// <summary>As many levels as the player can pay and buy at once, below the highest.</summary>
    public static (int Levels, double Price) GetAffordableLevels(CharacterModel hero)
    {
        var levels = 0;
        var sum = 0.0;
        while (
            levels < MaxLevelsAtOnce
            && hero.level + levels < GetEvolution(hero).maxLevel
            && sum + GetPriceAtLevel(hero, hero.level + levels) is var next
            && next <= Player.money
        )
        {
            levels = levels + 1;
            sum = next;
        }
        return (levels, sum);
    }

    /// <summary>Gems that the player must own, but keeps.</summary>
    public static bool HasRequiredGems(CharacterModel hero) =>
        GetEvolution(hero).gemLvUp is not (>= 1 and var gems)
        || Player.diamond >= hero.level / 10 * 5 + hero.level * gems;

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

    /// <summary>Endless levels have no cap. Every tenth one doubles the price, and the last step before it costs ten times as much.</summary>
    public static double TokenPrice(CharacterModel hero, int levels)
    {
        var price = 0.0;
        for (var i = 0; i < levels; i++)
            price +=
                Math.Floor(LevelPrice.Calculate(GetEvolution(hero).goldLvUp, hero.level + i))
                * Math.Pow(2, (hero.level + 1 + i) / 10)
                * ((hero.level + i) % 10 == 9 ? 10 : 1);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(price));
    }

    /// <summary>Where heroes don't grow in leaps, each level costs the same part more than the last.</summary>
    public static double SteadyTokenPrice(CharacterModel hero, int levels, double growth) =>
        Math.Floor(
            ReSearchSkillManager
                .GetInstance()
                .GetCoinsLevelUpHero(
                    Enumerable
                        .Range(hero.level - 1, levels)
                        .Sum(step => Math.Pow(growth, step) * GetEvolution(hero).goldLvUp)
                )
        );

    /// <summary>In the endless mode, where heroes have levels of their own.</summary>
    public static UpgradeRefusal LevelUpWithTokens(CharacterModel hero, int levels, double price)
    {
        if (!HasRequiredGems(hero))
            return UpgradeRefusal.Gems;
        if (Player.token < price)
            return UpgradeRefusal.Tokens;
        Player.DecreaseToken(price, CurrencySpendSource.UpgradeHero);
        hero.level += levels;
        ReportLevels(hero, levels);
        Store.SavePlayerData();
        if (!Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row))
            return UpgradeRefusal.None;
        row.enlessLevel = hero.level;
        Store.SaveMainHeroes(row);
        return UpgradeRefusal.None;
    }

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

    internal static void LevelUp(CharacterModel hero)
    {
        hero.level++;
        ReportLevels(hero, 1);
        Save(hero);
    }

    static void ReportLevels(CharacterModel hero, int levels)
    {
        LevelsGained(levels);
        Store.SaveCurrentUpgradeQuest(hero.isSupport ? UpgradeQuestTarget.Allies : UpgradeQuestTarget.Heroes, 1);
    }

    internal static void Save(CharacterModel hero)
    {
        Store.SavePlayerData();
        if (HeroEquipment.FindRow(hero) is not { } row)
            return;
        row.SaveListSkill();
        Store.SaveRow(row);
    }

    public static int GetCardCount(CharacterModel hero) => DevuriSaveGameManager.instance.GetHeroCard(hero.charID);

    /// <summary>Who has reached his highest level but lacks cards can begin anew with the next star.</summary>
    public static bool CanEvolveWithReset(CharacterModel hero) =>
        !hero.isSupport && !CanEvolve(hero) && IsMaxLevel(hero) && FindNextEvolution(hero) is { goldEvolution: > 0 };

    /// <summary>The next star for money; all levels are gone.</summary>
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

    public static bool CanEvolve(CharacterModel hero) =>
        FindNextEvolution(hero) is { } next && GetCardCount(hero) >= next.numbCardEvolution;

    /// <summary>Gives a main hero the next star for cards. The level stays.</summary>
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
        Save(hero);
        Store.SaveCurrentEvovleQuest(DevEvolveQuestTarget.Heroes, 1);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Developement);
    }

    public static bool IsUnlocked(CharacterModel hero, SkillModel skill) =>
        hero.evolutionLevel >= skill.characterEvolution && hero.level >= skill.characterLevel;

    /// <summary>He can't be trained further, and coins alone pay the skill's next level.</summary>
    public static bool ShouldUpgrade(CharacterModel hero, SkillModel skill) =>
        IsMaxLevel(hero)
        && Squad.IsOwned(hero)
        && IsUnlocked(hero, skill)
        && skill.level < skill.maxLevel
        && SkillPrice(skill) is (var coins, 0)
        && coins <= Player.money;

    /// <summary>Of the skill's next level.</summary>
    public static (int Coins, int Gems) SkillPrice(SkillModel skill) =>
        (skill.goldUpgrade * skill.level, skill.gemUpgrade * skill.level);

    public static UpgradeRefusal Upgrade(CharacterModel hero, SkillModel skill)
    {
        if (!IsUnlocked(hero, skill) || !Squad.IsOwned(hero))
            return UpgradeRefusal.Locked;
        if (skill.level >= skill.maxLevel)
            return UpgradeRefusal.MaxLevel;
        var (coins, gems) = SkillPrice(skill);
        if (Player.money < coins)
            return UpgradeRefusal.Coins;
        if (Player.diamond < gems)
            return UpgradeRefusal.Gems;
        Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeHero);
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.UpgradeHero);
        skill.level++;
        Save(hero);
        Store.SaveCurrentUpgradeQuest(UpgradeQuestTarget.Skill, 1);
        return UpgradeRefusal.None;
    }

    /// <summary>What a hero at his highest level needs to rise further.</summary>
    public static string GetMaxLevelHint(CharacterModel hero) =>
        FindNextEvolution(hero) is not { } next ? "hero_last_rank"
        : CanEvolve(hero) ? "alert_hero_max_level"
        : Texts.Localize("hero_needs_cards", Texts.Localize(hero.name), next.numbCardEvolution - GetCardCount(hero));

    /// <summary>Tells the player what is missing.</summary>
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

using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Why a hero doesn't grow.</summary>
public enum Refusal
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
    public static Action<int> Raised { get; set; } = static _ => { };

    public static EvolutionLevel Row(CharacterModel hero) =>
        hero.evolutionList[Math.Clamp(hero.evolutionLevel, 1, hero.evolutionList.Count) - 1];

    /// <summary>The next star, or none after the last.</summary>
    public static EvolutionLevel? Next(CharacterModel hero) =>
        hero.evolutionList.ElementAtOrDefault(hero.evolutionLevel);

    public static bool IsFull(CharacterModel hero) => hero.level >= Row(hero).maxLevel;

    public static double Price(CharacterModel hero) => PriceOf(hero, hero.level);

    /// <summary>Of the step up from this level.</summary>
    public static double PriceOf(CharacterModel hero, int level) =>
        Math.Floor(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(LevelPrice.Of(Row(hero).goldLvUp, level)));

    /// <summary>More at once would empty the purse with a tap beside the usual one.</summary>
    public const int MostAtOnce = 10;

    /// <summary>As many levels as the player can pay and buy at once, below the highest.</summary>
    public static (int Levels, double Price) Most(CharacterModel hero)
    {
        var levels = 0;
        var sum = 0.0;
        while (
            levels < MostAtOnce
            && hero.level + levels < Row(hero).maxLevel
            && sum + PriceOf(hero, hero.level + levels) is var next
            && next <= Player.money
        )
        {
            levels = levels + 1;
            sum = next;
        }
        return (levels, sum);
    }

    /// <summary>Gems that the player must own, but keeps.</summary>
    public static bool HasGems(CharacterModel hero) =>
        Row(hero).gemLvUp is not (>= 1 and var gems) || Player.diamond >= hero.level / 10 * 5 + hero.level * gems;

    public static bool CanRaise(CharacterModel hero) => !IsFull(hero) && HasGems(hero) && Player.money >= Price(hero);

    public static Refusal ForCoins(CharacterModel hero)
    {
        if (!Squad.Has(hero))
            return Refusal.Locked;
        if (IsFull(hero))
            return Refusal.MaxLevel;
        if (!HasGems(hero))
            return Refusal.Gems;
        var price = Price(hero);
        if (Player.money < price)
            return Refusal.Coins;
        Player.DecreaseMoney(price, CurrencySpendSource.UpgradeHero);
        RaiseLevel(hero);
        return Refusal.None;
    }

    /// <summary>Endless levels have no cap. Every tenth one doubles the price, and the last step before it costs ten times as much.</summary>
    public static double TokenPrice(CharacterModel hero, int levels)
    {
        var price = 0.0;
        for (var i = 0; i < levels; i++)
            price +=
                Math.Floor(LevelPrice.Of(Row(hero).goldLvUp, hero.level + i))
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
                    Enumerable.Range(hero.level - 1, levels).Sum(step => Math.Pow(growth, step) * Row(hero).goldLvUp)
                )
        );

    /// <summary>In the endless mode, where heroes have levels of their own.</summary>
    public static Refusal ForTokens(CharacterModel hero, int levels, double price)
    {
        if (!HasGems(hero))
            return Refusal.Gems;
        if (Player.token < price)
            return Refusal.Tokens;
        Player.DecreaseToken(price, CurrencySpendSource.UpgradeHero);
        hero.level += levels;
        Count(hero, levels);
        Store.SavePlayerData();
        if (!Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row))
            return Refusal.None;
        row.enlessLevel = hero.level;
        Store.SaveMainHeroes(row);
        return Refusal.None;
    }

    public static Refusal ForVipToken(CharacterModel hero)
    {
        if (!Squad.Has(hero))
            return Refusal.Locked;
        if (IsFull(hero))
            return Refusal.MaxLevel;
        if (Row(hero).goldLvUp >= 1 && Player.goldenStar <= 0)
            return Refusal.VipTokens;
        Player.DecreaseVipToken(1, CurrencySpendSource.UpgradeHero);
        RaiseLevel(hero);
        return Refusal.None;
    }

    internal static void RaiseLevel(CharacterModel hero)
    {
        hero.level++;
        Count(hero, 1);
        Save(hero);
    }

    static void Count(CharacterModel hero, int levels)
    {
        Raised(levels);
        Store.SaveCurrentUpgradeQuest(hero.isSupport ? UpgradeQuestTarget.Allies : UpgradeQuestTarget.Heroes, 1);
    }

    internal static void Save(CharacterModel hero)
    {
        Store.SavePlayerData();
        if (HeroItems.Row(hero) is not { } row)
            return;
        row.SaveListSkill();
        Store.SaveRow(row);
    }

    public static int Cards(CharacterModel hero) => DevuriSaveGameManager.instance.GetHeroCard(hero.charID);

    /// <summary>Who has reached his highest level but lacks cards can begin anew with the next star.</summary>
    public static bool CanBeginAnew(CharacterModel hero) =>
        !hero.isSupport && !CanEvolve(hero) && IsFull(hero) && Next(hero) is { goldEvolution: > 0 };

    /// <summary>The next star for money; all levels are gone.</summary>
    public static Refusal BeginAnew(CharacterModel hero)
    {
        if (!CanBeginAnew(hero))
            return Refusal.Locked;
        var next = Next(hero)!;
        if (Player.money < next.goldEvolution)
            return Refusal.Coins;
        if (Player.diamond < next.gemEvolution)
            return Refusal.Gems;
        Player.DecreaseMoney(next.goldEvolution, CurrencySpendSource.UpgradeHero);
        if (next.gemEvolution > 0)
            Player.DecreaseDiamond(next.gemEvolution, CurrencySpendSource.UpgradeHero);
        hero.level = 1;
        AddStar(hero);
        return Refusal.None;
    }

    public static bool CanEvolve(CharacterModel hero) =>
        Next(hero) is { } next && Cards(hero) >= next.numbCardEvolution;

    /// <summary>Gives a main hero the next star for cards. The level stays.</summary>
    public static bool Evolve(CharacterModel hero)
    {
        if (!CanEvolve(hero))
            return false;
        DevuriSaveGameManager.instance.AddHeroCard(-Next(hero)!.numbCardEvolution, hero.charID);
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

    public static bool Knows(CharacterModel hero, SkillModel skill) =>
        hero.evolutionLevel >= skill.characterEvolution && hero.level >= skill.characterLevel;

    /// <summary>He can't be trained further, and coins alone pay the skill's next level.</summary>
    public static bool IsNext(CharacterModel hero, SkillModel skill) =>
        IsFull(hero)
        && Squad.Has(hero)
        && Knows(hero, skill)
        && skill.level < skill.maxLevel
        && SkillPrice(skill) is (var coins, 0)
        && coins <= Player.money;

    /// <summary>Of the skill's next level.</summary>
    public static (int Coins, int Gems) SkillPrice(SkillModel skill) =>
        (skill.goldUpgrade * skill.level, skill.gemUpgrade * skill.level);

    public static Refusal Upgrade(CharacterModel hero, SkillModel skill)
    {
        if (!Knows(hero, skill) || !Squad.Has(hero))
            return Refusal.Locked;
        if (skill.level >= skill.maxLevel)
            return Refusal.MaxLevel;
        var (coins, gems) = SkillPrice(skill);
        if (Player.money < coins)
            return Refusal.Coins;
        if (Player.diamond < gems)
            return Refusal.Gems;
        Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeHero);
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.UpgradeHero);
        skill.level++;
        Save(hero);
        Store.SaveCurrentUpgradeQuest(UpgradeQuestTarget.Skill, 1);
        return Refusal.None;
    }

    /// <summary>What a hero at his highest level needs to rise further.</summary>
    public static string ForMoreLevels(CharacterModel hero) =>
        Next(hero) is not { } next ? "hero_last_rank"
        : CanEvolve(hero) ? "alert_hero_max_level"
        : Texts.Of("hero_needs_cards", Texts.Of(hero.name), next.numbCardEvolution - Cards(hero));

    /// <summary>Tells the player what is missing.</summary>
    public static void Explain(Refusal refusal)
    {
        var main = MainController.GetInstance();
        switch (refusal)
        {
            case Refusal.MaxLevel:
                main.ShowAlert("", "alert_hero_max_level");
                break;
            case Refusal.VipTokens:
                main.ShowAlert("", "alert_no_vip_token_upgrade", Signs.Ticket);
                break;
            case Refusal.ResearchPoints:
                main.ShowAlertNoResearch();
                break;
            case Refusal.Gems:
                main.ShowAlertNoGem();
                break;
            case Refusal.Coins:
                main.ShowAlertNoCoins();
                break;
        }
    }
}

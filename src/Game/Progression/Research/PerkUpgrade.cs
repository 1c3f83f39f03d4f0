namespace Tolvane.QV.Progression;

/// <summary>Learns, raises and exchanges perks, takes the price and saves.</summary>
public static class PerkUpgrade
{
    /// <summary>Drawn at once.</summary>
    public const int PerksPerDraw = 3;
    const double MaxPackPoints = 1_000_000;

    static DevuriSaveGameManager Perks => DevuriSaveGameManager.instance;
    static GameAssetDataManager Design => GameAssetDataManager.GetInstance();
    public static IReadOnlyList<ReSearchSkillModel> Learned => Perks.listReSearchSkillModel;
    public static int All => Design.reSearchSkillAssetData.listReSearchSkill.Count;
    public static bool HasAll => Learned.Count >= All;

    public static bool IsLearned(ReSearchSkillModel perk) => Learned.Any(own => own.skillID == perk.skillID);

    /// <summary>Research points for so many new perks together: each costs more than the last.</summary>
    public static double GetLearnPrice(int perks = 1) =>
        Math.Max(
            GameConstant.reSearchSkillPrice,
            Enumerable
                .Range(Learned.Count, perks)
                .Sum(static number => GameConstant.priceUnlockSkill.ElementAtOrDefault(number))
        );

    /// <summary>What the next perk costs, or what the last one did.</summary>
    public static double NextPrice => GameConstant.priceUnlockSkill[Math.Min(Learned.Count, All - 1)];

    /// <summary>What the pack of research points holds: enough for some perks, and twice as much the first time.</summary>
    public static double GetPackPoints(bool first) => Math.Min(GetLearnPrice(), MaxPackPoints) * (first ? 10 : 5);

    public static UpgradeRefusal Learn(params IReadOnlyCollection<ReSearchSkillModel> perks)
    {
        var price = GetLearnPrice(perks.Count);
        if (Player.reSearchPoint < price)
            return UpgradeRefusal.ResearchPoints;
        Player.DecreaseReSearchPoint(price, CurrencySpendSource.UnlockPerk);
        return AddPerks(perks);
    }

    public static UpgradeRefusal LearnWithVipTokens(ReSearchSkillModel perk)
    {
        if (Player.goldenStar < GameConstant.vipTokenUnlockPerk)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUnlockPerk, CurrencySpendSource.UnlockPerk);
        return AddPerks([perk]);
    }

    static UpgradeRefusal AddPerks(IEnumerable<ReSearchSkillModel> perks)
    {
        foreach (var perk in perks)
            Perks.AddReSearchSkill(perk, 1);
        return SaveAndNotify();
    }

    /// <summary>The one that was paid for with money, or another when the player has it by now. Who has all is given what one costs in tickets.</summary>
    public static void LearnPurchased(string id)
    {
        if (
            (
                int.TryParse(id, out var number)
                && Design.GetReSearchSkillWithID(number) is { } perk
                && !IsLearned(perk)
                    ? perk
                    : Design.GetNewResearchSkill()
            ) is
            { } found
        )
            AddPerks([found]);
        else
            Player.IncreaseVipToken(GameConstant.vipTokenUnlockPerk, CurrencySource.IAP);
    }

    /// <summary>What the next level costs.</summary>
    public static double GetLevelPrice(ReSearchSkillModel perk) => Math.Floor(perk.GetRPUpgrade(perk.Level));

    public static UpgradeRefusal LevelUp(ReSearchSkillModel perk)
    {
        if (perk.IsMaxLevel || !IsLearned(perk))
            return UpgradeRefusal.MaxLevel;
        if (Player.reSearchPoint < GetLevelPrice(perk))
            return UpgradeRefusal.ResearchPoints;
        Player.DecreaseReSearchPoint(GetLevelPrice(perk), CurrencySpendSource.UpgradeItem);
        return AddPerks([perk]);
    }

    public static UpgradeRefusal LevelUpWithVipToken(ReSearchSkillModel perk)
    {
        if (perk.IsMaxLevel || !IsLearned(perk))
            return UpgradeRefusal.MaxLevel;
        if (Player.goldenStar < GameConstant.vipTokenUpgradePerk)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUpgradePerk, CurrencySpendSource.UpgradeItem);
        perk.SavedRow.spared += perk.GetRPUpgrade(perk.Level) - perk.GetRPUpgrade(1);
        return AddPerks([perk]);
    }

    /// <summary>The level that the points spent on one perk are worth in another. One that is paid in part counts.</summary>
    public static int ConvertLevel(ReSearchSkillModel from, ReSearchSkillModel to)
    {
        var left = Enumerable.Range(1, from.Level - 1).Sum(from.GetRPUpgrade) - from.SavedRow.spared;
        var level = 1;
        for (; left > 0; level++)
            left -= to.GetRPUpgrade(level);
        return to.CapLevel(level);
    }

    public static void Exchange(ReSearchSkillModel old, ReSearchSkillModel perk)
    {
        var level = ConvertLevel(old, perk);
        Perks.RemoveResearchSkill(old);
        Perks.AddReSearchSkill(perk, level);
        SaveAndNotify();
    }

    static UpgradeRefusal SaveAndNotify()
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }
}

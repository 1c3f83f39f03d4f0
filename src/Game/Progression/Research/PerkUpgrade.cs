namespace Tolvane.QV.Progression;

/// <summary>Learns, upgrades and exchanges perks, takes the price and saves.</summary>
public static class PerkUpgrade
{
    /// <summary>The number of perks in one draw.</summary>
    public const int PerksPerDraw = 3;
    const double MaxPackPoints = 1_000_000;

    static DevuriSaveGameManager Perks => DevuriSaveGameManager.instance;
    static GameAssetDataManager Design => GameAssetDataManager.GetInstance();
    public static IReadOnlyList<ReSearchSkillModel> Learned => Perks.listReSearchSkillModel;

    /// <summary>The number of perks in the game.</summary>
    public static int PerkCount => Design.reSearchSkillAssetData.listReSearchSkill.Count;

    /// <summary>Whether the player has learned all perks.</summary>
    public static bool HasAll => Learned.Count >= PerkCount;

    public static bool IsLearned(ReSearchSkillModel perk) => Learned.Any(own => own.skillID == perk.skillID);

    /// <summary>
    /// Returns the total price of the given number of new perks, in research points. Each perk costs more than the one
    /// before.
    /// </summary>
    public static double GetLearnPrice(int perks = 1) =>
        Math.Max(
            GameConstant.reSearchSkillPrice,
            Enumerable
                .Range(Learned.Count, perks)
                .Sum(static number => GameConstant.priceUnlockSkill.ElementAtOrDefault(number))
        );

    /// <summary>The price of the next perk in research points, or of the last one if all are learned.</summary>
    public static double NextPerkPrice => GameConstant.priceUnlockSkill[Math.Min(Learned.Count, PerkCount - 1)];

    /// <summary>Returns the research points in the pack that is sold for money. They pay for several perks.</summary>
    /// <param name="isFirst">Whether this is the first purchase, which contains twice as many points.</param>
    public static double GetPackPoints(bool isFirst) => Math.Min(GetLearnPrice(), MaxPackPoints) * (isFirst ? 10 : 5);

    /// <summary>Learns perks for research points, all at once or not at all.</summary>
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

    /// <summary>
    /// Adds a perk that was bought for money. If the player has learned it in the meantime, adds another one. If no
    /// perk is left, adds VIP tokens instead.
    /// </summary>
    /// <param name="id">The number of the perk as text.</param>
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
            { } newPerk
        )
            AddPerks([newPerk]);
        else
            Player.IncreaseVipToken(GameConstant.vipTokenUnlockPerk, CurrencySource.IAP);
    }

    /// <summary>Returns the price of the perk's next level, in research points.</summary>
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

    /// <summary>
    /// Returns the level that the research points spent on one perk are worth in another. A level that is only partly
    /// paid for counts, too.
    /// </summary>
    public static int ConvertLevel(ReSearchSkillModel from, ReSearchSkillModel to)
    {
        var remaining = Enumerable.Range(1, from.Level - 1).Sum(from.GetRPUpgrade) - from.SavedRow.spared;
        var level = 1;
        for (; remaining > 0; level++)
            remaining -= to.GetRPUpgrade(level);
        return to.CapLevel(level);
    }

    /// <summary>Replaces a perk with a new one, at the level from <see cref="ConvertLevel"/>.</summary>
    public static void Exchange(ReSearchSkillModel oldPerk, ReSearchSkillModel newPerk)
    {
        var level = ConvertLevel(oldPerk, newPerk);
        Perks.RemoveResearchSkill(oldPerk);
        Perks.AddReSearchSkill(newPerk, level);
        SaveAndNotify();
    }

    static UpgradeRefusal SaveAndNotify()
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }
}

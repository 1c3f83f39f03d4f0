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

    /// <summary>The number of different perks in the game.</summary>
    public static int PerkCount => Design.reSearchSkillAssetData.listReSearchSkill.Count;

    /// <summary>Whether the player has learned all perks.</summary>
    public static bool HasLearnedAll => Learned.Count >= PerkCount;

    public static bool IsLearned(ReSearchSkillModel perk) => Learned.Any(own => own.skillID == perk.skillID);

    /// <summary>
    /// Returns the total price of the next <paramref name="perkCount"/> perks that the player learns, in research
    /// points. Each perk costs more than the one before.
    /// </summary>
    public static double GetLearnPrice(int perkCount = 1) =>
        Math.Max(
            GameConstant.reSearchSkillPrice,
            Enumerable
                .Range(Learned.Count, perkCount)
                .Sum(static number => GameConstant.priceUnlockSkill.ElementAtOrDefault(number))
        );

    /// <summary>
    /// The price of learning the next perk, in research points. If the player has learned all perks, it is the price of
    /// the last one.
    /// </summary>
    public static double NextPerkPrice => GameConstant.priceUnlockSkill[Math.Min(Learned.Count, PerkCount - 1)];

    /// <summary>Whether the player has enough research points for another perk.</summary>
    static bool CanAffordPerk => !HasLearnedAll && Player.reSearchPoint >= GetLearnPrice();

    /// <summary>Whether the player can draw another perk and learn it for research points or VIP tokens now.</summary>
    public static bool CanLearn =>
        !HasLearnedAll
        && (CanAffordPerk || Player.goldenStar >= GameConstant.vipTokenUnlockPerk)
        && ReRollPerkDBAssetData.GetNumbRerollPerk() > 0;

    /// <summary>
    /// The learned perk whose next level the game suggests, or null. The level must cost much less than the next new
    /// perk or, once the player has learned all perks, than the player has.
    /// </summary>
    public static ReSearchSkillModel? SuggestedPerk
    {
        get
        {
            // Compare powers of two, so that the suggestion usually stays the same while the player holds the button.
            var perk = Learned
                .Where(static perk => !perk.IsMaxLevel)
                .MinBy(static perk => Math.Floor(Math.Log2(GetLevelPrice(perk))));
            return
                perk is not null
                && !CanAffordPerk
                && GetLevelPrice(perk) <= Player.reSearchPoint
                && HomeEntries.IsCheap(GetLevelPrice(perk), HasLearnedAll ? Player.reSearchPoint : GetLearnPrice())
                ? perk
                : null;
        }
    }

    /// <summary>
    /// Returns the number of research points in the pack that is sold for real money. The first purchase contains twice
    /// as many as later ones.
    /// </summary>
    public static double GetPackPoints(bool isFirstPurchase) =>
        Math.Min(GetLearnPrice(), MaxPackPoints) * (isFirstPurchase ? 10 : 5);

    /// <summary>
    /// Learns new perks for research points. If the player can't pay for all of them, learns none and returns
    /// <see cref="UpgradeRefusal.ResearchPoints"/>. Otherwise, returns <see cref="UpgradeRefusal.None"/>.
    /// </summary>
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
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }

    /// <summary>
    /// Adds the perk with the given ID, which the player has already paid for with real money. If the player already
    /// has this perk, adds a different one. If there is no other perk left, adds VIP tokens.
    /// </summary>
    /// <param name="perkId">The number of the perk as text.</param>
    public static void AddPurchasedPerk(string perkId)
    {
        if (
            (
                int.TryParse(perkId, out var number)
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

    /// <summary>
    /// Returns the price of the perk's next level, in research points. The result has no meaning at the maximum level.
    /// </summary>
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
    /// Returns the level at which <paramref name="newPerk"/> starts if it replaces <paramref name="oldPerk"/>. It
    /// depends on the research points that the player has spent on the old perk.
    /// </summary>
    public static int GetExchangedLevel(ReSearchSkillModel oldPerk, ReSearchSkillModel newPerk)
    {
        var remaining = Enumerable.Range(1, oldPerk.Level - 1).Sum(oldPerk.GetRPUpgrade) - oldPerk.SavedRow.spared;
        var level = 1;
        for (; remaining > 0; level++)
            remaining -= newPerk.GetRPUpgrade(level);
        return newPerk.CapLevel(level);
    }

    /// <summary>
    /// Replaces a perk that the player has learned with a new one, and saves the change. Doesn't charge the player. The
    /// new perk starts at the level from <see cref="GetExchangedLevel"/>.
    /// </summary>
    public static void Exchange(ReSearchSkillModel oldPerk, ReSearchSkillModel newPerk)
    {
        var level = GetExchangedLevel(oldPerk, newPerk);
        Perks.RemoveResearchSkill(oldPerk);
        Perks.AddReSearchSkill(newPerk, level);
        PlayerEvents.Instance.RaiseMoneyChanged();
    }
}

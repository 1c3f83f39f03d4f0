using System.Globalization;
using static Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

// Both give at once and return what there is to show.
public sealed partial class DevuriSubscriptionManager
{
    /// <summary>The surprises of the daily gift in turn: an amount, or a thing with its rank.</summary>
    static readonly (BonusItems.BonusItemType Kind, int Value, int Rank)[] mystery =
    [
        (Gem, 92, 0), (ResearchPoint, 373161, 0), (MainHero, 9, 2), (Scrap, 164432, 0), (ItemWeapon, 18, 3),
        (Gem, 232, 0), (MainHero, 5, 1), (Gem, 479, 0), (ItemWeapon, 20, 1), (Scrap, 75808, 0),
        (MainHero, 4, 1), (ResearchPoint, 373906, 0), (ItemWeapon, 11, 2), (ItemWeapon, 14, 1), (Scrap, 315946, 0),
        (ItemWeapon, 17, 3), (ResearchPoint, 296963, 0), (ItemWeapon, 7, 2), (ItemWeapon, 18, 2), (Gem, 471, 0),
        (MainHero, 4, 1), (ResearchPoint, 250657, 0), (ItemWeapon, 6, 3), (Scrap, 223389, 0), (ItemWeapon, 19, 1),
        (ItemWeapon, 6, 1), (Scrap, 4788825, 0), (ItemWeapon, 14, 3), (ItemWeapon, 17, 2), (ItemWeapon, 1, 2),
    ];

    static DateTime Now => AntiCheatManager.GetInstance()._timeNow;

    /// <summary>How many gifts of the day wait. They are given online only, by the game's own clock.</summary>
    public int GetNotifiDailyGift()
    {
        if (!Device.Reachable) return 0;
        CheckDailyBonus();
        return listSubDBModel.Count(static sub => sub is { unlock: 1, dailyBonus: 1 });
    }

    public void CheckDailyBonus() => listSubDBModel.ForEach(CheckDailyBonus);

    /// <summary>Lays out the gift again when the last one was taken on another day.</summary>
    public void CheckDailyBonus(SubscriptionDBModel sub)
    {
        if (sub is not { unlock: 1, dailyBonus: 0 } || LastClaim(sub)?.Date == Now.Date) return;
        sub.dailyBonus = 1;
        SaveData(sub);
    }

    /// <summary>Starts a subscription that was paid for; null when the player holds it already.</summary>
    public IReadOnlyList<RewardView>? Subscribe(SubscriptionDBModel sub)
    {
        if (sub.unlock == 1) return null;
        (sub.unlock, sub.dailyBonus, sub.dayActive) = (1, 1, 0);
        Player.removeAds = 1;
        var gift = new InAppModel { packID = PackOf(sub), gem = (int)sub.bonusCash, goldenStarBalm = sub.goldernStar1St };
        gift.listBonusItems.AddRange([Boxes(sub.case1stID, sub.case1stNumb), Boxes(sub.heroCase1StID, sub.heroCase1StNumb)]);
        SaveData(sub);
        return Reward.GivePack(gift, CurrencySource.Subscription);
    }

    /// <summary>Takes the gift of the day; null when it is taken.</summary>
    public IReadOnlyList<RewardView>? ClaimDaily(SubscriptionDBModel sub)
    {
        if (sub is not { unlock: 1, dailyBonus: 1 }) return null;
        var gift = new InAppModel { packID = PackOf(sub), goldenStarBalm = sub.goldernStarDaily };
        gift.listBonusItems.AddRange([Boxes(sub.caseDailyID, sub.caseDailyNumb), Boxes(sub.heroCaseDailyID, sub.heroCaseDailyNumb)]);
        for (var i = 0; i < sub.caseMysteryNumb; i++) Add(gift, mystery[(sub.dayActive * sub.caseMysteryNumb + i) % mystery.Length]);
        sub.dailyBonus = 0;
        sub.dayActive++;
        sub.lastTimeClaimBonus = Now.ToString(GameConstant.dateTimeFormat2, CultureInfo.InvariantCulture);
        SaveData(sub);
        return Reward.GivePack(gift, CurrencySource.Subscription);
    }

    /// <summary>None when nothing was ever claimed or the date cannot be read.</summary>
    static DateTime? LastClaim(SubscriptionDBModel sub) =>
        SavedDate.IsPast(sub.lastTimeClaimBonus, Now, out var last) ? last : null;

    static BonusItems Boxes(int id, int count) => new() { bonusItemTypes = Treasure, itemID = id, numbItems = count };

    static void Add(InAppModel gift, (BonusItems.BonusItemType Kind, int Value, int Rank) surprise)
    {
        if (surprise.Kind == Gem) gift.gem += surprise.Value;
        else if (surprise.Kind == ResearchPoint) gift.reSearchPoint += surprise.Value;
        else if (surprise.Kind == Scrap) gift.scrap += surprise.Value;
        else gift.listBonusItems.Add(new() { bonusItemTypes = surprise.Kind, itemID = surprise.Value, numbItems = 1, itemRank = surprise.Rank });
    }
}

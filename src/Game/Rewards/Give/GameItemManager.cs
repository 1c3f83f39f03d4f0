using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// What the player owns: how it comes and goes. The claims are doors for certain lists of rewards, which give through
/// <see cref="Reward.Give"/> and let only their own kinds in; who has no such list gives there directly.
/// </summary>
public sealed partial class GameItemManager
{
    static readonly Kind[] itemKinds =
    [
        Kind.ItemWeapon,
        Kind.ItemArmor,
        Kind.ItemArtifact,
        Kind.Material,
        Kind.AllyHero,
        Kind.MainHero,
        Kind.Recipe,
        Kind.RaidTicket,
    ];
    static readonly Kind[] questKinds = [.. itemKinds, Kind.LootBox, Kind.Coins, Kind.Gem];
    static readonly Kind[] giftKinds = [.. questKinds, Kind.Treasure];

    public static GameItemManager GetInstance() => Singletons.Get<GameItemManager>();

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>Gifts, prizes and offers.</summary>
    /// <param name="show">Also opens the claim popup.</param>
    public void ClaimBonusItem(BonusItems reward, bool show, CurrencySource currencySource)
    {
        var given = Give(giftKinds, currencySource, Reward.From(reward));
        if (show)
            MainController.GetInstance().ShowPopupRewards(given);
    }

    public void ClaimQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId, Action? action)
    {
        var given = GiveQuestReward(isDaily, quest, parentQuestId);
        if (given.Count == 0)
            return;
        action?.Invoke();
        MainController.GetInstance().ShowPopupRewards(given);
    }

    /// <summary>Gives what a step pays, once, and returns what there is to see.</summary>
    public static IReadOnlyList<RewardView> GiveQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId)
    {
        if (Store.CheckQuestClaimState(isDaily, parentQuestId, quest.Id))
            return [];
        if (isDaily)
            Store.AddDailyQuestClaimList(parentQuestId, quest.Id);
        else
            Store.AddQuestClaimList(parentQuestId, quest.Id);
        return Give(questKinds, CurrencySource.DailyQuest, [.. quest.Rewards]);
    }

    public void ClaimBlackMarketItem(BlackMarketItemModel offer) =>
        ClaimBonusItem(offer.items, true, CurrencySource.Other);

    static IReadOnlyList<RewardView> Give(Kind[] allowed, CurrencySource source, params ReadOnlySpan<Reward> rewards)
    {
        var some = new List<Reward>();
        foreach (var reward in rewards)
            if (allowed.Contains(reward.Kind))
                some.Add(reward);
            else
                Log.Error($"not among what is given here: {reward}");
        return Reward.Give(some, source);
    }
}

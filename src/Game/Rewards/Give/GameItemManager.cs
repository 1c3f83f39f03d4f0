using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The player's items, heroes and recipes, with methods to add and remove them. The <c>Claim…</c> methods accept only
/// certain kinds of rewards. For all others, call <see cref="Reward.Give"/>.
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

    /// <summary>Gives a reward from a gift, a prize or an offer.</summary>
    /// <param name="show">Whether to show the reward in a popup.</param>
    public void ClaimBonusItem(BonusItems reward, bool show, CurrencySource currencySource)
    {
        var rewards = Give(giftKinds, currencySource, Reward.From(reward));
        if (show)
            MainController.GetInstance().ShowPopupRewards(rewards);
    }

    /// <summary>Gives the reward of a quest step and shows it. Does nothing if it was already claimed.</summary>
    /// <param name="action">Called before the reward is shown.</param>
    public void ClaimQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId, Action? action)
    {
        var rewards = GiveQuestReward(isDaily, quest, parentQuestId);
        if (rewards.Count == 0)
            return;
        action?.Invoke();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }

    /// <summary>
    /// Gives the reward of a quest step and returns the rewards to show. Returns an empty list if it was already
    /// claimed.
    /// </summary>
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

    /// <summary>Gives and shows an item from the black market. The player must already have paid for it.</summary>
    public void ClaimBlackMarketItem(BlackMarketItemModel offer) =>
        ClaimBonusItem(offer.items, true, CurrencySource.Other);

    static IReadOnlyList<RewardView> Give(Kind[] allowed, CurrencySource source, params ReadOnlySpan<Reward> rewards)
    {
        var accepted = new List<Reward>();
        foreach (var reward in rewards)
            if (allowed.Contains(reward.Kind))
                accepted.Add(reward);
            else
                Log.Error($"Cannot give a reward, because its kind is not allowed in this list: {reward}");
        return Reward.Give(accepted, source);
    }
}

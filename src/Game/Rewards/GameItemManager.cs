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

    /// <summary>
    /// Gives the player a reward from a gift, a prize or an offer, and shows it if <paramref name="show"/> is true.
    /// </summary>
    public void ClaimBonusItem(BonusItems reward, bool show, CurrencySource currencySource)
    {
        var rewards = Give(giftKinds, currencySource, Reward.From(reward));
        if (show)
            MainController.GetInstance().ShowPopupRewards(rewards);
    }

    /// <summary>
    /// Gives the player the reward of a quest step, calls <paramref name="action"/> and shows the reward. Does nothing
    /// if the reward was already claimed.
    /// </summary>
    public void ClaimQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId, Action? action)
    {
        var rewards = GiveQuestReward(isDaily, quest, parentQuestId);
        if (rewards.Count == 0)
            return;
        action?.Invoke();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }

    /// <summary>
    /// Gives the player the reward of a quest step and returns the rewards to show, or an empty list if it was already
    /// claimed. Doesn't check whether the step is finished. <paramref name="parentQuestId"/> is the ID of the quest
    /// that contains the step, and <paramref name="isDaily"/> is true for daily quests.
    /// </summary>
    public static IReadOnlyList<RewardView> GiveQuestReward(bool isDaily, QuestTypeModel step, int parentQuestId)
    {
        if (Store.CheckQuestClaimState(isDaily, parentQuestId, step.Id))
            return [];
        if (isDaily)
            Store.AddDailyQuestClaimList(parentQuestId, step.Id);
        else
            Store.AddQuestClaimList(parentQuestId, step.Id);
        return Give(questKinds, CurrencySource.DailyQuest, [.. step.Rewards]);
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

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// A reward, which is an amount of a currency or a number of copies of a thing. All records of rewards are converted to
/// this type, and <see cref="Give"/> adds it to the save.
/// </summary>
/// <param name="Amount">The amount of the currency, or the number of copies.</param>
/// <param name="Id">The ID of the item, hero or other thing. 0 for a currency.</param>
/// <param name="Rank">The evolution level of the item or hero.</param>
/// <param name="Level">The level of the item.</param>
public sealed record Reward(Kind Kind, double Amount = 1, int Id = 0, int Rank = 1, int Level = 1)
{
    /// <summary>The item ID that stands for raid tickets in the design data.</summary>
    const int RaidTickets = -1;

    /// <summary>
    /// The amount of the currency or the number of copies, rounded down. 0 if the reward was created with an infinite
    /// or invalid amount.
    /// </summary>
    public double Amount { get; init; } = double.IsFinite(Amount) ? Math.Floor(Amount) : 0;

    /// <summary>
    /// The amount as an <see cref="int"/>, limited to the range from 0 to <see cref="int.MaxValue"/>.
    /// </summary>
    public int Count => (int)Math.Clamp(Amount, 0, int.MaxValue);

    /// <summary>
    /// Combines rewards that differ only in their amounts into one reward with the total amount. Returns the other
    /// rewards unchanged.
    /// </summary>
    public static IEnumerable<Reward> Merge(IEnumerable<Reward> rewards) =>
        rewards.GroupBy(
            static reward => reward with { Amount = 1 },
            static (reward, group) => reward with { Amount = group.Sum(static other => other.Amount) }
        );

    /// <summary>Returns a copy of the reward with its amount multiplied by <paramref name="factor"/>.</summary>
    public Reward MultiplyBy(double factor) => new(Kind, Amount * factor, Id, Rank, Level);

    /// <summary>Converts a gift or an offer from the design data to a reward.</summary>
    public static Reward From(BonusItems gift) =>
        gift.itemID == RaidTickets
            ? new(Kind.RaidTicket, gift.numbItems)
            : new(
                gift.bonusItemTypes,
                gift.numbItems == 0 && !IsCurrency(gift.bonusItemTypes) ? 1 : gift.numbItems,
                gift.itemID,
                Math.Max(1, gift.itemRank),
                Math.Max(1, gift.levelBonus)
            );

    /// <summary>Converts an entry of a reward list in the design data to a reward.</summary>
    public static Reward From(LevelBonusItemModel entry)
    {
        var kind = entry.bonusItemTypes;
        var units = Math.Max(1, entry.numbBonus);
        return IsCurrency(kind)
            ? new(kind, (double)entry.bonusValue * units)
            : new(
                kind,
                units,
                kind == Kind.GrandPrize ? entry.extendValue : (int)entry.bonusValue,
                Math.Max(1, entry.itemRank)
            );
    }

    /// <summary>Converts a prize of a box from the design data to a reward.</summary>
    public static Reward From(TreasureItemModel prize) =>
        From(prize.items) with
        {
            Amount = Math.Max(1, prize.numb),
            Rank = Math.Max(1, prize.itemRank),
        };

    /// <summary>Converts a prize of a quest from the design data to a reward.</summary>
    public static Reward From(QuestBonusItem prize) => From(prize.items) with { Amount = prize.numb };

    /// <summary>Returns a reward that contains one copy of an item, with the same level and evolution level.</summary>
    public static Reward From(ItemModel item) =>
        new(
            item.itemType switch
            {
                ItemType.Weapon => Kind.ItemWeapon,
                ItemType.Armor => Kind.ItemArmor,
                ItemType.Artifact => Kind.ItemArtifact,
                _ => Kind.Material,
            },
            1,
            item.itemID,
            Math.Max(1, item.evolutionLevel),
            Math.Max(1, item.level)
        );

    /// <summary>
    /// The icon, the name and other details for showing the reward. Null if the item or hero doesn't exist.
    /// </summary>
    public RewardView? View => RewardKinds.Find(Kind)?.GetView(this);

    /// <summary>
    /// Gives rewards to the player, saves them and returns the rewards to show. Rewards that cause an error are added
    /// to <paramref name="failedRewards" />. If <paramref name="failedRewards" /> is null, the exception is thrown.
    /// </summary>
    public static IReadOnlyList<RewardView> Give(
        IEnumerable<Reward> rewards,
        CurrencySource source,
        ICollection<Reward>? failedRewards = null
    )
    {
        var views = new List<RewardView>();
        foreach (var reward in rewards.SelectMany(Unpack))
        {
            if (reward.Amount < 1)
                continue;
            try
            {
                if (reward.GiveSingle(source) is { } view)
                    views.Add(view);
                else
                    Log.Error($"Cannot give a reward, because it doesn't exist: {reward}");
            }
            catch (Exception e) when (failedRewards is not null)
            {
                failedRewards.Add(reward);
                Log.Error($"Cannot give a reward now, so it will be given later: {reward}: {e}");
            }
        }
        PlayerEvents.Instance.RaiseMoneyChanged();
        return views;
    }

    RewardView? GiveSingle(CurrencySource source)
    {
        if (RewardKinds.Find(Kind) is not { } kind)
            return null;
        var limited = this with { Amount = Math.Min(Amount, kind.MaxAmount) };
        // Create the view first. Once the player has the hero, the reward would look like cards.
        var view = kind.GetView(limited);
        if (view is not null)
            kind.Give(limited, source);
        return view;
    }

    /// <summary>Gives rewards to the player and shows them. Returns false if no reward was given.</summary>
    /// <param name="title">The localisation key of the title, or an empty string for the default title.</param>
    /// <param name="boxPicture">The picture of a box that is opened first, or null.</param>
    public static bool GiveAndShow(
        IEnumerable<Reward> rewards,
        CurrencySource source,
        string title = "",
        string? boxPicture = null
    )
    {
        var views = Give(rewards, source);
        MainController.GetInstance().ShowPopupRewards(views, title, boxPicture);
        return views.Count > 0;
    }

    static bool IsCurrency(Kind kind) => RewardKinds.Find(kind) is { IsCurrency: true };

    static IEnumerable<Reward> Unpack(Reward reward) =>
        RewardKinds.Find(reward.Kind)?.GetContents?.Invoke(reward).DefaultIfEmpty(reward) ?? [reward];
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// Something to give: so much of a currency, or so many of the thing with this id. Every record that names a reward
/// translates into it, and only <see cref="Give"/> turns it into what the player owns.
/// </summary>
public sealed record Reward(Kind Kind, double Amount = 1, int Id = 0, int Rank = 1, int Level = 1)
{
    /// <summary>In the place of an item's id.</summary>
    const int RaidTickets = -1;

    /// <summary>Whole, and nothing at all when the sum behind it went wrong.</summary>
    public double Amount { get; init; } = double.IsFinite(Amount) ? Math.Floor(Amount) : 0;
    public int Count => (int)Math.Clamp(Amount, 0, int.MaxValue);

    /// <summary>All of the same as one.</summary>
    public static IEnumerable<Reward> Merge(IEnumerable<Reward> rewards) =>
        rewards.GroupBy(
            static one => one with { Amount = 1 },
            static (one, same) => one with { Amount = same.Sum(static part => part.Amount) }
        );

    public Reward MultiplyBy(double factor) => new(Kind, Amount * factor, Id, Rank, Level);

    public static Reward From(BonusItems gift) =>
        gift.itemID == RaidTickets
            ? new(Kind.RaidTicket, gift.numbItems)
            : new(
                gift.bonusItemTypes,
                gift.numbItems == 0 && !IsMoney(gift.bonusItemTypes) ? 1 : gift.numbItems,
                gift.itemID,
                Math.Max(1, gift.itemRank),
                Math.Max(1, gift.levelBonus)
            );

    public static Reward From(LevelBonusItemModel bundle)
    {
        var kind = bundle.bonusItemTypes;
        var units = Math.Max(1, bundle.numbBonus);
        return IsMoney(kind)
            ? new(kind, (double)bundle.bonusValue * units)
            : new(
                kind,
                units,
                kind == Kind.GrandPrize ? bundle.extendValue : (int)bundle.bonusValue,
                Math.Max(1, bundle.itemRank)
            );
    }

    public static Reward From(TreasureItemModel prize) =>
        From(prize.items) with
        {
            Amount = Math.Max(1, prize.numb),
            Rank = Math.Max(1, prize.itemRank),
        };

    public static Reward From(QuestBonusItem prize) => From(prize.items) with { Amount = prize.numb };

    /// <summary>Such an item, in this state.</summary>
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

    /// <summary>How it looks, or null for what doesn't exist and so is given to nobody.</summary>
    public RewardView? View => RewardKinds.Find(Kind)?.GetView(this);

    /// <summary>
    /// Gives everything at once and saves it. Returns what there is to see of it, in case it should be shown:
    /// <see cref="RewardPopups"/>.
    /// </summary>
    /// <param name="failed">Gets what an error kept from the player, for who can give it later.</param>
    public static IReadOnlyList<RewardView> Give(
        IEnumerable<Reward> rewards,
        CurrencySource source,
        ICollection<Reward>? failed = null
    )
    {
        var given = new List<RewardView>();
        foreach (var reward in rewards.SelectMany(Unpack))
        {
            if (reward.Amount < 1)
                continue;
            try
            {
                if (reward.GiveSingle(source) is { } view)
                    given.Add(view);
                else
                    Log.Error($"nobody can be given {reward}");
            }
            catch (Exception e) when (failed is not null)
            {
                failed.Add(reward);
                Log.Error($"{reward} is still to be given: {e}");
            }
        }
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return given;
    }

    RewardView? GiveSingle(CurrencySource source)
    {
        if (RewardKinds.Find(Kind) is not { } kind)
            return null;
        var most = this with { Amount = Math.Min(Amount, kind.MaxAmount) };
        // Looked at before it is given: a hero whom the player has looks like the cards that he brings.
        var view = kind.GetView(most);
        if (view is not null)
            kind.Give(most, source);
        return view;
    }

    /// <summary>Gives everything, then shows it in the claim popup. False when there was nothing.</summary>
    /// <param name="chest">The picture of the box that it comes out of.</param>
    public static bool GiveAndShow(
        IEnumerable<Reward> rewards,
        CurrencySource source,
        string title = "",
        string? chest = null
    )
    {
        var given = Give(rewards, source);
        MainController.GetInstance().ShowPopupRewards(given, title, chest);
        return given.Count > 0;
    }

    static bool IsMoney(Kind kind) => RewardKinds.Find(kind) is { IsMoney: true };

    static IEnumerable<Reward> Unpack(Reward reward) =>
        RewardKinds.Find(reward.Kind)?.Contents?.Invoke(reward).DefaultIfEmpty(reward) ?? [reward];
}

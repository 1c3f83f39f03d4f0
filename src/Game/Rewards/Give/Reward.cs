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

    public Reward Times(double factor) => new(Kind, Amount * factor, Id, Rank, Level);

    public static Reward Of(BonusItems gift) => gift.itemID == RaidTickets
        ? new(Kind.RaidTicket, gift.numbItems)
        : new(gift.bonusItemTypes, gift.numbItems == 0 && !IsMoney(gift.bonusItemTypes) ? 1 : gift.numbItems, gift.itemID, Math.Max(1, gift.itemRank), Math.Max(1, gift.levelBonus));

    public static Reward Of(LevelBonusItemModel bundle)
    {
        var (kind, units) = (bundle.bonusItemTypes, Math.Max(1, bundle.numbBonus));
        return IsMoney(kind)
            ? new(kind, (double)bundle.bonusValue * units)
            : new(kind, units, kind == Kind.GrandPrize ? bundle.extendValue : (int)bundle.bonusValue, Math.Max(1, bundle.itemRank));
    }

    public static Reward Of(TreasureItemModel prize) => Of(prize.items) with { Amount = Math.Max(1, prize.numb), Rank = Math.Max(1, prize.itemRank) };
    public static Reward Of(QuestBonusItem prize) => Of(prize.items) with { Amount = prize.numb };

    /// <summary>Such an item, in this state.</summary>
    public static Reward Of(ItemModel item) => new(item.itemType switch
    {
        ItemType.Weapon => Kind.ItemWeapon,
        ItemType.Armor => Kind.ItemArmor,
        ItemType.Artifact => Kind.ItemArtifact,
        _ => Kind.Material,
    }, 1, item.itemID, Math.Max(1, item.evolutionLevel), Math.Max(1, item.level));

    /// <summary>How it looks, or null for what doesn't exist and so is given to nobody.</summary>
    public RewardView? View => RewardKinds.Find(Kind)?.View(this);

    /// <summary>
    /// Gives everything at once and saves it. Returns what there is to see of it, in case it should be shown:
    /// <see cref="MainController.ShowPopupRewards"/>.
    /// </summary>
    public static IReadOnlyList<RewardView> Give(IEnumerable<Reward> rewards, CurrencySource source)
    {
        var given = new List<RewardView>();
        foreach (var reward in rewards.SelectMany(Unpack))
        {
            if (reward.Amount < 1) continue;
            // Looked at before it is given: a hero whom the player has looks like the cards that he brings.
            if (RewardKinds.Find(reward.Kind) is { } kind && reward with { Amount = Math.Min(reward.Amount, kind.Most) } is var most && kind.View(most) is { } view)
            {
                kind.Give(most, source);
                given.Add(view);
            }
            else Log.Error($"nobody can be given {reward}");
        }
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return given;
    }

    /// <summary>Gives everything, then shows it in the claim popup.</summary>
    /// <param name="chest">The picture of the box that it comes out of.</param>
    public static void GiveAndShow(IEnumerable<Reward> rewards, CurrencySource source, string title = "", string? chest = null) =>
        MainController.GetInstance().ShowPopupRewards(Give(rewards, source), title, chest);

    static bool IsMoney(Kind kind) => RewardKinds.Find(kind) is { IsMoney: true };
    static IEnumerable<Reward> Unpack(Reward reward) => RewardKinds.Find(reward.Kind)?.Contents?.Invoke(reward).DefaultIfEmpty(reward) ?? [reward];
}

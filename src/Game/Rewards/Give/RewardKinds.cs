/*
 * Maps a bonus item type to the RewardKind that knows its picture, its limit and the call that
 * hands it to the player. Callers go through Find, and the table behind it is filled by three
 * helpers: Money for plain amounts, Thing for what an id picks out, and Box for what holds other
 * rewards. Boxes and market goods have a Give that does nothing, so a caller has to read their
 * Contents and give those instead. The limits are only stored here; the Give actions don't check
 * them, so whoever gives must keep to MaxAmount first.
 */
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>All that can be given, a line a kind: how it looks and how the player gets it.</summary>
static class RewardKinds
{
    /// <summary>What a pack of the shop holds.</summary>
    public static Func<int, IEnumerable<Reward>?> PackContents { get; set; } = static _ => null;

    /// <summary>
    /// A kind needs a line here to be found at all. Where a currency's amount is cast to int, or to
    /// long for stamina, the limit is int.MaxValue, so that an amount within it survives the cast;
    /// the cast drops a fraction, so 2.7 gems become 2. Coins, scrap, research points and endless
    /// tokens pass the double on and keep the default limit. Stamina, raid tickets and boss tickets
    /// ignore the source.
    /// </summary>
    static readonly Dictionary<Kind, RewardKind> all = new()
    {
        [Kind.Coins] = Money(
            Signs.Coins,
            "coin",
            Rarity.Common,
            static (amount, source) => Player.IncreaseMoney(amount, source)
        ),
        [Kind.Gem] = Money(
            Signs.Gems,
            "cash",
            Rarity.Rare,
            static (amount, source) => Player.IncreaseDiamond((int)amount, source),
            int.MaxValue
        ),
        [Kind.Scrap] = Money(
            Signs.Scrap,
            "scrap",
            Rarity.Common,
            static (amount, source) => Player.IncreaseScrap(amount, source)
        ),
        [Kind.ResearchPoint] = Money(
            Signs.Research,
            "research_point",
            Rarity.Rare,
            static (amount, source) => Player.IncreaseReSearchPoint(amount, source)
        ),
        [Kind.HolyBalm] = Money(
            Signs.Ticket,
            "Golden Star Balm",
            Rarity.Epic,
            static (amount, source) => Player.IncreaseVipToken((int)amount, source),
            int.MaxValue
        ),
        [Kind.EndlessToken] = Money(
            Signs.EndlessToken,
            "token",
            Rarity.Common,
            static (amount, source) => Player.IncreaseToken(amount, source)
        ),
        [Kind.Stamina] = Money(
            Signs.Energy,
            "reward_stamina",
            Rarity.Common,
            static (amount, _) => Player.IncreaseStamina((long)amount, CurrencyDestination.Others),
            int.MaxValue
        ),
        [Kind.RaidTicket] = Money(
            Signs.RaidTicket,
            "reward_raid_ticket",
            Rarity.Rare,
            static (amount, _) => Player.IncreaseRaidTicket((int)amount),
            int.MaxValue
        ),
        [Kind.BossTicket] = Money(
            Signs.BossTicket,
            "reward_boss_ticket",
            Rarity.Rare,
            static (amount, _) => BossTicketDBAssetData.Increase((int)amount),
            int.MaxValue
        ),
        [Kind.PVPEnergy] = Money(
            Signs.Energy,
            "reward_energy",
            Rarity.Common,
            static (amount, source) => Player.IncreasePvpEnergy((int)amount, source),
            int.MaxValue
        ),
        [Kind.PVPPoint] = Money(
            Signs.PvpPoints,
            "reward_pvp_points",
            Rarity.Common,
            static (amount, source) => Player.IncreasePvpPoint((int)amount, source),
            int.MaxValue
        ),

        [Kind.ItemWeapon] = Thing(RewardView.Item, GameItemManager.AddItem, Rows),
        [Kind.ItemArmor] = Thing(RewardView.Item, GameItemManager.AddItem, Rows),
        [Kind.ItemArtifact] = Thing(RewardView.Item, GameItemManager.AddItem, Rows),
        [Kind.Material] = Thing(RewardView.Item, GameItemManager.AddMaterial),
        [Kind.Recipe] = Thing(RewardView.Recipe, GameItemManager.AddRecipe),
        [Kind.MainHero] = Thing(RewardView.MainHero, GameItemManager.AddMainHero),
        [Kind.AllyHero] = Thing(RewardView.Ally, static ally => Owned.AddAllies(ally.Id, ally.Count), Rows),
        [Kind.PVPBot] = Thing(RewardView.Pet, static pet => PvpPetManager.GetInstance().UnloclPetWithID(pet.Id), 1),
        [Kind.Treasure] = Thing(
            RewardView.Key,
            static key => DevuriSaveGameManager.instance.AddTreasureKey(key.Count, null, key.Id)
        ),
        [Kind.LootBox] = Thing(
            RewardView.Key,
            static key => DevuriSaveGameManager.instance.AddTreasureKey(key.Count, null, key.Id)
        ),
        [Kind.InGameItem] = Thing(
            RewardView.Barrier,
            static item => SkillManager.instance.InCreaseItemSkill(item.Id, item.Count)
        ),
        [Kind.InGameSkill] = Thing(
            RewardView.BattleItem,
            static item => SkillManager.instance.InCreaseItemSkill(item.Id, item.Count)
        ),

        [Kind.BlackMarketItem] = new(static goods => OfMarket(goods)?.View, static (_, _) => { }, int.MaxValue)
        {
            // Looks the offer up again on each call, so view and contents both follow what the
            // market holds at that moment. An unknown id gives no view and an empty list, not an
            // error.
            Contents = static goods => OfMarket(goods) is { } thing ? [thing] : [],
        },
        [Kind.IAPPack] = Box("noto:wrapped-gift", "reward_pack", static id => PackContents(id)),
        [Kind.GrandPrize] = Box(
            "noto:trophy",
            "reward_grand_prize",
            static tier =>
                DesignAsset
                    .Get<SecretEventDataAssets>()
                    .GetEventWithID(1)
                    ?.listItemsGrandPrize.ElementAtOrDefault(tier)
                    ?.listbonusItem.Select(Reward.Of)
        ),
    };

    /// <summary>The most copies at once of what takes a row of the save each.</summary>
    const int Rows = 100;

    /// <summary>
    /// Null for a kind without a line in the table, so callers must handle that before they use the
    /// result.
    /// </summary>
    public static RewardKind? Find(Kind kind) => all.GetValueOrDefault(kind);

    /// <summary>
    /// Builds a currency from a sign, a name and the call that adds it. The view is made from the
    /// amount alone and is never null, and the id is not read. Pass a limit in most whenever add
    /// casts to a narrower number; without one it is double.MaxValue.
    /// </summary>
    static RewardKind Money(
        Sign sign,
        string name,
        Rarity rarity,
        Action<double, CurrencySource> add,
        double most = double.MaxValue
    ) =>
        new(
            reward => new(sign, name, MPHelper.FormatGameMoney(reward.Amount), rarity) { Sum = reward.Amount },
            (reward, source) => add(reward.Amount, source),
            most
        )
        {
            // Only the kinds made here set this; things, boxes and market goods leave it false,
            // because they need their id.
            IsMoney = true,
        };

    /// <summary>
    /// For what an id picks out: look returns null when the id is unknown, and the source is
    /// dropped because add takes only the reward. The default limit suits what is merely counted.
    /// Gear and allies pass Rows, so 100 at once, and the arena pet passes 1, as its unlocking uses
    /// the id and no count.
    /// </summary>
    static RewardKind Thing(Func<Reward, RewardView?> look, Action<Reward> add, int most = int.MaxValue) =>
        new(look, (reward, _) => add(reward), most);

    /// <summary>What lies on the market's shelf with this number.</summary>
    static Reward? OfMarket(Reward goods) =>
        BlackMarketManager.GetInstance().GetBlackMarketItemWithID(goods.Id) is { } offer
            ? Reward.Of(offer.items).Times(goods.Count)
            : null;

    /// <summary>Holds other rewards, and is nothing itself.</summary>
    static RewardKind Box(Sign sign, string name, Func<int, IEnumerable<Reward>?> open) =>
        new(box => open(box.Id) is null ? null : new(sign, name, Rarity: Rarity.Legendary), static (_, _) => { }, 1)
        {
            // Opens the box anew, so a PackContents set after the table was built still counts.
            // Null from open means that there is no such box: the view is null too, and the list
            // here is empty. A box that exists but holds nothing still has a view. For the grand
            // prize the id is a position counted from 0, and one past the end of the list gives
            // null.
            Contents = box => open(box.Id) ?? [],
        };
}

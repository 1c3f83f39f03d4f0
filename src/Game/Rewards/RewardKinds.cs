using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The table of all kinds of rewards. To add a kind, add an entry to it.</summary>
static class RewardKinds
{
    /// <summary>
    /// A function that returns the contents of the shop pack with the given ID, or null if there is no such pack. Set
    /// by the shop.
    /// </summary>
    public static Func<int, IEnumerable<Reward>?> GetPackContents { get; set; } = static _ => null;

    static readonly Dictionary<Kind, RewardKind> all = new()
    {
        [Kind.Coins] = CreateCurrency(
            Icons.Coins,
            "coin",
            Rarity.Common,
            static (amount, source) => Player.IncreaseMoney(amount, source)
        ),
        [Kind.Gem] = CreateCurrency(
            Icons.Gems,
            "cash",
            Rarity.Rare,
            static (amount, source) => Player.IncreaseDiamond((int)amount, source),
            int.MaxValue
        ),
        [Kind.Scrap] = CreateCurrency(
            Icons.Scrap,
            "scrap",
            Rarity.Common,
            static (amount, source) => Player.IncreaseScrap(amount, source)
        ),
        [Kind.ResearchPoint] = CreateCurrency(
            Icons.Research,
            "research_point",
            Rarity.Rare,
            static (amount, source) => Player.IncreaseReSearchPoint(amount, source)
        ),
        [Kind.HolyBalm] = CreateCurrency(
            Icons.Ticket,
            "Golden Star Balm",
            Rarity.Epic,
            static (amount, source) => Player.IncreaseVipToken((int)amount, source),
            int.MaxValue
        ),
        [Kind.EndlessToken] = CreateCurrency(
            Icons.EndlessToken,
            "token",
            Rarity.Common,
            static (amount, source) => Player.IncreaseToken(amount, source)
        ),
        [Kind.Stamina] = CreateCurrency(
            Icons.Energy,
            "reward_stamina",
            Rarity.Common,
            static (amount, _) => Player.IncreaseStamina((long)amount, CurrencyDestination.Others),
            int.MaxValue
        ),
        [Kind.RaidTicket] = CreateCurrency(
            Icons.RaidTicket,
            "reward_raid_ticket",
            Rarity.Rare,
            static (amount, _) => Player.IncreaseRaidTicket((int)amount),
            int.MaxValue
        ),
        [Kind.BossTicket] = CreateCurrency(
            Icons.BossTicket,
            "reward_boss_ticket",
            Rarity.Rare,
            static (amount, _) => BossTicketDBAssetData.Increase((int)amount),
            int.MaxValue
        ),
        [Kind.PVPEnergy] = CreateCurrency(
            Icons.Energy,
            "reward_energy",
            Rarity.Common,
            static (amount, source) => Player.IncreasePvpEnergy((int)amount, source),
            int.MaxValue
        ),
        [Kind.PVPPoint] = CreateCurrency(
            Icons.PvpPoints,
            "reward_pvp_points",
            Rarity.Common,
            static (amount, source) => Player.IncreasePvpPoint((int)amount, source),
            int.MaxValue
        ),

        [Kind.ItemWeapon] = CreateItem(RewardView.CreateForItem, GameItemManager.AddItem, MaxRows),
        [Kind.ItemArmor] = CreateItem(RewardView.CreateForItem, GameItemManager.AddItem, MaxRows),
        [Kind.ItemArtifact] = CreateItem(RewardView.CreateForItem, GameItemManager.AddItem, MaxRows),
        [Kind.Material] = CreateItem(RewardView.CreateForItem, GameItemManager.AddMaterial),
        [Kind.Recipe] = CreateItem(RewardView.CreateForRecipe, GameItemManager.AddRecipe),
        [Kind.MainHero] = CreateItem(RewardView.CreateForHero, GameItemManager.AddHero),
        [Kind.AllyHero] = CreateItem(
            RewardView.CreateForAlly,
            static ally => Owned.AddAllies(ally.Id, ally.Count),
            MaxRows
        ),
        [Kind.PVPBot] = CreateItem(
            RewardView.CreateForPet,
            static pet => PvpPetManager.GetInstance().UnloclPetWithID(pet.Id),
            1
        ),
        [Kind.Treasure] = CreateItem(
            RewardView.CreateForKey,
            static key => DevuriSaveGameManager.instance.AddTreasureKey(key.Count, null, key.Id)
        ),
        [Kind.LootBox] = CreateItem(
            RewardView.CreateForKey,
            static key => DevuriSaveGameManager.instance.AddTreasureKey(key.Count, null, key.Id)
        ),
        [Kind.InGameItem] = CreateItem(
            RewardView.CreateForBarrier,
            static item => SkillManager.instance.InCreaseItemSkill(item.Id, item.Count)
        ),
        [Kind.InGameSkill] = CreateItem(
            RewardView.CreateForBattleItem,
            static item => SkillManager.instance.InCreaseItemSkill(item.Id, item.Count)
        ),

        [Kind.BlackMarketItem] = new(
            static reward => FindMarketReward(reward)?.View,
            static (_, _) => { },
            int.MaxValue
        )
        {
            GetContents = static reward => FindMarketReward(reward) is { } content ? [content] : [],
        },
        [Kind.IAPPack] = CreateContainerKind("noto:wrapped-gift", "reward_pack", static id => GetPackContents(id)),
        [Kind.GrandPrize] = CreateContainerKind(
            "noto:trophy",
            "reward_grand_prize",
            static tier =>
                DesignAsset
                    .Get<SecretEventDataAssets>()
                    .GetEventWithID(1)
                    ?.listItemsGrandPrize.ElementAtOrDefault(tier)
                    ?.listbonusItem.Select(Reward.From)
        ),
    };

    /// <summary>
    /// The maximum number of copies to give at once, for things with a row in the save for each copy.
    /// </summary>
    const int MaxRows = 100;

    /// <summary>
    /// Returns the functions that show and give a kind of reward, or null if this kind can't be given.
    /// </summary>
    public static RewardKind? Find(Kind kind) => all.GetValueOrDefault(kind);

    static RewardKind CreateCurrency(
        Icon icon,
        string name,
        Rarity rarity,
        Action<double, CurrencySource> add,
        double maxAmount = double.MaxValue
    ) =>
        new(
            reward =>
                new(icon, name, MPHelper.FormatGameMoney(reward.Amount), rarity) { CurrencyAmount = reward.Amount },
            (reward, source) => add(reward.Amount, source),
            maxAmount
        )
        {
            IsCurrency = true,
        };

    static RewardKind CreateItem(
        Func<Reward, RewardView?> createView,
        Action<Reward> add,
        int maxAmount = int.MaxValue
    ) => new(createView, (reward, _) => add(reward), maxAmount);

    /// <summary>
    /// Returns the item that a black market reward stands for, or null if the black market has no offer with the ID of
    /// the reward.
    /// </summary>
    static Reward? FindMarketReward(Reward marketReward) =>
        BlackMarketManager.GetInstance().GetBlackMarketItemWithID(marketReward.Id) is { } offer
            ? Reward.From(offer.items).MultiplyBy(marketReward.Count)
            : null;

    /// <summary>
    /// Creates a kind of reward that contains other rewards, such as a pack. <paramref name="getContents"/> returns the
    /// contents for the ID of a container, or null if there is no such container.
    /// </summary>
    static RewardKind CreateContainerKind(Icon icon, string nameKey, Func<int, IEnumerable<Reward>?> getContents) =>
        new(
            container => getContents(container.Id) is null ? null : new(icon, nameKey, Rarity: Rarity.Legendary),
            static (_, _) => { },
            1
        )
        {
            GetContents = container => getContents(container.Id) ?? [],
        };
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>The contents of a supply crate. The player gets the extra items only for a video or gems.</summary>
public sealed record AirdropData(
    GameItemsType rareType,
    List<BonusItems> listCurItemModel,
    List<BonusItems> listExtraItemModel
);

/// <summary>Creates the contents of supply crates and drones.</summary>
public static class AirDropManager
{
    const int WoodenBarrierId = 9;
    const int LastEpicIndex = 2;
    const double MinResearchWins = 0.2;
    static readonly Stored<int> createdCount = Stored.ForPlayer("NumbAirDrop");

    /// <summary>Whether the next crate is the gift from the tutorial, which has fixed contents.</summary>
    public static readonly Stored<bool> NextIsLessonGift = Stored.ForPlayer("Free_Airdrop", false);

    /// <summary>
    /// Whether the player has called a supply crate and hasn't opened it yet. If the game crashes, the next battle
    /// delivers it again.
    /// </summary>
    public static readonly Stored<bool> IsCrateDue = Stored.ForPlayer("airdrop.due", false);
    static readonly (int From, int To)[] baseItems = [(1, 1), (2, 2), (2, 3), (2, 3)];
    static readonly (int From, int To)[] extraItems = [(2, 2), (3, 3), (4, 4), (4, 4)];

    /// <summary>Whether a supply plane or a supply crate is on the field.</summary>
    public static bool IsCrateOnField =>
        Engine.Find<AirPlaneSupply>() is not null || Engine.Find<AirdropUI>() is not null;

    /// <summary>Returns the contents of a new supply crate.</summary>
    public static AirdropData GetNewAirDropData()
    {
        var crate = new AirdropData(RollRarity(), [], []);
        if (NextIsLessonGift.Value)
            AddTutorialGift(crate);
        else
        {
            AddPrizes(crate.listCurItemModel, baseItems[(int)crate.rareType]);
            AddPrizes(crate.listExtraItemModel, extraItems[(int)crate.rareType]);
        }
        NextIsLessonGift.Value = false;
        return crate;
    }

    /// <summary>Gives the player the basic items of a new supply crate, and shows them in a short message.</summary>
    public static void GiveBasicItems()
    {
        IsCrateDue.Value = false;
        var items = Reward.Give(GetNewAirDropData().listCurItemModel.Select(Reward.From), CurrencySource.Airdrop);
        MainController
            .GetInstance()
            .ShowAlertAutoHide("", string.Join(" + ", items.Select(static item => item.NameWithAmount)));
    }

    /// <summary>Returns the rewards of a help drone: coins and two battle items.</summary>
    public static List<BonusItems> GetDroneAirDrop()
    {
        List<BonusItems> rewards = [CreateCoins()];
        while (rewards.Count < 3)
            rewards.Add(DrawItem(rewards));
        return rewards;
    }

    /// <summary>
    /// Returns a random rarity for a new supply crate. The player's first three crates and the gift from the tutorial
    /// are always epic. Call this method only once for each crate, because it also counts the crates.
    /// </summary>
    static GameItemsType RollRarity()
    {
        var previousCount = createdCount.Value++;
        var luck = GameRandom.NextDouble();
        if (previousCount <= LastEpicIndex || NextIsLessonGift.Value)
            return GameItemsType.Epic;
        return luck switch
        {
            < 0.6 => GameItemsType.Common,
            < 0.85 => GameItemsType.Rare,
            < 0.95 => GameItemsType.Epic,
            _ => GameItemsType.Legendary,
        };
    }

    /// <summary>
    /// Fills a supply <paramref name="crate"/> with the fixed contents of the gift from the tutorial.
    /// </summary>
    static void AddTutorialGift(AirdropData crate)
    {
        crate.listCurItemModel.AddRange([CreateCoins(), CreateGems()]);
        crate.listExtraItemModel.AddRange([
            CreateCoins(),
            CreateGems(),
            CreateBattleItem(3),
            CreateBattleItem(4),
            CreateBattleItem(5),
        ]);
    }

    static void AddPrizes(List<BonusItems> rewards, (int From, int To) countRange)
    {
        var count = GameRandom.Range(countRange.From, countRange.To + 1);
        for (var index = 0; index < count; index++)
            rewards.Add(DrawPrize(index, rewards));
    }

    static BonusItems DrawPrize(int index, List<BonusItems> rewards) =>
        (index, GameRandom.NextDouble()) switch
        {
            (0, < 0.9) => CreateCoins(),
            (1, < 0.5) => CreateGems(),
            (>= 2, < 0.3) => CreateResearchPoints(),
            _ => DrawItem(rewards),
        };

    static BonusItems DrawItem(List<BonusItems> rewards) =>
        GameRandom.Range(0, 2) == 0 ? CreateBarrier() : PickMissingItem(rewards);

    /// <summary>
    /// Returns one of three battle items at random, but none that <paramref name="rewards"/> already contains. If it
    /// contains all three, returns a barrier.
    /// </summary>
    static BonusItems PickMissingItem(List<BonusItems> rewards)
    {
        int[] missingIds =
        [
            .. Enumerable
                .Range(2, 3)
                .Where(id =>
                    !rewards.Exists(reward => reward.bonusItemTypes == Kind.InGameSkill && reward.itemID == id)
                ),
        ];
        return missingIds.Length > 0 ? CreateBattleItem(GameRandom.Pick(missingIds)) : CreateBarrier();
    }

    static BonusItems CreateCoins() =>
        new() { bonusItemTypes = BattleMode.Current.SupplyCurrency, numbItems = BattleMode.Current.SupplyAmount };

    static BonusItems CreateResearchPoints() =>
        new()
        {
            bonusItemTypes = Kind.ResearchPoint,
            numbItems = new Reward(Kind.ResearchPoint, 10 * GameRandom.Range(5, 10))
                .WorthAtLeast(MinResearchWins)
                .Amount,
        };

    static BonusItems CreateGems() => new() { bonusItemTypes = Kind.Gem, numbItems = GameRandom.Range(5, 10) };

    static BonusItems CreateBattleItem(int id) =>
        new()
        {
            bonusItemTypes = Kind.InGameSkill,
            itemID = id,
            numbItems = 1,
        };

    static BonusItems CreateBarrier() =>
        new()
        {
            bonusItemTypes = Kind.InGameItem,
            itemID = WoodenBarrierId,
            numbItems = 1,
        };
}

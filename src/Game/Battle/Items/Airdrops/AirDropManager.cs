using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>The contents of a supply crate. The player gets the second list only for a video or gems.</summary>
public sealed record AirdropData(
    GameItemsType rareType,
    List<BonusItems> listCurItemModel,
    List<BonusItems> listExtraItemModel
);

/// <summary>Creates the contents of supply crates and drones.</summary>
public static class AirDropManager
{
    const int WoodenBarrier = 9;
    const int FirstOnes = 2;
    const double ResearchWins = 0.2;
    static readonly Stored<int> packed = Stored.Player("NumbAirDrop");

    /// <summary>Whether the next crate is the gift from the tutorial, which has fixed contents.</summary>
    public static readonly Stored<bool> NextIsLessonGift = Stored.Player("Free_Airdrop", false);
    static readonly (int From, int To)[] baseItems = [(1, 1), (2, 2), (2, 3), (2, 3)];
    static readonly (int From, int To)[] extraItems = [(2, 2), (3, 3), (4, 4), (4, 4)];

    /// <summary>Returns the contents of a new supply crate.</summary>
    public static AirdropData GetNewAirDropData()
    {
        var crate = new AirdropData(DrawRarity(), [], []);
        if (NextIsLessonGift.Value)
            PackFirst(crate);
        else
        {
            AddPrizes(crate.listCurItemModel, baseItems[(int)crate.rareType]);
            AddPrizes(crate.listExtraItemModel, extraItems[(int)crate.rareType]);
        }
        NextIsLessonGift.Value = false;
        return crate;
    }

    /// <summary>Returns the contents of a drone: coins and two battle items.</summary>
    public static List<BonusItems> GetDroneAirDrop()
    {
        List<BonusItems> load = [Coins()];
        while (load.Count < 3)
            load.Add(DrawItem(load));
        return load;
    }

    /// <summary>Returns a random rarity for a crate. The first three crates of a player are always epic.</summary>
    static GameItemsType DrawRarity()
    {
        var known = packed.Value++;
        var luck = GameRandom.NextDouble();
        if (known <= FirstOnes || NextIsLessonGift.Value)
            return GameItemsType.Epic;
        return luck switch
        {
            < 0.6 => GameItemsType.Common,
            < 0.85 => GameItemsType.Rare,
            < 0.95 => GameItemsType.Epic,
            _ => GameItemsType.Legendary,
        };
    }

    /// <summary>Adds the fixed contents of the tutorial's gift.</summary>
    static void PackFirst(AirdropData crate)
    {
        crate.listCurItemModel.AddRange([Coins(), Gems()]);
        crate.listExtraItemModel.AddRange([Coins(), Gems(), BattleItem(3), BattleItem(4), BattleItem(5)]);
    }

    static void AddPrizes(List<BonusItems> list, (int From, int To) counts)
    {
        var count = GameRandom.Range(counts.From, counts.To + 1);
        for (var place = 0; place < count; place++)
            list.Add(Draw(place, list));
    }

    static BonusItems Draw(int place, List<BonusItems> list) =>
        (place, GameRandom.NextDouble()) switch
        {
            (0, < 0.9) => Coins(),
            (1, < 0.5) => Gems(),
            (>= 2, < 0.3) => Research(),
            _ => DrawItem(list),
        };

    static BonusItems DrawItem(List<BonusItems> list) =>
        GameRandom.Range(0, 2) == 0 ? Barrier() : DrawMissingItem(list);

    /// <summary>
    /// Returns a battle item that the crate doesn't contain yet, or a barrier if it contains them all.
    /// </summary>
    static BonusItems DrawMissingItem(List<BonusItems> list)
    {
        int[] left =
        [
            .. Enumerable
                .Range(2, 3)
                .Where(id => !list.Exists(prize => prize.bonusItemTypes == Kind.InGameSkill && prize.itemID == id)),
        ];
        return left.Length > 0 ? BattleItem(GameRandom.Pick(left)) : Barrier();
    }

    static BonusItems Coins() =>
        new() { bonusItemTypes = BattleMode.Current.RewardCurrency, numbItems = (long)BattleMode.Current.HelpAmount };

    static BonusItems Research() =>
        new()
        {
            bonusItemTypes = Kind.ResearchPoint,
            numbItems = (long)
                new Reward(Kind.ResearchPoint, 10 * GameRandom.Range(5, 10)).AtLeastWins(ResearchWins).Amount,
        };

    static BonusItems Gems() => new() { bonusItemTypes = Kind.Gem, numbItems = GameRandom.Range(5, 10) };

    static BonusItems BattleItem(int id) =>
        new()
        {
            bonusItemTypes = Kind.InGameSkill,
            itemID = id,
            numbItems = 1,
        };

    static BonusItems Barrier() =>
        new()
        {
            bonusItemTypes = Kind.InGameItem,
            itemID = WoodenBarrier,
            numbItems = 1,
        };
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>Three chests for the stars of a zone. They are taken one after another.</summary>
public static class ZoneChests
{
    /// <summary>Stars that a zone has.</summary>
    public const int StarsPerZone = StageId.StagesPerZone * StageResult.MaxStars;

    /// <summary>Boxes that only keys open.</summary>
    static readonly (int Stars, int Box)[] chests = [(15, 11), (20, 12), (StarsPerZone, 13)];

    public static IEnumerable<(int Goal, Icon Picture)> Steps =>
        chests.Select(static chest =>
            (chest.Stars, (Icon)LootBoxManager.GetInstance().GetTreaSureModelWithID(chest.Box)!.Picture)
        );

    static PlayerManager Store => PlayerManager.GetInstance();

    public static int GetClaimedCount(int zone) => Store.CurrentDatabase.Find<ZoneDBModel>(zone)?.treasureClaim ?? 0;

    /// <summary>The next chest is reached.</summary>
    public static bool IsReady(int zone) =>
        GetClaimedCount(zone) is var taken
        && taken < chests.Length
        && GameStageManager.GetInstance().GetTotalStar(zone) >= chests[taken].Stars;

    /// <summary>The zones where one waits.</summary>
    public static IEnumerable<int> Ready =>
        Enumerable.Range(1, Math.Min(Player.zoneID, GameConstant.maxZone)).Where(IsReady);

    public static void ClaimNext(int zone)
    {
        if (!IsReady(zone))
            return;
        var taken = GetClaimedCount(zone);
        Store.SaveRow(
            new ZoneDBModel
            {
                id = zone,
                zoneID = zone,
                treasureClaim = taken + 1,
            }
        );
        Reward.GiveAndShow([new(Kind.Treasure, Id: chests[taken].Box)], CurrencySource.StarReward);
    }
}

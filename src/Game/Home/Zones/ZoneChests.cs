using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// The rewards for the stars of a zone. There are three, each a key for a chest, and they can only be claimed in order.
/// </summary>
public static class ZoneChests
{
    /// <summary>The number of stars in a zone.</summary>
    public const int StarsPerZone = StageId.StagesPerZone * StageResult.MaxStars;

    /// <summary>
    /// The number of stars that each reward requires, and the ID of the chest that its key opens. These chests can't be
    /// opened without a key.
    /// </summary>
    static readonly (int Stars, int Box)[] chests = [(15, 11), (20, 12), (StarsPerZone, 13)];

    /// <summary>The number of stars that each reward requires, and the picture of its chest.</summary>
    public static IEnumerable<(int Goal, Icon Picture)> Milestones =>
        chests.Select(static chest =>
            (chest.Stars, (Icon)LootBoxManager.GetInstance().GetTreaSureModelWithID(chest.Box)!.Picture)
        );

    static PlayerManager Players => PlayerManager.GetInstance();

    /// <summary>Returns how many of the rewards the player has claimed in a zone.</summary>
    public static int GetClaimedCount(int zone) => Players.CurrentDatabase.Find<ZoneDBModel>(zone)?.treasureClaim ?? 0;

    /// <summary>Returns whether the player can claim the next reward of a zone.</summary>
    public static bool IsReady(int zone) =>
        GetClaimedCount(zone) is var claimedCount
        && claimedCount < chests.Length
        && GameStageManager.GetInstance().GetTotalStar(zone) >= chests[claimedCount].Stars;

    /// <summary>The numbers of the zones with a reward to claim.</summary>
    public static IEnumerable<int> ReadyZones =>
        Enumerable.Range(1, Math.Min(Player.zoneID, GameConstant.maxZone)).Where(IsReady);

    /// <summary>Claims the next reward of a zone and shows it. Does nothing if the player can't claim it yet.</summary>
    public static void ClaimNext(int zone)
    {
        if (!IsReady(zone))
            return;
        var claimedCount = GetClaimedCount(zone);
        Players.SaveRow(
            new ZoneDBModel
            {
                id = zone,
                zoneID = zone,
                treasureClaim = claimedCount + 1,
            }
        );
        Reward.GiveAndShow([new(Kind.Treasure, Id: chests[claimedCount].Box)], CurrencySource.StarReward);
    }
}

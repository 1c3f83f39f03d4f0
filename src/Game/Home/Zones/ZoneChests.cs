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

    /// <summary>
    /// The rewards for the stars of a zone, each with the number of stars that it requires and the picture of its
    /// chest.
    /// </summary>
    public static IEnumerable<(int Goal, Icon Picture)> Milestones =>
        chests.Select(static chest =>
            (chest.Stars, (Icon)LootBoxManager.GetInstance().GetTreaSureModelWithID(chest.Box)!.Picture)
        );

    static PlayerManager Players => PlayerManager.GetInstance();

    /// <summary>
    /// Returns the number of rewards for stars that the player has already claimed in a zone, from 0 to 3.
    /// </summary>
    public static int GetClaimedCount(int zoneNumber) =>
        Players.CurrentDatabase.Find<ZoneDBModel>(zoneNumber)?.treasureClaim ?? 0;

    /// <summary>
    /// Returns whether the player has enough stars in a zone to claim its next reward. Returns false if all rewards
    /// were claimed.
    /// </summary>
    public static bool CanClaimNext(int zoneNumber)
    {
        var claimedCount = GetClaimedCount(zoneNumber);
        return claimedCount < chests.Length
            && GameStageManager.GetInstance().GetTotalStar(zoneNumber) >= chests[claimedCount].Stars;
    }

    /// <summary>The numbers of the zones in which the player can claim a reward for stars.</summary>
    public static IEnumerable<int> ClaimableZones =>
        Enumerable.Range(1, Math.Min(Player.zoneID, GameConstant.maxZone)).Where(CanClaimNext);

    /// <summary>
    /// The text of the badge on buttons that lead to the list of zones. It is the number of
    /// <see cref="ClaimableZones"/>, or an empty string if there are none.
    /// </summary>
    public static string BadgeText => ClaimableZones.Count() is > 0 and var zones ? Numbers.Format(zones) : "";

    /// <summary>
    /// Gives the player the next reward for the stars of a zone and shows it. Does nothing if the player has too few
    /// stars or has already claimed all rewards of the zone.
    /// </summary>
    public static void ClaimNext(int zoneNumber)
    {
        if (!CanClaimNext(zoneNumber))
            return;
        var claimedCount = GetClaimedCount(zoneNumber);
        Players.SaveRow(
            new ZoneDBModel
            {
                id = zoneNumber,
                zoneID = zoneNumber,
                treasureClaim = claimedCount + 1,
            }
        );
        Reward.GiveAndShow([new(Kind.Treasure, Id: chests[claimedCount].Box)], CurrencySource.StarReward);
    }
}

using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A subscription with the gifts and bonuses that the player receives from it.</summary>
public sealed class SubscriptionDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The time at which the player last claimed the daily gift.</summary>
    public string? lastTimeClaimBonus { get; set; }

    /// <summary>The ID of the subscription in the store.</summary>
    public string? packageID { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? realPrice { get; set; }

    /// <summary>1 if the daily gift is waiting, otherwise 0.</summary>
    public int dailyBonus { get; set; }

    /// <summary>1 if the player has bought the subscription, otherwise 0.</summary>
    public int unlock { get; set; }

    /// <summary>
    /// The last day for which the subscription is paid, in the text format of <see cref="SavedDate"/>.
    /// </summary>
    public string? lastDay { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int isGet1StGift { get; set; }

    /// <summary>The number of daily gifts claimed since the purchase.</summary>
    public int dayActive { get; set; }

    /// <summary>The VIP tokens in the first gift.</summary>
    public int goldernStar1St { get; set; }

    /// <summary>The ID of the treasure box in the first gift.</summary>
    public int case1stID { get; set; }

    /// <summary>The number of treasure boxes in the first gift.</summary>
    public int case1stNumb { get; set; }

    /// <summary>The ID of the hero box in the first gift.</summary>
    public int heroCase1StID { get; set; }

    /// <summary>The number of hero boxes in the first gift.</summary>
    public int heroCase1StNumb { get; set; }

    /// <summary>The VIP tokens in each daily gift.</summary>
    public int goldernStarDaily { get; set; }

    /// <summary>The ID of the treasure box in each daily gift.</summary>
    public int caseDailyID { get; set; }

    /// <summary>The number of treasure boxes in each daily gift.</summary>
    public int caseDailyNumb { get; set; }

    /// <summary>The ID of the hero box in each daily gift.</summary>
    public int heroCaseDailyID { get; set; }

    /// <summary>The number of hero boxes in each daily gift.</summary>
    public int heroCaseDailyNumb { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int caseMysteryID { get; set; }

    /// <summary>The number of mystery gifts per day.</summary>
    public int caseMysteryNumb { get; set; }

    /// <summary>The bonus on coins in percent.</summary>
    public float bonusGold { get; set; }

    /// <summary>The bonus on scrap in percent.</summary>
    public float bonusScrap { get; set; }

    /// <summary>The bonus on endless tokens in percent.</summary>
    public float bonusToken { get; set; }

    /// <summary>The number of boss tickets that the player receives each day.</summary>
    public int bonusBossTicket { get; set; }

    /// <summary>The bonus in percent on research points for giving up an endless run.</summary>
    public float bonusRPPrestige { get; set; }

    /// <summary>The number of gems that the player receives with the purchase and each day.</summary>
    public float bonusCash { get; set; }
}

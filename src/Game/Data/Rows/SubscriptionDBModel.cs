using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A subscription, its gifts and what it adds while it is held; gold, scrap, tokens and prestige in percent.</summary>
public sealed class SubscriptionDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? lastTimeClaimBonus { get; set; }
    public string? packageID { get; set; }
    public string? realPrice { get; set; }
    public int dailyBonus { get; set; }
    public int unlock { get; set; }

    /// <summary>The last day that is paid.</summary>
    public string? lastDay { get; set; }
    public int isGet1StGift { get; set; }
    public int dayActive { get; set; }
    public int goldernStar1St { get; set; }
    public int case1stID { get; set; }
    public int case1stNumb { get; set; }
    public int heroCase1StID { get; set; }
    public int heroCase1StNumb { get; set; }
    public int goldernStarDaily { get; set; }
    public int caseDailyID { get; set; }
    public int caseDailyNumb { get; set; }
    public int heroCaseDailyID { get; set; }
    public int heroCaseDailyNumb { get; set; }
    public int caseMysteryID { get; set; }
    public int caseMysteryNumb { get; set; }
    public float bonusGold { get; set; }
    public float bonusScrap { get; set; }
    public float bonusToken { get; set; }
    public int bonusBossTicket { get; set; }
    public float bonusRPPrestige { get; set; }
    public float bonusCash { get; set; }
}

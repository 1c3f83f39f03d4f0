using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A subscription and its gifts.</summary>
public sealed class SubscriptionDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? lastTimeClaimBonus { get; set; }
    public string? packageID { get; set; }
    public string? realPrice { get; set; }
    public int dailyBonus { get; set; }
    public int unlock { get; set; }
    public int isGet1StGift { get; set; }
    public int dayActive { get; set; }
    public int goldernStar1St { get; set; }
    public int case1stID { get; set; }
    public int case1stNumb { get; set; }
    public int heroCase1StID { get; set; }
    public int heroCase1StNumb { get; set; }
    public int goldernStarDaily { get; set; }
}

using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A board of the secret event and its opened cells.</summary>
public sealed class SecretEventDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int eventID { get; set; }
    public string? name { get; set; }
    public string? startDate { get; set; }
    public string? endDate { get; set; }
    public int status { get; set; }
    public string? listItem { get; set; }
    public string? listItemHasOpen { get; set; }

    /// <summary>The grand prizes won on all boards so far.</summary>
    public string? listGrandPrizeHasOpen { get; set; }

    /// <summary>1 once a grand prize was won on this board.</summary>
    public int isWinGrandPrize { get; set; }
}

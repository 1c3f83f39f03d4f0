using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved state of the secret event, with the current board and its open cells.</summary>
public sealed class SecretEventDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int eventID { get; set; }
    public string? name { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? startDate { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? endDate { get; set; }

    /// <summary>1 while the event is running.</summary>
    public int status { get; set; }

    /// <summary>The prizes on the board, separated by <c>#</c>.</summary>
    public string? listItem { get; set; }

    /// <summary>The IDs of the open cells, separated by <c>#</c>.</summary>
    public string? listItemHasOpen { get; set; }

    /// <summary>The grand prizes that the player has won on all boards, separated by <c>#</c>.</summary>
    public string? listGrandPrizeHasOpen { get; set; }

    /// <summary>1 if the player has won a grand prize on the current board, otherwise 0.</summary>
    public int isWinGrandPrize { get; set; }
}

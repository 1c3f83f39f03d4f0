namespace Tolvane.QV.Rewards;

public sealed partial class ListItemOnCaseUI
{
    /// <summary>The tiers of a box as its screens list them.</summary>
    public enum CaseRare { Normal, Medium, Hard, SuperHard, All }
}

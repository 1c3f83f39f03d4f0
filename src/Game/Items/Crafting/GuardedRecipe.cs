namespace Tolvane.QV.Items;

/// <summary>A recipe that a boss on the player's road still guards.</summary>
public sealed record GuardedRecipe(CraftModel Recipe, StageId Stage)
{
    /// <summary>All of them, the nearest first. The stages know what they bring.</summary>
    public static Func<IEnumerable<GuardedRecipe>> GetUpcoming { get; set; } = static () => [];
}

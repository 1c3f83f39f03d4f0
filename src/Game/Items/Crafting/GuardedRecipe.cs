namespace Tolvane.QV.Items;

/// <summary>A recipe that the player can still win from the boss of a later stage.</summary>
public sealed record GuardedRecipe(CraftModel Recipe, StageId Stage)
{
    /// <summary>
    /// A callback that returns the recipes that the player can still win from the bosses of later stages, nearest stage
    /// first. It is set when the game starts, and returns an empty list until then.
    /// </summary>
    public static Func<IEnumerable<GuardedRecipe>> GetUpcoming { get; set; } = static () => [];
}

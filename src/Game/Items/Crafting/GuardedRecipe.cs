namespace Tolvane.QV.Items;

/// <summary>A recipe that the player can still win from the boss of a coming stage.</summary>
public sealed record GuardedRecipe(CraftModel Recipe, StageId Stage)
{
    /// <summary>The function that returns all recipes of coming bosses, nearest stage first.</summary>
    public static Func<IEnumerable<GuardedRecipe>> GetUpcoming { get; set; } = static () => [];
}

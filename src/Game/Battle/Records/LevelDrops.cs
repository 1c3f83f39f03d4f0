namespace Tolvane.QV.Battle;

/// <summary>The factors that a stage sets for one kind of enemy.</summary>
public sealed class EnemyGoal
{
    public int enemyID;
    public string? enemyName;
    public float enemyZoneValue = 1;
    public float moneyZoneValue = 1;
}

/// <summary>A material that the player may get for winning a stage.</summary>
public sealed class BonusMaterial
{
    public int materialId;
    public float materialRate;
    public float materialRateNormal;
    public float materialRateHard;
    public int numbMaterial;
    public int maxNumbMaterial;
    public int minNumbMaterial;

    /// <summary>
    /// Returns the probability, from 0 to 1, that the player gets the material for winning the stage at the given
    /// difficulty.
    /// </summary>
    internal float GetProbability(LevelMode difficulty) =>
        DropRate.GetForDifficulty(difficulty, materialRate, materialRateNormal, materialRateHard);

    /// <summary>
    /// Returns a copy with a random amount of the material: at least <see cref="minNumbMaterial"/> and less than
    /// <see cref="maxNumbMaterial"/>.
    /// </summary>
    internal BonusMaterial CopyWithRandomAmount()
    {
        var drop = (BonusMaterial)MemberwiseClone();
        drop.numbMaterial = GameRandom.Range(minNumbMaterial, maxNumbMaterial);
        return drop;
    }
}

/// <summary>A recipe that the player may get for winning a stage.</summary>
public sealed class BonusRecipe
{
    public int recipeID;
    public float recipeRate;
    public float recipeRateNormal;
    public float recipeRateHard;
    public int numbRecipe;
    public int maxNumbRecipe;
    public int minNumbRecipe;

    /// <summary>
    /// Returns the probability, from 0 to 1, that the player gets the recipe for winning the stage at the given
    /// difficulty.
    /// </summary>
    internal float GetProbability(LevelMode difficulty) =>
        DropRate.GetForDifficulty(difficulty, recipeRate, recipeRateNormal, recipeRateHard);

    /// <summary>
    /// Returns a copy with a random amount of the recipe: at least <see cref="minNumbRecipe"/> and less than
    /// <see cref="maxNumbRecipe"/>.
    /// </summary>
    internal BonusRecipe CopyWithRandomAmount()
    {
        var drop = (BonusRecipe)MemberwiseClone();
        drop.numbRecipe = GameRandom.Range(minNumbRecipe, maxNumbRecipe);
        return drop;
    }
}

/// <summary>Selects the probability of a drop by the difficulty of the stage.</summary>
static class DropRate
{
    /// <summary>
    /// Returns the probability of a drop at the given difficulty, from 0 to 1. The arguments are the probabilities for
    /// all three difficulties, in percent.
    /// </summary>
    public static float GetForDifficulty(
        LevelMode difficulty,
        float easyPercent,
        float normalPercent,
        float hardPercent
    ) =>
        difficulty switch
        {
            LevelMode.Easy => easyPercent / 100,
            LevelMode.Normal => normalPercent / 100,
            LevelMode.Hard => hardPercent / 100,
            _ => 0,
        };
}

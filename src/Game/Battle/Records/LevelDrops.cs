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

    /// <summary>Returns the probability of getting the material, from 0 to 1.</summary>
    internal float GetRate(LevelMode mode) => DropRate.Get(mode, materialRate, materialRateNormal, materialRateHard);

    /// <summary>Returns a copy with a random amount from the minimum up to, but not including, the maximum.</summary>
    internal BonusMaterial CopyWithRolledAmount()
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

    /// <summary>Returns the probability of getting the recipe, from 0 to 1.</summary>
    internal float GetRate(LevelMode mode) => DropRate.Get(mode, recipeRate, recipeRateNormal, recipeRateHard);

    /// <summary>Returns a copy with a random amount from the minimum up to, but not including, the maximum.</summary>
    internal BonusRecipe CopyWithRolledAmount()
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
    /// Returns the rate for a difficulty as a probability from 0 to 1. The given rates are in percent.
    /// </summary>
    public static float Get(LevelMode mode, float easy, float normal, float hard) =>
        mode switch
        {
            LevelMode.Easy => easy / 100,
            LevelMode.Normal => normal / 100,
            LevelMode.Hard => hard / 100,
            _ => 0,
        };
}

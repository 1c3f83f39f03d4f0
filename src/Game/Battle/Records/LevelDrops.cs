namespace Tolvane.QV.Battle;

/// <summary>How one kind of enemy differs in a level.</summary>
public sealed class EnemyGoal
{
    public int enemyID;
    public string? enemyName;
    public float enemyZoneValue = 1;
    public float moneyZoneValue = 1;
}

public sealed class BonusMaterial
{
    public int materialId;
    public float materialRate;
    public float materialRateNormal;
    public float materialRateHard;
    public int numbMaterial;
    public int maxNumbMaterial;
    public int minNumbMaterial;

    internal float GetRate(LevelMode mode) => DropRate.Get(mode, materialRate, materialRateNormal, materialRateHard);

    internal BonusMaterial CopyWithRolledAmount()
    {
        var drop = (BonusMaterial)MemberwiseClone();
        drop.numbMaterial = GameRandom.Range(minNumbMaterial, maxNumbMaterial);
        return drop;
    }
}

public sealed class BonusRecipe
{
    public int recipeID;
    public float recipeRate;
    public float recipeRateNormal;
    public float recipeRateHard;
    public int numbRecipe;
    public int maxNumbRecipe;
    public int minNumbRecipe;

    internal float GetRate(LevelMode mode) => DropRate.Get(mode, recipeRate, recipeRateNormal, recipeRateHard);

    internal BonusRecipe CopyWithRolledAmount()
    {
        var drop = (BonusRecipe)MemberwiseClone();
        drop.numbRecipe = GameRandom.Range(minNumbRecipe, maxNumbRecipe);
        return drop;
    }
}

static class DropRate
{
    public static float Get(LevelMode mode, float easy, float normal, float hard) =>
        mode switch
        {
            LevelMode.Easy => easy / 100,
            LevelMode.Normal => normal / 100,
            LevelMode.Hard => hard / 100,
            _ => 0,
        };
}

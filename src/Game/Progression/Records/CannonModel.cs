namespace Tolvane.QV.Progression;

/// <summary>
/// A cannon or a trap of the castle. Contains its design data and, once it is unlocked, the player's saved row.
/// </summary>
[Within(0)]
public sealed partial class CannonModel
{
    public int id;
    public string name = "";
    public string des = "";

    /// <summary>The picture of the cannon, which is also its figure in a battle.</summary>
    public string sprItem = "";
    public BulletModel bulletModel = new();
    public List<EvolutionLevel> evolutionList = [];
    public int unlockCoins;
    public int unlockGem;
    public int unlockResearchPoint;

    /// <summary>The number of stages that the player must win before the cannon can be unlocked.</summary>
    public int levelUnLock;

    /// <summary>The database row with the cannon's level, or null if the player hasn't unlocked the cannon.</summary>
    [SQLite.Ignore]
    public CannonDBModel? SavedRow { get; set; }
    public bool isUnlock => SavedRow != null;
    public int level => Math.Max(1, SavedRow?.level ?? 1);
    public int evolutionLevel => Math.Max(1, Math.Min(SavedRow?.evolutionLevel ?? 1, evolutionList.Count));

    EvolutionLevel CurrentEvolution => evolutionList[evolutionLevel - 1];
    LevelUpCharacter Growth => CurrentEvolution._levelUpModel;

    public CannonModel Copy()
    {
        var copy = (CannonModel)MemberwiseClone();
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }

    public float GetDamage() => ScaleByLevel(CurrentEvolution.damage, Growth.damage);

    public float GetGunRatePerSecond() => ScaleByLevel(CurrentEvolution.atkRate, Growth.atkRate);

    /// <summary>Returns the time between two shots in seconds.</summary>
    public float GetGunRate() => 1 / GetGunRatePerSecond();

    public float GetSlow() => ScaleByLevel(CurrentEvolution.slow, Growth.slow);

    public float GetStun() => ScaleByLevel(CurrentEvolution.stun, Growth.stun);

    public float GetEffectDuration() => ScaleByLevel(CurrentEvolution.effectDuration, Growth.effectDuration);

    public float GetFallback() => ScaleByLevel(CurrentEvolution.fallBack, Growth.fallBack);

    /// <summary>Returns the chance that a hit slows or stuns an enemy, in percent.</summary>
    public float GetHeroPercentEffect() => ScaleByLevel(CurrentEvolution.percentEffect, Growth.percentEffect);

    float ScaleByLevel(float value, float growth) => value + growth * (level - 1);
}

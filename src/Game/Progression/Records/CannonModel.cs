namespace Tolvane.QV.Progression;

/// <summary>A device of the castle, as designed and as owned.</summary>
[Within(0)]
public sealed partial class CannonModel
{
    public int id;
    public string name = "";
    public string des = "";
    public BulletModel bulletModel = new();
    public List<EvolutionLevel> evolutionList = [];
    public int unlockCoins;
    public int unlockGem;
    public int unlockResearchPoint;
    public int levelUnLock;

    /// <summary>What of it is saved; nothing until the player has it.</summary>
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

    /// <summary>Seconds between two shots.</summary>
    public float GetGunRate() => 1 / GetGunRatePerSecond();

    public float GetSlow() => ScaleByLevel(CurrentEvolution.slow, Growth.slow);

    public float GetStun() => ScaleByLevel(CurrentEvolution.stun, Growth.stun);

    public float GetEffectDuration() => ScaleByLevel(CurrentEvolution.effectDuration, Growth.effectDuration);

    public float GetFallback() => ScaleByLevel(CurrentEvolution.fallBack, Growth.fallBack);

    public float GetHeroPercentEffect() => ScaleByLevel(CurrentEvolution.percentEffect, Growth.percentEffect);

    float ScaleByLevel(float value, float growth) => value + growth * (level - 1);
}

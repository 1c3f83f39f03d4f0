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
    public CannonDBModel? Saved { get; set; }
    public bool isUnlock => Saved != null;
    public int level => Math.Max(1, Saved?.level ?? 1);
    public int evolutionLevel => Math.Max(1, Math.Min(Saved?.evolutionLevel ?? 1, evolutionList.Count));

    EvolutionLevel Row => evolutionList[evolutionLevel - 1];
    LevelUpCharacter Growth => Row._levelUpModel;

    public CannonModel Copy()
    {
        var copy = (CannonModel)MemberwiseClone();
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }

    public float GetDamage() => At(Row.damage, Growth.damage);

    public float GetGunRatePerSecond() => At(Row.atkRate, Growth.atkRate);

    /// <summary>Seconds between two shots.</summary>
    public float GetGunRate() => 1 / GetGunRatePerSecond();

    public float GetSlow() => At(Row.slow, Growth.slow);

    public float GetStun() => At(Row.stun, Growth.stun);

    public float GetEffectDuration() => At(Row.effectDuration, Growth.effectDuration);

    public float GetFallback() => At(Row.fallBack, Growth.fallBack);

    public float GetHeroPercentEffect() => At(Row.percentEffect, Growth.percentEffect);

    float At(float value, float growth) => value + growth * (level - 1);
}

namespace Tolvane.QV.Progression;

/// <summary>
/// The prices and base stats of a hero, an ally, an item or a cannon with a given number of stars. Each level above the
/// first adds <see cref="_levelUpModel"/>.
/// </summary>
[Within(0)]
public sealed class EvolutionLevel
{
    public string name = "";
    public string description = "";
    public int level;
    public int maxLevel;
    public int evolutionID;
    public int goldEvolution;
    public int gemEvolution;
    public int goldLvUp;
    public int gemLvUp;
    public int numbCardEvolution;
    public DamageType damageType;
    public float damage;
    public float regain;
    public float atkRange;
    public float timeReload;
    public float slow;
    public float effectDuration;
    public float stun;
    public float fallBack;
    public float atkRate;
    public float crit;
    public float blood;
    public float armor;

    [Within(0, 100)]
    public float critRate,
        percentEffect;
    public LevelUpCharacter _levelUpModel = new();
    public ItemRank itemRank;

    internal Icon RankPicture =>
        GameAssetDataManager.GetInstance().itemRankSpriteAssetData.GetSprite($"rank_{(int)itemRank}")!;

    public EvolutionLevel Copy()
    {
        var copy = (EvolutionLevel)MemberwiseClone();
        copy._levelUpModel = _levelUpModel.Copy();
        return copy;
    }
}

/// <summary>The amounts that each level adds to the stats in an <see cref="EvolutionLevel"/>.</summary>
[Within(0)]
public sealed class LevelUpCharacter
{
    public int stt;
    public int evolutionID;
    public float damage;
    public float regain;
    public float range;
    public float timeReload;
    public float slow;
    public float effectDuration;
    public float stun;
    public float fallBack;
    public float atkRate;
    public float atkRange;
    public float crit;
    public float critRate;
    public float blood;
    public float armor;
    public float percentEffect;

    public LevelUpCharacter Copy() => (LevelUpCharacter)MemberwiseClone();
}

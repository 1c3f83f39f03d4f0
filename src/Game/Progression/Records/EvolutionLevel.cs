namespace Tolvane.QV.Progression;

/// <summary>Prices and base values of one evolution step; each level above the first adds <see cref="_levelUpModel"/>.</summary>
[Within(0)]
public sealed class EvolutionLevel
{
    public string name = "",
        description = "";
    public int level,
        maxLevel;
    public int evolutionID;
    public int goldEvolution,
        gemEvolution;
    public int goldLvUp,
        gemLvUp;
    public int numbCardEvolution;
    public DamageType damageType;
    public float damage,
        regain,
        atkRange,
        timeReload,
        slow,
        effectDuration,
        stun,
        fallBack;
    public float atkRate,
        crit,
        blood,
        armor;

    [Within(0, 100)]
    public float critRate,
        percentEffect;
    public LevelUpCharacter _levelUpModel = new();
    public ItemRank itemRank;

    internal Sign RankPicture =>
        GameAssetDataManager.GetInstance().itemRankSpriteAssetData.GetSprite($"rank_{(int)itemRank}")!;

    public EvolutionLevel Copy()
    {
        var copy = (EvolutionLevel)MemberwiseClone();
        copy._levelUpModel = _levelUpModel.Copy();
        return copy;
    }
}

[Within(0)]
public sealed class LevelUpCharacter
{
    public int stt;
    public int evolutionID;
    public float damage,
        regain,
        range,
        timeReload,
        slow,
        effectDuration,
        stun,
        fallBack;
    public float atkRate,
        atkRange,
        crit,
        critRate,
        blood,
        armor,
        percentEffect;

    public LevelUpCharacter Copy() => (LevelUpCharacter)MemberwiseClone();
}

namespace Tolvane.QV.Progression;

/// <summary>Prices and base values of one evolution step; each level above the first adds <see cref="_levelUpModel"/>.</summary>
public sealed class EvolutionLevel
{
    public string name = "", description = "";
    public int level, maxLevel;
    public int evolutionID;
    public int goldEvolution, gemEvolution;
    public int goldLvUp, gemLvUp;
    public int numbCardEvolution;
    public DamageType damageType;
    public float damage, regain, atkRange, timeReload, slow, effectDuration, stun, fallBack;
    public float atkRate, crit, critRate, blood, armor, percentEffect;
    public LevelUpCharacter _levelUpModel = new();
    public ItemRank itemRank;

    internal Sign RankPicture => GameAssetDataManager.GetInstance().itemRankSpriteAssetData.GetSprite($"rank_{(int)itemRank}")!;

    public void CopyFromOther(EvolutionLevel other)
    {
        Fields.Copy(other, this, nameof(_levelUpModel));
        _levelUpModel.CopyFromOther(other._levelUpModel);
    }

    internal static EvolutionLevel Copy(EvolutionLevel other)
    {
        var row = new EvolutionLevel();
        row.CopyFromOther(other);
        return row;
    }
}

public sealed class LevelUpCharacter
{
    public int stt;
    public int evolutionID;
    public float damage, regain, range, timeReload, slow, effectDuration, stun, fallBack;
    public float atkRate, atkRange, crit, critRate, blood, armor, percentEffect;

    public void CopyFromOther(LevelUpCharacter other) => Fields.Copy(other, this);
}

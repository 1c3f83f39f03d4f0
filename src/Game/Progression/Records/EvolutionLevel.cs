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

    /// <summary>The maximum level with this number of stars.</summary>
    public int maxLevel;
    public int evolutionID;

    /// <summary>The price of reaching this number of stars, in coins. Heroes pay it only if they lack cards.</summary>
    public int goldEvolution;

    /// <summary>The price of reaching this number of stars, in gems. Heroes pay it only if they lack cards.</summary>
    public int gemEvolution;

    /// <summary>
    /// The base price of a level, in coins for heroes and allies, and in research points for cannons.
    /// </summary>
    public int goldLvUp;

    /// <summary>
    /// The gems per level. Allies pay them instead of coins. For heroes, the player must only have them.
    /// </summary>
    public int gemLvUp;

    /// <summary>The number of cards that a hero needs to reach this number of stars.</summary>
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

namespace Tolvane.QV.Progression;

public sealed class ListCastle
{
    public List<CastleModel> listCastle = [];
}

/// <summary>A castle; entry n of <see cref="listLevelUp"/> holds level n + 1.</summary>
[Within(0)]
public sealed class CastleModel
{
    public string name = "", description = "";
    public int castleId;
    public float blood;
    public int level;
    public float armor, regain;
    public int slot;
    public string? sprite, spritePath;
    public List<CastleLevelupModel> listLevelUp = [];
    public List<SkillModel> skillList = [];
    public List<CastleSkillModel> casltleSkillList = [];
    public string slotCastle = "";
    public GameItemsType gameItemType;

    /// <summary>With a level of its own; what the levels bring is the same for all.</summary>
    public CastleModel Copy() => (CastleModel)MemberwiseClone();
}

[Within(0)]
public sealed class CastleLevelupModel
{
    public string name = "", description = "";
    public float blood;
    public int level;
    public float armor, regain;
    public int slot;
    public string? sprite, spritePath;
    public int gemUpgrade, coinUpgrade;
}

[Within(0)]
public sealed class CastleSkillModel
{
    public string name = "", description = "";
    public int skillID;
    public int castleLevel;
    public SkillKind Kind;
    public float damage, shield;
    public string? sprite, spritePath, prefabPath;
}

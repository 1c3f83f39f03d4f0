namespace Tolvane.QV.Progression;

public sealed class ListCastle
{
    public List<CastleModel> listCastle = [];
}

/// <summary>A castle; entry n of <see cref="listLevelUp"/> holds level n + 1.</summary>
[Within(0)]
public sealed class CastleModel
{
    public string name = "";
    public string description = "";
    public int castleId;
    public float blood;
    public float armor;
    public float regain;
    public int slot;
    public string? sprite;
    public string? spritePath;
    public List<CastleLevelupModel> listLevelUp = [];
    public List<SkillModel> skillList = [];
    public List<CastleSkillModel> casltleSkillList = [];
    public GameItemsType gameItemType;

    /// <summary>What of it is saved. A design, and a copy that nobody owns, has such a row of its own.</summary>
    [SQLite.Ignore]
    public CastleDBModel SavedRow { get; private set; } = new();
    public int level
    {
        get => SavedRow.level;
        set => SavedRow.level = value;
    }

    /// <summary>With a level of its own; what the levels bring is the same for all.</summary>
    public CastleModel Copy() => WithRow(new() { level = level });

    /// <summary>The one that this row means.</summary>
    internal CastleModel WithRow(CastleDBModel row)
    {
        var castle = (CastleModel)MemberwiseClone();
        castle.SavedRow = row;
        return castle;
    }
}

[Within(0)]
public sealed class CastleLevelupModel
{
    public string name = "";
    public string description = "";
    public float blood;
    public int level;
    public float armor;
    public float regain;
    public int slot;
    public string? sprite;
    public string? spritePath;
    public int gemUpgrade;
    public int coinUpgrade;
}

[Within(0)]
public sealed class CastleSkillModel
{
    public string name = "";
    public string description = "";
    public int skillID;
    public int castleLevel;
    public SkillKind Kind;
    public float damage;
    public float shield;
    public string? sprite;
    public string? spritePath;
    public string? prefabPath;
}

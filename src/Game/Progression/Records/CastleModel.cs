namespace Tolvane.QV.Progression;

/// <summary>The design data of all castles, as stored in the game's data file.</summary>
public sealed class ListCastle
{
    public List<CastleModel> listCastle = [];
}

/// <summary>
/// A castle with its design data and a saved row. Level n is described by the entry of <see cref="listLevelUp"/> with
/// index n - 1.
/// </summary>
[Within(0)]
public sealed class CastleModel
{
    public string name = "";
    public string description = "";
    public int castleId;
    public float blood;
    public float armor;
    public float regain;

    /// <summary>The number of slots for allies.</summary>
    public int slot;
    public string? sprite;
    public string? spritePath;
    public List<CastleLevelupModel> listLevelUp = [];
    public List<SkillModel> skillList = [];
    public List<CastleSkillModel> casltleSkillList = [];
    public GameItemsType gameItemType;

    /// <summary>
    /// The database row with the castle's level. For copies, and for castles that the player doesn't have, it is a
    /// temporary row that is never saved.
    /// </summary>
    [SQLite.Ignore]
    public CastleDBModel SavedRow { get; private set; } = new();
    public int level
    {
        get => SavedRow.level;
        set => SavedRow.level = value;
    }

    /// <summary>Returns a copy of the castle whose level can be changed without affecting the original.</summary>
    public CastleModel Copy() => WithRow(new() { level = level });

    /// <summary>Returns a copy of the castle that stores its level in the given database row.</summary>
    internal CastleModel WithRow(CastleDBModel savedRow)
    {
        var castle = (CastleModel)MemberwiseClone();
        castle.SavedRow = savedRow;
        return castle;
    }
}

/// <summary>The stats of a castle at one level, and the price of that level.</summary>
[Within(0)]
public sealed class CastleLevelupModel
{
    public string name = "";
    public string description = "";
    public float blood;
    public int level;
    public float armor;
    public float regain;

    /// <summary>The number of slots for allies.</summary>
    public int slot;
    public string? sprite;
    public string? spritePath;
    public int gemUpgrade;
    public int coinUpgrade;
}

/// <summary>A skill of a castle.</summary>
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

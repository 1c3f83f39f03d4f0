namespace Tolvane.QV.Battle;

public enum BuffType
{
    Armor,
    Damage,
}

public enum BuffValueType
{
    PureValue,
    Percent,
}

/// <summary>What an area does to the enemies in it; its source is known by the id.</summary>
public sealed class BuffInfo
{
    public int EnemyId;
    public BuffType Buff;
    public BuffValueType ValueType;
    public float BuffValue;
    public int Stack = 1;
}

/// <summary>An area, tagged "EnemyBuff", that strengthens the enemies who walk through it.</summary>
public sealed class EnemyBuff : Component
{
    public required BuffInfo BuffInfo { get; init; }
}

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

/// <summary>The buff that enemies receive when they enter an area.</summary>
public sealed class BuffInfo
{
    /// <summary>The ID of the kind of enemy that provides the buff.</summary>
    public int EnemyId;
    public BuffType Buff;
    public BuffValueType ValueType;

    /// <summary>The size of the buff, in points or in percent. <see cref="ValueType"/> selects the unit.</summary>
    public float BuffValue;

    /// <summary>
    /// A counter that grows when an enemy with this buff enters such an area again. It has no effect.
    /// </summary>
    public int Stack = 1;
}

/// <summary>An area that strengthens the enemies that enter it. Its node needs the tag "EnemyBuff".</summary>
public sealed class EnemyBuff : Component
{
    /// <summary>The buff that enemies receive in this area.</summary>
    public required BuffInfo BuffInfo { get; init; }
}

namespace Tolvane.QV.Data;

/// <summary>Tints of figures, and the colours of the eight ranks.</summary>
public sealed class GameColorSetting
{
    public readonly Color EnemyDefaultColor = Color.White;
    public readonly Color EnemyHitColor = "#FFC4BA";
    public readonly Color EnemyBurnColor = "#FF8A2A";
    public readonly Color EnemyPoisonColor = "#6BDB4A";
    public readonly Color EnemyImmortalColor = "#FFC93C";
    public readonly Color EnemyInvisableColor = "#FFFFFF50";
    public readonly Color _castleTakeDmgDefaultColor = "#F0564A00";
    public readonly Color _castleTakeDmgHitColor = "#F0564A90";

    /// <summary>Text colours.</summary>
    public readonly Color[] itemRanks = ["#B3B3B3", "#6BDB4A", "#3E9DF6", "#C558FF", "#FF8A2A", "#F0564A", "#FFD858", "#8FEBFF"];
    public readonly Color[] bgItemRAnk = ["#8F8AA0", "#4BA535", "#2F74D0", "#8B3FD0", "#D06A18", "#C23C32", "#D9A21E", "#3FB4CC"];
}

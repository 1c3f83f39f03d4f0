namespace Tolvane.QV.Data;

/// <summary>Tints of figures that are hit.</summary>
public sealed class GameColorSetting
{
    public readonly Color EnemyDefaultColor = Color.White;
    public readonly Color EnemyHitColor = "#FFC4BA";

    /// <summary>By what strikes a whole crowd, some of it twice a second.</summary>
    public readonly Color CrowdHitColor = "#FFE6DF";
    public readonly Color _castleTakeDmgDefaultColor = "#F0564A00";
    public readonly Color _castleTakeDmgHitColor = "#F0564A90";
}

namespace Tolvane.QV.Battle;

/// <summary>The colours of enemies and of the castle when they are hit.</summary>
public sealed class GameColorSetting
{
    public readonly Color EnemyDefaultColor = Color.White;
    public readonly Color EnemyHitColor = "#FFC4BA";

    /// <summary>
    /// The colour of an enemy that an area attack hits. Weaker, because some of these attacks hit a whole crowd twice a
    /// second.
    /// </summary>
    public readonly Color CrowdHitColor = "#FFE6DF";

    /// <summary>The colour of the castle's glow while nothing hits it. Fully transparent.</summary>
    public readonly Color _castleTakeDmgDefaultColor = "#F0564A00";

    /// <summary>The colour of the castle's glow when it is hit.</summary>
    public readonly Color _castleTakeDmgHitColor = "#F0564A90";
}

using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>Taps on the field shoot at the nearest enemy.</summary>
public sealed class TouchSkillUIControl : Component
{
    public static TouchSkillUIControl? instance { get => field.Alive(); private set; }

    public bool isUnlock = true;

    protected override void OnEnable() => instance = this;

    public void OnClickScene(Vector2 position) { }
}

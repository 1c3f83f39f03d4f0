namespace Tolvane.QV.Battle;

/// <summary>The battle stands still while its popup is open.</summary>
sealed class HoldsBattle : Component
{
    float before;

    protected override void OnEnable() => (before, Time.Scale) = (Time.Scale, 0);
    protected override void OnDisable() => Time.Scale = before;
}

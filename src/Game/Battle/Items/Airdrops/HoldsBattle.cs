namespace Tolvane.QV.Battle;

/// <summary>The battle stands still while its popup is open.</summary>
sealed class HoldsBattle : Component
{
    protected override void OnEnable() => PaceTime(0);
}

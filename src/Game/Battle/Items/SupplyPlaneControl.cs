namespace Tolvane.QV.Battle;

/// <summary>
/// The item that calls a supply plane. After each flight, the plane needs time for loading, which continues in the next
/// battle.
/// </summary>
public sealed class SupplyPlaneControl : SkillControl
{
    const float Loading = 30;
    static readonly Stored<DateTime> lastCallTime = Stored.Player("timeUsesdAirdrop", DateTime.MinValue);

    public SupplyPlaneControl() => OnUsedSkillInGame += static _ => lastCallTime.Value = Now;

    /// <summary>
    /// The remaining loading time in seconds. A date in the future counts like one in the past, so that a wrong clock
    /// can't keep the plane on the ground.
    /// </summary>
    static float Left => (float)Math.Max(0, Loading - Math.Abs((Now - lastCallTime.Value).TotalSeconds));
    public override float CooldownShare => Math.Max(base.CooldownShare, Left / Loading);
}

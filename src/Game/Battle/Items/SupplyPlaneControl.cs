namespace Tolvane.QV.Battle;

/// <summary>
/// The item that calls a supply plane. In addition to the cooldown in battle, the plane needs 30 seconds of real time
/// to load. This time continues to run after the battle.
/// </summary>
public sealed class SupplyPlaneControl : SkillControl
{
    const float LoadingSeconds = 30;
    static readonly Stored<DateTime> lastCallTime = Stored.ForPlayer("timeUsesdAirdrop", DateTime.MinValue);

    public SupplyPlaneControl() => OnUsedSkillInGame += static _ => lastCallTime.Value = Now;

    /// <summary>The real time in seconds until the supply plane is loaded, or 0 if it is loaded already.</summary>
    static float LoadingSecondsLeft =>
        // A date in the future counts like one in the past, so that a wrong clock can't keep the plane on the ground.
        (float)Math.Max(0, LoadingSeconds - Math.Abs((Now - lastCallTime.Value).TotalSeconds));
    public override float CooldownFractionLeft =>
        Math.Max(base.CooldownFractionLeft, LoadingSecondsLeft / LoadingSeconds);
}

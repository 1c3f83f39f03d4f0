namespace Tolvane.QV.Battle;

/// <summary>The plane with the crate must be loaded after each flight, also when the next battle begins meanwhile.</summary>
public sealed class SupplyPlaneControl : SkillControl
{
    const float Loading = 30;
    static readonly Stored<DateTime> lastCallTime = Stored.Player("timeUsesdAirdrop", DateTime.MinValue);

    public SupplyPlaneControl() => OnUsedSkillInGame += static _ => lastCallTime.Value = Now;

    /// <summary>A clock that went wrong doesn't keep it on the ground.</summary>
    static float Left => (float)Math.Max(0, Loading - Math.Abs((Now - lastCallTime.Value).TotalSeconds));
    public override float CooldownShare => Math.Max(base.CooldownShare, Left / Loading);
}

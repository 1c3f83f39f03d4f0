namespace Tolvane.QV.Battle;

/// <summary>The plane with the crate must be loaded after each flight, also when the next battle begins meanwhile.</summary>
public sealed class SupplyPlaneControl : SkillControl
{
    const float Loading = 30;
    static readonly Stored<DateTime> called = Stored.Player("timeUsesdAirdrop", DateTime.MinValue);

    public SupplyPlaneControl() => OnUsedSkillInGame += static _ => called.Value = Now;

    /// <summary>A clock that went wrong doesn't keep it on the ground.</summary>
    static float Left => (float)Math.Max(0, Loading - Math.Abs((Now - called.Value).TotalSeconds));
    public override float Cover => Math.Max(base.Cover, Left / Loading);
}

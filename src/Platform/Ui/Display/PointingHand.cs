namespace Tolvane.QV.Platform;

/// <summary>A hand that points at the next thing to tap in a tutorial.</summary>
public sealed class PointingHand : Image
{
    const float PulseSeconds = 0.3f;
    const float MaxScale = 1.15f;

    public PointingHand(float size = 190)
        : base("ui/hand", size) => BlocksTouches = false;

    /// <summary>Whether the hand pulses. Turn it off if the hand shows a movement instead.</summary>
    public bool Pulses { get; set; } = true;

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (!active || !Pulses)
            return;
        UniformScale = 1;
        this.ScaleTo(MaxScale, PulseSeconds).BackAndForth().InRealTime();
    }
}

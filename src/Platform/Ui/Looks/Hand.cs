namespace Tolvane.QV.Platform;

/// <summary>Points at what the player should touch, and beats for as long as it is shown.</summary>
public sealed class Hand : Image
{
    const float Beat = 0.3f;
    const float Grown = 1.15f;

    public Hand(float size = 190)
        : base("ui/hand", size) => Solid = false;

    /// <summary>Off when the hand shows a movement instead.</summary>
    public bool Beats { get; set; } = true;

    protected override void OnActivated(bool active)
    {
        base.OnActivated(active);
        if (!active || !Beats)
            return;
        Zoom = 1;
        this.ScaleTo(Grown, Beat).BackAndForth().RealTime();
    }
}

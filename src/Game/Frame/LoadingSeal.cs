namespace Tolvane.QV.Frame;

/// <summary>The castle's seal, which rotates around its crown while the player waits.</summary>
sealed class LoadingSeal : Widget
{
    const float Drawn = 520;
    const float Crown = 230;
    const float Raised = 0.48f;

    readonly Image rim;

    public LoadingSeal(float side = Drawn)
    {
        Width = side;
        Height = side;
        Add(rim = new Image("ui/seal", side));
        Add(new Image("effects/crown", Crown * side / Drawn) { Anchor = new(0.5f, Raised) });
    }

    public void StartSpinning(float seconds) => rim.RotateTo(360, seconds).Eased(Ease.Linear).Looped().RealTime();
}

namespace Tolvane.QV.Frame;

/// <summary>The castle's seal, which rotates around its crown while the player waits.</summary>
sealed class LoadingSeal : Widget
{
    const float DesignSize = 520;
    const float CrownSize = 230;
    const float CrownY = 0.48f;

    readonly Image rim;

    public LoadingSeal(float side = DesignSize)
    {
        Width = side;
        Height = side;
        Add(rim = new Image("ui/seal", side));
        Add(new Image("effects/crown", CrownSize * side / DesignSize) { Anchor = new(0.5f, CrownY) });
    }

    /// <summary>Rotates the seal continuously, with the given time for each turn.</summary>
    public void StartSpinning(float secondsPerTurn) =>
        rim.RotateTo(360, secondsPerTurn).Eased(Ease.Linear).Looped().InRealTime();
}

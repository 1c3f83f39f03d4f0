namespace Tolvane.QV.Platform;

/// <summary>A widget that shows an animated character, which also moves while the game is paused.</summary>
public sealed class FigureView : WorldView
{
    public FigureView(string drawingKey, float magnification = 1)
    {
        Figure = Show(new Figure(drawingKey) { UsesRealTime = true });
        Magnification = magnification;
    }

    public Figure Figure { get; }

    /// <summary>
    /// The height of the character in canvas units, which are the units of the user interface. Setting it changes
    /// <see cref="WorldView.Magnification"/> to match.
    /// </summary>
    public float FigureHeight
    {
        init => Magnification = value / (Figure.StandingSize.Y * CanvasUnitsPerWorldUnit);
    }

    protected override Vector2 Measure(Vector2 availableSize) =>
        Figure.StandingSize * new Vector2(1.35f, 1) * (CanvasUnitsPerWorldUnit * Magnification);
}

namespace Tolvane.QV.Platform;

/// <summary>
/// A widget that shows objects of the game world, such as figures and effects. The position (0, 0) is the middle of the
/// widget's lower edge.
/// </summary>
public class WorldView : Widget
{
    protected const float CanvasUnitsPerWorldUnit = Screen.DesignHeight / 18;
    readonly Node world = new("ground");

    public WorldView() => Add(world);

    /// <summary>The scale of the objects in this view, where 1 is their size in battle.</summary>
    public float Magnification
    {
        get;
        set
        {
            field = value;
            PlaceWorld();
        }
    } = 1;

    /// <summary>Adds an object to the widget and returns it.</summary>
    public T Show<T>(T node)
        where T : Node => world.Add(node);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        PlaceWorld();
    }

    void PlaceWorld()
    {
        world.Position = new(Area.Width / 2, Area.Height);
        world.Scale = new Vector2(1, -1) * (CanvasUnitsPerWorldUnit * Magnification);
    }
}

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

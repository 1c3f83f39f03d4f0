namespace Tolvane.QV.Platform;

/// <summary>Shows things of the world, such as figures and effects, in an interface. Their place is the middle of its lower edge.</summary>
public class WorldView : Widget
{
    protected const float CanvasUnitsPerWorldUnit = Screen.DesignHeight / 18;
    readonly Node ground = new("ground");

    public WorldView() => Add(ground);

    /// <summary>1 shows things as large as in battle.</summary>
    public float Magnification
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    } = 1;

    public T Show<T>(T thing)
        where T : Node => ground.Add(thing);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        Arrange();
    }

    void Arrange()
    {
        ground.Position = new(Area.Width / 2, Area.Height);
        ground.Scale = new Vector2(1, -1) * (CanvasUnitsPerWorldUnit * Magnification);
    }
}

/// <summary>A character standing in an interface, moving in real time.</summary>
public sealed class FigureView : WorldView
{
    public FigureView(string key, float size = 1)
    {
        Figure = Show(new Figure(key) { UsesRealTime = true });
        Magnification = size;
    }

    public Figure Figure { get; }

    /// <summary>As large as fits this height.</summary>
    public float FitHeight
    {
        init => Magnification = value / (Figure.StandingSize.Y * CanvasUnitsPerWorldUnit);
    }

    protected override Vector2 Measure(Vector2 room) =>
        Figure.StandingSize * new Vector2(1.35f, 1) * (CanvasUnitsPerWorldUnit * Magnification);
}

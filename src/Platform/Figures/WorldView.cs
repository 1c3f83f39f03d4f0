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

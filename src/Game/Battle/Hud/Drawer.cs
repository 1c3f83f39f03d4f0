namespace Tolvane.QV.Battle;

/// <summary>A page that takes the place of skills and items while the fight goes on above it.</summary>
public abstract class Drawer : Widget
{
    /// <summary>The room between the castle's life and the lower edge.</summary>
    public const float DrawerHeight = 342;
    const float SlideSeconds = 0.18f;

    protected Drawer()
    {
        Anchor = new(0.5f, 1);
        Height = DrawerHeight;
        Active = false;
        Add(
            new Panel
            {
                Margin = new(14, 4, 14, 6),
                Padding = new(30, 16, 30, 14),
                Children = [Page],
            }
        );
    }

    protected Widget Page { get; } = new();

    public Action? Closed { get; set; }

    public void Open()
    {
        Active = true;
        Refresh();
        Position = new(0, DrawerHeight);
        this.MoveTo(Vector2.Zero, SlideSeconds).RealTime();
    }

    public void Close()
    {
        Active = false;
        Closed?.Invoke();
    }

    protected virtual void Refresh() { }
}

namespace Tolvane.QV.Battle;

/// <summary>A page that slides over the skills and items while the battle continues above it.</summary>
public abstract class Drawer : Widget
{
    /// <summary>The height of a drawer in interface units. It fills the area below the castle's health bar.</summary>
    public const float DrawerHeight = 342;

    /// <summary>The time in seconds in which a drawer opens.</summary>
    public const float SlideSeconds = 0.18f;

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

    /// <summary>The container to which derived classes add the content of the drawer.</summary>
    protected Widget Page { get; } = new();

    /// <summary>
    /// The callback that <see cref="Close"/> calls after closing the drawer, or null if there is none.
    /// </summary>
    public Action? Closed { get; set; }

    public void Open()
    {
        Active = true;
        Refresh();
        Position = new(0, DrawerHeight);
        this.MoveTo(Vector2.Zero, SlideSeconds).InRealTime();
        IgnoreTouches(Page);
    }

    /// <summary>
    /// Makes a widget ignore touches for a moment. Call it when the widget appears under the pointer, so that a
    /// double-click doesn't buy or use anything there.
    /// </summary>
    protected static void IgnoreTouches(Widget widget)
    {
        widget.IsTouchable = false;
        Tween.Custom(widget, BasePopup.IgnoreTouchSeconds, progress => widget.IsTouchable = progress >= 1).InRealTime();
    }

    public void Close()
    {
        Active = false;
        Closed?.Invoke();
    }

    /// <summary>Called each time the drawer opens. Override it to update the content.</summary>
    protected virtual void Refresh() { }
}

namespace Tolvane.QV.Platform;

/// <summary>
/// A small square button with an icon and a text below it, outside the frame. Clicks on the text count, too.
/// </summary>
public sealed class EntryButton : Widget, IPress
{
    /// <param name="onCream">Whether the background is cream, which needs a dark text.</param>
    public EntryButton(Icon icon, string text, Action? onClick = null, bool onCream = false)
    {
        Button = new IconButton(icon) { Clicked = onClick };
        Label = new Label(text, onCream ? Style.Body with { Size = 30 } : Style.Value with { Size = 32 });
        Add(new Column { Gap = 2, Children = [Button, Label] });
    }

    public IconButton Button { get; }
    public Label Label { get; }
    public string BadgeText
    {
        get => Button.BadgeText;
        set => Button.BadgeText = value;
    }

    IPress Press => Button;
    bool IPress.ShowsHand => Press.ShowsHand;

    void IPress.OnDown(Touch touch) => Press.OnDown(touch);

    void IPress.OnUp(Touch touch) => Press.OnUp(touch);

    void IPress.OnClick(Touch touch) => Press.OnClick(touch);

    void IPress.OnHold(Touch touch, float seconds) => Press.OnHold(touch, seconds);
}

namespace Tolvane.QV.Platform;

/// <summary>A small square button with its picture inside and its word below; who presses the word means the button.</summary>
public sealed class EntryButton : Widget, IPress
{
    public EntryButton(Sign sign, string word, Action? clicked = null, bool onCream = false)
    {
        Button = new IconButton(sign) { Clicked = clicked };
        Word = new Label(word, onCream ? Style.Body with { Size = 30 } : Style.Value with { Size = 32 });
        Add(new Column { Gap = 2, Children = [Button, Word] });
    }

    public IconButton Button { get; }
    public Label Word { get; }
    public string News
    {
        get => Button.News;
        set => Button.News = value;
    }

    IPress Press => Button;

    void IPress.OnDown(Touch touch) => Press.OnDown(touch);

    void IPress.OnUp(Touch touch) => Press.OnUp(touch);

    void IPress.OnClick(Touch touch) => Press.OnClick(touch);

    void IPress.OnHold(Touch touch, float seconds) => Press.OnHold(touch, seconds);
}

namespace Tolvane.QV.Platform;

/// <summary>A small square button with its picture inside and its word below.</summary>
public sealed class EntryButton : Widget
{
    public EntryButton(Sign sign, string word, Action? clicked = null, bool onCream = false)
    {
        Button = new IconButton(sign) { Clicked = clicked };
        Word = new Label(word, onCream ? Style.Body with { Size = 30 } : Style.Value with { Size = 32 });
        Add(new Column { Gap = 2, Children = [Button, Word] });
    }
    public IconButton Button { get; }
    public Label Word { get; }
    public string News { get => Button.News; set => Button.News = value; }
}

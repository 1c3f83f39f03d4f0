namespace Tolvane.QV.Frame;

/// <summary>What every notice and question looks like: a sign, a sentence, one or two buttons.</summary>
static class Message
{
    const float SignSize = 150;
    const float ButtonWidth = 384;

    public static PopupFrame Frame(string title, Image sign, Label text, params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons)
        {
            button.Width = ButtonWidth;
            button.Height = 128;
        }
        sign.Width = SignSize;
        sign.Height = SignSize;
        text.Look = Style.Large;
        return new(title)
        {
            Body = new Column
            {
                Gap = 36,
                Padding = new(0, 0, 0, 16),
                Children = [sign, text],
            },
            Buttons = Parts.Create<Node>([.. buttons]),
        };
    }
}

namespace Tolvane.QV.Frame;

/// <summary>The common layout of notices and questions: an icon, a text, and one or two buttons.</summary>
static class DialogLayout
{
    const float IconSize = 150;
    const float ButtonWidth = 384;

    /// <summary>
    /// Creates the frame of a popup that shows a message or a question, with an icon, a text and buttons. Also sets the
    /// size of the icon and the buttons.
    /// </summary>
    public static PopupFrame CreateFrame(string title, Image icon, Label text, params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons)
        {
            button.Width = ButtonWidth;
            button.Height = 128;
        }
        icon.Width = IconSize;
        icon.Height = IconSize;
        text.TextStyle = Style.Large;
        return new(title)
        {
            Body = new Column
            {
                Gap = 36,
                Padding = new(0, 0, 0, 16),
                Children = [icon, text],
            },
            Buttons = Parts.Create<Node>([.. buttons]),
        };
    }
}

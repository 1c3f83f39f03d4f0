namespace Tolvane.QV.Platform;

/// <summary>
/// The frame of a popup, with a title ribbon, a body, a row of buttons and a close button. It is as high as its
/// contents require.
/// </summary>
public sealed class PopupFrame : Widget
{
    readonly Column column = new() { Gap = Style.DefaultGap };
    readonly Widget body = new();
    readonly Row buttons = new()
    {
        Gap = Style.DefaultGap,
        CrossAlign = null,
        Active = false,
    };

    /// <param name="title">The localisation key of the title.</param>
    /// <param name="onClose">Called when the close button is clicked. If null, there is no close button.</param>
    public PopupFrame(string title, Action? onClose = null)
    {
        Width = Style.PopupWidth;
        Anchor = new(0.5f, 0.5f);
        Padding = new(64, 104, 64, 96);
        BlocksTouches = true;
        column.Add(body);
        column.Add(buttons);
        Add(column);
        body.Grow = 1;
        Ribbon = new Ribbon(title) { Anchor = new(0.5f, 0), Margin = new(0, -154, 0, 0) };
        Add(Ribbon);
        CloseButton = new CloseButton(onClose)
        {
            Anchor = new(1, 0),
            Margin = new(0, -132, -90, 0),
            Active = onClose is not null,
        };
        Add(CloseButton);
    }

    public Ribbon Ribbon { get; }
    public CloseButton CloseButton { get; }

    /// <summary>The widget between the title and the buttons.</summary>
    public Node Body
    {
        init => body.Add(value);
    }

    /// <summary>The buttons below the body, from left to right. Put the primary button last.</summary>
    public Parts<Node> Buttons
    {
        init
        {
            foreach (var button in value)
                buttons.Add(button!);
            buttons.Active = buttons.ChildNodes.Count > 0;
        }
    }

    protected override void Paint(Painter painter) => painter.DrawFrame(Art.Get("ui/popup"), Area, Color.White);
}

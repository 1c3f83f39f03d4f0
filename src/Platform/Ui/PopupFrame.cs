namespace Tolvane.QV.Platform;

/// <summary>
/// What every popup looks like: frame, title ribbon across the upper edge, body, a row of buttons, close on the corner.
/// It is as high as its contents.
/// </summary>
public sealed class PopupFrame : Widget
{
    readonly Column contents = new() { Gap = Style.Gap };
    readonly Widget body = new();
    readonly Row buttons = new()
    {
        Gap = Style.Gap,
        CrossAlign = null,
        Active = false,
    };

    public PopupFrame(string title, Action? close = null)
    {
        Width = Style.PopupWidth;
        Anchor = new(0.5f, 0.5f);
        Padding = new(64, 104, 64, 96);
        BlocksTouches = true;
        contents.Add(body);
        contents.Add(buttons);
        Add(contents);
        body.Grow = 1;
        Ribbon = new Ribbon(title) { Anchor = new(0.5f, 0), Margin = new(0, -154, 0, 0) };
        Add(Ribbon);
        CloseButton = new CloseButton(close)
        {
            Anchor = new(1, 0),
            Margin = new(0, -132, -90, 0),
            Active = close is not null,
        };
        Add(CloseButton);
    }

    public Ribbon Ribbon { get; }
    public CloseButton CloseButton { get; }
    public Node Body
    {
        init => body.Add(value);
    }

    /// <summary>The primary one stands on the right.</summary>
    public Parts<Node> Buttons
    {
        init
        {
            foreach (var button in value)
                buttons.Add(button!);
            buttons.Active = buttons.All.Count > 0;
        }
    }

    protected override void Paint(Painter painter) => painter.DrawFrame(Art.Get("ui/popup"), Area, Color.White);
}

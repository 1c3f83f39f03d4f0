namespace Tolvane.QV.Platform;

/// <summary>
/// A component that explains its widget in a bubble, while the mouse or a finger rests on the widget.
/// </summary>
/// <param name="getTexts">
/// Returns the name and the explanation as localisation keys. Called each time the tooltip opens.
/// </param>
public sealed class Tooltip(Func<(string Name, string Text)> getTexts) : Component, IHover
{
    const float Width = 620;
    const float Distance = 14;

    Widget? bubble;

    /// <summary>Whether the tooltip was opened by <see cref="Open"/>.</summary>
    bool isPinned;

    /// <summary>The touch that opened the tooltip. A quick tap may still count as new in the same frame.</summary>
    Touch? openingTouch;

    void IHover.OnHover(bool resting) => Show(resting);

    /// <summary>Shows the tooltip until the next touch.</summary>
    public void Open()
    {
        Show(true);
        isPinned = true;
        openingTouch = Input.Touches.LastOrDefault();
    }

    void Show(bool isVisible)
    {
        bubble.IfAlive()?.Destroy();
        bubble = null;
        isPinned = false;
        if (isVisible && Node is Widget widget && widget.Space is Canvas canvas)
            bubble = canvas.Add(CreateBubble(widget, canvas));
    }

    protected override void OnFrame()
    {
        if (isPinned && Input.Touches.Any(touch => touch.Phase == TouchPhase.Began && touch != openingTouch))
            Show(false);
    }

    protected override void OnDisable() => bubble.IfAlive()?.Destroy();

    /// <summary>
    /// Creates the bubble that explains a widget, without adding it to the canvas. The bubble is above the widget, or
    /// below it if the widget is in the upper third of the window.
    /// </summary>
    Widget CreateBubble(Widget widget, Canvas canvas)
    {
        var canvasSize = new Vector2(Screen.DesignWidth, Screen.SizeInUnits.Y);
        Vector2 from = canvas.PointFromScreen(widget.PointToScreen(default));
        Vector2 to = canvas.PointFromScreen(widget.PointToScreen(widget.Size));
        var isBelow = from.Y < canvasSize.Y / 3;
        var (name, text) = getTexts();
        return new()
        {
            IsTouchable = false,
            Padding = isBelow ? new(0, to.Y + Distance, 0, 0) : new(0, 0, 0, canvasSize.Y - from.Y + Distance),
            Children =
            [
                new Widget
                {
                    Width = Width,
                    Padding = new(30, 18, 30, 22),
                    Anchor = new(
                        Math.Clamp(
                            ((from.X + to.X - Width) / 2 - Distance) / (canvasSize.X - Width - 2 * Distance),
                            0,
                            1
                        ),
                        isBelow ? 0 : 1
                    ),
                    Margin = new(Distance, 0),
                    Children =
                    [
                        new ColorBox(Palette.Ink.MultiplyAlpha(0.92f), 28) { Margin = new(-30, -18, -30, -22) },
                        new Column
                        {
                            Gap = 4,
                            Children =
                            [
                                new Label(name, Style.Value with { Color = Palette.TitleGold }),
                                new Label(text, new(29, Color.White)) { Active = text.Length > 0 },
                            ],
                        },
                    ],
                },
            ],
        };
    }
}

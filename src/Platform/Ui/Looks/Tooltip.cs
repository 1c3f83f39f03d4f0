namespace Tolvane.QV.Platform;

/// <summary>
/// A component that explains its widget in a bubble, while the mouse or a finger rests on the widget.
/// </summary>
/// <param name="words">
/// Returns the name and the explanation as localisation keys. Called each time the tooltip opens.
/// </param>
public sealed class Tooltip(Func<(string Name, string Text)> words) : Component, IHover
{
    const float Width = 620;
    const float Away = 14;

    Widget? field;

    /// <summary>Whether the tooltip was opened by <see cref="Open"/>.</summary>
    bool tapped;

    void IHover.OnHover(bool resting) => Show(resting);

    /// <summary>Shows the tooltip until the next touch.</summary>
    public void Open()
    {
        Show(true);
        tapped = true;
    }

    void Show(bool shown)
    {
        field.IfAlive()?.Destroy();
        field = null;
        tapped = false;
        if (shown && Node is Widget about && about.Space is Canvas canvas)
            field = canvas.Add(Field(about, canvas));
    }

    protected override void OnFrame()
    {
        if (tapped && Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began))
            Show(false);
    }

    protected override void OnDisable() => field.IfAlive()?.Destroy();

    /// <summary>
    /// Returns the bubble, positioned above the widget, or below it if the widget is in the upper third of the window.
    /// </summary>
    Widget Field(Widget about, Canvas canvas)
    {
        var area = new Vector2(Screen.DesignWidth, Screen.SizeInUnits.Y);
        Vector2 from = canvas.PointFromScreen(about.PointToScreen(default));
        Vector2 to = canvas.PointFromScreen(about.PointToScreen(about.Size));
        var below = from.Y < area.Y / 3;
        var (name, text) = words();
        return new()
        {
            Touchable = false,
            Padding = below ? new(0, to.Y + Away, 0, 0) : new(0, 0, 0, area.Y - from.Y + Away),
            Children =
            [
                new Widget
                {
                    Width = Width,
                    Padding = new(30, 18, 30, 22),
                    Anchor = new(
                        Math.Clamp(((from.X + to.X - Width) / 2 - Away) / (area.X - Width - 2 * Away), 0, 1),
                        below ? 0 : 1
                    ),
                    Margin = new(Away, 0),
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

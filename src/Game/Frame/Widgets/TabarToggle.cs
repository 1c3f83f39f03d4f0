namespace Tolvane.QV.Frame;

/// <summary>A tab that recolours its title, picture and background and moves aside while it is chosen.</summary>
public sealed class TabarToggle : Component
{
    const float MoveSeconds = 0.25f;

    public Color _textActiveColor { get; init; } = Palette.TitleGold;
    public Color _textInactiveColor { get; init; } = Style.Pale;
    public Color _iconActiveColor { get; init; } = Color.White;
    public Color _iconInactiveColor { get; init; } = "#C9C2DC";
    public Color _bgActiveColor { get; init; } = Color.White;
    public Color _bgInactiveColor { get; init; } = Color.Clear;
    public float MoveY { get; init; } = -10;

    protected override void OnStart()
    {
        if (Node is not Toggle toggle) return;
        var starPos = toggle.Position;
        toggle.Changed += on => Apply(on, starPos);
        Apply(toggle.On, starPos);
    }
    void Apply(bool on, Vector2 starPos)
    {
        (Node.Find("title") as Label)?.Color = on ? _textActiveColor : _textInactiveColor;
        (Node.Find("img") as Image)?.Tint = on ? _iconActiveColor : _iconInactiveColor;
        (Node.Find("Select") as Image)?.Tint = on ? _bgActiveColor : _bgInactiveColor;
        // Canvases count downwards.
        Node.MoveTo(on ? starPos - new Vector2(0, MoveY) : starPos, MoveSeconds).RealTime();
    }
}

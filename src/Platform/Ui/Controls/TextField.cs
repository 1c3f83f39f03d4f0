namespace Tolvane.QV.Platform;

/// <summary>One line that the player writes. A tap takes the keys, enter or a tap elsewhere gives them back.</summary>
public sealed class TextField : Widget, IPress
{
    sealed class Watch : Component
    {
        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began && Node is TextField field && !field.Holds(touch)) field.Focused = false;
        }
    }

    static TextField? focused;
    readonly Label label;

    public TextField(string hint = "")
    {
        Hint = hint;
        (Height, Padding) = (96, new(28, 8));
        label = Add(new Label(hint, Style.Soft) { Align = 0, Fits = true });
        Add(new Watch());
    }

    public string Hint { get; }
    public int MaxLength { get; set; } = 40;
    public string Text
    {
        get;
        set
        {
            value = value.Length > MaxLength ? value[..MaxLength] : value;
            if (field == value) return;
            field = value;
            ShowText();
            Changed?.Invoke(value);
        }
    } = "";
    public Action<string>? Changed { get; set; }
    /// <summary>Enter was pressed.</summary>
    public Action<string>? Submitted { get; set; }

    public bool Focused
    {
        get => ReferenceEquals(focused, this);
        set
        {
            if (Focused == value) return;
            if (focused is { } old) { Input.Typed -= old.Type; focused = null; old.ShowText(); }
            if (value) { Input.Typed += Type; focused = this; }
            ShowText();
        }
    }

    void Type(char letter)
    {
        if (letter is '\r' or '\n') { Focused = false; Submitted?.Invoke(Text); }
        else if (letter != '\b') { if (!char.IsControl(letter)) Text += letter; }
        else if (Text.Length > 0) Text = Text[..^(Text.Length > 1 && char.IsLowSurrogate(Text[^1]) ? 2 : 1)];
    }
    void ShowText()
    {
        label.Literal = Text.Length > 0;
        label.Text = Text.Length > 0 || Focused ? Text : Hint;
        label.Look = Text.Length > 0 ? Style.Body : Style.Soft;
    }
    bool Holds(Touch touch) => Under(touch) is { } at && Area.Contains(at);
    void IPress.OnClick(Touch touch) => Focused = true;
    protected override void OnActivated(bool active)
    {
        base.OnActivated(active);
        if (!active) Focused = false;
    }

    protected override void OnDestroyed() => Focused = false;

    protected override Vector2 Measure(Vector2 room) => new(room.X, 80);
    protected override void Paint(Painter painter)
    {
        painter.Fill(Area, Focused ? "#F2AE2B" : "#D9BE94", 26);
        painter.Fill(Area.Grown(-5), Style.Pale, 21);
    }
    protected override void PaintOver(Painter painter)
    {
        if (!Focused || Time.Real % 1 > 0.5) return;
        var x = Padding.Left + Math.Min(Font.Width(Text, label.Look.Size), Inside.Width) + 3;
        painter.Fill(new(x, Size.Y * 0.25f, 4, Size.Y * 0.5f), Palette.Brown);
    }
}

namespace Tolvane.QV.Platform;

/// <summary>One line that the player writes. A tap takes the keys, enter or a tap elsewhere gives them back.</summary>
public sealed class TextField : Widget, IPress
{
    sealed class Watch : Component
    {
        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began && Node is TextField field && !field.Contains(touch))
                    field.Focused = false;
        }

        protected override void OnLateFrame()
        {
            if (Node is not TextField { Focused: true } field)
                return;
            Input.TextInputArea = new(
                field.PointToScreen(default),
                field.PointToScreen(field.Size) - field.PointToScreen(default)
            );
            field.UpdateLabel();
        }
    }

    static TextField? focused;
    readonly Label label;

    /// <summary>Before which letter the next one comes.</summary>
    int caret;

    /// <summary>The first half of a letter that arrives in two.</summary>
    string pendingSurrogate = "";

    public TextField(string hint = "")
    {
        Hint = hint;
        Height = 96;
        Padding = new(28, 8);
        label = Add(new Label(hint, Style.Soft) { Align = 0, ShrinksToFit = true });
        Add(new Watch());
    }

    public string Hint { get; }
    public int MaxLength { get; set; } = 40;
    public string Text
    {
        get;
        set
        {
            value = Start(value, MaxLength);
            if (field == value)
                return;
            field = value;
            caret = value.Length;
            UpdateLabel();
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
            if (Focused == value)
                return;
            Input.CompositionText = "";
            Input.TextInputArea = null;
            if (focused is { } old)
            {
                Input.CharacterTyped -= old.Type;
                focused = null;
                old.UpdateLabel();
            }
            if (value)
            {
                Input.CharacterTyped += Type;
                focused = this;
            }
            UpdateLabel();
        }
    }

    void Type(char letter)
    {
        switch (letter)
        {
            case '\r' or '\n':
                if (Submitted is not null)
                    Input.Consume(Key.Enter);
                Focused = false;
                Submitted?.Invoke(Text);
                break;
            case '\b':
                Replace(PreviousCaret, caret);
                break;
            case TextKey.Delete:
                Replace(caret, NextCaret);
                break;
            case TextKey.Left:
                caret = PreviousCaret;
                break;
            case TextKey.Right:
                caret = NextCaret;
                break;
            case TextKey.Home:
                caret = 0;
                break;
            case TextKey.End:
                caret = Text.Length;
                break;
            case TextKey.Paste:
                Insert(Device.Clipboard);
                break;
            case var _ when char.IsHighSurrogate(letter):
                pendingSurrogate = $"{letter}";
                break;
            default:
                Insert(pendingSurrogate + letter);
                pendingSurrogate = "";
                break;
        }
    }

    int PreviousCaret => Math.Max(0, caret - (caret > 1 && char.IsLowSurrogate(Text[caret - 1]) ? 2 : 1));
    int NextCaret => Math.Min(Text.Length, caret + (caret < Text.Length && char.IsHighSurrogate(Text[caret]) ? 2 : 1));

    /// <summary>As much of it as there is room for.</summary>
    void Insert(string more) =>
        Replace(
            caret,
            caret,
            Start(string.Concat(more.Where(static letter => !char.IsControl(letter))), MaxLength - Text.Length)
        );

    void Replace(int from, int to, string by = "")
    {
        Text = Text[..from] + by + Text[to..];
        caret = Math.Min(from + by.Length, Text.Length);
    }

    /// <summary>Never ends in the middle of a letter.</summary>
    static string Start(string text, int most) =>
        text.Length <= most ? text : text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];

    string DisplayedText => Focused ? Text.Insert(caret, Input.CompositionText) : Text;

    void UpdateLabel()
    {
        var shown = DisplayedText;
        label.Literal = shown.Length > 0;
        label.Text = shown.Length > 0 || Focused ? shown : Hint;
        label.TextStyle = shown.Length > 0 ? Style.Body : Style.Soft;
    }

    bool Contains(Touch touch) => GetLocalPosition(touch) is { } at && Area.Contains(at);

    void IPress.OnClick(Touch touch) => Focused = true;

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (!active)
            Focused = false;
    }

    protected override void OnDestroyed() => Focused = false;

    protected override Vector2 Measure(Vector2 room) => new(room.X, 80);

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area, Focused ? "#F2AE2B" : "#D9BE94", 26);
        painter.Fill(Area.Expanded(-5), Style.Pale, 21);
    }

    protected override void PaintOver(Painter painter)
    {
        if (!Focused)
            return;
        float X(int letters) =>
            Padding.Left + Font.MeasureWidth(DisplayedText.AsSpan(0, letters), label.TextStyle.Size) * label.TextScale;
        var from = X(caret);
        var to = X(caret + Input.CompositionText.Length);
        painter.Fill(new(from, Size.Y * 0.76f, to - from, 3), Palette.Brown);
        if (Time.RealNow % 1 < 0.5)
            painter.Fill(new(to + 3, Size.Y * 0.25f, 4, Size.Y * 0.5f), Palette.Brown);
    }
}

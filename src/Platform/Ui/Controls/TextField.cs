namespace Tolvane.QV.Platform;

/// <summary>
/// A text box for a single line. A tap gives it the keyboard focus. Enter or a tap elsewhere ends the input.
/// </summary>
public sealed class TextField : Widget, IPress
{
    /// <summary>
    /// The component that ends the input on taps elsewhere, and keeps the displayed text up to date while the player is
    /// typing.
    /// </summary>
    sealed class Watch : Component
    {
        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches)
                if (
                    touch.Phase == TouchPhase.Began
                    && Node is TextField field
                    && touch != field.focusingTouch
                    && !field.Contains(touch)
                )
                    field.IsFocused = false;
        }

        protected override void OnLateFrame()
        {
            if (Node is not TextField { IsFocused: true } field)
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

    /// <summary>The index in <see cref="Text"/> at which typed letters are inserted.</summary>
    int caret;

    /// <summary>
    /// The touch that gave the text field the focus, for example by opening its popup. A quick tap may still count as
    /// new in the same frame.
    /// </summary>
    Touch? focusingTouch;

    /// <summary>The first half of a character that arrives as a surrogate pair, or an empty string.</summary>
    string pendingSurrogate = "";

    /// <param name="placeholder">See <see cref="Placeholder"/>.</param>
    public TextField(string placeholder = "")
    {
        Placeholder = placeholder;
        Height = 96;
        Padding = new(28, 8);
        label = Add(new Label(placeholder, Style.Soft) { Align = 0, ShrinksToFit = true });
        Add(new Watch());
    }

    /// <summary>The localisation key of the text to show while the text field is empty and not focused.</summary>
    public string Placeholder { get; }

    /// <summary>The maximum length of <see cref="Text"/> in UTF-16 characters.</summary>
    public int MaxLength { get; set; } = 40;

    /// <summary>
    /// The entered text, without letters that an input method hasn't confirmed yet. Setting a different text calls
    /// <see cref="Changed"/>.
    /// </summary>
    public string Text
    {
        get;
        set
        {
            value = Truncate(value, MaxLength);
            if (field == value)
                return;
            field = value;
            caret = value.Length;
            UpdateLabel();
            Changed?.Invoke(value);
        }
    } = "";

    /// <summary>Called with the new text when it has changed.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called with the text when the player presses Enter.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>
    /// Whether typed letters are inserted into this text field. Setting it to true takes the keyboard focus from any
    /// other text field.
    /// </summary>
    public bool IsFocused
    {
        get => focused == this;
        set
        {
            if (IsFocused == value)
                return;
            Input.CompositionText = "";
            Input.TextInputArea = null;
            if (focused is { } old)
            {
                Input.CharacterTyped -= old.HandleCharacter;
                focused = null;
                old.UpdateLabel();
            }
            if (value)
            {
                Input.CharacterTyped += HandleCharacter;
                focused = this;
                focusingTouch = Input.Touches.LastOrDefault();
            }
            UpdateLabel();
        }
    }

    /// <summary>
    /// Inserts a typed character into the text, or performs the action of an editing key, such as Backspace.
    /// </summary>
    void HandleCharacter(char character)
    {
        switch (character)
        {
            case '\r' or '\n':
                if (Submitted is not null)
                    Input.ConsumeKeyPress(Key.Enter);
                IsFocused = false;
                Submitted?.Invoke(Text);
                break;
            case '\b':
                Replace(PreviousCaret, caret);
                break;
            case EditingKey.Delete:
                Replace(caret, NextCaret);
                break;
            case EditingKey.Left:
                caret = PreviousCaret;
                break;
            case EditingKey.Right:
                caret = NextCaret;
                break;
            case EditingKey.Home:
                caret = 0;
                break;
            case EditingKey.End:
                caret = Text.Length;
                break;
            case EditingKey.Paste:
                Insert(Device.Clipboard);
                break;
            case var _ when char.IsHighSurrogate(character):
                pendingSurrogate = $"{character}";
                break;
            default:
                Insert(pendingSurrogate + character);
                pendingSurrogate = "";
                break;
        }
    }

    int PreviousCaret => Math.Max(0, caret - (caret > 1 && char.IsLowSurrogate(Text[caret - 1]) ? 2 : 1));
    int NextCaret => Math.Min(Text.Length, caret + (caret < Text.Length && char.IsHighSurrogate(Text[caret]) ? 2 : 1));

    /// <summary>Inserts a text at the caret, shortened to the remaining space and without control characters.</summary>
    void Insert(string text) =>
        Replace(
            caret,
            caret,
            Truncate(string.Concat(text.Where(static letter => !char.IsControl(letter))), MaxLength - Text.Length)
        );

    /// <summary>
    /// Replaces the characters from <paramref name="startIndex"/> up to, but not including,
    /// <paramref name="endIndex"/>. Then moves the caret to the end of the replacement.
    /// </summary>
    void Replace(int startIndex, int endIndex, string replacement = "")
    {
        Text = Text[..startIndex] + replacement + Text[endIndex..];
        caret = Math.Min(startIndex + replacement.Length, Text.Length);
    }

    /// <summary>
    /// Returns at most the first <paramref name="maxLength"/> UTF-16 characters of a string. A surrogate pair is never
    /// split, so the result can be one character shorter.
    /// </summary>
    static string Truncate(string text, int maxLength) =>
        text.Length <= maxLength
            ? text
            : text[..(maxLength > 0 && char.IsHighSurrogate(text[maxLength - 1]) ? maxLength - 1 : maxLength)];

    /// <summary>The displayed text, including letters that an input method hasn't confirmed yet.</summary>
    string DisplayedText => IsFocused ? Text.Insert(caret, Input.CompositionText) : Text;

    void UpdateLabel()
    {
        var displayedText = DisplayedText;
        label.IsLiteral = displayedText.Length > 0;
        label.Text = displayedText.Length > 0 || IsFocused ? displayedText : Placeholder;
        label.TextStyle = displayedText.Length > 0 ? Style.Body : Style.Soft;
    }

    bool Contains(Touch touch) => GetLocalPosition(touch) is { } position && Area.Contains(position);

    void IPress.OnClick(Touch touch) => IsFocused = true;

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (!active)
            IsFocused = false;
    }

    protected override void OnDestroyed() => IsFocused = false;

    protected override Vector2 Measure(Vector2 availableSize) => new(availableSize.X, 80);

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area, IsFocused ? "#F2AE2B" : "#D9BE94", 26);
        painter.Fill(Area.Expanded(-5), Style.PaleCream, 21);
    }

    protected override void PaintOver(Painter painter)
    {
        if (!IsFocused)
            return;
        float X(int letters) =>
            Padding.Left + Font.MeasureWidth(DisplayedText.AsSpan(0, letters), label.TextStyle.Size) * label.TextScale;
        var from = X(caret);
        var to = X(caret + Input.CompositionText.Length);
        painter.Fill(new(from, Size.Y * 0.76f, to - from, 3), Palette.Brown);
        if (Time.RealSeconds % 1 < 0.5)
            painter.Fill(new(to + 3, Size.Y * 0.25f, 4, Size.Y * 0.5f), Palette.Brown);
    }
}

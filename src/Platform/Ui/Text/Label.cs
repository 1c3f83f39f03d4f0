namespace Tolvane.QV.Platform;

/// <summary>
/// A text in the player's language. It can contain tags for colours, sizes and icons, see <see cref="Markup"/>.
/// </summary>
public class Label : Widget
{
    List<Run>? runs;
    string language = "";
    TextBlock? arrangedText;

    /// <summary>The available height for which <see cref="arrangedText"/> was created.</summary>
    float arrangedHeight;
    Tween? gainAnimation;

    /// <param name="text">See <see cref="Text"/>.</param>
    /// <param name="style">The text style, or null for <see cref="Style.Body"/>.</param>
    public Label(string text = "", TextStyle? style = null)
    {
        Text = text;
        TextStyle = style ?? Style.Body;
    }

    /// <summary>The localisation key of the text. If there is no such key, the string itself is shown.</summary>
    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            InvalidateText();
        }
    } = "";

    /// <summary>The values for the placeholders {0}, {1} and so on in the text.</summary>
    public object[] Values
    {
        get;
        set
        {
            field = value;
            InvalidateText();
        }
    } = [];

    /// <summary>Sets <see cref="Text"/> and the <see cref="Values"/> for its placeholders.</summary>
    public void SetText(string textKey, params object[] values)
    {
        Text = textKey;
        Values = values;
    }

    /// <summary>
    /// Whether to show <see cref="Text"/> unchanged, without looking up a key or reading tags. Set it for names that
    /// players have chosen.
    /// </summary>
    public bool IsLiteral
    {
        get;
        set
        {
            field = value;
            InvalidateText();
        }
    }

    public TextStyle TextStyle
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            arrangedText = null;
            InvalidateLayout();
        }
    }
    public Color Color
    {
        get => TextStyle.Color;
        set => TextStyle = TextStyle with { Color = value };
    }

    /// <summary>
    /// Plays a short animation that shows that the number in the label has grown. The text starts in
    /// <paramref name="highlightColor"/> and returns to <paramref name="normalColor"/>. Does nothing if the animation is
    /// still playing.
    /// </summary>
    public void AnimateGain(Color highlightColor, Color normalColor)
    {
        // Held buttons buy many levels per second. The number would tremble if each of them restarted the animation.
        if (gainAnimation is { IsDone: false })
            return;
        // Letters that grow by more than 15% are rendered again and would disappear for a moment.
        this.Punch(0.15f, 0.5f).InRealTime();
        gainAnimation = Tween
            .Custom(this, 0.5f, u => Color = Color.Mix(highlightColor, normalColor, u))
            .Eased(Ease.InQuad)
            .InRealTime();
    }

    /// <summary>The horizontal alignment of the text, from 0 for left to 1 for right.</summary>
    public float Align
    {
        get;
        set
        {
            field = value;
            arrangedText = null;
            InvalidateLayout();
        }
    } = 0.5f;

    /// <summary>The vertical alignment of the text, from 0 for the top to 1 for the bottom.</summary>
    public float VerticalAlign { get; set; } = 0.5f;

    /// <summary>
    /// Whether to shrink the text until it fits on one line. If the text would become too small to read, it is split
    /// into two lines, provided that the label is tall enough.
    /// </summary>
    public bool ShrinksToFit
    {
        get;
        set
        {
            field = value;
            arrangedText = null;
            InvalidateLayout();
        }
    }

    /// <summary>
    /// Whether to use two lines, and request the height for them, as soon as a single line would have to shrink a lot.
    /// Has an effect only if <see cref="ShrinksToFit"/> is true.
    /// </summary>
    public bool PrefersTwoLines
    {
        get;
        set
        {
            field = value;
            arrangedText = null;
            InvalidateLayout();
        }
    }

    /// <summary>
    /// The number of letters to show, for text that appears letter by letter. By default, all letters are shown. The
    /// line breaks don't change while the text appears.
    /// </summary>
    public int VisibleLetterCount { get; set; } = int.MaxValue;

    /// <summary>The text in the player's language, including its tags.</summary>
    public string DisplayedText =>
        IsLiteral ? Text
        : Values.Length == 0 ? Texts.Localize(Text)
        : Texts.Localize(Text, Values);

    void InvalidateText()
    {
        runs = null;
        arrangedText = null;
        InvalidateLayout();
    }

    /// <summary>The parts of the displayed text, each with a single text style.</summary>
    List<Run> Runs => runs ??= IsLiteral ? [new(Text)] : Markup.Parse(DisplayedText);

    protected override Vector2 Measure(Vector2 availableSize)
    {
        if (!ShrinksToFit)
            return LayOut(availableSize).Size;
        // In a column, the available height includes the space of the widgets below. A second line would push them out.
        if (!PrefersTwoLines)
            availableSize.Y = Math.Min(availableSize.Y, TextBlock.GetLineHeight(Runs, TextStyle.Size));
        return Vector2.Min(LayOut(availableSize).Size, availableSize);
    }

    /// <summary>
    /// Returns the text, broken into lines so that it fits into <paramref name="availableSize"/>. The last result is
    /// cached.
    /// </summary>
    TextBlock LayOut(Vector2 availableSize)
    {
        if (language != Texts.Language)
        {
            language = Texts.Language;
            runs = null;
            arrangedText = null;
        }
        if (
            arrangedText is { } cached
            && (
                (cached.AvailableWidth == availableSize.X && (!ShrinksToFit || arrangedHeight == availableSize.Y))
                || (!cached.IsWrapped && cached.Size.X <= availableSize.X + 0.5f)
            )
        )
            return arrangedText;
        arrangedHeight = availableSize.Y;
        return arrangedText = ShrinksToFit
            ? TextBlock.CreateFitted(Runs, TextStyle.Size, availableSize, Align, PrefersTwoLines)
            : TextBlock.CreateBalanced(Runs, TextStyle.Size, availableSize.X, Align);
    }

    /// <summary>Returns whether the text needs more than one line in an area of the given size.</summary>
    private protected bool WrapsIn(Vector2 availableSize) => LayOut(availableSize).IsWrapped;

    /// <summary>
    /// The scale at which the text fits into the label. At 1, it has the font size of <see cref="TextStyle"/>.
    /// </summary>
    internal float FittingScale => ShrinksToFit ? LayOut(ContentArea.Size).GetScale(ContentArea.Size) : 1;

    /// <summary>The upper limit of <see cref="TextScale"/>, which <see cref="EqualizeTextSizes"/> sets.</summary>
    float MaxTextScale { get; set; } = 1;

    /// <summary>
    /// Shrinks the labels inside a widget to the same scale, so that the text of each label fits. Labels with different
    /// font sizes don't affect each other. Labels without <see cref="ShrinksToFit"/> stay unchanged.
    /// </summary>
    internal static void EqualizeTextSizes(Widget container)
    {
        foreach (
            var labels in container
                .FindAll<Label>()
                .Where(static label => label.ShrinksToFit && label.ActiveInHierarchy && label.Text.Length > 0)
                .GroupBy(static label => label.TextStyle.Size)
        )
        {
            var limit = labels.Min(static label => label.FittingScale);
            foreach (var label in labels)
                label.MaxTextScale = limit;
        }
    }

    /// <summary>The scale at which the text is drawn. At 1, it has the font size of <see cref="TextStyle"/>.</summary>
    public float TextScale => Math.Min(MaxTextScale, FittingScale);

    /// <summary>The area that the text covers, in the widget's own coordinates.</summary>
    public Rect TextArea
    {
        get
        {
            var size = LayOut(ContentArea.Size).Size * TextScale;
            var corner = ContentArea.MinCorner + (ContentArea.Size - size) * new Vector2(Align, VerticalAlign);
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    protected override void Paint(Painter painter)
    {
        if (Text.Length == 0)
            return;
        var text = LayOut(ContentArea.Size);
        painter.Transform =
            Matrix3x2.CreateScale(TextScale) * Matrix3x2.CreateTranslation(TextArea.MinCorner) * painter.Transform;
        if (VisibleLetterCount < int.MaxValue)
        {
            PaintVisibleLetters(painter, text);
            return;
        }
        foreach (var piece in text.Pieces)
            Paint(painter, piece, TextStyle.OutlineWidth);
        // An outline may cover a part of the previous piece, so draw all letters again on top.
        if (TextStyle.HasOutline && text.Pieces.Count > 1)
            foreach (var piece in text.Pieces)
                if (piece.Run.Icon < 0)
                    Paint(painter, piece, 0);
    }

    void PaintVisibleLetters(Painter painter, TextBlock text)
    {
        var remaining = VisibleLetterCount;
        foreach (var piece in text.Pieces)
        {
            if (remaining <= 0)
                return;
            Paint(
                painter,
                piece with
                {
                    Text = piece.Text[..Math.Min(remaining, piece.Text.Length)],
                },
                TextStyle.OutlineWidth
            );
            remaining -= Math.Max(1, piece.Text.Length);
        }
    }

    void Paint(Painter painter, in Piece piece, float outlineWidth)
    {
        if (piece.Run.Icon is >= 0 and var icon)
        {
            if (icon < Icons.Inline.Count)
                painter.DrawIcon(
                    Icons.Inline[icon],
                    piece.Position + new Vector2(piece.Width / 2, -piece.Size * Font.CapHeight / 2),
                    piece.Width * 0.94f
                );
            return;
        }
        var color = piece.Run.Color ?? TextStyle.Color;
        painter.DrawText(piece.Text, piece.Position, new(piece.Size, color, outlineWidth));
        if (piece.Run.IsStrikethrough)
            painter.Fill(
                new(piece.Position.X, piece.Position.Y - piece.Size * 0.4f, piece.Width, piece.Size * 0.09f),
                color
            );
    }
}

namespace Tolvane.QV.Platform;

/// <summary>
/// Text: a term, shown in the player's language and again when that changes, or any other text as it stands.
/// Tags in it colour it and place icons (see <see cref="Markup"/>).
/// </summary>
public class Label : Widget
{
    List<Run>? runs;
    string language = "";
    TextBlock? block;

    /// <summary>Of the room for which a text that fits was laid.</summary>
    float height;

    public Label(string text = "", TextStyle? look = null)
    {
        Text = text;
        TextStyle = look ?? Style.Body;
    }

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

    /// <summary>Fill the places {0}, {1} ... of the text.</summary>
    public object[] Values
    {
        get;
        set
        {
            field = value;
            InvalidateText();
        }
    } = [];

    /// <summary>Shows the text letter by letter: names that players chose.</summary>
    public bool Literal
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
            block = null;
            InvalidateLayout();
        }
    }
    public Color Color
    {
        get => TextStyle.Color;
        set => TextStyle = TextStyle with { Color = value };
    }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float Align
    {
        get;
        set
        {
            field = value;
            block = null;
            InvalidateLayout();
        }
    } = 0.5f;

    /// <summary>The same from top to bottom.</summary>
    public float VerticalAlign { get; set; } = 0.5f;

    /// <summary>Makes the letters smaller until the text fits into one line. Only in a place that is higher anyway a second line comes before letters that nobody can read.</summary>
    public bool ShrinksToFit
    {
        get;
        set
        {
            field = value;
            block = null;
            InvalidateLayout();
        }
    }

    /// <summary>Lets a text that <see cref="ShrinksToFit"/> ask for room for a second line, and take it sooner.</summary>
    public bool PrefersTwoLines
    {
        get;
        set
        {
            field = value;
            block = null;
            InvalidateLayout();
        }
    }

    /// <summary>How many letters are there yet, of a text that is being spoken. Its lines are those of the whole text.</summary>
    public int VisibleLetters { get; set; } = int.MaxValue;

    /// <summary>What the player reads, tags included.</summary>
    public string DisplayedText =>
        Literal ? Text
        : Values.Length == 0 ? Texts.Localize(Text)
        : Texts.Localize(Text, Values);

    void InvalidateText()
    {
        runs = null;
        block = null;
        InvalidateLayout();
    }

    List<Run> Runs => runs ??= Literal ? [new(Text)] : Markup.Parse(DisplayedText);

    protected override Vector2 Measure(Vector2 room)
    {
        if (!ShrinksToFit)
            return LayOut(room).Size;
        // In a column there always seems to be room for a second line, but it would push others out.
        if (!PrefersTwoLines)
            room.Y = Math.Min(room.Y, TextBlock.GetLineHeight(Runs, TextStyle.Size));
        return Vector2.Min(LayOut(room).Size, room);
    }

    TextBlock LayOut(Vector2 room)
    {
        if (language != Texts.Language)
        {
            language = Texts.Language;
            runs = null;
            block = null;
        }
        if (
            block is { } known
            && (
                known.AvailableWidth == room.X && (!ShrinksToFit || height == room.Y)
                || !known.Wrapped && known.Size.X <= room.X + 0.5f
            )
        )
            return block;
        height = room.Y;
        return block = ShrinksToFit
            ? TextBlock.CreateFitted(Runs, TextStyle.Size, room, Align, PrefersTwoLines)
            : TextBlock.CreateBalanced(Runs, TextStyle.Size, room.X, Align);
    }

    private protected bool WrapsIn(Vector2 room) => LayOut(room).Wrapped;

    /// <summary>How small the letters must become to fit: 1 is the size of the look.</summary>
    internal float FittingScale => ShrinksToFit ? LayOut(ContentArea.Size).GetScale(ContentArea.Size) : 1;
    float MaxScale { get; set; } = 1;

    /// <summary>Gives all words of a row that have the same look the size of the one which fits worst.</summary>
    internal static void EqualizeTextSizes(Widget row)
    {
        foreach (
            var alike in row.FindAll<Label>()
                .Where(static label => label.ShrinksToFit && label.ActiveInHierarchy && label.Text.Length > 0)
                .GroupBy(static label => label.TextStyle.Size)
        )
        {
            var limit = alike.Min(static label => label.FittingScale);
            foreach (var label in alike)
                label.MaxScale = limit;
        }
    }

    public float TextScale => Math.Min(MaxScale, FittingScale);

    /// <summary>Where they lie, in its own coordinates.</summary>
    public Rect TextArea
    {
        get
        {
            var size = LayOut(ContentArea.Size).Size * TextScale;
            var corner = ContentArea.Corner + (ContentArea.Size - size) * new Vector2(Align, VerticalAlign);
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    protected override void Paint(Painter painter)
    {
        if (Text.Length == 0)
            return;
        var text = LayOut(ContentArea.Size);
        painter.Transform =
            Matrix3x2.CreateScale(TextScale) * Matrix3x2.CreateTranslation(TextArea.Corner) * painter.Transform;
        if (VisibleLetters < int.MaxValue)
        {
            PaintVisibleLetters(painter, text);
            return;
        }
        foreach (var piece in text.Pieces)
            Paint(painter, piece, TextStyle.OutlineWidth);
        // No letter may lie under its neighbour's edge.
        if (TextStyle.HasOutline && text.Pieces.Count > 1)
            foreach (var piece in text.Pieces)
                if (piece.Run.Icon < 0)
                    Paint(painter, piece, 0);
    }

    void PaintVisibleLetters(Painter painter, TextBlock text)
    {
        var left = VisibleLetters;
        foreach (var piece in text.Pieces)
        {
            if (left <= 0)
                return;
            Paint(
                painter,
                piece with
                {
                    Text = piece.Text[..Math.Min(left, piece.Text.Length)],
                },
                TextStyle.OutlineWidth
            );
            left -= Math.Max(1, piece.Text.Length);
        }
    }

    void Paint(Painter painter, in Piece piece, float edge)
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
        painter.DrawText(piece.Text, piece.Position, new(piece.Size, color, edge));
        if (piece.Run.IsStrikethrough)
            painter.Fill(
                new(piece.Position.X, piece.Position.Y - piece.Size * 0.4f, piece.Width, piece.Size * 0.09f),
                color
            );
    }
}

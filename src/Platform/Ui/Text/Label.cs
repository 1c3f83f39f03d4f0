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

    public Label(string text = "", TextLook? look = null)
    {
        Text = text;
        Look = look ?? Style.Body;
    }

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            Changed();
        }
    } = "";

    /// <summary>Fill the places {0}, {1} ... of the text.</summary>
    public object[] Values
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = [];

    /// <summary>Shows the text letter by letter: names that players chose.</summary>
    public bool Literal
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    public TextLook Look
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            block = null;
            Relayout();
        }
    }
    public Color Color
    {
        get => Look.Color;
        set => Look = Look with { Color = value };
    }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float Align
    {
        get;
        set
        {
            field = value;
            block = null;
            Relayout();
        }
    } = 0.5f;

    /// <summary>The same from top to bottom.</summary>
    public float AlignDown { get; set; } = 0.5f;

    /// <summary>Makes the letters smaller until the text fits into one line. Only in a place that is higher anyway a second line comes before letters that nobody can read.</summary>
    public bool Fits
    {
        get;
        set
        {
            field = value;
            block = null;
            Relayout();
        }
    }

    /// <summary>Lets a text that <see cref="Fits"/> ask for room for a second line, and take it sooner.</summary>
    public bool InTwo
    {
        get;
        set
        {
            field = value;
            block = null;
            Relayout();
        }
    }

    /// <summary>How many letters are there yet, of a text that is being spoken. Its lines are those of the whole text.</summary>
    public int Spoken { get; set; } = int.MaxValue;

    /// <summary>What the player reads, tags included.</summary>
    public string Shown =>
        Literal ? Text
        : Values.Length == 0 ? Texts.Of(Text)
        : Texts.Of(Text, Values);

    void Changed()
    {
        runs = null;
        block = null;
        Relayout();
    }

    List<Run> Runs => runs ??= Literal ? [new(Text)] : Markup.Parse(Shown);

    protected override Vector2 Measure(Vector2 room)
    {
        if (!Fits)
            return Lay(room).Size;
        // In a column there always seems to be room for a second line, but it would push others out.
        if (!InTwo)
            room.Y = Math.Min(room.Y, TextBlock.OneLine(Runs, Look.Size));
        return Vector2.Min(Lay(room).Size, room);
    }

    TextBlock Lay(Vector2 room)
    {
        if (language != Texts.Language)
        {
            language = Texts.Language;
            runs = null;
            block = null;
        }
        if (
            block is { } known
            && (known.Room == room.X && (!Fits || height == room.Y) || !known.Wrapped && known.Size.X <= room.X + 0.5f)
        )
            return block;
        height = room.Y;
        return block = Fits
            ? TextBlock.Fitted(Runs, Look.Size, room, Align, InTwo)
            : TextBlock.Balanced(Runs, Look.Size, room.X, Align);
    }

    private protected bool WrapsIn(Vector2 room) => Lay(room).Wrapped;

    /// <summary>How small the letters must become to fit: 1 is the size of the look.</summary>
    internal float Fitting => Fits ? Lay(Inside.Size).Scaling(Inside.Size) : 1;
    float Limit { get; set; } = 1;

    /// <summary>Gives all words of a row that have the same look the size of the one which fits worst.</summary>
    internal static void Even(Widget row)
    {
        foreach (
            var alike in row.FindAll<Label>()
                .Where(static label => label.Fits && label.ActiveInHierarchy && label.Text.Length > 0)
                .GroupBy(static label => label.Look.Size)
        )
        {
            var limit = alike.Min(static label => label.Fitting);
            foreach (var label in alike)
                label.Limit = limit;
        }
    }

    public float Scaling => Math.Min(Limit, Fitting);

    /// <summary>Where they lie, in its own coordinates.</summary>
    public Rect Written
    {
        get
        {
            var size = Lay(Inside.Size).Size * Scaling;
            var corner = Inside.Corner + (Inside.Size - size) * new Vector2(Align, AlignDown);
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    protected override void Paint(Painter painter)
    {
        if (Text.Length == 0)
            return;
        var text = Lay(Inside.Size);
        painter.Place = Matrix3x2.CreateScale(Scaling) * Matrix3x2.CreateTranslation(Written.Corner) * painter.Place;
        if (Spoken < int.MaxValue)
        {
            PaintSpoken(painter, text);
            return;
        }
        foreach (var piece in text.Pieces)
            Paint(painter, piece, Look.Edge);
        // No letter may lie under its neighbour's edge.
        if (Look.Edged && text.Pieces.Count > 1)
            foreach (var piece in text.Pieces)
                if (piece.Run.Icon < 0)
                    Paint(painter, piece, 0);
    }

    void PaintSpoken(Painter painter, TextBlock text)
    {
        var left = Spoken;
        foreach (var piece in text.Pieces)
        {
            if (left <= 0)
                return;
            Paint(painter, piece with { Text = piece.Text[..Math.Min(left, piece.Text.Length)] }, Look.Edge);
            left -= Math.Max(1, piece.Text.Length);
        }
    }

    void Paint(Painter painter, in Piece piece, float edge)
    {
        if (piece.Run.Icon is >= 0 and var icon)
        {
            if (icon < Signs.Inline.Count)
                painter.Sign(
                    Signs.Inline[icon],
                    piece.At + new Vector2(piece.Width / 2, -piece.Size * Font.CapHeight / 2),
                    piece.Width * 0.94f
                );
            return;
        }
        var color = piece.Run.Color ?? Look.Color;
        painter.Text(piece.Text, piece.At, new(piece.Size, color, edge));
        if (piece.Run.Struck)
            painter.Fill(new(piece.At.X, piece.At.Y - piece.Size * 0.4f, piece.Width, piece.Size * 0.09f), color);
    }
}

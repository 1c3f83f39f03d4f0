namespace Tolvane.QV.Platform;

/// <summary>What stands where: a word or an icon, its left end on the base line.</summary>
readonly record struct Piece(Run Run, string Text, Vector2 Position, float Width, float Size);

/// <summary>Runs of text broken into lines. Made once for each change of text or width.</summary>
sealed class TextBlock
{
    const float LineHeight = 1.28f;
    const float IconSize = 1.24f;

    /// <summary>A paragraph's last line that is shorter than this part of the others looks lost; narrower lines give it company, down to a limit.</summary>
    const float Lonely = 0.3f,
        Narrower = 0.95f,
        Narrowest = 0.6f,
        Small = 0.7f;

    /// <summary>Lines are higher than their letters, and may stand out a little.</summary>
    const float Higher = 1.05f;

    readonly List<Piece> pieces = [];
    readonly float fontSize;
    readonly float align;
    float x;
    float width;
    int lineStart;

    public List<Piece> Pieces => pieces;
    public Vector2 Size { get; private set; }
    public float AvailableWidth { get; private init; }
    public bool Wrapped { get; private set; }

    /// <summary>Lines in which no word stands alone at the end.</summary>
    public static TextBlock CreateBalanced(List<Run> runs, float fontSize, float room, float align)
    {
        var first = new TextBlock(runs, fontSize, room, align);
        if (!first.HasShortLastLine)
            return first;
        for (var narrow = room * Narrower; narrow > room * Narrowest; narrow *= Narrower)
        {
            var next = new TextBlock(runs, fontSize, narrow, align) { AvailableWidth = room };
            if (next.lines.Count > first.lines.Count)
                break;
            if (!next.HasShortLastLine)
                return next;
        }
        return first;
    }

    /// <summary>One line, or two of about the same length where it would become too small to read, and with <paramref name="inTwo"/> already where it would have to shrink a lot.</summary>
    public static TextBlock CreateFitted(List<Run> runs, float fontSize, Vector2 room, float align, bool inTwo)
    {
        var whole = new TextBlock(runs, fontSize, float.MaxValue, align) { AvailableWidth = room.X };
        if (room.X >= whole.width * Math.Max(inTwo ? Small : 0, Style.MinReadableSize / fontSize))
            return whole;
        for (var half = whole.width / 2; half < whole.width; half /= Narrower)
            if (new TextBlock(runs, fontSize, half, align) { AvailableWidth = room.X } is { lines.Count: 2 } two)
                return two.GetScale(room) > whole.GetScale(room) ? two : whole;
        return whole;
    }

    public static float GetLineHeight(List<Run> runs, float fontSize) =>
        new TextBlock(runs, fontSize, float.MaxValue, 0).Size.Y;

    /// <summary>How small it must become for a room: 1 is as it was laid.</summary>
    public float GetScale(Vector2 room) => Math.Min(1, Math.Min(room.X / Size.X, room.Y * Higher / Size.Y));

    bool HasShortLastLine => lines.Exists(line => line.IsRest && line.Width < width * Lonely);

    public TextBlock(List<Run> runs, float fontSize, float room, float align)
    {
        this.fontSize = fontSize;
        this.align = align;
        AvailableWidth = room;
        foreach (var run in runs)
            Add(run);
        EndLine();
        AlignLines();
    }

    void Add(Run run)
    {
        var size = (run.Size ?? fontSize) * run.Scale;
        if (run.Icon >= 0)
        {
            AddPiece(run, "", size, size * IconSize);
            return;
        }
        var text = run.Text;
        for (int start = 0, end; start < text.Length; start = end)
        {
            if (text[start] == '\n')
            {
                EndLine();
                end = start + 1;
                continue;
            }
            for (
                end = start + 1;
                end < text.Length
                    && text[end] != '\n'
                    && (!CanBreak(text, end) || end == 1 && text[0] == ' ' && EndsWithIcon);

            )
                end++;
            var word = text[start..end];
            AddPiece(run, word, size, Font.MeasureWidth(word, size));
        }
    }

    /// <summary>The amount behind it belongs to it: both go into the next line together.</summary>
    bool EndsWithIcon => pieces.Count > lineStart && pieces[^1].Run.Icon >= 0;

    void AddPiece(Run run, string word, float size, float wide)
    {
        if (x > 0 && x + wide - (word.EndsWith(' ') ? Font.MeasureWidth(" ", size) : 0) > AvailableWidth + 0.5f)
        {
            Piece? taken = EndsWithIcon && word is [' ', _, ..] && pieces.Count > lineStart + 1 ? pieces[^1] : null;
            if (taken is not null)
            {
                x = taken.Value.Position.X;
                pieces.RemoveAt(pieces.Count - 1);
            }
            EndLine(wraps: true);
            Wrapped = true;
            if (taken is { } sign)
                AddPiece(sign.Run, "", sign.Size, sign.Width);
        }
        // Neighbours of the same look are painted as one, so that letters keep their distances.
        if (pieces.Count > lineStart && run.Icon < 0 && pieces[^1] is var last && last.Run == run)
            pieces[^1] = last with { Text = last.Text + word, Width = last.Width + wide };
        else
            pieces.Add(new(run, word, new(x, 0), wide, size));
        x += wide;
    }

    /// <param name="wraps">The words go on in the next line.</param>
    void EndLine(bool wraps = false)
    {
        var tallest = pieces.Count == lineStart ? fontSize : 0;
        for (var i = lineStart; i < pieces.Count; i++)
            tallest = Math.Max(tallest, pieces[i].Size);
        var baseLine = Size.Y + tallest * (LineHeight + Font.CapHeight) / 2;
        for (var i = lineStart; i < pieces.Count; i++)
        {
            var p = pieces[i];
            pieces[i] = p with { Position = new(p.Position.X, baseLine - (p.Run.IsSuperscript ? tallest * 0.35f : 0)) };
        }
        if (pieces.Count > lineStart && pieces[^1] is { Run.Icon: < 0 } end && end.Text.EndsWith(' '))
            x -= Font.MeasureWidth(" ", end.Size);
        lines.Add((lineStart, x, goesOn && !wraps));
        goesOn = wraps;
        width = Math.Max(width, x);
        Size = new(width, Size.Y + tallest * LineHeight);
        x = 0;
        lineStart = pieces.Count;
    }

    /// <summary>The last line of a paragraph that needed several is its rest.</summary>
    readonly List<(int Start, float Width, bool IsRest)> lines = [];
    bool goesOn;

    /// <summary>Lines lie left, in the middle or right within the widest one.</summary>
    void AlignLines()
    {
        for (var l = 0; l < lines.Count; l++)
        for (var i = lines[l].Start; i < (l + 1 < lines.Count ? lines[l + 1].Start : pieces.Count); i++)
            pieces[i] = pieces[i] with
            {
                Position = pieces[i].Position + new Vector2((width - lines[l].Width) * align, 0),
            };
    }

    /// <summary>
    /// Whether a line may end before this letter: at blanks, hyphens and hidden marks, and in scripts without blanks anywhere but before
    /// closing and after opening letters. Words in katakana stay whole, and so does an ending of one kana; beside kana, which tell Japanese
    /// from Chinese, also words in ideographs with the ending that follows.
    /// </summary>
    static bool CanBreak(string text, int at)
    {
        var before = text[at - 1];
        var after = text[at];
        if (after == ' ')
            return false;
        if (before is ' ' or Grapheme.BreakOpportunity)
            return true;
        if (before == '-')
            return char.IsLetter(after);
        if (
            IsKatakana(after) && IsKatakana(before)
            || IsKana(after) && (at + 1 == text.Length || Ends.Contains(text[at + 1]))
        )
            return false;
        if (
            IsIdeograph(before)
            && (IsIdeograph(after) || IsKana(after) && !IsKatakana(after))
            && text.AsSpan().ContainsAnyInRange('\u3041', '\u30FF')
        )
            return false;
        return (IsFullWidth(before) || IsFullWidth(after)) && !Closing.Contains(after) && !Opening.Contains(before);
    }

    const string Closing = "，。！？、；：）】》」』”’…,.!?;:)%]・ー〜々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    const string Opening = "（【《「『“‘([";
    const string Ends = "，。！？、；：）】》」』”’…,.!?;:)% \n";

    static bool IsKana(char c) => c is >= '\u3041' and <= '\u30FF';

    static bool IsIdeograph(char c) => c is >= '\u4E00' and <= '\u9FFF';

    static bool IsKatakana(char c) => c is >= '\u30A1' and <= '\u30FA' or 'ー';

    static bool IsFullWidth(char c) =>
        c is >= '\u2E80' and <= '\uABFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFF60';
}

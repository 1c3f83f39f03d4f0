namespace Tolvane.QV.Platform;

/// <summary>A part of a line with a single style, which is drawn at once.</summary>
/// <param name="Text">The text, or an empty string for an icon.</param>
/// <param name="Position">The left end of the piece on the baseline.</param>
readonly record struct Piece(Run Run, string Text, Vector2 Position, float Width, float Size);

/// <summary>A text that is broken into lines.</summary>
sealed class TextBlock
{
    const float LineHeight = 1.28f;
    const float IconSize = 1.24f;

    /// <summary>
    /// Fractions that control the line breaks in <see cref="CreateBalanced"/> and <see cref="CreateFitted"/>.
    /// </summary>
    const float MinLastLineRatio = 0.3f,
        NarrowingStep = 0.95f,
        MinNarrowing = 0.6f,
        MinPreferredScale = 0.7f;

    /// <summary>
    /// The factor by which a text may exceed the available height. Lines include some empty space, so the letters still
    /// fit.
    /// </summary>
    const float HeightTolerance = 1.05f;

    readonly List<Piece> pieces = [];
    readonly float fontSize;
    readonly float align;
    float lineWidth;
    float width;
    int lineStart;

    /// <summary>The words and icons of all lines, with their positions.</summary>
    public List<Piece> Pieces => pieces;

    /// <summary>The width of the longest line and the total height, in canvas units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>
    /// The maximum width of a line in canvas units. A line that is still wider must be drawn at the scale that
    /// <see cref="GetScale"/> returns.
    /// </summary>
    public float AvailableWidth { get; private init; }

    /// <summary>Whether at least one line was too long and had to be wrapped.</summary>
    public bool IsWrapped { get; private set; }

    /// <summary>
    /// Breaks text into lines of at most <paramref name="availableWidth"/>. If the last line would contain only a short
    /// word, the other lines are made shorter to fill it. <paramref name="align"/> is the horizontal alignment, from 0
    /// for left to 1 for right.
    /// </summary>
    public static TextBlock CreateBalanced(List<Run> runs, float fontSize, float availableWidth, float align)
    {
        var first = new TextBlock(runs, fontSize, availableWidth, align);
        if (!first.HasShortLastLine)
            return first;
        for (
            var narrowWidth = availableWidth * NarrowingStep;
            narrowWidth > availableWidth * MinNarrowing;
            narrowWidth *= NarrowingStep
        )
        {
            var next = new TextBlock(runs, fontSize, narrowWidth, align) { AvailableWidth = availableWidth };
            if (next.lines.Count > first.lines.Count)
                break;
            if (!next.HasShortLastLine)
                return next;
        }
        return first;
    }

    /// <summary>
    /// Creates a single line of text, to be drawn at the scale that <see cref="GetScale"/> returns. If it would become
    /// too small to read, the text is split into two lines instead. With <paramref name="prefersTwoLines"/>, it is
    /// split earlier. <paramref name="align"/> is the horizontal alignment, from 0 for left to 1 for right.
    /// </summary>
    public static TextBlock CreateFitted(
        List<Run> runs,
        float fontSize,
        Vector2 availableSize,
        float align,
        bool prefersTwoLines
    )
    {
        var oneLine = new TextBlock(runs, fontSize, float.MaxValue, align) { AvailableWidth = availableSize.X };
        if (
            availableSize.X
            >= oneLine.width * Math.Max(prefersTwoLines ? MinPreferredScale : 0, Style.MinReadableSize / fontSize)
        )
            return oneLine;
        for (var halfWidth = oneLine.width / 2; halfWidth < oneLine.width; halfWidth /= NarrowingStep)
            if (
                new TextBlock(runs, fontSize, halfWidth, align) { AvailableWidth = availableSize.X } is
                { lines.Count: 2 } twoLines
            )
                return twoLines.GetScale(availableSize) > oneLine.GetScale(availableSize) ? twoLines : oneLine;
        return oneLine;
    }

    /// <summary>
    /// Returns the height that the text in <paramref name="runs"/> has if no line is wrapped, in canvas units.
    /// </summary>
    public static float GetLineHeight(List<Run> runs, float fontSize) =>
        new TextBlock(runs, fontSize, float.MaxValue, 0).Size.Y;

    /// <summary>
    /// Returns the scale at which the text fits into an area of the given size. It is 1 if the text needn't shrink.
    /// </summary>
    public float GetScale(Vector2 availableSize) =>
        Math.Min(1, Math.Min(availableSize.X / Size.X, availableSize.Y * HeightTolerance / Size.Y));

    /// <summary>Whether any paragraph ends with a line that is much shorter than the others.</summary>
    bool HasShortLastLine => lines.Exists(line => line.IsRest && line.Width < width * MinLastLineRatio);

    /// <param name="availableWidth">The available width.</param>
    /// <param name="align">The horizontal alignment, from 0 for left to 1 for right.</param>
    public TextBlock(List<Run> runs, float fontSize, float availableWidth, float align)
    {
        this.fontSize = fontSize;
        this.align = align;
        AvailableWidth = availableWidth;
        foreach (var run in runs)
            AddRun(run);
        EndLine();
        AlignLines();
    }

    void AddRun(Run run)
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
                    && (!CanBreak(text, end) || (end == 1 && text[0] == ' ' && LineEndsWithIcon));

            )
                end++;
            var word = text[start..end];
            AddPiece(run, word, size, Font.MeasureWidth(word, size));
        }
    }

    /// <summary>
    /// Whether the current line ends with an icon. The next word is usually its amount, so both are kept on the same
    /// line.
    /// </summary>
    bool LineEndsWithIcon => pieces.Count > lineStart && pieces[^1].Run.Icon >= 0;

    /// <summary>
    /// Adds a piece, which is a word or icon, to the current line, or to a new line if it doesn't fit. For an icon,
    /// <paramref name="word"/> is empty.
    /// </summary>
    void AddPiece(Run run, string word, float textSize, float pieceWidth)
    {
        if (
            lineWidth > 0
            && lineWidth + pieceWidth - (word.EndsWith(' ') ? Font.MeasureWidth(" ", textSize) : 0)
                > AvailableWidth + 0.5f
        )
        {
            Piece? movedIcon =
                LineEndsWithIcon && word is [' ', _, ..] && pieces.Count > lineStart + 1 ? pieces[^1] : null;
            if (movedIcon is not null)
            {
                lineWidth = movedIcon.Value.Position.X;
                pieces.RemoveAt(pieces.Count - 1);
            }
            EndLine(wraps: true);
            IsWrapped = true;
            if (movedIcon is { } icon)
                AddPiece(icon.Run, "", icon.Size, icon.Width);
        }
        // Join adjacent words of the same style and draw them at once, so that the spacing of the letters is right.
        if (pieces.Count > lineStart && run.Icon < 0 && pieces[^1].Run == run)
        {
            var last = pieces[^1];
            pieces[^1] = last with { Text = last.Text + word, Width = last.Width + pieceWidth };
        }
        else
            pieces.Add(new(run, word, new(lineWidth, 0), pieceWidth, textSize));
        lineWidth += pieceWidth;
    }

    /// <param name="wraps">Whether the paragraph continues in the next line.</param>
    void EndLine(bool wraps = false)
    {
        var maxSize = pieces.Count == lineStart ? fontSize : 0;
        for (var i = lineStart; i < pieces.Count; i++)
            maxSize = Math.Max(maxSize, pieces[i].Size);
        var baseLine = Size.Y + maxSize * (LineHeight + Font.CapHeight) / 2;
        for (var i = lineStart; i < pieces.Count; i++)
        {
            var p = pieces[i];
            pieces[i] = p with { Position = new(p.Position.X, baseLine - (p.Run.IsSuperscript ? maxSize * 0.35f : 0)) };
        }
        if (pieces.Count > lineStart && pieces[^1] is { Run.Icon: < 0 } end && end.Text.EndsWith(' '))
            lineWidth -= Font.MeasureWidth(" ", end.Size);
        lines.Add((lineStart, lineWidth, isContinued && !wraps));
        isContinued = wraps;
        width = Math.Max(width, lineWidth);
        Size = new(width, Size.Y + maxSize * LineHeight);
        lineWidth = 0;
        lineStart = pieces.Count;
    }

    /// <summary>
    /// The lines, each with the index of its first piece. <c>IsRest</c> is true for the last line of a paragraph with
    /// several lines.
    /// </summary>
    readonly List<(int Start, float Width, bool IsRest)> lines = [];
    bool isContinued;

    /// <summary>Moves each line to the left, centre or right of the text block, depending on the alignment.</summary>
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
    /// Returns whether a line may end before the character at <paramref name="index"/>. This is possible after spaces,
    /// hyphens and <see cref="Grapheme.BreakOpportunity"/>. Chinese and Japanese lines may end between most characters.
    /// </summary>
    static bool CanBreak(string text, int index)
    {
        var previous = text[index - 1];
        var next = text[index];
        if (next == ' ')
            return false;
        // French has a space before some of these characters, German before an ellipsis and Russian before a dash.
        if (previous == ' ')
            return !ForbiddenAtLineStart.Contains(next);
        if (previous == Grapheme.BreakOpportunity)
            return true;
        if (previous == '-')
            return char.IsLetter(next);
        // Keep words in katakana together, and don't move the last kana of a word to the next line.
        if (
            (IsKatakana(next) && IsKatakana(previous))
            || (IsKana(next) && (index + 1 == text.Length || WordEnds.Contains(text[index + 1])))
        )
            return false;
        // A Japanese word often starts with ideographs and ends in hiragana. Keep both together. Only Japanese texts
        // contain kana, so Chinese texts aren't affected.
        if (
            IsIdeograph(previous)
            && (IsIdeograph(next) || (IsKana(next) && !IsKatakana(next)))
            && text.AsSpan().ContainsAnyInRange('\u3041', '\u30FF')
        )
            return false;
        return (IsFullWidth(previous) || IsFullWidth(next))
            && !ForbiddenAtLineStart.Contains(next)
            && !ForbiddenAtLineEnd.Contains(previous);
    }

    /// <summary>Characters that must not start a line.</summary>
    const string ForbiddenAtLineStart =
        "，。！？、；：）】》」』”’…—,.!?;:)%]・ー〜々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

    /// <summary>Characters that must not end a line.</summary>
    const string ForbiddenAtLineEnd = "（【《「『“‘([";

    /// <summary>Characters that mark the end of a Japanese word.</summary>
    const string WordEnds = "，。！？、；：）】》」』”’…,.!?;:)% \n";

    static bool IsKana(char c) => c is >= '\u3041' and <= '\u30FF';

    static bool IsIdeograph(char c) => c is >= '\u4E00' and <= '\u9FFF';

    static bool IsKatakana(char c) => c is (>= '\u30A1' and <= '\u30FA') or 'ー';

    static bool IsFullWidth(char c) =>
        c is (>= '\u2E80' and <= '\uABFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
}

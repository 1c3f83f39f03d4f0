namespace Tolvane.QV.DevTools;

/// <summary>
/// Finds layout problems on the current screen: texts that are too small, too long, covered or too close to each other,
/// and buttons that extend beyond their panel.
/// </summary>
public static class LayoutProblems
{
    const float Tolerance = 12;
    const float MinGap = 4;

    /// <summary>The share of a line's height that the letters take up.</summary>
    const float LetterShare = 0.6f;

    /// <summary>The opacity below which a widget counts as hidden.</summary>
    const float MinVisibleAlpha = 0.3f;

    /// <summary>A visible text, with the widget that contains it and its area on the screen.</summary>
    readonly record struct Text(Label Label, Widget Ground, Rect Place);

    /// <summary>Returns a description of each problem on the current screen.</summary>
    public static List<string> Find()
    {
        Text[] texts =
        [
            .. Engine
                .FindAll<Label>()
                .Where(static label =>
                    label.Text.Length > 0 && label.Size != default && !IsHidden(label, GetTextArea(label))
                )
                .Select(static label => new Text(label, FindContainer(label), GetTextArea(label))),
        ];
        List<string> found =
        [
            .. from text in texts
            let fault = DescribeProblem(text)
            where fault is not null
            select $"'{text.Label.DisplayedText}' {fault}",
        ];
        foreach (var together in texts.GroupBy(static text => text.Ground))
            found.AddRange(
                from pair in GetPairs([.. together])
                let how = IsOverlapping(pair.One.Place, pair.Other.Place) ? "overlaps"
                : IsTouching(pair.One.Place, pair.Other.Place) ? "is too close to"
                : null
                where how is not null
                select $"'{pair.One.Label.DisplayedText}' {how} '{pair.Other.Label.DisplayedText}'"
            );
        // The arrows that turn the pages of a popup are on its edge on purpose.
        foreach (var button in Engine.FindAll<Button>().Where(static button => button is not ArrowButton))
            if (
                button.Size != default
                && !IsHidden(button, GetScreenArea(button, button.Area))
                && DescribeOverflow(GetScreenArea(button, button.Area), FindContainer(button)) is { } leaves
            )
                found.Add($"the button '{button.Label.DisplayedText}' {leaves}");
        found.AddRange(CoveredTextFinder.Find());
        return found;
    }

    /// <summary>Returns the problem of a single text, or null if there is none.</summary>
    static string? DescribeProblem(Text text)
    {
        var size = text.Label.TextStyle.Size * text.Label.TextScale;
        return text.Label.TextScale < 1 && size < Style.MinReadableSize - 0.5f
            ? $"is too small to read (size {size:0})"
            : DescribeOverflow(text.Place, text.Ground);
    }

    /// <summary>Returns how far an area extends beyond its container, or null if it fits.</summary>
    static string? DescribeOverflow(Rect place, Widget ground)
    {
        if (ground.ClipsChildren)
            return null;
        var room = GetScreenArea(
            ground,
            ground is FigureCard or Platform.Frame or PopupFrame ? ground.ContentArea : ground.Area
        );
        var over = Math.Max(
            Math.Max(room.X - place.X, place.Right - room.Right),
            Math.Max(room.Y - place.Y, place.Bottom - room.Bottom)
        );
        return over > Tolerance ? $"extends {over:0} units beyond its {ground.GetType().Name}" : null;
    }

    /// <summary>
    /// Returns the widget that limits the space of a text or button: the nearest panel, button or scroll view around
    /// it, or the whole page.
    /// </summary>
    static Widget FindContainer(Widget on)
    {
        var at = on;
        while (at.Parent is Widget next)
        {
            at = next;
            if (
                at is Platform.Frame or PopupFrame or GroupBox or Button or Ribbon or TextPill or FigureCard
                || at.ClipsChildren
            )
                break;
        }
        return at;
    }

    /// <summary>Returns whether a widget is transparent or scrolled out of view.</summary>
    static bool IsHidden(Widget widget, Rect place)
    {
        for (var at = widget; at is not null; at = at.Parent as Widget)
            if (
                at.Alpha < MinVisibleAlpha
                || at != widget && at.ClipsChildren && !GetScreenArea(at, at.Area).Contains(place.Centre)
            )
                return true;
        return false;
    }

    static Rect GetTextArea(Label label)
    {
        var lines = label.TextArea;
        return GetScreenArea(
            label,
            Rect.FromCentre(
                lines.Centre,
                new(lines.Width, lines.Height - label.TextStyle.Size * label.TextScale * (1 - LetterShare))
            )
        );
    }

    /// <summary>Returns an area of a widget in the coordinates of the screen.</summary>
    static Rect GetScreenArea(Widget widget, Rect own)
    {
        var first = widget.PointToScreen(own.Corner) / Screen.PixelsPerUnit;
        var last = widget.PointToScreen(own.Corner + own.Size) / Screen.PixelsPerUnit;
        return new(first.X, first.Y, last.X - first.X, last.Y - first.Y);
    }

    static bool IsOverlapping(Rect one, Rect other) =>
        Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X) > Tolerance
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Tolerance;

    /// <summary>Returns whether two texts are so close that they look like one.</summary>
    static bool IsTouching(Rect one, Rect other) =>
        Math.Max(one.X, other.X) - Math.Min(one.Right, other.Right) < MinGap
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Math.Min(one.Height, other.Height) / 2;

    static IEnumerable<(Text One, Text Other)> GetPairs(Text[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
        for (var j = i + 1; j < texts.Length; j++)
            yield return (texts[i], texts[j]);
    }
}

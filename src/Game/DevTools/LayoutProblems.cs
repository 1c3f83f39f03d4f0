namespace Tolvane.QV.DevTools;

/// <summary>
/// Finds what doesn't fit on the screen: texts that became too small to read, run over what they stand on, touch one another or
/// lie under something else, and buttons that leave their panel.
/// </summary>
public static class LayoutProblems
{
    const float Allowed = 12;
    const float MinGap = 4;

    /// <summary>Lines are higher than their letters.</summary>
    const float Letters = 0.6f;

    /// <summary>What is fainter isn't read.</summary>
    const float Veil = 0.3f;

    readonly record struct Text(Label Label, Widget Ground, Rect Place);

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
                from pair in Pairs([.. together])
                let how = IsOverlapping(pair.One.Place, pair.Other.Place) ? "lies on"
                : IsTouching(pair.One.Place, pair.Other.Place) ? "touches"
                : null
                where how is not null
                select $"'{pair.One.Label.DisplayedText}' {how} '{pair.Other.Label.DisplayedText}'"
            );
        // Arrows to the next page stand on the popup's edge.
        foreach (var button in Engine.FindAll<Button>().Where(static button => button is not ArrowButton))
            if (
                button.Size != default
                && !IsHidden(button, OnScreen(button, button.Area))
                && DescribeOverflow(OnScreen(button, button.Area), FindContainer(button)) is { } leaves
            )
                found.Add($"the button '{button.Label.DisplayedText}' {leaves}");
        found.AddRange(CoveredTextFinder.Find());
        return found;
    }

    static string? DescribeProblem(Text text)
    {
        var size = text.Label.TextStyle.Size * text.Label.TextScale;
        return text.Label.TextScale < 1 && size < Style.MinReadableSize - 0.5f
            ? $"is squeezed to size {size:0}"
            : DescribeOverflow(text.Place, text.Ground);
    }

    static string? DescribeOverflow(Rect place, Widget ground)
    {
        if (ground.ClipsChildren)
            return null;
        var room = OnScreen(
            ground,
            ground is FigureCard or Platform.Frame or PopupFrame ? ground.ContentArea : ground.Area
        );
        var over = Math.Max(
            Math.Max(room.X - place.X, place.Right - room.Right),
            Math.Max(room.Y - place.Y, place.Bottom - room.Bottom)
        );
        return over > Allowed ? $"runs {over:0} over its {ground.GetType().Name}" : null;
    }

    /// <summary>What is seen behind a text or button, the window through which it scrolls, or at last the whole page.</summary>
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

    /// <summary>Scrolled away, or faded.</summary>
    static bool IsHidden(Widget widget, Rect place)
    {
        for (var at = widget; at is not null; at = at.Parent as Widget)
            if (at.Alpha < Veil || at != widget && at.ClipsChildren && !OnScreen(at, at.Area).Contains(place.Centre))
                return true;
        return false;
    }

    static Rect GetTextArea(Label label)
    {
        var lines = label.TextArea;
        return OnScreen(
            label,
            Rect.FromCentre(
                lines.Centre,
                new(lines.Width, lines.Height - label.TextStyle.Size * label.TextScale * (1 - Letters))
            )
        );
    }

    static Rect OnScreen(Widget widget, Rect own)
    {
        var first = widget.PointToScreen(own.Corner) / Screen.PixelsPerUnit;
        var last = widget.PointToScreen(own.Corner + own.Size) / Screen.PixelsPerUnit;
        return new(first.X, first.Y, last.X - first.X, last.Y - first.Y);
    }

    static bool IsOverlapping(Rect one, Rect other) =>
        Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X) > Allowed
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Allowed;

    /// <summary>Neighbours that read like one word.</summary>
    static bool IsTouching(Rect one, Rect other) =>
        Math.Max(one.X, other.X) - Math.Min(one.Right, other.Right) < MinGap
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Math.Min(one.Height, other.Height) / 2;

    static IEnumerable<(Text One, Text Other)> Pairs(Text[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
        for (var j = i + 1; j < texts.Length; j++)
            yield return (texts[i], texts[j]);
    }
}

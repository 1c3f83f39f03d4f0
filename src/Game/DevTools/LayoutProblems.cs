using System.Text.RegularExpressions;

namespace Tolvane.QV.DevTools;

/// <summary>
/// Finds problems on the current screen: missing texts, labels that are too small, too long, covered or too close to
/// each other, and buttons that extend beyond their panel.
/// </summary>
public static partial class LayoutProblems
{
    const float Tolerance = 12;
    const float MinGap = 4;

    /// <summary>The fraction of a line's height that the letters take up.</summary>
    const float LetterFraction = 0.6f;

    /// <summary>The opacity below which a widget counts as hidden.</summary>
    const float MinVisibleAlpha = 0.3f;

    /// <summary>A visible text, with the widget that contains it and its area on the screen.</summary>
    readonly record struct Text(Label Label, Widget Container, Rect Area);

    /// <summary>
    /// Returns a description of each problem on the current screen, such as labels that overlap.
    /// </summary>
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
        List<string> problems =
        [
            .. from label in Engine.FindAll<Label>()
            where TextKeyPattern().IsMatch(label.DisplayedText) && (label.IsLiteral || Texts.Find(label.Text) is null)
            select $"missing text for the key '{label.DisplayedText}'",
            .. from text in texts
            let problem = DescribeProblem(text)
            where problem is not null
            select $"'{text.Label.DisplayedText}' {problem}",
        ];
        foreach (var neighbours in texts.GroupBy(static text => text.Container))
            problems.AddRange(
                from pair in GetPairs([.. neighbours])
                let relation = IsOverlapping(pair.First.Area, pair.Second.Area) ? "overlaps"
                : IsTooClose(pair.First.Area, pair.Second.Area) ? "is too close to"
                : null
                where relation is not null
                select $"'{pair.First.Label.DisplayedText}' {relation} '{pair.Second.Label.DisplayedText}'"
            );
        // The arrows that turn the pages of a popup are on its edge on purpose.
        foreach (var button in Engine.FindAll<Button>().Where(static button => button is not ArrowButton))
            if (
                button.Size != default
                && !IsHidden(button, GetScreenArea(button, button.Area))
                && DescribeOverflow(GetScreenArea(button, button.Area), FindContainer(button)) is { } overflow
            )
                problems.Add($"the button '{button.Label.DisplayedText}' {overflow}");
        problems.AddRange(CoveredTextFinder.Find());
        return problems;
    }

    /// <summary>
    /// Returns a regular expression that matches localisation keys. It is used to find labels that show a key instead
    /// of its text.
    /// </summary>
    [GeneratedRegex(@"^[a-z][a-z0-9]{2,}([._][a-z0-9]+)*$")]
    private static partial Regex TextKeyPattern();

    /// <summary>
    /// Returns a description of the problem if the text of a label is too small or too long, or null if there is none.
    /// </summary>
    static string? DescribeProblem(Text text)
    {
        var size = text.Label.TextStyle.Size * text.Label.TextScale;
        return text.Label.TextScale < 1 && size < Style.MinReadableSize - 0.5f
            ? $"is too small to read (size {size:0})"
            : DescribeOverflow(text.Area, text.Container);
    }

    /// <summary>
    /// Returns a description of how far an area extends beyond <paramref name="container"/>, or null if it fits.
    /// </summary>
    static string? DescribeOverflow(Rect area, Widget container)
    {
        if (container.ClipsChildren)
            return null;
        var available = GetScreenArea(
            container,
            container is FigureCard or Platform.Frame or PopupFrame ? container.ContentArea : container.Area
        );
        var excess = Math.Max(
            Math.Max(available.X - area.X, area.Right - available.Right),
            Math.Max(available.Y - area.Y, area.Bottom - available.Bottom)
        );
        return excess > Tolerance ? $"extends {excess:0} units beyond its {container.GetType().Name}" : null;
    }

    /// <summary>
    /// Returns the widget that limits the space of a label or button: the nearest panel, button or scroll view around
    /// it, or the whole page.
    /// </summary>
    static Widget FindContainer(Widget widget)
    {
        var container = widget;
        while (container.Parent is Widget parent)
        {
            container = parent;
            if (
                container is Platform.Frame or PopupFrame or GroupBox or Button or Ribbon or TextPill or FigureCard
                || container.ClipsChildren
            )
                break;
        }
        return container;
    }

    /// <summary>Returns whether a widget is transparent or scrolled out of view.</summary>
    static bool IsHidden(Widget widget, Rect screenArea)
    {
        for (var current = widget; current is not null; current = current.Parent as Widget)
            if (
                current.Alpha < MinVisibleAlpha
                || (
                    current != widget
                    && current.ClipsChildren
                    && !GetScreenArea(current, current.Area).Contains(screenArea.Centre)
                )
            )
                return true;
        return false;
    }

    static Rect GetTextArea(Label label)
    {
        var area = label.TextArea;
        return GetScreenArea(
            label,
            Rect.FromCentre(
                area.Centre,
                new(area.Width, area.Height - label.TextStyle.Size * label.TextScale * (1 - LetterFraction))
            )
        );
    }

    /// <summary>
    /// Converts an area from the coordinates of <paramref name="widget"/> to those of the screen, in interface units.
    /// </summary>
    static Rect GetScreenArea(Widget widget, Rect area)
    {
        var topLeft = widget.PointToScreen(area.MinCorner) / Screen.PixelsPerUnit;
        var bottomRight = widget.PointToScreen(area.MinCorner + area.Size) / Screen.PixelsPerUnit;
        return new(topLeft.X, topLeft.Y, bottomRight.X - topLeft.X, bottomRight.Y - topLeft.Y);
    }

    static bool IsOverlapping(Rect first, Rect second) =>
        Math.Min(first.Right, second.Right) - Math.Max(first.X, second.X) > Tolerance
        && Math.Min(first.Bottom, second.Bottom) - Math.Max(first.Y, second.Y) > Tolerance;

    /// <summary>
    /// Returns whether two labels are side by side with so little space between them that they look like one. The
    /// parameters are the areas of the labels.
    /// </summary>
    static bool IsTooClose(Rect firstArea, Rect secondArea) =>
        Math.Max(firstArea.X, secondArea.X) - Math.Min(firstArea.Right, secondArea.Right) < MinGap
        && Math.Min(firstArea.Bottom, secondArea.Bottom) - Math.Max(firstArea.Y, secondArea.Y)
            > Math.Min(firstArea.Height, secondArea.Height) / 2;

    static IEnumerable<(Text First, Text Second)> GetPairs(Text[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
        for (var j = i + 1; j < texts.Length; j++)
            yield return (texts[i], texts[j]);
    }
}

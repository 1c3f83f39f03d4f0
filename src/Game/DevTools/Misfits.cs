namespace Tolvane.QV.DevTools;

/// <summary>
/// Finds what doesn't fit on the screen: texts that became too small to read, run over what they stand on, touch one another or
/// lie under something else, and buttons that leave their panel.
/// </summary>
public static class Misfits
{
    const float Allowed = 12;
    const float Blank = 4;

    /// <summary>Lines are higher than their letters.</summary>
    const float Letters = 0.6f;

    /// <summary>What is fainter isn't read.</summary>
    const float Veil = 0.3f;

    readonly record struct Text(Label Label, Widget Ground, Rect Place);

    public static List<string> Find()
    {
        Text[] texts =
        [
            .. Stage
                .FindAll<Label>()
                .Where(static label => label.Text.Length > 0 && label.Size != default && !IsHidden(label, Place(label)))
                .Select(static label => new Text(label, GroundOf(label), Place(label))),
        ];
        List<string> found =
        [
            .. from text in texts
            let fault = Fault(text)
            where fault is not null
            select $"'{text.Label.Shown}' {fault}",
        ];
        foreach (var together in texts.GroupBy(static text => text.Ground))
            found.AddRange(
                from pair in Pairs([.. together])
                let how = Overlap(pair.One.Place, pair.Other.Place) ? "lies on"
                : Touch(pair.One.Place, pair.Other.Place) ? "touches"
                : null
                where how is not null
                select $"'{pair.One.Label.Shown}' {how} '{pair.Other.Label.Shown}'"
            );
        // Arrows to the next page stand on the popup's edge.
        foreach (var button in Stage.FindAll<Button>().Where(static button => button is not ArrowButton))
            if (
                button.Size != default
                && !IsHidden(button, OnScreen(button, button.Area))
                && Leaves(OnScreen(button, button.Area), GroundOf(button)) is { } leaves
            )
                found.Add($"the button '{button.Word.Shown}' {leaves}");
        found.AddRange(Covered.Find());
        return found;
    }

    static string? Fault(Text text)
    {
        var size = text.Label.Look.Size * text.Label.Scaling;
        return text.Label.Scaling < 1 && size < Style.Readable - 0.5f
            ? $"is squeezed to size {size:0}"
            : Leaves(text.Place, text.Ground);
    }

    static string? Leaves(Rect place, Widget ground)
    {
        if (ground.Clips)
            return null;
        var room = OnScreen(ground, ground is FigureCard or Platform.Frame or PopupFrame ? ground.Inside : ground.Area);
        var over = Math.Max(
            Math.Max(room.X - place.X, place.Right - room.Right),
            Math.Max(room.Y - place.Y, place.Bottom - room.Bottom)
        );
        return over > Allowed ? $"runs {over:0} over its {ground.GetType().Name}" : null;
    }

    /// <summary>What is seen behind a text or button, the window through which it scrolls, or at last the whole page.</summary>
    static Widget GroundOf(Widget on)
    {
        var at = on;
        while (at.Parent is Widget next)
        {
            at = next;
            if (at is Platform.Frame or PopupFrame or Well or Button or Ribbon or Tag or FigureCard || at.Clips)
                break;
        }
        return at;
    }

    /// <summary>Scrolled away, or faded.</summary>
    static bool IsHidden(Widget widget, Rect place)
    {
        for (var at = widget; at is not null; at = at.Parent as Widget)
            if (at.Alpha < Veil || at != widget && at.Clips && !OnScreen(at, at.Area).Contains(place.Centre))
                return true;
        return false;
    }

    static Rect Place(Label label)
    {
        var lines = label.Written;
        return OnScreen(
            label,
            Rect.Around(lines.Centre, new(lines.Width, lines.Height - label.Look.Size * label.Scaling * (1 - Letters)))
        );
    }

    static Rect OnScreen(Widget widget, Rect own)
    {
        var first = widget.OnScreen(own.Corner) / Screen.Scale;
        var last = widget.OnScreen(own.Corner + own.Size) / Screen.Scale;
        return new(first.X, first.Y, last.X - first.X, last.Y - first.Y);
    }

    static bool Overlap(Rect one, Rect other) =>
        Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X) > Allowed
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Allowed;

    /// <summary>Neighbours that read like one word.</summary>
    static bool Touch(Rect one, Rect other) =>
        Math.Max(one.X, other.X) - Math.Min(one.Right, other.Right) < Blank
        && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Math.Min(one.Height, other.Height) / 2;

    static IEnumerable<(Text One, Text Other)> Pairs(Text[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
        for (var j = i + 1; j < texts.Length; j++)
            yield return (texts[i], texts[j]);
    }
}

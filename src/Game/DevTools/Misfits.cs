namespace Tolvane.QV.DevTools;

/// <summary>Finds texts on the screen that became too small to read, run over what they stand on, or lie on one another.</summary>
public static class Misfits
{
    const float Allowed = 12;
    /// <summary>Lines are higher than their letters.</summary>
    const float Letters = 0.6f;

    readonly record struct Text(Label Label, Widget Ground, Rect Place);

    public static Dictionary<Label, string> Find()
    {
        Text[] texts = [.. Stage.FindAll<Label>().Where(static label => label.Text.Length > 0 && label.Size != default && !IsHidden(label)).Select(static label => new Text(label, GroundOf(label), Place(label)))];
        Dictionary<Label, string> found = [];
        foreach (var text in texts)
            if (Fault(text) is { } fault) found[text.Label] = $"'{text.Label.Shown}' {fault}";
        foreach (var together in texts.GroupBy(static text => text.Ground))
            foreach (var (one, other) in Pairs([.. together]))
                if (Overlap(one.Place, other.Place)) found[one.Label] = $"'{one.Label.Shown}' lies on '{other.Label.Shown}'";
        return found;
    }

    static string? Fault(Text text)
    {
        var size = text.Label.Look.Size * text.Label.Scaling;
        if (text.Label.Scaling < 1 && size < Style.Readable - 0.5f) return $"is squeezed to size {size:0}";
        if (text.Ground.Clips) return null;
        var (place, room) = (text.Place, OnScreen(text.Ground, text.Ground.Area));
        var over = Math.Max(Math.Max(room.X - place.X, place.Right - room.Right), Math.Max(room.Y - place.Y, place.Bottom - room.Bottom));
        return over > Allowed ? $"runs {over:0} over its {text.Ground.GetType().Name}" : null;
    }

    /// <summary>What is seen behind the text, the window through which it scrolls, or at last the whole page.</summary>
    static Widget GroundOf(Widget text)
    {
        var at = text;
        while (at.Parent is Widget next)
        {
            at = next;
            if (at is Platform.Frame or Well or Button or Ribbon or Tag || at.Clips) break;
        }
        return at;
    }

    /// <summary>Scrolled away.</summary>
    static bool IsHidden(Label label)
    {
        var middle = Place(label).Centre;
        for (var at = label.Parent as Widget; at is not null; at = at.Parent as Widget)
            if (at.Clips && !OnScreen(at, at.Area).Contains(middle)) return true;
        return false;
    }

    static Rect Place(Label label)
    {
        var lines = label.Written;
        return OnScreen(label, Rect.Around(lines.Centre, new(lines.Width, lines.Height - label.Look.Size * label.Scaling * (1 - Letters))));
    }
    static Rect OnScreen(Widget widget, Rect own)
    {
        var (first, last) = (widget.OnScreen(own.Corner) / Screen.Scale, widget.OnScreen(own.Corner + own.Size) / Screen.Scale);
        return new(first.X, first.Y, last.X - first.X, last.Y - first.Y);
    }

    static bool Overlap(Rect one, Rect other) =>
        Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X) > Allowed && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y) > Allowed;
    static IEnumerable<(Text, Text)> Pairs(Text[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
            for (var j = i + 1; j < texts.Length; j++) yield return (texts[i], texts[j]);
    }
}

namespace Tolvane.QV.Platform;

/// <summary>One part of a drawn thing, with the joint that it turns around.</summary>
sealed class Slot(string name, string parent, Vector2 pivot, string key, Func<string> svg, Rect page)
{
    readonly Picture?[] dyed = new Picture?[Enum.GetValues<Condition>().Length];

    public string Name => name;
    public string Parent => parent;
    public Vector2 Pivot => pivot;
    public Rect Page => page;
    public Picture Picture { get; } = Art.FromSvg(key, svg, page);

    public Picture Dyed(Condition condition) =>
        dyed[(int)condition] ??= Art.FromSvg($"{key}*{condition}", () => Dye.Apply(svg(), condition), page);

    /// <summary>The same form in another colour.</summary>
    public Slot In(Color to, Color from) =>
        new(
            name,
            parent,
            pivot,
            $"{key} {Shades.Text(from)} {Shades.Text(to)}",
            () => Shades.Repaint(svg(), from, to),
            page
        );

    /// <summary>The same look on another joint.</summary>
    public Slot As(Slot place) => new(place.Name, place.Parent, place.Pivot, key, svg, page);
}

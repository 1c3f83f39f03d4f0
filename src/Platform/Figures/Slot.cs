namespace Tolvane.QV.Platform;

/// <summary>One part of a drawn thing, with the joint that it turns around.</summary>
sealed class Slot(string name, string parent, Vector2 pivot, string key, Func<string> svg, Rect page)
{
    readonly Picture?[] statusPictures = new Picture?[Enum.GetValues<StatusEffect>().Length];

    public string Name => name;
    public string Parent => parent;
    public Vector2 Pivot => pivot;
    public Rect PageArea => page;
    public Picture Picture { get; } = Art.FromSvg(key, svg, page);

    public Picture GetStatusPicture(StatusEffect condition) =>
        statusPictures[(int)condition] ??= Art.FromSvg(
            $"{key}*{condition}",
            () => StatusColors.Apply(svg(), condition),
            page
        );

    /// <summary>The same form in another colour.</summary>
    public Slot WithColor(Color to, Color from) =>
        new(
            name,
            parent,
            pivot,
            $"{key} {Shades.ToHex(from)} {Shades.ToHex(to)}",
            () => Shades.Repaint(svg(), from, to),
            page
        );

    /// <summary>The same look on another joint.</summary>
    public Slot WithJointOf(Slot place) => new(place.Name, place.Parent, place.Pivot, key, svg, page);
}

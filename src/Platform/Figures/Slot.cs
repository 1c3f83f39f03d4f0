namespace Tolvane.QV.Platform;

/// <summary>A movable part of a drawing, with the joint around which it turns.</summary>
sealed class Slot(string name, string parent, Vector2 pivot, string key, Func<string> svg, Rect page)
{
    readonly Picture?[] statusPictures = new Picture?[Enum.GetValues<StatusEffect>().Length];

    public string Name => name;

    /// <summary>The name of the slot that carries this one, or an empty text.</summary>
    public string Parent => parent;

    /// <summary>The joint around which the slot turns, in page units.</summary>
    public Vector2 Pivot => pivot;

    /// <summary>The part of the page that the picture covers.</summary>
    public Rect PageArea => page;
    public Picture Picture { get; } = Art.FromSvg(key, svg, page);

    /// <summary>Returns the picture in the colours of a status effect.</summary>
    public Picture GetStatusPicture(StatusEffect effect) =>
        statusPictures[(int)effect] ??= Art.FromSvg($"{key}*{effect}", () => StatusColors.Apply(svg(), effect), page);

    /// <summary>Returns a copy of the slot with another colour, including its lighter and darker shades.</summary>
    public Slot WithColor(Color to, Color from) =>
        new(
            name,
            parent,
            pivot,
            $"{key} {Shades.ToHex(from)} {Shades.ToHex(to)}",
            () => Shades.Recolor(svg(), from, to),
            page
        );

    /// <summary>Returns a copy of the slot with the name, parent and joint of another one.</summary>
    public Slot WithJointOf(Slot other) => new(other.Name, other.Parent, other.Pivot, key, svg, page);
}

namespace Tolvane.QV.Platform;

/// <summary>A movable part of a drawing, with the joint around which it turns.</summary>
sealed class Slot(string name, string parent, Vector2 pivot, string pictureKey, Func<string> getSvg, Rect pageArea)
{
    readonly Picture?[] statusPictures = new Picture?[Enum.GetValues<StatusEffect>().Length];

    public string Name => name;

    /// <summary>
    /// The name of the slot to which this one is attached, so that both move together. Empty if it is attached to none.
    /// </summary>
    public string ParentName => parent;

    /// <summary>The position of the joint around which the slot turns, in units of the SVG file.</summary>
    public Vector2 Pivot => pivot;

    /// <summary>The area of the drawing that the picture of the slot covers, in units of the SVG file.</summary>
    public Rect PictureArea => pageArea;
    public Picture Picture { get; } = Art.FromSvg(pictureKey, getSvg, pageArea);

    /// <summary>
    /// Returns the picture of the slot in the colours of a status effect, such as blue for a frozen character. If there
    /// is no status effect, use <see cref="Picture"/> instead.
    /// </summary>
    public Picture GetStatusPicture(StatusEffect statusEffect) =>
        statusPictures[(int)statusEffect] ??= Art.FromSvg(
            $"{pictureKey}*{statusEffect}",
            () => StatusColors.Apply(getSvg(), statusEffect),
            pageArea
        );

    /// <summary>
    /// Returns a copy of the slot in which a colour is replaced, including its lighter and darker shades.
    /// </summary>
    public Slot WithColor(Color newColor, Color oldColor) =>
        new(
            name,
            parent,
            pivot,
            $"{pictureKey} {Shades.ToHex(oldColor)} {Shades.ToHex(newColor)}",
            () => Shades.Recolor(getSvg(), oldColor, newColor),
            pageArea
        );

    /// <summary>
    /// Returns a copy of this slot that can replace another one. It has the name, parent and joint of
    /// <paramref name="replacedSlot"/>.
    /// </summary>
    public Slot AsReplacementFor(Slot replacedSlot) =>
        new(replacedSlot.Name, replacedSlot.ParentName, replacedSlot.Pivot, pictureKey, getSvg, pageArea);
}

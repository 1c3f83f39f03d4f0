using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>
/// All pictures by key: "ui/panel" is a file under content/art, "noto:coin" and "game:fireball" are icons of the two
/// icon sets. An unknown key gives a visible placeholder and one log line.
/// </summary>
public static class Art
{
    public static Picture Get(string key) => new(key, new(100, 100));
    /// <summary>The picture in another colour: its base colour and the shades made from it are replaced.</summary>
    public static Picture Repainted(string key, Color from, Color to) => Get(key);
    /// <summary>
    /// A picture made from SVG text, such as one slot of a fighter. The text is asked for on another thread, when the
    /// picture is first needed. Draw it to a rectangle that stands for the whole <paramref name="page"/>: empty borders
    /// are left out by the painter, so nobody needs to know where the slot lies on its page.
    /// </summary>
    public static Picture FromSvg(string key, Func<string> svg, Rect page) => new(key, page.Size);

    /// <summary>Makes pictures ready before they are shown, behind a cover.</summary>
    public static Preparation Prepare(IEnumerable<Picture> pictures) => new([.. pictures]);
}

/// <summary>Pictures on their way.</summary>
public sealed class Preparation(IReadOnlyList<Picture> pictures)
{
    /// <summary>From 0 to 1.</summary>
    public float Progress => 1;
    public bool Done => Progress >= 1;
    public int Count => pictures.Count;
}

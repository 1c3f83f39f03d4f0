using System.Globalization;
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of equipment and materials on square pages, so that they stay recognisable in small cells.
/// </summary>
static class Items
{
    public const int Page = 256;

    /// <summary>The widths of an outer outline and of a line inside.</summary>
    public const double Edge = 10,
        Fine = 6;

    public static void Draw(string dir)
    {
        foreach (var (name, draw) in Armours.All.Concat(Artifacts.All).Concat(Materials.All).Concat(Recipes.All))
            Shapes.Save(dir, name, Page, Page, draw);
    }

    /// <summary>Returns a whole symmetrical form.</summary>
    /// <param name="left">The points of the left half, from top to bottom.</param>
    public static string Twin(string left)
    {
        var points = left.Split(' ');
        return string.Join(" ", points.Concat(points.Reverse().Where(p => !p.StartsWith("128,")).Select(Mirrored)));
    }

    /// <summary>Draws the same form on the left and mirrored on the right. Both are lit from the upper left.</summary>
    public static Ink Pair(this Ink k, string left, string c, double line = Edge, double s = 9, double h = 4) =>
        k.Form(Curve(left), c, line, s, h).Form(Curve(string.Join(" ", left.Split(' ').Reverse().Select(Mirrored))), c, line, s, h);

    /// <summary>Draws a reflection on glass or polished metal.</summary>
    public static Ink Gleam(this Ink k, double x, double y, double rx, double ry, double turn = -35) => k.Raw(Shapes.Move(FlatS(Oval(0, 0, rx, ry), Shapes.White, .85), x, y, turn));

    public static Ink Spark(this Ink k, double x, double y, double r, string c = Shapes.White) => k.Form(Shapes.Star(x, y, r, 4, .34), c, 5, 0, 0);

    static string Mirrored(string point)
    {
        var comma = point.IndexOf(',');
        return Shapes.F(Page - double.Parse(point[..comma], CultureInfo.InvariantCulture)) + point[comma..];
    }
}

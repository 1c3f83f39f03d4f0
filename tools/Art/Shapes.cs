using System.Globalization;
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>Basic shapes that several groups of pictures use.</summary>
static class Shapes
{
    public const string Steel = "#C9D8EC";
    public const string Iron = "#8796B4";
    public const string Dusk = "#56617F";
    public const string Wood = "#C07B45";
    public const string Bark = "#8A4B34";
    public const string Gold = "#FFC93C";
    public const string Brass = "#E8A83C";
    public const string Red = "#F0473C";
    public const string Blue = "#3F86F0";
    public const string Green = "#6BDB4A";
    public const string Violet = "#9A5BE8";
    public const string Ice = "#8FEBFF";
    public const string Fire = "#FF8A2A";
    public const string Cream = "#FFF1D4";
    public const string Night = "#34285A";
    public const string Glow = "#5CF0FF";
    public const string White = "#FFFFFF";
    public const string Coral = "#F0564A";
    public const string Lead = "#8390AC";
    public const string Oak = "#B9794A";
    public const string Bone = "#FFF1C9";
    public const string Mouth = "#6B1E3A";

    public static string F(double v) => Math.Round(v, 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>Saves a picture in its own file. The name is also the prefix of the IDs inside.</summary>
    public static void Save(string dir, string name, int w, int h, Action<Ink> draw)
    {
        var k = new Ink(w, h, string.Concat(name.Split('-').Select(p => p[..Math.Min(2, p.Length)])) + "_");
        draw(k);
        k.Save(dir + name + ".svg");
    }

    /// <summary>Returns a star.</summary>
    /// <param name="inner">The radius between the tips, as a share of <paramref name="r"/>.</param>
    public static string Star(double x, double y, double r, int tips, double inner = .5, double turn = 0, double every = 1) =>
        Curve(
            string.Join(
                " ",
                Enumerable
                    .Range(0, tips * 2)
                    .Select(i =>
                    {
                        double a = i * Math.PI / tips - Math.PI / 2 + turn * Math.PI / 180;
                        double d = i % 2 == 0 ? r * (i % 4 == 0 ? 1 : every) : r * inner;
                        return $"{F(x + Math.Cos(a) * d)},{F(y + Math.Sin(a) * d)}!";
                    })
            )
        );

    /// <summary>Returns a regular polygon with its first corner at the top.</summary>
    public static string Poly(double x, double y, double r, int n, double turn = 0, double ry = 0) =>
        Curve(
            string.Join(
                " ",
                Enumerable
                    .Range(0, n)
                    .Select(i =>
                        $"{F(x + Math.Cos(i * Math.Tau / n - Math.PI / 2 + turn * Math.PI / 180) * r)},{F(y + Math.Sin(i * Math.Tau / n - Math.PI / 2 + turn * Math.PI / 180) * (ry == 0 ? r : ry))}!"
                    )
            )
        );

    /// <summary>Draws a coloured line with a dark edge, for wires, cords and handles.</summary>
    public static Ink Wire(this Ink k, string d, string colour, double w = 7, double edge = 5) => k.Stroke(d, w + 2 * edge).Stroke(d, w, colour);

    /// <summary>Draws an upright cylinder, seen slightly from above.</summary>
    /// <param name="y">The middle of its top face.</param>
    public static Ink Drum(this Ink k, double x, double y, double rx, double ry, double h, string c, double line = 9, string inside = "") =>
        k.Form($"M{F(x - rx)} {F(y)}V{F(y + h)}A{F(rx)} {F(ry)} 0 0 0 {F(x + rx)} {F(y + h)}V{F(y)}A{F(rx)} {F(ry)} 0 0 0 {F(x - rx)} {F(y)}Z", c, line, Math.Min(14, h * .2), 3, inside)
            .Form(Oval(x, y, rx, ry), Lit(c), line, 4, 0);

    /// <summary>Draws a cut gem.</summary>
    public static Ink Gem(this Ink k, double x, double y, double r, string c, double line = 7, int n = 6) =>
        k.Form(Poly(x, y, r, n), c, line, r * .24, 0, FlatS(Poly(x, y - r * .12, r * .52, n), Lit(c)) + FlatS(Oval(x - r * .3, y - r * .42, r * .2, r * .14), White));

    /// <summary>Draws a glowing ball.</summary>
    public static Ink Orb(this Ink k, double x, double y, double r, string c, double line = 8) =>
        k.Form(Oval(x, y, r), c, line, r * .2, 0, FlatS(Oval(x - r * .08, y - r * .08, r * .58), Lit(c)) + FlatS(Oval(x - r * .34, y - r * .38, r * .24, r * .18), White));

    /// <summary>
    /// Moves, turns and scales the points of a curve. Unlike a transformed drawing, the result is still lit from
    /// the upper left.
    /// </summary>
    public static string Place(string points, double x, double y, double turn = 0, double sx = 1, double sy = 0)
    {
        if (sy == 0)
            sy = sx;
        double c = Math.Cos(turn * Math.PI / 180);
        double s = Math.Sin(turn * Math.PI / 180);
        return string.Join(
            " ",
            points
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(p =>
                {
                    var v = p.TrimEnd('!').Split(',').Select(q => double.Parse(q, CultureInfo.InvariantCulture)).ToArray();
                    double px = v[0] * sx;
                    double py = v[1] * sy;
                    return $"{F(x + px * c - py * s)},{F(y + px * s + py * c)}{(p.EndsWith('!') ? "!" : "")}";
                })
        );
    }

    /// <summary>
    /// Draws a stylised wing. The root is at <paramref name="x"/>, <paramref name="y"/>, and <paramref name="turn"/>
    /// is the direction of the tip. The feathers are counter-clockwise of it, or clockwise if
    /// <paramref name="mirror"/> is set.
    /// </summary>
    public static Ink Wing(this Ink k, double x, double y, double turn, double size, string c, bool mirror = false, double line = 7)
    {
        double way = mirror ? -1 : 1;
        double t = turn - way * 209;
        string P(string points) => Place(points, x, y, t, size, size * way);
        return k.Form(Curve(P("-3,14! -29,32 -53,14! -89,6! -81,-10! -117,-28! -99,-42! -133,-74! -71,-64 -23,-40 3,-14!")), c, line, 7 * size, 4 * size)
            .Stroke(Curve(P("-81,-10 -56,-10 -35,-4"), false) + Curve(P("-99,-42 -64,-34 -37,-22"), false), line * .7);
    }

    public static string Move(string inner, double x, double y, double turn = 0, double sx = 1, double sy = 0) =>
        $"<g transform=\"translate({F(x)} {F(y)}) rotate({F(turn)}) scale({sx.ToString("0.###", CultureInfo.InvariantCulture)} {(sy == 0 ? sx : sy).ToString("0.###", CultureInfo.InvariantCulture)})\">{inner}</g>";

    public static Ink At(this Ink k, double x, double y, double turn = 0, double sx = 1, double sy = 0) => k.Raw(Move("", x, y, turn, sx, sy)[..^4]);

    /// <summary>
    /// Returns tufts of fur or torn cloth between two points, as points for <see cref="Ink.Curve"/>. They are on the
    /// left of the line and end with a corner.
    /// </summary>
    /// <param name="n">The number of tufts.</param>
    /// <param name="deep">The length of the tufts.</param>
    /// <param name="lean">How far the tips lean forwards, from -1 to 1.</param>
    public static string Tufts(double x1, double y1, double x2, double y2, int n, double deep, double lean = .3)
    {
        double dx = (x2 - x1) / n;
        double dy = (y2 - y1) / n;
        double l = Math.Sqrt(dx * dx + dy * dy);
        double nx = dy / l * deep;
        double ny = -dx / l * deep;
        var s = $"{F(x1)},{F(y1)}! ";
        for (int i = 0; i < n; i++)
        {
            double x = x1 + dx * i;
            double y = y1 + dy * i;
            double tip = .5 + lean * .5;
            double d = i % 2 == 0 ? 1 : .74;
            string P(double along, double outward) => $"{F(x + dx * along + nx * outward * d)},{F(y + dy * along + ny * outward * d)}";
            s += $"{P(tip * .5, .42)} {P(tip, 1)}! {P(tip + (1 - tip) * .55, .34)} {P(1, 0)}! ";
        }
        return s;
    }

    /// <summary>Draws a fist around an upright shaft, with four fingers seen from the front.</summary>
    public static void Grip(Ink k, double x, double y, string skin, double r, bool flip = false, double turn = 0)
    {
        k.Raw($"<g transform=\"translate({F(x)} {F(y)}) rotate({F(turn)}) scale({(flip ? -1 : 1)} 1)\">");
        k.Form(Curve($"{F(-r * .5)},{F(-r)} {F(r * .5)},{F(-r * .96)} {F(r)},{F(-r * .3)} {F(r * .96)},{F(r * .5)} {F(r * .4)},{F(r)} {F(-r * .5)},{F(r * .96)}"), skin, 14, r * .16, 5);
        for (int i = 0; i < 4; i++)
            k.Form(Limb(r * (i is 0 or 3 ? .22 : .32), r * (-.72 + i * .48), r * .27, -r * (i is 0 or 3 ? .78 : .88), r * (-.72 + i * .48), r * .26), skin, 10, r * .07, 3);
        k.End();
    }

    /// <summary>Returns a seam with short cross stitches along a line.</summary>
    public static string Seam(double x1, double y1, double x2, double y2, int n, double half, double w = 8, string colour = Line)
    {
        double dx = x2 - x1;
        double dy = y2 - y1;
        double l = Math.Sqrt(dx * dx + dy * dy);
        double nx = -dy / l * half;
        double ny = dx / l * half;
        string d = $"M{F(x1)} {F(y1)}L{F(x2)} {F(y2)}";
        for (int i = 0; i < n; i++)
        {
            double u = (i + .5) / n;
            double x = x1 + dx * u;
            double y = y1 + dy * u;
            d += $"M{F(x - nx)} {F(y - ny)}L{F(x + nx)} {F(y + ny)}";
        }
        return StrokeS(d, w, colour);
    }

    /// <summary>Draws a round eye under a heavy lid.</summary>
    /// <param name="px">With <paramref name="py"/>, the direction in which it looks.</param>
    /// <param name="lid">How far it is open. 1.4 looks like a stare.</param>
    /// <param name="tilt">The angle of the lid.</param>
    public static void Eye(Ink k, double x, double y, double r, double px, double py, double lid, double tilt, string skin, string white = "#FFF7C2", string pupil = Line)
    {
        k.Form(
            Oval(x, y, r, r * 1.03),
            white,
            8,
            r * .16,
            0,
            FlatS(Oval(x + px, y + py, r * .3), pupil)
                + FlatS(Oval(x + px - r * .1, y + py - r * .12, r * .1), "#FFFFFF")
                + $"<g transform=\"rotate({tilt} {x} {y})\">"
                + FlatS(Box(x - r * 1.6, y - r * 2, r * 3.2, r * (2 - lid), 0), skin)
                + StrokeS($"M{x - r * 1.6} {y - r * lid}h{r * 3.2}", 7)
                + "</g>"
        );
    }
}

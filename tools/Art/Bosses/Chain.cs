using System.Globalization;
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>
/// A part that bends along its whole length, such as a tentacle, a vine or a tail. A smooth spine is cut into slots
/// that overlap at the joints, so that no gap is visible when they move.
/// </summary>
sealed class Chain
{
    readonly record struct Spot(double X, double Y, double R, double Dx, double Dy)
    {
        /// <summary>Returns a point next to the spine.</summary>
        /// <param name="side">1 for the right edge in the direction of the spine, -1 for the left edge.</param>
        public (double X, double Y) Off(double side, double along = 0) => (X - Dy * side + Dx * along, Y + Dx * side + Dy * along);
    }

    readonly List<Spot> way = [];
    readonly double[] length;
    readonly string name;
    readonly string parent;
    readonly string colour;
    readonly double line;
    readonly int parts;

    static string P((double X, double Y) p) => $"{N(p.X)},{N(p.Y)} ";

    /// <summary>Creates a chain.</summary>
    /// <param name="name">The name of the slots, to which their number is added.</param>
    /// <param name="spine">Points from the root to the tip, as "x,y,radius ...".</param>
    /// <param name="parts">The number of slots.</param>
    public Chain(string name, string parent, string spine, int parts, string colour, double line = 13)
    {
        this.name = name;
        this.parent = parent;
        this.parts = parts;
        this.colour = colour;
        this.line = line;
        var p = spine.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(s => s.Split(',').Select(v => double.Parse(v, CultureInfo.InvariantCulture)).ToArray()).ToArray();
        double Cubic(int i, int c, double u)
        {
            double a = p[Math.Max(i - 1, 0)][c];
            double b = p[i][c];
            double d = p[i + 1][c];
            double e = p[Math.Min(i + 2, p.Length - 1)][c];
            return .5 * (2 * b + (d - a) * u + (2 * a - 5 * b + 4 * d - e) * u * u + (3 * b - a - 3 * d + e) * u * u * u);
        }
        var raw = new List<(double X, double Y, double R)>();
        for (int i = 0; i < p.Length - 1; i++)
        for (int j = 0; j < 24; j++)
            raw.Add((Cubic(i, 0, j / 24.0), Cubic(i, 1, j / 24.0), Cubic(i, 2, j / 24.0)));
        raw.Add((p[^1][0], p[^1][1], p[^1][2]));
        for (int i = 0; i < raw.Count; i++)
        {
            var a = raw[Math.Max(i - 1, 0)];
            var b = raw[Math.Min(i + 1, raw.Count - 1)];
            double dx = b.X - a.X;
            double dy = b.Y - a.Y;
            double l = Math.Max(.001, Math.Sqrt(dx * dx + dy * dy));
            way.Add(new(raw[i].X, raw[i].Y, raw[i].R, dx / l, dy / l));
        }
        length = new double[way.Count];
        for (int i = 1; i < way.Count; i++)
            length[i] = length[i - 1] + Math.Sqrt(Math.Pow(way[i].X - way[i - 1].X, 2) + Math.Pow(way[i].Y - way[i - 1].Y, 2));
    }

    /// <summary>Returns a point on the spine.</summary>
    /// <param name="u">The position as a share of the whole length.</param>
    Spot At(double u)
    {
        double s = Math.Clamp(u, 0, 1) * length[^1];
        int i = Math.Clamp(Array.FindIndex(length, l => l >= s), 1, way.Count - 1);
        double t = (s - length[i - 1]) / Math.Max(.001, length[i] - length[i - 1]);
        var a = way[i - 1];
        var b = way[i];
        return new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.R + (b.R - a.R) * t, a.Dx + (b.Dx - a.Dx) * t, a.Dy + (b.Dy - a.Dy) * t);
    }

    /// <summary>Returns a point on or next to the chain and its direction in degrees, to attach other parts.</summary>
    public (double X, double Y, double Turn) On(double u, double side = 0)
    {
        var s = At(u);
        var (x, y) = s.Off(side * s.R);
        return (x, y, Math.Atan2(s.Dy, s.Dx) * 180 / Math.PI);
    }

    /// <summary>Returns the position at which a slot begins, as a share of the whole length.</summary>
    /// <param name="i">The number of the slot, starting at 1.</param>
    public double Start(int i) => (i - 1.0) / parts;

    /// <summary>Draws a slot.</summary>
    /// <param name="i">The number of the slot, starting at 1.</param>
    /// <param name="under">Draws parts below the form.</param>
    /// <param name="over">Draws parts above the form.</param>
    public Ink Draw(Ink k, int i, double s = 8, double h = 4, Action? under = null, Action? over = null)
    {
        double from = Start(i);
        double to = Start(i + 1);
        var root = At(from);
        k.Slot($"{name}_{i}", root.X, root.Y, i == 1 ? parent : $"{name}_{i - 1}");
        under?.Invoke();
        int n = Math.Clamp((int)((to - from) * length[^1] / 6), 6, 20);
        var spots = Enumerable.Range(0, n + 1).Select(j => At(from + (to - from) * j / n)).ToArray();
        var end = spots[^1];
        string Side(IEnumerable<Spot> s, double side, double less = 0) => string.Concat(s.Select(p => "L" + P(p.Off(side * (p.R - less)))));
        // The outline: along the left edge, around the end and back along the right edge.
        string Round(IEnumerable<Spot> s, double less) => $"M{Side(s, -1, less)[1..]}A{N(end.R - less)} {N(end.R - less)} 0 0 1 {P(end.Off(end.R - less))}{Side(s.Reverse(), 1, less)}";
        double q = line * .3;
        double b = root.R - line / 2;
        string fill = Round(spots, q) + $"L{P(root.Off(b))}A{N(b)} {N(b)} 0 0 1 {P(root.Off(-b))}Z";
        string edge = Round(spots, 0);
        // Shade and light continue behind the joint, where this slot covers the previous one.
        double back = root.R * 1.2 / length[^1];
        string run = Round(
            from > 0 ? [At(from - back), At(from - back * .66), At(from - back * .33), .. spots] : [root with { X = root.X - root.Dx * root.R, Y = root.Y - root.Dy * root.R }, .. spots],
            0
        );
        string id = $"{name}{i}".ToLowerInvariant();
        string Shift(double x, double y, string c, double w) => $"<use href=\"#{id}r\" transform=\"translate({N(x)} {N(y)})\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{N(w)}\"/>";
        k.Raw($"<defs><path id=\"{id}\" d=\"{fill}\"/><path id=\"{id}r\" d=\"{run}\"/><clipPath id=\"{id}c\"><use href=\"#{id}\"/></clipPath></defs><use href=\"#{id}\" fill=\"{colour}\"/>");
        k.Raw(
            $"<g clip-path=\"url(#{id}c)\">"
                + (h > 0 ? Shift(h * .75 + line * .3, h + line * .4, Lit(colour), h * 2.5 + line) : "")
                + (s > 0 ? Shift(-s * .75, -s, Dark(colour), s * 2.5) : "")
                + "</g>"
        );
        k.Stroke(edge, line);
        over?.Invoke();
        return k.End();
    }
}

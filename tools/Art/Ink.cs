using System.Globalization;
using System.Text;

namespace Tolvane.QV.Drawing;

/// <summary>
/// An SVG picture of a character or object in the common style. Each form has a closed outline, a flat colour, a cool
/// shade on the lower right and a warm light on the upper left.
/// </summary>
public sealed class Ink(int width, int height, string prefix)
{
    public const string Line = "#2B1B33";
    readonly StringBuilder svg = new();
    int count;

    internal static string N(double v) => Math.Round(v, 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns a smooth curve through points.</summary>
    /// <param name="points">The points as "x,y x,y ...". A point followed by ! is a corner.</param>
    public static string Curve(string points, bool closed = true)
    {
        var raw = points.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        int n = raw.Length;
        var corner = raw.Select(r => r.EndsWith('!')).ToArray();
        var p = raw.Select(r => r.TrimEnd('!').Split(',').Select(v => double.Parse(v, CultureInfo.InvariantCulture)).ToArray()).ToArray();
        (double X, double Y) Handle(int i, int to)
        {
            var a = p[i];
            var b = p[to];
            double len = Math.Sqrt(Math.Pow(b[0] - a[0], 2) + Math.Pow(b[1] - a[1], 2));
            bool end = !closed && (i == 0 || i == n - 1);
            if (corner[i] || end)
                return (a[0] + (b[0] - a[0]) * .3, a[1] + (b[1] - a[1]) * .3);
            bool forward = to == (i + 1) % n;
            var prev = p[(i + n - 1) % n];
            var next = p[(i + 1) % n];
            double dx = next[0] - prev[0];
            double dy = next[1] - prev[1];
            double l = Math.Max(.01, Math.Sqrt(dx * dx + dy * dy));
            double k = (forward ? .38 : -.38) * len / l;
            return (a[0] + dx * k, a[1] + dy * k);
        }
        var d = new StringBuilder($"M{N(p[0][0])} {N(p[0][1])}");
        for (int i = 0; i < (closed ? n : n - 1); i++)
        {
            int j = (i + 1) % n;
            var c1 = Handle(i, j);
            var c2 = Handle(j, i);
            if (corner[i] && corner[j])
                d.Append($"L{N(p[j][0])} {N(p[j][1])}");
            else
                d.Append($"C{N(c1.X)} {N(c1.Y)} {N(c2.X)} {N(c2.Y)} {N(p[j][0])} {N(p[j][1])}");
        }
        return d.Append(closed ? "Z" : "").ToString();
    }

    public static string Oval(double x, double y, double rx, double ry = 0)
    {
        if (ry == 0)
            ry = rx;
        return $"M{N(x - rx)} {N(y)}A{N(rx)} {N(ry)} 0 1 1 {N(x + rx)} {N(y)}A{N(rx)} {N(ry)} 0 1 1 {N(x - rx)} {N(y)}Z";
    }

    public static string Box(double x, double y, double w, double h, double r)
    {
        r = Math.Min(r, Math.Min(w, h) / 2);
        string a = $"A{N(r)} {N(r)} 0 0 1 ";
        return $"M{N(x + r)} {N(y)}H{N(x + w - r)}{a}{N(x + w)} {N(y + r)}V{N(y + h - r)}{a}{N(x + w - r)} {N(y + h)}H{N(x + r)}{a}{N(x)} {N(y + h - r)}V{N(y + r)}{a}{N(x + r)} {N(y)}Z";
    }

    /// <summary>Returns a rounded, tapered shape between two joints, for arms and legs.</summary>
    public static string Limb(double x1, double y1, double r1, double x2, double y2, double r2)
    {
        double a = Math.Atan2(y2 - y1, x2 - x1);
        double l = Math.Sqrt((x2 - x1) * (x2 - x1) + (y2 - y1) * (y2 - y1));
        double t = Math.Acos(Math.Clamp((r1 - r2) / l, -1, 1));
        string P(double x, double y, double r, double b) => $"{N(x + r * Math.Cos(b))} {N(y + r * Math.Sin(b))}";
        return $"M{P(x1, y1, r1, a + t)}A{N(r1)} {N(r1)} 0 {(t < Math.PI / 2 ? 1 : 0)} 1 {P(x1, y1, r1, a - t)}L{P(x2, y2, r2, a - t)}A{N(r2)} {N(r2)} 0 {(t > Math.PI / 2 ? 1 : 0)} 1 {P(x2, y2, r2, a + t)}Z";
    }

    public Ink Raw(string s)
    {
        svg.Append(s).Append('\n');
        return this;
    }

    /// <summary>Opens a slot, which is a movable body part.</summary>
    /// <param name="x">With <paramref name="y"/>, the joint around which the slot turns.</param>
    /// <param name="parent">The slot to which this one is attached.</param>
    public Ink Slot(string id, double x, double y, string parent = "") => Raw($"<g id=\"{id}\" data-pivot=\"{N(x)} {N(y)}\"{(parent == "" ? "" : $" data-parent=\"{parent}\"")}>");

    public Ink End() => Raw("</g>");

    /// <summary>Draws a form in the common style.</summary>
    /// <param name="s">The depth of the shade.</param>
    /// <param name="h">The width of the light.</param>
    /// <param name="inside">SVG markup that is clipped to the form.</param>
    /// <param name="union">Whether the path has overlapping parts, such as fingers, that share one outline.</param>
    public Ink Form(string d, string fill, double line = 9, double s = 7, double h = 3, string inside = "", bool union = false, string ink = Line)
    {
        string id = prefix + ++count;
        Raw($"<defs><path id=\"{id}\" d=\"{d}\"/><clipPath id=\"{id}c\"><use href=\"#{id}\"/></clipPath></defs>");
        string edge = $"<use href=\"#{id}\" fill=\"none\" stroke=\"{ink}\" stroke-width=\"{N(line)}\" stroke-linejoin=\"round\"/>";
        if (union)
            Raw(edge);
        Raw($"<use href=\"#{id}\" fill=\"{fill}\"/>");
        if (inside != "" || s > 0 || h > 0)
        {
            double lap = union ? 0 : line;
            Raw($"<g clip-path=\"url(#{id}c)\">");
            if (h > 0)
                Raw($"<use href=\"#{id}\" transform=\"translate({N(h * .75 + lap * .3)} {N(h + lap * .4)})\" fill=\"none\" stroke=\"{Lit(fill)}\" stroke-width=\"{N(h * 2.5 + lap)}\"/>");
            if (s > 0)
                Raw($"<use href=\"#{id}\" transform=\"translate({N(-s * .75)} {N(-s)})\" fill=\"none\" stroke=\"{Dark(fill)}\" stroke-width=\"{N(s * 2.5)}\"/>");
            Raw(inside + "</g>");
        }
        if (!union && line > 0)
            Raw(edge);
        return this;
    }

    /// <summary>Returns the shade of a colour, which is darker, more saturated and closer to violet.</summary>
    public static string Dark(string c) => Turn(c, 265, 13, 1.12, .74);

    public static string Lit(string c) => Turn(c, 55, 8, .7, 1.12);

    static string Turn(string c, double to, double by, double sat, double val)
    {
        int v = Convert.ToInt32(c[1..], 16);
        double r = v >> 16;
        double g = v >> 8 & 255;
        double b = v & 255;
        double max = Math.Max(r, Math.Max(g, b));
        double d = max - Math.Min(r, Math.Min(g, b));
        double hue =
            d == 0 ? 250
            : max == r ? (g - b) / d * 60
            : max == g ? (b - r) / d * 60 + 120
            : (r - g) / d * 60 + 240;
        double S = max == 0 ? 0 : d / max;
        double V = max / 255;
        hue = (hue + 360) % 360;
        double way = (to - hue + 540) % 360 - 180;
        if (to == 265 && hue is > 65 and < 90)
            way = 1;
        hue += Math.Sign(way) * Math.Min(Math.Abs(way), by);
        if (val < 1 && S < .12)
        {
            S = .16;
            hue = 250;
        }
        S = Math.Min(1, S * sat);
        V = Math.Min(1, V * val + (val > 1 ? .06 : 0));
        double F(int n)
        {
            double k = (n + hue / 60 + 12) % 6;
            return V - V * S * Math.Max(0, Math.Min(Math.Min(k, 4 - k), 1));
        }
        return $"#{(int)Math.Round(F(5) * 255):X2}{(int)Math.Round(F(3) * 255):X2}{(int)Math.Round(F(1) * 255):X2}";
    }

    static string N2(double v) => v.ToString("0.##", CultureInfo.InvariantCulture);

    public Ink Flat(string d, string fill, double opacity = 1) => Raw(FlatS(d, fill, opacity));

    public Ink Stroke(string d, double w = 6, string colour = Line, double opacity = 1) => Raw(StrokeS(d, w, colour, opacity));

    public static string FlatS(string d, string fill, double opacity = 1) => $"<path d=\"{d}\" fill=\"{fill}\"{(opacity < 1 ? $" fill-opacity=\"{N2(opacity)}\"" : "")}/>";

    public static string StrokeS(string d, double w = 6, string colour = Line, double opacity = 1) =>
        $"<path d=\"{d}\" fill=\"none\" stroke=\"{colour}\"{(opacity < 1 ? $" stroke-opacity=\"{N2(opacity)}\"" : "")} stroke-width=\"{N(w)}\" stroke-linecap=\"round\" stroke-linejoin=\"round\"/>";

    public string Svg => $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\" width=\"{width}\" height=\"{height}\">\n{svg}</svg>\n";

    public void Save(string path) => PictureFile.Save(path, Svg);
}

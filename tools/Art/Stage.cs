using System.Globalization;
using System.Text.RegularExpressions;
using System.Text;

namespace Tolvane.QV.Drawing;

/// <summary>
/// A page of scenery in the house recipe (see Ink), written for large pictures: short markup, parts that are
/// drawn once and set many times, and no full-page gradients or layers, which are what costs time to draw.
/// Everything is drawn in local coordinates around (0,0) = the point where it stands, then placed with At or Put.
/// </summary>
public sealed class Stage
{
    readonly StringBuilder svg = new();
    readonly int width, height;
    readonly string prefix;
    readonly Random rnd;
    int count;
    /// <summary>outline tone of this picture; never the ink of the characters</summary>
    public string Edge;

    public Stage(string prefix, string edge, int seed = 1, int width = 1080, int height = 1920)
    {
        (this.prefix, this.width, this.height, Edge, rnd) = (prefix, width, height, edge, new Random(seed));
        Raw($"<clipPath id=\"{prefix}\"><path d=\"M0 0H{width}V{height}H0Z\"/></clipPath><g clip-path=\"url(#{prefix})\" stroke-linejoin=\"round\" stroke-linecap=\"round\">");
    }

    // ---- shapes ----
    public static string N(double v) => Math.Round(v, 1).ToString(CultureInfo.InvariantCulture);
    public static string Curve(string p, bool closed = true) => Ink.Curve(p, closed);
    /// <summary>all corners</summary>
    public static string Poly(string p, bool closed = true) => Ink.Curve(Regex.Replace(p.Trim(), @"\s+", "! ") + "!", closed);
    /// <summary>The right half of a symmetrical form from top to bottom, mirrored at x = 0.</summary>
    public static string Sym(string p, bool corners = false)
    {
        var half = p.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var other = half.Reverse().Where(q => !Regex.IsMatch(q, "^-?0(\\.0*)?,")).Select(q => q.StartsWith('-') ? q[1..] : "-" + q);
        string all = string.Join(' ', half.Concat(other));
        return corners ? Poly(all) : Curve(all);
    }
    public static string Oval(double x, double y, double rx, double ry = 0) => Ink.Oval(x, y, rx, ry);
    public static string Box(double x, double y, double w, double h, double r = 4) => Ink.Box(x, y, w, h, r);
    public static string Dark(string c) => Ink.Dark(c);
    public static string Lit(string c) => Ink.Lit(c);
    public static string Mix(string a, string b, double t)
    {
        int p = Convert.ToInt32(a[1..], 16), q = Convert.ToInt32(b[1..], 16);
        int C(int s) => (int)Math.Round((p >> s & 255) * (1 - t) + (q >> s & 255) * t);
        return $"#{C(16):X2}{C(8):X2}{C(0):X2}";
    }
    /// <summary>an oval whose rim is made of lobes: leaves, clouds, smoke</summary>
    public static string Puff(double x, double y, double rx, double ry, int n, double turn = -1.3)
    {
        var (px, py, d) = (0.0, 0.0, "");
        for (int i = 0; i <= n; i++)
        {
            double a = i * Math.Tau / n + turn, qx = x + Math.Cos(a) * rx * .9, qy = y + Math.Sin(a) * ry * .9, r = Math.Sqrt((qx - px) * (qx - px) + (qy - py) * (qy - py)) * .56;
            d += i == 0 ? $"M{N(qx)} {N(qy)}" : $"A{N(r)} {N(r)} 0 0 1 {N(qx)} {N(qy)}";
            (px, py) = (qx, qy);
        }
        return d + "Z";
    }

    // ---- marks ----
    public Stage Raw(string s) { svg.Append(s); return this; }
    public static string FlatS(string d, string fill, double o = 1) => $"<path d=\"{d}\" fill=\"{fill}\"{(o < 1 ? $" fill-opacity=\"{o:0.##}\"" : "")}/>";
    public static string StrokeS(string d, double w, string c, double o = 1) => $"<path d=\"{d}\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{N(w)}\"{(o < 1 ? $" stroke-opacity=\"{o:0.##}\"" : "")}/>";
    public Stage Flat(string d, string fill, double o = 1) => Raw(FlatS(d, fill, o));
    public Stage Stroke(string d, double w, string? c = null, double o = 1) => Raw(StrokeS(d, w, c ?? Edge, o));

    /// <summary>The house recipe. s: depth of the shade on the lower right, h: width of the light on the upper left, inside: pattern clipped to the form.</summary>
    public Stage Form(string d, string fill, double s = 8, double h = 4, string inside = "", double line = 7, string? ink = null)
    {
        ink ??= Edge;
        string outline = line > 0 ? $" stroke=\"{ink}\" stroke-width=\"{N(line)}\"" : "";
        if (s <= 0 && h <= 0 && inside == "") return Raw($"<path d=\"{d}\" fill=\"{fill}\"{outline}/>");
        string id = prefix + ++count;
        Raw($"<clipPath id=\"{id}c\"><path id=\"{id}\" d=\"{d}\"/></clipPath><use href=\"#{id}\" fill=\"{fill}\"/><g clip-path=\"url(#{id}c)\">");
        if (h > 0) Raw($"<use href=\"#{id}\" x=\"{N(h * .75 + line * .3)}\" y=\"{N(h + line * .4)}\" fill=\"none\" stroke=\"{Lit(fill)}\" stroke-width=\"{N(h * 2.5 + line)}\"/>");
        if (s > 0) Raw($"<use href=\"#{id}\" x=\"{N(-s * .75)}\" y=\"{N(-s)}\" fill=\"none\" stroke=\"{Dark(fill)}\" stroke-width=\"{N(s * 2.5)}\"/>");
        Raw(inside + "</g>");
        return line > 0 ? Raw($"<use href=\"#{id}\" fill=\"none\"{outline}/>") : this;
    }

    // ---- placing ----
    static string Move(double x, double y, double s, bool flip, double turn)
        => $"translate({N(x)} {N(y)})" + (turn != 0 ? $"rotate({N(turn)})" : "") + (s != 1 || flip ? $"scale({(flip ? -s : s):0.##}{(flip ? $" {s:0.##}" : "")})" : "");
    public Stage At(double x, double y, double s, Action draw, bool flip = false, double turn = 0)
    { Raw($"<g transform=\"{Move(x, y, s, flip, turn)}\">"); draw(); return Raw("</g>"); }
    /// <summary>Draws a part once, to be set with Put.</summary>
    public Stage Part(string name, Action draw) { Raw($"<defs><g id=\"{prefix}-{name}\">"); draw(); return Raw("</g></defs>"); }
    public Stage Put(string name, double x, double y, double s = 1, bool flip = false, double turn = 0)
        => Raw($"<use href=\"#{prefix}-{name}\" transform=\"{Move(x, y, s, flip, turn)}\"/>");
    public Stage Put(string name, params (double X, double Y, double S)[] places) { foreach (var (x, y, s) in places) Put(name, x, y, Math.Abs(s), s < 0); return this; }

    /// <summary>Everything drawn inside leans towards one colour: furniture that must stay behind the characters.</summary>
    public Stage Calm(string toward, double amount, Action draw)
    {
        int from = svg.Length; draw(); string part = svg.ToString(from, svg.Length - from); svg.Length = from;
        return Raw(Regex.Replace(part, "\"(#[0-9A-F]{6})\"", m => $"\"{Mix(m.Groups[1].Value, toward, amount)}\""));
    }

    // ---- air ----
    public Stage Fade(string id, string top, string bottom, double o1 = 1, double o2 = 1, string? middle = null, double at = .5)
        => Raw($"<linearGradient id=\"{prefix}{id}\" x2=\"0\" y2=\"1\"><stop stop-color=\"{top}\"{O(o1)}/>{(middle == null ? "" : $"<stop offset=\"{at:0.##}\" stop-color=\"{middle}\"/>")}<stop offset=\"1\" stop-color=\"{bottom}\"{O(o2)}/></linearGradient>");
    static string O(double o) => o < 1 ? $" stop-opacity=\"{o:0.##}\"" : "";
    /// <summary>A fade in flat steps: costs a few kilobytes, but hardly any time.</summary>
    public Stage Bands(double from, double to, double step, params string[] colours)
    {
        Flat($"M0 {N(to - 9)}H{width}V{height}H0Z", colours[^1]).Raw($"<g stroke-width=\"{N(step + 4)}\">");
        for (double y = from; y < to; y += step) { double t = (y - from) / (to - from) * (colours.Length - 1); int i = Math.Min((int)t, colours.Length - 2); Raw($"<path d=\"M0 {N(y + step / 2 + 1.5)}H{width}\" stroke=\"{Mix(colours[i], colours[i + 1], t - i)}\"/>"); }
        Raw("</g>");
        return this;
    }
    public string Url(string id) => $"url(#{prefix}{id})";
    /// <summary>a glow of a few flat discs</summary>
    public Stage Halo(double x, double y, double r, string c, double o = .14, int n = 4, double squash = 1)
    { for (int i = 0; i < n; i++) Flat(Oval(x, y, r * (1 - i * .72 / n), r * squash * (1 - i * .72 / n)), c, o); return this; }
    public Stage Rays(double x, double y, double length, string c, double o = .08, int n = 12, double turn = .1, double width = .2)
    {
        string d = "";
        for (int i = 0; i < n; i++) { double a = i * Math.Tau / n + turn; d += $"M{N(x)} {N(y)}L{N(x + Math.Cos(a) * length)} {N(y + Math.Sin(a) * length)}L{N(x + Math.Cos(a + width) * length)} {N(y + Math.Sin(a + width) * length)}Z"; }
        return Flat(d, c, o);
    }
    /// <summary>a cloud with a flat foot; shade is the tone of its underside</summary>
    public Stage Cloud(double x, double y, double s, string c = "#FFFFFF", string? shade = null, double o = 1)
    {
        string d = $"M{N(x - 120 * s)} {N(y)}A{N(30 * s)} {N(30 * s)} 0 0 1 {N(x - 100 * s)} {N(y - 50 * s)}A{N(44 * s)} {N(44 * s)} 0 0 1 {N(x - 34 * s)} {N(y - 76 * s)}A{N(56 * s)} {N(56 * s)} 0 0 1 {N(x + 58 * s)} {N(y - 66 * s)}A{N(36 * s)} {N(36 * s)} 0 0 1 {N(x + 108 * s)} {N(y - 38 * s)}A{N(20 * s)} {N(20 * s)} 0 0 1 {N(x + 116 * s)} {N(y)}Z";
        if (shade == null) return Flat(d, c, o);
        return Flat(d, shade, o).Flat($"M{N(x - 118 * s)} {N(y - 16 * s)}A{N(26 * s)} {N(26 * s)} 0 0 1 {N(x - 98 * s)} {N(y - 52 * s)}A{N(44 * s)} {N(44 * s)} 0 0 1 {N(x - 34 * s)} {N(y - 76 * s)}A{N(56 * s)} {N(56 * s)} 0 0 1 {N(x + 58 * s)} {N(y - 66 * s)}A{N(30 * s)} {N(30 * s)} 0 0 1 {N(x + 92 * s)} {N(y - 40 * s)}Q{N(x + 60 * s)} {N(y - 10 * s)} {N(x + 16 * s)} {N(y - 24 * s)}Q{N(x - 40 * s)} {N(y - 2 * s)} {N(x - 118 * s)} {N(y - 16 * s)}Z", c, o);
    }

    // ---- chance, the same at every run ----
    public double R(double a, double b) => a + rnd.NextDouble() * (b - a);
    public int R(int n) => rnd.Next(n);

    /// <summary>coarse: whole numbers for everything far from the origin, for pictures that would grow too large</summary>
    public void Save(string path, bool coarse = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string body = Regex.Replace(svg.ToString(), @"-?\d+\.\d{2,}(?=[^""]*"")", m => m.Value.Length - m.Value.IndexOf('.') > 3 ? N(double.Parse(m.Value, CultureInfo.InvariantCulture)) : m.Value);
        body = Regex.Replace(body.Replace("=\"0.", "=\"."), "#([0-9A-F])\\1([0-9A-F])\\2([0-9A-F])\\3\"", "#$1$2$3\"");
        if (coarse) body = Regex.Replace(body, @" d=""[^""]+""", d => Regex.Replace(d.Value, @"\d{3,}\.\d+", m => N(Math.Round(double.Parse(m.Value)))));
        File.WriteAllText(path, $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\" width=\"{width}\" height=\"{height}\">{body}</g></svg>\n");
    }
}

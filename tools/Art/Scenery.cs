using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>What all battlefields share: a calm road between x 130 and 950, furniture only beside it, haze at the top.</summary>
static class FieldKit
{
    public static Stage Begin(string prefix, string edge, int seed, string ground, string lit, string dark)
    {
        var k = new Stage(prefix, edge, seed); k.Flat("M0 0H1080V1920H0Z", ground);
        string a = "", b = "";
        for (int i = 0; i < 34; i++) { string d = Oval(k.R(2) == 0 ? k.R(-20, 150) : k.R(930, 1100), k.R(40, 1500), k.R(40, 100), k.R(16, 36)); if (i % 2 == 0) a += d; else b += d; }
        k.Flat(a, dark, .6).Flat(b, lit, .6);
        return k;
    }
    /// <summary>the outline of the road, moved inwards by inset</summary>
    public static string Side(double inset, int seed, double rough = 14, double sway = 16)
    {
        var r = new Random(seed); var left = new List<string>(); var right = new List<string>();
        for (int y = -60; y <= 1980; y += 120) { double w = Math.Sin(y / 260.0) * sway; left.Add($"{N(128 + inset + w + (r.NextDouble() * 2 - 1) * rough)},{y}"); right.Insert(0, $"{N(952 - inset + w + (r.NextDouble() * 2 - 1) * rough)},{y}"); }
        return Curve(string.Join(" ", left) + " " + string.Join(" ", right));
    }
    public static void Road(Stage k, string rim, string lip, string bed, string worn, int seed = 3)
        => k.Flat(Side(-14, seed), rim).Flat(Side(0, seed), lip).Flat(Side(13, seed), bed).Flat(Side(120, seed + 5, 26), worn, .5).Flat(Side(220, seed + 8, 30), worn, .5);
    /// <summary>patches of old paving: slab, and the gap around it</summary>
    public static void Paving(Stage k, string slab, string gap, params (double X, double Y, int N)[] places)
    {
        string a = "", b = "";
        foreach (var (cx, cy, n) in places)
            for (int i = 0; i < n; i++)
            {
                double t = i * 2.4, d = 30 * Math.Sqrt(i), x = cx + Math.Cos(t) * d * 1.9, y = cy + Math.Sin(t) * d * 1.05, w = k.R(26, 38), h = k.R(14, 20);
                string S(double u, double v) => Curve($"{x - w + u},{y + v} {x - w * .6 + u},{y - h + v} {x + w * .5},{y - h + v} {x + w - u},{y + 2 + v} {x + w * .6 - u},{y + h} {x - w * .6 + u},{y + h}");
                a += S(-3, 3); b += S(1, 0);
            }
        k.Flat(a, gap).Flat(b, slab);
    }
    /// <summary>specks on the road: pebbles, straw, petals</summary>
    public static void Specks(Stage k, int n, string light, string dark, double size = 1)
    {
        string a = "", b = "";
        for (int i = 0; i < n; i++) { string d = Oval(k.R(180, 900), k.R(60, 1480), k.R(4, 9) * size, k.R(3, 5) * size); if (i % 3 == 0) a += d; else b += d; }
        k.Flat(a, light, .8).Flat(b, dark, .7);
    }
    /// <summary>plants along both rims</summary>
    public static void Rim(Stage k, string part, int n = 44, double s = 1)
    { for (int i = 0; i < n; i++) { double y = 60 + i * 1440.0 / n; k.Put(part, (i % 2 == 0 ? 128 : 952) + Math.Sin(y / 260) * 16 + k.R(-22, 12) * (i % 2 == 0 ? 1 : -1), y, k.R(.7, 1.15) * s); } }
    /// <summary>how tall the taller parts are; all others count as 84</summary>
    static readonly Dictionary<string, double> Heights = new()
    {
        ["tree"] = 160, ["pine"] = 176, ["palm"] = 236, ["dead"] = 180, ["tall"] = 184, ["cactus"] = 132, ["fern"] = 100, ["kelp"] = 180, ["pink"] = 136, ["violet"] = 136, ["ice"] = 122, ["basalt"] = 130, ["column"] = 124, ["cat"] = 276,
        ["lamp"] = 156, ["scare"] = 150, ["boiler"] = 176, ["valve"] = 100, ["crypt"] = 172, ["man"] = 110, ["sign"] = 108, ["fire"] = 118, ["well"] = 140, ["cart"] = 96, ["anchor"] = 118, ["boat"] = 74, ["stump"] = 66, ["rock"] = 56, ["skull"] = 58, ["stone"] = 50, ["coal"] = 50, ["shell"] = 56,
    };
    /// <summary>
    /// Furniture from top to bottom, spaced by its height and repeated until the side is full:
    /// "name:distance from the edge*scale"; a leading + sets it beside the one before.
    /// </summary>
    public static void Sides(Stage k, string left, string right, double from = -20, double to = 1400)
    {
        var all = new List<(string Name, double X, double Y, double S, bool Right)>();
        foreach (var (list, isRight) in new[] { (left, false), (right, true) })
        {
            var items = list.Split(' ', StringSplitOptions.RemoveEmptyEntries); double y = isRight ? from - 50 : from;
            for (int i = 0; ; i++)
            {
                string item = items[i % items.Length], t = item.TrimStart('+'); double s = 1; int star = t.IndexOf('*'); if (star > 0) { s = double.Parse(t[(star + 1)..]); t = t[..star]; }
                var p = t.Split(':'); double x = double.Parse(p[1]);
                y += item[0] == '+' ? 12 : Heights.GetValueOrDefault(p[0], 84) * s * .86 + 16; if (y > to) break;
                all.Add((p[0], isRight ? 1080 - x : x, y, s, isRight));
            }
        }
        foreach (var (name, x, y, s, isRight) in all.OrderBy(f => f.Y)) k.Put(name, x, y, s, isRight);
    }
    public static void End(Stage k, string path, string haze = "#43356B", double o = .36)
        => k.Fade("t", haze, haze, o, 0).Flat("M0 0H1080V400H0Z", k.Url("t")).Save(path);
}

/// <summary>Scenery that several places share. Every part stands on (0,0).</summary>
static class Scenery
{
    public const string Shade = "#2B1B4A";
    public static Stage Shadow(this Stage k, double rx, double ry = 0, double o = .2, double x = 6, double y = 2) => k.Flat(Oval(x, y, rx, ry == 0 ? rx * .26 : ry), Shade, o);

    // ---- the plain lower half of a city picture, mostly under panels ----
    /// <summary>the road from the gate (540,1040) to the viewer</summary>
    public static void Road(Stage k, string rim, string bed, string shade, string slab = "", string slabTop = "")
    {
        k.Flat(Curve("466,1040! 614,1040! 640,1100 604,1180 640,1284 780,1400 860,1960! 230,1960! 300,1400 420,1284 444,1180 446,1100"), rim);
        k.Flat(Curve("480,1040! 600,1040! 622,1100 586,1180 620,1290 750,1410 820,1960! 270,1960! 330,1410 440,1290 462,1180 464,1100"), bed);
        k.Flat(Curve("540,1040! 600,1040! 622,1100 586,1180 620,1290 750,1410 820,1960! 640,1960! 640,1500 560,1300 546,1180 570,1100"), shade, .7);
        if (slab == "") return;
        k.Part("slab", () => k.Flat(Oval(0, 0, 24, 10), slab).Flat(Oval(-2, -3, 22, 8), slabTop));
        k.Put("slab", (520, 1086, .7), (572, 1120, .7), (506, 1166, .8), (556, 1196, .8), (498, 1270, 1), (590, 1290, 1.1), (430, 1380, 1.3), (650, 1410, 1.3), (540, 1340, 1.1));
    }
    /// <summary>small parts beside the road, below the houses</summary>
    public static void Scatter(Stage k, int n, string first, string second = "")
    {
        var used = new List<(double X, double Y)>();
        for (int i = 0; i < n * 3 && used.Count < n; i++)
        {
            double x = k.R(0, 1080), y = k.R(1250, 1900); if (Math.Abs(x - 545) < 280 + (y - 1250) * .16 || used.Any(u => Math.Abs(u.X - x) < 96 && Math.Abs(u.Y - y) < 44)) continue;
            used.Add((x, y)); k.Put(first, x, y, k.R(.8, 1.2)); if (second != "" && i % 2 == 0) k.Put(second, x + 30, y - 8, k.R(.9, 1.2));
        }
    }

    // ---- plants ----
    public static void Tree(Stage k, string leaf, string trunk = "#9A6844", double line = 7)
    {
        k.Shadow(52, 13);
        k.Form(Curve("-12,-60! 12,-60! 11,-18 20,0! -20,0! -11,-18"), trunk, 5, 2, "", line);
        k.Form(Puff(0, -104, 72, 62, 9), leaf, 13, 5, FlatS(Puff(-16, -122, 40, 32, 7), Lit(leaf), .55), line);
        k.Stroke("M-30 -86q14 12 28 0M8 -118q16 10 28 -4M10 -72q12 8 24 -2", 5, Dark(leaf));
    }
    public static void Pine(Stage k, string c, string? snow = null, double line = 7)
    {
        k.Shadow(46, 12).Form(Box(-10, -34, 20, 34, 4), "#8A5E4A", 4, 2, "", line);
        for (int i = 0; i < 3; i++)
        {
            double w = 66 - i * 15, y = -24 - i * 44, h = 78 - i * 4;
            string d = Curve($"0,{y - h}! {w * .5},{y - h * .42} {w},{y}! {w * .5},{y + 9} {w * .2},{y + 2}! {-w * .2},{y + 12} {-w * .5},{y + 3}! {-w},{y + 2}! {-w * .5},{y - h * .42}");
            k.Form(d, c, 9, 4, snow == null ? "" : FlatS(Curve($"{-w - 9},{y - h - 9}! {w},{y - h - 9}! {w * .5},{y - h * .3}! {w * .22},{y - h * .42}! {w * .04},{y - h * .2}! {-w * .3},{y - h * .34}! {-w * .5},{y - h * .04}! {-w - 9},{y - h * .3}!"), snow), line);
        }
    }
    public static void Bush(Stage k, string c, double line = 6)
    {
        k.Shadow(62, 15).Form(Puff(0, -32, 56, 40, 9), c, 9, 4, FlatS(Puff(-14, -46, 30, 20, 6), Lit(c), .5), line).Stroke("M-24 -26q10 9 22 0M10 -38q12 8 22 -3", 4.5, Dark(c));
    }
    public static void Tuft(Stage k, string c) => k.Flat(Poly("-15,0 -19,-14 -8,-6 -4,-26 3,-7 13,-19 14,0"), c);
    public static void Stone(Stage k, string c, double line = 6)
        => k.Shadow(36, 11, .2, 4, 0).Form(Curve("-34,-4 -28,-30 -4,-42 22,-34 35,-8 20,2 -20,3"), c, 7, 3, FlatS(Curve("-24,-24! -4,-38 14,-32! -2,-20!"), Lit(c), .7), line);
    public static void DeadTree(Stage k, string c, double line = 7)
        => k.Shadow(44, 12).Form(Curve("-26,0! -14,-20 -13,-70 -30,-104 -64,-120! -70,-134! -34,-124 -24,-120! -30,-156! -18,-150! -8,-116 2,-104! 8,-150 0,-190! 14,-196! 20,-150 18,-118! 44,-128 56,-160! 70,-156! 60,-118 22,-92 14,-66 16,-22 30,0! 8,-6 0,2! -8,-6"), c, 7, 3, StrokeS("M-2 -30q-4 -20 0 -36M6 -74q2 -14 0 -20", 4, Dark(c)), line);
    public static void Palm(Stage k, string leaf = "#5FB050", string trunk = "#C08A50", double line = 7)
    {
        k.Shadow(44, 11).Form(Curve("-14,0! -2,-70 10,-150 34,-200! 48,-194! 28,-130 20,-60 16,0!"), trunk, 5, 2, StrokeS("M-20 -24h50M-14 -54h50M-8 -84h50M0 -114h50M6 -144h50M14 -170h50", 5, Dark(trunk)), line);
        foreach (var (turn, s) in new[] { (-28.0, 1.0), (196, .95), (28, .92), (150, .9), (-70, .8), (246, .72) })
            k.At(40, -198, s, () => k.Form(Curve("0,-4! 40,-26 86,-18 116,20! 96,10! 92,26! 74,8! 66,22! 50,6! 40,16! 24,6! 0,8!"), leaf, 6, 3, "", line), turn is > 90 and < 270, turn is > 90 and < 270 ? -(180 - turn) : turn);
    }

    // ---- buildings ----
    /// <summary>an arched window with a lit pane</summary>
    public static void Window(Stage k, string glow = "#FFD966", double w = 34, double h = 52, double line = 6)
        => k.Form(Curve($"{-w / 2},{h / 2}! {-w / 2},{-h / 5} 0,{-h / 2} {w / 2},{-h / 5} {w / 2},{h / 2}!"), glow, 0, 0, FlatS(Poly($"{-w},{h} {w},{-h * .6} {w},{h}"), Dark(glow), .55) + StrokeS($"M0 {-h}V{h}M{-w} {h * .06}H{w}", line * .7, k.Edge), line)
            .Stroke($"M{-w / 2 - 4} {h / 2 + 4}H{w / 2 + 4}", line + 2);
    public static void Flag(Stage k, string c, double line = 6)
        => k.Stroke("M0 0V-74", 8).Form(Curve("3,-72! 26,-80 46,-66 66,-72! 54,-56! 64,-38! 44,-34 26,-48 3,-40!"), c, 5, 2, "", line).Form(Oval(0, -78, 7), "#FFC93C", 0, 0, "", 5);
    /// <summary>hanging cloth with a sign in the middle</summary>
    public static void Banner(Stage k, string c, double w = 50, double h = 110, string sign = "#FFC93C", double line = 6)
        => k.Form(Poly($"{-w / 2},0 {w / 2},0 {w / 2},{h} 0,{h - w * .36} {-w / 2},{h}"), c, 7, 3, StrokeS($"M{-w * .32} -9V{h + 9}M{w * .32} -9V{h + 9}", 4, Lit(c), .8), line)
            .Flat(Poly($"0,{h * .2} {w * .2},{h * .4} 0,{h * .6} {-w * .2},{h * .4}"), sign).Stroke($"M{-w / 2 - 7} 0H{w / 2 + 7}", line + 3);
    /// <summary>short marks of masonry inside a wall</summary>
    public static string Bricks(Stage k, double x, double y, double w, double h, string c, double o = .5, double step = 54)
    {
        string d = "";
        for (double yy = y; yy < y + h; yy += step) { double xx = x + k.R(0, .75) * w; d += $"M{N(xx)} {N(yy)}h28M{N(xx + 12)} {N(yy + 15)}h20"; }
        return StrokeS(d, 5, c, o);
    }
    /// <summary>A round tower: base at (0,0), wall h high, with a bell-shaped roof of height rh.</summary>
    public static void Tower(Stage k, double w, double h, string wall, string roof, double rh, string flag = "", string? trim = null)
    {
        trim ??= Lit(wall);
        string ring = "", tiles = "";
        for (double x = -w * .48; x < w * .44; x += w * .16) ring += $"M{N(x)} {N(-h + 24)}v12q{N(w * .08)} 12 {N(w * .16)} 0v-12";
        k.Form(Curve($"{-w / 2},{-h}! {w / 2},{-h}! {w / 2},{-h * .3} {w * .54},0! {-w * .54},0! {-w / 2},{-h * .3}"), wall, 0, w * .03,
            FlatS($"M{N(w * .2)} {N(-h)}Q{N(w * .16)} {N(-h / 2)} {N(w * .22)} 9H{N(w)}V{N(-h)}Z", Dark(wall), .75) + Bricks(k, -w * .44, -h + 74, w * .7, h - 96, Dark(wall), .8) + FlatS($"M{N(-w)} {N(-h)}h{N(w * 2)}v34h{N(-w * 2)}Z", Dark(wall), .8) + StrokeS(ring, 5, Dark(Dark(wall)), .6));
        k.Form(Box(-w * .6, -h - 8, w * 1.2, 32, 9), trim, 7, 3);
        if (flag != "") k.At(0, -h - rh + 6, Math.Min(1.1, .6 + w / 400), () => Flag(k, flag));
        for (int r = 0; r < 5; r++)
        {
            double y = -h - 4 - rh * (.08 + r * .15), n = 8 - r, hw = w * (.8 - r * .13);
            tiles += $"M{N(-hw)} {N(y)}"; for (int i = 0; i < n; i++) tiles += $"q{N(hw / n)} {N(rh * .09)} {N(hw * 2 / n)} 0";
        }
        k.Form(Curve($"0,{-h - rh}! {w * .12},{-h - rh * .66} {w * .36},{-h - rh * .28} {w * .76},{-h}! {w * .4},{-h + 13} 0,{-h + 18} {-w * .4},{-h + 13} {-w * .76},{-h}! {-w * .36},{-h - rh * .28} {-w * .12},{-h - rh * .66}"), roof, w * .1, w * .045,
            FlatS($"M0 {N(-h - rh)}Q{N(w * .2)} {N(-h - rh * .4)} {N(w * .26)} {N(-h + 20)}H{N(w)}V{N(-h - rh)}Z", Dark(roof), .6) + StrokeS(tiles, 4.5, Dark(roof), .75));
    }
    /// <summary>cottage with timber frame: w wide, wall h high</summary>
    public static void House(Stage k, double w, double h, string roof, string wall = "#FFE9C7", string beam = "#A8704A", string glow = "#FFD966")
    {
        k.Shadow(w * .62, 17, .2, 10, 2);
        k.Form(Box(w * .16, -h * 1.84, 28, 64, 4), "#C09A9A", 6, 2).Form(Box(w * .16 - 5, -h * 1.84 - 8, 38, 16, 5), "#D8B8B0", 3, 0);
        k.Form(Box(-w / 2, -h, w, h, 4), wall, 8, 0, FlatS($"M{N(-w)} {N(-h)}h{N(w * 2)}v{N(h * .3)}h{N(-w * 2)}Z", Dark(wall), .7) + StrokeS($"M{N(-w / 2 + 8)} {N(-h)}v{N(h)}M{N(w / 2 - 8)} {N(-h)}v{N(h)}M{N(-w / 2)} {N(-h * .42)}h{N(w)}M{N(-w * .04)} {N(-h)}v{N(h)}", 10, beam));
        string tiles = "";
        for (int r = 0; r < 4; r++) { double y = -h + 8 - r * h * .19; tiles += $"M{N(-w * .7)} {N(y)}"; for (int i = 0; i < 10; i++) tiles += $"q{N(w * .07)} {N(h * .12)} {N(w * .14)} 0"; }
        k.Form(Curve($"{-w * .64},{-h + 16}! {-w * .5},{-h * 1.3} {-w * .36},{-h * 1.74}! {w * .36},{-h * 1.74}! {w * .5},{-h * 1.3} {w * .64},{-h + 16}!"), roof, 11, 5, StrokeS(tiles, 4.5, Dark(roof), .8));
        k.At(-w * .25, -h * .46, 1, () => Window(k, glow, 34, 38));
        k.Form(Curve($"{w * .08},0! {w * .08},{-h * .44} {w * .22},{-h * .64} {w * .36},{-h * .44} {w * .36},0!"), "#8A5238", 5, 2, StrokeS($"M{N(w * .17)} {N(-h)}V0M{N(w * .27)} {N(-h)}V0", 4, "#6A3A2C")).Flat(Oval(w * .31, -h * .26, 4.5), "#FFC93C");
    }

    // ---- furniture ----
    public static void Fence(Stage k, string c, double line = 5, int n = 3, string snow = "")
    {
        double x = 11 - n * 22;
        k.Flat(Oval(0, 2, n * 26, 9), Shade, .16).Form(Box(x - 14, -58, n * 44 + 6, 14, 5), c, 4, 1.5, "", line).Form(Box(x - 14, -30, n * 44 + 6, 14, 5), c, 4, 1.5, "", line);
        for (int i = 0; i < n; i++) k.At(x + i * 44, i % 2 * 3, 1, () => { k.Form(Poly("0,-72 11,-86 22,-72 22,0 0,0"), Lit(c), 4, 1.5, "", line); if (snow != "") k.Flat(Curve("-5,-70! 11,-96 27,-70! 18,-62 11,-70 4,-60"), snow); });
    }
    public static void Grave(Stage k, string c, double line = 6)
        => k.Shadow(46, 13).Form(Curve("-34,0! -34,-56 0,-88 34,-56 34,0!"), c, 8, 3, StrokeS("M-40 -22l22 -8 8 12M20 -70l-8 16 14 8", 4, Dark(c)), line).Stroke("M0 -66v32M-12 -54h24", 7, Dark(c));
    public static void Pumpkin(Stage k, string c = "#E09A4E", double line = 5)
        => k.Shadow(34, 9).Stroke("M0 -44q2 -14 12 -16", 10, k.Edge).Stroke("M0 -44q2 -14 12 -16", 5, "#7A9150").Form(Oval(0, -23, 33, 24), c, 6, 3, StrokeS("M-12 -50q-14 27 0 54M12 -50q14 27 0 54", 4, Dark(c)), line);
    public static void Barrel(Stage k, string c = "#B9814F", double line = 6)
        => k.Shadow(34, 10).Form(Curve("-24,-70! 24,-70! 34,-36 24,0! -24,0! -34,-36"), c, 7, 3, StrokeS("M-10 -74q-6 38 0 78M10 -74q6 38 0 78", 3.5, Dark(c)) + StrokeS("M-40 -54h80M-40 -17h80", 8, "#7E8296"), line).Form(Oval(0, -70, 24, 8), Lit(c), 0, 0, "", line);
    public static void Crate(Stage k, string c = "#C99A62", double line = 6)
        => k.Shadow(42, 10).Form(Box(-34, -62, 68, 62, 5), c, 6, 2, StrokeS("M-34 -62L34 0", 12, Dark(c)) + StrokeS("M-34 -62L34 0", 6, Lit(c)), line).Form(Box(-39, -68, 78, 15, 4), Lit(c), 3, 0, "", line).Form(Box(-39, -12, 78, 14, 4), Lit(c), 3, 0, "", line);
    public static void Hay(Stage k, string c = "#E2BE6A", double line = 6)
        => k.Shadow(64, 14).Form(Box(-56, -62, 112, 62, 12), c, 8, 3, StrokeS("M-24 -70v80M24 -70v80", 8, Dark(c)) + StrokeS("M-46 -40h14M-10 -20h16M34 -46h12M-6 -48h10", 4, Dark(c), .6), line);
    /// <summary>post with a lamp; glow "" = unlit</summary>
    public static void Lamp(Stage k, string post, string glow, double h = 130, double line = 6)
    {
        if (glow != "") k.Halo(0, -h, 84, glow, .12, 3);
        k.Shadow(20, 7).Form(Box(-6, -h + 20, 12, h - 20, 3), post, 3, 1, "", line).Form(Box(-14, -12, 28, 13, 4), post, 3, 0, "", line);
        k.Form(Poly($"-13,{-h + 22} -18,{-h - 14} 18,{-h - 14} 13,{-h + 22}"), glow == "" ? "#8A90A8" : glow, 0, 3, StrokeS($"M0 {-h - 20}v50", 4, post), line).Form(Sym($"0,{-h - 38}! 24,{-h - 14}!"), post, 4, 1, "", line);
    }
    /// <summary>what is left of a column</summary>
    public static void Column(Stage k, string c, double h = 120, double line = 6)
        => k.Shadow(46, 12).Form(Poly($"-25,0 -25,{-h + 14} -12,{-h - 6} 2,{-h + 8} 14,{-h - 12} 25,{-h} 25,0"), c, 7, 3, StrokeS($"M-9 {-h}V0M9 {-h}V0", 4, Dark(c), .7), line).Form(Box(-36, -18, 72, 20, 6), Lit(c), 5, 0, "", line);
    /// <summary>iron basket with a fire in it</summary>
    public static void Brazier(Stage k, string iron = "#6E6688", double line = 6)
        => k.Halo(0, -80, 74, "#FFB04A", .13, 3).Shadow(28, 8).Stroke("M-16 0L-6 -44M16 0L6 -44", line + 6).Stroke("M-16 0L-6 -44M16 0L6 -44", 4, iron).Form(Curve("-26,-62! -30,-92 -8,-100 -6,-128! 14,-112 14,-98! 24,-102 24,-108! 34,-84 26,-62!"), "#FF8A2A", 0, 0, FlatS(Curve("-12,-60! -14,-80 2,-88 4,-102! 18,-84 12,-60!"), "#FFD95A"), line).Form(Poly("-32,-66 32,-66 22,-38 -22,-38"), iron, 5, 2, "", line);
    public static void Crystal(Stage k, string c, double line = 6)
        => k.Shadow(46, 12).Form(Poly("-40,-2 -52,-46 -36,-70 -20,-40 -18,0"), c, 5, 3, "", line).Form(Poly("16,0 22,-50 42,-72 50,-34 38,0"), c, 6, 3, "", line)
            .Form(Poly("-24,0 -26,-86 0,-128 24,-84 24,0"), c, 8, 4, FlatS(Poly("0,-128 24,-84 24,0 4,0 4,-80"), Dark(c), .5) + StrokeS("M-26 -86L4 -80L26 -84M4 -80V6", 4, Lit(c)), line);
    public static void Skull(Stage k, string c = "#EFE3CF", double line = 5)
        => k.Shadow(28, 8).Form(Curve("-26,-30 -18,-52 4,-58 26,-48 30,-26 20,-16! 20,0! -14,0! -14,-14! -24,-18"), c, 5, 2, "", line).Flat(Oval(-6, -28, 7, 8) + Oval(14, -28, 7, 8) + Poly("3,-20 7,-12 0,-12"), k.Edge).Stroke("M-4 -2v-7M4 -2v-7M12 -2v-7", 3);
}

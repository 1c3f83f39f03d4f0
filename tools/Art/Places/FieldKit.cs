using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The common parts of all battlefields: a plain road between x 130 and 950, objects only next to it, and
/// haze at the top.
/// </summary>
static class FieldKit
{
    public static Stage Begin(string prefix, string edge, int seed, string ground, string lit, string dark)
    {
        var k = new Stage(prefix, edge, seed) { Ground = ground };
        k.Flat("M0 0H1080V1920H0Z", ground);
        string a = "";
        string b = "";
        for (int i = 0; i < 34; i++)
        {
            string d = Oval(k.R(2) == 0 ? k.R(-20, 150) : k.R(930, 1100), k.R(40, 1500), k.R(40, 100), k.R(16, 36));
            if (i % 2 == 0)
                a += d;
            else
                b += d;
        }
        k.Flat(a, dark, .6).Flat(b, lit, .6);
        return k;
    }

    /// <summary>Returns the outline of the road.</summary>
    /// <param name="inset">The distance by which it is moved inwards.</param>
    public static string Side(double inset, int seed, double rough = 14, double sway = 16)
    {
        var r = new Random(seed);
        var left = new List<string>();
        var right = new List<string>();
        for (int y = -60; y <= 1980; y += 120)
        {
            double w = Math.Sin(y / 260.0) * sway;
            left.Add($"{N(128 + inset + w + (r.NextDouble() * 2 - 1) * rough)},{y}");
            right.Insert(0, $"{N(952 - inset + w + (r.NextDouble() * 2 - 1) * rough)},{y}");
        }
        return Curve(string.Join(" ", left) + " " + string.Join(" ", right));
    }

    public static void Road(Stage k, string rim, string lip, string bed, string worn, int seed = 3) =>
        k.Inner(() => k.Flat(Side(-14, seed), rim).Flat(Side(0, seed), lip).Flat(Side(13, seed), bed).Flat(Side(120, seed + 5, 26), worn, .5).Flat(Side(220, seed + 8, 30), worn, .5));

    /// <summary>Draws a straight road, for bridges, piers and floors.</summary>
    public static void Deck(Stage k, string shadow, string bed, string worn, double x = 112) =>
        k.Inner(() => k.Flat($"M{x - 16} -20H{1096 - x}V1940H{x - 16}Z", shadow, .6).Flat($"M{x} -20H{1080 - x}V1940H{x}Z", bed).Flat("M310 -20H770V1940H310Z", worn, .6));

    /// <summary>Draws a rail, pipe or kerb along each side of the road, lit from the left.</summary>
    public static void Rails(Stage k, double x, double width, string body, string light, double shine = 5, double aside = 5)
    {
        foreach (double at in new[] { x, 1080 - x })
            k.Stroke($"M{at} -20V1940", width).Stroke($"M{at} -20V1940", width - 11, body).Stroke($"M{at - aside} -20V1940", shine, light);
    }

    /// <summary>Draws patches of old paving.</summary>
    /// <param name="slab">The colour of the slabs.</param>
    /// <param name="gap">The colour of the gaps.</param>
    public static void Paving(Stage k, string slab, string gap, params (double X, double Y, int N)[] places)
    {
        string a = "";
        string b = "";
        foreach (var (cx, cy, n) in places)
            for (int i = 0; i < n; i++)
            {
                double t = i * 2.4;
                double d = 30 * Math.Sqrt(i);
                double x = cx + Math.Cos(t) * d * 1.9;
                double y = cy + Math.Sin(t) * d * 1.05;
                double w = k.R(26, 38);
                double h = k.R(14, 20);
                string S(double u, double v) =>
                    Curve($"{x - w + u},{y + v} {x - w * .6 + u},{y - h + v} {x + w * .5},{y - h + v} {x + w - u},{y + 2 + v} {x + w * .6 - u},{y + h} {x - w * .6 + u},{y + h}");
                a += S(-3, 3);
                b += S(1, 0);
            }
        k.Inner(() => k.Flat(a, gap).Flat(b, slab));
    }

    /// <summary>Draws specks on the road, such as pebbles, straw or petals.</summary>
    public static void Specks(Stage k, int n, string light, string dark, double size = 1)
    {
        string a = "";
        string b = "";
        for (int i = 0; i < n; i++)
        {
            string d = Oval(k.R(180, 900), k.R(60, 1480), k.R(4, 9) * size, k.R(3, 5) * size);
            if (i % 3 == 0)
                a += d;
            else
                b += d;
        }
        k.Inner(() => k.Flat(a, light, .8).Flat(b, dark, .7));
    }

    /// <summary>Draws cracks in the ground with light inside.</summary>
    public static void Veins(Stage k, string rim, string core, int n)
    {
        string d = "";
        for (int i = 0; i < n; i++)
        {
            d += $"M{N(i % 2 == 0 ? k.R(200, 460) : k.R(600, 860))} {N(70 + i * 1330.0 / n)}";
            for (int bend = 0; bend < 4; bend++)
                d += $"l{N((bend % 2 == 0 ? 1 : -1) * k.R(14, 40))} {N(k.R(20, 44))}" + (bend == 1 ? $"l{N(k.R(-60, -30))} {N(k.R(10, 30))}m60 -20" : "");
        }
        k.Inner(() => k.Stroke(d, 13, rim, .55).Stroke(d, 5, core));
    }

    /// <summary>Draws plants along both edges of the road.</summary>
    public static void Rim(Stage k, string part, int n = 44, double s = 1) =>
        k.Inner(() =>
        {
            for (int i = 0; i < n; i++)
            {
                double y = 60 + i * 1440.0 / n;
                k.Put(part, (i % 2 == 0 ? 128 : 952) + Math.Sin(y / 260) * 16 + k.R(-22, 12) * (i % 2 == 0 ? 1 : -1), y, k.R(.7, 1.15) * s);
            }
        });

    /// <summary>The heights of the taller objects. All others count as 84.</summary>
    static readonly Dictionary<string, double> Heights = new()
    {
        ["tree"] = 160,
        ["pine"] = 176,
        ["palm"] = 236,
        ["dead"] = 180,
        ["tall"] = 184,
        ["cactus"] = 132,
        ["fern"] = 100,
        ["kelp"] = 180,
        ["pink"] = 136,
        ["violet"] = 136,
        ["ice"] = 122,
        ["basalt"] = 130,
        ["column"] = 124,
        ["cat"] = 276,
        ["lamp"] = 156,
        ["scare"] = 150,
        ["boiler"] = 176,
        ["valve"] = 100,
        ["crypt"] = 172,
        ["man"] = 110,
        ["sign"] = 108,
        ["fire"] = 118,
        ["well"] = 140,
        ["cart"] = 96,
        ["anchor"] = 118,
        ["boat"] = 74,
        ["stump"] = 66,
        ["rock"] = 56,
        ["skull"] = 58,
        ["stone"] = 50,
        ["coal"] = 50,
        ["shell"] = 56,
        ["fish"] = 152,
        ["windmill"] = 230,
        ["kite"] = 112,
        ["sheaf"] = 98,
        ["reed"] = 104,
        ["giant"] = 112,
        ["stall"] = 168,
        ["bakery"] = 168,
        ["prize"] = 128,
        ["light"] = 250,
        ["chalk"] = 96,
        ["flag"] = 166,
        ["web"] = 148,
        ["cocoon"] = 104,
        ["birch"] = 236,
        ["ghost"] = 120,
        ["arch"] = 190,
        ["shield"] = 140,
        ["pennant"] = 170,
        ["tent"] = 152,
        ["gate"] = 186,
        ["fall"] = 224,
        ["icicle"] = 104,
        ["hearth"] = 110,
        ["hut"] = 114,
        ["totem"] = 164,
        ["engine"] = 190,
        ["tank"] = 184,
        ["signal"] = 164,
        ["clock"] = 204,
        ["banner"] = 184,
        ["bell"] = 112,
        ["pillar"] = 226,
        ["fishlamp"] = 108,
        ["horse"] = 134,
        ["coral"] = 144,
        ["clam"] = 124,
        ["chest"] = 108,
        ["guard"] = 160,
        ["chapel"] = 224,
        ["angel"] = 136,
        ["king"] = 196,
        ["torch"] = 146,
        ["armour"] = 190,
        ["royal"] = 176,
        ["loot"] = 96,
        ["pier"] = 156,
        ["hammer"] = 140,
        ["mouth"] = 176,
        ["ladle"] = 116,
        ["gauge"] = 130,
        ["pipes"] = 160,
        ["bolt"] = 210,
        ["rod"] = 176,
        ["gong"] = 138,
        ["judge"] = 168,
        ["islet"] = 176,
        ["boar"] = 134,
        ["golem"] = 152,
        ["seat"] = 214,
    };

    /// <summary>Places objects along the road from top to bottom, repeated until each side is full.</summary>
    /// <param name="left">
    /// The objects as "name:distance from the edge*scale". A + in front places an object next to the previous one.
    /// </param>
    public static void Sides(Stage k, string left, string right, double from = -20, double to = 1400)
    {
        var all = new List<(string Name, double X, double Y, double S, bool Right)>();
        foreach (var (list, isRight) in new[] { (left, false), (right, true) })
        {
            var items = list.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            double y = isRight ? from - 50 : from;
            for (int i = 0; ; i++)
            {
                string item = items[i % items.Length];
                string t = item.TrimStart('+');
                double s = 1;
                int star = t.IndexOf('*');
                if (star > 0)
                {
                    s = double.Parse(t[(star + 1)..]);
                    t = t[..star];
                }
                var p = t.Split(':');
                double x = double.Parse(p[1]);
                y += item[0] == '+' ? 12 : Heights.GetValueOrDefault(p[0], 84) * s * .86 + 16;
                if (y > to)
                    break;
                all.Add((p[0], isRight ? 1080 - x : x, y, s, isRight));
            }
        }
        foreach (var (name, x, y, s, isRight) in all.OrderBy(f => f.Y))
            k.Put(name, x, y, s, isRight);
        k.Things = [.. all.Select(f => f.Name).Distinct()];
    }

    /// <summary>Saves the road, and the land that wide windows show on both sides of it.</summary>
    public static void End(Stage k, string path, string haze = "#43356B", double o = .36)
    {
        Land(k, path.Replace(".svg", "-side.svg"), haze, o);
        k.Fade("t", haze, haze, o, 0).Flat("M0 0H1080V400H0Z", k.Url("t")).Save(path);
    }

    /// <summary>The width of the pictures next to a road or wall, which is enough for the widest screens.</summary>
    public const int Beside = 1780;

    /// <summary>
    /// Draws the land next to a road. Its left edge continues the right edge of the road's picture and its right
    /// edge the left one, so that one picture serves both sides. It has the same objects, but fewer, and gets darker
    /// with the distance.
    /// </summary>
    static void Land(Stage road, string path, string haze, double o)
    {
        var k = new Stage(road.Prefix, road.Edge, 7, Beside);
        k.Flat($"M0 0H{Beside}V1920H0Z", road.Ground);
        string a = "";
        string b = "";
        for (int i = 0; i < 60; i++)
        {
            string d = Oval(k.R(60, Beside - 60), k.R(40, 1900), k.R(60, 170), k.R(18, 40));
            if (i % 2 == 0)
                a += d;
            else
                b += d;
        }
        k.Flat(a, Dark(road.Ground), .3).Flat(b, Lit(road.Ground), .3);
        k.Part("land", () => k.Raw(road.Outer()));
        string Thing() => road.Things[k.R(road.Things.Length)];
        for (int row = 0; row < 6 && road.Things.Length > 0; row++)
        for (int i = 0; i < 4; i++)
        {
            double x = 270 + i * 370 + row % 2 * 150 + k.R(-60, 60);
            double y = 190 + row * 220 + k.R(-50, 50);
            k.Put(Thing(), x + k.R(60, 100), y - 16, k.R(.6, .8), k.R(2) == 0).Put(Thing(), x, y, k.R(.9, 1.15), k.R(2) == 0);
        }
        k.Put("land", -1080, 0).Put("land", Beside, 0);
        k.Fade("t", haze, haze, o, 0).Flat($"M0 0H{Beside}V400H0Z", k.Url("t"));
        Dusk(k, 1920, road.Ground);
        k.Save(path);
    }

    /// <summary>
    /// Draws darkness that begins at both edges of a picture next to the road, in the colour of its ground.
    /// </summary>
    public static void Dusk(Stage k, int high, string ground)
    {
        string c = ground;
        while (Convert.ToInt32(c[1..3], 16) + Convert.ToInt32(c[3..5], 16) > 200)
            c = Dark(c);
        c = Mix(c, "#2B1B4A", .5);
        k.Raw(DuskGradient(k.Prefix + "n", c)).Flat($"M0 0H{Beside}V{high}H0Z", k.Url("n"));
    }

    /// <summary>Returns a gradient that is transparent at both edges of a picture next to the road.</summary>
    public static string DuskGradient(string id, string c) =>
        $"<linearGradient id=\"{id}\"><stop stop-color=\"{c}\" stop-opacity=\"0\"/><stop offset=\".17\" stop-color=\"{c}\" stop-opacity=\".8\"/><stop offset=\".83\" stop-color=\"{c}\" stop-opacity=\".8\"/><stop offset=\"1\" stop-color=\"{c}\" stop-opacity=\"0\"/></linearGradient>";
}

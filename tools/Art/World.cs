using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The map of the whole country: all cities above each other, connected by one road.</summary>
static class World
{
    public const int Step = 374;

    /// <summary>The height of the picture. The game expects this height for its number of cities.</summary>
    static int High => 660 + (Lands.Length - 1) * Step;

    /// <summary>Returns the position of a city.</summary>
    /// <param name="n">The number of the city. City 1 is at the bottom.</param>
    public static (double X, double Y) City(int n) => (n % 2 == 1 ? 320 : 760, High - 500 - (n - 1) * Step);

    /// <summary>Returns a point on the road.</summary>
    /// <param name="t">The position, for example 1.5 for the middle between city 1 and city 2.</param>
    public static (double X, double Y) Road(double t)
    {
        var a = City((int)t);
        var b = City((int)t + 1);
        double u = t - (int)t;
        double s = u * u * (3 - 2 * u);
        return (a.X + (b.X - a.X) * s, a.Y + (b.Y - a.Y) * u);
    }

    /// <summary>The colours around each city, starting with city 1 at the bottom.</summary>
    static readonly (string Ground, string Rim, string Patch)[] Lands =
    [
        ("#A6CF63", "#86B44A", "#B8DB78"),
        ("#DDA55C", "#B98248", "#E8B871"),
        ("#62CBD2", "#D9FFF6", "#7AD8DC"),
        ("#6DB88C", "#4F9A74", "#80C69A"),
        ("#F0CF8E", "#D2A868", "#F7DCA4"),
        ("#E2F0FB", "#B4D2EE", "#F2F9FF"),
        ("#CDB8A6", "#A8907E", "#D9C7B7"),
        ("#9ADCCB", "#74BFB0", "#AEE8DA"),
        ("#8F9CB4", "#6F7C98", "#9FABC2"),
        ("#B07C7A", "#8A585E", "#BF8D88"),
        ("#D9C2EE", "#B59AD6", "#E6D5F5"),
    ];

    public static void Draw(string path)
    {
        const string L = "#4A3054";
        int last = Lands.Length;
        var k = new Stage("w", L, 7, 1080, High);
        Things(k);
        var taken = new List<(double X, double Y, double R)>();
        for (int n = 1; n <= last; n++)
        {
            var c = City(n);
            taken.Add((c.X, c.Y, 215));
            taken.Add((c.X, c.Y + 170, 190));
        }
        for (double t = 1; t < last; t += .04)
        {
            var p = Road(t);
            taken.Add((p.X, p.Y, 70));
        }
        for (int n = last; n >= 1; n--)
        {
            double top = n == last ? -60 : City(n).Y - 206;
            var (ground, rim, patch) = Lands[n - 1];
            string edge = n == last ? "M-40 -60" : "M-40 " + N(top);
            double x = -40;
            for (int i = 0; x < 1120 && n < last; i++)
            {
                double w = 150 + (i * 71 + n * 37) % 90;
                edge += $"q{N(w / 2)} {(i % 2 == 0 ? -46 : 40)} {N(w)} {(i % 2 == 0 ? 8 : -8)}";
                x += w;
            }
            string area = edge + (n == last ? "H1120" : "") + $"V{High + 40}H-40Z";
            k.Flat(area, ground);
            if (n < last)
                k.Stroke(edge, 14, rim);
            string spots = "";
            for (int i = 0; i < 7; i++)
                spots += Oval(k.R(0, 1080), k.R(top + 70, top + Step - 20), k.R(50, 120), k.R(14, 26));
            k.Flat(spots, patch);
        }
        string road = "";
        for (double t = 1; t <= last + .001; t += .05)
        {
            var p = Road(Math.Min(t, last - .001));
            road += (t == 1 ? $"M{N(p.X)} {High + 40}L" : "L") + $"{N(p.X)} {N(p.Y)}";
        }
        k.Inner(() => k.Stroke(road, 104, "#5E4560", .28).Stroke(road, 88, "#C9A470").Stroke(road, 74, "#F6E3B8"));

        var set = new List<(string Part, double X, double Y, double S)>();
        for (int n = 1; n <= last; n++)
        {
            double top = City(n).Y - 162;
            int placed = 0;
            for (int i = 0; i < 400 && placed < 13; i++)
            {
                double x = k.R(30, 1050);
                double y = k.R(top, top + Step - 30);
                double r = 52;
                if (taken.Any(t => Math.Pow(t.X - x, 2) + Math.Pow(t.Y - (y - 24), 2) < Math.Pow(t.R + r, 2)))
                    continue;
                taken.Add((x, y - 24, r));
                set.Add(($"{n}{"abc"[placed % 5 == 0 ? 0 : placed % 2 + 1]}", x, y, k.R(.82, 1.05)));
                placed++;
            }
        }
        foreach (var (part, x, y, s) in set.OrderBy(s => s.Y))
            k.Put(part, x, y, s);
        k.SaveWithSides(path);
        Stage.SaveStirring(Path.GetDirectoryName(path) + "/");
    }

    /// <summary>
    /// Stores the objects of each zone for later use. Their names are the number of the zone with a for the largest
    /// object, and b and c for smaller ones.
    /// </summary>
    static void Things(Stage k)
    {
        void P(string n, double s, Action<Stage> draw) => k.Part(n, () => k.At(0, 0, s, () => draw(k)));
        void Wave(Stage k) => k.Stroke("M-40 -6q20 -14 40 0q20 14 40 0M-14 14q14 -10 28 0", 8, "#D9FFF6", .9);
        P("1a", .62, k => Scenery.House(k, 170, 100, "#F28A3C"));
        P("1b", .62, k => Scenery.Tree(k, "#7FC250"));
        P("1c", .7, k => Scenery.Bush(k, "#8ED058"));
        P("2a", .6, k => Scenery.House(k, 170, 100, "#B5566E"));
        P("2b", .9, k => Scenery.Pumpkin(k, "#F58A2E"));
        P("2c", .6, k => Scenery.Tree(k, "#E8783A", "#7A4A44"));
        P(
            "3a",
            .62,
            k =>
                k.Moving(
                    "boat",
                    "Bobs",
                    120,
                    () => k.Form(Curve("-60,-20! 60,-20! 40,12 -40,12"), "#EE5A4A", 7, 3).Form(Poly("-4,-26 -4,-110 46,-34"), "#FFF6EA", 6, 3).Form(Poly("-12,-26 -12,-90 -44,-34"), "#FFD98A", 5, 3)
                )
        );
        P("3b", 1, Wave);
        P("3c", .8, Wave);
        P(
            "4a",
            .62,
            k =>
            {
                k.Form(Curve("-26,0! -20,-70! 20,-70! 26,0!"), "#FFF1D4", 8, 3)
                    .Form(Curve("-78,-58! -70,-130 0,-156 70,-130 78,-58! 0,-48"), "#EE5A6A", 10, 5, FlatS(Oval(-34, -104, 14, 11) + Oval(20, -126, 15, 11) + Oval(44, -82, 11, 9), "#FFF6E6"));
                k.Inner(() => k.At(0, -150, 1, () => Scenery.Flag(k, "#FFC93C")));
            }
        );
        P("4b", .62, k => Scenery.Tree(k, "#4FA078"));
        P("4c", .7, k => Scenery.Bush(k, "#5FB084"));
        P(
            "5a",
            .72,
            k =>
                k.Form(Poly("-92,0 0,-120 92,0"), "#E3B47A", 0, 5, FlatS(Poly("0,-130 110,10 24,10"), "#C08E5E") + StrokeS("M-70 -30H100M-46 -62H60", 5, "#B9885A"))
                    .Inner(() => k.At(0, -116, 1, () => Scenery.Flag(k, "#E0604A")))
        );
        P("5b", .62, k => Scenery.Palm(k));
        P("5c", .62, k => Scenery.Stone(k, "#E3BE8C"));
        P(
            "6a",
            .6,
            k =>
            {
                Scenery.Crystal(k, "#8FEBFF");
                k.Inner(() => k.At(52, 0, 1.2, () => Scenery.Flag(k, "#E0607A")));
            }
        );
        P("6b", .62, k => Scenery.Pine(k, "#3F8F96", "#FFFFFF"));
        P("6c", .7, k => Scenery.Stone(k, "#C3DDF2"));
        P("7a", .6, k => Scenery.House(k, 170, 100, "#4FA08A"));
        P("7b", .6, k => Scenery.Lamp(k, "#6E5A6E", "#FFE27A"));
        P("7c", .7, k => Scenery.Barrel(k));
        P("8a", .6, k => Scenery.Column(k, "#EAF6F0"));
        P("8b", 1, Wave);
        P("8c", .7, k => Scenery.Stone(k, "#E59AA8"));
        P("9a", .7, k => Scenery.DeadTree(k, "#5E4A80"));
        P("9b", .7, k => Scenery.Grave(k, "#B9B6CC"));
        P("9c", .8, k => Scenery.Pumpkin(k, "#F0903A"));
        P(
            "10a",
            .7,
            k =>
            {
                Scenery.Brazier(k);
                k.Inner(() => k.At(54, 0, 1.1, () => Scenery.Flag(k, "#FF8A2A")));
            }
        );
        P("10b", .8, k => Scenery.Stone(k, "#8A6878"));
        P("10c", .6, k => Scenery.DeadTree(k, "#5E3A4E"));
        P("11a", .7, k => Scenery.Crystal(k, "#6FE0F0"));
        P("11b", .5, k => k.Cloud(0, 0, 1, "#FFFFFF", "#CBB2E6"));
        P("11c", .4, k => k.Cloud(0, 0, 1, "#FFFFFF", "#CBB2E6"));
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of nine loot boxes, closed and open (page size 480 x 480, floor at y 450), and their keys. The slot Lid
/// turns around its hinge.
/// </summary>
static class Chests
{
    record Kind(string Name, string Body, string Trim, string Lining, bool Flat, Action<Ink, bool> Crest, Action<Ink, double, double> Lock, Action<Ink> Bow);

    public static void Draw(string dir)
    {
        for (int i = 0; i < All.Length; i++)
        {
            var c = All[i];
            string name = $"{i + 1}-{c.Name}";
            Shapes.Save(dir, "chest-" + name, 480, 480, k => Closed(k, c, name[0] - '0'));
            Shapes.Save(dir, "chest-" + name + "-open", 480, 480, k => Open(k, c, name[0] - '0'));
            Shapes.Save(
                dir,
                "key-" + name,
                180,
                240,
                k =>
                {
                    k.Slot("Key", 90, 120);
                    Key(k, c);
                    k.End();
                }
            );
        }
    }

    /// <summary>
    /// Opens a slot with the given pivot. Moves it by 30,80, because the page has additional space for crests, wings
    /// and open lids.
    /// </summary>
    static Ink Part(this Ink k, string name, double x, double y, string parent = "") => k.Slot(name, x + 30, y + 80, parent).At(30, 80);

    static Ink Done(this Ink k) => k.End().End();

    static string Straps(string trim, double y, double h) =>
        string.Concat(new[] { 96.0, 288 }.Select(x => FlatS(Box(x, y, 36, h, 0), trim) + FlatS(Box(x, y, 9, h, 0), Lit(trim)) + StrokeS($"M{x} {y}v{h}M{x + 36} {y}v{h}", 6)));

    static void Front(Ink k, Kind c, int n)
    {
        string planks =
            n == 1 ? StrokeS("M60 274H360M60 318H360", 6, Dark(c.Body))
            : n == 6 ? StrokeS(string.Concat(Enumerable.Range(0, 3).Select(r => $"M{40 + r % 2 * 22} {258 + r * 34}" + string.Concat(Enumerable.Repeat("q22 26 44 0", 8)))), 5, Dark(c.Body))
            : "";
        k.Form(Curve("72,214! 348,214! 336,358! 326,366! 94,366! 84,358!"), c.Body, 10, 15, 6, planks + Straps(c.Trim, 200, 180));
        k.Form(Curve("74,336! 140,336! 140,356! 128,372! 82,372!"), c.Trim, 8, 5, 2).Form(Curve("346,336! 280,336! 280,356! 292,372! 338,372!"), c.Trim, 8, 6, 2);
    }

    static string Dome(Kind c) => c.Flat ? Curve("66,212! 62,150! 84,122! 336,122! 358,150! 354,212!") : Curve("64,212! 60,160 92,112 210,100 328,112 360,160 356,212!");

    static void Closed(Ink k, Kind c, int n)
    {
        k.Part("Box", 210, 370);
        Front(k, c, n);
        k.Done();
        k.Part("Lid", 210, 214, "Box");
        c.Crest(k, false);
        string planks =
            n == 1 ? StrokeS("M50 160Q210 146 370 160", 6, Dark(c.Body))
            : n == 6 ? StrokeS(string.Concat(Enumerable.Range(0, 2).Select(r => $"M{40 + r % 2 * 22} {128 + r * 30}" + string.Concat(Enumerable.Repeat("q22 26 44 0", 8)))), 5, Dark(c.Body))
            : "";
        k.Form(Dome(c), c.Body, 10, 13, 8, planks + Straps(c.Trim, 80, 150));
        k.Form(Box(52, 194, 316, 34, 10), c.Trim, 9, 8, 4);
        k.Done().Part("Lock", 210, 226, "Lid");
        c.Lock(k, 210, 226);
        k.Done();
    }

    static void Open(Ink k, Kind c, int n)
    {
        string id = "light" + n;
        string light =
            $"<radialGradient id=\"{id}\" gradientUnits=\"userSpaceOnUse\" cx=\"210\" cy=\"200\" r=\"200\"><stop offset=\"0\" stop-color=\"#FFFBE0\"/><stop offset=\".5\" stop-color=\"#FFE27A\" stop-opacity=\".7\"/><stop offset=\"1\" stop-color=\"#FFD84A\" stop-opacity=\"0\"/></radialGradient>";
        k.Part("Lid", 210, 214, "Box");
        c.Crest(k, true);
        k.Form(Curve("66,216! 34,130 64,62 210,48 356,62 386,130 354,216!"), c.Trim, 10, 10, 6);
        k.Form(
                Curve("88,216! 64,138 88,88 210,76 332,88 356,138 332,216!"),
                c.Lining,
                8,
                0,
                0,
                FlatS(Curve("60,60! 360,60! 340,112 210,102 80,112!"), Dark(c.Lining)) + StrokeS("M150 90Q140 150 146 220M270 90Q280 150 274 220", 6, Dark(c.Lining))
            )
            .Done();
        k.Part("Glow", 210, 200, "Box").Raw(light);
        for (int i = 0; i < 7; i++)
        {
            double a = (-162 + i * 24) * Math.PI / 180;
            k.Flat($"M210 214L{F(210 + Math.Cos(a - .09) * 200)} {F(214 + Math.Sin(a - .09) * 200)}L{F(210 + Math.Cos(a + .09) * 200)} {F(214 + Math.Sin(a + .09) * 200)}Z", $"url(#{id})");
        }
        k.Flat(Oval(210, 196, 130, 70), $"url(#{id})").Done();
        k.Part("Loot", 210, 220, "Box");
        foreach (var (x, y, r) in new[] { (126.0, 196.0, 28.0), (296, 194, 29), (168, 182, 29), (254, 180, 28), (210, 204, 32), (102, 216, 24), (318, 216, 24) })
            k.Form(Oval(x, y, r), Gold, 8, 6, 4).Stroke(Oval(x, y, r * .5), 5, Dark(Gold));
        if (n > 1)
            k.Gem(210, 164, 22 + n * 1.6, new[] { Red, Red, "#35C8FF", Green, Violet, Glow, "#FFE27A", "#FF5CC0", Glow, Ice }[n], 8, n > 5 ? 8 : 6);
        if (n > 3)
            k.Gem(140, 172, 20, Green, 7).Gem(284, 170, 21, "#FF5CC0", 7);
        k.Done();
        k.Part("Box", 210, 370);
        Front(k, c, n);
        k.Form(Box(60, 208, 300, 26, 9), c.Trim, 9, 6, 3);
        c.Lock(k, 210, 262);
        k.Done();
    }

    static void Key(Ink k, Kind c)
    {
        k.Form(Curve("96,176! 130,176! 130,192! 118,196! 118,204! 132,206! 132,224! 96,224!"), c.Trim, 8, 4, 2);
        k.Form(Box(78, 96, 26, 136, 8), c.Trim, 9, 6, 4).Form(Box(68, 108, 46, 20, 7), c.Body, 8, 5, 3);
        c.Bow(k);
    }

    static void Hole(Ink k, double x, double y, double s = 1) => k.Flat(Oval(x, y - 4 * s, 8 * s), Line).Stroke($"M{F(x)} {F(y)}V{F(y + 13 * s)}", 8 * s);

    static void Plate(Ink k, double x, double y, string c)
    {
        k.Form(Box(x - 30, y - 34, 60, 68, 14), c, 9, 9, 5);
        Hole(k, x, y);
    }

    static void Crystals(Ink k, bool open, string low, string high)
    {
        double y = open ? 56 : 128;
        foreach (var (x, h, t, c) in new[] { (116.0, 74.0, -26.0, low), (306, 78, 26, low), (160, 104, -10, high), (262, 96, 12, high), (212, 84, 2, low) })
            k.Form(
                Curve(Place($"-24,6! -25,{F(-h * .6)}! -2,{F(-h)}! 24,{F(-h * .52)}! 24,6!", x, y, t)),
                c,
                9,
                7,
                0,
                FlatS(Curve(Place($"-40,6! -40,{F(-h)}! -2,{F(-h)}! -4,6!", x, y, t)), White, .6)
            );
    }

    static readonly Kind[] All =
    [
        new(
            "wooden",
            "#C98B52",
            "#8796B4",
            "#7A4A34",
            false,
            (k, _) => { },
            (k, x, y) => Plate(k, x, y, Iron),
            k =>
            {
                k.Form(Oval(90, 58, 42), Iron, 10, 8, 4).Flat(Oval(90, 58, 20), Line).Flat(Oval(90, 58, 12), "#C98B52");
            }
        ),
        new(
            "iron",
            "#7488B4",
            "#C9D8EC",
            "#3E4766",
            true,
            (k, open) =>
            {
                double y = open ? 52 : 122;
                foreach (double x in new[] { 120.0, 300 })
                    k.Form(Oval(x, y, 17, 13), "#FFB02E", 8, 4, 2);
                k.Wire($"M172 {y + 4}V{y - 18}Q172 {y - 28} 182 {y - 28}H238Q248 {y - 28} 248 {y - 18}V{y + 4}", Steel, 11, 7);
            },
            (k, x, y) =>
            {
                k.Form(Oval(x, y, 42), "#FFB02E", 9, 9, 5).Form(Oval(x, y, 25), Dusk, 7, 0, 0);
                for (int i = 0; i < 3; i++)
                    k.Stroke(Curve(Place("0,-20 0,20", x, y, i * 60 + 15), false), 7, Steel);
            },
            k =>
            {
                k.Form(Poly(90, 58, 50, 6), Steel, 10, 9, 4).Form(Oval(90, 58, 21), "#FFB02E", 8, 4, 2);
            }
        ),
        new(
            "silver",
            "#3F86F0",
            "#E4ECF8",
            "#2A4A9A",
            false,
            (k, open) =>
            {
                double y = open ? 50 : 104;
                k.Form(Curve($"210,{y - 44}! 236,{y - 18}! 252,{y + 12}! 168,{y + 12}! 184,{y - 18}!"), "#E4ECF8", 9, 7, 0).Form(Oval(210, y - 14, 11), "#35C8FF", 6, 3, 0);
            },
            (k, x, y) =>
            {
                k.Form(Curve($"{x - 38},{y - 36}! {x},{y - 44} {x + 38},{y - 36}! {x + 34},{y + 10} {x},{y + 44}! {x - 34},{y + 10}"), "#E4ECF8", 9, 9, 0);
                k.Gem(x, y - 4, 20, "#35C8FF", 7, 4);
            },
            k =>
            {
                k.Form(Curve("44,26! 90,12 136,26! 132,70 90,104! 48,70"), "#E4ECF8", 10, 9, 0).Gem(90, 52, 24, "#35C8FF", 7, 4);
            }
        ),
        new(
            "golden",
            "#FFC93C",
            "#E0483C",
            "#9A2A3A",
            false,
            (k, open) =>
            {
                double y = open ? 54 : 108;
                k.Form(Curve($"150,{y}! 138,{y - 56}! 178,{y - 34}! 210,{y - 78}! 242,{y - 34}! 282,{y - 56}! 270,{y}!"), Gold, 10, 8, 5);
                foreach (var (x, d) in new[] { (140.0, 56), (210, 78), (280, 56) })
                    k.Form(Oval(x, y - d, 9), Red, 6, 3, 0);
            },
            (k, x, y) =>
            {
                k.Form(Star(x, y, 52, 5, .62), Gold, 9, 8, 5);
                k.Gem(x, y + 2, 18, Red, 6);
            },
            k =>
            {
                k.Form(Curve("42,90! 28,26! 62,48! 90,6! 118,48! 152,26! 138,90! 90,102"), Gold, 10, 9, 5).Gem(90, 66, 17, Red, 6);
            }
        ),
        new(
            "frost",
            "#6FB4F4",
            "#F4FAFF",
            "#2A6AB8",
            true,
            (k, open) => Crystals(k, open, Ice, "#C4F6FF"),
            (k, x, y) =>
            {
                k.Form(Poly(x, y, 46, 6), White, 9, 7, 0);
                for (int i = 0; i < 3; i++)
                    k.Stroke(Curve(Place("0,-26 0,26", x, y, i * 60), false), 8, "#35A8F0");
            },
            k =>
            {
                k.Form(Star(90, 60, 52, 6, .62), Ice, 10, 8, 0, FlatS(Curve("30,0! 90,0! 90,120! 30,120!"), White, .5));
                for (int i = 0; i < 3; i++)
                    k.Stroke(Curve(Place("0,-22 0,22", 90, 58, i * 60), false), 7, "#2A7AD8");
            }
        ),
        new(
            "dragon",
            "#D83C32",
            "#F0A23C",
            "#5A1A2A",
            false,
            (k, open) =>
            {
                double y = open ? 74 : 136;
                k.Form(Curve($"112,{y}! 60,{y - 22} 38,{y - 76} 52,{y - 106}! 78,{y - 66} 116,{y - 54} 152,{y - 24}!"), Cream, 10, 8, 0)
                    .Form(Curve($"308,{y}! 360,{y - 22} 382,{y - 76} 368,{y - 106}! 342,{y - 66} 304,{y - 54} 268,{y - 24}!"), Cream, 10, 9, 0);
                if (open)
                    return;
                k.Form(Curve("178,108! 186,70! 208,104!"), "#F0A23C", 8, 4, 0).Form(Curve("208,106! 226,64! 244,108!"), "#F0A23C", 8, 4, 0);
            },
            (k, x, y) =>
            {
                foreach (double dx in new[] { -122.0, -64, 64, 122 })
                    k.Form(Curve($"{x + dx - 15},{y - 2}! {x + dx + 15},{y - 2}! {x + dx},{y + 32}!"), Cream, 7, 5, 0);
                k.Form(Oval(x, y, 44, 40), "#F0A23C", 9, 9, 5)
                    .Form(Oval(x, y, 28, 26), "#FFE27A", 7, 0, 0, FlatS(Curve($"{x},{y - 26} {x + 9},{y} {x},{y + 26} {x - 9},{y}"), Line) + FlatS(Oval(x - 12, y - 10, 5), White));
            },
            k =>
            {
                k.Form(Curve("58,60! 22,44 18,8! 46,26 74,26!"), Cream, 9, 6, 0)
                    .Form(Curve("122,60! 158,44 162,8! 134,26 106,26!"), Cream, 9, 6, 0)
                    .Form(Oval(90, 62, 42), "#D83C32", 10, 9, 5)
                    .Form(Oval(90, 62, 24), "#FFE27A", 7, 0, 0, FlatS(Curve("90,38 98,62 90,86 82,62"), Line));
            }
        ),
        new(
            "arcane",
            "#7A4FE0",
            "#FF9AE0",
            "#2A1A6A",
            false,
            (k, open) =>
            {
                double y = open ? 8 : 62;
                k.Form(Curve($"112,{y + 76}! 60,{y + 60}! 44,{y + 4}! 96,{y + 30}! 146,{y + 56}!"), "#FF9AE0", 9, 7, 4)
                    .Form(Curve($"308,{y + 76}! 360,{y + 60}! 376,{y + 4}! 324,{y + 30}! 274,{y + 56}!"), "#FF9AE0", 9, 8, 4);
                if (!open)
                    k.Orb(210, 54, 32, Glow, 9).Stroke("M160 66Q210 92 262 42", 15).Stroke("M160 66Q210 92 262 42", 6, Gold);
            },
            (k, x, y) =>
            {
                k.Form(Oval(x, y, 44), "#2A1A6A", 9, 0, 0)
                    .Form(Curve($"{x + 6},{y - 32} {x - 26},{y - 18} {x - 28},{y + 14} {x + 4},{y + 32}! {x - 8},{y + 14} {x - 10},{y - 14}"), Gold, 7, 4, 0)
                    .Form(Star(x + 18, y, 15, 5, .5), "#FFE27A", 5, 0, 0);
            },
            k =>
            {
                k.Form(Oval(90, 58, 46), "#7A4FE0", 10, 9, 5).Form(Curve("98,24 60,36 58,80 94,94! 80,78 78,40"), Gold, 7, 4, 0).Form(Star(112, 58, 17, 5, .5), "#FFE27A", 6, 0, 0);
            }
        ),
        new(
            "legendary",
            "#FFF6E4",
            "#FFC93C",
            "#C23A5A",
            false,
            (k, open) =>
            {
                double y = open ? 122 : 168;
                k.Wing(open ? 70 : 92, y, 222, open ? .62 : .86, "#FFE9A8", false, 9).Wing(open ? 350 : 328, y, -42, open ? .62 : .86, "#FFE9A8", true, 9);
                y = open ? 54 : 108;
                k.Form(Curve($"146,{y}! 128,{y - 50}! 172,{y - 34}! 210,{y - 84}! 248,{y - 34}! 292,{y - 50}! 274,{y}!"), Gold, 10, 8, 5).Gem(210, y - 28, 17, "#FF5CC0", 7);
            },
            (k, x, y) =>
            {
                k.Form(Star(x, y, 60, 8, .74), Gold, 9, 9, 5);
                k.Gem(x, y, 32, Glow, 8, 8);
            },
            k =>
            {
                k.Wing(62, 74, 212, .42, "#FFE9A8", false, 8).Wing(118, 74, -32, .42, "#FFE9A8", true, 8).Form(Star(90, 58, 48, 8, .76), Gold, 10, 8, 5).Gem(90, 58, 25, Glow, 7, 8);
            }
        ),
        new(
            "deep-frost",
            "#2E3F96",
            "#7FD4F4",
            "#141E52",
            true,
            (k, open) => Crystals(k, open, "#5A6FE0", "#8FA4FF"),
            (k, x, y) =>
            {
                foreach (var (dx, h) in new[] { (-132.0, 44.0), (-92, 66), (-58, 40), (58, 52), (94, 70), (132, 42) })
                    k.Form(Curve($"{x + dx - 15},{y - 2}! {x + dx + 15},{y - 2}! {x + dx},{y + h}!"), "#C4F6FF", 7, 5, 0);
                k.Form(Star(x, y, 56, 6, .62), White, 9, 7, 0).Gem(x, y, 22, "#5A6FE0", 7, 6);
            },
            k => k.Form(Star(90, 60, 56, 6, .62), "#5A6FE0", 10, 8, 0).Gem(90, 60, 26, Ice, 7, 6)
        ),
    ];
}

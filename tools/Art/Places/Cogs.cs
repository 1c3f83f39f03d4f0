using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 7, Cogwheel City: chimneys, pipes and a huge clock.</summary>
static class Cogs
{
    const string L = "#43305A";
    const string Brass = "#EDB850";
    const string Copper = "#D9805A";
    const string Teal = "#4FA09A";
    const string Brick = "#B8657A";
    const string Cream = "#FFF0CF";
    const string Iron = "#8288A8";
    const string Glow = "#FFE27A";

    static string Gear(double r, int teeth, double hole, double depth = .16)
    {
        string p = "";
        for (int i = 0; i < teeth; i++)
            foreach (var (t, q) in new[] { (.0, 1.0), (.12, 1 + depth), (.42, 1 + depth), (.54, 1.0) })
            {
                double a = (i + t) * Math.Tau / teeth;
                p += $"{N(Math.Cos(a) * r * q)},{N(Math.Sin(a) * r * q)} ";
            }
        string d = Poly(p);
        if (hole <= 0)
            return d;
        return d + $"M{N(-hole)} 0A{N(hole)} {N(hole)} 0 1 0 {N(hole)} 0A{N(hole)} {N(hole)} 0 1 0 {N(-hole)} 0Z";
    }

    /// <summary>Draws a cogwheel with spokes.</summary>
    public static void Wheel(Stage k, double r, int teeth, string c, double line = 8)
    {
        k.Form(Gear(r, teeth, r * .66), c, r * .09, r * .04, "", line);
        k.Stroke($"M0 {N(-r * .62)}V{N(r * .62)}M{N(-r * .54)} {N(-r * .31)}L{N(r * .54)} {N(r * .31)}M{N(-r * .54)} {N(r * .31)}L{N(r * .54)} {N(-r * .31)}", r * .17 + line)
            .Stroke($"M0 {N(-r * .7)}V{N(r * .7)}M{N(-r * .6)} {N(-r * .35)}L{N(r * .6)} {N(r * .35)}M{N(-r * .6)} {N(r * .35)}L{N(r * .6)} {N(-r * .35)}", r * .15, c)
            .Form(Oval(0, 0, r * .24), Dark(c), r * .05, r * .02, "", line);
    }

    public static void City(string path)
    {
        var k = new Stage("g", L, 41);
        k.Fade("s", "#4F7F96", "#FFE3A0", 1, 1, "#C9B48C", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 470, 1300, "#FFF6D0", .1, 16).Halo(540, 470, 470, "#FFEFB0", .14, 5));
        k.Cloud(130, 220, 1, "#E9DCC8", "#BFB2B0", .8);
        k.Cloud(950, 300, 1.2, "#E9DCC8", "#BFB2B0", .8);
        k.Cloud(50, 560, 1, "#F3E3C0", "#D3BFA8", .7);
        k.Cloud(1040, 600, .9, "#F3E3C0", "#D3BFA8", .7);
        // Distant chimneys.
        k.Flat(
                Poly(
                    "-20,1000 -20,740 60,740 60,690 84,690 84,780 150,780 150,640 182,640 182,800 250,800 250,720 330,720 330,860 760,860 760,760 820,760 820,650 850,650 850,780 930,780 930,700 990,700 990,760 1030,760 1030,670 1056,670 1056,800 1100,800 1100,1000"
                ),
                "#C9A898"
            )
            .Flat(Puff(166, 600, 36, 26, 7) + Puff(196, 556, 26, 20, 6) + Puff(836, 612, 34, 26, 7) + Puff(866, 570, 24, 18, 6) + Puff(1044, 636, 28, 22, 6), "#E9D6C0", .8);
        k.Flat("M-20 900H1100V1960H-20Z", "#B7A094").Flat(Curve("-40,1960! -40,1000 300,970 540,980 780,970 1120,1000! 1120,1960!"), "#C6AE9A");
        k.Inner(() => Airship(k));

        k.Inner(() =>
        {
            k.Flat(Oval(552, 1046, 430, 28), Scenery.Shade, .22);
            k.At(330, 640, 1, () => Wheel(k, 150, 14, Copper));
            k.At(756, 600, 1, () => Wheel(k, 166, 16, Brass));
            k.At(250, 800, 1, () => Wheel(k, 92, 10, Teal));
            k.At(842, 800, 1, () => Wheel(k, 84, 10, Copper));
            Tower(k);
            Works(k);
        });

        Scenery.Road(k, "#96807E", "#E6D3B4", "#CFB99C");
        k.Inner(() =>
            k.Stroke(
                "M470 1100H596M462 1146H584M452 1200H596M440 1262H620M410 1330H680M350 1410H740M310 1510H770M290 1620H790M276 1740H806M270 1870H816M540 1040V1100M510 1100V1146M560 1146V1200M500 1200V1262M580 1262V1330M500 1330V1410M620 1410V1510M450 1510V1620M640 1620V1740M480 1740V1870",
                4,
                "#B59D86"
            )
        );
        k.Part("lamp", () => Scenery.Lamp(k, "#5E5478", Glow, 140));
        k.Part("cog", () => k.Form(Gear(15, 8, 5), Brass, 0, 0, "", 4));
        k.Part("plate", () => k.Flat(Box(-30, -10, 60, 20, 4), "#AE9788").Flat(Oval(-22, -4, 2.5) + Oval(22, -4, 2.5) + Oval(-22, 5, 2.5) + Oval(22, 5, 2.5), "#8A7478"));
        k.Inner(() =>
        {
            k.At(118, 1216, 1, () => Shop(k, Teal));
            k.At(964, 1216, 1, () => Shop(k, "#7E6AB0"), true);
        });
        k.Put("lamp", (252, 1228, .95), (830, 1228, .95));
        k.At(14, 1240, .9, () => Scenery.Barrel(k, Copper));
        k.At(1062, 1242, .9, () => Scenery.Crate(k));
        Scenery.Scatter(k, 30, "plate", "cog");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#948179";
        var k = FieldKit.Begin("G", "#5A4A64", 17, ground, "#9F8E83", "#877470");
        string joints = "";
        for (int r = 0; r < 40; r++)
        {
            joints += $"M-10 {r * 38}H110M970 {r * 38}H1090";
            for (int i = 0; i < 2; i++)
                joints += $"M{20 + i * 56 + r % 2 * 28} {r * 38}v38M{990 + i * 56 + r % 2 * 28} {r * 38}v38";
        }
        k.Stroke(joints, 4, "#613C37");
        // A floor of stone plates between copper pipes.
        k.Flat("M92 -20H988V1940H92Z", "#857682", .6).Flat("M108 -20H972V1940H108Z", "#AF8468").Flat("M324 -20H756V1940H324Z", "#BC9377", .7);
        string seams = "M324 -20V1940M540 -20V1940M756 -20V1940";
        string bolts = "";
        for (int r = 0; r < 12; r++)
        {
            int y = 30 + r * 144;
            seams += $"M108 {y}H972";
            for (int i = 0; i < 4; i++)
            {
                double x = 108 + i * 216;
                bolts += Oval(x + 20, y + 20, 5) + Oval(x + 196, y + 20, 5) + Oval(x + 20, y + 124, 5) + Oval(x + 196, y + 124, 5);
            }
        }
        k.Stroke(seams, 5, "#976A4D").Flat(bolts, "#926649");
        // Cogwheels in the floor, and a few gratings.
        foreach (var (x, y, r) in new[] { (432.0, 390.0, 62.0), (648, 966, 62) })
            k.At(x, y, 1, () => k.Flat(Gear(r, 12, r * .62, .14), "#A37859").Flat(Oval(0, 0, r * .3), "#A37859"));
        string bars = "";
        foreach (var (x, y) in new[] { (648, 534), (216, 822), (864, 246), (432, 1254), (864, 1110) })
        {
            k.Flat(Box(x - 56, y - 36, 112, 72, 12), "#976A4D");
            for (int i = -2; i < 3; i++)
                bars += $"M{x + i * 20} {y - 22}v44";
        }
        k.Stroke(bars, 8, "#7A4F39");
        FieldKit.Specks(k, 20, "#C9A38C", "#93674B");
        foreach (double x in new[] { 110.0, 970 })
        {
            k.Stroke($"M{x} -20V1940", 32, "#5A4A64").Stroke($"M{x} -20V1940", 22, "#8C3604").Stroke($"M{x - 5} -20V1940", 5, "#B3663A");
            string rings = "";
            for (int y = 110; y < 1900; y += 190)
                rings += $"M{x - 16} {y + (x > 500 ? 80 : 0)}h32";
            k.Raw("<g stroke-linecap=\"butt\">").Stroke(rings, 26, "#5A4A64").Stroke(rings, 15, "#AD6F11").Raw("</g>");
        }
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("lamp", () => Scenery.Lamp(k, "#6E6488", Glow, 140));
                k.Part("barrel", () => Scenery.Barrel(k, "#C98A6A"));
                k.Part("crate", () => Scenery.Crate(k, "#C9A070"));
                k.Part(
                    "wheel",
                    () =>
                    {
                        k.Shadow(52, 11);
                        k.At(0, -46, 1, () => Wheel(k, 44, 10, Brass, 6));
                    }
                );
                k.Part(
                    "cog",
                    () =>
                    {
                        k.Shadow(34, 9);
                        k.At(0, -28, 1, () => Wheel(k, 28, 8, Copper, 5));
                    }
                );
                k.Part("valve", () => k.Shadow(34, 9).Stroke("M0 0V-70H-60", 34).Stroke("M0 0V-70H-60", 22, Teal).Form(Oval(0, -70, 30), "#E0705E", 5, 2, "", 6).Stroke("M-18 -70H18M0 -88V-52", 6));
                k.Part(
                    "boiler",
                    () =>
                        k.Flat(Puff(20, -156, 26, 15, 6) + Puff(34, -182, 17, 11, 6), "#F3EADF", .7)
                            .Shadow(50, 12)
                            .Form(Box(8, -138, 22, 50, 4), Iron, 4, 2, "", 6)
                            .Form(Box(-42, -100, 84, 100, 26), Copper, 9, 4, StrokeS("M-50 -72H50M-50 -24H50", 8, Brass), 6)
                            .Form(Oval(0, -48, 16), "#FFF0CF", 0, 0, StrokeS("M0 -48L8 -58", 4, L), 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "boiler:44 +cog:98*.7 crate:46 lamp:76 wheel:40*1.1 valve:50 barrel:70*.9 +barrel:30 boiler:46 cog:74*1.1 lamp:78 crate:42 +cog:90*.7 valve:50 wheel:44 barrel:62",
            "wheel:40*1.1 lamp:78 boiler:44 +barrel:96*.7 crate:48 valve:50 cog:70*1.2 lamp:76 barrel:34 +barrel:78*.9 wheel:42*1.15 boiler:46 crate:56 +cog:24 valve:50 lamp:76"
        );
        FieldKit.End(k, path, "#3E3560", .38);
    }

    static void Airship(Stage k) =>
        k.At(
            284,
            290,
            .72,
            () =>
                k.Moving(
                    "airship",
                    "Bobs",
                    170,
                    () =>
                    {
                        k.Stroke("M-50 40L-36 82M50 40L36 82", 6).Form(Curve("-48,78! 48,78! 40,108 -40,108"), "#A8683E", 6, 2, StrokeS("M-30 92h12M-6 92h12M18 92h12", 9, Glow));
                        k.Form(Poly("-112,-6 -160,-44 -150,0 -160,44 -112,8"), Copper, 6, 3)
                            .Form(Oval(0, 0, 126, 54), Cream, 12, 5, StrokeS("M-60 -60Q-84 0 -60 60M0 -60V60M60 -60Q84 0 60 60", 12, Copper), 7);
                    }
                )
        );

    static void Tower(Stage k)
    {
        // Shaft.
        k.Form(
            Poly("414,680 666,680 690,1046 390,1046"),
            Brick,
            0,
            6,
            FlatS(Poly("600,670 720,670 720,1060 616,1060"), Dark(Brick), .7) + Scenery.Bricks(k, 412, 730, 180, 280, Dark(Brick), .8, 44) + StrokeS("M380 846H710", 18, Brass),
            9
        );
        k.Part("win", () => Scenery.Window(k, Glow, 34, 50));
        k.Put("win", (470, 780, 1), (540, 780, 1), (610, 780, 1));
        // Spire and clock.
        k.At(
            540,
            408,
            1,
            () =>
            {
                k.Stroke("M0 -160V-216", 10).Form(Oval(0, -216, 11), Glow, 4, 2, "", 6);
                k.Form(
                    Curve("0,-176! 30,-96 104,-42 176,4! 90,20 0,24 -90,20 -176,4! -104,-42 -30,-96"),
                    Teal,
                    14,
                    6,
                    StrokeS("M-120 -30q20 14 40 0t40 0t40 0t40 0t40 0t40 0M-70 -66q18 12 35 0t35 0t35 0t35 0M-34 -104q17 10 34 0t34 0", 5, Dark(Teal)),
                    8
                );
            }
        );
        k.Form(Poly("386,424 694,424 680,690 400,690"), Cream, 0, 6, FlatS(Poly("636,420 700,420 700,700 630,700"), Dark(Cream), .8) + StrokeS("M380 452H700M380 668H700", 16, Brass), 9);
        k.Form(Box(372, 676, 336, 30, 8), Brass, 7, 3, "", 8);
        string marks = "";
        for (int i = 0; i < 12; i++)
        {
            double a = i * Math.PI / 6;
            double q = i % 3 == 0 ? 66 : 76;
            marks += $"M{N(540 + Math.Cos(a) * q)} {N(560 + Math.Sin(a) * q)}L{N(540 + Math.Cos(a) * 86)} {N(560 + Math.Sin(a) * 86)}";
        }
        k.At(540, 560, 1, () => k.Form(Gear(124, 18, 0, .12), Brass, 11, 5, "", 8));
        k.Form(Oval(540, 560, 102), "#FFFBE8", 9, 0, StrokeS(marks, 9, L), 8).Stroke("M540 560V502M540 560L582 586", 12).Form(Oval(540, 560, 13), "#E8604A", 0, 0, "", 6);
        // A large door with a wheel lock.
        k.Form(
            Curve("452,1046! 452,930 540,874 628,930 628,1046!"),
            Brass,
            9,
            4,
            FlatS(Oval(468, 1010, 5) + Oval(468, 960, 5) + Oval(484, 916, 5) + Oval(540, 890, 5) + Oval(596, 916, 5) + Oval(612, 960, 5) + Oval(612, 1010, 5), Dark(Brass)),
            8
        );
        k.Form(Curve("480,1046! 480,942 540,904 600,942 600,1046!"), Iron, 8, 4, StrokeS("M540 900V1050", 6, L), 8);
        k.At(540, 984, 1, () => Wheel(k, 30, 8, Copper, 6));
        // Pipes along the tower.
        k.Part(
            "pipe",
            () =>
                k.Stroke("M0 0V-170Q0 -200 30 -200H44", 34)
                    .Stroke("M0 0V-170Q0 -200 30 -200H44", 19, Copper)
                    .Stroke("M-5 -6V-170Q-4 -196 22 -204", 5, Lit(Copper))
                    .Stroke("M-15 -60H15M-15 -130H15", 12)
                    .Stroke("M-13 -60H13M-13 -130H13", 4, Brass)
        );
        k.Put("pipe", 374, 1046, 1);
        k.Put("pipe", 706, 1046, 1, true);
    }

    /// <summary>Draws the factory halls on both sides.</summary>
    static void Works(Stage k)
    {
        void Hall(string wall, string roof, bool flip) =>
            k.At(
                flip ? 842 : 238,
                1052,
                1,
                () =>
                {
                    foreach (var (x, h) in new[] { (-66.0, 372.0), (-14, 318) })
                    {
                        k.Flat(Puff(x + 6, -h - 34, 40, 26, 7) + Puff(x - 22, -h - 78, 32, 22, 7) + Puff(x + 2, -h - 112, 22, 16, 6), "#FFF6E4", .85);
                        k.Form(Poly($"{x - 19},{-h} {x + 19},{-h} {x + 25},-150 {x - 25},-150"), Brick, 6, 3, StrokeS($"M{x - 40} {-h + 50}h80M{x - 40} {-h + 70}h80", 8, Cream), 7)
                            .Form(Box(x - 27, -h - 12, 54, 20, 5), Iron, 4, 2, "", 7);
                    }
                    k.Form(Poly("-106,0 -106,-168 106,-168 106,0"), wall, 11, 0, Scenery.Bricks(k, -90, -50, 160, 50, Dark(wall), .9, 30) + StrokeS("M-110 -66H110", 12, Brass), 8);
                    k.Form(Poly("-118,-160 -118,-218 -46,-160 -46,-218 28,-160 28,-218 118,-160"), roof, 8, 4, "", 8);
                    foreach (double x in new[] { -66.0, 0, 66 })
                        k.Form(Box(x - 21, -138, 42, 50, 5), Glow, 0, 0, FlatS(Poly($"{x - 21},-88 {x + 21},-128 {x + 21},-88"), "#F0A83C", .6) + StrokeS($"M{x} -140v60M{x - 30} -112h60", 4, L), 6);
                },
                flip
            );
        Hall("#D98E74", "#5E7FA8", false);
        Hall("#8FB0A8", "#B8657A", true);
    }

    static void Shop(Stage k, string roof)
    {
        k.Shadow(110, 16).Stroke("M50 -150V-196Q50 -212 68 -212H80", 26).Stroke("M50 -150V-196Q50 -212 68 -212H80", 13, Copper);
        k.Form(Box(-90, -112, 180, 112, 5), Cream, 10, 0, FlatS("M-100 -114H100V-84H-100Z", Dark(Cream), .8) + StrokeS("M-82 -120V0M82 -120V0", 10, Brass), 8);
        k.Form(
            Curve("-112,-96! -104,-160 -50,-184 0,-186 50,-184 104,-160 112,-96!"),
            roof,
            12,
            5,
            StrokeS("M-56 -190V-90M0 -190V-90M56 -190V-90", 5, Dark(roof)) + FlatS(Oval(-84, -110, 4) + Oval(-28, -110, 4) + Oval(28, -110, 4) + Oval(84, -110, 4), Lit(roof)),
            8
        );
        k.Form(Oval(-40, -50, 25), Brass, 4, 2, "", 6).Form(Oval(-40, -50, 15), Glow, 0, 0, "", 5);
        k.Form(Box(14, -78, 50, 78, 8), Iron, 5, 2, StrokeS("M10 -54H70M10 -22H70", 5, Dark(Iron)), 7).Flat(Oval(52, -38, 5), Brass);
    }

    /// <summary>Draws Steam Yard: cinders, rails and engines on a wet grey day.</summary>
    public static void Yard(string path)
    {
        const string ground = "#576F74";
        var k = FieldKit.Begin("Ga", "#35424F", 271, ground, "#667F82", "#465D64");
        FieldKit.Deck(k, "#48585F", "#78878A", "#879496", 104);
        // Gravel and tyre tracks.
        k.Inner(() =>
        {
            string a = "";
            string b = "";
            for (int i = 0; i < 150; i++)
            {
                string d = Oval(k.R(200, 880), k.R(30, 1480), k.R(4, 8), k.R(3, 5));
                if (i % 2 == 0)
                    a += d;
                else
                    b += d;
            }
            k.Flat(a, "#607175").Flat(b, "#97A3A5");
            k.Raw("<g stroke-dasharray=\"10 13\" stroke-linecap=\"butt\">")
                .Stroke("M330 -20Q300 360 400 700T350 1960M392 -20Q362 360 462 700T412 1960M740 -20Q780 300 660 680T720 1960M678 -20Q718 300 598 680T658 1960", 28, "#617276", .7)
                .Raw("</g>");
        });
        k.Puddles("#90A7B4", "#5C7076", (300, 330, 80), (770, 560, 90), (330, 900, 74), (720, 1190, 84));
        // One track along each edge.
        k.Part("tie", () => k.Flat(Box(-44, -8, 88, 18, 4), "#45585C").Flat(Box(-44, -10, 88, 15, 4), "#635D5A"));
        k.Inner(() =>
        {
            for (int y = 20; y < 1940; y += 48)
            {
                k.Put("tie", 142, y);
                k.Put("tie", 938, y);
            }
        });
        k.Inner(() => k.Stroke("M118 -20V1940M166 -20V1940M914 -20V1940M962 -20V1940", 12, "#2F4754").Stroke("M118 -20V1940M166 -20V1940M914 -20V1940M962 -20V1940", 6, "#90A3AF"));
        k.Calm(
            ground,
            .1,
            () =>
            {
                void Steam(double x, double y) => k.Flat(Puff(x, y, 34, 22, 7) + Puff(x + 22, y - 34, 26, 18, 6) + Puff(x + 6, y - 62, 17, 12, 6), "#F3F6F4", .75);
                k.Part(
                    "engine",
                    () =>
                    {
                        Steam(6, -190);
                        k.Shadow(58, 13)
                            .Form(Poly("-14,-130 -20,-172 20,-172 14,-130"), "#5E6C80", 4, 2, "", 6)
                            .Form(Box(-48, -134, 96, 112, 40), "#C4604E", 10, 4, "", 6)
                            .Form(Oval(0, -78, 34), "#5E6C80", 7, 3, StrokeS(Oval(0, -78, 22), 5, "#8E9CB0"), 6)
                            .Form(Oval(0, -78, 9), "#F0BC58", 2, 1, "", 5);
                        k.Halo(0, -122, 30, "#FFE9A0", .2, 2)
                            .Form(Oval(0, -124, 13), "#FFE9A0", 0, 0, "", 5)
                            .Form(Poly("-54,-28 54,-28 40,0 -40,0"), "#F0BC58", 6, 2, StrokeS("M-30 -30L-22 0M-10 -30L-6 0M10 -30L6 0M30 -30L22 0", 5, "#8A5E50"), 6);
                    }
                );
                k.Part(
                    "tank",
                    () =>
                        k.Shadow(50, 12)
                            .Stroke("M-34 0V-70M34 0V-70M-34 0L34 -60M34 0L-34 -60", 12)
                            .Stroke("M-34 0V-70M34 0V-70M-34 0L34 -60M34 0L-34 -60", 5, "#A07C6E")
                            .Form(Box(-46, -150, 92, 86, 8), "#5FA09A", 9, 4, StrokeS("M-50 -128H50M-50 -86H50", 6, "#E0B45E"), 6)
                            .Form(Poly("-54,-146 0,-182 54,-146"), "#8E9CB0", 6, 3, "", 6)
                            .Stroke("M46 -76H66V-44", 12)
                            .Stroke("M46 -76H66V-44", 5, "#8E9CB0")
                );
                k.Part(
                    "signal",
                    () =>
                        k.Shadow(18, 6)
                            .Form(Box(-6, -150, 12, 150, 3), "#8E9CB0", 3, 1, "", 5)
                            .Form(Box(-16, -166, 32, 62, 10), "#4A5668", 4, 2, "", 5)
                            .Flat(Oval(0, -150, 10), "#F0705E")
                            .Flat(Oval(0, -122, 9), "#6E7C88")
                            .Form(Poly("-44,-96 -8,-96 -8,-78 -44,-78"), "#F3ECDC", 0, 0, FlatS("M-36 -100H-24V-70H-36Z", "#E0604E"), 5)
                );
                k.Part(
                    "tyre",
                    () =>
                    {
                        k.Shadow(40, 10);
                        foreach (double y in new[] { -12.0, -32, -52 })
                            k.Form(Oval(y == -32 ? 4 : 0, y, 34, 15), "#5A6270", 5, 3, "", 5);
                        k.Flat(Oval(0, -54, 15, 6), "#35424F");
                    }
                );
                k.Part(
                    "valve",
                    () =>
                    {
                        Steam(-30, -116);
                        k.Shadow(34, 9).Stroke("M0 0V-70H-50", 32).Stroke("M0 0V-70H-50", 20, Copper).Form(Oval(0, -70, 28), "#E0705E", 5, 2, "", 6).Stroke("M-16 -70H16M0 -86V-54", 6);
                    }
                );
                k.Part(
                    "coal",
                    () =>
                        k.Shadow(46, 11)
                            .Form(Curve("-34,-44! -14,-66 8,-60 34,-44!"), "#4A4E62", 5, 2, "", 5)
                            .Form(Poly("-44,-46 44,-46 34,-10 -34,-10"), "#A8876E", 6, 2, StrokeS("M-50 -28H50", 4, "#7A5E58"), 6)
                            .Form(Oval(-22, -8, 11), "#5E6C80", 2, 1, "", 5)
                            .Form(Oval(22, -8, 11), "#5E6C80", 2, 1, "", 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "engine:34 tyre:50 tank:36 coal:46 signal:56 engine:32 valve:56 tyre:40 tank:34*1.05 signal:60",
            "tank:34 coal:44 engine:34 signal:56 tyre:44 valve:54 tank:36 engine:32*1.05 coal:46 tyre:52"
        );
        k.Rain("#E6F0F2", "#D9E3E4", .4);
        FieldKit.End(k, path, "#3A4A62", .44);
    }

    /// <summary>Draws Clock Tower: a square below the clock face, at dusk.</summary>
    public static void Dial(string path)
    {
        const string ground = "#7E4465";
        var k = FieldKit.Begin("Gb", "#3E2850", 272, ground, "#8E5272", "#6A3656");
        string joints = "";
        for (int r = 0; r < 40; r++)
        {
            joints += $"M-40 {r * 38}H110M970 {r * 38}H1120";
            for (int i = 0; i < 3; i++)
                joints += $"M{i * 56 + r % 2 * 28 - 30} {r * 38}v38M{980 + i * 56 + r % 2 * 28} {r * 38}v38";
        }
        k.Stroke(joints, 4, "#70465F");
        FieldKit.Deck(k, "#4A2E58", "#727EB8", "#7E8BC2", 110);
        // The image of the clock face on the square.
        k.Inner(() =>
        {
            string marks = "";
            string dots = "";
            for (int i = 0; i < 60; i++)
            {
                double a = i * Math.Tau / 60;
                double x = Math.Cos(a);
                double y = Math.Sin(a);
                if (i % 5 == 0)
                    marks += $"M{N(540 + x * 300)} {N(690 + y * 300)}L{N(540 + x * 346)} {N(690 + y * 346)}";
                else
                    dots += Oval(540 + x * 334, 690 + y * 334, 5);
            }
            k.Flat(Oval(540, 690, 392), "#BFA878")
                .Flat(Oval(540, 690, 376), "#8A93C6")
                .Stroke(marks, 20, "#BFA878")
                .Flat(dots, "#BFA878")
                .Stroke(Oval(540, 690, 250), 6, "#A9A08C")
                .Stroke("M540 690L540 470M540 690L680 790", 24, "#C9B07E")
                .Flat(Oval(540, 690, 26), "#C9B07E");
            string lines = "";
            for (int y = 60; y < 1940; y += 120)
                if (y is < 280 or > 1100)
                    lines += $"M150 {y}H930";
            k.Stroke(lines, 5, "#616DA9", .8);
        });
        k.Pools("#FFE0A0", 190, 260, .12, 130, 170);
        FieldKit.Specks(k, 16, "#A0ACDA", "#5864A1");
        k.Part("bit", () => k.Flat(Box(-6, -3, 12, 6, 2), "#9B5A7B")).Part("bot", () => k.Flat(Box(-5, -3, 10, 6, 2), "#A99C7B"));
        k.Inner(() => k.Drift("bit", 34).Drift("bot", 34));
        k.Inner(() => FieldKit.Rails(k, 108, 26, "#936C38", "#B39D7B", 4, 4));
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "clock",
                    () =>
                    {
                        k.Shadow(46, 12)
                            .Form(Box(-34, -150, 68, 150, 6), "#A8684E", 7, 3, "", 6)
                            .Form(Box(-42, -18, 84, 20, 5), "#BF7C5C", 4, 1, "", 5)
                            .Form(Box(-20, -92, 40, 62, 6), "#5A3450", 0, 0, StrokeS("M0 -92V-56", 5, Brass) + FlatS(Oval(0, -50, 11), Brass), 5);
                        k.Form(Curve("-46,-140! -40,-186 0,-206 40,-186 46,-140!"), Brass, 7, 3, "", 6)
                            .Form(Oval(0, -152, 30), Cream, 4, 0, StrokeS("M0 -176v6M0 -134v6M-24 -152h6M18 -152h6", 5, L), 5)
                            .Stroke("M0 -152V-168M0 -152L12 -146", 5);
                    }
                );
                k.Part(
                    "drum",
                    () =>
                        k.Shadow(38, 10)
                            .Form(Box(-34, -56, 68, 54, 8), "#4F78C8", 6, 2, StrokeS("M-34 -48L-17 -10L0 -48L17 -10L34 -48", 4, "#FFE08A"), 6)
                            .Form(Oval(0, -56, 34, 11), Cream, 0, 0, "", 6)
                            .Stroke("M-20 -66L16 -84M22 -64L-6 -88", 7, "#D9A878")
                );
                k.Part(
                    "banner",
                    () =>
                    {
                        k.Shadow(18, 6).Stroke("M0 0V-176", 13).Stroke("M0 0V-176", 5, Brass);
                        k.At(32, -168, 1, () => Scenery.Banner(k, "#C04E62", 54, 104));
                        k.Form(Oval(0, -180, 9), Brass, 0, 0, "", 5);
                    }
                );
                k.Part("lamp", () => Scenery.Lamp(k, "#5E4A78", Glow, 150));
                k.Part(
                    "bell",
                    () =>
                        k.Shadow(42, 10)
                            .Stroke("M-38 0V-104H38V0", 14)
                            .Stroke("M-38 0V-104H38V0", 6, "#A8684E")
                            .Form(Curve("0,-98! 18,-92 20,-56 34,-36! -34,-36! -20,-56 -18,-92"), Brass, 6, 3, "", 6)
                            .Form(Oval(0, -32, 8), "#A8684E", 0, 0, "", 4)
                );
                k.Part(
                    "cog",
                    () =>
                    {
                        k.Shadow(40, 9);
                        k.At(0, -38, 1, () => Wheel(k, 34, 9, Copper, 6));
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "clock:40 drum:46 lamp:70 bell:44 banner:30 clock:42 cog:50 lamp:68 drum:48 bell:46",
            "banner:34 cog:48 clock:42 lamp:70 drum:44 bell:46 clock:40 banner:32 drum:50 lamp:68 cog:46"
        );
        FieldKit.End(k, path, "#2A2470", .5);
    }
}

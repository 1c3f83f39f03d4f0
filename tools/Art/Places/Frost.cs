using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The pictures of zone 6, Frostwind Pass: a wall of ice between mountains, below the northern lights.
/// </summary>
static class Frost
{
    const string L = "#2F3F78";
    const string Ice = "#9FE6FA";
    const string Wall = "#C3DDF6";
    const string Snow = "#FFFFFF";
    const string Ivory = "#FFF3DC";
    const string Blue = "#5F86E0";
    const string Glow = "#FFDF80";

    public static void City(string path)
    {
        var k = new Stage("f", L, 31);
        k.Fade("s", "#232A78", "#B8F0F4", 1, 1, "#4F7FD0", .5).Flat("M0 0H1080V900H0Z", k.Url("s"));
        string stars = "";
        for (int i = 0; i < 46; i++)
        {
            double r = k.R(1.5, 4);
            stars += Oval(k.R(0, 1080), k.R(10, 480), r);
        }
        k.Flat(stars, "#FFFFFF", .8);
        k.Flat(Curve("-40,330! 160,210 380,300 600,200 840,290 1120,130! 1120,330! 860,420 620,320 400,440 180,340 -40,470!"), "#6FF0C0", .2)
            .Flat(Curve("-40,400! 180,290 390,380 610,270 850,370 1120,230! 1120,300! 850,410 620,300 400,410 180,320 -40,430!"), "#A8FFD8", .35)
            .Flat(Curve("-40,230! 200,130 420,220 700,110 900,180 1120,60! 1120,130! 900,240 700,170 420,270 200,190 -40,290!"), "#C78CFF", .25);
        // The mountains, with a gap in the middle.
        void Peak(string rock, string snow, string shade, string c) => k.Flat(Poly(rock), c).Flat(Poly(shade), Scenery.Shade, .14).Flat(Poly(snow), Snow, .92);
        Peak("180,1000 420,560 640,1000", "420,560 478,676 440,650 420,690 394,652 362,666", "420,560 640,1000 450,1000 420,780", "#8FB4E8");
        Peak("460,1000 690,590 900,1000", "690,590 742,692 708,670 690,706 664,674 636,686", "690,590 900,1000 720,1000 690,800", "#8FB4E8");
        Peak("-200,1060 70,420 340,1060", "70,420 140,586 104,560 76,614 44,570 0,586", "70,420 340,1060 130,1060 60,700", "#6F95D8");
        Peak("740,1060 1010,400 1290,1060", "1010,400 1086,580 1046,552 1014,606 978,560 934,586", "1010,400 1290,1060 1080,1060 1010,700", "#6F95D8");
        k.Flat(Curve("-40,1100! -40,900 200,850 420,890 660,860 880,880 1120,850! 1120,1100!"), "#C9E6FA").Flat(Curve("-40,1960! -40,1000 200,950 540,990 860,950 1120,1000! 1120,1960!"), "#EAF6FF");

        k.Inner(() =>
        {
            k.Halo(540, 640, 330, "#D8FFFF", .14, 4);
            k.Flat(Oval(550, 1048, 430, 26), "#5F86C8", .35);
            Crown(k);
            Gate(k);
        });

        Scenery.Road(k, "#A9CBEC", "#D3E4F6", "#B9D2EE", "#9FBEE2", "#F4FBFF");
        k.Part("pine", () => Scenery.Pine(k, "#3F8F96", Snow));
        k.Part("ice", () => Scenery.Crystal(k, Ice));
        k.Part("drift", () => k.Flat(Curve("-70,0! -40,-18 0,-24 40,-14 70,0!"), "#FFFFFF").Flat(Curve("-70,0! 0,-10 70,0!"), "#C3DDF2"));
        k.Part("flake", () => k.Stroke("M0 -12V12M-10 -6L10 6M-10 6L10 -6", 4, "#B3D2EE"));
        k.Put("pine", (56, 1130, 1.15), (1026, 1126, 1.15), (210, 1090, .8), (872, 1090, .8));
        k.Inner(() =>
        {
            k.At(118, 1216, 1, () => Cabin(k, "#C9744E"));
            k.At(966, 1216, 1, () => Cabin(k, "#8E6BC0"), true);
            k.Part(
                "goose",
                () =>
                    k.Moving(
                        "goose",
                        "Drifts",
                        40,
                        () =>
                            k.Form(Curve("-34,-4! -14,-10 2,-8! 18,-12 34,-20! 36,-14! 22,2 4,8 -14,6!"), Snow, 3, 0, "", 4)
                                .Form(Curve("-10,-6! -16,-26 -30,-34! 2,-32 12,-8!"), "#D3E4F6", 0, 0, "", 4)
                                .Flat(Poly("34,-20 42,-15 34,-14"), "#FF9A3C")
                    )
            );
            k.Put("goose", (236, 420, 1), (176, 386, .86), (164, 450, .86), (108, 352, .74), (92, 480, .74));
        });
        k.Put("ice", (254, 1224, .64), (1060, 1240, .8));
        k.At(834, 1226, 1, () => Man(k));
        k.At(14, 1240, .9, () => Scenery.Barrel(k));
        Scenery.Scatter(k, 36, "drift", "flake");
        string fall = "";
        for (int i = 0; i < 70; i++)
            fall += Oval(k.R(0, 1080), k.R(150, 1240), k.R(2.5, 6));
        k.Flat(fall, "#FFFFFF", .85);
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#D1E3F5";
        var k = FieldKit.Begin("F", "#5A74A4", 16, ground, "#E4EFFA", "#BCD4F0");
        FieldKit.Road(k, "#F6FBFF", "#6F96CA", "#93B4DE", "#A5C2E8", 51);
        // Ice with long cracks, frozen puddles and footprints.
        k.Flat(
                Curve("260,300 340,270 450,290 470,330 380,360 280,350")
                    + Curve("600,640 720,610 800,640 780,690 660,700")
                    + Curve("250,1010 360,980 440,1010 420,1060 300,1060")
                    + Curve("620,1290 740,1260 820,1290 780,1340 660,1340"),
                "#C3DBF2"
            )
            .Stroke("M300 320l50 -20M330 338l70 -26M650 664l60 -22M690 680l60 -24M300 1030l50 -20M670 1310l60 -22", 5, "#E2EDFD");
        k.Stroke(
            "M560 120l-30 60 24 50 -40 60M530 180l-44 16M700 420l26 50 -20 46 36 50M340 700l30 44 -16 50 34 40M354 794l-40 20M760 960l-30 50 20 44 -34 50M480 1180l26 50 -18 50",
            4,
            "#789DCF",
            .9
        );
        string steps = "";
        for (int i = 0; i < 26; i++)
        {
            double y = 90 + i * 52;
            steps += Oval(520 + Math.Sin(i * .5) * 40 + i % 2 * 44, y, 12, 8);
        }
        k.Flat(steps, "#83A6D4", .8);
        FieldKit.Specks(k, 40, "#D4E6FD", "#84A7D4");
        k.Part("drift", () => k.Flat(Curve("-56,6! -34,-14 0,-20 34,-12 56,6! 0,12"), "#E2EDFD").Flat(Curve("-40,6! 0,-2 40,6! 0,11"), "#AECBED"));
        FieldKit.Rim(k, "drift", 20, .8);
        k.Calm(
            ground,
            .16,
            () =>
            {
                k.Part("pine", () => Scenery.Pine(k, "#5E9FA0", Snow, 6));
                k.Part("ice", () => Scenery.Crystal(k, "#9FDDF2", 5));
                k.Part("man", () => Man(k));
                k.Part("fence", () => Scenery.Fence(k, "#A88474", 5, 3, "#FFFFFF"));
                k.Part("lamp", () => Scenery.Lamp(k, "#5E6A90", Glow));
                k.Part(
                    "stone",
                    () =>
                    {
                        Scenery.Stone(k, "#A9B6D0");
                        k.Flat(Curve("-30,-26! -26,-40 -4,-48 22,-40 32,-26! 18,-20 6,-28 -8,-18 -20,-28"), "#FFFFFF");
                    }
                );
                k.Part(
                    "logs",
                    () =>
                    {
                        k.Shadow(50, 12);
                        foreach (var (x, y) in new[] { (-26.0, -16.0), (26, -16), (0, -46) })
                            k.Form(Oval(x, y, 25, 18), "#D9B08E", 0, 0, StrokeS(Oval(x, y, 13, 9), 4, "#A87E68"), 5);
                        k.Flat(Curve("-26,-56! 0,-76 26,-56! 10,-52 0,-60 -12,-50"), "#FFFFFF");
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "pine:26*1.1 +stone:94*.6 ice:58*.8 fence:56 man:72 pine:22*1.15 +ice:92*.5 logs:54 lamp:90 stone:40*1.1 +stone:92*.6 pine:28 ice:54 fence:54 +stone:30 pine:24*1.1",
            "stone:44*1.1 pine:24*1.1 +ice:90*.55 logs:56 lamp:92 +stone:40 ice:50*.9 fence:56 pine:22*1.2 +stone:96*.6 man:66*1.1 ice:60*.7 +stone:24 pine:28*1.1 logs:52 stone:70"
        );
        FieldKit.End(k, path, "#2F3F90", .42);
    }

    /// <summary>Draws a fan of large crystals.</summary>
    static void Crown(Stage k)
    {
        void Spike(double x, double w, double h, double turn, string c) =>
            k.At(
                x,
                960,
                1,
                () =>
                {
                    k.Form(
                        Poly($"{-w * .5},9 {-w * .6},{-h * .74} {w * .06},{-h} {w * .58},{-h * .78} {w * .5},9"),
                        c,
                        0,
                        0,
                        FlatS(Poly($"{w * .06},{-h} {w},{-h * .78} {w},20 {w * .16},20 {w * .12},{-h * .7}"), Dark(c), .65)
                            + FlatS(Poly($"{w * .06},{-h} {w * .12},{-h * .7} {-w * .6},{-h * .74}"), Lit(c))
                            + StrokeS($"M{-w * .28} {-h * .6}V{-h * .2}M{-w * .12} {-h * .5}V{-h * .36}", 6, "#FFFFFF", .8),
                        8
                    );
                },
                false,
                turn
            );
        Spike(300, 92, 420, -22, "#7FC4F0");
        Spike(780, 92, 420, 22, "#7FC4F0");
        Spike(384, 104, 560, -13, "#8FD6F6");
        Spike(696, 104, 560, 13, "#8FD6F6");
        Spike(462, 100, 600, -6, Ice);
        Spike(618, 100, 600, 6, Ice);
        Spike(540, 130, 730, 0, "#B8F2FF");
        k.At(
            540,
            640,
            1,
            () =>
                k.Stroke("M0 -64V64M-55 -32L55 32M-55 32L55 -32M-14 -58L0 -44L14 -58M-14 58L0 44L14 58M-56 -14L-42 -22L-44 -40M56 -14L42 -22L44 -40M-56 14L-42 22L-44 40M56 14L42 22L44 40", 18)
                    .Stroke(
                        "M0 -64V64M-55 -32L55 32M-55 32L55 -32M-14 -58L0 -44L14 -58M-14 58L0 44L14 58M-56 -14L-42 -22L-44 -40M56 -14L42 -22L44 -40M-56 14L-42 22L-44 40M56 14L42 22L44 40",
                        8,
                        "#FFFFFF"
                    )
        );
    }

    static void Gate(Stage k)
    {
        k.Form(
            Box(232, 820, 616, 226, 6),
            Wall,
            12,
            0,
            FlatS("M230 820H850V872H230Z", Dark(Wall), .6) + Scenery.Bricks(k, 260, 890, 130, 140, "#8FB2DE", .9) + Scenery.Bricks(k, 680, 890, 130, 140, "#8FB2DE", .9),
            8
        );
        for (int i = 0; i < 7; i++)
            k.Form(Box(246 + i * 87, 786, 56, 56, 7), Lit(Wall), 7, 0, "", 8)
                .Flat(
                    Curve($"{246 + i * 87},{802}! {246 + i * 87},{784} {274 + i * 87},{774} {302 + i * 87},{784} {302 + i * 87},{802}! {288 + i * 87},{796} {274 + i * 87},{806} {260 + i * 87},{798}"),
                    Snow
                );
        k.Form(Box(222, 830, 636, 30, 8), Lit(Wall), 6, 0, "", 8);
        k.Part("icicle", () => k.Form(Poly("-14,0 -8,34 -3,4 4,54 10,2 16,26 22,0"), Ice, 0, 0, "", 5));
        k.Put("icicle", (280, 862, 1), (380, 862, .8), (700, 862, 1), (800, 862, .9));
        // Two wide towers with domes of snow.
        void Round(double x) =>
            k.At(
                x,
                1052,
                1,
                () =>
                {
                    k.Form(Poly("-70,-280 70,-280 80,0 -80,0"), Wall, 0, 5, FlatS(Poly("24,-290 90,-290 90,9 34,9"), Dark(Wall), .75) + Scenery.Bricks(k, -56, -216, 80, 180, "#8FB2DE", .9), 8);
                    k.Form(Box(-86, -296, 172, 34, 9), Lit(Wall), 7, 0, "", 8);
                    k.Form(Curve("-92,-290! -84,-360 -40,-404 0,-412 40,-404 84,-360 92,-290! 66,-272 40,-290! 18,-262 -8,-290! -34,-268 -60,-290!"), Snow, 13, 0, "", 8);
                    k.Form(Poly("-16,-404 0,-480 16,-404"), Ice, 5, 3, "", 7);
                    k.At(0, -470, 1.15, () => Scenery.Flag(k, "#E0607A"));
                    k.At(0, -190, 1.1, () => Scenery.Window(k, Glow));
                    k.At(0, -120, .7, () => Scenery.Banner(k, Blue, 56, 110, "#FFFFFF"));
                }
            );
        Round(222);
        Round(858);
        // Mammoth tusks around the gate.
        k.Form(Curve("456,1046! 456,926 540,862 624,926 624,1046!"), Lit(Wall), 9, 4, "", 8)
            .Form(Curve("484,1046! 484,938 540,894 596,938 596,1046!"), "#4F5FA0", 0, 0, StrokeS("M512 880V1050M540 880V1050M568 880V1050", 5, L) + StrokeS("M470 956H610M470 1010H610", 10, Ice), 8);
        string tusk = Curve("-30,6! -66,-60 -72,-150 -10,-236 46,-262! 10,-200 -10,-140 -2,-70 24,6!");
        k.Part("tusk", () => k.Form(tusk, Ivory, 10, 5, StrokeS("M-76 -40h90M-80 -66h90", 11, Blue), 8));
        k.Put("tusk", 434, 1046);
        k.Put("tusk", 646, 1046, 1, true);
    }

    static void Cabin(Stage k, string door)
    {
        const string log = "#A87456";
        k.Shadow(110, 16).Form(Box(16, -206, 30, 70, 4), "#8F96B8", 5, 2).Flat(Puff(32, -212, 24, 12, 6), Snow);
        k.Form(Box(-88, -108, 176, 108, 6), log, 8, 0, StrokeS("M-90 -82H90M-90 -55H90M-90 -28H90", 5, Dark(log)), 8);
        k.Form(Curve("-118,-92! -98,-124 -66,-186! 66,-186! 98,-124 118,-92! 92,-78 70,-94! 44,-74 18,-94! -8,-78 -34,-94! -62,-74 -84,-92!"), Snow, 12, 0, "", 8);
        k.At(-40, -46, 1, () => Scenery.Window(k, Glow, 34, 40));
        k.Form(Curve("12,0! 12,-44 38,-66 64,-44 64,0!"), door, 5, 2).Flat(Oval(54, -26, 4), "#FFC93C");
    }

    static void Man(Stage k) =>
        k.Shadow(34, 9)
            .Form(Oval(0, -26, 31, 28), Snow, 8, 0, "", 6)
            .Stroke("M-24 -40L-48 -60M24 -40L48 -58", 6)
            .Form(Oval(0, -70, 23, 22), Snow, 6, 0, "", 6)
            .Flat(Oval(-8, -74, 3.5) + Oval(8, -74, 3.5) + Oval(0, -34, 3.5) + Oval(0, -20, 3.5), L)
            .Form(Poly("0,-70 22,-64 0,-62"), "#FF9A3C", 0, 0, "", 4)
            .Form(Box(-18, -112, 36, 24, 4), "#E0524A", 4, 2, "", 6)
            .Stroke("M-26 -88H26", 8);

    /// <summary>Draws Frozen Falls: a frozen green river between cliffs and frozen waterfalls.</summary>
    public static void Falls(string path)
    {
        const string ground = "#316E8E";
        var k = FieldKit.Begin("Fa", "#27466E", 261, ground, "#4282A0", "#225C81");
        FieldKit.Road(k, "#E6F8F4", "#0094A2", "#63B5BD", "#78C1C7", 53);
        // The frozen current: long lines, plates and air bubbles.
        k.Inner(() =>
        {
            k.Stroke(
                "M300 -20Q260 220 320 460T290 940T330 1960M470 -20Q510 260 450 520T500 1040T450 1960M640 -20Q600 240 660 500T620 1000T670 1960M800 -20Q840 260 780 540T820 1060T790 1960",
                12,
                "#8ACBD1",
                .6
            );
            k.Stroke(
                "M230 300l80 30 60 -20 90 50 70 -14M560 700l60 -34 70 20 90 -40 70 24M240 1060l70 24 80 -30 60 34M690 1240l60 -24 90 20M370 330l-10 60M690 686l14 56M390 1054l-20 -50",
                4,
                "#1E93A2",
                .9
            );
            string air = "";
            for (int i = 0; i < 40; i++)
                air += Oval(k.R(200, 880), k.R(60, 1420), k.R(4, 11));
            k.Stroke(air, 3.5, "#E6F8F4", .9);
        });
        k.Beams("#FFFFFF", .13);
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "fall",
                    () =>
                    {
                        k.Shadow(70, 14)
                            .Form(Curve("-66,0! -72,-90 -60,-190! -20,-216 34,-208 66,-182! 72,-80 66,0!"), "#5F7FA4", 12, 5, StrokeS("M-60 -150l16 30 -8 40M58 -140l-10 40 10 40", 5, "#3F5F88"), 6);
                        k.Form(
                            Curve("-40,-196! -8,-208 30,-204 44,-188! 40,-110 48,-20! 36,-8 30,6! 20,-4 10,10! -2,-4 -12,8! -22,-4 -34,4! -46,-20! -38,-110"),
                            "#A9E8EE",
                            9,
                            4,
                            StrokeS("M-24 -200Q-20 -100 -30 -10M0 -204Q6 -100 -4 -10M24 -200Q20 -100 30 -16", 7, "#E6FFFC"),
                            6
                        );
                        k.Flat(Curve("-72,-182! -50,-214 -10,-228 40,-220 74,-178! 50,-190 30,-180! 10,-196 -16,-184! -40,-194"), "#FFFFFF");
                    }
                );
                k.Part("icicle", () => k.Shadow(40, 10).Form(Poly("-34,0 -26,-58 -14,-8 -4,-104 8,-10 20,-74 34,0"), "#B6F0F4", 6, 3, "", 5));
                k.Part("pine", () => Scenery.Pine(k, "#3F8C8C", Snow, 6));
                k.Part("ice", () => Scenery.Crystal(k, "#8FE0EA", 5));
                k.Part(
                    "rock",
                    () =>
                    {
                        k.At(0, 0, 1.2, () => Scenery.Stone(k, "#6E8EB0"));
                        k.Flat(Curve("-38,-28! -30,-48 -4,-58 28,-48 40,-28! 22,-22 6,-34 -10,-22 -24,-34"), "#FFFFFF");
                    }
                );
                k.Part(
                    "fish",
                    () =>
                        k.Shadow(44, 10)
                            .Form(Poly("-42,-6 -34,-62 30,-66 44,-6 20,4 -22,4"), "#BDF0F2", 7, 3, "", 5)
                            .Flat(Curve("-24,-30! -6,-44 16,-38 24,-30! 16,-22 -6,-18") + Poly("-20,-30 -34,-42 -34,-18"), "#F0986A")
                            .Flat(Oval(14, -33, 3), "#27466E")
                );
            }
        );
        FieldKit.Sides(
            k,
            "fall:24 icicle:84*.8 +rock:30 pine:36 fall:26*1.05 ice:76*.7 +fish:30 fall:22 rock:50 icicle:60 pine:30",
            "pine:32 +icicle:92*.7 fall:26*1.05 fish:62 fall:22 ice:80*.7 +rock:30*.9 pine:40*.9 fall:24 icicle:70 +rock:24*.8 fall:26"
        );
        k.Part("flake", () => k.Flat(Oval(0, 0, 5), "#FFFFFF", .9));
        k.Drift("flake", 70);
        FieldKit.End(k, path, "#1E5E7E", .44);
    }

    /// <summary>Draws Yeti's Hearth: a camp with fires in the snow, at night.</summary>
    public static void Hearth(string path)
    {
        const string ground = "#5265B1";
        var k = FieldKit.Begin("Fb", "#2E3068", 262, ground, "#6477C0", "#43549F");
        FieldKit.Road(k, "#313EAA", "#524DA0", "#8583B8", "#9694B9", 57);
        k.Glow("#FFE3B4", .17).Pools("#FFC47A", 240, 300, .13, 120, 180);
        // Huge footprints.
        k.Part("paw", () => k.Flat(Oval(0, 0, 25, 20) + Oval(-23, -22, 8, 9) + Oval(-8, -30, 8, 10) + Oval(9, -30, 8, 10) + Oval(24, -22, 8, 9), "#6E68A2", .8));
        k.Inner(() =>
        {
            for (int i = 0; i < 11; i++)
                k.Put("paw", 500 + Math.Sin(i * .6) * 60 + i % 2 * 110, 110 + i * 122, .95, false, i % 2 == 0 ? -8 : 8);
        });
        FieldKit.Specks(k, 30, "#A4A8D1", "#6863A3");
        k.Part("drift", () => k.Flat(Curve("-52,2 -34,-15 -6,-21 18,-13 38,-15 54,0 30,10 -26,11"), "#8F9FE3").Flat(Curve("-46,5 0,2 48,4 26,10 -26,11"), "#5869C3"));
        FieldKit.Rim(k, "drift", 12, .9);
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "hearth",
                    () =>
                        k.Halo(0, -40, 120, "#FFB45A", .13, 4)
                            .Shadow(56, 13)
                            .Form(
                                Curve("-30,-10! -38,-50 -14,-62 -10,-104! 14,-84 16,-62! 30,-66 32,-78! 44,-46 32,-10!"),
                                "#FF9440",
                                0,
                                0,
                                FlatS(Curve("-14,-8! -18,-36 0,-46 4,-68! 22,-44 16,-8!"), "#FFE07A"),
                                6
                            )
                            .Stroke("M-40 -2L40 -18M-40 -18L40 -2", 20)
                            .Stroke("M-40 -2L40 -18M-40 -18L40 -2", 10, "#9A6A5A")
                            .Form(Oval(-46, 0, 16, 12), "#A9B2D6", 4, 2, "", 5)
                            .Form(Oval(46, 0, 16, 12), "#A9B2D6", 4, 2, "", 5)
                );
                k.Part(
                    "hut",
                    () =>
                        k.Shadow(70, 15)
                            .Form(
                                "M-66 0Q-66 -104 0 -108Q66 -104 66 0Z",
                                "#E6ECFA",
                                10,
                                5,
                                StrokeS("M-70 -34H70M-64 -68H64M-30 -34V0M26 -34V0M-6 -68V-34M-40 -68V-34M36 -68V-34M0 -110V-68", 5, "#A9B6DC"),
                                6
                            )
                            .Form(Curve("-26,0! -26,-36 0,-56 26,-36 26,0!"), "#FFC070", 0, 0, FlatS(Oval(0, 0, 18, 30), "#FFE6A0"), 6)
                );
                k.Part(
                    "totem",
                    () =>
                    {
                        k.Shadow(36, 9).Form(Box(-28, -58, 56, 58, 8), "#B9805E", 6, 3, StrokeS("M-14 -14q14 -12 28 0", 6, "#5E3A54") + FlatS(Oval(-12, -36, 7) + Oval(12, -36, 7), "#FFE6A0"), 6);
                        k.Form(Curve("-36,-56! -46,-100 -30,-134 0,-146 30,-134 46,-100 36,-56!"), "#F3F6FF", 8, 4, "", 6)
                            .Form(Curve("-24,-72! -26,-104 0,-114 26,-104 24,-72! 0,-64"), "#7FA8E0", 4, 2, "", 5)
                            .Flat(Oval(-10, -94, 5) + Oval(11, -94, 5), "#2E3068")
                            .Flat(Poly("-12,-80 12,-80 8,-70 4,-80 -4,-80 -8,-70"), "#FFFFFF");
                        k.Form(Curve("-30,-130! -52,-136 -58,-162! -36,-156 -18,-142!"), "#F0D9B8", 3, 1, "", 5).Form(Curve("30,-130! 52,-136 58,-162! 36,-156 18,-142!"), "#F0D9B8", 3, 1, "", 5);
                    }
                );
                k.Part(
                    "pot",
                    () =>
                        k.Shadow(42, 10)
                            .Stroke("M-36 0L0 -112L36 0", 12)
                            .Stroke("M-36 0L0 -112L36 0", 5, "#9A7466")
                            .Stroke("M0 -108V-60", 5)
                            .Form(Curve("-30,-60! 30,-60! 32,-30 16,-14 -16,-14 -32,-30"), "#6E6A98", 6, 3, "", 6)
                            .Form(Oval(0, -60, 31, 9), "#9CE08A", 0, 0, "", 5)
                );
                k.Part("bones", () => k.Shadow(46, 10).Stroke("M-36 -8L34 -30M-32 -30L36 -8", 22).Stroke("M-36 -8L34 -30M-32 -30L36 -8", 11, "#F0E3CE").At(0, -14, .9, () => Scenery.Skull(k)));
                k.Part("pine", () => Scenery.Pine(k, "#47709C", "#DCE4FA", 6));
                k.Part(
                    "sled",
                    () =>
                        k.Shadow(54, 10)
                            .Stroke("M-52 -4H40Q58 -4 54 -24M-34 -6V-28M20 -6V-28", 12)
                            .Stroke("M-52 -4H40Q58 -4 54 -24M-34 -6V-28M20 -6V-28", 5, "#C98A6A")
                            .Form(Box(-46, -44, 84, 16, 5), "#C98A6A", 4, 2, "", 5)
                            .Form(Curve("-36,-44! -32,-74 0,-82 26,-70 30,-44!"), "#8E6A9C", 6, 3, "", 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "pine:24 hearth:62 hut:34 +bones:100*.7 totem:66 pine:28*.9 +sled:80*.7 hearth:54 pot:60 hut:30*1.1 bones:62 totem:54",
            "totem:58 hearth:50 +pine:14*.8 sled:56 hut:34*1.05 pot:70 pine:26 +bones:92*.8 hearth:56 totem:62 pine:24 hut:36"
        );
        k.Part("flake", () => k.Flat(Oval(0, 0, 5), "#FFFFFF", .85));
        k.Drift("flake", 80);
        FieldKit.End(k, path, "#1E1E62", .58);
    }
}

using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 1, Dawnlight Plains: a castle with wheat fields and windmills at sunrise.</summary>
static class Plains
{
    const string L = "#4A3054";
    const string Wall = "#EDE0EC";
    const string Blue = "#4C86E8";
    const string Red = "#EE5A4A";
    const string Gold = "#FFC93C";
    const string Grass = "#9CCB58";

    public static void City(string path)
    {
        var k = new Stage("a", L, 3);
        k.Fade("s", "#4AA8EE", "#FFE3B0", 1, 1, "#A9DDF2", .5).Flat("M0 0H1080V880H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 640, 1200, "#FFFFFF", .1, 14).Halo(540, 640, 520, "#FFF3C0", .13, 5));
        k.Adrift(170, 300, 1, "#FFFFFF", "#E3E9FA")
            .Adrift(930, 420, 1.15, "#FFFFFF", "#E9E4F4")
            .Cloud(620, 196, .6, "#FFFFFF", null, .6)
            .Cloud(40, 560, .8, "#FFFFFF", null, .6)
            .Cloud(1040, 640, .7, "#FFFFFF", null, .55)
            .Cloud(860, 178, .45, "#FFFFFF", null, .5);
        k.Stroke("M236 420q12 -12 22 0q10 -12 22 0M290 448q8 -8 15 0q7 -8 15 0M770 250q10 -10 19 0q9 -10 19 0", 5, "#5E7FA8", .7);
        // Three layers of land, which are paler in the distance.
        k.Flat(Curve("-40,1100! -40,720 90,640 200,700 330,650 470,720 640,650 800,700 960,620 1120,700! 1120,1100!"), "#9CCBE0");
        k.Flat(Curve("-40,1100! -40,800 140,740 330,800 560,740 800,800 1000,730 1120,760! 1120,1100!"), "#A9DAB8");
        k.Flat(Curve("-40,1300! -40,880 160,820 420,850 700,820 920,836 1120,800! 1120,1300!"), "#C2DD78");
        k.Part(
            "mill",
            () =>
            { // distant windmill without an outline
                k.Flat(Poly("-17,0 -11,-64 11,-64 17,0"), "#FFF4DC").Flat(Poly("2,0 2,-64 11,-64 17,0"), "#DCC6C6").Flat(Sym("0,-84! 17,-62!"), "#E08468");
                k.At(0, -64, 1, () => k.Moving("far-sails", "Turns", 50, () => k.Flat(Poly("-4,-4 -4,-48 10,-48 4,4 48,4 48,-10 4,-4 4,48 -10,48 -4,4 -48,-4 -48,10 -4,4"), "#B98A78")));
            }
        );
        k.Inner(() => k.Put("mill", (92, 800, 1), (1000, 780, .9), (190, 780, .6)));
        k.Flat(Curve("-20,960! 40,850 210,826 270,900! 120,980!"), "#FFD566").Flat(Curve("840,860! 1000,820 1100,812! 1100,950! 900,940!"), "#FFD566");
        k.Stroke("M0 924Q80 858 214 840M24 950Q110 876 250 872M80 960Q150 908 262 894M880 890Q990 842 1090 836M896 914Q990 864 1090 864M930 930Q1010 890 1090 892", 6, "#E2AA45", .8);
        k.Flat(Curve("-40,1960! -40,1010 200,950 540,980 860,950 1120,1000! 1120,1960!"), Grass);

        k.Inner(() => Castle(k));

        // The road from the gate to the front.
        Scenery.Road(k, "#7FAE45", "#EFD7A0", "#E2C388", "#D2AE74", "#F8E6BC");
        k.Part("tree", () => Scenery.Tree(k, "#7FC250"));
        k.Part("bush", () => Scenery.Bush(k, "#8ED058"));
        k.Part("tuft", () => Scenery.Tuft(k, "#78AE42"));
        k.Part("flower", () => k.Flat(Oval(-6, 0, 5) + Oval(6, 0, 5) + Oval(0, -6, 5) + Oval(0, 6, 5), "#FFFFFF").Flat(Oval(0, 0, 4), "#FF9A3C"));
        k.Put("tree", (122, 1084, 1.05), (962, 1080, 1.05), (22, 1120, 1.25), (1062, 1124, 1.25));
        k.Inner(() =>
        {
            k.At(132, 1216, 1, () => Scenery.House(k, 200, 112, "#F28A3C"));
            k.At(948, 1216, 1, () => Scenery.House(k, 200, 112, "#4FA08A"), true);
        });
        k.Put("bush", (266, 1222, .72), (816, 1222, .72), (8, 1236, .9), (1076, 1236, .9));
        Scenery.Scatter(k, 34, "tuft", "flower");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#89AE3D";
        var k = FieldKit.Begin("A", "#50683A", 11, ground, "#9EBF55", "#7BA030");
        // A strip of ripe wheat on each side.
        k.Flat(Curve("-20,470! 60,450 92,520 84,640 96,720 40,770 -20,760!") + Curve("1100,820! 1020,810 994,880 1004,990 990,1070 1040,1120 1100,1110!"), "#C18E07")
            .Stroke("M8 480V750M32 474V756M56 480V748M1024 836V1100M1048 830V1104M1072 834V1100", 7, "#A17103", .7);
        FieldKit.Road(k, "#696F01", "#A97936", "#CB9A58", "#DCB27A");
        // Two wheel tracks, pebbles and old paving.
        k.Stroke("M372 -20Q340 300 380 620T360 1240T390 1960M700 -20Q668 300 708 620T688 1240T718 1960", 26, "#BD8C46", .55);
        FieldKit.Paving(k, "#D4A96F", "#B38344", (300, 330, 7), (780, 540, 8), (290, 880, 7), (770, 1120, 8), (470, 1330, 6));
        FieldKit.Specks(k, 46, "#E3BF94", "#B18244");
        k.Part("tuft", () => Scenery.Tuft(k, "#8CA65C"));
        k.Part("petal", () => k.Flat(Oval(-5, 0, 4) + Oval(5, 0, 4) + Oval(0, -5, 4) + Oval(0, 5, 4), "#E0C2AB").Flat(Oval(0, 0, 3), "#BB7417"));
        FieldKit.Rim(k, "tuft");
        FieldKit.Rim(k, "petal", 16);
        k.Beams("#FFF6D6", .2);
        k.Leaf("petals", "#F6D9C0");
        k.Inner(() => k.Drift("petals", 40));
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("tree", () => Scenery.Tree(k, "#86AE54"));
                k.Part("bush", () => Scenery.Bush(k, "#8FB45C"));
                k.Part("fence", () => Scenery.Fence(k, "#B98F62"));
                k.Part("grave", () => Scenery.Grave(k, "#B9B6BE"));
                k.Part("hay", () => Scenery.Hay(k));
                k.Part("stone", () => Scenery.Stone(k, "#C9BDA8"));
                k.Part("pumpkin", () => Scenery.Pumpkin(k));
                k.Part("cart", () => Cart(k));
                k.Part("sign", () => Sign(k));
                k.Part("well", () => Well(k));
            }
        );
        FieldKit.Sides(
            k,
            "tree:24*1.1 +bush:90*.6 fence:56 grave:60*.9 +stone:106*.5 cart:46 bush:26 +pumpkin:90*.8 well:54 grave:32*.9 +grave:88*.8 tree:22 +stone:98*.6 hay:40 bush:24",
            "bush:26 +stone:92*.6 sign:62 tree:20*1.1 +bush:88*.6 hay:40 fence:50 grave:64*.9 +pumpkin:24 bush:30 +stone:94*.5 grave:36*.9 +grave:90*.8 tree:22 pumpkin:70 +pumpkin:34*1.2"
        );
        FieldKit.End(k, path);
    }

    static void Cart(Stage k)
    {
        k.Shadow(62, 13)
            .Form(Poly("-58,-64 66,-64 54,-22 -46,-22"), "#B98F62", 6, 2, StrokeS("M-60 -44H70M-20 -70V-20M22 -70V-20", 4, "#8F6A4A"))
            .Form(Curve("-50,-62! -30,-92 10,-98 44,-84 58,-62!"), "#E2BE6A", 6, 3, "", 6);
        foreach (double x in new[] { -28.0, 36 })
            k.Form(Oval(x, -18, 20), "#A87A54", 3, 1, StrokeS($"M{x - 20} -18h40M{x} -38v40", 4, k.Edge), 6);
    }

    static void Sign(Stage k) =>
        k.Shadow(26, 8).Form(Box(-6, -96, 12, 96, 3), "#A87A54", 3, 1, "", 5).Form(Poly("-44,-98 30,-98 48,-80 30,-62 -44,-62"), "#C79C6D", 5, 2, StrokeS("M-30 -84h46M-30 -74h30", 4, "#8F6A4A"), 6);

    static void Well(Stage k) =>
        k.Shadow(56, 13)
            .Stroke("M-38 -40V-112M38 -40V-112", 13)
            .Stroke("M-38 -40V-112M38 -40V-112", 6, "#B98F62")
            .Form(Oval(0, -46, 48, 16), "#6F7F78", 0, 0)
            .Form(
                Curve("-48,-46! -30,-34 0,-30 30,-34 48,-46! 46,-4! 26,6 -26,6 -46,-4!"),
                "#C6BFC0",
                8,
                3,
                StrokeS("M-50 -20q50 20 100 0M-20 -34v18M16 -34v16M-2 -14v20M34 -22v20M-36 -20v18", 4, "#9A93A0")
            )
            .Form(Poly("-62,-104 -36,-146 36,-146 62,-104"), "#C2725A", 7, 3, StrokeS("M-70 -118H70M-70 -132H70", 4, "#9A5248"));

    public static void Castle(Stage k)
    {
        k.Part("win", () => Scenery.Window(k));
        k.Flat(Oval(560, 1046, 420, 26), Scenery.Shade, .18);
        k.Part("slim", () => Scenery.Tower(k, 96, 306, Mix(Wall, "#B0A6D8", .35), Blue, 160, Red));
        k.Put("slim", (366, 900, 1), (714, 900, 1));
        // The central tower with its sun-shaped window.
        k.At(540, 900, 1, () => Scenery.Tower(k, 214, 388, Wall, Red, 226, Gold));
        k.Form(Oval(540, 592, 47), Gold, 7, 3)
            .Form(Oval(540, 592, 33), "#FFE88A", 0, 0, FlatS(Poly("500,640 590,560 590,640"), "#F0A83C", .6))
            .Stroke("M540 560V624M508 592H572M518 570L562 614M562 570L518 614", 4.5);
        k.Put("win", (476, 676, .9), (604, 676, .9), (540, 690, .9), (366, 690, .85), (714, 690, .85));
        // Outer wall.
        k.Form(
            Box(280, 790, 520, 250, 6),
            Wall,
            12,
            0,
            FlatS("M280 790H800V848H280Z", Dark(Wall), .6) + Scenery.Bricks(k, 300, 862, 110, 160, Dark(Wall), .9) + Scenery.Bricks(k, 640, 862, 110, 160, Dark(Wall), .9)
        );
        k.Part("tooth", () => k.Form(Box(0, 0, 50, 60, 7), Lit(Wall), 7, 0));
        for (int i = 0; i < 7; i++)
            k.Put("tooth", 287 + i * 76, 752);
        k.Form(Box(270, 800, 540, 32, 8), Lit(Wall), 7, 0);
        // Gate.
        k.Form(
            Curve("456,1042! 456,920 540,852 624,920 624,1042!"),
            Wall,
            10,
            0,
            StrokeS("M456 1000h30M456 950h34M470 905l30 16M510 868l14 26M570 868l-14 26M610 905l-30 16M624 950h-34M624 1000h-30", 5, Dark(Wall))
        );
        k.Form(
                Curve("482,1042! 482,934 540,884 598,934 598,1042!"),
                "#6E4636",
                0,
                0,
                FlatS("M540 870H620V1050H540Z", "#563228", .6) + StrokeS("M506 870V1042M530 870V1042M552 870V1042M576 870V1042", 4, "#4A2C30") + StrokeS("M470 950H610M470 1006H610", 11, "#8A8CA0")
            )
            .Flat(Oval(526, 978, 6) + Oval(556, 978, 6), Gold);
        k.Form(Poly("540,838 568,862 560,902 540,916 520,902 512,862"), Red, 6, 3).Flat(Poly("540,858 550,878 540,898 530,878"), Gold);
        k.Part("flag", () => Scenery.Banner(k, Red, 50, 112));
        k.Put("flag", (410, 846, 1), (670, 846, 1));
        // The corner towers, in front of the wall.
        k.Part("corner", () => Scenery.Tower(k, 142, 292, Wall, Blue, 196, Gold));
        k.Put("corner", (252, 1052, 1), (828, 1052, 1));
        k.Put("win", (246, 880, 1.05), (822, 880, 1.05));
        k.Part("slit", () => k.Flat(Box(-5, -17, 10, 34, 5), L));
        k.Put("slit", (246, 968, 1), (822, 968, 1));
        k.Part("ivy", () => k.Flat(Puff(0, -18, 30, 22, 7) + Puff(-16, -52, 20, 18, 6) + Puff(-22, -84, 13, 13, 5), "#6FB048").Flat(Puff(-4, -26, 16, 10, 5) + Puff(-20, -58, 10, 8, 5), "#97D060"));
        k.Put("ivy", 202, 1060, 1);
        k.Put("ivy", 882, 1060, 1, true);
        k.Put("ivy", 320, 1052, .7, true);
        k.Put("ivy", 768, 1052, .7);
    }

    /// <summary>Draws Windmill Fields: ripe wheat at noon, a chalk path with shadows of clouds, and kites.</summary>
    public static void Mills(string path)
    {
        const string ground = "#DAAB31";
        var k = FieldKit.Begin("Aa", "#7A5638", 211, ground, "#E5BD58", "#C69214");
        string ears = "";
        for (int r = 0; r < 48; r++)
        for (int i = 0; i < 4; i++)
        {
            double x = i * 34 + r % 2 * 17;
            double y = 24 + r * 30;
            ears += $"M{N(x - 20)} {y}l4 -15M{N(1100 - x)} {y}l-4 -15";
        }
        k.Stroke(ears, 8, "#C39843", .7);
        FieldKit.Road(k, "#B28A44", "#955D31", "#B98768", "#C5967B", 13);
        k.Shadows("#5E6FA8", .1, 5, 190);
        FieldKit.Specks(k, 44, "#CFA189", "#99643E");
        k.Part("ear", () => k.Stroke("M-12 2Q-16 -26 -22 -40M0 2V-48M12 2Q16 -24 22 -38", 5, "#B98E40").Flat(Oval(-22, -44, 6, 13) + Oval(0, -54, 6, 14) + Oval(22, -42, 6, 13), "#AE7600"));
        FieldKit.Rim(k, "ear", 76, .8);
        k.Part("poppy", () => k.Stroke("M0 0V-18", 4, "#7F9A4A").Flat(Oval(-5, -22, 8, 7) + Oval(6, -22, 8, 7), "#E2705C").Flat(Oval(0, -21, 3.5), "#5E3A4A"));
        FieldKit.Rim(k, "poppy", 22);
        k.Leaf("straw", "#E9C05E");
        k.Inner(() => k.Drift("straw", 90, 1.2));
        k.Calm(
            ground,
            .16,
            () =>
            {
                k.Part(
                    "windmill",
                    () =>
                    {
                        k.Shadow(66, 14)
                            .Form(
                                Curve("-34,-150! 34,-150! 42,-60 54,0! -54,0! -42,-60"),
                                "#FFF0DC",
                                0,
                                4,
                                FlatS(Poly("14,-160 70,-160 70,9 22,9"), Dark("#FFF0DC"), .7) + Scenery.Bricks(k, -34, -100, 40, 90, "#D9BFB0", .9, 38),
                                6
                            )
                            .Form(Curve("-44,-146! -34,-186 0,-206 34,-186 44,-146!"), "#D9685A", 8, 4, "", 6);
                        k.Form(Curve("-15,0! -15,-34 0,-46 15,-34 15,0!"), "#9A6844", 3, 1, "", 5)
                            .At(
                                0,
                                -150,
                                1,
                                () =>
                                {
                                    for (int i = 0; i < 4; i++)
                                        k.At(
                                            0,
                                            0,
                                            1,
                                            () => k.Form(Box(4, -104, 28, 76, 3), "#FFFBEF", 0, 0, StrokeS("M4 -80h30M4 -54h30", 4, "#D9AE86"), 5).Stroke("M0 0V-106", 8),
                                            false,
                                            22 + i * 90
                                        );
                                }
                            )
                            .Form(Oval(0, -150, 9), "#FFC93C", 0, 0, "", 5);
                    }
                );
                k.Part(
                    "sheaf",
                    () =>
                        k.Shadow(36, 10)
                            .Form(
                                Curve("-16,-40! -38,-86 -30,-100 0,-104 30,-100 38,-86 16,-40! 30,0! -30,0!"),
                                "#F0CC6C",
                                7,
                                3,
                                StrokeS("M-22 -100L-8 -44L-20 0M0 -106V0M22 -100L8 -44L20 0", 4, "#C99E48"),
                                6
                            )
                            .Form(Box(-21, -50, 42, 14, 6), "#D9685A", 3, 1, "", 5)
                );
                k.Part(
                    "kite",
                    () =>
                        k.Shadow(30, 8)
                            .Stroke("M0 -24q-26 10 -14 22t-14 16", 4, "#FFF1D4")
                            .Form(
                                Poly("0,-112 36,-70 0,-20 -36,-70"),
                                "#5F9FE0",
                                5,
                                2,
                                FlatS(Poly("0,-112 36,-70 0,-70") + Poly("-36,-70 0,-70 0,-20"), "#FFE08A") + StrokeS("M0 -112V-20M-36 -70H36", 4, "#4A3054"),
                                5
                            )
                );
                k.Part(
                    "satchel",
                    () =>
                        k.Shadow(34, 9)
                            .Stroke("M-16 -52q16 -24 32 0", 8)
                            .Form(Box(-32, -54, 64, 54, 12), "#C9705A", 6, 2, "", 5)
                            .Form("M-32 -52H32V-30Q0 -12 -32 -30Z", "#E08E72", 3, 1, "", 5)
                            .Flat(Box(-6, -26, 12, 11, 3), "#FFD66A")
                );
                k.Part("hay", () => Scenery.Hay(k, "#EBC766"));
                k.Part("bush", () => Scenery.Bush(k, "#9FB85A"));
            }
        );
        FieldKit.Sides(
            k,
            "windmill:18*1.1 sheaf:70 +sheaf:30*.9 satchel:64 hay:34 windmill:26*.9 +sheaf:92*.7 kite:58 sheaf:36 +bush:84*.7 hay:40",
            "sheaf:64 +bush:26*.9 kite:60 windmill:20*1.05 satchel:66 +sheaf:28 hay:40 +sheaf:92*.7 windmill:24*.95 bush:60*.9 kite:50"
        );
        FieldKit.End(k, path, "#5E6FA8", .3);
    }

    /// <summary>Draws Old Bridge: pink cobbles between low walls at sunset, with the river on both sides.</summary>
    public static void Bridge(string path)
    {
        const string river = "#5794A8";
        var k = FieldKit.Begin("Ab", "#4E4466", 212, river, "#6EA7B3", "#43809C");
        string waves = "";
        for (int y = 60; y < 1480; y += 58)
            waves += $"M{N(k.R(-10, 20))} {y}q14 -9 28 0t28 0M{N(k.R(1010, 1040))} {y + 24}q14 -9 28 0t28 0";
        k.Stroke(waves, 6, "#C68A8D", .55);
        FieldKit.Deck(k, "#3E5A80", "#9D8298", "#AB93A5", 110);
        // Rows of cobbles, curved like the bridge.
        k.Inner(() =>
        {
            string a = "";
            string b = "";
            for (int r = 0; r < 33; r++)
            for (int i = 0; i < 11; i++)
            {
                if (k.R(100) < 46)
                    continue;
                double x = 178 + i * 66 + r % 2 * 33;
                double y = 40 + r * 58 - Math.Cos((x - 540) / 300) * 16;
                a += Box(x - 1, y + 3, 56, 40, 15);
                b += Box(x, y, 54, 39, 15);
            }
            k.Flat(a, "#836784", .7).Flat(b, "#AA91A3", .8);
        });
        k.Pools("#FFC48A", 190, 400, .12, 130, 220);
        FieldKit.Specks(k, 24, "#BEA9B9", "#795C7C");
        k.Calm(
            river,
            .1,
            () =>
            {
                k.Part("block", () => k.Form(Box(-19, -72, 38, 78, 8), "#B7A3B4", 6, 3, "", 5));
                k.Part(
                    "bastion",
                    () =>
                        k.Flat(Oval(0, 12, 62, 14), "#F3D9CC", .5)
                            .Form(Curve("-48,-60! -48,0 -30,14 30,14 48,0 48,-60!"), "#A592AC", 8, 0, StrokeS("M-50 -30H50M-18 -60v30M16 -28v34", 4, "#86749A"), 6)
                            .Form(Oval(0, -62, 49, 17), "#C9B7C2", 4, 2, "", 6)
                            .At(0, -62, .9, () => Scenery.Lamp(k, "#5E4E72", "#FFD98A", 116))
                );
                k.Part(
                    "reed",
                    () =>
                        k.Flat(Oval(0, 2, 34, 8), "#A9CCD0", .6)
                            .Stroke("M-18 0Q-22 -50 -30 -74M-4 0V-96M12 0Q14 -50 24 -82", 9)
                            .Stroke("M-18 0Q-22 -50 -30 -74M-4 0V-96M12 0Q14 -50 24 -82", 4, "#7F9F62")
                            .Form(Box(-10, -104, 12, 34, 6), "#A06A50", 3, 0, "", 4)
                            .Form(Box(17, -90, 12, 30, 6), "#A06A50", 3, 0, "", 4)
                );
                k.Part("lily", () => k.Form("M0 0L34 -8A36 15 0 1 0 34 6Z", "#7FAE7C", 4, 2, "", 4).Flat(Oval(-10, -12, 9, 6) + Oval(2, -12, 9, 6) + Oval(-4, -17, 7, 7), "#F6C3CC"));
                k.Part(
                    "duck",
                    () =>
                        k.Flat(Oval(0, 4, 44, 9), "#C9DDE0", .6)
                            .Form(Curve("-36,-18! -20,-10 0,-24 12,-30 8,-50 24,-60 38,-48 34,-30 30,-4 0,4 -26,0"), "#FFF3E0", 6, 2, StrokeS("M-18 -10q14 8 28 -4", 4, "#D9BFB8"), 5)
                            .Form(Poly("36,-48 52,-43 36,-39"), "#F0A040", 0, 0, "", 4)
                            .Flat(Oval(26, -49, 3), "#4E4466")
                );
                k.Part("barrel", () => k.Flat(Oval(0, 2, 46, 10), "#C9DDE0", .6).At(0, 0, 1, () => Scenery.Barrel(k, "#B9815A")));
                k.Part("stone", () => k.Flat(Oval(0, 2, 46, 10), "#C9DDE0", .6).At(0, 0, 1, () => Scenery.Stone(k, "#9F97B0")));
            }
        );
        FieldKit.Sides(
            k,
            "reed:40 lily:52 stone:30 reed:60*.9 +lily:22 barrel:48*.9 lily:40 reed:34*1.1 stone:58",
            "duck:44 reed:36 +lily:72*.8 stone:44 lily:40 barrel:52*.9 reed:60 lily:54 reed:30*1.1"
        );
        k.Inner(() =>
        {
            for (int y = 40; y < 1960; y += 74)
            {
                k.Put("block", 112, y);
                k.Put("block", 968, y);
            }
        });
        k.Put("bastion", (92, 250, 1), (92, 650, 1), (92, 1050, 1)).Put("bastion", (988, 450, -1), (988, 850, -1), (988, 1250, -1));
        FieldKit.End(k, path, "#8A4A78", .42);
    }
}

using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 5, Sunscorch Ruins: a stepped temple with two stone cats.</summary>
static class Desert
{
    const string L = "#5E3A3E";
    const string Sand = "#F0C67C";
    const string Stone = "#EDBE74";
    const string Gold = "#FFC93C";
    const string Blue = "#3F86C8";
    const string Red = "#E0604A";
    const string Clay = "#F3D09A";

    public static void City(string path)
    {
        var k = new Stage("e", L, 21);
        k.Fade("s", "#2FA6C8", "#FFF0B0", 1, 1, "#8FDCD0", .45).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 400, 1300, "#FFFBD8", .13, 18, .03, .14).Halo(540, 400, 420, "#FFF3A8", .16, 5));
        k.Inner(() =>
        {
            k.Adrift(170, 220, .7, "#FFFFFF", "#E9F0E0");
            k.Adrift(900, 200, .5, "#FFFFFF", "#E9F0E0");
            Balloon(k);
        });
        k.Cloud(940, 620, .8, "#FFFFFF", null, .6);
        k.Cloud(60, 620, .8, "#FFFFFF", null, .6);
        // Distant pyramids and dunes.
        k.Flat(Poly("-30,860 130,660 300,860") + Poly("790,860 960,690 1120,860"), "#E3B98A").Flat(Poly("130,660 300,860 170,860") + Poly("960,690 1120,860 1000,860"), "#CF9E80");
        k.Flat(Curve("-40,1100! -40,840 160,790 400,850 640,800 860,840 1000,790 1120,820! 1120,1100!"), "#F2CF92").Flat(Curve("160,790 400,850 640,800! 560,880 380,920 250,860"), "#DFAE78", .7);
        k.Flat(Curve("-40,1960! -40,930 140,890 420,960 700,910 940,890 1120,950! 1120,1960!"), Sand)
            .Flat(Curve("-40,990! 120,940 300,1000! 160,1010 -40,1060!") + Curve("1120,1000! 960,950 800,1000! 940,1010 1120,1060!"), "#DDAA66", .6);

        k.Inner(() => k.Flat(Oval(556, 1046, 430, 30), Scenery.Shade, .2));
        k.Part(
            "obelisk",
            () =>
            {
                k.Form(
                    Poly("-30,-400 30,-400 42,0 -42,0"),
                    Stone,
                    0,
                    5,
                    FlatS(Poly("10,-400 50,-400 60,0 12,0"), Dark(Stone), .7)
                        + StrokeS(
                            "M-14 -340h26M-14 -340v24M10 -312l-22 10M-16 -270a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M-16 -220q12 -14 26 0M-16 -206q12 -14 26 0M-4 -170v40M-16 -156h24M-18 -96l12 -18 12 18z",
                            6,
                            "#B97F4E"
                        ),
                    8
                );
                k.Form(Sym("0,-462! 36,-398!"), Gold, 8, 4, "", 8).Form(Box(-58, -22, 116, 26, 5), Lit(Stone), 6, 0, "", 8);
            }
        );
        k.Inner(() =>
        {
            k.Put("obelisk", (196, 1046, 1), (884, 1046, -1));
            Temple(k);
            k.Part("cat", () => Cat(k));
            k.Put("cat", 296, 1056, 1);
            k.Put("cat", 784, 1056, 1, true);
        });

        Scenery.Road(k, "#CF9A58", "#FAE4B0", "#EBCB90", "#D2A468", "#FFF3D0");
        k.Part("palm", () => Scenery.Palm(k));
        k.Part("pot", () => Pot(k));
        k.Part("cactus", () => Cactus(k));
        k.Part("stone", () => Scenery.Stone(k, "#E3BE8C"));
        k.Part("tuft", () => Scenery.Tuft(k, "#B99A4A"));
        k.Part("wave", () => k.Stroke("M-40 0q20 -12 40 0t40 0", 5, "#D9A862"));
        k.Put("palm", (44, 1140, 1.1), (1040, 1140, -1.1));
        k.Inner(() =>
        {
            k.At(116, 1216, 1, () => Hut(k, "#3F86C8"));
            k.At(966, 1216, 1, () => Hut(k, "#D9584A"), true);
            k.At(70, 1050, .9, () => Scenery.Flag(k, Blue));
            k.At(1012, 1050, .9, () => Scenery.Flag(k, Red), true);
        });
        k.Put("pot", (242, 1222, .9), (278, 1230, .66), (1062, 1238, 1));
        k.Put("cactus", (840, 1226, .8), (14, 1240, .9));
        k.Put("stone", 796, 1234, .6);
        Scenery.Scatter(k, 36, "wave", "tuft");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#D3A95D";
        var k = FieldKit.Begin("E", "#7A5A48", 15, ground, "#DEB973", "#C69746");
        FieldKit.Road(k, "#AE710A", "#A66A13", "#D6AC66", "#E1BD84", 41);
        // Large slabs of an old road, partly covered by sand.
        string slab = "";
        string gap = "";
        for (int r = 0; r < 14; r++)
        for (int i = 0; i < 5; i++)
        {
            if (k.R(100) < 52)
                continue;
            double x = 214 + i * 136 + r % 2 * 30;
            double y = 40 + r * 104;
            gap += Box(x - 3, y, 124, 88, 10);
            slab += Box(x, y, 118, 82, 9);
        }
        k.Flat(gap, "#BC8B43", .75).Flat(slab, "#DDB87D");
        k.Stroke(
            "M250 180q30 -10 60 0t60 0M600 330q30 -10 60 0t60 0M330 560q30 -10 60 0t60 0t60 0M640 760q30 -10 60 0t60 0M240 930q30 -10 60 0t60 0M560 1110q30 -10 60 0t60 0t60 0M300 1310q30 -10 60 0t60 0",
            5,
            "#BA863E",
            .8
        );
        FieldKit.Specks(k, 30, "#E8CA9B", "#B48338");
        k.Part("tuft", () => Scenery.Tuft(k, "#AE9A5A"));
        FieldKit.Rim(k, "tuft", 26);
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("palm", () => Scenery.Palm(k, "#7FA85E", "#B98A5C", 6));
                k.Part("cat", () => Cat(k));
                k.Part("pot", () => Pot(k));
                k.Part("cactus", () => Cactus(k));
                k.Part("stone", () => Scenery.Stone(k, "#D9BE98"));
                k.Part("column", () => Scenery.Column(k, "#E3C48E"));
                k.Part("skull", () => Scenery.Skull(k));
                k.Part(
                    "ribs",
                    () =>
                        k.Shadow(50, 10)
                            .Stroke("M-40 0Q-54 -50 -20 -62M-10 0Q-24 -58 10 -70M20 0Q6 -52 40 -62", 15)
                            .Stroke("M-40 0Q-54 -50 -20 -62M-10 0Q-24 -58 10 -70M20 0Q6 -52 40 -62", 6, "#F3E6CC")
                );
            }
        );
        k.Calm(
            ground,
            .2,
            () =>
                k.Part(
                    "gate",
                    () =>
                        k.Shadow(60, 13)
                            .Form(Poly("-56,0 -50,-130 50,-130 56,0"), "#E6C48A", 9, 4, Scenery.Bricks(k, -48, -96, 80, 90, "#BE9464", .9, 34), 6)
                            .Form(Curve("-24,0! -24,-56 0,-82 24,-56 24,0!"), "#8A5A58", 0, 0, "", 6)
                            .Form(Poly("-62,-126 -54,-160 54,-160 62,-126"), "#EFD29C", 6, 3, "", 6)
                            .Form(Oval(0, -143, 12), Gold, 3, 1, "", 5)
                            .Flat(Curve("-70,4! -50,-22 -20,-14 10,2!") + Curve("20,4! 44,-14 70,4!"), "#E8CB94")
                )
        );
        FieldKit.Sides(
            k,
            "gate:46 +stone:100*.6 cactus:50*1.1 palm:10*.9 +pot:96*.7 skull:96*.8 cat:56*.56 column:56*.9 +pot:104*.7 ribs:54 cactus:36*1.2 +stone:92*.7 column:46 pot:70*1.1 +pot:30*.9 palm:10",
            "cactus:50*1.2 +stone:98*.6 gate:46 pot:80*.9 +pot:40*1.1 ribs:56 palm:8 +pot:98*.7 stone:104*.5 cat:56*.56 cactus:44 +stone:96*.7 column:52 skull:60*1.1 palm:10*.95 +pot:92*.8"
        );
        FieldKit.End(k, path, "#7A3F5E", .34);
    }

    static void Temple(Stage k)
    {
        for (int i = 5; i >= 0; i--)
        {
            double w = 700 - i * 104;
            double y = 1044 - i * 88;
            k.Form(
                Poly($"{540 - w / 2 + 12},{y - 92} {540 + w / 2 - 12},{y - 92} {540 + w / 2},{y} {540 - w / 2},{y}"),
                Mix(Stone, "#FFE0A0", i * .1),
                0,
                0,
                FlatS(Poly($"{540 + w * .3},{y - 100} {560 + w / 2},{y - 100} {560 + w / 2},{y + 9} {540 + w * .33},{y + 9}"), Dark(Stone), .6)
                    + Scenery.Bricks(k, 560 - w / 2, y - 52, w * .8, 40, "#C98F56", .8, 30),
                8
            );
            k.Form(Box(540 - w / 2 - 4, y - 104, w + 8, 24, 6), i % 2 == 0 ? Lit(Stone) : Blue, 5, 0, i % 2 == 0 ? "" : StrokeS($"M{540 - w / 2} {y - 92}h{w}", 5, Gold), 7);
        }
        // Stairs, and the sun symbol at the top.
        k.Form(
            Poly("488,560 592,560 650,1044 430,1044"),
            Lit(Stone),
            0,
            0,
            StrokeS("M400 600H680M400 634H680M400 668H680M400 702H680M400 736H680M400 770H680M400 804H680M400 838H680", 6, "#CF9A60"),
            7
        );
        k.Stroke("M484 560L426 1040M596 560L654 1040", 24).Stroke("M484 560L426 1040M596 560L654 1040", 11, Clay);
        k.Form(
            Curve("540,500! 640,470 720,400 760,330! 700,352 610,352 540,420! 470,352 380,352 320,330! 360,400 440,470"),
            Blue,
            10,
            5,
            StrokeS("M590 470Q680 420 730 350M566 440Q650 390 690 360M490 470Q400 420 350 350M514 440Q430 390 390 360", 6, Gold),
            8
        );
        string teeth = "";
        for (int i = 0; i < 16; i++)
        {
            double a = i * Math.PI / 8;
            double b = a + .2;
            double c = a - .2;
            teeth += Poly($"{540 + Math.Cos(c) * 70},{386 + Math.Sin(c) * 70} {540 + Math.Cos(a) * 106},{386 + Math.Sin(a) * 106} {540 + Math.Cos(b) * 70},{386 + Math.Sin(b) * 70}");
        }
        k.Form(teeth, "#FF9A3C", 0, 0).Form(Oval(540, 386, 74), Gold, 12, 6, "", 8).Form(Oval(540, 386, 42), Red, 8, 4).Flat(Oval(526, 372, 12, 9), "#FFD0B0");
        // Gate.
        k.Form(Poly("436,1046 450,866 630,866 644,1046"), Clay, 9, 4, "", 8).Form(Poly("424,876 434,842 646,842 656,876"), Blue, 6, 3, StrokeS("M400 860H680", 6, Gold), 8);
        k.Form(
                Poly("472,1046 482,904 598,904 608,1046"),
                "#7A3E46",
                0,
                0,
                FlatS("M460 890H620V926H460Z", "#54283A") + StrokeS("M540 900V1050", 5, "#54283A") + FlatS(Oval(520, 990, 7) + Oval(560, 990, 7), Gold),
                8
            )
            .Form(Oval(540, 860, 20, 18), Gold, 5, 3);
    }

    static void Balloon(Stage k) =>
        k.At(
            886,
            430,
            .82,
            () =>
                k.Moving(
                    "desert-balloon",
                    "Bobs",
                    170,
                    () =>
                    {
                        k.Stroke("M-46 50L-24 112M46 50L24 112M0 60V112", 5).Form(Curve("-30,108! 30,108! 24,146 -24,146"), "#B9805A", 6, 2, StrokeS("M-36 122H36", 5, "#8A5A48"), 6);
                        k.Form(
                            Curve("0,-140 78,-112 104,-36 58,46! 20,66 -20,66 -58,46! -104,-36 -78,-112"),
                            Clay,
                            0,
                            7,
                            FlatS(
                                Curve("0,-150! 34,-90 34,0 14,80! -14,80! -34,0 -34,-90")
                                    + Curve("60,-150! 110,-90 110,0 50,60! 84,-20 76,-90")
                                    + Curve("-60,-150! -110,-90 -110,0 -50,60! -84,-20 -76,-90"),
                                Red
                            ) + StrokeS("M-110 -30Q0 6 110 -30", 15, Gold),
                            7
                        );
                    }
                )
        );

    /// <summary>Draws a sitting cat that faces the viewer.</summary>
    static void Cat(Stage k)
    {
        k.Form(Box(-74, -40, 148, 44, 6), Lit(Stone), 7, 0, StrokeS("M-80 -14H80", 8, Blue), 8);
        k.Form(Curve("-52,-38! -64,-90 -48,-150 -34,-180! 34,-180! 50,-150 64,-90 52,-38!"), Stone, 12, 5, StrokeS("M-16 -40V-92M16 -40V-92M0 -40V-100", 5, "#B97F4E"), 8);
        k.Form(
            Curve("-50,-196! -54,-282! -24,-258 24,-258! 54,-282! 50,-196! 30,-166 -30,-166"),
            Stone,
            9,
            5,
            FlatS(Poly("-44,-264 -28,-240 -44,-226") + Poly("44,-264 28,-240 44,-226"), "#C9784E"),
            8
        );
        k.Form(Curve("-38,-172! 0,-160 38,-172! 44,-136 0,-122 -44,-136"), Blue, 6, 0, StrokeS("M-50 -150Q0 -126 50 -150", 7, Gold));
        k.Flat(Curve("-34,-214! -22,-226 -8,-212! -22,-204") + Curve("34,-214! 22,-226 8,-212! 22,-204"), "#4FF0E0")
            .Stroke("M-34 -214q12 -14 26 2M34 -214q-12 -14 -26 2M0 -200v6M-10 -186q10 8 20 0", 5);
    }

    static void Hut(Stage k, string cloth)
    {
        k.Shadow(112, 16).Form(Poly("-92,0 -84,-140 84,-140 92,0"), Clay, 11, 0, FlatS("M-100 -142H100V-116H-100Z", Dark(Clay), .8) + Scenery.Bricks(k, -70, -90, 100, 70, "#D9A870", .9, 44), 8);
        for (int i = 0; i < 4; i++)
            k.Form(Box(-88 + i * 48, -166, 32, 36, 5), Lit(Clay), 5, 0, "", 7);
        k.Stroke("M-64 -128h14M-20 -128h14M24 -128h14", 10, "#A8704A");
        k.At(-42, -62, 1, () => Scenery.Window(k, "#FFE08A", 32, 40));
        k.Form(Curve("12,0! 12,-56 38,-78 64,-56 64,0!"), "#7A3E46", 5, 2);
        k.Form(Poly("-2,-96 80,-96 90,-70 -12,-70"), cloth, 0, 0, StrokeS("M18 -100L12 -66M38 -100V-66M58 -100L66 -66", 7, "#FFF1D4"), 6);
    }

    static void Pot(Stage k) =>
        k.Shadow(30, 9)
            .Form(Curve("-14,-72! 14,-72! 10,-58 32,-34 18,0! -18,0! -32,-34 -10,-58"), "#D9784E", 7, 3, StrokeS("M-40 -36q10 -12 20 0t20 0t20 0t20 0", 5, "#FFE0B0"))
            .Form(Box(-18, -80, 36, 13, 5), "#E8946A", 3, 0);

    static void Cactus(Stage k) =>
        k.Shadow(34, 9)
            .Form(
                Curve("-14,0! -14,-34 -44,-40 -46,-76! -40,-90 -28,-88 -24,-76! -24,-60 -14,-58! -16,-110 0,-128 16,-110 14,-44! 26,-46 26,-66! 30,-78 42,-78 46,-66! 46,-32 30,-22 14,-22! 14,0!"),
                "#6FB060",
                7,
                3,
                StrokeS("M0 -110v14M0 -70v14M0 -34v14M-35 -74v10M36 -60v10", 5, Dark("#6FB060"))
            )
            .Flat(Oval(0, -130, 9, 7), "#FF8FB0");

    /// <summary>Draws Broken Arena: red sand inside a ring of arches, in evening light.</summary>
    public static void Arena(string path)
    {
        const string ground = "#B46E4C";
        var k = FieldKit.Begin("Ea", "#66384A", 251, ground, "#C3805C", "#9D5841");
        string seats = "";
        for (int y = 20; y < 1500; y += 40)
            seats += $"M-12 {y}h110M982 {y}h110";
        k.Stroke(seats, 8, "#A46A58", .6);
        FieldKit.Road(k, "#9A5E50", "#8A3825", "#C07C5E", "#CE8F70", 43);
        // The ring on the ground, and scratches.
        k.Inner(() =>
        {
            k.Stroke(Oval(540, 720, 360, 560), 18, "#D59D83", .75).Stroke(Oval(540, 720, 300, 480), 6, "#A75E43", .8).Stroke(Oval(540, 720, 96, 70), 14, "#D59D83", .75);
            k.Stroke("M300 330l60 44M318 316l60 44M730 250l-50 60M748 262l-50 60M330 1130l70 -30M336 1148l70 -30M720 1180l56 50", 6, "#A25739", .9);
        });
        FieldKit.Specks(k, 50, "#D6A28D", "#984E35");
        k.Part("tuft", () => Scenery.Tuft(k, "#A47A54"));
        FieldKit.Rim(k, "tuft", 18);
        k.Calm(
            ground,
            .12,
            () =>
            {
                k.Part(
                    "arch",
                    () =>
                    {
                        k.Shadow(62, 13)
                            .Form(
                                Poly("-56,0 -56,-168 -30,-186 -8,-172 20,-190 56,-176 56,0"),
                                "#E6BE96",
                                9,
                                4,
                                Scenery.Bricks(k, -50, -150, 80, 30, "#C08E70", .9, 26) + StrokeS("M-60 -128H60", 8, "#C9946E"),
                                6
                            );
                        k.Form(
                            Curve("-32,0! -32,-66 0,-104 32,-66 32,0!"),
                            "#8A4A4E",
                            0,
                            0,
                            FlatS("M-40 -110H40V-64H-40Z", "#66384A", .5) + StrokeS("M-14 -110V0M14 -110V0M-40 -34H40", 6, "#B9806A"),
                            6
                        );
                    }
                );
                k.Part("column", () => Scenery.Column(k, "#EACBA6", 126));
                k.Part("stone", () => Scenery.Stone(k, "#DDB494"));
                k.Part(
                    "shield",
                    () =>
                        k.Shadow(38, 9)
                            .Stroke("M-26 0L20 -122", 12)
                            .Stroke("M-26 0L20 -122", 5, "#A87A58")
                            .Form(Poly("12,-118 34,-146 34,-110"), "#D5DCEA", 3, 1, "", 5)
                            .Form(Oval(2, -42, 34, 36), "#C9564E", 8, 3, StrokeS(Oval(2, -42, 25, 27), 5, "#F0C060"), 6)
                            .Form(Oval(2, -42, 10), "#F0C060", 3, 1, "", 5)
                );
                k.Part(
                    "pennant",
                    () =>
                        k.Shadow(18, 6)
                            .Stroke("M0 0V-164", 12)
                            .Stroke("M0 0V-164", 5, "#D9AE74")
                            .Form(Poly("4,-160 66,-140 4,-112"), "#C9564E", 5, 2, StrokeS("M4 -136H50", 5, "#F0C060"), 5)
                            .Form(Oval(0, -168, 8), "#F0C060", 0, 0, "", 5)
                );
                k.Part(
                    "helmet",
                    () =>
                        k.Shadow(32, 8)
                            .Form(Curve("-26,0! -30,-34 -10,-54 12,-52 28,-34 26,0! 10,0! 6,-20! -8,-20! -10,0!"), "#D9A850", 6, 3, "", 5)
                            .Form(Curve("-22,-46! -8,-78 22,-80 36,-54! 14,-62 -4,-56"), "#C9564E", 5, 2, "", 5)
                );
                k.Part(
                    "wheel",
                    () =>
                        k.Shadow(46, 10)
                            .Stroke(Oval(0, -42, 36), 18)
                            .Stroke(Oval(0, -42, 36), 9, "#B9805A")
                            .Stroke("M0 -74V-10M-32 -42H32M-22 -64L22 -20M22 -64L-22 -20", 12)
                            .Stroke("M0 -74V-10M-32 -42H32M-22 -64L22 -20M22 -64L-22 -20", 5, "#B9805A")
                            .Form(Oval(0, -42, 10), "#F0C060", 2, 1, "", 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "arch:34 shield:84*.9 +stone:30*.9 arch:36 pennant:92*.9 +helmet:40 column:54 arch:34 wheel:60 arch:36 +helmet:102*.8 shield:70",
            "column:56 arch:34 helmet:80 +stone:34 pennant:94*.9 arch:36 wheel:58 arch:34 +stone:104*.7 shield:60 column:50 +helmet:96*.8"
        );
        FieldKit.End(k, path, "#7A2A4E", .46);
    }

    /// <summary>Draws Mirage Steps: wide stairs at dusk, between dunes and mirages of water.</summary>
    public static void Steps(string path)
    {
        const string ground = "#9975A2";
        var k = FieldKit.Begin("Eb", "#53386A", 252, ground, "#AB86AD", "#836094");
        k.Flat(
                Curve("-60,140! 30,100 110,150 120,260 60,330 -60,340!") + Curve("1140,560! 1040,540 972,610 980,720 1040,770 1140,780!") + Curve("-60,930! 40,910 108,970 104,1070 40,1130 -60,1140!"),
                "#7E6494"
            )
            .Flat(
                Curve("-60,152! 24,114 98,160 106,256 52,316 -60,326!") + Curve("1140,574! 1048,554 986,618 994,712 1046,756 1140,766!") + Curve("-60,944! 34,924 94,980 90,1064 34,1116 -60,1126!"),
                "#2286A0"
            )
            .Stroke("M0 190h50M20 240h50M1016 640h44M1000 700h40M6 1000h50M10 1060h40", 6, "#A8C0CB", .8);
        // The steps, each with a light edge and a soft shade below.
        k.Inner(() =>
        {
            k.Flat("M96 -20H984V1940H96Z", "#77588E", .5).Flat("M112 -20H968V1940H112Z", "#AD85A6");
            string lips = "";
            string shade = "";
            string joints = "";
            for (int i = 0; i < 16; i++)
            {
                int y = 20 + i * 124;
                lips += $"M112 {y}H968V{y + 15}H112Z";
                shade += $"M112 {y + 15}H968V{y + 28}H112Z";
                for (int j = 0; j < 3; j++)
                    joints += $"M{N(250 + j * 270 + i % 2 * 120 + k.R(-20, 20))} {y + 28}v96";
            }
            k.Flat("M330 -20H750V1940H330Z", "#BC97B2", .6).Flat(lips, "#C4A6BD").Flat(shade, "#997097").Stroke(joints, 4, "#986F95");
            k.Stroke("M220 180q40 -14 80 0t80 0t80 0M600 430q40 -14 80 0t80 0t80 0M250 680q40 -14 80 0t80 0M580 930q40 -14 80 0t80 0t80 0M260 1180q40 -14 80 0t80 0t80 0", 9, "#D9CDDF", .32);
        });
        FieldKit.Specks(k, 22, "#CDB4C8", "#835784");
        k.Calm(
            ground,
            .1,
            () =>
            {
                k.Part("palm", () => Scenery.Palm(k, "#5FA096", "#A87A80", 6));
                k.Part("pot", () => Pot(k));
                k.Part("stone", () => Scenery.Stone(k, "#C3A6C2"));
                k.Part(
                    "tent",
                    () =>
                        k.Halo(0, -40, 90, "#FFD890", .13, 3)
                            .Shadow(66, 14)
                            .Form(Curve("0,-146! 16,-104 60,-56! 52,0! -52,0! -60,-56! -16,-104"), "#E08A94", 8, 3, FlatS(Curve("0,-150! 8,-90 22,-50! 20,9! -20,9! -22,-50! -8,-90"), "#FBE6D2"), 6)
                            .Form(Curve("0,-58! 12,-30 16,0! -16,0! -12,-30"), "#FFD27A", 0, 0, "", 5)
                            .Form(Oval(0, -150, 8), "#F0C060", 0, 0, "", 5)
                );
                k.Part(
                    "lamp",
                    () =>
                        k.Halo(0, -62, 70, "#FFD890", .15, 3)
                            .Shadow(26, 7)
                            .Form(Curve("-12,-20! -26,-48 -14,-84 0,-100 14,-84 26,-48 12,-20!"), "#FFD27A", 4, 2, StrokeS("M0 -104V-16M-26 -54L26 -54M-20 -80L22 -30M20 -80L-22 -30", 4, "#A8705E"), 5)
                            .Form(Poly("-18,0 -12,-20 12,-20 18,0"), "#C9825E", 3, 1, "", 5)
                            .Form(Oval(0, -104, 7), "#C9825E", 0, 0, "", 4)
                );
                k.Part(
                    "gate",
                    () =>
                        k.Shadow(60, 12)
                            .Form("M-54 0V-98Q-54 -164 0 -190Q54 -164 54 -98V0H28V-92Q28 -128 0 -144Q-28 -128 -28 -92V0Z", "#E8C9B8", 7, 3, StrokeS("M-41 -20V-90M41 -20V-90", 5, "#4FA6B8"), 6)
                            .Form(Oval(0, -166, 9), "#4FB0BC", 0, 0, "", 5)
                );
                k.Part(
                    "rug",
                    () =>
                        k.Shadow(50, 11)
                            .Form(Poly("-46,-6 -30,-40 52,-40 36,-6"), "#C0607E", 0, 0, StrokeS("M-34 -12L-22 -34H42L30 -12Z", 5, "#F0C878") + FlatS(Poly("-6,-23 6,-31 18,-23 6,-15"), "#4FB0BC"), 5)
                            .Form(Oval(52, -30, 10, 13), "#D97A92", 3, 1, "", 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "gate:46 lamp:88*.9 +rug:36 palm:6 pot:84*.8 tent:46 +stone:98*.7 gate:44 lamp:70 palm:10*.9 rug:56 tent:44*.9",
            "tent:44 +pot:100*.7 lamp:84*.9 palm:8 gate:46 rug:54 +stone:100*.6 palm:10*.9 lamp:62 +pot:94*.8 tent:46 gate:44"
        );
        FieldKit.End(k, path, "#4A2476", .46);
    }
}

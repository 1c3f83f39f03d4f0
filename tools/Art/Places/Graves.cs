using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 9, Gravemoor: a crooked manor under a large moon.</summary>
static class Graves
{
    const string L = "#2E2150";
    const string Stone = "#8F86B8";
    const string Wood = "#7D6AA8";
    const string Roof = "#4F3F8E";
    const string Glow = "#C9F56A";
    const string Warm = "#FFD25A";
    const string Moss = "#6F8A86";
    const string Grey = "#B3AECB";

    public static void City(string path)
    {
        var k = new Stage("i", L, 61);
        k.Fade("s", "#2A1E5E", "#D99AC0", 1, 1, "#6F4FA8", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        string stars = "";
        for (int i = 0; i < 40; i++)
            stars += Oval(k.R(0, 1080), k.R(10, 600), k.R(1.5, 4));
        k.Flat(stars, "#FFFFFF", .7);
        k.Inner(() =>
            k.Halo(540, 480, 470, "#F3E6FF", .09, 4)
                .Flat(Oval(540, 480, 292), "#FFF6D0")
                .Flat(Oval(420, 380, 44, 38) + Oval(690, 360, 34, 30) + Oval(740, 520, 50, 44) + Oval(350, 560, 38, 34) + Oval(620, 270, 24, 18), "#EBDCB8")
        );
        k.Cloud(120, 430, 1.1, "#8E6BC0", null, .8);
        k.Cloud(960, 520, 1.2, "#8E6BC0", null, .8);
        k.Cloud(800, 250, .7, "#7A58B0", null, .6);
        k.Cloud(280, 220, .6, "#7A58B0", null, .6);
        k.Part(
            "bat",
            () =>
                k.Moving(
                    "bat",
                    "Drifts",
                    54,
                    () => k.Flat(Curve("0,-4! 6,-12! 10,-4! 30,-20 52,-10! 40,-4 38,8! 26,2 18,12! 8,6 0,14! -8,6 -18,12! -26,2 -38,8! -40,-4 -52,-10! -30,-20 -10,-4! -6,-12!"), L)
                )
        );
        k.Put("bat", (340, 320, .9), (760, 300, -1), (280, 400, .6), (820, 390, .6), (700, 230, .5));
        k.Flat(Curve("-40,1100! -40,820 120,760 330,830 560,790 800,830 960,760 1120,810! 1120,1100!"), "#7A5FA0")
            .Flat("M84 790v-44a15 15 0 0 1 30 0v44zM976 780v-38a13 13 0 0 1 26 0v38zM1014 790v-24a11 11 0 0 1 22 0v24z", "#7A5FA0");
        k.Flat(Curve("-40,1960! -40,960 200,920 540,980 860,920 1120,960! 1120,1960!"), Moss)
            .Flat(Curve("-40,1000! 160,950 360,990! 160,1000 -40,1050!") + Curve("1120,1000! 920,950 720,990! 920,1000 1120,1050!"), "#8FB0A0", .5);
        k.Inner(() =>
        {
            k.Flat(Oval(552, 1048, 430, 28), Scenery.Shade, .28);
            Manor(k);
        });

        Scenery.Road(k, "#4F6670", "#B9AFC6", "#9D94B4", "#8A81A6", "#D3CBDE");
        k.Part("grave", () => Scenery.Grave(k, Grey));
        k.Part("dead", () => Scenery.DeadTree(k, "#5E4A80"));
        k.Part("tuft", () => Scenery.Tuft(k, "#4F6A70"));
        k.Part("wisp", () => k.Halo(0, 0, 24, Glow, .2, 3).Flat(Curve("0,-16! 9,0 0,10 -9,0"), "#F3FFC0"));
        k.Put("dead", (36, 1150, 1.25), (1046, 1150, -1.25));
        k.Inner(() =>
        {
            k.At(118, 1216, 1, () => Crypt(k));
            k.At(964, 1216, 1, () => Crypt(k), true);
        });
        k.Put("grave", (250, 1226, .7), (1062, 1242, .9), (834, 1228, -.72));
        k.At(14, 1242, .9, () => Scenery.Pumpkin(k, "#F0903A", 6));
        k.At(290, 1236, .6, () => Scenery.Skull(k));
        k.At(794, 1236, .6, () => Scenery.Pumpkin(k, "#F0903A", 6));
        k.Put("wisp", (200, 900, 1), (880, 880, 1), (320, 1090, .7), (770, 1084, .7), (60, 960, .8), (1030, 950, .8));
        Scenery.Scatter(k, 36, "tuft", "wisp");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#6A8487";
        var k = FieldKit.Begin("I", "#4A4468", 19, ground, "#799392", "#5C747C");
        FieldKit.Road(k, "#263E4C", "#4F476D", "#7F7896", "#8E88A2", 71);
        FieldKit.Paving(k, "#928CA6", "#655D80", (320, 210, 9), (740, 360, 9), (420, 560, 10), (770, 760, 9), (290, 900, 9), (560, 1110, 10), (780, 1310, 8));
        FieldKit.Specks(k, 30, "#A5A1B5", "#686183");
        k.Part("tuft", () => Scenery.Tuft(k, "#64788A"));
        FieldKit.Rim(k, "tuft", 40);
        k.Shadows("#5F8A78", .35, 9, 120);
        k.Calm(
            ground,
            .18,
            () =>
            {
                k.Part("grave", () => Scenery.Grave(k, Grey));
                k.Part("slab", () => k.Shadow(42, 11).Form(Poly("-30,0 -34,-72 26,-80 32,0"), "#A8A2C2", 7, 3, StrokeS("M-16 -54h30M-16 -40h24M-14 -26h28", 5, "#8078A0"), 6));
                k.Part("dead", () => Scenery.DeadTree(k, "#6E5C8A"));
                k.Part("crypt", () => Crypt(k));
                k.Part("skull", () => Scenery.Skull(k));
                k.Part("lamp", () => Scenery.Lamp(k, "#5E4A80", Glow));
                k.Part(
                    "pump",
                    () =>
                    {
                        Scenery.Pumpkin(k, "#E8924A", 5);
                        k.Flat(Poly("-16,-28 -6,-28 -10,-18") + Poly("6,-28 16,-28 10,-18") + Curve("-18,-12! 0,-6 18,-12! 0,2"), "#FFE27A");
                    }
                );
                k.Part(
                    "rail",
                    () =>
                    {
                        k.Shadow(56, 9, .16);
                        for (int i = 0; i < 4; i++)
                            k.Flat(Poly($"{i * 28 - 46},0 {i * 28 - 46},-60 {i * 28 - 52},-64 {i * 28 - 42},-84 {i * 28 - 32},-64 {i * 28 - 38},-60 {i * 28 - 38},0"), "#4A4468");
                        k.Stroke("M-56 -50H56M-56 -14H56", 7);
                    }
                );
                k.Part(
                    "gate",
                    () =>
                    {
                        k.Shadow(60, 12);
                        foreach (double x in new[] { -46.0, 46 })
                            k.Form(Box(x - 13, -128, 26, 128, 5), "#A8A2C2", 6, 2, "", 6).Form(Oval(x, -140, 14), "#A8A2C2", 4, 2, "", 5);
                        const string bars = "M-22 0V-118M0 0V-134M22 0V-118M-34 -24H34M-34 -84Q0 -116 34 -84";
                        k.Stroke(bars, 12).Stroke(bars, 5, "#C08068");
                    }
                );
                k.Part(
                    "candle",
                    () =>
                        k.Halo(0, -40, 40, "#FFE08A", .14, 3)
                            .Form(Box(-18, -26, 14, 26, 4), "#F3E8DA", 3, 0, "", 4)
                            .Form(Box(2, -38, 14, 38, 4), "#F3E8DA", 3, 0, "", 4)
                            .Flat(Curve("-11,-42! -5,-32 -11,-28 -17,-32") + Curve("9,-56! 16,-44 9,-40 2,-44"), "#FFC95A")
                );
            }
        );
        FieldKit.Sides(
            k,
            "dead:30*.9 +grave:96*.7 gate:50 slab:44 +grave:92*.9 lamp:96 crypt:38*.72 skull:70 +candle:104 dead:28 grave:50 +slab:98*.8 rail:56 pump:60*1.2 grave:40 +grave:92*.85 dead:30*.9",
            "grave:44 +slab:96*.8 dead:28 gate:52 pump:64*1.2 +candle:104 slab:40 +grave:90*.9 crypt:38*.72 lamp:94 grave:46*1.05 +skull:100*.8 dead:28*.95 gate:52 slab:50 +candle:94 grave:44"
        );
        // Mist and small lights above the ground.
        k.Flat(Oval(40, 360, 190, 22) + Oval(1050, 560, 200, 24) + Oval(20, 820, 190, 22) + Oval(1060, 1010, 190, 22) + Oval(30, 1230, 200, 24), "#E6E9F6", .22);
        k.Part("wisp", () => k.Halo(0, 0, 24, Glow, .2, 3).Flat(Curve("0,-16! 9,0 0,10 -9,0"), "#F3FFC0"));
        k.Put("wisp", (128, 480, .9), (960, 300, .8), (960, 860, .9), (124, 1060, .8));
        FieldKit.End(k, path, "#2A1E5E", .46);
    }

    /// <summary>Draws a roof like a bent hat.</summary>
    /// <param name="w">The width.</param>
    /// <param name="h">The height.</param>
    /// <param name="lean">The horizontal offset of the tip.</param>
    static void Hat(Stage k, double w, double h, double lean, string c = Roof)
    {
        string tiles = "";
        for (int r = 0; r < 4; r++)
        {
            double y = -h * (.12 + r * .16);
            double hw = w * (.5 - r * .09);
            tiles += $"M{N(-hw + lean * r * .06)} {N(y)}";
            for (int i = 0; i < 6; i++)
                tiles += $"q{N(hw / 6)} {N(h * .06)} {N(hw / 3)} 0";
        }
        k.Form(
            Curve($"{lean},{-h}! {lean * .55 + w * .1},{-h * .62} {w * .28},{-h * .28} {w * .58},6! 0,20 {-w * .58},6! {-w * .28},{-h * .3} {lean * .1 - w * .09},{-h * .66}"),
            c,
            w * .06,
            w * .03,
            StrokeS(tiles, 5, Dark(c)),
            8
        );
    }

    static void Manor(Stage k)
    {
        k.Part("lit", () => Scenery.Window(k, Glow, 38, 60));
        k.Part("warm", () => Scenery.Window(k, Warm, 34, 50));
        string planks(double w, double h)
        {
            string d = "";
            for (double y = -h; y < 0; y += 34)
                d += $"M{-w} {y}q{w} 8 {w * 2} 0";
            return StrokeS(d, 4, Dark(Wood), .8);
        }
        // The wings of the house.
        k.At(
            330,
            1046,
            1,
            () =>
            {
                k.Form(Curve("-104,0! -108,-150 -94,-280! 92,-268! 96,-130 104,0!"), Wood, 12, 5, planks(120, 280), 8);
                k.At(0, -272, 1, () => Hat(k, 220, 250, -46));
                k.Put("warm", (-44, -180, 1), (30, -176, 1), (-44, -84, 1), (30, -82, 1));
            }
        );
        k.At(
            756,
            1046,
            1,
            () =>
            {
                k.Form(Curve("-92,0! -88,-180 -98,-368! 86,-380! 92,-180 100,0!"), Wood, 12, 5, planks(120, 380), 8);
                k.At(-4, -370, 1, () => Hat(k, 214, 240, 60));
                k.Put("warm", (-36, -290, 1), (34, -292, 1), (-36, -190, 1), (34, -190, 1), (40, -84, 1));
            }
        );
        // The middle tower, in front of the moon.
        k.At(
            540,
            1046,
            1,
            () =>
            {
                k.Form(
                    Curve("-128,0! -122,-220 -134,-460! 118,-480! 126,-230 132,0!"),
                    Stone,
                    0,
                    6,
                    FlatS(Curve("50,-490! 150,-490! 150,9! 66,9! 60,-220"), Dark(Stone), .75) + Scenery.Bricks(k, -110, -400, 150, 370, Dark(Stone), .9),
                    9
                );
                k.Form(Poly("-150,-452 134,-476 140,-444 -146,-420"), Lit(Stone), 6, 0, "", 8);
                k.At(-8, -460, 1, () => Hat(k, 300, 320, 70));
                k.Stroke("M62 -776v-30", 8).Form(Curve("72,-866! 44,-858 34,-834 48,-812 76,-810! 58,-822 56,-850"), Warm, 4, 2, "", 6);
                k.Form(Oval(-6, -540, 34), Glow, 0, 0, StrokeS("M-6 -580v80M-46 -540h80", 5, L), 8);
                k.Put("lit", (-56, -340, 1), (50, -346, 1));
                // The porch.
                k.Form(Curve("-84,0! -84,-112 0,-176 84,-112 84,0!"), Lit(Stone), 9, 4, "", 8)
                    .Form(Curve("-56,0! -56,-104 0,-142 56,-104 56,0!"), "#5A3A68", 0, 0, StrokeS("M-28 -150V0M0 -150V0M28 -150V0", 4, L) + StrokeS("M-70 -40H70M-70 -92H70", 9, Stone), 8)
                    .Flat(Oval(-14, -62, 6) + Oval(14, -62, 6), Warm);
                k.At(0, -160, .8, () => Scenery.Skull(k));
            }
        );
        // Iron fence with lamps.
        k.Part(
            "rail",
            () =>
            {
                for (int i = 0; i < 4; i++)
                    k.Flat(Poly($"{i * 26 - 4},0 {i * 26 - 4},-66 {i * 26 - 9},-70 {i * 26},-90 {i * 26 + 9},-70 {i * 26 + 4},-66 {i * 26 + 4},0"), L);
                k.Stroke("M-10 -54H90M-10 -14H90", 7);
            }
        );
        k.Put("rail", (196, 1062, 1), (300, 1062, 1), (700, 1062, 1), (804, 1062, 1));
        k.Part("lamp", () => Scenery.Lamp(k, "#5E4A80", Glow, 130));
        k.Put("lamp", (420, 1066, .9), (662, 1066, .9));
    }

    static void Crypt(Stage k)
    {
        k.Shadow(112, 16)
            .Form(Box(-86, -112, 172, 112, 5), Grey, 11, 0, Scenery.Bricks(k, -74, -74, 90, 70, Dark(Grey), .9, 40), 8)
            .Form(Poly("-108,-100 0,-176 108,-100"), Stone, 9, 5, "", 8)
            .Form(Oval(0, -126, 14), Glow, 0, 0, "", 6);
        k.Form(Box(-90, -104, 26, 104, 5), Lit(Grey), 5, 0, "", 7).Form(Box(64, -104, 26, 104, 5), Lit(Grey), 5, 0, "", 7);
        k.Form(Curve("-34,0! -34,-54 0,-80 34,-54 34,0!"), "#4A3A78", 0, 0, FlatS(Oval(0, 0, 40, 30), Glow, .4) + StrokeS("M-16 -80V0M0 -80V0M16 -80V0", 5, L), 7);
    }

    /// <summary>
    /// Draws Weeping Chapel: a wedding in the rain, with coloured light from the windows on wet slabs.
    /// </summary>
    public static void Chapel(string path)
    {
        const string ground = "#3C5C70";
        var k = FieldKit.Begin("Ia", "#28344E", 291, ground, "#4A6C80", "#2F4B5E");
        FieldKit.Road(k, "#3E5364", "#304963", "#6C8296", "#7A8FA1", 73);
        FieldKit.Paving(k, "#7D92A4", "#50677E", (320, 190, 9), (760, 330, 9), (300, 620, 9), (780, 800, 9), (310, 1060, 9), (740, 1290, 9));
        // A lane of petals, with patches of coloured light on both sides.
        k.Inner(() =>
        {
            void Light(double x, double y, double turn) =>
                k.At(
                    x,
                    y,
                    1,
                    () =>
                        k.Flat(Poly("-34,-96 0,-96 0,0 -44,0"), "#9E537B", .34)
                            .Flat(Poly("0,-96 34,-96 44,0 0,0"), "#A98D4C", .38)
                            .Flat(Poly("-44,0 0,0 0,96 -54,96"), "#207CA8", .36)
                            .Flat(Poly("0,0 44,0 54,96 0,96"), "#6B51A6", .34)
                            .Stroke("M0 -96V96M-44 0H44", 7, "#6C8296"),
                    false,
                    turn
                );
            Light(262, 330, -28);
            Light(820, 560, 28);
            Light(262, 800, -28);
            Light(820, 1030, 28);
        });
        k.Part("petal", () => k.Flat(Curve("-9,0! -3,-7 9,-2! 3,6"), "#B6B6C8").Flat(Curve("-9,0! 0,3 9,-2! 3,6"), "#9E879F"));
        k.Inner(() =>
        {
            for (int i = 0; i < 90; i++)
                k.Put("petal", 540 + (k.R(-1, 1) + k.R(-1, 1)) * 90, 40 + i * 16, k.R(.7, 1.2), false, k.R(0, 360));
        });
        k.Part("tuft", () => Scenery.Tuft(k, "#46606E"));
        FieldKit.Rim(k, "tuft", 36);
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "chapel",
                    () =>
                    {
                        k.Halo(0, -70, 96, "#FFD9A0", .12, 3)
                            .Shadow(66, 14)
                            .Form(Poly("-52,0 -52,-122 52,-122 52,0"), "#A9B3C9", 10, 4, Scenery.Bricks(k, -50, -20, 80, 30, "#8290AC", .9, 30), 6)
                            .Form(Poly("-64,-114 0,-196 64,-114"), "#5E6A98", 8, 4, StrokeS("M-60 -132H60M-44 -154H44", 4, "#46507C"), 6)
                            .Stroke("M0 -196V-228M-12 -216H12", 12)
                            .Stroke("M0 -196V-228M-12 -216H12", 5, "#E6D08C");
                        k.Form(
                            Curve("-30,-14! -30,-72 0,-104 30,-72 30,-14!"),
                            "#F0D08C",
                            0,
                            0,
                            FlatS("M-40 -110H0V-56H-40Z", "#E8A0B4") + FlatS("M0 -56H40V0H0Z", "#B8A0DC") + FlatS("M-40 -56H0V0H-40Z", "#8CC4DC") + StrokeS("M0 -110V0M-40 -56H40", 5, "#28344E"),
                            6
                        );
                    }
                );
                k.Part(
                    "angel",
                    () =>
                        k.Shadow(40, 11)
                            .Form(Box(-34, -34, 68, 36, 5), "#A3AEC4", 6, 3, "", 6)
                            .Form(
                                Curve("-16,-96! -54,-122 -56,-80 -44,-50 -18,-56!") + Curve("16,-96! 54,-122 56,-80 44,-50 18,-56!"),
                                "#CFD8E6",
                                5,
                                3,
                                StrokeS("M-50 -96L-24 -70M50 -96L24 -70", 4, "#8F9CB8"),
                                6
                            )
                            .Form(Curve("-16,-104! 16,-104! 22,-60 30,-34! -30,-34! -22,-60"), "#DDE4EE", 8, 3, "", 6)
                            .Form(Oval(0, -116, 18, 17), "#DDE4EE", 5, 2, "", 6)
                            .Form(Oval(-9, -108, 9, 7), "#DDE4EE", 2, 0, "", 4)
                            .Form(Oval(9, -108, 9, 7), "#DDE4EE", 2, 0, "", 4)
                            .Flat(Curve("-12,-98! -7,-86 -12,-80 -17,-86"), "#8CC4DC")
                );
                k.Part(
                    "rose",
                    () =>
                    {
                        k.Shadow(50, 12).Form(Puff(0, -34, 48, 38, 8), "#567A78", 8, 3, "", 6);
                        foreach (var (x, y) in new[] { (-22, -44), (6, -56), (26, -34), (-4, -26), (-32, -20) })
                            k.Form(Oval(x, y, 11, 10), "#FBF3F4", 3, 0, StrokeS($"M{x - 4} {y}q4 -6 8 0", 3, "#D9A8B4"), 4);
                    }
                );
                k.Part(
                    "pew",
                    () =>
                        k.Shadow(56, 12)
                            .Form(Box(-50, -74, 100, 46, 8), "#8A6A74", 5, 2, StrokeS("M-24 -74V-28M24 -74V-28", 4, "#684E60"), 6)
                            .Form(Box(-54, -36, 108, 16, 5), "#A07E84", 4, 2, "", 6)
                            .Form(Box(-46, -22, 14, 24, 3), "#8A6A74", 2, 0, "", 5)
                            .Form(Box(32, -22, 14, 24, 3), "#8A6A74", 2, 0, "", 5)
                );
                k.Part(
                    "candle",
                    () =>
                        k.Halo(0, -60, 60, "#FFE08A", .15, 3)
                            .Shadow(28, 8)
                            .Form(Box(-24, -34, 14, 34, 4), "#F3EEEA", 3, 0, "", 5)
                            .Form(Box(-5, -54, 14, 54, 4), "#F3EEEA", 3, 0, "", 5)
                            .Form(Box(14, -26, 14, 26, 4), "#F3EEEA", 3, 0, "", 5)
                            .Flat(Curve("-17,-54! -10,-42 -17,-37 -24,-42") + Curve("2,-76! 10,-62 2,-57 -6,-62") + Curve("21,-46! 28,-34 21,-29 14,-34"), "#FFC95A")
                );
                k.Part("grave", () => Scenery.Grave(k, "#A3AEC4"));
                k.Part(
                    "cake",
                    () =>
                        k.Shadow(40, 10)
                            .Form(Box(-36, -26, 72, 26, 6), "#FBF3F4", 5, 2, StrokeS("M-40 -20q8 10 16 0t16 0t16 0t16 0t16 0", 5, "#E6B8C6"), 5)
                            .Form(Box(-25, -50, 50, 26, 6), "#FBF3F4", 4, 2, StrokeS("M-32 -44q8 10 16 0t16 0t16 0t16 0", 5, "#E6B8C6"), 5)
                            .Form(Box(-14, -70, 28, 22, 5), "#FBF3F4", 3, 1, "", 5)
                            .At(0, -70, .36, () => Scenery.Skull(k))
                );
            }
        );
        FieldKit.Sides(
            k,
            "chapel:32 rose:66 angel:50 candle:84 +grave:34 pew:46 rose:40*1.1 chapel:30 cake:64 angel:48 grave:60 +candle:100*.8",
            "angel:48 pew:46 chapel:32 +candle:102*.8 rose:56 grave:44 cake:66 angel:50 rose:40 +candle:100*.8 chapel:30 pew:48"
        );
        k.Rain("#DCE8F0", "#E3EBEE", .42);
        FieldKit.End(k, path, "#1E2E5E", .5);
    }

    /// <summary>Draws King's Crypt: yellow slabs in torchlight, with tombs in the walls.</summary>
    public static void Tomb(string path)
    {
        const string ground = "#553F66";
        var k = FieldKit.Begin("Ib", "#30203E", 292, ground, "#634B74", "#432F54");
        string wall = "";
        for (int r = 0; r < 26; r++)
        {
            wall += $"M-40 {r * 60}H110M970 {r * 60}H1120";
            for (int i = 0; i < 2; i++)
                wall += $"M{i * 84 + r % 2 * 42 - 20} {r * 60}v60M{990 + i * 84 + r % 2 * 42} {r * 60}v60";
        }
        k.Stroke(wall, 5, "#4C3C5A");
        FieldKit.Deck(k, "#2E1E3C", "#A2865C", "#B1976F", 108);
        // Large slabs, a worn carpet and crowns in the stone.
        k.Inner(() =>
        {
            string seams = "";
            string chips = "";
            for (int r = 0; r < 14; r++)
            {
                int y = 30 + r * 140;
                seams += $"M108 {y}H972";
                for (int i = 0; i < 3; i++)
                    seams += $"M{N(216 + i * 288 + r % 2 * 100)} {y}v140";
                chips += Oval(k.R(190, 880), y + 60, k.R(14, 26), 7);
            }
            k.Stroke(seams, 6, "#846740").Flat(chips, "#907349", .8).Flat("M392 -20H688V1940H392Z", "#9E4A4E", .7).Stroke("M410 -20V1940M670 -20V1940", 7, "#D9B060", .9);
            string crowns = "";
            for (int y = 130; y < 1940; y += 280)
                crowns += Poly($"500,{y + 26} 494,{y - 18} 518,{y + 2} 540,{y - 28} 562,{y + 2} 586,{y - 18} 580,{y + 26}");
            k.Flat(crowns, "#D9B060", .75);
        });
        k.Pools("#FFC870", 220, 260, .13, 120, 120);
        FieldKit.Specks(k, 26, "#C2AE8C", "#7B5F3C");
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "king",
                    () =>
                    {
                        k.Shadow(54, 13)
                            .Form(Curve("-46,0! -50,-120 -34,-176 0,-192 34,-176 50,-120 46,0!"), "#A594AE", 8, 4, "", 6)
                            .Form(
                                Curve("-30,-10! -34,-112 -20,-150 0,-158 20,-150 34,-112 30,-10!"),
                                "#C9B7C0",
                                6,
                                3,
                                StrokeS("M0 -96V-24M-14 -78H14", 8, "#8A7698") + StrokeS("M-32 -100q32 20 64 0", 6, "#8A7698"),
                                5
                            );
                        k.Flat(Oval(-9, -126, 4) + Oval(9, -126, 4), "#30203E").Form(Poly("-26,-150 -30,-182 -12,-168 0,-190 12,-168 30,-182 26,-150"), "#F0C254", 4, 2, "", 5);
                    }
                );
                k.Part(
                    "torch",
                    () =>
                        k.Halo(0, -106, 96, "#FFB85A", .15, 4)
                            .Shadow(22, 7)
                            .Form(Box(-7, -86, 14, 86, 3), "#8A6A6E", 3, 1, "", 5)
                            .Form(Curve("-18,-96! -20,-122 -4,-128 0,-152! 16,-134 22,-114 18,-96!"), "#FF9440", 0, 0, FlatS(Curve("-8,-94! -8,-112 4,-128! 12,-110 8,-94!"), "#FFE07A"), 5)
                            .Form(Poly("-22,-100 22,-100 12,-78 -12,-78"), "#C99A50", 3, 1, "", 5)
                );
                k.Part(
                    "armour",
                    () =>
                        k.Shadow(40, 11)
                            .Stroke("M40 0V-164", 12)
                            .Stroke("M40 0V-164", 5, "#A87A5E")
                            .Form(Poly("28,-160 40,-194 52,-160"), "#D5DCEA", 3, 1, "", 5)
                            .Form(Curve("-26,0! -30,-50 -36,-88 0,-98 36,-88 30,-50 26,0!"), "#8E9AB8", 8, 3, StrokeS("M0 -94V0M-34 -54H34", 5, "#66718F"), 6)
                            .Form(Curve("-22,-94! -24,-128 0,-142 24,-128 22,-94! 0,-86"), "#A3AEC8", 6, 3, StrokeS("M-16 -112H16", 8, "#30203E"), 6)
                            .Form(Curve("-2,-138! 4,-166 30,-160! 22,-144 10,-134!"), "#C9505E", 4, 2, "", 5)
                );
                k.Part(
                    "royal",
                    () =>
                    {
                        k.Stroke("M-34 -168H34", 14).Stroke("M-34 -168H34", 5, "#E0B45E");
                        k.At(0, -164, 1, () => Scenery.Banner(k, "#A8405E", 60, 130));
                    }
                );
                k.Part(
                    "loot",
                    () =>
                        k.Shadow(48, 12)
                            .Form(Curve("-46,0! -36,-24 -12,-44 10,-46 30,-30 46,0! 0,6"), "#EDBE54", 8, 3, FlatS(Oval(-18, -14, 10, 7) + Oval(8, -28, 10, 7) + Oval(22, -10, 9, 6), "#FFE49A"), 6)
                            .At(4, -40, .66, () => Scenery.Skull(k))
                            .Form(Poly("-18,-68 -20,-88 -6,-80 4,-94 14,-80 28,-88 26,-68"), "#F0C254", 3, 1, "", 5)
                );
                k.Part("urn", () => Scenery.Urn(k, "#8E7CB0", "#E0B45E", "#A592C4"));
            }
        );
        FieldKit.Sides(
            k,
            "king:46 torch:92*.9 armour:40 loot:52 royal:44 king:46 urn:66 +torch:24*.9 armour:42 loot:50 king:48",
            "armour:40 torch:88*.9 loot:46 king:46 +urn:104*.6 royal:46 armour:40 torch:86*.9 king:48 loot:50 royal:46"
        );
        FieldKit.End(k, path, "#241236", .58);
    }
}

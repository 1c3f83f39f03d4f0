using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 4, Glowcap Wood: houses in giant mushrooms under old trees.</summary>
static class Mushrooms
{
    const string L = "#2E3A58";
    const string Red = "#E8506A";
    const string Stem = "#FFEBD2";
    const string Violet = "#8E6BE0";
    const string Teal = "#3FB0B8";
    const string Glow = "#FFE27A";
    const string Moss = "#5FA87E";

    public static void City(string path)
    {
        var k = new Stage("d", L, 12);
        k.Fade("s", "#1F6E7E", "#D2F5C0", 1, 1, "#5FB8A0", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Inner(() => k.Halo(540, 560, 500, "#E8FFC0", .13, 5));
        // Old trunks, which are paler in the distance.
        k.Flat(
            Curve("300,900! 318,500 296,-20! 372,-20! 362,500 392,900!") + Curve("690,900! 720,460 700,-20! 762,-20! 760,460 800,900!") + Curve("486,900! 500,400 490,-20! 540,-20! 536,400 560,900!"),
            "#7CC4A4",
            .55
        );
        k.Flat(Curve("60,980! 120,600 96,-20! 214,-20! 196,600 262,980!") + Curve("820,980! 884,560 866,-20! 976,-20! 960,560 1030,980!"), "#3F8F8E", .75);
        k.Flat(Puff(130, 30, 260, 120, 9) + Puff(960, 20, 270, 130, 9) + Puff(540, -40, 320, 110, 9), "#1F6470")
            .Flat(Puff(20, 20, 190, 110, 8) + Puff(1080, 10, 190, 120, 8) + Puff(330, -40, 190, 90, 7), "#17505F");
        k.Flat(Poly("420,-20 520,-20 330,960 90,960") + Poly("600,-20 660,-20 930,960 760,960"), "#F3FFC8", .13);
        k.Flat(Curve("-40,1100! -40,880 160,820 420,860 700,820 920,850 1120,820! 1120,1100!"), "#7FC896").Flat(Curve("-40,1960! -40,1000 200,940 540,980 860,940 1120,990! 1120,1960!"), Moss);
        k.Part("mote", () => k.Halo(0, 0, 20, "#FFF7A0", .25, 2).Flat(Oval(0, 0, 5), "#FFFBD0"));
        k.Inner(() => k.Flat(Oval(550, 1046, 420, 28), Scenery.Shade, .2));
        k.Part("win", () => Scenery.Window(k, Glow, 34, 46));

        k.Inner(() =>
        {
            k.At(262, 1050, 1, () => Cap(k, 300, 330, Violet, 112));
            k.At(812, 1050, 1, () => Cap(k, 290, 386, Teal, 116));
            k.At(540, 1044, 1, () => Cap(k, 600, 760, Red, 230));
            Rooms(k);
        });

        Scenery.Road(k, "#45896A", "#E3D9B8", "#C8BE9C", "#A9A68C", "#F1EBD0");
        k.Part("fern", () => Fern(k));
        k.Put("fern", (10, 1150, 1.2), (1070, 1150, -1.2), (216, 1130, .8), (868, 1130, -.8));
        k.Part("small", () => Small(k, Red));
        k.Part("blue", () => Small(k, "#6FD0E8"));
        k.Part("tuft", () => Scenery.Tuft(k, "#3F8464"));
        k.Part("dot", () => k.Flat(Box(-3, -10, 6, 10, 2), Stem).Flat("M-10 -9A10 11 0 0 1 10 -9Z", "#F27A8A"));
        k.Inner(() =>
        {
            k.At(120, 1216, 1, () => Hut(k, "#F0A040"));
            k.At(960, 1216, 1, () => Hut(k, "#E070B0"), true);
        });
        k.Put("small", (238, 1224, .9), (1060, 1244, 1));
        k.Put("blue", (278, 1232, .6), (838, 1226, .95), (800, 1234, .6), (16, 1244, 1));
        k.Part(
            "moth",
            () =>
                k.Moving(
                    "moth",
                    "Bobs",
                    48,
                    () =>
                        k.Form(
                                Curve("0,-4! 10,-30 38,-34 42,-12 26,4! 34,16 24,30 8,24 0,8!") + Curve("0,-4! -10,-30 -38,-34 -42,-12 -26,4! -34,16 -24,30 -8,24 0,8!"),
                                "#FFB85A",
                                4,
                                2,
                                FlatS(Oval(26, -16, 7) + Oval(-26, -16, 7), "#FFF3C0"),
                                5
                            )
                            .Stroke("M0 -14V22M0 -14L-9 -30M0 -14L9 -30", 6)
                )
        );
        k.Inner(() =>
        {
            k.Put("moth", 300, 250, .9, false, -14);
            k.Put("moth", 806, 310, .7, true, 12);
            k.Put("moth", 906, 560, .55, false, 20);
            Lantern(k);
        });
        k.Put("mote", (250, 560, 1), (840, 500, 1.1), (180, 720, .8), (930, 720, 1), (400, 240, .8), (720, 220, 1), (130, 900, 1), (960, 930, .8));
        Scenery.Scatter(k, 34, "tuft", "dot");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#5CA07A";
        var k = FieldKit.Begin("D", "#3F6260", 14, ground, "#70B187", "#4B906D");
        FieldKit.Road(k, "#5F9478", "#61512D", "#94805F", "#A39072", 31);
        FieldKit.Paving(k, "#A49175", "#766443", (310, 250, 8), (760, 420, 8), (420, 640, 7), (770, 860, 9), (290, 1060, 8), (700, 1290, 7));
        FieldKit.Specks(k, 40, "#B09F88", "#786645");
        // An old, faint circle of mushrooms.
        k.Part(
            "elf",
            () =>
                k.Flat(Oval(2, 3, 17, 6), "#766443", .7).Flat(Box(-5, -13, 10, 15, 3), "#AE9C84").Flat("M-19 -11A19 17 0 0 1 19 -11Z", "#976553").Flat(Oval(-6, -18, 4, 3) + Oval(7, -16, 3), "#B29B87")
        );
        k.Inner(() => k.Flat(Oval(540, 730, 300, 250), "#8F825A", .45).Flat(Oval(540, 730, 236, 194), "#9D8A6C"));
        k.Inner(() =>
        {
            for (int i = 0; i < 22; i++)
            {
                double a = i * Math.Tau / 22 - Math.PI / 2;
                k.Put("elf", 540 + Math.Cos(a) * 268, 732 + Math.Sin(a) * 222, k.R(.8, 1.15));
            }
        });
        // Roots from the sides.
        k.Stroke("M-10 420Q90 430 150 400T250 410M1090 700Q990 716 930 690T840 704M-10 1010Q80 1024 150 1000T230 1016", 20, "#6D5836", .8)
            .Stroke("M-10 414Q90 424 150 394T250 406M1090 694Q990 710 930 684T840 700M-10 1004Q80 1018 150 994T230 1012", 10, "#857150");
        k.Part("tuft", () => Scenery.Tuft(k, "#5C9476"));
        k.Part("dot", () => k.Flat(Box(-3, -12, 6, 12, 2), "#AE977C").Flat("M-11 -10A11 12 0 0 1 11 -10Z", "#8C2A36"));
        FieldKit.Rim(k, "tuft", 40);
        FieldKit.Rim(k, "dot", 18);
        k.Shadows("#7E9A56", .55, 9, 120);
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("red", () => Small(k, "#DD6474"));
                k.Part("blue", () => Small(k, "#6FC2D8"));
                k.Part("violet", () => Small(k, "#9A80D8"));
                k.Part("fern", () => Fern(k));
                k.Part("stone", () => Scenery.Stone(k, "#A9B8AE"));
                k.Part(
                    "tall",
                    () =>
                        k.Shadow(44, 11)
                            .Form(Curve("-13,-120! 13,-120! 16,-50 24,0! -24,0! -16,-50"), Stem, 7, 3, "", 6)
                            .Form(
                                Curve("0,-190 50,-164 66,-116! 0,-104 -66,-116! -50,-164"),
                                "#DD6474",
                                11,
                                5,
                                FlatS(Oval(-18, -160, 13, 10) + Oval(24, -148, 11, 9) + Oval(-42, -130, 9, 7) + Oval(6, -126, 9, 6) + Oval(48, -124, 7, 5), "#FFF6E6"),
                                6
                            )
                );
                k.Part(
                    "stump",
                    () =>
                        k.Shadow(48, 12)
                            .Form(Curve("-34,-54! 34,-54! 32,-16 50,0! 16,-4 0,4 -18,-4 -50,0! -32,-16"), "#A8846C", 8, 3, StrokeS("M-12 -40v26M12 -36v20", 4, "#7E6258"), 6)
                            .Form(Oval(0, -54, 34, 13), "#D9BE9A", 0, 0, StrokeS(Oval(0, -54, 18, 6), 4, "#B0906E"), 6)
                            .Flat(Puff(-26, -44, 16, 9, 6), "#7FB27A")
                );
                k.Part(
                    "lamp",
                    () =>
                    {
                        k.Halo(14, -84, 60, Glow, .13, 3);
                        k.Shadow(16, 5)
                            .Stroke("M-10 0Q-20 -80 -6 -116Q4 -130 14 -112", 13)
                            .Stroke("M-10 0Q-20 -80 -6 -116Q4 -130 14 -112", 5, "#A8846C")
                            .Form(Box(0, -108, 28, 40, 11), Glow, 5, 2, "", 6);
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "fern:24 tall:50 +red:100*.7 blue:44*1.2 +stone:96*.6 stump:56 lamp:88 violet:34*1.3 +fern:10 red:80 +blue:40*.8 tall:40*1.1 stump:46 +red:104*.7 fern:28 +violet:90*.9 lamp:80 blue:44*1.4",
            "tall:40 +blue:96*.7 stone:60 fern:20 +red:76*1.1 lamp:90 stump:48 +violet:102*.7 tall:36*1.1 red:80*1.1 +red:40*.8 fern:22 blue:72*1.2 lamp:88 +stone:36 tall:44 violet:60*1.3"
        );
        k.Part("mote", () => k.Halo(0, 0, 20, "#FFF7A0", .25, 2).Flat(Oval(0, 0, 5), "#FFFBD0"));
        k.Put("mote", (130, 300, 1), (60, 620, .8), (1000, 240, .9), (960, 560, .8), (110, 900, 1), (1020, 960, 1), (70, 1180, .8), (950, 1200, .8));
        FieldKit.End(k, path, "#1F4A5E", .4);
    }

    /// <summary>Draws a mushroom tower.</summary>
    /// <param name="w">The width of the cap.</param>
    /// <param name="h">The height of its top above the ground.</param>
    /// <param name="s">The width of the stem.</param>
    static void Cap(Stage k, double w, double h, string c, double s)
    {
        double r = w / 2;
        double y = -h + w * .46;
        k.Form(
            Curve($"{-s * .42},{y}! {s * .42},{y}! {s * .44},{y * .4} {s * .62},0! {-s * .62},0! {-s * .44},{y * .4}"),
            Stem,
            0,
            5,
            FlatS(Curve($"{s * .16},{y}! {s},{y}! {s},9! {s * .28},9! {s * .16},{y * .4}"), Dark(Stem), .7) + FlatS(Oval(0, y, s, w * .1), Dark(Dark(Stem)), .55),
            9
        );
        string cap = Curve(
            $"0,{-h} {r * .62},{-h + w * .1} {r * .98},{y - w * .06} {r * .9},{y + w * .035} {r * .45},{y + w * .06} 0,{y + w * .07} {-r * .45},{y + w * .06} {-r * .9},{y + w * .035} {-r * .98},{y - w * .06} {-r * .62},{-h + w * .1}"
        );
        string dots = "";
        foreach (var (x, t, q) in new[] { (-.12, .14, .1), (.3, .2, .075), (-.5, .26, .085), (.06, .42, .07), (.62, .38, .085), (-.28, .5, .06), (-.76, .46, .06), (.36, .52, .05) })
            dots += Oval(r * x, -h + w * .5 * t + w * .05, w * q, w * q * .78);
        k.Form(
            cap,
            c,
            w * .055,
            w * .022,
            FlatS(dots, "#FFF6E6") + FlatS(Curve($"{-r},{y - w * .02}! 0,{y + w * .035} {r},{y - w * .02}! {r},{y + w * .1}! {-r},{y + w * .1}!"), Dark(Dark(c)), .55),
            9
        );
    }

    static void Rooms(Stage k)
    {
        k.Put("win", (262, 950, 1), (812, 876, 1), (812, 952, 1), (494, 800, 1), (586, 800, 1));
        k.Form(Oval(540, 686, 34), Glow, 0, 0, FlatS(Poly("500,724 584,650 584,724"), Dark(Glow), .6) + StrokeS("M540 640v90M500 686h80", 5, L));
        // Balcony, lanterns and door.
        k.Form(Box(404, 890, 272, 20, 6), "#B9805A", 5, 2)
            .Stroke("M414 888v-32M450 888v-32M630 888v-32M666 888v-32M408 854H462M618 854H672", 8)
            .Stroke("M414 888v-32M450 888v-32M630 888v-32M666 888v-32M408 854H462M618 854H672", 3, "#D9A273");
        k.Form(Curve("470,1044! 470,966 540,916 610,966 610,1044!"), "#B9805A", 7, 3)
            .Form(Curve("488,1044! 488,974 540,936 592,974 592,1044!"), "#7A4A4E", 0, 0, StrokeS("M514 930V1050M540 930V1050M566 930V1050", 4, "#54303E") + StrokeS("M480 1006H600", 9, "#C9A25A"))
            .Flat(Oval(574, 986, 6), Glow);
        k.Part("lamp", () => k.Stroke("M0 -40V-20", 5).Halo(0, 0, 44, Glow, .16, 3).Form(Box(-12, -20, 24, 34, 9), Glow, 5, 0, "", 6));
        k.Put("lamp", (300, 606, 1), (780, 606, 1), (364, 624, .8), (716, 624, .8), (446, 968, .9), (634, 968, .9));
        // Bridges to the neighbouring towers.
        k.Part("rope", () => k.Stroke("M0 0Q55 34 110 0", 16).Stroke("M0 0Q55 34 110 0", 8, "#D9A273").Stroke("M4 -34Q55 0 106 -34M20 -26v34M55 -18v34M90 -26v34", 5));
        k.Put("rope", 312, 900, .96);
        k.Put("rope", 668, 900, .96);
    }

    /// <summary>Draws a balloon made of a mushroom cap.</summary>
    static void Lantern(Stage k) =>
        k.At(
            150,
            420,
            .8,
            () =>
                k.Moving(
                    "mushroom-balloon",
                    "Bobs",
                    150,
                    () =>
                    {
                        k.Stroke("M-40 20L-24 84M40 20L24 84", 5).Form(Curve("-28,80! 28,80! 22,112 -22,112"), "#B9805A", 6, 2, StrokeS("M-34 92H34", 5, "#7A4A4E"), 6).Flat(Oval(0, 62, 13, 15), Glow);
                        k.Form(Curve("-46,18! 46,18! 30,40 -30,40"), Stem, 5, 0, "", 6)
                            .Form(
                                Curve("0,-126 74,-96 112,-16! 60,26 0,32 -60,26 -112,-16! -74,-96"),
                                Teal,
                                13,
                                6,
                                FlatS(Oval(-34, -78, 18, 15) + Oval(32, -62, 16, 13) + Oval(-70, -22, 14, 11) + Oval(6, -14, 13, 10) + Oval(78, -18, 12, 9), "#FFF6E6"),
                                7
                            );
                    }
                )
        );

    static void Small(Stage k, string c) =>
        k.Shadow(34, 9)
            .Form(Curve("-9,-30! 9,-30! 14,0! -14,0!"), Stem, 4, 0)
            .Form(Curve("0,-66 28,-52 36,-28! 0,-22 -36,-28! -28,-52"), c, 7, 3, FlatS(Oval(-8, -48, 8, 6) + Oval(16, -40, 6, 5) + Oval(-24, -34, 5, 4), "#FFF6E6"));

    static void Fern(Stage k)
    {
        foreach (double a in new[] { -58.0, 56, -30, 28, 0 })
            k.At(0, 0, 1, () => k.Form(Curve("0,0! -16,-40 -10,-84 0,-112! 10,-84 16,-40"), "#4E9E78", 5, 2, StrokeS("M0 0V-100", 4, "#2F7460"), 6), false, a);
    }

    static void Hut(Stage k, string c)
    {
        k.Shadow(110, 16).Form(Curve("-74,-90! 74,-90! 80,-40 88,0! -88,0! -80,-40"), Stem, 10, 0, FlatS("M-100 -92H100V-66H-100Z", Dark(Stem)));
        k.Form(
            Curve("0,-196 84,-166 122,-92! 60,-76 0,-74 -60,-76 -122,-92! -84,-166"),
            c,
            14,
            6,
            FlatS(Oval(-30, -156, 20, 15) + Oval(36, -142, 16, 12) + Oval(-80, -112, 14, 10) + Oval(2, -108, 13, 9) + Oval(82, -104, 12, 8), "#FFF6E6"),
            8
        );
        k.Put("win", -34, -40, .9);
        k.Form(Curve("14,0! 14,-40 36,-60 58,-40 58,0!"), "#7A4A4E", 4, 2).Flat(Oval(48, -26, 4), Glow);
    }

    /// <summary>Draws Spider Hollow: spider webs with wrapped prey between the trees.</summary>
    public static void Hollow(string path)
    {
        const string ground = "#574573";
        var k = FieldKit.Begin("Da", "#38284E", 241, ground, "#665485", "#45355F");
        FieldKit.Road(k, "#4E4064", "#6B6358", "#AFA688", "#BDB598", 35);
        // An old, torn web on the ground.
        k.Inner(() =>
        {
            string d = "";
            foreach (var (cx, cy, r) in new[] { (420.0, 330.0, 210.0), (690, 1010, 230) })
                for (int i = 0; i < 9; i++)
                {
                    double a = i * Math.Tau / 9 + .2;
                    double b = (i + 1) * Math.Tau / 9 + .2;
                    d += $"M{N(cx)} {N(cy)}L{N(cx + Math.Cos(a) * r)} {N(cy + Math.Sin(a) * r * .8)}";
                    foreach (double q in new[] { .3, .55, .8 })
                        d +=
                            $"M{N(cx + Math.Cos(a) * r * q)} {N(cy + Math.Sin(a) * r * .8 * q)}Q{N(cx + Math.Cos((a + b) / 2) * r * q * .8)} {N(cy + Math.Sin((a + b) / 2) * r * .64 * q)} {N(cx + Math.Cos(b) * r * q)} {N(cy + Math.Sin(b) * r * .8 * q)}";
                }
            k.Stroke(d, 4, "#E0DBC4", .75);
        });
        FieldKit.Specks(k, 36, "#D0C9AC", "#857C63");
        k.Part("tuft", () => Scenery.Tuft(k, "#584A6E"));
        FieldKit.Rim(k, "tuft", 40);
        k.Calm(
            ground,
            .12,
            () =>
            {
                k.Part("dead", () => Scenery.DeadTree(k, "#5A466A"));
                k.Part("violet", () => Small(k, "#B57AD8"));
                k.Part("stone", () => Scenery.Stone(k, "#8C80A0"));
                k.Part(
                    "web",
                    () =>
                        k.Shadow(56, 11)
                            .Stroke("M-44 0Q-54 -90 -34 -146M46 0Q50 -80 38 -130M-40 -124Q0 -112 42 -116", 15)
                            .Stroke("M-44 0Q-54 -90 -34 -146M46 0Q50 -80 38 -130M-40 -124Q0 -112 42 -116", 6, "#7A628A")
                            .Stroke(
                                "M-46 -20L40 -112M-40 -118L46 -14M0 -116V-10M-48 -66H46M-24 -92Q0 -82 22 -90Q16 -66 24 -42Q0 -50 -24 -40Q-16 -66 -24 -92ZM-36 -106Q0 -94 34 -104Q26 -66 36 -26Q0 -38 -36 -24Q-28 -66 -36 -106Z",
                                3.5,
                                "#EDE6F4"
                            )
                );
                k.Part(
                    "cocoon",
                    () =>
                        k.Shadow(26, 8)
                            .Form(Curve("0,-96! 20,-74 24,-34 10,0 -10,0 -24,-34 -20,-74"), "#EDE6F0", 7, 3, StrokeS("M-24 -66L20 -76M-26 -46L24 -58M-26 -26L26 -38M-20 -8L22 -18", 4, "#B9A9C6"), 5)
                            .Flat(Oval(-7, -60, 4) + Oval(7, -62, 4), "#5A466A")
                );
                k.Part(
                    "eggs",
                    () =>
                    {
                        k.Shadow(44, 11);
                        foreach (var (x, y, r) in new[] { (-22.0, -18.0, 19.0), (22, -18, 19), (0, -44, 20), (0, -12, 17) })
                            k.Form(Oval(x, y, r, r * 1.06), "#D9E8B8", 5, 2, FlatS(Oval(x - 4, y - 4, 5), "#F6FFE0"), 5);
                    }
                );
                k.Part(
                    "spider",
                    () =>
                        k.Shadow(40, 9)
                            .Stroke("M-16 -28L-44 -50L-52 -6M-14 -22L-36 -30L-36 0M16 -28L44 -50L52 -6M14 -22L36 -30L36 0", 8)
                            .Form(Oval(0, -32, 25, 23), "#5E4A80", 7, 3, "", 5)
                            .Flat(Oval(-9, -32, 6) + Oval(9, -32, 6) + Oval(-3, -44, 3.5) + Oval(6, -44, 3.5), "#E8F08A")
                );
            }
        );
        FieldKit.Sides(
            k,
            "web:48*1.1 cocoon:50 +stone:92*.7 dead:30 +eggs:92*.6 spider:62 web:40 violet:74*1.2 +cocoon:30*.9 dead:26*1.1 eggs:60 web:52 violet:46*1.3",
            "dead:28 +violet:94 spider:56 web:44*1.1 eggs:60 cocoon:66 +violet:24*1.2 dead:32*1.05 web:46 stone:62 +cocoon:28 spider:60 dead:30"
        );
        // Threads from the sides to the edge of the road.
        k.Stroke(
            "M-10 120L176 206M-10 120L150 262M60 152Q70 176 66 190M110 176Q126 206 116 236M1090 520L900 620M1090 520L930 680M1020 558Q1010 584 1014 600M960 590Q950 620 962 646M-10 900L180 980M-10 900L150 1040M70 934Q82 956 74 976",
            4,
            "#E3DAEC",
            .8
        );
        FieldKit.End(k, path, "#241440", .5);
    }

    /// <summary>Draws Whispering Trees: silver birches with faces and golden leaves, in the morning.</summary>
    public static void Birches(string path)
    {
        const string ground = "#4F8D95";
        var k = FieldKit.Begin("Db", "#3A5068", 242, ground, "#649DA2", "#3C7B85");
        FieldKit.Road(k, "#56808A", "#507780", "#7FA3AB", "#90B0B6", 37);
        k.Shadows("#4E7F96", .1, 7, 130).Beams("#FFFFFF", .2);
        FieldKit.Specks(k, 26, "#A3C1C6", "#56828C");
        k.Leaf("gold", "#E3BC5C").Leaf("amber", "#D99A56");
        k.Part("tuft", () => Scenery.Tuft(k, "#5C8A8C"));
        FieldKit.Rim(k, "tuft", 40);
        k.Inner(() => k.Drift("gold", 90, 1.1).Drift("amber", 50));
        k.Calm(
            ground,
            .1,
            () =>
            {
                k.Part(
                    "birch",
                    () =>
                    {
                        k.Shadow(50, 12)
                            .Form(Puff(4, -212, 68, 48, 9), "#E6C46A", 10, 4, FlatS(Puff(-14, -226, 36, 22, 7), "#F6DE98", .7), 6)
                            .Stroke("M0 -150L-30 -196M4 -140L34 -190", 14)
                            .Stroke("M0 -150L-30 -196M4 -140L34 -190", 6, "#F3F0EC");
                        k.Form(Curve("-19,-176! 19,-176! 18,-70 28,0! -28,0! -18,-70"), "#F3F0EC", 7, 3, StrokeS("M-22 -150h16M8 -130h16M-22 -30h14M10 -20h16M6 -164h14", 6, "#5E6878"), 6)
                            .Flat(Oval(-7, -96, 4.5, 7) + Oval(8, -96, 4.5, 7) + Oval(1, -72, 6, 8), "#3A5068")
                            .Stroke("M-14 -110l9 4M15 -110l-9 4", 4);
                        k.Form(Puff(-34, -180, 36, 26, 7), "#DDB456", 6, 3, "", 6).Form(Puff(42, -176, 32, 24, 7), "#E6C46A", 6, 3, "", 6);
                    }
                );
                k.Part(
                    "ghost",
                    () =>
                        k.Halo(0, -46, 56, "#FFFFFF", .13, 3)
                            .Flat(Oval(0, 6, 26, 6), "#3A5068", .2)
                            .Form(Curve("0,-88 24,-74 28,-40 26,-4! 14,-14 4,-2! -6,-14 -16,-2! -28,-12 -28,-40 -24,-74"), "#F3FAFC", 5, 0, "", 5)
                            .Flat(Oval(-8, -58, 4, 6) + Oval(9, -58, 4, 6), "#3A5068")
                            .Form(Box(-14, -114, 28, 26, 4), "#5E6E98", 4, 1, StrokeS("M-16 -94h32", 6, "#D9A85C"), 5)
                            .Stroke("M-24 -87H24", 8)
                );
                k.Part(
                    "stump",
                    () =>
                        k.Shadow(46, 12)
                            .Form(Curve("-32,-46! 32,-46! 30,-14 46,0! 14,-4 0,4 -16,-4 -46,0! -30,-14"), "#EAE6E2", 7, 3, StrokeS("M-30 -30h14M10 -20h18", 5, "#5E6878"), 6)
                            .Form(Oval(0, -46, 32, 12), "#D9C09A", 0, 0, StrokeS(Oval(0, -46, 17, 6), 4, "#AE9270"), 5)
                );
                k.Part("fern", () => k.At(0, 0, .9, () => Fern(k)));
                k.Part("stone", () => Scenery.Stone(k, "#B3C3C8"));
                k.Part("blue", () => Small(k, "#7FC8DC"));
            }
        );
        FieldKit.Sides(
            k,
            "birch:34 +fern:92*.6 birch:58*.85 stump:40 +blue:92*.8 birch:24*1.05 ghost:70 stone:36 +fern:92*.6 birch:46 blue:40*1.2 birch:30*.9",
            "stump:56 +blue:20 birch:30*1.05 birch:62*.8 +fern:20*.8 stone:74 ghost:62 birch:28 +blue:96*.8 fern:50 birch:54*.9 stump:36"
        );
        k.Mist("#FFFFFF", .2, 8);
        FieldKit.End(k, path, "#5E8AB0", .36);
    }
}

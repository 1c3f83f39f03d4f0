using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 10, Emberforge: a horned furnace in front of a volcano.</summary>
static class Forge
{
    const string L = "#3E1F3C";
    const string Iron = "#857A9C";
    const string Rock = "#8A5A6C";
    const string Lava = "#FF8A2A";
    const string Hot = "#FFD95A";
    const string Copper = "#E08A4E";
    const string Ash = "#A87C78";
    const string Bone = "#FFEBCB";

    public static void City(string path)
    {
        var k = new Stage("j", L, 71);
        k.Fade("s", "#4A1E4E", "#FFB05A", 1, 1, "#C9434A", .55).Flat("M0 0H1080V900H0Z", k.Url("s")).Flat("M0 896H1080V1000H0Z", "#FFB05A");
        k.Inner(() => k.Rays(540, 400, 1300, "#FFD98A", .08, 16).Halo(540, 400, 400, "#FFC05A", .14, 4));
        // Smoke, the volcano and streams of lava.
        k.Inner(() =>
        {
            k.Flat(
                    Puff(540, 230, 170, 90, 9) + Puff(420, 150, 150, 80, 9) + Puff(680, 140, 170, 86, 9) + Puff(540, 60, 260, 90, 10) + Puff(220, 60, 200, 70, 9) + Puff(870, 50, 210, 70, 9),
                    "#6B2F58",
                    .85
                )
                .Flat(Puff(520, 220, 110, 56, 8) + Puff(640, 130, 110, 50, 8) + Puff(400, 130, 90, 44, 8), "#8F4468", .8);
            k.Stroke("M440 330Q390 210 310 240M640 330Q690 200 780 250M560 320Q590 220 560 170", 9, Lava)
                .Stroke("M440 330Q390 210 310 240M640 330Q690 200 780 250M560 320Q590 220 560 170", 4, Hot)
                .Flat(Oval(306, 244, 13) + Oval(784, 254, 14) + Oval(562, 164, 11) + Oval(270, 330, 8) + Oval(820, 350, 9), Hot);
            k.Flat(Curve("-220,1060! 60,800 250,560 380,330! 700,330! 830,560 1020,800 1300,1060!"), "#6E3560")
                .Flat(Curve("640,330! 700,330! 830,560 1020,800 1300,1060! 900,1060! 760,640"), "#532650")
                .Flat(Curve("380,330! 400,330! 330,560 200,760 60,900! 60,800 250,560"), "#94507A", .8);
            k.Flat(
                    Curve("384,332! 450,350! 420,430 330,540 310,640 200,760 160,1000! 90,1000! 140,760 250,620 262,540 350,420")
                        + Curve("630,350! 696,332! 730,420 818,540 830,620 940,760 990,1000! 920,1000! 880,760 770,640 750,540 660,430"),
                    Lava
                )
                .Flat(
                    Curve("404,342! 436,348! 396,430 308,540 290,640 180,760 140,1000! 112,1000! 160,760 270,620 282,540 368,424")
                        + Curve("644,348! 676,342! 712,424 798,540 810,620 920,760 968,1000! 940,1000! 900,760 790,640 772,540 684,430"),
                    Hot
                );
            k.Flat(Oval(540, 334, 164, 28), Hot).Flat(Oval(540, 340, 138, 17), "#FFF3C0");
        });
        k.Flat(Curve("-40,1960! -40,980 200,940 540,980 860,940 1120,980! 1120,1960!"), Ash)
            .Flat(Poly("-20,1000 -20,860 30,820 60,880 100,790 150,900 190,870 230,1000") + Poly("1100,1000 1100,850 1050,800 1020,880 980,780 930,900 890,860 850,1000"), "#5E3450");
        k.Inner(() =>
        {
            k.Flat(Oval(552, 1048, 430, 28), Scenery.Shade, .28);
            k.Part("tower", () => Tower(k));
            k.Put("tower", 236, 1050, 1);
            k.Put("tower", 844, 1050, 1, true);
            Furnace(k);
            foreach (double x in new[] { 236.0, 844 })
                k.At(x, 840, 1, () => k.Moving("forge-wheel", "Turns", 52, () => Cogs.Wheel(k, 38, 9, Copper, 6)), x > 540);
            k.At(178, 632, 1.2, () => Scenery.Flag(k, "#FFC93C"), true);
            k.At(902, 632, 1.2, () => Scenery.Flag(k, "#FFC93C"));
        });

        Scenery.Road(k, "#6E4452", "#E0C0AC", "#C9A294", "#B58A80", "#F3DCC8");
        k.Part("crack", () => k.Stroke("M-34 0l16 -8 14 9 18 -10 16 8M-4 1l6 14", 10, "#C9604A").Stroke("M-34 0l16 -8 14 9 18 -10 16 8M-4 1l6 14", 4, Hot));
        k.Part("stone", () => Scenery.Stone(k, "#8A6878"));
        k.Part("spark", () => k.Flat(Oval(0, 0, 6), Hot));
        k.Part(
            "basalt",
            () =>
            {
                foreach (var (x, h, w) in new[] { (-36.0, 110.0, 40.0), (34, 140, 40), (0, 176, 44), (-18, 70, 36), (24, 84, 38) })
                    k.Form(Poly($"{x - w / 2},0 {x - w / 2},{-h} {x - w * .2},{-h - 14} {x + w * .3},{-h - 12} {x + w / 2},{-h} {x + w / 2},0"), "#7A5F80", 7, 3);
            }
        );
        k.Put("basalt", (34, 1150, 1.15), (1046, 1150, -1.15));
        k.Inner(() =>
        {
            k.At(118, 1216, 1, () => Smithy(k, "#C9584A"));
            k.At(964, 1216, 1, () => Smithy(k, "#6F6AA8"), true);
        });
        k.At(252, 1226, .8, () => Anvil(k));
        k.At(834, 1228, .9, () => Coal(k));
        k.At(14, 1242, .9, () => Coal(k));
        k.At(1062, 1242, .9, () => Scenery.Barrel(k, Copper));
        Scenery.Scatter(k, 30, "crack", "stone");
        k.Put("spark", (180, 560, 1), (300, 480, .7), (860, 520, 1), (760, 440, .6), (120, 740, .8), (960, 700, 1), (420, 260, .7), (250, 330, .6), (930, 350, .7), (60, 620, .6), (1020, 600, .7));
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#794C5B";
        var k = FieldKit.Begin("J", "#573648", 20, ground, "#875A69", "#693F50");
        // A channel of lava on each side, outside the road.
        string flow(double x, double w)
        {
            var l = "";
            var r = "";
            for (int y = -60; y <= 1980; y += 120)
            {
                double s = Math.Sin(y / 170.0) * 14;
                l += $"{N(x - w + s)},{y} ";
                r = $"{N(x + w + s)},{y} " + r;
            }
            return Curve(l + r);
        }
        k.Flat(flow(0, 46) + flow(1080, 46), "#5E3C4C").Flat(flow(0, 34) + flow(1080, 34), "#E08A50").Flat(flow(-4, 20) + flow(1084, 20), "#F2BE72");
        FieldKit.Road(k, "#6E4A5A", "#402039", "#75595E", "#846C70", 81);
        k.Flat(
            Poly("230,240 330,210 400,250 370,320 260,320")
                + Poly("640,420 760,400 820,460 760,520 660,500")
                + Poly("270,720 400,690 450,750 380,810 280,790")
                + Poly("620,930 740,900 830,950 770,1020 650,1010")
                + Poly("330,1180 450,1160 500,1220 420,1280 330,1260"),
            "#81686C"
        );
        k.Stroke("M480 140l-30 50 30 40 -26 50M450 190l-40 10M720 640l30 44 -24 40 36 44M300 980l36 40 -20 40 40 40M600 1240l-24 40 30 40 -20 44M560 620l-40 30 16 40", 5, "#4E3840", .9);
        FieldKit.Specks(k, 44, "#938285", "#50333A");
        FieldKit.Veins(k, "#C2502E", "#FFB454", 9);
        k.Calm(
            ground,
            .16,
            () =>
            {
                k.Part(
                    "basalt",
                    () =>
                    {
                        k.Shadow(56, 13);
                        foreach (var (x, h, w) in new[] { (-30.0, 84.0, 36.0), (28, 106, 36), (0, 134, 38), (-14, 50, 32), (20, 62, 34) })
                            k.Form(Poly($"{x - w / 2},0 {x - w / 2},{-h} {x - w * .2},{-h - 12} {x + w * .3},{-h - 10} {x + w / 2},{-h} {x + w / 2},0"), "#8A7092", 6, 3, "", 6);
                    }
                );
                k.Part("anvil", () => Anvil(k));
                k.Part("coal", () => Coal(k));
                k.Part("fire", () => Scenery.Brazier(k));
                k.Part("skull", () => Scenery.Skull(k, Bone));
                k.Part("barrel", () => Scenery.Barrel(k, Copper));
                k.Part("stone", () => Scenery.Stone(k, "#8A7080"));
                k.Part(
                    "spikes",
                    () =>
                    {
                        k.Shadow(54, 11).Form(Box(-50, -30, 100, 18, 5), "#8A5A4C", 4, 2, "", 5);
                        foreach (double x in new[] { -36.0, -6, 24 })
                            k.Form(Poly($"{x - 10},4 {x + 8},-82 {x + 14},2"), Bone, 4, 2, "", 5);
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "basalt:54 fire:98*.9 spikes:66*.9 skull:80 anvil:74*.9 basalt:56 +coal:104*.7 fire:94 barrel:74*.9 spikes:66*.9 basalt:54*1.05 skull:84 fire:96*.9 anvil:76 basalt:56",
            "fire:96*.9 basalt:56 anvil:78*.9 spikes:66*.9 fire:96 skull:80 basalt:54*1.05 +stone:106*.6 barrel:74*.9 coal:78 spikes:66*.9 basalt:56 fire:96*.9 skull:80 basalt:56"
        );
        k.Part("ash", () => k.Flat(Oval(0, 0, 6, 4), "#E9DFE0", .8));
        k.Drift("ash", 90);
        FieldKit.End(k, path, "#3A1440", .42);
    }

    static void Tower(Stage k)
    {
        k.Form(
            Poly("-62,-330 62,-330 76,0 -76,0"),
            Iron,
            0,
            5,
            FlatS(Poly("20,-340 90,-340 90,9 30,9"), Dark(Iron), .75)
                + StrokeS("M-90 -90H90M-90 -210H90", 16, Copper)
                + FlatS(Oval(-44, -90, 5) + Oval(0, -90, 5) + Oval(44, -90, 5) + Oval(-40, -210, 5) + Oval(0, -210, 5) + Oval(40, -210, 5), Hot),
            8
        );
        k.Form(Poly("-84,-320 -92,-420 -60,-372 -34,-446 0,-380 34,-446 60,-372 92,-420 84,-320"), Dark(Iron), 9, 5, "", 8).Form(Box(-86, -342, 172, 32, 7), Copper, 6, 3, "", 8);
        k.Part("slit", () => k.Form(Curve("0,-36! 14,-10 14,30! -14,30! -14,-10"), Hot, 0, 0, FlatS("M-20 6H20V40H-20Z", Lava), 7));
        k.Put("slit", (0, -150, 1), (0, -268, .9), (0, -36, .8));
    }

    /// <summary>Draws the furnace with horns, two burning eyes and a mouth as the gate.</summary>
    static void Furnace(Stage k)
    {
        k.Part(
            "horn",
            () => k.Form(Curve("-10,40! -110,30 -190,-50 -196,-190! -150,-110 -90,-76 6,-70!"), Bone, 13, 6, StrokeS("M-60 -90Q-70 -20 -50 60M-104 -110Q-130 -40 -100 50", 8, Dark(Bone), .8), 9)
        );
        k.Put("horn", 404, 640);
        k.Put("horn", 676, 640, 1, true);
        // The top of the chimney.
        k.Form(Poly("462,540 476,430 604,430 618,540"), Iron, 9, 4, "", 8)
            .Form(Box(460, 412, 160, 34, 7), Copper, 6, 3, "", 8)
            .Flat(Curve("486,412! 470,366 506,330 500,290! 540,310 552,350! 566,336 564,310! 606,350 600,390 592,412!"), Lava)
            .Flat(Curve("508,412! 504,380 526,360 528,334! 556,366 554,390! 566,380 568,366! 580,390 576,412!"), Hot);
        k.Form(
            Curve("350,1046! 338,860 350,650 420,560! 470,520 610,520 660,560! 730,650 742,860 730,1046!"),
            Iron,
            0,
            7,
            FlatS(Curve("640,500! 780,560! 780,1060! 660,1060! 676,760"), Dark(Iron), .75)
                + StrokeS("M540 520V700", 22, Copper)
                + FlatS(Oval(540, 566, 6) + Oval(540, 610, 6) + Oval(540, 654, 6), Hot)
                + Scenery.Bricks(k, 366, 890, 60, 150, Dark(Iron), .9),
            9
        );
        k.Form(Curve("356,668! 440,640 500,690 540,724! 580,690 640,640 724,668! 720,716! 640,706 590,740 540,772! 490,740 440,706 360,716!"), Copper, 8, 4, "", 8);
        k.Part("eye", () => k.Form(Curve("-58,-18! -10,-2 40,36! 0,52 -44,34!"), Hot, 0, 0, FlatS(Curve("-60,20! 0,24 50,20! 40,60! -60,60!"), Lava), 8));
        k.Put("eye", 440, 748);
        k.Put("eye", 640, 748, 1, true);
        k.Flat(Curve("516,800! 530,790 534,806! 524,812") + Curve("564,800! 550,790 546,806! 556,812"), L);
        // Mouth.
        k.Form(Curve("404,1046! 392,920 430,846 540,832 650,846 688,920 676,1046!"), Copper, 10, 5, "", 9)
            .Form(
                Curve("432,1046! 424,930 456,872 540,860 624,872 656,930 648,1046!"),
                Lava,
                0,
                0,
                FlatS(Curve("450,1060! 450,960 490,910 540,904 590,910 630,960 630,1060!"), Hot) + StrokeS("M468 840V1050M516 840V1050M564 840V1050M612 840V1050M420 976H660", 11, L),
                8
            );
        k.Form(Poly("444,866 462,860 478,918 490,862 520,858 530,912 550,858 590,862 602,918 618,860 636,866 640,850 540,838 440,850"), Bone, 0, 0, "", 6);
    }

    static void Smithy(Stage k, string roof)
    {
        k.Shadow(112, 16).Form(Box(28, -226, 40, 90, 4), Rock, 6, 2, "", 7).Form(Box(22, -236, 52, 18, 5), Iron, 3, 0).Flat(Puff(50, -258, 26, 16, 6) + Puff(36, -284, 18, 12, 6), "#8F4468", .9);
        k.Form(Box(-88, -114, 176, 114, 5), "#C9A29A", 11, 0, Scenery.Bricks(k, -76, -76, 110, 70, "#9E7078", .9, 38), 8)
            .Form(Curve("-114,-98! -84,-140 -60,-184! 60,-184! 84,-140 114,-98!"), roof, 11, 5, StrokeS("M-120 -124H120M-120 -152H120", 5, Dark(roof)), 8);
        k.Form(Curve("-66,-8! -66,-52 -40,-72 -14,-52 -14,-8!"), Lava, 0, 0, FlatS(Oval(-40, -10, 20, 28), Hot) + StrokeS("M-53 -80V0M-40 -80V0M-27 -80V0", 5, L), 7);
        k.Form(Box(14, -76, 48, 76, 4), "#6B4450", 5, 2, StrokeS("M10 -54H70M10 -22H70", 6, Iron), 7);
    }

    public static void Anvil(Stage k) => k.Shadow(44, 10).Form(Box(-22, -30, 44, 30, 5), "#9A6844", 6, 2).Form(Curve("-52,-72! 40,-72! 40,-54 18,-44 18,-28! -18,-28! -18,-44 -40,-52"), Iron, 6, 3);

    public static void Coal(Stage k) =>
        k.Shadow(40, 10).Form(Curve("-38,0! -28,-24 -12,-40 8,-34 24,-30 38,0!"), "#5E4A68", 7, 3, FlatS(Oval(-8, -10, 7, 5) + Oval(14, -16, 6, 4) + Oval(-18, -20, 4, 3), Lava));

    /// <summary>Draws Anvil Bridge: riveted plates on chains above a lake of lava.</summary>
    public static void Bridge(string path)
    {
        const string ground = "#BB5932";
        var k = FieldKit.Begin("Ja", "#4A2840", 301, ground, "#CF773D", "#A24632");
        // Crusts on the lava.
        string crust = "";
        string hot = "";
        for (int i = 0; i < 26; i++)
        {
            double x = i % 2 == 0 ? k.R(-30, 80) : k.R(1000, 1110);
            double y = 40 + i * 56;
            double r = k.R(34, 64);
            crust += Curve($"{x - r},{y} {x - r * .4},{y - r * .4} {x + r * .5},{y - r * .34} {x + r},{y + 2} {x + r * .4},{y + r * .36} {x - r * .5},{y + r * .32}");
            hot += $"M{N(x - r * .5)} {N(y + 26)}q{N(r * .5)} 10 {N(r)} 0";
        }
        k.Flat(crust, "#8E5460", .85).Stroke(hot, 6, "#B67B3A", .8);
        FieldKit.Deck(k, "#6E2E40", "#75779A", "#8386A7", 110);
        k.Inner(() =>
        {
            string seams = "";
            string rivets = "";
            string lights = "";
            for (int r = 0; r < 11; r++)
            {
                int y = 10 + r * 180;
                seams += $"M110 {y}H970M{(r % 2 == 0 ? 540 : 396)} {y}v180" + (r % 2 == 0 ? "" : $"M684 {y}v180");
                lights += $"M124 {y + 7}H956";
                for (int i = 0; i < 10; i++)
                    rivets += Oval(152 + i * 86, y + 24, 6) + Oval(152 + i * 86, y + 156, 6);
            }
            k.Stroke(seams, 6, "#5D5F86").Stroke(lights, 4, "#9193B2").Flat(rivets, "#5B5C83");
            // Dents made by large hammers.
            foreach (var (x, y, r) in new[] { (330, 290, 62), (740, 480, 70), (300, 830, 66), (700, 1010, 58), (470, 1220, 60) })
                k.Flat(Oval(x, y, r, r * .56), "#62648A", .8).Flat(Oval(x + 5, y + 6, r * .84, r * .44), "#8E91B0", .8);
        });
        k.Inner(() =>
        {
            foreach (double x in new[] { 118.0, 962 })
                k.Flat($"M{x - 26} -20H{x + 26}V1940H{x - 26}Z", "#B65800", .22);
        });
        FieldKit.Specks(k, 22, "#A4A6C3", "#4E4F77");
        // Chains between the posts.
        k.Part("link", () => k.Stroke(Oval(0, 0, 9, 15), 13).Stroke(Oval(0, 0, 9, 15), 5, "#474171"));
        k.Calm(
            ground,
            .06,
            () =>
            {
                k.Part(
                    "post",
                    () =>
                        k.Shadow(34, 9)
                            .Form(Box(-26, -24, 52, 26, 5), "#7E7A98", 5, 2, "", 6)
                            .Form(Poly("-17,-20 -13,-96 13,-96 17,-20"), "#8E8AA8", 5, 2, "", 6)
                            .Form(Box(-22, -110, 44, 20, 5), "#D98A52", 4, 2, "", 6)
                            .Form(Oval(0, -112, 11), "#FFD070", 0, 0, "", 5)
                );
                k.Part(
                    "pier",
                    () =>
                    {
                        k.Flat(Oval(0, 4, 62, 14), "#F6C070", .7)
                            .Form(Poly("-50,4 -42,-74 42,-74 50,4"), "#7A5468", 9, 4, Scenery.Bricks(k, -40, -52, 60, 50, "#5E3C54", .9, 30), 6)
                            .Form(Box(-50, -86, 100, 20, 5), "#93687A", 4, 2, "", 6);
                        k.At(0, -84, .95, () => Anvil(k));
                    }
                );
                k.Part(
                    "hammer",
                    () =>
                        k.Flat(Oval(0, 4, 50, 11), "#F6C070", .6)
                            .Form(Curve("-44,4! -30,-18 0,-24 30,-18 44,4!"), "#7A5468", 6, 2, "", 5)
                            .Stroke("M-2 -18L22 -104", 18)
                            .Stroke("M-2 -18L22 -104", 8, "#B9805A")
                            .At(24, -112, 1, () => k.Form(Box(-36, -24, 72, 44, 6), "#8E8AA8", 7, 3, StrokeS("M-20 -30V30M20 -30V30", 6, "#D98A52"), 6), false, 14)
                );
                k.Part(
                    "rock",
                    () =>
                        k.Flat(Oval(0, 4, 56, 14), "#F6C070", .7)
                            .Form(Curve("-46,2! -40,-36 -14,-54 14,-40 40,-28 46,2!"), "#7A5468", 8, 3, StrokeS("M-20 -40l10 20 -8 16M16 -34l6 18", 5, "#F0954E"), 6)
                );
                k.Part("fire", () => k.Flat(Oval(0, 2, 36, 9), "#F6C070", .6).At(0, 0, 1, () => Scenery.Brazier(k)));
            }
        );
        FieldKit.Sides(k, "pier:40 rock:36 hammer:46 fire:50 pier:38 rock:26*1.1 hammer:50 pier:40 fire:44 rock:34", "hammer:46 pier:40 rock:34 fire:46 pier:38 hammer:48 rock:30*1.1 pier:40 fire:48");
        k.Inner(() =>
        {
            for (int y = 30; y < 1990; y += 26)
                if ((y - 30) % 260 > 26)
                {
                    double sag = Math.Sin((y - 30) % 260 / 260.0 * Math.PI) * 10;
                    k.Put("link", 112 + sag, y - 60, .8);
                    k.Put("link", 968 - sag, y - 60, .8);
                }
            for (int y = 30; y < 1990; y += 260)
            {
                k.Put("post", 112, y);
                k.Put("post", 968, y);
            }
        });
        FieldKit.End(k, path, "#5E1438", .48);
    }

    /// <summary>Draws Furnace Heart: a road of glowing bricks between rows of furnaces.</summary>
    public static void Heart(string path)
    {
        const string ground = "#652A40";
        var k = FieldKit.Begin("Jb", "#361426", 302, ground, "#76364B", "#511D32");
        FieldKit.Deck(k, "#3E1428", "#C97B48", "#DA925B", 112);
        k.Inner(() =>
        {
            // Bricks in a herringbone pattern, which get hotter towards the middle.
            string seams = "";
            for (int r = 0; r < 35; r++)
            for (int i = 0; i < 8; i++)
            {
                double x = 130 + i * 108 + r % 2 * 54;
                double y = 10 + r * 56;
                if (x + 80 < 960)
                    seams += $"M{N(x)} {y}l46 26l46 -26M{N(x + 46)} {y + 26}v30";
            }
            k.Stroke(seams, 5, "#B15E31", .8);
        });
        k.Glow("#FFE9B8", .2);
        k.Pools("#FF9A50", 210, 230, .14, 110, 140);
        FieldKit.Specks(k, 26, "#E9B087", "#A64F28");
        // A gutter of molten metal along each wall.
        k.Inner(() => FieldKit.Rails(k, 112, 34, "#A64103", "#DC8E10", 9, 2));
        k.Calm(
            ground,
            .06,
            () =>
            {
                k.Part(
                    "mouth",
                    () =>
                    {
                        k.Halo(0, -60, 110, "#FF9440", .12, 4)
                            .Shadow(62, 13)
                            .Form(Curve("-56,0! -60,-110 -40,-160 0,-172 40,-160 60,-110 56,0!"), "#7E708E", 10, 5, StrokeS("M-64 -134H64", 9, Copper), 6)
                            .Form(
                                Curve("-36,-4! -38,-66 -22,-100 0,-106 22,-100 38,-66 36,-4!"),
                                "#FF8436",
                                0,
                                0,
                                FlatS(Curve("-22,0! -24,-50 -8,-64 0,-84! 14,-60 26,-44 22,0!"), "#FFD768") + StrokeS("M-14 -110V0M14 -110V0M-44 -34H44", 7, "#361426"),
                                6
                            );
                        k.Flat(Poly("-34,-150 -10,-140 -26,-132") + Poly("34,-150 10,-140 26,-132"), "#FFD768");
                    }
                );
                k.Part(
                    "bellows",
                    () =>
                        k.Shadow(50, 11)
                            .Form(Curve("-50,-44! -30,-74 20,-72 46,-36! 20,-4 -30,-4"), "#B06A58", 8, 3, StrokeS("M-30 -72Q-20 -40 -30 -6M-8 -76Q2 -40 -8 -2M14 -74Q24 -40 14 -4", 5, "#7E4048"), 6)
                            .Form(Poly("44,-44 66,-40 66,-30 44,-26"), "#9A8EB0", 2, 0, "", 5)
                            .Stroke("M-48 -44L-66 -64", 14)
                            .Stroke("M-48 -44L-66 -64", 6, "#D9A272")
                );
                k.Part(
                    "ladle",
                    () =>
                        k.Halo(0, -44, 60, "#FFB04A", .14, 3)
                            .Shadow(44, 11)
                            .Stroke("M-36 -60Q0 -150 36 -60", 13)
                            .Stroke("M-36 -60Q0 -150 36 -60", 5, "#9A8EB0")
                            .Form(Curve("-42,-62! 42,-62! 34,-20 20,-4 -20,-4 -34,-20"), "#7E708E", 8, 3, "", 6)
                            .Form(Oval(0, -62, 42, 12), "#FFC458", 0, 0, FlatS(Oval(-6, -64, 24, 6), "#FFF0B0"), 6)
                );
                k.Part(
                    "gauge",
                    () =>
                        k.Shadow(26, 8)
                            .Stroke("M0 0V-70", 24)
                            .Stroke("M0 0V-70", 13, Copper)
                            .Form(Oval(0, -96, 32), "#FFEBCB", 5, 0, FlatS("M0 -96L32 -114V-78Z", "#F0705E") + StrokeS("M-22 -96h6M0 -118v6M16 -112l-4 4M-16 -112l4 4", 4, "#361426"), 6)
                            .Stroke("M0 -96L20 -102", 6)
                            .Flat(Oval(0, -96, 6), "#361426")
                );
                k.Part(
                    "pipes",
                    () =>
                        k.Shadow(46, 11)
                            .Stroke("M-24 0V-120Q-24 -146 4 -146H70M20 0V-90Q20 -108 40 -108H70", 30)
                            .Stroke("M-24 0V-120Q-24 -146 4 -146H70M20 0V-90Q20 -108 40 -108H70", 18, "#9A8EB0")
                            .Stroke("M-36 -60H-12M8 -46H32", 12)
                            .Stroke("M-36 -60H-12M8 -46H32", 5, Copper)
                );
                k.Part("coal", () => Coal(k));
            }
        );
        FieldKit.Sides(
            k,
            "mouth:40 ladle:52 coal:40 gauge:72 mouth:38 bellows:50 pipes:34 mouth:40 ladle:50 +coal:104*.6 gauge:60",
            "bellows:54 mouth:40 gauge:66 pipes:34 mouth:38 ladle:52 coal:44 mouth:40 bellows:52 gauge:66"
        );
        k.Part("spark", () => k.Flat(Oval(0, 0, 5), "#FFD27A", .9));
        k.Drift("spark", 46);
        FieldKit.End(k, path, "#3A0A2A", .54);
    }
}

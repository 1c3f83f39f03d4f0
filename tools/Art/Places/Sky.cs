using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 11, Storm Citadel: a fortress with wings that floats above a thunderstorm.</summary>
static class Sky
{
    const string L = "#3A2668";
    const string Marble = "#F0E6FA";
    const string Gold = "#FFC94A";
    const string Violet = "#7A55D0";
    const string Rock = "#8F7AB8";
    const string Cyan = "#7FF0FF";
    const string Pink = "#F08AC0";
    const string Glow = "#FFE27A";

    public static void City(string path)
    {
        var k = new Stage("k", L, 81);
        k.Fade("s", "#241A5C", "#FFC7A0", 1, 1, "#A04FB0", .5).Flat("M0 0H1080V1240H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 560, 1300, "#FFE6C0", .1, 16, .06).Halo(540, 560, 440, "#FFD9B0", .15, 5));
        // Thunderclouds and lightning.
        k.Flat(Puff(100, 60, 260, 110, 9) + Puff(420, 10, 260, 90, 9) + Puff(760, 20, 260, 100, 9) + Puff(1020, 80, 230, 120, 9), "#33256F")
            .Flat(Puff(60, 30, 200, 80, 8) + Puff(1050, 40, 190, 90, 8) + Puff(560, -20, 300, 70, 9), "#281C5A");
        k.Part("bolt", () => k.Flat(Poly("0,0 -34,90 -8,84 -46,190 -18,180 -40,280 30,150 4,156 36,66 10,72 26,0"), "#FFF6B0"));
        k.Put("bolt", 236, 140, .9);
        k.Put("bolt", 880, 160, .8, true);
        k.Cloud(60, 620, 1.2, "#E8A0C8", "#B86BB8");
        k.Cloud(1030, 700, 1.2, "#E8A0C8", "#B86BB8");
        k.Cloud(170, 800, .8, "#F5C0D0", "#C880C0");
        k.Adrift(930, 480, .7, "#D58AC8", "#A060B8");
        k.Inner(() => Citadel(k));
        // Clouds, a marble court for the heroes, and small islands with houses.
        void Bank(double y, string c, string d)
        {
            string p = $"M-20 {y + 60}";
            double x = -20;
            int i = 0;
            while (x < 1100)
            {
                double w = 110 + i * 53 % 90;
                p += $"A{w * .56:0} {w * .5:0} 0 0 1 {x + w:0} {y + 60 + i % 2 * 12:0}";
                x += w;
                i++;
            }
            k.Flat(p + "V1960H-20Z", c);
            if (d != "")
                k.Raw($"<g transform=\"translate(46 46)\">{FlatS(p + "V1960H-90Z", d)}</g>");
        }
        Bank(1010, "#A870C4", "#B983CC");
        Bank(1190, "#C396D6", "#CDA4DC");
        k.Inner(() =>
        {
            k.Form(Curve("214,1130! 866,1130! 820,1250 700,1330 620,1440 540,1500 460,1440 380,1330 260,1250"), Rock, 20, 0, "", 8);
            k.Form(
                Oval(540, 1134, 338, 104),
                "#DCCBEE",
                12,
                6,
                StrokeS(Oval(540, 1130, 270, 78), 6, "#B9A2DC")
                    + StrokeS(Oval(540, 1130, 180, 50), 6, "#B9A2DC")
                    + StrokeS("M200 1130H880M540 1030V1240M320 1050L760 1210M760 1050L320 1210", 5, "#B9A2DC"),
                8
            );
            k.Form(
                Poly("446,1226 634,1226 850,1960 230,1960"),
                "#D6C3EA",
                0,
                0,
                FlatS(Poly("560,1220 634,1220 860,1970 640,1970"), "#BFA8DC", .5)
                    + StrokeS(
                        "M420 1290H660M390 1360H700M360 1440H730M330 1530H770M290 1630H790M270 1750H816M540 1226V1290M480 1290V1360M600 1360V1440M460 1440V1530M640 1530V1630M450 1630V1750M620 1750V1960",
                        5,
                        "#B39BD6"
                    ),
                8
            );
        });
        k.Part("haze", () => k.Adrift(0, 0, 1, "#DDBDEA", "#B68ACB"));
        k.Put("haze", (40, 1480, 1), (1030, 1540, -1.1), (110, 1760, 1.2), (1000, 1840, 1));
        k.Part("islet", () => k.Form(Curve("-128,-6! 128,-6! 104,46 50,70 10,130 -40,74 -104,46"), Rock, 14, 0, "", 8).Form(Oval(0, -6, 128, 24), "#9AC88A", 7, 4, "", 8));
        k.Put("islet", (96, 1216, 1), (984, 1216, 1));
        k.At(96, 1214, .94, () => Chapel(k, Pink));
        k.At(984, 1214, .94, () => Chapel(k, "#5F9FE0"), true);
        k.Part(
            "gem",
            () =>
                k.Halo(0, -60, 50, Cyan, .16, 3)
                    .Form(Sym("0,-104! 20,-62! 0,-22!", true), Cyan, 5, 3, FlatS(Poly("0,-104 20,-62 0,-22"), Dark(Cyan), .5))
                    .Form(Poly("-22,0 -14,-18 14,-18 22,0"), Gold, 4, 2)
        );
        k.Put("gem", (270, 1196, 1), (810, 1196, 1));
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#AD8ED1";
        var k = new Stage("K", "#5F4A8C", 22) { Ground = ground };
        k.Flat("M0 0H1080V1920H0Z", ground);
        k.Part("cloud", () => k.Cloud(0, 0, 1, "#A283CD", "#8964BD"));
        for (int i = 0; i < 9; i++)
        {
            k.Put("cloud", k.R(-10, 60), 130 + i * 170, k.R(.6, 1));
            k.Put("cloud", k.R(1020, 1090), 70 + i * 170, k.R(.6, 1), true);
        }
        // A marble bridge: edge, slabs and diamond patterns.
        k.Flat("M104 -20H976V1940H104Z", "#8F78B4", .5).Flat("M118 -20H962V1940H118Z", "#A290CC").Flat("M330 -20H750V1940H330Z", "#AFA0D6", .8);
        string seams = "";
        string gems = "";
        for (int r = 0; r < 16; r++)
        {
            int y = 20 + r * 124;
            for (int i = 0; i < 4; i++)
                seams += $"M{224 + i * 212 + r % 2 * 106 - 53} {y}v124";
            if (r % 2 == 1)
                gems += Poly($"540,{y - 22} 566,{y} 540,{y + 22} 514,{y}") + Poly($"300,{y - 14} 316,{y} 300,{y + 14} 284,{y}") + Poly($"780,{y - 14} 796,{y} 780,{y + 14} 764,{y}");
        }
        string lips = "";
        string shade = "";
        for (int r = 0; r < 16; r++)
        {
            int y = 20 + r * 124;
            lips += $"M118 {y}H962V{y + 13}H118Z";
            shade += $"M118 {y + 13}H962V{y + 25}H118Z";
        }
        k.Stroke(seams, 4, "#8970B9").Flat(shade, "#9078C0").Flat(lips, "#BDB2E1").Flat(gems, "#9075C3");
        k.Stroke("M380 260l24 30 -10 26M700 640l-20 34 16 26M300 900l26 26 -8 30M660 1150l-24 26 10 30", 4, "#7D62AF");
        FieldKit.Specks(k, 22, "#C1B6E3", "#856BB7");
        FieldKit.Rails(k, 116, 32, "#A4805D", "#BCA390");
        k.Calm(
            ground,
            .18,
            () =>
            {
                k.Part(
                    "pylon",
                    () =>
                        k.Halo(0, -92, 56, Cyan, .14, 3)
                            .Shadow(28, 8)
                            .Form(Poly("-22,0 -16,-44 16,-44 22,0"), Marble, 6, 3, "", 6)
                            .Form(Box(-24, -54, 48, 14, 5), Gold, 4, 0, "", 5)
                            .Form(Sym("0,-132! 20,-96! 0,-62!", true), Cyan, 0, 0, FlatS(Poly("0,-132 20,-96 0,-62"), Dark(Cyan), .5), 5)
                );
                k.Part(
                    "isle",
                    () =>
                    {
                        k.Form(Curve("-70,-6! 70,-6! 56,30 22,44 4,80 -24,42 -56,30"), Rock, 9, 0, "", 6).Form(Oval(0, -6, 70, 15), "#9AC88A", 5, 2, "", 6);
                        k.At(-12, -6, .62, () => Scenery.Tree(k, "#E890B8", "#8A6A9C", 8));
                        k.At(36, -4, .5, () => Scenery.Bush(k, "#8FC48A", 8));
                    }
                );
                k.Part(
                    "ruin",
                    () =>
                    {
                        k.Form(Curve("-56,-6! 56,-6! 44,26 14,36 0,66 -20,34 -46,24"), Rock, 8, 0, "", 6).Form(Oval(0, -6, 56, 13), "#CBBCE0", 4, 2, "", 6);
                        k.At(0, -6, .8, () => Scenery.Column(k, Marble, 100, 7));
                    }
                );
                k.Part(
                    "flag",
                    () => k.Shadow(18, 6).Stroke("M0 0V-140", 13).Stroke("M0 0V-140", 5, Gold).At(26, -132, .8, () => Scenery.Banner(k, Violet, 48, 96)).Form(Oval(0, -146, 9), Gold, 0, 0, "", 5)
                );
            }
        );
        for (int i = 0; i < 7; i++)
        {
            k.Put(i % 2 == 0 ? "pylon" : "flag", 116, 170 + i * 200, .9, true);
            k.Put(i % 2 == 0 ? "flag" : "pylon", 964, 170 + i * 200, .9);
        }
        k.Things = ["cloud", "isle", "cloud", "ruin"];
        k.Put("isle", (26, 320, .9), (1050, 470, -.9), (34, 960, .9), (1056, 1110, -.9));
        k.Put("ruin", (30, 640, 1), (1046, 800, -1), (1048, 200, .8), (34, 1240, 1));
        FieldKit.End(k, path, "#241A5C", .46);
    }

    static void Citadel(Stage k)
    {
        // Wings.
        k.Part(
            "wing",
            () =>
            {
                foreach (var (turn, len, c) in new[] { (-12.0, 270.0, "#BFA8E6"), (-30, 330, "#D2BEF2"), (-48, 380, "#E3D4FA"), (-66, 400, Marble) })
                    k.At(
                        0,
                        0,
                        1,
                        () => k.Form(Curve($"0,-42! {len * .5},-66 {len * .86},-44 {len},16! {len * .6},30 0,42!"), c, 11, 5, StrokeS($"M60 -4Q{len * .5} -24 {len * .8} -16", 7, "#A48FD0"), 8),
                        false,
                        turn
                    );
            }
        );
        k.Put("wing", 640, 740);
        k.Put("wing", 440, 740, 1, true);
        k.Part("win", () => Scenery.Window(k, Glow, 32, 54));
        // The main tower: three storeys, a golden dome and a floating stone above.
        void Dome(double w, double h, string c) =>
            k.Form(
                Curve($"0,{-h}! {w * .06},{-h * .78} {w * .5},{-h * .56} {w * .56},{-h * .24} {w * .42},4! 0,{w * .07} {-w * .42},4! {-w * .56},{-h * .24} {-w * .5},{-h * .56} {-w * .06},{-h * .78}"),
                c,
                w * .08,
                w * .04,
                StrokeS($"M0 {-h}Q{-w * .3} {-h * .4} {-w * .16} 20M0 {-h}Q{w * .3} {-h * .4} {w * .16} 20", 5, Dark(c)),
                8
            );
        void Shaft(double x, double top, double w, double bottom) =>
            k.Form(
                Poly($"{x - w / 2},{top} {x + w / 2},{top} {x + w / 2 + 8},{bottom} {x - w / 2 - 8},{bottom}"),
                Marble,
                0,
                5,
                FlatS(Poly($"{x + w * .2},{top} {x + w},{top} {x + w},{bottom + 9} {x + w * .24},{bottom + 9}"), Dark(Marble), .75)
                    + Scenery.Bricks(k, x - w * .4, top + 50, w * .5, bottom - top - 60, Dark(Marble), .9),
                9
            );
        Shaft(540, 560, 150, 720);
        k.At(540, 560, 1, () => Dome(190, 196, Gold));
        k.Form(Box(448, 552, 184, 26, 7), Lit(Marble), 5, 0, "", 8);
        Shaft(540, 700, 250, 900);
        k.Form(Box(398, 690, 284, 32, 8), Gold, 7, 3, "", 8);
        k.Put("win", (540, 640, 1.1), (480, 790, 1), (540, 782, 1.1), (600, 790, 1));
        k.Halo(540, 264, 130, Cyan, .16, 4);
        k.At(
            540,
            264,
            1,
            () =>
                k.Moving(
                    "storm-stone",
                    "Bobs",
                    100,
                    () =>
                        k.Form(
                                Sym("0,-74! 44,-6! 0,70!", true),
                                Cyan,
                                0,
                                0,
                                FlatS(Poly("0,-74 44,-6 0,70"), Dark(Cyan), .6) + FlatS(Poly("0,-74 -44,-6 -10,0"), Lit(Cyan)) + StrokeS("M-44 -6L-8 6L44 -6M-8 6L0 70", 5, "#FFFFFF"),
                                8
                            )
                            .Stroke("M-84 -12Q-70 34 0 36Q70 34 84 -12", 18)
                            .Stroke("M-84 -12Q-70 34 0 36Q70 34 84 -12", 7, Gold)
                )
        );
        // The side towers, which hang on chains.
        k.Stroke("M300 960Q350 1010 400 950M780 960Q730 1010 680 950", 16).Raw("<g stroke-dasharray=\"14 12\">").Stroke("M300 960Q350 1010 400 950M780 960Q730 1010 680 950", 7, Gold).Raw("</g>");
        k.Part(
            "turret",
            () =>
            {
                k.Form(Curve("-88,0! 88,0! 70,50 30,70 0,130 -30,74 -72,48"), Rock, 14, 0, "", 8);
                k.Form(Box(-54, -180, 108, 184, 5), Marble, 0, 5, FlatS("M16 -190H70V10H16Z", Dark(Marble), .75) + Scenery.Bricks(k, -42, -60, 50, 50, Dark(Marble), .9), 8);
                k.Form(Box(-68, -194, 136, 28, 8), Gold, 6, 3, "", 8);
                k.At(0, -192, 1, () => Dome(132, 150, Violet));
                k.Put("win", 0, -100, 1.1);
                k.Form(Oval(0, -2, 94, 15), "#9AC88A", 5, 2, "", 7);
            }
        );
        k.Put("turret", 220, 930);
        k.Put("turret", 860, 930);
        // The gate, filled with light.
        k.Form(
            Box(352, 890, 376, 180, 6),
            Marble,
            11,
            0,
            FlatS("M340 890H740V936H340Z", Dark(Marble), .7) + Scenery.Bricks(k, 366, 950, 60, 100, Dark(Marble), .9) + Scenery.Bricks(k, 650, 950, 40, 100, Dark(Marble), .9),
            9
        );
        k.Part("merlon", () => k.Form(Sym("0,-54! 27,-24! 27,20!", true), Lit(Marble), 7, 0, "", 7).Flat(Poly("0,-32 8,-20 0,-8 -8,-20"), Violet));
        k.Put("merlon", (376, 880, 1), (442, 880, 1), (638, 880, 1), (704, 880, 1));
        k.Form(Box(340, 886, 400, 30, 8), Gold, 7, 4, "", 8);
        k.Form(Curve("440,1070! 440,924 540,836 640,924 640,1070!"), Gold, 10, 5, "", 8)
            .Form(
                Curve("470,1070! 470,936 540,868 610,936 610,1070!"),
                "#5F6FE0",
                0,
                0,
                FlatS(Curve("488,1070! 488,950 540,894 592,950 592,1070!"), "#7FC0FF")
                    + FlatS(Curve("508,1070! 508,970 540,926 572,970 572,1070!"), Cyan)
                    + FlatS(Curve("524,1070! 524,1000 540,966 556,1000 556,1070!"), "#F0FFFF"),
                8
            );
    }

    static void Chapel(Stage k, string roof)
    {
        k.Form(Box(-72, -104, 144, 104, 6), Marble, 10, 0, FlatS("M-80 -106H80V-78H-80Z", Dark(Marble), .8), 8)
            .Form(Curve("0,-226! 14,-196 80,-176 96,-94! 50,-82 0,-78 -50,-82 -96,-94! -80,-176 -14,-196"), roof, 12, 5, StrokeS("M0 -220Q-40 -150 -44 -80M0 -220Q40 -150 44 -80", 5, Dark(roof)), 8)
            .Form(Oval(0, -228, 9), Gold, 3, 0);
        k.At(-34, -44, 1, () => Scenery.Window(k, Glow, 30, 42));
        k.Form(Curve("8,0! 8,-42 32,-62 56,-42 56,0!"), "#6F5AA8", 5, 2).Flat(Oval(46, -24, 4), Gold);
    }

    /// <summary>Draws Thunder Court: a court of slate in a thunderstorm, with lightning rods.</summary>
    public static void Court(string path)
    {
        const string ground = "#3D417F";
        var k = FieldKit.Begin("Ka", "#20204E", 311, ground, "#4C5192", "#30326D");
        k.Part("thunder", () => k.Cloud(0, 0, 1, "#666CA4", "#4E5388"));
        for (int i = 0; i < 10; i++)
        {
            k.Put("thunder", k.R(-30, 50), 110 + i * 150, k.R(.7, 1.1));
            k.Put("thunder", k.R(1030, 1110), 60 + i * 150, k.R(.7, 1.1), true);
        }
        FieldKit.Deck(k, "#2A2C5E", "#8C9DC8", "#9AAAD2", 114);
        // Octagonal slabs with small squares between them.
        k.Inner(() =>
        {
            string a = "";
            string b = "";
            for (int r = 0; r < 14; r++)
            for (int i = 0; i < 6; i++)
            {
                double x = 180 + i * 144;
                double y = 60 + r * 144;
                a += Poly($"{x - 66},{y - 30} {x - 30},{y - 66} {x + 30},{y - 66} {x + 66},{y - 30} {x + 66},{y + 30} {x + 30},{y + 66} {x - 30},{y + 66} {x - 66},{y + 30}");
                if (i < 5)
                    b += Poly($"{x + 72},{y + 46} {x + 98},{y + 72} {x + 72},{y + 98} {x + 46},{y + 72}");
            }
            k.Stroke(a, 4, "#7585B4").Flat(b, "#7888BA").Flat(Poly("300,-20 420,-20 890,1940 650,1940"), "#FFFFFF", .12).Flat(Poly("820,-20 880,-20 900,1940 640,1940"), "#FFFFFF", .1);
        });
        k.Puddles("#B4CAEC", "#7182B2", (330, 420, 84), (740, 700, 90), (320, 1010, 76), (700, 190, 66), (720, 1240, 70));
        FieldKit.Specks(k, 14, "#BFCBE8", "#63729F");
        k.Inner(() => FieldKit.Rails(k, 114, 30, "#384084", "#7280BC", 4, 5));
        FieldKit.Veins(k, "#6F8FD8", "#A9C4F4", 5);
        k.Calm(
            ground,
            .05,
            () =>
            {
                k.Part("bolt", () => k.Halo(0, -120, 100, "#C9E0FF", .1, 3).Form(Poly("6,-214 -34,-120 -8,-126 -30,-40 30,-148 4,-142 30,-204"), "#FFF0A0", 0, 0, "", 5));
                k.Part(
                    "rod",
                    () =>
                        k.Halo(0, -160, 60, "#BFE6FF", .2, 3)
                            .Shadow(32, 9)
                            .Form(Poly("-28,0 -18,-36 18,-36 28,0"), "#8E96C0", 6, 3, "", 6)
                            .Stroke("M0 -34V-148", 14)
                            .Stroke("M0 -34V-148", 6, "#E3BC62")
                            .Stroke("M-18 -64H18M-15 -86H15M-12 -108H12", 13)
                            .Stroke("M-18 -64H18M-15 -86H15M-12 -108H12", 5, "#B98A5E")
                            .Form(Oval(0, -160, 16), "#DDF6FF", 4, 0, "", 6)
                );
                k.Part(
                    "gong",
                    () =>
                        k.Shadow(50, 11)
                            .Stroke("M-46 0V-128H46V0", 15)
                            .Stroke("M-46 0V-128H46V0", 6, "#7A62B0")
                            .Stroke("M-18 -126V-98M18 -126V-98", 5)
                            .Form(Oval(0, -66, 36), "#E3BC62", 7, 3, StrokeS(Oval(0, -66, 23), 5, "#A8803E"), 6)
                            .Form(Poly("6,-88 -14,-62 0,-64 -6,-44 16,-72 2,-70"), "#FFF0A0", 0, 0, "", 4)
                );
                k.Part(
                    "judge",
                    () =>
                        k.Shadow(44, 11)
                            .Form(Box(-36, -28, 72, 30, 5), "#8E96C0", 5, 2, "", 6)
                            .Form(Curve("-30,-28! -38,-84 -24,-116 24,-116 38,-84 30,-28!"), "#A3ABD0", 9, 4, StrokeS("M0 -112V-28M-20 -100Q-8 -60 -18 -30M20 -100Q8 -60 18 -30", 4, "#7780AC"), 6)
                            .Form(Curve("-24,-112! -28,-150 0,-168 28,-150 24,-112! 0,-102"), "#A3ABD0", 7, 3, "", 6)
                            .Flat(Poly("-18,-136 -5,-130 -17,-126") + Poly("18,-136 5,-130 17,-126"), "#DDF6FF")
                            .Form(Curve("-16,-116! 0,-122 16,-116! 10,-84 0,-74 -10,-84"), "#C6CCE6", 4, 2, "", 5)
                );
                k.Part(
                    "islet",
                    () =>
                    {
                        k.Form(Curve("-62,-6! 62,-6! 48,28 20,40 2,74 -22,40 -50,26"), "#6E6CA4", 9, 0, "", 6).Form(Oval(0, -6, 62, 14), "#7FA0A4", 5, 2, "", 6);
                        k.At(0, -6, .58, () => Scenery.DeadTree(k, "#5E5A90", 9));
                    }
                );
            }
        );
        FieldKit.Sides(k, "bolt:30 rod:84 judge:46 islet:36 bolt:40 rod:82 gong:48 bolt:24*.9 judge:48 islet:36", "gong:48 bolt:34 rod:82 islet:36 judge:48 bolt:30 gong:46 rod:84 islet:34");
        k.Rain("#DCE8FF", "#C3CEE2", .3);
        FieldKit.End(k, path, "#14144A", .58);
    }

    /// <summary>Draws Throne of Storms: a carpet above the clouds at sunrise, with golden statues of bosses.</summary>
    public static void Throne(string path)
    {
        const string ground = "#E3A082";
        var k = FieldKit.Begin("Kb", "#7A4268", 312, ground, "#EDB590", "#D4877E");
        k.Part("dawn", () => k.Cloud(0, 0, 1, "#EDB88B", "#DA8668"));
        for (int i = 0; i < 10; i++)
        {
            k.Put("dawn", k.R(-30, 50), 120 + i * 150, k.R(.7, 1.1));
            k.Put("dawn", k.R(1030, 1110), 70 + i * 150, k.R(.7, 1.1), true);
        }
        FieldKit.Deck(k, "#B06A80", "#E0BE9E", "#E0BE9E", 114);
        k.Inner(() =>
        {
            string seams = "";
            string stars = "";
            for (int r = 0; r < 15; r++)
            {
                int y = 20 + r * 130;
                seams += $"M114 {y}H966M{(r % 2 == 0 ? 214 : 264)} {y}v130M{(r % 2 == 0 ? 866 : 816)} {y}v130";
            }
            k.Stroke(seams, 5, "#C69D83");
            // The carpet. Its colour is muted, so that red enemies stay visible.
            k.Flat("M312 -20H768V1940H312Z", "#8E4458", .5)
                .Flat("M318 -20H762V1940H318Z", "#B86A74")
                .Stroke("M344 -20V1940M736 -20V1940", 12, "#F0CE7E")
                .Stroke("M366 -20V1940M714 -20V1940", 4, "#8E4458");
            for (int y = 130; y < 1940; y += 260)
                stars += Poly($"540,{y - 60} 556,{y - 16} 600,{y} 556,{y + 16} 540,{y + 60} 524,{y + 16} 480,{y} 524,{y - 16}");
            k.Flat(stars, "#DFA070");
        });
        k.Beams("#FFF6D0", .2);
        FieldKit.Specks(k, 16, "#F4E1CD", "#B98770");
        k.Inner(() => FieldKit.Rails(k, 114, 32, "#C79111", "#F3BE4A"));
        k.Calm(
            ground,
            .08,
            () =>
            {
                void Plinth() =>
                    k.Shadow(48, 12)
                        .Form(Poly("-36,-4 -30,-46 30,-46 36,-4"), Marble, 7, 3, "", 6)
                        .Form(Box(-42, -12, 84, 16, 5), Marble, 4, 1, "", 6)
                        .Form(Box(-38, -56, 76, 16, 5), "#9A78CC", 4, 1, "", 6);
                k.Part(
                    "boar",
                    () =>
                    {
                        Plinth();
                        k.Form(Curve("-38,-56! -44,-100 -28,-128! -16,-116 16,-116! 28,-128! 44,-100 38,-56!"), "#EDBE5A", 9, 4, "", 6)
                            .Form(Oval(0, -80, 19, 14), "#F6D48A", 4, 0, FlatS(Oval(-7, -80, 4, 5) + Oval(7, -80, 4, 5), "#8A5A50"), 5)
                            .Form(Poly("-28,-66 -36,-94 -18,-74"), "#FFF6E6", 0, 0, "", 4)
                            .Form(Poly("28,-66 36,-94 18,-74"), "#FFF6E6", 0, 0, "", 4)
                            .Stroke("M-24 -102l12 6M24 -102l-12 6", 6);
                    }
                );
                k.Part(
                    "golem",
                    () =>
                    {
                        Plinth();
                        k.Form(Poly("-44,-56 -50,-94 -28,-112 28,-112 50,-94 44,-56"), "#EDBE5A", 8, 4, StrokeS("M0 -112V-56M-30 -86l14 10M30 -86l-14 10", 5, "#B98848"), 6)
                            .Form(Poly("-20,-106 -24,-136 -8,-150 14,-148 24,-134 20,-106"), "#F0C666", 6, 3, "", 6)
                            .Flat(Poly("-14,-130 -3,-124 -13,-120") + Poly("14,-130 3,-124 13,-120"), "#7A4268")
                            .Stroke("M-8 -112H8", 5);
                    }
                );
                k.Part(
                    "seat",
                    () =>
                        k.Shadow(56, 13)
                            .Form(Curve("-40,0! -42,-140 -48,-176! -22,-160 0,-200 22,-160 48,-176! 42,-140 40,0!"), "#EDBE5A", 8, 4, "", 6)
                            .Form(Curve("-26,-44! -28,-128 0,-150 28,-128 26,-44!"), "#B04A6E", 6, 3, FlatS(Oval(0, -118, 5) + Oval(-13, -92, 5) + Oval(13, -92, 5) + Oval(0, -68, 5), "#EDBE5A"), 5)
                            .Form(Box(-42, -52, 84, 22, 8), "#C45E80", 5, 2, "", 6)
                            .Form(Box(-52, -72, 18, 72, 6), "#F0C666", 4, 2, "", 6)
                            .Form(Box(34, -72, 18, 72, 6), "#F0C666", 4, 2, "", 6)
                            .Form(Sym("0,-214! 14,-194! 0,-174!", true), Cyan, 3, 2, "", 5)
                );
                k.Part(
                    "flag",
                    () =>
                        k.Shadow(18, 6)
                            .Stroke("M0 0V-160", 13)
                            .Stroke("M0 0V-160", 5, "#EDBE5A")
                            .At(28, -152, .9, () => Scenery.Banner(k, "#B04A6E", 52, 110))
                            .Form(Oval(0, -166, 9), "#EDBE5A", 0, 0, "", 5)
                );
                k.Part(
                    "urn",
                    () =>
                        k.Halo(0, -84, 60, "#FFE6A0", .2, 3)
                            .Shadow(32, 9)
                            .Form(Curve("-30,-58! 30,-58! 20,-30 10,-22 14,0! -14,0! -10,-22 -20,-30"), Marble, 6, 3, "", 6)
                            .Form(Curve("-18,-60! -20,-84 -4,-90 2,-112! 18,-92 20,-76 16,-60!"), "#FFA850", 0, 0, FlatS(Curve("-8,-58! -6,-74 4,-88! 10,-72 8,-58!"), "#FFE69A"), 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "seat:46 flag:86*.9 boar:48 urn:54 golem:46 flag:88*.9 seat:46 urn:56 boar:48 golem:46",
            "golem:46 urn:54 seat:46 flag:88*.9 boar:48 urn:56 golem:46 seat:46 flag:88*.9 boar:48"
        );
        FieldKit.End(k, path, "#E87A6E", .4);
    }
}

using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 8, Sunken Temple: columns, corals and a pearl at the bottom of the sea.</summary>
static class Sunken
{
    const string L = "#23406E";
    const string Marble = "#D5EEE8";
    const string Shell = "#FFB3B0";
    const string Gold = "#FFCF5A";
    const string Coral = "#FF7F8A";
    const string Violet = "#A57BE0";
    const string Kelp = "#3FA07E";
    const string Sand = "#C9DDB8";
    const string Glow = "#FFF3A0";

    public static void City(string path)
    {
        var k = new Stage("h", L, 51);
        k.Fade("s", "#8FF0E0", "#2F7FB8", 1, 1, "#3FB8CC", .45).Flat("M0 0H1080V1000H0Z", k.Url("s"));
        k.Flat(
            Poly("120,-20 250,-20 60,1000 -160,1000") + Poly("360,-20 430,-20 330,1000 160,1000") + Poly("560,-20 680,-20 760,1000 540,1000") + Poly("820,-20 900,-20 1120,1000 920,1000"),
            "#FFFFFF",
            .13
        );
        k.Stroke("M-20 60q60 30 120 0t120 0t120 0t120 0t120 0t120 0t120 0t120 0t120 0M40 110q50 22 100 0t100 0M700 120q50 22 100 0t100 0t100 0", 7, "#E6FFF6", .5);
        k.Inner(() => k.Halo(540, 560, 430, "#E8FFF0", .1, 4));
        // Distant ruins.
        k.Flat(
            Poly("40,1000 40,700 84,700 84,1000")
                + Poly("120,1000 120,640 164,640 164,1000")
                + Poly("20,640 190,620 190,650 20,670")
                + Poly("930,1000 930,680 974,680 974,1000")
                + Poly("1010,1000 1010,760 1054,740 1054,1000")
                + Poly("900,660 1000,660 1000,686 900,686"),
            "#5FC0D0",
            .55
        );
        k.Flat(Curve("-40,1100! -40,880 160,820 400,870 640,830 860,880 1120,820! 1120,1100!"), "#4FA8C0")
            .Flat(Curve("-40,1960! -40,1000 200,940 540,980 860,940 1120,1000! 1120,1960!"), Sand)
            .Flat(Curve("-40,1040! 140,980 320,1000! 140,1030 -40,1100!") + Curve("1120,1050! 940,980 780,1000! 940,1030 1120,1100!"), "#A9C8AE", .8);
        k.Part(
            "fish",
            () => k.Moving("fish", "Drifts", 36, () => k.Flat(Curve("-20,0! -4,-12 18,-8 26,0! 18,8 -4,12"), "#FFD25A").Flat(Poly("-16,0 -34,-12 -30,0 -34,12"), "#FF9A5A").Flat(Oval(14, -2, 3), L))
        );
        k.Put("fish", (250, 330, 1), (310, 370, .8), (226, 396, .7), (840, 300, -1), (780, 340, -.8), (860, 370, -.7), (180, 610, .8), (906, 620, -.8));

        k.Inner(() =>
        {
            k.Flat(Oval(552, 1048, 440, 28), Scenery.Shade, .22);
            k.Part("conch", () => Conch(k));
            k.Put("conch", 214, 1046, 1);
            k.Put("conch", 866, 1046, 1, true);
            Temple(k);
        });

        Scenery.Road(k, "#9DBCA2", "#F0EBCB", "#D6D9B8", "#B5C4A4", "#FFFCE4");
        k.Part("coral", () => Tree(k, Coral));
        k.Part("kelp", () => Weed(k));
        k.Part("urn", () => Scenery.Urn(k, "#D99A6A", "#FFE6B8", "#E8B07E"));
        k.Part("star", () => k.Flat(Curve("0,-15! 4,-5 15,-5! 7,3 10,14! 0,8 -10,14! -7,3 -15,-5! -4,-5"), "#F59A7A"));
        k.Part("ripple", () => k.Stroke("M-40 0q20 -12 40 0t40 0", 5, "#A9C4A4"));
        k.Part("bubble", () => k.Stroke(Oval(0, 0, 13), 4, "#F0FFFA", .9).Stroke("M-6 -5q2 -4 6 -4", 4, "#FFFFFF"));
        k.Put("kelp", (20, 1140, 1.1), (214, 1120, .9), (1060, 1140, -1.1), (870, 1116, -.9));
        k.Inner(() =>
        {
            k.At(122, 1216, 1, () => Hut(k, Violet));
            k.At(958, 1216, 1, () => Hut(k, "#FF9A6A"), true);
        });
        k.Put("coral", (250, 1226, .62), (1056, 1246, .8));
        k.Put("urn", (834, 1226, .85), (18, 1242, 1));
        k.At(792, 1234, .66, () => Clam(k));
        k.Put(
            "bubble",
            (120, 520, 1),
            (142, 470, .6),
            (110, 440, .4),
            (960, 560, 1),
            (940, 510, .6),
            (960, 470, .4),
            (330, 620, .8),
            (346, 580, .5),
            (760, 560, .7),
            (420, 240, .9),
            (436, 200, .5),
            (690, 230, .7)
        );
        Scenery.Scatter(k, 34, "ripple", "star");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#73ADA4";
        var k = FieldKit.Begin("H", "#44688A", 18, ground, "#87BCAF", "#619E9C");
        FieldKit.Road(k, "#0B6E6F", "#42896F", "#7FB597", "#90C4AA", 61);
        // The remains of a mosaic floor.
        string light = "";
        string blue = "";
        for (int r = 0; r < 34; r++)
        for (int i = 0; i < 16; i++)
        {
            double x = 214 + i * 42;
            double y = 40 + r * 42;
            double keep = Math.Sin(x * .011 + 1) + Math.Cos(y * .0083);
            if (keep + k.R(-.5, .5) < .72)
                continue;
            string d = Box(x, y, 36, 36, 7);
            if ((i + r) % 4 == 0)
                blue += d;
            else
                light += d;
        }
        k.Flat(light, "#94C5AF").Flat(blue, "#60ACA1");
        // Steps that lead down.
        k.Inner(() =>
        {
            string lips = "";
            string shade = "";
            for (int i = 0; i < 9; i++)
            {
                double y = 110 + i * 206;
                double w = Math.Sin(y / 260) * 16;
                lips += Curve($"{150 + w},{y}! 340,{y + 12} 700,{y + 12} {930 + w},{y}! {930 + w},{y + 13}! 700,{y + 26} 340,{y + 26} {150 + w},{y + 13}!");
                shade += Curve($"{150 + w},{y + 13}! 340,{y + 26} 700,{y + 26} {930 + w},{y + 13}! {930 + w},{y + 26}! 700,{y + 38} 340,{y + 38} {150 + w},{y + 26}!");
            }
            k.Flat(shade, "#5B9D82", .7).Flat(lips, "#9BCDBB");
        });
        // Light from the surface of the water.
        k.Stroke(
            "M240 160q50 40 110 10t120 20M620 300q50 -40 110 0t110 -10M300 520q60 -36 120 6t130 -10M640 700q50 40 110 6t100 10M230 900q50 -36 110 0t120 0M560 1060q60 40 120 6t120 6M300 1280q50 -30 110 0t110 0",
            9,
            "#AEE0E3",
            .28
        );
        FieldKit.Specks(k, 30, "#A4D4C0", "#609B7F");
        k.Part("tuft", () => Scenery.Tuft(k, "#6FA596"));
        FieldKit.Rim(k, "tuft", 34);
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("pink", () => Tree(k, "#F08A92"));
                k.Part("violet", () => Tree(k, "#A88ADC"));
                k.Part("kelp", () => Weed(k));
                k.Part("column", () => Scenery.Column(k, Marble, 130));
                k.Part("stone", () => Scenery.Stone(k, "#A9BCC6"));
                k.Part("urn", () => Scenery.Urn(k, "#D99A6A", "#FFE6B8", "#E8B07E"));
                k.Part("shell", () => Clam(k));
                k.Part(
                    "anchor",
                    () =>
                    {
                        const string a = "M0 -10V-104M-26 -86H26M-44 -44Q-40 -6 0 -6Q40 -6 44 -44";
                        k.Shadow(48, 10).Stroke(a, 24).Stroke(a, 11, "#8A92AC").Stroke(Oval(0, -116, 11), 17).Stroke(Oval(0, -116, 11), 6, "#8A92AC");
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "column:50 +shell:100*.6 kelp:40*.9 pink:70*.9 +stone:30 urn:80*.9 violet:48*1.1 column:46 +urn:98*.7 anchor:60 kelp:34*.9 +shell:92*.8 pink:56*1.1 column:50*.9 stone:70 +violet:26 kelp:44",
            "kelp:44*.9 +stone:90*.6 violet:60 column:48*1.1 shell:74 +urn:30 pink:50*1.1 kelp:40 +stone:94*.6 urn:72 +urn:36*1.1 column:50 violet:60*1.05 anchor:56 pink:44 +shell:94*.7 column:48"
        );
        k.Part("bubble", () => k.Stroke(Oval(0, 0, 11), 4, "#F0FFFA", .8));
        k.Put("bubble", (130, 330, 1), (120, 290, .6), (960, 620, 1), (948, 580, .6), (126, 880, 1), (136, 846, .5), (966, 1090, .9));
        FieldKit.End(k, path, "#1F4A86", .42);
    }

    static void Temple(Stage k)
    {
        // A trident above a large shell.
        k.At(
            540,
            430,
            1,
            () =>
            {
                const string t = "M0 60V-150M-62 -150V-104Q-62 -62 0 -62Q62 -62 62 -104V-150";
                k.Stroke(t, 34).Stroke(t, 18, Gold);
                foreach (double x in new[] { -62.0, 0, 62 })
                    k.At(x, -150, 1, () => k.Form(Poly("-22,8 0,-44 22,8"), Gold, 5, 2));
            }
        );
        string ribs = "";
        for (int i = -4; i <= 4; i++)
            ribs += $"M540 716L{N(540 + Math.Sin(i * .31) * 320)} {N(716 - Math.Cos(i * .31) * 330)}";
        string fan = "M396 716";
        for (int i = -5; i < 5; i++)
        {
            double a = (i + 1) * .292;
            fan += $"{(i == -5 ? $"L{N(540 + Math.Sin(-1.46) * 268)} {N(716 - Math.Cos(-1.46) * 268)}" : "")}A46 46 0 0 1 {N(540 + Math.Sin(a) * 268)} {N(716 - Math.Cos(a) * 268)}";
        }
        fan += "L684 716Z";
        k.Form(fan, Shell, 16, 8, StrokeS(ribs, 9, Dark(Shell), .8) + FlatS(Oval(540, 716, 150, 140), Dark(Shell), .5), 9);
        k.Halo(540, 640, 120, "#FFFFFF", .2, 3).Form(Oval(540, 640, 56), "#FFFDF0", 11, 0, FlatS(Oval(520, 618, 16, 12), "#FFFFFF"), 8);
        // The beam above the columns.
        k.Form(
            Box(244, 706, 592, 58, 8),
            Marble,
            8,
            5,
            StrokeS("M250 742h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26", 5, "#5FB0B0"),
            8
        );
        // The inner hall and the gate, with columns in front.
        k.Form("M276 764H804V1010H276Z", "#5F9FB8", 0, 0, FlatS("M276 764H804V806H276Z", L, .35) + Scenery.Bricks(k, 300, 830, 450, 160, "#4F88A8", .9));
        k.Form(Curve("452,1010! 452,880 540,820 628,880 628,1010!"), Gold, 8, 4, "", 8)
            .Form(Curve("478,1010! 478,892 540,850 602,892 602,1010!"), "#2F6F8E", 0, 0, StrokeS("M540 840V1010", 6, L) + StrokeS("M508 904q-16 20 0 40t0 40M572 904q16 20 0 40t0 40", 7, "#6FE0D0"), 8)
            .Flat(Oval(528, 940, 6) + Oval(552, 940, 6), Gold);
        k.Part(
            "column",
            () =>
                k.Form(Curve("-28,-230! 28,-230! 31,-110 34,0! -34,0! -31,-110"), Marble, 8, 4, StrokeS("M-12 -230V0M8 -230V0", 5, "#9CCBCB"), 8)
                    .Form(Box(-42, -250, 84, 28, 8), Lit(Marble), 5, 0, "", 7)
                    .Form(Box(-42, -16, 84, 24, 7), Lit(Marble), 5, 0, "", 7)
        );
        k.Put("column", (300, 1008, 1), (408, 1008, 1), (672, 1008, 1), (780, 1008, 1));
        k.Form(Box(244, 1004, 592, 24, 6), Lit(Marble), 5, 0).Form(Box(216, 1024, 648, 26, 6), Marble, 7, 0);
        // Moss on the stones.
        k.Part("moss", () => k.Flat(Puff(0, 0, 34, 14, 7) + Puff(14, 14, 12, 18, 5) + Puff(-18, 12, 9, 14, 5), "#4FB088"));
        k.Put("moss", (280, 716, 1.2), (760, 712, 1.3), (420, 710, .7), (250, 1030, .9), (836, 1030, .9));
    }

    /// <summary>Draws a tower shaped like a spiral shell.</summary>
    static void Conch(Stage k)
    {
        const string c = "#F5C9A0";
        k.Form(Curve("-62,0! -74,-80 -56,-190! 56,-190! 74,-80 62,0!"), Marble, 11, 5, Scenery.Bricks(k, -50, -130, 70, 120, "#9CCBCB", .9), 8);
        double y = -176;
        double w = 96;
        for (int i = 0; i < 5; i++)
        {
            double h = w * .78;
            k.Form(
                Curve($"{-w},{y - 6} {-w * .7},{y - h * .9} 0,{y - h * 1.05} {w * .74},{y - h * .8} {w},{y - 14} {w * .5},{y + h * .14} {-w * .5},{y + h * .2}"),
                i % 2 == 0 ? c : "#F0A08E",
                w * .12,
                w * .05,
                StrokeS($"M{-w * .5} {y - h * .5}q{w * .5} {h * .3} {w} 0", 5, Dark(c), .7),
                8
            );
            y -= h * .72;
            w *= .74;
        }
        k.At(0, -110, 1.1, () => Scenery.Window(k, Glow, 36, 54));
    }

    static void Clam(Stage k) =>
        k.Shadow(34, 9).Form(Curve("-34,-8! -30,-36 0,-48 30,-36 34,-8! 0,4"), Shell, 6, 3, StrokeS("M0 0V-50M0 0L-22 -44M0 0L22 -44", 4, Dark(Shell))).Form(Oval(0, -8, 11), "#FFFFFF", 3, 0, "", 5);

    static void Tree(Stage k, string c) =>
        k.Shadow(38, 10)
            .Form(
                Curve("-12,0! -10,-40 -40,-62 -52,-104! -40,-116 -30,-108 -24,-84! -14,-100 -12,-134! 0,-146 12,-134 10,-92! 26,-100 30,-122! 42,-132 52,-120 44,-84 12,-44 14,0!"),
                c,
                7,
                3,
                FlatS(Oval(-40, -102, 4) + Oval(0, -126, 4) + Oval(40, -116, 4) + Oval(0, -70, 4) + Oval(-16, -54, 4) + Oval(22, -76, 4), Lit(c))
            );

    static void Weed(Stage k)
    {
        foreach (var (x, h, s) in new[] { (-24.0, 150.0, 1), (0, 200, -1), (26, 130, 1) })
            k.Form(Curve($"{x - 9},0! {x - 9 - 14 * s},{-h * .3} {x - 4 + 12 * s},{-h * .65} {x},{-h}! {x + 12 + 12 * s},{-h * .65} {x + 10 - 14 * s},{-h * .3} {x + 9},0!"), Kelp, 5, 2, "", 6);
    }

    static void Hut(Stage k, string c)
    {
        // A roof shaped like a shell.
        k.Shadow(112, 16).Form(Curve("-86,-96! 86,-96! 84,-40 92,0! -92,0! -84,-40"), Marble, 11, 0, FlatS("M-100 -100H100V-74H-100Z", Dark(Marble), .8), 8);
        string d = "M-116 -84Q-112 -186 0 -198Q112 -186 116 -84";
        for (int i = 0; i < 6; i++)
            d += "a20 16 0 0 1 -38.7 0";
        k.Form(d + "Z", c, 12, 5, StrokeS("M0 -200V-80M0 -200Q-50 -160 -62 -80M0 -200Q50 -160 62 -80", 6, Dark(c)), 8);
        k.Form(Oval(-40, -38, 21), Glow, 0, 0, StrokeS("M-70 -38h60M-40 -70v60", 4, L), 7);
        k.Form(Curve("12,0! 12,-42 38,-62 64,-42 64,0!"), "#2F6F8E", 5, 2).Flat(Oval(54, -24, 4), Gold);
    }

    /// <summary>Draws Hall of Tides: a marble hall under the sea, with gilded columns.</summary>
    public static void Tides(string path)
    {
        const string ground = "#246097";
        var k = FieldKit.Begin("Ha", "#1F3664", 281, ground, "#3471A7", "#184E82");
        FieldKit.Deck(k, "#27497A", "#6798C6", "#77A4CE", 108);
        // Marble tiles like scales, in waves across the hall.
        k.Inner(() =>
        {
            string a = "";
            string b = "";
            for (int r = 0; r < 29; r++)
            for (int i = 0; i < 9; i++)
            {
                double x = 156 + i * 96 + r % 2 * 48;
                double y = 50 + r * 66;
                if (x > 930)
                    continue;
                string d = $"M{N(x - 48)} {N(y)}A48 48 0 0 0 {N(x + 48)} {N(y)}";
                if (Math.Sin(x * .009 + y * .006) > .25)
                    b += d + "Z";
                a += d;
            }
            k.Flat(b, "#568EC0", .55).Stroke(a, 5, "#4A82B5", .8);
        });
        k.Beams("#FFFFFF", .14).Inner(() => k.Stroke("M180 300Q400 260 560 330T900 290M180 720Q380 790 560 710T900 750M180 1150Q400 1090 580 1160T900 1110", 10, "#B4CEEE", .35));
        k.Inner(() => FieldKit.Rails(k, 108, 28, "#8D8557", "#ABAE93", 4, 4));
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "pillar",
                    () =>
                        k.Shadow(52, 13)
                            .Form(Box(-30, -206, 60, 200, 4), "#E3EEF6", 0, 3, FlatS("M12 -210H40V0H12Z", Dark("#E3EEF6"), .8) + StrokeS("M-14 -200V0M2 -200V0", 5, "#A9C3DC"), 6)
                            .Form(Box(-42, -22, 84, 24, 6), "#E6C26E", 5, 2, "", 6)
                            .Form(Curve("-30,-186! -46,-210 -46,-226! 46,-226! 46,-210 30,-186!"), "#E6C26E", 5, 2, StrokeS("M-24 -222Q-20 -200 -10 -192M24 -222Q20 -200 10 -192", 4, "#A8803E"), 6)
                );
                k.Part(
                    "fishlamp",
                    () =>
                        k.Halo(0, -78, 76, "#FFF0A8", .15, 3)
                            .Shadow(24, 7)
                            .Stroke("M0 0V-50", 13)
                            .Stroke("M0 0V-50", 5, "#E6C26E")
                            .Form(Curve("-40,-78! -16,-104 16,-102 34,-78! 16,-56 -16,-54"), "#FFE9A0", 6, 2, StrokeS("M-10 -98q10 20 0 40M6 -98q10 20 0 40", 4, "#D9A850"), 5)
                            .Form(Poly("-36,-78 -56,-98 -50,-78 -56,-58"), "#E6C26E", 3, 1, "", 5)
                            .Flat(Oval(20, -82, 4), "#1F3664")
                );
                k.Part(
                    "basin",
                    () =>
                        k.Shadow(46, 12)
                            .Form(Poly("-12,-8 -16,-40 16,-40 12,-8"), "#D6E4F0", 4, 2, "", 5)
                            .Form(Box(-26, -10, 52, 12, 4), "#D6E4F0", 3, 1, "", 5)
                            .Form(Curve("-48,-62! 48,-62! 36,-38 0,-32 -36,-38"), "#E3EEF6", 6, 3, "", 6)
                            .Form(Oval(0, -62, 48, 13), "#6FD0E0", 0, 0, "", 6)
                            .Stroke("M-22 -62q10 -6 20 0t20 0", 4, "#E6FFFF")
                );
                k.Part("kelp", () => k.At(0, 0, .9, () => Weed(k)));
                k.Part("coral", () => Tree(k, "#E88AA0"));
                k.Part("stone", () => Scenery.Stone(k, "#A3BCD6"));
                k.Part(
                    "horse",
                    () =>
                        k.Shadow(30, 8)
                            .Form(Box(-26, -24, 52, 26, 5), "#D6E4F0", 4, 2, "", 5)
                            .Form(
                                Curve("-6,-24! 16,-40 10,-66 -14,-84 -12,-116 10,-130 34,-112! 36,-102 14,-98! 28,-72 26,-44 8,-24!"),
                                "#E6C26E",
                                6,
                                3,
                                StrokeS("M-16 -82l16 -6M-4 -66l18 -6M6 -48l14 -2", 4, "#A8803E"),
                                5
                            )
                            .Flat(Oval(12, -112, 4), "#1F3664")
                );
            }
        );
        FieldKit.Sides(
            k,
            "pillar:40 fishlamp:60 +stone:22*.8 pillar:42 horse:56 kelp:40*.9 pillar:40 basin:52 coral:46 pillar:42 fishlamp:62",
            "basin:52 pillar:42 coral:50 pillar:40 fishlamp:60 +stone:24 pillar:42 kelp:44*.9 horse:56 pillar:40 basin:52"
        );
        k.Part("bubble", () => k.Stroke(Oval(0, 0, 11), 4, "#E6FFFF", .8));
        k.Put("bubble", (120, 260, 1), (132, 222, .6), (952, 560, 1), (940, 520, .6), (124, 840, 1), (960, 1090, .9), (950, 1050, .5));
        FieldKit.End(k, path, "#14306E", .5);
    }

    /// <summary>Draws Pearl Vault: a floor of mother-of-pearl, with gold and giant shells along the walls.</summary>
    public static void Vault(string path)
    {
        const string ground = "#81599C";
        var k = FieldKit.Begin("Hb", "#47306A", 282, ground, "#9169AB", "#6D458A");
        FieldKit.Road(k, "#694A84", "#96507F", "#C48CA8", "#D19DB2", 67);
        // A large scallop in the floor.
        k.Inner(() =>
        {
            string rays = "";
            for (int i = -5; i <= 5; i++)
            {
                double a = i * .235;
                rays += $"M540 1080L{N(540 + Math.Sin(a) * 330)} {N(1080 - Math.Cos(a) * 640)}";
            }
            string fan = "";
            for (int i = -5; i < 5; i++)
            {
                double a = i * .235;
                double b = a + .235;
                fan += (i == -5 ? $"M540 1080L{N(540 + Math.Sin(a) * 330)} {N(1080 - Math.Cos(a) * 640)}" : "") + $"A46 50 0 0 1 {N(540 + Math.Sin(b) * 330)} {N(1080 - Math.Cos(b) * 640)}";
            }
            k.Flat(fan + "Z", "#D9A6BA").Stroke(rays, 9, "#EBC8D2").Stroke(fan + "Z", 9, "#EBC8D2").Flat(Oval(540, 1096, 60, 44), "#EBC8D2").Flat(Oval(540, 1092, 46, 34), "#D7A9C0");
            k.Flat(Oval(300, 260, 110, 26) + Oval(790, 1290, 110, 26), "#B3A2C0", .5).Flat(Oval(800, 230, 100, 22) + Oval(290, 1250, 110, 24), "#C89C93", .6);
        });
        k.Part("coin", () => k.Flat(Oval(0, 2, 10, 7), "#B98A5E").Flat(Oval(0, 0, 10, 7), "#CB8427")).Part("pearl", () => k.Flat(Oval(0, 2, 8), "#915088").Flat(Oval(0, 0, 8), "#E2BACC"));
        FieldKit.Rim(k, "coin", 60);
        FieldKit.Rim(k, "pearl", 26);
        FieldKit.Specks(k, 18, "#DDB0C5", "#A26690");
        k.Calm(
            ground,
            .08,
            () =>
            {
                k.Part(
                    "clam",
                    () =>
                        k.Halo(0, -50, 86, "#FFF6EA", .14, 3)
                            .Shadow(62, 14)
                            .Form(
                                "M-56 -44Q-66 -84 -40 -100Q-30 -122 -8 -116Q12 -128 28 -112Q52 -108 54 -84Q66 -64 56 -44Z",
                                "#F2A8B4",
                                9,
                                4,
                                StrokeS("M0 -40V-120M0 -40L-34 -104M0 -40L34 -106M0 -40L-56 -76M0 -40L58 -76", 5, "#C9788E"),
                                6
                            )
                            .Form(Curve("-60,-44! 0,-30 60,-44! 50,-8 20,4 -20,4 -50,-8"), "#F6BCC2", 9, 3, StrokeS("M0 10V-30M-20 10L-32 -34M20 10L32 -34", 5, "#C9788E"), 6)
                            .Form(Oval(0, -50, 21), "#FFFBF6", 6, 0, FlatS(Oval(-7, -57, 6), "#FFFFFF"), 5)
                );
                k.Part(
                    "hoard",
                    () =>
                        k.Shadow(58, 13)
                            .Form(
                                Curve("-56,0! -44,-26 -18,-50 4,-58 28,-44 56,0! 0,6"),
                                "#EFC25E",
                                9,
                                4,
                                FlatS(Oval(-24, -16, 11, 7) + Oval(6, -34, 11, 7) + Oval(24, -12, 11, 7) + Oval(-6, -10, 9, 6), "#FFE7A0"),
                                6
                            )
                            .Form(Sym("0,-84! 14,-68! 0,-46!", true), "#6FD8D0", 3, 2, "", 5)
                            .Form(Oval(-30, -34, 9), "#FFF8F4", 3, 0, "", 4)
                );
                k.Part(
                    "chest",
                    () =>
                        k.Shadow(50, 12)
                            .Form(Curve("-38,-44! -20,-62 16,-62 38,-44!"), "#FFD870", 0, 0, FlatS(Oval(-14, -54, 8) + Oval(12, -54, 8), "#FFF8F4"), 5)
                            .Form(Box(-46, -46, 92, 46, 5), "#6F9FB8", 8, 3, StrokeS("M-28 -46V0M28 -46V0", 8, "#EFC25E"), 6)
                            .Form("M-44 -68Q-50 -106 0 -108Q50 -106 44 -68Z", "#7FB0C6", 6, 3, StrokeS("M-26 -110V-64M26 -110V-64", 8, "#EFC25E"), 6)
                            .Form(Box(-9, -42, 18, 20, 4), "#FFE08A", 2, 0, "", 5)
                );
                k.Part(
                    "guard",
                    () =>
                        k.Shadow(38, 10)
                            .Form(Box(-32, -26, 64, 28, 5), "#CDBCE0", 5, 2, "", 6)
                            .Stroke("M34 -20V-160M20 -160V-142Q34 -126 48 -142V-160", 13)
                            .Stroke("M34 -20V-160M20 -160V-142Q34 -126 48 -142V-160", 5, "#EFC25E")
                            .Form(Curve("-22,-26! -28,-70 -20,-98 0,-104 20,-98 28,-70 22,-26!"), "#B7A6D6", 8, 3, "", 6)
                            .Form(Curve("-22,-96! -24,-128 0,-146 24,-128 22,-96! 0,-88"), "#EFC25E", 6, 3, StrokeS("M-14 -112H14", 7, "#47306A"), 6)
                );
                k.Part("urn", () => Scenery.Urn(k, "#E0A46E", "#FFE6B8", "#F0BC84"));
                k.Part("coral", () => Tree(k, "#F08AA0"));
            }
        );
        FieldKit.Sides(
            k,
            "clam:48 +urn:100*.7 guard:54 hoard:44 chest:56 coral:40 clam:46*1.05 hoard:60 +urn:20 guard:56 chest:50",
            "hoard:46 guard:54 clam:46 urn:78 +coral:28*.9 chest:52 hoard:44 +urn:98*.7 clam:48*1.05 guard:54 coral:44"
        );
        FieldKit.End(k, path, "#4A2A86", .44);
    }
}

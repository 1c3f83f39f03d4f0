using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 2, Pumpkin Hollow: a farm around a giant pumpkin, at dusk.</summary>
static class Pumpkins
{
    const string L = "#4E2A44";
    const string Orange = "#F58A2E";
    const string Wood = "#A8643E";
    const string Cream = "#FFE7C0";
    const string Glow = "#FFE066";
    const string Red = "#D9503F";

    public static void City(string path)
    {
        var k = new Stage("b", L, 5);
        k.Fade("s", "#6A4AA8", "#FFD98A", 1, 1, "#F58A6A", .52).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 700, 1200, "#FFE9A0", .1, 16, .04, .16).Halo(540, 600, 430, "#FFE08A", .16, 4).Flat(Oval(540, 600, 250), "#FFE9A8", .9).Flat(Oval(540, 600, 222), "#FFF4CC"));
        foreach (var (x, y, s) in new[] { (90.0, 330.0, .9), (960, 260, 1), (250, 210, .55), (1030, 560, .8), (40, 600, .7) })
            k.Cloud(x, y, s, "#FFB48C", "#D9789A", .85);
        k.Flat(Curve("-40,1100! -40,740 120,690 300,760 520,700 760,770 960,690 1120,740! 1120,1100!"), "#C9728A");
        k.Flat(Curve("-40,1100! -40,850 200,790 420,850 700,800 900,850 1120,790! 1120,1100!"), "#A85E72");
        k.Flat(Curve("-40,1960! -40,960 200,910 540,960 880,910 1120,950! 1120,1960!"), "#B98A48");
        // Furrows with rows of small pumpkins.
        k.Stroke("M-20 1010Q120 950 300 950M-20 1060Q130 990 330 980M1100 1010Q960 950 780 950M1100 1060Q950 990 750 980", 9, "#96683A", .8);
        k.Part("dot", () => k.Flat(Oval(0, -7, 11, 8), "#F58A2E").Flat(Oval(-3, -9, 5, 4), "#FFB45E").Stroke("M0 -14v-5", 3, "#5E7A3A"));
        k.Put("dot", (24, 996, 1), (84, 974, .9), (150, 958, .8), (214, 950, .7), (1056, 996, 1), (996, 974, .9), (930, 958, .8), (866, 950, .7));

        k.Inner(() =>
        {
            k.Flat(Oval(550, 1044, 430, 30), Scenery.Shade, .22);
            k.At(0, -44, 1, () => Windmill(k));
            Giant(k);
            Barns(k);
        });

        Scenery.Road(k, "#8E6434", "#E8C48A", "#D2A468", "#B98650", "#F5DCA8");
        k.Part("tree", () => Scenery.Tree(k, "#E8783A", "#7A4A44"));
        k.Part("bush", () => Scenery.Bush(k, "#C9A03E"));
        k.Part("pump", () => Scenery.Pumpkin(k, Orange, 6));
        k.Part("tuft", () => Scenery.Tuft(k, "#8E7238"));
        k.Put("tree", (60, 1110, 1.2), (1030, 1106, 1.2));
        k.Inner(() =>
        {
            k.At(128, 1216, 1, () => Scenery.House(k, 196, 108, "#E2B04A", Cream, Wood, Glow));
            k.At(954, 1216, 1, () => Scenery.House(k, 196, 108, "#B5566E", Cream, Wood, Glow), true);
        });
        k.Put("pump", (246, 1224, 1.1), (284, 1232, .7), (838, 1226, 1.2), (796, 1234, .7));
        k.Put("bush", (4, 1240, .8), (1080, 1240, .8));
        Scenery.Scatter(k, 34, "tuft", "dot");
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string ground = "#B88B3B";
        var k = FieldKit.Begin("B", "#6B4632", 12, ground, "#C79B49", "#A97925");
        string rows = "";
        for (int y = 90; y < 1480; y += 62)
            rows += $"M-20 {y}q70 -16 150 -4M1100 {y + 26}q-70 -16 -150 -4";
        k.Stroke(rows, 13, "#A07A46", .7);
        FieldKit.Road(k, "#96723F", "#662E29", "#94645E", "#A37978", 21);
        k.Stroke("M360 -20Q400 330 350 640T384 1260T360 1960M690 -20Q730 330 680 640T714 1260T690 1960", 26, "#845049", .5);
        string straw = "";
        for (int i = 0; i < 60; i++)
            straw += $"M{N(k.R(180, 880))} {N(k.R(60, 1480))}l{N(k.R(-20, 20))} {N(k.R(4, 12))}";
        k.Stroke(straw, 4, "#78412E", .7);
        FieldKit.Specks(k, 26, "#AF8A90", "#76413A");
        k.Part("tuft", () => Scenery.Tuft(k, "#96783C"));
        FieldKit.Rim(k, "tuft", 36);
        k.Leaf("rust", "#D9783A").Leaf("gold", "#E3AE4A");
        k.Inner(() => k.Drift("rust", 100, 1.4).Drift("gold", 70, 1.3));
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part("pump", () => Scenery.Pumpkin(k, "#E88A38", 5));
                k.Part("hay", () => Scenery.Hay(k, "#E6BE62"));
                k.Part("tree", () => Scenery.Tree(k, "#D97E44", "#7A5448"));
                k.Part("fence", () => Scenery.Fence(k, "#A8744E"));
                k.Part("bush", () => Scenery.Bush(k, "#C29A44"));
                k.Part("lamp", () => Scenery.Lamp(k, "#6E5468", "#FFD66A"));
                k.Part("scare", () => Scarecrow(k));
                k.Part(
                    "crate",
                    () =>
                    {
                        k.At(-14, -46, .8, () => Scenery.Pumpkin(k, "#E88A38", 6));
                        k.At(16, -44, .7, () => Scenery.Pumpkin(k, "#E88A38", 6));
                        k.Form(Poly("-44,-48 44,-48 38,0 -38,0"), "#B98356", 5, 2, StrokeS("M-50 -25H50", 4, "#8A5A40"), 6);
                    }
                );
            }
        );
        FieldKit.Sides(
            k,
            "tree:22*1.1 +pump:92*.7 scare:62 pump:34*1.3 +pump:88*.9 lamp:96*.9 hay:38 fence:56 +pump:40 scare:50 pump:86 +pump:36*1.4 tree:24 crate:62 bush:28",
            "hay:36 +pump:100*.7 fence:52 pump:78*1.1 +pump:34*.9 tree:20*1.1 crate:64 lamp:92*.9 +bush:24 pump:40*1.4 +pump:90*.8 scare:56 fence:50 hay:40 +pump:102*.8 tree:20"
        );
        FieldKit.End(k, path, "#4A2C66", .4);
    }

    static void Scarecrow(Stage k) =>
        k.Shadow(30, 8)
            .Form(Box(-5, -90, 10, 90, 3), "#9A6C4C", 3, 1, "", 5)
            .Form(Poly("-50,-92 50,-92 54,-72 26,-70 30,-34 16,-42 4,-30 -10,-42 -26,-32 -26,-70 -54,-72"), "#7F8FB0", 6, 3, StrokeS("M-10 -60h12v12", 4, "#E0A050"), 5)
            .Form(Oval(0, -108, 23, 21), "#E8903E", 5, 2, "", 5)
            .Flat(Poly("-12,-112 -4,-112 -8,-104") + Poly("6,-112 14,-112 10,-104"), k.Edge)
            .Stroke("M-8 -98q8 6 18 0", 3.5)
            .Form(Curve("-34,-120! 0,-128 34,-120! 16,-130! 8,-158! -14,-154! -16,-130!"), "#A07A50", 5, 2, "", 5);

    static void Windmill(Stage k)
    {
        k.Form(
            Curve("484,440! 596,440! 640,700! 440,700!"),
            Cream,
            0,
            5,
            FlatS(Poly("566,420 680,420 680,770 594,770"), Dark(Cream), .8) + StrokeS("M440 540H640M430 640H650M540 540V760", 13, Wood),
            8
        );
        k.At(
            540,
            446,
            1,
            () =>
                k.Form(
                    Curve("0,-96! 46,-74 74,-30 84,6! 40,16 0,18 -40,16 -84,6! -74,-30 -46,-74"),
                    Red,
                    12,
                    5,
                    StrokeS("M-90 -14q20 14 40 0t40 0t40 0t40 0t40 0M-70 -46q18 12 35 0t35 0t35 0t35 0", 4.5, Dark(Red)),
                    8
                )
        );
        k.Part("win", () => Scenery.Window(k, Glow, 38, 54));
        k.Put("win", 540, 596, .9);
        // The sails, with a lattice on one side of each arm.
        k.At(
            540,
            436,
            1,
            () =>
                k.Moving(
                    "sails",
                    "Turns",
                    236,
                    () =>
                    {
                        k.Part(
                            "sail",
                            () =>
                                k.Form(Box(6, -216, 62, 166, 5), "#FFF1D4", 0, 0, StrokeS("M6 -176h70M6 -134h70M6 -92h70M37 -220v180", 5, "#D9AE86"), 6)
                                    .Form(Box(-7, -226, 14, 230, 5), Wood, 3, 0, "", 6)
                        );
                        for (int i = 0; i < 4; i++)
                            k.Put("sail", 0, 0, 1, false, 22 + i * 90);
                        k.Form(Oval(0, 0, 20), "#FFC93C", 6, 3);
                    }
                )
        );
    }

    /// <summary>Draws the giant pumpkin. Its eyes are windows and its mouth is the gate.</summary>
    static void Giant(Stage k)
    {
        k.Stroke("M520 658q-16 -40 -70 -44M566 658q30 -34 64 -20q26 14 14 34", 20).Stroke("M520 658q-16 -40 -70 -44M566 658q30 -34 64 -20q26 14 14 34", 9, "#7FA048");
        foreach (var (x, rx, ry, c) in new[] { (-222.0, 118.0, 186.0, "#DE7426"), (222, 118, 186, "#DE7426"), (-128, 130, 208, "#EC8028"), (128, 130, 208, "#EC8028"), (0, 132, 218, Orange) })
            k.Form(Oval(540 + x, 846, rx, ry), c, 18, 8, "", 8);
        k.Form(Curve("470,660! 500,632 540,642 580,632 614,660! 590,678 566,664! 540,694 516,664! 490,680"), "#7FA048", 6, 3);
        k.Part("eye", () => k.Form(Curve("-60,20! -14,-58! 56,38! 0,42"), Glow, 0, 0, FlatS(Curve("-70,12! 0,30 70,24! 70,60! -70,60!"), "#F5A83A", .8), 10));
        k.Put("eye", 420, 782);
        k.Put("eye", 660, 782, 1, true);
        // The mouth, with teeth above the door.
        k.Form(Curve("366,858! 440,896 540,906 640,896 714,858! 710,950 670,1010 630,1046! 450,1046! 410,1010 370,950"), "#FFC548", 0, 0, FlatS("M360 990H720V1060H360Z", "#F28A32", .6), 9);
        k.Form(Poly("420,886 470,900 464,944 426,934"), Orange, 5, 0).Form(Poly("610,900 660,886 654,934 616,944"), Orange, 5, 0);
        k.Form(Curve("482,1046! 482,976 540,944 598,976 598,1046!"), "#7A4630", 0, 0, StrokeS("M512 930V1050M540 930V1050M568 930V1050", 4, "#542C28") + StrokeS("M470 1008H610", 10, "#8A8CA0"), 8)
            .Flat(Oval(528, 1026, 6) + Oval(552, 1026, 6), "#FFC93C");
    }

    static void Barns(Stage k)
    {
        void Barn()
        {
            k.Form(Poly("-104,0 -104,-150 -70,-214 0,-250 70,-214 104,-150 104,0"), Red, 10, 0, StrokeS("M-72 -240V0M-36 -250V0M0 -260V0M36 -250V0M72 -240V0", 4, Dark(Red)), 8);
            k.Stroke(Poly("-120,-138 -80,-224 0,-266 80,-224 120,-138", false), 26).Stroke(Poly("-120,-138 -80,-224 0,-266 80,-224 120,-138", false), 13, "#FFE7C0");
            k.Form(Box(-46, -100, 92, 100, 4), "#8E3440", 0, 0, StrokeS("M-46 -100L46 0M46 -100L-46 0", 9, Cream))
                .Stroke("M-46 -100H46V0M-46 -100V0", 8, Cream)
                .Form(Oval(0, -168, 24), Glow, 0, 0, StrokeS("M0 -200v60M-30 -168h60", 5, L));
        }
        void Silo()
        {
            k.Form(Box(-50, -270, 100, 274, 5), "#D8CBE0", 9, 4, FlatS("M16 -280H60V10H16Z", Dark("#D8CBE0"), .7) + StrokeS("M-60 -210H60M-60 -150H60M-60 -90H60M-60 -30H60", 5, "#A79ABC"), 8);
            k.Form(Curve("-60,-266! -50,-326 0,-350 50,-326 60,-266!"), "#7E6AB8", 10, 5, StrokeS("M0 -356q-30 40 -30 90M0 -356q30 40 30 90", 4, Dark("#7E6AB8")), 8)
                .Form(Oval(0, -352, 9), "#FFC93C", 0, 0);
        }
        k.At(166, 1046, 1, Silo);
        k.At(914, 1046, 1, Silo);
        k.At(248, 1064, .84, Barn);
        k.At(832, 1064, .84, Barn);
    }

    /// <summary>Draws Pumpkin Patch: giant pumpkins in the morning mist, with hands growing between them.</summary>
    public static void Patch(string path)
    {
        const string ground = "#6D884D";
        var k = FieldKit.Begin("Ba", "#4A4A44", 221, ground, "#809A5E", "#5A7740");
        FieldKit.Road(k, "#64794F", "#54392C", "#86705E", "#958270", 23);
        // Furrows across the field, and molehills.
        k.Inner(() =>
        {
            string rows = "";
            for (int y = 60; y < 1940; y += 66)
                rows += $"M{N(k.R(180, 240))} {y}q{N(k.R(140, 180))} {N(k.R(10, 22))} {N(k.R(300, 340))} 2t{N(k.R(280, 330))} 0";
            k.Stroke(rows, 10, "#735A4A", .55);
            foreach (var (x, y) in new[] { (330, 360), (760, 240), (640, 620), (290, 860), (790, 980), (480, 1180) })
                k.Flat(Curve($"{x - 46},{y + 8} {x - 24},{y - 16} {x + 4},{y - 22} {x + 30},{y - 12} {x + 46},{y + 8} {x},{y + 16}"), "#6E5544").Flat(Oval(x, y - 12, 17, 6), "#543B2E");
        });
        FieldKit.Specks(k, 30, "#A29280", "#634A3B");
        k.Part(
            "vine",
            () => k.Stroke("M-34 4Q-10 -18 4 0T36 -4q14 -10 6 -18t-14 2", 6, "#5E7A48").Flat(Curve("-14,-4! -30,-20 -18,-34 -2,-26 4,-10!") + Curve("16,0! 10,-20 26,-28 36,-16 30,-2!"), "#6F8F54")
        );
        FieldKit.Rim(k, "vine", 46);
        k.Puddles("#A3B3AE", "#6B5848", (320, 380, 84), (760, 640, 92), (330, 960, 78), (740, 1230, 88));
        k.Calm(
            ground,
            .14,
            () =>
            {
                k.Part("giant", () => k.At(0, 0, 1.9, () => Scenery.Pumpkin(k, "#EE8E3C", 3.4)));
                k.Part("pump", () => Scenery.Pumpkin(k, "#F0A04A", 5));
                k.Part(
                    "leaf",
                    () =>
                        k.Shadow(44, 10)
                            .Form(
                                Curve("0,0! -44,-14 -52,-44 -28,-48! -30,-74 -4,-84 6,-62! 30,-80 52,-56 36,-38! 56,-24 40,-4"),
                                "#7FA25C",
                                6,
                                3,
                                StrokeS("M0 0Q0 -30 4 -60M0 -8L-34 -34M2 -10L36 -34", 4, "#56743F"),
                                6
                            )
                );
                k.Part(
                    "hand",
                    () =>
                        k.Flat(Oval(0, 2, 42, 12), "#6F5E54")
                            .Form(Curve("-14,0! -16,-34 -34,-52 -28,-62 -12,-52! -16,-80 -6,-84 0,-58! 4,-88 16,-86 12,-56! 26,-72 34,-64 18,-38 14,0!"), "#A2C05C", 6, 3, "", 5)
                            .Flat(Curve("-30,2! -14,-10 0,-4 14,-10 32,2! 0,12"), "#8A766A")
                );
                k.Part(
                    "crow",
                    () =>
                        k.Shadow(24, 7)
                            .Form(Curve("-38,-18! -10,-30 4,-52 20,-58 32,-46 26,-22 8,-6 -12,-8"), "#6A668A", 6, 2, "", 5)
                            .Form(Poly("30,-50 48,-42 29,-39"), "#E8A850", 0, 0, "", 4)
                            .Flat(Oval(21, -47, 3.5), "#FFF6D8")
                            .Stroke("M2 -6v7M12 -8v8", 4)
                );
                k.Part(
                    "barrow",
                    () =>
                        k.Shadow(58, 12)
                            .Stroke("M-60 -46L34 -14M-34 -20v18", 12)
                            .Stroke("M-60 -46L34 -14M-34 -20v18", 5, "#A8744E")
                            .At(-14, -46, .74, () => Scenery.Pumpkin(k, "#F0A04A", 6))
                            .At(24, -48, .62, () => Scenery.Pumpkin(k, "#EE8E3C", 6))
                            .Form(Poly("-48,-54 54,-54 36,-16 -26,-16"), "#7FA0A8", 6, 2, "", 6)
                            .Form(Oval(42, -14, 15), "#8A6A58", 3, 0, "", 5)
                );
            }
        );
        FieldKit.Sides(
            k,
            "giant:30 +pump:98*.7 leaf:60 hand:72 giant:14*1.1 +leaf:92*.8 crow:60 barrow:54 +pump:20 giant:46*.9 leaf:34 +hand:92*.8 pump:50*1.2",
            "leaf:50 giant:24*1.1 +pump:100*.7 hand:66 barrow:50 leaf:36 +crow:86*.9 giant:40 pump:30*1.3 +leaf:84*.8 giant:16*1.1 hand:70"
        );
        k.Mist("#F0F0E6", .3, 12);
        FieldKit.End(k, path, "#DCE4DC", .62);
    }

    /// <summary>Draws Harvest Fair: stalls, bunting and lamps at night.</summary>
    public static void Fair(string path)
    {
        const string ground = "#615694";
        var k = FieldKit.Begin("Bb", "#3E2C5A", 222, ground, "#7166A3", "#504482");
        FieldKit.Road(k, "#544A7C", "#622E66", "#9B6A82", "#AD8090", 27);
        k.Pools("#FFD890", 230, 240, .12, 150, 130);
        FieldKit.Paving(k, "#AE8597", "#835273", (330, 240, 8), (720, 470, 8), (400, 760, 8), (760, 1000, 8), (360, 1260, 8));
        k.Part("bit", () => k.Flat(Box(-6, -3, 12, 6, 2), "#B42C4D")).Part("bot", () => k.Flat(Oval(0, 0, 5, 4), "#C1A587"));
        k.Inner(() => k.Drift("bit", 44).Drift("bot", 44));
        k.Calm(
            ground,
            .1,
            () =>
            {
                void Stall(string name, string c, string wall, Action goods) =>
                    k.Part(
                        name,
                        () =>
                        {
                            k.Halo(0, -70, 100, "#FFD890", .1, 3)
                                .Shadow(66, 14)
                                .Form(Box(-52, -124, 104, 124, 4), wall, 0, 0, FlatS("M-60 -130H60V-66H-60Z", "#FFDF9A", .9), 6)
                                .At(0, -50, 1, goods)
                                .Form(Box(-60, -52, 120, 52, 5), "#B9805A", 7, 3, StrokeS("M-30 -60V0M0 -60V0M30 -60V0", 4, "#8A5A48"), 6);
                            string d = "M-56 -160H56L72 -108";
                            for (int i = 0; i < 6; i++)
                                d += "a12 12 0 0 1 -24 0";
                            k.Form(d + "Z", "#FFF3E0", 0, 3, FlatS(Poly("-40,-162 -20,-162 -24,-90 -48,-90") + Poly("0,-162 20,-162 24,-90 0,-90") + Poly("40,-162 60,-162 80,-90 48,-90"), c), 6);
                        }
                    );
                Stall(
                    "stall",
                    "#E0604E",
                    "#8A5468",
                    () =>
                    {
                        foreach (double x in new[] { -34.0, 0, 34 })
                            k.At(x, 0, .6, () => Scenery.Pumpkin(k, "#F0943E", 7));
                    }
                );
                Stall(
                    "bakery",
                    "#5F8FD0",
                    "#6A5A88",
                    () =>
                    {
                        foreach (double x in new[] { -32.0, 2, 34 })
                            k.Form(Curve($"{x - 15},0! {x - 12},-18 {x},-26 {x + 12},-18 {x + 15},0!"), "#E3A860", 4, 2, "", 5);
                    }
                );
                k.Part("pole", () => k.Shadow(16, 5).Form(Box(-5, -150, 10, 150, 3), "#C98A5E", 2, 1, "", 5).Halo(0, -158, 60, "#FFE08A", .16, 3).Form(Oval(0, -158, 15, 18), "#FFE08A", 4, 0, "", 5));
                k.Part(
                    "prize",
                    () =>
                        k.Shadow(46, 12)
                            .Form(Box(-44, -34, 88, 34, 5), "#E8E0F0", 5, 2, FlatS(Poly("-8,-30 8,-30 8,-6 -8,-6"), "#FFC93C"), 5)
                            .At(0, -34, 1.25, () => Scenery.Pumpkin(k, "#F58E34", 5))
                            .Form(Oval(0, -62, 13), "#5F8FD0", 3, 1, "", 4)
                            .Flat(Oval(0, -62, 6), "#FFF3E0")
                );
                k.Part(
                    "drum",
                    () =>
                        k.Shadow(36, 9)
                            .Form(Box(-32, -52, 64, 50, 8), "#D9584E", 6, 2, StrokeS("M-32 -44L-16 -10L0 -44L16 -10L32 -44", 4, "#FFE08A"), 5)
                            .Form(Oval(0, -52, 32, 10), "#FFF3E0", 0, 0, "", 5)
                            .Stroke("M-20 -60L14 -76M20 -58L-4 -80", 6, "#E3B47A")
                );
                k.Part("hay", () => Scenery.Hay(k, "#E6BE62"));
            }
        );
        FieldKit.Sides(
            k,
            "stall:34 hay:40 +drum:92*.8 bakery:30 prize:58 stall:36 drum:70 +hay:22*.9 bakery:32 prize:60",
            "drum:64 bakery:32 prize:58 stall:34 hay:46 bakery:30 +drum:100*.7 stall:34 prize:54"
        );
        // Bunting between the poles.
        k.Inner(() =>
        {
            string cord = "";
            string[] flags = ["", "", ""];
            for (int y = 10; y < 1400; y += 230)
                foreach (int s in new[] { 1, -1 })
                {
                    double x = s > 0 ? 122 : 958;
                    double y0 = y + (s > 0 ? 0 : 90) - 150;
                    cord += $"M{x} {y0}q{s * 46} 115 0 230";
                    for (int i = 1; i < 6; i++)
                    {
                        double t = i / 6.0;
                        double px = x + s * 92 * t * (1 - t);
                        double py = y0 + 230 * t;
                        flags[i % 3] += Poly($"{px},{py - 14} {px},{py + 14} {px + s * 25},{py + 3}");
                    }
                }
            k.Stroke(cord, 5).Flat(flags[0], "#E8705E").Flat(flags[1], "#F0CE78").Flat(flags[2], "#7FA8D8");
            for (int y = 10; y < 1560; y += 230)
            {
                k.Put("pole", 122, y);
                k.Put("pole", 958, y + 90);
            }
        });
        FieldKit.End(k, path, "#2A1E5E", .56);
    }
}

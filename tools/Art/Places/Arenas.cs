using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the battlefields outside the campaign: the boss arena, the endless road and the arena for duels.
/// </summary>
static class Arenas
{
    const string Glow = "#FFDF80";
    const string Red = "#DD5A50";
    const string Blue = "#4F86D8";

    /// <summary>Draws the boss arena: a pit of sand with monsters as spectators.</summary>
    public static void Boss(string path)
    {
        const string stands = "#746694";
        const string stone = "#A89DBE";
        const string sand = "#B98F6C";
        var k = new Stage("M", "#4A3A60", 101) { Ground = stands, Things = ["pillar", "fire", "skull", "bone"] };
        k.Flat("M0 0H1080V1920H0Z", stands);
        string steps = "";
        for (int i = 0; i < 3; i++)
            steps += $"M{14 + i * 34} 1940V{260 - i * 10}Q{14 + i * 34} {20 + i * 34} {280} {20 + i * 34}H800Q{1066 - i * 34} {20 + i * 34} {1066 - i * 34} {260 - i * 10}V1940";
        k.Stroke(steps, 5, "#6C6088");
        // The spectators.
        k.Calm(
            stands,
            .3,
            () =>
            {
                k.Part(
                    "fan",
                    () =>
                        k.Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#9A90B8", 5, 2, "", 4)
                            .Flat(Oval(-8, -8, 5, 6) + Oval(9, -8, 5, 6), "#F3E9C0")
                            .Flat(Oval(-7, -7, 2.5) + Oval(8, -7, 2.5), k.Edge)
                            .Stroke("M-8 6q8 5 16 0", 3)
                );
                k.Part(
                    "horn",
                    () =>
                        k.Flat(Curve("-18,-20! -34,-30 -30,-44! -22,-34 -10,-28!") + Curve("18,-20! 34,-30 30,-44! 22,-34 10,-28!"), "#D9CDB8")
                            .Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#8FA080", 5, 2, "", 4)
                            .Flat(Oval(-8, -8, 5, 6) + Oval(9, -8, 5, 6), "#F3E9C0")
                            .Flat(Oval(-7, -7, 2.5) + Oval(8, -7, 2.5), k.Edge)
                            .Stroke("M-9 8h18M-5 8v4M5 8v4", 3)
                );
                k.Part(
                    "ear",
                    () =>
                        k.Flat(Poly("-22,-14 -30,-42 -6,-26") + Poly("22,-14 30,-42 6,-26"), "#A88498")
                            .Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#B592A4", 5, 2, "", 4)
                            .Flat(Oval(0, -8, 9, 10), "#F3E9C0")
                            .Flat(Oval(1, -7, 4), k.Edge)
                            .Stroke("M-8 8q8 -5 16 0", 3)
                );
            }
        );
        string[] crowd = ["fan", "horn", "ear"];
        int n = 0;
        for (int x = 150; x < 940; x += 62)
            if (x < 300 || x > 780)
                k.Put(crowd[n++ * 5 % 3], x, 34 + n % 2 * 8, .9);
        for (int y = 110; y < 1420; y += 66)
        {
            k.Put(crowd[n * 7 % 3], 16 + n % 2 * 8, y, .95);
            k.Put(crowd[n++ * 5 % 3], 1064 - n % 2 * 8, y + 30, .95);
            if (y > 140)
            {
                k.Put(crowd[n * 3 % 3 + n % 2], 62, y + 34, .95);
                k.Put(crowd[n * 4 % 3], 1018, y + 4, .95);
            }
        }
        // The wall around the arena, and sand.
        string pit(double m) => $"M{92 + m} 1960V{300}Q{92 + m} {70 + m} {320} {70 + m}H760Q{988 - m} {70 + m} {988 - m} 300V1960Z";
        k.Form(
            pit(0),
            stone,
            0,
            0,
            StrokeS(
                string.Concat(Enumerable.Range(0, 28).Select(i => $"M80 {250 + i * 62}h60M940 {250 + i * 62}h60")) + string.Concat(Enumerable.Range(0, 9).Select(i => $"M{320 + i * 56} 60v60")),
                4,
                "#8A7FA4"
            ),
            7
        );
        k.Flat(pit(30), "#8A7C8E")
            .Flat(pit(36), "#9E7352")
            .Flat($"M150 1960V330Q150 150 340 150H740Q930 150 930 330V1960Z", sand)
            .Flat("M290 1960V430Q290 290 420 290H660Q790 290 790 430V1960Z", "#C69F7D", .6);
        // A ring and an emblem in the sand, with scratches around them.
        k.Stroke(Oval(540, 720, 350, 330), 22, "#A77B57").Stroke(Oval(540, 720, 306, 288), 5, "#A77B57");
        string teeth = "";
        for (int i = 0; i < 16; i++)
        {
            double a = i * Math.PI / 8;
            string P(double r, double b) => $"{540 + Math.Cos(b) * r * 1.03},{720 + Math.Sin(b) * r * .97}";
            teeth += Poly($"{P(300, a - .06)} {P(268, a)} {P(300, a + .06)}");
        }
        k.Flat(teeth, "#A77B57");
        k.At(
            540,
            730,
            1,
            () =>
                k.Flat(Curve("-84,-50! -150,-76 -172,-156! -116,-112 -60,-98 0,-106 60,-98 116,-112 172,-156! 150,-76 84,-50! 92,6 60,40! 56,92! -56,92! -60,40! -92,6"), "#AC815C")
                    .Flat(Oval(-38, -10, 24, 28) + Oval(38, -10, 24, 28) + Poly("0,18 14,44 -14,44"), "#BF9776")
                    .Stroke("M-28 66V90M0 66V90M28 66V90", 7, "#BF9776")
        );
        k.Stroke("M236 1130l60 90M262 1120l60 90M288 1110l60 90M740 370l56 70M764 360l56 70M788 350l56 70M700 1190l-40 60 30 40M330 420l40 30 -10 40", 7, "#9E704D", .9);
        FieldKit.Specks(k, 34, "#D5B192", "#996B49");
        // The gate for the boss.
        k.Form(Curve("372,262! 372,120 540,20 708,120 708,262!"), stone, 10, 5, "", 8)
            .Form(
                Curve("412,262! 412,140 540,66 668,140 668,262!"),
                "#54446A",
                0,
                0,
                StrokeS("M470 60V220M540 40V220M610 60V220M400 150H680", 12, "#8A7FA4") + FlatS("M400 236H680V270H400Z", "#3A2C52", .5),
                8
            );
        k.Form(Poly("420,262 442,214 464,262") + Poly("616,262 638,214 660,262"), "#EFE3CF", 0, 0, "", 6);
        k.Calm(
            stone,
            .12,
            () =>
            {
                k.Part("fire", () => Scenery.Brazier(k));
                k.Part("skull", () => Scenery.Skull(k));
                k.Part("flag", () => Scenery.Banner(k, Red, 54, 120));
                k.Part("bone", () => k.Stroke("M-22 0L22 -10", 17).Stroke("M-22 0L22 -10", 7, "#EFE3CF").Flat(Oval(-24, -6, 7) + Oval(-24, 5, 7) + Oval(24, -16, 7) + Oval(26, -5, 7), "#EFE3CF"));
                k.Part(
                    "pillar",
                    () =>
                        k.Shadow(40, 10)
                            .Form(Poly("-22,0 -18,-128 18,-128 22,0"), "#B5AACB", 7, 3, StrokeS("M-30 -96H30M-30 -60H30", 5, "#8A7FA4"), 6)
                            .Form(Box(-28, -142, 56, 22, 6), "#CFC5DE", 4, 0, "", 6)
                            .Form(Box(-28, -14, 56, 18, 5), "#CFC5DE", 4, 0, "", 6)
                            .Stroke("M-14 -84q14 16 28 0", 12)
                            .Stroke("M-14 -84q14 16 28 0", 5, "#8288A8")
                );
            }
        );
        for (int i = 0; i < 6; i++)
        {
            string what = i % 2 == 0 ? "pillar" : "fire";
            double y = 400 + i * 178;
            k.Put(what, 108, y, .95);
            k.Put(what, 972, y, .95);
        }
        k.Put("flag", (276, 112, .9), (804, 112, .9));
        k.Put("skull", (170, 640, .7), (914, 900, -.7), (176, 1240, .7));
        k.Put("bone", (184, 668, .8), (900, 520, .8), (896, 1180, .8), (186, 900, .7));
        FieldKit.End(k, path, "#33205A", .44);
    }

    /// <summary>Draws the endless road: a long road at night with lamps.</summary>
    public static void Endless(string path)
    {
        const string ground = "#5F7A99";
        var k = FieldKit.Begin("N", "#3A4468", 102, ground, "#6F8BA7", "#526D8B");
        FieldKit.Road(k, "#566C8C", "#42477E", "#737BA8", "#828BB4", 91);
        k.Stroke("M372 -20Q340 300 380 620T360 1240T390 1960M700 -20Q668 300 708 620T688 1240T718 1960", 26, "#646D9D", .7);
        // Lamp light on the road.
        k.Pools("#FFE6B0", 210, 230, .13, 150, 196);
        FieldKit.Paving(k, "#8890B9", "#575D91", (540, 200, 7), (300, 520, 7), (770, 700, 8), (440, 960, 7), (720, 1240, 8));
        FieldKit.Specks(k, 40, "#9EA6C9", "#596092");
        k.Part("tuft", () => Scenery.Tuft(k, "#587090"));
        FieldKit.Rim(k, "tuft", 40);
        k.Calm(
            ground,
            .2,
            () =>
            {
                k.Part(
                    "lamp",
                    () =>
                    {
                        k.Halo(0, -150, 90, Glow, .14, 3);
                        Scenery.Lamp(k, "#4F5884", Glow, 150);
                    }
                );
                k.Part("tree", () => Scenery.Tree(k, "#5E8E9E", "#6E6488"));
                k.Part("pine", () => Scenery.Pine(k, "#52869A", null, 6));
                k.Part("bush", () => Scenery.Bush(k, "#6494A0"));
                k.Part("fence", () => Scenery.Fence(k, "#8A86A8"));
                k.Part("grave", () => Scenery.Grave(k, "#A6AAC6"));
                k.Part("mile", () => k.Shadow(30, 9).Form(Curve("-24,0! -24,-52 0,-72 24,-52 24,0!"), "#B9BDD6", 6, 3, "", 5).Stroke("M-10 -44l10 8 10 -8M-10 -30l10 8 10 -8", 6, "#7F86AC"));
                k.Part(
                    "sign",
                    () =>
                        k.Shadow(24, 8)
                            .Form(Box(-6, -116, 12, 116, 3), "#8E7F98", 3, 1, "", 5)
                            .Form(Poly("-40,-116 26,-116 42,-101 26,-86 -40,-86"), "#A897A8", 4, 2, "", 5)
                            .Form(Poly("36,-80 -26,-80 -42,-65 -26,-50 36,-50"), "#A897A8", 4, 2, "", 5)
                );
            }
        );
        for (int i = 0; i < 6; i++)
            k.Put("lamp", i % 2 == 0 ? 104 : 976, 196 + i * 230, 1);
        FieldKit.Sides(
            k,
            "pine:24*1.1 mile:44 tree:18*1.1 fence:40 bush:36 pine:26*1.1 sign:46 tree:20 mile:40 bush:30 pine:24",
            "tree:20*1.1 sign:46 pine:26*1.1 bush:34 mile:44 tree:18 fence:40 pine:26*1.1 grave:40 bush:34 tree:20"
        );
        k.Part("fly", () => k.Halo(0, 0, 16, "#F3FFA8", .25, 2).Flat(Oval(0, 0, 4), "#FBFFD8"));
        for (int i = 0; i < 14; i++)
            k.Put("fly", i % 2 == 0 ? k.R(20, 150) : k.R(930, 1060), 100 + i * 92, k.R(.7, 1.1));
        FieldKit.End(k, path, "#1E2358", .56);
    }

    /// <summary>
    /// Draws the arena for duels, seen from above at an angle. The teams face each other, left and right of
    /// the chalk line.
    /// </summary>
    public static void Duel(string path)
    {
        const string lawn = "#5E9484";
        const string sand = "#D8BC90";
        const string kerb = "#B9B4C4";
        const string wood = "#C0905E";
        var k = FieldKit.Begin("P", "#4A3E58", 103, lawn, "#6FA593", "#4E8376");
        k.Part("tree", () => Scenery.Tree(k, "#5FA088"));
        k.Part("bush", () => Scenery.Bush(k, "#6FAE92"));
        k.Part("tuft", () => Scenery.Tuft(k, "#477A6E"));
        k.Part("bloom", () => k.Flat(Oval(-8, 0, 5) + Oval(6, -5, 5) + Oval(3, 7, 4), "#FFE9B8"));
        k.Part("hay", () => Scenery.Hay(k));
        k.Things = ["tree", "bush", "hay", "tuft", "bloom"];
        // Stripes of mown grass.
        string stripes = "";
        for (int i = 0; i < 13; i++)
            stripes += $"M-20 {i * 150}H1100V{i * 150 + 75}H-20Z";
        k.Flat(stripes, "#689E8C", .5);
        // The tents of both teams, behind the arena.
        k.Put("tree", (50, 236, 1.2), (180, 200, 1), (904, 200, 1), (1034, 236, 1.2), (440, 196, .9), (640, 196, .9), (540, 180, 1));
        k.At(214, 408, 1, () => Tent(k, Blue));
        k.At(866, 408, 1, () => Tent(k, Red), true);
        k.Part("post", () => k.Form(Box(-9, -86, 18, 92, 5), wood, 4, 2, "", 6));
        k.Inner(() => Court(k, sand, kerb));
        k.Calm(
            lawn,
            .1,
            () =>
            {
                void Rail(double x1, double x2, double y, int n)
                {
                    k.Stroke($"M{x1} {y - 62}H{x2}M{x1} {y - 30}H{x2}", 17).Stroke($"M{x1} {y - 62}H{x2}M{x1} {y - 30}H{x2}", 7, wood);
                    for (int i = 0; i <= n; i++)
                        k.Put("post", x1 + (x2 - x1) * i / n, y, 1);
                }
                Rail(130, 430, 452, 4);
                Rail(650, 950, 452, 4);
                // Objects along both sides.
                k.Part(
                    "dummy",
                    () =>
                        k.Shadow(34, 9)
                            .Form(Box(-6, -60, 12, 60, 3), "#A8764E", 3, 1, "", 5)
                            .Form(Box(-48, -104, 96, 13, 6), "#A8764E", 3, 1, "", 5)
                            .Form(Curve("-26,-112! 26,-112! 30,-80 20,-46! -20,-46! -30,-80"), "#E2C27E", 6, 3, StrokeS("M-34 -70H34", 6, "#B98A45"), 6)
                            .Form(Oval(0, -130, 22, 21), "#E2C27E", 5, 2, "", 6)
                            .Stroke("M-10 -136l8 8M-2 -136l-8 8M6 -136l8 8M14 -136l-8 8", 4)
                );
                k.Part(
                    "target",
                    () =>
                        k.Shadow(40, 9)
                            .Stroke("M-24 0L-8 -60M24 0L8 -60", 14)
                            .Stroke("M-24 0L-8 -60M24 0L8 -60", 6, "#A8764E")
                            .Form(Oval(0, -76, 40, 42), "#FFF3DC", 6, 0, FlatS(Oval(0, -76, 28, 30), "#E0604E") + FlatS(Oval(0, -76, 16, 17), "#FFF3DC") + FlatS(Oval(0, -76, 7, 8), "#E0604E"), 6)
                            .Stroke("M6 -78L40 -98", 6)
                            .Flat(Poly("36,-104 52,-108 44,-92"), "#7FA8E0")
                );
                k.Part(
                    "rack",
                    () =>
                    {
                        k.Shadow(50, 10).Stroke("M-30 -4L-26 -112M0 -4V-118M30 -4L26 -112", 13).Stroke("M-30 -4L-26 -112M0 -4V-118M30 -4L26 -112", 5, "#D9C4A0");
                        k.Form(Poly("-38,-106 -26,-138 -14,-106"), "#C9D8EC", 4, 2, "", 5)
                            .Form(Poly("-12,-112 0,-146 12,-112"), "#C9D8EC", 4, 2, "", 5)
                            .Form(Poly("14,-106 26,-138 38,-106"), "#C9D8EC", 4, 2, "", 5)
                            .Form(Box(-48, -56, 96, 14, 5), "#A8764E", 4, 2, "", 5)
                            .Form(Box(-48, -14, 96, 14, 5), "#A8764E", 4, 2, "", 5);
                    }
                );
                k.Part("barrel", () => Scenery.Barrel(k));
                k.Part("crate", () => Scenery.Crate(k));
                k.Part("fire", () => Scenery.Brazier(k));
            }
        );
        k.Part("blue", () => Scenery.Flag(k, Blue));
        k.Part("red", () => Scenery.Flag(k, Red));
        k.Put("rack", 470, 440, .8);
        k.Put("rack", 610, 440, .8, true);
        k.Put("fire", 84, 590, .9);
        k.Put("fire", 996, 590, .9, true);
        k.Put("target", 60, 750);
        k.Put("target", 1020, 750, 1, true);
        k.Put("dummy", 46, 920, .95);
        k.Put("dummy", 1034, 920, .95, true);
        k.Put("barrel", 34, 1040, .9);
        k.Put("barrel", 1046, 1040, .9);
        k.Put("crate", 26, 1120, .9);
        k.Put("crate", 1054, 1120, .9);
        k.Put("fire", 24, 1290, .95);
        k.Put("fire", 1056, 1290, .95, true);
        for (int i = 0; i < 3; i++)
        {
            k.Put("blue", 132 + i * 130, 404, 1.1);
            k.Put("red", 948 - i * 130, 404, 1.1, true);
        }
        Stands(k, wood);
        FieldKit.End(k, path, "#2E2A66", .34);
    }

    /// <summary>Draws the floor of the arena: worn sand within a stone edge, with a blue and a red side.</summary>
    static void Court(Stage k, string sand, string kerb)
    {
        const string line = "#FFF6DE";
        const string mark = "#B2946C";
        string joints = "";
        string tiles = "";
        string dots = "";
        string scars = "";
        k.Flat(Poly("100,446 980,446 1080,1466 0,1466"), "#3F6E66", .7).Form(Poly("112,428 968,428 1070,1436 10,1436"), kerb, 0, 0, "", 7);
        for (int i = 0; i < 17; i++)
        {
            double y = 450 + i * 58 + i * i * .3;
            double x = 110 - (y - 428) * .1;
            joints += $"M{N(x - 6)} {N(y)}h40M{N(1046 - x)} {N(y)}h40";
        }
        for (int i = 0; i < 16; i++)
            joints += $"M{140 + i * 54} 426v18M{60 + i * 64} 1408v30";
        k.Stroke(joints, 4, Dark(kerb));
        k.Form(
            Poly("134,444 946,444 1040,1406 40,1406"),
            sand,
            0,
            0,
            FlatS(Poly("120,430 540,430 540,1430 20,1430"), "#8FA9BC", .62)
                + FlatS(Poly("540,430 960,430 1060,1430 540,1430"), "#D98E78", .5)
                + FlatS(Poly("120,430 960,430 964,486 116,486"), "#5E4A60", .3),
            5
        );
        // Slabs that are visible where the sand is thin.
        for (int i = 0; i < 34; i++)
        {
            double t = k.R(0, 1);
            double y = 520 + t * 840;
            double x = k.R(170 - t * 70, 910 + t * 70);
            double w = 52 + t * 22;
            if (Math.Abs(x - 540) > 60)
                tiles += Box(x - w / 2, y, w, 24 + t * 12, 6);
        }
        k.Flat(tiles, "#FFF3D6", .16);
        k.Flat(Oval(330, 700, 150, 40) + Oval(300, 1120, 170, 48) + Oval(750, 700, 150, 40) + Oval(780, 1120, 170, 48), "#FFF3D6", .15);
        k.Stroke("M178 500H902L984 1350H96Z", 6, line, .45).Stroke("M540 446V1404", 12, line, .8);
        // The emblem of the arena.
        k.Flat(Oval(540, 900, 150, 110), mark, .8)
            .Form(Oval(540, 900, 134, 97), sand, 0, 0, FlatS("M400 780H540V1020H400Z", "#7FA0BA", .6) + FlatS("M540 780H680V1020H540Z", "#DD8670", .55), 0)
            .Stroke(Oval(540, 900, 134, 97), 9, line, .85)
            .Stroke(Oval(540, 900, 108, 77), 4, line, .6);
        string teeth = "";
        for (int i = 0; i < 24; i++)
        {
            double a = i * Math.PI / 12;
            teeth += $"M{N(540 + Math.Cos(a) * 114)} {N(900 + Math.Sin(a) * 82)}L{N(540 + Math.Cos(a) * 126)} {N(900 + Math.Sin(a) * 91)}";
        }
        k.Stroke(teeth, 5, line, .6);
        const string swords = "M488 944L588 848M592 944L492 848M486 922l32 28M594 922l-32 28";
        k.Stroke(swords, 22, mark).Stroke(swords, 10, line, .9);
        for (int i = 0; i < 60; i++)
            dots += Oval(k.R(130, 950), k.R(500, 1380), k.R(4, 8), k.R(3, 5));
        k.Flat(dots, mark, .5);
        for (int i = 0; i < 9; i++)
        {
            double x = k.R(150, 860);
            double y = k.R(540, 1320);
            scars += $"M{N(x)} {N(y)}l{N(k.R(34, 60))} {N(k.R(-40, 40))}M{N(x + 10)} {N(y + 16)}l{N(k.R(30, 50))} {N(k.R(-30, 30))}";
        }
        k.Stroke(scars, 5, mark, .7);
    }

    /// <summary>Draws the area below the arena: the entrance between two stands with spectators.</summary>
    static void Stands(Stage k, string wood)
    {
        k.Inner(() => k.Flat(Poly("420,1436 660,1436 720,1940 360,1940"), "#C7AF8C").Stroke("M420 1436L360 1940M660 1436L720 1940", 10, "#9C8878"));
        FieldKit.Paving(k, "#DBC8A6", "#A8937C", (540, 1510, 6), (528, 1620, 8), (552, 1740, 9), (534, 1860, 9));
        void Fan(string name, string shirt, string hat) =>
            k.Part(
                name,
                () =>
                    k.Moving(
                        "fan-" + name,
                        "Bobs",
                        70,
                        () =>
                            k.Stroke("M-26 0L-40 -34M26 0L40 -34", 17)
                                .Stroke("M-26 0L-40 -34M26 0L40 -34", 8, shirt)
                                .Form(Curve("-32,50! -34,8 -20,-8 0,-10 20,-8 34,8 32,42 18,56 -18,56 -32,42"), shirt, 7, 3, "", 5)
                                .Form(Oval(0, -26, 24, 23), "#F0C8A0", 5, 0, FlatS("M-30 -60H30V-26H-30Z", hat), 5)
                                .Form(Oval(0, -50, 6), "#FFF1D4", 0, 0, "", 4)
                    )
            );
        Fan("friend", Blue, "#365FA8");
        Fan("guest", Red, "#A83E4A");
        foreach (int y in new[] { 1572, 1702, 1832 })
        {
            for (int i = 0; i < 4; i++)
            {
                double x = 44 + i * 88 + y / 130 % 2 * 26;
                foreach (double side in new[] { x, 1080 - x })
                    k.Flat(Oval(side, y + 54, 44, 12), Scenery.Shade, .25);
                k.Put("friend", x, y, k.R(.86, 1));
                k.Put("guest", 1080 - x, y, k.R(.86, 1), true);
            }
        }
        k.Stroke("M60 1442H400M680 1442H1020", 18).Stroke("M60 1442H400M680 1442H1020", 8, wood);
        for (int i = 0; i < 5; i++)
        {
            k.Put("post", 60 + i * 85, 1486, 1);
            k.Put("post", 680 + i * 85, 1486, 1);
        }
    }

    static void Tent(Stage k, string c)
    {
        k.Shadow(124, 18).Stroke("M0 -178V-206", 8).At(0, -176, .8, () => Scenery.Flag(k, c));
        k.Form(
            Curve("0,-182! 40,-120 120,-72! 112,0! -112,0! -120,-72! -40,-120"),
            "#FFF3DC",
            10,
            4,
            FlatS(Curve("0,-182! 14,-110 40,-60! 40,9! -40,9! -40,-60! -14,-110") + Poly("-130,-80 -78,-98 -82,9 -130,9") + Poly("130,-80 78,-98 82,9 130,9"), c),
            7
        );
        k.Form(Curve("0,-76! 20,-40 26,0! -26,0! -20,-40"), "#6E5058", 0, 0, "", 6);
        string d = "M-122 -72";
        for (int i = 0; i < 8; i++)
            d += "q15 22 30.5 0";
        k.Stroke(d, 7);
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of castle devices (page size 400 x 480, ground at 200,450), barriers, the gas tank and the burning moat.
/// The slot Head of a device points up and turns around its pivot, and Front covers the joint.
/// </summary>
static class Defences
{
    const string Stone = "#B9B0CC";
    const string Rope = "#E2BE7A";
    const string MoatStone = "#A59BBB";
    const string MoatLine = "#3D2C4E";
    const string HotLava = "#FFC23C";

    public static void Draw(string dir)
    {
        void Save(string name, int w, int h, Action<Ink> draw) => Shapes.Save(dir, name, w, h, draw);

        Save(
            "01-gun-turret",
            400,
            480,
            k =>
            {
                Plinth(k, Blue);
                Head(
                    k,
                    66,
                    () =>
                    {
                        k.Form(Curve("96,250! 132,240! 132,340! 104,344! 90,330!"), Gold, 9, 7, 4, StrokeS("M80 268H140M80 290H140M80 312H140", 6, Dark(Gold)));
                        k.Form(Curve("304,250! 268,240! 268,340! 296,344! 310,330!"), Gold, 9, 7, 4, StrokeS("M320 268H260M320 290H260M320 312H260", 6, Dark(Gold)));
                        foreach (double x in new[] { 152.0, 214 })
                            k.Form(Box(x, 84, 34, 170, 6), Steel, 9, 7, 4, StrokeS($"M{x - 4} 150h44M{x - 4} 172h44", 6, Dark(Steel)))
                                .Form(Box(x - 7, 66, 48, 34, 8), Gold, 9, 6, 4)
                                .Flat(Box(x + 6, 74, 22, 7, 3.5), Line);
                        k.Form(Curve("128,252! 150,214! 250,214! 272,252! 272,350! 240,376! 160,376! 128,350!"), Blue, 10, 14, 7, StrokeS("M160 340H240", 7, Dark(Blue)));
                        k.Form(Curve("176,236! 224,236! 230,286! 200,308! 170,286!"), Cream, 8, 7, 0).Form(Star(200, 268, 20, 5, .48), Red, 6, 0, 0);
                    }
                );
                Fork(k, Steel, Gold);
            }
        );
        Save(
            "02-missile-turret",
            400,
            480,
            k =>
            {
                Plinth(k, "#7F9A55");
                Head(
                    k,
                    70,
                    () =>
                    {
                        foreach (double x in new[] { 120.0, 173, 226 })
                            k.Form(Curve($"{x},170! {x},112! {x + 27},62! {x + 54},112! {x + 54},170!"), Red, 9, 8, 5, FlatS(Box(x - 4, 132, 66, 20, 0), Cream));
                        k.Form(Curve("84,210! 108,196! 108,330! 84,318!"), Dusk, 9, 5, 2).Form(Curve("316,210! 292,196! 292,330! 316,318!"), Dusk, 9, 5, 2);
                        k.Form(Box(104, 150, 192, 196, 16), "#8FAE58", 10, 15, 7, StrokeS("M168 190V350M232 190V350", 7, Dark("#8FAE58")));
                        k.Form(
                            Box(96, 146, 208, 42, 11),
                            "#6C8548",
                            9,
                            8,
                            4,
                            string.Concat(Enumerable.Range(0, 7).Select(i => FlatS(Curve($"{96 + i * 36},200! {114 + i * 36},200! {132 + i * 36},140! {114 + i * 36},140!"), Gold)))
                        );
                        k.Form(Oval(200, 262, 34), Cream, 8, 7, 0).Form(Curve("200,238! 212,254! 208,280! 192,280! 188,254!"), Red, 6, 3, 0).Flat(Curve("192,274! 184,286! 216,286! 208,274!"), Fire);
                    }
                );
                Fork(k, Iron, Gold);
            }
        );
        Save(
            "03-frost-turret",
            400,
            480,
            k =>
            {
                Plinth(k, "#7CBDF0", "#C4DDF4");
                k.Slot("Ice", 200, 400, "Base");
                foreach (var (x, t) in new[] { (96.0, -18.0), (304, 16) })
                    k.Form(Curve(Place("-22,40! -14,-30! 0,-58! 16,-28! 22,40!", x, 376, t)), Ice, 9, 7, 4);
                k.End();
                Head(
                    k,
                    60,
                    () =>
                    {
                        k.Form(Curve(Place("-20,40! -16,-44! 0,-74! 16,-44! 20,40!", 118, 216, -32)), Ice, 9, 7, 4)
                            .Form(Curve(Place("-20,40! -16,-44! 0,-74! 16,-44! 20,40!", 282, 216, 32)), Ice, 9, 7, 4);
                        k.Form(Curve("150,110! 250,110! 262,260! 138,260!"), White, 10, 12, 0, StrokeS("M130 170H270M130 206H270", 9, "#7FC4F8"));
                        k.Form(Curve("134,130! 124,70! 152,92! 166,48! 188,86! 200,36! 212,86! 234,48! 248,92! 276,70! 266,130! 200,142"), Ice, 10, 8, 5);
                        k.Form(Curve("120,270 132,238 200,228 268,238 280,270 276,340 240,372 160,372 124,340"), "#5B8FE8", 10, 14, 7);
                        k.Form(Oval(200, 294, 44), Steel, 9, 7, 3).Form(Oval(200, 294, 30), "#35B8F0", 7, 0, 0);
                        for (int i = 0; i < 3; i++)
                            k.Stroke(Curve(Place("0,-19 0,19", 200, 294, i * 60), false), 7, White);
                    }
                );
                Fork(k, "#A9D4F8", White);
                k.Slot("Snow", 200, 450, "Base")
                    .Form(Curve("92,412 104,392 132,400 156,390 184,400 214,390 244,400 270,390 298,398 310,416 288,432! 262,422 236,434! 206,424 176,436! 146,424 118,432!"), White, 8, 5, 0)
                    .End();
            }
        );
        Save(
            "04-flame-turret",
            400,
            480,
            k =>
            {
                Plinth(k, "#D8503C", "#8E7F9C");
                k.Slot("Flame", 200, 136, "Head");
                k.Form(
                        Curve("150,130! 126,82 154,96! 158,40 186,66! 204,8 222,58! 250,36 244,92! 276,84 250,130!"),
                        Fire,
                        9,
                        0,
                        4,
                        FlatS(Curve("168,140! 160,96 180,104! 190,52 208,92! 230,72 228,106! 244,108 232,140!"), "#FFD84A") + FlatS(Oval(200, 128, 16, 24), "#FFF6C4")
                    )
                    .End();
                Head(
                    k,
                    74,
                    () =>
                    {
                        // A bronze dragon from behind: horns, ears and open jaws.
                        k.Form(Curve("138,214! 84,196 66,140! 96,158 130,156 156,176!"), Cream, 9, 8, 0).Form(Curve("262,214! 316,196 334,140! 304,158 270,156 244,176!"), Cream, 9, 8, 0);
                        k.Form(Curve("150,244! 138,180 146,116! 164,132! 178,112! 200,132! 222,112! 236,132! 254,116! 262,180 250,244!"), "#F0A23C", 10, 11, 6);
                        k.Form(Curve("156,176! 190,196! 184,214! 160,204!"), "#FFE27A", 7, 0, 0, FlatS(Oval(176, 198, 5, 8), Line))
                            .Form(Curve("244,176! 210,196! 216,214! 240,204!"), "#FFE27A", 7, 0, 0, FlatS(Oval(224, 198, 5, 8), Line));
                        k.Form(
                            Curve("126,262 140,232! 200,220 260,232! 274,262 272,340 240,374 160,374 128,340"),
                            "#D8503C",
                            10,
                            14,
                            7,
                            StrokeS("M140 276q20 18 40 0t40 0t40 0M140 306q20 18 40 0t40 0t40 0", 6, Dark("#D8503C"))
                        );
                        k.Form(Curve("182,256! 200,226! 218,256!"), Gold, 7, 4, 0).Form(Curve("182,296! 200,266! 218,296!"), Gold, 7, 4, 0).Form(Curve("182,336! 200,306! 218,336!"), Gold, 7, 4, 0);
                    }
                );
                Fork(k, Dusk, Gold);
            }
        );
        Save(
            "05-electric-trap",
            400,
            480,
            k =>
            {
                Plinth(k, Violet);
                k.Slot("Coil", 200, 396, "Base").Form(Curve("160,396! 172,226! 228,226! 240,396!"), Dusk, 9, 9, 3);
                foreach (var (y, r) in new[] { (372.0, 72.0), (334, 64), (296, 56), (258, 48) })
                    k.Form(Box(200 - r, y - 17, 2 * r, 32, 16), "#FF9A4A", 9, 7, 5);
                k.End().Slot("Head", 200, 214, "Base");
                k.Wire("M200 200Q120 200 104 130", Gold, 12, 7).Wire("M200 200Q280 200 296 130", Gold, 12, 7);
                k.Form(Oval(104, 118, 20), Steel, 9, 6, 3).Form(Oval(296, 118, 20), Steel, 9, 6, 3);
                k.Form(Box(160, 192, 80, 38, 14), Gold, 9, 8, 4);
                k.Orb(200, 134, 50, Glow, 10).Form(Curve("212,96! 174,140! 198,140! 188,174! 228,126! 204,126!"), White, 6, 0, 0);
                k.End();
                k.Slot("Arc", 200, 120, "Head")
                    .Raw(Bolt("M118 108L134 90L142 112L156 98") + Bolt("M282 108L266 90L258 112L244 98") + Bolt("M96 98L78 72L94 58L80 34") + Bolt("M304 98L322 72L306 58L320 34"))
                    .End();
            }
        );
        Save(
            "05-electric-trap-floor",
            900,
            150,
            k =>
            { // can be repeated sideways between two traps
                k.Slot("Floor", 450, 75)
                    .Form(
                        "M-20 34H920V116H-20Z",
                        Dusk,
                        9,
                        8,
                        3,
                        string.Concat(Enumerable.Range(0, 10).Select(i => FlatS(Box(i * 90 + 8, 44, 74, 62, 10), "#46506E") + FlatS(Oval(i * 90, 52, 4), Steel) + FlatS(Oval(i * 90, 98, 4), Steel)))
                    );
                k.End().Slot("Arc", 450, 75);
                string d = "M0 75" + string.Concat(Enumerable.Range(1, 30).Select(i => $"L{i * 30} {(i == 30 ? 75 : 75 + (i % 2 == 0 ? 1 : -1) * (12 + i * 7 % 17))}"));
                k.Raw(Bolt(d)).End();
            }
        );
        Save(
            "06-strike-barrier",
            400,
            480,
            k =>
            {
                Plinth(k, Gold);
                k.Slot("Post", 200, 400, "Base").Form(Curve("170,400! 180,260! 220,260! 230,400!"), Dusk, 9, 9, 3).Form(Box(156, 352, 88, 26, 10), Gold, 9, 6, 3).End();
                k.Slot("Head", 200, 210, "Base");
                k.Form(Star(200, 196, 168, 12, .78), Steel, 10, 10, 5);
                k.Form(Oval(200, 196, 124), Gold, 10, 14, 7)
                    .Form(
                        Oval(200, 196, 98),
                        "#5C7DF0",
                        9,
                        13,
                        0,
                        FlatS(Curve("60,200! 200,60! 260,60! 100,260!"), "#8FB0FF", .8) + FlatS(Curve("150,300! 300,130! 320,160! 190,310!"), "#8FB0FF", .6)
                    );
                // An arrow that turns back.
                k.Wire("M158 246V190Q158 146 200 146Q242 146 242 190V204", White, 17, 7).Form(Curve("208,202! 276,202! 242,250!"), White, 8, 0, 0).Flat(Box(233, 190, 18, 22, 0), White);
                for (int i = 0; i < 8; i++)
                    k.Form(Oval(200 + Math.Cos(i * .7854 + .39) * 111, 196 + Math.Sin(i * .7854 + .39) * 111, 7), Cream, 5, 0, 0);
                k.End();
            }
        );

        for (int state = 1; state <= 3; state++)
        {
            string s = new[] { "1-whole", "2-cracked", "3-broken" }[state - 1];
            int n = state;
            Save("barrier-wood-" + s, 560, 340, k => Wood(k, n));
            Save("barrier-iron-" + s, 560, 340, k => Iron_(k, n));
        }

        Save(
            "gas-tank",
            320,
            400,
            k =>
            {
                const string tank = "#6FC04A";
                const string band = "#8A5BD8";
                k.Slot("Tank", 160, 380);
                k.Wire("M104 96V60Q104 46 118 46H202Q216 46 216 60V96", Iron, 11, 7);
                k.Form(Box(140, 58, 40, 46, 7), Gold, 9, 7, 3).Form(Oval(160, 50, 34, 13), Red, 9, 5, 3);
                k.Form(
                    Curve("62,150 78,104 120,88 200,88 242,104 258,150 258,320 242,364 200,380 120,380 78,364 62,320"),
                    tank,
                    10,
                    18,
                    8,
                    FlatS(Box(40, 152, 240, 22, 0), band) + FlatS(Box(40, 316, 240, 22, 0), band)
                );
                // Skull plate.
                k.Form(Curve("160,182 204,192 222,228 204,262! 196,292! 124,292! 116,262! 98,228 116,192"), Cream, 9, 9, 0)
                    .Flat(Oval(136, 234, 17, 20), Line)
                    .Flat(Oval(184, 234, 17, 20), Line)
                    .Flat(Curve("160,252! 168,266! 152,266!"), Line)
                    .Stroke("M144 276V292M160 276V292M176 276V292", 6);
                k.Form(Oval(228, 122, 21), White, 8, 4, 0).Stroke("M228 124L238 112", 6, Red);
                k.End();
                k.Slot("Leak", 160, 60, "Tank").Form(Puff(250, 44, 34, 26, 7), "#B8F07A", 8, 7, 0).Form(Puff(290, 22, 20, 16, 6), "#B8F07A", 7, 4, 0).End();
            }
        );
        Save("lava-moat", 1080, 190, Moat);
        Save("lava-moat-side", FieldKit.Beside, 190, MoatBeside);
    }

    static string Bolt(string d) => StrokeS(d, 17, "#5B3FE0") + StrokeS(d, 9, Glow) + StrokeS(d, 4, White);

    public static string Puff(double x, double y, double rx, double ry, int n)
    {
        string d = "";
        double px = 0;
        double py = 0;
        for (int i = 0; i <= n; i++)
        {
            double a = i * Math.Tau / n - 1.3;
            double qx = x + Math.Cos(a) * rx * .86;
            double qy = y + Math.Sin(a) * ry * .86;
            double r = Math.Sqrt((qx - px) * (qx - px) + (qy - py) * (qy - py)) * .56;
            d += i == 0 ? $"M{F(qx)} {F(qy)}" : $"A{F(r)} {F(r)} 0 0 1 {F(qx)} {F(qy)}";
            px = qx;
            py = qy;
        }
        return d + "Z";
    }

    static void Plinth(Ink k, string c, string stone = Stone)
    {
        k.Slot("Base", 200, 450);
        k.Drum(200, 408, 128, 34, 30, stone, 9, StrokeS("M128 400V480M200 430V490M272 400V480", 5, Dark(stone)));
        k.Drum(200, 382, 104, 28, 24, c, 9);
        k.End();
    }

    /// <summary>Draws the turning part.</summary>
    /// <param name="muzzle">The y coordinate of the end of the barrel.</param>
    static void Head(Ink k, double muzzle, Action draw)
    {
        k.Raw($"<g id=\"Head\" data-pivot=\"200 330\" data-parent=\"Base\" data-muzzle=\"200 {F(muzzle)}\">");
        draw();
        k.End();
    }

    static void Fork(Ink k, string c, string bolt)
    {
        k.Slot("Front", 200, 450, "Base");
        k.Form(Curve("110,404! 124,352 160,318 200,310 240,318 276,352 290,404! 246,420 200,424 154,420"), c, 10, 11, 5, StrokeS("M140 396Q160 340 200 336Q240 340 260 396", 5, Dark(c)));
        k.Form(Oval(200, 364, 24), bolt, 9, 6, 4).Stroke("M190 364H210", 6);
        k.End();
    }

    static void Wood(Ink k, int state)
    {
        const string log = "#C98B52";
        const string plank = "#E0A868";
        k.Slot("Barrier", 280, 316);
        // The heights of the pointed logs. Negative values mean a splintered top.
        int[][] tops =
        [
            [64, 44, 30, 52, 34, 48, 68],
            [64, -110, 30, 52, -96, 48, 84],
            [-190, -232, -150, -214, -176, -236, -200],
        ];
        if (state == 3)
            k.Form(Curve(Place("-58,-13! 56,-15! 62,0! 52,15! -54,13! -66,2!", 440, 300, -14)), log, 8, 7, 3);
        for (int i = 0; i < 7; i++)
        {
            double x = 46 + i * 68;
            double t = tops[state - 1][i];
            double b = 310 - Math.Abs(i - 3) * 2;
            string d =
                t > 0
                    ? $"{x},{b}! {x},{t + 40}! {x + 30},{t}! {x + 60},{t + 40}! {x + 60},{b}!"
                    : $"{x},{b}! {x},{-t - 6}! {x + 14},{-t + 12}! {x + 24},{-t - 22}! {x + 36},{-t + 8}! {x + 48},{-t - 12}! {x + 60},{-t + 10}! {x + 60},{b}!";
            string grain =
                StrokeS($"M{x + 20} {Math.Abs(t) + 60}v40M{x + 40} {Math.Abs(t) + 90}v60", 5, Dark(log))
                + (t > 0 ? FlatS(Curve($"{x - 4},{t + 42}! {x + 30},{t - 4}! {x + 64},{t + 42}! {x + 30},{t + 34}!"), Cream, .55) : FlatS(Box(x - 4, -t - 30, 70, 34, 0), Cream, .75));
            k.Form(Curve(d), i % 2 == 0 ? log : "#BA7C46", 9, 9, 4, grain);
        }
        void Beam(double y, double turn, double x = 280, double w = 262) =>
            k.Form(
                Curve(Place($"{-w},-19! {w - 12},-21! {w},-6! {w - 8},8! {w},20! {-w + 6},19! {-w - 8},4!", x, y, turn)),
                plank,
                9,
                8,
                4,
                StrokeS(Curve(Place($"{-w + 40},2 {-w + 130},4", x, y, turn), false) + Curve(Place("60,-3 150,-1", x, y, turn), false), 5, Dark(plank))
            );
        if (state == 1)
        {
            Beam(136, -1.5);
            Beam(244, 1);
        }
        if (state == 2)
        {
            Beam(150, 7, 190, 170);
            Beam(244, 1);
        }
        if (state == 3)
        {
            Beam(262, 9, 250, 200);
        }
        foreach (
            var (x, y) in state == 1 ? new[] { (76.0, 138.0), (484, 132), (76, 242), (280, 244), (484, 248) }
            : state == 2 ? new[] { (76.0, 138.0), (76, 242), (280, 244), (484, 248) }
            : new[] { (144.0, 246.0), (348, 278) }
        )
            k.Form(Box(x - 26, y - 28, 24, 56, 7), Rope, 7, 4, 2).Form(Box(x - 4, y - 28, 24, 56, 7), Rope, 7, 4, 2);
        if (state > 1)
            k.Stroke("M214 118L226 150L212 172L230 204M352 132L340 168L356 190" + (state == 2 ? "" : "M150 250L160 276M352 230L344 262"), 7);
        if (state == 3)
            k.Form(Curve("60,318! 96,296! 110,310! 84,326!"), plank, 7, 4, 2).Form(Curve("236,326! 268,304! 290,322! 262,332!"), plank, 7, 4, 2);
        k.End();
    }

    static void Iron_(Ink k, int state)
    {
        const string plate = "#8FA3C8";
        const string frame = "#56617F";
        const string mark = "#F0563F";
        k.Slot("Barrier", 280, 316);
        double[][] spikes =
        [
            [46, 40, 46, 40, 46],
            [46, 40, 92, 40, 100],
            [190, 0, 0, 150, 0],
        ];
        if (state < 3)
            for (int i = 0; i < 5; i++)
            {
                double x = 76 + i * 102;
                double t = spikes[state - 1][i];
                double bend = t > 80 ? 30 : 0;
                k.Form(Curve($"{x - 26},132! {x - 18},{t + 50}! {x + bend},{t - 18}! {x + 18},{t + 50}! {x + 26},132!"), Steel, 9, 8, 4);
            }
        string Plate(double x) =>
            state switch
            {
                1 => $"{x},92! {x + 156},92! {x + 156},306! {x},306!",
                2 => x < 100 ? $"{x},92! {x + 120},92! {x + 132},118! {x + 156},126! {x + 156},306! {x},306!"
                : x < 300 ? $"{x},96! {x + 156},92! {x + 156},306! {x + 8},306!"
                : $"{x},92! {x + 60},92! {x + 74},130! {x + 100},112! {x + 156},150! {x + 156},306! {x},306!",
                _ => x < 100 ? $"{x},176! {x + 40},190! {x + 62},168! {x + 90},214! {x + 130},206! {x + 156},250! {x + 156},306! {x},306!"
                : x < 300 ? $"{x},262! {x + 40},240! {x + 60},262! {x + 100},246! {x + 156},270! {x + 156},306! {x},306!"
                : $"{x},250! {x + 30},214! {x + 60},226! {x + 86},170! {x + 120},184! {x + 156},160! {x + 156},306! {x},306!",
            };
        foreach (var (x, tilt) in new[] { (42.0, -1), (202.0, 0), (362.0, 1) })
        {
            string stripes = string.Concat(Enumerable.Range(0, 5).Select(i => FlatS(Curve($"{x + i * 44 - 40},306! {x + i * 44 - 18},306! {x + i * 44 + 6},262! {x + i * 44 - 16},262!"), mark)));
            string rivets = string.Concat(new[] { (16, 112), (140, 112), (16, 240), (140, 240) }.Select(r => FlatS(Oval(x + r.Item1, r.Item2, 6), frame)));
            string dents = state == 1 ? "" : FlatS(Oval(x + 60, 190, 26, 20), Dark(plate), .8) + FlatS(Oval(x + 54, 184, 18, 13), Dark(frame), .7);
            k.Form(Curve(Plate(x)), plate, 10, 13, 6, FlatS(Box(x - 6, 262, 170, 50, 0), Gold) + stripes + FlatS(Box(x - 6, 255, 170, 8, 0), Line) + dents + rivets);
        }
        if (state == 1)
            k.Form(Box(28, 160, 504, 36, 10), frame, 9, 8, 4).Form(Poly(280, 178, 52, 6, 30), Gold, 9, 9, 4).Form(Curve("280,146! 306,158! 302,190 280,208! 258,190 254,158!"), mark, 7, 5, 3);
        if (state == 2)
            k.Form(Curve("28,160! 330,168! 318,182! 336,204! 28,196!"), frame, 9, 8, 4)
                .Form(Poly(190, 182, 50, 6, 12), Gold, 9, 9, 4)
                .Form(Curve(Place("0,-32! 26,-20! 22,12 0,30! -22,12 -26,-20!", 190, 182, -14)), mark, 7, 5, 3)
                .Stroke("M382 150L398 186L380 204L404 244M96 206L112 230L100 250", 7);
        if (state == 3)
            k.Form(Curve(Place("-150,-17! 140,-18! 126,-2! 144,18! -150,17!", 236, 292, -9)), frame, 9, 8, 4)
                .Form(Poly(420, 290, 38, 6, 24), Gold, 9, 8, 4)
                .Stroke("M96 210L110 236M462 200L448 236L466 256", 7);
        k.End();
    }

    /// <summary>Draws the burning moat with three grubs.</summary>
    static void Moat(Ink k)
    {
        Lava(k, 1080);
        foreach (var (i, x, size) in new[] { (1, 236.0, 1.0), (2, 566, 1.12), (3, 892, .94) })
        {
            k.Slot("Grub_" + i, x, 130).At(x, 134, 0, i == 2 ? -size : size, size);
            k.Form(Curve("-58,24! -62,-34 -40,-52 -14,-50 12,-72 48,-62 56,-30 52,24!"), "#E8452E", 9, 9, 5, StrokeS("M-34 -60Q-20 -30 -34 10M-4 -64Q10 -30 -4 10", 6, Dark("#E8452E")));
            k.Form(Curve("-44,-46! -42,-70! -26,-52!"), HotLava, 7, 3, 0).Form(Curve("-16,-52! -8,-78! 8,-62!"), HotLava, 7, 3, 0);
            k.Form(Oval(22, -34, 12, 13), "#FFF7C2", 6, 0, 0, FlatS(Oval(26, -33, 5), Line))
                .Form(Oval(46, -32, 9, 11), "#FFF7C2", 6, 0, 0, FlatS(Oval(49, -31, 4), Line))
                .Stroke("M8 -52L26 -46M44 -46L56 -50", 6);
            k.Form(Curve("18,-14! 50,-14! 44,2 26,4"), "#6B1E3A", 6, 0, 0, FlatS(Curve("24,-16! 34,-16! 29,-6!") + Curve("38,-16! 48,-16! 42,-6!"), White));
            k.End().End();
        }
        Rim(k, 1080);
    }

    /// <summary>
    /// Draws the moat left and right of the field, for wide windows. It has no grubs, and gets darker with the distance.
    /// </summary>
    static void MoatBeside(Ink k)
    {
        const int wide = FieldKit.Beside;
        Lava(k, wide);
        Rim(k, wide);
        k.Raw(FieldKit.DuskGradient("moatdusk", "#3B2447")).Flat($"M0 38H{wide}V185H0Z", "url(#moatdusk)");
    }

    static void Lava(Ink k, int width)
    {
        k.Slot("Moat", width / 2, 120).Raw($"<clipPath id=\"moat\"><path d=\"M0 0H{width}V190H0Z\"/></clipPath><g clip-path=\"url(#moat)\">");
        k.Flat($"M0 58H{width}V176H0Z", MoatLine).Form($"M-20 74H{width + 20}V156H-20Z", "#FF7A2A", 0, 0, 0);
        string Wave(double y, double a, int n, double f)
        {
            n = (int)Math.Round(n * width / 1080.0);
            string d = $"M0 {F(y)}";
            for (int i = 0; i < n; i++)
                d += $"q{F((double)width / n / 4)} {F(-a)} {F((double)width / n / 2)} 0t{F((double)width / n / 2)} 0";
            return d;
        }
        k.Flat(Wave(104, 16, 6, 0) + "V156H0Z", HotLava).Flat(Wave(124, 12, 9, 0) + "V156H0Z", "#FFE27A").Stroke(Wave(88, 8, 5, 0), 6, "#E0452E");
        for (int at = 0; at < width; at += 1080)
            foreach (var (x, y, r) in new[] { (120.0, 116.0, 12.0), (330, 96, 9), (470, 134, 13), (660, 100, 10), (820, 136, 11), (1000, 108, 13) })
                k.Form(Oval(at + x, y, r), "#FFF6C4", 5, 0, 0, "", false, "#D8502A");
        int stones = width / 108;
        double step = (double)width / stones;
        foreach (var (i, c) in Enumerable.Range(0, stones).Select(i => (i, new[] { MoatStone, "#9B91B1", "#B3A9C8" }[i % 3])))
            k.Form(Box(i * step + 2, 40, step - 4, 36, 10), c, 7, 6, 3, "", false, MoatLine);
        k.End().End();
    }

    static void Rim(Ink k, int width)
    {
        int stones = width / 108;
        double step = (double)width / stones;
        k.Slot("Rim", width / 2, 160).Raw($"<clipPath id=\"moatrim\"><path d=\"M0 0H{width}V190H0Z\"/></clipPath><g clip-path=\"url(#moatrim)\">");
        foreach (var (i, c) in Enumerable.Range(0, stones + 1).Select(i => (i, new[] { "#B3A9C8", MoatStone, "#9B91B1" }[i == stones ? 0 : i % 3])))
            k.Form(Box(i * step - step / 2 + 2, 142, step - 4, 40, 10), c, 7, 6, 3, "", false, MoatLine);
        k.End().End();
    }
}

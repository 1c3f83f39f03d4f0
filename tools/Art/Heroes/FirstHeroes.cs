using System.Globalization;
using System.Xml.Linq;
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of heroes 01 to 07.</summary>
static class FirstHeroes
{
    const string Skin = "#FFD0A0";
    const string Leather = "#8A4B34";
    const string Dusk = "#4A4468";
    const string Blush = "#FF8F7A";

    /// <summary>The heroes, with the angle and size of the head around its joint.</summary>
    public static readonly (string Name, Action<Ink> Draw, double Turn, double Size)[] All =
    [
        ("01-punker", Punker, -5, 1),
        ("02-squirrel", Squirrel, 2, .95),
        ("03-red-eyes", RedEyes, 5, 1),
        ("04-big-daddy", BigDaddy, -3, .98),
        ("05-reaper", Reaper, 4, 1),
        ("06-x-06", X06, -4, 1),
        ("07-j-blade", JBlade, 0, 1),
    ];

    public static void Draw(string dir)
    {
        foreach (var hero in All)
        {
            var k = new Ink(480, 520, "h" + hero.Name[..2] + "_");
            hero.Draw(k);
            PictureFile.Save(dir + hero.Name + ".svg", Nod(k.Svg, hero.Turn, hero.Size));
        }
        Variants(dir);
    }

    static string Nod(string svg, double turn, double size)
    {
        var root = XElement.Parse(svg, LoadOptions.PreserveWhitespace);
        var slots = root.Elements().Where(e => e.Attribute("data-pivot") != null).ToArray();
        double[] Pivot(XElement e) => [.. ((string)e.Attribute("data-pivot")!).Split(' ').Select(v => double.Parse(v, CultureInfo.InvariantCulture))];
        var neck = Pivot(slots.First(e => (string?)e.Attribute("id") == "Head"));
        double c = Math.Cos(turn * Math.PI / 180) * size;
        double s = Math.Sin(turn * Math.PI / 180) * size;
        foreach (var e in slots.Where(e => (string?)e.Attribute("id") == "Head" || (string?)e.Attribute("data-parent") == "Head"))
        {
            var p = Pivot(e);
            double x = p[0] - neck[0];
            double y = p[1] - neck[1];
            e.SetAttributeValue("data-pivot", FormattableString.Invariant($"{neck[0] + x * c - y * s:0.#} {neck[1] + x * s + y * c:0.#}"));
            var inner = new XElement(
                root.Name.Namespace + "g",
                new XAttribute("transform", FormattableString.Invariant($"translate({neck[0]} {neck[1]}) rotate({turn}) scale({size}) translate({-neck[0]} {-neck[1]})")),
                e.Nodes()
            );
            e.ReplaceNodes(inner);
        }
        return root.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>
    /// Draws the variants of hero 07's sword into a file: the empty sheath, and the sword in the hand.
    /// </summary>
    public static void Variants(string dir)
    {
        var k = new Ink(960, 520, "h07v_");
        k.Raw("<g>").Slot("Sword_Empty", 170, 340, "Body");
        Sheath(k);
        k.End().End();
        k.Raw("<g transform=\"translate(480 0)\">").Slot("Gun_Sword", 316, 392, "R_Hand").At(318, 392, -70);
        k.Form(Curve("120,-13! 230,-18 338,-40! 318,-6 240,14 120,14!"), Steel, 9, 0, 5, StrokeS(Curve("338,-40! 318,-6 240,14 120,14!", false), 16, White));
        k.Stroke("M-34 0H112", 32).Stroke("M-34 0H112", 18, "#FBF6FF").Stroke("M-20 -8L-8 8M4 -8L16 8M28 -8L40 8M52 -8L64 8M76 -8L88 8", 6).Form(Box(108, -28, 17, 56, 7), Gold, 8, 5, 3);
        k.End().End().End().Save(dir + "07-j-blade-variants.svg");
    }

    /// <summary>
    /// Draws a fist around an upright bar. The fingers point to the right, or to the left if
    /// <paramref name="flip"/> is set.
    /// </summary>
    static void Fist(Ink k, double x, double y, double turn, string c, double size = 1, bool flip = false)
    {
        k.At(x, y, turn, flip ? -size : size, size);
        k.Form(Curve("-24,-20 -6,-28 14,-29 27,-21 26,-10! 32,-2 28,8! 31,17 22,28 2,30 -18,26 -28,8"), c, 9, 6, 3).Stroke("M26 -10H8M28 8H9", 5);
        k.End();
    }

    /// <summary>
    /// Draws a boot. The ankle is at <paramref name="x"/>, <paramref name="y"/>, and the sole is 36 below it.
    /// </summary>
    static void Boot(Ink k, double x, double y, string c, string sole, string inside = "", double size = 1, double turn = 0) =>
        k.At(x, y, turn, size)
            .Form(Curve("-25,-14! 21,-16! 25,-2 44,5 56,20 54,33 44,37! -20,37! -31,33 -34,20 -30,4"), c, 9, 7, 3, inside + FlatS(Box(-50, 22, 120, 30, 0), sole) + StrokeS("M-50 22H70", 5))
            .End();

    /// <summary>Draws an eye.</summary>
    /// <param name="lid">How far the eye is closed.</param>
    /// <param name="tilt">
    /// How much lower the lid is on the side of the nose. Use a negative value for the far eye.
    /// </param>
    static void Eye(Ink k, double x, double y, double w, double h, string iris, string shine, double look = 4, double lid = 0, double tilt = 0, string skin = Skin) =>
        k.Form(
            Oval(x, y, w, h),
            White,
            7,
            0,
            0,
            FlatS(Oval(x + look, y - h * .18, w * .76, h * .8), iris)
                + FlatS(Oval(x + look, y + h * .34, w * .5, h * .27), shine)
                + FlatS(Oval(x + look, y - h * .28, w * .46, h * .48), Line)
                + FlatS(Oval(x + look * 2, y - h * (.54 - lid), w * .32, h * .25), White)
                + (
                    lid == 0
                        ? ""
                        : FlatS(Curve(FormattableString.Invariant($"{x - 40},{y - h - 40}! {x + 40},{y - h - 40}! {x + w},{y - h + 2 * h * lid + tilt}! {x - w},{y - h + 2 * h * lid - tilt}!")), skin)
                            + StrokeS(FormattableString.Invariant($"M{x - w} {y - h + 2 * h * lid - tilt}L{x + w} {y - h + 2 * h * lid + tilt}"), 9)
                )
        );

    static void Gun(Ink k, Action draw)
    {
        k.Slot("Gun", 316, 392, "R_Hand").At(318, 392, -70);
        draw();
        k.End().End();
    }

    /// <summary>Returns spiky hair around a round head.</summary>
    /// <param name="from">The angle of the first lock in degrees, where 0 is right and 90 is up.</param>
    /// <param name="n">The number of locks.</param>
    static string Locks(double x, double y, double r, double root, double tip, double from, double to, int n, double lean, double grow = 0)
    {
        var d = new System.Text.StringBuilder();
        string P(double len, double a, string end) => FormattableString.Invariant($"{x + len * Math.Cos(a * Math.PI / 180):0.#},{y - len * Math.Sin(a * Math.PI / 180):0.#}{end} ");
        double step = (to - from) / n;
        for (int i = 0; i < n; i++)
        {
            double a = from + i * step;
            double top = tip + grow * Math.Sin(Math.PI * (i + .5) / n);
            d.Append(P(i == 0 ? r : root, a, "!"))
                .Append(P((root + top) / 2, a + step * .25, ""))
                .Append(P(top, a + step * .5 + lean, "!"))
                .Append(P((root + top) / 2 - 6, a + step * .8 + lean * .35, ""));
        }
        return d.Append(P(r, to, "!")).ToString();
    }

    static void Punker(Ink k)
    {
        const string plume = "#F0323C";
        const string tip = "#FFB02E";
        k.Slot("Cape", 200, 330, "Body")
            .Form(Curve("164,312! 250,322! 236,400 212,452 184,476! 166,444! 140,476! 124,440! 78,462! 98,420! 60,408! 108,370 132,336"), Red, 9, 10, 4)
            .Stroke("M150 372Q146 404 136 428M188 380Q190 412 180 440", 6)
            .End();
        k.Slot("L_Leg_11", 262, 416, "Hip").Form(Limb(262, 416, 24, 274, 452, 20), Dusk, 9, 6, 2).End();
        k.Slot("L_Shoe", 274, 456, "L_Leg_11");
        Boot(k, 276, 454, Blue, Dusk, FlatS(Oval(48, 22, 24, 24), Steel) + StrokeS(Oval(48, 22, 24, 24), 6), .95);
        k.End();
        k.Slot("R_Leg_11", 204, 418, "Hip").Form(Limb(204, 418, 26, 194, 458, 21), Dusk, 9, 6, 2).End();
        k.Slot("R_Shoe", 194, 462, "R_Leg_11");
        Boot(k, 191, 464, Blue, Dusk, FlatS(Oval(48, 22, 24, 24), Steel) + StrokeS(Oval(48, 22, 24, 24), 6));
        k.End();
        k.Slot("Hip", 232, 406).Form(Curve("176,378! 292,378! 300,424 264,438 234,424 204,442 166,426"), Blue, 9, 7, 0).End();
        k.Slot("L_Arm_11", 282, 334, "Body").Form(Limb(282, 334, 24, 334, 346, 20), Blue, 9, 5, 3).End();
        k.Slot("L_Arm_12", 334, 346, "L_Arm_11").Form(Limb(334, 346, 18, 364, 304, 17), Steel, 9, 5, 3).End();

        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("166,312 232,290 296,308 312,346 298,392! 172,394! 156,350"), Steel, 9, 11, 5);
        k.Form(Curve("166,380! 302,378! 304,402! 166,404!"), Leather, 8, 4, 0);
        foreach (int x in new[] { 188, 212, 288 })
            k.Form(Curve($"{x - 8},392! {x},382! {x + 8},392! {x},402!"), Gold, 5, 0, 0);
        k.Form(Box(232, 376, 34, 32, 7), Gold, 7, 4, 2);
        k.Form(Curve("258,302! 302,312! 278,334! 300,338! 240,380! 256,350! 230,346!"), Red, 8, 5, 3);
        k.End();

        k.Slot("Hair", 214, 120, "Head");
        k.Form(Curve(Locks(224, 194, 60, 140, 180, 46, 208, 8, 10, 10)), plume, 10, 9, 0, StrokeS(Oval(224, 194, 192), 50, tip));
        k.End();

        k.Slot("Head", 228, 296, "Body");
        k.Form(
            Curve("196,150! 262,138 322,150! 338,204 322,258 280,294 224,294 188,254 182,206"),
            Skin,
            9,
            0,
            0,
            FlatS(Curve("180,130! 350,130! 350,186! 264,176 208,192! 210,246 250,304! 160,300!"), Dark(Skin)) + FlatS(Oval(318, 252, 11, 9), Blush, .6)
        );
        k.Form(Curve("226,82 286,92 324,132 336,170! 264,156 204,174! 200,216 214,262 246,304! 198,308 150,290 120,248 112,192 126,138 168,98"), Steel, 10, 15, 6);
        string rim = Curve("208,182 203,218 218,260 247,296", false);
        k.Stroke(rim, 20).Stroke(rim, 9, Gold);
        k.Form(Curve("186,160! 264,136 348,150! 351,182! 266,168 196,196!"), Gold, 9, 6, 3);
        foreach (var (x, y) in new[] { (212, 173), (250, 160), (290, 158), (330, 165) })
            k.Flat(Oval(x, y, 5), Line);
        k.Form(Oval(158, 218, 30), Gold, 9, 7, 4).Form(Oval(158, 218, 14), Red, 7, 4, 3);
        k.At(236, 261, -24).Form(Box(-17, -8, 34, 16, 7), "#F2B27A", 5, 0, 0).Flat(Box(-5, -5, 10, 10, 2), Cream).End();
        k.End();

        k.Slot("Eyes", 270, 204, "Head");
        Eye(k, 248, 222, 20, 26, "#2E5FC4", "#6FC4FF");
        Eye(k, 308, 222, 16, 26, "#2E5FC4", "#6FC4FF");
        k.Stroke("M220 192L266 202M296 194L328 182", 11).End();
        k.Slot("Mouth", 280, 262, "Head").Form(Curve("254,262! 284,266 314,248! 306,276 282,286 262,278"), "#8C2740", 7, 0, 0, FlatS(Box(240, 246, 80, 23, 0), White)).End();

        Gun(
            k,
            () =>
            {
                k.Form(Curve("-84,14! -30,-14! 8,-14! 8,22! -30,24! -70,52!"), Leather, 9, 7, 4);
                k.Form(Box(122, -20, 126, 38, 6), Steel, 9, 9, 4, StrokeS("M164 -30V30M186 -30V30", 7));
                k.Form(Curve("222,-26! 246,-40! 288,-44! 276,-22! 292,-1! 276,20! 288,42! 246,38! 222,26!"), Gold, 9, 10, 4).Stroke("M250 -34V32", 6);
                k.Form(Curve("-12,-26! 14,-38 122,-36! 140,-20! 140,20! 116,32! -8,30!"), Blue, 9, 11, 5).Form(Curve("30,10! 66,-24! 66,-6! 98,-14! 62,20! 62,2!"), Gold, 6, 0, 0);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 284, 20, Gold, 1, true);
        k.End();
        k.Slot("R_Arm_12", 210, 384, "R_Arm_11").Form(Limb(210, 388, 21, 284, 392, 19), Blue, 9, 7, 4).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 312, 392, 20, Gold);
        k.End();
        k.Slot("R_Arm_11", 182, 336, "Body");
        k.Form(Limb(182, 340, 24, 208, 386, 21), Blue, 9, 6, 3);
        k.Form(Curve("148,342! 104,316! 158,312!"), Gold, 8, 4, 2).Form(Curve("146,322! 126,276! 176,302!"), Gold, 8, 4, 2);
        k.Form(Curve("138,348 146,312 180,298 214,312 222,350 182,360"), Steel, 9, 8, 4, StrokeS("M134 340Q180 356 228 340", 7, Gold));
        k.End();
    }

    static void Squirrel(Ink k)
    {
        const string fur = "#E2702A";
        const string suit = "#2FB6C4";
        const string hair = "#FFC45A";
        const string glove = "#9A5634";
        k.Slot("Cape", 196, 330, "Body")
            .Form(Curve("190,322! 150,330 110,322 58,346! 70,362! 44,384! 100,386 150,372 204,362!"), Cream, 9, 8, 3)
            .Stroke("M84 358Q120 362 150 352", 5, Dark(Cream))
            .End();
        k.Slot("L_Leg_11", 256, 420, "Hip").Form(Limb(256, 420, 20, 264, 454, 17), suit, 9, 5, 2).End();
        k.Slot("L_Shoe", 264, 460, "L_Leg_11");
        Boot(k, 264, 460, glove, Leather, "", .8);
        k.Form(Box(240, 440, 46, 20, 10), Cream, 8, 5, 0).End();
        k.Slot("R_Leg_11", 212, 422, "Hip").Form(Limb(212, 422, 21, 204, 460, 18), suit, 9, 5, 2).End();
        k.Slot("R_Shoe", 204, 466, "R_Leg_11");
        Boot(k, 204, 469, glove, Leather, "", .84);
        k.Form(Box(179, 448, 50, 21, 10), Cream, 8, 5, 0).End();
        k.Slot("Hip", 232, 412).Form(Curve("188,388! 280,388! 286,424 258,438 234,428 208,440 180,426"), suit, 9, 6, 0).End();
        k.Slot("L_Arm_11", 274, 342, "Body").Form(Limb(274, 342, 20, 328, 350, 17), suit, 9, 5, 3).End();
        k.Slot("L_Arm_12", 328, 350, "L_Arm_11").Form(Limb(328, 350, 16, 362, 304, 15), suit, 9, 5, 3).End();
        k.Slot("Body", 232, 400, "Hip");
        k.Form(Curve("184,330 232,312 276,326 288,356 282,400! 184,402! 176,362"), suit, 9, 10, 4).Stroke("M248 340V388", 6);
        k.Form(Curve("180,390! 286,388! 288,408! 178,410!"), glove, 8, 4, 0).Form(Box(236, 386, 26, 26, 6), Gold, 7, 4, 2);
        k.Form(Curve("176,334 186,314 216,308 246,306 276,312 290,330 276,344 254,340 232,348 208,342 190,350"), Cream, 9, 7, 0);
        k.End();
        k.Slot("Hair", 150, 240, "Head");
        k.Form(
            Curve("170,190! 126,180 114,132 126,86 118,40 80,16 36,26 8,68! 34,66 46,84! 16,110 8,160! 22,154 34,158! 16,184 18,224! 30,214 42,218! 56,258 98,284 150,280 180,256!"),
            fur,
            10,
            14,
            6,
            FlatS(Curve("72,44! 98,84 96,150 114,204 160,244! 104,236 76,196 68,140 66,84"), Cream)
        );
        k.End();
        k.Slot("Head", 230, 308, "Body");
        k.Form(Curve("134,144! 122,78 144,44! 188,72 204,116!"), fur, 10, 8, 4, FlatS(Curve("152,130! 144,92 152,72! 176,94 184,120!"), Cream));
        k.Form(Curve("246,112! 260,64 294,42! 314,82 306,134!"), fur, 10, 8, 4, FlatS(Curve("266,112! 276,84 292,70! 300,92 296,124!"), Cream));
        k.Form(
            Curve("198,168! 262,152 320,166! 334,214 318,266 278,302 228,302 192,262 186,212"),
            Skin,
            9,
            0,
            0,
            FlatS(Curve("180,130! 350,130! 350,198! 264,190 210,204! 212,250 252,310! 160,306!"), Dark(Skin)) + FlatS(Oval(232, 264, 15, 10), Blush, .6) + FlatS(Oval(314, 260, 12, 10), Blush, .6)
        );
        k.Form(Curve("196,170! 326,166! 330,206! 318,196 306,190! 286,214 250,224 210,250!"), hair, 8, 6, 3);
        k.Form(Curve("226,100 284,108 322,146 332,184! 264,168 204,184! 200,222 214,268 244,306! 196,310 152,292 124,250 118,200 132,148 170,114"), fur, 10, 14, 6);
        k.Form(
            Curve(
                "334,172 342,190 328,202 306,192 284,190 262,184 240,190 220,196 212,214 214,236 216,258 232,278 248,296 240,314 220,308 204,292 192,270 186,244 184,214 188,188 206,172 234,164 264,158 300,160"
            ),
            Cream,
            9,
            7,
            0
        );
        k.Stroke("M126 189L316 146", 20).Stroke("M126 189L316 146", 8, Leather);
        k.Form(Oval(234, 140, 34, 30), Gold, 9, 6, 3).Form(Oval(235, 139, 20, 17), "#5CF0FF", 7, 5, 4).Form(Oval(304, 132, 26, 29), Gold, 9, 6, 3).Form(Oval(305, 131, 14, 17), "#5CF0FF", 7, 5, 4);
        k.Form(Oval(160, 232, 27, 30), suit, 9, 7, 4).Stroke("M166 262Q186 300 240 290", 13).Stroke("M166 262Q186 300 240 290", 4, Steel).Flat(Oval(244, 288, 11, 9), Line);
        k.End();
        k.Slot("Eyes", 272, 216, "Head");
        Eye(k, 250, 232, 21, 27, "#2E8A5C", "#8BE87A");
        Eye(k, 308, 232, 17, 27, "#2E8A5C", "#8BE87A");
        k.Stroke("M216 216Q230 204 250 204Q264 204 271 216M294 214Q308 200 326 216", 9).End();
        k.Slot("Mouth", 284, 276, "Head").Form(Curve("262,272! 282,276 304,268! 298,290 280,294"), "#8C2740", 6, 0, 0, FlatS(Box(274, 268, 20, 14, 2), White)).End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-72,10! -30,-14! 8,-14! 8,20! -30,22! -60,40!"), glove, 9, 7, 4);
                k.Form(Box(120, -16, 110, 30, 6), Steel, 9, 7, 4).Form(Box(216, -24, 26, 46, 8), Gold, 9, 7, 3);
                k.Form(Curve("-12,-24! 14,-34! 122,-32! 140,-18! 140,18! 116,28! -8,26!"), Cream, 9, 9, 4, FlatS(Box(40, -50, 22, 100, 0), fur) + FlatS(Box(76, -50, 22, 100, 0), fur));
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 288, 20, glove, .86, true);
        k.End();
        k.Slot("R_Arm_12", 214, 390, "R_Arm_11").Form(Limb(214, 390, 18, 284, 392, 16), suit, 9, 6, 4).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 310, 392, 20, glove, .88);
        k.End();
        k.Slot("R_Arm_11", 194, 344, "Body").Form(Limb(194, 346, 22, 212, 388, 19), suit, 9, 7, 4, StrokeS("M168 362L222 350", 8, Cream)).End();
    }

    static void RedEyes(Ink k)
    {
        const string cloak = "#2C8F72";
        const string dark = "#54406A";
        const string strap = "#A8683E";
        const string glow = "#FF3B30";
        k.Slot("Cape", 196, 330, "Body")
            .Form(Curve("160,312! 246,318! 246,400 236,470! 206,452! 184,480! 158,452! 126,482! 108,448! 66,464! 96,400 116,346"), cloak, 9, 11, 4)
            .Stroke("M150 380Q144 416 134 440M200 390Q200 420 194 444", 6)
            .End();
        k.Slot("L_Leg_11", 268, 416, "Hip").Form(Limb(268, 416, 22, 284, 452, 18), dark, 9, 6, 2).End();
        k.Slot("L_Shoe", 286, 456, "L_Leg_11");
        Boot(k, 286, 456, strap, Leather, "", .9);
        k.End();
        k.Slot("R_Leg_11", 202, 418, "Hip").Form(Limb(202, 418, 24, 190, 458, 19), dark, 9, 6, 2).End();
        k.Slot("R_Shoe", 188, 462, "R_Leg_11");
        Boot(k, 186, 466, strap, Leather, "", .94);
        k.End();
        k.Slot("Hip", 232, 406).Form(Curve("182,380! 290,380! 298,424 262,434 234,424 204,438 172,426"), dark, 9, 6, 0).End();
        k.Slot("L_Arm_11", 284, 336, "Body").Form(Limb(284, 336, 21, 334, 346, 18), dark, 9, 5, 3).End();
        k.Slot("L_Arm_12", 334, 346, "L_Arm_11").Form(Limb(334, 346, 17, 364, 304, 16), strap, 9, 5, 3).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("174,314 234,296 290,312 302,350 294,392! 178,394! 166,350"), dark, 9, 10, 4, StrokeS("M180 300L300 400", 24) + StrokeS("M180 300L300 400", 14, strap));
        k.Form(Curve("172,380! 296,378! 298,400! 170,402!"), strap, 8, 4, 0).Form(Box(234, 376, 30, 28, 6), Steel, 7, 4, 2);
        k.End();
        k.Slot("Hair", 170, 130, "Head").Form(Curve("232,70! 160,84 100,62 14,70! 50,96 74,130 92,190 120,220! 200,190!"), cloak, 10, 11, 5).Stroke("M76 92Q112 112 128 150", 6).End();
        k.Slot("Head", 238, 304, "Body");
        k.Form(Curve("200,160! 300,140! 338,206 324,266 284,302 226,300 190,250"), "#2F1F3D", 9, 0, 0);
        k.Form(Curve("200,252! 262,268 330,244! 326,280 292,314! 240,318! 206,292!"), Dark(cloak), 9, 7, 4);
        k.Form(Curve("232,68 296,84 340,130 364,190! 306,166 244,172 212,200 206,236 218,276 250,314! 190,318 138,296 108,244 106,182 130,120 180,78"), cloak, 10, 15, 6);
        k.Stroke("M346 176Q290 146 232 156Q186 176 188 236Q194 280 226 306", 6, Dark(cloak));
        k.End();
        k.Slot("Eyes", 276, 214, "Head");
        k.Raw(
                $"<defs><radialGradient id=\"h03_glow\"><stop offset=\".3\" stop-color=\"{glow}\" stop-opacity=\".75\"/><stop offset=\"1\" stop-color=\"{glow}\" stop-opacity=\"0\"/></radialGradient></defs>"
            )
            .Flat(Oval(250, 218, 50, 40), "url(#h03_glow)")
            .Flat(Oval(308, 218, 30, 34), "url(#h03_glow)");
        k.Form(Curve("218,194! 246,206 280,222! 270,240 244,242 226,226"), glow, 6, 0, 0, FlatS(Curve("232,212! 272,226! 252,236 238,228"), "#FFD84A"));
        k.Form(Curve("332,192! 312,204 293,222! 299,237 316,235 329,218"), glow, 6, 0, 0, FlatS(Curve("323,210! 301,226! 309,232 320,223"), "#FFD84A"));
        k.End();
        k.Slot("Mouth", 276, 272, "Head").Stroke("M240 282Q272 294 306 276M252 298Q276 304 296 294", 6).End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-84,8! -30,-16! 8,-14! 8,20! -34,24! -76,44!"), strap, 9, 7, 4);
                k.Form(Box(140, 6, 64, 26, 8), "#7C83A6", 8, 5, 3).Form(Oval(204, 19, 8, 14), glow, 7, 0, 3);
                k.Form(Box(122, -14, 160, 22, 6), "#7C83A6", 9, 6, 3).Form(Box(264, -20, 28, 38, 7), Dusk, 9, 6, 3);
                k.Form(Curve("-12,-22! 14,-30! 122,-28! 146,-14! 146,18! 116,26! -8,26!"), Dusk, 9, 9, 4);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 286, 20, "#D99A5E", .95, true);
        k.End();
        k.Slot("R_Arm_12", 210, 386, "R_Arm_11").Form(Limb(210, 388, 19, 284, 392, 17), strap, 9, 6, 4).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 312, 392, 20, "#D99A5E", .95);
        k.End();
        k.Slot("R_Arm_11", 184, 338, "Body");
        k.Form(Limb(184, 342, 22, 208, 386, 20), dark, 9, 6, 3);
        k.Form(Curve("132,352! 140,312 180,296 218,310 238,344! 212,346! 204,368! 178,352! 156,374! 150,350!"), cloak, 9, 9, 4);
        k.End();
    }

    static void BigDaddy(Ink k)
    {
        const string coat = "#D8453B";
        const string fur = "#6B4238";
        const string bare = "#F5B98A";
        const string linen = "#F1E6DA";
        k.Slot("Cape", 180, 380, "Body").Form(Curve("100,350! 240,360! 214,420 190,464! 152,442! 116,470! 66,438! 80,390"), coat, 9, 10, 4).End();
        k.Slot("L_Leg_11", 274, 414, "Hip").Form(Limb(274, 414, 33, 288, 450, 29), linen, 9, 7, 0).End();
        k.Slot("L_Shoe", 288, 454, "L_Leg_11");
        Boot(k, 294, 450, Dusk, Line, "", 1.06);
        k.End();
        k.Slot("R_Leg_11", 192, 416, "Hip").Form(Limb(192, 416, 35, 182, 456, 31), linen, 9, 7, 0).End();
        k.Slot("R_Shoe", 184, 460, "R_Leg_11");
        Boot(k, 178, 460, Dusk, Line, "", 1.12);
        k.End();
        k.Slot("Hip", 232, 404).Form(Curve("136,366! 336,366! 346,420 296,446 234,432 178,448 122,424"), linen, 9, 8, 0).End();
        k.Slot("L_Arm_11", 296, 328, "Body").Form(Limb(296, 328, 36, 340, 346, 29), coat, 9, 7, 4).End();
        k.Slot("L_Arm_12", 340, 348, "L_Arm_11").Form(Limb(340, 348, 26, 364, 304, 23), bare, 9, 6, 3).End();
        k.Slot("Body", 232, 390, "Hip");
        k.Form(
            Curve("100,318 150,278 236,266 316,278 364,312 394,366 364,412! 232,426 116,414! 80,364"),
            coat,
            10,
            16,
            6,
            StrokeS("M130 290L330 430M340 280L130 430", 32) + StrokeS("M130 290L330 430M340 280L130 430", 20, linen)
        );
        k.Form(Curve("92,384! 232,408 384,378! 370,410! 232,436 106,414!"), Leather, 9, 5, 0).Form(Box(222, 392, 42, 38, 8), Gold, 8, 5, 3);
        foreach (int x in new[] { 126, 174 })
            k.Form(Oval(x, 424, 21), "#5C7A4E", 9, 6, 4).Form(Box(x - 9, 396, 18, 14, 4), Gold, 7, 0, 0);
        k.End();
        k.Slot("Head", 238, 290, "Body");
        k.Form(Curve("166,126! 314,126! 336,186 326,246 280,276 206,276 164,240 154,180"), bare, 10, 10, 0, FlatS(Oval(200, 216, 15, 11), Blush, .7) + FlatS(Oval(326, 212, 12, 11), Blush, .7));
        k.Form(Curve("160,188 142,182 130,200 136,226 158,232"), bare, 9, 4, 0);
        k.Form(
            Curve(
                "158,168! 172,180! 182,222 206,238 240,242 290,238 322,226! 334,190! 350,240 348,288! 328,286! 326,322! 302,318! 286,354! 262,336! 238,364! 218,338! 190,350! 182,320! 152,320! 158,288! 134,276! 148,230"
            ),
            fur,
            10,
            13,
            5
        );
        k.Stroke("M214 296L218 322M262 302L260 326M302 290L298 310", 6);
        k.End();
        k.Slot("Hair", 240, 150, "Head");
        k.Form(Curve("156,158! 144,130 150,102! 136,92! 148,66! 144,40 176,26! 206,10 244,16! 288,6 316,32! 338,46 332,74! 348,92! 336,118 334,152! 240,136!"), fur, 10, 14, 6);
        k.Form(Curve("150,148! 240,126 340,142! 344,168! 242,150 152,174!"), Gold, 9, 6, 3)
            .Form(Curve("256,62! 300,66! 302,100 278,122! 252,100!"), Gold, 8, 6, 3)
            .Flat(Oval(276, 94, 12), Line)
            .Stroke("M276 92Q278 78 290 76", 5);
        k.End();
        k.Slot("Eyes", 262, 196, "Head");
        k.Flat(Oval(230, 202, 11, 14), Line).Flat(Oval(234, 197, 4, 5), White).Flat(Oval(304, 200, 10, 14), Line).Flat(Oval(308, 195, 4, 5), White);
        k.Form(Curve("202,184! 224,170 254,182! 252,194! 224,186 204,198!"), fur, 7, 0, 0).Form(Curve("286,182! 308,168 330,176! 328,190! 308,184 288,194!"), fur, 7, 0, 0);
        k.End();
        k.Slot("Mouth", 268, 262, "Head").Form(Curve("236,256! 268,262 302,254! 296,284 270,292 244,284"), "#8C2740", 7, 0, 0, FlatS(Box(230, 250, 80, 20, 0), White)).End();
        k.Slot("Moustache", 270, 240, "Head")
            .Form(Curve("270,234! 300,228 330,240 354,222! 346,260 310,270 270,256! 234,270 196,262 174,228! 204,242 238,230"), Lit(fur), 8, 6, 3)
            .Form(Oval(274, 224, 24, 20), "#FF9E7A", 9, 6, 3)
            .End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-66,6! -30,-16! 8,-14! 8,22! -34,24! -62,44!"), Leather, 9, 7, 4);
                k.Form(Box(116, -30, 110, 58, 8), "#6E8A4A", 9, 11, 5, StrokeS("M150 -40V40", 7)).Form(Box(200, -40, 36, 78, 10), "#6E8A4A", 9, 10, 5);
                k.Form(Box(12, -40, 104, 78, 18), Steel, 9, 11, 5).Stroke("M24 -14H100M24 12H100", 7);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 366, 284, 20, bare, 1.22, true);
        k.End();
        k.Slot("R_Arm_12", 206, 382, "R_Arm_11").Form(Limb(206, 382, 30, 284, 390, 26), bare, 9, 8, 4).Stroke("M232 400L236 392M248 404L252 396M226 386L230 378M246 388L250 380", 5, Dark(bare)).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 314, 392, 20, bare, 1.28);
        k.End();
        k.Slot("R_Arm_11", 170, 328, "Body");
        k.Form(Limb(160, 328, 54, 204, 378, 38), coat, 10, 12, 5, StrokeS("M168 398L240 364", 24) + StrokeS("M168 402L244 367", 14, linen));
        for (int i = 0; i < 5; i++)
            k.Form(Box(98 + i * 23, i is 0 or 4 ? 300 : 306, 19, 32, 7), Gold, 6, 4, 0);
        k.Form(Curve("84,308 98,270 152,252 206,268 222,306! 154,326!"), Gold, 9, 8, 4).End();
    }

    static void Reaper(Ink k)
    {
        const string robe = "#8257D6";
        const string bone = "#FBF0DC";
        const string pale = "#E4D6F2";
        const string hair = "#F2F4FF";
        const string dark = "#D66BFF";
        k.Slot("Scythe", 180, 340, "Body").Stroke("M96 66L246 474", 26).Stroke("M96 66L246 474", 13, Leather);
        k.Form(Curve("112,62! 148,62! 122,96!"), Steel, 9, 5, 0)
            .Form(Curve("112,44! 62,24 20,72 10,204! 30,152 62,116 122,104!"), Steel, 10, 0, 5, StrokeS(Curve("10,204! 30,152 62,116 122,104!", false), 28, dark));
        k.At(106, 78, -20).Form(Box(-17, -42, 34, 78, 9), Gold, 9, 8, 4).End().End();
        k.Slot("Cape", 196, 330, "Body").Form(Curve("168,314! 240,320! 230,410 206,468! 182,440! 150,474! 132,438! 90,450! 108,390 138,340"), Dark(robe), 9, 9, 4).End();
        k.Slot("L_Leg_11", 256, 416, "Hip").Form(Limb(256, 416, 15, 266, 452, 13), Dusk, 9, 5, 2).End();
        k.Slot("L_Shoe", 266, 456, "L_Leg_11");
        Boot(k, 266, 456, bone, Dusk, "", .86);
        k.End();
        k.Slot("R_Leg_11", 210, 418, "Hip").Form(Limb(210, 418, 16, 200, 458, 14), Dusk, 9, 5, 2).End();
        k.Slot("R_Shoe", 200, 462, "R_Leg_11");
        Boot(k, 198, 466, bone, Dusk, "", .9);
        k.End();
        k.Slot("Hip", 232, 406).Form(Curve("188,376! 282,376! 308,436! 284,434! 272,458! 248,438! 228,462! 206,440! 182,462! 160,440!"), robe, 9, 8, 0).End();
        k.Slot("L_Arm_11", 276, 336, "Body").Form(Limb(276, 336, 19, 330, 348, 18), robe, 9, 5, 3).End();
        k.Slot("L_Arm_12", 330, 348, "L_Arm_11").Form(Limb(330, 348, 17, 360, 308, 22), robe, 9, 5, 3).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("186,316 232,300 276,314 288,350 288,394! 182,396! 176,350"), robe, 9, 10, 4).Stroke("M206 340Q236 352 262 338M206 358Q236 370 262 356", 9, bone);
        k.Form(Curve("178,382! 290,380! 292,400! 176,402!"), Gold, 8, 4, 0);
        k.End();
        k.Slot("Hair", 130, 230, "Head").Form(Curve("150,150! 106,180 84,232 34,262! 70,270 66,296 50,318! 104,314 150,296 190,280!"), robe, 10, 10, 5).End();
        k.Slot("Head", 226, 300, "Body");
        k.Form(
            Curve("190,160! 262,146 322,160! 336,212 318,264 278,298 228,298 190,258 182,210"),
            pale,
            9,
            0,
            0,
            FlatS(Curve("180,130! 350,130! 350,206! 264,196 208,206! 212,250 252,310! 160,306!"), Dark(pale))
        );
        k.Form(Curve("196,170! 336,166! 328,204! 318,198! 306,214! 290,200! 272,230! 252,206! 232,222! 212,262!"), hair, 8, 6, 0);
        k.Form(Curve("214,72 284,72 330,116 340,176! 264,160 206,180! 200,228 214,274 246,308! 192,316 140,292 108,244 104,184 118,124 158,86"), robe, 10, 15, 6);
        k.Form(
            Curve("204,176! 186,140 200,88 248,58 306,66 344,108 342,150! 334,174! 318,172! 314,194! 292,190! 290,172! 276,172! 272,196! 248,196! 246,176! 232,178! 228,202! 206,202!"),
            bone,
            10,
            10,
            5
        );
        k.Form(Curve("220,108 244,96 264,110 262,138 236,148 220,134"), Line, 0, 0, 0, FlatS(Oval(244, 124, 9), dark))
            .Form(Curve("290,102 312,96 328,110 324,134 304,140 288,128"), Line, 0, 0, 0, FlatS(Oval(308, 120, 8), dark))
            .Flat(Curve("276,138! 286,156! 268,156!"), Line);
        k.End();
        k.Slot("Eyes", 272, 232, "Head");
        Eye(k, 246, 238, 20, 22, "#7A32C8", "#D79BFF", 4, .34, 0, pale);
        Eye(k, 308, 238, 16, 22, "#7A32C8", "#D79BFF", 4, .34, 0, pale);
        k.End();
        k.Slot("Mouth", 280, 276, "Head").Stroke("M262 276Q284 286 304 268", 7).End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-80,10! -30,-12! 8,-14! 8,20! -30,20! -66,40!"), Dusk, 9, 7, 4);
                k.Form(Curve("116,-14! 216,-14! 236,-36 262,-28 264,-6 264,12 258,32 232,38 216,14! 116,14!"), bone, 9, 9, 4);
                k.Form(Curve("-12,-24! 14,-34! 122,-32! 140,-18! 140,18! 116,28! -8,26!"), robe, 9, 9, 4).Form(Oval(60, -3, 18), dark, 8, 5, 4);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 286, 20, bone, .86, true);
        k.End();
        k.Slot("R_Arm_12", 212, 386, "R_Arm_11").Form(Limb(212, 386, 19, 280, 392, 25), robe, 9, 6, 4).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 312, 392, 20, bone, .88);
        k.End();
        k.Slot("R_Arm_11", 190, 338, "Body").Form(Limb(190, 340, 21, 212, 386, 20), robe, 9, 7, 4).End();
    }

    static void X06(Ink k)
    {
        const string shell = "#FFC42E";
        const string joint = "#6A6E94";
        const string screen = "#2A2148";
        const string cyan = "#5CF0FF";
        const string pale = "#F4EEF8";
        k.Slot("Cape", 180, 376, "Body")
            .Stroke("M186 376Q120 370 106 416Q96 456 62 444", 20)
            .Stroke("M186 376Q120 370 106 416Q96 456 62 444", 8, joint)
            .Stroke("M44 432H22M46 450H24", 12)
            .Stroke("M44 432H24M46 450H26", 4, Steel)
            .Form(Curve("38,420! 68,424! 76,460! 42,462!"), Steel, 8, 5, 2)
            .End();
        k.Slot("L_Leg_11", 264, 416, "Hip").Form(Limb(264, 416, 16, 276, 452, 14), joint, 9, 5, 2).End();
        k.Slot("L_Shoe", 276, 456, "L_Leg_11")
            .Form(Curve("238,452! 260,438! 300,440! 328,464! 330,488! 236,488!"), shell, 9, 8, 4, FlatS(Box(220, 476, 130, 30, 0), joint) + StrokeS("M220 476H350", 5))
            .End();
        k.Slot("R_Leg_11", 202, 418, "Hip").Form(Limb(202, 418, 17, 194, 458, 15), joint, 9, 5, 2).End();
        k.Slot("R_Shoe", 194, 462, "R_Leg_11")
            .Form(Curve("150,462! 176,446! 220,448! 250,474! 252,500! 148,500!"), shell, 9, 8, 4, FlatS(Box(130, 487, 140, 30, 0), joint) + StrokeS("M130 487H270", 5))
            .End();
        k.Slot("Hip", 232, 406).Form(Curve("186,376! 282,376! 292,414! 262,432! 206,432! 176,414!"), joint, 9, 7, 0).End();
        k.Slot("L_Arm_11", 292, 332, "Body").Form(Limb(292, 332, 18, 338, 346, 15), joint, 9, 5, 3).End();
        k.Slot("L_Arm_12", 338, 346, "L_Arm_11").Form(Limb(338, 346, 21, 364, 304, 22), shell, 9, 6, 3).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("138,312! 168,286! 298,286! 326,312! 322,362! 292,402! 176,402! 142,362!"), shell, 10, 15, 6);
        k.Form(Oval(256, 342, 31), joint, 8, 5, 0).Form(Curve("256,334! 264,322 276,328 274,342 256,360! 238,342 236,328 248,322"), cyan, 6, 0, 0);
        k.End();
        k.Slot("Hair", 216, 90, "Head").Stroke("M216 100L202 48", 18).Stroke("M216 100L202 48", 7, Steel).Form(Oval(200, 34, 21), Red, 9, 6, 4).End();
        k.Slot("Head", 230, 296, "Body");
        k.Form(Box(192, 266, 78, 42, 10), joint, 9, 6, 0, StrokeS("M180 287H290", 6));
        k.Form(Box(106, 82, 234, 198, 56), shell, 10, 17, 7);
        k.Form(Box(180, 116, 166, 134, 40), screen, 10, 0, 0, FlatS(Curve("204,100! 236,100! 190,220! 170,200!"), "#43376C") + FlatS(Curve("246,100! 258,100! 206,236! 194,232!"), "#43376C"));
        k.Form(Oval(134, 188, 31, 38), joint, 9, 7, 4).Form(Oval(128, 188, 15, 20), cyan, 7, 0, 4);
        k.End();
        k.Slot("Eyes", 268, 176, "Head").Flat(Box(214, 146, 32, 48, 16), cyan).Flat(Box(286, 146, 30, 48, 15), cyan).Flat(Oval(225, 160, 6, 8), White).Flat(Oval(296, 160, 6, 8), White).End();
        k.Slot("Mouth", 266, 220, "Head").Flat(Oval(214, 214, 11, 7), "#FF7FA8").Flat(Oval(318, 214, 10, 7), "#FF7FA8").Stroke("M246 212Q266 236 288 212", 8, cyan).End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-62,-10! 8,-16! 8,22! -62,32!"), joint, 9, 7, 4);
                k.Form(Box(116, -22, 110, 44, 8), Steel, 9, 9, 4, StrokeS("M156 -30V30M178 -30V30", 7)).Form(Box(206, -34, 34, 66, 10), joint, 9, 9, 4);
                k.Form(Box(-12, -36, 150, 68, 16), pale, 9, 11, 4).Form(Box(36, -16, 62, 24, 12), cyan, 7, 0, 4);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 284, 20, joint, 1.05, true);
        k.End();
        k.Slot("R_Arm_12", 210, 384, "R_Arm_11").Form(Limb(210, 386, 26, 280, 392, 27), shell, 9, 8, 4, StrokeS("M264 350V430", 8)).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 314, 392, 20, joint, 1.08);
        k.End();
        k.Slot("R_Arm_11", 174, 334, "Body").Form(Limb(174, 336, 20, 208, 386, 18), joint, 9, 6, 3).Form(Oval(170, 326, 42), shell, 10, 10, 5);
        k.Stroke("M158 312Q146 312 146 326Q146 340 158 340Q168 340 168 326Q168 312 158 312M196 312Q178 314 178 330Q178 340 187 340Q196 340 196 332Q196 324 187 324Q180 325 178 330", 7).End();
    }

    static void Sheath(Ink k) => k.Stroke("M118 270L250 450", 32).Stroke("M118 270L250 450", 18, "#FF4D9D").Stroke("M148 311L156 322M226 417L234 428", 18, Gold);

    static void JBlade(Ink k)
    {
        const string dark = "#51447E";
        const string pink = "#FF4D9D";
        const string white = "#FBF6FF";
        const string hair = "#3A2C5C";
        k.Slot("Sword", 170, 340, "Body");
        Sheath(k);
        k.Stroke("M52 180L112 262", 30)
            .Stroke("M52 180L112 262", 16, white)
            .Stroke("M58 200L74 194M72 220L90 212M88 240L104 232", 6)
            .Form(Curve("90,274! 130,244! 140,258! 100,288!"), Gold, 8, 4, 2)
            .End();
        k.Slot("Cape", 196, 318, "Body")
            .Form(Curve("204,304! 150,314 100,302 26,330! 50,348! 18,374! 90,374 140,352 206,344!"), pink, 9, 8, 4)
            .Form(Curve("204,320! 150,350 120,384 58,416! 90,420! 82,450! 140,424 180,384 214,346!"), pink, 9, 8, 4)
            .End();
        k.Slot("L_Leg_11", 268, 416, "Hip").Form(Limb(268, 416, 21, 288, 450, 26), dark, 9, 6, 2).End();
        k.Slot("L_Shoe", 289, 456, "L_Leg_11");
        Boot(k, 290, 456, white, pink, "", .86);
        k.End();
        k.Slot("R_Leg_11", 198, 418, "Hip").Form(Limb(198, 418, 22, 184, 454, 28), dark, 9, 6, 2).End();
        k.Slot("R_Shoe", 184, 462, "R_Leg_11");
        Boot(k, 178, 467, white, pink, "", .9);
        k.End();
        k.Slot("Hip", 232, 406).Form(Curve("190,378! 278,378! 296,424! 254,430! 234,418! 206,434! 172,426!"), dark, 9, 6, 0).End();
        k.Slot("L_Arm_11", 276, 334, "Body").Form(Limb(276, 334, 20, 332, 346, 18), white, 9, 5, 0).End();
        k.Slot("L_Arm_12", 332, 346, "L_Arm_11").Form(Limb(332, 346, 16, 364, 304, 15), dark, 9, 5, 3).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(
            Curve("184,312 232,296 276,310 288,344 274,394! 190,396! 176,344"),
            white,
            9,
            10,
            0,
            FlatS(Curve("224,290! 290,290! 250,350!"), dark) + StrokeS("M216 290L250 352L290 296M250 352L226 400", 7)
        );
        k.Form(Curve("184,374! 280,372! 282,402! 182,404!"), pink, 8, 6, 0);
        k.End();
        k.Slot("Hair", 184, 116, "Head")
            .Form(Curve("206,130! 220,84 236,54 272,30! 218,34! 204,6! 172,34! 118,4! 122,44! 54,36! 82,74! 24,92! 78,112! 46,160! 116,146 166,160!"), hair, 10, 9, 5)
            .Form(Curve("146,94! 204,72! 222,110! 160,136!"), pink, 9, 6, 3)
            .End();
        k.Slot("Head", 226, 300, "Body");
        k.Form(
            Curve("192,150! 262,134 320,150! 332,204 318,256 276,298 226,298 190,256 182,206"),
            Skin,
            9,
            0,
            0,
            FlatS(Curve("180,130! 350,130! 350,196! 264,186 200,206! 200,260 252,310! 160,306!"), Dark(Skin))
        );
        k.Form(
            Curve("194,238! 228,246 276,236 300,226! 336,232! 330,264 300,296! 262,310! 226,304! 200,282"),
            white,
            9,
            9,
            0,
            FlatS(Curve("230,242! 252,240! 246,270!"), pink) + FlatS(Curve("300,230! 318,230! 312,258!"), pink)
        );
        k.Form(
            Curve("220,96 282,102 322,136 336,186! 300,160! 286,196! 254,158! 226,204! 212,182! 206,244! 192,226! 186,278! 170,258! 158,292! 128,246 120,184 136,132 172,104"),
            hair,
            10,
            12,
            6,
            StrokeS("M250 90Q262 120 252 166", 14, pink)
        );
        k.End();
        k.Slot("Eyes", 268, 210, "Head");
        k.Form(
                Curve("222,196! 250,202 272,222! 264,236 242,238 228,224"),
                White,
                7,
                0,
                0,
                FlatS(Oval(252, 220, 13, 17), "#C42A7A") + FlatS(Oval(252, 219, 7, 9), Line) + FlatS(Oval(257, 214, 4, 4), White)
            )
            .Stroke("M220 194Q250 200 274 222", 11);
        k.Form(
                Curve("332,188! 312,198 294,220! 300,234 318,234 328,218"),
                White,
                7,
                0,
                0,
                FlatS(Oval(313, 218, 11, 16), "#C42A7A") + FlatS(Oval(313, 217, 6, 9), Line) + FlatS(Oval(317, 212, 4, 4), White)
            )
            .Stroke("M334 187Q312 196 293 220", 11);
        k.End();
        k.Slot("Mouth", 272, 272, "Head").Stroke("M252 282H290M256 294H284", 6).End();
        Gun(
            k,
            () =>
            {
                k.Form(Curve("-32,4! 12,4! 4,58! -2,64! -42,64! -46,54!"), Dusk, 9, 7, 3);
                k.Form(Box(110, -30, 96, 34, 7), Steel, 9, 8, 4).Form(Box(188, -36, 24, 46, 7), Gold, 8, 6, 3);
                k.Form(Curve("-40,-24! -20,-36! 122,-36! 136,-24! 136,8! 116,18! -24,18! -40,6!"), pink, 9, 9, 4);
            }
        );
        k.Slot("L_Hand", 362, 300, "L_Arm_12");
        Fist(k, 364, 286, 20, dark, .88, true);
        k.End();
        k.Slot("R_Arm_12", 210, 386, "R_Arm_11").Form(Limb(210, 388, 18, 284, 392, 16), dark, 9, 6, 4).End();
        k.Slot("R_Hand", 296, 390, "R_Arm_12");
        Fist(k, 312, 392, 20, dark, .9);
        k.End();
        k.Slot("R_Arm_11", 190, 336, "Body").Form(Limb(190, 338, 23, 210, 386, 22), white, 9, 8, 0).End();
    }
}

using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of hero 08 and all later ones.</summary>
static class LaterHeroes
{
    const string Gold = "#FFC93C";
    const string White = "#FFF9F2";

    public static void Draw(string dir)
    {
        Santa(dir + "08-santa.svg");
        Joker(dir + "09-joker.svg");
        Commando(dir + "10-jungle-commando.svg");
        Archer(dir + "11-archer.svg");
        Crimson(dir + "12-crimson-knight.svg");
        Priest(dir + "13-ice-priest.svg");
    }

    /// <summary>Draws an eye.</summary>
    /// <param name="lid">The height of the upper lid, where 1 is wide open.</param>
    /// <param name="tilt">The angle of the lid. Positive values lower the inner side of the near eye.</param>
    static void Eye(Ink k, double x, double y, double rx, double ry, string iris, string glow, string skin, double lid = 1.2, double tilt = 0, double lookX = 4, double lookY = -4)
    {
        string cover =
            lid >= 1.1
                ? ""
                : FormattableString.Invariant($"<g transform=\"rotate({tilt} {x} {y})\">")
                    + FlatS(Box(x - 3 * rx, y - 3 * ry, 6 * rx, (3 - lid) * ry, 0), skin)
                    + StrokeS(FormattableString.Invariant($"M{x - 3 * rx} {y - lid * ry}h{6 * rx}"), 8)
                    + "</g>";
        k.Form(
            Oval(x, y, rx, ry),
            "#FFFFFF",
            7,
            0,
            0,
            FlatS(Oval(x + lookX, y + lookY, rx * .74, ry * .78), iris)
                + FlatS(Oval(x + lookX, y + lookY + ry * .5, rx * .5, ry * .27), glow)
                + FlatS(Oval(x + lookX, y + lookY - 2, rx * .44, ry * .46), Line)
                + FlatS(Oval(x + lookX + rx * .22, y + lookY - ry * .36, rx * .3, ry * .24), "#FFFFFF")
                + cover
        );
    }

    static void Fist(Ink k, double x, double y, double rot, string c, double size = 1, string cuff = "")
    {
        k.Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) rotate({rot}) scale({size})\">"));
        k.Form(Curve("-20,-18 4,-24 24,-12 26,10 12,24 -12,24 -26,8"), c, 9, 5, 3, cuff == "" ? "" : FlatS(Box(-40, -40, 36, 80, 0), cuff) + StrokeS("M-4 -40V40", 6));
        k.Stroke("M8 -8L22 -6M8 4L22 5", 5).End();
    }

    static string Blush(double x1, double x2, double y) => FlatS(Oval(x1, y, 15, 9), "#FF8F7A", .6) + FlatS(Oval(x2, y - 4, 12, 9), "#FF8F7A", .6);

    static string Star(double x, double y, double r, double inner = .45, int n = 5, double turn = -90) =>
        Curve(
            string.Join(
                " ",
                Enumerable
                    .Range(0, 2 * n)
                    .Select(i =>
                    {
                        double a = (turn + i * 180.0 / n) * Math.PI / 180;
                        double q = i % 2 == 0 ? r : r * inner;
                        return FormattableString.Invariant($"{x + q * Math.Cos(a):0.#},{y + q * Math.Sin(a):0.#}!");
                    })
            )
        );

    static string Flake(double x, double y, double r)
    {
        string d = "";
        for (int i = 0; i < 6; i++)
        {
            double a = (i * 60 + 30) * Math.PI / 180;
            string P(double q, double b) => FormattableString.Invariant($"{x + q * r * Math.Cos(a + b):0.#} {y + q * r * Math.Sin(a + b):0.#}");
            d += $"M{P(0, 0)}L{P(1, 0)}M{P(.86, .36)}L{P(.55, 0)}L{P(.86, -.36)}";
        }
        return d;
    }

    // Hero 08: a stout man with a large white beard and a sack of snowballs.
    static void Santa(string path)
    {
        const string red = "#F0473C";
        const string skin = "#FFC99C";
        const string blue = "#3F9DE8";
        const string boot = "#5A4560";
        new HeroFile("sa")
            .Skull(.98, -5)
            .Shift("Head", -10, -4)
            .Arms(0, -10)
            .Shift("R_Arm_11", -6, 0)
            .Slot(
                "Cape",
                k =>
                {
                    k.Form(Oval(110, 300, 25), White, 8, 7, 0).Form(Oval(76, 312, 23), White, 8, 7, 0);
                    k.Form(Curve("170,330 146,312! 100,318! 62,324! 56,350 32,392 30,440 62,470 130,472 186,446 200,380"), blue, 9, 14, 6);
                    k.Form(Curve("48,318 96,306 150,308 160,322 148,334 96,334 56,340 42,330"), Lit(blue), 8, 5, 0).Stroke(Flake(84, 402, 32), 7, White);
                },
                180,
                336
            )
            .Slot("L_Leg_11", k => k.Form(Limb(262, 416, 26, 274, 452, 22), red, 9, 6, 2))
            .Slot("L_Shoe", k => k.Form(Curve("246,444! 298,440! 326,462 328,488 288,492 248,490 240,470"), boot, 9, 7, 4))
            .Slot("R_Leg_11", k => k.Form(Limb(206, 418, 27, 198, 458, 23), red, 9, 6, 2))
            .Slot("R_Shoe", k => k.Form(Curve("168,452! 222,450! 254,472 258,500 208,504 168,502 158,480"), boot, 9, 7, 4))
            .Slot("Hip", k => k.Form(Curve("172,378! 298,378! 302,424 266,440 234,430 204,444 168,428"), red, 9, 6, 0))
            .Slot("L_Arm_11", k => k.Form(Limb(282, 334, 28, 334, 346, 24), red, 9, 6, 3))
            .Slot(
                "L_Arm_12",
                k =>
                {
                    k.Form(Limb(334, 346, 22, 360, 306, 20), red, 9, 5, 3);
                    k.Raw("<g transform=\"translate(357 312) rotate(-56)\">").Form(Box(-11, -25, 22, 50, 11), White, 8, 4, 0).End();
                }
            )
            .Slot(
                "Body",
                k =>
                {
                    k.Form(
                        Curve("166,300 232,288 298,300 334,342 344,398 326,442 236,458 144,446 122,402 132,340"),
                        red,
                        9,
                        14,
                        6,
                        StrokeS("M90 400Q236 432 380 392", 38) + StrokeS("M90 400Q236 432 380 392", 24, boot)
                    );
                    k.Form(Curve("240,402! 284,399! 288,434! 244,438!"), Gold, 8, 5, 3, FlatS(Box(256, 411, 17, 14, 2), boot));
                    k.Form(Curve("146,430 172,438 206,438 236,446 270,440 300,438 326,426 342,440 330,458 300,458 268,468 234,464 200,468 168,462 140,458 130,442"), White, 9, 7, 0);
                }
            )
            .Slot(
                "Hair",
                k =>
                { // the tip of the cap
                    k.Form(Curve("250,44 200,20 136,26 86,60 52,112 36,158! 80,170! 102,134 146,112 210,118"), red, 10, 12, 6);
                    k.Form(Oval(54, 182, 33, 31), White, 9, 8, 0);
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(Curve("222,90 290,92 336,136 344,196 330,256 284,296 222,298 160,276 130,226 128,170 156,116"), skin, 10, 0, 0, Blush(212, 338, 236));
                    k.Form(
                        Curve(
                            "140,160! 176,164! 186,206 200,236! 232,240 270,250 312,244 334,228! 346,214! 364,236 356,262 364,288 340,302 330,326 300,328 280,346 250,338 220,350 196,330 166,328 154,304 130,292 136,266 122,246 134,226 128,196"
                        ),
                        White,
                        10,
                        13,
                        0
                    );
                    k.Form(Curve("172,196 152,180 132,192 134,224 154,238 174,226"), skin, 8, 4, 0, StrokeS("M148 200Q162 206 156 222", 5, Dark(skin)));
                    k.Form(Curve("284,242 250,232 222,240 192,232! 198,264 228,278 262,270 286,258 310,270 340,262 358,234! 336,238 308,234"), White, 8, 7, 0);
                    k.Form(Oval(294, 230, 20, 18), "#FF7A66", 8, 6, 4);
                    k.Form(Curve("134,140! 142,92 176,54 228,36 282,46 324,80 344,124! 240,110!"), red, 10, 14, 6).Stroke("M176 80Q210 64 240 76", 6);
                    k.Form(
                        Curve("118,164 104,142 120,120 148,124 172,104 206,112 236,98 268,108 302,98 328,112 358,112 370,136 352,158 326,148 300,156 268,144 236,154 204,148 178,164 148,156"),
                        White,
                        10,
                        9,
                        0
                    );
                }
            )
            .Slot(
                "Eyes",
                k =>
                {
                    Eye(k, 246, 204, 18, 23, "#2E7A5A", "#7FE0A0", skin);
                    Eye(k, 320, 200, 14, 22, "#2E7A5A", "#7FE0A0", skin);
                    k.Form(Curve("212,182! 222,160 248,156 272,170! 246,174"), White, 7, 4, 0).Form(Curve("302,164! 322,146 346,154 352,174! 326,166"), White, 7, 4, 0);
                }
            )
            .Slot(
                "Mouth",
                k =>
                    k.Form(
                        Curve("236,280! 264,282 304,276! 300,300 276,312 248,304"),
                        "#8C2740",
                        7,
                        0,
                        0,
                        FlatS(Curve("226,270! 310,268! 306,290! 234,294!"), "#FFFFFF") + FlatS(Oval(276, 314, 20, 10), "#F0708A")
                    )
            )
            .Gun(k =>
            { // snowball thrower with a hopper on top and a striped pipe
                k.Form(Curve("-64,2! -16,-18! 10,-18! 10,26! -20,28! -54,44!"), boot, 9, 7, 4);
                k.Form(Box(110, -26, 120, 48, 6), White, 9, 9, 0, StrokeS("M120 40L150 -40M152 40L182 -40M184 40L214 -40", 13, red));
                k.Form(Curve("222,-36! 262,-44! 270,-36! 270,32! 262,40! 222,32!"), blue, 9, 10, 5).Form(Oval(268, -2, 13, 30), White, 8, 5, 0);
                k.Form(Curve("-12,-28! 14,-38! 116,-38! 130,-24! 130,22! 112,34! -8,32!"), blue, 9, 12, 6).Stroke(Flake(54, -2, 20), 6, White);
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, blue, 1.08))
            .Slot(
                "R_Arm_12",
                k =>
                {
                    k.Form(Limb(210, 387, 25, 284, 392, 22), red, 9, 7, 4);
                    k.Form(Box(268, 365, 24, 54, 12), White, 8, 5, 0);
                }
            )
            .Slot("R_Hand", k => Fist(k, 314, 392, -10, blue, 1.08))
            .Slot("R_Arm_11", k => k.Form(Limb(184, 338, 30, 212, 386, 26), red, 9, 8, 4))
            .Save(path);
    }

    // Hero 09: a thin jester with a jack-in-the-box on his back.
    static void Joker(string path)
    {
        const string pink = "#F0489A";
        const string lemon = "#FFD23F";
        const string plum = "#6B3FA8";
        const string face = "#FFF6EE";
        const string cyan = "#35CFD0";
        string Checks(string c)
        {
            string d = "";
            for (int y = 0; y < 6; y++)
            for (int x = 0; x < 6; x++)
            {
                double a = 170 + x * 26 + (y % 2) * 13;
                double b = 296 + y * 21;
                d += Curve(FormattableString.Invariant($"{a},{b - 20}! {a + 12},{b}! {a},{b + 20}! {a - 12},{b}!"));
            }
            return FlatS(d, c);
        }
        new HeroFile("jo")
            .Up(8)
            .Skull(.93, 8)
            .Shift("Head", -12, 0)
            .Shift("R_Arm_11", -6, 0)
            .Slot(
                "Cape",
                k =>
                { // jack-in-the-box
                    k.Raw("<g transform=\"rotate(-9 110 380)\">").Form(Curve("50,324! 30,262! 140,262! 166,324!"), plum, 9, 8, 5).End();
                    k.Stroke("M84 318Q56 304 84 294Q112 284 82 272Q54 262 82 250", 17).Stroke("M84 318Q56 304 84 294Q112 284 82 272Q54 262 82 250", 7, "#C9D8EC");
                    k.Form(Star(80, 228, 40), lemon, 9, 7, 4);
                    k.Raw("<g transform=\"rotate(-9 110 380)\">");
                    k.Form(Box(46, 318, 124, 118, 10), cyan, 9, 14, 6, FlatS(Box(40, 318, 136, 26, 0), pink)).Stroke("M46 344H170", 7).Form(Star(106, 390, 30), lemon, 7, 5, 3).End();
                },
                180,
                336
            )
            .Slot("L_Leg_11", k => k.Form(Limb(262, 412, 20, 272, 454, 15), White, 9, 0, 0, StrokeS("M240 424L290 414M244 442L294 432M250 460L300 450", 9, pink)))
            .Slot(
                "L_Shoe",
                k =>
                {
                    k.Form(Curve("254,446! 286,442! 306,462 332,464 342,448 332,436! 352,428 366,450 354,482 320,490 256,490 248,468"), plum, 9, 7, 4);
                    k.Form(Oval(334, 432, 10), Gold, 7, 3, 2);
                }
            )
            .Slot("R_Leg_11", k => k.Form(Limb(206, 414, 21, 198, 460, 16), White, 9, 0, 0, StrokeS("M180 420L232 430M176 438L228 448M172 456L224 466", 9, pink)))
            .Slot(
                "R_Shoe",
                k =>
                {
                    k.Form(Curve("178,452! 214,450! 234,470 260,472 270,456 260,444! 280,436 294,460 282,492 246,500 178,500 170,478"), plum, 9, 7, 4);
                    k.Form(Oval(262, 440, 11), Gold, 7, 3, 2);
                }
            )
            .Slot("Hip", k => k.Form(Curve("180,376! 286,376! 304,402! 300,436! 270,422! 250,448! 228,426! 200,450! 186,424! 156,434! 164,400!"), lemon, 9, 8, 4))
            .Slot("L_Arm_11", k => k.Form(Limb(282, 334, 20, 334, 346, 17), lemon, 9, 5, 3))
            .Slot(
                "L_Arm_12",
                k =>
                {
                    k.Form(Limb(334, 346, 16, 364, 304, 15), lemon, 9, 5, 3);
                }
            )
            .Slot(
                "Body",
                k =>
                {
                    k.Form(Curve("186,310 232,298 278,308 290,346 282,398! 188,400! 178,350"), pink, 9, 0, 0, Checks(plum));
                    k.Form(Curve("136,312! 168,300 228,288 290,296 322,306! 312,326! 320,348! 292,338! 282,366! 256,346! 238,376! 216,350! 192,370! 180,344! 148,354! 156,328!"), White, 9, 8, 0);
                }
            )
            .Slot(
                "Hair",
                k =>
                { // rear point of the cap
                    k.Form(Curve("220,52 160,14 98,18 50,62 34,122! 56,132! 84,100 118,110 142,160 200,150"), plum, 10, 12, 6);
                    k.Form(Oval(40, 142, 21), Gold, 9, 5, 4).Stroke("M32 148H48", 5);
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(
                        Curve("196,130! 262,110 326,130! 342,190 330,240 296,296 272,312 240,300 200,262 180,206"),
                        face,
                        10,
                        0,
                        0,
                        FlatS(Curve("248,150! 272,206! 250,262! 228,206!"), cyan)
                            + FlatS(Curve("314,154! 332,204! 316,250! 298,204!"), cyan)
                            + FlatS(Curve("170,120! 350,110! 350,158! 264,138 206,164! 200,240 250,310! 160,310!"), Dark(face))
                    );
                    k.Form(Curve("262,96! 262,34 304,2 350,18 372,66! 354,78! 334,58 322,72 334,130!"), lemon, 10, 9, 5);
                    k.Form(Oval(366, 86, 19), Gold, 9, 5, 4).Stroke("M358 92H374", 5);
                    k.Form(Curve("222,46 284,54 330,98 346,160! 270,124 206,152! 196,214 214,264 254,308! 196,308 146,276 118,230 110,170 128,104 168,60"), pink, 10, 14, 6);
                    k.Form(Curve("222,46 284,54 330,98 346,160! 300,136 262,130! 260,84!"), lemon, 9, 8, 5);
                    k.Form(Oval(302, 222, 19, 18), "#F0473C", 8, 5, 4);
                }
            )
            .Slot(
                "Eyes",
                k =>
                {
                    Eye(k, 250, 204, 21, 25, "#8A3FD0", "#E08AFF", face, .62, 10);
                    Eye(k, 318, 200, 17, 26, "#8A3FD0", "#E08AFF", face);
                    k.Stroke("M222 176L266 184", 9).Stroke("M302 164Q320 148 338 160", 9);
                }
            )
            .Slot(
                "Mouth",
                k =>
                    k.Form(
                        Curve("222,240! 270,260 344,232! 332,272 286,296 244,280"),
                        "#8C2740",
                        8,
                        0,
                        0,
                        FlatS(Curve("214,230! 270,256 350,226! 344,252 286,276 236,262"), "#FFFFFF") + StrokeS("M252 244V290M276 244V300M300 240V300M322 236V290", 5)
                    )
            )
            .Gun(k =>
            { // gun shaped like a surprise box with a trumpet
                k.Form(Curve("-64,6! -16,-16! 10,-16! 10,24! -20,26! -54,44!"), plum, 9, 7, 4);
                k.Stroke("M52 34V54H78", 15).Stroke("M52 34V54H78", 6, "#C9D8EC");
                k.Form(Curve("116,-20! 200,-24! 262,-46! 276,-40! 276,36! 262,42! 200,20! 116,18!"), White, 9, 10, 0, StrokeS("M150 -50V50M186 -50V50M222 -50V50", 15, pink))
                    .Form(Oval(274, -2, 13, 38), plum, 9, 0, 0);
                k.Form(Box(-10, -40, 132, 76, 8), cyan, 9, 12, 5, FlatS(Box(-10, -44, 22, 84, 0), pink) + FlatS(Box(100, -44, 30, 84, 0), pink)).Form(Star(57, -2, 26, .45, 5, 0), lemon, 7, 4, 3);
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, White, .98))
            .Slot("R_Arm_12", k => k.Form(Limb(210, 386, 18, 284, 392, 16), pink, 9, 6, 3))
            .Slot("R_Hand", k => Fist(k, 312, 392, -10, White, .98))
            .Slot(
                "R_Arm_11",
                k =>
                {
                    k.Form(Limb(184, 338, 22, 209, 385, 19), pink, 9, 6, 3);
                    k.Form(Curve("152,344 152,316 180,302 210,314 218,342 206,358 184,352 166,362"), lemon, 9, 8, 4).Stroke("M180 304Q166 330 174 354M184 304Q208 326 198 352", 6);
                }
            )
            .Save(path);
    }

    // Hero 10: a man with broad shoulders and dreadlocks.
    static void Commando(string path)
    {
        const string skin = "#B0703F";
        const string hair = "#5A3348";
        const string band = "#FF8A2A";
        const string green = "#5FA046";
        const string cloth = "#A9B85A";
        const string leaf = "#7CC653";
        const string boot = "#6A4440";
        const string brass = "#FFC247";
        new HeroFile("ju")
            .Skull(.88, 3)
            .Shift("Head", -2, 2)
            .Shift("R_Arm_11", -12, -4)
            .Shift("L_Arm_11", 8, 0)
            .Shift("R_Leg_11", -8, 0)
            .Shift("R_Shoe", -13, 0)
            .Shift("L_Leg_11", 8, 0)
            .Shift("L_Shoe", 13, 0)
            .Slot(
                "Cape",
                k =>
                { // coat of leaves
                    void Leaf(double x, double y, double turn, double size, string c) =>
                        k.Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) rotate({turn}) scale({size})\">"))
                            .Form(Curve("0,-16! -40,-36 -90,-24 -128,6! -92,26 -44,34 0,16!"), c, 9, 9, 4)
                            .Stroke("M0 0L-96 4M-40 2L-54 -14M-66 3L-78 -10M-46 4L-62 18", 5)
                            .End();
                    Leaf(176, 438, -20, .9, leaf);
                    Leaf(166, 402, -8, 1.06, green);
                    Leaf(160, 350, 34, .86, green);
                    Leaf(164, 374, 13, 1.04, leaf);
                },
                180,
                336
            )
            .Slot("L_Leg_11", k => k.Form(Limb(262, 416, 27, 278, 452, 23), cloth, 9, 6, 2, FlatS(Oval(270, 430, 12, 8), green)))
            .Slot(
                "L_Shoe",
                k =>
                    k.Form(Curve("248,438! 298,434! 326,460 328,488 288,492 248,490 244,466"), boot, 9, 7, 4, StrokeS("M230 480H340", 8, Dark(Dark(boot))))
                        .Stroke("M280 448L298 446M284 460L304 458", 5)
            )
            .Slot("R_Leg_11", k => k.Form(Limb(206, 418, 29, 194, 458, 24), cloth, 9, 6, 2, FlatS(Oval(192, 438, 13, 9), green)))
            .Slot(
                "R_Shoe",
                k =>
                    k.Form(Curve("168,446! 220,444! 252,470 256,500 208,504 168,502 162,474"), boot, 9, 7, 4, StrokeS("M150 492H270", 8, Dark(Dark(boot))))
                        .Stroke("M200 456L220 454M206 468L228 466", 5)
            )
            .Slot("Hip", k => k.Form(Curve("170,376! 298,376! 306,420 270,436 234,420 198,440 162,424"), cloth, 9, 7, 0, FlatS(Oval(190, 410, 16, 10), green) + FlatS(Oval(262, 418, 18, 9), green)))
            .Slot("L_Arm_11", k => k.Form(Limb(282, 334, 31, 330, 346, 25), skin, 9, 7, 4))
            .Slot("L_Arm_12", k => k.Form(Limb(334, 346, 24, 362, 306, 20), skin, 9, 6, 4))
            .Slot(
                "Body",
                k =>
                {
                    k.Form(
                        Curve("120,334 140,304 184,292 236,288 300,292 334,312 338,340 316,372 298,400! 174,402! 138,370"),
                        green,
                        9,
                        13,
                        5,
                        FlatS(Curve("216,280! 314,280! 298,340 286,410! 236,410!"), skin)
                            + StrokeS("M216 280L238 410M314 280Q298 340 286 410", 7)
                            + StrokeS("M238 344Q262 358 290 342M264 350V400", 6, Dark(skin))
                    );
                    k.Stroke("M186 300L292 384", 34)
                        .Stroke("M186 300L292 384", 21, boot)
                        .Stroke("M204 302L192 318M220 315L208 331M236 328L224 344M252 341L240 357M268 353L256 369M284 366L272 382", 15)
                        .Stroke("M204 302L192 318M220 315L208 331M236 328L224 344M252 341L240 357M268 353L256 369M284 366L272 382", 8, brass);
                    k.Form(Curve("166,384! 300,382! 302,404! 164,406!"), boot, 8, 4, 0);
                }
            )
            .Slot(
                "Hair",
                k =>
                { // the ends of the headband, then the dreadlocks
                    k.Form(Curve("150,150! 104,156 64,186 14,184! 36,208! 22,236! 80,228 130,196 160,180!"), band, 9, 8, 4);
                    k.Form(Curve("150,166! 116,190 96,226 58,248! 82,258! 84,282! 122,252 146,214 166,184!"), band, 9, 7, 4);
                    k.Form(
                        Curve(
                            "176,84! 130,84 92,104 68,150 46,142 44,110 66,76 40,78 34,50 70,32 104,32 92,10 118,-8 160,2 186,16 196,-14 232,-18 254,10 272,-8 304,4 306,36 290,60 318,62 324,92 296,104 250,92"
                        ),
                        hair,
                        10,
                        10,
                        6
                    );
                    k.Stroke("M104 26Q150 32 180 72M66 74Q118 60 160 82M188 12Q204 40 210 72M254 6Q246 40 236 76M290 62Q268 64 252 84", 6);
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(
                        Curve("226,70 292,80 332,122 344,180 340,236! 318,280 276,304 216,302 166,280! 134,230 128,170 154,100"),
                        skin,
                        10,
                        13,
                        5,
                        FlatS(Curve("120,236! 190,236 214,262 250,258 300,258 350,226! 340,320! 150,320!"), Dark(skin), .55)
                    );
                    k.Form(Curve("164,206 144,192 126,206 132,234 154,242 168,232"), skin, 8, 4, 0, StrokeS("M142 210Q156 216 150 228", 5, Dark(skin)));
                    k.Form(Curve("130,190! 124,130 160,80 226,62 296,76 334,124! 330,150! 240,130! 190,146! 174,196! 156,196!"), hair, 9, 8, 4)
                        .Stroke("M160 104Q176 120 172 146M196 84Q206 104 204 130", 5);
                    k.Form(Curve("130,148! 200,122 280,116 344,134! 348,164! 280,148 200,154 126,182!"), band, 9, 7, 4).Form(Oval(138, 166, 19, 21), band, 8, 5, 3);
                    k.Stroke("M214 252L238 246M218 266L244 260", 8, green).Stroke("M324 242L340 236M322 256L338 250", 8, green);
                    k.Stroke("M300 232Q316 236 306 246", 6);
                }
            )
            .Slot(
                "Eyes",
                k =>
                {
                    Eye(k, 252, 213, 19, 21, "#6A3A1E", "#E0A050", skin, .5, 9);
                    Eye(k, 320, 209, 15, 20, "#6A3A1E", "#E0A050", skin, .5, -12);
                    k.Stroke("M220 188L272 197M304 195L340 183", 15, hair);
                }
            )
            .Slot("Mouth", k => k.Form(Curve("250,268! 284,274 322,262! 318,282 286,290 260,284"), "#FFFFFF", 7, 0, 0, StrokeS("M240 280Q286 284 330 272M276 264V296M298 264V296", 4)))
            .Gun(k =>
            { // machine gun with a belt
                k.Form(Curve("-76,6! -16,-20! 10,-20! 10,26! -22,28! -68,48!"), boot, 9, 7, 4);
                k.Form(Box(116, -18, 150, 28, 6), "#8793AC", 9, 7, 3).Form(Box(130, -32, 84, 54, 8), "#A9B4C8", 9, 9, 4, FlatS(Oval(150, -6, 7) + Oval(172, -6, 7) + Oval(194, -6, 7), Line));
                k.Form(Curve("250,-22! 284,-32! 284,22! 250,14!"), "#8793AC", 9, 7, 3);
                k.Stroke("M40 30L34 62M58 30L56 66M76 30L78 66M94 30L100 62", 19).Stroke("M40 30L34 62M58 30L56 66M76 30L78 66M94 30L100 62", 9, brass);
                k.Form(Curve("-12,-30! 14,-40! 116,-40! 134,-26! 134,22! 112,34! -8,34!"), green, 9, 12, 6, FlatS(Oval(40, -14, 20, 11), cloth) + FlatS(Oval(92, 10, 22, 10), cloth));
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, skin, 1.12, boot))
            .Slot("R_Arm_12", k => k.Form(Limb(210, 386, 27, 284, 392, 22), skin, 9, 8, 5))
            .Slot("R_Hand", k => Fist(k, 314, 392, -10, skin, 1.14, boot))
            .Slot(
                "R_Arm_11",
                k =>
                {
                    k.Form(Limb(184, 338, 35, 218, 388, 28), skin, 9, 9, 6);
                    k.Form(Curve("142,352 138,322 158,300 186,292 214,304 228,330! 216,338! 214,352! 198,350! 192,366! 176,358! 164,372! 156,358!"), green, 9, 9, 5);
                }
            )
            .Save(path);
    }

    // Hero 11: an elf with long legs and long ears.
    static void Archer(string path)
    {
        const string skin = "#FFD9AE";
        const string hair = "#1FA79A";
        const string sun = "#FFBE2E";
        const string cream = "#FFF1D4";
        const string bark = "#9A5A3C";
        const string leaf = "#8ED14A";
        new HeroFile("ar")
            .Up(13)
            .Skull(.9, -6)
            .Shift("Head", -7, 0)
            .Shift("R_Arm_11", -4, 0)
            .Slot("Cape", k => k.Form(Curve("180,312! 240,318! 236,390 212,440 186,462! 172,440! 142,462! 128,436! 88,446! 104,400 130,350"), leaf, 9, 9, 4))
            .Slot(
                "Pack",
                k =>
                { // quiver
                    k.Raw("<g transform=\"rotate(-24 150 380)\">").Stroke("M128 330V288M150 330V280M172 330V290", 13).Stroke("M128 330V288M150 330V280M172 330V290", 5, cream);
                    foreach (double x in new[] { 128, 150, 172.0 })
                    {
                        double y = x == 150 ? 278 : 288;
                        k.Form(Curve(FormattableString.Invariant($"{x},{y - 20}! {x + 11},{y - 6}! {x + 11},{y + 18}! {x},{y + 8}! {x - 11},{y + 18}! {x - 11},{y - 6}!")), "#FF6A4A", 7, 3, 2);
                    }
                    k.Form(Curve("114,322! 186,322! 178,430 150,442 124,430"), sun, 9, 10, 5)
                        .Form(Box(108, 316, 84, 24, 8), bark, 8, 5, 3)
                        .Form(Curve("132,382 150,358 168,382! 150,408"), leaf, 7, 4, 2)
                        .End();
                }
            )
            .Slot("L_Leg_11", k => k.Form(Limb(262, 404, 20, 274, 452, 15), cream, 9, 5, 2))
            .Slot("L_Shoe", k => k.Form(Curve("254,442! 270,448! 292,438! 300,458 320,468 324,488 288,490 254,488 250,462"), bark, 9, 6, 3), 0, 0)
            .Slot("R_Leg_11", k => k.Form(Limb(206, 406, 21, 198, 458, 16), cream, 9, 5, 2))
            .Slot("R_Shoe", k => k.Form(Curve("176,448! 196,456! 218,446! 226,466 250,476 254,498 212,501 176,499 172,472"), bark, 9, 6, 3))
            .Slot("Hip", k => k.Form(Curve("184,376! 284,376! 300,404! 290,422! 268,410! 248,428! 228,412! 206,430! 190,412! 168,420! 170,400!"), sun, 9, 7, 3))
            .Slot("L_Arm_11", k => k.Form(Limb(282, 334, 19, 334, 346, 16), cream, 9, 5, 3))
            .Slot("L_Arm_12", k => k.Form(Limb(334, 346, 16, 364, 304, 15), bark, 9, 5, 3))
            .Slot(
                "Body",
                k =>
                {
                    k.Form(
                        Curve("184,314 232,300 280,312 288,344 276,376 280,396! 188,398! 190,372 176,344"),
                        sun,
                        9,
                        9,
                        4,
                        FlatS(Curve("214,290! 290,290! 270,340! 250,372!"), cream) + StrokeS("M214 290L250 372L290 290", 7)
                    );
                    k.Form(Curve("184,384! 284,382! 286,402! 182,404!"), bark, 8, 4, 0);
                    k.Form(Curve("168,318 190,298 236,292 288,298 304,314 292,334 238,340 182,338"), leaf, 9, 7, 4).Stroke("M204 322Q240 330 276 320", 5);
                }
            )
            .Slot(
                "Hair",
                k =>
                { // ponytail
                    k.Form(Curve("214,64! 186,10 126,-8 70,26 40,84 46,150 30,206 2,238! 44,240! 38,272! 84,244 108,196 104,142 122,104 164,100!"), hair, 10, 13, 6)
                        .Stroke("M150 40Q88 50 76 116Q78 170 62 206", 6);
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(Curve("226,72 290,80 328,124 336,186 318,246 276,296 232,298 180,266 148,222 138,166 160,104"), skin, 10, 11, 0, Blush(226, 318, 248));
                    k.Form(Curve("176,206! 146,176 96,162 40,162! 66,198 110,230 158,240 180,232!"), skin, 9, 7, 3, StrokeS("M84 178Q126 190 158 214", 6, Dark(skin)));
                    k.Form(Oval(146, 236, 9), Gold, 7, 3, 2);
                    k.Form(Curve("336,196! 346,130 316,74 238,48 170,60 130,108 128,164 140,186! 166,170! 182,200! 204,176! 216,202! 236,130 268,104! 270,138 296,160 330,168!"), hair, 10, 9, 5);
                    k.Form(Curve("160,96! 190,62! 216,74! 184,116!"), sun, 8, 5, 3);
                    k.Form(Curve("188,86! 190,48 214,16 256,-2! 252,14! 276,6! 308,6! 290,20! 298,30! 270,64 222,86!"), "#FF6A4A", 9, 8, 4).Stroke("M204 80Q224 42 270 22", 5);
                }
            )
            .Slot(
                "Eyes",
                k =>
                {
                    Eye(k, 246, 212, 20, 25, "#C06A10", "#FFD84A", skin, .7, 4);
                    Eye(k, 308, 208, 15, 24, "#C06A10", "#FFD84A", skin, .7, -8);
                    k.Stroke("M224 194L210 184M322 190L334 180", 7).Stroke("M226 176Q246 166 266 176M296 172Q310 162 326 168", 7);
                }
            )
            .Slot("Mouth", k => k.Stroke("M260 264Q284 276 306 256", 8).Stroke("M306 256L312 250", 7))
            .Gun(k =>
            { // crossbow gun
                k.Form(Curve("-80,8! -16,-18! 10,-18! 10,22! -22,24! -70,44!"), bark, 9, 7, 4);
                k.Form(Box(110, -16, 150, 30, 6), bark, 9, 7, 3);
                k.Stroke("M196 -50L150 -2L196 46", 11).Stroke("M196 -50L150 -2L196 46", 4, cream);
                k.Form(Curve("250,-16! 244,-40 222,-58 184,-64! 190,-50 210,-36 218,-14! 218,10! 210,32 190,46 184,60! 222,54 244,36 250,12!"), leaf, 9, 7, 4);
                k.Form(Curve("256,-20! 304,-2! 256,16!"), "#C9D8EC", 9, 6, 3);
                k.Form(Curve("-12,-26! 14,-34! 116,-32! 130,-20! 130,18! 112,28! -8,28!"), sun, 9, 10, 5).Form(Curve("30,-2 60,-20 96,-2! 60,14"), leaf, 7, 4, 2);
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, skin, .95, bark))
            .Slot("R_Arm_12", k => k.Form(Limb(210, 386, 18, 284, 392, 16), bark, 9, 6, 3, StrokeS("M236 360L230 410M258 360L252 410", 5, Line)))
            .Slot("R_Hand", k => Fist(k, 312, 392, -10, skin, .95, bark))
            .Slot("R_Arm_11", k => k.Form(Limb(184, 338, 22, 209, 385, 18), cream, 9, 6, 3))
            .Save(path);
    }

    // Hero 12: plate armour with a fire inside.
    static void Crimson(string path)
    {
        const string iron = "#5B4A68";
        const string red = "#D92B45";
        const string fire = "#FF8A2A";
        const string hot = "#FFE27A";
        const string horn = "#F2DDB8";
        const string night = "#6A2A50";
        new HeroFile("cr")
            .Skull(.86, 2)
            .Shift("Head", -2, 2)
            .Shift("R_Arm_11", -10, -4)
            .Shift("L_Arm_11", 8, 0)
            .Shift("R_Leg_11", -6, 0)
            .Shift("R_Shoe", -10, 0)
            .Shift("L_Leg_11", 6, 0)
            .Shift("L_Shoe", 10, 0)
            .Slot(
                "Cape",
                k =>
                    k.Form(
                        Curve("150,306! 250,322! 236,400 200,472! 180,446! 152,488! 130,452! 92,484! 80,442! 34,456! 74,390 104,334"),
                        night,
                        9,
                        12,
                        5,
                        StrokeS("M200 466L180 440L152 482L130 446L92 478L80 436L34 450", 30, fire) + StrokeS("M200 472L180 446L152 488L130 452L92 484L80 442L34 456", 18, hot)
                    )
            )
            .Slot("L_Leg_11", k => k.Form(Limb(262, 416, 26, 276, 452, 22), iron, 9, 6, 3))
            .Slot("L_Shoe", k => k.Form(Curve("246,436! 270,424! 298,434! 312,460! 334,488! 248,492! 242,462"), red, 9, 7, 4).Stroke("M290 462L310 460", 6))
            .Slot("R_Leg_11", k => k.Form(Limb(206, 418, 28, 196, 458, 23), iron, 9, 6, 3))
            .Slot("R_Shoe", k => k.Form(Curve("166,446! 192,432! 220,442! 236,470! 264,500! 170,503! 160,474"), red, 9, 7, 4).Stroke("M212 472L234 470", 6))
            .Slot("Hip", k => k.Form(Curve("168,376! 300,376! 312,416! 286,440! 258,424! 234,446! 208,426! 180,444! 156,420!"), iron, 9, 8, 3))
            .Slot(
                "L_Arm_11",
                k =>
                {
                    k.Form(Limb(282, 334, 27, 330, 346, 23), iron, 9, 6, 3);
                }
            )
            .Slot("L_Arm_12", k => k.Form(Limb(334, 346, 22, 362, 306, 20), red, 9, 6, 4))
            .Slot(
                "Body",
                k =>
                {
                    k.Form(Curve("138,330 168,298 232,288 302,296 330,326 322,366 300,400! 170,402! 144,366"), iron, 9, 13, 5);
                    k.Form(Curve("208,300! 320,300! 316,346 284,378! 264,390! 234,376 212,346"), red, 8, 10, 5).Stroke("M264 306V388", 6);
                    k.Form(Curve("264,316! 284,340! 264,366! 244,340!"), fire, 7, 0, 0, FlatS(Curve("264,328! 274,341! 264,356! 254,341!"), hot));
                    k.Form(Curve("166,384! 302,382! 304,404! 164,406!"), fire, 8, 5, 3);
                }
            )
            .Slot(
                "Hair",
                k =>
                { // flames from the top of the helmet
                    k.Form(
                        Curve("290,80! 300,34 278,4 252,-18! 246,8 228,18! 212,-10 172,-24! 176,4 156,22! 124,4 80,10! 108,36 100,64! 70,62 40,84! 84,96 110,130!"),
                        fire,
                        10,
                        9,
                        0,
                        FlatS(Curve("270,90! 274,40 250,14! 240,40 220,50! 206,22 190,14! 190,46 166,60! 140,48 124,48! 134,70 130,90! 110,92! 150,130!"), hot)
                    );
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(Curve("300,100! 336,96 368,64 376,16! 398,70 386,124 330,150!"), horn, 10, 8, 4).Stroke("M352 100L370 116M368 76L388 86", 6);
                    k.Form(Curve("226,64 290,72 332,116 342,170! 340,236! 306,290! 270,308! 210,304 160,284 126,236 118,170 136,108 174,74"), iron, 10, 16, 6);
                    k.Form(Curve("196,170! 264,150 348,160! 352,182! 344,240! 306,294! 276,312! 226,288! 200,236!"), red, 10, 12, 6);
                    k.Form(Curve("208,190! 262,200! 288,196! 340,182! 338,206! 328,224! 296,226! 292,254! 280,254! 274,228! 232,232! 212,214!"), "#3A2340", 8, 0, 0);
                    k.Form(Curve("232,58! 258,60! 286,108 292,168! 280,196! 264,170! 258,110!"), fire, 8, 6, 4);
                    k.Form(Curve("178,124! 190,160! 154,190! 100,178 54,140 30,76 44,10! 70,70 116,108!"), horn, 10, 11, 5).Stroke("M140 128L128 168M108 116L90 152M78 88L54 112", 6);
                    k.Form(Oval(170, 156, 24, 30), red, 9, 6, 4);
                }
            )
            .Slot(
                "Eyes",
                k =>
                    k.Form(Curve("218,196! 264,210! 254,226! 232,226! 220,212!"), fire, 0, 0, 0, FlatS(Curve("228,204! 258,213! 250,222! 236,222!"), hot))
                        .Form(Curve("296,208! 334,192! 330,212! 320,222! 302,222!"), fire, 0, 0, 0, FlatS(Curve("304,210! 328,200! 324,212! 316,218! 306,218!"), hot))
            )
            .Slot("Mouth", k => k.Stroke("M250 256V278M268 264V290M300 262V280M316 252V268", 11).Stroke("M250 258V276M268 266V288M300 264V278M316 254V266", 4, fire))
            .Gun(k =>
            { // furnace cannon
                k.Form(Curve("-64,4! -16,-20! 10,-20! 10,26! -20,28! -54,44!"), iron, 9, 7, 4);
                k.Form(
                    Curve("112,-30! 220,-34! 272,-48! 266,-22! 284,-2! 266,18! 272,42! 220,28! 112,26!"),
                    iron,
                    9,
                    12,
                    5,
                    StrokeS("M150 -16H206M150 2H206", 10, fire) + StrokeS("M150 -16H206M150 2H206", 4, hot)
                );
                k.Form(Box(126, -38, 20, 70, 6), red, 8, 5, 3).Form(Box(212, -42, 20, 78, 6), red, 8, 5, 3);
                k.Form(Curve("-12,-32! 14,-42! 112,-42! 130,-26! 130,22! 112,36! -8,34!"), red, 9, 12, 6)
                    .Form(Curve("26,-2! 58,-24! 90,-2! 58,20!"), fire, 7, 0, 0, FlatS(Curve("40,-2! 58,-14! 76,-2! 58,10!"), hot));
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, iron, 1.1))
            .Slot("R_Arm_12", k => k.Form(Limb(210, 386, 25, 284, 392, 22), red, 9, 8, 4))
            .Slot("R_Hand", k => Fist(k, 314, 392, -10, iron, 1.12))
            .Slot(
                "R_Arm_11",
                k =>
                {
                    k.Form(Limb(184, 338, 28, 212, 387, 25), iron, 9, 7, 3);
                    k.Form(Curve("122,372! 112,338 124,312! 92,268! 140,286 160,280! 164,238! 192,278 226,300 240,328 238,358! 184,350!"), red, 9, 13, 6)
                        .Stroke("M120 360Q180 330 236 346", 17)
                        .Stroke("M122 360Q180 331 234 346", 7, fire);
                }
            )
            .Save(path);
    }

    // Hero 13: a tall priest of ice.
    static void Priest(string path)
    {
        const string robe = "#F3F6FF";
        const string deep = "#3E55C4";
        const string ice = "#8FEBFF";
        const string skin = "#FFE0CC";
        const string hair = "#B9C8F5";
        new HeroFile("pr")
            .Up(12)
            .Skull(.83, -3)
            .Shift("Head", -9, 0)
            .Slot(
                "Hair",
                k =>
                { // halo of frost, which turns around its centre
                    string ring = Oval(200, 176, 158);
                    k.Flat(ring, "#C9F6FF", .45).Stroke(ring, 36).Stroke(ring, 19, ice).Stroke(Oval(198, 173, 160), 5, "#E9FDFF");
                    for (int i = 0; i < 8; i++)
                    {
                        double r = i % 2 == 0 ? 40 : 26;
                        k.Raw(FormattableString.Invariant($"<g transform=\"rotate({i * 45 + 10} 200 176)\">"))
                            .Form(Curve(FormattableString.Invariant($"200,{18 - r}! {200 + r * .62},22! 200,{18 + r * .9}! {200 - r * .62},22!")), i % 2 == 0 ? ice : White, 10, 6, 4)
                            .End();
                    }
                },
                200,
                176
            )
            .Slot("Cape", k => k.Form(Curve("168,310! 250,320! 240,410 214,486! 160,490 92,486! 124,430 140,370"), deep, 9, 12, 5))
            .Slot("L_Leg_11", k => k.Form(Limb(262, 404, 20, 272, 454, 17), deep, 9, 5, 2))
            .Slot("L_Shoe", k => k.Form(Curve("254,446! 288,442! 312,462 314,486 286,489 254,487 250,470"), deep, 9, 6, 3))
            .Slot("R_Leg_11", k => k.Form(Limb(206, 406, 21, 198, 458, 18), deep, 9, 5, 2))
            .Slot("R_Shoe", k => k.Form(Curve("176,452! 214,450! 240,470 242,497 212,500 176,498 170,480"), deep, 9, 6, 3))
            .Slot(
                "Hip",
                k =>
                    k.Form(
                            Curve("186,378! 282,378! 302,424 330,474! 290,488 236,494 176,492 136,482! 166,424"),
                            robe,
                            9,
                            13,
                            0,
                            StrokeS("M120 470Q236 504 350 462", 28, deep) + StrokeS("M120 454Q236 488 350 446", 6, Gold)
                        )
                        .Stroke("M216 424Q206 444 206 466M262 424Q272 440 276 462", 6, Dark(robe))
            )
            .Slot("L_Arm_11", k => k.Form(Limb(282, 334, 23, 334, 346, 21), robe, 9, 6, 0))
            .Slot("L_Arm_12", k => k.Form(Curve("316,340 332,326! 346,296! 384,312! 392,356! 352,366 326,364"), robe, 9, 8, 0))
            .Slot(
                "Body",
                k =>
                {
                    k.Form(Curve("180,312 232,298 284,310 294,350 288,398! 182,400! 170,350"), robe, 9, 11, 0);
                    k.Form(Curve("232,300! 282,300! 278,404! 236,404!"), deep, 8, 7, 4);
                    k.Form(Curve("158,330 180,302 232,292 288,298 308,320 296,336 262,328! 254,346! 244,330! 190,342"), deep, 9, 8, 4).Stroke("M172 330Q230 314 298 326", 5, Gold);
                }
            )
            .Slot(
                "Head",
                k =>
                {
                    k.Form(
                        Curve("186,140! 262,120 326,140! 338,196 322,256 278,298 222,298 184,250 178,200"),
                        skin,
                        11,
                        0,
                        0,
                        FlatS(Curve("170,120! 350,110! 350,172! 264,160 210,182! 208,246 250,310! 160,310!"), Dark(skin)) + Blush(228, 322, 250)
                    );
                    k.Form(Curve("196,206! 200,140! 250,120! 310,126! 340,176! 318,164! 300,180! 276,156! 246,176! 222,172!"), hair, 9, 4, 4);
                    k.Form(Curve("240,34! 300,66 336,116 348,176! 300,132 258,128 208,168! 198,218 216,266 250,306! 186,314 136,284 110,236 106,168 130,104 180,66"), robe, 11, 15, 0)
                        .Stroke("M150 130Q134 170 144 220", 6, Dark(robe));
                    string rim = Curve("342,166 300,130 256,128 208,168 198,216 214,262 244,300", false);
                    k.Stroke(rim, 25).Stroke(rim, 12, deep);
                    k.Form(Curve("274,92! 296,126! 276,162! 254,126!"), ice, 9, 6, 5);
                }
            )
            .Slot(
                "Eyes",
                k =>
                {
                    Eye(k, 246, 220, 22, 27, "#2E6FD8", ice, skin, .55, 5, 3, 0);
                    Eye(k, 312, 216, 17, 26, "#2E6FD8", ice, skin, .55, -7, 3, 0);
                }
            )
            .Slot("Mouth", k => k.Stroke("M258 266Q284 276 300 260", 9))
            .Gun(k =>
            { // staff gun
                k.Form(Box(-96, -9, 330, 20, 8), Gold, 9, 6, 3);
                k.Form(Curve("-116,0! -96,-20! -76,0! -96,20!"), ice, 8, 5, 3);
                k.Form(Curve("206,-24! 226,-52 262,-58! 246,-38 240,-14! 240,14! 246,38 262,56! 226,50 206,24!"), deep, 9, 8, 4);
                k.Form(Curve("236,0! 262,-26! 306,0! 262,26!"), ice, 9, 9, 5).Stroke("M258 -4H282", 5, "#FFFFFF");
                k.Form(Curve("-12,-24! 14,-32! 116,-32! 130,-20! 130,20! 112,30! -8,28!"), deep, 9, 10, 5).Form(Oval(56, -2, 17), ice, 8, 5, 4);
            })
            .Slot("L_Hand", k => Fist(k, 372, 282, -66, skin, .98))
            .Slot("R_Arm_12", k => k.Form(Curve("190,376 212,364 250,366 286,366! 294,412 278,446! 246,430 214,408 192,398"), robe, 9, 10, 0, StrokeS("M282 360L290 412L274 456", 20, deep)))
            .Slot("R_Hand", k => Fist(k, 312, 392, -10, skin, .98))
            .Slot(
                "R_Arm_11",
                k =>
                {
                    k.Form(Limb(184, 338, 25, 209, 385, 23), robe, 9, 8, 0);
                    k.Form(Curve("150,350 152,316 184,300 214,314 222,344! 188,344"), deep, 9, 8, 4).Stroke("M158 344Q186 332 214 338", 5, Gold);
                }
            )
            .Save(path);
    }
}

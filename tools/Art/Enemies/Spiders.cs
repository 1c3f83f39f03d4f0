using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the spider and her young (33 and 34). The legs are numbered from the front, each with an upper (1) and a
/// lower (2) part.
/// </summary>
static class Spiders
{
    static readonly (double X, double Y)[][] Right =
    [ // hip, knee and foot of the right legs
        [(148, 366), (96, 322), (92, 444)],
        [(136, 346), (50, 284), (30, 428)],
        [(140, 324), (36, 218), (14, 384)],
        [(160, 306), (84, 164), (58, 300)],
    ];
    static readonly (double X, double Y)[][] Left =
    [
        [(232, 366), (284, 318), (284, 446)],
        [(246, 346), (336, 280), (354, 430)],
        [(246, 324), (356, 214), (384, 388)],
        [(236, 306), (320, 152), (350, 298)],
    ];

    static void Legs(Ink k, int n, double size, double thick, string c, string band)
    {
        foreach (var (side, set) in new[] { ("L", Left), ("R", Right) })
        {
            var p = set[n - 1].Select(q => (X: 200 + (q.X - 200) * size, Y: 450 + (q.Y - 450) * size)).ToArray();
            var hip = p[0];
            var knee = p[1];
            var foot = p[2];
            double a = Math.Atan2(foot.Y - knee.Y, foot.X - knee.X);
            double l = Math.Sqrt(Math.Pow(foot.X - knee.X, 2) + Math.Pow(foot.Y - knee.Y, 2));
            string Ring(double u) =>
                $"M{F(knee.X + l * u * Math.Cos(a) - 30 * Math.Sin(a))} {F(knee.Y + l * u * Math.Sin(a) + 30 * Math.Cos(a))}L{F(knee.X + l * u * Math.Cos(a) + 30 * Math.Sin(a))} {F(knee.Y + l * u * Math.Sin(a) - 30 * Math.Cos(a))}";
            k.Slot($"{side}_Leg_{n}2", knee.X, knee.Y, $"{side}_Leg_{n}1")
                .Form(Limb(knee.X, knee.Y, thick * .92, foot.X, foot.Y, thick * .42), c, 9, 4, 2, StrokeS(Ring(.3) + Ring(.62), thick * .7, band))
                .End();
            k.Slot($"{side}_Leg_{n}1", hip.X, hip.Y, "Body").Form(Limb(hip.X, hip.Y, thick, knee.X, knee.Y, thick), c, 9, 5, 3).End();
        }
    }

    public static void Mother(string path)
    {
        const string fur = "#6A4AA8";
        const string leg = "#7A60C4";
        const string band = "#FF8A2A";
        var k = new Ink(400, 480, "sp");
        Legs(k, 4, 1, 16, leg, band);
        Legs(k, 3, 1, 17, leg, band);
        k.Slot("Abdomen", 206, 300, "Body");
        k.Form(
            Curve(
                "208,66! 226,84 256,74! 266,96 300,98! 302,124 332,142! 320,166 334,200! 314,222 306,258! 274,272 204,296 138,272! 108,258 98,224! 78,200 92,168! 80,140 108,124! 110,98 144,96! 156,74 186,84"
            ),
            fur,
            10,
            18,
            8
        );
        // The skull-shaped mark on the back.
        k.Form(Curve("150,158 168,118 206,106 246,116 264,156 256,188 238,200! 236,226! 178,228! 176,202! 156,188"), band, 8, 7, 3)
            .Flat(Oval(184, 166, 15, 18), Line)
            .Flat(Oval(230, 164, 15, 18), Line)
            .Flat(Curve("200,196! 207,180! 214,196!"), Line)
            .Stroke("M196 210V226M218 210V226", 6)
            .End();
        Legs(k, 2, 1, 17, leg, band);
        k.Slot("Body", 196, 258).Form(Oval(194, 326, 66, 52), leg, 9, 9, 4).End();
        Legs(k, 1, 1, 17, leg, band);
        k.Slot("Head", 192, 330, "Body")
            .Form(
                Curve("192,250! 214,264 244,258! 250,280 280,288! 272,308 288,332! 268,348 262,376! 228,386 192,398 154,386 120,376! 114,348 96,334! 112,308 102,288! 132,280 140,258! 170,266"),
                fur,
                10,
                14,
                6
            )
            .End();
        k.Slot("Mouth", 190, 376, "Head").Form(Curve("152,366! 230,366! 222,386 190,394 160,386"), Mouth, 8, 0, 0);
        k.Form(Curve("150,360! 180,362! 176,396 160,420! 148,392"), Bone, 8, 4, 2).Form(Curve("204,362! 234,360! 236,392 222,420! 208,396"), Bone, 8, 4, 2).End();
        k.Slot("Eyes", 190, 322, "Head");
        Eye(k, 158, 328, 26, 2, 5, .3, 22, fur, "#FFE27A", Coral);
        Eye(k, 228, 326, 29, -4, 5, .3, -22, fur, "#FFE27A", Coral);
        foreach (var (x, y, r) in new[] { (122, 322, 9), (264, 320, 10), (168, 284, 9), (212, 282, 10) })
            k.Form(Oval(x, y, r), "#FFE27A", 7, 0, 0).Flat(Oval(x, y + 1, r * .4), Coral);
        k.End();
        k.Save(path);
    }

    public static void Child(string path)
    {
        const string fur = "#B07BF0";
        const string leg = "#8C5FD0";
        const string band = "#FFB6D4";
        const string shell = "#FFF6E6";
        var k = new Ink(400, 480, "sc");
        const double s = .66;
        Legs(k, 4, s, 13, leg, band);
        Legs(k, 3, s, 14, leg, band);
        k.Slot("Abdomen", 204, 356, "Body")
            .Form(Curve("206,228 250,236 282,264 290,304 270,340 206,354 144,340 122,304 128,264 162,236"), fur, 9, 11, 5, FlatS(Curve("250,290! 226,270 232,250 250,262! 268,248 276,268"), "#FF6F9F"))
            .End();
        Legs(k, 2, s, 14, leg, band);
        k.Slot("Body", 198, 324).Form(Oval(198, 368, 46, 36), leg, 9, 7, 3).End();
        Legs(k, 1, s, 14, leg, band);
        k.Slot("Head", 196, 372, "Body")
            .Form(
                Curve("196,262 250,272 284,308 284,352 256,390 196,404 136,390 108,352 108,308 142,272"),
                fur,
                10,
                13,
                6,
                FlatS(Oval(134, 366, 15, 10), "#FF7FB0") + FlatS(Oval(262, 364, 14, 10), "#FF7FB0")
            )
            .End();
        k.Slot("Mouth", 196, 378, "Head")
            .Form(Curve("176,372! 196,378 218,370! 212,392 196,398 182,392"), Mouth, 7, 0, 0, FlatS(Oval(197, 398, 12, 7), "#F0708A"))
            .Form(Curve("182,372! 194,374! 190,388!"), White, 5, 0, 0)
            .Form(Curve("200,374! 212,371! 206,386!"), White, 5, 0, 0)
            .End();
        k.Slot("Eyes", 196, 334, "Head");
        foreach (var (x, r) in new[] { (156.0, 30.0), (236, 33) })
            k.Form(
                Oval(x, 336, r, r * 1.08),
                White,
                8,
                0,
                0,
                FlatS(Oval(x - 2, 339, r * .74, r * .82), "#4B2A78")
                    + FlatS(Oval(x - 2, 352, r * .5, r * .36), "#B07BF0")
                    + FlatS(Oval(x - r * .34, 328, r * .28), White)
                    + FlatS(Oval(x + r * .22, 346, r * .13), White)
            );
        k.Form(Oval(118, 312, 7), White, 6, 0, 0).Form(Oval(276, 310, 7), White, 6, 0, 0).End();
        k.Slot("Hair", 200, 290, "Head"); // half of the eggshell on the head
        k.Form(
                Curve("122,296! 126,240 158,206 204,196 248,208 276,246 278,292! 256,276! 238,298! 216,276! 194,300! 172,278! 148,302!"),
                shell,
                9,
                10,
                0,
                FlatS(Oval(170, 244, 12, 10), "#B9A6F0") + FlatS(Oval(226, 226, 10, 8), "#B9A6F0") + FlatS(Oval(240, 262, 9), "#B9A6F0")
            )
            .End();
        k.Save(path);
    }
}

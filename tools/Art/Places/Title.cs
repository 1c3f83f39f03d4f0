using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The title picture: the castle at nightfall, with three heroes in front of the gate and enemies on all sides. The
/// area from y 100 to 520 is free for the logo, and x 260 to 820 below y 1560 for the button.
/// </summary>
static class Title
{
    /// <summary>Draws the picture.</summary>
    /// <param name="art">The folder with the finished characters.</param>
    public static void Draw(string path, string art)
    {
        const string L = "#3A2450";
        var k = new Stage("T", L, 111);
        k.Bands(0, 900, 15, "#2C2272", "#B04A9A", "#FFC27A");
        k.Inner(() => k.Rays(540, 800, 1400, "#FFE3A8", .1, 18, .05, .16).Halo(540, 780, 520, "#FFD48A", .14, 5));
        string small = "";
        string large = "";
        for (int i = 0; i < 46; i++)
        {
            string d = $"M{k.R(1080)} {10 + k.R(420)}h.1";
            if (i % 3 > 0)
                small += d;
            else
                large += d;
        }
        k.Stroke(small, 5, "#FFFFFF", .7).Stroke(large, 8, "#FFFFFF", .7);
        k.Part("cloud", () => k.Cloud(0, 0, 1, "#8A4FA8", "#6A3C98")).Part("glow", () => k.Cloud(0, 0, 1, "#E07A98", "#B85A98"));
        k.Put("cloud", (90, 330, 1.1), (1000, 290, 1.2), (230, 540, .6)).Put("glow", (60, 650, 1.1), (1030, 670, 1), (880, 500, .6));
        k.Flat(Curve("-40,1200! -40,860 120,780 300,880 540,820 780,880 960,780 1120,850! 1120,1200!"), "#8E4A8E");
        // Enemies on the hills, as dark shapes.
        k.Part(
            "far",
            () =>
                k.Flat(
                        Curve("-26,0! -28,-44 -14,-52! -34,-66 -34,-96 -14,-112 14,-112 34,-96 34,-66 14,-52! 28,-44 26,0!")
                            + Poly("24,-44 62,-58 64,-48 26,-28")
                            + Poly("-24,-44 -58,-62 -62,-52 -26,-28"),
                        "#54306E"
                    )
                    .Flat(Oval(-13, -82, 8) + Oval(13, -82, 8), "#E8F56A")
        );
        k.Part(
                "crowd",
                () =>
                {
                    for (int i = 0; i < 9; i++)
                        k.Put("far", 10 + i * 32, 940 - i % 3 * 22 + i * 6, k.R(.6, .8));
                }
            )
            .Put("crowd", 0, 0)
            .Put("crowd", 1080, 0, 1, true);
        k.Flat(Curve("-40,1960! -40,980 160,930 380,1010 700,1010 920,930 1120,980! 1120,1960!"), "#5F7F5A");
        k.Part(
                "near",
                () =>
                {
                    for (int i = 0; i < 6; i++)
                        k.Put("far", 20 + i * 40, 1040 - i % 2 * 26 + i * 7, k.R(.85, 1));
                }
            )
            .Put("near", 0, 0)
            .Put("near", 1080, 0, 1, true);
        k.Inner(() => k.At(162, 330, .7, () => Plains.Castle(k)));
        k.Flat(Curve("-40,1960! -40,1110 200,1060 540,1090 880,1060 1120,1110! 1120,1960!"), "#6E9A58");
        k.Inner(() =>
            k.Flat(Curve("496,1084! 584,1084! 640,1200 860,1420 980,1960! 100,1960! 220,1420 440,1200"), "#54804C")
                .Flat(Curve("506,1084! 574,1084! 620,1200 820,1420 920,1960! 160,1960! 260,1420 460,1200"), "#D9B98A")
                .Flat(Curve("540,1084! 574,1084! 620,1200 820,1420 920,1960! 700,1960! 660,1420 570,1200"), "#C4A078", .8)
        );

        // Enemies on both sides, and the heroes back to back.
        void Enemy(string name, double x, double y, double s, bool flip, string pose) => k.Inner(() => Guests.Stand(k, $"{art}enemies/{name}.svg", x, y, s, flip, pose));
        void Hero(string name, double x, double y, double s, bool flip) => k.Inner(() => Guests.Stand(k, $"{art}heroes/{name}.svg", x, y, s, flip, "Head:-4"));
        const string reach = "R_Arm_11:40 R_Hand:-20 L_Arm_11:-38";
        const string lurch = "Body:-6 Head:8 R_Arm_11:20 L_Arm_11:24 R_Leg_11:9";
        Enemy("12-lumberjack", 108, 1206, .62, true, lurch);
        Enemy("10-drum-major", 966, 1206, .62, false, "L_Arm_11:-30 Body:5");
        Hero("02-squirrel", 252, 1376, .8, true);
        Hero("06-x-06", 812, 1366, .8, false);
        Hero("01-punker", 528, 1470, 1.06, false);
        k.Inner(() =>
        {
            Spark(k, 116, 1092, 1, "#49C8FF");
            Spark(k, 940, 1080, 1, "#FF8A2A");
            Spark(k, 726, 1050, 1.1, "#FF8A2A");
        });

        // Dark ground below the button, with the nearest enemies in front of it.
        k.Flat(Curve("-40,1960! -40,1690 120,1650 300,1720 540,1752 780,1720 960,1650 1120,1690! 1120,1960!"), "#4A3A72")
            .Flat(Curve("-40,1960! -40,1770 200,1760 540,1820 880,1760 1120,1770! 1120,1960!"), "#382A5E");
        Enemy("01-shambler", 152, 1716, .98, true, reach);
        Enemy("08-nurse", 926, 1730, .98, false, reach);
        k.SaveWithSides(path, true);
    }

    static void Spark(Stage k, double x, double y, double s, string c) =>
        k.At(
            x,
            y,
            s,
            () =>
            {
                string star(double r) =>
                    Poly(
                        string.Join(
                            " ",
                            Enumerable
                                .Range(0, 16)
                                .Select(i =>
                                {
                                    double a = i * Math.PI / 8 + .2;
                                    double q = i % 2 == 0 ? r : r * .5;
                                    return $"{N(Math.Cos(a) * q)},{N(Math.Sin(a) * q)}";
                                })
                        )
                    );
                k.Form(star(52), c, 0, 0, "", 6).Flat(star(32), "#FFF6C0");
            }
        );
}

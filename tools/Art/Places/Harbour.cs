using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>The pictures of zone 3, Gull Harbour: a striped lighthouse above a bright bay.</summary>
static class Harbour
{
    const string L = "#3A3A66";
    const string Red = "#EE5A4A";
    const string White = "#FFF6EA";
    const string Teal = "#3FB8C0";
    const string Plank = "#D9AE7A";
    const string Rock = "#A9A2BC";
    const string Gold = "#FFC93C";

    public static void City(string path)
    {
        var k = new Stage("c", L, 8);
        k.Fade("s", "#3FA6F0", "#E6FBF0", 1, 1, "#9FE2F5", .55).Flat("M0 0H1080V800H0Z", k.Url("s"));
        k.Inner(() => k.Rays(540, 300, 1300, "#FFFFFF", .1, 14).Halo(540, 316, 330, "#FFF9D0", .16, 4));
        k.Adrift(150, 330, 1.1, "#FFFFFF", "#D5EAF8");
        k.Adrift(940, 280, 1, "#FFFFFF", "#D5EAF8");
        k.Cloud(900, 560, .8, "#FFFFFF", "#DDF0F6");
        k.Cloud(170, 600, .9, "#FFFFFF", "#DDF0F6");
        k.Cloud(560, 180, .5, "#FFFFFF", null, .6);
        k.Flat(Curve("-40,800! -40,720 90,690 200,730 300,716 380,790!") + Curve("700,800! 800,730 930,700 1120,740! 1120,800!"), "#A5D3DE");
        // The sea.
        k.Flat("M0 776H1080V1100H0Z", "#57CBD0").Flat("M0 776H1080V800H0Z", "#A6EEE6").Flat(Curve("-40,860! 200,850 420,880 700,856 1120,876! 1120,1100! -40,1100!"), Teal);
        k.Stroke("M40 830h70M150 842h40M930 826h90M880 846h40M20 910h60M70 930h90M940 904h80M990 930h60M300 822h60M740 820h50", 7, "#D9FFF6", .8);
        k.Part("gull", () => k.Moving("gull", "Drifts", 32, () => k.Stroke("M-24 0q12 -16 24 0q12 -16 24 0", 9).Stroke("M-24 0q12 -16 24 0q12 -16 24 0", 5, "#FFFFFF")));
        k.Put("gull", (340, 330, 1), (740, 420, .9), (300, 470, .7), (820, 250, .6));
        k.Inner(() =>
        {
            k.At(196, 900, .84, () => Ship(k, Red, Gold));
            k.At(894, 912, .9, () => Ship(k, "#5A7FE0", Red), true);
            Lighthouse(k);
        });
        // Quay and pier.
        k.Flat("M0 1040H1080V1960H0Z", "#4FC2C6");
        k.Form(
            "M-20 1030H1100V1262H-20Z",
            Plank,
            0,
            5,
            StrokeS("M0 1068H1080M0 1106H1080M0 1146H1080M0 1188H1080M0 1226H1080", 4, "#B98A5C")
                + StrokeS("M120 1034v34M330 1068v38M90 1106v40M260 1146v42M460 1106v40M700 1068v38M820 1146v42M640 1188v38M960 1068v38M400 1188v38M1000 1188v38", 4, "#B98A5C")
        );
        k.Form("M-20 1254H1100V1286H-20Z", "#A87A52", 6, 0);
        k.Part("pile", () => k.Form(Box(-16, 0, 32, 92, 5), "#8E6448", 6, 2).Flat(Oval(0, 96, 36, 9), "#D9FFF6", .7));
        k.Put("pile", (40, 1284, 1), (160, 1284, 1), (920, 1284, 1), (1040, 1284, 1));
        k.Inner(() =>
            k.Form(
                Poly("330,1262 750,1262 830,1960 250,1960"),
                "#E2BA86",
                0,
                0,
                StrokeS("M240 1320H840M240 1384H840M240 1454H840M240 1530H840M240 1612H840M240 1700H840M240 1794H840M240 1894H840", 5, "#BE9062")
            )
        );
        k.Stroke("M40 1460h70M120 1500h40M960 1440h80M900 1480h40M30 1640h90M930 1660h100M70 1800h80M940 1840h70M20 1400h30", 8, "#B6F4EA", .8);
        // Sides.
        k.Inner(() =>
        {
            k.At(122, 1206, 1, () => Shop(k, 190, 150, "#4F9BD8", "#FFE9C7", Red));
            k.At(960, 1206, 1, () => Shop(k, 190, 150, "#E8705A", "#E6F5F0", "#3FA08E"), true);
        });
        k.Part("barrel", () => Scenery.Barrel(k));
        k.Put("barrel", (252, 1222, .86), (836, 1226, .86), (24, 1240, .9));
        k.At(1046, 1244, .9, () => Scenery.Crate(k));
        k.At(786, 1236, .6, () => Scenery.Crate(k));
        k.At(
            296,
            1238,
            .8,
            () => k.Form(Oval(0, -8, 30, 12), "#E8C98E", 0, 0).Stroke(Oval(0, -14, 22, 8), 5, "#B98A5C").Form(Oval(0, -18, 30, 12), "#F0D49C", 4, 0, StrokeS(Oval(0, -18, 16, 6), 5, "#B98A5C"))
        );
        k.SaveWithSides(path);
    }

    public static void Field(string path)
    {
        const string sea = "#55B3B7";
        const string deck = "#C08A55";
        var k = FieldKit.Begin("C", "#4F5A70", 13, sea, "#6DBFBF", "#45A4AE");
        string foam = "";
        for (int y = 70; y < 1480; y += 74)
            foam += $"M{N(k.R(4, 40))} {y}h{N(k.R(24, 50))}M{N(k.R(1000, 1040))} {y + 30}h{N(k.R(24, 50))}";
        k.Stroke(foam, 6, "#A4B5AD", .8);
        // The pier: planks, a beam, and posts along both sides.
        k.Flat("M96 -20H984V1940H96Z", "#5E9AA6", .5).Flat("M112 -20H968V1940H112Z", deck).Flat("M300 -20H780V1940H300Z", "#CC9969", .6);
        string gaps = "";
        string ends = "";
        string nails = "";
        for (int i = 0; i < 31; i++)
        {
            int y = 22 + i * 63;
            gaps += $"M112 {y}H968";
            double x = k.R(200, 880);
            ends += $"M{N(x)} {y}v63";
            nails += Oval(x - 12, y + 14, 3) + Oval(x + 12, y + 14, 3) + Oval(x - 12, y + 50, 3) + Oval(x + 12, y + 50, 3);
        }
        k.Stroke(gaps + ends, 4, "#A66B2D").Flat(nails, "#945819");
        string grain = "";
        for (int i = 0; i < 44; i++)
            grain += $"M{N(k.R(170, 840))} {22 + k.R(30) * 63 + 31}h{N(k.R(24, 70))}";
        k.Stroke(grain, 3, "#AD7239", .8);
        FieldKit.Specks(k, 16, "#D4A780", "#A97036", 1.2);
        k.Form("M98 -20H126V1940H98Z", "#8E4F14", 5, 2, "", 5).Form("M954 -20H982V1940H954Z", "#8E4F14", 5, 2, "", 5);
        k.Calm(
            sea,
            .16,
            () =>
            {
                k.Part(
                    "post",
                    () =>
                        k.Flat(Oval(0, 6, 30, 9), "#D9F2EA", .6)
                            .Form(Box(-15, -70, 30, 76, 6), "#9A7454", 6, 2, "", 5)
                            .Form(Oval(0, -70, 15, 6), "#C9A47A", 0, 0, "", 5)
                            .Stroke("M-15 -42h30M-15 -34h30", 5, "#E8D6B0")
                );
                k.Part(
                    "gull",
                    () =>
                        k.Form(Curve("-24,-16! -10,-30 8,-28 10,-42 22,-46 28,-38! 22,-30 18,-12 0,-6"), "#FFFFFF", 5, 0, "", 5)
                            .Flat(Curve("-26,-16! -6,-26 6,-16! -8,-10"), "#A9B8CC")
                            .Form(Poly("27,-40 40,-36 27,-34"), "#F0A040", 0, 0, "", 3)
                            .Stroke("M0 -6v8M8 -6v8", 4, "#E0903A")
                );
                k.Part("barrel", () => Scenery.Barrel(k, "#B9855A"));
                k.Part("crate", () => Scenery.Crate(k, "#C9A070"));
                k.Part(
                    "rock",
                    () =>
                        k.Flat(Oval(0, 4, 56, 14), "#D9F2EA", .6)
                            .Form(Curve("-46,2! -40,-30 -14,-46 14,-36 40,-26 46,2!"), "#9CA0B8", 8, 3, FlatS(Curve("-50,0! 0,-14 50,0! 50,9! -50,9!"), "#6FA08E"), 5)
                );
                k.Part(
                    "fish",
                    () =>
                    {
                        k.Shadow(54, 12)
                            .Stroke("M-42 0V-130M42 0V-130", 12)
                            .Stroke("M-42 0V-130M42 0V-130", 5, "#B9855A")
                            .Form(Poly("-50,-56 50,-56 44,-22 -44,-22"), "#C9A070", 5, 2, "", 5)
                            .Form(Curve("-46,-56! -20,-68 20,-68 46,-56!"), "#E6F3F6", 3, 0, "", 5);
                        foreach (var (x, c) in new[] { (-24.0, "#8FB4D8"), (4, "#F09A86"), (30, "#8FB4D8") })
                            k.At(x, -68, 1, () => k.Form(Curve("-16,0! -4,-10 12,-6 16,0! 12,6 -4,8"), c, 2, 1, "", 4).Form(Poly("-14,0 -24,-9 -24,9"), c, 0, 0, "", 4), false, -24);
                        k.Form(Poly("-52,-150 52,-150 62,-112 -62,-112"), "#FFF3E0", 0, 3, FlatS(Poly("-34,-152 -12,-152 -16,-110 -42,-110") + Poly("12,-152 34,-152 42,-110 16,-110"), "#5FA6C0"), 5);
                    }
                );
                k.Part("boat", () => Dinghy(k));
                k.Part("buoy", () => Scenery.Buoy(k, "#E0705E", "#D9F2EA"));
                k.Part(
                    "ring",
                    () =>
                        k.Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 24)
                            .Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 15, "#F3E8DA")
                            .Raw("<g stroke-dasharray=\"18 17\" stroke-linecap=\"butt\">")
                            .Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 15, "#E0705E")
                            .Raw("</g>")
                );
                k.Part(
                    "net",
                    () =>
                        k.Shadow(40, 10)
                            .Form(Curve("-40,0! -34,-24 -8,-38 20,-30 40,0!"), "#B8A888", 6, 2, StrokeS("M-40 -8L10 -40M-24 4L34 -34M0 6L44 -18M-40 -30L0 6M-20 -40L30 6M4 -44L44 -6", 3, "#8E7E68"), 5)
                            .Form(Oval(-22, -6, 9), "#E0705E", 0, 0, "", 4)
                            .Form(Oval(20, -4, 9), "#E0705E", 0, 0, "", 4)
                );
            }
        );
        for (int y = 150; y < 1400; y += 246)
        {
            k.Put("post", 112, y);
            k.Put("post", 968, y + 90);
        }
        FieldKit.Sides(
            k,
            "fish:44 crate:54 +barrel:96*.8 buoy:44 boat:30 barrel:66*.9 +net:92*.9 fish:42 ring:52 boat:34 crate:60*.9 fish:44 rock:26 barrel:70",
            "boat:30 fish:42 barrel:66*.9 +crate:96*.8 rock:24 ring:56 fish:44 +net:90*.9 boat:30 rock:30*1.1 barrel:62 +barrel:100*.8 fish:42 crate:50"
        );
        k.Put("gull", (112, 82, 1), (968, 658, -1), (112, 1066, 1), (968, 1150, -1));
        FieldKit.End(k, path, "#34407A", .34);
    }

    static void Dinghy(Stage k) =>
        k.Flat(Oval(0, 2, 74, 14), "#D9F2EA", .6)
            .Form(Curve("-70,-44! -40,-34 40,-34 70,-44! 62,-14 40,2! -40,2! -62,-14"), "#5E8FC8", 7, 3, StrokeS("M-80 -24Q0 -10 80 -24", 6, "#FFF3E0"), 5)
            .Form(Curve("-70,-44! -40,-54 40,-54 70,-44! 40,-34 -40,-34"), "#A87F58", 0, 0, StrokeS("M-24 -60v30M22 -60v30", 10, "#D9B484"), 5)
            .Stroke("M-10 -44L54 -82", 7, "#C9A47A");

    static void Ship(Stage k, string hull, string flag)
    {
        k.Stroke("M-34 -40V-290M52 -40V-250", 12).Stroke("M-34 -40V-290M52 -40V-250", 4, "#C08A5C");
        k.At(-34, -276, .6, () => Scenery.Flag(k, flag));
        k.Form(Curve("-86,-150! -70,-210 -84,-262! -30,-270 22,-262! 34,-210 16,-150! -30,-166"), White, 9, 0, StrokeS("M-60 -290V-120M-20 -290V-120", 14, "#F3B6A0", .8))
            .Form(Curve("18,-96! 32,-160 22,-226! 60,-234 102,-224! 112,-160 96,-96! 60,-112"), White, 9, 0, StrokeS("M46 -290V-70M84 -290V-70", 14, "#F3B6A0", .8));
        k.Form(
            Curve("-130,-72! -70,-62 60,-62 138,-90! 132,-50 108,0! -96,0! -122,-36"),
            hull,
            12,
            4,
            StrokeS("M-140 -44Q0 -24 150 -58", 9, Gold) + FlatS(Oval(-60, -20, 8) + Oval(-10, -16, 8) + Oval(40, -18, 8), L)
        );
        k.Stroke("M-128 4q16 -12 32 0t32 0t32 0t32 0t32 0t32 0t32 0t32 0", 10, "#E6FFFA");
    }

    static void Lighthouse(Stage k)
    {
        // Rock and harbour wall.
        k.Form(
            Curve("150,1040! 170,960 240,930 270,880! 350,860 400,830! 680,830! 740,866 812,880! 850,930 912,960 936,1040!"),
            Rock,
            14,
            6,
            FlatS(Curve("210,1000! 250,950 320,960! 290,1010!") + Curve("770,1010! 790,950 850,960! 880,1010!"), Dark(Rock), .6),
            8
        );
        // The row of houses on the rock.
        void Row(double x, double w, double h, string c, string roof) =>
            k.At(
                x,
                1036,
                1,
                () =>
                {
                    k.Form(Box(-w / 2, -h, w, h, 4), c, 8, 0, FlatS(Poly($"{w * .2},{-h} {w},{-h} {w},9 {w * .2},9"), Dark(c), .45) + FlatS($"M{-w} {-h}h{w * 2}v26h{-w * 2}Z", Dark(c), .7));
                    k.Form(Poly($"{-w * .62},{-h + 8} 0,{-h - w * .62} {w * .62},{-h + 8}"), roof, 9, 4, StrokeS($"M{-w} {-h - 14}h{w * 2}M{-w} {-h - 38}h{w * 2}", 4, Dark(roof)));
                }
            );
        Row(222, 108, 170, "#FFD98A", "#4F8FD0");
        Row(858, 108, 180, "#BFE8D0", "#E07A4A");
        Row(316, 104, 226, "#FFB59C", "#3FA08E");
        Row(764, 104, 214, "#C9D3FF", "#D95A6A");
        k.Part("win", () => Scenery.Window(k, "#FFE27A", 30, 42));
        k.Put("win", (222, 932, 1), (222, 992, 1), (858, 926, 1), (858, 990, 1), (316, 876, 1), (316, 944, 1), (764, 884, 1), (764, 950, 1));
        // The tower.
        string body = Curve("-72,-560! 72,-560! 84,-260 116,0! -116,0! -84,-260");
        k.At(
            540,
            1000,
            1,
            () =>
            {
                k.Form(body, White, 0, 6, FlatS("M-150 -500H150V-410H-150ZM-150 -320H150V-220H-150ZM-150 -120H150V-20H-150Z", Red) + FlatS("M26 -570Q30 -200 50 10H150V-570Z", Scenery.Shade, .2), 9);
                k.Form(Box(-104, -578, 208, 34, 8), "#7A86B8", 8, 3).Stroke("M-96 -578v-40M-48 -578v-40M0 -578v-40M48 -578v-40M96 -578v-40M-104 -620H104", 8);
                k.Form(Box(-56, -672, 112, 94, 6), "#FFF3A0", 0, 0, FlatS(Oval(0, -626, 30), "#FFFFFF") + StrokeS("M-28 -680V-560M28 -680V-560", 6, L), 8);
                k.Form(Curve("0,-764! 40,-744 70,-700 78,-668! 0,-656 -78,-668! -70,-700 -40,-744"), Red, 12, 5, "", 8).Form(Oval(0, -768, 11), Gold, 3, 0);
                k.Put("win", (0, -452, 1.1), (0, -270, 1.2));
            }
        );
        // The beam ends in the picture, because wide windows show the sky beside it.
        k.Fade("beam", "#FFF9C8", "#FFF9C8", 0, 0, "#FFF9C8", across: true);
        k.Flat(Poly("484,374 0,280 0,440") + Poly("596,374 1080,280 1080,440"), k.Url("beam"), .4);
        // Harbour gate.
        k.Form(Box(380, 902, 320, 140, 6), Lit(Rock), 10, 0, Scenery.Bricks(k, 390, 930, 70, 100, Rock, 1) + Scenery.Bricks(k, 610, 930, 60, 100, Rock, 1), 8);
        for (int i = 0; i < 5; i++)
            k.Form(Box(384 + i * 66, 872, 46, 50, 6), White, 6, 0);
        k.Form(Box(370, 904, 340, 26, 7), White, 5, 0);
        k.Form(Curve("466,1042! 466,966 540,916 614,966 614,1042!"), White, 8, 0)
            .Form(Curve("486,1042! 486,974 540,938 594,974 594,1042!"), "#3F7F96", 0, 0, StrokeS("M513 930V1050M540 930V1050M567 930V1050M470 1000H610", 6, "#2A5474"));
        k.At(420, 936, .62, () => Scenery.Banner(k, "#3F86E0", 50, 112));
        k.At(660, 936, .62, () => Scenery.Banner(k, "#3F86E0", 50, 112));
    }

    /// <summary>Draws a shop with a striped awning.</summary>
    static void Shop(Stage k, double w, double h, string roof, string wall, string cloth)
    {
        k.Shadow(w * .58, 14);
        k.Form(Box(-w / 2, -h, w, h, 4), wall, 8, 0, StrokeS($"M{-w / 2} {-h + 40}h{w}", 20, Dark(wall)), 7);
        k.Form(Curve($"{-w * .6},{-h + 16}! {-w * .42},{-h - 56}! {w * .42},{-h - 56}! {w * .6},{-h + 16}!"), roof, 10, 4, StrokeS($"M{-w} {-h - 8}h{w * 2}M{-w} {-h - 32}h{w * 2}", 4.5, Dark(roof)));
        k.Form(Box(-w * .38, -70, w * .42, 44, 4), "#5E6FA0", 0, 0, FlatS($"M{-w * .38} -70l50 0 -30 50h-30Z", "#8FA8D8"));
        k.Form(Box(w * .14, -78, w * .24, 78, 4), "#8A5A44", 5, 2).Flat(Oval(w * .32, -38, 4.5), Gold);
        string d = $"M{-w * .46} -106H{w * .46}V-78";
        for (int i = 0; i < 6; i++)
            d += $"q{-w * .0767} 22 {-w * .1533} 0";
        d += "Z";
        string bars = "";
        for (int i = 0; i < 3; i++)
            bars += $"M{-w * .46 + i * w * .3067} -110h{w * .1533}v60h{-w * .1533}Z";
        k.Form(d, "#FFFFFF", 0, 0, FlatS(bars, cloth), 6);
    }

    /// <summary>Draws Lighthouse Cape: wet sand, chalk rocks and the beam of a lighthouse.</summary>
    public static void Cape(string path)
    {
        const string sea = "#6085A5";
        var k = FieldKit.Begin("Ca", "#465070", 231, sea, "#7498B2", "#4F7196");
        string surf = "";
        for (int y = 50; y < 1500; y += 70)
            surf += $"M{N(k.R(-10, 10))} {y}q16 -12 32 0t32 0M{N(k.R(1010, 1030))} {y + 30}q16 -12 32 0t32 0";
        k.Stroke(surf, 7, "#D6E6EC", .7);
        // Foam, dry sand and the strip that is still wet from the last tide.
        FieldKit.Road(k, "#E6F0F0", "#857E66", "#A8A184", "#B5AE91", 33);
        k.Inner(() =>
            k.Stroke("M150 250Q330 330 540 270T930 300M150 610Q360 540 560 620T930 570M150 980Q340 1060 570 990T930 1030M150 1330Q360 1270 540 1340T930 1300", 16, "#E9E8D6", .6)
                .Stroke("M150 274Q330 354 540 294T930 324M150 634Q360 564 560 644T930 594M150 1004Q340 1084 570 1014T930 1054M150 1354Q360 1294 540 1364T930 1324", 7, "#8E886D", .6)
        );
        k.Puddles("#95A198", "#908B72", (330, 440, 74), (760, 760, 84), (350, 1160, 66), (700, 160, 60));
        FieldKit.Specks(k, 36, "#CFC7AC", "#79735D", 1.2);
        k.Inner(() => k.Flat(Poly("110,200 1000,420 1000,760"), "#DDCB7E", .3).Flat(Poly("110,200 1000,500 1000,670"), "#DDD29E", .3));
        k.Part("shellet", () => k.Flat("M-9 4A9 10 0 0 1 9 4Z", "#BC8164").Stroke("M0 4V-5M-5 3l-2 -5M5 3l2 -5", 2, "#8D4F3B"));
        k.Inner(() => k.Drift("shellet", 26));
        k.Calm(
            sea,
            .1,
            () =>
            {
                k.Part(
                    "light",
                    () =>
                    {
                        k.Halo(0, -208, 110, "#FFF3B0", .14, 4)
                            .Form(Curve("-66,4! -56,-24 -20,-34 30,-30 66,4! 0,14"), "#C9C6CE", 8, 3, "", 6)
                            .Form(
                                Curve("-28,-176! 28,-176! 34,-90 42,-18! -42,-18! -34,-90"),
                                "#FFF6EA",
                                0,
                                3,
                                FlatS("M-60 -150H60V-112H-60ZM-60 -74H60V-40H-60Z", "#D9604F") + FlatS(Poly("10,-180 60,-180 60,0 18,0"), Scenery.Shade, .2),
                                6
                            );
                        k.Form(Box(-38, -188, 76, 16, 5), "#7A86A8", 4, 2, "", 5)
                            .Form(Box(-21, -226, 42, 40, 4), "#FFF3A0", 0, 0, StrokeS("M0 -230v50", 4, "#465070"), 5)
                            .Form(Curve("-30,-222! -20,-246 0,-258 20,-246 30,-222!"), "#D9604F", 6, 3, "", 5);
                    }
                );
                k.Part(
                    "chalk",
                    () =>
                        k.Flat(Oval(0, 4, 66, 14), "#E6F0F0", .7)
                            .Form(
                                Curve("-58,2! -52,-50 -34,-78! -8,-70 14,-92! 40,-66 54,-34 60,2!"),
                                "#E3E0DE",
                                11,
                                4,
                                StrokeS("M-30 -60q6 30 0 50M14 -80q-6 40 4 70M-50 -20h30M20 -34h30", 5, "#B9B6C4")
                                    + FlatS(Curve("-60,-70! -30,-66 0,-62 30,-70 60,-60! 50,-110! -50,-110!"), "#8FB082"),
                                6
                            )
                );
                k.Part("wood", () => k.Shadow(58, 10).Form(Curve("-58,-6 -50,-24 0,-22 30,-30 58,-46! 62,-34 40,-14 6,0 -44,4"), "#B9A698", 6, 3, StrokeS("M-40 -12Q0 -12 34 -22", 4, "#8A7A78"), 5));
                k.Part(
                    "star",
                    () =>
                        k.Shadow(26, 7)
                            .Form(
                                Curve("0,-48! 8,-28 30,-26! 14,-12 20,8! 0,-2 -20,8! -14,-12 -30,-26! -8,-28"),
                                "#E8927A",
                                5,
                                2,
                                FlatS(Oval(0, -20, 4) + Oval(0, -34, 3) + Oval(14, -20, 3) + Oval(-14, -20, 3), "#FFD0B8"),
                                5
                            )
                );
                k.Part("buoy", () => Scenery.Buoy(k, "#D9685A", "#E6F0F0"));
                k.Part("grass", () => k.Shadow(34, 8).Form(Poly("-30,0 -44,-34 -22,-16 -26,-60 -4,-20 6,-70 14,-20 34,-50 28,-12 46,-26 32,0"), "#9CB488", 5, 2, "", 5));
                k.Part("boat", () => Dinghy(k));
            }
        );
        FieldKit.Sides(
            k,
            "light:50*1.05 chalk:24 +grass:96*.8 wood:62 star:84 chalk:40*1.1 buoy:34 grass:70 +star:100*.8 chalk:20*1.2 boat:34 +grass:96*.7 wood:56",
            "chalk:26*1.1 +grass:90*.8 buoy:40 boat:30 star:74 chalk:36 wood:58 +grass:24 chalk:20*1.2 buoy:52 +star:94*.8 light:44*.8 chalk:30"
        );
        FieldKit.End(k, path, "#3A4672", .46);
    }

    /// <summary>Draws Smugglers' Pier: old planks at night, with lanterns, stolen goods and a black flag.</summary>
    public static void Pier(string path)
    {
        const string sea = "#334C8A";
        var k = FieldKit.Begin("Cb", "#2A2A56", 232, sea, "#405D9A", "#283F75");
        string glint = "";
        for (int y = 40; y < 1500; y += 42)
            glint += $"M{N(k.R(0, 60))} {y}h{N(k.R(16, 44))}M{N(k.R(990, 1040))} {y + 18}h{N(k.R(16, 44))}";
        k.Stroke(glint, 5, "#6C8DC6", .5);
        FieldKit.Deck(k, "#22305E", "#8A7EAC", "#978CB6", 116);
        k.Inner(() =>
        {
            string gaps = "";
            string ends = "";
            string nails = "";
            string holes = "";
            for (int i = 1; i < 9; i++)
            {
                double x = 116 + i * 94.2;
                gaps += $"M{N(x)} -20V1940";
            }
            for (int i = 0; i < 9; i++)
            for (double y = 60 + i * 137 % 260; y < 1940; y += 290)
            {
                double x = 116 + i * 94.2;
                ends += $"M{N(x)} {N(y)}h94";
                nails += Oval(x + 20, y - 12, 3.5) + Oval(x + 74, y - 12, 3.5) + Oval(x + 20, y + 12, 3.5) + Oval(x + 74, y + 12, 3.5);
                if ((i + (int)y) % 5 == 0)
                    holes += Oval(x + 47, y + 130, 15, 7) + Oval(x + 47, y + 130, 8, 4);
            }
            k.Stroke(gaps, 6, "#514577").Stroke(ends, 4, "#514577").Flat(nails, "#433767").Stroke(holes, 3, "#5A4E81");
        });
        k.Pools("#FFCF84", 210, 330, .12, 130, 200);
        k.Form("M100 -20H130V1940H100Z", "#391E53", 5, 2, "", 5).Form("M950 -20H980V1940H950Z", "#391E53", 5, 2, "", 5);
        k.Calm(
            sea,
            .1,
            () =>
            {
                k.Part(
                    "lantern",
                    () =>
                        k.Flat(Oval(0, 6, 30, 9), "#8FA8D0", .5)
                            .Halo(0, -128, 84, "#FFD27A", .14, 3)
                            .Form(Box(-11, -104, 22, 110, 5), "#7A5E6E", 5, 2, "", 5)
                            .Stroke("M-11 -56h22M-11 -46h22", 5, "#D9C4A0")
                            .Form(Box(-15, -142, 30, 36, 8), "#FFD27A", 4, 0, "", 5)
                            .Form(Poly("-20,-140 0,-160 20,-140"), "#5E4E72", 3, 1, "", 5)
                );
                k.Part(
                    "flag",
                    () =>
                        k.Flat(Oval(0, 4, 24, 7), "#8FA8D0", .5)
                            .Stroke("M0 0V-160", 13)
                            .Stroke("M0 0V-160", 5, "#A8806A")
                            .Form(Curve("4,-156! 34,-168 62,-154 88,-162! 76,-134! 86,-100 58,-94 32,-106 4,-96!"), "#4A3E6E", 5, 2, "", 5)
                            .Flat(Oval(42, -132, 15, 13) + Box(34, -122, 16, 12, 3), "#F3EAD8")
                            .Flat(Oval(37, -132, 4) + Oval(48, -132, 4), "#4A3E6E")
                );
                k.Part(
                    "chest",
                    () =>
                        k.Shadow(46, 11)
                            .Form(Box(-42, -44, 84, 44, 4), "#B07A56", 7, 2, StrokeS("M-26 -44V0M26 -44V0", 7, "#E0B45E"), 6)
                            .Form("M-42 -42Q-42 -76 0 -76Q42 -76 42 -42Z", "#C48A60", 6, 3, StrokeS("M-26 -80V-42M26 -80V-42", 7, "#E0B45E"), 6)
                            .Form(Box(-9, -52, 18, 20, 4), "#FFD25A", 3, 0, "", 4)
                );
                k.Part(
                    "barrel",
                    () =>
                    {
                        Scenery.Barrel(k, "#A8785E");
                        k.Stroke("M-9 -44L9 -26M9 -44L-9 -26", 6, "#F3DDC0");
                    }
                );
                k.Part("crate", () => Scenery.Crate(k, "#B08E78"));
                k.Part(
                    "cannon",
                    () =>
                        k.Shadow(50, 11)
                            .Form(Poly("-40,-44 46,-66 50,-34 -36,-14"), "#6E7898", 7, 3, StrokeS("M10 -64l6 32M34 -70l6 34", 6, "#9AA6C4"), 6)
                            .Form(Oval(48, -50, 9, 17), "#3A3E62", 0, 0, "", 5)
                            .Form(Oval(-14, -14, 18), "#A8785E", 4, 1, StrokeS("M-32 -14h36M-14 -32v36", 4, "#2A2A56"), 5)
                );
                k.Part("rope", () => k.Shadow(34, 9).Form(Oval(0, -10, 34, 14), "#CDB692", 4, 0, "", 5).Form(Oval(0, -20, 32, 13), "#DCC8A4", 4, 0, StrokeS(Oval(0, -20, 17, 6), 5, "#9A8470"), 5));
                k.Part("boat", () => Dinghy(k));
                k.Part("rock", () => k.Flat(Oval(0, 4, 56, 14), "#8FA8D0", .5).Form(Curve("-46,2! -40,-30 -14,-46 14,-36 40,-26 46,2!"), "#6E7499", 8, 3, "", 5));
            }
        );
        FieldKit.Sides(
            k,
            "boat:34 rock:24*1.1 flag:30 barrel:52 +crate:22*.9 boat:30 rock:44 +barrel:92*.8 chest:52 rope:60 rock:26 cannon:50 boat:34",
            "rock:28 chest:52 +barrel:98*.7 boat:32 cannon:52 rock:22*1.1 crate:58 +rope:22 boat:30 flag:26*.9 barrel:56 rock:24"
        );
        k.Inner(() =>
        {
            for (int y = 200; y < 1400; y += 330)
            {
                k.Put("lantern", 114, y);
                k.Put("lantern", 966, y + 160, 1, true);
            }
        });
        FieldKit.End(k, path, "#1E1A52", .56);
    }
}

using System.Globalization;
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the bosses and their projectiles. Page size 720 x 720, with the ground at 360,690 and outlines 14 wide.
/// Bosses 20 to 25 are drawn here, the others in the classes below.
/// </summary>
static class Bosses
{
    const string Tooth = "#FFF1C9";
    const string Gum = "#6B1E3A";

    public static void Draw(string dir)
    {
        Butcher(dir + "20-butcher-king.svg");
        Thorn(dir + "21-mother-thorn.svg");
        StoneGolem(dir + "22-stone-golem.svg");
        Demon(dir + "23-azuhan.svg");
        BlackHand(dir + "24-black-hand.svg");
        Kraken(dir + "25-swamp-kraken.svg");
        TwinHeads.Draw(dir + "26-twin-heads.svg");
        BoarRider.Draw(dir + "27-boar-rider.svg");
        Yeti.Draw(dir + "28-ice-yeti.svg");
        WarToad.Draw(dir + "29-war-toad.svg");
        LavaBrute.Draw(dir + "30-lava-brute.svg");
        DeathKing.Draw(dir + "35-death-king.svg");
        Props(dir + "props/");
        Throws.Draw(dir + "props/");
        Ghosts.DeathFlag(dir + "props/32-death-flag.svg");
    }

    /// <summary>Draws a closed fist, seen from the knuckles.</summary>
    static void Fist(Ink k, double x, double y, double turn, string c, double size = 1, bool flip = false)
    {
        k.At(x, y, turn, flip ? -size : size, size);
        k.Form(Curve("-66,-34 -34,-60 30,-62 66,-34 72,14 44,54 -30,58 -70,26"), c, 14 / size, 13, 5);
        k.Stroke("M-34 -4V50M-2 -4V54M30 -6V50M-66 -2Q-30 -20 66 -8", 9 / size).End();
    }

    static void Butcher(string path)
    {
        const string skin = "#9BC65A";
        const string shirt = "#FFE3C4";
        const string red = "#E8473F";
        const string apron = "#FFEFC9";
        const string trousers = "#4F5F8E";
        const string boot = "#7A4636";
        const string royal = "#B8305A";
        const string fur = "#FFF3DC";
        const string hair = "#5A3358";
        var k = new Ink(720, 720, "bk");
        k.Slot("Cape", 360, 250, "Body");
        k.Form(
            Curve("220,220! 540,214! 620,360 668,560 676,640! 600,660 500,640 420,664 330,644 240,668 140,644 60,652! 74,540 130,360"),
            royal,
            14,
            20,
            6,
            StrokeS("M600 380Q640 520 640 640M130 400Q90 540 96 660M520 500Q540 580 536 660M210 500Q196 590 204 660", 9, Dark(Dark(royal)))
        );
        k.End();
        k.Slot("L_Leg_11", 440, 520, "Hip").Form(Limb(440, 520, 62, 452, 606, 50), trousers, 14, 14, 4).End();
        k.Slot("L_Shoe", 452, 590, "L_Leg_11").Form(Curve("392,592! 500,588! 540,622 548,664 520,676 392,674 380,640"), boot, 14, 14, 6, StrokeS("M370 652Q460 664 560 648", 8)).End();
        k.Slot("R_Leg_11", 288, 524, "Hip").Form(Limb(288, 524, 64, 276, 620, 52), trousers, 14, 14, 4).End();
        k.Slot("R_Shoe", 276, 610, "R_Leg_11").Form(Curve("222,608! 332,606! 346,654 338,690 206,692 176,680 180,640"), boot, 14, 14, 6, StrokeS("M160 668Q260 680 360 666", 8)).End();
        k.Slot("Hip", 364, 500).Form(Curve("250,430! 486,430! 520,500 500,556 420,576 364,560 300,580 226,556 210,500"), trousers, 14, 14, 0).End();
        // The arm with the cleaver.
        k.Slot("R_Arm_11", 190, 280, "Body").Form(Limb(190, 280, 70, 112, 368, 62), shirt, 14, 16, 0, StrokeS("M250 316L150 210M216 350L116 244M182 384L82 278M148 418L48 312", 22, red)).End();
        k.Slot("R_Arm_12", 100, 384, "R_Arm_11").Form(Limb(100, 384, 54, 104, 280, 48), skin, 14, 14, 6).End();
        k.Slot("Tool", 104, 262, "R_Hand");
        k.Form(Box(84, 178, 40, 150, 16), boot, 13, 8, 4).Flat(Oval(104, 308, 6), Gold).Form(Box(70, 176, 68, 28, 9), Gold, 12, 7, 3);
        k.Form(
            Curve("10,18! 160,8! 196,26 206,70 204,178! 60,186! 8,172!"),
            Steel,
            14,
            16,
            0,
            FlatS(Curve("0,0! 48,0! 44,200! 0,200!"), "#F2F7FF") + StrokeS("M66 26L62 180", 6, Dark(Steel)) + FlatS(Curve("0,116! 40,96 62,120 70,150 96,158 100,200! 0,200!"), red)
        );
        k.Flat(Oval(168, 50, 15), Line);
        k.End();
        k.Slot("R_Hand", 104, 276, "R_Arm_12");
        Fist(k, 102, 258, 0, skin);
        k.End();

        k.Slot("Body", 364, 480, "Hip");
        k.Form(
            Curve("186,240 260,172 466,166 556,230 606,330 622,440 560,538 440,574 296,576 170,544 112,452 130,336"),
            shirt,
            15,
            28,
            0,
            string.Concat(Enumerable.Range(0, 10).Select(i => StrokeS($"M{180 + i * 40} 160Q{40 + i * 72} 400 {190 + i * 40} 600", 24, red)))
                + StrokeS("M606 330Q650 440 550 530Q440 590 296 576", 26, Dark(Dark(red)), .45)
        );
        k.Form(
            Curve("250,250! 456,246! 470,350! 548,400! 566,480 520,548! 430,576 300,578 212,552! 166,480 180,404! 246,352!"),
            apron,
            13,
            18,
            0,
            // A red handprint and stains on the apron.
            $"<g transform=\"translate(300 470) rotate(-16) scale(1.05)\">"
                + FlatS(Curve("-34,0 -30,-26 0,-34 30,-26 34,4 20,34 -16,36"), red)
                + StrokeS("M-26 -24L-34 -58M-8 -30L-10 -72M12 -30L16 -70M28 -20L40 -52", 15, red)
                + StrokeS("M28 14L52 -2", 15, red)
                + "</g>"
                + FlatS(Oval(398, 520, 11, 15), red)
                + FlatS(Oval(420, 488, 7), red)
        );
        k.Stroke("M180 404Q360 446 548 400", 9, Dark(apron));
        // A chain of sausages.
        foreach (var (x, y, t) in new[] { (222.0, 300.0, 62.0), (266, 356, 38), (456, 352, -40), (498, 296, -64) })
            k.Form(Curve(Place("-36,-10 -20,-20 20,-20 36,-10 36,8 18,18 -18,18 -36,8", x, y, t)), "#E98A68", 11, 7, 4);
        k.Form(Oval(360, 384, 44), Gold, 12, 9, 5).Form(Curve("360,412 334,386 338,364 360,370! 382,364 386,386"), red, 8, 5, 0);
        k.Form(
            Curve("180,262 176,224 214,190 280,176 450,172 520,186 560,222 560,258 528,278 490,270 452,296 408,284 366,306 320,288 280,300 244,276 210,286"),
            fur,
            13,
            12,
            0,
            StrokeS("M206 238v14M246 254v14M300 268v14M440 262v14M490 244v14M530 224v14", 11)
        );
        k.End();

        k.Slot("Head", 340, 250, "Body");
        k.Form(Curve("440,170 468,152 486,176 476,212 446,220"), skin, 12, 6, 3).Stroke("M476 214A14 14 0 1 0 477 213", 16).Stroke("M476 214A14 14 0 1 0 477 213", 6, Gold);
        k.Form(Curve("250,150 278,96 340,80 408,92 438,146 462,214 448,272 400,316 292,318 234,284 218,216"), skin, 14, 18, 7, StrokeS("M262 300Q340 326 424 296", 8, Dark(skin)));
        k.End();
        k.Slot("Eyes", 330, 172, "Head");
        foreach (var (x, r) in new[] { (288.0, 24.0), (378, 28) })
            k.Flat(Oval(x, 178, r + 10), Dark(skin)).Form(Oval(x, 178, r), "#FFE27A", 9, 4, 0, FlatS(Oval(x - 6, 182, r * .4), "#D8322E") + FlatS(Oval(x - 6, 182, r * .17), Line));
        k.Form(Curve("244,140! 290,146 326,172! 376,140 420,126! 424,152 382,166 328,196! 284,170 246,164!"), hair, 10, 6, 0);
        k.End();
        k.Slot("Mouth", 334, 262, "Head");
        k.Form(Curve("262,246! 336,240! 414,240! 408,278 370,296 304,298 270,280"), Gum, 11, 0, 0, FlatS(Oval(340, 298, 46, 16), "#C8506A"));
        k.Form(Curve("276,286! 292,232! 312,292!"), Tooth, 9, 4, 0).Form(Curve("366,292! 388,226! 402,282!"), Tooth, 9, 4, 0);
        k.End();
        k.Slot("Beard", 332, 226, "Head");
        k.Form(
            Curve(
                "332,222! 372,216 410,240 446,232 448,210 432,206! 462,184 482,214 468,250 428,268 376,256 332,244! 294,260 244,272 204,256 188,220 206,190 236,212! 218,214 222,236 256,242 292,222"
            ),
            hair,
            11,
            7,
            4
        );
        k.Form(Curve("300,214 312,186 338,178 360,192 368,216 350,234 318,234"), skin, 11, 8, 4).Flat(Oval(320, 222, 6), Line).Flat(Oval(348, 221, 6), Line);
        k.End();
        k.Slot("Hair", 340, 110, "Head").Form(Curve("262,124! 240,34! 288,66! 308,14! 343,58! 384,10! 400,60! 446,26! 432,116! 346,104"), Gold, 13, 12, 6);
        k.Form(Curve("256,112! 340,94 438,104! 440,130! 340,120 260,140!"), Gold, 11, 6, 4)
            .Form(Oval(342, 108, 14), red, 8, 4, 0)
            .Form(Oval(292, 114, 9), Blue, 7, 0, 0)
            .Form(Oval(394, 110, 9), Blue, 7, 0, 0)
            .End();

        // The other arm, with food.
        k.Slot("L_Arm_11", 552, 270, "Body").Form(Limb(552, 270, 74, 626, 366, 64), shirt, 14, 16, 0, StrokeS("M486 330L590 180M520 372L624 222M556 414L660 264M590 450L694 300", 22, red)).End();
        k.Slot("L_Arm_12", 640, 380, "L_Arm_11").Form(Limb(640, 380, 56, 566, 462, 48), skin, 14, 14, 6).End();
        k.Slot("Ham", 552, 476, "L_Hand");
        Ham(k, 552, 476);
        k.End();
        k.Slot("L_Hand", 562, 466, "L_Arm_12");
        Fist(k, 552, 476, -12, skin, .95, true);
        k.End();
        k.Save(path);
    }

    static void Ham(Ink k, double x, double y)
    {
        k.At(x, y, 20);
        k.Form(Curve("-13,-60! 13,-60! 13,62! 34,70 32,92 10,94 0,86! -12,96 -34,90 -34,68 -13,62!"), Tooth, 12, 6, 0);
        k.Form(
            Curve("-20,-52 -52,-78! -30,-92 -34,-112! -12,-120 -18,-144! -38,-146 -50,-164! -28,-198 20,-206 66,-170 68,-104 24,-52"),
            "#C8683E",
            14,
            16,
            0,
            FlatS(Curve("-80,-60! -36,-62 -10,-90 8,-122 -2,-160 -40,-176! -90,-170!"), "#FFB59A") + StrokeS("M34 -182Q54 -164 54 -136", 10, Lit("#C8683E"))
        );
        k.End();
    }

    /// <summary>
    /// Returns a leaf or petal with its root at <paramref name="x"/>, <paramref name="y"/>. A turn of 0 points up.
    /// </summary>
    static string Petal(double x, double y, double turn, double length, double width, bool sharp = false) =>
        Curve(
            Place(
                $"0,0! {F(-width * .42)},{F(-length * .35)} {F(-width * .5)},{F(-length * .68)} {F(-width * .28)},{F(-length * (sharp ? .86 : .93))} 0,{F(-length * (sharp ? 1.08 : 1))}{(sharp ? "!" : "")} {F(width * .28)},{F(-length * (sharp ? .86 : .93))} {F(width * .5)},{F(-length * .68)} {F(width * .42)},{F(-length * .35)}",
                x,
                y,
                turn
            )
        );

    static string Leaf(double x, double y, double turn, double length, double width) =>
        Curve(Place($"0,0! {F(-width * .5)},{F(-length * .4)} {F(-width * .34)},{F(-length * .72)} 0,{F(-length)}! {F(width * .34)},{F(-length * .72)} {F(width * .5)},{F(-length * .4)}", x, y, turn));

    /// <summary>Draws teeth along a line.</summary>
    /// <param name="line">Points as "x,y" pairs, with one tooth between each two.</param>
    /// <param name="dx">With <paramref name="dy"/>, the direction of the teeth.</param>
    static void Teeth(Ink k, string line, double dx, double dy, double w = 9)
    {
        var p = line.Split(' ').Select(q => q.Split(',').Select(double.Parse).ToArray()).ToArray();
        for (int i = 0; i + 1 < p.Length; i++)
            k.Form(Curve($"{F(p[i][0])},{F(p[i][1])}! {F((p[i][0] + p[i + 1][0]) / 2 + dx)},{F((p[i][1] + p[i + 1][1]) / 2 + dy)}! {F(p[i + 1][0])},{F(p[i + 1][1])}!"), Tooth, w, 3, 0);
    }

    /// <summary>Draws a flytrap at the end of a vine.</summary>
    /// <param name="turn">The direction in which it looks.</param>
    /// <param name="mirror">Whether to mirror it. The upper jaw stays on top.</param>
    static void Trap(Ink k, string name, string vine, double x, double y, double turn, bool mirror, double size, string green, string lip, bool tongue)
    {
        string T(string p) => Place(p, x, y, turn, size, mirror ? -size : size);
        k.Slot(name + "_Jaw", x, y, vine);
        k.Form(Curve(T("-20,-30! 60,-78! 120,-66! 104,0 112,62! 50,60! -20,20!")), Gum, 10, 0, 0);
        if (tongue)
            k.Form(Curve(T("40,14! 74,20 112,36! 140,48 144,80 124,90 108,72 70,52!")), "#F0708A", 10, 6, 0);
        foreach (var t in new[] { "34,34! 52,0! 72,46!", "76,46! 94,14! 112,56!" })
            k.Form(Curve(T(t)), Tooth, 9, 3, 0);
        k.Form(Curve(T("-38,-10 -34,46 6,88 62,98 112,84 130,52! 96,54 50,38 12,6")), green, 13, 13, 5, StrokeS(Curve(T("12,6 50,38 96,54 130,52"), false), 40, lip));
        k.End().Slot(name, x, y, vine);
        foreach (var t in new[] { "30,-10! 50,22! 68,-30!", "72,-32! 96,14! 114,-48!" })
            k.Form(Curve(T(t)), Tooth, 9, 3, 0);
        k.Form(
            Curve(T("-38,14 -48,-36 -16,-82 48,-100 112,-88 144,-50! 104,-42 56,-26 12,2 -10,22")),
            green,
            13,
            14,
            5,
            StrokeS(Curve(T("12,2 56,-26 104,-42 144,-50"), false), 40, lip)
                + FlatS(Curve(T("-20,-66 -4,-78 6,-66 -6,-52")), Dark(green))
                + FlatS(Curve(T("-32,-28 -20,-40 -10,-30 -18,-16")), Dark(green))
        );
        var e = T("44,-72").Split(',').Select(double.Parse).ToArray();
        k.Form(Oval(e[0], e[1], 25 * size), "#FFE27A", 9, 3, 0, FlatS(Oval(e[0] + (mirror ? -4 : 4), e[1] + 3, 8 * size), Line) + FlatS(Curve(T("0,-140! 100,-110! 78,-68! 12,-98!")), green));
        k.Stroke(Curve(T("16,-96 74,-70"), false), 12);
        k.End();
    }

    static void Thorn(string path)
    {
        const string vine = "#58AE48";
        const string bulb = "#3C9A5F";
        const string leaf = "#2A8058";
        const string skin = "#DDF09A";
        const string rose = "#E8357F";
        const string pink = "#FF86B4";
        const string root = "#94693F";
        var k = new Ink(720, 720, "mt");
        foreach (
            var (name, spine) in new[]
            {
                ("L_Root", "430,580,42 520,618,36 600,628,26 690,662,7"),
                ("R_Root", "290,580,42 200,618,36 120,630,26 30,668,7"),
                ("L_Foot", "410,600,42 470,644,36 530,664,26 606,690,7"),
                ("R_Foot", "310,600,42 254,648,36 190,670,26 110,692,7"),
            }
        )
        {
            var c = new Chain(name, "Hip", spine, 2, root);
            for (int i = 1; i <= 2; i++)
                c.Draw(k, i, 12, 4);
        }
        // The arms, which end in flytraps.
        foreach (var (side, spine) in new[] { ("R", "296,318,28 214,352,28 126,376,26 88,308,24 128,226,22"), ("L", "416,318,28 500,340,28 590,404,26 646,366,24 612,286,22") })
        {
            var c = new Chain(side + "_Vine", "Body", spine, 4, vine);
            for (int i = 1; i <= 4; i++)
            {
                int n = i;
                c.Draw(
                    k,
                    i,
                    9,
                    4,
                    () =>
                    {
                        foreach (double d in new[] { .25, .75 })
                        {
                            var (x, y, t) = c.On(c.Start(n) + d * .25, d < .5 ? .8 : -.8);
                            k.Form(Curve(Place("-15,0! 0,-34! 15,0!", x, y, d < .5 ? t + 180 : t)), Tooth, 10, 4, 0);
                        }
                    }
                );
            }
            if (side == "R")
                Trap(k, "R_Trap", "R_Vine_4", 134, 206, 190, true, .86, vine, pink, false);
            else
                Trap(k, "L_Trap", "L_Vine_4", 598, 276, -42, false, .72, vine, pink, true);
        }
        k.Slot("Body", 360, 420, "Hip");
        k.Form(Curve("286,300 320,262 396,262 430,300 420,346 402,380 424,440! 300,440! 320,380 298,346"), leaf, 14, 14, 5, StrokeS("M360 330V440M330 350L340 440M392 350L380 440", 8, Dark(leaf)));
        foreach (int a in new[] { -70, 70, -32, 32 })
            k.Form(Leaf(358, 326, a, 118, 56), vine, 12, 9, 4);
        k.End();
        // The bulb below the figure.
        k.Slot("Hip", 360, 560);
        k.Form(
            Curve("360,396 450,402 530,440 560,520 524,606 440,650 360,658 280,650 196,606 160,520 190,440 270,402"),
            bulb,
            15,
            26,
            9,
            FlatS(Oval(230, 452, 18, 13), Dark(bulb))
                + FlatS(Oval(198, 486, 10, 8), Dark(bulb))
                + FlatS(Oval(500, 462, 16, 12), Dark(bulb))
                + FlatS(Oval(470, 434, 9, 7), Dark(bulb))
                + FlatS(Oval(262, 428, 9, 7), Dark(bulb))
        );
        foreach (int a in new[] { -118, 118, 152, -152, 180 })
            k.Form(Leaf(360, 392, a, Math.Abs(a) == 118 ? 150 : 92, 78), pink, 13, 10, 5);
        k.End();
        k.Slot("Mouth", 360, 548, "Hip");
        k.Form(Curve("196,500! 280,490 360,504 440,488 524,496! 504,580 440,622 360,632 280,624 218,582"), rose, 13, 8, 5);
        k.Form(
            Curve("222,516! 290,510 360,522 430,508 500,512! 478,572 426,600 360,608 294,600 242,572"),
            Gum,
            10,
            0,
            0,
            FlatS(Oval(370, 618, 76, 40), "#8ED84A") + StrokeS("M372 590V620", 7, Dark("#8ED84A"))
        );
        Teeth(k, "232,514 274,512 316,514 360,522 404,512 446,508 490,512", 0, 44);
        Teeth(k, "468,580 432,598 394,606", -4, -36);
        Teeth(k, "326,606 288,598 252,580", 4, -36);
        k.End();
        k.Slot("Hair", 346, 200, "Head");
        foreach (int a in new[] { -106, 106, -70, 70, -35, 35, 0 })
            k.Form(Petal(346, 208, a, 176, 146, true), rose, 14, 17, 6, StrokeS(Curve(Place("0,-100 0,-160", 346, 206, a), false), 8, Dark(rose)));
        k.Form(Curve("346,84 382,72 414,96 446,110 448,148 466,182 444,214 442,252 404,262 346,280 290,262 252,252 248,214 226,182 246,148 248,110 280,96 310,72"), pink, 12, 12, 6);
        k.End();
        k.Slot("Head", 350, 280, "Body");
        k.Form(
            Curve("346,112 404,124 436,174 426,230 388,270 346,296 308,270 270,230 258,174 288,124"),
            skin,
            13,
            14,
            0,
            FlatS(Oval(284, 236, 15, 10), pink, .8) + FlatS(Oval(404, 234, 12, 10), pink, .8)
        );
        k.Form(Curve("346,110 408,120 440,180! 398,166 366,146 344,120! 322,146 290,168 254,180! 284,120"), "#7B3FA0", 11, 6, 5);
        k.End();
        k.Slot("Eyes", 340, 204, "Head");
        k.Form(Curve("276,186! 326,206! 318,226 290,226"), "#FFE27A", 10, 0, 0, FlatS(Oval(304, 208, 10, 13), "#C2256E") + FlatS(Oval(304, 208, 4, 8), Line));
        k.Form(Curve("362,206! 416,182! 406,224 376,228"), "#FFE27A", 10, 0, 0, FlatS(Oval(384, 207, 11, 14), "#C2256E") + FlatS(Oval(384, 207, 4, 8), Line));
        k.Stroke("M262 178L328 206M360 206L430 174", 14);
        k.End();
        k.Slot("Lips", 342, 250, "Head").Form(Curve("312,254! 332,246 344,253 357,245 380,248! 364,272 332,272"), "#C2256E", 9, 5, 0).Form(Curve("354,252! 360,268! 368,251!"), Tooth, 6, 0, 0).End();
        // The smallest plant.
        k.Slot("Baby", 520, 590, "Hip");
        k.Stroke("M520 590Q580 604 592 560", 26).Stroke("M520 590Q580 604 592 560", 12, vine);
        foreach (int a in new[] { -60, 0, 60 })
            k.Form(Petal(600, 520, a, 72, 50, true), pink, 11, 6, 3);
        k.Form(Oval(600, 530, 46, 43), "#A6DC62", 12, 9, 5);
        k.Form(Oval(584, 522, 14, 16), "#FFFFFF", 7, 0, 0, FlatS(Oval(581, 525, 7, 9), Line)).Form(Oval(618, 522, 14, 16), "#FFFFFF", 7, 0, 0, FlatS(Oval(615, 525, 7, 9), Line));
        k.Form(Oval(600, 552, 18, 12), "#5CC8F0", 8, 4, 2).Stroke("M600 562A9 9 0 1 0 601 562", 15).Stroke("M600 562A9 9 0 1 0 601 562", 5, "#FFFFFF").Form(Oval(600, 552, 6), "#FFFFFF", 5, 0, 0);
        k.End();
        k.Save(path);
    }

    static void StoneGolem(string path)
    {
        const string rock = Golem.Rock;
        const string deep = Golem.Deep;
        const string moss = Golem.Moss;
        const string wall = "#E6D9C6";
        const string roof = "#3F86F0";
        const string twig = "#A8703E";
        var k = new Ink(720, 720, "sg");
        k.Slot("L_Leg_11", 440, 520, "Hip").Form(Curve("384,496! 500,496! 506,606! 390,610!"), deep, 14, 14, 4).End();
        k.Slot("L_Shoe", 452, 590, "L_Leg_11").Form(Curve("376,600! 416,570! 504,574! 540,618! 534,668! 386,672! 366,638!"), rock, 14, 15, 6).Stroke("M430 640V666M480 638V666", 9).End();
        k.Slot("R_Leg_11", 288, 524, "Hip").Form(Curve("230,500! 346,500! 340,620! 226,614!"), deep, 14, 14, 4).End();
        k.Slot("R_Shoe", 276, 610, "R_Leg_11").Form(Curve("198,618! 236,586! 328,588! 362,636! 354,690! 200,694! 178,658!"), rock, 14, 15, 6).Stroke("M242 660V690M298 658V690", 9).End();
        k.Slot("Hip", 364, 500).Form(Curve("270,436! 462,436! 504,496! 500,540! 420,566! 366,540! 310,570! 232,546! 228,496!"), deep, 14, 14, 0).End();
        // The roof of a destroyed castle, as a trophy.
        k.Slot("Trophy", 190, 220, "Body").At(168, 240, -14, .9);
        k.Form(Curve("-46,-118! 0,-206! 46,-118!"), roof, 13, 10, 5).Stroke("M0 -204V-236", 9).Form(Curve("2,-238! 44,-226! 2,-208!"), "#FFC93C", 9, 3, 0);
        k.Form(Curve("-40,20! -40,-124! 40,-124! 40,20!"), wall, 13, 12, 5, StrokeS("M-40 -70H-18M10 -30H40M-40 -20H-14", 7, Dark(wall)));
        k.Form(Curve("-52,-136! 52,-136! 52,-106! -52,-106!"), wall, 12, 7, 4).Form("M-13 -50V-76A13 13 0 0 1 13 -76V-50Z", "#FFD84A", 9, 4, 0);
        k.End().End();
        k.Slot("R_Arm_11", 190, 280, "Body")
            .Form(Curve("146,228! 190,214! 236,236! 250,282! 234,322! 176,404! 130,414! 84,398! 64,350! 82,306!"), deep, 14, 14, 5)
            .Form(Curve("72,334 76,296 112,244 150,218 196,204 232,222 246,250 220,262! 196,250! 180,286! 154,268! 130,304! 110,296!"), moss, 12, 8, 5)
            .End();
        k.Slot("R_Arm_12", 126, 356, "R_Arm_11")
            .Form(Curve("80,342! 172,336! 200,402! 182,502! 56,502! 38,412!"), rock, 14, 17, 6, Golem.Facet("80,342! 172,336! 150,374! 70,394!") + Golem.Crack("M66 430L110 450L104 504"))
            .End();
        k.Slot("R_Hand", 116, 500, "R_Arm_12");
        Golem.Fist(k, 112, 548, false);
        k.End();
        k.Slot("Body", 364, 480, "Hip");
        k.Form(
            Curve("186,236! 260,166! 470,160! 556,232! 580,330! 530,450! 450,508! 290,512! 206,456! 162,344!"),
            rock,
            15,
            28,
            9,
            Golem.Facet("186,236! 260,166! 330,164! 280,250! 196,320!") + Golem.Facet("230,400! 290,380! 300,440! 250,460!") + FlatS(Curve("520,300! 580,330! 530,450! 480,420!"), Dark(rock))
        );
        k.Raw(Golem.Crack("M300 350L250 370L236 420M430 350L480 330L540 350M366 410L350 450L372 500"));
        k.Form(
            Curve("364,290! 424,326! 424,390! 364,428! 306,390! 306,326!"),
            Golem.Lava,
            13,
            0,
            0,
            FlatS(Curve("364,308! 404,334! 404,376! 364,402! 326,376! 326,334!"), Golem.Hot) + FlatS(Oval(350, 342, 14, 10), "#FFFFFF")
        );
        k.End();
        k.Slot("Hair", 500, 190, "Body");
        k.Form(Curve("462,214! 436,100! 474,40! 520,108! 524,214!"), Golem.Crystal, 13, 12, 6, FlatS(Curve("474,40! 436,100! 462,214! 480,214!"), "#FFFFFF", .4))
            .Form(Curve("516,224! 544,94! 596,56! 618,130! 576,240!"), Golem.Crystal, 13, 12, 6, FlatS(Curve("596,56! 544,94! 516,224! 540,224!"), "#FFFFFF", .4))
            .Form(Curve("566,250! 618,166! 664,158! 658,212! 604,262!"), Golem.Crystal, 13, 9, 5);
        k.End();
        k.Slot("Head", 340, 250, "Body");
        k.Form(Curve("232,150! 280,92! 390,84! 446,134! 454,222! 440,276! 392,308! 296,312! 244,284! 228,220!"), rock, 14, 18, 7, Golem.Facet("232,150! 280,92! 390,84! 360,116! 270,128!"));
        k.End();
        k.Slot("Eyes", 330, 180, "Head");
        k.Form(Curve("256,172! 320,194! 312,216! 268,210!"), Golem.Hot, 10, 0, 0, FlatS(Oval(296, 202, 8), "#F0473C"))
            .Form(Curve("352,194! 428,166! 422,206! 360,218!"), Golem.Hot, 10, 0, 0, FlatS(Oval(384, 200, 9), "#F0473C"));
        k.Form(Curve("236,140! 334,180! 442,132! 444,164! 336,210! 240,170!"), deep, 12, 7, 4);
        k.End();
        k.Slot("Mouth", 334, 262, "Head")
            .Form(
                Curve("264,236! 416,230! 404,282! 370,292! 304,294! 276,284!"),
                "#5A1A32",
                11,
                0,
                0,
                FlatS(Curve("290,300! 300,274! 340,268! 380,272! 392,300!"), Golem.Lava) + FlatS(Curve("312,300! 322,284! 364,282! 370,300!"), Golem.Hot)
            );
        k.Form(Curve("276,286! 288,224! 314,288!"), Tooth, 9, 3, 0)
            .Form(Curve("364,286! 394,218! 404,280!"), Tooth, 9, 3, 0)
            .Form(Curve("318,236! 328,258! 338,236!"), Tooth, 7, 0, 0)
            .Form(Curve("342,236! 352,258! 362,235!"), Tooth, 7, 0, 0)
            .End();
        // A nest with a young bird on the head.
        k.Slot("Nest", 336, 100, "Head").At(20, 18, 0, .94);
        k.Form(Curve("346,64 326,56 318,34 330,14 352,8 374,18 382,40 372,60"), "#FFC93C", 11, 7, 3)
            .Form(Curve("322,28! 296,38! 322,46!"), "#FF7A2A", 8, 0, 0)
            .Flat(Oval(340, 28, 5, 7), Line)
            .Stroke("M352 8Q350 -2 362 0", 7)
            .Stroke("M328 18L346 16", 6);
        k.Form(
            Curve("258,62! 300,74 340,76 384,70 428,54! 420,92 392,114 340,120 290,116 264,98"),
            twig,
            13,
            10,
            5,
            StrokeS("M262 84L320 96M300 78L380 104M350 88L420 80M290 108L350 104", 7, Dark(twig))
        );
        k.Stroke("M262 68L238 56M426 60L448 44", 9).End();
        k.End();
        k.Slot("L_Arm_11", 552, 270, "Body").Form(Curve("500,230! 580,200! 660,250! 672,340! 600,390! 520,350!"), rock, 14, 18, 7, Golem.Facet("500,230! 580,200! 620,224! 560,270!"));
        k.Form(Curve("492,236 530,204 582,188 640,214 670,252 640,262! 612,250! 596,282! 566,252! 540,270! 520,246!"), moss, 12, 8, 5).End();
        k.Slot("L_Arm_12", 612, 360, "L_Arm_11")
            .Form(Curve("560,354! 656,340! 698,410! 684,512! 558,514! 540,420!"), rock, 14, 17, 6, Golem.Facet("560,354! 656,340! 630,380! 552,402!") + Golem.Crack("M694 440L640 456L630 524"))
            .End();
        k.Slot("L_Hand", 620, 508, "L_Arm_12");
        Golem.Fist(k, 618, 560, true);
        k.End();
        k.Save(path);
    }

    /// <summary>
    /// Draws an open hand with claws. The wrist is at <paramref name="x"/>, <paramref name="y"/>. With a turn of 0, the
    /// fingers point down and the thumb is on the right.
    /// </summary>
    static void Claws(Ink k, double x, double y, double turn, string c, string nail, double size = 1, bool flip = false)
    {
        k.At(x, y, turn, flip ? -size : size, size);
        foreach (var (fx, fy, a) in new[] { (-78.0, 100.0, 32.0), (-24, 130, 8), (24, 130, -6), (90, 66, -58) })
            k.Form(Curve(Place("-17,-14! 17,-14! 12,14 0,36! -12,14", fx, fy, a)), nail, 10 / size, 4, 0);
        k.Form(
            Curve("-30,-16 -50,16 -74,56 -94,92 -82,114 -60,106 -42,76! -42,110 -36,138 -16,142 -4,126 -2,80! 6,122 18,140 38,134 44,108 36,66! 62,84 90,84 102,66 90,48 60,32 42,2 28,-18 0,-24"),
            c,
            13 / size,
            12,
            5
        );
        k.End();
    }

    static void Demon(string path)
    {
        const string skin = "#C7384E";
        const string horn = "#FFE0A8";
        const string nail = "#5A2F55";
        const string blaze = "#F04E2E";
        const string flame = "#FF8A2A";
        const string hot = "#FFC93C";
        const string white = "#FFF3B8";
        const string gold = "#FFC93C";
        var k = new Ink(720, 720, "az");
        // A fire instead of legs.
        k.Slot("R_Blaze", 250, 686, "Hip")
            .Form(
                Curve("330,686 200,690 126,640 110,566 140,486! 158,536 176,520 168,430! 220,462 236,510 262,470! 300,560"),
                blaze,
                14,
                0,
                0,
                FlatS(Curve("300,700! 200,672 150,620 146,560! 176,580 196,560 190,490! 230,540 300,560!"), flame)
            )
            .End();
        k.Slot("L_Blaze", 470, 686, "Hip")
            .Form(
                Curve("390,686 520,690 594,640 612,556 596,458! 570,510 556,500 566,410! 506,446 480,500 456,460! 420,560"),
                blaze,
                14,
                0,
                0,
                FlatS(Curve("420,700! 520,672 566,620 576,540! 546,564 530,540 538,476! 490,540 420,560!"), flame)
            )
            .End();
        k.Slot("Embers", 360, 690, "Hip").Form(Curve("270,480! 450,480! 500,600 480,680 360,692 240,680 220,600"), flame, 14, 0, 0).End();

        k.Slot("Hip", 360, 640).End();
        k.Slot("R_Arm_11", 190, 280, "Body").Form(Limb(190, 280, 70, 100, 366, 54), skin, 14, 16, 6).End();
        k.Slot("L_Arm_11", 536, 280, "Body").Form(Limb(536, 280, 70, 628, 384, 54), skin, 14, 16, 6).End();

        k.Slot("Body", 360, 470, "Hip");
        k.Form(
            Curve("180,240 260,190 460,186 548,236 560,320 500,400 460,470 440,520! 284,520! 262,470 220,400 168,324"),
            skin,
            15,
            26,
            9,
            FlatS(Oval(362, 520, 150, 90), flame, .45) + FlatS(Oval(362, 530, 110, 60), hot, .5)
        );
        k.Stroke(Curve("232,330 290,374 352,346 364,300", false) + Curve("500,326 440,372 376,346", false) + "M362 392V456M322 416H346M378 416H402", 10, Dark(skin));
        k.Form(Curve("262,470! 360,492 460,468! 474,520! 360,546 254,522!"), gold, 13, 10, 5).Form(Curve("360,480! 402,514! 360,556! 320,514!"), "#E8473F", 12, 8, 5);
        k.End();
        k.Slot("Blaze", 360, 690, "Hip");
        k.Form(
            Curve("360,694 250,690 180,654 168,600 190,548! 214,590 238,580 246,520! 284,566 306,590 336,544! 360,584 392,590 424,528! 434,576 456,594 500,540! 534,590 530,654 470,690"),
            flame,
            14,
            0,
            0,
            FlatS(Curve("360,700! 260,690 212,650 214,610! 244,624 262,606 262,574! 300,620 320,622 340,590! 366,630 396,622 416,576! 426,618 460,626 490,590! 506,640 460,690"), hot)
                + FlatS(Curve("360,700! 290,694 262,664 274,642! 310,660 330,656 342,632! 366,664 400,656 414,630! 440,660 430,694"), white)
        );
        k.End();
        k.Slot("Hair", 346, 130, "Head");
        k.Form(
            Curve("250,170! 232,110 266,60! 274,92 300,14! 330,52 348,8! 384,44 398,72 424,44! 440,100 430,170!"),
            flame,
            13,
            0,
            0,
            FlatS(Curve("276,170! 262,130 290,100! 304,112 316,66! 346,84 356,58! 382,100 392,118 410,100! 410,140 404,170!"), hot)
        );
        k.End();
        k.Slot("Head", 344, 270, "Body");
        foreach (int d in new[] { -1, 1 })
        {
            string H(string p) => Place(p, 344, 150, 0, d, 1);
            k.Form(
                Curve(H("70,-26! 130,-22 158,-60 152,-130! 206,-86 208,-14 166,36 80,42!")),
                horn,
                14,
                13,
                5,
                StrokeS(Curve(H("100,-40 112,0 104,50"), false) + Curve(H("134,-40 152,-4 150,50"), false), 9, Dark(horn)) + FlatS(Curve(H("100,-160! 230,-160! 230,-70! 170,-76 120,-60!")), nail)
            );
        }
        k.Form(Curve("344,118 402,126 436,164 440,226 410,280 370,306 320,306 278,280 248,226 252,164 286,126"), skin, 14, 17, 7);
        k.End();
        k.Slot("Eyes", 340, 200, "Head");
        k.Form(Curve("268,182! 330,208! 314,226 282,220"), white, 10, 0, 0, FlatS(Oval(306, 210, 7, 9), "#E8473F"))
            .Form(Curve("358,208! 422,180! 412,220 374,228"), white, 10, 0, 0, FlatS(Oval(384, 210, 8, 10), "#E8473F"));
        k.Form(Curve("252,160! 300,166 342,196! 386,166 438,156! 436,184 390,190 342,218! 298,192 256,186!"), nail, 11, 6, 4);
        k.End();
        k.Slot("Beard", 344, 292, "Head")
            .Form(
                Curve("276,276! 344,294 412,274! 410,312 392,330! 380,324 366,372! 344,340 326,366! 312,326 296,338! 280,310"),
                flame,
                12,
                0,
                0,
                FlatS(Curve("300,286! 344,300 390,284! 384,312 364,340! 344,320 326,336! 310,314"), hot)
            )
            .End();
        k.Slot("Mouth", 342, 254, "Head");
        k.Form(Curve("272,236! 342,252 414,232! 404,274 372,290 312,290 282,274"), Gum, 11, 0, 0, FlatS(Oval(344, 296, 50, 22), hot));
        Teeth(k, "280,240 312,248", -2, 34, 8);
        Teeth(k, "314,248 332,250 350,251 368,249", 0, 14, 7);
        Teeth(k, "370,248 406,238", 4, 34, 8);
        k.End();
        // A roasted marshmallow with a face.
        k.Slot("Snack", 190, 30, "Head");
        k.At(190, 44, -8)
            .Form(Box(-30, -30, 60, 52, 14), "#FFF8EC", 12, 0, 0, FlatS(Curve("-40,0! -10,10 10,2 40,12! 40,40! -40,40!"), "#D89A5C"))
            .Flat(Oval(-9, -8, 4, 5), Line)
            .Flat(Oval(11, -8, 4, 5), Line)
            .End();
        k.End();
        k.Slot("R_Arm_12", 100, 366, "R_Arm_11").Form(Limb(100, 366, 50, 92, 490, 56), skin, 14, 15, 6);
        k.Form(Curve("36,436! 90,424 148,440! 152,500! 92,486 32,498!"), gold, 12, 9, 5).Form(Oval(92, 460, 13), "#5CF0FF", 8, 4, 0).End();
        k.Slot("R_Hand", 92, 504, "R_Arm_12");
        Claws(k, 92, 516, -6, skin, nail, .88);
        k.End();
        k.Slot("L_Arm_12", 628, 384, "L_Arm_11").Form(Limb(628, 384, 50, 634, 270, 54), skin, 14, 15, 6);
        k.Form(Curve("574,262! 632,276 692,262! 690,322! 632,336 578,322!"), gold, 12, 9, 5).Form(Oval(632, 300, 13), "#5CF0FF", 8, 4, 0).End();
        k.Slot("L_Hand", 634, 258, "L_Arm_12");
        Claws(k, 628, 254, 180, skin, nail, .82);
        k.End();
        k.Slot("Fire", 634, 170, "L_Hand");
        k.Form(
            Curve("634,206 584,204 562,160 574,122! 590,132 590,84 630,34! 632,74 656,92 668,70! 690,110 700,140 692,184 670,210"),
            flame,
            13,
            0,
            0,
            FlatS(Curve("634,206 596,196 590,154! 606,162 610,124 632,92! 640,126 656,138 670,128! 680,170 664,204"), hot) + FlatS(Oval(634, 172, 24, 26), white)
        );
        k.End();
        k.Save(path);
    }

    static void BlackHand(string path)
    {
        const string robe = "#7C5AC0";
        const string lining = "#D23A5E";
        const string night = "#4A3A80";
        const string black = "#473A6C";
        const string skin = "#E3D6EE";
        const string hair = "#4A3A6E";
        const string gold = "#FFC93C";
        const string soul = "#7CF07A";
        const string wood = "#8A5A44";
        var k = new Ink(720, 720, "bh");
        k.Slot("Cape", 270, 270, "Body");
        k.Form(
            Curve("190,250! 350,250! 420,400 452,560 480,676! 410,660 350,684 270,664 190,684 110,662 40,680! 60,540 110,380"),
            lining,
            14,
            0,
            0,
            StrokeS("M420 360Q450 540 440 690M120 360Q80 540 90 690M370 420Q390 560 380 690M160 430Q140 560 150 690", 12, Dark(lining))
        );
        k.Form(Curve("196,240! 130,360 70,520 40,680! 78,672 96,668! 120,520 160,380 214,290!"), night, 14, 8, 5)
            .Form(Curve("344,240! 412,360 452,520 480,676! 440,666 420,664! 400,520 370,380 326,290!"), night, 14, 10, 4);
        k.End();
        k.Slot("L_Shoe", 306, 660, "Hip").Form(Curve("282,648! 330,646! 352,664 384,654! 376,690 330,694 282,690"), wood, 13, 8, 4).End();
        k.Slot("R_Shoe", 230, 660, "Hip").Form(Curve("256,648! 208,646! 186,664 150,652! 160,692 206,696 256,692"), wood, 13, 8, 4).End();
        k.Slot("Hip", 270, 470)
            .Form(Curve("206,420! 336,420! 352,540 372,664! 322,676 270,664 218,678 168,666! 186,540"), robe, 14, 16, 6, StrokeS("M236 470Q226 570 220 690M310 470Q318 570 326 690", 9, Dark(robe)))
            .End();

        // The thin arm, and a staff with a skull.
        k.Slot("R_Arm_11", 208, 310, "Body").Form(Limb(208, 310, 36, 138, 392, 34), robe, 13, 10, 5).End();
        k.Slot("Tool", 92, 352, "R_Hand");
        k.Stroke("M92 160V640", 30).Stroke("M92 160V640", 14, wood).Form(Box(74, 196, 36, 22, 8), gold, 11, 5, 3);
        k.Form(Curve("92,62 136,72 154,108 146,146 126,160! 124,190! 62,190! 60,162! 38,146 32,108 48,74"), Tooth, 13, 11, 6, StrokeS("M80 170V200M94 170V200M108 170V200", 6));
        k.Form(Oval(68, 124, 17, 18), Line, 0, 0, 0)
            .Form(Oval(118, 124, 17, 18), Line, 0, 0, 0)
            .Flat(Oval(64, 126, 7), soul)
            .Flat(Oval(114, 126, 7), soul)
            .Flat(Curve("92,140! 100,156! 84,156!"), Line);
        k.Stroke("M48 108H88M98 108H138", 9);
        k.End();
        k.Slot("R_Arm_12", 138, 392, "R_Arm_11").Form(Curve("112,412 108,376 130,358! 96,324! 70,350! 76,392 92,420"), robe, 13, 9, 4).End();
        k.Slot("R_Hand", 96, 350, "R_Arm_12").Form(Curve("66,330 84,318 112,322 122,342 116,368 92,376 68,364"), skin, 12, 7, 4).Stroke("M78 340H100M78 354H98", 7).End();

        k.Slot("Body", 270, 450, "Hip");
        k.Form(Curve("206,300 236,262 306,262 336,300 330,380 342,450! 200,450! 212,380"), robe, 14, 14, 6);
        k.Form(Curve("244,262! 300,262! 312,320 272,404! 230,320"), "#FFF4E4", 11, 8, 0, StrokeS("M250 310L272 330L294 310M254 346L272 362L290 346", 7, Dark("#FFF4E4")));
        k.Form(Curve("194,430! 270,440 346,430! 350,468! 270,480 190,468!"), gold, 12, 8, 4).Form(Oval(270, 456, 20), soul, 11, 5, 3);
        k.End();
        k.Slot("Collar", 270, 270, "Body");
        foreach (int d in new[] { -1, 1 })
        {
            string C(string p) => Place(p, 270, 0, 0, d, 1);
            k.Form(Curve(C("0,300! 70,290 110,210 150,70! 90,110 50,170 0,200!")), night, 14, 10, 5);
            k.Form(Curve(C("6,286! 60,270 94,204 124,112! 84,140 46,190 0,214!")), lining, 10, 8, 0);
        }
        k.End();
        k.Slot("Head", 270, 280, "Body");
        k.Form(Curve("218,156! 176,120 160,84! 200,100 226,130!"), skin, 12, 6, 3).Form(Curve("322,156! 360,118 376,84! 340,98 314,130!"), skin, 12, 6, 3);
        k.Form(Curve("268,60 316,76 336,124 328,184 306,232 270,284! 234,232 212,184 204,126 222,78"), skin, 14, 14, 0);
        k.Form(Curve("268,48 322,64 344,116 332,160! 320,118 296,106 268,138! 242,106 218,118 210,164! 194,118 214,66"), hair, 12, 8, 6, StrokeS("M300 60Q322 84 326 120", 8, skin));
        k.Form(Curve("248,240! 270,248 292,240! 286,280 268,318! 252,280"), hair, 10, 5, 3);
        k.End();
        k.Slot("Eyes", 268, 166, "Head");
        k.Form(Curve("220,156! 258,172! 250,188 230,186"), soul, 9, 0, 0, FlatS(Oval(242, 172, 5, 7), Line));
        k.Form(Oval(302, 170, 25), "#E9FFE0", 16, 0, 0, FlatS(Oval(300, 170, 12), soul) + FlatS(Oval(298, 170, 5, 7), Line))
            .Stroke(Oval(302, 170, 25), 6, gold)
            .Stroke("M322 188Q338 230 322 272", 5, gold);
        k.Stroke("M214 144L260 162M282 140L326 134", 11);
        k.End();
        k.Slot("Mouth", 266, 226, "Head")
            .Stroke("M238 222Q266 240 302 214", 9)
            .Form(Curve("278,230! 286,248! 294,224!"), "#FFFFFF", 6, 0, 0)
            .Form(Curve("266,160! 256,190 236,206 250,214 276,208"), skin, 9, 5, 3)
            .End();

        // The large hand.
        k.Slot("L_Arm_11", 332, 312, "Body")
            .Form(Limb(332, 312, 46, 416, 462, 54), black, 14, 14, 6)
            .Form(Curve("294,270 340,256 382,290 400,350! 374,344! 362,372! 334,356! 312,378! 290,330"), robe, 13, 10, 5)
            .End();
        k.Slot("L_Arm_12", 416, 462, "L_Arm_11").Form(Limb(416, 462, 52, 556, 420, 66), black, 14, 16, 7).End();
        k.Slot("L_Hand", 560, 410, "L_Arm_12");
        k.Form(Curve("566,196 630,202 668,240 664,320 630,392 606,440 536,444 500,400 470,340 468,260 504,206"), black, 14, 18, 0);
        k.End();
        (string, string)[] fingers =
        [
            ("Thumb", "500,336,40 444,300,34 414,240,26 416,188,12"),
            ("Index", "508,250,36 480,166,33 480,96,25 500,40,11"),
            ("Middle", "560,236,37 552,140,34 562,78,26 580,26,11"),
            ("Ring", "612,244,35 622,160,32 632,100,24 650,48,11"),
            ("Little", "646,282,31 680,218,27 692,166,20 700,124,10"),
        ];
        foreach (var (name, spine) in fingers)
        {
            var c = new Chain(name, "L_Hand", spine, 2, black);
            c.Draw(
                k,
                1,
                11,
                6,
                null,
                () =>
                {
                    if (name == "Ring")
                        k.Form(Curve("580,202! 614,210 652,206! 652,232! 614,238 578,228!"), gold, 11, 7, 3).Form(Oval(615, 218, 17), "#E8473F", 10, 5, 3);
                    if (name == "Index")
                    {
                        var (x, y, t) = c.On(.24);
                        k.At(x, y, t + 72).Form(Box(-36, -13, 72, 26, 12), "#FFD9A8", 9, 4, 0).Flat(Box(-11, -9, 22, 17, 3), "#E8A878").End();
                    }
                }
            );
            c.Draw(k, 2, 11, 6);
        }
        k.Slot("Palm", 566, 320, "L_Hand");
        k.Form(
            Curve("496,318! 530,276 570,264 612,278 644,318! 610,354 570,364 528,352"),
            "#F2FFE8",
            13,
            0,
            0,
            FlatS(Oval(568, 314, 36), soul) + FlatS(Oval(568, 314, 12, 26), Line) + FlatS(Oval(556, 298, 8), "#FFFFFF")
        );
        k.End();
        k.Save(path);
    }

    static void Kraken(string path)
    {
        const string skin = "#2FA59B";
        const string belly = "#A8E0A8";
        const string cup = "#FFB59A";
        const string boot = "#FFC22E";
        const string red = "#F0564A";
        const string white = "#FFF6E4";
        const string iron = "#7E8BA8";
        const string pad = "#7CC04A";
        const string lily = "#FF8FC0";
        var k = new Ink(720, 720, "sk");
        void Arm(string name, string parent, string spine, int parts, double side, Action<int>? before = null)
        {
            var c = new Chain(name, parent, spine, parts, skin);
            for (int i = 1; i <= parts; i++)
            {
                int n = i;
                before?.Invoke(i);
                c.Draw(
                    k,
                    i,
                    12,
                    5,
                    null,
                    () =>
                    {
                        foreach (double d in new[] { .04, .54 })
                        {
                            double u = c.Start(n) + d / parts;
                            if (n == parts && d > .5)
                                continue;
                            var (x, y, _) = c.On(u, side * .42);
                            var (ex, ey, _) = c.On(u, side);
                            double r = Math.Sqrt((ex - x) * (ex - x) + (ey - y) * (ey - y)) * .62;
                            k.Form(Oval(x, y, r), cup, Math.Min(9, r * .8), 2, 0, FlatS(Oval(x, y, r * .36), Dark(cup)));
                        }
                    }
                );
            }
        }
        Arm("R_Low", "Body", "290,470,40 200,520,36 120,530,30 60,580,23 84,646,16 130,640,7", 4, -1);
        Arm("L_Low", "Body", "430,470,40 520,520,36 600,530,30 664,580,23 640,646,16 594,640,7", 4, 1);
        k.Slot("L_Leg_11", 432, 560, "Hip").Form(Limb(432, 556, 44, 444, 620, 38), skin, 14, 10, 4).End();
        k.Slot("L_Shoe", 444, 610, "L_Leg_11")
            .Form(Curve("398,580! 492,574! 496,620 532,640 538,670 506,680 402,678 394,640"), boot, 14, 13, 6, StrokeS("M380 662H560", 8, Dark(boot)))
            .Form(Curve("390,572! 498,566! 502,594! 394,600!"), boot, 12, 7, 4)
            .End();
        k.Slot("R_Leg_11", 296, 560, "Hip").Form(Limb(296, 556, 46, 284, 630, 39), skin, 14, 10, 4).End();
        k.Slot("R_Shoe", 284, 620, "R_Leg_11")
            .Form(Curve("236,588! 332,590! 336,640 330,692 214,694 186,684 190,654 232,636"), boot, 14, 13, 6, StrokeS("M170 674H350", 8, Dark(boot)))
            .Form(Curve("228,580! 338,584! 336,612! 228,608!"), boot, 12, 7, 4)
            .End();
        k.Slot("Hip", 364, 540).Form(Curve("250,480! 476,480! 494,550 440,596 364,586 290,600 234,556"), skin, 14, 12, 0).End();
        k.Slot("Body", 364, 510, "Hip");
        k.Form(
            Curve("260,360 360,330 462,360 490,450 470,540 364,560 256,540 238,450"),
            skin,
            14,
            18,
            6,
            FlatS(Oval(356, 470, 84, 100), belly) + StrokeS("M280 420Q356 440 430 420M276 458Q356 478 436 458", 8, Dark(belly))
        );
        k.End();
        // A swimming ring.
        k.Slot("Ring", 364, 510, "Body");
        const string ring = "206,470 230,494 300,512 364,516 430,512 496,494 520,470 544,490 540,530 480,566 364,580 250,566 188,530 184,490";
        k.Form(
            Curve(ring),
            white,
            14,
            15,
            0,
            FlatS(Curve("236,440! 300,440! 286,620! 200,600!"), red)
                + FlatS(Curve("344,440! 412,440! 424,620! 340,620!"), red)
                + FlatS(Curve("470,440! 530,440! 560,600! 500,620!"), red)
                + StrokeS(Curve("206,492 250,512 364,530 480,512 522,490", false), 9, "#FFFFFF", .6)
        );
        k.End();
        Arm(
            "R_Arm",
            "Body",
            "276,410,46 170,452,44 86,424,38 52,344,32 60,262,25 112,240,17 146,270,8",
            5,
            -1,
            i =>
            {
                if (i != 4)
                    return;
                k.Slot("Tool", 100, 262, "R_Arm_4").At(10, 4);
                k.Form(Oval(92, 346, 27), iron, 13, 6, 3).Flat(Oval(92, 346, 11), Line);
                k.Form(Box(74, 78, 36, 252, 8), iron, 13, 9, 4).Form(Box(40, 288, 104, 28, 10), Bark, 12, 7, 3);
                k.Form(Curve("92,44 140,60 160,110! 184,96! 176,172! 118,146! 138,130! 122,94 92,84 62,94 46,130! 66,146! 8,172! 0,96! 24,110! 44,60"), iron, 13, 10, 5);
                k.End().End();
            }
        );
        Arm("L_Arm", "Body", "448,410,46 556,456,44 640,426,38 676,340,31 660,250,25 604,226,18 590,276,8", 5, 1);
        k.Slot("Head", 360, 390, "Body");
        k.Form(
            Curve("360,86 450,98 516,160 532,250 500,330 440,376 360,388 280,376 222,330 190,250 206,160 270,98"),
            skin,
            15,
            26,
            9,
            FlatS(Oval(462, 140, 20, 15), Dark(skin))
                + FlatS(Oval(496, 186, 12, 12), Dark(skin))
                + FlatS(Oval(428, 122, 11, 8), Dark(skin))
                + FlatS(Oval(240, 186, 15, 20), Dark(skin))
                + FlatS(Oval(266, 150, 9, 9), Dark(skin))
                + StrokeS("M330 196Q356 208 384 194M336 222Q356 232 378 220", 9, Dark(skin))
        );
        k.End();
        k.Slot("Eyes", 356, 270, "Head");
        foreach (var (x, r, d) in new[] { (276.0, 44.0, 1.0), (436, 50, -1) })
            k.Form(Oval(x, 264, r + 14, r + 12), skin, 13, 10, 5)
                .Form(
                    Oval(x, 272, r - 4),
                    "#FFE27A",
                    11,
                    6,
                    0,
                    FlatS(Curve($"{x - 30 + d * 6},{280}! {x - 4 + d * 6},266 {x + 20 + d * 6},280! {x - 4 + d * 6},296"), Line)
                        + $"<g transform=\"rotate({F(d * 22)} {F(x)} 272)\">"
                        + FlatS(Box(x - 80, 180, 160, 76, 0), skin)
                        + StrokeS($"M{F(x - 70)} 257h140", 13)
                        + "</g>"
                );
        k.End();
        k.Slot("Mouth", 356, 350, "Head").Form(Curve("302,334! 356,312 410,334! 402,376 356,418! 310,376"), "#FFB02E", 13, 11, 5).Stroke("M304 352Q336 350 356 378Q376 350 408 352", 9).End();
        foreach (
            var (name, spine, side) in new[]
            {
                ("Beard_A", "272,352,28 248,406,25 234,456,18 204,476,7", -1.0),
                ("Beard_D", "440,352,28 464,406,25 480,456,18 510,476,7", 1),
                ("Beard_B", "306,372,25 292,430,23 296,480,17 276,508,7", -1),
                ("Beard_C", "406,372,25 420,430,23 416,480,17 438,508,7", 1),
            }
        )
        {
            var c = new Chain(name, "Head", spine, 2, skin, 12);
            c.Draw(k, 1, 9, 4);
            c.Draw(k, 2, 9, 4);
        }
        k.Slot("Hair", 360, 96, "Head");
        k.Form(
            Curve("230,110 270,72 360,58 450,70 494,106 470,134! 440,112! 424,146 392,132 360,140 330,130 300,150 280,124 250,132"),
            pad,
            13,
            11,
            5,
            StrokeS("M360 60L350 140M360 62L290 130M360 62L430 130", 7, Dark(pad))
        );
        foreach (int a in new[] { -64, 64, -32, 32, 0 })
            k.Form(Petal(440, 88, a + 10, 66, 42, true), lily, 11, 6, 3);
        k.Form(Oval(442, 84, 13, 10), "#FFD84A", 8, 3, 0);
        k.End();
        k.Slot("Frog", 310, 76, "Hair");
        k.Form(Curve("262,80 258,56 282,36 312,32 342,38 362,58 358,82 310,88"), "#A8E04A", 12, 8, 4)
            .Form(Oval(286, 32, 17), "#FFFFFF", 10, 0, 0, FlatS(Oval(283, 33, 7), Line))
            .Form(Oval(334, 32, 17), "#FFFFFF", 10, 0, 0, FlatS(Oval(331, 33, 7), Line))
            .Stroke("M286 62Q310 74 336 62", 7);
        k.End();
        k.Save(path);
    }

    /// <summary>
    /// Draws what the bosses throw, plant and summon, at the same scale as the bosses. Projectiles have a page of 240 x
    /// 240 with the centre at 120,120. Objects on the ground have their pivot on the ground line.
    /// </summary>
    static void Props(string dir)
    {
        const string gold = "#FFC93C";
        const string soul = "#7CF07A";
        const string black = "#473A6C";
        void Shot(string name, Action<Ink> draw) =>
            Shapes.Save(
                dir,
                name,
                240,
                240,
                k =>
                {
                    k.Slot("Shot", 120, 120);
                    draw(k);
                    k.End();
                }
            );

        Shot(
            "20-ham",
            k =>
            {
                k.At(94, 156, 0, .76);
                Ham(k, 0, 0);
                k.End();
            }
        );
        Shot(
            "21-thorn-seed",
            k =>
            {
                foreach (var (x, y, a) in new[] { (48.0, 108.0, -74.0), (192, 108, 74), (62, 164, -118), (178, 164, 118), (120, 194, 180) })
                    k.Form(Curve(Place("-18,14! 0,-36! 18,14!", x, y, a)), Tooth, 11, 5, 0);
                k.Form(
                    Curve("120,34 160,62 190,110 182,166 120,198 58,166 50,110 80,62"),
                    "#3C9A5F",
                    14,
                    16,
                    7,
                    FlatS(Oval(84, 104, 10, 14), Dark("#3C9A5F")) + FlatS(Oval(158, 122, 9, 12), Dark("#3C9A5F"))
                );
                k.Form(Curve("74,138! 100,128 140,128 166,138! 152,170 120,180 88,170"), Gum, 11, 0, 0);
                Teeth(k, "80,138 106,134 134,134 160,138", 0, 24, 8);
                foreach (int a in new[] { -58, 58, -20, 20 })
                    k.Form(Leaf(120, 62, a, 58, 36), "#FF86B4", 11, 6, 3);
            }
        );
        Shot(
            "22-stone",
            k =>
            {
                k.Form(
                    Curve("62,54! 128,24! 196,58! 220,132! 178,202! 92,212! 30,158! 28,92!"),
                    Golem.Rock,
                    14,
                    20,
                    7,
                    Golem.Facet("62,54! 128,24! 196,58! 134,88! 66,98!") + Golem.Crack("M134 88L150 130L128 158L146 214M150 130L196 146")
                );
                k.Form(Curve("44,84 60,48 96,30 130,18 166,34 150,56! 130,48! 110,80! 88,58! 66,96!"), Golem.Moss, 12, 8, 5);
            }
        );
        Shot(
            "23-fireball",
            k =>
                k.Form(
                    Curve("120,216 66,204 34,158 42,100! 62,118 62,64 108,10! 108,58 142,80 156,40! 192,88 208,138 192,188 160,210"),
                    "#F04E2E",
                    14,
                    0,
                    0,
                    FlatS(Curve("120,216 74,196 58,154 66,130! 84,142 86,96 112,60! 120,98 142,112 160,90! 186,140 176,190"), "#FF8A2A")
                        + FlatS(Curve("120,210 88,190 82,160! 98,166 106,134 120,116! 130,146 146,150 156,140! 166,176 150,200"), gold)
                        + FlatS(Oval(122, 184, 22, 20), "#FFF3B8")
                )
        );
        Shapes.Save(
            dir,
            "23-burning-ground",
            360,
            240,
            k =>
            { // burning ground; Blaze and Flame flicker
                k.Slot("Ground", 180, 210).Form(Curve("180,186 270,190 336,208 280,228 180,234 80,228 24,208 90,190"), "#5A2F45", 12, 6, 0, FlatS(Oval(180, 210, 110, 14), "#F04E2E")).End();
                k.Slot("Blaze", 180, 212, "Ground")
                    .Form(Curve("180,222 90,218 54,184 66,130! 88,166 108,150 104,84! 144,116 154,150 180,40! 206,96 210,140 240,90! 256,150 274,162 296,124! 312,184 270,218"), "#F04E2E", 13, 0, 0)
                    .End();
                k.Slot("Flame", 180, 214, "Ground")
                    .Form(
                        Curve("180,224 110,220 84,190 96,152! 116,182 134,170 138,128! 160,160 176,164 188,104! 206,160 222,164 242,136! 250,176 266,180! 268,204 240,220"),
                        "#FF8A2A",
                        0,
                        0,
                        0,
                        FlatS(Curve("180,224 128,220 116,194! 140,200 150,172! 170,196 186,190 192,154! 206,192 222,198 236,178! 240,206 220,222"), gold)
                    )
                    .End();
            }
        );
        Shot(
            "24-soul-bolt",
            k =>
            {
                k.Form(
                    Curve("120,34 168,50 190,96 176,142 160,154 168,198! 142,178 120,222! 98,178 72,198! 80,154 64,142 50,96 72,50"),
                    "#3FC06A",
                    13,
                    0,
                    0,
                    FlatS(Curve("120,48 160,62 174,98 162,136! 120,166 78,136! 66,98 80,62"), soul)
                );
                k.Flat(Oval(94, 96, 18, 21), Line).Flat(Oval(146, 96, 18, 21), Line).Flat(Oval(90, 92, 6), "#FFFFFF").Flat(Oval(142, 92, 6), "#FFFFFF").Form(Oval(120, 142, 13, 16), Line, 0, 0, 0);
            }
        );
        Shapes.Save(
            dir,
            "24-grave-hand",
            300,
            360,
            k =>
            { // appears where dead enemies will rise; Hand is behind Earth
                k.Slot("Glow", 150, 316).Flat(Oval(150, 316, 134, 34), soul, .35).Flat(Oval(150, 316, 96, 22), soul, .5).End();
                k.Slot("Hand", 150, 316, "Glow").Form(Curve("104,330! 96,250 92,196 118,170 182,170 208,196 204,250 198,330!"), black, 13, 14, 6).End();
                foreach (
                    var (name, spine) in new[]
                    {
                        ("Thumb", "106,232,22 66,206,20 44,164,15 54,128,7"),
                        ("Index", "114,192,21 98,136,19 96,90,15 110,52,7"),
                        ("Middle", "148,182,21 146,116,20 150,66,15 164,24,7"),
                        ("Ring", "182,194,20 196,138,18 208,96,14 222,62,7"),
                    }
                )
                {
                    var c = new Chain(name, "Hand", spine, 2, black, 12);
                    c.Draw(k, 1, 8, 4);
                    c.Draw(k, 2, 8, 4);
                }
                k.Slot("Earth", 150, 330, "Glow")
                    .Form(Curve("150,286! 176,300! 206,286! 226,306! 258,304! 270,334 220,350 150,354 80,350 30,334! 44,302! 76,308! 94,284! 122,300!"), "#8A5F4A", 13, 9, 5)
                    .End();
            }
        );
        Shot(
            "25-mud-ball",
            k =>
            {
                k.Form(
                    Curve("120,40 170,52 206,100 196,160 150,204 90,200 42,164 36,100 74,54"),
                    "#8A6A3A",
                    14,
                    20,
                    8,
                    FlatS(Oval(150, 150, 16, 11), Dark("#8A6A3A")) + FlatS(Oval(92, 160, 10, 7), Dark("#8A6A3A"))
                );
                k.Form(Curve("62,84! 92,56 128,66 150,44 186,66 176,92 150,84 140,110 116,92 92,112 78,94"), "#7CC04A", 11, 7, 4)
                    .Form(Oval(206, 42, 15), "#8A6A3A", 10, 5, 0)
                    .Form(Oval(30, 190, 12), "#8A6A3A", 9, 4, 0);
                k.Stroke("M120 154L146 166L124 178L148 190", 18).Stroke("M120 154L146 166L124 178L148 190", 7, Tooth);
            }
        );
        Shot(
            "25-ink-blot",
            k =>
                k.Form(
                        Curve("120,26 146,52 186,46 186,86 218,112 190,138 196,182 154,180 128,216 104,184 60,196 60,152 22,130 52,100 42,58 88,62"),
                        "#4A3A86",
                        14,
                        16,
                        8,
                        FlatS(Oval(92, 94, 16, 11), "#8C7AD0")
                    )
                    .Form(Oval(206, 202, 14), "#4A3A86", 10, 4, 0)
                    .Form(Oval(28, 30, 11), "#4A3A86", 9, 3, 0)
        );
        Shapes.Save(
            dir,
            "21-snapling",
            300,
            300,
            k =>
            { // the summoned plants; they hop on their pots
                const string green = "#A6DC62";
                const string pink = "#FF86B4";
                k.Slot("Pot", 150, 280).Form(Curve("90,206! 210,206! 196,282! 104,282!"), "#D9744A", 13, 11, 5).Form(Box(78, 190, 144, 34, 10), "#D9744A", 13, 8, 4).End();
                k.Slot("Stem", 150, 206, "Pot")
                    .Stroke("M150 206V160", 32)
                    .Stroke("M150 204V160", 16, "#58AE48")
                    .Form(Leaf(152, 196, -66, 74, 40), "#58AE48", 11, 6, 3)
                    .Form(Leaf(148, 196, 66, 74, 40), "#58AE48", 11, 6, 3)
                    .End();
                k.Slot("Head", 150, 170, "Stem");
                foreach (int a in new[] { -100, 100, -62, 62, -24, 24 })
                    k.Form(Petal(150, 112, a, 104, 66, true), pink, 12, 8, 4);
                k.Form(Oval(150, 116, 66, 62), green, 13, 13, 6);
                k.Form(Curve("98,122! 150,130 202,120! 194,158 150,172 106,158"), Gum, 11, 0, 0);
                Teeth(k, "104,126 128,130 152,131 176,129 198,124", 0, 20, 8);
                foreach (double x in new[] { 126.0, 174 })
                    k.Form(Oval(x, 94, 19, 21), "#FFFFFF", 9, 0, 0, FlatS(Oval(x - 3, 98, 8, 10), Line));
                k.Stroke("M102 74L140 84M160 84L198 72", 11).End();
            }
        );
    }
}

/// <summary>Boss 26: two brutes sewn together, each half with its own clothes.</summary>
static class TwinHeads
{
    const string Green = "#9CCB4A";
    const string Violet = "#C48AE6";
    const string Trousers = "#6B5A8E";
    const string Jeans = "#5A8FD6";
    const string Leather = "#9A5A3C";
    const string Candy = "#FF6F9F";

    /// <summary>Draws a form in two colours, separated by a seam in the middle.</summary>
    static void Halves(Ink k, string d, string left, string right, double seam, double line, double s, double h, string insideLeft = "", string insideRight = "")
    {
        k.Form(d, left, line, s, h, insideLeft);
        string id = "tw" + F(seam) + left[1..];
        k.Raw($"<clipPath id=\"{id}\"><path d=\"M{F(seam)} 0H900V900H{F(seam)}Z\"/></clipPath><g clip-path=\"url(#{id})\">").Form(d, right, line, s, h, insideRight).End();
    }

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "t");
        k.Slot("L_Leg_11", 440, 562, "Hip").Form(Limb(440, 560, 60, 450, 616, 50), Jeans, 14, 14, 5).End();
        k.Slot("L_Shoe", 450, 616, "L_Leg_11"); // sandal and striped sock
        k.Form(Curve("396,590 450,576 504,594 540,626 538,660 390,664 380,630"), White, 14, 12, 0, StrokeS("M380 606H560M380 634H560", 13, Candy))
            .Form(Curve("374,650! 552,644! 552,672! 374,676!"), Leather, 12, 6, 3)
            .Stroke("M420 652C430 604 500 604 514 648", 26)
            .Stroke("M420 652C430 604 500 604 514 648", 10, Gold)
            .End();
        k.Slot("R_Leg_11", 286, 566, "Hip").Form(Limb(286, 564, 60, 278, 626, 50), Trousers, 14, 14, 5).End();
        k.Slot("R_Shoe", 278, 630, "R_Leg_11");
        k.Form(
                Curve("216,600! 340,596! 344,644 356,668 350,690! 184,692! 180,664 212,640"),
                "#6A5468",
                14,
                13,
                6,
                FlatS(Curve("170,700! 170,650! 232,648! 244,700!"), Steel) + StrokeS("M236 640L246 700", 10)
            )
            .Stroke("M208 626H346", 9)
            .End();
        k.Slot("Hip", 360, 540);
        Halves(k, Curve("206,470 360,450 512,470 528,540 506,600! 430,592 366,620! 300,594 226,606! 198,544"), Trousers, Jeans, 364, 14, 14, 0);
        k.End();
        k.Slot("R_Arm_11", 176, 372, "Body").Form(Limb(176, 372, 62, 108, 450, 50), Green, 14, 16, 6).End();
        k.Slot("L_Arm_11", 548, 368, "Body").Form(Limb(548, 368, 64, 616, 450, 50), Violet, 14, 17, 7).End();
        k.Slot("Body", 360, 520, "Hip");
        string trunk = Curve("134,376 160,310 250,272 364,280 474,270 560,308 590,376 586,440 560,510 480,556 360,570 236,556 160,510 138,440");
        Halves(k, trunk, Green, Violet, 364, 15, 28, 10);
        k.Raw(Seam(366, 280, 362, 560, 7, 22, 10)).Stroke("M250 346Q290 372 336 352M394 346Q420 366 446 350", 10).Flat(Oval(362, 476, 14, 11), Line);
        // Left half: a spiked shoulder pad with a strap. Right half: braces with a badge.
        k.Stroke("M196 276C230 380 250 450 226 540", 44).Stroke("M196 276C230 380 250 450 226 540", 26, Leather);
        k.Stroke("M478 290C474 370 472 440 466 540", 38)
            .Stroke("M478 290C474 370 472 440 466 540", 20, Candy)
            .Form(Oval(474, 410, 30), Gold, 10, 7, 4)
            .Flat(Oval(464, 404, 5), Line)
            .Flat(Oval(484, 404, 5), Line)
            .Stroke("M460 418Q474 430 488 418", 6);
        k.Form(Curve("112,372! 66,350! 112,326!"), Steel, 11, 4, 3).Form(Curve("126,316! 98,266! 158,286!"), Steel, 11, 4, 3);
        k.Form(Curve("102,392 108,332 150,288 208,284 246,310! 202,340 164,386 146,424!"), Lead, 14, 13, 7).Flat(Oval(172, 318, 8), Line).Flat(Oval(134, 368, 8), Line);
        k.End();
        k.Slot("Head", 246, 304, "Body");
        k.Form(Curve("158,166 250,130 338,164 346,240 330,304 252,330 176,310 154,244"), Green, 14, 17, 7);
        k.Form(Curve("168,214 136,204 132,240 164,252"), Green, 11, 5, 3);
        k.End();
        k.Slot("Eyes", 250, 224, "Head");
        k.Form(Curve("184,212! 242,226! 238,258 200,260 184,240"), "#FFF3A8", 11, 0, 0, FlatS(Oval(226, 242, 9), Line))
            .Form(Curve("324,204! 264,226! 268,258 306,258 324,238"), "#FFF3A8", 11, 0, 0, FlatS(Oval(310, 240, 10), Line));
        k.Form(Curve("168,186! 252,196! 340,180! 338,212! 300,214 254,242! 208,216 170,216!"), "#4E3A5C", 11, 5, 3).End();
        k.Slot("Mouth", 248, 292, "Head").Form(Curve("190,282 250,268 312,280 302,306 250,296 200,308"), Mouth, 11, 0, 0);
        k.Form(Curve("196,306! 200,256! 226,302!"), Bone, 9, 4, 0).Form(Curve("278,300! 304,252! 308,302!"), Bone, 9, 4, 0).End();
        k.Slot("Hair", 250, 170, "Head");
        k.Form(Curve("176,146! 130,128 112,86 136,36! 154,78 200,100!"), Bone, 13, 9, 5).Form(Curve("330,140! 376,118 388,80 366,40! 346,78 304,100!"), Bone, 13, 9, 5);
        k.Form(Curve("144,186! 152,116 200,74 250,68 304,76 346,114 354,180! 250,164!"), Lead, 14, 15, 7, StrokeS("M250 50V180", 9))
            .Form(Curve("136,184 150,168 250,150 348,164 362,178 352,200 250,184 146,206"), Lead, 13, 7, 4);
        foreach (int x in new[] { 180, 224, 276, 322 })
            k.Flat(Oval(x, 178 - (x is 224 or 276 ? 4 : 0), 6), Line);
        k.End();
        k.Slot("Head_2", 470, 300, "Body");
        k.Form(Curve("398,160 468,118 536,158 560,230 540,300 470,330 396,302 376,232"), Violet, 14, 17, 7, FlatS(Oval(416, 276, 18, 11), Candy) + FlatS(Oval(526, 272, 16, 11), Candy));
        k.Form(Curve("548,212 582,196 590,234 556,250"), Violet, 11, 5, 3);
        k.End();
        k.Slot("Eyes_2", 468, 220, "Head_2");
        Eye(k, 428, 222, 32, 8, -9, 1.4, 0, Violet);
        Eye(k, 504, 216, 40, 12, -13, 1.4, 0, Violet);
        k.Stroke("M398 178Q416 162 440 170M486 160Q510 148 534 164", 10).End();
        k.Slot("Mouth_2", 470, 286, "Head_2")
            .Form(Curve("410,272 470,278 532,264 520,300 470,312 422,302"), Mouth, 11, 0, 0, FlatS(Box(440, 270, 26, 22, 5), Bone) + FlatS(Box(470, 270, 26, 22, 5), Bone));
        k.Form(Curve("484,290! 522,284! 528,322 508,342 488,324"), "#F0708A", 10, 6, 3).End();
        k.Slot("Propeller", 464, 64, "Head_2").Form(Curve("464,58! 430,40 392,46 388,62 430,72 464,66! 500,72 540,66 538,48 500,42"), Gold, 11, 6, 3).Form(Oval(464, 62, 13), Coral, 10, 4, 2).End();
        k.Slot("Hair_2", 466, 160, "Head_2");
        k.Stroke("M464 100V70", 22).Stroke("M464 100V74", 8, Steel);
        k.Form(
            Curve("386,170! 396,116 430,90 466,84 504,90 538,114 550,166! 466,152!"),
            Coral,
            14,
            13,
            6,
            FlatS(Curve("466,60! 420,70! 426,180! 466,180!"), Gold) + FlatS(Curve("520,70! 600,60! 600,190! 516,180!"), Jeans) + StrokeS("M466 70V170M428 90Q418 130 422 170M506 90Q520 130 516 170", 8)
        );
        k.Form(Curve("372,178 384,160 466,144 546,158 566,172 552,188 466,170 388,194"), Gold, 12, 5, 3).End();
        k.Slot("R_Arm_12", 108, 450, "R_Arm_11").Form(Limb(108, 450, 52, 90, 356, 46), Green, 14, 14, 6);
        k.Form(Curve("36,396! 150,376! 158,424! 44,446!"), Leather, 12, 9, 4)
            .Form(Curve("36,412! 4,394! 38,384!"), Steel, 9, 3, 2)
            .Form(Curve("66,398! 74,360! 100,390!"), Steel, 9, 3, 2)
            .Form(Curve("118,388! 144,352! 150,384!"), Steel, 9, 3, 2)
            .End();
        k.Slot("Club", 88, 336, "R_Hand").Raw("<g transform=\"translate(88 336) rotate(-4)\">");
        foreach (string s in new[] { "-34,-104! -72,-128! -42,-154!", "-42,-174! -74,-204! -38,-222!", "-24,-252! 0,-304! 24,-252!" })
            k.Form(Curve(s), Steel, 11, 4, 3);
        k.Form(
                Curve("-18,60! -20,-40 -46,-130 -50,-220 -18,-266 22,-264 50,-220 46,-130 20,-40 18,60!"),
                Leather,
                14,
                14,
                6,
                StrokeS("M-10 -220Q-20 -170 -6 -130M22 -190Q28 -150 14 -110", 8, Dark(Leather))
            )
            .Form(Box(-26, 46, 52, 30, 12), Leather, 12, 6, 3);
        k.End().End();
        k.Slot("R_Hand", 90, 350, "R_Arm_12");
        Grip(k, 90, 340, Green, 62);
        k.End();
        k.Slot("L_Arm_12", 616, 450, "L_Arm_11").Form(Limb(616, 450, 52, 636, 356, 46), Violet, 14, 14, 6);
        foreach (var (i, c) in new[] { Candy, Gold, "#5CC8FF", Candy, Gold }.Select((c, i) => (i, c)))
            k.Form(Oval(580 + i * 24, 400 + (2 - Math.Abs(i - 2)) * 5 + i * 4, 15), c, 9, 4, 2);
        k.End();
        k.Slot("Lolly", 634, 336, "L_Hand").Raw("<g transform=\"translate(634 336) rotate(-1)\">");
        k.Form(Box(-12, -120, 24, 200, 10), White, 12, 5, 0)
            .Form(Oval(0, -200, 78), Candy, 14, 15, 7, StrokeS("M0 -200C20 -220 42 -190 20 -170C-14 -142 -58 -182 -42 -226C-22 -274 58 -272 68 -206C78 -132 0 -106 -50 -134", 17, White))
            .End()
            .End();
        k.Slot("L_Hand", 634, 350, "L_Arm_12");
        Grip(k, 634, 340, Violet, 62, true);
        k.End();
        k.Save(path);
    }
}

/// <summary>Boss 27: a small knight in large armour on a huge boar, which follows a carrot.</summary>
static class BoarRider
{
    const string Hide = "#B06C56";
    const string Far = "#83506A";
    const string Snout = "#F2A093";
    const string Cloth = "#3F6FE0";
    const string Plate = "#B4C2DC";
    const string Skin = "#A2D149";
    const string Mane = "#5B3B52";

    static void Leg(Ink k, string name, string hoof, double x, double y, double foot, string c)
    {
        k.Slot(name, x, y, "Body").Form(Limb(x, y, 50, x - 4, foot - 50, 36), c, 14, 13, 5).End();
        k.Slot(hoof, x - 4, foot - 50, name)
            .Form(Curve($"{x - 40},{foot - 58}! {x + 32},{foot - 58}! {x + 44},{foot}! {x - 54},{foot}!"), Mane, 14, 10, 5)
            .Stroke($"M{x - 6} {foot - 26}V{foot}", 9)
            .End();
    }

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "b");
        k.Slot("Tail", 628, 420, "Body")
            .Stroke("M616 430C670 440 690 400 664 384C636 372 630 410 664 412C690 412 700 390 704 372", 28)
            .Stroke("M616 430C670 440 690 400 664 384C636 372 630 410 664 412C690 412 700 390 704 372", 11, Hide)
            .End();
        Leg(k, "L_Hind_11", "L_Hind_Shoe", 592, 540, 652, Far);
        Leg(k, "L_Leg_11", "L_Shoe", 400, 552, 664, Far);
        Leg(k, "R_Hind_11", "R_Hind_Shoe", 524, 560, 680, Hide);
        Leg(k, "R_Leg_11", "R_Shoe", 284, 570, 690, Hide);
        k.Slot("Body", 430, 560);
        k.Form(Curve("226,440 260,350 350,310 470,304 580,330 644,410 646,500 600,568 470,596 330,596 240,540"), Hide, 15, 28, 10);
        // Cloth with a golden hem.
        k.Form(
            Curve("330,306! 590,316 640,400 652,470! 616,520! 580,486! 540,540! 498,498! 452,548! 410,500! 366,540! 330,480! 320,400"),
            Cloth,
            14,
            22,
            8,
            StrokeS("M664 440L616 494L580 460L540 514L498 472L452 522L410 474L366 514L316 450", 12, Gold) + FlatS(Curve("540,380! 566,412! 540,444! 514,412!"), Gold)
        );
        k.End();
        k.Slot("Rider", 440, 350, "Body");
        k.Form(Curve("350,350 440,326 540,346 556,372 440,384 340,376"), "#8A4B34", 13, 9, 4);
        k.Form(Curve("376,262 440,240 508,260 526,310 500,358 440,368 378,358 358,310"), Plate, 14, 16, 8, StrokeS("M440 230V380", 9));
        k.Form(Limb(420, 362, 36, 408, 426, 30), Plate, 13, 10, 5).Form(Curve("376,424! 440,420! 446,464 400,476 352,472 346,450 364,438"), Coral, 13, 9, 4);
        k.End();
        k.Slot("Rider_Head", 440, 262, "Rider");
        k.Form(Curve("356,112! 300,110 274,72 292,14! 312,58 376,76!"), Bone, 13, 9, 5).Form(Curve("510,108! 548,96 562,56 540,10! 524,48 484,66!"), Bone, 13, 9, 5);
        k.Form(Curve("346,92 384,52 432,44 480,52 520,90 530,170 514,244! 432,270! 352,246! 336,170"), Plate, 14, 19, 9);
        k.Form(Curve("340,150! 432,166! 526,148! 524,188! 432,212! 344,192!"), Line, 0, 0, 0);
        k.Form(Curve("414,34! 450,34! 446,164! 432,180! 418,164!"), Gold, 12, 7, 4);
        foreach (var (x, y) in new[] { (376, 222), (400, 230), (466, 230), (490, 222) })
            k.Flat(Oval(x, y, 6, 9), Line);
        k.End();
        k.Slot("Rider_Eyes", 440, 180, "Rider_Head").Flat(Curve("362,166! 404,180! 398,196! 372,190!"), Lamp).Flat(Curve("502,163! 460,180! 468,195! 494,187!"), Lamp).End();
        k.Slot("Head", 300, 450, "Body");
        // Ears, mane and skull.
        k.Form(Curve("300,330! 336,282! 362,350! 340,390!"), Hide, 13, 8, 4).Form(Curve("152,346! 112,300! 98,368! 130,404!"), Hide, 13, 8, 4);
        k.Form(Curve("120,400 168,346 236,336 312,354 352,420 350,510 300,570 220,590 140,566 104,490"), Hide, 15, 22, 9);
        k.Form(Curve("136,392 180,340 236,330 300,346 332,396! 290,420! 262,470! 232,484! 204,472! 180,424!"), Plate, 14, 13, 7).Form(Curve("208,370! 226,290! 258,366! 234,386!"), Gold, 12, 7, 4);
        k.End();
        k.Slot("Eyes", 232, 440, "Head");
        k.Form(Curve("136,424! 186,446! 178,476 148,474"), "#FFF3A8", 10, 0, 0, FlatS(Oval(154, 456, 9), Line))
            .Form(Curve("330,420! 278,446! 288,476 318,472"), "#FFF3A8", 10, 0, 0, FlatS(Oval(294, 456, 9), Line))
            .End();
        k.Slot("Mouth", 220, 560, "Head").Form(Curve("150,540! 300,536! 286,590 220,606 164,592"), Mouth, 12, 0, 0, FlatS(Oval(222, 604, 40, 16), "#C8506A")).End();
        k.Slot("Snout", 218, 510, "Head");
        k.Form(Curve("118,556! 88,540 76,490 92,452! 110,492 146,520!"), Bone, 12, 7, 4).Form(Curve("316,552! 350,534 360,484 342,446! 326,488 290,518!"), Bone, 12, 7, 4);
        k.Form(Curve("140,510 170,474 220,466 270,474 300,508 292,550 220,566 148,552"), Snout, 14, 13, 6).Flat(Oval(192, 518, 13, 18), Line).Flat(Oval(246, 516, 13, 18), Line);
        k.Stroke("M196 548C190 590 250 590 244 546", 22).Stroke("M196 548C190 590 250 590 244 546", 9, Gold).End();
        k.Slot("R_Arm_11", 380, 288, "Rider").Form(Limb(380, 288, 32, 318, 306, 26), Plate, 13, 9, 5).End();
        k.Slot("Rod", 306, 300, "R_Hand").Stroke("M336 330L96 130", 24).Stroke("M336 330L96 130", 10, Oak).End();
        k.Slot("Carrot", 96, 130, "Rod")
            .Stroke("M96 130V250", 7)
            .Form(Curve("96,250! 66,216! 90,222! 100,200! 108,224! 132,220! 104,252!"), "#6BBF3A", 10, 5, 3)
            .Form(Curve("66,262 96,244 126,262 118,310 98,352! 76,310"), "#FF8A2A", 13, 9, 5, StrokeS("M60 280H84M112 300H130", 6, Dark("#FF8A2A")))
            .End();
        k.Slot("R_Hand", 310, 304, "R_Arm_11").Form(Oval(304, 306, 34, 32), Skin, 13, 9, 5).Stroke("M284 296Q300 288 316 300M284 312Q300 304 314 314", 7).End();
        k.Slot("L_Arm_11", 504, 284, "Rider").Form(Limb(504, 284, 34, 580, 280, 26), Plate, 13, 10, 5).End();
        k.Slot("Mace", 600, 262, "L_Hand").Raw("<g transform=\"translate(600 262) rotate(10)\">");
        for (int i = 0; i < 8; i++)
        {
            double t = i * 45;
            k.Raw($"<g transform=\"translate(0 -158) rotate({t})\">").Form(Curve("-16,-42! 0,-78! 16,-42!"), Steel, 10, 3, 2).End();
        }
        k.Form(Box(-12, -110, 24, 170, 9), Oak, 12, 6, 3).Form(Oval(0, -158, 53), Lead, 14, 14, 8).End().End();
        k.Slot("L_Hand", 586, 276, "L_Arm_11").Form(Oval(596, 268, 36, 34), Skin, 13, 9, 5).Stroke("M614 256Q598 250 584 262M616 272Q600 266 586 276", 7).End();
        k.Save(path);
    }

    const string Lamp = "#FFD84A";
}

/// <summary>Boss 28: a hunched snow ape with one fist frozen into a block of ice.</summary>
static class Yeti
{
    const string Fur = "#C2DDFF";
    const string Under = "#9DBDF0";
    const string Skin = "#5B93EA";
    const string Ice = "#7FE6FF";
    const string Muff = "#FF6F9F";
    const string Band = "#FFC93C";

    static void Claw(Ink k, double x, double y, double w, double h, double lean = 0) =>
        k.Form(Curve(F(x - w) + "," + F(y) + "! " + F(x + lean) + "," + F(y + h) + "! " + F(x + w) + "," + F(y) + "!"), Ice, 11, 4, 5);

    static void Paw(Ink k, double x, double y)
    {
        k.Raw($"<g transform=\"translate({x} {y})\">");
        Claw(k, -56, 34, 30, 62, -14);
        Claw(k, -2, 42, 30, 62);
        Claw(k, 54, 34, 30, 60, 14);
        k.Form(Curve("-60,-44 -20,-68 34,-64 74,-36 88,8 82,44 54,58 28,44! 24,60 -4,68 -28,46! -34,60 -66,58 -88,34 -86,-6"), Skin, 14, 14, 6);
        k.Stroke("M-28 46Q-32 28 -28 10M28 44Q32 26 28 8", 10).End();
    }

    static void Foot(Ink k, double x, double y)
    {
        k.Raw($"<g transform=\"translate({x} {y})\">");
        k.Form(Curve("-76,-30 -36,-58 40,-58 80,-28 90,4 66,20 0,22 -68,20 -94,2"), Skin, 14, 12, 5);
        Claw(k, -56, -6, 23, 36, -8);
        Claw(k, -4, -4, 23, 36, -3);
        Claw(k, 48, -6, 23, 36, 3);
        k.End();
    }

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "y");
        k.Slot("L_Leg_11", 440, 520, "Hip").Form(Curve("376,520 396,470 450,462 500,492 516,540 " + Tufts(522, 598, 380, 602, 3, 30) + "370,570"), Under, 14, 14, 5).End();
        k.Slot("L_Shoe", 452, 590, "L_Leg_11");
        Foot(k, 462, 636);
        k.End();
        k.Slot("R_Leg_11", 288, 524, "Hip").Form(Curve("218,530 236,476 292,464 342,488 358,540 " + Tufts(358, 618, 206, 620, 3, 30) + "206,580"), Under, 14, 14, 5).End();
        k.Slot("R_Shoe", 276, 610, "R_Leg_11");
        Foot(k, 274, 658);
        k.End();
        k.Slot("Hip", 364, 500).Form(Curve("236,440 364,420 500,440 524,500 " + Tufts(516, 544, 216, 548, 4, 36) + "208,500"), Under, 14, 14, 0).End();
        k.Slot("R_Arm_11", 190, 280, "Body").Form(Curve("150,212 206,206 250,236 262,290 230,350 186,400 150,424! 128,404! 100,420! 96,388! 72,384! 78,340 100,256"), Under, 14, 16, 5).End();
        k.Slot("R_Arm_12", 126, 356, "R_Arm_11").Form(Curve("84,312 130,294 174,316 190,370 198,430 186,496 116,552 46,496 34,430 50,364"), Fur, 14, 18, 8).End();
        k.Slot("R_Hand", 116, 500, "R_Arm_12"); // the frozen fist, with a fish in the ice
        k.Form(
            Curve("44,486! 118,470! 192,484! 222,548! 214,622! 168,654! 62,656! 18,624! 10,544!"),
            Ice,
            14,
            20,
            9,
            FlatS(Curve("44,486! 118,470! 192,484! 160,512! 72,514!"), "#D2F8FF")
                + FlatS(Curve("10,544! 72,514! 62,656! 18,624!"), "#B4F2FF", .7)
                + $"<g transform=\"rotate(-24 120 580)\">"
                + FlatS(Curve("58,580 90,552 128,554 156,576! 184,554! 180,582! 186,612! 154,588! 126,608 88,606"), "#FF9A4A")
                + FlatS(Curve("96,556 110,580 96,604 70,596 58,580 72,560"), "#FFC07A")
                + StrokeS("M74 570l12 12M86 570l-12 12", 6)
                + StrokeS("M118 572v16M134 574v12", 5, "#C95F2A")
                + "</g>"
                + StrokeS("M150 500L176 526M176 500l12 12", 9, White)
                + StrokeS("M40 600L66 626", 9, White)
        );
        k.End();
        k.Slot("Body", 364, 480, "Hip");
        foreach (string s in new[] { "470,150! 506,40! 548,20! 566,72! 552,180!", "536,190! 590,92! 636,84! 640,138! 596,240!", "210,170! 186,86! 216,54! 256,92! 270,160!" })
            k.Form(Curve(s), Ice, 13, 11, 6);
        k.Form(
            Curve(
                "146,270 176,186! 196,180 206,136! 238,132 250,82! 288,86 312,38! 344,62 392,30! 412,58 466,54! 470,90 520,102! 520,138 566,164! 566,196 600,300 604,400 "
                    + Tufts(586, 474, 144, 480, 5, 50)
                    + "126,400 126,330"
            ),
            Fur,
            15,
            22,
            14,
            StrokeS("M186 330Q196 354 220 358M536 350Q528 376 502 382", 11, Dark(Fur))
        );
        k.End();
        k.Slot("Head", 340, 250, "Body").Raw("<g transform=\"translate(-34 -26) scale(1.1)\">");
        k.Form(
            Curve("218,216 236,158 286,126 340,118 396,126 446,158 466,216 484,280! 462,286 452,334! 424,332 404,376! 376,366 342,420! 314,370 284,382! 268,340 236,340! 228,292 202,284!"),
            Fur,
            14,
            12,
            8
        );
        k.Form(Curve("250,222! 342,200! 434,222! 446,270 430,318 392,346 342,354 292,346 254,318 238,270"), Skin, 12, 12, 0);
        const string band = "M224 226C212 76 472 76 460 224";
        k.Stroke(band, 34).Stroke(band, 15, Band).Form(Oval(214, 244, 40, 52), Muff, 13, 13, 7).Form(Oval(468, 242, 40, 52), Muff, 13, 13, 7);
        k.End().End();
        k.Slot("Eyes", 342, 238, "Head").Raw("<g transform=\"translate(-34 -26) scale(1.1)\">");
        k.Form(Curve("268,226! 332,252! 322,278 290,276 272,254"), "#FFF3A8", 11, 0, 0, FlatS(Oval(306, 262, 9), Line))
            .Form(Curve("416,224! 352,252! 362,278 394,276 412,252"), "#FFF3A8", 11, 0, 0, FlatS(Oval(376, 262, 9), Line));
        k.Form(Curve("238,190! 264,180 308,188 342,212! 376,188 420,178 446,188! 440,222! 420,214! 408,230! 386,220! 342,252! 300,222! 278,232! 264,216! 244,224!"), Fur, 12, 6, 5).End().End();
        k.Slot("Mouth", 342, 310, "Head")
            .Raw("<g transform=\"translate(-34 -26) scale(1.1)\">")
            .Form(Curve("276,300 342,290 408,298 402,326 342,344 282,328"), Mouth, 12, 0, 0, FlatS(Oval(344, 344, 40, 18), "#C8506A"));
        k.Form(Curve("278,328! 284,256! 320,330!"), Bone, 11, 5, 0).Form(Curve("364,330! 402,256! 406,324!"), Bone, 11, 5, 0).End().End();
        k.Slot("L_Arm_11", 552, 270, "Body")
            .Form(Curve("496,250 522,206 574,190 632,214 664,270 676,330! 656,340 660,382! 628,380 614,416! 590,390 560,400! 550,368 522,352! 494,300"), Fur, 14, 18, 8)
            .End();
        k.Slot("L_Arm_12", 612, 360, "L_Arm_11").Form(Curve("564,322 612,300 656,322 684,380 698,440 688,508 616,566 546,508 538,440 552,370"), Fur, 14, 18, 8).End();
        k.Slot("L_Hand", 620, 508, "L_Arm_12");
        Paw(k, 612, 566);
        k.End();
        k.Save(path);
    }
}

/// <summary>Boss 29: a clockwork toad with a boxing glove as its tongue and a mortar on its back.</summary>
static class WarToad
{
    const string Shell = "#2FA79C";
    const string Brass = "#E8A93C";
    const string Belly = "#C9B98A";
    const string Glove = "#F0473C";
    const string Lamp = "#FFD84A";

    static string Rivets(params (double X, double Y)[] at) => string.Concat(at.Select(p => FlatS(Oval(p.X, p.Y, 8), Line) + FlatS(Oval(p.X - 2, p.Y - 3, 3), White, .7)));

    static void Foot(Ink k, double x, double y, double s = 1)
    {
        k.Raw($"<g transform=\"translate({x} {y}) scale({F(s)})\">");
        k.Form(Curve("-40,-50 0,-64 40,-50 62,-16 96,4 100,26 70,34! 44,28! 34,36 0,38 -22,30! -44,36 -86,34 -100,20 -88,2 -56,-16"), Brass, 14, 12, 6).Stroke("M-26 28L-14 4M42 26L28 4", 9).End();
    }

    static void Gear(Ink k, double x, double y, double r, string c)
    {
        var s = "";
        for (int i = 0; i < 10; i++)
            foreach (var (a, q) in new[] { (-.3, .82), (-.2, 1.0), (.2, 1.0), (.3, .82) })
            {
                double t = (i + a) * Math.PI / 5;
                s += $"{F(x + r * q * Math.Cos(t))},{F(y + r * q * Math.Sin(t))}! ";
            }
        k.Form(Curve(s), c, 13, 11, 6).Form(Oval(x, y, r * .36), Lead, 10, 5, 3);
    }

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "w");
        k.Slot("Key", 584, 262, "Body").Raw("<g transform=\"translate(584 262) rotate(9) scale(.92)\">");
        k.Form(Box(-15, -110, 30, 130, 8), Lead, 12, 6, 4);
        k.Form(Curve("0,-96! -30,-100 -84,-100 -100,-150 -74,-194 -30,-190 0,-166! 30,-190 74,-194 100,-150 84,-100 30,-100") + Oval(-54, -146, 20, 22) + Oval(54, -146, 20, 22), Gold, 14, 10, 6)
            .End()
            .End();
        k.Slot("L_Hind", 616, 500, "Body").Form(Curve("540,470 580,410 650,408 694,460 700,540 660,596 590,600 540,560"), Shell, 14, 16, 7);
        Gear(k, 628, 504, 58, Brass);
        k.End();
        k.Slot("L_Hind_Foot", 630, 590, "L_Hind");
        Foot(k, 622, 624, .84);
        k.End();
        k.Slot("R_Hind", 100, 510, "Body").Form(Curve("20,480 64,420 136,416 180,470 184,560 130,606 60,606 18,560"), Shell, 14, 16, 7);
        Gear(k, 94, 514, 58, Brass);
        k.End();
        k.Slot("R_Hind_Foot", 90, 596, "R_Hind");
        Foot(k, 96, 634, .84);
        k.End();
        k.Slot("Bomb", 380, 110, "Mortar")
            .Stroke("M392 40Q400 14 424 16", 18)
            .Stroke("M392 40Q400 14 424 16", 7, Bone)
            .Form(Oval(380, 88, 54), Night, 13, 12, 8)
            .Form(Curve("430,-2! 436,10! 450,8! 442,20! 452,32! 436,30! 428,44! 422,30! 408,30! 416,18! 408,6! 424,10!"), Gold, 8, 0, 0)
            .Flat(Oval(362, 76, 10), Bone)
            .Flat(Oval(398, 76, 10), Bone)
            .End();
        k.Slot("Mortar", 380, 240, "Body").Form(Curve("310,300! 318,176! 296,166! 300,118! 460,112! 466,160! 444,172! 456,300!"), Lead, 14, 18, 8).Stroke("M316 176H448", 9).End();
        k.Slot("Body", 360, 560);
        k.Form(
            Curve("96,440 110,330 190,246 360,216 530,240 620,324 636,436 610,530 500,592 360,604 220,596 120,540"),
            Shell,
            15,
            30,
            12,
            StrokeS("M250 190Q226 300 232 420M480 190Q500 300 494 420", 9) + Rivets((160, 330), (196, 290), (360, 250), (296, 254), (424, 250), (534, 288), (574, 330))
        );
        k.Form(Curve("196,480 360,462 534,476 546,540 480,600 360,614 244,604 178,546"), Belly, 13, 18, 7, StrokeS("M170 560Q360 600 560 552", 9, Dark(Belly)));
        k.End();
        k.Slot("Mouth", 350, 430, "Body"); // the upper edge; the moving jaw is in Jaw
        k.Form(
                Curve("104,376 230,360 350,356 480,358 616,368 616,440 500,490 350,500 210,494 106,446"),
                Mouth,
                14,
                0,
                0,
                FlatS(Curve("90,360! 630,340! 630,384! 594,386! 572,424! 550,386! 500,384! 478,424! 456,384! 264,386! 242,426! 220,388! 176,390! 154,428! 132,392! 90,400!"), Steel)
                    + StrokeS("M620 386H594L572 424L550 386H500L478 424L456 384H264L242 426L220 388H176L154 428L132 392H96", 9)
            )
            .End();
        k.Slot("Jaw", 350, 470, "Body")
            .Form(
                Curve("102,420! 130,446 210,462 350,468 500,460 590,440 616,412! 634,456 604,532 500,570 350,580 204,572 110,536 86,466"),
                Gold,
                14,
                13,
                6,
                string.Concat(Enumerable.Range(0, 12).Select(i => FlatS(Curve($"{80 + i * 52},420! {106 + i * 52},420! {66 + i * 52},580! {40 + i * 52},580!"), Line)))
            )
            .End();
        foreach (int i in new[] { 1, 2, 3 })
            k.Slot("Spring_" + i, 338, 480, "Body").Form(Box(300, 462, 76, 34, 17), Steel, 11, 8, 4).End(); // hidden behind the glove until the glove is shot
        k.Slot("Glove", 336, 490, "Body");
        k.Form(Curve("292,452! 386,448! 390,484! 290,490!"), White, 12, 6, 0, StrokeS("M280 470H400", 8, Glove));
        k.Form(Curve("286,486 340,472 396,484 422,530 412,588 366,614 300,610 262,576 258,526"), Glove, 14, 16, 8)
            .Form(Curve("378,500 412,490 440,510 442,550 418,570 394,556 384,530"), Glove, 12, 8, 5)
            .Flat(Oval(300, 522, 16, 11), White, .8)
            .End();
        k.Slot("R_Arm_11", 146, 556, "Body").Form(Limb(146, 556, 52, 134, 622, 44), Shell, 14, 14, 6).Form(Curve("80,594! 186,590! 190,622! 82,628!"), Lead, 12, 7, 4).End();
        k.Slot("R_Hand", 134, 628, "R_Arm_11");
        Foot(k, 134, 656);
        k.End();
        k.Slot("L_Arm_11", 574, 546, "Body").Form(Limb(574, 546, 52, 584, 608, 44), Shell, 14, 14, 6).Form(Curve("530,580! 636,578! 636,610! 532,614!"), Lead, 12, 7, 4).End();
        k.Slot("L_Hand", 584, 614, "L_Arm_11");
        Foot(k, 586, 642);
        k.End();
        (double X, double Y, double R, double Tilt)[] lamps = [(218, 246, 72, 22), (486, 236, 78, -22)];
        k.Slot("Lamps", 350, 270, "Body");
        foreach (var (x, y, r, _) in lamps)
            k.Form(Oval(x, y, r + 18), Shell, 14, 14, 7).Form(Oval(x, y, r), Brass, 12, 8, 5).Form(Oval(x, y, r - 20), Dark(Shell), 11, 0, 0);
        k.End();
        k.Slot("Eyes", 350, 241, "Lamps");
        foreach (var (x, y, r, tilt) in lamps)
            k.Form(
                Oval(x, y, r - 20),
                Lamp,
                11,
                0,
                0,
                FlatS(Oval(x - 6, y + 12, r * .46), "#FFF6C0")
                    + FlatS(Oval(x - 6, y + 14, 13, 20), Glove)
                    + $"<g transform=\"rotate({tilt} {x} {y})\">"
                    + FlatS(Box(x - 100, y - 120, 200, 112, 0), Shell)
                    + StrokeS($"M{x - 100} {y - 8}h200", 14)
                    + "</g>"
            );
        k.End();
        k.Save(path);
    }
}

/// <summary>Boss 30: a brute of cooled lava with a furnace in its belly and a flame-thrower.</summary>
static class LavaBrute
{
    const string Crust = "#6E5676";
    const string Deep = "#55425F";
    const string Lava = "#FF8A2A";
    const string Hot = "#FFE27A";
    const string Tank = "#FFBE2E";
    const string Plate = "#93A0BE";
    const string Leather = "#A3603F";

    static string Crack(string d, double w = 1) => StrokeS(d, 22 * w, Line) + StrokeS(d, 13 * w, Lava) + StrokeS(d, 5 * w, Hot);

    static void Fist(Ink k, double x, double y)
    {
        k.Raw($"<g transform=\"translate({x} {y})\">");
        k.Form(
            Curve("-58,-46 -16,-70 38,-64 76,-36 88,8 82,50 60,66! 52,88 42,66! 26,58! 22,72 -6,74 -24,58! -34,72! -40,104 -54,70! -74,54 -90,20 -86,-12"),
            Lava,
            14,
            13,
            0,
            FlatS(Curve("-66,-30 -20,-56 40,-50 50,-20 10,-4 -50,6"), Hot)
        );
        k.Form(Curve("-50,-58! 6,-76! 56,-56! 62,-28! 20,-14! -34,-22!"), Crust, 11, 8, 4)
            .Form(Curve("-78,8! -44,-6! -34,22! -62,38! -84,30!"), Crust, 10, 6, 3)
            .Form(Curve("-12,10! 22,4! 26,32! 2,42! -16,34!"), Crust, 10, 6, 3)
            .Form(Curve("48,0! 78,-8! 84,26! 56,34!"), Crust, 10, 6, 3)
            .End();
    }

    static void Boot(Ink k, double x, double y)
    {
        k.Raw($"<g transform=\"translate({x} {y})\">");
        k.Form(Curve("-66,-70! 52,-70! 62,-28 88,-8 92,30! -84,32! -82,-20"), Plate, 14, 12, 6, FlatS(Box(-100, 14, 220, 24, 0), Lead) + StrokeS("M-100 12H110", 9)).Stroke("M-70 -44H58", 9);
        k.Form(Oval(-30, -14, 8), Lead, 7, 0, 0).Form(Oval(24, -14, 8), Lead, 7, 0, 0).End();
    }

    static void Cylinder(Ink k, double x, double y, double w, double h, double turn)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({turn})\">");
        k.Form(Box(-14, -34, 28, 50, 6), Lead, 11, 6, 3).Form(Box(-34, -46, 68, 22, 10), Coral, 11, 5, 3);
        string stripes = "";
        for (int i = -3; i < 4; i++)
            stripes += FlatS(Curve($"{i * 40},96! {i * 40 + 20},96! {i * 40 - 20},140! {i * 40 - 40},140!"), Line);
        k.Form(Box(-w / 2, 0, w, h, w * .46), Tank, 14, 16, 7, stripes + StrokeS($"M{-w} 92H{w}M{-w} 144H{w}", 9)).End();
    }

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "l");
        k.Slot("Tank", 470, 300, "Body");
        Cylinder(k, 498, 62, 112, 300, 5);
        Cylinder(k, 616, 100, 112, 300, 15);
        k.End();
        k.Slot("L_Leg_11", 440, 520, "Hip").Form(Limb(440, 520, 64, 452, 590, 56), Deep, 14, 14, 5).End();
        k.Slot("L_Shoe", 452, 590, "L_Leg_11");
        Boot(k, 456, 634);
        k.End();
        k.Slot("R_Leg_11", 288, 524, "Hip").Form(Limb(288, 524, 64, 276, 606, 56), Deep, 14, 14, 5).End();
        k.Slot("R_Shoe", 276, 610, "R_Leg_11");
        Boot(k, 270, 656);
        k.End();
        k.Slot("Hip", 364, 500).Form(Curve("232,440 364,420 496,440 520,500 494,560! 430,548 364,590! 300,552 236,568! 208,504"), Leather, 14, 14, 0).End();
        k.Slot("R_Arm_11", 190, 280, "Body").Form(Limb(188, 282, 66, 126, 356, 54), Crust, 14, 16, 6, Crack("M96 300L140 320L150 370")).End();
        k.Slot("R_Arm_12", 126, 356, "R_Arm_11")
            .Form(Curve("74,346 96,306 132,300 168,320 180,372 192,440 180,500 116,552 52,500 38,440 56,380"), Crust, 14, 18, 7, Crack("M60 400L104 424L96 480L130 520M150 350L160 410"))
            .End();
        k.Slot("Flame", 116, 648, "R_Hand")
            .Form(Curve("92,640! 80,668 96,700! 112,682 126,706! 134,684 154,690! 150,660 140,640!"), Lava, 11, 0, 0, FlatS(Curve("104,630! 100,666 116,686! 134,664 130,630!"), Hot))
            .End();
        k.Slot("R_Hand", 116, 500, "R_Arm_12"); // the flame-thrower at the wrist
        k.Form(Curve("58,588! 174,586! 206,634! 196,654! 36,656! 24,636!"), Plate, 14, 15, 7, FlatS(Box(0, 636, 240, 30, 0), Lead) + StrokeS("M10 632H220", 9));
        k.Form(Curve("44,486 116,470 188,484 202,530 190,592! 42,594! 30,532"), Coral, 14, 17, 8, FlatS(Curve("20,548! 210,544! 210,566! 20,570!"), Tank))
            .Form(Oval(116, 522, 25), Bone, 11, 6, 0, StrokeS("M116 526L128 512", 8, Coral));
        k.End();
        k.Slot("Body", 364, 480, "Hip");
        k.Form(
            Curve("186,226 262,168 364,152 478,168 556,232 606,330 596,440 520,520 364,544 212,524 134,446 124,336"),
            Crust,
            15,
            28,
            11,
            Crack("M150 320L196 350L184 410M560 300L530 340L560 390L548 430M300 180L320 230")
        );
        k.Stroke("M232 190L262 300M500 186L466 300", 50).Stroke("M232 190L262 300M500 186L466 300", 30, Leather);
        k.Form(Oval(362, 396, 146, 130), Plate, 14, 20, 9);
        for (int i = 0; i < 8; i++)
        {
            double t = (i + .5) * Math.PI / 4;
            k.Flat(Oval(362 + 126 * Math.Cos(t), 396 + 110 * Math.Sin(t), 8), Line);
        }
        k.Form(
            Oval(362, 396, 100, 86),
            Lava,
            13,
            0,
            0,
            FlatS(Curve("250,500! 270,420 290,380! 306,420 330,350! 350,410 372,340! 392,410 416,366! 430,420 452,390! 480,500!"), Hot)
                + StrokeS("M306 300V500M344 300V500M382 300V500M420 300V500", 15)
        );
        // A sausage on a skewer.
        k.Stroke("M300 448L478 368", 18)
            .Stroke("M300 448L478 368", 7, Steel)
            .Form(Limb(322, 438, 22, 418, 395, 22), "#E8695A", 12, 8, 5, StrokeS("M340 408L356 440M368 396L384 428M396 384L412 416", 7, "#8A2F3A"));
        k.End();
        k.Slot("Hair", 340, 130, "Head");
        k.Form(
                Curve("246,176 224,120 244,70! 262,96 282,40! 300,70 330,6! 352,56 384,26! 392,70 426,58! 420,90 450,126 436,176"),
                Lava,
                13,
                9,
                0,
                FlatS(Curve("270,180 262,130! 288,120 300,84! 320,110 340,60! 356,106 386,84! 390,126 416,124! 410,180"), Hot)
            )
            .End();
        k.Slot("Head", 340, 250, "Body");
        k.Form(Curve("236,170 270,120 340,108 410,120 444,170 456,250 430,306 340,324 250,306 224,250"), Crust, 14, 16, 6);
        k.Form(Curve("224,150! 270,112 340,100 412,112 456,150! 450,226! 400,252 340,258 282,252 230,226!"), Plate, 14, 14, 7, StrokeS("M340 90V140", 9));
        k.Form(Box(252, 156, 176, 62, 14), Line, 0, 0, 0).Flat(Oval(246, 142, 7), Line).Flat(Oval(434, 142, 7), Line);
        k.End();
        k.Slot("Eyes", 340, 188, "Head");
        k.Form(Curve("264,168! 330,192! 324,210! 276,208!"), Hot, 0, 0, 0)
            .Form(Curve("416,168! 350,192! 356,210! 404,208!"), Hot, 0, 0, 0)
            .Flat(Oval(304, 198, 7), Coral)
            .Flat(Oval(374, 198, 7), Coral)
            .End();
        k.Slot("Mouth", 340, 276, "Head").Form(Curve("272,266 340,258 408,266 398,298 340,306 284,298"), Lava, 11, 0, 0, FlatS(Oval(340, 304, 40, 20), Hot));
        k.Form(Curve("280,298! 292,248! 314,302!"), Bone, 9, 4, 0).Form(Curve("366,302! 390,248! 400,296!"), Bone, 9, 4, 0).End();
        k.Slot("L_Arm_11", 552, 270, "Body").Form(Limb(556, 276, 72, 612, 360, 58), Crust, 14, 18, 7, Crack("M560 300L600 316L596 360")).End();
        k.Slot("L_Arm_12", 612, 360, "L_Arm_11")
            .Form(Curve("556,352 576,312 612,302 652,318 676,372 694,440 684,508 620,566 556,508 544,440"), Crust, 14, 18, 7, Crack("M700 400L650 424L660 480L630 524M580 400L600 450"))
            .End();
        k.Slot("L_Hand", 620, 508, "L_Arm_12");
        Fist(k, 618, 562);
        k.End();
        k.Save(path);
    }
}

/// <summary>Boss 35: the king of the dead, with crown, scythe, ermine and slippers.</summary>
static class DeathKing
{
    public const string Soul = "#5DFFA8";
    const string Robe = "#58429E";
    const string Mantle = "#C9364E";
    const string Skull = "#F6EDD4";
    const string Blade = "#D5E2F4";
    const string Ermine = "#FFF6E6";
    const string Slipper = "#FF8FB5";

    static void Slip(Ink k, double x, double y, double turn)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({turn})\">");
        k.Form(Curve("-8,-16 -40,-36 -54,-70 -34,-80 -14,-58 2,-22"), Slipper, 11, 5, 3).Form(Curve("8,-16 30,-46 54,-62 66,-46 48,-22 22,-6"), Slipper, 11, 5, 3);
        k.Form(Curve("-58,4 -44,-22 0,-32 44,-22 58,4 42,28 -42,28"), Slipper, 13, 10, 6).Flat(Oval(-18, -4, 6), Line).Flat(Oval(18, -4, 6), Line).Flat(Oval(0, 6, 8, 5), Mantle).End();
    }

    public static string Flame(double x, double y, double s) =>
        Curve(
            string.Join(
                ' ',
                "-42,0 -40,-42 -20,-62! -14,-44 -2,-70 10,-106! 22,-66 30,-54! 46,-34 44,2 28,32 0,40 -28,32"
                    .Split(' ')
                    .Select(p =>
                    {
                        var v = p.TrimEnd('!').Split(',').Select(double.Parse).ToArray();
                        return F(x + v[0] * s) + "," + F(y + v[1] * s) + (p.EndsWith('!') ? "!" : "");
                    })
            )
        );

    public static void Draw(string path)
    {
        var k = new Ink(720, 720, "d");
        k.Slot("Cape", 370, 310, "Body")
            .Form(
                Curve("230,280! 510,280! 590,380 640,500 704,604! 640,596! 632,660! 560,620! 520,676! 450,620! 280,620! 226,680! 186,624! 116,660! 112,598! 48,600! 120,480 160,370"),
                Mantle,
                15,
                18,
                7,
                StrokeS("M560 360Q600 480 640 560M180 370Q140 480 96 560M240 520L216 640M510 520L540 630", 9, Dark(Dark(Mantle)))
            )
            .End();
        k.Slot("Robe", 370, 460, "Body")
            .Form(
                Curve("262,420 370,400 478,420 530,520 566,618! 526,606! 500,652! 456,616! 414,660! 370,620! 326,662! 284,616! 240,648! 216,606! 176,616! 212,520"),
                Robe,
                15,
                22,
                8,
                StrokeS("M300 470L272 590M372 480V600M440 470L474 590", 9, Dark(Robe))
            )
            .End();
        k.Slot("R_Shoe", 306, 620, "Robe");
        Slip(k, 300, 656, 4);
        k.End();
        k.Slot("L_Shoe", 440, 612, "Robe");
        Slip(k, 444, 642, -6);
        k.End();
        k.Slot("R_Arm_12", 168, 396, "R_Arm_11").Form(Limb(178, 392, 23, 118, 412, 21), Skull, 13, 8, 4).End();
        k.Slot("R_Arm_11", 250, 336, "Body")
            .Form(Curve("204,310 250,284 292,310 296,360 250,410 214,464! 192,434! 168,454! 156,420! 126,420! 142,384 170,340"), Robe, 14, 15, 7, StrokeS("M136 390L220 440", 15, Gold))
            .End();
        k.Slot("L_Arm_12", 580, 404, "L_Arm_11").Form(Limb(572, 400, 23, 628, 392, 21), Skull, 13, 8, 4).End();
        k.Slot("L_Hand", 634, 392, "L_Arm_12").Raw("<g transform=\"translate(642 380)\">");
        foreach (var (x1, y1, x2, y2) in new[] { (-30, -4, -54, -36), (-10, -14, -20, -54), (14, -14, 22, -54), (34, 0, 56, -30) })
            k.Form(Limb(x1, y1, 15, x2, y2, 11), Skull, 11, 4, 2);
        k.Form(Curve("-38,-14 0,-26 40,-12 38,26 6,40 -32,28"), Skull, 13, 9, 4).End().End();
        k.Slot("Soul", 642, 330, "L_Hand")
            .Form(Flame(642, 288, 1.08), Soul, 13, 10, 0, FlatS(Flame(642, 302, .6), "#D8FFE8"))
            .Flat(Oval(626, 282, 9, 13), Line)
            .Flat(Oval(658, 282, 9, 13), Line)
            .Flat(Oval(642, 308, 7, 9), Line)
            .End();
        k.Slot("L_Arm_11", 494, 336, "Body")
            .Form(Curve("450,316 490,282 542,300 590,352 622,384! 596,412! 590,446! 562,432! 536,470! 500,412 456,364"), Robe, 14, 16, 8, StrokeS("M608 362L524 444", 15, Gold))
            .End();
        k.Slot("Body", 370, 480);
        k.Form(Curve("226,320 290,270 450,270 514,320 518,410 490,480 370,508 250,480 222,410"), Robe, 15, 24, 9);
        k.Form(
            Curve("292,300! 448,300! 440,400 418,462 370,484 322,462 300,400"),
            "#241638",
            14,
            0,
            0,
            FlatS(Oval(370, 406, 62, 70), Soul, .3) + FlatS(Flame(368, 430, .92), Soul) + FlatS(Flame(368, 438, .5), White)
        );
        foreach (int i in new[] { 0, 1, 2 })
        {
            string rib = $"M304 {344 + i * 42}Q370 {382 + i * 42} 436 {344 + i * 42}";
            k.Stroke(rib, 29).Stroke(rib, 14, Skull);
        }
        k.Form(
            Curve("186,362 204,288 280,246 370,238 462,246 538,288 556,362 520,392 468,372 424,324 370,312 316,324 272,372 222,394"),
            Ermine,
            15,
            14,
            0,
            string.Concat(
                new[] { (222, 336), (262, 286), (320, 266), (372, 276), (424, 266), (480, 286), (520, 334), (272, 338), (468, 338) }.Select(p =>
                    FlatS(Curve($"{p.Item1},{p.Item2 - 14}! {p.Item1 + 9},{p.Item2 + 4} {p.Item1},{p.Item2 + 14} {p.Item1 - 9},{p.Item2 + 4}"), Line)
                )
            )
        );
        k.End();
        k.Slot("Scythe", 108, 412, "R_Hand").Raw("<g transform=\"translate(108 412) rotate(5)\">");
        k.Form(
            Curve("-10,-300! -12,-376! 80,-402 220,-392 350,-336 430,-250 466,-140! 400,-216 310,-270 210,-296 110,-302 20,-290!"),
            Blade,
            15,
            0,
            0,
            FlatS(Curve("-12,-376! 80,-402 220,-392 350,-336 430,-250 466,-140! 390,-246 290,-318 180,-352 80,-352 -12,-338!"), "#8B9ACB") + StrokeS("M60 -318Q210 -326 330 -268", 7, White)
        );
        k.Form(Box(-16, -372, 32, 636, 12), "#8A5A48", 13, 7, 4)
            .Form(Box(-32, -392, 64, 116, 16), Gold, 14, 10, 6)
            .Form(Oval(0, -334, 17), Soul, 10, 5, 0)
            .Form(Curve("-18,252! 0,290! 18,252!"), Gold, 11, 4, 2);
        k.End().End();
        k.Slot("R_Hand", 116, 412, "R_Arm_12").Raw("<g transform=\"translate(108 412) rotate(5)\">");
        foreach (int dy in new[] { -36, -12, 12, 36 })
            k.Form(Limb(38, dy, 15, -36, dy - 2, 15), Skull, 10, 4, 2);
        k.End().End();
        k.Slot("Head", 370, 300, "Body");
        k.Form(Curve("254,212 268,150 320,114 370,108 420,114 472,150 486,212 470,254 452,272! 288,272! 270,254"), Skull, 15, 18, 8, StrokeS("M448 142L430 168L452 184L440 206", 9, Dark(Skull)));
        k.Flat(Curve("354,238! 370,208! 386,238! 370,248!"), Line);
        k.End();
        k.Slot("Eyes", 370, 204, "Head");
        k.Flat(Curve("274,176! 348,202! 350,226 322,240 290,232 274,208"), Line).Flat(Curve("466,174! 392,202! 390,226 418,240 450,230 466,206"), Line);
        k.Flat(Oval(316, 216, 15, 14), Soul).Flat(Oval(424, 216, 15, 14), Soul).Flat(Oval(314, 213, 6), White).Flat(Oval(422, 213, 6), White).End();
        k.Slot("Mouth", 370, 278, "Head")
            .Form(Curve("288,256! 452,254! 444,300 410,326 370,330 330,326 296,302"), Skull, 14, 11, 4)
            .Form(Curve("286,252! 454,250! 446,284! 294,286!"), Skull, 12, 0, 0)
            .Stroke("M316 256V282M344 256V282M371 256V282M398 256V282M426 256V282", 9)
            .End();
        k.Slot("Hair", 370, 150, "Head");
        k.Form(Curve("270,150! 246,62! 300,94! 322,38! 356,86! 372,22! 392,86! 424,38! 444,94! 496,60! 474,152! 370,130!"), Gold, 14, 12, 7);
        k.Form(Curve("260,150 272,138 370,122 470,138 482,152 476,174 370,154 268,176"), Gold, 13, 7, 4)
            .Form(Oval(370, 138, 16, 14), Soul, 10, 5, 0)
            .Form(Oval(308, 146, 11), Mantle, 9, 0, 0)
            .Form(Oval(432, 146, 11), Mantle, 9, 0, 0)
            .End();
        k.Save(path);
    }
}

/// <summary>
/// Drawings of the projectiles of the bosses. Each has its own slots, so that it can spin or flicker.
/// </summary>
static class Throws
{
    public static void Draw(string dir)
    {
        void One(string name, Action<Ink> draw)
        {
            var k = new Ink(200, 200, "p" + name[..2]);
            draw(k);
            k.Save(dir + name + ".svg");
        }
        One(
            "28-snowball",
            k =>
            {
                k.Slot("Ball", 100, 108); // a snowball with a fish in it
                k.Form(Curve("120,64! 138,34 134,8! 158,22! 186,14! 180,44 148,80!"), "#FF9A4A", 10, 6, 3);
                k.Form(Curve("96,42 138,48 168,82 174,126 146,164 100,182 54,170 24,134 24,88 54,54"), "#C2DDFF", 11, 16, 10).Flat(Oval(70, 92, 12, 8), White).Flat(Oval(52, 116, 7, 5), White).End();
            }
        );
        One(
            "29-bomb",
            k =>
            {
                k.Slot("Ball", 96, 116)
                    .Stroke("M112 54Q120 26 148 30", 20)
                    .Stroke("M112 54Q120 26 148 30", 8, Bone)
                    .Form(Curve("82,40! 122,42! 124,66! 78,64!"), Lead, 10, 6, 3)
                    .Form(Oval(96, 116, 66), Night, 12, 15, 9)
                    .Flat(Oval(74, 102, 12), Bone)
                    .Flat(Oval(118, 102, 12), Bone)
                    .Stroke("M58 84L86 94M134 84L106 94", 8)
                    .End();
                k.Slot("Spark", 152, 30, "Ball")
                    .Form(Curve("152,2! 160,20! 180,14! 170,30! 184,46! 162,44! 152,62! 144,42! 122,44! 136,28! 124,12! 144,18!"), Gold, 9, 0, 0, FlatS(Oval(152, 30, 8), White))
                    .End();
            }
        );
        One(
            "30-lava-ball",
            k =>
            {
                k.Slot("Trail", 100, 116)
                    .Form(
                        Curve("40,110 44,66 62,44! 68,64 90,10! 106,48 126,26! 134,62 150,46! 164,80 164,124 100,180 40,150"),
                        "#FF8A2A",
                        11,
                        9,
                        0,
                        FlatS(Curve("58,120 64,84! 80,90 94,50! 108,84 126,68! 138,96 146,120 100,160"), "#FFE27A")
                    )
                    .End();
                k.Slot("Ball", 102, 122, "Trail")
                    .Form(
                        Curve("60,96! 104,74! 150,94! 160,136! 132,172! 78,174! 44,142!"),
                        "#6E5676",
                        11,
                        13,
                        6,
                        StrokeS("M74 92L90 122L70 146M90 122L128 128L140 160M128 128L146 100", 16) + StrokeS("M74 92L90 122L70 146M90 122L128 128L140 160M128 128L146 100", 8, "#FFB03A")
                    )
                    .End();
            }
        );
        One(
            "33-web",
            k =>
                k.Slot("Ball", 100, 100)
                    .Form(Curve("100,18! 122,46 158,42! 154,78 182,100! 154,122 158,158! 122,154 100,182! 78,154 42,158! 46,122 18,100! 46,78 42,42! 78,46"), "#F4F1FF", 10, 13, 0)
                    .Stroke("M100 30V170M30 100H170M52 52L148 148M148 52L52 148", 6, "#9C92C4")
                    .Stroke("M100 62Q110 78 127 73Q122 90 138 100Q122 110 127 127Q110 122 100 138Q90 122 73 127Q78 110 62 100Q78 90 73 73Q90 78 100 62Z", 6, "#9C92C4")
                    .End()
        );
        One(
            "35-soul",
            k =>
            {
                k.Slot("Trail", 100, 120).Form(DeathKing.Flame(98, 138, 1.16), DeathKing.Soul, 12, 13, 0, FlatS(DeathKing.Flame(98, 150, .7), "#D8FFE8")).End();
                k.Slot("Face", 98, 136, "Trail").Flat(Oval(80, 130, 11, 15), Line).Flat(Oval(116, 130, 11, 15), Line).Flat(Oval(98, 158, 8, 10), Line).End();
            }
        );
    }
}

/// <summary>Drawings of rocks with fire inside.</summary>
static class Golem
{
    public const string Rock = "#A08FD0";
    public const string Deep = "#7C6BB4";
    public const string Lava = "#FFA630";
    public const string Hot = "#FFE27A";
    public const string Moss = "#7FB04A";
    public const string Crystal = "#4FE0E8";

    public static string Crack(string d) => StrokeS(d, 22, Line) + StrokeS(d, 13, Lava) + StrokeS(d, 5, Hot);

    public static string Facet(string pts) => FlatS(Curve(pts), Lit(Rock), .6);

    public static void Fist(Ink k, double x, double y, bool flip)
    {
        k.Raw($"<g transform=\"translate({x} {y}) scale({(flip ? -1 : 1)} 1)\">");
        k.Form(Curve("-84,-50! -40,-74! 40,-70! 82,-40! 88,30! 60,72! -50,76! -90,36!"), Rock, 14, 16, 6, Facet("-84,-50! -40,-74! 40,-70! 30,-44! -50,-36!"));
        k.Stroke("M-46 14V72M0 18V74M44 14V72", 10).Stroke("M-78 12Q0 -6 84 10", 10).End();
    }
}

/// <summary>
/// A part that bends along its whole length, such as a tentacle, a vine or a tail. A smooth spine is cut into slots
/// that overlap at the joints, so that no gap is visible when they move.
/// </summary>
sealed class Chain
{
    readonly record struct Spot(double X, double Y, double R, double Dx, double Dy)
    {
        /// <summary>Returns a point next to the spine.</summary>
        /// <param name="side">1 for the right edge in the direction of the spine, -1 for the left edge.</param>
        public (double X, double Y) Off(double side, double along = 0) => (X - Dy * side + Dx * along, Y + Dx * side + Dy * along);
    }

    readonly List<Spot> way = [];
    readonly double[] length;
    readonly string name;
    readonly string parent;
    readonly string colour;
    readonly double line;
    readonly int parts;

    static string N(double v) => Math.Round(v, 1).ToString(CultureInfo.InvariantCulture);

    static string P((double X, double Y) p) => $"{N(p.X)},{N(p.Y)} ";

    /// <summary>Creates a chain.</summary>
    /// <param name="name">The name of the slots, to which their number is added.</param>
    /// <param name="spine">Points from the root to the tip, as "x,y,radius ...".</param>
    /// <param name="parts">The number of slots.</param>
    public Chain(string name, string parent, string spine, int parts, string colour, double line = 13)
    {
        this.name = name;
        this.parent = parent;
        this.parts = parts;
        this.colour = colour;
        this.line = line;
        var p = spine.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(s => s.Split(',').Select(v => double.Parse(v, CultureInfo.InvariantCulture)).ToArray()).ToArray();
        double Cubic(int i, int c, double u)
        {
            double a = p[Math.Max(i - 1, 0)][c];
            double b = p[i][c];
            double d = p[i + 1][c];
            double e = p[Math.Min(i + 2, p.Length - 1)][c];
            return .5 * (2 * b + (d - a) * u + (2 * a - 5 * b + 4 * d - e) * u * u + (3 * b - a - 3 * d + e) * u * u * u);
        }
        var raw = new List<(double X, double Y, double R)>();
        for (int i = 0; i < p.Length - 1; i++)
        for (int j = 0; j < 24; j++)
            raw.Add((Cubic(i, 0, j / 24.0), Cubic(i, 1, j / 24.0), Cubic(i, 2, j / 24.0)));
        raw.Add((p[^1][0], p[^1][1], p[^1][2]));
        for (int i = 0; i < raw.Count; i++)
        {
            var a = raw[Math.Max(i - 1, 0)];
            var b = raw[Math.Min(i + 1, raw.Count - 1)];
            double dx = b.X - a.X;
            double dy = b.Y - a.Y;
            double l = Math.Max(.001, Math.Sqrt(dx * dx + dy * dy));
            way.Add(new(raw[i].X, raw[i].Y, raw[i].R, dx / l, dy / l));
        }
        length = new double[way.Count];
        for (int i = 1; i < way.Count; i++)
            length[i] = length[i - 1] + Math.Sqrt(Math.Pow(way[i].X - way[i - 1].X, 2) + Math.Pow(way[i].Y - way[i - 1].Y, 2));
    }

    /// <summary>Returns a point on the spine.</summary>
    /// <param name="u">The position as a share of the whole length.</param>
    Spot At(double u)
    {
        double s = Math.Clamp(u, 0, 1) * length[^1];
        int i = Math.Clamp(Array.FindIndex(length, l => l >= s), 1, way.Count - 1);
        double t = (s - length[i - 1]) / Math.Max(.001, length[i] - length[i - 1]);
        var a = way[i - 1];
        var b = way[i];
        return new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.R + (b.R - a.R) * t, a.Dx + (b.Dx - a.Dx) * t, a.Dy + (b.Dy - a.Dy) * t);
    }

    /// <summary>Returns a point on or next to the chain and its direction in degrees, to attach other parts.</summary>
    public (double X, double Y, double Turn) On(double u, double side = 0)
    {
        var s = At(u);
        var (x, y) = s.Off(side * s.R);
        return (x, y, Math.Atan2(s.Dy, s.Dx) * 180 / Math.PI);
    }

    /// <summary>Returns the position at which a slot begins, as a share of the whole length.</summary>
    /// <param name="i">The number of the slot, starting at 1.</param>
    public double Start(int i) => (i - 1.0) / parts;

    /// <summary>Draws a slot.</summary>
    /// <param name="i">The number of the slot, starting at 1.</param>
    /// <param name="under">Draws parts below the form.</param>
    /// <param name="over">Draws parts above the form.</param>
    public Ink Draw(Ink k, int i, double s = 8, double h = 4, Action? under = null, Action? over = null)
    {
        double from = Start(i);
        double to = Start(i + 1);
        var root = At(from);
        k.Slot($"{name}_{i}", root.X, root.Y, i == 1 ? parent : $"{name}_{i - 1}");
        under?.Invoke();
        int n = Math.Clamp((int)((to - from) * length[^1] / 6), 6, 20);
        var spots = Enumerable.Range(0, n + 1).Select(j => At(from + (to - from) * j / n)).ToArray();
        var end = spots[^1];
        string Side(IEnumerable<Spot> s, double side, double less = 0) => string.Concat(s.Select(p => "L" + P(p.Off(side * (p.R - less)))));
        // The outline: along the left edge, around the end and back along the right edge.
        string Round(IEnumerable<Spot> s, double less) => $"M{Side(s, -1, less)[1..]}A{N(end.R - less)} {N(end.R - less)} 0 0 1 {P(end.Off(end.R - less))}{Side(s.Reverse(), 1, less)}";
        double q = line * .3;
        double b = root.R - line / 2;
        string fill = Round(spots, q) + $"L{P(root.Off(b))}A{N(b)} {N(b)} 0 0 1 {P(root.Off(-b))}Z";
        string edge = Round(spots, 0);
        // Shade and light continue behind the joint, where this slot covers the previous one.
        double back = root.R * 1.2 / length[^1];
        string run = Round(
            from > 0 ? [At(from - back), At(from - back * .66), At(from - back * .33), .. spots] : [root with { X = root.X - root.Dx * root.R, Y = root.Y - root.Dy * root.R }, .. spots],
            0
        );
        string id = $"{name}{i}".ToLowerInvariant();
        string Shift(double x, double y, string c, double w) => $"<use href=\"#{id}r\" transform=\"translate({N(x)} {N(y)})\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{N(w)}\"/>";
        k.Raw($"<defs><path id=\"{id}\" d=\"{fill}\"/><path id=\"{id}r\" d=\"{run}\"/><clipPath id=\"{id}c\"><use href=\"#{id}\"/></clipPath></defs><use href=\"#{id}\" fill=\"{colour}\"/>");
        k.Raw(
            $"<g clip-path=\"url(#{id}c)\">"
                + (h > 0 ? Shift(h * .75 + line * .3, h + line * .4, Lit(colour), h * 2.5 + line) : "")
                + (s > 0 ? Shift(-s * .75, -s, Dark(colour), s * 2.5) : "")
                + "</g>"
        );
        k.Stroke(edge, line);
        over?.Invoke();
        return k.End();
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the bosses and their projectiles. Page size 720 x 720, with the ground at 360,690 and outlines 14 wide.
/// Bosses 20 to 25 are drawn here, the others in classes of their own.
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

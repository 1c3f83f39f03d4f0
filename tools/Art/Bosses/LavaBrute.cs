using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

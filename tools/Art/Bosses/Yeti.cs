using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

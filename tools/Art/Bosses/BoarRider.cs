using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

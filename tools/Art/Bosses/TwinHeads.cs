using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

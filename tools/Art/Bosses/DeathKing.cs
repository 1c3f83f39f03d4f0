using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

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

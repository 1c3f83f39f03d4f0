using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Pictures for the interface that belong to no other group, such as the pointing hand and the gate of the
/// loading screen.
/// </summary>
static class Signs
{
    public static void Draw(string dir)
    {
        // The pointing hand, with its fingertip at 58,22.
        Shapes.Save(
            dir,
            "hand",
            240,
            280,
            k =>
            {
                k.Form(Curve("96,196! 206,176! 222,250! 116,268!"), "#3F86F0", 10, 10, 4);
                k.Form(
                    Curve(
                        "30,34 44,14 66,18 80,40! 104,104! 118,92 138,92 148,106! 160,96 180,100 186,116! 200,112 216,122 218,140! 224,180 214,206 192,214! 130,224! 104,214 84,196 64,172! 44,152 30,138 36,122 52,118 66,130! 76,138!"
                    ),
                    "#FBF8FF",
                    11,
                    11,
                    0,
                    ShadeWhite()
                );
                k.Stroke("M148 108Q154 124 152 140M186 118Q190 134 187 148M104 104L112 136", 7);
                k.Form(Curve("88,206! 210,184! 218,208! 94,232!"), Gold, 9, 6, 3);
            }
        );

        // A crossed-out advertisement.
        Shapes.Save(
            dir,
            "no-ads",
            240,
            240,
            k =>
                k.Form(Box(14, 40, 212, 146, 26), "#FBF8FF", 10, 10, 0)
                    .Stroke("M46 146L76 74L106 146M57 124H95M138 74V146H150Q190 142 190 110Q190 78 150 74Z", 17, "#4757A8")
                    .Flat(Oval(172, 172, 50), "#FBF8FF")
                    .Wire(Oval(172, 172, 44) + "M141 141L203 203", Red, 15, 8)
        );

        // The left half of the gate. The right half is its mirror image.
        Shapes.Save(
            dir,
            "gate",
            540,
            1920,
            k =>
            {
                string planks = "";
                string light = "";
                string grain = "";
                for (int i = 0; i < 4; i++)
                {
                    planks += $"M{i * 135} -10V1930";
                    light += $"M{i * 135 + 12} -10V1930";
                    grain += $"M{i * 135 + 50} {220 + i * 130}v{190 + i * 40}M{i * 135 + 92} {760 + i * 90}v{260 - i * 30}M{i * 135 + 60} {1420 + i * 60}v170";
                }
                k.Flat("M0 0H540V1920H0Z", "#5F74D6").Stroke(light, 10, "#7F95F2").Stroke(planks, 12, "#3B4896").Stroke(grain, 9, "#4F62BE");
                foreach (int y in new[] { 230, 1340 })
                {
                    k.Form($"M-20 {y}H560V{y + 116}H-20Z", "#4A3A7E", 11, 18, 5);
                    for (int i = 0; i < 4; i++)
                        k.Form(Oval(66 + i * 136, y + 56, 25), Gold, 8, 8, 4);
                }
                k.Form("M508 -20H560V1940H508Z", Gold, 11, 0, 0, FlatS("M524 -20H560V1940H524Z", Dark(Gold), .55) + FlatS("M514 -20H520V1940H514Z", Lit(Gold)));
            }
        );
        // The lock of the gate, which turns while the game loads.
        Shapes.Save(
            dir,
            "seal",
            420,
            430,
            k =>
            {
                k.Form(Oval(210, 218, 196), Dark(Gold), 13, 0, 0).Form(Oval(210, 206, 190), Gold, 0, 16, 9);
                for (int i = 0; i < 8; i++)
                {
                    double a = i * Math.PI / 4 + Math.PI / 8;
                    k.Form(Oval(210 + Math.Cos(a) * 164, 206 + Math.Sin(a) * 164, 13), "#FFF1D4", 7, 4, 0);
                }
                k.Form(Oval(210, 206, 136), "#F0564A", 12, 18, 8);
            }
        );
    }

    static string ShadeWhite() => FlatS(Curve("60,150! 110,196 150,206 226,190! 226,240! 60,240!"), "#C8C6F0") + FlatS(Curve("62,22! 84,60 104,110 106,130! 90,96 70,50!"), "#C8C6F0");
}

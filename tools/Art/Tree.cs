/*
 * Builds the same tree twice, with the lights on and off, and saves both pictures. Svg does the
 * drawing, and its lit argument changes colours but no shapes, so the two pictures line up
 * exactly. Shapes are added from back to front: trunk and pot, the layers from the lowest to the
 * highest, then the lamps and the star.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The tree of the winter event: three layers of branches, each with snow, lights and a garland. Page size 720 x 800.
/// </summary>
static class Tree
{
    public static void Draw(string to)
    {
        Flags.Save(to, "christmas-tree", Svg(true));
        Flags.Save(to, "christmas-tree-dark", Svg(false));
    }

    static readonly string green = "#3FA35B";

    public static string Svg(bool lit)
    {
        var k = new Ink(720, 800, lit ? "tl" : "td");
        k.Form(Curve("310,690! 410,690! 424,776! 296,776!"), "#A8683C", 12, 10, 4);
        k.Form(Curve("252,748! 468,748! 446,792! 274,792!"), "#F0564A", 12, 9, 5);
        (double Y, double Top, double Half)[] skirts = [(706, 430, 312), (510, 250, 240), (318, 92, 164)];
        // The widest layer comes first, so each higher one covers the tip below it: the middle
        // layer reaches down to y 510, past the lowest layer's top at 430.
        foreach (var (y, top, half) in skirts)
        {
            double c = 360;
            int n = 6;
            string edge = "";
            for (int i = 0; i <= n; i++)
            {
                // Walks the hem from right to left. For half 312 the points are 672, 568, 464 and
                // so on to 48.
                double x = c + half - 2 * half * i / n;
                // The two ends are lifted by 26 and the points between alternate between 4 above
                // and 12 below y. An even n keeps both ends at the same height.
                edge += $"{F(x)},{F(y - (i is 0 || i == n ? 26 : 0) + (i % 2 == 0 ? -4 : 12))} ";
                if (i < n)
                    edge += $"{F(x - half / n)},{F(y - 26)}! ";
            }
            // The hem text ends in a space, which separates its last point from the left flank
            // that follows.
            string d = Curve($"{F(c)},{F(top)}! {F(c + half * .34)},{F(top + (y - top) * .44)} {edge}{F(c - half * .34)},{F(top + (y - top) * .44)}");
            k.Form(d, lit ? green : "#7FA5A6", 12, 20, 7, StrokeS($"M{F(c - half * .8)} {F(y - 96)}Q{F(c)} {F(y - 20)} {F(c + half * .66)} {F(y - 150)}", 10, lit ? "#FFD84A" : "#6A8E93"));
            k.Flat(Curve($"{F(c)},{F(top + 12)}! {F(c + half * .18)},{F(top + 76)} {F(c + half * .05)},{F(top + 58)} {F(c - half * .08)},{F(top + 84)} {F(c - half * .2)},{F(top + 70)}"), "#F6FAFF");
        }
        string[] lamps = ["#FFD84A", "#F0564A", "#8FEBFF", "#FF8AC0"];
        (double X, double Y)[] at = [(150, 640), (250, 672), (470, 650), (575, 610), (240, 470), (330, 486), (480, 420), (290, 290), (420, 262)];
        // Positions are fixed on the page and do not follow the layers. The 4 must match the
        // number of lamp colours.
        for (int i = 0; i < at.Length; i++)
            k.Form(Oval(at[i].X, at[i].Y, 14), lit ? lamps[i % 4] : "#5B7F74", 7, 4, 3);
        k.Form(Star(360, 74, 62, 5, .5), lit ? Gold : "#A9A27C", 12, 10, 6);
        return k.Svg;
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the wheels of fortune. Page size 840 x 840, with the centre at 420,420. The slot Disc turns, and Rim and
/// Hub don't. Segment 1 starts at the top, and the others follow clockwise.
/// </summary>
static class Wheel
{
    public static void Draw(string dir)
    {
        string[] lucky = ["#F0564A", "#FFC93C", "#3F9DF6", "#FFF1D4", "#9A5BE8", "#6BCB4A", "#FF8A2A", "#FFF1D4"];
        string[] many = ["#F0564A", "#FFF1D4", "#3F9DF6", "#FFC93C", "#9A5BE8", "#FFF1D4", "#6BCB4A", "#FFC93C", "#FF7FB0", "#FFF1D4", "#FF8A2A", "#FFC93C"];
        Shapes.Save(dir, "lucky-wheel-8", 840, 840, k => Disc(k, lucky, "#C9404A", Gold, "#5F74D6", false));
        Shapes.Save(dir, "lucky-wheel-12", 840, 840, k => Disc(k, many, "#C9404A", Gold, "#5F74D6", false));
        Shapes.Save(dir, "golden-wheel", 840, 840, k => Disc(k, ["#FFC93C", "#C23A5A", "#FFE9A8", "#C23A5A", "#FFC93C", "#C23A5A", "#FFE9A8", "#C23A5A"], "#FFC93C", "#FFF1D4", "#C23A5A", true));
        Shapes.Save(
            dir,
            "pointer",
            200,
            240,
            k =>
            {
                k.Slot("Pointer", 100, 70);
                k.Form(Curve("100,10 154,34 166,84 140,140 100,228! 60,140 34,84 46,34"), Red, 12, 14, 8).Form(Oval(100, 78, 38), Gold, 10, 8, 5).Gem(100, 78, 20, Glow, 7, 8).End();
            }
        );
    }

    static void Disc(Ink k, string[] parts, string rim, string lamp, string hub, bool golden)
    {
        const double c = 420;
        const double r = 338;
        k.Slot("Disc", c, c);
        int n = parts.Length;
        double step = Math.Tau / n;
        string At(double a, double d) => $"{F(c + Math.Sin(a) * d)} {F(c - Math.Cos(a) * d)}";
        for (int i = 0; i < n; i++)
        { // base, shaded towards the hub, with a pale band at the edge
            double a = i * step;
            double b = a + step;
            string Ring(double d1, double d2) => $"M{At(a, d1)}A{F(d1)} {F(d1)} 0 0 1 {At(b, d1)}L{At(b, d2)}A{F(d2)} {F(d2)} 0 0 0 {At(a, d2)}Z";
            k.Flat($"M{F(c)} {F(c)}L{At(a, r)}A{F(r)} {F(r)} 0 0 1 {At(b, r)}Z", parts[i]).Flat(Ring(r, r - 26), Lit(parts[i])).Flat(Ring(170, 60), Dark(parts[i]), .55);
        }
        for (int i = 0; i < n; i++)
            k.Stroke($"M{F(c)} {F(c)}L{At(i * step, r)}", 10);
        for (int i = 0; i < n; i++)
            k.Form(Oval(c + Math.Sin(i * step) * (r - 24), c - Math.Cos(i * step) * (r - 24), 13), golden ? White : Gold, 8, 3, 2);
        k.End();
        k.Slot("Rim", c, c);
        // A ring: outer edge, band and inner edge.
        k.Stroke(Oval(c, c, 368), 68)
            .Stroke(Oval(c, c, 368), 48, rim)
            .Stroke(Oval(c, c, 350), 10, Dark(rim))
            .Stroke("M88 262A368 368 0 0 1 262 88", 12, Lit(rim))
            .Stroke("M306 70L318 66", 12, Lit(rim));
        int lamps = golden ? 16 : 24;
        for (int i = 0; i < lamps; i++)
        {
            double a = (i + .5) * Math.Tau / lamps;
            double x = c + Math.Sin(a) * 369;
            double y = c - Math.Cos(a) * 369;
            if (golden && i % 2 == 0)
                k.Gem(x, y, 18, i % 4 == 0 ? Red : "#35C8FF", 7);
            else
                k.Form(Oval(x, y, 13), i % 2 == 0 ? "#FFFBE0" : lamp, 7, 3, 0);
        }
        k.End();
        k.Slot("Hub", c, c).Form(Oval(c, c, 92), Gold, 12, 15, 8).Form(Oval(c, c, 66), hub, 10, 12, 7).Form(Star(c, c + 2, 42, 5, .52), "#FFE27A", 9, 6, 4).End();
        if (golden)
            k.Slot("Crown", c, 66)
                .Form(Curve("330,92! 306,20! 366,48! 420,8! 474,48! 534,20! 510,92! 420,104"), Gold, 12, 12, 7)
                .Gem(420, 66, 20, Red, 8)
                .Gem(366, 76, 11, "#35C8FF", 6)
                .Gem(474, 76, 11, "#35C8FF", 6)
                .End();
    }
}

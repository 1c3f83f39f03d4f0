/*
 * Saves four pictures of coins in ever larger containers. Draw passes one method per picture to
 * Shapes.Save, and each method paints on the Ink it is given, with no state kept between pictures.
 * Later shapes cover earlier ones, so calls run from back to front: in the crate, cart and wagon
 * the coins come first and the container hides their lower part, while in the treasury they come
 * after the building and spill out in front of it.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the vehicles that deliver supplies in the shop, which are larger for larger packs. Page size 480 x 360,
/// with the floor at y 340.
/// </summary>
static class Supplies
{
    public static void Draw(string dir)
    {
        void One(string name, Action<Ink> draw) => Shapes.Save(dir, name, 480, 360, draw);
        One("supply-crate", Crate);
        One("supply-cart", Cart);
        One("supply-train", Train);
        One("supply-treasury", Treasury);
    }

    /// <summary>Draws a heap of coins on a line, highest in the middle.</summary>
    static void Heap(Ink k, double x, double y, int across, int rows, double r = 24)
    {
        // The top row is drawn first, so each lower row covers part of the one behind it. A row
        // has one coin fewer than the row below, so across must be at least rows, or the top row
        // is empty.
        for (int row = rows - 1; row >= 0; row--)
        for (int i = 0; i < across - row; i++)
        {
            // Centres the row on x. Seven coins of radius 24 lie 37.2 apart, from x - 111.6 to x +
            // 111.6, and overlap because the step is less than a diameter.
            double at = x + (i - (across - row - 1) / 2.0) * r * 1.55;
            double up = y - row * r * .95 + i % 2 * 5;
            k.Form(Oval(at, up, r), Gold, 7, 5, 3).Stroke(Oval(at, up, r * .5), 4, Dark(Gold));
        }
    }

    static void Wheel(Ink k, double x, double y, double r, string rim)
    {
        k.Form(Oval(x, y, r), rim, 9, 7, 3).Form(Oval(x, y, r * .66), Dark(rim), 6, 0, 0);
        // Three lines through the centre give six spokes, and the hub drawn afterwards covers
        // their crossing.
        for (int i = 0; i < 3; i++)
            k.Stroke(Curve(Place($"0,{F(-r * .6)} 0,{F(r * .6)}", x, y, i * 60 + 20), false), 9, Lit(rim));
        k.Form(Oval(x, y, r * .24), Brass, 6, 3, 0);
    }

    static void Crate(Ink k)
    {
        Heap(k, 240, 168, 7, 3, 25);
        k.Form(Curve("112,172! 368,172! 356,336! 124,336!"), Wood, 10, 14, 6, StrokeS("M100 228H380M100 282H380", 6, Dark(Wood)));
        foreach (double x in new[] { 118.0, 320 })
            k.Form(Box(x, 166, 42, 174, 8), Oak, 9, 7, 3);
        k.Form(Box(100, 160, 280, 34, 9), Oak, 9, 7, 4);
    }

    static void Cart(Ink k)
    {
        k.Wire("M352 236L446 196", Bark, 16, 6);
        Heap(k, 214, 140, 9, 4, 25);
        k.Form(Curve("56,142! 372,142! 340,262! 92,262!"), Wood, 10, 14, 6, StrokeS("M50 182H380M50 222H380", 6, Dark(Wood)));
        k.Form(Box(44, 130, 340, 32, 9), Oak, 9, 7, 4);
        Wheel(k, 214, 268, 70, Bark);
    }

    static void Train(Ink k)
    {
        // The wagon, then the engine in front of it.
        Heap(k, 124, 158, 7, 3, 24);
        k.Form(Curve("22,160! 228,160! 216,280! 34,280!"), Blue, 10, 13, 6, StrokeS("M20 200H240", 7, Gold)).Wire("M222 272H272", Iron, 12, 6);
        k.Form(Curve("388,150! 378,72! 424,72! 414,150!"), Dusk, 9, 7, 3).Form(Box(370, 56, 62, 26, 8), Gold, 8, 5, 3);
        k.Form(Box(316, 142, 138, 116, 40), Red, 10, 14, 7, StrokeS("M372 130V270", 9, Gold));
        k.Form(Curve("256,94! 340,94! 340,280! 256,280!"), Red, 10, 12, 6).Form(Box(274, 122, 48, 54, 9), "#BFEFFF", 8, 6, 0).Form(Box(242, 74, 112, 30, 10), Dusk, 9, 7, 4);
        k.Form(Oval(446, 196, 18), "#FFE27A", 8, 4, 0).Form(Curve("240,256! 456,256! 474,300! 240,300!"), Dusk, 9, 8, 4);
        // Each centre is raised by the wheel's own radius, so wheels of different sizes all touch
        // y 338: radius 34 sits at y 304 and radius 28 at y 310.
        foreach (var (x, r) in new[] { (74.0, 34.0), (178, 34), (286, 38), (366, 38), (436, 28) })
            Wheel(k, x, 338 - r, r, Iron);
    }

    static void Treasury(Ink k)
    {
        k.Form(Curve("44,336! 44,150! 436,150! 436,336!"), "#D9CDE6", 10, 12, 5);
        k.Form("M142 340V236A98 98 0 0 1 338 236V340Z", Night, 9, 0, 0);
        foreach (double x in new[] { 62.0, 366 })
            k.Form(Box(x, 146, 52, 176, 10), Cream, 9, 9, 5, StrokeS($"M{x + 20} 150V330", 6, Dark(Cream))).Form(Box(x - 10, 308, 72, 32, 8), Gold, 9, 6, 3);
        k.Form(Curve("22,150! 240,28! 458,150!"), Violet, 10, 14, 7).Form(Box(18, 130, 444, 36, 10), Gold, 9, 8, 4).Gem(240, 98, 26, Glow, 8);
        // The bottom row spans centres from about x 104 to 376, wider than the doorway of 142 to
        // 338, so the coins must follow the walls and pillars.
        Heap(k, 240, 322, 8, 5, 25);
        k.Gem(196, 252, 18, Red, 6).Gem(282, 276, 19, Green, 6);
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>The picture of the workshop in which the player crafts items.</summary>
static class Workshop
{
    public static void Draw(string dir)
    {
        Save(
            dir,
            "anvil",
            560,
            320,
            k =>
            {
                k.Form(Curve("150,236! 410,236! 452,306! 108,306!"), Dusk, 11, 14, 6);
                k.Form(Curve("196,120! 372,120! 350,176 376,246! 184,246! 214,176"), Dusk, 11, 16, 0);
                // The anvil, with its horn on the left.
                k.Form(Curve("150,24! 524,24! 524,92! 420,92! 388,136! 186,136! 150,98 84,74 16,34! 84,30"), Iron, 12, 18, 8);
                k.Form(Box(150, 14, 380, 34, 10), Steel, 9, 7, 4);
            }
        );
        Save(dir, "room", 960, 760, Room);
        // The hammer, with its pivot at the lower end.
        Save(
            dir,
            "hammer",
            320,
            400,
            k =>
            {
                k.Form(Box(138, 96, 44, 292, 18), Wood, 10, 9, 4).Form(Box(132, 316, 56, 66, 16), Red, 9, 8, 4);
                k.Form(Curve("30,30! 236,30! 292,62 300,96! 236,128! 30,128!"), Iron, 12, 16, 7).Form(Box(14, 18, 52, 122, 12), Steel, 10, 9, 5).Form(Box(126, 22, 68, 114, 10), Gold, 9, 9, 4);
            }
        );
    }

    /// <summary>
    /// Draws a wooden wall with a shelf, and a floor for the anvil. There is space for recipes above the shelf.
    /// </summary>
    static void Room(Ink k)
    {
        const string Wall = "#8C6B5C";
        const string Floor = "#5F4650";
        const string Seams = "#6E5149";
        var seams = string.Concat(Enumerable.Range(1, 8).Select(static i => $"M{i * 107} 0V560"));
        k.Form(
            Box(8, 8, 944, 744, 44),
            Wall,
            14,
            0,
            0,
            StrokeS(seams, 6, Seams) + FlatS(Box(0, 560, 960, 200, 0), Floor) + StrokeS("M0 560H960", 12) + StrokeS("M0 640H960M0 706H960M260 560V640M620 640V706M420 706V760", 5, "#4C3742")
        );
        // The objects on the shelf, from left to right.
        k.Form(Box(120, 372, 92, 74, 10), Wood, 9, 9, 4, StrokeS("M120 409H212", 6));
        k.Form(Curve("250,446! 250,388 268,372 268,350! 300,350! 300,372 318,388 318,446!"), "#5FC7B8", 9, 9, 5).Form(Box(262, 334, 44, 22, 7), Gold, 8, 5, 3);
        k.Form(Poly(400, 404, 44, 8, 22), Steel, 9, 9, 4).Form(Oval(400, 404, 16), Dusk, 8, 0, 0);
        k.Form(Box(560, 366, 28, 80, 6), Red, 8, 6, 3).Form(Box(590, 354, 32, 92, 6), "#4F8AD8", 8, 6, 3).Form(Box(624, 372, 26, 74, 6), Gold, 8, 6, 3);
        k.Form(Box(708, 396, 116, 50, 12), Iron, 9, 9, 4).Form(Box(742, 378, 48, 24, 8), Steel, 8, 6, 3);
        k.Form(Box(140, 462, 26, 52, 8), Wood, 9, 7, 3).Form(Box(794, 462, 26, 52, 8), Wood, 9, 7, 3).Form(Box(76, 444, 808, 32, 12), Wood, 11, 9, 5);
    }
}

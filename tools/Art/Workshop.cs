using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>With what things are made from recipes.</summary>
static class Workshop
{
    public static void Draw(string dir)
    {
        Save(dir, "anvil", 560, 320, k =>
        {
            k.Form(Curve("150,236! 410,236! 452,306! 108,306!"), Dusk, 11, 14, 6);
            k.Form(Curve("196,120! 372,120! 350,176 376,246! 184,246! 214,176"), Dusk, 11, 16, 0);
            // The horn on the left, the square end on the right.
            k.Form(Curve("150,24! 524,24! 524,92! 420,92! 388,136! 186,136! 150,98 84,74 16,34! 84,30"), Iron, 12, 18, 8);
            k.Form(Box(150, 14, 380, 34, 10), Steel, 9, 7, 4);
        });
        // Held at its lower end.
        Save(dir, "hammer", 320, 400, k =>
        {
            k.Form(Box(138, 96, 44, 292, 18), Wood, 10, 9, 4).Form(Box(132, 316, 56, 66, 16), Red, 9, 8, 4);
            k.Form(Curve("30,30! 236,30! 292,62 300,96! 236,128! 30,128!"), Iron, 12, 16, 7).Form(Box(14, 18, 52, 122, 12), Steel, 10, 9, 5).Form(Box(126, 22, 68, 114, 10), Gold, 9, 9, 4);
        });
    }
}

/*
 * Draws the symbols of the campaign map and saves them into one folder, with no state kept between
 * drawings. Draw hands Shapes.Save a page size and a callback that paints on an Ink, and the three
 * round nodes share the local function Node. Later shapes cover earlier ones, so the order of
 * calls decides what lies in front. A slot names its parent by text, not by nesting, so a child
 * can be painted before its parent, and an End must close what was opened.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the symbols of the campaign map. Nodes are 200 x 200, and the stage number is shown at 100,96.
/// </summary>
static class Map
{
    public static void Draw(string dir)
    {
        // The optional top callback adds a symbol over the finished face. It runs after the Node
        // slot is closed, so it has to open and close a slot of its own.
        void Node(string name, string c, string rim, Action<Ink>? top = null) =>
            Shapes.Save(
                dir,
                name,
                200,
                200,
                k =>
                {
                    k.Slot("Node", 100, 110);
                    // The shading oval reaches down to y 156 while the face ends at y 141, so the
                    // drawing relies on Form to cut inner shapes at its outline.
                    k.Drum(100, 98, 84, 62, 24, Dark(rim), 10)
                        .Form(Oval(100, 98, 84, 62), rim, 10, 8, 5)
                        .Form(Oval(100, 96, 64, 45), c, 8, 0, 0, FlatS(Oval(100, 112, 66, 44), Dark(c), .55))
                        .Stroke("M56 80Q70 62 98 60", 6, Lit(c));
                    k.End();
                    top?.Invoke(k);
                }
            );
        Node("node-open", "#3F9DF6", Cream);
        Node("node-done", "#6BCB4A", Gold, k => k.Slot("Tick", 100, 92, "Node").Wire("M72 92L92 112L130 70", White, 14, 7).End());
        Node(
            "node-locked",
            "#8A82A0",
            "#B9B0CC",
            k =>
            {
                // The shackle comes before the case because its ends at y 84 must vanish behind
                // the case, which starts at y 78.
                k.Slot("Lock", 100, 96, "Node")
                    .Wire("M82 84V66A18 18 0 0 1 118 66V84", Steel, 9, 6)
                    .Form(Box(68, 78, 64, 48, 11), Gold, 8, 7, 4)
                    .Flat(Oval(100, 98, 7), Line)
                    .Stroke("M100 100V110", 6)
                    .End();
            }
        );
        Shapes.Save(
            dir,
            "node-current",
            240,
            240,
            k =>
            { // larger, with a ring of light that the game can animate
                // Painted before its parent Node so that it shines from behind. It spans x 4 to
                // 236 and y 58 to 234, which nearly fills the page of 240.
                k.Slot("Halo", 120, 146, "Node").Flat(Oval(120, 146, 116, 88), "#FFE27A", .45).End();
                k.Slot("Node", 120, 150)
                    .Drum(120, 136, 94, 70, 26, Dark(Gold), 10)
                    .Form(Oval(120, 136, 94, 70), Gold, 10, 9, 6)
                    .Form(Oval(120, 134, 72, 51), "#F0564A", 8, 0, 0, FlatS(Oval(120, 152, 74, 50), Dark("#F0564A"), .55))
                    .Stroke("M70 116Q88 94 118 92", 7, Lit("#F0564A"))
                    .End();
            }
        );
        Shapes.Save(
            dir,
            "node-boss",
            240,
            240,
            k =>
            {
                k.Slot("Node", 120, 150);
                // The factor m mirrors one horn to both sides of x 120: its first point lands at x
                // 60 or 180. The horns precede the drum, which hides their roots.
                foreach (int m in new[] { -1, 1 })
                    k.Form(Curve(Place("60,-16! 104,-32 108,-84! 84,-60 50,-54 34,-40!", 120, 122, 0, m, 1)), Cream, 10, 8, 0);
                k.Drum(120, 136, 94, 70, 26, "#7A1E34", 10).Form(Oval(120, 136, 94, 70), "#C23A3A", 10, 9, 6).Form(Oval(120, 134, 72, 51), "#4A2A5A", 8, 0, 0).End();
                k.Slot("Skull", 120, 126, "Node")
                    .Form(Curve("120,74 162,84 176,120 160,146! 152,174! 88,174! 80,146! 64,120 78,84"), Cream, 9, 9, 0)
                    .Form(Curve("84,112! 112,124! 106,142 90,138!"), Red, 6, 0, 0)
                    .Form(Curve("156,112! 128,124! 134,142 150,138!"), Red, 6, 0, 0)
                    .Flat(Curve("120,142! 127,152! 113,152!"), Line)
                    .Stroke("M106 162V174M120 162V174M134 162V174", 6)
                    .End();
            }
        );
        Shapes.Save(
            dir,
            "marker",
            140,
            170,
            k =>
                k.Slot("Marker", 70, 160)
                    .Form(Curve("70,12 118,32 128,78 104,118 70,160! 36,118 12,78 22,32"), "#F0564A", 11, 11, 6)
                    .Form(Oval(70, 70, 31), White, 8, 5, 0)
                    .Form(Star(70, 71, 21, 5, .52), Gold, 6, 0, 0)
                    .End()
        );
        Shapes.Save(
            dir,
            "flag",
            180,
            240,
            k =>
            {
                k.Slot("Pole", 40, 224).Form(Oval(40, 216, 30, 11), "#9A7A58", 7, 3, 0).Form(Box(32, 20, 17, 198, 6), Wood, 9, 5, 3).Form(Oval(40, 18, 14), Gold, 8, 4, 3).End();
                // The cloth starts at x 48, one unit inside the pole's right edge at x 49, so no
                // gap shows.
                k.Slot("Flag", 48, 80, "Pole")
                    .Form(Curve("48,36! 84,24 120,46 168,34! 148,74! 168,118! 122,128 86,108 48,120!"), Red, 10, 10, 6)
                    .Form(Curve("76,96! 70,62! 88,74! 100,54! 112,76! 128,66! 122,100! 98,96"), Gold, 7, 4, 0)
                    .End();
            }
        );
        foreach (var (n, c) in new[] { ("path-dot", "#FFF1D4"), ("path-dot-done", Gold) })
            Shapes.Save(dir, n, 60, 50, k => k.Slot("Dot", 30, 25).Form(Oval(30, 25, 23, 17), c, 6, 4, 0).End());
    }
}

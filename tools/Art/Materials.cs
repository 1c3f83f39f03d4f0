/*
 * Holds the pictures of the crafting materials as a table of names and drawing callbacks.
 * Items.Draw joins this table with the others, and saves an entry under its name on a page of 256
 * x 256, so the callbacks run only then. A callback gets a fresh view of the page through its Ink
 * and paints from back to front. Edge and Fine come from Items and keep the line widths equal
 * across the tables.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Items;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of the crafting materials.</summary>
static class Materials
{
    /// <summary>
    /// The name becomes the name of the saved drawing, so it must stay unique among the tables that
    /// Items.Draw joins, and changing it changes the output.
    /// </summary>
    public static readonly (string Name, Action<Ink> Draw)[] All =
    [
        (
            "601-gear",
            k =>
            {
                // Eight teeth of four points give one closed outline of 32 points. The height is
                // negated because y grows downwards, so a tooth points up before it is turned. The
                // turns are 45 degrees apart and start at 12, so the second tooth stands at 57
                // degrees. The points must run from the left foot over the tip to the right foot,
                // or the outline would cross itself.
                var teeth = string.Join(
                    " ",
                    Enumerable.Range(0, 8).SelectMany(i => new[] { (-19.0, 84.0), (-14, 112), (14, 112), (19, 84) }.Select(t => Place($"{F(t.Item1)},{F(-t.Item2)}!", 128, 128, i * 45 + 12)))
                );
                k.Form(Curve(teeth), "#9FB0CC", Edge, 15, 6).Stroke(Oval(128, 128, 62), 7, "#75829F").Form(Oval(128, 128, 40), Brass, 9, 8, 4).Form(Oval(128, 128, 17), "#4A3A5E", 8, 0, 0);
            }
        ),
        (
            "602-wood",
            k =>
            {
                k.Form(Curve("66,134! 186,28! 206,34 232,66 230,90! 122,204!"), "#A8673A", Edge, 16, 6, StrokeS("M104 130L196 46M128 160L214 78M140 118L164 96", Fine, "#7A4630"));
                k.Form(Curve("150,70! 140,34! 162,28! 176,48!"), "#A8673A", 9, 5, 3).Form(Curve("146,36 126,34 118,14 142,14 156,24"), Green, 7, 5, 3);
                // The cut end comes last, as it has to cover the lower left end of the trunk. Its
                // rings share the centre 86,172.
                k.Form(Oval(86, 172, 62, 60), "#F0C07A", Edge, 10, 0).Stroke(Oval(86, 172, 40, 38), Fine, "#B87A40").Stroke(Oval(86, 172, 19, 18), Fine, "#B87A40").Flat(Oval(86, 172, 5), "#B87A40");
            }
        ),
        (
            "603-chain",
            k =>
            {
                // Draws a link face on when flat is true, otherwise edge on. A face-on link has a
                // radius of 25 and a stroke of 34, which leaves a hole 8 units in radius. An
                // edge-on link has a radius of 7 and a stroke of 30, so the hole closes and a
                // solid bar remains.
                void Link(double x, double y, bool flat)
                {
                    var d = flat ? Limb(x - 17, y + 17, 25, x + 17, y - 17, 25) : Limb(x - 22, y + 22, 7, x + 22, y - 22, 7);
                    // The same path is stroked twice, and what the narrower stroke leaves
                    // uncovered becomes the outline: (34 - 17) / 2 = 8.5 units, and also (30 - 13)
                    // / 2 = 8.5, so both kinds of link match.
                    k.Stroke(d, flat ? 34 : 30).Stroke(d, flat ? 17 : 13, "#9FB0CC");
                    if (flat)
                        k.Stroke($"M{F(x - 30)} {F(y - 2)}L{F(x - 2)} {F(y - 30)}", 6, "#E4EEFA").Stroke($"M{F(x + 32)} {F(y + 4)}L{F(x + 4)} {F(y + 32)}", 6, "#6F7E9E");
                }
                Link(54, 202, true);
                Link(202, 54, true);
                Link(128, 128, true);
                // The edge-on links sit halfway between two face-on ones, as 91,165 is the middle
                // of 54,202 and 128,128. They come last so that they lie over the ends they join.
                Link(91, 165, false);
                Link(165, 91, false);
            }
        ),
        (
            "604-iron",
            k =>
            {
                // The order builds the pile: the last ingot spans y 30 to about 127 and overlaps
                // the first, which starts at y 92, so it rests on top.
                Ingot(k, 92, 92);
                Ingot(k, 10, 134);
                Ingot(k, 44, 30);
            }
        ),
        (
            "605-battery",
            k =>
            {
                // Moving to the centre with a turn of 16 and then back by the same distance tilts
                // the battery around 128,128, while the shapes inside keep plain page coordinates.
                // The two calls open two levels, hence the two End calls after the bolt.
                k.At(128, 128, 16)
                    .At(-128, -128)
                    .Form(Box(102, 14, 52, 34, 8), Steel, 9, 6, 3)
                    .Form(
                        Box(66, 38, 124, 202, 22),
                        "#4A4470",
                        Edge,
                        14,
                        5,
                        FlatS("M60 96H200V250H60Z", "#5FCB45") + FlatS("M164 96H200V250H164Z", "#3A9A48") + FlatS("M78 96H92V240H78Z", "#A8F07A") + StrokeS("M60 96H200", 7)
                    );
                k.Form(Curve("142,112! 92,172! 122,172! 112,224! 166,156! 134,156!"), "#FFE27A", 8, 0, 0).Stroke("M114 68H142M128 54V82", 9, Cream).End().End();
            }
        ),
        (
            "606-thread",
            k =>
            {
                // The wound thread runs from y 66 to 192 and the two discs are painted over its
                // ends, the upper one down to y 70 and the lower one from y 188.
                k.Form(
                    Curve("70,66! 186,66! 176,128 186,192! 70,192! 80,128"),
                    Coral,
                    Edge,
                    14,
                    0,
                    StrokeS("M60 86L196 78M60 106L196 98M60 126L196 118M60 146L196 138M60 166L196 158M60 186L196 178", Fine, "#B03050") + StrokeS("M92 70V186", 8, "#FF9A8A", .7)
                );
                k.Form(Box(50, 30, 156, 40, 16), "#E0A860", Edge, 9, 4).Form(Box(50, 188, 156, 40, 16), "#E0A860", Edge, 9, 4).Flat(Oval(128, 42, 16, 5), Bark);
                // The loose thread uses one path twice, 14 and 5 wide, which leaves 4.5 units of
                // outline on both sides. Keep the two paths equal.
                k.Stroke("M176 170Q228 182 226 132Q224 104 204 92", 14)
                    .Stroke("M176 170Q228 182 226 132Q224 104 204 92", 5, Coral)
                    .Form(Curve("194,74! 208,66 220,78! 240,222!"), Steel, 7, 4, 0)
                    .Flat(Oval(208, 84, 3, 7), Line);
            }
        ),
        (
            "607-magnet",
            k =>
            {
                k.At(128, 128, 28).At(-128, -128);
                // The arcs must fit the arms: the outer radius of 94 is half of 222 - 34, and the
                // inner radius of 36 is half of 164 - 92.
                k.Form("M34 54H92V136A36 36 0 0 0 164 136V54H222V136A94 94 0 0 1 34 136Z", Coral, Edge, 13, 6, StrokeS("M50 100V136A78 78 0 0 0 74 192", 9, "#FFA898"));
                k.Form(Box(32, 38, 62, 50, 6), Steel, Edge, 9, 4).Form(Box(162, 38, 62, 50, 6), Steel, Edge, 9, 4).End().End();
                // These sparks follow the two End calls, so they are in page coordinates and do
                // not turn with the magnet.
                foreach (var d in new[] { "M62 40L48 20L66 22L56 4", "M224 116L242 104L236 124L252 116" })
                    k.Stroke(d, 13).Stroke(d, 5, "#FFE27A");
            }
        ),
        (
            "608-fuel",
            k =>
            {
                // Cap and handle come before the can, whose top edge at y 56 hides the handle's
                // ends at y 64.
                k.Form(Curve("160,46! 192,12! 222,34! 204,76!"), Dusk, Edge, 8, 3).Wire("M70 64V34Q70 24 80 24H128Q138 24 138 34V64", Coral, 15, 7);
                k.Form(Curve("46,56! 164,56! 212,96! 212,236! 46,236! 40,228! 40,62!"), Coral, Edge, 16, 6, StrokeS("M62 82L88 108M190 108L170 120M62 216L84 198M190 216L170 198", 8, "#A82E48"));
                k.Form(Curve("126,92! 152,132 166,156 160,186 126,200 92,186 86,156 100,132"), "#FFC93C", 9, 9, 0, FlatS(Oval(108, 160, 8, 14), "#FFF1C9"));
            }
        ),
        (
            "609-circuit-board",
            k =>
            {
                k.Form(Box(22, 22, 212, 212, 22), "#3AA868", Edge, 13, 6);
                // The tracks begin at 78 or 178, inside the chip that covers 74 to 182, so their
                // starts disappear when the chip is painted over them.
                var lines = "M98 78V46H56M128 78V40M158 78V46H200M98 178V210H56M128 178V216M158 178V210H200M78 98H46M78 128H40M78 158H46M178 98H210M178 128H216M178 158H210";
                k.Stroke(lines, 8, "#FFE27A");
                foreach (var (x, y) in new[] { (54.0, 46.0), (202, 46), (54, 210), (202, 210), (44, 128), (212, 128) })
                    k.Form(Oval(x, y, 8), Gold, 5, 0, 0);
                k.Form(Box(74, 74, 108, 108, 14), "#4A4470", Edge, 10, 5).Form(Box(100, 100, 56, 56, 8), Glow, 8, 7, 0, FlatS("M100 130L130 100H100Z", White, .8));
            }
        ),
        (
            "610-crystal-cluster",
            k =>
            {
                // The point x,y is the middle of the foot, w is half the width and h the height up
                // to the tip. The dark and light faces reach out to 1.3 times w, past the outline,
                // and meet at the tip, so both scale with the shard.
                void Shard(double x, double y, double turn, double w, double h, string c) =>
                    k.Form(
                        Curve(Place($"{F(-w)},0! {F(-w)},{F(-h * .72)}! 0,{F(-h)}! {F(w)},{F(-h * .66)}! {F(w)},0!", x, y, turn)),
                        c,
                        Edge,
                        0,
                        0,
                        FlatS(Curve(Place($"{F(w * .2)},6! 0,{F(-h)}! {F(w * 1.3)},{F(-h * .7)}! {F(w * 1.3)},6!", x, y, turn)), Dark(c))
                            + FlatS(Curve(Place($"{F(-w * 1.3)},6! {F(-w * 1.3)},{F(-h * .74)}! 0,{F(-h)}! {F(-w * .45)},6!", x, y, turn)), Lit(Lit(c)))
                    );
                // The shards go from the outer ones to the tall middle one, which stands in front.
                // The rock comes after them and covers their feet.
                Shard(70, 206, -34, 22, 118, "#5CC8FF");
                Shard(190, 206, 34, 22, 124, "#C87AFF");
                Shard(100, 212, -13, 26, 172, "#B46AF8");
                Shard(166, 212, 16, 24, 150, "#6AD8FF");
                Shard(130, 220, 2, 27, 206, "#D890FF");
                k.Form(Curve("30,232! 46,204 78,196 100,208! 128,192 156,210! 182,194 212,206 228,232! 128,244"), "#6F6A98", Edge, 9, 4).Spark(222, 56, 18).Spark(34, 82, 14);
            }
        ),
        (
            "611-phoenix-feather",
            k =>
            {
                k.Form(
                    Curve("50,222 34,184 44,140! 60,150! 60,112 96,66! 106,82! 126,44 178,18 232,14! 246,66 224,116! 208,108! 206,142 168,176! 156,162! 146,196 98,222 62,228"),
                    "#F0582E",
                    Edge,
                    13,
                    5,
                    FlatS(Curve("60,210 62,150 112,86 172,40 222,26 226,72 186,134 124,186"), Fire)
                        + FlatS(Curve("74,196 86,146 128,96 180,54 210,42 206,84 168,130 116,172"), "#FFC93C")
                        + StrokeS("M78 176Q78 142 94 124M104 146Q106 112 122 94M132 116Q136 86 152 70M92 182Q126 180 144 166M120 152Q154 150 170 136M148 122Q178 118 192 104", 5, "#E8702A")
                );
                // The shaft has to follow the vane to stay visible. Its strokes of 17 and 6 leave
                // an outline of 5.5 units on both sides.
                k.Stroke("M20 240Q78 146 178 64", 17).Stroke("M20 240Q78 146 178 64", 6, Cream).Form(Oval(192, 58, 23), Coral, 8, 5, 0).Form(Oval(192, 58, 10), "#FFF1A8", 5, 0, 0);
            }
        ),
        (
            "612-star-fragment",
            k =>
            {
                // The three stars share turn and ratio, so their points stay parallel, while the
                // centres move from 120,134 to 108,120 and put the brightest part towards the
                // upper left.
                k.Form(Star(120, 134, 112, 5, .54, -10), "#FFC93C", 11, 16, 0, FlatS(Star(114, 126, 76, 5, .54, -10), "#FFE27A") + FlatS(Star(108, 120, 42, 5, .54, -10), "#FFF8D8"));
                k.Form(Curve("196,30! 236,40! 228,76! 200,70!"), "#FFE27A", 8, 6, 0).Stroke("M150 62L134 96L156 112L142 134", 7, "#D8862A").Spark(40, 48, 20).Spark(222, 206, 16);
            }
        ),
    ];

    /// <summary>
    /// Draws one ingot whose box starts at x,y and measures 154 x 96.8 after scaling.
    /// </summary>
    static void Ingot(Ink k, double x, double y)
    {
        // Scales by 1.1 before moving: with x and y at 92, the point 140,62 becomes 246,160.2.
        string P(string points) => Curve(Place(points, x, y, 0, 1.1));
        // The outline is filled with the front colour, then the top and the right side are laid
        // over it. These faces repeat the corners of the outline and share 98,44 and 122,18, so a
        // corner that moves must be changed in each place.
        k.Form(
            P("36,0! 122,18! 140,62! 94,88! 0,64! 14,24!"),
            "#B9C8E0",
            Edge,
            0,
            0,
            FlatS(P("36,0! 122,18! 98,44! 14,24!"), "#F2F7FF") + FlatS(P("98,44! 122,18! 140,62! 94,88!"), "#7F8EB0") + StrokeS(P("24,40! 84,54! 82,68! 18,52!"), 5, "#8796B4")
        );
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Items;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of a medal for each class of heroes, and a badge for equipped items. They must be distinguishable at a
/// size of 30 pixels.
/// </summary>
static class Classes
{
    public static void Draw(string dir)
    {
        foreach (var (name, field, draw) in All)
            Shapes.Save(
                dir,
                name,
                Page,
                Page,
                k =>
                {
                    k.Form(Oval(128, 128, 116), Gold, 14, 0, 7).Form(Oval(128, 128, 92), field, 11, 12, 0);
                    draw(k);
                }
            );
    }

    static readonly (string Name, string Field, Action<Ink> Draw)[] All =
    [
        (
            "assault",
            "#4F9A48",
            k =>
            {
                foreach (double x in new[] { 76.0, 128, 180 })
                    k.Form(Curve(Place("-19,60! -19,-18 0,-62 19,-18 19,60!", x, x == 128 ? 122 : 132)), "#F0A050", Edge, 7, 4)
                        .Form(Curve(Place("-20,2! 20,2! 20,62! -20,62!", x, x == 128 ? 122 : 132)), "#FFD860", Edge, 7, 4);
            }
        ),
        (
            "spy",
            "#6A5AA8",
            k =>
            {
                k.Form(Curve(Twin("128,110! 78,118! 82,178 104,206 128,212")), "#FFD0A0", Edge, 8, 3);
                k.Form(Curve(Twin("128,60 104,46 82,62 74,116! 128,126!")), "#4A4470", Edge, 9, 5)
                    .Form(Curve(Twin("128,112 78,104! 34,122 128,144")), "#5A5488", Edge, 6, 4)
                    .Stroke("M82 100Q128 112 174 100", 11, Coral);
                k.Form(Curve(Twin("128,146! 112,142! 70,142! 76,172 96,180 116,166!")), Line, 4, 0, 0).Stroke("M88 152L100 166M146 152L158 166", 7, "#9FD8FF");
            }
        ),
        (
            "engineer",
            "#E8803A",
            k =>
                k.At(128, 128, 45)
                    .At(-128, -128)
                    .Form(Curve(Twin("128,214 104,206 108,186! 112,116! 84,92 86,52 106,36! 108,76! 128,86!")), "#DCE6F6", Edge, 9, 4)
                    .Flat(Oval(128, 194, 8), Line)
                    .End()
                    .End()
        ),
        (
            "knight",
            "#3F76D8",
            k =>
            {
                k.Form(Curve("124,66! 126,30 176,24 190,62! 166,58 150,78!"), Coral, 9, 6, 3);
                k.Form(Curve(Twin("128,60 84,70 70,116 76,176! 128,206!")), Steel, Edge, 11, 5)
                    .Form(Curve(Twin("128,112! 70,108! 72,128! 118,134! 118,206! 128,206!")), Line, 0, 0, 0)
                    .Stroke("M92 156V172M164 156V172", 9);
            }
        ),
        (
            "archer",
            "#3AA890",
            k =>
            {
                k.Stroke("M74 52L204 182", 5, Cream).Wire("M74 52Q186 56 204 182", "#D88A4A", 13, 7);
                k.Stroke("M70 186L176 80", 20)
                    .Stroke("M70 186L176 80", 8, Cream)
                    .Form(Curve("196,60! 186,104! 152,70!"), Steel, 8, 5, 0)
                    .Form(Curve("90,146! 62,158! 54,202! 98,194! 110,166!"), Coral, 8, 5, 3);
            }
        ),
        (
            "magic",
            "#8A4FD8",
            k =>
            {
                k.Form(Curve("150,36! 106,60 80,164! 128,176 178,164! 166,112 142,82"), "#4A6AE0", Edge, 9, 5)
                    .Form(Curve("38,172! 84,152 172,152 218,172! 172,204 84,204"), "#4A6AE0", Edge, 9, 5)
                    .Stroke("M84 152Q128 166 174 152", 14, Gold);
                k.Form(Star(128, 116, 25, 5, .5), "#FFE27A", 7, 0, 0);
            }
        ),
        (
            "sniper",
            "#D8485A",
            k =>
            {
                const string cross = "M128 44V92M128 164V212M44 128H92M164 128H212";
                k.Stroke(Oval(128, 128, 54), 30).Stroke(cross, 30).Stroke(Oval(128, 128, 54), 13, Cream).Stroke(cross, 13, Cream).Form(Oval(128, 128, 14), "#FFE27A", 8, 0, 0);
            }
        ),
        ("carried", "#4757A8", k => k.Form(Curve(Twin("128,136! 84,142 58,172 60,206! 128,228!")), Cream, Edge, 9, 0).Form(Oval(128, 98, 42), Cream, Edge, 9, 0)),
    ];
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Items;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of the artifacts: lucky charms and jewels.</summary>
static class Artifacts
{
    const string Silver = "#D4DEF0";

    public static readonly (string Name, Action<Ink> Draw)[] All =
    [
        (
            "401-lucky-clover",
            k =>
            {
                k.Wire("M130 132Q138 196 176 236", "#4FA83A", 10, 6);
                foreach (double turn in new[] { 135.0, -135, 45, -45 })
                    k.Form(
                        Curve(Place("0,8! -34,-22 -56,-62 -36,-94 -12,-98 0,-78! 12,-98 36,-94 56,-62 34,-22", 128, 118, turn)),
                        "#5FCB45",
                        Edge,
                        11,
                        5,
                        StrokeS($"M128 118L{F(128 + Math.Sin(turn * Math.PI / 180) * 62)} {F(118 - Math.Cos(turn * Math.PI / 180) * 62)}", 7, "#A8F07A")
                    );
                k.Form(Oval(172, 66, 10, 13), "#D8F8FF", 6, 4, 0);
            }
        ),
        (
            "402-guardian-eye",
            k =>
            {
                k.Wire("M128 40Q96 4 60 14M128 40Q160 4 196 14", Gold, 7, 5);
                foreach (var (x, turn) in new[] { (86.0, 20.0), (128, 0), (170, -20) })
                    k.Form(Curve(Place("0,-10! 15,18 0,44 -15,18", x, x == 128 ? 216 : 206, turn)), Gold, 8, 5, 3);
                k.Form(Oval(128, 124, 92), Gold, Edge, 14, 6)
                    .Form(Oval(128, 124, 74), "#2F62E0", 9, 12, 5)
                    .Form(Oval(128, 124, 48), White, 0, 0, 0)
                    .Form(Oval(128, 124, 34), "#5CC8FF", 0, 0, 0)
                    .Flat(Oval(128, 124, 18), Line);
                k.Gleam(92, 84, 16, 9).Flat(Oval(121, 117, 6), White);
            }
        ),
        (
            "403-tide-gem",
            k =>
            {
                k.Form(Curve(Twin("128,22! 74,64 38,116 40,162 72,212 128,230")), Gold, Edge, 13, 6);
                k.Form(
                    Curve(Twin("128,48! 88,82 60,126 62,160 86,196 128,208")),
                    "#8FEBFF",
                    9,
                    0,
                    0,
                    FlatS(Curve("40,150! 72,122 98,126 112,142! 104,116 138,100 164,122 156,130 144,128! 152,152 186,150 210,132! 210,230! 40,230!"), "#2F8FE8")
                        + FlatS(Curve("40,182! 84,166 122,186 158,180 210,164! 210,230! 40,230!"), "#2F62D0")
                        + StrokeS("M52 146Q84 118 110 140M110 136Q112 106 140 108Q160 112 158 126", 7, White)
                );
                k.Gleam(100, 98, 7, 17, 40);
            }
        ),
        (
            "404-crystal-ball",
            k =>
            {
                k.Form(Curve(Twin("128,184! 68,180! 76,208 44,238! 128,244!")), Gold, Edge, 11, 5).Form(Oval(128, 214, 13), Coral, 7, 5, 0);
                k.Form(
                    Oval(128, 108, 90),
                    "#9A5BE8",
                    Edge,
                    16,
                    0,
                    FlatS(Oval(120, 100, 72), "#B884F8") + FlatS(Oval(112, 90, 50), "#D8B4FF", .7) + StrokeS("M58 140Q100 110 130 138T206 120", 11, "#F0C8FF", .8)
                );
                k.Form(Star(134, 104, 36, 4, .36), "#FFE27A", 8, 0, 0).Gleam(84, 58, 22, 11).Flat(Oval(176, 150, 6), White).Flat(Oval(88, 138, 4), White);
            }
        ),
        (
            "405-proud-pin",
            k =>
            {
                k.Form(Curve("66,18! 128,18! 148,120! 108,120!"), Blue, Edge, 8, 4, StrokeS("M84 10L118 124", 12, Cream))
                    .Form(Curve("190,18! 128,18! 108,120! 148,120!"), Coral, Edge, 8, 4, StrokeS("M172 10L138 124", 12, Cream));
                k.Form(Star(128, 164, 80, 12, .84), Gold, Edge, 12, 6).Form(Oval(128, 164, 50), "#E8963A", 8, 0, 0).Form(Star(128, 164, 40, 5, .5), "#FFF1C9", 8, 6, 0);
            }
        ),
        (
            "406-compass",
            k =>
            {
                k.Form(Oval(128, 30, 20), Gold, 9, 6, 3).Flat(Oval(128, 28, 7), Line);
                k.Form(Oval(128, 138, 98), Gold, Edge, 15, 6).Form(Oval(128, 138, 74), Cream, 9, 11, 0, StrokeS("M128 70V86M128 190V206M60 138H76M180 138H196", 8, "#B98A5A"));
                k.Form(Curve("174,82! 142,150! 116,126!"), Coral, 8, 6, 3).Form(Curve("82,194! 142,150! 116,126!"), Blue, 8, 6, 3).Form(Oval(128, 138, 11), Gold, 7, 4, 0);
            }
        ),
        (
            "407-kings-crown",
            k =>
            {
                k.Form(Curve(Twin("128,92! 70,100! 56,180! 128,196!")), "#B83A4A", Edge, 10, 5);
                k.Form(
                    Curve(Twin("128,40! 98,116! 62,60! 48,72! 20,84! 44,206! 128,222!").Replace("62,60! 48,72! 20,84!", "54,116! 20,78!").Replace("236,84! 208,72! 194,60!", "236,78! 202,116!")),
                    Gold,
                    Edge,
                    15,
                    6
                );
                k.Form(Curve("40,182! 128,200 216,182! 210,218! 128,236 46,218!"), "#FFD860", 9, 7, 4);
                k.Orb(128, 36, 17, Red, 8).Orb(22, 76, 14, "#5CC8FF", 8).Orb(234, 76, 14, "#5CC8FF", 8).Gem(128, 150, 21, Red, 8).Gem(76, 156, 13, Green, 7, 4).Gem(180, 156, 13, Green, 7, 4);
                foreach (double x in new[] { 72.0, 128, 184 })
                    k.Flat(Oval(x, x == 128 ? 218 : 209, 6), Dark(Dark(Gold)));
            }
        ),
        (
            "408-silver-ring",
            k =>
            {
                k.Stroke(Oval(128, 162, 62), 46).Stroke(Oval(128, 162, 62), 27, Silver).Stroke("M76 206A66 66 0 0 0 196 176", 10, Dark(Silver)).Stroke("M74 142A58 58 0 0 1 96 114", 8, White);
                k.Form(Curve(Twin("128,84! 92,88! 84,112! 128,124!")), Silver, 9, 6, 0);
                k.Form(
                        Curve(Twin("128,14! 90,14! 62,48! 128,112!")),
                        "#5CC8FF",
                        Edge,
                        0,
                        0,
                        FlatS("M62 48H194L128 112Z", "#3F9DF0") + FlatS("M100 48L128 112L156 48L128 14Z", "#A8ECFF") + StrokeS("M62 48H194M100 48L128 112L156 48", 5, "#2F6FD8")
                    )
                    .Gleam(98, 32, 9, 5)
                    .Spark(214, 46, 18);
            }
        ),
        (
            "409-greedy-hourglass",
            k =>
            {
                k.Form(
                    Curve(Twin("128,40! 66,40! 68,88 114,120 114,136 68,168 66,216! 128,216!")),
                    "#D8F4FF",
                    Edge,
                    0,
                    0,
                    FlatS(Curve("60,76! 100,66 150,84 200,72! 190,100 138,124 118,124 70,100"), "#FFC93C")
                        + FlatS(Curve("60,224! 70,190 128,164 186,190 196,224!"), "#FFC93C")
                        + FlatS(Curve("128,180 186,196 196,224! 130,224!"), "#E89A2E")
                        + StrokeS("M128 118V180", 8, "#FFC93C")
                        + StrokeS("M82 52V82M82 178V198", 9, White)
                );
                k.Pair("34,38! 52,38! 52,218! 34,218!", Violet, 9, 6, 3);
                k.Form(Box(22, 14, 212, 34, 12), Gold, Edge, 9, 4).Form(Box(22, 208, 212, 34, 12), Gold, Edge, 9, 4).Gem(128, 30, 14, Red, 7).Gem(128, 225, 14, Red, 7);
            }
        ),
    ];
}

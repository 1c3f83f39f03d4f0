using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the projectiles of the bosses. Each has its own slots, so that it can spin or flicker.
/// </summary>
static class Throws
{
    public static void Draw(string dir)
    {
        void One(string name, Action<Ink> draw)
        {
            var k = new Ink(200, 200, "p" + name[..2]);
            draw(k);
            k.Save(dir + name + ".svg");
        }
        One(
            "28-snowball",
            k =>
            {
                k.Slot("Ball", 100, 108); // a snowball with a fish in it
                k.Form(Curve("120,64! 138,34 134,8! 158,22! 186,14! 180,44 148,80!"), "#FF9A4A", 10, 6, 3);
                k.Form(Curve("96,42 138,48 168,82 174,126 146,164 100,182 54,170 24,134 24,88 54,54"), "#C2DDFF", 11, 16, 10).Flat(Oval(70, 92, 12, 8), White).Flat(Oval(52, 116, 7, 5), White).End();
            }
        );
        One(
            "29-bomb",
            k =>
            {
                k.Slot("Ball", 96, 116)
                    .Stroke("M112 54Q120 26 148 30", 20)
                    .Stroke("M112 54Q120 26 148 30", 8, Bone)
                    .Form(Curve("82,40! 122,42! 124,66! 78,64!"), Lead, 10, 6, 3)
                    .Form(Oval(96, 116, 66), Night, 12, 15, 9)
                    .Flat(Oval(74, 102, 12), Bone)
                    .Flat(Oval(118, 102, 12), Bone)
                    .Stroke("M58 84L86 94M134 84L106 94", 8)
                    .End();
                k.Slot("Spark", 152, 30, "Ball")
                    .Form(Curve("152,2! 160,20! 180,14! 170,30! 184,46! 162,44! 152,62! 144,42! 122,44! 136,28! 124,12! 144,18!"), Gold, 9, 0, 0, FlatS(Oval(152, 30, 8), White))
                    .End();
            }
        );
        One(
            "30-lava-ball",
            k =>
            {
                k.Slot("Trail", 100, 116)
                    .Form(
                        Curve("40,110 44,66 62,44! 68,64 90,10! 106,48 126,26! 134,62 150,46! 164,80 164,124 100,180 40,150"),
                        "#FF8A2A",
                        11,
                        9,
                        0,
                        FlatS(Curve("58,120 64,84! 80,90 94,50! 108,84 126,68! 138,96 146,120 100,160"), "#FFE27A")
                    )
                    .End();
                k.Slot("Ball", 102, 122, "Trail")
                    .Form(
                        Curve("60,96! 104,74! 150,94! 160,136! 132,172! 78,174! 44,142!"),
                        "#6E5676",
                        11,
                        13,
                        6,
                        StrokeS("M74 92L90 122L70 146M90 122L128 128L140 160M128 128L146 100", 16) + StrokeS("M74 92L90 122L70 146M90 122L128 128L140 160M128 128L146 100", 8, "#FFB03A")
                    )
                    .End();
            }
        );
        One(
            "33-web",
            k =>
                k.Slot("Ball", 100, 100)
                    .Form(Curve("100,18! 122,46 158,42! 154,78 182,100! 154,122 158,158! 122,154 100,182! 78,154 42,158! 46,122 18,100! 46,78 42,42! 78,46"), "#F4F1FF", 10, 13, 0)
                    .Stroke("M100 30V170M30 100H170M52 52L148 148M148 52L52 148", 6, "#9C92C4")
                    .Stroke("M100 62Q110 78 127 73Q122 90 138 100Q122 110 127 127Q110 122 100 138Q90 122 73 127Q78 110 62 100Q78 90 73 73Q90 78 100 62Z", 6, "#9C92C4")
                    .End()
        );
        One(
            "35-soul",
            k =>
            {
                k.Slot("Trail", 100, 120).Form(DeathKing.Flame(98, 138, 1.16), DeathKing.Soul, 12, 13, 0, FlatS(DeathKing.Flame(98, 150, .7), "#D8FFE8")).End();
                k.Slot("Face", 98, 136, "Trail").Flat(Oval(80, 130, 11, 15), Line).Flat(Oval(116, 130, 11, 15), Line).Flat(Oval(98, 158, 8, 10), Line).End();
            }
        );
    }
}

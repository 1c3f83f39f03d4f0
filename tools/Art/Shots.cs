using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the projectiles. Page size 200 x 200, with the centre at 100,100. They point up, and the game turns
/// them. Bombs and thrown objects stay upright.
/// </summary>
static class Shots
{
    public static void Draw(string dir)
    {
        void Save(string name, Action<Ink> draw, double x = 100, double y = 100) =>
            Shapes.Save(
                dir,
                name,
                200,
                200,
                k =>
                {
                    k.Slot("Shot", x, y);
                    draw(k);
                    k.End();
                }
            );
        void Tail(Ink k, string name, double y, Action draw)
        {
            k.End().Slot(name, 100, y, "Shot");
            draw();
        }

        Save(
            "bullet",
            k => k.Form(Curve("100,40 122,70 122,110! 112,158 100,180! 88,158 78,110! 78,70"), "#FFC02E", 10, 7, 0, FlatS(Box(70, 106, 60, 11, 0), Dark("#FFC02E")) + FlatS(Oval(93, 74, 7, 18), White))
        );
        Save(
            "bullet-piercing",
            k =>
                k.Form(Curve("100,58! 136,120 128,190! 100,160! 72,190! 64,120"), Glow, 9, 0, 0, FlatS(Curve("100,90! 118,130 112,170! 100,150! 88,170! 82,130"), White))
                    .Form(Curve("100,8! 122,66! 116,134! 84,134! 78,66!"), Steel, 9, 8, 4, FlatS(Box(70, 96, 60, 12, 0), Red))
        );
        Save(
            "pellets",
            k =>
            {
                foreach (var (x, y, r) in new[] { (100.0, 42.0, 21.0), (56, 82, 19), (144, 80, 19), (84, 128, 18), (130, 140, 17) })
                    k.Form(Oval(x, y, r), "#FFC02E", 8, 5, 0, FlatS(Oval(x - 5, y - 6, 5), White));
            }
        );
        Save(
            "rocket",
            k =>
            {
                k.Form(Curve("66,96! 38,136! 40,158! 74,142!"), Blue, 9, 6, 3).Form(Curve("134,96! 162,136! 160,158! 126,142!"), Blue, 9, 6, 3);
                k.Form(Curve("100,12 130,50 134,100 126,146! 74,146! 66,100 70,50"), Cream, 10, 10, 0, FlatS(Curve("60,0! 140,0! 140,62! 100,52 60,62!"), Red) + FlatS(Box(50, 124, 100, 12, 0), Red))
                    .Form(Oval(100, 88, 14), Glow, 8, 4, 0);
                Tail(k, "Flame", 146, () => k.Form(Curve("80,150! 120,150! 118,170 100,193! 82,170"), Fire, 8, 0, 0, FlatS(Curve("90,148! 110,148! 108,166 100,180! 92,166"), "#FFE27A")));
            }
        );
        Save(
            "ice",
            k =>
                k.Form(Curve("60,150! 44,112! 64,84! 84,140!"), "#C4F6FF", 8, 4, 0)
                    .Form(Curve("140,150! 156,112! 136,84! 116,140!"), Ice, 8, 6, 0)
                    .Form(Curve("100,10! 132,78! 118,184! 82,184! 68,78!"), Ice, 10, 9, 0, FlatS(Curve("100,10! 100,190! 82,190! 68,78!"), White, .65))
        );
        Save("fire", k => Flame(k, "#FF6A2A", "#FFC02E", "#FFF6C4"));
        Save(
            "plasma",
            k =>
                k.Form(
                    Curve("100,10! 124,46 134,92! 158,84! 130,142! 116,136! 100,192! 84,136! 70,142! 42,84! 66,92! 76,46"),
                    "#8A4FE8",
                    10,
                    0,
                    0,
                    FlatS(Curve("100,30! 116,62 120,106! 100,162! 80,106! 84,62"), "#E07CFF") + FlatS(Curve("100,44! 109,78 100,136! 91,78"), White)
                )
        );
        Save(
            "poison",
            k =>
                k.Form(Curve("100,180 62,160 58,112 82,72 100,20! 118,72 142,112 138,160"), "#7ED03E", 10, 10, 6, FlatS(Oval(84, 136, 9, 12), "#E4FFB0"))
                    .Form(Oval(150, 60, 13), "#7ED03E", 8, 4, 0)
                    .Form(Oval(52, 72, 10), "#7ED03E", 7, 3, 0)
        );
        Save("dragon-fire", k => Flame(k, "#3FAE3C", "#B4EC3A", "#F8FFD0"));
        Save("light", k => k.Form(Star(100, 100, 88, 4, .36, 0, .9), Glow, 10, 0, 0, FlatS(Star(100, 100, 60, 4, .4, 0, .9), "#FFF1A8")).Flat(Oval(100, 100, 20), White));
        Save("bead", k => k.Form(Oval(100, 100, 74), "#C9793F", 13, 18, 10, FlatS(Oval(74, 70, 15, 20), "#FFE0B4")).Form(Oval(100, 108, 17), "#6B3A26", 9, 0, 0));
        Save(
            "arrow",
            k =>
            {
                k.Form(Curve("92,130! 62,154! 62,190! 92,168!"), Red, 8, 5, 3).Form(Curve("108,130! 138,154! 138,190! 108,168!"), Red, 8, 5, 3);
                k.Form(Box(90, 50, 20, 136, 5), Wood, 8, 5, 3).Form(Curve("100,8! 134,68! 110,58! 90,58! 66,68!"), Steel, 9, 7, 4);
            }
        );
        Save(
            "thorn",
            k =>
                k.Form(Curve("100,10! 124,70 132,130 118,172 100,180 82,172 68,130 76,70"), "#8BBF3E", 10, 9, 5, StrokeS("M72 120Q100 134 132 118M70 150Q100 162 130 148", 6, Dark("#8BBF3E")))
                    .Form(Curve("74,104! 44,92! 70,128!"), "#8BBF3E", 8, 3, 0)
                    .Form(Curve("126,104! 156,92! 130,128!"), "#8BBF3E", 8, 3, 0)
        );
        Save(
            "bone",
            k =>
                k.Form(
                        Curve("88,62 72,58 62,42 72,26 90,28 100,40! 110,28 128,26 138,42 128,58 112,62! 114,138! 130,142 138,158 128,174 110,172 100,160! 90,172 72,174 62,158 70,142 86,138!"),
                        "#FFF1C9",
                        10,
                        8,
                        0
                    )
                    .Stroke("M96 78V116", 5, White)
        );
        Save(
            "stone",
            k =>
                k.Form(Curve("56,48! 108,24! 158,54! 174,112! 140,166! 76,172! 28,128! 30,82!"), "#A08FD0", 11, 15, 0, FlatS(Curve("56,48! 108,24! 158,54! 112,78! 60,84!"), Lit("#A08FD0")))
                    .Stroke("M60 84L44 118M112 78L124 116L108 140", 7)
                    .Flat(Oval(84, 130, 12, 8), Dark("#A08FD0"))
        );
        Save(
            "axe",
            k =>
            {
                k.Form(Box(88, 30, 22, 158, 8), Wood, 9, 6, 3);
                k.Form(Curve("74,34! 112,30! 140,20 172,22! 182,58 172,96! 140,90 112,84! 74,82!"), Red, 10, 9, 4, FlatS(Curve("146,10! 196,10! 196,110! 146,110! 156,58"), Steel));
            }
        );
        Save(
            "wrench",
            k =>
                k.Form(Curve("88,184! 86,82! 62,66 56,36 72,14! 84,20! 86,46! 100,56! 114,46! 116,20! 128,14! 144,36 138,66 114,82! 112,184! 100,194"), Steel, 10, 9, 4)
                    .Stroke("M100 96V150", 7, Dark(Steel))
        );
        Save(
            "snowball",
            k =>
                k.Form(
                        Curve("100,30 148,44 172,92 158,146 108,172 56,158 28,112 44,58"),
                        "#F4FAFF",
                        10,
                        15,
                        0,
                        FlatS(Oval(120, 116, 12, 8), "#BCD4F4") + FlatS(Oval(84, 134, 8, 5), "#BCD4F4") + FlatS(Oval(138, 84, 7, 5), "#BCD4F4")
                    )
                    .Form(Oval(34, 38, 11), "#F4FAFF", 7, 3, 0)
                    .Form(Oval(170, 176, 9), "#F4FAFF", 7, 3, 0)
        );
        Save(
            "grenade",
            k =>
            {
                k.Wire("M124 52Q164 56 160 112", Steel, 9, 6).Wire("M70 40A18 18 0 1 1 69 41", Gold, 6, 5);
                k.Form(Box(78, 32, 46, 34, 7), Dusk, 9, 6, 3);
                k.Form(
                    Curve("100,60 146,76 160,122 142,170 100,186 58,170 40,122 54,76"),
                    "#7C9A50",
                    10,
                    14,
                    7,
                    StrokeS("M80 56Q66 120 82 190M120 56Q134 120 118 190M36 104H164M36 142H164", 7, Dark("#7C9A50"))
                );
            }
        );
        Save(
            "bomb-round",
            k =>
            {
                k.Wire("M122 50Q134 18 162 30", Cream, 7, 6).Form(Curve(Place("-22,12! -22,-12! 22,-12! 22,12!", 118, 58, 28)), Iron, 9, 5, 3);
                k.Form(Oval(92, 116, 66), "#4A4668", 11, 14, 7)
                    .Form(Curve("92,88 122,96 128,122 112,136! 110,150! 74,150! 72,136! 56,122 62,96"), Cream, 7, 5, 0)
                    .Flat(Oval(78, 118, 9, 11), Line)
                    .Flat(Oval(106, 118, 9, 11), Line)
                    .Stroke("M86 140V150M98 140V150", 5);
                Tail(k, "Spark", 164, () => k.Form(Star(166, 30, 26, 8, .5), Fire, 7, 0, 0, FlatS(Star(166, 30, 14, 8, .5), "#FFE27A")));
            }
        );
        Save(
            "bomb-air",
            k =>
            {
                k.Form(Curve("58,12! 84,30! 84,76! 50,56!"), Red, 9, 6, 3).Form(Curve("142,12! 116,30! 116,76! 150,56!"), Red, 9, 6, 3).Form(Box(90, 8, 20, 60, 5), Red, 8, 5, 3);
                k.Form(
                    Curve("84,52! 116,52! 142,96 140,140 100,192 60,140 58,96"),
                    "#5C6FA8",
                    10,
                    12,
                    6,
                    FlatS(Box(40, 98, 120, 16, 0), Gold) + FlatS(Curve("40,152! 160,152! 160,200! 40,200!"), Red)
                );
            }
        );
        Save(
            "bomb-nuclear",
            k =>
            {
                k.Form(Curve("44,8! 80,26! 76,76! 38,60!"), Red, 9, 6, 3).Form(Curve("156,8! 120,26! 124,76! 162,60!"), Red, 9, 6, 3).Form(Box(72, 14, 56, 30, 7), Dusk, 9, 5, 3);
                k.Form(Curve("74,42! 126,42! 160,92 156,140 100,194 44,140 40,92"), Gold, 10, 14, 7, FlatS(Box(20, 54, 160, 11, 0), Line));
                Flyers.Trefoil(k, 100, 116, 35);
            }
        );
        Save("clown-box", k => Clown(k, false), 100, 180);
        Save("clown-box-open", k => Clown(k, true), 100, 180);
    }

    static void Flame(Ink k, string outside, string inside, string core) =>
        k.Form(
            Curve("100,24 142,60 132,112 120,124! 116,168! 102,142! 88,190! 80,136! 62,150! 62,100 60,56"),
            outside,
            10,
            0,
            0,
            FlatS(Curve("100,40 126,66 116,108 100,140! 84,108 74,66"), inside) + FlatS(Oval(100, 66, 15, 17), core)
        );

    static void Clown(Ink k, bool open)
    {
        if (open)
        {
            k.End().Slot("Clown", 100, 124, "Shot");
            k.Wire("M100 126L74 118L126 108L76 98L112 90", Steel, 7, 5);
            k.Form(Oval(48, 48, 20), "#FF7A2A", 8, 5, 3).Form(Oval(152, 48, 20), "#FF7A2A", 8, 5, 3);
            k.Form(Curve("100,16 140,30 146,64 126,92 100,98 74,92 54,64 60,30"), Cream, 9, 8, 0).Form(Curve("64,32! 84,8 100,4 116,8 136,32! 100,24"), Violet, 8, 4, 3);
            k.Form(Curve("78,34! 86,48! 78,62! 70,48!"), Blue, 0, 0, 0).Form(Curve("122,34! 130,48! 122,62! 114,48!"), Blue, 0, 0, 0).Flat(Oval(78, 46, 5, 8), Line).Flat(Oval(122, 46, 5, 8), Line);
            k.Form(Curve("70,66! 100,76! 130,66! 120,88 100,92 80,88"), "#8C2740", 7, 0, 0, FlatS(Box(60, 62, 80, 14, 0), White)).Form(Oval(100, 58, 11), Red, 7, 4, 0, FlatS(Oval(96, 54, 3), White));
            k.End().Slot("Box", 100, 180, "Shot");
            k.Form(Curve("40,128! 16,98! 30,86! 62,118!"), "#C88AFF", 8, 4, 0);
        }
        k.Wire("M156 150H180V134", Steel, 6, 5).Form(Oval(180, 128, 10), Red, 7, 3, 0);
        k.Form(Box(38, 114, 124, 78, 9), Violet, 10, 11, 6, FlatS(Curve("70,108! 100,153! 70,200! 40,153!"), "#FFD84A") + FlatS(Curve("130,108! 160,153! 130,200! 100,153!"), "#FFD84A"));
        if (!open)
        {
            k.Form(Box(30, 90, 140, 32, 9), "#C88AFF", 10, 7, 4)
                .Form(Curve("100,92! 66,62 52,72 62,92! "), Red, 8, 4, 2)
                .Form(Curve("100,92! 134,62 148,72 138,92!"), Red, 8, 5, 2)
                .Form(Oval(100, 88, 12), Red, 7, 4, 2);
            k.Form(Oval(100, 153, 22), Cream, 8, 5, 0).Form(Star(100, 154, 14, 5, .5), Violet, 0, 0, 0);
        }
        else
            k.Form(Oval(100, 154, 19), Red, 8, 5, 3).Form(Star(100, 155, 12, 5, .5), Cream, 0, 0, 0);
    }
}

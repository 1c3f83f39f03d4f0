using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the 36 league badges (seven leagues with five steps, and the last league) and the eight rank plates.
/// </summary>
static class Badges
{
    const int Steps = 5;
    const int Last = 7;

    record League(string Name, string Field, string Rim, string Gem, int Shape, Action<Ink> Emblem);

    public static void Draw(string dir)
    {
        for (int n = 0; n < 36; n++)
        {
            var i = n / Steps;
            var step = n % Steps + 1;
            Shapes.Save(dir, $"league-{n + 1:00}", 400, 340, k => Badge(k, All[i], i, i == Last ? Steps : step));
        }
        foreach (
            var (i, r, c, rim, gem) in new[]
            {
                (0, "C", "#9AA3B8", "#D5DAE6", ""),
                (1, "B", "#57B948", "#D9F5B8", ""),
                (2, "A", "#3F86F0", "#C4E4FF", ""),
                (3, "S", "#A050F0", Gold, ""),
                (4, "SS", "#F0509A", Gold, "#FFE27A"),
                (5, "SSS", "#FF7A2A", Gold, Glow),
                (6, "X", "#D8303A", "#FFE9A8", Gold),
                (7, "Z", "#3A2A8A", Gold, Glow),
            }
        )
            Shapes.Save(dir, $"rank-{i}-{r.ToLower()}", 360, 200, k => Rank(k, i, r, c, rim, gem));
    }

    static string Shield(int shape, double s)
    {
        string p = shape switch
        {
            0 => "-76,-74! 0,-88 76,-74! 78,-10 52,54 0,92! -52,54 -78,-10",
            1 => "-84,-60! -50,-84! 0,-74! 50,-84! 84,-60! 80,22! 48,68! 0,96! -48,68! -80,22!",
            _ => "0,-100! 34,-76! 84,-72! 80,-20! 94,18! 56,52! 40,84! 0,102! -40,84! -56,52! -94,18! -80,-20! -84,-72! -34,-76!",
        };
        return Curve(Place(p, 160, 160, 0, s));
    }

    static void Badge(Ink k, League l, int i, int step)
    {
        k.Slot("Badge", 200, 170).At(40, 10);
        // Higher steps have more decoration: leaves or wings, larger ones, then a crown.
        if (step == Steps)
            k.Form(Star(160, 156, 146, 12, .84), "#FFE27A", 9, 7, 0);
        if (step > 1)
            foreach (int m in new[] { -1, 1 })
            {
                double size = step == 2 ? .6 : .78;
                if (i < 2)
                    for (int n = 0; n < Math.Min(step, 4) + 1; n++)
                        k.Form(Curve(Place("0,0! 16,-18 44,-20 58,-6! 40,10 16,12", 160 + m * (72 + n * 4), 214 - n * 36, m < 0 ? 180 + 30 + n * 14 : -30 - n * 14, 1, m)), l.Rim, 8, 5, 0);
                else
                    k.Wing(160 + m * 58, 178, m < 0 ? 214 : -34, size + .1, i < 5 ? l.Rim : "#FFF6E4", m > 0, 9);
            }
        k.Form(Shield(l.Shape, 1.08), l.Rim, 11, 11, 6);
        k.Form(Shield(l.Shape, .8), l.Field, 9, 11, 6);
        l.Emblem(k);
        if (step > 3)
            k.Form(Curve("112,84! 98,34! 134,54! 160,18! 186,54! 222,34! 208,84! 160,92"), Gold, 10, 8, 5).Gem(160, 64, step == Steps ? 14 : 10, l.Gem, 6);
        // Dots on a ribbon that show the step.
        k.Form(Curve("72,246! 50,258! 62,274! 52,294! 94,290!"), Dark(l.Field), 8, 4, 0).Form(Curve("248,246! 270,258! 258,274! 268,294! 226,290!"), Dark(l.Field), 8, 4, 0);
        k.Form(Curve("72,240! 160,256 248,240! 250,282! 160,300 70,282!"), l.Field, 9, 8, 4);
        for (int n = 0; n < Steps; n++)
        {
            double x = 92 + n * 34;
            double y =
                n is 0 or 4 ? 264
                : n == 2 ? 275
                : 271;
            k.Form(Curve(Place("0,-14! 12,0! 0,14! -12,0!", x, y)), n < step ? "#FFE27A" : Dark(Dark(l.Field)), 6, 0, n < step ? 3 : 0);
        }
        k.End().End();
    }

    static void Sword(Ink k, double turn) =>
        k.Form(Curve(Place("-9,28! -9,-44! 0,-62! 9,-44! 9,28!", 160, 160, turn)), Steel, 7, 4, 3)
            .Form(Curve(Place("-24,24! 24,24! 24,36! -24,36!", 160, 160, turn)), Gold, 7, 3, 2)
            .Form(Curve(Place("-6,36! 6,36! 6,56! -6,56!", 160, 160, turn)), Bark, 7, 2, 0);

    static readonly League[] All =
    [
        new("bronze", "#A8583A", "#EE9F5E", "#FFB02E", 0, k => Sword(k, 0)),
        new(
            "silver",
            "#6A7CA8",
            "#DDE6F4",
            "#35C8FF",
            0,
            k =>
            {
                Sword(k, -42);
                Sword(k, 42);
            }
        ),
        new("gold", "#D8453C", "#FFC93C", Red, 1, k => k.Form(Star(160, 158, 52, 5, .52), "#FFE27A", 9, 8, 5)),
        new(
            "platinum",
            "#2E9E62",
            "#9BE8A8",
            "#3FE07A",
            1,
            k =>
                k.Form(Curve("118,204! 124,146! 112,146! 112,108! 130,108! 130,122! 150,122! 150,108! 170,108! 170,122! 190,122! 190,108! 208,108! 208,146! 196,146! 202,204!"), Cream, 9, 9, 0)
                    .Form(Curve("146,206! 146,178 160,166 174,178 174,206!"), Dark("#2E9E62"), 7, 0, 0)
        ),
        new("diamond", "#2F62D8", "#8FD4FF", "#35C8FF", 1, k => k.Form(Curve("178,98! 118,168! 152,168! 138,218! 204,144! 168,144! 190,98!"), "#FFE27A", 9, 7, 4)),
        new(
            "elite",
            "#C2283A",
            "#FF9A8A",
            Red,
            2,
            k =>
                k.Form(
                    Curve("160,94! 176,126 200,140 204,172 184,206 160,212 136,206 116,172 122,146! 138,156! 144,122"),
                    Fire,
                    9,
                    7,
                    0,
                    FlatS(Curve("162,138! 184,168 180,200 160,208 140,200 140,176! 152,178!"), "#FFE27A")
                )
        ),
        new(
            "master",
            "#7A3FD8",
            "#E0B0FF",
            "#FF5CC0",
            2,
            k =>
                k.Form(
                    Curve("130,116! 190,116! 216,146! 160,216! 104,146!"),
                    "#FF7FD8",
                    9,
                    8,
                    0,
                    FlatS(Curve("130,116! 190,116! 180,146! 140,146!"), "#FFD4F4") + FlatS(Curve("104,146! 140,146! 160,216!"), "#FFB0EC")
                )
        ),
        new(
            "legend",
            "#2E2470",
            "#FFC93C",
            Glow,
            2,
            k =>
            {
                k.Form(Curve("160,102 204,112 216,148 200,174! 194,206! 126,206! 120,174! 104,148 116,112"), "#FFF6E4", 9, 9, 0)
                    .Form(Curve("122,142! 152,154! 146,174 128,170!"), Glow, 6, 0, 0)
                    .Form(Curve("198,142! 168,154! 174,174 192,170!"), Glow, 6, 0, 0)
                    .Flat(Curve("160,174! 167,185! 153,185!"), Line)
                    .Stroke("M146 194V206M160 194V206M174 194V206", 6);
            }
        ),
    ];

    /// <summary>The outlines of the letters, which are drawn as thick lines with a dark edge.</summary>
    static readonly Dictionary<char, string> Letters = new()
    {
        ['C'] = "27,-26 8,-38 -22,-28 -31,0 -22,28 8,38 27,26",
        ['S'] = "25,-27 2,-39 -25,-24 -12,-4 14,6 26,22 0,39 -27,26",
        ['B'] = "-22,-36! -22,36! 8,36 27,19 8,0! -20,0!|-22,-36! 6,-36 22,-18 8,0!",
        ['A'] = "-30,38! 0,-38! 30,38!|-18,14! 18,14!",
        ['X'] = "-26,-37! 26,37!|26,-37! -26,37!",
        ['Z'] = "-26,-36! 26,-36! -26,36! 28,36!",
    };

    static void Rank(Ink k, int i, string text, string c, string rim, string gem)
    {
        k.Slot("Plate", 180, 100).At(50, 0);
        if (i >= 5)
            k.Wing(70, 120, 208, i == 7 ? .74 : .6, i == 6 ? Gold : "#FFF6E4", false, 9).Wing(190, 120, -28, i == 7 ? .74 : .6, i == 6 ? Gold : "#FFF6E4", true, 9);
        double w =
            text.Length == 3 ? 96
            : text.Length == 2 ? 82
            : 70;
        k.Form(Curve($"{130 - w},52! {130 - w + 24},28! {130 + w - 24},28! {130 + w},52! {130 + w},146! {130 + w - 24},170! {130 - w + 24},170! {130 - w},146!"), rim, 11, 10, 5);
        k.Form(Curve($"{146 - w},58! {146 - w + 16},42! {114 + w - 16},42! {114 + w},58! {114 + w},140! {114 + w - 16},156! {146 - w + 16},156! {146 - w},140!"), c, 8, 10, 6);
        double s =
            text.Length == 3 ? .74
            : text.Length == 2 ? .9
            : 1.06;
        double gap = text.Length == 3 ? 46 : 56;
        void Text(double width, string colour, double dy)
        {
            for (int n = 0; n < text.Length; n++)
                foreach (string p in Letters[text[n]].Split('|'))
                    k.Stroke(Curve(Place(p, 130 + (n - (text.Length - 1) / 2.0) * gap, 99 + dy, 0, s), false), width * s, colour);
        }
        Text(35, Line, 5);
        Text(35, Line, 0);
        Text(19, i == 7 ? "#FFD84A" : White, 0);
        if (gem != "")
            k.Gem(130, 28, i > 5 ? 19 : 15, gem, 7);
        k.End().End();
    }
}

using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of particles for the weather and the ground, such as snowflakes and leaves. The game colours and moves
/// them, as set in weather.json.
/// </summary>
static class Air
{
    const string White = "#FFFFFF";

    public static void Draw(string dir)
    {
        void One(string name, int wide, int high, Action<Stage> draw)
        {
            var k = new Stage("q", White, 1, wide, high);
            k.At(wide / 2.0, high / 2.0, 1, () => draw(k));
            k.Save($"{dir}{name}.svg");
        }
        void Soft(Stage k, double rx, double ry) =>
            k.Raw(
                    $"<radialGradient id=\"soft\"><stop stop-color=\"{White}\"/><stop offset=\".45\" stop-color=\"{White}\" stop-opacity=\".52\"/><stop offset=\"1\" stop-color=\"{White}\" stop-opacity=\"0\"/></radialGradient>"
                )
                .Flat(Oval(0, 0, rx, ry), "url(#soft)");
        One("glow", 128, 128, k => Soft(k, 64, 64));
        One("bank", 400, 130, k => Soft(k, 200, 65));
        One(
            "cloud",
            400,
            200,
            k =>
            {
                Soft(k, 130, 70);
                foreach (var (x, y, rx, ry) in new[] { (-86.0, 14.0, 112.0, 58.0), (82, 10, 116, 62), (-22, -34, 104, 56), (34, 38, 118, 54) })
                    k.Flat(Oval(x, y, rx, ry), "url(#soft)");
            }
        );
        One("flake", 24, 24, k => k.Flat(Oval(0, 0, 12), White, .5).Flat(Oval(0, 0, 8), White));
        One("leaf", 40, 24, k => k.Flat(Curve("-18,0! -5,-11 18,0! -5,11"), White).Stroke("M-18 0H8", 2.4, "#8A5A4A", .7));
        One("drop", 20, 60, k => k.Stroke("M5 -26L-5 26", 5, White));
        One("ring", 60, 28, k => k.Stroke(Oval(0, 0, 26, 10), 4, White));
        One("glint", 48, 48, k => k.Flat(Curve("0,-23! 4,-4 23,0! 4,4 0,23! -4,4 -23,0! -4,-4"), White));
        One("bubble", 32, 32, k => k.Stroke(Oval(0, 0, 12), 4, White).Flat(Oval(-4, -4, 3), White));
    }
}

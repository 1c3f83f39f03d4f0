using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of rocks with fire inside.</summary>
static class Golem
{
    public const string Rock = "#A08FD0";
    public const string Deep = "#7C6BB4";
    public const string Lava = "#FFA630";
    public const string Hot = "#FFE27A";
    public const string Moss = "#7FB04A";
    public const string Crystal = "#4FE0E8";

    public static string Crack(string d) => StrokeS(d, 22, Line) + StrokeS(d, 13, Lava) + StrokeS(d, 5, Hot);

    public static string Facet(string pts) => FlatS(Curve(pts), Lit(Rock), .6);

    public static void Fist(Ink k, double x, double y, bool flip)
    {
        k.Raw($"<g transform=\"translate({x} {y}) scale({(flip ? -1 : 1)} 1)\">");
        k.Form(Curve("-84,-50! -40,-74! 40,-70! 82,-40! 88,30! 60,72! -50,76! -90,36!"), Rock, 14, 16, 6, Facet("-84,-50! -40,-74! 40,-70! 30,-44! -50,-36!"));
        k.Stroke("M-46 14V72M0 18V74M44 14V72", 10).Stroke("M-78 12Q0 -6 84 10", 10).End();
    }
}

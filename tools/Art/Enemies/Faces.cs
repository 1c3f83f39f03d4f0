using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Faces and heads, which all fit the same neck.</summary>
static class Faces
{
    public const string Tongue = "#C8506A";
    public const string Round = "206,52 270,70 308,124 304,180 276,216 250,256 184,272 122,256 96,216 94,172 84,138 110,88 152,58";
    public const string Wide = "204,62 268,72 308,118 328,186 306,246 240,276 160,276 94,250 70,196 88,120 138,74";
    public const string Long = "200,44 262,56 300,112 298,176 268,214 262,262 200,284 128,270 100,226 88,168 90,104 140,56";
    public const string Square = "204,58 286,66 310,116 308,190 304,246 250,274 170,276 104,262 86,200 84,120 120,66";
    public const string Egg = "202,50 262,70 298,130 306,190 286,244 236,274 176,274 118,256 92,206 92,146 136,72";

    public static string Deep(string skin) => Dark(Dark(skin));

    public static Ink Skull(this Ink k, string shape, string skin, string inside = "", double ear = 0) =>
        k.Form(
                Curve(FormattableString.Invariant($"{288 + ear},146 {318 + ear},138 {330 + ear},162 {318 + ear},192 {290 + ear},198")),
                skin,
                9,
                5,
                3,
                StrokeS(FormattableString.Invariant($"M{300 + ear} 158Q{314 + ear} 164 {302 + ear} 182"), 5, Dark(skin))
            )
            .Form(Curve(shape), skin, 10, 17, 6, inside);

    /// <summary>Draws both eyes.</summary>
    /// <param name="x">With <paramref name="y"/>, the direction in which they look.</param>
    /// <param name="lid">How far the lids are closed.</param>
    /// <param name="slant">The angle of the lids. Positive values look angry.</param>
    public static void Stare(Ink k, string skin, double x = -6, double y = 6, double lid = .4, double slant = 13, string white = "#FFF7C2", string pupil = Line, double size = 1)
    {
        string socket = Blend(skin);
        k.Flat(Oval(136, 168, 37 * size, 38 * size), socket).Flat(Oval(222, 166, 47 * size, 47 * size), socket);
        Eye(k, 136, 168, 27 * size, x, y, lid, slant, skin, white, pupil);
        Eye(k, 222, 166, 36 * size, x * 1.5, y * 1.15, lid, -slant, skin, white, pupil);
    }

    /// <summary>Returns the colour around the eyes, between the skin and its shade.</summary>
    public static string Blend(string skin)
    {
        int a = Convert.ToInt32(skin[1..], 16);
        int b = Convert.ToInt32(Dark(skin)[1..], 16);
        return "#" + string.Concat(new[] { 16, 8, 0 }.Select(s => (((a >> s & 255) * 2 + (b >> s & 255) * 5) / 7).ToString("X2")));
    }

    public static Ink Nose(this Ink k) => k.Stroke("M160 198L156 206M176 197L178 205", 6);

    /// <summary>Draws an open mouth with a few teeth.</summary>
    public static void Gaps(Ink k) =>
        k.Nose()
            .Form(
                Curve("112,226 150,216 200,216 238,210 236,238 190,256 136,250"),
                Mouth,
                8,
                0,
                0,
                FlatS(Oval(180, 262, 34, 18), Tongue)
                    + FlatS(Box(138, 208, 17, 22, 5), Bone)
                    + FlatS(Box(196, 206, 20, 20, 5), Bone)
                    + FlatS(Box(158, 238, 18, 26, 5), Bone)
                    + FlatS(Box(212, 230, 15, 26, 5), Bone)
            );

    public static void Grit(Ink k) =>
        k.Nose().Form(Curve("118,222 170,218 236,208 240,228 226,246 176,252 128,248"), Bone, 8, 4, 0, StrokeS("M108 236Q180 240 250 226M146 210V260M172 210V260M200 210V260M222 206V256", 5));

    /// <summary>Draws a mouth with two tusks in the lower jaw.</summary>
    public static void Tusks(Ink k) =>
        k.Nose()
            .Form(Curve("108,234 160,224 240,216 244,232 220,250 170,258 122,252"), Mouth, 8, 0, 0, FlatS(Oval(180, 262, 40, 14), Tongue))
            .Form(Curve("122,252! 128,208! 152,250!"), Bone, 7, 3, 0)
            .Form(Curve("202,248! 226,200! 234,238!"), Bone, 7, 3, 0);
}

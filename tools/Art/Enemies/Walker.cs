using System.Globalization;
using System.Text.RegularExpressions;
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The common body of all walking enemies, with joints, limbs, hands and feet where the animations expect them. Each
/// enemy adds its clothes, head and tools in the coordinates of the 400 x 480 page.
/// </summary>
sealed class Walker(string prefix)
{
    public enum Feet
    {
        Shoe,
        Boot,
        Bare,
    }

    public string Skin = "#A2D149";
    public string Top = "#5AA6E8";
    public string Trousers = "#7D659B";
    public string Shoe = "#99593A";

    /// <summary>Colours that default to Skin, Trousers or Top.</summary>
    public string? Fore,
        Legs,
        RightHand,
        LeftHand;

    /// <summary>
    /// The thickness and size of body parts. Wide moves both arms outwards (at most 14), a small Skull makes the enemy
    /// look like a giant, and Size scales the whole enemy around its ground point.
    /// </summary>
    public double Arm = 1,
        Leg = 1,
        Palm = 1,
        Wide,
        Size = 1,
        Skull = 1;
    public bool LongSleeves;
    public bool BareArms;
    public Feet Right = Feet.Shoe;
    public Feet Left = Feet.Shoe;

    /// <summary>
    /// The angle in degrees of the tool in the right and the left fist. The tool is drawn with the palm at 0,0
    /// and points up.
    /// </summary>
    public double Lean = -12,
        LeftLean = 14;

    public Action<Ink>? Hip;
    public Action<Ink>? Body;
    public Action<Ink>? Head;
    public Action<Ink>? Hair;
    public Action<Ink>? Eyes;
    public Action<Ink>? Mouth;
    public Action<Ink>? Tool;
    public Action<Ink>? LeftTool;
    public Action<Ink>? RightShoe;
    public Action<Ink>? LeftShoe;
    public Action<Ink>? RightShoulder;
    public Action<Ink>? LeftShoulder;

    /// <summary>
    /// Additional slots: behind everything, in front of the tool, the body and the face, and in front of everything.
    /// </summary>
    public readonly List<Extra> Behind = [],
        WithTool = [],
        OverBody = [],
        OverFace = [],
        Front = [];

    public record Extra(string Slot, double X, double Y, string Parent, Action<Ink>? Draw);

    readonly Ink k = new(400, 480, prefix);

    void Part(string slot, double x, double y, string parent, Action<Ink>? draw)
    {
        k.Slot(slot, 200 + (x - 200) * Size, 450 + (y - 450) * Size, parent);
        if (Size != 1)
            k.Raw(FormattableString.Invariant($"<g transform=\"translate({200 * (1 - Size):0.##} {450 * (1 - Size):0.##}) scale({Size})\">"));
        draw?.Invoke(k);
        if (Size != 1)
            k.End();
        k.End();
    }

    Action<Ink>? OnNeck(Action<Ink>? draw) =>
        Skull == 1
            ? draw
            : k =>
            {
                k.Raw(FormattableString.Invariant($"<g transform=\"translate({204 * (1 - Skull):0.##} {262 * (1 - Skull):0.##}) scale({Skull})\">"));
                draw?.Invoke(k);
                k.End();
            };

    void Parts(List<Extra> extras)
    {
        foreach (var e in extras)
            Part(e.Slot, e.X, e.Y, e.Parent, e.Draw);
    }

    public void Save(string path)
    {
        double rs = 150 - Wide;
        double re = 108 - Wide;
        double rh = 72 - Wide;
        double ls = 260 + Wide;
        double le = 308 + Wide;
        double lh = 338 + Wide;
        string fore = Fore ?? (LongSleeves ? Top : Skin);
        string legs = Legs ?? Trousers;
        string right = RightHand ?? Skin;
        string left = LeftHand ?? Skin;
        Parts(Behind);
        Part("L_Leg_11", 232, 372, "Hip", k => k.Form(Limb(232, 372, 26 * Leg, 244, 412, 20 * Leg), legs, 9, 6, 2));
        Part(
            "L_Shoe",
            242,
            414,
            "L_Leg_11",
            k =>
            {
                Foot(k, Left, false);
                LeftShoe?.Invoke(k);
            }
        );
        Part("R_Leg_11", 176, 374, "Hip", k => k.Form(Limb(176, 374, 27 * Leg, 164, 424, 21 * Leg), legs, 9, 6, 2));
        Part(
            "R_Shoe",
            166,
            430,
            "R_Leg_11",
            k =>
            {
                Foot(k, Right, true);
                RightShoe?.Invoke(k);
            }
        );
        Part("Hip", 202, 362, "", Hip ?? (k => k.Form(Curve("146,334! 258,334! 264,376 240,398 204,386 170,402 142,384"), Trousers, 9, 7, 0)));
        Part("R_Arm_12", re, 304, "R_Arm_11", k => k.Form(Limb(re, 304, 18 * Arm, rh, 322, 16 * Arm), fore, 9, 5, 3));
        if (Tool != null)
            Part("Tool", rh - 10, 336, "R_Hand", k => Held(k, rh - 10, 336, Lean, Tool));
        Parts(WithTool);
        Part(
            "R_Hand",
            rh,
            322,
            "R_Arm_12",
            k =>
            {
                if (Tool != null)
                    Held(k, rh - 10, 336, Lean, k => Fist(k, right));
                else
                    Open(k, rh - 10, 338, 24, right, false);
            }
        );
        Part(
            "R_Arm_11",
            rs,
            284,
            "Body",
            k =>
            {
                Upper(k, rs, 284, 25 * Arm, re, 304, 21 * Arm);
                RightShoulder?.Invoke(k);
            }
        );
        Part("Body", 202, 350, "Hip", Body);
        Parts(OverBody);
        Part("Head", 204, 250, "Body", OnNeck(Head));
        foreach (var e in new Extra[] { new("Hair", 200, 70, "Head", Hair), new("Eyes", 180, 165, "Head", Eyes), new("Mouth", 170, 228, "Head", Mouth) }.Concat(OverFace))
            Part(e.Slot, 204 + (e.X - 204) * Skull, 262 + (e.Y - 262) * Skull, e.Parent, OnNeck(e.Draw));
        Part("L_Arm_12", le, 308, "L_Arm_11", k => k.Form(Limb(le, 308, 19 * Arm, lh, 262, 17 * Arm), fore, 9, 5, 3));
        if (LeftTool != null)
            Part("L_Tool", lh + 4, 250, "L_Hand", k => Held(k, lh + 4, 250, LeftLean, LeftTool));
        Part(
            "L_Hand",
            lh,
            258,
            "L_Arm_12",
            k =>
            {
                if (LeftTool != null)
                    Held(k, lh + 4, 250, LeftLean, k => Fist(k, left, true));
                else
                    Open(k, lh + 6, 268, -14, left, true);
            }
        );
        Part(
            "L_Arm_11",
            ls,
            286,
            "Body",
            k =>
            {
                Upper(k, ls, 286, 27 * Arm, le, 308, 23 * Arm);
                LeftShoulder?.Invoke(k);
            }
        );
        Parts(Front);
        PictureFile.Save(path, Size == 1 ? k.Svg : Bolder(k.Svg, Math.Pow(Size, -.8)));
    }

    /// <summary>Makes the outlines thicker, so that they stay visible on small characters.</summary>
    static string Bolder(string svg, double by) =>
        Regex.Replace(
            svg,
            $"(stroke=\"{Line}\" stroke-width=\")([\\d.]+)",
            m => m.Groups[1].Value + (double.Parse(m.Groups[2].Value, CultureInfo.InvariantCulture) * by).ToString("0.#", CultureInfo.InvariantCulture)
        );

    static void Held(Ink k, double x, double y, double lean, Action<Ink> draw)
    {
        k.Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) rotate({lean})\">"));
        draw(k);
        k.End();
    }

    void Open(Ink k, double x, double y, double turn, string skin, bool flip)
    {
        k.Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) scale({Palm})\">"));
        Hand(k, 0, 0, turn, skin, flip);
        k.End();
    }

    void Upper(Ink k, double x1, double y1, double r1, double x2, double y2, double r2)
    {
        if (BareArms)
            k.Form(Limb(x1, y1, r1, x2, y2, r2 - 2), Skin, 9, 6, 3);
        else if (LongSleeves)
            k.Form(Limb(x1, y1, r1, x2, y2, r2 - 2), Top, 9, 6, 3);
        else
            k.Form(Sleeve(x1, y1, r1, x2, y2, r2), Top, 9, 6, 3);
    }

    void Foot(Ink k, Feet kind, bool right)
    {
        string sole = right ? "M112 454Q160 464 210 448" : "M200 436Q240 444 280 432";
        if (kind == Feet.Shoe)
            k.Form(right ? Curve("142,424 182,416 200,432 198,458 160,468 122,464 118,444") : Curve("220,408 252,402 272,418 272,442 240,450 208,446 204,428"), Shoe, 9, 6, 3, StrokeS(sole, 5));
        else if (kind == Feet.Boot)
            k.Form(
                right ? Curve("138,408! 192,406! 202,432 202,458 160,470 114,466 112,444 138,430") : Curve("216,392! 268,390! 278,416 278,444 240,452 202,448 200,426 216,414"),
                Shoe,
                9,
                7,
                3,
                StrokeS(sole, 5)
            );
        else
            k.Form(
                    right
                        ? Curve("146,414 186,412 198,434 198,458 176,466 156,464! 148,470 134,468! 124,470 112,462 112,444 130,432")
                        : Curve("222,400 260,398 272,418 272,442 252,450 236,446! 228,452 216,450! 206,450 198,440 202,426 214,414"),
                    Skin,
                    9,
                    6,
                    3
                )
                .Stroke(right ? "M156 464L154 454M134 468L134 457" : "M236 446L234 438M216 450L217 440", 5);
    }

    static void Hand(Ink k, double x, double y, double rot, string skin, bool flip = false)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({rot}) scale({(flip ? -1 : 1)} 1)\">");
        k.Form(Curve("-17,-20 2,-26 20,-18 29,2 31,28 23,42 11,33! 7,48 -6,49 -11,34! -17,45 -30,36 -27,14! -40,22 -50,10 -34,-8"), skin, 9, 6, 3);
        k.Stroke("M11 33L9 16M-11 34L-9 17", 6);
        k.End();
    }

    /// <summary>
    /// Returns a torn sleeve. It is round at the shoulder (<paramref name="x1"/>, <paramref name="y1"/>) and open just
    /// above the elbow (<paramref name="x2"/>, <paramref name="y2"/>), so that both joints can turn.
    /// </summary>
    static string Sleeve(double x1, double y1, double r1, double x2, double y2, double r2, double past = -6)
    {
        double l = Math.Sqrt((x2 - x1) * (x2 - x1) + (y2 - y1) * (y2 - y1));
        double c = (x2 - x1) / l;
        double s = (y2 - y1) / l;
        double e = l + past;
        string P(double a, double b, string corner = "") => FormattableString.Invariant($"{x1 + a * c - b * s:0.#},{y1 + a * s + b * c:0.#}{corner} ");
        return Curve(
            P(-r1, 0)
                + P(-r1 * .7, -r1 * .7)
                + P(0, -r1)
                + P(l * .6, -r2 * 1.08)
                + P(e + 3, -r2 * 1.05, "!")
                + P(e - 6, -r2 * .5, "!")
                + P(e + 6, -r2 * .1, "!")
                + P(e - 5, r2 * .4, "!")
                + P(e + 5, r2 * 1.05, "!")
                + P(l * .6, r2 * 1.08)
                + P(0, r1)
                + P(-r1 * .7, r1 * .7)
        );
    }

    /// <summary>Draws a hand around an upright shaft through 0,0.</summary>
    public static void Fist(Ink k, string skin, bool flip = false)
    {
        if (flip)
            k.Raw("<g transform=\"scale(-1 1)\">");
        k.Form(Curve("-24,-24 0,-30 22,-24 32,-4 28,20 8,30 -18,28 -32,16 -33,-8"), skin, 9, 6, 3).Stroke("M-32 -8Q-18 -12 -4 -8M-33 10Q-18 7 -4 10", 5);
        if (flip)
            k.End();
    }
}

/*
 * Describes five walking enemies as Walker objects. Each method returns a new Walker holding
 * colours, limb proportions and delegates that draw single body parts, and nothing is drawn until
 * a delegate is called with an Ink. The delegates read only constants, so calling one again gives
 * the same drawing. Within a delegate, later shapes cover earlier ones, so the order of calls runs
 * from back to front. Bodies use the coordinates of the figure, centred near x 204, while each
 * Tool is drawn around its own origin with negative y pointing up.
 */
using static Tolvane.QV.Drawing.Faces;
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of walking enemies with special abilities, such as exploding or diving. Each ability is visible
/// in the drawing.
/// </summary>
static class Tricksters
{
    const string Steel = "#B9C4DA";
    /// <summary>
    /// A member of the class wins over a name brought in by using static, so Wood and Red mean
    /// these shades here and not the imported ones that Supplies draws with.
    /// </summary>
    const string Wood = "#B9763F";
    const string Red = "#E4483F";
    const string Straw = "#F6CF62";
    /// <summary>
    /// The torso outline runs clockwise from the upper left, and Frogman turns it into a path with
    /// Curve. Its hem lies at about y 373, so a belt placed over it has to stay above that height.
    /// </summary>
    const string Torso = "134,268 200,246 268,266 282,306 274,372! 142,374! 124,320";

    /// <summary>
    /// Tuft opens a group with Raw and closes it with End. The two must stay paired, or the shapes
    /// that follow would inherit its transform. Its numbers are formatted with the invariant
    /// culture, because a decimal comma would change the meaning of the transform.
    /// </summary>
    public static Walker Scarecrow()
    {
        const string sack = "#E2B673";
        const string coat = "#5D7FB8";
        const string patch = "#E8804A";
        // Draws straw that sticks out of the clothes.
        static void Tuft(Ink k, double x, double y, double turn) =>
            k.Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) rotate({turn})\">"))
                .Form(Curve("-18,0! -30,30! -14,22! -10,44! 0,24! 12,44! 14,22! 30,30! 18,0!"), Straw, 8, 4, 3)
                .End();
        return new("e36x")
        {
            Skin = Straw,
            Top = coat,
            LongSleeves = true,
            Trousers = "#8A5A3C",
            Shoe = "#5E4058",
            Arm = .84,
            Leg = .8,
            Lean = -10,
            Hip = k =>
            {
                // Both tufts hang down from their start for 44 units, so from y 392 the first
                // reaches about 436. The trousers are drawn over them and end near y 402, which
                // hides the roots and leaves the tips showing.
                Tuft(k, 170, 392, 8);
                Tuft(k, 232, 388, -10);
                k.Form(Curve("146,334! 258,334! 264,376 240,398 204,386 170,402 142,384"), "#8A5A3C", 9, 7, 0);
            },
            Tool = k =>
                k.Form(Box(-7, -150, 14, 240, 6), Wood, 8, 4, 2)
                    .Form(Curve("-46,-232! -32,-232! -30,-176 -7,-166! -7,-246! 7,-246! 7,-166! 30,-176 32,-232! 46,-232! 44,-164 0,-146 -44,-164"), Steel, 8, 6, 3),
            Body = k =>
            {
                k.Form(Curve("138,268! 200,246! 264,266! 276,306! 268,366! 248,350! 234,376! 212,354! 192,378! 172,354! 148,370! 132,320!"), coat, 9, 10, 4);
                // The short strokes cross the border of the patch, so they read as stitches. They
                // have fixed coordinates and must be moved together with the patch.
                k.Form(Curve("220,300! 262,294! 266,332! 226,338!"), patch, 7, 4, 2).Stroke("M216 306L228 304M220 328L232 326M254 290L256 302M262 336L262 324", 5);
                // The rope is the same curve stroked twice. The first stroke is 16 wide and the
                // second 7, which leaves an outline of 4.5 on both sides. Swapping the two would
                // hide the coloured one.
                k.Stroke("M136 346Q204 362 274 342", 16).Stroke("M136 346Q204 362 274 342", 7, Wood);
                // These tufts come after the coat, unlike those at the hip, so the straw lies over
                // the collar.
                Tuft(k, 176, 268, 14);
                Tuft(k, 222, 264, -12);
            },
            Head = k => k.Skull(Round, sack, StrokeS("M112 236Q190 262 280 226M250 84V120M238 96H262M238 110H262", 5, Dark(sack))),
            Hair = k =>
            {
                // A positive turn swings the hanging straw to the left. At 40 degrees the tip 44
                // units below the start moves to about 28 left and 34 down, so this tuft points
                // away from the head, and the negative turn of the next one mirrors it. The brim
                // drawn afterwards covers both roots.
                Tuft(k, 100, 96, 40);
                Tuft(k, 300, 90, -44);
                k.Form(Curve("48,112 64,92 200,70 336,86 356,104 330,126 200,112 76,132"), Straw, 10, 6, 3, StrokeS("M80 108Q200 88 330 104", 5, Dark(Straw)));
                // The crown follows the brim and covers its middle, leaving the brim visible at
                // both sides. The red band runs from x 100 to 306, along the bottom of the crown,
                // and has to move with it.
                k.Form(
                    Curve("112,98! 128,22! 176,-22! 214,10! 254,-6! 284,40! 294,92! 204,82"),
                    Straw,
                    10,
                    11,
                    5,
                    StrokeS("M100 92Q204 74 306 88", 22, Red) + StrokeS("M140 20L160 60M200 10L204 60M252 10L244 56", 5, Dark(Straw))
                );
            },
            Eyes = k =>
                k.Form(Oval(136, 168, 28), "#4A3560", 7, 4, 3)
                    .Stroke("M126 158L146 178M146 158L126 178", 6, Straw)
                    .Form(Oval(222, 166, 35), Red, 7, 5, 3)
                    .Stroke("M210 154L234 178M234 154L210 178", 7, Straw)
                    .Stroke("M102 130L160 146M190 140L262 116", 11),
            Mouth = k => k.Stroke("M112 232Q180 252 250 214", 9).Stroke("M126 226L124 246M148 232L146 252M172 234L172 254M196 230L200 250M220 222L226 242M240 210L248 230", 6),
        };
    }

    /// <summary>
    /// A mushroom whose body, legs and feet share one skin colour, so it looks unclothed: Trousers
    /// is set to the skin and both feet are bare. The body is drawn as one wide, pale shape so that
    /// the small creatures inside it stand out.
    /// </summary>
    public static Walker Puffball()
    {
        const string skin = "#E9D9BE";
        const string cap = "#E4564C";
        const string frill = "#FFF3DC";
        return new("e37x")
        {
            Skin = skin,
            BareArms = true,
            Trousers = skin,
            Right = Walker.Feet.Bare,
            Left = Walker.Feet.Bare,
            Arm = 1.05,
            Leg = 1.15,
            Wide = 14,
            Skull = .92,
            Hip = k => k.Form(Curve("128,334! 276,334! 286,380 244,402 204,392 164,406 120,384"), skin, 9, 7, 0),
            Body = k =>
            {
                // Shapes that move inside.
                k.Form(Curve("108,262 200,240 298,258 338,320 322,374 270,398 204,404 132,398 78,374 64,320"), skin, 10, 15, 6, FlatS(Oval(204, 346, 82, 46), Lit(skin)));
                // Each creature is a disc with two dots for eyes. The dots grow with the disc, 4.5
                // for radius 15 and 5.4 for radius 18, but their offsets of -4 and 5 are fixed, so
                // a much larger disc would have its eyes crowded in the middle.
                foreach (var (x, y, r) in new[] { (160, 336, 15), (240, 330, 18), (204, 370, 13) })
                    k.Form(Oval(x, y, r), "#E8607A", 6, 3, 2).Flat(Oval(x - 4, y - 2, r * .3), Line).Flat(Oval(x + 5, y - 2, r * .3), Line);
                // The frill covers the upper edge of the body. Its points end at y 310, just above
                // the highest creature, whose top is at 330 - 18 = 312, so lengthening the frill
                // would hide part of it.
                k.Form(Curve("110,272! 130,250 200,238 276,250 296,270! 282,300! 258,284! 236,308! 208,288! 180,310! 156,286! 132,304!"), frill, 8, 6, 3);
            },
            Head = k => k.Skull(Wide, skin, FlatS(Oval(104, 222, 18, 12), "#E88A8A", .5) + FlatS(Oval(276, 216, 18, 12), "#E88A8A", .5)),
            Hair = k =>
                k.Form(
                    Curve("40,138 44,66 108,6 204,-22 304,2 368,66 374,134 300,122 204,108 112,126"),
                    cap,
                    11,
                    16,
                    7,
                    FlatS(Oval(120, 70, 30, 24), frill)
                        + FlatS(Oval(214, 28, 38, 26), frill)
                        + FlatS(Oval(306, 78, 28, 24), frill)
                        + FlatS(Oval(214, 96, 20, 12), frill)
                        + FlatS(Oval(56, 122, 20, 16), frill)
                ),
            Eyes = k => Stare(k, skin, -5, 5, .34, -8),
            Mouth = Gaps,
        };
    }

    /// <summary>
    /// A goblin-like figure that wears a keg as its body. The match in the hand, the fuse on the
    /// head and the skull on the keg announce the explosion, so they should stay easy to see when
    /// the drawing changes.
    /// </summary>
    public static Walker PowderKeg()
    {
        const string skin = "#9CC65A";
        const string keg = "#C8463E";
        const string hoop = "#5A5870";
        const string cloth = "#3F4C80";
        return new("e38x")
        {
            Skin = skin,
            BareArms = true,
            Trousers = cloth,
            Shoe = "#5E4058",
            Arm = 1,
            Leg = 1,
            Wide = 12,
            Lean = -22,
            // A burning match in the fist.
            Tool = k =>
                k.Form(Box(-6, -80, 12, 130, 5), "#E8B878", 7, 4, 2)
                    .Form(Curve("0,-142! 24,-104 16,-76 0,-70 -16,-76 -24,-104"), "#FF8A2A", 8, 0, 0, FlatS(Curve("0,-116! 12,-92 6,-78 -6,-78 -12,-92"), Gold)),
            Body = k =>
            {
                k.Form(Curve("108,262! 204,246 298,258! 320,326 300,390! 204,406 106,392! 82,326"), keg, 10, 15, 5, StrokeS("M140 244Q116 322 142 408M262 244Q290 322 262 408", 5, Dark(keg)));
                // Both hoops are stroked first at 25 and then at 14, which leaves 5.5 of outline
                // along each side. The coloured strokes also start and end 2 units further in, so
                // that the outline shows at the ends too.
                k.Stroke("M94 288Q204 308 312 286M94 366Q204 386 310 364", 25).Stroke("M96 288Q204 308 310 286M96 366Q204 386 308 364", 14, hoop);
                // The skull label must follow the hoops, because its top at y 300 overlaps the
                // upper one, which reaches about y 310 in the middle. Its bottom at y 360 stays
                // just clear of the lower hoop, which starts there at about 363.
                k.Form(Curve("204,300 240,306 246,334 230,346! 228,360! 182,360! 180,346! 164,334 170,306"), "#FFF8EC", 7, 5, 2)
                    .Flat(Oval(190, 328, 9, 10), Line)
                    .Flat(Oval(220, 328, 9, 10), Line)
                    .Flat("M205 338L211 349H199Z", Line);
            },
            Head = k => k.Skull(Round, skin, FlatS(Oval(112, 222, 24, 14), "#4A4458", .4) + FlatS(Oval(268, 200, 16, 10), "#4A4458", .4)),
            Hair = k =>
            {
                k.Form(
                    Curve("82,132! 86,70 146,22 208,18 272,30 314,76 318,122! 200,100"),
                    Gold,
                    10,
                    11,
                    5,
                    FlatS(Oval(132, 70, 11), Red) + FlatS(Oval(190, 48, 11), Red) + FlatS(Oval(250, 66, 11), Red) + FlatS(Oval(288, 104, 9), Red)
                );
                // The loose ends of the headscarf follow the cloth, so the knot lies on top of its
                // right edge at x 306 to 318.
                k.Form(Curve("308,104! 356,78 374,104! 350,116! 372,146 346,154! 306,128!"), Gold, 8, 5, 2);
                // The fuse, which warns the player of the explosion.
                k.Stroke("M200 22Q188 -20 222 -40Q250 -54 254 -78", 17).Stroke("M200 22Q188 -20 222 -40Q250 -54 254 -76", 7, "#FFF8EC");
                // The spark is centred on 254,-84 and comes after the fuse, so it hides the tip at
                // 254,-78. If the end of the fuse moves, all points of the spark and its bright
                // centre must move by the same amount.
                k.Form(
                    Curve("254,-128! 264,-100! 294,-108! 276,-84! 296,-62! 266,-66! 254,-40! 242,-66! 212,-62! 232,-84! 214,-108! 244,-100!"),
                    "#FF8A2A",
                    8,
                    0,
                    0,
                    FlatS(Oval(254, -84, 14), "#FFF3A0")
                );
            },
            Eyes = k => Stare(k, skin, -4, 3, 1.4, 0),
            Mouth = Gaps,
        };
    }

    /// <summary>
    /// A diver whose gloves, sleeves and trousers have the colour of the suit, so that it reads as
    /// one piece. The flippers, the harness, the bottle and the top of the snorkel share the stripe
    /// colour and change together with it.
    /// </summary>
    public static Walker Frogman()
    {
        const string skin = "#8FD0A0";
        const string suit = "#2E8F86";
        const string stripe = "#FFD23E";
        const string glass = "#BFEFFF";
        // The braces after Behind add the bottle to the collection the Walker already holds and do
        // not assign a new one, so Behind must not be null when the Walker has been constructed.
        return new("e39x")
        {
            Skin = skin,
            Top = suit,
            LongSleeves = true,
            Trousers = suit,
            Shoe = stripe,
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            LeftHand = suit,
            RightHand = suit,
            Arm = .98,
            Leg = .98,
            Lean = -10,
            Behind = { new("Bottle", 250, 290, "Body", k => k.Form(Box(222, 220, 62, 140, 26), stripe, 9, 9, 4, StrokeS("M216 262H296", 12, Red)).Form(Box(240, 204, 26, 22, 6), Steel, 7, 4, 2)) },
            RightShoe = k => k.Form(Curve("116,440! 184,436! 196,470! 170,462! 150,478! 128,464! 100,472!"), stripe, 8, 5, 2),
            LeftShoe = k => k.Form(Curve("206,428! 272,420! 290,452! 262,446! 242,460! 222,448! 196,456!"), stripe, 8, 5, 2),
            Tool = k =>
                k.Form(Box(-6, -170, 12, 250, 5), Steel, 8, 4, 2)
                    .Form(Curve("0,-232! 24,-178! 6,-186! 6,-164! -6,-164! -6,-186! -24,-178!"), "#F2F7FF", 8, 4, 2)
                    .Form(Box(-15, -24, 30, 60, 8), Red, 8, 5, 3),
            Body = k =>
                k.Form(Curve(Torso), suit, 9, 10, 4, StrokeS("M150 250Q170 320 150 380M256 250Q236 320 258 380", 14, stripe))
                    .Stroke("M204 268V340", 6, Dark(suit))
                    .Form(Curve("138,344! 276,340! 276,360! 140,364!"), "#3E3050", 8, 4, 0)
                    .Form(Box(192, 338, 28, 28, 6), Steel, 7, 4, 2),
            Head = k => k.Form(Curve("204,44 276,64 318,122 318,190 284,250 200,282 120,262 84,206 78,130 126,66"), suit, 10, 17, 6).Form(Oval(182, 190, 92, 76), skin, 8, 6, 0),
            Hair = k =>
                k.Form(Curve("112,82! 176,26! 204,18! 296,74! 250,60 204,52 150,62"), stripe, 8, 5, 3)
                    .Stroke("M270 222Q338 224 336 150V-6", 30)
                    .Stroke("M270 222Q338 224 336 150V-4", 16, Red)
                    .Form(Box(318, -26, 36, 34, 8), stripe, 8, 5, 3),
            Eyes = k =>
                k.Form(Curve("84,130! 272,118! 286,164 270,204! 206,210! 184,190! 160,208! 104,204! 82,170"), "#3E3050", 9, 0, 0)
                    .Form(Curve("98,142! 260,132! 270,164 258,192! 212,196! 184,176! 156,194! 112,192! 96,168"), glass, 6, 0, 0)
                    .Flat(Oval(134, 166, 13, 16), Line)
                    .Flat(Oval(222, 162, 16, 19), Line)
                    .Flat(Oval(130, 160, 5), "#FFFFFF")
                    .Flat(Oval(217, 156, 6), "#FFFFFF")
                    .Stroke("M108 150L128 146M196 142L220 140", 7, "#FFFFFF"),
            Mouth = k => k.Form(Curve("146,226! 232,220! 240,244 216,256 160,256 140,244"), "#3E3050", 8, 4, 0).Flat(Box(160, 230, 16, 12, 4), Bone).Flat(Box(200, 228, 16, 12, 4), Bone),
        };
    }

    /// <summary>
    /// A skeleton in pieces of armour. Bare arms and bone-coloured trousers make the limbs look
    /// like bones, and the low Arm and Leg values, .68 and .62, are the smallest of the walkers in
    /// this class.
    /// </summary>
    public static Walker BoneKnight()
    {
        const string bone = "#FFF0CC";
        // Colours both the light in the chest and the glow in the eye sockets, so one change keeps
        // them matching.
        const string soul = "#7BE04A";
        const string iron = "#7C88A4";
        const string rust = "#B8653C";
        const string hollow = "#3A2450";
        const string cape = "#6A3A8C";
        return new("e40x")
        {
            Skin = bone,
            BareArms = true,
            Trousers = bone,
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Shoe = iron,
            Arm = .68,
            Leg = .62,
            Wide = 6,
            Lean = -12,
            Behind =
            {
                new(
                    "Cape",
                    204,
                    270,
                    "Body",
                    k => k.Form(Curve("130,262! 280,262! 306,330! 322,410! 292,396! 268,420! 236,400! 204,424! 172,402! 140,422! 116,398! 90,412! 104,330!"), cape, 9, 11, 4)
                ),
            },
            Hip = k => k.Form(Curve("136,344! 268,344! 280,388! 244,380! 224,410! 204,384! 182,412! 164,382! 128,392!"), iron, 9, 7, 3),
            Tool = k =>
                k.Form(Curve("-17,-58! -21,-196! 0,-244! 21,-196! 12,-166! 20,-150! 17,-58!"), "#C9D2E8", 9, 8, 4, FlatS(Oval(-12, -180, 9, 7), rust) + FlatS(Oval(10, -96, 10, 7), rust))
                    .Form(Box(-44, -62, 88, 20, 9), rust, 8, 5, 3)
                    .Form(Box(-8, -42, 16, 80, 6), "#5E4058", 7, 4, 2),
            RightShoulder = k => k.Form(Curve("104,292 112,256 148,246 172,266 172,300 136,302"), iron, 9, 8, 4),
            LeftShoulder = k => k.Form(Curve("236,300 236,264 264,246 302,258 312,290 278,302"), iron, 9, 8, 4),
            Body = k =>
            {
                // The spine comes first so that the ribs cross over it. It is the only part of the
                // body that shows in the gaps between them at the middle.
                k.Form(Box(188, 262, 30, 100, 10), bone, 8, 6, 0);
                // The three ribs get narrower from top to bottom, about 132, 116 and 86 wide. At x
                // 204 they leave gaps of 8, from y 304 to 312 and from 332 to 340, and these gaps
                // close if a rib is made taller.
                k.Form(Curve("140,274 200,258 266,272 270,296 204,304 138,298"), bone, 9, 6, 3)
                    .Form(Curve("146,308 204,312 262,304 258,324 204,332 150,328"), bone, 8, 5, 2)
                    .Form(Curve("162,336 204,340 248,332 244,350 204,358 166,354"), bone, 8, 5, 2);
                // Drawn last, so the light sits in front of the ribs, centred on the upper edge of
                // the second one.
                k.Form(Oval(204, 312, 13), soul, 6, 0, 0);
            },
            Head = k => k.Form(Curve("204,50 272,66 312,120 310,178 282,214 268,252! 190,266 116,254! 104,218 78,180 80,116 128,64"), bone, 10, 17, 5),
            Hair = k =>
            {
                // The horns precede the helmet, which covers their roots. Their inner ends have to
                // stay beneath its outline, or the horns would appear to float beside it.
                k.Form(Curve("104,96! 44,66 30,6 56,-40! 72,4 108,32 150,50!"), bone, 9, 8, 3).Form(Curve("262,44! 316,28 344,-8 350,-50! 384,6 366,72 304,100!"), bone, 9, 8, 3);
                k.Form(Curve("72,142! 76,64 138,14 206,8 280,18 330,70 334,142! 300,130 200,108!"), iron, 10, 13, 6, FlatS(Oval(274, 60, 18, 12), rust, .8) + FlatS(Oval(104, 108, 13, 9), rust, .8))
                    .Stroke("M204 10V108", 7);
                // The nose guard starts at y 104 and is drawn over the ridge of the helmet, which
                // runs down to 108, so the two join without a gap.
                k.Form(Curve("186,104! 222,102! 216,190! 204,204! 192,190!"), iron, 8, 5, 3);
            },
            Eyes = k =>
                k.Flat(Oval(138, 170, 34, 34), hollow)
                    .Flat(Oval(242, 168, 40, 40), hollow)
                    .Flat(Oval(132, 174, 14), soul)
                    .Flat(Oval(130, 174, 7), "#FFFFFF")
                    .Flat(Oval(234, 172, 18), soul)
                    .Flat(Oval(231, 172, 8), "#FFFFFF"),
            Mouth = k =>
                k.Form(Curve("118,234 180,228 252,222 254,260 226,278 176,282 132,274"), bone, 9, 7, 3, StrokeS("M100 252Q180 260 270 242M146 228V276M170 228V280M196 226V280M222 222V276", 5)),
        };
    }
}

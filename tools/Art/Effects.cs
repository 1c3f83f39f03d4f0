/*
 * Renders a game's effect sprites as vector art, one named sheet per Save call, from hand-placed
 * points and a few loops. Draw is the entry point and takes the output folder. A drawing with a
 * single slot goes through its local One, a horizontal strip goes through Frames, which calls back
 * with a frame index and that frame's centre x, and the remaining sheets open their slots
 * themselves. Drawing is done by chained calls on the Ink passed to each callback, and later calls
 * paint over earlier ones. Slot and a Raw "<g" tag both open a level that needs its own End,
 * innermost first.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of flashes, explosions, clouds, marks and pick-ups. Sheets with several frames have one slot per frame,
/// each with its own pivot.
/// </summary>
static class Effects
{
    /// <summary>
    /// Name becomes the suffix of two sheet names, so "ice" gives muzzle-ice and impact-ice. Outer
    /// fills the largest shape and Inner the middle one, while the core is White for all five.
    /// </summary>
    static readonly (string Name, string Outer, string Inner)[] Kinds =
    [
        ("plain", "#FF8A2A", "#FFD84A"),
        ("fire", "#F0452E", "#FFB02E"),
        ("ice", "#49C8FF", "#B8F4FF"),
        ("electric", "#7A54E0", "#8FEBFF"),
        ("poison", "#5FB02E", "#D4F46A"),
    ];

    public static void Draw(string dir)
    {
        // Fixes dir for the calls below. The Shapes prefix is needed because this local function
        // hides the imported Save of the same name.
        void Save(string name, int w, int h, Action<Ink> draw) => Shapes.Save(dir, name, w, h, draw);
        // Wraps a drawing in one slot that covers the whole sheet. x and y are the pivot in sheet
        // coordinates, not an offset for the drawing, so moving the art means changing its points
        // as well. The callback must close the groups it opens itself, because the End after it is
        // meant for the slot.
        void One(string name, int w, int h, double x, double y, string slot, Action<Ink> draw) =>
            Save(
                name,
                w,
                h,
                k =>
                {
                    k.Slot(slot, x, y);
                    draw(k);
                    k.End();
                }
            );

        foreach (var (name, o, i) in Kinds)
        { // the flash grows upwards from the muzzle at 100,180
            // Three nested shapes painted from large to small. The outermost reaches down to y
            // 184, four units below the pivot, so the base of the flash overlaps the muzzle point.
            One(
                "muzzle-" + name,
                200,
                200,
                100,
                180,
                "Flash",
                k =>
                    k.Form(Curve("100,8! 116,74! 160,34! 142,98! 190,100! 146,138! 158,168! 118,166 100,184 82,166! 42,168! 54,138! 10,100! 58,98! 40,34! 84,74!"), o, 10, 0, 0)
                        .Flat(Curve("100,42! 112,98! 140,76! 128,116! 152,122! 124,148 100,168 76,148! 48,122! 72,116! 60,76! 88,98!"), i)
                        .Flat(Curve("100,84 116,128 112,150 100,160 88,150 84,128"), White)
            );
            // The stars share the pivot as their centre and shrink from 86 to 58 to 30. The first
            // two take the same shape arguments, so the inner colour leaves an even band of the
            // outer one around it.
            One(
                "impact-" + name,
                200,
                200,
                100,
                100,
                "Burst",
                k => k.Form(Star(100, 100, 86, 8, .5, 0, .78), o, 10, 0, 0).Flat(Star(100, 100, 58, 8, .5, 0, .78), i).Flat(Star(100, 100, 30, 8, .55), White)
            );
        }
        // Stands outside the loop because its colours do not depend on a kind. It has four layers
        // instead of three, on a larger page.
        One(
            "impact-critical",
            280,
            280,
            140,
            140,
            "Burst",
            k =>
                k.Form(Star(140, 140, 130, 12, .6, 0, .74), Red, 11, 0, 0)
                    .Flat(Star(140, 140, 100, 12, .62, 0, .76), Fire)
                    .Flat(Star(140, 140, 74, 12, .64, 0, .8), "#FFE27A")
                    .Flat(Star(140, 140, 42, 8, .6), White)
        );
        // The width must stay at six frames of 320, the count and width that Explosion passes to
        // Frames.
        Save("explosion", 1920, 320, Explosion);
        Save("ice-burst", 960, 320, k => Frames(k, 3, 320, 160, (f, x) => Ice_(k, f, x)));
        One(
            "ice-trap",
            320,
            220,
            160,
            200,
            "Ice",
            k =>
            {
                // Each entry is foot x, height, tilt and colour. The shard is described around 0,0
                // with negative y upwards, then placed with its foot at y 200, the pivot's height.
                // The order matters: the outer, strongly tilted shards come first and the middle
                // one last, so it stands in front.
                foreach (var (x, h, t, c) in new[] { (60.0, 96.0, -24.0, Ice), (262, 100, 24, Ice), (108, 140, -9, "#C4F6FF"), (214, 146, 10, Ice), (162, 110, 0, "#C4F6FF") })
                    k.Form(
                        Curve(Place($"-26,4! -28,{F(-h * .62)}! -2,{F(-h)}! 26,{F(-h * .55)}! 26,4!", x, 200, t)),
                        c,
                        9,
                        8,
                        0,
                        FlatS(Curve(Place($"-40,4! -40,{F(-h)}! -2,{F(-h)}! -6,4!", x, 200, t)), White, .55)
                    );
            }
        );
        One(
            "roots",
            320,
            260,
            160,
            236,
            "Roots",
            k =>
            {
                // Roots are built like shards, with their foot at y 236. The grain line is given
                // in sheet coordinates and so stays upright while the root tilts: for a height of
                // 118 it runs from y 220 up to 182.9.
                foreach (var (x, h, t, c) in new[] { (66.0, 118.0, -20.0, "#8A5A34"), (254, 122, 20, "#8A5A34"), (118, 176, -8, "#A9713F"), (206, 168, 9, "#A9713F"), (160, 128, 0, "#C08A4E") })
                    k.Form(
                        Curve(Place($"-24,6! -22,{F(-h * .4)} -6,{F(-h * .72)} -22,{F(-h)}! 10,{F(-h * .8)} 14,{F(-h * .42)} 24,6!", x, 236, t)),
                        c,
                        9,
                        8,
                        0,
                        StrokeS($"M{F(x - 6)} 220V{F(236 - h * .45)}", 6, Dark(c))
                    );
                // The mound comes after the roots so that it covers their feet, which reach y 242.
                // The two green shapes have fixed positions and do not follow a root that is moved
                // in the table above.
                k.Form(Curve("40,240! 60,214 100,224 130,212 160,226 196,210 226,224 264,214 284,240!"), "#7A5638", 9, 7, 0)
                    .Form(Curve("96,116 124,96 128,122 108,130"), "#6BDB4A", 7, 4, 0)
                    .Form(Curve("222,112 246,92 250,118 232,126"), "#6BDB4A", 7, 4, 0);
            }
        );
        // Three frames of 320 make up the 960. The pivot at 226 lies near the bottom of the page,
        // at the foot of the flames.
        Save("fire-patch", 960, 260, k => Frames(k, 3, 320, 226, (f, x) => Fire_(k, f, x)));
        Save(
            "gas-cloud",
            480,
            360,
            k =>
            {
                // Each puff gets a slot with its own centre as pivot, so it can be moved
                // separately. The opacity sits on a group, not on the shapes, so fill and outline
                // fade as one picture and do not show through each other. The first End closes
                // that group, the second the slot.
                foreach (
                    var (i, x, y, r, c) in new[]
                    {
                        (1, 118.0, 190.0, 92.0, "#8FCF4A"),
                        (2, 362, 196, 90, "#7FBF40"),
                        (3, 240, 130, 104, "#A4DE5C"),
                        (4, 170, 258, 78, "#B4EC6A"),
                        (5, 312, 262, 76, "#A4DE5C"),
                    }
                )
                    k.Slot("Puff_" + i, x, y).Raw("<g opacity=\"0.86\">").Form(Defences.Puff(x, y, r * 1.08, r * .84, 8), c, 8, 13, 6, "", false, "#4C7A2E").End().End();
                // Comes last so that the face lies over the puffs. Its eyes and teeth share the
                // group's opacity with the skull.
                k.Slot("Skull", 240, 186)
                    .Raw("<g opacity=\"0.8\">")
                    .Flat(Curve("240,126 292,138 304,182 284,210! 280,236! 200,236! 196,210! 176,182 188,138"), "#F4FFD0")
                    .Flat(Oval(216, 184, 17, 20), "#4C7A2E")
                    .Flat(Oval(264, 184, 17, 20), "#4C7A2E")
                    .Flat(Curve("240,198! 249,214! 231,214!"), "#4C7A2E")
                    .Stroke("M224 224V236M240 224V236M256 224V236", 6, "#4C7A2E")
                    .End()
                    .End();
            }
        );
        Save(
            "poison-drip",
            160,
            200,
            k =>
            {
                // s scales the outline's points, the shading and the highlight, but the line width
                // stays 9, so small drops keep a bold edge. For s = .55 at y 160 the drop runs
                // from about 128 to 183, inside the 200 high page.
                foreach (var (i, x, y, s) in new[] { (1, 56.0, 78.0, 1.0), (2, 112, 108, .72), (3, 70, 160, .55) })
                    k.Slot("Drop_" + i, x, y)
                        .Form(Curve(Place("0,-58! 20,-18 34,8 22,34 0,42 -22,34 -34,8 -20,-18", x, y, 0, s)), "#8ADB3E", 9, 8 * s, 5 * s, FlatS(Oval(x - 11 * s, y + 12 * s, 6 * s, 10 * s), "#F0FFC4"))
                        .End();
            }
        );
        Save(
            "lightning",
            400,
            300,
            k =>
            { // three frames from 0 to 400; the ends meet at the middle of the line
                // Points are written for a row that is 100 high. Each bolt starts at 0,50 and ends
                // at 400,50, so one frame can follow another or be laid end to end without a step.
                // The y values must be whole numbers because they go through int.Parse.
                string[] way =
                [
                    "0,50 46,50 74,22 112,72 150,30 196,64 232,26 270,74 318,34 354,50 400,50",
                    "0,50 40,50 84,76 120,28 168,70 206,32 248,72 290,24 330,66 362,50 400,50",
                    "0,50 54,50 90,30 130,62 160,22 210,76 254,40 282,60 322,24 356,50 400,50",
                ];
                // Each branch starts on a point of the bolt with the same index, such as 112,72 in
                // the first. Moving that point in the bolt means moving it here too.
                string[] side = ["112,72 130,84 122,90", "206,32 224,12 246,14", "210,76 226,86 250,82"];
                for (int f = 0; f < 3; f++)
                {
                    // Turns a point list into path text and shifts it down to row f. With f = 1,
                    // "112,72 130,84" becomes "M112 172L130 184". It reads the loop's f, so it has
                    // to be declared inside the loop.
                    string L(string p) =>
                        "M"
                        + string.Join(
                            "L",
                            p.Split(' ')
                                .Select(q =>
                                {
                                    var v = q.Split(',');
                                    return v[0] + " " + (int.Parse(v[1]) + f * 100);
                                })
                        );
                    // These frames are stacked downwards, unlike those from Frames. The pivot is
                    // the bolt's left end: 0,50, then 0,150, then 0,250. Butt caps stop the thick
                    // strokes exactly at the ends, where round ones would bulge out.
                    k.Slot("Frame_" + (f + 1), 0, 50 + f * 100).Raw($"<g stroke-linecap=\"butt\">");
                    string d = L(way[f]);
                    string e = L(side[f]);
                    // The widest stroke goes first and the thinner ones cover its middle, which
                    // leaves glowing bands. Bolt and branch form a single path, so no dark outline
                    // cuts across the point where they join.
                    foreach (var (w, c) in new[] { (24, Line), (15, "#7A54E0"), (9, Glow), (4, White) })
                        k.Raw($"<path d=\"{d}{e}\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{w}\" stroke-linejoin=\"round\"/>");
                    k.End().End();
                }
            }
        );
        Save(
            "stun-stars",
            280,
            120,
            k =>
            { // the game moves the stars along the ring
                k.Slot("Ring", 140, 60).Stroke(Oval(140, 60, 112, 34), 12, Line, .8).Stroke(Oval(140, 60, 112, 34), 5, "#FFE27A").End();
                // The star slots refer to the Ring slot by its name, so the two strings must
                // change together.
                foreach (var (i, x, y, r) in new[] { (1, 40.0, 46.0, 24.0), (2, 226, 40, 25), (3, 150, 88, 31) })
                    k.Slot("Star_" + i, x, y, "Ring").Form(Star(x, y, r, 5, .52), Gold, 8, 4, 3).End();
            }
        );
        Save(
            "shield-bubble",
            640,
            640,
            k =>
            {
                // Defines the gradient and the clip path that the next calls refer to by id. The
                // slot stays open until the End after the last highlight.
                k.Slot("Bubble", 320, 320)
                    .Raw(
                        "<radialGradient id=\"bubble\"><stop offset=\".55\" stop-color=\"#8FEBFF\" stop-opacity=\".06\"/><stop offset=\".86\" stop-color=\"#5CC8FF\" stop-opacity=\".3\"/><stop offset=\"1\" stop-color=\"#3F9DF6\" stop-opacity=\".72\"/></radialGradient><clipPath id=\"bubbleclip\"><path d=\""
                            + Oval(320, 320, 296)
                            + "\"/></clipPath>"
                    );
                k.Flat(Oval(320, 320, 300), "url(#bubble)").Raw("<g clip-path=\"url(#bubbleclip)\">");
                for (int r = -3; r <= 3; r++)
                for (int q = -3; q <= 3; q++)
                {
                    // Lays out a honeycomb: each row is shifted by half a cell, 59 units, against
                    // the one before. The row step of 102 is close to 118 times half the square
                    // root of 3, which keeps neighbours about equally far apart.
                    double x = 320 + (q + r * .5) * 118;
                    double y = 320 + r * 102;
                    // The shift pushes cells at the ends of the outer rows far to the side, and
                    // these are skipped. In row 3, q = 1 gives 2.5 and stays, while q = 2 gives
                    // 3.5 and is dropped.
                    if (Math.Abs(q + r * .5) < 3.4)
                        k.Stroke(Poly(x, y, 64, 6), 5, White, .28);
                }
                // The End closes the clip group first, otherwise the rim would be cut off at 296.
                // The wide rim stroke spans 293.5 to 310.5 and so covers both the edge of the
                // clipped honeycomb and the edge of the fill at 300.
                k.End().Stroke(Oval(320, 320, 302), 17, "#2260C8", .85).Stroke(Oval(320, 320, 302), 8, "#B8F4FF");
                k.Stroke("M96 260A232 232 0 0 1 236 108", 24, White, .85).Stroke("M270 94L284 91", 24, White, .85).Stroke("M548 384A236 236 0 0 1 440 526", 14, White, .5).End();
            }
        );
        One(
            "target-circle",
            400,
            240,
            200,
            120,
            "Circle",
            k =>
            {
                // Each ring is stroked twice, wide and then narrow in colour. With 26 under 13, a
                // border of 6.5 remains on both sides.
                k.Stroke(Oval(200, 120, 160, 88), 26).Stroke(Oval(200, 120, 160, 88), 13, Red).Stroke(Oval(200, 120, 96, 52), 18).Stroke(Oval(200, 120, 96, 52), 8, "#FF8A6A");
                // The four ticks cross the outer ring on its axes. The left one runs from 14 to 84
                // and the ring passes at 40, so a change to the ring's radii needs new tick
                // positions.
                foreach (string d in new[] { "M14 120H84", "M386 120H316", "M200 16V58", "M200 224V182" })
                    k.Stroke(d, 26).Stroke(d, 13, Red);
                k.Form(Oval(200, 120, 17, 11), Red, 8, 0, 0);
            }
        );
        // The area that an attack will hit. It is as wide as the page, and transparent enough to see the enemies in it.
        One(
            "strike-circle",
            600,
            600,
            300,
            300,
            "Circle",
            k =>
            {
                // The 18 wide stroke at radius 290 reaches 299, one unit inside the page edge. A
                // larger radius or stroke would be cut off.
                k.Flat(Oval(300, 300, 292, 292), Red, .16).Stroke(Oval(300, 300, 290, 290), 18).Stroke(Oval(300, 300, 290, 290), 9, Red);
                foreach (string d in new[] { "M16 300H66", "M584 300H534", "M300 16V66", "M300 584V534", "M282 300H318M300 282V318" })
                    k.Stroke(d, 20).Stroke(d, 10, Red);
            }
        );
        Save(
            "aim-arrow",
            160,
            420,
            k =>
            {
                k.Slot("Arrow", 80, 410);
                for (int i = 0; i < 4; i++)
                {
                    // The arrowheads sit 98 apart, from the tip at y 10 down to 404, just above
                    // the pivot at 410. Opacity falls from 1 at the far end to .4 near the pivot,
                    // and only the far one has the stronger red.
                    double y = 26 + i * 98;
                    k.Raw($"<g opacity=\"{F(1 - i * .2)}\">")
                        .Form(Curve($"80,{y - 16}! 148,{y + 56}! 148,{y + 84}! 80,{y + 30}! 12,{y + 84}! 12,{y + 56}!"), i == 0 ? "#F0564A" : "#FF8A5A", 9, 7, 4)
                        .End();
                }
                k.End();
            }
        );
        Save("coin", 800, 200, k => Frames(k, 4, 200, 100, (f, x) => Coin(k, f, x)));
        // The facets reuse the corners of the outline and the inner points 70,84 and 130,84, so a
        // moved corner must be changed in each shape that uses it. The centre and the upper right
        // have no facet of their own and show the base colour.
        One(
            "gem",
            200,
            200,
            100,
            100,
            "Gem",
            k =>
                k.Form(
                        Curve("52,34! 148,34! 188,84! 100,180! 12,84!"),
                        "#35C8FF",
                        10,
                        9,
                        0,
                        FlatS(Curve("52,34! 148,34! 130,84! 70,84!"), "#B8F4FF")
                            + FlatS(Curve("12,84! 70,84! 100,180!"), "#6FDCFF")
                            + FlatS(Curve("188,84! 130,84! 100,180!"), "#1E8FE0")
                            + FlatS(Curve("52,34! 70,84! 12,84!"), "#E4FBFF")
                    )
                    .Flat(Curve("70,44! 92,44! 80,66!"), White)
        );
        Save(
            "heal-cross",
            200,
            200,
            k =>
            {
                // A cross 100 wide and high around 0,0, so the scale below also gives its size:
                // 1.26 makes it 126 wide.
                const string cross = "-17,-50! 17,-50! 17,-17! 50,-17! 50,17! 17,17! 17,50! -17,50! -17,17! -50,17! -50,-17! -17,-17!";
                foreach (var (i, x, y, s) in new[] { (1, 84.0, 116.0, 1.26), (2, 160, 52, .56), (3, 162, 160, .4) })
                    k.Slot("Cross_" + i, x, y).Form(Curve(Place(cross, x, y, 0, s)), Green, 10 - i, 9 * s, 6 * s).End();
            }
        );
        Save(
            "level-up-rays",
            480,
            480,
            k =>
            {
                // The gradient uses page coordinates, so the rays share one glow around 240,240
                // instead of each getting its own. It is fully transparent at 236, just before the
                // long rays end at 238, which hides their cut ends.
                k.Slot("Rays", 240, 240)
                    .Raw(
                        "<radialGradient id=\"rays\" gradientUnits=\"userSpaceOnUse\" cx=\"240\" cy=\"240\" r=\"236\"><stop offset=\"0\" stop-color=\"#FFF6C4\"/><stop offset=\".45\" stop-color=\"#FFD84A\" stop-opacity=\".85\"/><stop offset=\"1\" stop-color=\"#FFB02E\" stop-opacity=\"0\"/></radialGradient>"
                    );
                // Twelve rays, 30 degrees apart. Even ones are long and wide, odd ones short and
                // narrow. Each is a triangle from the centre to two points at angles a - b and a +
                // b: ray 0 ends at about 475,204 and 475,276.
                for (int i = 0; i < 12; i++)
                {
                    double a = i * Math.PI / 6;
                    double b = i % 2 == 0 ? .15 : .09;
                    double r = i % 2 == 0 ? 238 : 190;
                    k.Flat($"M240 240L{F(240 + Math.Cos(a - b) * r)} {F(240 + Math.Sin(a - b) * r)}L{F(240 + Math.Cos(a + b) * r)} {F(240 + Math.Sin(a + b) * r)}Z", "url(#rays)");
                }
                k.Flat(Oval(240, 240, 96), "url(#rays)", .9).End();
                k.Slot("Arrow", 240, 240, "Rays").Form(Curve("240,150! 318,238! 278,238! 278,286! 202,286! 202,238! 162,238!"), Green, 11, 10, 6).Form(Box(202, 302, 76, 26, 7), Green, 10, 6, 4).End();
                foreach (var (i, x, y, r) in new[] { (1, 130.0, 150.0, 24.0), (2, 350, 170, 19), (3, 344, 330, 25), (4, 140, 322, 17) })
                    k.Slot("Spark_" + i, x, y).Form(Star(x, y, r, 4, .36), "#FFE27A", 7, 0, 0).End();
            }
        );
        Save(
            "dust-puff",
            780,
            180,
            k =>
                Frames(
                    k,
                    3,
                    260,
                    150,
                    (f, x) =>
                    {
                        (double X, double Y, double R)[] puffs =
                            f == 0 ? [(-44, 126, 28), (-14, 108, 32), (22, 112, 30), (48, 130, 24), (2, 134, 26)]
                            : f == 1 ? [(-78, 124, 28), (-40, 100, 36), (6, 90, 30), (46, 102, 36), (82, 126, 26)]
                            : [(-88, 108, 22), (-64, 92, 16), (74, 92, 24), (96, 108, 14), (-2, 64, 16)];
                        // Only the last frame is faded, and as a group, so overlapping puffs do
                        // not show through each other.
                        k.Raw($"<g opacity=\"{F(f == 2 ? .7 : 1)}\">");
                        // X counts from the frame's centre while Y is already a sheet coordinate,
                        // so only X gets an offset. Cloud puts the puffs into one dark shape with
                        // a single outline, then adds smaller light copies, here moved 3.5 left
                        // and 5 up.
                        Cloud(k, "#F0E2C4", "#8F7A5C", 5, puffs.Select(p => (x + p.X, p.Y, p.R)));
                        k.End();
                    }
                )
        );
        One(
            "zombie-splat",
            360,
            260,
            180,
            140,
            "Splat",
            k =>
            {
                const string goo = "#9BDB3A";
                k.Form(
                    Curve(
                        "180,52 200,16! 214,62 256,52 308,20! 286,80 316,108 348,134! 302,150 286,186 300,226! 246,206 208,212 186,246! 164,212 116,204 70,232! 82,184 50,160 10,156! 48,122 62,92 44,44! 104,68 146,62"
                    ),
                    goo,
                    10,
                    14,
                    7,
                    FlatS(Oval(140, 110, 26, 12), "#F0FFC4") + FlatS(Oval(184, 102, 8, 6), "#F0FFC4") + FlatS(Oval(226, 156, 18, 12), Dark(goo)) + FlatS(Oval(150, 170, 12, 8), Dark(goo))
                );
                foreach (var (x, y, r) in new[] { (330.0, 60.0, 13.0), (26, 96, 11), (332, 196, 10), (238, 24, 9) })
                    k.Form(Oval(x, y, r), goo, 7, 4, 0);
            }
        );
        One(
            "crown",
            240,
            200,
            120,
            176,
            "Crown",
            k =>
            {
                k.Form(Curve("28,162! 14,58! 70,98! 120,22! 170,98! 226,58! 212,162! 120,176"), Gold, 11, 13, 7).Form(Curve("28,140! 120,154 212,140! 208,176! 120,190 32,176!"), Brass, 10, 7, 5);
                // The balls sit on the crown's points, but the outer two are drawn at x 20 and
                // 220. At 14, a radius of 13 plus the outline would cross the page edge. The test
                // compares exact values, so a changed table entry needs the same change there.
                foreach (var (x, y) in new[] { (14.0, 54.0), (120, 20), (226, 54) })
                    k.Form(
                        Oval(
                            x == 14 ? 20
                                : x == 226 ? 220
                                : x,
                            y,
                            13
                        ),
                        Red,
                        8,
                        4,
                        0
                    );
                k.Gem(120, 112, 19, Red, 7, 4).Gem(120, 170, 11, "#35C8FF", 5).Gem(68, 162, 9, Green, 5).Gem(172, 162, 9, Green, 5);
            }
        );
        One(
            "tap-ring",
            240,
            240,
            120,
            120,
            "Ring",
            k =>
                k.Stroke(Oval(120, 120, 74), 22, Line, .7)
                    .Stroke(Oval(120, 120, 74), 12, White)
                    .Raw(
                        string.Concat(
                            Enumerable
                                .Range(0, 8)
                                .Select(i =>
                                {
                                    // The .39 is about an eighth of pi, half the step between
                                    // ticks, so no tick falls on the horizontal or vertical axis.
                                    double a = i * Math.PI / 4 + .39;
                                    double c = Math.Cos(a);
                                    double s = Math.Sin(a);
                                    string d = $"M{F(120 + c * 96)} {F(120 + s * 96)}L{F(120 + c * 108)} {F(120 + s * 108)}";
                                    return StrokeS(d, 18, Line, .7) + StrokeS(d, 9, "#FFE27A");
                                })
                        )
                    )
        );
    }

    /// <summary>Draws overlapping puffs with a common outline, shaded below and lit above.</summary>
    static void Cloud(Ink k, string c, string line, double shade, IEnumerable<(double X, double Y, double R)> puffs) =>
        k.Form(
            string.Concat(puffs.Select(p => Defences.Puff(p.X, p.Y, p.R, p.R * .92, 7))),
            Dark(c),
            15,
            0,
            0,
            string.Concat(puffs.Select(p => FlatS(Defences.Puff(p.X - shade * .7, p.Y - shade, p.R * .84, p.R * .76, 7), c))),
            true,
            line
        );

    /// <summary>
    /// Splits a strip into n frames of width w. The caller has to make the sheet n * w wide. Slot
    /// names count from 1, while draw receives f from 0.
    /// </summary>
    static void Frames(Ink k, int n, double w, double pivotY, Action<int, double> draw)
    {
        for (int f = 0; f < n; f++)
        {
            // The pivot is the middle of the frame: with w = 320 that is 160, 480, 800. The same x
            // goes to draw, which adds its own offsets to it.
            k.Slot("Frame_" + (f + 1), w * (f + .5), pivotY);
            draw(f, w * (f + .5));
            k.End();
        }
    }

    static void Coin(Ink k, int f, double x)
    {
        // Horizontal scale for a spinning coin: full face, turned, nearly edge-on, turned again.
        // The table has four entries, so f must be 0 to 3.
        double w = new[] { 1, .72, .2, .72 }[f];
        double edge =
            f == 0 ? 0
            : f == 2 ? 26
            : 24;
        // The rim is a darker coin shape drawn behind the face and moved sideways by .6 of edge,
        // so only a sliver shows. That is 14.4 to the right in frame 1 and to the left in frame 3,
        // the only difference between these two frames.
        if (edge > 0)
            k.Form(Curve(Place("-80,0 -57,-57 0,-80 57,-57 80,0 57,57 0,80 -57,57", x + (f == 3 ? -edge : edge) * .6, 100, 0, w, 1)), Dark(Gold), 10, 0, 0);
        k.Form(Oval(x, 100, 80 * w, 80), Gold, 10, 9 * w + 2, 5 * w);
        // At a scale of .2 the face is only 16 to each side, so a single ridge line replaces the
        // inner disc and the emblem.
        if (f == 2)
        {
            k.Stroke($"M{F(x - 6)} 62V138", 6, Lit(Gold));
            return;
        }
        k.Form(Oval(x, 100, 57 * w, 57), "#FFDE6A", 6, 0, 0, "", false, Dark(Gold))
            .Form(Curve(Place("-34,26! -40,-22! -17,-2! 0,-34! 17,-2! 40,-22! 34,26!", x, 102, 0, w, 1)), Gold, 6, 5, 0, "", false, Dark(Dark(Gold)));
    }

    static void Explosion(Ink k) =>
        Frames(
            k,
            6,
            320,
            160,
            (f, x) =>
            {
                const string smoke = "#8F83A6";
                const string line = "#3D2C4E";
                // Draws one outlined puff at an offset from the frame's centre. The shading depth
                // s also sets the next argument, at half its value.
                void P(double dx, double dy, double r, string c, double s = 10, string l = Line, double w = 9) => k.Form(Defences.Puff(x + dx, 160 + dy, r, r * .94, 8), c, w, s, s / 2, "", false, l);
                if (f == 0)
                    k.Form(Star(x, 160, 74, 8, .46, 0, .7), "#FFB02E", 10, 0, 0).Flat(Star(x, 160, 52, 8, .5, 0, .7), "#FFF6C4").Flat(Oval(x, 160, 20), White);
                if (f == 1)
                    k.Form(Star(x, 160, 132, 12, .66, 8, .82), "#F0452E", 10, 0, 0)
                        .Flat(Star(x, 160, 106, 12, .7, 8, .84), Fire)
                        .Flat(Defences.Puff(x, 160, 74, 72, 8), "#FFD84A")
                        .Flat(Oval(x - 4, 156, 44), White);
                if (f == 2)
                {
                    // a is in degrees, and .01745 is about pi / 180. The entry 20, 52 lands about
                    // 86 right of and 30 below the centre. The lobes come before the large puff,
                    // which covers their inner parts and leaves only bumps around it.
                    foreach (var (a, r) in new[] { (20, 52.0), (75, 46), (130, 54), (185, 44), (240, 52), (300, 48) })
                        P(Math.Cos(a * .01745) * 92, Math.Sin(a * .01745) * 88, r, "#F0563A", 8);
                    P(0, 0, 108, Fire, 12);
                    k.Flat(Defences.Puff(x - 4, 156, 78, 74, 9), "#FFC23C").Flat(Defences.Puff(x - 8, 152, 48, 45, 7), "#FFF6C4");
                }
                // Takes puffs as angle in degrees, distance and radius around x,156, with the
                // vertical distance pressed to .94. (48, 96, 50) lands about 64 right, at y 223.
                // Puffs passed in one call share an outline.
                void Smoke(double opacity, double lobe, params (double A, double D, double R)[] puffs)
                {
                    k.Raw($"<g opacity=\"{F(opacity)}\">");
                    Cloud(k, smoke, line, lobe, puffs.Select(p => (x + Math.Cos(p.A * .01745) * p.D, 156 + Math.Sin(p.A * .01745) * p.D * .94, p.R)));
                    k.End();
                }
                if (f == 3)
                {
                    // The smoke ring goes first so that the shrinking fireball lies on top of it.
                    Smoke(1, 9, (0, 92, 54), (48, 96, 50), (98, 90, 56), (150, 98, 50), (200, 92, 56), (252, 96, 52), (306, 94, 54));
                    P(0, 0, 92, "#E0503A", 12);
                    k.Flat(Defences.Puff(x - 4, 156, 62, 58, 8), Fire).Flat(Defences.Puff(x - 8, 152, 34, 30, 6), "#FFD84A");
                }
                if (f == 4)
                {
                    // The last two puffs, at distances 30 and 26, fill the middle that the ring
                    // leaves open. The ember is then drawn over them.
                    Smoke(1, 9, (10, 88, 48), (66, 96, 42), (118, 84, 50), (172, 94, 46), (224, 92, 50), (284, 96, 46), (330, 70, 40), (40, 30, 50), (200, 26, 54));
                    k.Form(Defences.Puff(x - 6, 164, 34, 28, 6), Fire, 7, 0, 0, "", false, "#A83A2A").Flat(Defences.Puff(x - 8, 162, 17, 14, 6), "#FFD84A");
                }
                if (f == 5)
                {
                    // Separate calls keep the wisps apart, each with its own outline. Nothing is
                    // drawn at the centre any more.
                    Smoke(.75, 6, (20, 104, 32), (46, 84, 24));
                    Smoke(.75, 6, (150, 98, 34), (176, 80, 26));
                    Smoke(.75, 6, (262, 100, 38), (290, 88, 28));
                    Smoke(.75, 4, (92, 76, 18));
                }
            }
        );

    static void Ice_(Ink k, int f, double x)
    {
        // r is the outer end of the long shards and inner the start of all of them. In the last
        // frame they span only 84 to 146, so they have come away from the centre and fly outwards.
        // 146 still fits the frame's half width of 160.
        double r = new[] { 84, 140, 146 }[f];
        double inner = new[] { 0, 20, 84 }[f];
        if (f == 0)
            k.Form(Star(x, 160, r * .72, 8, .6, 22), "#49C8FF", 9, 0, 0);
        for (int i = 0; i < 8; i++)
        {
            double l = r * (i % 2 == 0 ? 1 : .8);
            double w = f == 2 ? 13 : 19;
            string P(string s) => Place(s, x, 160, i * 45);
            // A diamond along the x axis, widest at .6 of its length, which P then turns to its
            // direction. In frame 1 a long shard runs from 20 to 140 and is widest at 92.
            k.Form(Curve(P($"{F(inner)},0! {F(inner + (l - inner) * .6)},{-w}! {F(l)},0! {F(inner + (l - inner) * .6)},{w}!")), i % 2 == 0 ? Ice : "#C4F6FF", 8, 5, 2);
        }
        if (f < 2)
            k.Form(Oval(x, 160, 24 + f * 8), White, 8, 6, 0);
    }

    static void Fire_(Ink k, int f, double x)
    {
        k.Flat(Oval(x, 220, 132, 28), "#4A2A2A", .45).Form(Oval(x, 216, 112, 20), "#C23A2A", 0, 0, 0);
        // Five offsets per frame, one for each flame. The first row is written as new[] because
        // the bracketed rows have no type of their own and take theirs from it.
        var d = new[] { new[] { 0, 14, -8, 10, 0 }, [10, -8, 12, -6, 12], [-6, 6, 2, 16, -8] }[f];
        // i is the flame's position from left to right, not the painting order. The outer flames
        // come first and the tall middle one last, in front of the others.
        foreach (var (i, dx, h, w) in new[] { (0, -82.0, 92.0, 34.0), (4, 84, 96, 34), (1, -42, 140, 40), (3, 44, 134, 40), (2, 0, 176, 46) })
        {
            // One row of offsets serves twice: a flame's own entry changes its height, and the
            // entry two places on bends its tip. In frame 1, flame 0 gets a height of 92 + 10 =
            // 102 and a lean of 12.
            double t = h + d[i];
            double lean = d[(i + 2) % 5];
            // The tip lies at lean,-t above the foot at y 214, so a height of 102 ends at y 112.
            // The two inner flames reach .62 and .36 of that height and follow t, so they flicker
            // along with the outer one.
            k.Form(
                Curve(Place($"{-w},-2 {-w * .96},{F(-t * .36)} {F(-w * .3 + lean)},{F(-t * .62)} {F(lean)},{F(-t)}! {F(w * .5)},{F(-t * .6)} {w},{F(-t * .34)} {w},-2 0,12", x + dx, 214)),
                i % 2 == 0 ? "#FF6A2A" : "#F0452E",
                9,
                0,
                0,
                FlatS(Curve(Place($"{-w * .6},4 {-w * .6},{F(-t * .24)} {F(lean * .6)},{F(-t * .62)}! {w * .6},{F(-t * .22)} {w * .6},4", x + dx, 214)), "#FFB02E")
                    + FlatS(Curve(Place($"{-w * .32},4 {-w * .3},{F(-t * .14)} 0,{F(-t * .36)}! {w * .3},{F(-t * .12)} {w * .32},4", x + dx, 214)), "#FFF0A0")
            );
        }
    }
}

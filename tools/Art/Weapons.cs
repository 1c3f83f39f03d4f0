/*
 * Writes an SVG picture for every entry of the table All, then a weapons.json index of them, into
 * one directory. Draw walks the table: a gun gets a fresh Ink, two nested groups that carry its
 * attachment points, a run of its own drawing delegate, and a save. The delegates share the part
 * helpers Handle, Guard and Grooves and otherwise place shapes by hand. They work in local
 * coordinates whose origin is (PX, PY) on the canvas, with y growing downward. SVG paints in
 * document order, so the order of statements in a delegate decides which part hides the joints of
 * another.
 */
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the 22 guns with the muzzle on the right. The attribute data-pivot is the position of the trigger
/// hand, and data-support that of the other hand. In the file of a hero, the slot Gun contains a gun with
/// translate(318 392) rotate(-70).
/// </summary>
static class Weapons
{
    /// <summary>
    /// PX and PY are the canvas position of the local origin that the drawing delegates use. On the
    /// 500 by 240 canvas this leaves local x from -126 to 374 and local y from -128 to 112, so a
    /// shape outside that range falls off the picture.
    /// </summary>
    const int PX = 126;
    const int PY = 128;

    /// <summary>
    /// MuzzleX and MuzzleY are local coordinates typed by hand next to the art. Nothing computes
    /// them from the shapes, so moving the end of a barrel means changing them too. Drop is a
    /// distance upward from the origin: it raises the two hand points and leaves the drawing where
    /// it is, so a larger Drop makes the gun sit lower in the hand. Guns with a tall or heavy body
    /// pass 20 to 34 as the last argument instead of the default 14.
    /// </summary>
    record Gun(int Id, string Kind, string Rarity, string Zh, string En, int MuzzleX, int MuzzleY, Action<Ink> Draw, int Drop = 14);

    /// <summary>
    /// The directory string is joined directly to the file names, so it must end with a separator,
    /// and the directory must exist because WriteAllText does not create it. The index is written
    /// after the loop: if a drawing throws, earlier pictures are already saved while weapons.json
    /// still has its previous content.
    /// </summary>
    public static void Draw(string dir)
    {
        var rows = new List<string>();
        foreach (var g in All)
        {
            // Two-digit id, then the English name in lower case with hyphens for spaces and no
            // apostrophes: 10 and "Iron Hail" give "10-iron-hail". The same name goes into the
            // index, so picture and row stay linked. Id and name together must be unique, or two
            // guns would share a path.
            string name = $"{g.Id:00}-{g.En.ToLower().Replace(' ', '-').Replace("'", "")}";
            var k = new Ink(500, 240, $"w{g.Id}_");
            // Opens two groups. The outer one holds the hand and muzzle points in canvas
            // coordinates, and the inner one moves the origin for the art. For gun 1, with Drop 14
            // and muzzle (172, -26), the pivot is "126 114", the support "248 127" and the muzzle
            // "298 102". The support point is a fixed 122 right of and 13 below the pivot,
            // whatever the length of the gun.
            k.Raw(
                $"<g id=\"Gun\" data-pivot=\"{PX} {PY - g.Drop}\" data-parent=\"R_Hand\" data-support=\"{PX + 122} {PY + 13 - g.Drop}\" data-muzzle=\"{PX + g.MuzzleX} {PY + g.MuzzleY}\"><g transform=\"translate({PX} {PY})\">"
            );
            g.Draw(k);
            // The two End calls match the two groups opened through Raw, so a change to the
            // nesting there needs the same change here.
            k.End().End().Save($"{dir}{name}.svg");
            // The JSON is put together as text with no escaping, so the table strings must not
            // contain double quotes or backslashes.
            rows.Add($"  {{ \"id\": {g.Id}, \"file\": \"{name}.svg\", \"kind\": \"{g.Kind}\", \"rarity\": \"{g.Rarity}\", \"zh\": \"{g.Zh}\", \"en\": \"{g.En}\" }}");
        }
        // Rows are joined with a comma between them, which leaves no trailing comma after the last
        // one. WriteAllText replaces an existing file and writes UTF-8, so the Chinese names go in
        // as they are.
        File.WriteAllText(dir + "weapons.json", "[\n" + string.Join(",\n", rows) + "\n]\n");
    }

    /// <summary>
    /// Pistol grip that leans back toward the left: the top edge runs from x - 32 to x + 12 at y 4,
    /// and the bottom reaches y 64. The top is meant to be covered, so draw the grip before the
    /// body. Callers with a dark or coloured grip pass another groove colour so that the two
    /// slanting lines show up. The callers' offsets are whole numbers, which keeps decimal
    /// separators out of the interpolated path.
    /// </summary>
    static void Handle(Ink k, string c, double x = 0, string grooves = Line) =>
        k.Form(Curve($"{x - 32},4! {x + 12},4! {x + 4},58! {x - 2},64! {x - 42},64! {x - 46},54!"), c, 9, 7, 3).Stroke($"M{x - 26} 34L{x - 2} 36M{x - 30} 48L{x - 6} 50", 5, grooves);

    /// <summary>
    /// Open loop below the body: down at x + 14, along y 38 and up again at x + 52. Both ends stop
    /// at y 12, so a body drawn later with its lower edge near 16 hides them. With x 0 the loop
    /// starts just in front of the front edge of Handle, which is at 12. Guns with a wider grip of
    /// their own shift it forward.
    /// </summary>
    static void Guard(Ink k, string c = Steel, double x = 0) => k.Wire($"M{x + 14} 12L{x + 16} 28Q{x + 18} 38 {x + 30} 38H{x + 38}Q{x + 52} 38 {x + 52} 24V12", c, 5, 5);

    /// <summary>
    /// Returns markup for n upright lines, to be passed as the last argument of Form or joined to
    /// other such strings. Line i stands at x + i * gap, so (-36, -34, -16, 3, 14) gives lines at x
    /// -36, -22 and -8, from y -34 down to -16. They are joined into one path and drawn as a single
    /// stroke.
    /// </summary>
    static string Grooves(double x, double y1, double y2, int n, double gap, double w = 6, string c = Line) =>
        StrokeS(string.Concat(Enumerable.Range(0, n).Select(i => $"M{F(x + i * gap)} {F(y1)}V{F(y2)}")), w, c);

    /// <summary>
    /// The order here is the order of the rows in weapons.json. The delegates are stored when the
    /// class is initialised and run later, when Draw reaches their gun. Ids 1 to 5 are common, 6 to
    /// 11 rare, 12 to 17 epic and 18 to 22 legendary.
    /// </summary>
    static readonly Gun[] All =
    [
        new(
            1,
            "pistol",
            "common",
            "新兵手枪",
            "Recruit Pistol",
            172,
            -26,
            k =>
            {
                // The guard comes first, so the grip, the frame and then the slide are painted
                // over its ends.
                Guard(k);
                Handle(k, Wood);
                k.Form(Curve("-44,-12! 138,-12! 138,10! 60,16! -40,16!"), Dusk, 9, 6, 0);
                k.Form(Box(146, -36, 24, 22, 5), Dusk, 8, 4, 0);
                k.Form(Curve("128,-44! 134,-58! 146,-58! 146,-44!"), Dusk, 7, 0, 0).Form(Curve("-46,-44! -46,-58! -28,-58! -22,-44!"), Dusk, 7, 0, 0);
                // The slide covers the feet of both sights, which go down to y -44 while the slide
                // starts at -46. The muzzle point (172, -26) lies just past the barrel end, which
                // is at x 170.
                k.Form(Curve("-58,-38! -50,-46! 148,-46! 156,-38! 156,-6! -52,-6!"), Steel, 9, 9, 4, Grooves(-36, -34, -16, 3, 14)).Form(Box(48, -34, 44, 14, 4), Dusk, 6, 0, 0);
            }
        ),
        new(
            2,
            "shotgun",
            "common",
            "农场猎枪",
            "Farm Shotgun",
            288,
            -16,
            k =>
            {
                k.Form(Curve("12,-20! -24,-18 -62,-8 -98,-2! -96,52! -78,56! -34,34 14,24!"), Wood, 9, 9, 4, StrokeS("M-70 16Q-40 8 -16 8", 5, Dark(Wood)))
                    .Form(Curve("-106,-6! -92,-6! -88,58! -104,56!"), Red, 8, 4, 0);
                Guard(k);
                // Both barrels start at x 70, but the receiver drawn at the end reaches 88, so
                // their rear 18 units are hidden and need no finished edge.
                k.Form(Box(70, -12, 212, 24, 5), Iron, 9, 6, 2).Form(Box(70, -38, 218, 28, 5), Steel, 9, 7, 4);
                k.Form(Box(264, -43, 20, 60, 7), Brass, 8, 6, 3);
                k.Form(Curve("98,-6! 204,-8! 196,14 180,22! 100,24!"), Wood, 9, 7, 3).Form(Box(140, -42, 18, 68, 5), Cream, 7, 5, 0);
                k.Form(Curve("-2,-40! -16,-58! -2,-64! 16,-40!"), Dusk, 7, 3, 0);
                // Drawn last because it closes three joints at once: the front of the stock, the
                // rear of the barrels and the ends of the guard.
                k.Form(Curve("-14,-32! 4,-42! 80,-42! 88,-32! 88,18! 70,24! -10,24!"), Iron, 9, 9, 4).Form(Oval(62, -10, 8), Brass, 6, 0, 0);
            }
        ),
        new(
            3,
            "pistol",
            "common",
            "六响左轮",
            "Six Shooter",
            232,
            -24,
            k =>
            {
                // This grip is drawn by hand in place of Handle, because the revolver's curve
                // differs from the shared shape. The guard after it is moved forward by 4.
                k.Form(Curve("-32,-10! 14,0! 10,30 0,60 -14,70 -48,66 -54,50 -42,28"), "#A85A3C", 9, 8, 4).Form(Curve("-53,50! 4,54! -8,72 -48,70"), Brass, 8, 4, 2);
                Guard(k, Iron, 4);
                k.Form(Curve("-34,-34! -58,-50! -50,-66! -30,-58! -16,-40!"), Dusk, 8, 3, 0);
                k.Form(Box(74, -14, 112, 22, 8), "#6F86C4", 9, 6, 0)
                    .Form(Box(78, -42, 150, 34, 6), "#6F86C4", 9, 8, 4, StrokeS("M104 -26H206", 5, Dark("#6F86C4")))
                    .Form(Box(212, -46, 18, 42, 6), Brass, 8, 5, 3);
                k.Form(Curve("188,-44! 206,-60! 210,-44!"), Red, 7, 0, 0);
                k.Form(Curve("-36,-38! -14,-50! 92,-50! 96,-40! 96,12! 60,18! 8,18! -30,8!"), "#6F86C4", 9, 8, 4);
                // The cylinder goes over the finished frame. Its three dark flutes are 10 high and
                // start at y -34, -15 and 3, inside the cylinder's span of -46 to 12.
                k.Form(Box(12, -46, 66, 58, 13), Steel, 9, 9, 5, FlatS(Box(20, -34, 38, 10, 5), Dusk) + FlatS(Box(20, -15, 38, 10, 5), Dusk) + FlatS(Box(20, 3, 38, 10, 5), Dusk));
            }
        ),
        new(
            4,
            "sniper",
            "common",
            "木托猎枪",
            "Hunting Rifle",
            346,
            -22,
            k =>
            {
                k.Form(Box(60, -32, 268, 20, 4), Dusk, 9, 6, 3).Form(Box(316, -38, 28, 32, 6), Dusk, 8, 6, 3);
                k.Form(Curve("318,-38! 322,-52! 334,-38!"), Dusk, 6, 0, 0);
                // Stock and fore-end are one outline, painted over the barrel. The barrel spans y
                // -32 to -12 and the wood begins near -20, so the upper part of the barrel stays
                // visible. With no separate grip, this gun calls neither Handle nor Guard.
                k.Form(
                    Curve("-106,-8! -60,-16 -24,-22! 30,-20! 214,-18! 222,-6 212,12! 90,20 24,22! -10,34 -56,40 -92,54! -104,50!"),
                    "#D08A4A",
                    9,
                    9,
                    4,
                    StrokeS("M-80 22Q-50 10 -20 10M40 4H96", 5, Dark("#D08A4A"))
                );
                k.Form(Curve("-114,-12! -98,-12! -94,56! -110,54!"), Dusk, 8, 4, 0).Form(Box(184, -24, 16, 42, 5), Steel, 7, 5, 2);
                k.Form(Box(8, -40, 80, 20, 6), Iron, 8, 5, 2).Wire("M54 -28L62 -6", Steel, 6, 5).Form(Oval(64, -2, 10), Steel, 7, 3, 2);
                // Scope mounts from y -52 to -36. They overlap the receiver, whose top is at -40,
                // and the scope, whose bottom is at -48, by 4 units each, so no gap shows when one
                // of them is nudged slightly.
                k.Form(Box(14, -52, 14, 16, 3), Dusk, 7, 0, 0).Form(Box(72, -52, 14, 16, 3), Dusk, 7, 0, 0);
                k.Form(Box(-6, -70, 96, 22, 8), "#5E8C6A", 9, 6, 3)
                    .Form(Box(-20, -74, 28, 30, 7), "#5E8C6A", 8, 5, 3)
                    .Form(Box(80, -78, 34, 38, 8), "#5E8C6A", 9, 7, 4)
                    .Form(Box(106, -72, 12, 26, 5), Glow, 7, 0, 0);
            }
        ),
        new(
            5,
            "smg",
            "common",
            "街头冲锋枪",
            "Alley Rattler",
            190,
            -24,
            k =>
            {
                k.Wire("M-40 -32H-92Q-100 -32 -100 -22V24", Steel, 7, 6).Form(Box(-112, 12, 24, 42, 8), Dusk, 8, 5, 0);
                // The magazine comes before the grip, which runs down to y 62 and hides its top 22
                // units. The result looks like a magazine pushed up through the grip.
                k.Form(Curve("-20,40! 16,40! 12,104! -18,104!"), Dusk, 9, 6, 0, StrokeS("M-30 82H30", 5, Line));
                k.Form(Curve("-30,0! 28,0! 24,62! -28,62!"), "#3E9C86", 9, 7, 3).Stroke("M-16 38H12M-16 50H12", 5);
                // Moved forward by 12 because the front edge of this grip is at x 28 at the top,
                // where that of Handle is at 12.
                Guard(k, Steel, 12);
                k.Form(Box(124, -38, 52, 28, 5), Iron, 9, 6, 3).Form(Box(164, -44, 24, 40, 7), Dusk, 8, 6, 3);
                k.Form(Box(44, -62, 30, 22, 5), Dusk, 8, 4, 0);
                // The darker lower band runs from x -60 to 150 although the body ends at -50 and
                // 136, so the colour reaches the outline at both ends.
                k.Form(Curve("-50,-46! 128,-46! 136,-38! 136,8! 128,16! -46,16!"), "#4CC2A4", 9, 10, 4, FlatS(Curve("-60,-4! 150,-4! 150,20! -60,20!"), "#3E9C86"));
                k.Form(Box(66, -36, 46, 16, 4), Dusk, 6, 0, 0).Form(Star(-18, -20, 17, 5, .48), "#FF7FC0", 6, 0, 0);
            }
        ),
        new(
            6,
            "assault",
            "rare",
            "游骑步枪",
            "Ranger Rifle",
            312,
            -18,
            k =>
            {
                k.Form(Curve("-108,-32! -40,-28! -40,4! -58,10! -76,36! -108,40!"), Dusk, 9, 8, 3).Stroke("M-88 -14V20", 6);
                // Painted before the guard, whose loop reaches x 50 and so crosses the rear edge
                // of the magazine, which starts at 40.
                k.Form(Curve("40,4! 82,4! 94,66! 54,72!"), Dusk, 9, 7, 3, StrokeS("M40 30L100 22M46 48L104 40", 5));
                Handle(k, Dusk, -2);
                Guard(k, Iron, -2);
                k.Form(Box(204, -28, 92, 18, 4), Iron, 9, 5, 3).Form(Box(268, -36, 42, 34, 7), Dusk, 9, 6, 3, Grooves(282, -28, -10, 2, 14, 5));
                k.Wire("M-12 -42L2 -62H66L84 -42", Steel, 9, 6);
                k.Form(Curve("190,-36! 202,-62! 214,-62! 220,-36!"), Dusk, 8, 3, 0);
                // Three vents 20 wide at a pitch of 30, which leaves 10 between them. The left end
                // at x 100 goes under the receiver, which is drawn later and reaches 108.
                k.Form(
                    Curve("100,-38! 214,-34! 220,-26! 220,6! 210,14! 100,16!"),
                    Steel,
                    9,
                    9,
                    4,
                    FlatS(Box(124, -20, 20, 9, 4), Dusk) + FlatS(Box(154, -20, 20, 9, 4), Dusk) + FlatS(Box(184, -20, 20, 9, 4), Dusk)
                );
                k.Form(Curve("-50,-34! -42,-42! 98,-42! 108,-34! 108,14! -46,16!"), Blue, 9, 10, 5).Form(Box(30, -30, 50, 15, 4), Dusk, 6, 0, 0);
                k.Form(Curve("-28,-28! -14,-14! -28,0! -42,-14!"), Gold, 6, 0, 0);
            }
        ),
        new(
            7,
            "shotgun",
            "rare",
            "破门霰弹枪",
            "Door Breaker",
            300,
            -24,
            k =>
            {
                k.Form(Curve("-110,-20! -44,-28! -36,8! -68,16! -86,44! -108,44!"), "#5A4660", 9, 8, 3);
                Handle(k, "#5A4660", -2);
                Guard(k, Iron, 0);
                k.Form(Box(90, -14, 170, 24, 8), Iron, 9, 6, 2);
                k.Form(Curve("256,-46! 288,-46! 302,-34! 288,-30! 302,-22! 288,-16! 302,-8! 286,0! 256,0!"), Dusk, 9, 6, 3);
                k.Form(Box(90, -44, 178, 32, 6), Steel, 9, 8, 4);
                k.Form(Box(100, -20, 100, 46, 14), "#5A4660", 9, 8, 3, Grooves(122, -8, 14, 4, 18));
                k.Form(Curve("-48,-36! -36,-46! 94,-46! 102,-38! 102,18! -42,18!"), Red, 9, 11, 5);
                // Four shells on the side of the receiver, 17 wide at a pitch of 21, so 4 units
                // separate them. The brass part starts 4 units left of its shell and is 26 wide,
                // which covers the full width: for i = 2 the shell spans x 46 to 63 and the brass
                // 42 to 68. It begins at y -12, so the lower 14 of the 36 units are brass.
                for (int i = 0; i < 4; i++)
                    k.Form(Box(4 + i * 21, -34, 17, 36, 5), Cream, 6, 0, 0, FlatS(Box(0 + i * 21, -12, 26, 20, 0), Brass));
            }
        ),
        new(
            8,
            "assault",
            "rare",
            "老兵突击枪",
            "Old Faithful",
            312,
            -16,
            k =>
            {
                k.Form(Curve("-112,-14! -46,-30! -36,4! -62,14 -92,40! -108,38!"), Wood, 9, 9, 4).Form(Curve("-116,-18! -102,-20! -98,42! -112,42!"), Dusk, 7, 3, 0);
                // The curved magazine comes before the grip, the guard and the receiver, so its
                // square top end disappears under them.
                k.Form(Curve("34,4! 78,4! 84,38 112,70! 80,98! 46,64 38,34"), Fire, 9, 8, 4, StrokeS("M36 38L90 26M44 62L104 46M58 82L112 62", 5, Dark(Fire)));
                Handle(k, Wood, -2, Dark(Dark(Wood)));
                Guard(k, Iron, -2);
                k.Form(Box(190, -24, 110, 17, 4), Dusk, 9, 5, 2).Form(Curve("280,-30! 314,-26! 306,0! 280,0!"), Dusk, 8, 5, 2);
                k.Form(Curve("236,-24! 240,-56! 256,-56! 262,-24!"), Dusk, 8, 4, 0);
                k.Form(Box(96, -50, 116, 18, 7), Iron, 8, 5, 2);
                k.Form(Curve("96,-34! 204,-30! 210,-10 200,12! 96,16!"), Wood, 9, 9, 4, StrokeS("M116 -8H186", 6, Dark(Wood)));
                // The receiver overlaps the front of the stock by 10 units and the rear of the
                // wooden handguard by 4. The slot and the rail line go on after it, or it would
                // cover them.
                k.Form(Curve("-46,-30 -34,-46! 86,-50! 100,-40! 100,14! -44,14!"), Iron, 9, 10, 4, Grooves(4, -46, -34, 4, 18, 5, Dark(Iron)))
                    .Form(Box(36, -26, 50, 14, 4), Line, 0, 0, 0)
                    .Wire("M-20 -12H20", Steel, 5, 4);
            }
        ),
        new(
            9,
            "missile",
            "rare",
            "轰隆榴弹筒",
            "Thumper",
            262,
            -20,
            k =>
            {
                k.Form(Curve("-106,-22! -40,-26! -36,8! -70,12! -86,38! -104,38!"), "#5C6B45", 9, 8, 3);
                Handle(k, Bark, -4);
                Guard(k, Iron, -6);
                // The loaded round has to come before the barrel. It spans x 222 to 270, and the
                // muzzle ring painted over it ends at 240, so the front part sticks out.
                k.Form(Oval(246, -20, 24), Gold, 9, 6, 4);
                k.Form(Box(110, -52, 126, 62, 8), "#7F9A55", 9, 12, 5).Form(Box(212, -60, 28, 78, 9), "#5C6B45", 9, 9, 4).Form(Box(124, -56, 16, 70, 5), Dusk, 8, 5, 0);
                k.Wire("M150 -54V-78H172", Steel, 6, 5);
                k.Form(Curve("-50,-30! -36,-42! 40,-42! 40,14! -46,16!"), "#7F9A55", 9, 9, 4);
                k.Form(Box(20, -64, 92, 92, 20), "#A9B4C8", 9, 13, 6);
                // The chambers sit 20 units left, right, above and below the drum centre (66,
                // -18), one at each corner of a square. Writing the first pair as doubles makes
                // the whole array one of double pairs, so the remaining pairs can be plain
                // integers. Later loops use the same trick.
                foreach (var (x, y) in new[] { (46.0, -38.0), (86, -38), (46, 2), (86, 2) })
                    k.Form(Oval(x, y, 13), Gold, 6, 4, 0);
                k.Form(Oval(66, -18, 10), Dusk, 6, 0, 0);
            },
            20
        ),
        new(
            10,
            "assault",
            "rare",
            "铁雹重机枪",
            "Iron Hail",
            330,
            -20,
            k =>
            {
                k.Form(Curve("-108,-30! -44,-34! -40,4! -74,10! -88,34! -106,34!"), Dusk, 9, 8, 3);
                Handle(k, Dusk, -2);
                Guard(k, Iron, -4);
                // The two bipod legs start from the same point (214, 2). The barrel shroud drawn
                // afterwards reaches down to y 4 and covers most of that hinge.
                k.Form(Limb(214, 2, 7, 268, 46, 7), Iron, 8, 3, 0).Form(Limb(214, 2, 7, 244, 58, 7), Steel, 8, 3, 0);
                k.Form(Box(230, -28, 78, 18, 4), Iron, 9, 5, 3).Form(Curve("288,-30! 330,-40! 330,2! 288,-6!"), Dusk, 9, 6, 3);
                // A square of 17 with a corner radius of 8.5 is a circle, so these are four round
                // vents, with left edges at 128, 155, 182 and 209.
                k.Form(Box(112, -44, 132, 48, 9), Steel, 9, 9, 4, string.Concat(Enumerable.Range(0, 4).Select(i => FlatS(Box(128 + i * 27, -28, 17, 17, 8.5), Dusk))));
                k.Wire("M92 -46V-70H150", Bark, 10, 6);
                k.Form(Box(10, 8, 86, 78, 9), "#6E9A50", 9, 11, 5, FlatS(Box(0, 24, 110, 9, 0), Dark("#6E9A50"))).Form(Star(53, 58, 18, 5, .48), Cream, 0, 0, 0);
                k.Form(Curve("-50,-34! -40,-48! 108,-50! 122,-40! 122,14! -46,16!"), Iron, 9, 11, 5);
                // Five cartridges across the receiver, 14 wide at a pitch of 18, each with its tip
                // in the middle. The last one, i = 4, spans x 86 to 100 with its tip at 93. They
                // come after the receiver so that the belt lies on top, above the ammunition box.
                for (int i = 0; i < 5; i++)
                    k.Form(Curve($"{14 + i * 18},8! {14 + i * 18},-18! {21 + i * 18},-32 {28 + i * 18},-18! {28 + i * 18},8!"), Gold, 6, 4, 0);
            }
        ),
        new(
            11,
            "smg",
            "rare",
            "大黄蜂冲锋枪",
            "Hornet",
            226,
            -18,
            k =>
            {
                // The wings come first so that the body covers their roots, which end between y
                // -42 and -36, while the top of the body is above that.
                k.Form(Curve("-8,-40! -40,-74 -86,-88 -98,-72 -86,-48 -40,-36!"), "#D8F6FF", 8, 6, 0, StrokeS("M-16 -44Q-50 -66 -84 -72", 4, "#8FC6E8"))
                    .Form(Curve("4,-42! -4,-84 -34,-104 -52,-94 -50,-66 -20,-40!"), "#D8F6FF", 8, 6, 0, StrokeS("M-6 -48Q-18 -78 -40 -90", 4, "#8FC6E8"));
                Handle(k, "#4A3A50", -4);
                Guard(k, Gold, -6);
                k.Form(Box(126, -30, 60, 24, 5), Dusk, 9, 6, 3).Form(Curve("174,-42! 196,-40! 230,-18! 196,2! 174,4!"), "#4A3A50", 9, 7, 3);
                // The three stripes are separate outlines joined into one path string and filled
                // by one FlatS call. They run from y -60 to 30, beyond the body above and below,
                // so the stripes reach its edge.
                k.Form(
                    Curve("-44,-44! 40,-52 112,-46! 140,-30 140,-2 116,14! 30,18 -42,14! -78,0 -104,-16! -78,-30"),
                    "#FFCB2E",
                    9,
                    11,
                    5,
                    FlatS(Curve("-64,-60! -38,-60! -44,30! -70,30!") + Curve("-16,-60! 10,-60! 4,30! -22,30!") + Curve("92,-60! 116,-60! 110,30! 86,30!"), "#4A3A50")
                );
                // Three circles around one centre, with radii 42, 26 and 10. To move the drum,
                // change the centre in all three places.
                k.Form(Oval(58, 36, 42), "#FFCB2E", 9, 10, 5, FlatS(Oval(58, 36, 26), "#4A3A50") + FlatS(Oval(58, 36, 10), "#FFCB2E"));
                k.Form(Oval(126, -20, 12), Red, 6, 3, 0, FlatS(Oval(122, -24, 4), White));
            }
        ),
        new(
            12,
            "sniper",
            "epic",
            "千里眼狙击枪",
            "Long Look",
            350,
            -20,
            k =>
            {
                k.Form(Curve("-112,-26! -40,-34! -36,-14! -76,-8! -70,16! -38,14! -44,26! -86,36! -112,42!"), "#31707E", 9, 7, 3);
                Handle(k, "#31707E", -2);
                Guard(k, Gold, -4);
                k.Form(Curve("40,6! 78,6! 80,42! 44,44!"), Dusk, 9, 6, 2);
                // The two ports of the muzzle brake lie 12 units in from its left and right ends:
                // 310 from 298, and 336 from 348.
                k.Form(Box(190, -30, 130, 20, 4), Steel, 9, 6, 3).Form(Box(298, -42, 50, 44, 8), Gold, 9, 9, 4, FlatS(Box(310, -30, 9, 22, 4), Line) + FlatS(Box(327, -30, 9, 22, 4), Line));
                k.Form(Curve("100,-38! 216,-36! 232,-24! 216,12! 100,16!"), "#48B4BE", 9, 9, 4, StrokeS("M126 -12H200", 6, Dark("#48B4BE")));
                k.Form(Curve("-48,-34! -36,-44! 108,-44! 116,-34! 110,16! -44,16!"), "#48B4BE", 9, 10, 5);
                // Comes after the receiver so that the wing lies on its side. Moving it up would
                // bury its root.
                k.Wing(94, -12, 186, .82, Gold, false, 7);
                // Mounts from y -56 to -40 link the receiver, with its top at -44, to the scope
                // tube, which ends at -50. The scope comes later and covers their upper ends.
                k.Form(Box(20, -56, 14, 16, 3), Dusk, 7, 0, 0).Form(Box(76, -56, 14, 16, 3), Dusk, 7, 0, 0);
                k.Form(Box(-10, -76, 112, 26, 9), Dusk, 9, 7, 3)
                    .Form(Box(-28, -80, 32, 34, 8), Gold, 8, 6, 3)
                    .Form(Curve("92,-80! 130,-88! 138,-80! 138,-42! 130,-36! 92,-48!"), Gold, 9, 7, 4)
                    .Form(Oval(136, -62, 9, 22), Glow, 7, 0, 0, FlatS(Oval(133, -68, 4, 9), White));
            }
        ),
        new(
            13,
            "pistol",
            "epic",
            "黄金审判者",
            "Golden Judge",
            226,
            -22,
            k =>
            {
                k.Form(Curve("-36,4! 16,4! 8,58 2,72! -48,72! -54,56"), "#FFF6EA", 9, 8, 0, StrokeS("M-42 58H12", 7, Gold)).Form(Curve("-18,18! -4,34! -18,50! -32,34!"), Red, 6, 4, 0);
                Guard(k, Gold, 2);
                k.Form(Curve("-50,-50! -86,-74! -64,-76! -74,-94! -40,-84! -14,-54!"), Gold, 8, 6, 3).Stroke("M-62 -74L-38 -62", 5);
                k.Form(Box(206, -50, 22, 56, 7), "#FFF6EA", 9, 7, 0, FlatS(Box(216, -42, 14, 14, 6), Line) + FlatS(Box(216, -18, 14, 14, 6), Line));
                k.Form(Curve("-46,-10! 190,-10! 190,14! 74,20! -42,18!"), "#FFF6EA", 9, 7, 0);
                // The slide goes down to y -4 and so overlaps the white frame, which starts at
                // -10. Form takes its extra art as one string, so the scrollwork and the rear
                // grooves are joined with + before they are passed.
                k.Form(
                    Curve("-62,-44! -50,-56! 196,-56! 208,-46! 208,-4! -56,-4!"),
                    Gold,
                    9,
                    11,
                    5,
                    StrokeS("M96 -30q10 -16 24 -6t-4 14M130 -30q12 -18 28 -6t-2 16M170 -30q10 -12 22 -4", 5, Dark(Gold)) + Grooves(-40, -44, -14, 3, 14, 6, Dark(Dark(Gold)))
                );
                k.Gem(48, -30, 21, Red);
                k.Form(Curve("176,-56! 190,-74! 200,-56!"), Red, 7, 0, 0);
            }
        ),
        new(
            14,
            "missile",
            "epic",
            "鲨鱼火箭筒",
            "Shark Launcher",
            322,
            -22,
            k =>
            {
                k.Form(Curve("-70,-40! -116,-74! -104,-20! -114,30! -70,2!"), "#4F7FC0", 9, 8, 4);
                Handle(k, Dusk, -4);
                Guard(k, Iron, -6);
                // The fin, like the tail before it, is painted ahead of the body, which covers its
                // base at y -54.
                k.Form(Curve("34,-54! 20,-84 2,-104! 66,-96 104,-54!"), "#4F7FC0", 9, 8, 4);
                // The rocket between the jaws.
                k.Flat(Curve("196,-48! 290,-44! 268,-18! 276,10! 196,12!"), "#7A1E34");
                k.Form(Curve("200,-34! 266,-32! 322,-14! 266,2! 200,2!"), Red, 9, 7, 4, FlatS(Box(200, -50, 40, 60, 0), Cream));
                // The open mouth is part of this outline: from the snout at (322, -36) it runs
                // back to x 200 and out again to (296, 4). The rocket painted earlier shows
                // through that notch, so it must stay before this call. The two belly colours
                // overlap, and the second one shades the lower part of the first.
                k.Form(
                    Curve("-84,-30 -40,-52 60,-64 170,-66 250,-64 312,-50 322,-36! 270,-38 216,-34! 200,-14 212,4! 250,10 296,4! 288,26 200,36 80,32 -50,24 -84,0"),
                    "#5C96DC",
                    10,
                    0,
                    6,
                    FlatS(Curve("-100,4! 100,8 190,2! 212,0! 330,0! 320,60! -100,60!"), "#EAF3FF") + FlatS(Curve("-100,20! 60,24 230,24! 330,14! 320,60! -100,60!"), "#B4C2E4")
                );
                // Upper teeth pointing down. A tooth runs from x - 11 to x + 13, which is 24 wide
                // like the pitch, so neighbours touch: the first ends at 235, where the second
                // begins.
                foreach (double x in new[] { 222.0, 246, 270, 294 })
                    k.Form(Curve($"{x - 11},-36! {x + 13},-38! {x + 2},-18!"), White, 5, 0, 0);
                // Lower teeth pointing up, shifted 6 to the right of the upper row. Their tips
                // stop at y -10 and the upper ones at -18, which leaves the jaws 8 units apart.
                foreach (double x in new[] { 228.0, 252, 276 })
                    k.Form(Curve($"{x - 11},6! {x + 12},7! {x},-10!"), White, 5, 0, 0);
                k.Form(Oval(186, -40, 15), White, 7, 0, 0, FlatS(Oval(190, -38, 7), Line)).Stroke("M166 -62L204 -50", 9).Stroke("M132 -30Q122 -14 132 4M114 -30Q104 -14 114 4M96 -30Q86 -14 96 4", 6);
            },
            20
        ),
        new(
            15,
            "sci-fi",
            "epic",
            "寒霜射线",
            "Frost Ray",
            308,
            -19,
            k =>
            {
                k.Form(Curve("-106,-30! -60,-38! -42,-30! -42,8! -66,14! -84,36! -104,36!"), White, 9, 9, 0);
                Handle(k, "#5B6FD8", -2);
                Guard(k, Ice, -4);
                k.Form(Box(180, -28, 92, 18, 6), Steel, 8, 4, 0).Form(Star(284, -19, 27, 6, .52), Ice, 8, 0, 0, FlatS(Oval(284, -19, 10), White));
                // Cooling discs that shrink toward the muzzle: the half height falls from 40 to 31
                // to 22 while the half width stays 11. They share the height y -19 with the muzzle
                // point.
                foreach (var (x, r) in new[] { (196.0, 40.0), (224, 31), (250, 22) })
                    k.Form(Oval(x, -19, 11, r), "#7F95F2", 8, 4, 3);
                k.Form(Curve("96,-40! 172,-46! 190,-34! 190,-4! 172,12! 96,18!"), White, 9, 9, 0, StrokeS("M120 -16H170", 7, Ice));
                k.Form(Curve("-50,-30! -36,-44! 92,-44! 106,-34! 106,14! -46,16!"), "#5B6FD8", 9, 11, 5);
                // The middle crystal comes last because it overlaps both neighbours, spanning x 14
                // to 58 against inner edges at 28 and 50.
                k.Form(Curve("-6,-42! -18,-80! 14,-88! 28,-42!"), Ice, 9, 4, 3)
                    .Form(Curve("50,-42! 62,-84! 88,-76! 78,-42!"), Ice, 9, 4, 3)
                    .Form(Curve("14,-42! 20,-96! 38,-108! 54,-94! 58,-42!"), Ice, 9, 6, 0, FlatS(Curve("20,-96! 38,-108! 40,-42! 14,-42!"), White, .7));
                // With a height of 38 and a corner radius of 19 the ends are full half circles,
                // which gives a capsule. The liquid starts at y -12 in a chamber that spans -34 to
                // 4, so it fills a little under half.
                k.Form(
                    Box(4, -34, 84, 38, 19),
                    Ice,
                    8,
                    0,
                    0,
                    FlatS(Box(-4, -12, 100, 30, 0), "#35B8F0") + FlatS(Oval(30, -4, 5), White) + FlatS(Oval(62, -8, 6), White) + StrokeS("M24 -26H60", 6, White)
                );
            }
        ),
        new(
            16,
            "shotgun",
            "epic",
            "龙息霰弹枪",
            "Dragon Breath",
            300,
            -22,
            k =>
            {
                k.Form(Curve("-70,0 -104,2! -118,30! -86,26! -84,52! -60,30! -34,14! -40,-30! -76,-26"), "#C2342E", 9, 9, 4);
                Handle(k, Gold, -4, Dark(Dark(Gold)));
                Guard(k, Gold, -6);
                // Flames in the throat.
                k.Form(Curve("220,-34! 270,-40! 262,-28! 304,-24! 268,-14! 282,-4! 220,0!"), Fire, 8, 0, 0, FlatS(Curve("220,-26! 252,-28! 274,-22! 252,-14! 220,-8!"), "#FFE27A"));
                // The lower jaw goes over the flames and under the barrels. The upper head is
                // painted after the barrels, so they seem to come out of the throat.
                k.Form(Curve("196,-8! 262,-4! 286,6! 274,22 220,30 180,22!"), "#D83C32", 9, 8, 0)
                    .Form(Curve("240,-2! 248,-18! 258,-1!"), Cream, 6, 0, 0)
                    .Form(Curve("264,2! 276,-14! 282,5!"), Cream, 6, 0, 0);
                k.Form(Box(96, -14, 112, 28, 8), Iron, 9, 7, 2).Form(Box(96, -42, 112, 30, 7), Steel, 9, 7, 4);
                k.Form(Curve("186,-52! 150,-72 116,-78! 140,-92 176,-86 206,-62!"), Gold, 8, 6, 3);
                k.Form(Curve("176,-8! 172,-48 196,-66 226,-64 248,-52! 296,-48 304,-34 292,-28! 236,-28! 214,-4! 196,20 180,14"), "#E84A3C", 9, 10, 5)
                    .Form(Curve("270,-30! 278,-14! 288,-30!"), Cream, 6, 0, 0)
                    .Form(Curve("242,-30! 250,-12! 260,-30!"), Cream, 6, 0, 0);
                k.Form(Curve("208,-46! 236,-40! 226,-28! 210,-32!"), "#FFE27A", 6, 0, 0, FlatS(Oval(224, -36, 4, 6), Line)).Flat(Oval(288, -42, 4), Line);
                // Back spikes 30 wide at a pitch of 34. The tip is 4 units from the rear edge,
                // which makes them lean back: i = 0 runs from x -34 to -4 with its tip at -30. The
                // body that follows covers their bases at y -44.
                for (int i = 0; i < 4; i++)
                    k.Form(Curve($"{-34 + i * 34},-44! {-30 + i * 34},-68! {-4 + i * 34},-44!"), Gold, 7, 4, 0);
                k.Form(
                    Curve("-50,-32! -36,-46! 104,-48! 116,-36! 116,16! -46,16!"),
                    "#E84A3C",
                    9,
                    11,
                    5,
                    StrokeS("M-20 -30q14 14 28 0t28 0t28 0t28 0M-6 -8q14 14 28 0t28 0t28 0t28 0", 5, Dark("#E84A3C"))
                );
            }
        ),
        new(
            17,
            "smg",
            "epic",
            "霓虹脉冲枪",
            "Neon Pulse",
            240,
            -20,
            k =>
            {
                k.Form(Curve("-104,-40! -44,-34! -44,-12! -84,-14! -88,16! -44,6! -46,22! -106,36!"), "#5A3FA8", 9, 7, 3);
                k.Form(Curve("-20,40! 16,40! 14,92! -20,92!"), "#FF5CC0", 9, 5, 3);
                k.Form(Curve("-32,0! 26,0! 20,62! -34,62!"), "#4A3488", 9, 7, 3).Stroke("M-18 38H8M-20 50H6", 5, "#FF5CC0");
                Guard(k, "#FF5CC0", 10);
                k.Form(Box(124, -32, 90, 24, 8), White, 8, 0, 0, FlatS(Box(120, -26, 100, 12, 0), "#FF5CC0"));
                // The rings go over the glowing barrel. Here x is the left edge, and the rings are
                // centred on y -20, the height of the muzzle point.
                foreach (double x in new[] { 138.0, 168, 198 })
                    k.Form(Box(x, -46, 17, 52, 7), "#7A54E0", 8, 6, 3);
                k.Form(Curve("214,-40! 240,-48! 240,6! 214,0!"), "#4A3488", 8, 5, 3);
                k.Form(Curve("-52,-30! -20,-54! 90,-54! 134,-40! 134,6! 110,18! -48,18!"), "#7A54E0", 9, 11, 5, FlatS(Curve("-60,2! 140,2! 140,30! -60,30!"), "#5A3FA8"));
                // The same path is stroked twice, 13 wide and then 6 wide in the glow colour,
                // which leaves a rim of 3.5 on either side. Both path strings must change
                // together.
                k.Stroke("M-30 -22H24L40 -38H96", 13).Stroke("M-30 -22H24L40 -38H96", 6, Glow).Form(Box(58, -22, 56, 16, 8), "#FF5CC0", 7, 0, 3);
            }
        ),
        new(
            18,
            "sniper",
            "legendary",
            "磁轨长矛",
            "Rail Lance",
            354,
            -16,
            k =>
            {
                k.Form(Curve("-112,-44! -40,-36! -36,-12! -78,-12! -66,12! -38,12! -50,30! -114,46! -96,0!"), "#F4F6FF", 9, 5, 0);
                Handle(k, "#3E4C9A", -2, Gold);
                Guard(k, Gold, -4);
                // Rails with an electric charge between them.
                k.Stroke("M110 -16H340", 22, "#5B3FE0")
                    .Stroke("M110 -16L136 -24L160 -8L188 -24L214 -8L242 -24L268 -8L296 -22L340 -16", 9, Glow)
                    .Stroke("M110 -16L136 -24L160 -8L188 -24L214 -8L242 -24L268 -8L296 -22L340 -16", 4, White);
                // The rails come after the charge, whose wide stroke spans y -27 to -5. They cover
                // what lies outside the gap between them and leave the bolt visible.
                k.Form(Curve("96,-54! 300,-48! 354,-32! 300,-28! 96,-30!"), "#F4F6FF", 9, 8, 0, StrokeS("M130 -42H250", 5, "#7FA4F0"))
                    .Form(Curve("96,0! 300,-4! 354,0! 300,14! 96,22!"), "#F4F6FF", 9, 8, 0);
                // Clamps in pairs, one on either rail, both widening toward the gap from 22 to 30
                // units. They stop at y -26 and -6, so the charge stays open to view between them.
                foreach (double x in new[] { 172.0, 252 })
                    k.Form(Curve($"{x},-60! {x + 22},-60! {x + 26},-26! {x - 4},-26!"), Gold, 8, 6, 3).Form(Curve($"{x - 4},-6! {x + 26},-6! {x + 22},26! {x},26!"), Gold, 8, 6, 3);
                k.Form(Curve("-50,-34! -34,-48! 96,-56! 118,-40! 118,8! 96,24! -46,18!"), "#3E6CE8", 9, 12, 5);
                k.Form(Curve("-8,-56! 4,-78! 84,-84! 112,-72! 104,-52! 10,-48!"), Gold, 9, 7, 4).Form(Oval(106, -68, 9, 14), Glow, 7, 0, 0);
                // The orb shares its centre with the gold socket. Radius 16 inside 27 leaves a rim
                // of 11.
                k.Form(Oval(62, -18, 27), Gold, 8, 7, 3).Orb(62, -18, 16, Glow, 7);
                k.Stroke("M-30 -18H16", 7, Gold);
            }
        ),
        new(
            19,
            "sci-fi",
            "legendary",
            "风暴线圈",
            "Storm Coil",
            318,
            -18,
            k =>
            {
                k.Form(Oval(-78, -10, 34), "#7A54E0", 9, 9, 4).Form(Oval(-78, -10, 17), Glow, 7, 4, 0, StrokeS("M-78 -26L-84 -10H-72L-78 6", 5, White));
                Handle(k, Bark, -2, Gold);
                Guard(k, Gold, -4);
                // Prongs.
                k.Form(Curve("190,-50! 236,-76 290,-68! 304,-48! 276,-50 240,-48 206,-24!"), Gold, 9, 7, 4).Form(Curve("190,14! 236,40 290,32! 304,12! 276,14 240,12 206,-12!"), Gold, 9, 7, 4);
                // One bolt stroked twice, 11 wide and then 5 wide, so a rim of 3 remains around
                // the glow. It joins the tips of the two prongs.
                k.Stroke("M298 -52L306 -36L294 -28L306 -16L294 -4L302 12", 11).Stroke("M298 -52L306 -36L294 -28L306 -16L294 -4L302 12", 5, Glow);
                // The orb lies on y -18, the line about which the upper and lower prongs mirror
                // each other: heights such as -50 and 14 add up to -36. Shifting the axis means
                // changing both prongs, the orb and the muzzle point.
                k.Orb(250, -18, 23, Glow, 8);
                k.Stroke("M250 -34L242 -18H256L248 -2", 5, "#5B3FE0");
                k.Form(Box(104, -32, 106, 30, 8), "#7A54E0", 9, 7, 3);
                // Coil discs that get smaller toward the muzzle. The centre is x + 8 and the half
                // height falls by .14 per unit of x, so the four are 40, 36.36, 32.72 and 29.08.
                foreach (double x in new[] { 114.0, 140, 166, 192 })
                    k.Form(Oval(x + 8, -17, 14, 40 - (x - 114) * .14), "#FF9A4A", 8, 4, 4);
                k.Form(Curve("-48,-36! -34,-48! 94,-50! 110,-38! 110,12! 94,20! -44,18!"), "#7A54E0", 9, 12, 5, FlatS(Curve("-60,6! 120,6! 120,30! -60,30!"), Gold));
                k.Form(Curve("52,-44! 18,-12! 42,-12! 30,14! 74,-22! 50,-22! 66,-44!"), Gold, 7, 0, 3);
                k.Wire("M-4 -50Q-4 -74 20 -74H70Q92 -74 92 -50", "#E8823C", 8, 6).Orb(44, -76, 14, Glow, 7);
            },
            20
        ),
        new(
            20,
            "missile",
            "legendary",
            "四重轰天炮",
            "Boomer",
            296,
            -26,
            k =>
            {
                k.Form(Curve("-62,-70! -112,-86! -112,42! -62,22!"), Dusk, 9, 9, 4);
                Handle(k, Bark, -4, Gold);
                Guard(k, Gold, -6);
                // Four tubes at a pitch of 28 but 30 high, so each one after the first overlaps
                // the one above it by 2 and no gap shows. The warhead comes before its own tube,
                // which reaches x 244 and hides the rear 12 units.
                foreach (var (y, c) in new[] { (-66.0, Red), (-38, Blue), (-10, Red), (18, Blue) })
                {
                    k.Form(Curve($"232,{y - 11}! 270,{y - 11}! 304,{y}! 270,{y + 11}! 232,{y + 11}!"), c, 8, 5, 3);
                    // The shade alternates by matching the exact heights of the first and third
                    // tube. If the heights in the list change, this pattern must change with them.
                    k.Form(Box(-74, y - 15, 318, 30, 6), y is -66 or -10 ? "#4A58A8" : "#5F74D6", 9, 7, 3);
                }
                // The bands run from y -88 to 40 and stand out 7 units above and below the tubes.
                // The rivets sit in the middle of the width, 14 units from either end.
                foreach (double x in new[] { -56.0, 128, 218 })
                    k.Form(Box(x, -88, 28, 128, 9), Gold, 9, 6, 4).Form(Oval(x + 14, -74, 4), Dark(Dark(Gold)), 0, 0, 0).Form(Oval(x + 14, 26, 4), Dark(Dark(Gold)), 0, 0, 0);
                k.Form(Curve("-6,-72! 106,-72! 114,-22! 50,30! -14,-22!"), Red, 9, 9, 5);
                // Skull badge.
                k.Form(Curve("50,-64 78,-58 86,-36 74,-20! 70,-4! 30,-4! 26,-20! 14,-36 22,-58"), Cream, 7, 5, 0)
                    .Flat(Oval(36, -36, 9, 11), Line)
                    .Flat(Oval(64, -36, 9, 11), Line)
                    .Stroke("M42 -12V-4M50 -12V-4M58 -12V-4", 5)
                    .Flat(Curve("50,-26! 55,-18! 45,-18!"), Line);
            },
            34
        ),
        new(
            21,
            "sci-fi",
            "legendary",
            "星核炮",
            "Star Core",
            318,
            -20,
            k =>
            {
                // Both wings come first so that the rest of the gun is painted over their roots.
                k.Wing(-34, -18, 202, .6, White, true).Wing(-34, -18, 158, .6, White);
                Handle(k, "#4A2F9A", -2, Gold);
                Guard(k, Gold, -4);
                // The prongs mirror each other about y -21, the centre line of the ring and of
                // both stars: -52 and 10, for example, add up to -42.
                k.Form(Curve("238,-52! 262,-88 326,-94! 314,-66 286,-38! 242,-34!"), Gold, 9, 6, 4).Form(Curve("238,10! 262,46 326,52! 314,24 286,-4! 242,-8!"), Gold, 9, 6, 4);
                k.Form(Star(300, -21, 32, 4, .4), "#FFE27A", 8, 0, 0, FlatS(Oval(300, -21, 9), White));
                k.Form(Curve("70,-42! 150,-36! 150,0! 70,8!"), "#F4F6FF", 9, 7, 0).Form(Box(92, -48, 18, 62, 7), Gold, 8, 5, 3);
                k.Form(Curve("-50,-34! -34,-48! 70,-52! 84,-40! 84,4! 70,16! -46,18!"), "#8A4FE8", 9, 11, 5).Stroke("M-30 -18H40", 7, Gold);
                // A ring with a star inside.
                k.Form(Oval(200, -21, 66), Gold, 10, 11, 6)
                    .Form(
                        Oval(200, -21, 46),
                        "#2A1A6A",
                        9,
                        0,
                        0,
                        FlatS(Oval(194, -13, 33), "#5B3FE0", .8) + FlatS(Oval(176, -46, 3), White) + FlatS(Oval(230, -6, 3), White) + FlatS(Oval(226, -42, 2.5), White)
                    );
                k.Form(Star(200, -21, 36, 5, .5), "#FFE27A", 8, 0, 4, FlatS(Oval(200, -19, 10), White));
                // Three lights on the gold ring, placed 57 from its centre, between the dark disc
                // of radius 46 and the outer edge at 66. The angles are in degrees and converted
                // for Cos and Sin. Since y grows downward, -60 is the upper right light at about
                // (228.5, -70.4), and 180 is the left one at (143, -21).
                foreach (double a in new[] { -60.0, 60, 180 })
                    k.Form(Oval(200 + Math.Cos(a * Math.PI / 180) * 57, -21 + Math.Sin(a * Math.PI / 180) * 57, 10), Glow, 6, 3, 0);
            },
            24
        ),
        new(
            22,
            "assault",
            "legendary",
            "帝王加特林",
            "Royal Gatling",
            340,
            -22,
            k =>
            {
                k.Form(Curve("-60,-50! -112,-40! -118,-20! -112,4! -60,14!"), Blue, 9, 9, 4).Form(Box(-78, -58, 22, 80, 7), Gold, 8, 6, 3);
                Handle(k, Bark, -4, Gold);
                Guard(k, Gold, -6);
                // The barrels are listed in painting order and not by height: the outer two first,
                // then the inner pair, and the middle one at y -29 last. The middle barrel
                // overlaps its neighbours by 3 units, which makes the bundle look round.
                foreach (var (y, c) in new[] { (-62.0, "#A9B4C8"), (6, "#8793AC"), (-44, "#C9D8EC"), (-14, "#B4C2DA"), (-29, "#DCE6F6") })
                    k.Form(Box(118, y, 210, 18, 5), c, 8, 5, 3);
                foreach (double x in new[] { 128.0, 222, 298 })
                    k.Form(Box(x, -74, 32, 108, 12), Gold, 9, 6, 5);
                // These x values are the centres of the second and third clamp, 222 + 16 and 298 +
                // 16, so they must move with the clamps.
                foreach (double x in new[] { 238.0, 314 })
                    k.Gem(x, -22, 12, Red, 6);
                // Drum.
                k.Form(Oval(40, 34, 46), Red, 9, 11, 5).Form(Oval(40, 34, 26), Gold, 7, 6, 3).Form(Star(40, 34, 17, 5, .48), Cream, 5, 0, 0);
                // The body comes after the drum and covers its top: the drum reaches up to y -12
                // and the body goes down to about 20.
                k.Form(Curve("-60,-38! -44,-56! 112,-58! 126,-44! 126,8! 112,20! -54,18!"), Blue, 9, 12, 5, FlatS(Curve("-70,2! 140,2! 140,30! -70,30!"), Gold));
                // The gem sits on the root of the wing, so it has to follow it.
                k.Wing(92, -20, 186, .9, White, false, 7).Gem(94, -20, 14, Red, 7);
                // The crown is symmetric about x 38, where the middle point and the round jewel
                // are. Matching x values add up to 76, as 6 and 70 do.
                k.Form(Curve("6,-58! -4,-96! 20,-80! 38,-106! 56,-80! 80,-96! 70,-58!"), Gold, 9, 8, 4).Form(Oval(38, -72, 8), Red, 6, 0, 0);
            },
            26
        ),
    ];
}

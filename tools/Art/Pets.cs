/*
 * Draws five pets and writes one SVG file for each. A pet has its own method, which creates an
 * Ink, fills named slots and saves it; nothing is shared but the colours and the helper Eye. Slots
 * name their parent by text, so limbs can be painted before the body they belong to, and the order
 * of calls alone decides what is in front. Prefixes L_ and R_ mean the pet's own sides, so L_
 * parts are on the right of the page. All opened slots and groups must be closed before Save.
 */
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of the pets. Page size 300 x 300, with the ground at 150,280. Flying pets are above it.</summary>
static class Pets
{
    /// <summary>
    /// A member of the class takes precedence over a name imported with using static, so the pets
    /// use these two values whatever the imports contain.
    /// </summary>
    const string Cream = "#FFF1D4";
    const string White = "#FBF8FF";

    /// <summary>
    /// The folder and the file name are simply joined, so dir must end with a separator: "out/"
    /// gives "out/01-repair-drone.svg".
    /// </summary>
    public static void Draw(string dir)
    {
        Drone(dir + "01-repair-drone.svg");
        Fox(dir + "02-fire-fox.svg");
        Owl(dir + "03-ice-owl.svg");
        Turtle(dir + "04-shield-turtle.svg");
        Dragonet(dir + "05-golden-dragonet.svg");
    }

    /// <summary>
    /// Paints an eye into the slot that is open and leaves that slot open, so the caller closes it.
    /// The layers go from the white over the iris, its light lower part and the pupil to the glint,
    /// and look shifts all but the white sideways. The iris is 0.8 of the width, so it stays inside
    /// the white while look is at most 0.2 times rx: with rx 17 and look 3 it ends 16.6 from the
    /// centre.
    /// </summary>
    static void Eye(Ink k, double x, double y, double rx, double ry, string dark, string light, double look = 3) =>
        k.Form(
            Oval(x, y, rx, ry),
            "#FFFFFF",
            6,
            0,
            0,
            FlatS(Oval(x + look, y, rx * .8, ry * .84), dark)
                + FlatS(Oval(x + look, y + ry * .4, rx * .55, ry * .32), light)
                + FlatS(Oval(x + look, y - ry * .05, rx * .48, ry * .55), Line)
                + FlatS(Oval(x + look + rx * .25, y - ry * .36, rx * .34, ry * .26), "#FFFFFF")
        );

    /// <summary>
    /// Builds the drone with its flame, left arm and rotor behind the body, and the face and right
    /// arm in front. Its eyes are plain glowing boxes on the dark screen, so Eye is not used.
    /// </summary>
    static void Drone(string path)
    {
        const string shell = "#FFC93C";
        const string steel = "#C9D8EC";
        const string dark = "#34285A";
        const string glow = "#5CF0FF";
        const string red = "#F0564A";
        var k = new Ink(300, 300, "pa");
        // The flame starts at y 226, above the lower edge of the nozzle at y 236, and is painted
        // first, so it seems to come out of the nozzle.
        k.Slot("Flame", 150, 232, "Body").Form(Curve("126,226! 174,226! 172,248 150,280! 128,248"), "#5CF0FF", 6, 4, 0, FlatS(Curve("138,220! 162,220! 162,240 150,262! 138,240"), "#FFFFFF")).End();
        k.Slot("L_Arm", 212, 176, "Body").Form(Limb(210, 176, 13, 248, 192, 11), steel, 7, 4, 2);
        k.Form(Curve("238,178! 262,172 280,184! 270,190! 268,200! 280,206! 264,218 242,212!"), red, 7, 4, 2).End();
        // Both blades are joined into one path, so a single Form paints them in the same style.
        // The hub follows, as it covers the place where they meet.
        k.Slot("Rotor", 150, 62, "Body")
            .Form(Curve("150,52! 110,38 58,38 40,50 58,64 112,68!") + Curve("150,52! 190,38 242,38 260,50 242,64 188,68!"), steel, 11, 4, 3, "", true)
            .Form(Oval(150, 54, 15, 13), red, 7, 4, 2)
            .End();
        k.Slot("Body", 150, 160);
        k.Form(Box(141, 62, 18, 40, 6), dark, 7, 4, 2);
        k.Form(Curve("122,212! 178,212! 172,236! 128,236!"), steel, 7, 5, 2);
        // The pale band is 30 wide around a curve that starts at y 186, so its edges lie near 171
        // and 201. The two thin lines, starting at y 170 and 202, run along these edges and cover
        // them.
        k.Form(
            Curve("150,84 196,94 224,130 226,172 200,210 150,224 100,210 74,172 76,130 104,94"),
            shell,
            8,
            11,
            5,
            StrokeS("M60 186Q150 226 240 186", 30, White) + StrokeS("M60 170Q150 210 240 170M60 202Q150 242 240 202", 5)
        );
        k.Form(Oval(80, 150, 15, 24), steel, 7, 5, 2).Form(Oval(222, 150, 13, 23), steel, 7, 5, 2);
        // The slanted pale shape is a reflection and reaches above and below the screen, so only
        // the part within the outline should show.
        k.Form(Curve("104,124! 112,108 152,102 194,106 206,122! 208,156! 196,172 152,178 112,174 102,158!"), dark, 7, 0, 0, FlatS(Curve("104,100! 150,100! 116,180! 96,180!"), "#FFFFFF", .13));
        k.End();
        k.Slot("Eyes", 160, 138, "Body").Flat(Box(128, 118, 22, 36, 11), glow).Flat(Box(170, 118, 20, 36, 10), glow).Flat(Oval(136, 128, 5, 6), "#FFFFFF").Flat(Oval(177, 128, 5, 6), "#FFFFFF").End();
        k.Slot("Mouth", 160, 162, "Body").Stroke("M150 160Q160 168 170 160", 5, glow).End();
        // This arm comes after the body, unlike the left one, and so appears nearer to the viewer.
        k.Slot("R_Arm", 88, 184, "Body").Form(Limb(90, 184, 14, 52, 204, 12), steel, 7, 4, 2);
        // The claw is written around its own origin, then moved to 42,210 and turned by -28. The
        // raw group needs an End of its own: the first one below closes it, the joint is then
        // painted in page coordinates over the wrist, and the last End closes the slot.
        k.Raw("<g transform=\"translate(42 210) rotate(-28)\">")
            .Form(Curve("-9,-10! 9,-10! 10,22! 24,36 26,58! 12,66! 10,48! -10,48! -12,66! -26,58! -24,36 -10,22!"), "#9FB2D0", 7, 5, 3)
            .End()
            .Form(Oval(50, 206, 15), shell, 7, 4, 2)
            .End();
        k.Save(path);
    }

    /// <summary>
    /// Builds the fox from back to front: tail, three legs, body, right front leg, left ear, head,
    /// face and right ear. The ears lie on different sides of the head in this order, which makes
    /// the head look turned.
    /// </summary>
    static void Fox(string path)
    {
        const string fur = "#FF8A3A";
        const string dark = "#5A2F46";
        const string fire = "#FF6A2A";
        const string hot = "#FFE27A";
        var k = new Ink(300, 300, "pb");
        k.Slot("Tail", 92, 224, "Body");
        k.Form(
            Curve("112,250! 60,256 22,222 16,176! 30,184! 18,142 34,104! 42,128! 52,92 86,64! 82,96 98,112! 108,104 110,88! 128,130 122,176 104,204!"),
            fire,
            8,
            9,
            0,
            FlatS(Curve("104,236! 58,232 40,200 42,164! 54,172! 58,134! 74,148! 86,120! 102,150 96,190!"), hot)
        );
        k.End();
        k.Slot("L_Back", 126, 238, "Body").Form(Limb(126, 236, 17, 128, 264, 13), fur, 7, 4, 2).End();
        // The dark box colours the foot from y 252 down. It is larger than the foot, which ends at
        // y 275, so the colour reaches the outline without a gap.
        k.Slot("L_Front", 188, 234, "Body").Form(Limb(188, 232, 16, 196, 262, 13), fur, 7, 4, 2, FlatS(Box(170, 252, 50, 40, 0), dark)).End();
        k.Slot("R_Back", 106, 240, "Body").Form(Limb(108, 238, 22, 106, 268, 14), fur, 7, 5, 2, FlatS(Box(80, 258, 50, 40, 0), dark)).End();
        k.Slot("Body", 140, 250);
        k.Form(Curve("96,196 140,178 190,186 208,214 194,246 146,256 98,250 80,224"), fur, 8, 8, 4, FlatS(Curve("178,176! 220,180! 212,240 188,244 170,216"), Cream)).End();
        // Painted after the body so that the top of this leg lies over the chest; the other three
        // legs are partly hidden by the body.
        k.Slot("R_Front", 168, 238, "Body").Form(Limb(168, 234, 17, 170, 268, 14), fur, 7, 5, 2, FlatS(Box(140, 257, 60, 40, 0), dark)).End();
        k.Slot("L_Ear", 222, 88, "Head")
            .Form(Curve("196,78! 216,46 250,20! 262,60 254,104!"), fur, 8, 6, 3, FlatS(Curve("232,10! 270,10! 270,52! 232,40!"), dark) + FlatS(Curve("216,82! 238,50! 244,96!"), "#FFC9A0"))
            .End();
        k.Slot("Head", 170, 196, "Body");
        // The order of the inner shapes matters: the cream muzzle comes first and the blush is
        // laid over it.
        k.Form(
            Curve("112,116 130,84 176,70 224,78 252,108 262,140 284,160! 262,176 236,196 196,206 152,202 120,186! 86,186! 98,168! 80,152! 104,144"),
            fur,
            8,
            10,
            5,
            FlatS(Curve("74,150! 112,152 146,168 186,160! 214,150 240,146 290,150! 280,220! 90,220!"), Cream) + FlatS(Oval(146, 170, 13, 7), "#FF8F7A", .6)
        );
        // The tuft and the nose belong to the Head slot, which the End after the nose closes, so
        // they stay part of the head.
        k.Form(Curve("176,76! 162,44 172,24! 184,40! 196,18 204,8! 204,34 214,46! 212,66 204,78!"), fire, 7, 5, 0, FlatS(Curve("182,78! 182,56 192,46! 202,62 200,78!"), hot));
        k.Form(Oval(224, 160, 11, 8), dark, 5, 0, 2).End();
        k.Slot("Eyes", 194, 134, "Head");
        Eye(k, 170, 136, 17, 22, "#B8401E", "#FFC93C");
        // The far eye is narrower, 13 against 17, because the head is turned to the right. The
        // brows below share the slot with the eyes.
        Eye(k, 226, 132, 13, 20, "#B8401E", "#FFC93C");
        k.Stroke("M150 108L180 114M212 110L236 102", 7, dark).End();
        k.Slot("Mouth", 214, 176, "Head").Form(Curve("192,176! 214,180 238,172! 230,192 206,194"), "#8C2740", 5, 0, 0, FlatS(Oval(218, 196, 13, 8), "#F0708A")).End();
        k.Slot("R_Ear", 132, 94, "Head")
            .Form(Curve("108,118! 96,70 96,22! 140,42 168,80!"), fur, 8, 7, 3, FlatS(Curve("80,10! 120,10! 126,42! 90,62!"), dark) + FlatS(Curve("118,104! 112,62! 148,84!"), "#FFC9A0"))
            .End();
        k.Save(path);
    }

    /// <summary>
    /// Builds the owl with wings, tail, feet and crest behind the body or head that covers their
    /// roots. The face comes last.
    /// </summary>
    static void Owl(string path)
    {
        const string ice = "#7FC4FF";
        const string deep = "#4A7FE0";
        const string crystal = "#8FEBFF";
        const string beak = "#FFB43C";
        var k = new Ink(300, 300, "pc");
        // Draws one wing from a shape written around its shoulder at x,y. A negative horizontal
        // scale mirrors it, so both wings share the same points. The tip at 98 lands at 206 + 98 *
        // 0.84 = 288.3 on the left wing and at 94 - 82.3 = 11.7 on the right one, both within the
        // page of 300. Two End calls are needed, one for the group and one for the slot.
        void Wing(string id, double x, double y, bool flip)
        {
            k.Slot(id, x, y, "Body").Raw($"<g transform=\"translate({x} {y}) scale({(flip ? -.84 : .84)} .9)\">");
            k.Form(
                    Curve("-14,-16! 16,-44 56,-60 92,-58! 98,-40 88,-26! 94,-10 80,4! 82,20 64,28! 58,42 40,40! 16,44 -14,26!"),
                    deep,
                    8,
                    8,
                    4,
                    FlatS(Curve("-20,-24! 16,-50 70,-66! 62,-34 66,-22! 46,-12 46,4! 26,6 18,20! -20,30!"), ice)
                )
                .End()
                .End();
        }
        Wing("L_Wing", 206, 170, false);
        Wing("R_Wing", 94, 172, true);
        k.Slot("Tail", 134, 226, "Body").Form(Curve("112,214! 164,216! 156,250! 142,242! 128,262! 116,244! 98,246!"), deep, 7, 5, 2).End();
        k.Slot("L_Foot", 174, 232, "Body").Form(Curve("156,222! 192,220! 204,250! 188,247! 178,262! 168,248! 152,254!"), beak, 6, 4, 2).End();
        k.Slot("R_Foot", 136, 234, "Body").Form(Curve("116,222! 152,224! 160,256! 146,250! 136,266! 126,250! 108,256!"), beak, 6, 4, 2).End();
        k.Slot("Body", 150, 170);
        k.Form(
                Curve("150,104 200,124 218,172 200,222 150,240 100,222 82,172 100,124"),
                ice,
                8,
                11,
                5,
                FlatS(Curve("164,130! 206,150 206,206 170,236 130,226 118,180 132,144"), White) + StrokeS("M134 178l12 10l12 -10l12 10l12 -10l12 10M140 204l12 10l12 -10l12 10l12 -10", 5, deep)
            )
            .End();
        // The crest is a child of Head but is painted before it, so the head covers the lower ends
        // of the feathers.
        k.Slot("Crest", 152, 58, "Head");
        k.Form(Curve("86,86! 62,56! 64,12! 96,34! 128,62!"), crystal, 8, 6, 4, StrokeS("M70 24L104 72", 5, "#FFFFFF"))
            .Form(Curve("184,58! 214,28! 246,10! 246,54! 222,84!"), crystal, 8, 6, 4, StrokeS("M238 22L206 70", 5, "#FFFFFF"))
            .Form(Curve("136,54! 142,26! 156,6! 170,28! 172,54!"), crystal, 7, 4, 3)
            .End();
        k.Slot("Head", 152, 156, "Body");
        // The two pale discs lie around the places where the eyes are painted later, at nearly the
        // same centres, so moving an eye means moving its disc too.
        k.Form(
            Curve("152,44 206,54 236,92 230,134 196,162 152,168 106,162 74,132 70,92 100,56"),
            ice,
            8,
            11,
            5,
            FlatS(Oval(126, 110, 42, 40), White) + FlatS(Oval(200, 108, 36, 39), White) + FlatS(Oval(108, 142, 11, 6), "#FF8F9A", .6)
        );
        k.End();
        k.Slot("Eyes", 164, 106, "Head");
        Eye(k, 130, 108, 27, 29, "#2E5FC4", "#8FEBFF", 4);
        Eye(k, 198, 106, 22, 27, "#2E5FC4", "#8FEBFF", 3);
        k.Stroke("M98 78L144 88M184 86L222 74", 9, deep).End();
        k.Slot("Mouth", 168, 122, "Head").Form(Curve("152,124! 168,118 182,124! 172,142 168,152! 160,142"), beak, 6, 4, 2).End();
        k.Save(path);
    }

    /// <summary>
    /// Builds the turtle with tail and left legs behind the shell, and the right legs and the head
    /// in front of it.
    /// </summary>
    static void Turtle(string path)
    {
        const string skin = "#7ED07A";
        const string steel = "#C9D8EC";
        const string red = "#F0564A";
        const string rim = "#FFC93C";
        var k = new Ink(300, 300, "pd");
        k.Slot("Tail", 40, 230, "Body").Form(Curve("60,216! 28,220 8,240! 32,248 62,244!"), skin, 7, 4, 2).End();
        k.Slot("L_Back", 84, 236, "Body").Form(Limb(84, 232, 18, 82, 262, 16), "#5DB267", 7, 4, 2).End();
        k.Slot("L_Front", 184, 234, "Body").Form(Limb(182, 230, 18, 192, 260, 16), "#5DB267", 7, 4, 2).End();
        k.Slot("Body", 116, 250);
        // The belly comes before the shell, so that the shell overlaps its upper edge.
        k.Form(Curve("34,208! 200,204! 206,226 190,248 116,254 52,250 32,230"), Cream, 8, 7, 0);
        k.Form(
            Curve("18,222! 12,160 42,100 98,74 150,88 190,134 200,216! 112,232"),
            steel,
            9,
            14,
            6,
            FlatS(Curve("78,60! 128,60! 140,240! 72,240!"), red) + StrokeS("M78 70Q64 140 72 230M130 70Q146 140 140 230", 6)
        );
        foreach (var (x, y) in new[] { (44, 132), (36, 180), (166, 132), (176, 180) })
            k.Form(Oval(x, y, 8), rim, 5, 2, 0);
        // The golden rim covers the seam between shell and belly. Its strokes of 24 and 12 leave 6
        // units of outline on both sides, and the curve must be the same in both.
        k.Stroke("M16 218Q112 240 202 212", 24).Stroke("M16 218Q112 240 202 212", 12, rim);
        k.Form(Oval(106, 148, 38, 37), rim, 8, 8, 4).Form(Oval(104, 146, 17, 16), "#5CF0FF", 6, 4, 3);
        k.End();
        k.Slot("R_Back", 62, 240, "Body").Form(Limb(64, 238, 21, 58, 264, 18), skin, 8, 6, 3, StrokeS("M48 280V270M60 284V272", 5)).End();
        k.Slot("R_Front", 158, 240, "Body").Form(Limb(158, 238, 21, 166, 264, 18), skin, 8, 6, 3, StrokeS("M166 284V272M178 280V270", 5)).End();
        k.Slot("Head", 196, 208, "Body");
        k.Form(Curve("180,222! 168,176 174,128 200,98 246,96 280,120 290,160 274,194 244,212 212,216 188,226!"), skin, 8, 10, 4, FlatS(Oval(206, 180, 13, 7), "#FF8F7A", .6));
        // The helmet follows the head it covers. The crest overlaps the top of the helmet, and the
        // band is stroked last to hide the helmet's lower edge.
        k.Form(Curve("172,136! 170,92 202,62 244,60 276,84 284,126! 232,112!"), steel, 8, 9, 4)
            .Form(Curve("222,64! 206,34 226,12 250,22! 244,36 252,64!"), red, 7, 4, 2)
            .Stroke("M172 134Q230 104 286 124", 18)
            .Stroke("M172 134Q230 104 286 124", 8, rim);
        k.End();
        k.Slot("Eyes", 240, 154, "Head");
        Eye(k, 220, 156, 17, 21, "#2E6A3A", "#B6F04A");
        // This eye looks aside by 2, not by the default of 3: its iris ends at 268 + 2 + 9.6 =
        // 279.6, inside the white that ends at 280, while 3 would give 280.6.
        Eye(k, 268, 152, 12, 19, "#2E6A3A", "#B6F04A", 2);
        k.End();
        k.Slot("Mouth", 248, 186, "Head").Stroke("M232 186Q250 196 268 184", 6).End();
        k.Save(path);
    }

    /// <summary>
    /// Builds the dragonet with both wings, the tail and the feet behind the body, then the head
    /// with its horns and face over the body.
    /// </summary>
    static void Dragonet(string path)
    {
        const string gold = "#FFC62E";
        const string belly = "#FFF1C0";
        const string wing = "#F0564A";
        const string horn = "#FFF1D4";
        var k = new Ink(300, 300, "pe");
        // The wing's bone is stroked over the skin on one path, 17 and then 7 wide, which leaves 5
        // units of outline on both sides.
        k.Slot("L_Wing", 186, 176, "Body")
            .Form(Curve("176,186! 206,134 248,104 288,96! 292,126 280,148! 262,148 254,168! 234,168 222,190! 204,184 190,200!"), wing, 8, 7, 3)
            .Stroke("M184 184Q230 128 282 102", 17)
            .Stroke("M184 184Q230 128 282 102", 7, gold)
            .End();
        // The tip is a separate form over the end of the tail, inside the same slot, so the two
        // stay together.
        k.Slot("Tail", 118, 226, "Body")
            .Form(Curve("128,204! 84,204 52,226 40,256! 24,246! 14,276! 50,284! 52,272! 78,252 132,246!"), gold, 8, 7, 3)
            .Form(Curve("58,262! 42,250! 46,232! 20,244 11,272! 11,288! 36,291 60,285! 48,276!"), wing, 7, 5, 3)
            .End();
        k.Slot("L_Foot", 168, 240, "Body").Form(Curve("154,228! 180,226! 192,246 184,260 162,260 152,246"), gold, 7, 5, 2).End();
        k.Slot("R_Foot", 132, 242, "Body").Form(Curve("114,228! 146,226! 158,248 150,264 126,264 112,250"), gold, 7, 5, 2).End();
        k.Slot("R_Wing", 112, 180, "Body")
            .Form(Curve("126,192! 94,132 50,100 8,92! 4,124 16,150! 36,150 44,172! 64,172 76,194! 96,188 110,208!"), wing, 8, 8, 4)
            .Stroke("M116 188Q74 126 14 98", 18)
            .Stroke("M116 188Q74 126 14 98", 8, gold)
            .End();
        k.Slot("Body", 146, 200);
        // The belly patch comes first and the scale lines are painted over it.
        k.Form(
                Curve("116,168! 180,166! 194,204 188,240 146,254 108,240 102,202"),
                gold,
                8,
                8,
                4,
                FlatS(Curve("140,160! 180,160! 190,206 180,240 148,250 132,210"), belly) + StrokeS("M136 190Q160 198 190 186M134 210Q160 218 192 206M138 230Q160 238 186 226", 5, "#D9A860")
            )
            .End();
        k.Slot("Head", 150, 178, "Body");
        // The horns, and the frill after them, precede the head, which hides their roots. They are
        // still in the Head slot.
        k.Form(Curve("98,84! 66,70 48,38 54,12! 84,34 122,44 136,62!"), horn, 7, 5, 2).Form(Curve("176,52! 178,26 196,8! 206,30 222,46 220,66!"), horn, 7, 4, 2);
        k.Form(Curve("96,118! 56,104! 62,130! 42,146! 70,158! 100,156!"), wing, 7, 5, 2);
        k.Form(
            Curve("148,46 196,52 226,80 236,108 266,124 274,150 252,172 200,184 150,186 108,168 88,132 100,80"),
            gold,
            8,
            11,
            5,
            FlatS(Curve("176,192! 186,164 212,148 244,148 290,138! 284,196!"), belly) + FlatS(Oval(134, 156, 13, 7), "#FF7A5A", .6)
        );
        // The middle spike follows the head, so its foot lies over the brow, unlike the roots of
        // the horns.
        k.Form(Curve("136,52! 142,24! 164,50!"), wing, 6, 3, 2).Flat(Oval(244, 132, 4, 5), Line).Flat(Oval(262, 136, 4, 5), Line);
        k.End();
        k.Slot("Eyes", 186, 112, "Head");
        Eye(k, 164, 114, 21, 27, "#2E8FB0", "#8FF6E0");
        Eye(k, 218, 110, 15, 24, "#2E8FB0", "#8FF6E0");
        k.End();
        // The tongue reaches y 193, below the mouth, and is passed as an inner shape so that it
        // ends at the mouth's outline. The tooth is a form of its own, painted last to stand in
        // front of both.
        k.Slot("Mouth", 224, 164, "Head")
            .Form(Curve("196,162! 226,166 258,156! 246,178 216,182"), "#8C2740", 6, 0, 0, FlatS(Oval(228, 184, 18, 9), "#F0708A"))
            .Form(Curve("206,162! 213,174! 220,163!"), "#FFFFFF", 4, 0, 0)
            .End();
        k.Save(path);
    }
}

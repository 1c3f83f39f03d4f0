using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of the allies. Page size 480 x 520, with the ground at 240,490.</summary>
static class Allies
{
    const string Skin = "#FFD3A6";
    const string Cream = "#FFF1D4";
    const string White = "#FBF8FF";
    const string Gold = "#FFC93C";
    const string Wood = "#9A6238";

    public static void Draw(string dir)
    {
        Elf(dir + "01-elf-archer.svg");
        Monk(dir + "02-monk.svg");
        IceMage(dir + "03-ice-mage.svg");
        WhiteMage(dir + "04-white-mage.svg");
        FireMage(dir + "05-fire-mage.svg");
        Ent(dir + "06-ent.svg");
        Giant(dir + "07-giant-guardian.svg");
        Dragon(dir + "08-green-dragon.svg");
        Seraph(dir + "09-seraph.svg");
    }

    /// <summary>Scales some slots of a saved file, including their pivots, unless somebody has replaced the file.</summary>
    static void Resize(string path, double scale, double x, double y, Func<string, bool> which)
    {
        if (PictureFile.IsReplaced(path))
            return;
        var root = System.Xml.Linq.XElement.Load(path, System.Xml.Linq.LoadOptions.PreserveWhitespace);
        foreach (var slot in root.Elements().Where(e => which((string)e.Attribute("id")!)))
        {
            var p = ((string)slot.Attribute("data-pivot")!).Split(' ').Select(v => double.Parse(v, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
            slot.SetAttributeValue("data-pivot", FormattableString.Invariant($"{x + p[0] * scale:0.#} {y + p[1] * scale:0.#}"));
            var all = new System.Xml.Linq.XElement(
                root.Name.Namespace + "g",
                new System.Xml.Linq.XAttribute("transform", FormattableString.Invariant($"translate({x} {y}) scale({scale})")),
                slot.Nodes()
            );
            slot.ReplaceNodes(all);
        }
        PictureFile.Save(path, root.ToString(System.Xml.Linq.SaveOptions.DisableFormatting) + "\n");
    }

    // ---- parts shared by the human allies; their joints are those of the hero rig ----

    /// <summary>Draws a face in three-quarter view that looks to the right.</summary>
    static void Face(Ink k, string skin = Skin, string blush = "#FF8F7A") =>
        k.Form(
            Curve("222,76 290,84 330,130 336,192 320,254 278,292 222,296 168,272 138,226 130,170 156,106"),
            skin,
            10,
            13,
            0,
            FlatS(Oval(222, 254, 16, 9), blush, .6) + FlatS(Oval(318, 250, 12, 9), blush, .6)
        );

    /// <summary>Draws the same face without the skull, to go under a hat or crown.</summary>
    static void LowFace(Ink k, string skin) =>
        k.Form(
            Curve("140,128! 334,128! 336,192 320,254 278,292 222,296 168,272 138,226 132,176"),
            skin,
            10,
            13,
            0,
            FlatS(Oval(222, 254, 16, 9), "#FF8F7A", .6) + FlatS(Oval(318, 250, 12, 9), "#FF8F7A", .6)
        );

    static void Eyes(Ink k, string dark, string light, string brows = "M218 184L264 192M296 192L328 182", string brow = Line, double wide = 10)
    {
        k.Slot("Eyes", 272, 204, "Head");
        foreach (var (x, w) in new[] { (246.0, 21.0), (310, 17) })
            k.Form(
                Oval(x, 218, w, 28),
                "#FFFFFF",
                7,
                0,
                0,
                FlatS(Oval(x + 4, 213, w * .76, 22), dark) + FlatS(Oval(x + 4, 227, w * .52, 8), light) + FlatS(Oval(x + 4, 210, w * .45, 13), Line) + FlatS(Oval(x + 8, 203, w * .32, 7), "#FFFFFF")
            );
        if (brow != Line)
            k.Stroke(brows, wide + 7);
        k.Stroke(brows, wide, brow).End();
    }

    static void Smile(Ink k, string d = "256,258! 280,262 304,254! 298,272 276,278") =>
        k.Slot("Mouth", 278, 262, "Head").Form(Curve(d), "#8C2740", 6, 0, 0, FlatS(Box(250, 250, 60, 14, 0), "#FFFFFF")).End();

    static void Legs(Ink k, string trousers, string shoe, Action<bool>? trim = null)
    {
        k.Slot("L_Leg_11", 262, 416, "Hip").Form(Limb(262, 416, 24, 274, 452, 20), trousers, 9, 6, 2).End();
        k.Slot("L_Shoe", 274, 456, "L_Leg_11").Form(Curve("252,444! 290,440! 316,458 318,484 288,488 252,486 248,470"), shoe, 9, 6, 3);
        trim?.Invoke(false);
        k.End();
        k.Slot("R_Leg_11", 206, 418, "Hip").Form(Limb(206, 418, 26, 198, 458, 21), trousers, 9, 6, 2).End();
        k.Slot("R_Shoe", 198, 462, "R_Leg_11").Form(Curve("174,452! 216,450! 244,470 246,496 212,500 174,498 170,480"), shoe, 9, 6, 3);
        trim?.Invoke(true);
        k.End();
    }

    static void Fist(Ink k, double x, double y, double rot, string c)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({rot})\">");
        k.Form(Curve("-20,-18 4,-24 24,-12 26,10 12,24 -12,24 -26,8"), c, 9, 5, 3);
        k.Stroke("M8 -8L22 -6M8 4L22 5", 5).End();
    }

    /// <summary>Draws a white form, with lavender shade instead of grey.</summary>
    static Ink Pale(this Ink k, string d, double line = 9, double s = 7, string inside = "", string fill = White, string shade = "#C8C6F0") =>
        k.Form(d, fill, line, 0, 0, $"<path d=\"{d}\" transform=\"translate({-s * .75:0.#} {-s:0.#})\" fill=\"none\" stroke=\"{shade}\" stroke-width=\"{s * 2.5:0.#}\"/>" + inside);

    /// <summary>Draws cloth in any colour, including white.</summary>
    static Ink Cloth(this Ink k, string d, string colour, double line, double s, double h, string inside = "") => colour == White ? k.Pale(d, line, s, inside) : k.Form(d, colour, line, s, h, inside);

    /// <summary>Returns a pointed leaf.</summary>
    /// <param name="x">The x coordinate of the stem.</param>
    static string Leaf(double x, double y, double length, double wide, double angle)
    {
        double c = Math.Cos(angle * Math.PI / 180);
        double s = Math.Sin(angle * Math.PI / 180);
        string P(double a, double b, string corner = "") => FormattableString.Invariant($"{x + a * c - b * s:0.#},{y + a * s + b * c:0.#}{corner} ");
        return Curve(P(0, 0, "!") + P(length * .35, -wide) + P(length * .72, -wide * .7) + P(length, 0, "!") + P(length * .72, wide * .7) + P(length * .35, wide));
    }

    // ---- 01 ----
    static void Elf(string path)
    {
        const string hair = "#FFD45E";
        const string green = "#3FAE5A";
        const string leaf = "#8FD84A";
        const string leather = "#A8683E";
        const string bow = "#B4713A";
        var k = new Ink(480, 520, "ea");
        k.Slot("Hair", 150, 96, "Head"); // ponytail
        k.Form(Curve("176,66! 120,34 60,52 28,112 24,186 44,262 30,318! 74,292 96,246! 104,280! 132,228 140,160 176,120!"), hair, 9, 10, 6)
            .Stroke("M120 84Q66 106 62 190M140 108Q100 140 100 210", 6, Dark(hair));
        k.End();
        k.Slot("Quiver", 176, 350, "Body").Raw("<g transform=\"translate(150 356) rotate(-24)\">");
        foreach (var (x, y, c) in new[] { (-16, -8, "#F0564A"), (14, -10, "#F0564A"), (0, -20, "#FFF1D4") })
            k.Stroke($"M{x} 0V{y - 50}", 12).Form(Curve($"{x - 13},{y - 84}! {x},{y - 72}! {x + 13},{y - 84}! {x + 13},{y - 56}! {x},{y - 42}! {x - 13},{y - 56}!"), c, 7, 4, 0);
        k.Form(Curve("-28,-48! 28,-48! 24,50 0,62 -24,50"), leather, 9, 8, 4).Form(Box(-32, -54, 64, 20, 8), Gold, 8, 5, 3).End().End();
        Legs(k, "#FFF1D4", leather, near => k.Stroke(near ? "M172 474Q206 480 236 468" : "M250 464Q280 468 306 456", 6));
        k.Slot("Hip", 232, 406);
        k.Form(Curve("178,378! 290,378! 306,420! 284,414! 270,444! 248,420! 230,450! 210,420! 186,444! 180,416! 158,420!"), green, 9, 8, 0);
        k.End();
        k.Slot("L_Arm_11", 282, 334, "Body").Form(Limb(282, 334, 23, 346, 328, 19), green, 9, 5, 3).End();
        k.Slot("L_Arm_12", 346, 328, "L_Arm_11").Form(Limb(346, 328, 18, 404, 320, 16), leather, 9, 5, 3, StrokeS("M366 306V350M386 304V348", 6)).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("174,312 232,296 290,310 304,350 296,392! 172,394! 162,350"), green, 9, 11, 5, StrokeS("M168 330L290 392", 26) + StrokeS("M168 330L290 392", 14, leather));
        k.Form(Curve("196,300! 270,298! 300,318! 268,330! 250,352! 232,328! 206,342! 200,318! 172,322!"), leaf, 8, 6, 3);
        k.Form(Curve("168,380! 298,378! 300,402! 168,404!"), leather, 8, 4, 0).Form(Leaf(232, 392, 42, 15, 0), Gold, 7, 4, 2);
        k.End();
        // The bow, rotated to the direction of its arrow.
        void Aimed(Action draw)
        {
            k.Raw("<g transform=\"translate(408 318) rotate(-12)\">");
            draw();
            k.End();
        }
        (double X, double Y) At(double x, double y) => (408 + x * .978 + y * .208, 318 - x * .208 + y * .978);
        var nock = At(-128, 0);
        var top = At(-30, -122);
        var low = At(-30, 122);
        k.Slot("String_Top", top.X, top.Y, "Bow").Stroke(FormattableString.Invariant($"M{top.X:0.#} {top.Y:0.#}L{nock.X:0.#} {nock.Y:0.#}"), 5).End();
        k.Slot("String_Low", low.X, low.Y, "Bow").Stroke(FormattableString.Invariant($"M{low.X:0.#} {low.Y:0.#}L{nock.X:0.#} {nock.Y:0.#}"), 5).End();
        k.Slot("Arrow", nock.X, nock.Y, "Bow");
        Aimed(() =>
        {
            k.Stroke("M-126 0H40", 14).Stroke("M-126 0H40", 5, Cream);
            k.Form(Curve("30,-14! 68,0! 30,14! 38,0!"), "#5CF0FF", 8, 4, 3);
        });
        k.End();
        k.Slot("Bow", 408, 318, "L_Hand");
        Aimed(() =>
        {
            k.Form(Curve("-40,-132! -16,-130 -8,-108 6,-70 20,-30 20,30 6,70 -8,108 -16,130 -40,132! -30,106 -18,72 -2,30 -2,-30 -18,-72 -30,-106"), bow, 9, 6, 3);
            k.Form(Curve("-46,-136! -20,-134! -10,-108! -30,-104!"), Gold, 7, 4, 2)
                .Form(Curve("-46,136! -20,134! -10,108! -30,104!"), Gold, 7, 4, 2)
                .Form(Box(-5, -36, 27, 14, 5), Gold, 6, 3, 2)
                .Form(Box(-5, 24, 27, 14, 5), Gold, 6, 3, 2);
            k.Form(Leaf(4, -74, 40, 12, -50), leaf, 7, 4, 2).Form(Leaf(2, 78, 36, 11, 40), leaf, 7, 4, 2);
        });
        k.End();
        k.Slot("L_Hand", 408, 320, "L_Arm_12");
        Fist(k, 412, 320, -10, Skin);
        k.End();
        k.Slot("Head", 228, 296, "Body");
        Face(k);
        k.Form(Curve("338,180! 352,118 312,60 236,42 158,56 114,110 110,184 122,250! 150,262! 160,212 180,184 218,170 252,146 268,116! 280,150 304,168 338,180!"), hair, 10, 9, 6)
            .Stroke("M196 68Q160 84 146 116M182 176Q200 168 214 160", 6, Dark(hair));
        k.Form(Curve("174,204! 136,178 92,158 46,160! 66,196 104,232 152,246! 176,236!"), Skin, 9, 6, 3).Stroke("M84 178Q122 190 150 218", 6, Dark(Skin));
        k.Stroke("M112 150Q220 92 344 128", 20).Stroke("M112 150Q220 92 344 128", 8, Gold);
        k.Form(Leaf(226, 112, 70, 20, -104), leaf, 8, 6, 3)
            .Form(Leaf(232, 112, 62, 18, -52), leaf, 8, 6, 3)
            .Form(Leaf(222, 114, 62, 18, -156), leaf, 8, 6, 3)
            .Form(Oval(228, 112, 15), "#F0564A", 7, 4, 3);
        k.End();
        Eyes(k, "#2E8F4A", "#A8F06A");
        Smile(k);
        k.Slot("R_Arm_12", 140, 368, "R_Arm_11")
            .Form(Limb(140, 368, 20, 266, 346, 16), Skin, 9, 6, 3, FlatS(Curve("180,330! 240,320! 244,380! 188,384!"), leather) + StrokeS("M184 330L190 384M238 320L244 376", 6))
            .End();
        k.Slot("R_Hand", 276, 344, "R_Arm_12");
        Fist(k, 282, 344, -10, Skin);
        k.End();
        k.Slot("R_Arm_11", 184, 336, "Body").Form(Limb(184, 336, 25, 142, 368, 22), green, 9, 7, 3).End();
        k.Save(path);
    }

    // ---- parts shared by the four allies with a staff: the far hand holds it, the near hand casts the spell ----

    /// <summary>Draws a sleeve that widens from the elbow to a cuff at the wrist.</summary>
    static void Bell(Ink k, double x1, double y1, double x2, double y2, string colour, string trim, double r1 = 21, double r2 = 25)
    {
        k.Cloth(Limb(x1, y1, r1, x2, y2, r2 - 2), colour, 9, 6, 3);
        k.Raw(FormattableString.Invariant($"<g transform=\"translate({x2} {y2}) rotate({Math.Atan2(y2 - y1, x2 - x1) * 180 / Math.PI:0.#})\">"))
            .Cloth(Box(-8, -r2 - 3, 21, 2 * r2 + 6, 9), trim, 8, 5, 2)
            .End();
    }

    /// <summary>Draws an open hand with the palm up. The spell floats above it.</summary>
    static void Palm(Ink k, double x, double y, double rot, string c)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({rot})\">");
        k.Form(Curve("2,20 -18,16 -36,0 -42,-20 -30,-26 -20,-12 -4,-8 12,-12 20,-30 34,-28 36,-6 24,12"), c, 9, 5, 3);
        k.Stroke("M-30 -4L-18 4M-16 6L-8 9", 5).End();
    }

    static void FarArm(Ink k, string sleeve, string trim)
    {
        k.Slot("L_Arm_11", 282, 334, "Body").Cloth(Limb(282, 334, 24, 330, 352, 21), sleeve, 9, 5, 3).End();
        k.Slot("L_Arm_12", 330, 352, "L_Arm_11");
        Bell(k, 330, 352, 364, 337, sleeve, trim, 20, 22);
        k.End();
    }

    static void NearArm(Ink k, string sleeve, string trim, string skin, Action spell)
    {
        k.Slot("R_Arm_12", 142, 372, "R_Arm_11");
        Bell(k, 142, 372, 104, 353, sleeve, trim);
        k.End();
        if (spell != null)
        {
            k.Slot("Spell", 78, 284, "R_Hand").Raw("<g transform=\"translate(-14 -8)\">");
            spell();
            k.End().End();
        }
        k.Slot("R_Hand", 88, 344, "R_Arm_12");
        Palm(k, 78, 332, 0, skin);
        k.End();
        k.Slot("R_Arm_11", 184, 336, "Body").Cloth(Limb(184, 336, 26, 144, 370, 23), sleeve, 9, 7, 3).End();
    }

    /// <summary>
    /// Draws an upright staff around the hand. The grip is at 0,0, the lower end at 0,164 and the top near 0,-220.
    /// </summary>
    static void Staff(Ink k, string skin, Action draw)
    {
        k.Slot("Staff", 392, 326, "L_Hand").Raw("<g transform=\"translate(392 326) rotate(5)\">");
        draw();
        k.End().End();
        k.Slot("L_Hand", 384, 328, "L_Arm_12");
        Fist(k, 392, 328, 0, skin);
        k.End();
    }

    static void Robe(Ink k, string colour, string hem, string inside = "")
    {
        const string skirt = "178,376! 290,376! 318,430 332,468! 288,478 232,482 176,482 138,474! 156,424";
        k.Slot("Hip", 232, 406).Cloth(Curve(skirt), colour, 9, 11, 0, inside + StrokeS("M120 464Q232 484 350 456", 34) + StrokeS("M120 470Q232 490 350 462", 34, hem)).End();
    }

    // ---- 02 ----
    static void Monk(string path)
    {
        const string robe = "#FFB02E";
        const string sash = "#B8324A";
        const string skin = "#EDAA78";
        const string beads = "#8A4630";
        const string black = "#4A3242";
        var k = new Ink(480, 520, "eb");
        Legs(k, skin, "#A8683E", near => k.Stroke(near ? "M186 478L214 456M206 486L232 462" : "M262 470L284 448M282 478L304 454", 6));
        k.Slot("Hip", 232, 406)
            .Form(Curve("160,374! 312,374! 336,420 338,460! 300,448! 268,466! 234,450! 198,470! 166,452! 132,464! 140,420"), robe, 9, 11, 0)
            .Stroke("M196 410Q186 430 188 452M276 408Q286 428 284 448", 6, Dark(robe))
            .End();
        k.Slot("L_Arm_11", 282, 334, "Body").Form(Limb(282, 334, 28, 330, 352, 23), skin, 9, 5, 3).End();
        k.Slot("L_Arm_12", 330, 352, "L_Arm_11").Form(Limb(330, 352, 22, 384, 328, 18), skin, 9, 5, 3, StrokeS("M362 310L376 362", 24) + StrokeS("M362 310L376 362", 12, sash)).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("162,310 232,292 300,306 334,346 330,394! 142,396! 132,350"), skin, 9, 12, 5, StrokeS("M292 330Q308 338 312 354", 6, Dark(skin)));
        k.Form(Curve("144,318! 184,294! 228,306! 276,344 334,372! 330,398! 140,398! 128,350"), robe, 9, 11, 5).Stroke("M158 352Q180 380 212 392", 6, Dark(robe));
        k.Form(Curve("136,378! 334,376! 336,404! 134,406!"), sash, 8, 5, 0);
        foreach (var (x, y) in new[] { (170, 322), (186, 348), (216, 364), (278, 358), (304, 336), (306, 308) })
            k.Form(Oval(x, y, 19), beads, 8, 6, 3);
        k.Form(Oval(248, 368, 23), Gold, 8, 7, 4, StrokeS("M238 368H258M248 358V378", 6, Dark(Gold)));
        k.End();
        Staff(
            k,
            skin,
            () =>
            {
                k.Form(Box(-9, -170, 18, 334, 8), Wood, 9, 5, 2).Form(Box(-13, 134, 26, 28, 7), Gold, 8, 5, 3);
                void Ring(double x, double y, double rx, double ry, double w)
                {
                    foreach (var (dx, wide, c) in new[] { (0.0, w + 15, Line), (0, w, Dark(Gold)), (-1.5, w * .62, Gold) })
                        k.Raw(FormattableString.Invariant($"<path d=\"{Oval(x + dx, y + dx, rx, ry)}\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{wide}\"/>"));
                }
                Ring(0, -212, 40, 40, 12);
                Ring(-44, -172, 16, 16, 7);
                Ring(44, -172, 16, 16, 7);
                k.Form(Curve("0,-280! 15,-256! 0,-234! -15,-256!"), Gold, 8, 4, 3).Form(Box(-16, -182, 32, 32, 8), Gold, 8, 5, 3);
            }
        );
        k.Slot("Head", 228, 296, "Body");
        k.Form(Curve("224,54 292,66 334,114 342,184 332,250 288,294 222,300 160,280 126,234 116,168 140,100"), skin, 10, 14, 6, FlatS(Oval(210, 236, 16, 9), "#FF8F7A", .6));
        k.Form(Curve("152,214! 176,232 196,252 232,250 270,238! 304,248 332,232 344,200! 352,250 332,292 298,320 262,330 220,320 176,300 146,262"), black, 9, 10, 5)
            .Stroke("M214 284Q222 300 236 306M300 282Q298 296 290 304", 6, Lit(black));
        k.Form(Curve("160,184 138,166 114,180 112,214 124,248 142,262 154,246 164,216"), skin, 9, 5, 3, StrokeS("M132 194Q146 200 138 224", 6, Dark(skin)));
        k.Form(Oval(134, 262, 11), Gold, 7, 4, 2);
        k.End();
        k.Slot("Eyes", 272, 190, "Head").Stroke("M220 202Q244 222 266 200M298 198Q314 216 330 196", 10);
        k.Form(Curve("198,178! 208,150 242,146 276,168! 270,184! 238,172 218,184!"), black, 7, 4, 3).Form(Curve("290,168! 312,146 338,152 346,172! 324,170 298,184!"), black, 7, 4, 3).End();
        k.Slot("Mouth", 278, 262, "Head").Form(Curve("246,262! 274,272 306,258! 300,282 266,288"), "#8C2740", 6, 0, 0, FlatS(Box(240, 256, 70, 16, 0), "#FFFFFF")).End();
        k.Slot("R_Arm_12", 142, 372, "R_Arm_11").Form(Limb(142, 372, 22, 92, 344, 18), skin, 9, 6, 3, StrokeS("M124 332L98 376", 24) + StrokeS("M124 332L98 376", 12, sash)).End();
        k.Slot("R_Hand", 88, 344, "R_Arm_12");
        Palm(k, 78, 332, 0, skin);
        k.End();
        k.Slot("R_Arm_11", 184, 336, "Body").Form(Limb(184, 338, 31, 142, 372, 25), robe, 9, 7, 3).End();
        k.Save(path);
    }

    // ---- 03 ----
    static void IceMage(string path)
    {
        const string robe = "#3F7FEA";
        const string fur = "#F4F7FF";
        const string ice = "#8FEBFF";
        const string hair = "#C2E2FF";
        const string skin = "#FFE0CC";
        var k = new Ink(480, 520, "ec");
        k.Slot("Hair", 150, 150, "Head");
        k.Form(Curve("190,80! 116,92 74,150 66,230 44,300 50,380 76,430! 92,404! 112,424! 128,380 160,330 190,260!"), hair, 9, 11, 6)
            .Stroke("M104 176Q84 260 86 380M134 190Q124 270 118 350", 6, Dark(hair));
        k.End();
        Legs(k, fur, robe);
        Robe(k, robe, fur, FlatS(Curve("232,370! 262,370! 290,500! 214,500!"), ice));
        FarArm(k, robe, fur);
        k.Slot("Body", 232, 392, "Hip");
        k.Form(Curve("174,312 232,296 290,310 304,350 294,392! 174,394! 162,350"), robe, 9, 11, 5, FlatS(Curve("236,300! 266,300! 262,400! 234,400!"), ice));
        k.Form(Curve("170,384! 298,382! 298,400! 170,402!"), fur, 8, 4, 0).Form(Curve("250,376! 266,392! 250,410! 234,392!"), ice, 7, 4, 3);
        k.Form(Curve("158,322 168,300 200,296 260,296 296,302 308,320 294,336 266,332 236,344 206,334 176,342"), fur, 9, 8, 0);
        k.End();
        Staff(
            k,
            skin,
            () =>
            {
                k.Form(Box(-9, -160, 18, 324, 8), "#5B6FD8", 9, 5, 3);
                string arms = "";
                for (int i = 0; i < 6; i++)
                {
                    double a = Math.PI / 3 * i + Math.PI / 6;
                    double c = Math.Cos(a);
                    double s = Math.Sin(a);
                    string P(double r, double t) => FormattableString.Invariant($"{r * c - t * s:0.#} {-206 + r * s + t * c:0.#}");
                    arms += $"M{P(0, 0)}L{P(50, 0)}M{P(44, 16)}L{P(30, 0)}L{P(44, -16)}";
                }
                k.Stroke(arms, 25).Stroke(arms, 11, ice).Form(Curve("0,-226! 17,-216! 17,-196! 0,-186! -17,-196! -17,-216!"), "#FFFFFF", 7, 5, 0);
                k.Form(Curve("-18,-150! 0,-166! 18,-150! 12,-126! -12,-126!"), fur, 8, 5, 0);
            }
        );
        k.Slot("Head", 228, 296, "Body");
        LowFace(k, skin);
        k.Form(
                Curve("340,196! 350,136 322,104 236,96 150,106 114,132 108,190 118,254! 140,240! 156,262! 166,212 176,178! 204,182 232,164 246,140! 262,164 282,172! 290,156! 312,176 340,196!"),
                hair,
                10,
                9,
                6
            )
            .Stroke("M150 128Q132 160 134 206", 6, Dark(hair));
        // Crown of ice.
        k.Form(
            Curve("128,122! 100,66! 150,84! 164,32! 200,74! 234,14! 266,70! 308,30! 312,84! 354,68! 334,122! 232,90!"),
            ice,
            10,
            10,
            6,
            StrokeS("M166 46L178 110M234 32L234 100M304 44L284 100", 6, "#FFFFFF")
        );
        k.Form(Curve("120,124! 160,94 232,82 304,92 342,122! 338,144! 300,120 232,108 166,120 128,150!"), "#5B6FD8", 9, 6, 3).Form(Curve("246,84! 262,102! 246,122! 230,102!"), "#FFFFFF", 7, 5, 0);
        k.End();
        Eyes(k, "#3A63D8", "#8FEBFF", "M220 186Q242 176 264 190M296 190Q312 178 328 184", "#8D9BD8", 7);
        Smile(k, "262,262! 282,266 300,258! 294,274 278,278");
        NearArm(
            k,
            robe,
            fur,
            skin,
            () =>
            {
                k.Form(Curve("92,244! 112,276! 104,316! 80,316! 72,276!"), ice, 8, 7, 4)
                    .Stroke("M92 254V312", 5, "#FFFFFF")
                    .Form(Curve("62,276! 74,296! 72,318! 58,316! 50,296!"), ice, 7, 4, 3)
                    .Form(Curve("122,276! 134,296! 126,316! 112,318! 110,296!"), ice, 7, 4, 3);
            }
        );
        k.Save(path);
    }

    // ---- 04 ----
    static void WhiteMage(string path)
    {
        const string robe = White;
        const string trim = "#FFC93C";
        const string sky = "#62B8F5";
        const string skin = "#FFCFA4";
        var k = new Ink(480, 520, "ed");
        Legs(k, "#C9D8EC", "#C98A52");
        Robe(k, robe, trim, FlatS(Curve("222,370! 270,370! 296,500! 206,500!"), sky));
        FarArm(k, robe, trim);
        k.Slot("Body", 232, 392, "Hip").Cloth(Curve("174,312 232,296 290,310 304,350 294,392! 174,394! 162,350"), robe, 9, 11, 0, FlatS(Curve("222,290! 270,290! 270,400! 222,400!"), sky));
        k.Form(Curve("170,382! 298,380! 298,402! 170,404!"), trim, 8, 5, 2).End();
        Staff(
            k,
            skin,
            () =>
            {
                k.Pale(Box(-9, -150, 18, 314, 8), 9, 5).Form(Box(-13, -40, 26, 14, 5), trim, 7, 3, 2).Form(Box(-13, 40, 26, 14, 5), trim, 7, 3, 2);
                string rays = "";
                for (int i = 0; i < 16; i++)
                {
                    double a = Math.PI / 8 * i - Math.PI / 2;
                    double r = i % 2 == 0 ? 62 : 40;
                    rays += FormattableString.Invariant($"{r * Math.Cos(a):0.#},{-200 + r * Math.Sin(a):0.#}! ");
                }
                k.Form(Curve(rays), trim, 9, 9, 4).Form(Oval(0, -200, 26), sky, 8, 7, 4).Flat(Oval(-8, -209, 8, 6), "#FFFFFF");
            }
        );
        k.Slot("Head", 228, 296, "Body");
        LowFace(k, skin);
        k.Pale(Curve("146,236! 118,206 116,160 134,130! 190,130! 172,170 176,214 164,246!"));
        k.Form(Curve("172,206 152,192 136,208 142,234 162,242 176,232"), skin, 8, 4, 0, StrokeS("M152 212Q164 218 160 230", 5, Dark(skin)));
        // Hat with a bent tip.
        k.Pale(Curve("142,136! 150,96 168,62 164,42 134,40 100,62 84,92! 62,62 84,22 136,8 196,16 248,54 318,132!"), 10, 13).Stroke("M172 66Q198 70 220 60M166 38Q184 36 200 26", 6, "#C8C6F0");
        k.Form(Curve("88,66! 96,84! 116,88! 102,102! 106,122! 88,112! 70,122! 74,102! 60,88! 80,84!"), trim, 8, 5, 3);
        k.Form(Curve("142,104! 226,94 302,102! 320,134! 232,142 138,144!"), trim, 9, 6, 3).Form(Oval(246, 116, 19), sky, 8, 5, 4);
        k.Pale(Curve("64,158 96,130 146,138 232,144 318,132 358,122 374,140 350,166 250,182 130,184"), 10, 9);
        k.End();
        Eyes(k, "#2E6FC4", "#8FEBFF", "M214 194Q236 178 264 196M296 196Q314 180 332 190", "#FFFFFF", 11);
        k.Slot("Beard", 250, 262, "Head");
        k.Pale(Curve("160,226! 178,250 214,252 250,240! 284,250 312,246 332,222! 344,262 330,306 300,342 274,392! 258,380! 240,404! 220,372! 196,374! 170,326 154,276"), 9, 13)
            .Stroke("M206 286Q214 324 230 350M268 292Q272 326 262 356", 6, "#C8C6F0");
        k.End();
        k.Slot("Mouth", 272, 262, "Head").Form(Curve("252,262! 276,266 298,258! 292,276 272,280"), "#8C2740", 6, 0, 0);
        k.Form(Curve("274,240! 250,230 222,242 196,268! 232,270 262,262 276,252! 294,262 316,258 336,240! 314,228 292,232"), "#FFFFFF", 8, 0, 0).End();
        k.Slot("Nose", 284, 236, "Head").Form(Oval(282, 238, 16, 13), skin, 8, 4, 3).End();
        NearArm(
            k,
            robe,
            trim,
            skin,
            () =>
            {
                k.Form(Curve("92,246! 102,272! 128,282! 102,292! 92,318! 82,292! 56,282! 82,272!"), "#FFF3A8", 8, 0, 0).Flat(Oval(92, 282, 12), "#FFFFFF");
            }
        );
        k.Save(path);
    }

    // ---- 05 ----
    static void FireMage(string path)
    {
        const string robe = "#D8384A";
        const string trim = "#FFC93C";
        const string fire = "#FF8A2A";
        const string hot = "#FFE27A";
        const string skin = "#B8754A";
        const string coal = "#4A3054";
        var k = new Ink(480, 520, "ee");
        Legs(k, coal, coal, near => k.Stroke(near ? "M176 474Q206 480 238 468" : "M252 464Q280 468 306 456", 9, trim));
        Robe(k, robe, trim, FlatS(Curve("214,370! 276,370! 320,500! 180,500!"), coal));
        FarArm(k, robe, trim);
        k.Slot("Body", 232, 392, "Hip")
            .Form(
                Curve("174,312 232,296 290,310 304,350 294,392! 174,394! 162,350"),
                robe,
                9,
                11,
                5,
                FlatS(Curve("214,290! 286,290! 250,360!"), skin) + StrokeS("M206 296L252 364L292 296", 18) + StrokeS("M206 296L252 364L292 296", 8, trim)
            );
        k.Form(Curve("170,382! 298,380! 298,402! 170,404!"), coal, 8, 5, 0).Form(Oval(250, 392, 16), fire, 7, 4, 3).End();
        Staff(
            k,
            skin,
            () =>
            {
                k.Form(Curve("0,-282! 14,-252 34,-236 38,-206 24,-176 -24,-176 -38,-206 -30,-232! -20,-222! -14,-254"), fire, 9, 8, 0, FlatS(Curve("0,-240! 18,-210 12,-176 -14,-176 -18,-206"), hot));
                k.Form(Box(-9, -160, 18, 324, 8), coal, 9, 5, 3).Form(Curve("-44,-190! -22,-176! 0,-186! 22,-176! 44,-190! 34,-150 12,-138! -12,-138! -34,-150"), trim, 9, 7, 3);
            }
        );
        k.Slot("Head", 228, 296, "Body");
        Face(k, skin, "#E0503A");
        k.Form(Curve("170,204 148,190 130,206 136,232 158,240 174,230"), skin, 8, 4, 0, StrokeS("M146 210Q160 216 154 228", 5, Dark(skin)));
        // Hair made of flames.
        k.Form(
            Curve(
                "338,186! 364,150 362,108 344,82! 340,104! 322,66 336,30! 288,38 264,58! 262,28 240,10! 216,28 202,58! 178,36 138,38! 148,64 132,84! 108,76 78,90! 102,108 98,136! 80,142 70,164! 104,170 112,212 126,236! 142,200! 164,206! 176,172! 204,190! 226,150! 252,182! 274,152! 296,182! 314,160!"
            ),
            fire,
            10,
            10,
            0,
            FlatS(
                Curve(
                    "330,172! 344,134 328,106! 318,122! 300,86! 282,104! 244,62! 220,102! 176,76! 170,112! 126,108! 138,140! 112,162! 130,204! 160,180! 176,150! 204,166! 226,128! 252,160! 274,130! 296,160!"
                ),
                hot
            )
        );
        k.End();
        Eyes(k, "#C2401E", "#FFC93C", "M214 182L264 196M294 196L332 180", "#7A2A1E", 9);
        Smile(k, "246,256! 274,262 300,252! 294,276 268,282");
        NearArm(
            k,
            robe,
            trim,
            skin,
            () =>
            {
                k.Form(Curve("96,228! 104,252 124,266 124,292 108,314 80,316 62,298 60,272! 72,278! 76,250"), fire, 8, 7, 0, FlatS(Curve("94,262! 110,288 102,318 82,318 76,292"), hot));
            }
        );
        k.Save(path);
    }

    // ---- 06 ----
    static void Ent(string path)
    {
        const string wood = "#C9925A";
        const string bark = "#A8703F";
        const string leaves = "#6FBF3C";
        const string moss = "#A6D84E";
        const string apple = "#F0564A";
        const string bird = "#4AA8F5";
        var k = new Ink(480, 520, "ef");
        void Claw(double x, double y, double rot, bool flip)
        {
            k.Raw($"<g transform=\"translate({x} {y}) rotate({rot}) scale({(flip ? -1 : 1)} 1)\">");
            k.Form(Curve("-24,-18 0,-26 24,-16 34,8 52,40! 30,36 20,22! 18,62! 2,54 -6,26! -18,58! -30,44 -26,18! -50,30! -54,12 -34,-6"), wood, 9, 7, 4).End();
        }
        void Foot(double x, double y, bool flip)
        {
            k.Raw($"<g transform=\"translate({x} {y}) scale({(flip ? -1 : 1)} 1)\">");
            k.Form(Curve("-30,-22 6,-28 34,-14 46,14 68,34! 40,36 28,28! 16,42! -4,38 -12,30! -28,42! -44,36 -46,24! -74,32! -56,6"), bark, 9, 9, 4)
                .Stroke("M-8 -12Q-12 2 -8 14M18 -6Q22 4 22 14", 6, Dark(bark))
                .End();
        }
        k.Slot("L_Leg_11", 296, 420, "Hip").Form(Limb(296, 420, 32, 306, 456, 27), bark, 9, 8, 3).End();
        k.Slot("L_Shoe", 306, 456, "L_Leg_11");
        Foot(312, 452, false);
        k.End();
        k.Slot("R_Leg_11", 188, 424, "Hip").Form(Limb(188, 424, 34, 176, 462, 29), bark, 9, 8, 3).End();
        k.Slot("R_Shoe", 176, 462, "R_Leg_11");
        Foot(174, 460, true);
        k.End();
        k.Slot("Hip", 240, 414).Form(Curve("156,372! 326,370! 338,424! 314,446! 296,432! 272,450! 244,434! 216,454! 194,436! 166,452! 144,426!"), bark, 9, 9, 0).End();
        k.Slot("L_Arm_12", 394, 350, "L_Arm_11").Form(Limb(394, 350, 26, 414, 412, 24), wood, 9, 7, 4, StrokeS("M394 370L400 402M412 366L414 384", 6, Dark(wood))).End();
        k.Slot("L_Hand", 414, 414, "L_Arm_12");
        Claw(412, 424, -8, false);
        k.End();
        k.Slot("L_Arm_11", 330, 296, "Body").Form(Limb(330, 296, 33, 394, 348, 29), wood, 9, 8, 4, StrokeS("M340 320L374 346", 6, Dark(wood)));
        k.Form(Curve("292,296! 296,262 330,246 366,262 380,300! 362,292 352,310! 336,296 320,316! 308,298"), leaves, 9, 7, 4).End();
        k.Slot("Body", 240, 400, "Hip");
        k.Form(
            Curve("152,276! 322,270! 334,330 328,400! 152,404! 142,336"),
            wood,
            9,
            14,
            6,
            StrokeS("M184 330Q176 366 186 400M290 336Q298 368 290 400M232 352Q226 372 234 396", 6, Dark(wood)) + StrokeS("M166 326Q160 350 164 376", 6, Dark(wood))
        );
        k.Form(Oval(256, 372, 22, 17), bark, 7, 5, 0, StrokeS(Oval(256, 372, 9, 6), 5, Dark(bark)));
        k.End();
        k.Slot("Head", 240, 290, "Body");
        k.Form(Curve("152,130! 334,124! 338,190 350,254 332,300 284,318 196,320 152,300 134,250 146,190"), wood, 10, 16, 7, StrokeS("M168 180Q160 220 166 256M320 170Q328 200 326 220", 6, Dark(wood)));
        k.Form(
            Curve("140,252! 166,276 200,270 232,282 262,276! 300,284 326,268 350,246! 354,286 338,318! 318,310 306,340! 284,324 262,356! 240,328 214,348! 200,322 172,332! 166,310 144,300!"),
            moss,
            9,
            9,
            4
        );
        k.End();
        k.Slot("Eyes", 252, 214, "Head");
        foreach (var (x, w) in new[] { (210.0, 31.0), (300, 26) })
            k.Form(
                Oval(x, 212, w, 31),
                "#FFF7C2",
                8,
                5,
                0,
                FlatS(Oval(x + 6, 214, w * .62, 20), "#4F9E2E")
                    + FlatS(Oval(x + 6, 222, w * .4, 9), "#B6F04A")
                    + FlatS(Oval(x + 6, 212, w * .34, 11), Line)
                    + FlatS(Oval(x + 1, 206, w * .2, 6), "#FFFFFF")
            );
        k.Form(Curve("166,188! 176,164 212,164 248,190! 242,206! 208,188 174,200!"), bark, 9, 5, 3).Form(Curve("270,190! 298,162 326,158 342,174! 338,190! 306,184 276,206!"), bark, 9, 5, 3).End();
        k.Slot("Nose", 262, 244, "Head").Form(Curve("238,260 240,238 258,232 288,228! 296,244! 278,256 268,268 250,272"), wood, 8, 6, 4, FlatS(Oval(292, 236, 5, 7), Lit(Lit(wood)))).End();
        k.Slot("Mouth", 258, 284, "Head").Form(Curve("222,276! 258,288 300,272! 292,300 262,308 236,300"), "#5A2438", 8, 0, 0, FlatS(Oval(264, 310, 22, 12), "#C8506A")).End();
        k.Slot("Hair", 240, 150, "Head");
        k.Form(
            Curve(
                "92,150 70,118 84,86 112,80! 104,50 140,30 172,44! 192,16 246,14 270,38! 312,26 350,44 352,76! 394,78 412,112 394,144 364,150! 346,176 320,168 306,150! 290,168 258,166 246,150! 228,170 196,168 178,152! 160,180 118,178"
            ),
            leaves,
            10,
            13,
            7,
            StrokeS("M134 78Q152 64 170 76M216 52Q238 38 260 52M300 72Q320 60 338 74M146 120Q166 108 184 120M250 112Q270 100 288 112M350 116Q366 108 378 118", 7, Dark(leaves))
        );
        foreach (var (x, y) in new[] { (124, 130), (222, 92), (330, 122) })
        {
            k.Form(Oval(x, y, 18, 17), apple, 8, 6, 3).Stroke($"M{x} {y - 16}q2 -8 8 -12", 6);
        }
        k.End();
        k.Slot("Bird", 300, 44, "Hair").Raw("<g transform=\"translate(4 14)\">");
        k.Form(Curve("278,30! 250,22! 256,40! 276,46!"), bird, 7, 3, 0)
            .Form(Curve("272,40 282,14 312,4 330,20 330,42 306,56 284,54"), bird, 8, 7, 4)
            .Form(Curve("330,20! 350,28! 330,36!"), Gold, 7, 3, 0)
            .Flat(Oval(316, 22, 5, 6), Line)
            .Form(Curve("280,36! 302,32 304,46 288,50"), Lit(bird), 6, 0, 0)
            .End();
        k.End();
        k.Slot("R_Arm_12", 88, 360, "R_Arm_11").Form(Limb(88, 360, 29, 74, 424, 26), wood, 9, 8, 4, StrokeS("M82 382L78 414M100 380L96 398", 6, Dark(wood))).End();
        k.Slot("R_Hand", 74, 426, "R_Arm_12");
        Claw(76, 434, 8, true);
        k.End();
        k.Slot("R_Arm_11", 150, 302, "Body").Form(Limb(150, 302, 35, 90, 358, 31), wood, 9, 9, 4, StrokeS("M134 330L104 360", 6, Dark(wood)));
        k.Form(Curve("96,312! 98,272 134,250 172,262 190,300! 172,298 160,320! 142,302 124,324! 112,306"), leaves, 9, 8, 4);
        k.Form(Curve("116,276! 132,272! 134,262! 112,262!"), Cream, 7, 3, 0)
            .Form(Curve("100,264! 104,238 126,230 146,240 150,260!"), apple, 8, 5, 3, FlatS(Oval(118, 248, 5), Cream) + FlatS(Oval(134, 252, 4), Cream))
            .End();
        k.Save(path);
    }

    // ---- 07 ----
    static void Giant(string path)
    {
        const string steel = "#4A74D8";
        const string deep = "#34509E";
        const string bolt = "#FFE23A";
        const string glow = "#8FF6FF";
        const string cloth = "#8A3FC0";
        var k = new Ink(480, 520, "eg");
        static string Zigzag(double x, double y, double size, double turn)
        { // a lightning bolt, pointing down
            double c = Math.Cos(turn * Math.PI / 180) * size;
            double s = Math.Sin(turn * Math.PI / 180) * size;
            return Curve(
                string.Join(
                    " ",
                    new[] { (-10, -50), (22, -50), (8, -14), (28, -14), (-14, 50), (-2, 4), (-24, 4) }.Select(p =>
                        FormattableString.Invariant($"{x + p.Item1 * c - p.Item2 * s:0.#},{y + p.Item1 * s + p.Item2 * c:0.#}!")
                    )
                )
            );
        }
        void Gauntlet(double x, double y, double rot, bool flip)
        {
            k.Raw($"<g transform=\"translate({x} {y}) rotate({rot}) scale({(flip ? -1 : 1)} 1)\">");
            k.Form(Curve("-38,-22! -14,-36! 24,-34! 42,-14! 44,20! 26,38! -26,38! -42,16!"), Gold, 9, 9, 5).Stroke("M-18 8V36M4 8V38M25 6V36M-40 4Q0 -6 42 4", 6).End();
        }
        void Boot(double x, double y, double w) =>
            k.Form(
                Curve($"{x - w},{y - 34}! {x + w * .7},{y - 38}! {x + w * 1.25},{y - 6} {x + w * 1.3},{y + 22}! {x - w * 1.2},{y + 24}! {x - w * 1.2},{y - 8}"),
                steel,
                9,
                9,
                4,
                StrokeS($"M{x - w * 1.4} {y + 8}H{x + w * 1.5}", 22) + StrokeS($"M{x - w * 1.4} {y + 14}H{x + w * 1.5}", 20, Gold)
            );
        k.Slot("L_Leg_11", 296, 420, "Hip").Form(Limb(296, 420, 32, 308, 452, 27), deep, 9, 8, 3).End();
        k.Slot("L_Shoe", 306, 456, "L_Leg_11");
        Boot(310, 462, 36);
        k.End();
        k.Slot("R_Leg_11", 188, 424, "Hip").Form(Limb(188, 424, 34, 178, 460, 29), deep, 9, 8, 3).End();
        k.Slot("R_Shoe", 176, 462, "R_Leg_11");
        Boot(176, 472, 40);
        k.End();
        k.Slot("Hip", 240, 414).Form(Curve("156,374! 326,372! 334,424! 296,440! 272,420! 212,420! 186,446! 148,432!"), deep, 9, 9, 0);
        k.Form(Curve("206,384! 276,384! 282,436! 242,462! 202,438!"), cloth, 9, 8, 4, FlatS(Zigzag(242, 420, .5, 0), bolt)).End();
        k.Slot("L_Arm_12", 398, 316, "L_Arm_11").Form(Limb(398, 316, 30, 412, 392, 33), steel, 9, 9, 4, StrokeS("M370 352L446 342", 24) + StrokeS("M370 352L446 342", 11, Gold)).End();
        k.Slot("L_Hand", 412, 398, "L_Arm_12");
        Gauntlet(414, 412, -6, false);
        k.End();
        k.Slot("L_Arm_11", 338, 246, "Body").Form(Limb(338, 246, 34, 398, 314, 30), deep, 9, 8, 4).End();
        k.Slot("Body", 240, 396, "Hip");
        k.Form(Curve("118,226! 174,184! 306,180! 364,220! 366,286! 328,398! 154,400! 112,296!"), steel, 10, 18, 7, StrokeS("M176 312Q240 340 312 306M186 352Q240 372 300 348", 7, Dark(steel)));
        k.Form(Curve("172,214! 312,210! 318,262! 244,318! 168,268!"), Gold, 9, 9, 4)
            .Form(Oval(244, 256, 34), deep, 8, 6, 0, FlatS(Oval(244, 256, 30), "#2E3A8A"))
            .Form(Zigzag(244, 256, .56, 8), bolt, 6, 0, 0);
        k.Form(Curve("150,376! 332,374! 334,402! 148,404!"), Gold, 8, 6, 3);
        k.End();
        k.Slot("Horns", 244, 120, "Head"); // crest of two bolts
        k.Form(Curve("208,120! 152,112! 164,88! 112,78! 134,58! 82,22! 168,40! 160,64! 208,70! 198,90! 230,96!"), bolt, 9, 7, 4)
            .Form(Curve("280,116! 336,104! 322,82! 374,68! 350,48! 400,14! 314,34! 324,58! 278,66! 288,86! 262,94!"), bolt, 9, 7, 4);
        k.End();
        k.Slot("Head", 244, 206, "Body");
        k.Form(Curve("174,122! 196,72 246,56 294,70 316,118! 318,178! 286,216! 248,226! 204,218! 172,182!"), steel, 10, 14, 6);
        k.Form(Curve("186,128! 312,122! 310,166! 272,186! 262,214! 242,216! 234,190! 190,174!"), "#231C44", 8, 0, 0);
        k.Form(Curve("232,58! 264,56! 272,120! 262,160! 250,160! 234,122!"), Gold, 8, 6, 3);
        k.Form(Curve("168,116! 246,128! 322,108! 324,128! 250,150! 170,138!"), Gold, 8, 6, 3);
        k.Stroke("M196 190L206 208M288 184L280 204", 6, Dark(steel)).End();
        k.Slot("Eyes", 250, 166, "Head")
            .Flat(Curve("196,148! 240,158! 234,178 202,172!"), glow)
            .Flat(Curve("262,158! 306,142! 302,164 270,176!"), glow)
            .Flat(Oval(222, 165, 9, 6), "#FFFFFF")
            .Flat(Oval(285, 161, 9, 6), "#FFFFFF")
            .End();
        k.Slot("L_Guard", 346, 240, "Body")
            .Form(
                Curve("298,240! 306,196 346,176 392,196 412,248! 386,266! 346,274! 312,266!"),
                steel,
                10,
                11,
                5,
                StrokeS("M296 244Q350 270 416 234", 30) + StrokeS("M296 253Q350 279 416 243", 30, Gold)
            )
            .End();
        k.Slot("R_Arm_12", 72, 314, "R_Arm_11").Form(Limb(72, 314, 32, 56, 376, 33), steel, 9, 10, 4, StrokeS("M14 330L96 350", 24) + StrokeS("M14 330L96 350", 11, Gold)).End();
        k.Slot("Bolt", 54, 392, "R_Hand").Raw("<g transform=\"translate(54 392) rotate(-2)\">");
        k.Form(Curve("30,-290! 8,-202! 40,-212! 14,-104! 44,-112! 20,88! 2,88! -8,-44! -38,-36! -16,-142! -44,-134! -10,-290!"), bolt, 10, 9, 5).End().End();
        k.Slot("R_Hand", 54, 382, "R_Arm_12");
        Gauntlet(54, 396, 4, true);
        k.End();
        k.Slot("R_Arm_11", 134, 250, "Body").Form(Limb(134, 250, 36, 74, 314, 31), deep, 9, 9, 4);
        k.End();
        k.Slot("R_Guard", 138, 246, "Body")
            .Form(Curve("76,256! 88,204 132,180 180,200 190,248! 162,272! 126,284! 92,276!"), steel, 10, 13, 5, StrokeS("M54 258Q120 284 192 242", 30) + StrokeS("M54 267Q120 293 192 251", 30, Gold))
            .End();
        k.Save(path);
    }

    // ---- 08 ----
    static void Dragon(string path)
    {
        const string scale = "#45BF5C";
        const string belly = "#FFE9A6";
        const string spike = "#FF8A2A";
        const string skin = "#FFB84A";
        const string horn = "#FFF1D4";
        var k = new Ink(480, 520, "eh");
        void Claws(string d) => k.Form(Curve(d), horn, 6, 3, 0);
        k.Slot("L_Wing", 286, 300, "Body");
        k.Form(Curve("270,310! 318,214 384,150 462,112! 468,160 456,204! 430,206 418,238! 392,238 374,276! 342,268 300,326!"), skin, 9, 9, 4)
            .Stroke("M300 300Q380 220 450 200M296 306Q350 250 414 236", 7)
            .Stroke("M282 312Q336 196 460 116", 25)
            .Stroke("M282 312Q336 196 460 116", 11, scale)
            .End();
        k.Slot("Tail", 190, 424, "Hip");
        k.Form(Curve("226,392! 150,390 96,414 70,400 66,366! 32,372 18,412 44,452 104,468 180,464 240,450!"), scale, 9, 11, 5);
        k.Form(Curve("66,376! 98,362! 72,340! 62,306! 40,340! 8,352! 34,374!"), spike, 9, 7, 4)
            .Form(Curve("96,412! 112,384! 132,404!"), spike, 7, 4, 2)
            .Form(Curve("136,402! 154,374! 172,396!"), spike, 7, 4, 2)
            .End();
        k.Slot("L_Leg_11", 292, 424, "Hip").Form(Limb(292, 424, 30, 306, 456, 24), scale, 9, 8, 3).End();
        k.Slot("L_Shoe", 304, 456, "L_Leg_11").Form(Curve("276,448 306,436 340,450 358,474 344,490 300,490 272,482"), scale, 9, 7, 4);
        Claws("318,494! 322,474! 338,478! 340,496!");
        Claws("344,492! 346,472! 362,478! 364,492!");
        k.End();
        k.Slot("R_Leg_11", 204, 428, "Hip").Form(Limb(204, 428, 36, 196, 462, 28), scale, 9, 8, 3).End();
        k.Slot("R_Shoe", 194, 464, "R_Leg_11").Form(Curve("162,456 196,442 232,456 252,482 236,500 190,500 160,492"), scale, 9, 7, 4);
        Claws("208,504! 212,482! 230,486! 232,506!");
        Claws("236,502! 238,480! 256,486! 258,502!");
        k.End();
        k.Slot("Hip", 240, 430).Form(Curve("190,400! 300,398! 304,440 244,452 186,440"), scale, 9, 6, 0).End();
        k.Slot("L_Arm_11", 308, 328, "Body").Form(Limb(308, 328, 20, 346, 350, 16), scale, 9, 5, 3).End();
        k.Slot("L_Hand", 350, 350, "L_Arm_11").Form(Curve("338,334 362,332 378,346 374,364 352,370 336,360"), scale, 8, 5, 3);
        Claws("370,338! 390,340! 376,352!");
        Claws("366,356! 384,366! 364,370!");
        k.End();
        k.Slot("R_Wing", 184, 306, "Body");
        k.Form(Curve("204,318! 156,212 92,146 14,110! 8,164 24,212! 52,212 66,246! 94,246 112,284! 144,276 178,336!"), skin, 9, 10, 5)
            .Stroke("M180 304Q96 226 30 208M182 310Q126 262 70 244", 7)
            .Stroke("M194 318Q140 196 16 114", 25)
            .Stroke("M194 318Q140 196 16 114", 12, scale)
            .End();
        k.Slot("Body", 240, 430, "Hip");
        k.Form(
            Curve("186,258! 306,250! 320,300 340,350 340,410 306,454 244,464 182,454 148,412 152,350 172,304"),
            scale,
            9,
            13,
            5,
            FlatS(Curve("240,240! 312,240! 332,330 332,410 290,456 244,456 222,400 222,340 232,300"), belly)
                + StrokeS("M222 300Q280 316 332 296M216 332Q280 350 346 328M216 368Q280 386 348 364M222 404Q280 422 340 402M240 436Q276 446 310 436", 6, "#D9A860")
        );
        k.End();
        k.Slot("Head", 246, 268, "Body");
        k.Form(Curve("150,98! 108,82 84,50 90,16! 124,40 168,48 200,66!"), horn, 9, 8, 3, StrokeS("M120 36L100 68M150 46L128 90", 6, "#D9A860"));
        k.Form(Curve("252,66! 244,40 258,20 290,10! 288,34 304,50 314,80!"), horn, 9, 6, 3);
        k.Form(Curve("146,130! 82,104! 92,142! 62,160! 96,180! 80,214! 150,204!"), skin, 9, 8, 4).Stroke("M138 146L104 132M132 168L92 162M140 188L106 196", 6);
        k.End();
        k.Slot("Jaw", 222, 232, "Head");
        k.Form(
            Curve("206,214! 300,220 392,204! 396,236 362,262 300,276 236,272 200,246"),
            scale,
            9,
            9,
            3,
            FlatS(Curve("216,200! 390,196! 380,234 320,248 250,246 216,226"), "#8C2740") + FlatS(Oval(318, 240, 44, 14), "#F0708A")
        );
        k.End();
        k.Slot("Skull", 240, 200, "Head");
        k.Form(Curve("198,52 258,46 308,66 336,106 372,126 406,152 414,186 394,212 340,222 280,232 214,238 160,212 132,162 146,92"), scale, 10, 15, 7, FlatS(Oval(196, 202, 18, 10), "#2E8F4A", .5));
        k.Form(Curve("304,226! 312,250! 326,222!"), "#FFFFFF", 6, 0, 0).Form(Curve("372,214! 382,236! 392,208!"), "#FFFFFF", 6, 0, 0);
        k.Flat(Oval(364, 152, 7, 9), Line).Flat(Oval(396, 160, 6, 9), Line);
        k.Form(Curve("192,58! 202,22! 226,50!"), spike, 8, 4, 2);
        k.End();
        k.Slot("Eyes", 262, 142, "Head");
        foreach (var (x, w) in new[] { (232.0, 28.0), (310, 20) })
            k.Form(
                Oval(x, 142, w, 33),
                "#FFFFFF",
                8,
                0,
                0,
                FlatS(Oval(x + 6, 140, w * .74, 26), "#E07A1E")
                    + FlatS(Oval(x + 6, 156, w * .5, 9), "#FFD84A")
                    + FlatS(Oval(x + 7, 138, w * .36, 18), Line)
                    + FlatS(Oval(x + 11, 128, w * .28, 7), "#FFFFFF")
            );
        k.Stroke("M194 104L256 118M288 112L330 96", 12).End();
        k.Slot("R_Arm_11", 206, 338, "Body").Form(Limb(206, 338, 24, 244, 372, 19), scale, 9, 7, 4).End();
        k.Slot("R_Hand", 248, 374, "R_Arm_11").Form(Curve("234,356 260,354 278,370 274,390 250,396 232,386"), scale, 8, 5, 3);
        Claws("268,360! 290,364! 276,376!");
        Claws("266,380! 284,392! 262,396!");
        k.End();
        k.Save(path);
    }

    // ---- 09 ----
    static void Seraph(string path)
    {
        const string shade = "#C8C6F0";
        const string trim = Gold;
        const string rose = "#F0648C";
        const string hair = "#FF9FB4";
        const string light = "#FFF3A8";
        const string skin = "#FFD3B0";
        var k = new Ink(480, 520, "ei");
        void Wing(string id, double x, double y, double angle, double size, bool flip)
        {
            k.Slot(id, x, y, "Body").Raw(FormattableString.Invariant($"<g transform=\"translate({x} {y}) rotate({angle}) scale({(flip ? -size : size)} {size})\">"));
            void Layer(string d, string fill, string low, double line) => k.Form(d, low, line / size, 0, 0, $"<path d=\"{d}\" transform=\"translate(-5 -9)\" fill=\"{fill}\"/>");
            Layer(
                Curve(
                    "-14,-14! 8,-54 48,-86 100,-102 158,-100 200,-82 208,-60 172,-46! 202,-38 208,-14 186,0 156,-2! 182,8 184,32 162,40 128,26! 146,42 138,64 116,64 94,42! 102,58 88,74 70,66 58,42! 40,44 10,34 -14,14!"
                ),
                White,
                shade,
                9
            );
            k.Stroke("M172 -46L124 -58M156 -2L112 -28M128 26L92 -4M94 42L68 14", 6 / size);
            Layer(Curve("-14,-14! 6,-48 40,-74 80,-80 100,-66 82,-46! 96,-34 86,-16 64,-16! 70,0 54,14 36,6! 30,20 8,22 -14,14!"), "#FFF3C4", "#F2CF7E", 8);
            k.End().End();
        }
        Wing("L_Wing_2", 256, 318, 22, .74, false);
        Wing("L_Wing_1", 262, 290, -36, 1.02, false);
        Wing("R_Wing_2", 212, 320, -20, .78, true);
        Wing("R_Wing_1", 208, 292, 36, 1.04, true);
        k.Slot("Hair", 150, 170, "Head");
        k.Form(Curve("170,96! 104,132 96,200 78,250 48,274! 70,290 100,280! 96,306 70,322! 110,336 146,318 172,280!"), hair, 9, 10, 5)
            .Stroke("M118 190Q116 240 96 270M146 210Q144 270 118 306", 6, Dark(hair))
            .End();
        k.Slot("L_Leg_11", 256, 420, "Hip").Form(Limb(256, 420, 20, 262, 462, 15), skin, 9, 5, 2).End();
        k.Slot("L_Shoe", 262, 462, "L_Leg_11").Form(Curve("246,454! 280,450! 290,474 284,492 262,494 248,478"), trim, 9, 5, 3).End();
        k.Slot("R_Leg_11", 214, 422, "Hip").Form(Limb(214, 422, 22, 210, 466, 16), skin, 9, 5, 2).End();
        k.Slot("R_Shoe", 210, 466, "R_Leg_11").Form(Curve("192,458! 228,456! 238,482 230,502 208,504 194,486"), trim, 9, 5, 3).End();
        k.Slot("Hip", 232, 406);
        k.Pale(
                Curve("182,376! 286,376! 308,424 326,452! 290,446! 276,466! 250,450! 230,474! 208,452! 184,466! 176,446! 142,454! 160,420"),
                9,
                10,
                FlatS(Curve("228,370! 268,370! 280,480! 222,480!"), rose)
            )
            .End();
        k.Slot("L_Arm_11", 282, 334, "Body").Form(Limb(282, 334, 21, 334, 346, 18), skin, 9, 5, 3).End();
        k.Slot("L_Arm_12", 334, 346, "L_Arm_11").Form(Limb(334, 346, 18, 384, 342, 16), trim, 9, 5, 3).End();
        k.Slot("Body", 232, 392, "Hip");
        k.Pale(Curve("174,312 232,296 290,310 304,350 290,392! 178,394! 162,350"), 9, 10, StrokeS("M250 300V400", 34, rose));
        k.Form(Curve("180,312! 214,298! 250,322! 284,302! 298,318! 276,342! 250,350! 214,340!"), trim, 8, 6, 3).Form(Curve("250,314! 266,332! 250,352! 234,332!"), "#8FEBFF", 7, 4, 3);
        k.End();
        k.Slot("L_Hand", 388, 342, "L_Arm_12");
        k.Form(Curve("380,318 400,312 418,326 420,350 404,364 384,358"), skin, 9, 5, 3).Stroke("M406 330L418 334M406 344L418 348", 5);
        k.End();
        k.Slot("Head", 228, 296, "Body");
        Face(k, skin);
        k.Form(Curve("336,150! 354,186 346,226 356,254! 332,246 326,214 320,180!"), hair, 8, 5, 3);
        k.Form(
                Curve(
                    "342,182! 354,122 314,64 236,48 156,64 110,116 100,182 112,236 98,272! 132,270 156,248 164,212 186,180! 182,204 192,214! 216,200 246,176 258,140! 268,168 288,182 312,180! 308,168 306,158! 320,172 342,182!"
                ),
                hair,
                10,
                11,
                6
            )
            .Stroke("M158 104Q130 140 134 200M206 72Q182 84 170 104M258 140Q262 130 262 118", 6, Dark(hair));
        k.Stroke("M110 156Q220 92 344 132", 21).Stroke("M110 156Q220 92 344 132", 9, Gold).Form(Curve("250,84! 268,112! 250,138! 232,112!"), "#8FEBFF", 8, 5, 3);
        k.End();
        k.Slot("Halo", 226, 40, "Head");
        foreach (var (w, c) in new[] { (27, Line), (12, Dark(Gold)), (8, Lit(Gold)) })
            k.Raw($"<path d=\"{Oval(226, w == 8 ? 36.5 : 38, 104, 22)}\" fill=\"none\" stroke=\"{c}\" stroke-width=\"{w}\"/>");
        k.End();
        Eyes(k, "#8A3FC0", "#F0A8FF", "M220 186Q242 178 264 190M296 190Q312 178 328 184", "#C4506E", 7);
        Smile(k, "262,260! 282,266 300,256! 296,274 278,278");
        k.Slot("Orb", 350, 342, "Body")
            .Form(Curve("350,284! 362,314 378,324! 408,342! 378,358 362,372! 350,398! 338,372 322,358! 292,342! 322,324 338,314!"), "#5CF0FF", 8, 5, 4)
            .Form(Oval(350, 342, 25), light, 7, 0, 0, FlatS(Oval(348, 339, 15), "#FFFFFF"))
            .End();
        k.Slot("R_Arm_12", 210, 384, "R_Arm_11").Form(Limb(210, 386, 19, 296, 390, 17), trim, 9, 7, 4, StrokeS("M236 362L244 416M276 364V416", 6)).End();
        k.Slot("R_Hand", 300, 390, "R_Arm_12");
        Palm(k, 330, 388, 0, skin);
        k.End();
        k.Slot("R_Arm_11", 184, 336, "Body").Form(Limb(184, 340, 22, 208, 384, 19), skin, 9, 6, 3);
        k.Form(Curve("148,344 154,314 184,302 212,314 218,344! 184,358!"), trim, 9, 7, 4).End();
        k.Save(path);
        Resize(path, .85, 38, 4, slot => !slot.Contains("Wing")); // smaller, to leave room for the wings
    }
}

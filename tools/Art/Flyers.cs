using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of planes (from above, nose up), drones, birds and their seasonal variants (flying to the right), and
/// parachute crates.
/// </summary>
static class Flyers
{
    public static readonly (string Name, string Colour, string Trim, string Badge)[] Rarities =
    [
        ("common", "#C08A58", "#A9B4C8", "#E8E4F0"),
        ("rare", "#3E7BF0", "#C9D8EC", "#9FE8FF"),
        ("epic", "#A555F0", "#FFC93C", "#FFB0F0"),
        ("legendary", "#FFC93C", "#F0564A", "#FFFFFF"),
    ];

    public static void Draw(string dir)
    {
        void Save(string name, int w, int h, Action<Ink> draw) => Shapes.Save(dir, name, w, h, draw);
        Save("plane-supply", 520, 480, SupplyPlane);
        Save("plane-bomber", 600, 480, Bomber);
        Save("plane-nuclear", 560, 520, NuclearPlane);
        Save(
            "drone-coin",
            400,
            340,
            k =>
                Drone(
                    k,
                    Blue,
                    () =>
                        k.Form(Oval(200, 264, 52), Gold, 9, 9, 5)
                            .Form(Oval(200, 264, 35), "#FFDE6A", 6, 0, 0, "", false, Dark(Gold))
                            .Form(Star(200, 264, 24, 5, .5), Gold, 0, 0, 0)
                            .Stroke(Star(200, 264, 22, 5, .5), 5, Dark(Gold))
                )
        );
        Save(
            "drone-heart",
            400,
            340,
            k => Drone(k, "#FF7F9C", () => k.Form(Curve("200,316! 146,268 146,226 172,212 200,232! 228,212 254,226 254,268"), Red, 9, 10, 6).Flat(Oval(170, 236, 9, 7), White))
        );
        Save("bird-supply", 480, 420, Bird);
        Save("bird-reindeer", 560, 440, Reindeer);
        Save("bird-bat", 560, 400, Bat);
        for (int r = 0; r < 4; r++)
        {
            int i = r;
            Save(
                "crate-" + (i + 1) + "-" + Rarities[i].Name,
                400,
                560,
                k =>
                {
                    Parachute(k, i);
                    k.Slot("Crate", 200, 530);
                    Crate(k, i, false);
                    k.End();
                }
            );
            Save(
                "crate-" + (i + 1) + "-" + Rarities[i].Name + "-open",
                400,
                560,
                k =>
                {
                    k.Slot("Crate", 200, 530);
                    Crate(k, i, true);
                    k.End();
                }
            );
        }
    }

    /// <summary>Draws a propeller from above. The game scales it sideways to make it spin.</summary>
    static void Propeller(Ink k, string name, double x, double y, double r)
    {
        k.Slot(name, x, y, "Body");
        k.Form(
            Curve(
                $"{F(x - r)},{y - 6} {F(x - r * .5)},{y - 9} {x},{y - 4} {F(x + r * .5)},{y - 9} {F(x + r)},{y - 6} {F(x + r)},{y + 5} {F(x + r * .5)},{y + 6} {x},{y + 4} {F(x - r * .5)},{y + 6} {F(x - r)},{y + 5}"
            ),
            Cream,
            7,
            4,
            0
        );
        k.Form(Curve($"{x - 13},{y + 10}! {x - 10},{y - 8} {x},{y - 18} {x + 10},{y - 8} {x + 13},{y + 10}!"), Red, 7, 4, 2).End();
    }

    static void SupplyPlane(Ink k)
    {
        const string red = "#F0564A";
        Propeller(k, "Propeller_L", 130, 148, 54);
        Propeller(k, "Propeller_R", 390, 148, 54);
        k.Slot("Body", 260, 250);
        k.Form(Curve("170,410! 188,376 260,366 332,376 350,410! 340,440 260,430 180,440"), red, 9, 9, 4);
        k.Form(
            Curve("34,232 40,200 130,184 260,180 390,184 480,200 486,232 470,266 390,272 260,276 130,272 50,266"),
            Cream,
            10,
            14,
            0,
            FlatS(Box(20, 160, 76, 130, 0), red) + FlatS(Box(424, 160, 76, 130, 0), red) + FlatS(Box(108, 160, 14, 130, 0), red) + FlatS(Box(398, 160, 14, 130, 0), red)
        );
        foreach (double x in new[] { 130.0, 390 })
            k.Form(Curve($"{x - 24},172 {x - 20},156 {x},148 {x + 20},156 {x + 24},172 {x + 20},250 {x},274 {x - 20},250"), red, 9, 7, 4);
        k.Form(Curve("260,48 306,66 330,130 330,280 304,380 284,432 260,440 236,432 216,380 190,280 190,130 214,66"), Cream, 10, 15, 0, FlatS(Curve("180,40! 340,40! 330,112 260,96 190,112!"), red));
        k.Form(Curve("210,132! 218,112 260,104 302,112 310,132! 306,160! 260,152 214,160!"), "#5CC8FF", 8, 6, 0, FlatS(Curve("222,120! 240,114! 230,160! 212,160!"), White, .9))
            .Stroke("M260 106V152", 6);
        // The hatch with a crate under a net.
        k.Form(Box(212, 192, 96, 108, 12), "#C98B52", 9, 10, 5, StrokeS("M212 228H308M212 264H308M244 192V300M276 192V300", 5, Dark("#C98B52")))
            .Form(Oval(260, 246, 30), Cream, 7, 5, 0)
            .Form(Curve("260,268! 240,250 240,234 250,230 260,238! 270,230 280,234 280,250"), red, 0, 3, 0);
        k.Form(Curve("248,356! 272,356! 268,440 260,452 252,440"), red, 8, 4, 2);
        k.End();
    }

    static void Bomber(Ink k)
    {
        const string olive = "#7C9460";
        const string dark = "#566A48";
        foreach (var (n, x, y) in new[] { ("1", 106.0, 196.0), ("2", 200, 160), ("3", 400, 160), ("4", 494, 196) })
            Propeller(k, "Propeller_" + n, x, y, 40);
        k.Slot("Body", 300, 250);
        k.Form(Curve("204,436! 222,400! 300,380! 378,400! 396,436! 380,446! 300,430! 220,446!"), olive, 9, 9, 4);
        k.Form(
            Curve("14,292! 26,248! 230,166! 370,166! 574,248! 586,292! 572,304! 370,282! 230,282! 28,304!"),
            olive,
            10,
            16,
            6,
            FlatS(Curve("0,250! 84,200! 66,320! 0,320!"), Gold)
                + FlatS(Curve("600,250! 516,200! 534,320! 600,320!"), Gold)
                + StrokeS("M30 310L66 200M570 310L534 200", 11, Line)
                + FlatS(Oval(148, 262, 34, 18), dark)
                + FlatS(Oval(440, 230, 30, 16), dark)
        );
        foreach (var (x, y) in new[] { (106.0, 196.0), (200, 160), (400, 160), (494, 196) })
            k.Form(Curve($"{x - 19},{y + 22} {x - 14},{y + 8} {x + 14},{y + 8} {x + 19},{y + 22} {x + 14},{y + 92} {x},{y + 110} {x - 14},{y + 92}"), dark, 9, 6, 3);
        k.Form(Curve("300,40 334,60 346,130 344,290 322,400 300,456 278,400 256,290 254,130 266,60"), olive, 10, 14, 6, FlatS(Oval(286, 330, 20, 34), dark) + FlatS(Oval(332, 220, 16, 30), dark));
        // A painted face on the nose.
        k.Form(Curve("264,70! 296,92! 292,112! 262,104!"), White, 7, 0, 0, FlatS(Oval(282, 96, 6), Red))
            .Form(Curve("336,70! 304,92! 308,112! 338,104!"), White, 7, 0, 0, FlatS(Oval(318, 96, 6), Red));
        k.Form(Curve("268,136! 300,126! 332,136! 330,180! 300,188! 270,180!"), "#5CC8FF", 8, 6, 0, FlatS(Curve("276,132! 290,128! 286,190! 270,190!"), White, .9))
            .Stroke("M300 128V186M270 158H330", 5);
        // The bomb bay.
        k.Form(Box(270, 208, 60, 104, 9), Line, 0, 0, 0);
        foreach (var (x, y) in new[] { (285.0, 236.0), (315, 236), (285, 284), (315, 284) })
            k.Form(Curve($"{x},{y - 22} {x + 11},{y - 8} {x + 9},{y + 10} {x},{y + 18} {x - 9},{y + 10} {x - 11},{y - 8}"), Red, 5, 4, 2);
        k.Form(Oval(300, 368, 19), Iron, 8, 5, 3).Stroke("M293 370V402M307 370V402", 9).End();
    }

    static void NuclearPlane(Ink k)
    {
        const string hull = "#6A5BD0";
        const string wing = "#4C3FA6";
        foreach (var (n, x) in new[] { ("L", 212.0), ("R", 348) })
            k.Slot("Flame_" + n, x, 440, "Body")
                .Form(
                    Curve($"{x - 22},432! {x + 22},432! {x + 20},464 {x + 6},478! {x},508! {x - 8},476! {x - 20},462"),
                    Fire,
                    8,
                    0,
                    0,
                    FlatS(Curve($"{x - 12},430! {x + 12},430! {x + 8},462 {x},482! {x - 9},460"), "#FFE27A")
                )
                .End();
        k.Slot("Body", 280, 270);
        k.Form(
            Curve("280,60! 330,150! 516,330! 540,396! 524,410! 400,388! 360,436! 200,436! 160,388! 36,410! 20,396! 44,330! 230,150!"),
            hull,
            11,
            20,
            8,
            FlatS(Curve("20,420! 20,380! 70,300! 110,330! 60,420!"), Gold)
                + FlatS(Curve("540,420! 540,380! 490,300! 450,330! 500,420!"), Gold)
                + StrokeS("M56 426L112 326M504 426L448 326", 10)
                + StrokeS("M210 190L120 390M350 190L440 390", 6, Dark(hull))
        );
        foreach (double x in new[] { 212.0, 348 })
            k.Form(Box(x - 30, 330, 60, 110, 16), wing, 9, 9, 4, StrokeS($"M{x - 30} 416h60", 7, Gold));
        k.Form(Curve("148,372! 166,330! 184,372! 176,446! 156,446!"), Red, 9, 7, 4).Form(Curve("412,372! 394,330! 376,372! 384,446! 404,446!"), Red, 9, 7, 4);
        k.Form(Curve("280,22 306,60 318,130 300,186 260,186 242,130 254,60"), hull, 10, 9, 6)
            .Form(Curve("280,70 296,96 298,140 280,152 262,140 264,96"), "#5CF0FF", 8, 6, 0, FlatS(Curve("276,74! 280,160! 262,160! 262,90!"), White, .85));
        // The large rocket on the back.
        k.Form(Curve("222,396! 240,366! 320,366! 338,396! 338,428! 306,410! 254,410! 222,428!"), Red, 9, 7, 4);
        k.Form(Curve("280,186 322,214 334,270 324,340 306,396! 254,396! 236,340 226,270 238,214"), Gold, 10, 13, 7, FlatS(Box(220, 346, 120, 16, 0), Line));
        Trefoil(k, 280, 276, 36);
        k.End();
    }

    public static void Trefoil(Ink k, double x, double y, double r)
    {
        k.Flat(Oval(x, y, r * 1.12), Line).Flat(Oval(x, y, r * .94), "#FFE27A");
        for (int i = 0; i < 3; i++)
        {
            string P(double a, double d)
            {
                a = (a + i * 120) * Math.PI / 180;
                return $"{F(x + Math.Sin(a) * d)} {F(y + Math.Cos(a) * d)}";
            }
            k.Flat($"M{P(-30, r * .3)}L{P(-30, r * .82)}A{F(r * .82)} {F(r * .82)} 0 0 0 {P(30, r * .82)}L{P(30, r * .3)}A{F(r * .3)} {F(r * .3)} 0 0 1 {P(-30, r * .3)}Z", Line);
        }
        k.Flat(Oval(x, y, r * .19), Line);
    }

    static void Drone(Ink k, string c, Action load)
    {
        k.Slot("Load", 200, 204, "Body");
        load();
        k.End();
        k.Slot("Body", 200, 150);
        k.Wire("M146 200Q126 236 144 268", Iron, 9, 6).Wire("M254 200Q274 236 256 268", Iron, 9, 6);
        k.Wire("M120 150L66 92", Iron, 14, 7).Wire("M280 150L334 92", Iron, 14, 7);
        k.Form(
            Curve("112,140 124,106 200,88 276,106 288,140 284,184 250,212 200,218 150,212 116,184"),
            c,
            10,
            14,
            7,
            FlatS(Curve("100,180! 300,180! 300,230! 100,230!"), White) + FlatS(Curve("100,204! 300,204! 300,230! 100,230!"), "#C4C8E8")
        );
        k.Form(Box(136, 116, 128, 64, 30), Night, 8, 0, 0)
            .Flat(Oval(172, 148, 13, 17), Glow)
            .Flat(Oval(228, 148, 13, 17), Glow)
            .Flat(Oval(168, 141, 5), White)
            .Flat(Oval(224, 141, 5), White)
            .Stroke("M188 166Q200 174 212 166", 6, Glow);
        k.Stroke("M200 88V58", 9).Form(Oval(200, 52, 12), Red, 7, 3, 2);
        k.Form(Box(50, 72, 32, 34, 9), Gold, 8, 5, 3).Form(Box(318, 72, 32, 34, 9), Gold, 8, 5, 3);
        k.End();
        foreach (var (n, x) in new[] { ("L", 66.0), ("R", 334) })
            k.Slot("Rotor_" + n, x, 66, "Body")
                .Form(Oval(x, 62, 58, 11), "#E8F4FF", 7, 4, 0)
                .Stroke($"M{x - 40} 60H{x - 16}M{x + 16} 64H{x + 40}", 4, "#9DB0D8")
                .Form(Oval(x, 62, 9), Gold, 6, 0, 0)
                .End();
    }

    static void Bird(Ink k)
    {
        const string blue = "#4FA8F0";
        const string belly = "#FFF1D4";
        const string beak = "#FFB02E";
        k.Slot("Wing_Far", 224, 190, "Body").Form(Curve("196,206! 186,140 216,70 270,28! 274,62! 312,58! 300,92! 328,100! 300,140 262,196!"), Dark(blue), 10, 8, 4).End();
        k.Slot("Tail", 122, 236, "Body").Form(Curve("140,206! 86,176 34,176! 48,202! 18,222! 46,240! 30,270! 84,270 144,258!"), blue, 10, 9, 5).End();
        k.Slot("Load", 226, 300, "Body");
        k.Wire("M204 288L190 324M256 288L268 324", beak, 8, 6);
        k.Form(Curve("168,320! 190,328 230,322 268,328 292,320! 310,362 296,404 228,410 164,404 152,362"), "#C98B52", 10, 12, 5)
            .Form(Curve("176,318! 230,330! 284,318! 280,340 230,352 180,340"), Red, 8, 5, 3)
            .Form(Oval(230, 376, 21), Gold, 7, 5, 3)
            .End();
        k.Slot("Body", 222, 236)
            .Form(
                Curve("116,232 140,186 204,164 274,174 318,214 314,264 262,300 190,298 136,274"),
                blue,
                10,
                14,
                7,
                FlatS(Curve("150,290! 200,250 260,250 330,240! 330,320! 150,320!"), belly) + FlatS(Curve("140,300! 220,284 300,280! 330,320! 140,320!"), Dark(belly))
            )
            .End();
        k.Slot("Head", 296, 210, "Body");
        k.Form(Curve("256,112! 236,82 216,78! 244,66 272,84 282,104!"), blue, 9, 5, 3);
        k.Form(Curve("330,150! 392,142 452,168! 462,184 440,194! 410,228 360,232 326,206!"), beak, 10, 9, 5).Stroke(Curve("336,184 390,190 444,192", false), 7);
        k.Form(Curve("300,96 350,112 370,156 358,204 318,234 270,230 238,196 236,146 260,108"), blue, 10, 12, 6);
        k.Wire("M238 148L366 146", Bark, 9, 5).Form(Oval(320, 152, 36), Gold, 9, 7, 4).Form(Oval(320, 152, 25), White, 7, 0, 0, FlatS(Oval(328, 154, 12), Line) + FlatS(Oval(323, 148, 5), White));
        k.End();
        k.Slot("Wing_Near", 196, 210, "Body")
            .Form(Curve("246,214 226,140 178,72 112,34 40,16! 58,46! 24,56! 56,84! 32,102! 76,120! 62,144! 108,156! 106,184! 144,198 166,236 212,246"), blue, 10, 13, 7)
            .Stroke(Curve("62,84 104,92 140,116", false) + Curve("78,120 116,126 148,146", false) + Curve("110,156 138,160 162,174", false), 7)
            .End();
    }

    static void Reindeer(Ink k)
    {
        const string fur = "#C08050";
        const string belly = "#F4D8A8";
        const string dark = "#8A4B34";
        const string antler = "#E8C48A";
        void Leg(string name, double x, double y, double dx, double dy, double kx, double ky, string c) =>
            k.Slot(name, x, y, "Body")
                .Form(Limb(x, y, 19, x + dx, y + dy, 14), c, 9, 5, 2)
                .Form(Limb(x + dx, y + dy, 14, x + kx, y + ky, 11), c, 9, 4, 2)
                .Form(Oval(x + kx + (kx - dx) * .24, y + ky + (ky - dy) * .24, 15, 14), Night, 8, 3, 2)
                .End();
        Leg("L_Leg_Back", 176, 288, -52, 12, -92, 40, dark);
        Leg("L_Leg_Front", 324, 290, 48, 6, 74, -28, dark);
        k.Slot("Tail", 136, 232, "Body").Form(Curve("150,214! 118,190 100,206 110,232 146,250!"), belly, 9, 6, 0).End();
        k.Slot("Body", 250, 256)
            .Form(Curve("134,250 148,212 214,202 290,200 352,196 380,230 364,282 300,306 210,310 150,294"), fur, 10, 14, 7, FlatS(Curve("150,320! 200,288 300,290 380,260! 380,330! 150,330!"), belly));
        k.Form(Curve("196,196! 274,194! 284,314! 190,316!"), Red, 9, 9, 5, FlatS(Box(180, 296, 120, 30, 0), Gold) + FlatS(Box(180, 190, 120, 14, 0), Gold)).End();
        k.Slot("Load", 226, 206, "Body");
        k.Form(Box(172, 140, 58, 56, 7), Green, 9, 8, 4, FlatS(Box(194, 130, 14, 80, 0), Red)).Form(Curve("201,142! 178,118 190,108! 201,142! 212,108 226,120!"), Red, 7, 3, 0);
        k.Form(Curve("214,202! 206,168 226,138 246,128! 240,108! 284,106! 276,128! 304,144 314,178 300,204!"), "#E04838", 10, 11, 5)
            .Form(Box(238, 118, 48, 18, 8), Gold, 7, 4, 2)
            .Form(Curve("254,150! 270,160! 262,180! 244,176!"), Gold, 0, 0, 0)
            .End();
        Leg("R_Leg_Back", 196, 298, -40, 26, -86, 38, fur);
        Leg("R_Leg_Front", 340, 290, 42, 26, 86, 12, fur);
        k.Slot("Head", 366, 220, "Body");
        k.Wire("M392 84L372 34M384 62L352 52M378 48L388 22", antler, 12, 7).Wire("M430 84L452 30M438 62L474 56M446 46L432 20", antler, 12, 7);
        k.Form(Curve("330,196! 336,148 376,138! 416,184! 396,244 364,262 332,240"), fur, 10, 9, 0);
        k.Form(Curve("368,112! 336,84 316,94 326,122 360,136!"), fur, 9, 6, 3);
        k.Form(
            Curve("372,96 410,74 448,88 464,124 498,144 512,172 494,204 446,214 398,204 366,172 360,128"),
            fur,
            10,
            12,
            6,
            FlatS(Oval(486, 190, 56, 34), belly) + FlatS(Oval(494, 206, 50, 20), Dark(belly), .7)
        );
        k.Form(Oval(506, 148, 21), Red, 9, 6, 0, FlatS(Oval(499, 141, 7, 5), White));
        k.Form(Oval(428, 130, 20, 24), White, 8, 0, 0, FlatS(Oval(434, 133, 11, 14), Line) + FlatS(Oval(430, 126, 5), White)).Stroke("M408 98L436 92", 8).Stroke("M456 186Q474 196 494 188", 7);
        k.Form(Curve("336,190! 372,220 404,214! 398,244 356,246 328,218!"), Green, 9, 6, 3).Form(Oval(388, 238, 13), Gold, 7, 4, 2);
        k.End();
    }

    static void Bat(Ink k)
    {
        const string fur = "#7A54C0";
        const string skin = "#B48AF0";
        foreach (int m in new[] { -1, 1 })
        {
            string P(string pts) => Place(pts, 280, 0, 0, m, 1);
            k.Slot(m < 0 ? "R_Wing" : "L_Wing", 280 + m * 62, 170, "Body");
            k.Form(Curve(P("50,140! 110,84 160,40! 176,60! 230,70 262,130! 244,214! 214,180 184,190! 166,228! 140,198 112,210! 96,236! 74,220 44,216!")), fur, 10, 10, 5)
                .Stroke(Curve(P("166,54 180,110 184,188"), false) + Curve(P("158,52 130,120 112,206"), false), 7)
                .Form(Curve(P("160,52! 150,30! 176,26! 178,58!")), Cream, 7, 3, 0)
                .End();
        }
        k.Slot("Load", 280, 262, "Body");
        k.Wire("M250 250L244 286M310 250L316 286", skin, 7, 6).Wire("M226 310Q280 262 334 310", Line, 0, 5);
        k.Form(Curve("280,300 328,296 350,334 330,378 280,386 230,378 210,334 232,296"), Fire, 10, 12, 6, StrokeS("M252 290Q236 340 252 392M308 290Q324 340 308 392", 6, Dark(Fire)));
        k.Flat(Curve("238,324! 266,336! 244,344!"), Line)
            .Flat(Curve("322,324! 294,336! 316,344!"), Line)
            .Flat(Curve("238,354! 256,362! 268,354! 280,364! 292,354! 304,362! 322,354! 300,374 260,374"), Line)
            .End();
        k.Slot("Body", 280, 200);
        k.Form(Curve("220,140! 196,60 200,30! 246,64 262,100!"), fur, 10, 7, 4)
            .Form(Curve("340,140! 364,60 360,30! 314,64 298,100!"), fur, 10, 7, 4)
            .Flat(Curve("222,104! 212,58! 240,78!"), "#FF9DC8")
            .Flat(Curve("338,104! 348,58! 320,78!"), "#FF9DC8");
        k.Form(Curve("280,82 336,96 366,150 352,220 310,264 280,270 250,264 208,220 194,150 224,96"), fur, 10, 15, 7, FlatS(Curve("230,270! 246,226 280,214 314,226 330,270!"), skin));
        foreach (double x in new[] { 244.0, 316 })
            k.Form(Oval(x, 150, 28, 30), "#FFE27A", 8, 0, 0, FlatS(Oval(x + (280 - x) * .16, 154, 11, 14), Line) + FlatS(Oval(x - 5, 144, 5), White));
        k.Stroke("M212 112L262 128M348 112L298 128", 11).Flat(Curve("270,180! 290,180! 280,192!"), Line);
        k.Form(Curve("238,198! 280,206! 322,198! 310,228 280,236 250,228"), "#6B1E3A", 8, 0, 0, FlatS(Curve("252,196! 270,200! 260,222!") + Curve("308,196! 290,200! 300,222!"), White)).End();
    }

    static void Parachute(Ink k, int r)
    {
        var (_, c, trim, _) = Rarities[r];
        string a = r == 0 ? "#E8E4F0" : c;
        string b =
            r == 0 ? "#F0564A"
            : r == 3 ? "#F0564A"
            : Cream;
        k.Slot("Parachute", 200, 392, "Crate");
        k.Stroke("M52 196L130 392M128 208L160 388M272 208L240 388M348 196L270 392", 7);
        k.Form(
            Curve("34,190! 44,90 120,26 200,20 280,26 356,90 366,190! 334,176 306,198! 270,180 236,204! 200,184 164,204! 130,180 94,198! 66,176"),
            a,
            10,
            14,
            7,
            FlatS(Curve("94,210! 104,100 160,30 200,10! 170,100 164,210!"), b)
                + FlatS(Curve("306,210! 296,100 240,30 200,10! 230,100 236,210!"), b)
                + StrokeS(Curve("94,200 104,100 196,14", false) + Curve("164,206 170,100 200,14", false) + Curve("306,200 296,100 204,14", false) + Curve("236,206 230,100 200,14", false), 6)
        );
        k.Form(Oval(200, 20, 15, 10), trim, 7, 3, 2).End();
    }

    /// <summary>Draws a crate with a front of 220 x 150 and a lid above. The floor is at y 530.</summary>
    static void Crate(Ink k, int r, bool open)
    {
        var (_, c, trim, badge) = Rarities[r];
        if (open)
        { // open flaps, light and content behind the front
            k.Raw(
                $"<linearGradient id=\"shine{r}\" x1=\"0\" y1=\"0\" x2=\"0\" y2=\"1\"><stop offset=\"0\" stop-color=\"#FFF6C4\" stop-opacity=\"0\"/><stop offset=\"1\" stop-color=\"#FFF6C4\" stop-opacity=\".9\"/></linearGradient>"
            );
            foreach (var (a, b) in new[] { (-150, -96), (-70, -12), (18, 74), (100, 154) })
                k.Flat($"M{200 + a * .6} 400L{200 + a} 206H{200 + b}L{200 + b * .6} 400Z", $"url(#shine{r})");
            k.Form(Curve("96,398! 112,354! 288,354! 304,398!"), Dark(Dark(c)), 10, 0, 0);
            k.Form(Oval(150, 364, 26), Gold, 8, 6, 3)
                .Form(Oval(250, 368, 24), Gold, 8, 6, 3)
                .Gem(
                    200,
                    352,
                    32,
                    r == 1 ? Violet
                        : r == 2 ? Green
                        : Glow,
                    8
                );
            k.Form(Curve("92,392! 26,352! 30,318! 110,356!"), Lit(c), 10, 7, 0).Form(Curve("308,392! 374,352! 370,318! 290,356!"), c, 10, 7, 0);
        }
        else
            k.Form(Curve("92,396! 118,360! 282,360! 308,396!"), Lit(c), 10, 6, 0, StrokeS("M200 350V400", 16, trim));
        string planks = r == 0 ? StrokeS("M80 440H320M80 484H320M150 396V440M240 440V484M170 484V530", 6, Dark(c)) : StrokeS("M80 462H320", 6, Dark(c));
        k.Form(Box(88, 392, 224, 138, 10), c, 10, 14, 6, planks);
        foreach (var (x, y, sx, sy) in new[] { (88.0, 392.0, 1, 1), (312, 392, -1, 1), (88, 530, 1, -1), (312, 530, -1, -1) })
            k.Form(Curve(Place("-4,-4! 46,-4! 46,14! 16,16! 14,44! -4,44!", x, y, 0, sx, sy)), trim, 8, 4, 2);
        if (r == 3)
            k.Wing(146, 462, 192, .56, White, false, 7).Wing(254, 462, -12, .56, White, true, 7);
        if (r < 2)
            k.Form(Oval(200, 462, 37), trim, 9, 8, 4);
        else
            k.Form(Poly(200, 462, 44, r == 2 ? 6 : 8), trim, 9, 8, 4);
        if (r == 0)
            k.Form(Star(200, 463, 24, 5, .5), badge, 6, 0, 0);
        else
            k.Gem(
                200,
                462,
                r == 3 ? 26 : 23,
                r == 1 ? "#35C8FF"
                    : r == 2 ? "#FF5CC0"
                    : "#5CF0FF",
                7
            );
    }
}

using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the ghosts (18, 19 and 32). They share the joints of ghost.json: Body with Tail, Head and
/// arms, but no legs.
/// </summary>
static class Ghosts
{
    /// <summary>Draws a hand with three fingers that points along its own x axis.</summary>
    static void Hand(Ink k, double x, double y, double turn, string c, bool flip = false)
    {
        k.Raw($"<g transform=\"translate({x} {y}) rotate({turn}) scale(1 {(flip ? -1 : 1)})\">");
        k.Form(Curve("-18,-18 4,-24 14,-30 40,-34 48,-22 34,-12! 54,-10 58,6 36,8! 46,18 40,30 18,26 -4,24 -20,16"), c, 9, 5, 3).End();
    }

    static void Arm(Ink k, string side, double x, double y, double hx, double hy, string c, double r = 24) =>
        k.Slot(side + "_Arm_11", x, y, "Body").Form(Limb(x, y, r, hx, hy, r * .68), c, 9, 6, 3).End();

    /// <summary>Draws ghost 18, a gentleman in a calm or an angry version.</summary>
    public static void Gentleman(string path, bool angry)
    {
        string skin = angry ? "#D98BF2" : "#A9DBFF";
        string coat = angry ? "#7A3FB0" : "#5C7BD8";
        string hat = "#3E3A78";
        string band = angry ? "#FF8A2A" : Coral;
        string hair = angry ? "#FFF1C9" : "#F4F7FF";
        var k = new Ink(400, 480, angry ? "gga" : "gg");
        k.Slot("Tail", 204, 330, "Body")
            .Form(Curve("140,300! 272,300! 276,350 250,392 204,414 176,436 186,452! 140,446 126,412 146,376"), skin, 9, 10, 4, StrokeS("M196 372Q168 390 158 414", 6, Dark(skin)))
            .End();
        Arm(k, "R", 148, 274, 92, 300, coat);
        k.Slot("R_Hand", 88, 302, "R_Arm_11");
        Hand(k, 78, 306, angry ? 200 : 165, skin);
        k.End();
        k.Slot("Body", 204, 330);
        k.Form(
            Curve("142,262 204,240 268,262 282,312 270,372! 252,346! 226,372! 204,344! 180,374! 160,346! 138,372! 126,312"),
            coat,
            9,
            10,
            4,
            FlatS(Curve("176,240! 236,240! 222,310! 206,330! 190,310!"), White) + FlatS(Oval(206, 290, 5), Line) + FlatS(Oval(206, 308, 5), Line)
        );
        k.Stroke("M172 250L204 336L240 250", 7).Form(Curve("206,268! 170,250! 172,288!") + Curve("206,268! 242,248! 242,286!") + Oval(206, 268, 11), band, 15, 4, 2, "", true).End();
        if (angry) // steam from both ears
            k.Slot("Steam", 204, 176, "Head")
                .Form(
                    Curve("112,200! 66,206 42,180 58,158! 34,146 40,114! 60,128 74,122! 70,96 92,84! 100,112 116,130!"),
                    "#FF8A2A",
                    9,
                    6,
                    0,
                    FlatS(Curve("116,190! 80,188 66,172 80,158! 62,146! 86,146 100,130! 120,150!"), "#FFE27A")
                )
                .Form(
                    Curve("298,200! 342,204 368,178 352,156! 376,142 370,110! 350,126 334,120! 340,94 318,82! 310,110 292,130!"),
                    "#FF8A2A",
                    9,
                    6,
                    0,
                    FlatS(Curve("296,190! 330,186 344,170 330,156! 348,142! 324,144 310,130! 290,150!"), "#FFE27A")
                )
                .End();
        k.Slot("Head", 204, 250, "Body")
            .Form(
                Curve("204,76 262,86 302,128 308,186 282,232 236,258 172,258 126,232 100,186 106,128 148,86"),
                skin,
                10,
                16,
                7,
                angry ? "" : FlatS(Oval(130, 200, 18, 11), "#FF9DC0", .7) + FlatS(Oval(280, 196, 16, 11), "#FF9DC0", .7)
            )
            .End();
        k.Slot("Hair", 204, 100, "Head");
        k.Raw($"<g transform=\"rotate({(angry ? -13 : 7)} 204 100)\">");
        k.Form(Curve("148,90! 142,34! 144,18! 204,10 262,18! 266,34! 260,90! 204,100!"), hat, 9, 10, 5, FlatS(Box(130, 62, 150, 24, 0), band) + StrokeS("M130 60H280", 6));
        k.Form(Curve("88,96 104,80 150,92! 204,98 258,92! 304,78 320,92 306,112 204,122 102,114"), hat, 9, 6, 3).End().End();
        k.Slot("Eyes", 200, 166, "Head");
        if (angry)
        {
            Eye(k, 152, 172, 27, 4, 5, .3, 24, skin, "#FFE27A", Coral);
            Eye(k, 242, 168, 32, -4, 5, .3, -24, skin, "#FFE27A", Coral);
        }
        else
        {
            Eye(k, 152, 172, 25, -5, 6, -.05, 4, skin, White);
            Eye(k, 242, 168, 28, -6, 6, .2, -4, skin, White);
            k.Stroke("M124 138Q146 126 164 134M226 124Q250 116 270 130", 8);
        }
        string ring = Oval(242, 168, 40);
        k.End();
        k.Slot("Monocle", 242, 168, "Head").Stroke(ring, 17).Stroke(ring, 7, Gold);
        if (angry)
            k.Stroke("M226 140L246 162L236 176L254 196", 5);
        k.End();
        k.Slot("Mouth", 200, 226, "Head");
        if (angry)
        {
            k.Form(
                Curve("140,226 200,214 262,222 256,256 202,270 148,258"),
                Mouth,
                8,
                0,
                0,
                FlatS(Curve("146,210! 164,248! 180,212!"), Bone) + FlatS(Curve("222,210! 240,246! 256,212!"), Bone) + FlatS(Oval(204, 270, 30, 14), "#C8506A")
            );
            k.Form(Curve("200,212! 168,194 132,200 112,176! 106,206 132,230 172,228! 200,218! 232,228 272,224 296,198! 286,172! 268,196 232,194"), hair, 8, 5, 3);
        }
        else
        {
            k.Form(Curve("178,226 200,234 222,224 214,246 188,248"), Mouth, 7, 0, 0);
            k.Form(Curve("200,208! 172,196 140,206 118,196! 116,222 142,238 176,230! 200,218! 226,230 262,234 288,216! 284,190! 262,202 228,194"), hair, 8, 5, 3);
        }
        k.End();
        Arm(k, "L", 264, 274, 318, 286, coat);
        k.Slot("L_Hand", 322, 286, "L_Arm_11");
        Hand(k, 334, 284, angry ? -40 : 10, skin, true);
        k.End();
        k.Save(path);
    }

    /// <summary>Draws ghost 19, a bride in a normal or a red version.</summary>
    public static void Lady(string path, bool red)
    {
        string skin = red ? "#FFD3DC" : "#D6F0FF";
        string gown = red ? "#E23E58" : "#F3EEFF";
        string trim = red ? "#8E1F48" : "#B9A6F0";
        string hair = red ? "#6A3560" : "#5B68A8";
        string veil = red ? "#FF8496" : "#FFFFFF";
        string lips = red ? "#B5173C" : "#7C5AA8";
        var k = new Ink(400, 480, red ? "glr" : "gl");
        // Hair and veil are behind everything else.
        k.Slot("Hair_Back", 200, 150, "Head")
            .Form(Curve("96,150! 120,80 200,56 284,80 312,150! 326,230 316,300 340,356! 300,346! 286,378! 262,340! 140,340! 118,380! 102,346! 62,360! 88,300 82,230"), hair, 9, 9, 5)
            .Stroke("M112 250Q108 300 98 330M294 250Q296 300 304 328", 6, Dark(hair))
            .End();
        k.Slot("Tail", 200, 330, "Body")
            .Form(
                Curve("152,316! 248,316! 282,364 322,424! 292,416! 274,446! 246,420! 220,452! 198,422! 170,450! 150,420! 120,442! 108,414! 78,420! 120,364"),
                gown,
                9,
                11,
                4,
                StrokeS("M60 412L120 400L200 408L290 400L340 408", 8, trim) + StrokeS("M176 340L158 400M226 340L246 400", 6, Dark(gown))
            )
            .End();
        Arm(k, "R", 156, 276, 104, 310, skin, 19);
        k.Slot("R_Hand", 100, 314, "R_Arm_11");
        Hand(k, 92, 320, 150, skin);
        k.End();
        k.Slot("Body", 200, 330);
        k.Form(Curve("158,268! 242,268! 248,300 240,344! 200,358! 160,344! 152,300"), gown, 9, 9, 4, StrokeS("M176 280L224 300M224 280L176 300M178 306L222 326M222 306L178 326", 6, trim));
        k.Form(Curve("132,282 148,254 200,250 252,254 268,282 242,296 200,286 158,296"), gown, 9, 7, 3).End();
        k.Slot("Head", 200, 254, "Body")
            .Form(
                Curve("200,74 258,88 292,132 290,192 262,236 200,262 138,236 110,192 108,132 142,88"),
                skin,
                10,
                15,
                6,
                FlatS(Oval(140, 210, 16, 10), red ? "#FF6F8A" : "#C6B4FF", .8) + FlatS(Oval(262, 208, 15, 10), red ? "#FF6F8A" : "#C6B4FF", .8)
            )
            .End();
        k.Slot("Eyes", 200, 172, "Head");
        if (red)
        {
            Eye(k, 158, 174, 25, -2, 5, .35, 22, skin, "#FFE27A", "#B5173C");
            Eye(k, 240, 172, 27, -4, 5, .35, -22, skin, "#FFE27A", "#B5173C");
            k.Form(Curve("150,204! 158,218 154,232 144,232 140,220"), "#B5173C", 5, 0, 0).Form(Curve("250,204! 260,220 256,234 246,234 242,220"), "#B5173C", 5, 0, 0);
        }
        else
        {
            k.Flat(Oval(158, 176, 28, 32), Line)
                .Flat(Oval(240, 174, 30, 34), Line)
                .Flat(Oval(154, 182, 11, 13), "#8FEBFF")
                .Flat(Oval(234, 180, 12, 14), "#8FEBFF")
                .Flat(Oval(150, 176, 5), White)
                .Flat(Oval(230, 174, 5), White);
            k.Stroke("M132 140Q144 126 164 128M234 126Q256 124 268 138", 7);
        }
        k.End();
        k.Slot("Mouth", 200, 228, "Head");
        if (red)
            k.Form(Curve("166,224! 200,232 236,222! 226,246 200,252 176,246"), Mouth, 8, 0, 0, FlatS(Curve("170,220! 182,242! 192,224!"), Bone) + FlatS(Curve("210,224! 220,242! 232,220!"), Bone));
        else
            k.Form(Oval(198, 230, 13, 16), Mouth, 8, 0, 0, FlatS(Oval(198, 242, 10, 7), lips));
        k.End();
        k.Slot("Hair", 200, 110, "Head");
        k.Form(Curve("96,196! 88,130 118,74 176,50 232,52 290,84 314,140 304,200! 288,168 262,128 222,104! 208,142 160,160 134,152! 124,170 112,182!"), hair, 9, 9, 5);
        k.Form(
            Curve("74,226! 76,130 124,50 200,28 280,46 326,120 332,222! 316,196! 300,206! 296,130 262,86 200,76 138,88 108,132 102,206! 90,194!"),
            veil,
            9,
            8,
            0,
            StrokeS("M70 214Q80 100 140 58M336 210Q324 100 262 58", 6, Dark(veil))
        );
        foreach (var (x, y) in new[] { (150, 70), (250, 66), (200, 56) })
            k.Form(Oval(x - 12, y + 4, 12) + Oval(x + 12, y + 4, 12) + Oval(x, y - 10, 12) + Oval(x, y + 10, 11), red ? "#FFB13C" : "#FF9DC0", 12, 3, 2, "", true)
                .Flat(Oval(x, y, 6), red ? Mouth : Gold);
        k.End();
        Arm(k, "L", 246, 276, 284, 312, skin, 19);
        k.Slot("Flowers", 290, 322, "L_Hand").Form(Curve("270,330! 314,326! 300,386! 288,388!"), "#6E8F4A", 9, 5, 2);
        foreach (var (x, y, r) in new[] { (264, 318, 19), (318, 312, 19), (290, 296, 22), (292, 326, 17) })
            k.Form(Oval(x, y, r), red ? "#FFB13C" : "#FF7FA8", 8, 5, 3).Stroke($"M{x - 6} {y + 2}Q{x} {y - 10} {x + 7} {y - 1}Q{x + 2} {y + 8} {x - 2} {y + 2}", 5);
        k.End();
        k.Slot("L_Hand", 288, 318, "L_Arm_11").Form(Curve("268,350 286,340 308,346 312,364 292,374 270,368"), skin, 9, 5, 3).Stroke("M286 346L284 366M300 348L298 368", 5).End();
        k.Save(path);
    }

    const string Sheet = "#F1ECFF";
    const string Cloth = "#4B3A86";
    const string Pole = "#A8683E";

    /// <summary>Draws a flag.</summary>
    /// <param name="x">With <paramref name="y"/>, the position of the hand on the pole.</param>
    /// <param name="up">The length of the pole above the hand.</param>
    /// <param name="down">The length of the pole below the hand.</param>
    static void Flag(Ink k, double x, double y, double up, double down, string parent)
    {
        double t = y - up;
        k.Slot("Cloth", x + 8, t + 80, "Flag");
        k.Form(
            Curve(
                $"{x},{t + 30}! {x + 60},{t + 16} {x + 130},{t + 36} {x + 224},{t + 20}! {x + 194},{t + 56}! {x + 222},{t + 80}! {x + 190},{t + 98}! {x + 214},{t + 132}! {x + 130},{t + 148} {x + 60},{t + 126} {x},{t + 140}!"
            ),
            Cloth,
            9,
            10,
            5
        );
        k.Form(
            Curve($"{x + 36},{t + 72} {x + 46},{t + 46} {x + 76},{t + 38} {x + 104},{t + 48} {x + 112},{t + 74} {x + 100},{t + 92}! {x + 98},{t + 116}! {x + 52},{t + 114}! {x + 50},{t + 90}!"),
            Bone,
            8,
            5,
            0
        );
        k.Flat(Oval(x + 60, t + 76, 11, 12), Line).Flat(Oval(x + 90, t + 76, 11, 12), Line).Stroke($"M{x + 68} {t + 101}v12M{x + 83} {t + 101}v12", 5).End();
        if (parent == "")
            k.Slot("Flag", x, y);
        else
            k.Slot("Flag", x, y, parent);
        k.Form(Box(x - 10, t + 14, 20, up + down - 40, 8), Pole, 9, 5, 3)
            .Form(Curve($"{x - 10},{y + down - 38}! {x},{y + down}! {x + 10},{y + down - 38}!"), Steel, 8, 3, 2)
            .Form(Curve($"{x},{t - 26}! {x + 20},{t + 6}! {x},{t + 32}! {x - 20},{t + 6}!"), Gold, 9, 5, 3)
            .End();
    }

    /// <summary>Draws ghost 32, a sheet that carries a flag.</summary>
    /// <param name="flag">Whether it still has the flag.</param>
    public static void FlagBearer(string path, bool flag)
    {
        var k = new Ink(400, 480, flag ? "gf" : "gfn");
        if (flag)
            Flag(k, 66, 318, 284, 140, "R_Hand");
        k.Slot("Tail", 214, 336, "Body")
            .Form(
                Curve("132,312! 296,312! 318,368 338,412 320,434 296,418 276,440 250,446 232,424 204,444 178,446 166,424 140,438 116,428 112,404 126,364"),
                Sheet,
                9,
                11,
                4,
                StrokeS("M170 350Q164 390 168 410M236 350Q240 390 236 410M286 350Q294 380 298 400", 6, Dark(Sheet))
            )
            .End();
        Arm(k, "R", 152, 300, 92, 316, Sheet, 24);
        k.Slot("R_Hand", 72, 318, "R_Arm_11").Form(Curve("44,302 66,290 92,298 98,318 90,338 64,342 44,332"), Sheet, 9, 5, 3).Stroke("M46 312H70M48 326H70", 5).End();
        k.Slot("Body", 214, 336).Form(Curve("150,264 214,244 280,262 304,316 320,364 300,384 272,366 246,392 214,372 184,394 156,368 128,384 112,362 130,310"), Sheet, 9, 12, 5);
        k.Form(Curve("250,316! 290,310! 294,346! 256,350!"), "#FF9DB5", 7, 4, 0).Stroke("M244 324h12M288 318h12M248 342h12M290 338h12", 4).End();
        k.Slot("Head", 214, 270, "Body")
            .Form(
                Curve("222,102 246,122 282,146 312,196 308,248 276,284 214,294 150,284 120,250 118,198 144,150 188,122"),
                Sheet,
                10,
                16,
                7,
                StrokeS("M232 118Q236 140 256 154M208 120Q204 140 190 150", 6, Dark(Sheet))
            )
            .End();
        k.Slot("Hair", 222, 116, "Head")
            .Raw("<g transform=\"rotate(26 226 116)\">")
            .Form(Box(204, 62, 17, 72, 6), "#FFB34A", 8, 4, 2)
            .Form(Box(222, 62, 17, 72, 6), "#FFB34A", 8, 4, 2)
            .Stroke("M202 92H242", 13)
            .Stroke("M204 92H240", 5, Steel)
            .End()
            .End();
        k.Slot("Eyes", 204, 204, "Head")
            .Flat(Curve("142,182! 190,200 190,226 168,236 146,220"), Line)
            .Flat(Curve("276,176! 222,198 222,228 248,238 274,218"), Line)
            .Flat(Oval(170, 214, 9), Coral)
            .Flat(Oval(244, 214, 10), Coral)
            .Flat(Oval(167, 210, 3.5), White)
            .Flat(Oval(240, 210, 4), White)
            .End();
        k.Slot("Mouth", 208, 258, "Head").Flat(Curve("156,244! 176,254! 192,246! 208,256! 226,246! 242,254! 264,240! 256,270 210,282 166,272"), Line).Flat(Oval(212, 272, 24, 7), "#C8506A").End();
        Arm(k, "L", 278, 298, 328, 288, Sheet, 25);
        k.Slot("L_Hand", 332, 286, "L_Arm_11");
        Hand(k, 340, 282, -30, Sheet, true);
        k.End();
        k.Save(path);
    }

    /// <summary>Draws the flag alone, in a heap of earth.</summary>
    public static void DeathFlag(string path)
    {
        var k = new Ink(360, 480, "df");
        Flag(k, 110, 440, 404, 20, "");
        k.Slot("Hand", 178, 440); // a hand that comes out of the earth
        k.Form(Limb(180, 450, 11, 182, 412, 10), Bone, 8, 4, 2);
        foreach (var (x1, y1, x2, y2) in new[] { (166, 396, 152, 376), (176, 390, 172, 362), (188, 390, 194, 364), (198, 400, 216, 386) })
            k.Form(Limb(x1, y1, 7, x2, y2, 6), Bone, 7, 2, 1);
        k.Form(Curve("162,396 180,384 200,392 202,410 182,418 164,412"), Bone, 8, 4, 2).End();
        k.Slot("Earth", 140, 450)
            .Form(Curve("22,456 38,430 72,426 94,406 124,410 150,426 182,428 216,424 240,442 246,460! 132,468!"), "#94604A", 9, 9, 4)
            .Form(Oval(64, 446, 13, 10), "#B9845F", 7, 3, 2)
            .Form(Oval(214, 446, 12, 9), "#B9845F", 7, 3, 2)
            .End();
        k.Save(path);
    }
}

using static Tolvane.QV.Drawing.Faces;
using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the common enemies. Page size 400 x 480, with the ground at 200,450. Walking enemies are drawn here,
/// ghosts and spiders in classes of their own.
/// </summary>
static class Enemies
{
    const string Steel = "#B9C4DA";
    const string Wood = "#B9763F";
    const string Red = "#E4483F";
    const string Blood = "#B8324E";
    const string Torso = "138,268 200,246 264,266 276,306 268,366! 248,350! 234,374! 212,354! 192,376! 172,354! 148,368! 132,320";
    const string Heavy = "118,274 200,246 284,270 304,314 296,376! 112,378! 100,320";

    public static readonly Dictionary<string, Func<Walker>> All = new()
    {
        ["01-shambler"] = Shambler,
        ["02-butcher"] = Butcher,
        ["03-barrel"] = Barrel,
        ["04-schoolboy"] = Schoolboy,
        ["05-leader"] = Leader,
        ["06-miner"] = Miner,
        ["07-chef"] = Chef,
        ["08-nurse"] = Nurse,
        ["09-soldier"] = Soldier,
        ["10-drum-major"] = DrumMajor,
        ["11-diver"] = Diver,
        ["12-lumberjack"] = Lumberjack,
        ["13-riot-policeman"] = Policeman,
        ["14-sumo"] = Sumo,
        ["15-biker-king"] = Biker,
        ["16-imp"] = Imp,
        ["17-ironclad"] = Ironclad,
        ["31-bone-minion"] = Minion,
        ["36-scarecrow"] = Tricksters.Scarecrow,
        ["37-puffball"] = Tricksters.Puffball,
        ["38-powder-keg"] = Tricksters.PowderKeg,
        ["39-frogman"] = Tricksters.Frogman,
        ["40-bone-knight"] = Tricksters.BoneKnight,
    };

    public static void Draw(string dir)
    {
        foreach (var (name, make) in All)
            make().Save(dir + name + ".svg");
        Ghosts.Gentleman(dir + "18-gentleman-ghost.svg", false);
        Ghosts.Gentleman(dir + "18-gentleman-ghost-angry.svg", true);
        Ghosts.Lady(dir + "19-lady-ghost.svg", false);
        Ghosts.Lady(dir + "19-lady-ghost-red.svg", true);
        Ghosts.FlagBearer(dir + "32-flag-ghost.svg", true);
        Ghosts.FlagBearer(dir + "32-flag-ghost-without-flag.svg", false);
        Spiders.Mother(dir + "33-spider.svg");
        Spiders.Child(dir + "34-child-spider.svg");
    }

    static Walker Shambler()
    {
        const string skin = "#A2D149";
        const string shirt = "#5AA6E8";
        const string hair = "#6A4374";
        return new("e01x")
        {
            Skin = skin,
            Top = shirt,
            Trousers = "#7D659B",
            Left = Walker.Feet.Bare,
            Body = k =>
            {
                k.Form(Curve(Torso), shirt, 9, 10, 4, FlatS(Curve("222,316! 264,300! 258,318! 270,338! 232,348! 242,332!"), Mouth) + StrokeS("M234 326L264 314M236 341L264 330", 6, Bone));
                k.Form(Curve("150,262! 200,246! 252,260! 238,292! 200,268! 166,294!"), "#FFFFFF", 8, 5, 0);
                k.Form(Curve("186,276! 212,274! 208,294! 218,334! 196,352! 178,336! 190,296!"), Red, 8, 5, 3).Stroke("M190 294L208 293", 6);
            },
            Head = k =>
                k.Skull(Round, skin, FlatS(Oval(284, 214, 9), Deep(skin), .5) + FlatS(Oval(266, 234, 6), Deep(skin), .5))
                    .Stroke("M262 92L288 112M266 112L280 92", 6)
                    .Stroke("M256 224Q252 236 240 243M278 178Q274 194 262 204", 6, Dark(skin)),
            Hair = k => k.Form(Curve("92,134! 84,92 120,50! 124,62 168,24! 170,40 232,16! 226,36 286,52! 264,60! 226,84! 214,70! 190,98! 172,80! 148,112! 132,94!"), hair, 9, 7, 4),
            Eyes = k => Stare(k, skin),
            Mouth = Gaps,
        };
    }

    static Walker Butcher()
    {
        const string skin = "#B4CC5C";
        const string shirt = "#FFF4E6";
        const string apron = "#A84A3C";
        return new("e02x")
        {
            Skin = skin,
            Top = shirt,
            Trousers = "#4A5878",
            Shoe = "#5E4058",
            Wide = 12,
            Arm = 1.3,
            Leg = 1.12,
            Lean = -10,
            Hip = k => k.Form(Curve("132,334! 272,334! 278,378 244,400 204,388 166,404 128,386"), "#4A5878", 9, 7, 0),
            Tool = k =>
                k.Form(Box(-10, -44, 20, 92, 8), Wood, 8, 4, 2)
                    .Form(
                        Curve("-78,-142! 10,-152! 22,-130! 20,-38! -62,-32! -76,-64"),
                        Steel,
                        9,
                        9,
                        4,
                        FlatS(Curve("-90,-150! -62,-150! -46,-24! -80,-24!"), "#F2F7FF") + FlatS(Curve("-90,-84 -60,-92 -48,-70 -54,-20! -90,-20!"), Blood)
                    )
                    .Flat(Oval(2, -128, 7), Line),
            Body = k =>
            {
                k.Form(Curve(Heavy), shirt, 9, 10, 0, StrokeS("M118 250V390M146 250V390M174 250V390M202 250V390M230 250V390M258 250V390M286 250V390", 11, "#EE6A5C"));
                k.Stroke("M150 300L142 262M254 298L262 260", 17).Stroke("M150 300L142 264M254 298L262 262", 8, apron);
                k.Form(
                    Curve("146,294! 258,292! 268,326 292,336! 296,394 204,404 110,396! 112,338! 136,328"),
                    apron,
                    9,
                    9,
                    4,
                    FlatS(Oval(238, 372, 22, 15), Blood) + FlatS(Oval(262, 356, 9), Blood) + FlatS(Oval(160, 316, 12, 8), Blood)
                );
                k.Stroke("M166 346Q202 352 240 345", 6);
            },
            Head = k => k.Skull(Wide, skin, StrokeS("M120 266Q190 286 270 262", 6, Dark(skin)), 10),
            Hair = k =>
            { // straw hat
                const string straw = "#FFD978";
                k.Form(Curve("58,108 76,90 200,70 328,84 346,102 326,120 200,112 80,126"), straw, 9, 5, 3);
                k.Form(Curve("114,100! 112,36 196,20 284,28! 294,92! 204,104"), straw, 9, 10, 4, StrokeS("M100 90Q204 88 310 76", 24, Red) + StrokeS("M120 54Q200 42 284 50", 4, Dark(straw)));
            },
            Eyes = k =>
            {
                Stare(k, skin, -5, 6, .42, 20, size: .9);
                k.Stroke("M98 138L162 154M190 152L266 128", 13);
            },
            Mouth = Tusks,
            OverFace = { new("Moustache", 172, 214, "Head", k => k.Form(Curve("166,204 200,206 238,196 268,214! 246,232 210,228 172,222 136,234 104,232 82,214! 120,214"), "#4E3560", 8, 5, 3)) },
        };
    }

    static Walker Barrel()
    {
        const string skin = "#8CCB7C";
        const string wood = "#D08A45";
        const string hoop = "#8F9CB8";
        return new("e03x")
        {
            Skin = skin,
            BareArms = true,
            Trousers = "#F2F0FF",
            Legs = skin,
            Wide = 14,
            Arm = 1.15,
            Leg = .98,
            Right = Walker.Feet.Bare,
            Left = Walker.Feet.Bare,
            Hip = k =>
                k.Form(
                    Curve("138,334! 264,334! 274,384 242,404 204,390 166,408 132,390"),
                    "#F2F0FF",
                    9,
                    7,
                    0,
                    string.Concat(new[] { (150, 394), (178, 388), (226, 388), (254, 392), (204, 380) }.Select(p => FlatS(Oval(p.Item1, p.Item2, 7), Red)))
                ),
            Body = k =>
            {
                k.Form(
                    Curve("104,258! 204,244 302,256! 330,326 304,392! 204,408 102,394! 76,328"),
                    wood,
                    10,
                    15,
                    5,
                    StrokeS("M132 240Q106 322 134 410M174 240Q162 322 174 410M230 240Q242 322 230 410M274 240Q300 322 272 410", 5, Dark(wood))
                );
                k.Stroke("M87 294Q204 316 319 292M86 360Q204 382 318 358", 27)
                    .Stroke("M89 294Q204 316 317 292M88 360Q204 382 316 358", 16, hoop)
                    .Stroke("M98 291Q150 302 190 304M97 357Q150 368 190 370", 4, Lit(hoop));
                k.Form(Curve("176,322! 206,320! 208,340! 220,342! 218,352! 196,352! 196,340! 178,340!"), Gold, 7, 4, 2).Stroke("M192 320V308M180 307H204", 8).Stroke("M192 318V309", 3, Gold);
                k.Form(Curve("207,360! 215,376 207,384 199,376"), "#5CC8F5", 5, 0, 0);
            },
            Head = k =>
                k.Skull(Egg, skin, FlatS(Oval(120, 226, 7), Deep(skin), .45) + FlatS(Oval(136, 242, 5), Deep(skin), .45))
                    .Stroke("M97 96Q100 190 150 262M292 96Q312 190 250 264", 9, Line)
                    .Stroke("M97 96Q100 190 150 262M292 96Q312 190 250 264", 3, "#E8CF9A"),
            Hair = k =>
            { // the lid, tied with string
                k.Raw("<g transform=\"rotate(-5 200 80)\">").Form(Curve("66,88 74,58 130,42 204,36 280,42 332,58 338,88 284,112 204,118 122,112"), wood, 10, 0, 0);
                k.Form(Oval(202, 68, 128, 33), Lit(wood), 8, 0, 0, StrokeS("M120 20V110M162 20V110M204 20V110M246 20V110M288 20V110", 5, wood));
                k.Form(Curve("180,72! 182,36 202,24 224,36 226,72!"), hoop, 8, 5, 3).Flat(Oval(203, 53, 8, 9), Line).End();
            },
            Eyes = k => Stare(k, skin, -7, 3, .3, -8),
            Mouth = Grit,
        };
    }

    static Walker Schoolboy()
    {
        const string skin = "#B5DC58";
        const string shirt = "#FFE27A";
        const string red = "#F0564A";
        const string blue = "#3F86F0";
        return new("e04x")
        {
            Size = .84,
            Skin = skin,
            Top = shirt,
            Trousers = blue,
            Legs = skin,
            Shoe = red,
            Arm = .82,
            Leg = .78,
            Lean = -8,
            Behind = { new("Bag", 202, 300, "Body", k => k.Form(Curve("150,258 240,238 300,246 330,278 334,340 308,366 204,366 150,350"), "#2FA8A0", 9, 9, 4).Stroke("M286 330H332", 6)) },
            Hip = k => k.Form(Curve("150,334! 254,334! 268,396! 214,402! 204,384! 190,406! 134,402!"), blue, 9, 7, 0),
            Tool = k =>
                k.Form(Box(-6, -90, 12, 130, 6), "#FFFFFF", 7, 3, 0)
                    .Form(Oval(0, -112, 44), "#FF7FB0", 9, 7, 4, StrokeS("M0 -112C10 -130 -22 -134 -22 -110C-22 -82 28 -80 30 -112C30 -142 -10 -158 -34 -140", 9, "#FFFFFF")),
            LeftShoe = k => k.Stroke("M212 434Q240 440 268 430", 7, "#FFFFFF"),
            RightShoe = k => k.Stroke("M126 452Q160 458 194 447", 7, "#FFFFFF"),
            Body = k =>
            {
                k.Form(Curve("146,268 200,248 256,266 264,306 260,364! 150,366! 138,320"), shirt, 9, 9, 0, StrokeS("M120 296H290M120 328H290M120 360H290", 13, "#FF8A2A"));
                k.Stroke("M164 264Q156 310 160 362M240 264Q250 310 246 362", 17).Stroke("M164 264Q156 310 160 362M240 264Q250 310 246 362", 8, "#2FA8A0");
            },
            Head = k => k.Skull(Round, skin, FlatS(Oval(274, 222, 5), Deep(skin), .5) + FlatS(Oval(260, 212, 5), Deep(skin), .5) + FlatS(Oval(266, 236, 5), Deep(skin), .5)),
            Hair = k =>
            {
                k.Form(Curve("88,150! 84,100! 300,90! 312,140! 286,116! 262,128! 236,108! 204,126! 172,108! 144,134! 118,118!"), "#FF8A2A", 9, 6, 3);
                k.Form(
                    Curve("80,112 92,48 146,14 204,8 266,18 308,60 318,104! 200,86"),
                    red,
                    10,
                    11,
                    5,
                    FlatS(Curve("204,0! 120,40 84,120! 150,110! 164,50"), Gold) + FlatS(Curve("206,0! 282,30 324,110! 262,110! 246,50"), blue)
                );
                k.Form(Curve("192,14! 194,-12! 208,-12! 210,14!"), Steel, 7, 0, 0);
                k.Form(Curve("72,118 66,100 96,88 200,78 240,82! 232,108 150,106 96,122"), blue, 9, 5, 3);
            },
            Eyes = k => Stare(k, skin, -4, 2, 1.4, 0),
            Mouth = k =>
                k.Nose()
                    .Form(Curve("122,224 170,218 232,210 228,236 182,252 136,244"), Mouth, 8, 0, 0, FlatS(Oval(182, 256, 30, 14), Tongue))
                    .Form(Curve("158,219! 200,215! 200,242! 160,244!"), Bone, 7, 3, 0)
                    .Stroke("M180 219V242", 5),
            OverFace =
            {
                new(
                    "Glasses",
                    180,
                    165,
                    "Head",
                    k =>
                        k.Stroke(Oval(136, 168, 34, 35) + Oval(222, 166, 44, 44) + "M169 160Q176 154 180 158M264 154L298 148", 12).Stroke(Oval(136, 168, 34, 35) + Oval(222, 166, 44, 44), 4, "#FF7FB0")
                ),
                new(
                    "Propeller",
                    201,
                    -18,
                    "Hair",
                    k =>
                        k.Form(Curve("201,-18! 176,-38 134,-40 118,-24 136,-8 176,-8"), Gold, 9, 5, 3)
                            .Form(Curve("201,-18! 226,-38 268,-40 284,-24 266,-8 226,-8"), blue, 9, 5, 3)
                            .Form(Oval(201, -20, 12), red, 7, 3, 2)
                ),
            },
        };
    }

    static Walker Leader()
    {
        const string skin = "#9CCB5E";
        const string coat = "#7A4FC0";
        const string hat = "#3E3468";
        return new("e05x")
        {
            Skin = skin,
            Top = coat,
            LongSleeves = true,
            Trousers = "#F4EEF8",
            Shoe = "#3E3050",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.08,
            Lean = -13,
            Wide = 4,
            Tool = k => k.Form(Box(-8, -300, 16, 384, 8), Wood, 8, 4, 2).Form(Curve("0,-344! 18,-312! 0,-290! -18,-312!"), Gold, 8, 5, 3).Form(Box(-55, -288, 110, 16, 8), Gold, 8, 4, 2),
            WithTool =
            {
                new(
                    "Flag",
                    -14,
                    60,
                    "Tool",
                    k =>
                        k.Raw("<g transform=\"translate(58 336) rotate(-13)\">")
                            .Form(Curve("-48,-276! 48,-276! 50,-200 46,-124! 26,-146! 2,-114! -24,-146! -46,-122! -50,-200"), Red, 9, 9, 4)
                            .Form(Curve("0,-252 30,-240 34,-212 18,-196! 16,-182! -16,-182! -18,-196! -34,-212 -30,-240"), Cream, 7, 5, 0)
                            .Flat(Oval(-13, -216, 8, 9), Line)
                            .Flat(Oval(13, -216, 8, 9), Line)
                            .Flat("M0 -206L5 -196H-5Z", Line)
                            .End()
                ),
            },
            Body = k =>
            {
                k.Form(Curve("134,268 200,246 268,266 282,306 286,388! 246,372! 228,344! 202,366! 178,346! 158,376! 118,392! 126,320"), coat, 9, 10, 4);
                k.Form(Curve("172,256! 232,254! 222,330! 202,346! 184,330!"), "#FFFFFF", 8, 6, 0).Stroke("M184 282L204 292L222 280M186 304L204 314L220 302", 5, "#B9B0CC");
                k.Stroke("M138 304L262 346", 24).Stroke("M138 304L262 346", 13, Gold);
                k.Form(Oval(226, 334, 15), Red, 7, 4, 2);
            },
            Head = k => k.Skull(Long, skin, FlatS(Oval(276, 200, 8), Deep(skin), .45)),
            Hair = k =>
            { // hat with two points, worn sideways
                k.Form(Curve("48,126! 66,86 112,26 200,-4 292,16 340,70 368,112! 320,118 204,92 100,122"), hat, 10, 12, 5);
                k.Stroke(Curve("62,110 100,104 204,76 314,100 352,103", false), 17).Stroke(Curve("62,110 100,104 204,76 314,100 352,103", false), 8, Gold);
                k.Form(Oval(176, 44, 28), Red, 8, 5, 3).Form(Oval(176, 44, 13), Cream, 6, 3, 0);
            },
            Eyes = k =>
            {
                Stare(k, skin, -7, 3, .3, 18);
                k.Stroke("M104 134L158 150M190 146L258 122", 11, "#5B4A3A");
            },
            Mouth = k =>
            {
                k.Nose()
                    .Form(
                        Curve("118,232 160,222 232,212 240,244 196,272 140,266"),
                        Mouth,
                        8,
                        0,
                        0,
                        FlatS(Oval(184, 276, 38, 20), Tongue) + FlatS(Box(140, 214, 20, 22, 5), Bone) + FlatS(Box(186, 208, 20, 22, 5), Bone) + FlatS(Box(210, 206, 16, 20, 5), Bone)
                    );
            },
        };
    }

    static Walker Miner()
    {
        const string skin = "#A9C55A";
        const string shirt = "#E8804A";
        const string denim = "#3F6F8C";
        const string hat = "#FFC22E";
        const string beard = "#C9C2D2";
        return new("e06x")
        {
            Skin = skin,
            Top = shirt,
            Trousers = denim,
            Shoe = "#6E4A3A",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.12,
            Leg = 1.05,
            Wide = 5,
            Lean = -12,
            Tool = k =>
                k.Form(Curve("-9,-156! 9,-156! 11,70! -11,70!"), Wood, 8, 4, 2)
                    .Form(Curve("-94,-104! -64,-146 -24,-166 0,-168 24,-166 64,-146 94,-104! 56,-126 22,-136! -22,-136! -56,-126"), Steel, 9, 7, 4)
                    .Form(Box(-17, -172, 34, 42, 7), "#7C88A4", 8, 5, 3),
            Body = k =>
            {
                k.Form(Curve("132,268 200,246 268,266 282,306 274,370! 142,372! 124,320"), shirt, 9, 10, 4);
                k.Stroke("M160 306L152 260M244 304L252 258", 20).Stroke("M160 306L152 262M244 304L252 260", 10, denim);
                k.Form(Curve("152,300! 252,298! 258,330! 278,336! 274,378! 140,380! 128,338! 148,332!"), denim, 9, 8, 3);
                k.Form(Oval(160, 310, 8), Gold, 5, 0, 0).Form(Oval(244, 308, 8), Gold, 5, 0, 0).Form(Curve("182,330! 226,328! 224,356 204,364 184,357"), Lit(denim), 6, 3, 0);
            },
            Head = k =>
                k.Skull(Square, skin, FlatS(Oval(116, 214, 26, 16), "#4A4458", .35) + FlatS(Oval(272, 212, 20, 14), "#4A4458", .35))
                    .Form(Curve("92,204! 124,216 160,214 200,212 250,204 292,190! 300,236 276,262! 262,294! 236,278! 214,316! 190,286! 164,308! 150,278! 120,286! 112,256! 88,244!"), beard, 9, 8, 4),
            Hair = k =>
            {
                k.Form(Curve("84,118! 92,50 146,12 206,6 270,16 314,62 322,116! 200,100"), hat, 10, 12, 6, StrokeS("M206 0Q222 50 218 110M150 8Q146 50 150 110M262 10Q284 50 284 110", 6, Dark(hat)));
                k.Form(Curve("66,122 76,104 200,90 320,102 338,118 322,132 200,116 82,138"), hat, 9, 5, 3);
                k.Form(Oval(172, 70, 36), "#7C88A4", 9, 6, 3).Form(Oval(170, 70, 23), "#FFFBD0", 7, 0, 0, FlatS(Oval(176, 76, 16), "#FFE27A") + FlatS(Oval(162, 62, 7), "#FFFFFF"));
            },
            Eyes = k => Stare(k, skin, -7, 4, .42, 8),
            Mouth = k =>
            {
                k.Nose().Form(Curve("136,234 176,228 222,224 218,242 180,250 146,248"), Mouth, 7, 0, 0, FlatS(Box(156, 222, 14, 15, 4), Bone) + FlatS(Box(192, 218, 14, 16, 4), Bone));
            },
        };
    }

    static Walker Chef()
    {
        const string skin = "#93CFA0";
        const string white = "#FBF6FF";
        const string hair = "#3E3050";
        return new("e07x")
        {
            Skin = skin,
            Top = white,
            LongSleeves = true,
            Trousers = "#6F86B8",
            Shoe = "#3E3050",
            Arm = 1.04,
            Wide = 3,
            Lean = -20,
            Hip = k =>
                k.Form(Curve("146,334! 258,334! 264,376 240,398 204,386 170,402 142,384"), "#6F86B8", 9, 7, 0, StrokeS("M130 372H280M160 330V410M190 330V410M220 330V410M250 330V410", 5, "#A9BCE4")),
            Tool = k =>
                k.Form(Box(-9, -74, 18, 124, 8), "#4A4458", 8, 4, 2)
                    .Form(Oval(0, -128, 64, 62), "#4E4A66", 9, 9, 5)
                    .Form(Oval(1, -127, 46, 44), "#6A6684", 6, 0, 0)
                    .Form(Curve("-34,-138 -12,-164 14,-152 36,-144 32,-112 8,-96 -18,-100 -36,-114"), "#FFFFFF", 6, 5, 0)
                    .Form(Oval(2, -130, 15, 14), Gold, 5, 4, 3),
            Body = k =>
            {
                k.Form(Curve("134,268 200,246 268,266 282,306 280,384! 132,388! 124,320"), white, 9, 10, 0).Stroke("M176 296Q170 340 176 382", 6, "#B9B0CC");
                foreach (var (x, y) in new[] { (192, 312), (192, 338), (193, 364), (234, 309), (236, 335), (237, 361) })
                    k.Form(Oval(x, y, 7), Gold, 5, 0, 0);
                k.Form(Curve("142,264! 200,250 258,262! 250,290 214,300! 232,332! 202,322! 176,334! 190,300! 150,292"), Red, 8, 6, 3);
            },
            Head = k => k.Skull(Egg, skin, FlatS(Oval(104, 226, 17, 11), "#E88A8A", .5) + FlatS(Oval(262, 222, 17, 11), "#E88A8A", .5)),
            Hair = k =>
            {
                k.Form(Curve("88,158! 86,104! 304,92! 310,150! 294,128! 280,140! 268,110! 120,116! 108,148!"), hair, 9, 5, 0);
                k.Form(Curve("106,74 62,58 54,8 96,-22 140,-18 186,-50 240,-34 266,-14 314,-4 330,44 290,72 200,80"), white, 10, 13, 0)
                    .Stroke("M150 66Q138 40 146 18M206 64Q204 34 210 8M256 58Q268 34 262 16", 6, "#B9B0CC");
                k.Form(Curve("92,68! 200,52 300,58! 304,112! 200,106 90,124!"), white, 10, 9, 0);
            },
            Eyes = k =>
            {
                Stare(k, skin, -5, 7, .3, -10);
                k.Stroke("M112 134Q134 122 156 132M198 126Q226 112 252 126", 8, hair);
            },
            Mouth = k => k.Form(Curve("138,236 176,228 218,224 214,248 180,258 148,254"), Mouth, 8, 0, 0, FlatS(Box(160, 222, 18, 18, 5), Bone) + FlatS(Oval(184, 262, 24, 12), Tongue)),
            OverFace =
            {
                new(
                    "Moustache",
                    170,
                    214,
                    "Head",
                    k =>
                        k.Form(Curve("170,206! 206,206 240,222 262,206 258,186! 282,200 276,228 244,240 208,232 170,220! 132,238 96,238 72,222 78,192! 92,212 112,216 140,208"), hair, 7, 4, 2)
                            .Form(Oval(167, 202, 16, 13), Lit(skin), 7, 4, 0)
                ),
            },
        };
    }

    static Walker Nurse()
    {
        const string skin = "#BFD96A";
        const string dress = "#5CC4CC";
        const string hair = "#F08A3C";
        const string white = "#FFFFFF";
        return new("e08x")
        {
            Skin = skin,
            Top = dress,
            Trousers = dress,
            Legs = white,
            Shoe = "#E4483F",
            Arm = .86,
            Leg = .78,
            Lean = -16,
            Behind =
            {
                new("BackHair", 252, 150, "Head", k => k.Form(Curve("110,130 60,180 58,250 84,290! 96,262! 118,296! 200,240 286,300! 300,262! 322,286! 344,230 330,150 260,100"), hair, 9, 10, 4)),
            },
            Hip = k => k.Form(Curve("152,332! 254,332! 288,396! 262,404! 240,392! 216,408! 192,396! 166,412! 146,398! 116,402!"), dress, 9, 8, 0),
            Tool = k =>
                k.Form(Box(-5, 30, 10, 50, 4), Steel, 7, 0, 0)
                    .Form(Box(-22, 72, 44, 13, 6), Steel, 7, 3, 0)
                    .Stroke("M0 -132V-186", 13)
                    .Stroke("M0 -132V-182", 5, "#E8F0FF")
                    .Form(Curve("-12,-144! 12,-144! 14,-118! -14,-118!"), Steel, 7, 3, 0)
                    .Form(
                        Box(-27, -122, 54, 156, 12),
                        "#E6F6FF",
                        8,
                        0,
                        0,
                        FlatS(Box(-30, -70, 60, 110, 0), "#7BE04A")
                            + FlatS(Oval(-6, -50, 6), "#D2FFA0")
                            + FlatS(Oval(8, -34, 4), "#D2FFA0")
                            + StrokeS("M32 -96H12M32 -74H12M32 -52H12", 5)
                            + StrokeS("M-18 -108V-30", 5, white)
                    )
                    .Form(Box(-36, 26, 72, 12, 6), Steel, 7, 3, 0),
            Body = k =>
            {
                k.Form(Curve("148,266 200,248 254,264 264,300 252,334 256,366! 150,368! 154,336 140,304"), dress, 9, 9, 4);
                k.Form(Curve("172,290! 236,288! 238,366! 168,368!"), white, 8, 6, 0);
                k.Form(Curve("146,340! 258,336! 258,354! 148,358!"), white, 7, 4, 0);
                k.Form(Curve("156,260! 200,252! 246,260! 236,282! 202,270! 168,286!"), white, 7, 4, 0).Form(Heart(204, 314, 1), Red, 5, 3, 0);
            },
            Head = k =>
                k.Skull(
                    "206,56 268,74 304,124 302,180 280,218 248,254 186,272 126,254 98,214 92,168 92,126 114,86 152,62",
                    skin,
                    FlatS(Oval(106, 216, 17, 11), "#FF7FA0", .55) + FlatS(Oval(272, 210, 17, 11), "#FF7FA0", .55)
                ),
            Hair = k =>
            {
                k.Form(Curve("72,190! 66,120 96,58 160,24 236,22 300,62 326,120 322,196! 296,168 290,120! 256,106 226,76! 190,118 112,120! 102,150"), hair, 9, 9, 5)
                    .Stroke("M226 76Q262 84 284 106M226 76Q190 74 160 92", 5, Dark(hair));
                k.Form(Curve("122,60! 108,-6! 200,-22 296,-10! 286,56! 206,40"), white, 9, 9, 0).Form(Heart(204, 12, 1.35), Red, 7, 4, 3);
            },
            Eyes = k =>
            {
                Stare(k, skin, -6, 4, .5, 2, size: .95);
                k.Stroke("M104 152L92 140M112 142L104 128M252 136L266 122M260 148L278 138", 8);
            },
            Mouth = k =>
                k.Nose()
                    .Form(
                        Curve("140,226 168,222 214,214 218,226 200,246 174,252 150,244"),
                        Mouth,
                        8,
                        0,
                        0,
                        FlatS(Box(156, 214, 15, 18, 4), Bone) + FlatS(Box(190, 212, 15, 16, 4), Bone) + FlatS(Oval(182, 252, 22, 10), "#E4486A")
                    ),
        };
    }

    static string Heart(double x, double y, double s) =>
        Curve(
            string.Join(
                " ",
                new[] { "0,-8!", "12,-18", "22,-8", "14,8", "0,20!", "-14,8", "-22,-8", "-12,-18" }.Select(p =>
                {
                    var v = p.TrimEnd('!').Split(',');
                    return FormattableString.Invariant($"{x + double.Parse(v[0]) * s:0.#},{y + double.Parse(v[1]) * s:0.#}") + (p.EndsWith('!') ? "!" : "");
                })
            )
        );

    static Walker Soldier()
    {
        const string skin = "#93B84E";
        const string cloth = "#7E8F4A";
        const string camo = "#566A36";
        const string sand = "#B5A868";
        string Spots(params (double X, double Y, double R)[] spots) => string.Concat(spots.Select((p, i) => FlatS(Oval(p.X, p.Y, p.R * 1.5, p.R), i % 3 == 2 ? sand : camo)));
        return new("e09x")
        {
            Skin = skin,
            Top = cloth,
            LongSleeves = true,
            Trousers = cloth,
            Shoe = "#4A3C44",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.1,
            Leg = 1.05,
            Wide = 5,
            Lean = -13,
            Hip = k => k.Form(Curve("142,334! 262,334! 268,376 240,398 204,386 170,402 138,384"), cloth, 9, 7, 0, Spots((160, 372, 11), (220, 366, 9), (250, 384, 10))),
            Tool = k =>
                k.Form(Curve("-3,-214! 8,-262! 14,-210! 12,-190! -3,-190!"), "#E6EEFA", 7, 4, 0)
                    .Form(Box(-7, -196, 15, 100, 5), "#5A5870", 8, 4, 2)
                    .Form(Curve("-13,-112! 14,-112! 18,20! 30,84! -10,92! -16,20!"), Wood, 8, 7, 3)
                    .Form(Box(-16, -70, 33, 16, 5), "#5A5870", 7, 3, 0)
                    .Form(Curve("14,-16! 40,-6! 36,8! 16,8!"), "#5A5870", 7, 3, 0),
            Body = k =>
            {
                k.Form(Curve("132,268 200,246 268,266 282,306 274,372! 142,374! 124,320"), cloth, 9, 10, 0, Spots((150, 300, 12), (250, 292, 13), (186, 330, 10), (254, 344, 11), (150, 352, 9)));
                k.Stroke("M156 262L250 356", 20).Stroke("M156 262L250 356", 10, "#8A5A3C");
                k.Form(Curve("136,346! 278,342! 278,366! 138,370!"), "#8A5A3C", 8, 5, 0)
                    .Form(Box(194, 340, 28, 30, 5), Gold, 7, 4, 2)
                    .Form(Box(142, 336, 32, 36, 6), sand, 7, 4, 2)
                    .Form(Box(238, 334, 32, 36, 6), sand, 7, 4, 2);
            },
            Head = k =>
                k.Skull(
                    Square,
                    skin,
                    FlatS("M84 206L128 200L126 214L84 222ZM262 196L310 188L312 204L264 210Z", "#3E4A2E", .75)
                        + FlatS("M88 230L120 224L120 236L90 242ZM270 218L306 212L306 226L270 230Z", "#3E4A2E", .75)
                ),
            Hair = k =>
            { // helmet with net and leaves
                k.Form(Curve("92,44! 60,20! 88,6! 84,-18! 118,-2! 142,-38! 160,-4! 190,-26! 200,10!") + Curve("214,12! 236,-30! 256,-6! 296,-26! 292,8! 326,8! 306,48!"), "#6FAE3C", 17, 7, 4, "", true);
                k.Form(
                    Curve("72,132! 78,58 142,12 206,6 276,18 324,66 332,130! 200,110!"),
                    cloth,
                    10,
                    12,
                    6,
                    Spots((130, 62, 15), (214, 36, 14), (172, 92, 12), (280, 72, 16), (236, 90, 10), (100, 104, 9))
                );
                k.Form(Curve("60,128 76,112 200,98 324,110 344,126 328,142 200,124 76,146"), cloth, 9, 6, 3);
                k.Form(Curve("246,54! 232,10! 262,26! 288,4! 284,40! 308,56! 274,66!"), "#8FD04A", 8, 5, 3);
            },
            Eyes = k => Stare(k, skin, -7, 4, .22, 16, "#FFE9A0"),
            Mouth = k =>
            {
                Grit(k);
                k.Stroke("M232 236L268 254", 18).Stroke("M236 238L266 253", 8, "#D8A060").Form(Oval(270, 255, 8), "#FF8A2A", 5, 0, 0);
            },
        };
    }

    static Walker DrumMajor()
    {
        const string skin = "#A8CF66";
        const string coat = "#E8443F";
        const string white = "#FFF8EC";
        const string hat = "#3A56B8";
        void Stick(Ink k) => k.Form(Box(-6, -118, 12, 146, 6), "#E8B878", 7, 4, 2).Form(Oval(0, -124, 19, 22), white, 8, 6, 0);
        return new("e10x")
        {
            Skin = skin,
            Top = coat,
            LongSleeves = true,
            Trousers = white,
            Shoe = "#3E3050",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.1,
            Leg = 1.05,
            Wide = 8,
            Lean = -24,
            LeftLean = 20,
            RightHand = white,
            LeftHand = white,
            Tool = Stick,
            LeftTool = Stick,
            RightShoulder = k => Epaulette(k, 142, 276),
            LeftShoulder = k => Epaulette(k, 268, 276),
            Body = k =>
                k.Form(Curve("130,268 200,246 272,266 286,306 278,374! 140,376! 120,320"), coat, 9, 10, 4)
                    .Stroke("M160 274L250 262M158 292L254 284", 14)
                    .Stroke("M160 274L250 262M158 292L254 284", 6, Gold),
            OverBody =
            {
                new(
                    "Drum",
                    200,
                    300,
                    "Body",
                    k =>
                        k.Form(Oval(200, 346, 78, 72), hat, 10, 0, 0)
                            .Stroke(Oval(200, 346, 70, 64), 7, Gold)
                            .Form(Oval(196, 344, 58, 54), white, 8, 8, 0)
                            .Form(Curve("196,316 222,326 224,350 212,362! 210,374! 182,374! 180,362! 168,350 170,326"), "#4A3C60", 1, 0, 0)
                            .Flat(Oval(183, 346, 8, 9), white)
                            .Flat(Oval(208, 346, 8, 9), white)
                            .Flat("M196 354L201 364H191Z", white)
                ),
            },
            Head = k =>
                k.Skull(Round, skin, FlatS(Oval(110, 222, 16, 10), "#E88A8A", .5) + FlatS(Oval(266, 216, 16, 10), "#E88A8A", .5))
                    .Stroke("M98 104Q98 220 184 272M298 110Q300 216 184 272", 14)
                    .Stroke("M98 104Q98 220 184 272M298 110Q300 216 184 272", 6, Gold),
            Hair = k =>
            {
                k.Form(Curve("170,2! 150,-24 174,-48 212,-50 242,-34 238,-8 228,4!"), white, 9, 8, 0).Stroke("M184 -30Q196 -18 196 -4M224 -32Q212 -18 212 -4", 5, "#C9C2D8");
                k.Form(Curve("98,112! 88,8! 200,-10 314,2! 302,104! 200,92"), hat, 10, 12, 6);
                k.Form(Curve("84,6 100,-8 200,-20 304,-12 320,0 306,16 200,10 98,24"), Gold, 8, 5, 3);
                k.Stroke("M98 40Q150 74 200 62Q260 74 306 34", 15).Stroke("M98 40Q150 74 200 62Q260 74 306 34", 7, white);
                k.Form(Curve("182,26! 200,40! 218,26! 232,60! 200,86! 168,60!"), Gold, 8, 5, 3).Form(Oval(200, 56, 9), coat, 5, 0, 0);
                k.Form(Curve("84,124 92,102 200,88 300,96 314,114 250,108 200,112 140,120"), "#2B2548", 9, 4, 2);
            },
            Eyes = k => Stare(k, skin, 2, -5, 1.4, 0),
            Mouth = k =>
                k.Nose()
                    .Form(
                        Curve("118,222 170,216 240,206 240,238 214,262 170,266 128,252"),
                        Mouth,
                        8,
                        0,
                        0,
                        FlatS(Oval(184, 272, 40, 22), Tongue) + FlatS(Curve("110,214! 246,200! 246,222! 180,232 112,236!"), Bone) + StrokeS("M146 206V240M172 206V240M200 206V240M222 200V240", 5)
                    ),
        };
    }

    static void Epaulette(Ink k, double x, double y) =>
        k.Form(
            Curve(
                FormattableString.Invariant(
                    $"{x - 30},{y - 4} {x - 18},{y - 22} {x + 14},{y - 22} {x + 30},{y - 6} {x + 30},{y + 12}! {x + 20},{y + 6}! {x + 12},{y + 17}! {x},{y + 8}! {x - 12},{y + 18}! {x - 20},{y + 8}! {x - 32},{y + 14}!"
                )
            ),
            Gold,
            8,
            5,
            3
        );

    static Walker Diver()
    {
        const string skin = "#8FD8A0";
        const string brass = "#F0B040";
        const string suit = "#3F8FA0";
        const string lead = "#6A6C8C";
        return new("e11x")
        {
            Skin = skin,
            Top = suit,
            LongSleeves = true,
            Trousers = suit,
            Shoe = lead,
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            RightHand = "#C8794A",
            LeftHand = "#C8794A",
            Arm = 1.22,
            Leg = 1.15,
            Wide = 9,
            Lean = -10,
            Hip = k => k.Form(Curve("136,334! 268,334! 274,378 244,400 204,388 166,404 130,386"), suit, 9, 7, 0),
            Tool = k =>
            {
                k.Stroke(Oval(0, -196, 19), 22).Stroke(Oval(0, -196, 19), 10, lead);
                k.Form(Curve("-10,-176! 10,-176! 12,62! 64,26! 50,12! 98,-10! 96,44! 84,34! 40,84 0,100 -40,84 -84,34! -96,44! -98,-10! -50,12! -64,26! -12,62!"), lead, 9, 6, 4)
                    .Form(Box(-50, -160, 100, 20, 10), lead, 8, 5, 3);
            },
            Body = k =>
            {
                k.Form(Curve("122,272 200,246 280,270 298,312 288,374! 122,376! 108,318"), suit, 9, 11, 4).Stroke("M204 300V372", 6, Dark(suit));
                k.Form(Curve("112,282 130,256 200,246 272,254 292,280 270,306 204,318 134,308"), brass, 9, 9, 4);
                foreach (var (x, y) in new[] { (136, 288), (170, 298), (206, 301), (242, 297), (270, 284) })
                    k.Form(Oval(x, y, 6), Lit(brass), 5, 0, 0);
                k.Form(Curve("120,346! 290,342! 290,364! 122,368!"), "#8A5A3C", 8, 4, 0).Form(Box(142, 338, 30, 34, 5), lead, 7, 5, 3).Form(Box(232, 334, 30, 34, 5), lead, 7, 5, 3);
            },
            Head = k =>
            {
                k.Form(Curve("288,120! 336,112! 350,140 352,184 338,214! 290,208!"), brass, 9, 7, 3).Form(Curve("330,116 350,116 360,160 354,210 334,212"), "#BFEFFF", 8, 5, 0);
                k.Form(Curve("196,36 262,44 312,90 330,160 314,226 270,268 196,282 122,270 72,226 56,164 72,96 126,46"), brass, 10, 18, 7);
                k.Form(Oval(180, 182, 112, 92), Lit(brass), 10, 8, 0).Form(Oval(180, 182, 92, 74), skin, 8, 0, 0, FlatS(Curve("60,100! 300,100! 300,140! 240,128 180,138 120,128 60,138!"), "#BFEFFF"));
                foreach (double a in new[] { .25, 1.0, 1.8, 2.6, 3.4, 4.2, 5.0, 5.75 })
                    k.Flat(Oval(180 + 102 * Math.Cos(a), 182 + 83 * Math.Sin(a), 6), Line);
            },
            Hair = k =>
            { // air hose and seaweed
                k.Stroke("M222 30Q250 -26 306 -10Q350 8 358 58", 29)
                    .Stroke("M222 30Q250 -26 306 -10Q350 8 358 57", 15, "#E4604A")
                    .Form(Oval(358, 62, 15, 9), Line, 0, 0, 0)
                    .Stroke("M286 -16L288 0M320 0L310 12M342 24L328 30", 5);
                k.Form(Curve("166,52! 168,12! 240,10! 244,52!"), brass, 9, 7, 3);
                k.Form(Curve("84,74 112,40 160,28 196,40 190,66! 172,62! 166,92 150,100 146,72! 130,76! 128,124 108,134 106,90! 92,98! 90,156 70,164 62,120"), "#4FA850", 9, 6, 4);
            },
            Eyes = k => Stare(k, skin, -4, 5, .45, -6, size: .84),
            Mouth = k => k.Form(Curve("138,222 180,216 220,212 216,230 180,242 148,238"), Mouth, 7, 0, 0, FlatS(Box(154, 212, 14, 16, 4), Bone) + FlatS(Box(192, 208, 15, 16, 4), Bone)),
            OverFace =
            {
                new(
                    "Glass",
                    180,
                    182,
                    "Head",
                    k =>
                        k.Flat(Oval(180, 182, 88, 70), "#6FD8F5", .2)
                            .Stroke("M104 172Q110 138 140 124", 11, "#FFFFFF", .85)
                            .Stroke("M102 194V196", 11, "#FFFFFF", .85)
                            .Stroke(Oval(246, 212, 7) + Oval(236, 134, 5), 4, "#FFFFFF", .9)
                ),
            },
        };
    }

    static Walker Lumberjack()
    {
        const string skin = "#9DC552";
        const string shirt = "#DE4540";
        const string beard = "#C4622E";
        const string cap = "#2F7F6A";
        const string jeans = "#4C68A8";
        const string plaid = "M100 278H310M100 312H310M100 346H310M130 240V390M166 240V390M202 240V390M238 240V390M274 240V390";
        return new("e12x")
        {
            Skin = skin,
            Top = shirt,
            LongSleeves = true,
            Fore = skin,
            Trousers = jeans,
            Shoe = "#7A4A34",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.36,
            Leg = 1.16,
            Wide = 10,
            Skull = .95,
            Lean = -7,
            Hip = k => k.Form(Curve("132,334! 272,334! 278,378 244,400 204,388 166,404 126,386"), jeans, 9, 7, 0),
            Tool = k =>
                k.Form(Curve("-11,-168! 11,-168! 9,-20 16,80! -10,86! -8,-20"), "#E0A860", 8, 4, 2)
                    .Form(
                        Curve("-14,-164! 20,-168! 26,-104! -14,-104! -44,-92 -74,-66! -92,-108 -86,-170 -64,-206! -42,-176"),
                        "#E4483F",
                        9,
                        8,
                        4,
                        FlatS(Curve("-110,-220! -62,-210! -72,-136 -66,-60! -110,-50!"), "#EAF0FB")
                    ),
            Body = k =>
            {
                k.Form(
                    Curve(Heavy),
                    shirt,
                    9,
                    0,
                    0,
                    StrokeS(plaid, 13, Dark(shirt)) + StrokeS(plaid, 3, "#FFC27A") + FlatS(Curve("300,270! 310,400! 120,400! 120,376! 270,366 286,320"), "#5A1838", .35)
                );
                k.Stroke("M152 262Q140 320 148 374M250 262Q266 320 258 370", 18).Stroke("M152 262Q140 320 148 374M250 262Q266 320 258 370", 9, "#8A5A3C");
            },
            Head = k =>
                k.Skull(Wide, skin, "", 8)
                    .Form(
                        Curve(
                            "74,178! 96,204 130,206 170,204 220,202 270,196 324,170! 336,226 318,262! 308,258! 296,298! 272,284! 250,326! 222,304! 196,338! 174,306! 144,328! 132,292! 104,300! 102,266! 80,260! 68,222"
                        ),
                        beard,
                        10,
                        10,
                        5
                    )
                    .Stroke("M130 282L138 264M196 312L194 290M250 296L240 276", 6, Dark(beard)),
            Hair = k =>
            {
                k.Form(
                    Curve("86,112! 84,40 140,-2 206,-8 272,0 318,46 318,106! 200,92"),
                    cap,
                    10,
                    12,
                    5,
                    StrokeS("M140 0Q118 50 124 110M180 -10Q164 50 168 110M222 -10Q222 50 216 110M266 0Q276 50 264 110", 6, Dark(cap))
                );
                k.Form(
                    Curve("70,124 64,88 84,74 200,60 318,70 340,82 336,118 320,128 200,106 88,134"),
                    Lit(cap),
                    10,
                    9,
                    0,
                    StrokeS("M104 70V140M140 60V140M176 56V140M212 50V140M248 56V140M284 60V140", 6, cap)
                );
                k.Form(Oval(206, -14, 26, 23), "#FFF1D4", 9, 7, 0);
            },
            Eyes = k =>
            {
                Stare(k, skin, -6, 5, .45, 10, size: .92);
                k.Stroke("M98 134Q130 126 162 144M190 142Q226 118 264 126", 17).Stroke("M100 134Q130 127 160 143M192 141Q226 119 262 126", 6, beard);
            },
            Mouth = k => k.Form(Curve("134,232 180,226 228,220 222,244 182,254 146,250"), Mouth, 7, 0, 0, FlatS(Box(152, 222, 16, 17, 4), Bone) + FlatS(Box(196, 216, 16, 17, 4), Bone)),
            OverFace =
            {
                new(
                    "Moustache",
                    172,
                    212,
                    "Head",
                    k =>
                        k.Form(Curve("172,198! 204,196 246,206 268,226! 236,234 196,222 172,216! 148,228 108,240 84,230! 104,208 140,200"), Lit(beard), 8, 5, 0)
                            .Form(Oval(170, 198, 19, 15), skin, 8, 5, 2)
                ),
            },
        };
    }

    static Walker Policeman()
    {
        const string visor = "64,124 78,108 200,92 318,106 326,126 316,186 250,208 170,216 92,212 70,186";
        const string shield = "18,250! 92,238 168,250! 172,336 164,428! 92,442 22,428! 12,336";
        const string skin = "#A2D149";
        const string navy = "#4F74C4";
        const string vest = "#3F4C80";
        const string helm = "#2F4FA0";
        return new("e13x")
        {
            Skin = skin,
            Top = navy,
            LongSleeves = true,
            Trousers = vest,
            Shoe = "#3A3350",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            RightHand = "#4A4668",
            LeftHand = "#4A4668",
            Arm = 1.2,
            Leg = 1.16,
            Wide = 8,
            LeftLean = 24,
            Hip = k => k.Form(Curve("136,334! 268,334! 274,378 244,400 204,388 166,404 130,386"), vest, 9, 7, 0),
            LeftTool = k => k.Form(Box(-11, -138, 22, 180, 11), "#4A4668", 8, 5, 3).Form(Box(-14, -32, 28, 12, 5), "#8A86A8", 6, 0, 0),
            LeftShoulder = k => k.Form(Curve("236,272 252,250 284,252 306,274 304,296 268,292 238,300"), vest, 9, 7, 4),
            Body = k =>
            {
                k.Form(Curve("122,272 200,246 280,270 298,312 288,374! 122,376! 108,318"), navy, 9, 10, 4);
                k.Form(Curve("140,262! 262,260! 280,300 274,362! 136,366! 128,304"), vest, 9, 9, 4)
                    .Stroke("M150 330H270", 6, Lit(vest))
                    .Form(Curve("228,280! 246,274! 262,282! 258,304 245,314! 231,304"), Gold, 7, 4, 2);
            },
            Head = k => k.Skull(Square, skin),
            Hair = k =>
            {
                k.Form(Curve("290,120! 326,116! 336,190 316,232! 292,226! 300,180"), helm, 9, 7, 3);
                k.Form(Curve("70,128! 74,52 142,2 210,-2 282,8 330,60 338,140! 310,132 200,110!"), helm, 10, 13, 6, FlatS(Curve("168,-10! 236,-10! 232,120! 176,120!"), "#F4F7FF"));
                k.Form(Oval(206, 54, 22), Gold, 7, 4, 2);
            },
            Eyes = k => Stare(k, skin, -6, 5, .28, 18),
            Mouth = Grit,
            OverFace =
            {
                new(
                    "Visor",
                    204,
                    120,
                    "Head",
                    k =>
                        k.Flat(Curve(visor), "#9FE4FF", .38)
                            .Flat(Curve("104,116! 150,108! 112,214! 84,206!"), "#FFFFFF", .5)
                            .Flat(Curve("166,106! 182,104! 146,218! 130,217!"), "#FFFFFF", .5)
                            .Stroke(Curve(visor), 9)
                ),
            },
            Front =
            {
                new(
                    "Shield",
                    92,
                    336,
                    "Body",
                    k =>
                        k.Flat(Curve(shield), "#BDEBFF", .5)
                            .Flat("M36 254L80 248L26 386L16 354Z", "#FFFFFF", .55)
                            .Flat("M98 246L118 246L36 428L24 424Z", "#FFFFFF", .55)
                            .Form(Curve("14,306! 92,296 171,306! 171,352! 92,362 13,352!"), "#2F4FA0", 8, 6, 3)
                            .Form(Curve("92,302! 100,319! 118,321! 105,334! 109,353! 92,343! 75,353! 79,334! 66,321! 84,319!"), Gold, 6, 3, 2)
                            .Stroke("M166 402L142 394L134 410M142 394L130 378M26 276L44 282L50 270", 5)
                            .Stroke(Curve(shield), 17)
                            .Stroke(Curve(shield), 7, "#E6EEFA")
                ),
            },
        };
    }

    static Walker Sumo()
    {
        const string skin = "#B7D65E";
        const string belt = "#E4483F";
        const string hair = "#3A2E58";
        return new("e14x")
        {
            Skin = skin,
            BareArms = true,
            Trousers = belt,
            Legs = skin,
            Right = Walker.Feet.Bare,
            Left = Walker.Feet.Bare,
            Arm = 1.55,
            Leg = 1.42,
            Palm = 1.2,
            Wide = 14,
            Skull = .94,
            Hip = k => k.Form(Curve("112,330! 294,330! 300,380 264,404 238,396! 240,438! 206,430! 170,440! 170,398! 144,408 104,384"), belt, 9, 8, 0, StrokeS("M170 424H240", 5, Gold)),
            Body = k =>
            {
                k.Form(
                    Curve("104,262 200,238 300,260 344,318 338,366 276,396 200,402 130,398 64,370 54,320"),
                    skin,
                    10,
                    16,
                    6,
                    FlatS(Curve("30,332! 130,362 200,366 270,360 370,326! 370,430! 40,430!"), belt)
                        + FlatS(Curve("60,386 200,408 340,380 340,430! 60,430!"), Dark(belt))
                        + StrokeS("M30 330Q200 396 370 324", 8)
                        + StrokeS("M40 352Q200 416 360 346", 5, Dark(belt))
                );
                k.Form(Curve("176,366! 232,364! 234,394 204,400 174,396"), Gold, 8, 6, 3).Form(Oval(204, 382, 9), belt, 5, 0, 0);
                k.Stroke("M116 304Q146 322 178 306M222 306Q254 322 288 302", 7, Dark(skin))
                    .Flat(Oval(146, 296, 7, 6), Deep(skin))
                    .Flat(Oval(256, 294, 7, 6), Deep(skin))
                    .Stroke("M194 334Q201 341 208 334", 7);
                k.Raw("<g transform=\"rotate(-20 106 316)\">").Form(Box(84, 308, 44, 17, 8), "#F2C79A", 6, 3, 0).End();
            },
            Head = k =>
                k.Skull(
                    "204,82 264,90 302,130 318,192 302,246 246,274 162,274 104,250 80,200 92,132 142,92",
                    skin,
                    FlatS(Oval(98, 220, 18, 13), "#E88A8A", .55) + FlatS(Oval(276, 214, 19, 13), "#E88A8A", .55) + StrokeS("M136 264Q194 280 256 262", 6, Dark(skin)),
                    -2
                ),
            Hair = k =>
            {
                k.Form(Curve("180,66! 162,36 176,8 214,2 250,16 252,38 226,44! 232,70!"), hair, 9, 6, 4).Form(Box(178, 50, 54, 17, 8), "#FFFFFF", 7, 4, 0);
                k.Form(Curve("84,166! 84,110 136,68 206,62 276,74 312,124 312,170! 292,140 264,118! 204,106 140,120! 106,140"), hair, 10, 8, 5);
            },
            Eyes = k =>
            {
                Stare(k, skin, -4, 4, .3, 16, size: .8);
                k.Stroke("M104 142L156 154M192 152L256 134", 12);
            },
            Mouth = k => k.Nose().Form(Curve("132,236 176,222 224,226 232,242 180,240 142,250"), Mouth, 8, 0, 0).Stroke("M126 240L120 250M236 236L244 246", 6),
        };
    }

    static Walker Biker()
    {
        const string skin = "#A5BE62";
        const string leather = "#443A5C";
        const string blond = "#F5C04A";
        const string red = "#D8403F";
        return new("e15x")
        {
            Skin = skin,
            BareArms = true,
            Top = leather,
            Trousers = "#4F6FA8",
            Shoe = "#3A3048",
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            Arm = 1.42,
            Leg = 1.2,
            Wide = 10,
            Skull = .92,
            Size = 1.03,
            Lean = -14,
            RightHand = leather,
            Hip = k => k.Form(Curve("130,334! 274,334! 280,378 244,400 204,388 166,404 124,386"), "#4F6FA8", 9, 7, 0),
            Tool = k =>
                k.Form(Curve("-13,60! -16,-112! -46,-134 -52,-172 -34,-196! -20,-190! -18,-160! 0,-148! 18,-160! 20,-190! 34,-196! 52,-172 46,-134 16,-112! 13,60! 0,72"), Steel, 9, 8, 4)
                    .Stroke("M0 -96V-40", 7, Dark(Steel)),
            Behind = { new("Cape", 204, 270, "Body", k => k.Form(Curve("120,262! 290,262! 330,330 350,418! 316,410! 288,430! 204,420 116,434! 88,414! 56,424! 80,330"), red, 9, 12, 5)) },
            LeftShoulder = k => k.Stroke("M282 290Q296 282 300 298Q288 306 280 298", 5, "#4A6A9A"),
            Body = k =>
            {
                k.Form(Curve(Heavy), skin, 9, 10, 4, StrokeS("M160 330Q200 344 246 328", 6, Dark(skin)));
                k.Form(Curve("118,274! 176,252! 190,300 186,380! 108,382! 98,320"), leather, 9, 9, 4).Form(Curve("226,252! 284,270! 306,316 300,378! 220,380! 214,300"), leather, 9, 9, 4);
                k.Form(Curve("112,358! 298,354! 300,380! 112,384!"), "#2F2844", 8, 4, 0)
                    .Form(Curve("200,346 224,352 226,374 214,380! 212,390! 190,390! 188,380! 176,374 178,354"), Steel, 7, 5, 2)
                    .Flat(Oval(191, 368, 6, 7), Line)
                    .Flat(Oval(211, 368, 6, 7), Line);
                k.Form(Curve("98,286 110,252 200,238 290,250 308,282 294,312 262,306 238,330 204,316 170,332 142,308 112,316"), "#FFFDF4", 9, 9, 0);
                foreach (var (x, y) in new[] { (128, 284), (158, 300), (196, 296), (238, 302), (272, 284) })
                    k.Flat(Oval(x, y, 5, 8), Line);
            },
            Head = k => k.Skull(Square, skin, FlatS(Curve("78,196! 108,206 118,250 150,280! 80,280!") + Curve("312,176! 284,196 276,240 250,280! 320,280!"), blond)),
            Hair = k =>
            {
                k.Form(
                    Curve("78,128! 84,72 146,44 210,42 276,52 316,90 318,128! 260,112 200,108 130,118"),
                    red,
                    10,
                    8,
                    4,
                    FlatS(Oval(112, 104, 7), Bone) + FlatS(Oval(150, 98, 7), Bone) + FlatS(Oval(250, 96, 7), Bone) + FlatS(Oval(292, 106, 7), Bone)
                );
                k.Form(Curve("92,84! 66,0! 124,32! 146,-28! 190,18! 214,-40! 238,18! 284,-26! 296,32! 346,6! 314,86! 204,66"), Gold, 10, 11, 5).Stroke("M96 68Q204 44 312 68", 5, Dark(Gold));
                k.Form(Oval(204, 36, 14, 16), red, 7, 5, 3).Form(Oval(136, 44, 9, 11), "#5CD0F0", 6, 0, 0).Form(Oval(270, 44, 9, 11), "#5CD0F0", 6, 0, 0);
            },
            Eyes = k => k.Stroke("M96 138L160 148M194 146L272 128", 14, "#B97F2A"),
            OverFace =
            {
                new(
                    "Glasses",
                    180,
                    165,
                    "Head",
                    k =>
                        k.Form(
                            Curve("84,140! 168,146! 176,154! 188,146! 286,132! 316,134! 316,148! 284,156! 274,192 230,210 196,196 184,168! 172,168! 160,196 124,208 96,190 90,164!"),
                            "#2B2540",
                            9,
                            0,
                            0,
                            FlatS("M104 140L128 140L104 200L84 200ZM214 134L246 134L212 214L182 214Z", "#7A78B8")
                                + FlatS("M138 140L146 140L120 204L110 204ZM258 132L266 132L234 214L224 214Z", "#7A78B8")
                        )
                ),
                new(
                    "Moustache",
                    176,
                    216,
                    "Head",
                    k => k.Form(Curve("168,208! 206,206 246,212 256,246 252,282! 226,276! 228,244 200,228 168,226! 140,232 130,250 136,284! 108,284! 100,248 110,220 138,210"), blond, 9, 7, 4)
                ),
            },
            Mouth = k => k.Form(Curve("134,238 176,230 224,224 220,248 180,258 146,254"), Bone, 7, 3, 0, StrokeS("M130 246Q180 246 230 236M160 226V262M182 226V262M204 220V262", 5)),
        };
    }

    static Walker Imp()
    {
        const string skin = "#E8607A";
        const string horn = "#FFE9B8";
        return new("e16x")
        {
            Size = .7,
            Skin = skin,
            BareArms = true,
            Trousers = "#7A4FA0",
            Legs = skin,
            Right = Walker.Feet.Bare,
            Left = Walker.Feet.Bare,
            Arm = .85,
            Leg = .85,
            Lean = -24,
            Behind =
            {
                new(
                    "Tail",
                    230,
                    372,
                    "Hip",
                    k =>
                        k.Stroke("M230 372Q310 440 392 404Q444 376 428 322", 27)
                            .Stroke("M230 372Q310 440 392 404Q444 376 428 322", 12, skin)
                            .Form(Curve("394,338! 418,262! 468,322! 430,318!"), skin, 10, 7, 4)
                ),
            },
            Hip = k => k.Form(Curve("150,334! 256,334! 268,392! 244,384! 226,408! 204,388! 184,412! 166,390! 140,400!"), "#7A4FA0", 9, 7, 0),
            Tool = k =>
                k.Form(Box(-9, -130, 18, 200, 6), "#9A6AA8", 8, 4, 2)
                    .Form(Curve("-52,-226! -34,-166 -13,-152! -13,-196! 0,-246! 13,-196! 13,-152! 34,-166 52,-226! 68,-160 40,-120 0,-112 -40,-120 -68,-160"), "#DCE4F6", 9, 7, 3),
            Body = k => k.Form(Curve("144,268 200,248 258,266 270,310 262,350 204,374 146,354 132,312"), skin, 9, 10, 4, FlatS(Oval(194, 326, 42, 38), Lit(skin))),
            Head = k =>
            {
                k.Form(Curve("290,136! 350,92 404,84! 396,140 356,180 300,196!"), skin, 9, 7, 4, FlatS(Curve("310,150! 350,116 386,104! 372,142 340,164"), Dark(skin)))
                    .Form(Curve("100,142! 48,104 6,98! 14,146 50,182 96,194!"), skin, 9, 5, 4, FlatS(Curve("90,154! 52,126 22,116! 34,146 60,166"), Dark(skin)));
                k.Form(Curve("200,62 266,72 310,120 316,176 280,228 238,254 186,274 138,256 92,226 74,174 86,116 134,72"), skin, 10, 16, 6);
            },
            Hair = k =>
            {
                k.Form(Curve("112,110! 74,70 72,20 106,-16! 106,24 132,48 160,72!"), horn, 9, 8, 3)
                    .Stroke("M86 66L112 46M98 88L128 64", 6, Dark(horn))
                    .Form(Curve("244,70! 272,46 296,20 290,-20! 330,14 334,66 296,108!"), horn, 9, 8, 3)
                    .Stroke("M286 42L318 56M268 60L306 82", 6, Dark(horn));
                k.Form(Curve("176,76! 186,32! 204,50! 226,22! 228,76!"), "#5A2E68", 9, 5, 3);
            },
            Eyes = k => Stare(k, skin, -5, 6, .34, 22, "#FFE04A"),
            Mouth = k =>
                k.Stroke("M164 200L160 206M176 199L179 205", 6)
                    .Form(
                        Curve("98,208! 140,226 190,226 250,216 282,194! 272,236 226,260 170,262 120,246"),
                        Mouth,
                        8,
                        0,
                        0,
                        FlatS(Curve("90,200! 120,216! 128,238! 140,222! 156,226! 164,246! 176,228! 200,226! 210,246! 222,222! 240,218! 252,236! 262,206! 290,190! 280,180! 90,190!"), Bone)
                            + FlatS(Oval(190, 268, 40, 18), Tongue)
                    ),
        };
    }

    static Walker Ironclad()
    {
        const string iron = "#8E97B8";
        const string deep = "#666D92";
        const string rust = "#B8653C";
        const string plume = "#8A4FC0";
        const string glow = "#B8FF5A";
        string Rust(params (double X, double Y, double R)[] spots) => string.Concat(spots.Select(p => FlatS(Oval(p.X, p.Y, p.R * 1.4, p.R), rust, .8)));
        return new("e17x")
        {
            Skin = deep,
            Top = deep,
            LongSleeves = true,
            Trousers = deep,
            Shoe = iron,
            Right = Walker.Feet.Boot,
            Left = Walker.Feet.Boot,
            RightHand = iron,
            LeftHand = iron,
            Arm = 1.4,
            Leg = 1.25,
            Wide = 7,
            Skull = .94,
            Size = 1.05,
            Lean = -12,
            Palm = 1.08,
            Hip = k => k.Form(Curve("126,334! 278,334! 290,392! 252,404! 204,392! 158,408! 116,396!"), iron, 9, 8, 3, StrokeS("M166 330L150 410M204 330V410M242 330L262 410", 6)),
            Tool = k =>
                k.Form(Curve("-25,-62! -30,-210! 0,-262! 30,-210! 27,-150! 14,-140! 27,-126! 25,-62!"), "#C9D2E8", 9, 9, 4, Rust((-16, -190, 8), (10, -90, 9)))
                    .Stroke("M0 -206V-80", 6, Dark("#C9D2E8"))
                    .Form(Box(-54, -66, 108, 24, 10), rust, 9, 6, 3)
                    .Form(Box(-10, -44, 20, 92, 6), "#5E4058", 8, 4, 2)
                    .Form(Oval(0, 52, 16), rust, 8, 5, 3),
            RightShoulder = k => k.Form(Curve("98,286 108,250 146,240 174,262 176,300 136,304"), iron, 9, 9, 4, Rust((124, 272, 8))),
            LeftShoulder = k =>
                k.Form(Curve("232,300 230,262 262,238 304,248 324,284 312,308 270,302"), iron, 9, 10, 5, Rust((296, 286, 9))).Form(Curve("262,246! 276,206! 294,250!"), "#C9D2E8", 8, 5, 2),
            Body = k =>
            {
                k.Form(Curve(Heavy), iron, 9, 14, 6, Rust((140, 352, 12), (268, 300, 12))).Stroke("M202 300V372M116 340Q204 358 296 338", 7);
                k.Stroke("M236 322L276 356", 13).Stroke("M236 322L272 353", 5, "#E0A860").Form(Curve("264,340! 292,344! 300,368! 282,376! 262,362!"), "#F05A4A", 7, 4, 2);
            },
            Head = k =>
            {
                k.Form(Curve("78,96! 136,50 204,42 274,52 322,94! 330,180 316,246! 250,280 176,284 96,258! 74,180"), iron, 11, 18, 7, Rust((270, 236, 15), (110, 112, 12), (292, 216, 8)));
                k.Form(Curve("82,146! 176,160! 290,140! 292,178! 230,196! 178,190! 128,200! 84,184!"), "#241A34", 9, 0, 0);
                k.Form(Curve("164,62! 188,60! 188,156! 186,214! 178,224! 168,214! 168,156!"), Gold, 8, 5, 3);
            },
            Hair = k => k.Form(Curve("176,62! 168,14 200,-30 262,-40 318,-14! 296,-4! 340,30! 306,32! 330,70! 290,58! 240,44 206,62!"), plume, 10, 9, 5),
            Eyes = k => k.Form(Oval(130, 172, 19, 13), glow, 0, 0, 0).Flat(Oval(128, 172, 8), "#FFFFFF").Form(Oval(234, 168, 25, 15), glow, 0, 0, 0).Flat(Oval(230, 168, 10), "#FFFFFF"),
            Mouth = k =>
                k.Form(
                    Curve("104,232! 140,240 180,240 226,232 262,220! 256,250! 222,262 180,268 138,266 110,256!"),
                    "#241A34",
                    9,
                    0,
                    0,
                    StrokeS("M132 226V274M158 230V274M184 230V274M210 226V270M236 220V264", 9, "#C9D2E8")
                ),
        };
    }

    static Walker Minion()
    {
        const string bone = "#FFF0CC";
        const string soul = "#A86BFF";
        const string hollow = "#3A2450";
        return new("e31x")
        {
            Size = .76,
            Skin = bone,
            BareArms = true,
            Trousers = bone,
            Right = Walker.Feet.Bare,
            Left = Walker.Feet.Bare,
            Arm = .58,
            Leg = .5,
            Palm = .9,
            Hip = k => k.Form(Curve("156,352! 180,346 204,350 228,344 252,350! 256,376 230,386 204,376 178,390 152,378"), bone, 9, 6, 0),
            Body = k =>
            {
                k.Form(Box(190, 256, 26, 112, 10), bone, 8, 6, 0);
                k.Form(Curve("146,276 176,262 204,268 234,260 260,274 262,292 204,298 146,294"), bone, 9, 6, 3)
                    .Form(Curve("152,304 204,306 256,300 254,318 204,326 156,322"), bone, 8, 5, 2)
                    .Form(Curve("164,330 204,334 244,326 242,342 204,350 168,346"), bone, 8, 5, 2);
            },
            Head = k => k.Form(Curve("204,50 272,66 312,120 310,178 282,214 268,248! 190,262 116,250! 104,218 78,180 80,116 128,64"), bone, 10, 17, 5).Stroke("M252 74L262 98L246 108L258 128", 6),
            Hair = k => k.Form(Curve("128,84! 104,40 128,10! 144,36! 150,-26 204,-52! 196,-14 222,4! 250,-30! 272,6 300,20! 286,60 262,84! 196,62"), soul, 9, 9, 5),
            Eyes = k =>
                k.Flat(Oval(134, 170, 34, 38), hollow)
                    .Flat(Oval(226, 168, 44, 46), hollow)
                    .Flat(Oval(128, 174, 14), soul)
                    .Flat(Oval(126, 174, 7), "#FFFFFF")
                    .Flat(Oval(216, 174, 19), soul)
                    .Flat(Oval(213, 174, 9), "#FFFFFF"),
            Mouth = k =>
                k.Flat("M160 214L168 196L178 213Z", hollow)
                    .Form(Curve("116,232 180,226 254,220 256,262 228,280 176,284 130,274"), bone, 9, 7, 3, StrokeS("M100 250Q180 258 270 240M146 226V276M170 226V280M196 224V280M222 220V276", 5)),
        };
    }
}

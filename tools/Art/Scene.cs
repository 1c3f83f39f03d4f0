using System.Text.RegularExpressions;
using System.Xml.Linq;
using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>All places, in the order in which the campaign visits them, and the pictures around them.</summary>
static class Scene
{
    static readonly (string Zh, string En, Action<string> City, Action<string> Field)[] Places =
    [
        ("晨光平原", "Dawnlight Plains", Plains.City, Plains.Field), ("南瓜农庄", "Pumpkin Hollow", Pumpkins.City, Pumpkins.Field), ("海鸥港湾", "Gull Harbour", Harbour.City, Harbour.Field),
        ("荧菇森林", "Glowcap Wood", Mushrooms.City, Mushrooms.Field), ("烈日古城", "Sunscorch Ruins", Desert.City, Desert.Field), ("霜风隘口", "Frostwind Pass", Frost.City, Frost.Field),
        ("齿轮之都", "Cogwheel City", Cogs.City, Cogs.Field), ("沉没神殿", "Sunken Temple", Sunken.City, Sunken.Field), ("幽影墓园", "Gravemoor", Graves.City, Graves.Field),
        ("熔岩锻炉", "Emberforge", Forge.City, Forge.Field), ("风暴天城", "Storm Citadel", Sky.City, Sky.Field),
    ];
    public static void Draw(string dir)
    {
        for (int i = 0; i < Places.Length; i++) { Places[i].City($"{dir}city-{i + 1:00}.svg"); Places[i].Field($"{dir}field-{i + 1:00}.svg"); }
        File.WriteAllText(dir + "cities.json", "[\n" + string.Join(",\n", Places.Select((p, i) => $"  {{\"id\":{i + 1},\"zh\":\"{p.Zh}\",\"en\":\"{p.En}\"}}")) + "\n]\n");
        Arenas.Boss(dir + "field-boss.svg"); Arenas.Endless(dir + "field-endless.svg"); Arenas.Duel(dir + "field-pvp.svg");
        Castle.Draw(dir); Title.Draw(dir + "title.svg", Path.Combine(dir, "../"));
    }
}

/// <summary>1 Dawnlight Plains: the first castle, wheat and windmills under a rising sun.</summary>
static class Plains
{
    const string L = "#4A3054", Wall = "#EDE0EC", Blue = "#4C86E8", Red = "#EE5A4A", Gold = "#FFC93C", Grass = "#9CCB58";

    public static void City(string path)
    {
        var k = new Stage("a", L, 3);
        k.Fade("s", "#4AA8EE", "#FFE3B0", 1, 1, "#A9DDF2", .5).Flat("M0 0H1080V880H0Z", k.Url("s"));
        k.Rays(540, 640, 1200, "#FFFFFF", .1, 14).Halo(540, 640, 520, "#FFF3C0", .13, 5);
        k.Cloud(170, 300, 1, "#FFFFFF", "#E3E9FA").Cloud(930, 420, 1.15, "#FFFFFF", "#E9E4F4").Cloud(620, 196, .6, "#FFFFFF", null, .6).Cloud(40, 560, .8, "#FFFFFF", null, .6).Cloud(1040, 640, .7, "#FFFFFF", null, .55).Cloud(860, 178, .45, "#FFFFFF", null, .5);
        k.Stroke("M236 420q12 -12 22 0q10 -12 22 0M290 448q8 -8 15 0q7 -8 15 0M770 250q10 -10 19 0q9 -10 19 0", 5, "#5E7FA8", .7);
        // three layers of land, paler with distance
        k.Flat(Curve("-40,1100! -40,720 90,640 200,700 330,650 470,720 640,650 800,700 960,620 1120,700! 1120,1100!"), "#9CCBE0");
        k.Flat(Curve("-40,1100! -40,800 140,740 330,800 560,740 800,800 1000,730 1120,760! 1120,1100!"), "#A9DAB8");
        k.Flat(Curve("-40,1300! -40,880 160,820 420,850 700,820 920,836 1120,800! 1120,1300!"), "#C2DD78");
        k.Part("mill", () => {   // far windmill, no outline
            k.Flat(Poly("-17,0 -11,-64 11,-64 17,0"), "#FFF4DC").Flat(Poly("2,0 2,-64 11,-64 17,0"), "#DCC6C6").Flat(Sym("0,-84! 17,-62!"), "#E08468");
            k.At(0, -64, 1, () => k.Flat(Poly("-4,-4 -4,-48 10,-48 4,4 48,4 48,-10 4,-4 4,48 -10,48 -4,4 -48,-4 -48,10 -4,4"), "#B98A78")); });
        k.Put("mill", (92, 800, 1), (1000, 780, .9), (190, 780, .6));
        k.Flat(Curve("-20,960! 40,850 210,826 270,900! 120,980!"), "#FFD566").Flat(Curve("840,860! 1000,820 1100,812! 1100,950! 900,940!"), "#FFD566");
        k.Stroke("M0 924Q80 858 214 840M24 950Q110 876 250 872M80 960Q150 908 262 894M880 890Q990 842 1090 836M896 914Q990 864 1090 864M930 930Q1010 890 1090 892", 6, "#E2AA45", .8);
        k.Flat(Curve("-40,1960! -40,1010 200,950 540,980 860,950 1120,1000! 1120,1960!"), Grass);

        Castle(k);

        // the road from the gate to the viewer
        Scenery.Road(k, "#7FAE45", "#EFD7A0", "#E2C388", "#D2AE74", "#F8E6BC");
        k.Part("tree", () => Scenery.Tree(k, "#7FC250")); k.Part("bush", () => Scenery.Bush(k, "#8ED058")); k.Part("tuft", () => Scenery.Tuft(k, "#78AE42"));
        k.Part("flower", () => k.Flat(Oval(-6, 0, 5) + Oval(6, 0, 5) + Oval(0, -6, 5) + Oval(0, 6, 5), "#FFFFFF").Flat(Oval(0, 0, 4), "#FF9A3C"));
        k.Put("tree", (122, 1084, 1.05), (962, 1080, 1.05), (22, 1120, 1.25), (1062, 1124, 1.25));
        k.At(132, 1216, 1, () => Scenery.House(k, 200, 112, "#F28A3C")); k.At(948, 1216, 1, () => Scenery.House(k, 200, 112, "#4FA08A"), true);
        k.Put("bush", (266, 1222, .72), (816, 1222, .72), (8, 1236, .9), (1076, 1236, .9));
        Scenery.Scatter(k, 34, "tuft", "flower");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#9DBB6A";
        var k = FieldKit.Begin("A", "#50683A", 11, ground, "#B2CC7E", "#8FAD5E");
        // a strip of ripe wheat on each side
        k.Flat(Curve("-20,470! 60,450 92,520 84,640 96,720 40,770 -20,760!") + Curve("1100,820! 1020,810 994,880 1004,990 990,1070 1040,1120 1100,1110!"), "#D9BE6C").Stroke("M8 480V750M32 474V756M56 480V748M1024 836V1100M1048 830V1104M1072 834V1100", 7, "#C2A252", .7);
        FieldKit.Road(k, "#86A055", "#C4AA78", "#E2C895", "#F0DDB2");
        // two wheel tracks, pebbles and old paving
        k.Stroke("M372 -20Q340 300 380 620T360 1240T390 1960M700 -20Q668 300 708 620T688 1240T718 1960", 26, "#D6BB86", .55);
        FieldKit.Paving(k, "#E9D5A8", "#CDB383", (300, 330, 7), (780, 540, 8), (290, 880, 7), (770, 1120, 8), (470, 1330, 6)); FieldKit.Specks(k, 46, "#F6E9C8", "#CBB283");
        k.Part("tuft", () => Scenery.Tuft(k, "#8CA65C")); k.Part("petal", () => k.Flat(Oval(-5, 0, 4) + Oval(5, 0, 4) + Oval(0, -5, 4) + Oval(0, 5, 4), "#F3EBDC").Flat(Oval(0, 0, 3), "#DDA45A"));
        FieldKit.Rim(k, "tuft"); FieldKit.Rim(k, "petal", 16);
        k.Calm(ground, .2, () =>
        {
            k.Part("tree", () => Scenery.Tree(k, "#86AE54")); k.Part("bush", () => Scenery.Bush(k, "#8FB45C")); k.Part("fence", () => Scenery.Fence(k, "#B98F62")); k.Part("grave", () => Scenery.Grave(k, "#B9B6BE")); k.Part("hay", () => Scenery.Hay(k)); k.Part("stone", () => Scenery.Stone(k, "#C9BDA8")); k.Part("pumpkin", () => Scenery.Pumpkin(k));
            k.Part("cart", () => Cart(k)); k.Part("sign", () => Sign(k)); k.Part("well", () => Well(k));
        });
        FieldKit.Sides(k, "tree:24*1.1 +bush:90*.6 fence:56 grave:60*.9 +stone:106*.5 cart:46 bush:26 +pumpkin:90*.8 well:54 grave:32*.9 +grave:88*.8 tree:22 +stone:98*.6 hay:40 bush:24",
            "bush:26 +stone:92*.6 sign:62 tree:20*1.1 +bush:88*.6 hay:40 fence:50 grave:64*.9 +pumpkin:24 bush:30 +stone:94*.5 grave:36*.9 +grave:90*.8 tree:22 pumpkin:70 +pumpkin:34*1.2");
        FieldKit.End(k, path);
    }
    static void Cart(Stage k)
    {
        k.Shadow(62, 13).Form(Poly("-58,-64 66,-64 54,-22 -46,-22"), "#B98F62", 6, 2, StrokeS("M-60 -44H70M-20 -70V-20M22 -70V-20", 4, "#8F6A4A")).Form(Curve("-50,-62! -30,-92 10,-98 44,-84 58,-62!"), "#E2BE6A", 6, 3, "", 6);
        foreach (double x in new[] { -28.0, 36 }) k.Form(Oval(x, -18, 20), "#A87A54", 3, 1, StrokeS($"M{x - 20} -18h40M{x} -38v40", 4, k.Edge), 6);
    }
    static void Sign(Stage k) => k.Shadow(26, 8).Form(Box(-6, -96, 12, 96, 3), "#A87A54", 3, 1, "", 5).Form(Poly("-44,-98 30,-98 48,-80 30,-62 -44,-62"), "#C79C6D", 5, 2, StrokeS("M-30 -84h46M-30 -74h30", 4, "#8F6A4A"), 6);
    static void Well(Stage k)
        => k.Shadow(56, 13).Stroke("M-38 -40V-112M38 -40V-112", 13).Stroke("M-38 -40V-112M38 -40V-112", 6, "#B98F62").Form(Oval(0, -46, 48, 16), "#6F7F78", 0, 0).Form(Curve("-48,-46! -30,-34 0,-30 30,-34 48,-46! 46,-4! 26,6 -26,6 -46,-4!"), "#C6BFC0", 8, 3, StrokeS("M-50 -20q50 20 100 0M-20 -34v18M16 -34v16M-2 -14v20M34 -22v20M-36 -20v18", 4, "#9A93A0"))
            .Form(Poly("-62,-104 -36,-146 36,-146 62,-104"), "#C2725A", 7, 3, StrokeS("M-70 -118H70M-70 -132H70", 4, "#9A5248"));

    public static void Castle(Stage k)
    {
        k.Part("win", () => Scenery.Window(k));
        k.Flat(Oval(560, 1046, 420, 26), Scenery.Shade, .18);
        k.Part("slim", () => Scenery.Tower(k, 96, 306, Mix(Wall, "#B0A6D8", .35), Blue, 160, Red)); k.Put("slim", (366, 900, 1), (714, 900, 1));
        // the keep with its sun window
        k.At(540, 900, 1, () => Scenery.Tower(k, 214, 388, Wall, Red, 226, Gold));
        k.Form(Oval(540, 592, 47), Gold, 7, 3).Form(Oval(540, 592, 33), "#FFE88A", 0, 0, FlatS(Poly("500,640 590,560 590,640"), "#F0A83C", .6)).Stroke("M540 560V624M508 592H572M518 570L562 614M562 570L518 614", 4.5);
        k.Put("win", (476, 676, .9), (604, 676, .9), (540, 690, .9), (366, 690, .85), (714, 690, .85));
        // curtain wall
        k.Form(Box(280, 790, 520, 250, 6), Wall, 12, 0, FlatS("M280 790H800V848H280Z", Dark(Wall), .6) + Scenery.Bricks(k, 300, 862, 110, 160, Dark(Wall), .9) + Scenery.Bricks(k, 640, 862, 110, 160, Dark(Wall), .9));
        k.Part("tooth", () => k.Form(Box(0, 0, 50, 60, 7), Lit(Wall), 7, 0)); for (int i = 0; i < 7; i++) k.Put("tooth", 287 + i * 76, 752);
        k.Form(Box(270, 800, 540, 32, 8), Lit(Wall), 7, 0);
        // gate
        k.Form(Curve("456,1042! 456,920 540,852 624,920 624,1042!"), Wall, 10, 0, StrokeS("M456 1000h30M456 950h34M470 905l30 16M510 868l14 26M570 868l-14 26M610 905l-30 16M624 950h-34M624 1000h-30", 5, Dark(Wall)));
        k.Form(Curve("482,1042! 482,934 540,884 598,934 598,1042!"), "#6E4636", 0, 0, FlatS("M540 870H620V1050H540Z", "#563228", .6) + StrokeS("M506 870V1042M530 870V1042M552 870V1042M576 870V1042", 4, "#4A2C30") + StrokeS("M470 950H610M470 1006H610", 11, "#8A8CA0")).Flat(Oval(526, 978, 6) + Oval(556, 978, 6), Gold);
        k.Form(Poly("540,838 568,862 560,902 540,916 520,902 512,862"), Red, 6, 3).Flat(Poly("540,858 550,878 540,898 530,878"), Gold);
        k.Part("flag", () => Scenery.Banner(k, Red, 50, 112)); k.Put("flag", (410, 846, 1), (670, 846, 1));
        // corner towers stand in front
        k.Part("corner", () => Scenery.Tower(k, 142, 292, Wall, Blue, 196, Gold)); k.Put("corner", (252, 1052, 1), (828, 1052, 1));
        k.Put("win", (246, 880, 1.05), (822, 880, 1.05)); k.Part("slit", () => k.Flat(Box(-5, -17, 10, 34, 5), L)); k.Put("slit", (246, 968, 1), (822, 968, 1));
        k.Part("ivy", () => k.Flat(Puff(0, -18, 30, 22, 7) + Puff(-16, -52, 20, 18, 6) + Puff(-22, -84, 13, 13, 5), "#6FB048").Flat(Puff(-4, -26, 16, 10, 5) + Puff(-20, -58, 10, 8, 5), "#97D060"));
        k.Put("ivy", 202, 1060, 1); k.Put("ivy", 882, 1060, 1, true);
        k.Put("ivy", 320, 1052, .7, true); k.Put("ivy", 768, 1052, .7);
    }
}

/// <summary>2 Pumpkin Hollow: a farm around a giant pumpkin, at dusk.</summary>
static class Pumpkins
{
    const string L = "#4E2A44", Orange = "#F58A2E", Wood = "#A8643E", Cream = "#FFE7C0", Glow = "#FFE066", Red = "#D9503F";

    public static void City(string path)
    {
        var k = new Stage("b", L, 5);
        k.Fade("s", "#6A4AA8", "#FFD98A", 1, 1, "#F58A6A", .52).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Rays(540, 700, 1200, "#FFE9A0", .1, 16, .04, .16).Halo(540, 600, 430, "#FFE08A", .16, 4).Flat(Oval(540, 600, 250), "#FFE9A8", .9).Flat(Oval(540, 600, 222), "#FFF4CC");
        foreach (var (x, y, s) in new[] { (90.0, 330.0, .9), (960, 260, 1), (250, 210, .55), (1030, 560, .8), (40, 600, .7) }) k.Cloud(x, y, s, "#FFB48C", "#D9789A", .85);
        k.Flat(Curve("-40,1100! -40,740 120,690 300,760 520,700 760,770 960,690 1120,740! 1120,1100!"), "#C9728A");
        k.Flat(Curve("-40,1100! -40,850 200,790 420,850 700,800 900,850 1120,790! 1120,1100!"), "#A85E72");
        k.Flat(Curve("-40,1960! -40,960 200,910 540,960 880,910 1120,950! 1120,1960!"), "#B98A48");
        // furrows with rows of little pumpkins
        k.Stroke("M-20 1010Q120 950 300 950M-20 1060Q130 990 330 980M1100 1010Q960 950 780 950M1100 1060Q950 990 750 980", 9, "#96683A", .8);
        k.Part("dot", () => k.Flat(Oval(0, -7, 11, 8), "#F58A2E").Flat(Oval(-3, -9, 5, 4), "#FFB45E").Stroke("M0 -14v-5", 3, "#5E7A3A"));
        k.Put("dot", (24, 996, 1), (84, 974, .9), (150, 958, .8), (214, 950, .7), (1056, 996, 1), (996, 974, .9), (930, 958, .8), (866, 950, .7));

        k.Flat(Oval(550, 1044, 430, 30), Scenery.Shade, .22);
        k.At(0, -44, 1, () => Windmill(k));
        Giant(k);
        Barns(k);

        Scenery.Road(k, "#8E6434", "#E8C48A", "#D2A468", "#B98650", "#F5DCA8");
        k.Part("tree", () => Scenery.Tree(k, "#E8783A", "#7A4A44")); k.Part("bush", () => Scenery.Bush(k, "#C9A03E")); k.Part("pump", () => Scenery.Pumpkin(k, Orange, 6)); k.Part("tuft", () => Scenery.Tuft(k, "#8E7238"));
        k.Put("tree", (60, 1110, 1.2), (1030, 1106, 1.2));
        k.At(118, 1216, 1, () => Scenery.House(k, 196, 108, "#E2B04A", Cream, Wood, Glow)); k.At(966, 1216, 1, () => Scenery.House(k, 196, 108, "#B5566E", Cream, Wood, Glow), true);
        k.Put("pump", (246, 1224, 1.1), (284, 1232, .7), (838, 1226, 1.2), (796, 1234, .7)); k.Put("bush", (4, 1240, .8), (1080, 1240, .8));
        Scenery.Scatter(k, 34, "tuft", "dot");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#BE9A5E";
        var k = FieldKit.Begin("B", "#6B4632", 12, ground, "#CDAA6C", "#AE884C");
        string rows = ""; for (int y = 90; y < 1480; y += 62) rows += $"M-20 {y}q70 -16 150 -4M1100 {y + 26}q-70 -16 -150 -4"; k.Stroke(rows, 13, "#A07A46", .7);
        FieldKit.Road(k, "#96723F", "#B98E5C", "#E0C08E", "#ECD3A6", 21);
        k.Stroke("M360 -20Q400 330 350 640T384 1260T360 1960M690 -20Q730 330 680 640T714 1260T690 1960", 26, "#D2AE7A", .5);
        string straw = ""; for (int i = 0; i < 60; i++) straw += $"M{N(k.R(180, 880))} {N(k.R(60, 1480))}l{N(k.R(-20, 20))} {N(k.R(4, 12))}"; k.Stroke(straw, 4, "#C9A060", .7); FieldKit.Specks(k, 26, "#F6E3BC", "#C6A06C");
        k.Part("tuft", () => Scenery.Tuft(k, "#96783C")); FieldKit.Rim(k, "tuft", 36);
        k.Calm(ground, .2, () =>
        {
            k.Part("pump", () => Scenery.Pumpkin(k, "#E88A38", 5)); k.Part("hay", () => Scenery.Hay(k, "#E6BE62")); k.Part("tree", () => Scenery.Tree(k, "#D97E44", "#7A5448")); k.Part("fence", () => Scenery.Fence(k, "#A8744E")); k.Part("bush", () => Scenery.Bush(k, "#C29A44")); k.Part("lamp", () => Scenery.Lamp(k, "#6E5468", "#FFD66A")); k.Part("scare", () => Scarecrow(k));
            k.Part("crate", () => { k.At(-14, -46, .8, () => Scenery.Pumpkin(k, "#E88A38", 6)); k.At(16, -44, .7, () => Scenery.Pumpkin(k, "#E88A38", 6)); k.Form(Poly("-44,-48 44,-48 38,0 -38,0"), "#B98356", 5, 2, StrokeS("M-50 -25H50", 4, "#8A5A40"), 6); });
        });
        FieldKit.Sides(k, "tree:22*1.1 +pump:92*.7 scare:62 pump:34*1.3 +pump:88*.9 lamp:96*.9 hay:38 fence:56 +pump:40 scare:50 pump:86 +pump:36*1.4 tree:24 crate:62 bush:28",
            "hay:36 +pump:100*.7 fence:52 pump:78*1.1 +pump:34*.9 tree:20*1.1 crate:64 lamp:92*.9 +bush:24 pump:40*1.4 +pump:90*.8 scare:56 fence:50 hay:40 +pump:102*.8 tree:20");
        FieldKit.End(k, path, "#4A2C66", .4);
    }
    static void Scarecrow(Stage k)
        => k.Shadow(30, 8).Form(Box(-5, -90, 10, 90, 3), "#9A6C4C", 3, 1, "", 5).Form(Poly("-50,-92 50,-92 54,-72 26,-70 30,-34 16,-42 4,-30 -10,-42 -26,-32 -26,-70 -54,-72"), "#7F8FB0", 6, 3, StrokeS("M-10 -60h12v12", 4, "#E0A050"), 5).Form(Oval(0, -108, 23, 21), "#E8903E", 5, 2, "", 5).Flat(Poly("-12,-112 -4,-112 -8,-104") + Poly("6,-112 14,-112 10,-104"), k.Edge).Stroke("M-8 -98q8 6 18 0", 3.5).Form(Curve("-34,-120! 0,-128 34,-120! 16,-130! 8,-158! -14,-154! -16,-130!"), "#A07A50", 5, 2, "", 5);

    static void Windmill(Stage k)
    {
        k.Form(Curve("484,440! 596,440! 640,700! 440,700!"), Cream, 0, 5, FlatS(Poly("566,420 680,420 680,770 594,770"), Dark(Cream), .8) + StrokeS("M440 540H640M430 640H650M540 540V760", 13, Wood), 8);
        k.At(540, 446, 1, () => k.Form(Curve("0,-96! 46,-74 74,-30 84,6! 40,16 0,18 -40,16 -84,6! -74,-30 -46,-74"), Red, 12, 5, StrokeS("M-90 -14q20 14 40 0t40 0t40 0t40 0t40 0M-70 -46q18 12 35 0t35 0t35 0t35 0", 4.5, Dark(Red)), 8));
        k.Part("win", () => Scenery.Window(k, Glow, 38, 54)); k.Put("win", 540, 596, .9);
        // sails: lattice on one side of each arm
        k.Part("sail", () => k.Form(Box(6, -216, 62, 166, 5), "#FFF1D4", 0, 0, StrokeS("M6 -176h70M6 -134h70M6 -92h70M37 -220v180", 5, "#D9AE86"), 6).Form(Box(-7, -226, 14, 230, 5), Wood, 3, 0, "", 6));
        for (int i = 0; i < 4; i++) k.Put("sail", 540, 436, 1, false, 22 + i * 90);
        k.Form(Oval(540, 436, 20), "#FFC93C", 6, 3);
    }

    /// <summary>its eyes are windows, its mouth is the gate</summary>
    static void Giant(Stage k)
    {
        k.Stroke("M520 658q-16 -40 -70 -44M566 658q30 -34 64 -20q26 14 14 34", 20).Stroke("M520 658q-16 -40 -70 -44M566 658q30 -34 64 -20q26 14 14 34", 9, "#7FA048");
        foreach (var (x, rx, ry, c) in new[] { (-222.0, 118.0, 186.0, "#DE7426"), (222, 118, 186, "#DE7426"), (-128, 130, 208, "#EC8028"), (128, 130, 208, "#EC8028"), (0, 132, 218, Orange) })
            k.Form(Oval(540 + x, 846, rx, ry), c, 18, 8, "", 8);
        k.Form(Curve("470,660! 500,632 540,642 580,632 614,660! 590,678 566,664! 540,694 516,664! 490,680"), "#7FA048", 6, 3);
        k.Part("eye", () => k.Form(Curve("-60,20! -14,-58! 56,38! 0,42"), Glow, 0, 0, FlatS(Curve("-70,12! 0,30 70,24! 70,60! -70,60!"), "#F5A83A", .8), 10));
        k.Put("eye", 420, 782); k.Put("eye", 660, 782, 1, true);
        // the grin, with teeth above the door
        k.Form(Curve("366,858! 440,896 540,906 640,896 714,858! 710,950 670,1010 630,1046! 450,1046! 410,1010 370,950"), "#FFC548", 0, 0, FlatS("M360 990H720V1060H360Z", "#F28A32", .6), 9);
        k.Form(Poly("420,886 470,900 464,944 426,934"), Orange, 5, 0).Form(Poly("610,900 660,886 654,934 616,944"), Orange, 5, 0);
        k.Form(Curve("482,1046! 482,976 540,944 598,976 598,1046!"), "#7A4630", 0, 0, StrokeS("M512 930V1050M540 930V1050M568 930V1050", 4, "#542C28") + StrokeS("M470 1008H610", 10, "#8A8CA0"), 8).Flat(Oval(528, 1026, 6) + Oval(552, 1026, 6), "#FFC93C");
    }

    static void Barns(Stage k)
    {
        void Barn() {
            k.Form(Poly("-104,0 -104,-150 -70,-214 0,-250 70,-214 104,-150 104,0"), Red, 10, 0, StrokeS("M-72 -240V0M-36 -250V0M0 -260V0M36 -250V0M72 -240V0", 4, Dark(Red)), 8);
            k.Stroke(Poly("-120,-138 -80,-224 0,-266 80,-224 120,-138", false), 26).Stroke(Poly("-120,-138 -80,-224 0,-266 80,-224 120,-138", false), 13, "#FFE7C0");
            k.Form(Box(-46, -100, 92, 100, 4), "#8E3440", 0, 0, StrokeS("M-46 -100L46 0M46 -100L-46 0", 9, Cream)).Stroke("M-46 -100H46V0M-46 -100V0", 8, Cream).Form(Oval(0, -168, 24), Glow, 0, 0, StrokeS("M0 -200v60M-30 -168h60", 5, L)); }
        void Silo() {
            k.Form(Box(-50, -270, 100, 274, 5), "#D8CBE0", 9, 4, FlatS("M16 -280H60V10H16Z", Dark("#D8CBE0"), .7) + StrokeS("M-60 -210H60M-60 -150H60M-60 -90H60M-60 -30H60", 5, "#A79ABC"), 8);
            k.Form(Curve("-60,-266! -50,-326 0,-350 50,-326 60,-266!"), "#7E6AB8", 10, 5, StrokeS("M0 -356q-30 40 -30 90M0 -356q30 40 30 90", 4, Dark("#7E6AB8")), 8).Form(Oval(0, -352, 9), "#FFC93C", 0, 0); }
        k.At(166, 1046, 1, Silo); k.At(914, 1046, 1, Silo);
        k.At(248, 1064, .84, Barn); k.At(832, 1064, .84, Barn);
    }
}

/// <summary>3 Gull Harbour: a striped lighthouse over a bright bay.</summary>
static class Harbour
{
    const string L = "#3A3A66", Red = "#EE5A4A", White = "#FFF6EA", Teal = "#3FB8C0", Plank = "#D9AE7A", Rock = "#A9A2BC", Gold = "#FFC93C";

    public static void City(string path)
    {
        var k = new Stage("c", L, 8);
        k.Fade("s", "#3FA6F0", "#E6FBF0", 1, 1, "#9FE2F5", .55).Flat("M0 0H1080V800H0Z", k.Url("s"));
        k.Rays(540, 300, 1300, "#FFFFFF", .1, 14).Halo(540, 316, 330, "#FFF9D0", .16, 4);
        k.Cloud(150, 330, 1.1, "#FFFFFF", "#D5EAF8"); k.Cloud(940, 280, 1, "#FFFFFF", "#D5EAF8"); k.Cloud(900, 560, .8, "#FFFFFF", "#DDF0F6"); k.Cloud(170, 600, .9, "#FFFFFF", "#DDF0F6"); k.Cloud(560, 180, .5, "#FFFFFF", null, .6);
        k.Flat(Curve("-40,800! -40,720 90,690 200,730 300,716 380,790!") + Curve("700,800! 800,730 930,700 1120,740! 1120,800!"), "#A5D3DE");
        // the sea
        k.Flat("M0 776H1080V1100H0Z", "#57CBD0").Flat("M0 776H1080V800H0Z", "#A6EEE6").Flat(Curve("-40,860! 200,850 420,880 700,856 1120,876! 1120,1100! -40,1100!"), Teal);
        k.Stroke("M40 830h70M150 842h40M930 826h90M880 846h40M20 910h60M70 930h90M940 904h80M990 930h60M300 822h60M740 820h50", 7, "#D9FFF6", .8);
        k.Part("gull", () => k.Stroke("M-24 0q12 -16 24 0q12 -16 24 0", 9).Stroke("M-24 0q12 -16 24 0q12 -16 24 0", 5, "#FFFFFF")); k.Put("gull", (340, 330, 1), (740, 420, .9), (300, 470, .7), (820, 250, .6));
        k.At(196, 900, .84, () => Ship(k, Red, Gold)); k.At(894, 912, .9, () => Ship(k, "#5A7FE0", Red), true);
        Lighthouse(k);
        // quay and pier
        k.Flat("M0 1040H1080V1960H0Z", "#4FC2C6");
        k.Form("M-20 1030H1100V1262H-20Z", Plank, 0, 5, StrokeS("M0 1068H1080M0 1106H1080M0 1146H1080M0 1188H1080M0 1226H1080", 4, "#B98A5C") + StrokeS("M120 1034v34M330 1068v38M90 1106v40M260 1146v42M460 1106v40M700 1068v38M820 1146v42M640 1188v38M960 1068v38M400 1188v38M1000 1188v38", 4, "#B98A5C"));
        k.Form("M-20 1254H1100V1286H-20Z", "#A87A52", 6, 0);
        k.Part("pile", () => k.Form(Box(-16, 0, 32, 92, 5), "#8E6448", 6, 2).Flat(Oval(0, 96, 36, 9), "#D9FFF6", .7)); k.Put("pile", (40, 1284, 1), (160, 1284, 1), (920, 1284, 1), (1040, 1284, 1));
        k.Form(Poly("330,1262 750,1262 830,1960 250,1960"), "#E2BA86", 0, 0, StrokeS("M240 1320H840M240 1384H840M240 1454H840M240 1530H840M240 1612H840M240 1700H840M240 1794H840M240 1894H840", 5, "#BE9062"));
        k.Stroke("M40 1460h70M120 1500h40M960 1440h80M900 1480h40M30 1640h90M930 1660h100M70 1800h80M940 1840h70M20 1400h30", 8, "#B6F4EA", .8);
        // sides
        k.At(122, 1206, 1, () => Shop(k, 190, 150, "#4F9BD8", "#FFE9C7", Red)); k.At(960, 1206, 1, () => Shop(k, 190, 150, "#E8705A", "#E6F5F0", "#3FA08E"), true);
        k.Part("barrel", () => Scenery.Barrel(k)); k.Put("barrel", (252, 1222, .86), (836, 1226, .86), (24, 1240, .9)); k.At(1046, 1244, .9, () => Scenery.Crate(k)); k.At(786, 1236, .6, () => Scenery.Crate(k));
        k.At(296, 1238, .8, () => k.Form(Oval(0, -8, 30, 12), "#E8C98E", 0, 0).Stroke(Oval(0, -14, 22, 8), 5, "#B98A5C").Form(Oval(0, -18, 30, 12), "#F0D49C", 4, 0, StrokeS(Oval(0, -18, 16, 6), 5, "#B98A5C")));
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string sea = "#7CBFC2", deck = "#DFC49A";
        var k = FieldKit.Begin("C", "#4F5A70", 13, sea, "#8FCCCB", "#6DB0B8");
        string foam = ""; for (int y = 70; y < 1480; y += 74) foam += $"M{N(k.R(4, 40))} {y}h{N(k.R(24, 50))}M{N(k.R(1000, 1040))} {y + 30}h{N(k.R(24, 50))}"; k.Stroke(foam, 6, "#C3E6E0", .8);
        // the jetty: planks, a beam and posts along both sides
        k.Flat("M96 -20H984V1940H96Z", "#5E9AA6", .5).Flat("M112 -20H968V1940H112Z", deck).Flat("M300 -20H780V1940H300Z", "#E8D0AA", .6);
        string gaps = "", ends = "", nails = "";
        for (int i = 0; i < 31; i++) { int y = 22 + i * 63; gaps += $"M112 {y}H968"; double x = k.R(200, 880); ends += $"M{N(x)} {y}v63"; nails += Oval(x - 12, y + 14, 3) + Oval(x + 12, y + 14, 3) + Oval(x - 12, y + 50, 3) + Oval(x + 12, y + 50, 3); }
        k.Stroke(gaps + ends, 4, "#CBAA7C").Flat(nails, "#BC9A6E");
        string grain = ""; for (int i = 0; i < 44; i++) grain += $"M{N(k.R(170, 840))} {22 + k.R(30) * 63 + 31}h{N(k.R(24, 70))}"; k.Stroke(grain, 3, "#D0B084", .8);
        FieldKit.Specks(k, 16, "#EEDCBC", "#CDAE82", 1.2);
        k.Form("M98 -20H126V1940H98Z", "#B8936A", 5, 2, "", 5).Form("M954 -20H982V1940H954Z", "#B8936A", 5, 2, "", 5);
        k.Calm(sea, .16, () =>
        {
            k.Part("post", () => k.Flat(Oval(0, 6, 30, 9), "#D9F2EA", .6).Form(Box(-15, -70, 30, 76, 6), "#9A7454", 6, 2, "", 5).Form(Oval(0, -70, 15, 6), "#C9A47A", 0, 0, "", 5).Stroke("M-15 -42h30M-15 -34h30", 5, "#E8D6B0"));
            k.Part("gull", () => k.Form(Curve("-24,-16! -10,-30 8,-28 10,-42 22,-46 28,-38! 22,-30 18,-12 0,-6"), "#FFFFFF", 5, 0, "", 5).Flat(Curve("-26,-16! -6,-26 6,-16! -8,-10"), "#A9B8CC").Form(Poly("27,-40 40,-36 27,-34"), "#F0A040", 0, 0, "", 3).Stroke("M0 -6v8M8 -6v8", 4, "#E0903A"));
            k.Part("barrel", () => Scenery.Barrel(k, "#B9855A")); k.Part("crate", () => Scenery.Crate(k, "#C9A070"));
            k.Part("rock", () => k.Flat(Oval(0, 4, 56, 14), "#D9F2EA", .6).Form(Curve("-46,2! -40,-30 -14,-46 14,-36 40,-26 46,2!"), "#9CA0B8", 8, 3, FlatS(Curve("-50,0! 0,-14 50,0! 50,9! -50,9!"), "#6FA08E"), 5));
            k.Part("boat", () => Dinghy(k)); k.Part("buoy", () => k.Flat(Oval(0, 4, 36, 10), "#D9F2EA", .6).Form(Poly("-26,0 -12,-54 12,-54 26,0"), "#E0705E", 6, 2, FlatS("M-30 -36H30V-20H-30Z", "#FFF3E0"), 5).Form(Oval(0, -60, 8), "#FFE08A", 0, 0, "", 5));
            k.Part("ring", () => k.Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 24).Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 15, "#F3E8DA").Raw("<g stroke-dasharray=\"18 17\" stroke-linecap=\"butt\">").Stroke("M0 0m-22 0a22 22 0 1 0 44 0a22 22 0 1 0 -44 0", 15, "#E0705E").Raw("</g>"));
            k.Part("net", () => k.Shadow(40, 10).Form(Curve("-40,0! -34,-24 -8,-38 20,-30 40,0!"), "#B8A888", 6, 2, StrokeS("M-40 -8L10 -40M-24 4L34 -34M0 6L44 -18M-40 -30L0 6M-20 -40L30 6M4 -44L44 -6", 3, "#8E7E68"), 5).Form(Oval(-22, -6, 9), "#E0705E", 0, 0, "", 4).Form(Oval(20, -4, 9), "#E0705E", 0, 0, "", 4));
        });
        for (int y = 150; y < 1400; y += 246) { k.Put("post", 112, y); k.Put("post", 968, y + 90); }
        FieldKit.Sides(k, "rock:26*1.1 crate:54 +barrel:96*.8 buoy:44 boat:30 barrel:66*.9 +net:92*.9 rock:22 ring:52 boat:34 crate:60*.9 buoy:40 rock:26 barrel:70",
            "boat:30 buoy:46 barrel:66*.9 +crate:96*.8 rock:24 ring:56 crate:44 +net:90*.9 boat:30 rock:30*1.1 barrel:62 +barrel:100*.8 buoy:44 crate:50");
        k.Put("gull", (112, 82, 1), (968, 658, -1), (112, 1066, 1), (968, 1150, -1));
        FieldKit.End(k, path, "#34407A", .34);
    }
    static void Dinghy(Stage k)
        => k.Flat(Oval(0, 2, 74, 14), "#D9F2EA", .6).Form(Curve("-70,-44! -40,-34 40,-34 70,-44! 62,-14 40,2! -40,2! -62,-14"), "#5E8FC8", 7, 3, StrokeS("M-80 -24Q0 -10 80 -24", 6, "#FFF3E0"), 5).Form(Curve("-70,-44! -40,-54 40,-54 70,-44! 40,-34 -40,-34"), "#A87F58", 0, 0, StrokeS("M-24 -60v30M22 -60v30", 10, "#D9B484"), 5).Stroke("M-10 -44L54 -82", 7, "#C9A47A");

    static void Ship(Stage k, string hull, string flag)
    {
        k.Stroke("M-34 -40V-290M52 -40V-250", 12).Stroke("M-34 -40V-290M52 -40V-250", 4, "#C08A5C");
        k.At(-34, -276, .6, () => Scenery.Flag(k, flag));
        k.Form(Curve("-86,-150! -70,-210 -84,-262! -30,-270 22,-262! 34,-210 16,-150! -30,-166"), White, 9, 0, StrokeS("M-60 -290V-120M-20 -290V-120", 14, "#F3B6A0", .8)).Form(Curve("18,-96! 32,-160 22,-226! 60,-234 102,-224! 112,-160 96,-96! 60,-112"), White, 9, 0, StrokeS("M46 -290V-70M84 -290V-70", 14, "#F3B6A0", .8));
        k.Form(Curve("-130,-72! -70,-62 60,-62 138,-90! 132,-50 108,0! -96,0! -122,-36"), hull, 12, 4, StrokeS("M-140 -44Q0 -24 150 -58", 9, Gold) + FlatS(Oval(-60, -20, 8) + Oval(-10, -16, 8) + Oval(40, -18, 8), L));
        k.Stroke("M-128 4q16 -12 32 0t32 0t32 0t32 0t32 0t32 0t32 0t32 0", 10, "#E6FFFA");
    }

    static void Lighthouse(Stage k)
    {
        // rock and harbour wall
        k.Form(Curve("150,1040! 170,960 240,930 270,880! 350,860 400,830! 680,830! 740,866 812,880! 850,930 912,960 936,1040!"), Rock, 14, 6, FlatS(Curve("210,1000! 250,950 320,960! 290,1010!") + Curve("770,1010! 790,950 850,960! 880,1010!"), Dark(Rock), .6), 8);
        // row of houses on the rock
        void Row(double x, double w, double h, string c, string roof) => k.At(x, 1036, 1, () => {
            k.Form(Box(-w / 2, -h, w, h, 4), c, 8, 0, FlatS(Poly($"{w * .2},{-h} {w},{-h} {w},9 {w * .2},9"), Dark(c), .45) + FlatS($"M{-w} {-h}h{w * 2}v26h{-w * 2}Z", Dark(c), .7));
            k.Form(Poly($"{-w * .62},{-h + 8} 0,{-h - w * .62} {w * .62},{-h + 8}"), roof, 9, 4, StrokeS($"M{-w} {-h - 14}h{w * 2}M{-w} {-h - 38}h{w * 2}", 4, Dark(roof))); });
        Row(222, 108, 170, "#FFD98A", "#4F8FD0"); Row(858, 108, 180, "#BFE8D0", "#E07A4A"); Row(316, 104, 226, "#FFB59C", "#3FA08E"); Row(764, 104, 214, "#C9D3FF", "#D95A6A");
        k.Part("win", () => Scenery.Window(k, "#FFE27A", 30, 42)); k.Put("win", (222, 932, 1), (222, 992, 1), (858, 926, 1), (858, 990, 1), (316, 876, 1), (316, 944, 1), (764, 884, 1), (764, 950, 1));
        // the tower
        string body = Curve("-72,-560! 72,-560! 84,-260 116,0! -116,0! -84,-260");
        k.At(540, 1000, 1, () => {
            k.Form(body, White, 0, 6, FlatS("M-150 -500H150V-410H-150ZM-150 -320H150V-220H-150ZM-150 -120H150V-20H-150Z", Red) + FlatS("M26 -570Q30 -200 50 10H150V-570Z", Scenery.Shade, .2), 9);
            k.Form(Box(-104, -578, 208, 34, 8), "#7A86B8", 8, 3).Stroke("M-96 -578v-40M-48 -578v-40M0 -578v-40M48 -578v-40M96 -578v-40M-104 -620H104", 8);
            k.Form(Box(-56, -672, 112, 94, 6), "#FFF3A0", 0, 0, FlatS(Oval(0, -626, 30), "#FFFFFF") + StrokeS("M-28 -680V-560M28 -680V-560", 6, L), 8);
            k.Form(Curve("0,-764! 40,-744 70,-700 78,-668! 0,-656 -78,-668! -70,-700 -40,-744"), Red, 12, 5, "", 8).Form(Oval(0, -768, 11), Gold, 3, 0);
            k.Put("win", (0, -452, 1.1), (0, -270, 1.2));
        });
        k.Flat(Poly("484,374 -20,280 -20,440") + Poly("596,374 1100,280 1100,440"), "#FFF9C8", .35);
        // harbour gate
        k.Form(Box(380, 902, 320, 140, 6), Lit(Rock), 10, 0, Scenery.Bricks(k, 390, 930, 70, 100, Rock, 1) + Scenery.Bricks(k, 610, 930, 60, 100, Rock, 1), 8);
        for (int i = 0; i < 5; i++) k.Form(Box(384 + i * 66, 872, 46, 50, 6), White, 6, 0);
        k.Form(Box(370, 904, 340, 26, 7), White, 5, 0);
        k.Form(Curve("466,1042! 466,966 540,916 614,966 614,1042!"), White, 8, 0).Form(Curve("486,1042! 486,974 540,938 594,974 594,1042!"), "#3F7F96", 0, 0, StrokeS("M513 930V1050M540 930V1050M567 930V1050M470 1000H610", 6, "#2A5474"));
        k.At(420, 936, .62, () => Scenery.Banner(k, "#3F86E0", 50, 112)); k.At(660, 936, .62, () => Scenery.Banner(k, "#3F86E0", 50, 112));
    }

    /// <summary>shop with a striped awning</summary>
    static void Shop(Stage k, double w, double h, string roof, string wall, string cloth)
    {
        k.Shadow(w * .58, 14);
        k.Form(Box(-w / 2, -h, w, h, 4), wall, 8, 0, StrokeS($"M{-w / 2} {-h + 40}h{w}", 20, Dark(wall)), 7);
        k.Form(Curve($"{-w * .6},{-h + 16}! {-w * .42},{-h - 56}! {w * .42},{-h - 56}! {w * .6},{-h + 16}!"), roof, 10, 4, StrokeS($"M{-w} {-h - 8}h{w * 2}M{-w} {-h - 32}h{w * 2}", 4.5, Dark(roof)));
        k.Form(Box(-w * .38, -70, w * .42, 44, 4), "#5E6FA0", 0, 0, FlatS($"M{-w * .38} -70l50 0 -30 50h-30Z", "#8FA8D8"));
        k.Form(Box(w * .14, -78, w * .24, 78, 4), "#8A5A44", 5, 2).Flat(Oval(w * .32, -38, 4.5), Gold);
        string d = $"M{-w * .46} -106H{w * .46}V-78"; for (int i = 0; i < 6; i++) d += $"q{-w * .0767} 22 {-w * .1533} 0"; d += "Z";
        string bars = ""; for (int i = 0; i < 3; i++) bars += $"M{-w * .46 + i * w * .3067} -110h{w * .1533}v60h{-w * .1533}Z";
        k.Form(d, "#FFFFFF", 0, 0, FlatS(bars, cloth), 6);
    }
}

/// <summary>4 Glowcap Wood: houses in giant mushrooms under old trees.</summary>
static class Mushrooms
{
    const string L = "#2E3A58", Red = "#E8506A", Stem = "#FFEBD2", Violet = "#8E6BE0", Teal = "#3FB0B8", Glow = "#FFE27A", Moss = "#5FA87E";

    public static void City(string path)
    {
        var k = new Stage("d", L, 12);
        k.Fade("s", "#1F6E7E", "#D2F5C0", 1, 1, "#5FB8A0", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Halo(540, 560, 500, "#E8FFC0", .13, 5);
        // old trunks, paler with distance
        k.Flat(Curve("300,900! 318,500 296,-20! 372,-20! 362,500 392,900!") + Curve("690,900! 720,460 700,-20! 762,-20! 760,460 800,900!") + Curve("486,900! 500,400 490,-20! 540,-20! 536,400 560,900!"), "#7CC4A4", .55);
        k.Flat(Curve("60,980! 120,600 96,-20! 214,-20! 196,600 262,980!") + Curve("820,980! 884,560 866,-20! 976,-20! 960,560 1030,980!"), "#3F8F8E", .75);
        k.Flat(Puff(130, 30, 260, 120, 9) + Puff(960, 20, 270, 130, 9) + Puff(540, -40, 320, 110, 9), "#1F6470").Flat(Puff(20, 20, 190, 110, 8) + Puff(1080, 10, 190, 120, 8) + Puff(330, -40, 190, 90, 7), "#17505F");
        k.Flat(Poly("420,-20 520,-20 330,960 90,960") + Poly("600,-20 660,-20 930,960 760,960"), "#F3FFC8", .13);
        k.Flat(Curve("-40,1100! -40,880 160,820 420,860 700,820 920,850 1120,820! 1120,1100!"), "#7FC896").Flat(Curve("-40,1960! -40,1000 200,940 540,980 860,940 1120,990! 1120,1960!"), Moss);
        k.Part("mote", () => k.Halo(0, 0, 20, "#FFF7A0", .25, 2).Flat(Oval(0, 0, 5), "#FFFBD0"));
        k.Flat(Oval(550, 1046, 420, 28), Scenery.Shade, .2);
        k.Part("win", () => Scenery.Window(k, Glow, 34, 46));

        k.At(262, 1050, 1, () => Cap(k, 300, 330, Violet, 112)); k.At(812, 1050, 1, () => Cap(k, 290, 386, Teal, 116));
        k.At(540, 1044, 1, () => Cap(k, 600, 760, Red, 230));
        Rooms(k);

        Scenery.Road(k, "#45896A", "#E3D9B8", "#C8BE9C", "#A9A68C", "#F1EBD0");
        k.Part("fern", () => Fern(k)); k.Put("fern", (10, 1150, 1.2), (1070, 1150, -1.2), (216, 1130, .8), (868, 1130, -.8));
        k.Part("small", () => Small(k, Red)); k.Part("blue", () => Small(k, "#6FD0E8")); k.Part("tuft", () => Scenery.Tuft(k, "#3F8464")); k.Part("dot", () => k.Flat(Box(-3, -10, 6, 10, 2), Stem).Flat("M-10 -9A10 11 0 0 1 10 -9Z", "#F27A8A"));
        k.At(112, 1216, 1, () => Hut(k, "#F0A040")); k.At(970, 1216, 1, () => Hut(k, "#E070B0"), true);
        k.Put("small", (238, 1224, .9), (1060, 1244, 1)); k.Put("blue", (278, 1232, .6), (838, 1226, .95), (800, 1234, .6), (16, 1244, 1));
        k.Put("mote", (250, 560, 1), (840, 500, 1.1), (180, 720, .8), (930, 720, 1), (400, 240, .8), (720, 220, 1), (130, 900, 1), (960, 930, .8));
        Scenery.Scatter(k, 34, "tuft", "dot");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#79AC8E";
        var k = FieldKit.Begin("D", "#3F6260", 14, ground, "#8CBD9C", "#699C80");
        FieldKit.Road(k, "#5F9478", "#AAA68C", "#D8D1BA", "#E5DFCB", 31);
        FieldKit.Paving(k, "#E6E0CE", "#BDB7A0", (310, 250, 8), (760, 420, 8), (420, 640, 7), (770, 860, 9), (290, 1060, 8), (700, 1290, 7)); FieldKit.Specks(k, 40, "#F1EDDF", "#BFB9A2");
        // roots reach in from the sides
        k.Stroke("M-10 420Q90 430 150 400T250 410M1090 700Q990 716 930 690T840 704M-10 1010Q80 1024 150 1000T230 1016", 20, "#B5AC94", .8).Stroke("M-10 414Q90 424 150 394T250 406M1090 694Q990 710 930 684T840 700M-10 1004Q80 1018 150 994T230 1012", 10, "#CBC3AC");
        k.Part("tuft", () => Scenery.Tuft(k, "#5C9476")); k.Part("dot", () => k.Flat(Box(-3, -12, 6, 12, 2), "#EFE6D4").Flat("M-11 -10A11 12 0 0 1 11 -10Z", "#D98A92")); FieldKit.Rim(k, "tuft", 40); FieldKit.Rim(k, "dot", 18);
        k.Calm(ground, .2, () =>
        {
            k.Part("red", () => Small(k, "#DD6474")); k.Part("blue", () => Small(k, "#6FC2D8")); k.Part("violet", () => Small(k, "#9A80D8")); k.Part("fern", () => Fern(k)); k.Part("stone", () => Scenery.Stone(k, "#A9B8AE"));
            k.Part("tall", () => k.Shadow(44, 11).Form(Curve("-13,-120! 13,-120! 16,-50 24,0! -24,0! -16,-50"), Stem, 7, 3, "", 6).Form(Curve("0,-190 50,-164 66,-116! 0,-104 -66,-116! -50,-164"), "#DD6474", 11, 5, FlatS(Oval(-18, -160, 13, 10) + Oval(24, -148, 11, 9) + Oval(-42, -130, 9, 7) + Oval(6, -126, 9, 6) + Oval(48, -124, 7, 5), "#FFF6E6"), 6));
            k.Part("stump", () => k.Shadow(48, 12).Form(Curve("-34,-54! 34,-54! 32,-16 50,0! 16,-4 0,4 -18,-4 -50,0! -32,-16"), "#A8846C", 8, 3, StrokeS("M-12 -40v26M12 -36v20", 4, "#7E6258"), 6).Form(Oval(0, -54, 34, 13), "#D9BE9A", 0, 0, StrokeS(Oval(0, -54, 18, 6), 4, "#B0906E"), 6).Flat(Puff(-26, -44, 16, 9, 6), "#7FB27A"));
            k.Part("lamp", () => { k.Halo(14, -84, 60, Glow, .13, 3); k.Shadow(16, 5).Stroke("M-10 0Q-20 -80 -6 -116Q4 -130 14 -112", 13).Stroke("M-10 0Q-20 -80 -6 -116Q4 -130 14 -112", 5, "#A8846C").Form(Box(0, -108, 28, 40, 11), Glow, 5, 2, "", 6); });
        });
        FieldKit.Sides(k, "fern:24 tall:50 +red:100*.7 blue:44*1.2 +stone:96*.6 stump:56 lamp:88 violet:34*1.3 +fern:10 red:80 +blue:40*.8 tall:40*1.1 stump:46 +red:104*.7 fern:28 +violet:90*.9 lamp:80 blue:44*1.4",
            "tall:40 +blue:96*.7 stone:60 fern:20 +red:76*1.1 lamp:90 stump:48 +violet:102*.7 tall:36*1.1 red:80*1.1 +red:40*.8 fern:22 blue:72*1.2 lamp:88 +stone:36 tall:44 violet:60*1.3");
        k.Part("mote", () => k.Halo(0, 0, 20, "#FFF7A0", .25, 2).Flat(Oval(0, 0, 5), "#FFFBD0")); k.Put("mote", (130, 300, 1), (60, 620, .8), (1000, 240, .9), (960, 560, .8), (110, 900, 1), (1020, 960, 1), (70, 1180, .8), (950, 1200, .8));
        FieldKit.End(k, path, "#1F4A5E", .4);
    }

    /// <summary>a mushroom tower: cap w wide, top h above the ground, stem s wide</summary>
    static void Cap(Stage k, double w, double h, string c, double s)
    {
        double r = w / 2, y = -h + w * .46;
        k.Form(Curve($"{-s * .42},{y}! {s * .42},{y}! {s * .44},{y * .4} {s * .62},0! {-s * .62},0! {-s * .44},{y * .4}"), Stem, 0, 5, FlatS(Curve($"{s * .16},{y}! {s},{y}! {s},9! {s * .28},9! {s * .16},{y * .4}"), Dark(Stem), .7) + FlatS(Oval(0, y, s, w * .1), Dark(Dark(Stem)), .55), 9);
        string cap = Curve($"0,{-h} {r * .62},{-h + w * .1} {r * .98},{y - w * .06} {r * .9},{y + w * .035} {r * .45},{y + w * .06} 0,{y + w * .07} {-r * .45},{y + w * .06} {-r * .9},{y + w * .035} {-r * .98},{y - w * .06} {-r * .62},{-h + w * .1}");
        string dots = "";
        foreach (var (x, t, q) in new[] { (-.12, .14, .1), (.3, .2, .075), (-.5, .26, .085), (.06, .42, .07), (.62, .38, .085), (-.28, .5, .06), (-.76, .46, .06), (.36, .52, .05) }) dots += Oval(r * x, -h + w * .5 * t + w * .05, w * q, w * q * .78);
        k.Form(cap, c, w * .055, w * .022, FlatS(dots, "#FFF6E6") + FlatS(Curve($"{-r},{y - w * .02}! 0,{y + w * .035} {r},{y - w * .02}! {r},{y + w * .1}! {-r},{y + w * .1}!"), Dark(Dark(c)), .55), 9);
    }

    static void Rooms(Stage k)
    {
        k.Put("win", (262, 950, 1), (812, 876, 1), (812, 952, 1), (494, 800, 1), (586, 800, 1)); k.Form(Oval(540, 686, 34), Glow, 0, 0, FlatS(Poly("500,724 584,650 584,724"), Dark(Glow), .6) + StrokeS("M540 640v90M500 686h80", 5, L));
        // balcony, lanterns and door
        k.Form(Box(404, 890, 272, 20, 6), "#B9805A", 5, 2).Stroke("M414 888v-32M450 888v-32M630 888v-32M666 888v-32M408 854H462M618 854H672", 8).Stroke("M414 888v-32M450 888v-32M630 888v-32M666 888v-32M408 854H462M618 854H672", 3, "#D9A273");
        k.Form(Curve("470,1044! 470,966 540,916 610,966 610,1044!"), "#B9805A", 7, 3).Form(Curve("488,1044! 488,974 540,936 592,974 592,1044!"), "#7A4A4E", 0, 0, StrokeS("M514 930V1050M540 930V1050M566 930V1050", 4, "#54303E") + StrokeS("M480 1006H600", 9, "#C9A25A")).Flat(Oval(574, 986, 6), Glow);
        k.Part("lamp", () => k.Stroke("M0 -40V-20", 5).Halo(0, 0, 44, Glow, .16, 3).Form(Box(-12, -20, 24, 34, 9), Glow, 5, 0, "", 6)); k.Put("lamp", (300, 606, 1), (780, 606, 1), (364, 624, .8), (716, 624, .8), (446, 968, .9), (634, 968, .9));
        // bridges to the neighbours
        k.Part("rope", () => k.Stroke("M0 0Q55 34 110 0", 16).Stroke("M0 0Q55 34 110 0", 8, "#D9A273").Stroke("M4 -34Q55 0 106 -34M20 -26v34M55 -18v34M90 -26v34", 5)); k.Put("rope", 312, 900, .96); k.Put("rope", 668, 900, .96);
    }
    static void Small(Stage k, string c)
        => k.Shadow(34, 9).Form(Curve("-9,-30! 9,-30! 14,0! -14,0!"), Stem, 4, 0).Form(Curve("0,-66 28,-52 36,-28! 0,-22 -36,-28! -28,-52"), c, 7, 3, FlatS(Oval(-8, -48, 8, 6) + Oval(16, -40, 6, 5) + Oval(-24, -34, 5, 4), "#FFF6E6"));
    static void Fern(Stage k)
    { foreach (double a in new[] { -58.0, 56, -30, 28, 0 }) k.At(0, 0, 1, () => k.Form(Curve("0,0! -16,-40 -10,-84 0,-112! 10,-84 16,-40"), "#4E9E78", 5, 2, StrokeS("M0 0V-100", 4, "#2F7460"), 6), false, a); }
    static void Hut(Stage k, string c)
    {
        k.Shadow(110, 16).Form(Curve("-74,-90! 74,-90! 80,-40 88,0! -88,0! -80,-40"), Stem, 10, 0, FlatS("M-100 -92H100V-66H-100Z", Dark(Stem)));
        k.Form(Curve("0,-196 84,-166 122,-92! 60,-76 0,-74 -60,-76 -122,-92! -84,-166"), c, 14, 6, FlatS(Oval(-30, -156, 20, 15) + Oval(36, -142, 16, 12) + Oval(-80, -112, 14, 10) + Oval(2, -108, 13, 9) + Oval(82, -104, 12, 8), "#FFF6E6"), 8);
        k.Put("win", -34, -40, .9); k.Form(Curve("14,0! 14,-40 36,-60 58,-40 58,0!"), "#7A4A4E", 4, 2).Flat(Oval(48, -26, 4), Glow);
    }
}

/// <summary>5 Sunscorch Ruins: a stepped temple guarded by two stone cats.</summary>
static class Desert
{
    const string L = "#5E3A3E", Sand = "#F0C67C", Stone = "#EDBE74", Gold = "#FFC93C", Blue = "#3F86C8", Red = "#E0604A", Clay = "#F3D09A";

    public static void City(string path)
    {
        var k = new Stage("e", L, 21);
        k.Fade("s", "#2FA6C8", "#FFF0B0", 1, 1, "#8FDCD0", .45).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Rays(540, 400, 1300, "#FFFBD8", .13, 18, .03, .14).Halo(540, 400, 420, "#FFF3A8", .16, 5);
        k.Cloud(170, 240, .7, "#FFFFFF", "#E9F0E0", .9); k.Cloud(940, 620, .8, "#FFFFFF", null, .6); k.Cloud(60, 620, .8, "#FFFFFF", null, .6); k.Cloud(900, 220, .5, "#FFFFFF", null, .7);
        // far pyramids and dunes
        k.Flat(Poly("-30,860 130,660 300,860") + Poly("790,860 960,690 1120,860"), "#E3B98A").Flat(Poly("130,660 300,860 170,860") + Poly("960,690 1120,860 1000,860"), "#CF9E80");
        k.Flat(Curve("-40,1100! -40,840 160,790 400,850 640,800 860,840 1000,790 1120,820! 1120,1100!"), "#F2CF92").Flat(Curve("160,790 400,850 640,800! 560,880 380,920 250,860"), "#DFAE78", .7);
        k.Flat(Curve("-40,1960! -40,930 140,890 420,960 700,910 940,890 1120,950! 1120,1960!"), Sand).Flat(Curve("-40,990! 120,940 300,1000! 160,1010 -40,1060!") + Curve("1120,1000! 960,950 800,1000! 940,1010 1120,1060!"), "#DDAA66", .6);

        k.Flat(Oval(556, 1046, 430, 30), Scenery.Shade, .2);
        k.Part("obelisk", () =>
        {
            k.Form(Poly("-30,-400 30,-400 42,0 -42,0"), Stone, 0, 5, FlatS(Poly("10,-400 50,-400 60,0 12,0"), Dark(Stone), .7) + StrokeS("M-14 -340h26M-14 -340v24M10 -312l-22 10M-16 -270a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M-16 -220q12 -14 26 0M-16 -206q12 -14 26 0M-4 -170v40M-16 -156h24M-18 -96l12 -18 12 18z", 6, "#B97F4E"), 8);
            k.Form(Sym("0,-462! 36,-398!"), Gold, 8, 4, "", 8).Form(Box(-58, -22, 116, 26, 5), Lit(Stone), 6, 0, "", 8);
        });
        k.Put("obelisk", (196, 1046, 1), (884, 1046, -1));
        Temple(k);
        k.Part("cat", () => Cat(k)); k.Put("cat", 296, 1056, 1); k.Put("cat", 784, 1056, 1, true);

        Scenery.Road(k, "#CF9A58", "#FAE4B0", "#EBCB90", "#D2A468", "#FFF3D0");
        k.Part("palm", () => Scenery.Palm(k)); k.Part("pot", () => Pot(k)); k.Part("cactus", () => Cactus(k)); k.Part("stone", () => Scenery.Stone(k, "#E3BE8C")); k.Part("tuft", () => Scenery.Tuft(k, "#B99A4A")); k.Part("wave", () => k.Stroke("M-40 0q20 -12 40 0t40 0", 5, "#D9A862"));
        k.Put("palm", (44, 1140, 1.1), (1040, 1140, -1.1));
        k.At(116, 1216, 1, () => Hut(k, "#3F86C8")); k.At(966, 1216, 1, () => Hut(k, "#D9584A"), true);
        k.Put("pot", (242, 1222, .9), (278, 1230, .66), (1062, 1238, 1)); k.Put("cactus", (840, 1226, .8), (14, 1240, .9)); k.Put("stone", 796, 1234, .6);
        Scenery.Scatter(k, 36, "wave", "tuft");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#DDBB80";
        var k = FieldKit.Begin("E", "#7A5A48", 15, ground, "#E8CB94", "#CFA96C");
        FieldKit.Road(k, "#C9A066", "#C29A66", "#E9D2A0", "#F2E0B8", 41);
        // great slabs of a processional road, half under the sand
        string slab = "", gap = "";
        for (int r = 0; r < 14; r++)
            for (int i = 0; i < 5; i++)
            {
                if (k.R(100) < 52) continue; double x = 214 + i * 136 + r % 2 * 30, y = 40 + r * 104;
                gap += Box(x - 3, y, 124, 88, 10); slab += Box(x, y, 118, 82, 9);
            }
        k.Flat(gap, "#D4B684", .75).Flat(slab, "#EFDCB2");
        k.Stroke("M250 180q30 -10 60 0t60 0M600 330q30 -10 60 0t60 0M330 560q30 -10 60 0t60 0t60 0M640 760q30 -10 60 0t60 0M240 930q30 -10 60 0t60 0M560 1110q30 -10 60 0t60 0t60 0M300 1310q30 -10 60 0t60 0", 5, "#D2B280", .8); FieldKit.Specks(k, 30, "#F8EBCB", "#CDAF7C");
        k.Part("tuft", () => Scenery.Tuft(k, "#AE9A5A")); FieldKit.Rim(k, "tuft", 26);
        k.Calm(ground, .2, () =>
        {
            k.Part("palm", () => Scenery.Palm(k, "#7FA85E", "#B98A5C", 6)); k.Part("cat", () => Cat(k)); k.Part("pot", () => Pot(k)); k.Part("cactus", () => Cactus(k)); k.Part("stone", () => Scenery.Stone(k, "#D9BE98")); k.Part("column", () => Scenery.Column(k, "#E3C48E")); k.Part("skull", () => Scenery.Skull(k));
            k.Part("ribs", () => k.Shadow(50, 10).Stroke("M-40 0Q-54 -50 -20 -62M-10 0Q-24 -58 10 -70M20 0Q6 -52 40 -62", 15).Stroke("M-40 0Q-54 -50 -20 -62M-10 0Q-24 -58 10 -70M20 0Q6 -52 40 -62", 6, "#F3E6CC"));
        });
        FieldKit.Sides(k, "column:50 +stone:100*.6 cactus:50*1.1 palm:10*.9 +pot:96*.7 skull:96*.8 cat:56*.56 column:56*.9 +pot:104*.7 ribs:54 cactus:36*1.2 +stone:92*.7 column:46 pot:70*1.1 +pot:30*.9 palm:10",
            "cactus:50*1.2 +stone:98*.6 column:46*1.1 pot:80*.9 +pot:40*1.1 ribs:56 palm:8 +pot:98*.7 stone:104*.5 cat:56*.56 cactus:44 +stone:96*.7 column:52 skull:60*1.1 palm:10*.95 +pot:92*.8");
        FieldKit.End(k, path, "#7A3F5E", .34);
    }

    static void Temple(Stage k)
    {
        for (int i = 5; i >= 0; i--)
        {
            double w = 700 - i * 104, y = 1044 - i * 88;
            k.Form(Poly($"{540 - w / 2 + 12},{y - 92} {540 + w / 2 - 12},{y - 92} {540 + w / 2},{y} {540 - w / 2},{y}"), Mix(Stone, "#FFE0A0", i * .1), 0, 0,
                FlatS(Poly($"{540 + w * .3},{y - 100} {560 + w / 2},{y - 100} {560 + w / 2},{y + 9} {540 + w * .33},{y + 9}"), Dark(Stone), .6) + Scenery.Bricks(k, 560 - w / 2, y - 52, w * .8, 40, "#C98F56", .8, 30), 8);
            k.Form(Box(540 - w / 2 - 4, y - 104, w + 8, 24, 6), i % 2 == 0 ? Lit(Stone) : Blue, 5, 0, i % 2 == 0 ? "" : StrokeS($"M{540 - w / 2} {y - 92}h{w}", 5, Gold) , 7);
        }
        // stairs and the sun on top
        k.Form(Poly("488,560 592,560 650,1044 430,1044"), Lit(Stone), 0, 0, StrokeS("M400 600H680M400 634H680M400 668H680M400 702H680M400 736H680M400 770H680M400 804H680M400 838H680", 6, "#CF9A60"), 7);
        k.Stroke("M484 560L426 1040M596 560L654 1040", 24).Stroke("M484 560L426 1040M596 560L654 1040", 11, Clay);
        k.Form(Curve("540,500! 640,470 720,400 760,330! 700,352 610,352 540,420! 470,352 380,352 320,330! 360,400 440,470"), Blue, 10, 5, StrokeS("M590 470Q680 420 730 350M566 440Q650 390 690 360M490 470Q400 420 350 350M514 440Q430 390 390 360", 6, Gold), 8);
        string teeth = ""; for (int i = 0; i < 16; i++) { double a = i * Math.PI / 8, b = a + .2, c = a - .2; teeth += Poly($"{540 + Math.Cos(c) * 70},{386 + Math.Sin(c) * 70} {540 + Math.Cos(a) * 106},{386 + Math.Sin(a) * 106} {540 + Math.Cos(b) * 70},{386 + Math.Sin(b) * 70}"); }
        k.Form(teeth, "#FF9A3C", 0, 0).Form(Oval(540, 386, 74), Gold, 12, 6, "", 8).Form(Oval(540, 386, 42), Red, 8, 4).Flat(Oval(526, 372, 12, 9), "#FFD0B0");
        // gate
        k.Form(Poly("436,1046 450,866 630,866 644,1046"), Clay, 9, 4, "", 8).Form(Poly("424,876 434,842 646,842 656,876"), Blue, 6, 3, StrokeS("M400 860H680", 6, Gold), 8);
        k.Form(Poly("472,1046 482,904 598,904 608,1046"), "#7A3E46", 0, 0, FlatS("M460 890H620V926H460Z", "#54283A") + StrokeS("M540 900V1050", 5, "#54283A") + FlatS(Oval(520, 990, 7) + Oval(560, 990, 7), Gold), 8).Form(Oval(540, 860, 20, 18), Gold, 5, 3);
    }
    /// <summary>sitting cat, looking to the viewer</summary>
    static void Cat(Stage k)
    {
        k.Form(Box(-74, -40, 148, 44, 6), Lit(Stone), 7, 0, StrokeS("M-80 -14H80", 8, Blue), 8);
        k.Form(Curve("-52,-38! -64,-90 -48,-150 -34,-180! 34,-180! 50,-150 64,-90 52,-38!"), Stone, 12, 5, StrokeS("M-16 -40V-92M16 -40V-92M0 -40V-100", 5, "#B97F4E"), 8);
        k.Form(Curve("-50,-196! -54,-282! -24,-258 24,-258! 54,-282! 50,-196! 30,-166 -30,-166"), Stone, 9, 5, FlatS(Poly("-44,-264 -28,-240 -44,-226") + Poly("44,-264 28,-240 44,-226"), "#C9784E"), 8);
        k.Form(Curve("-38,-172! 0,-160 38,-172! 44,-136 0,-122 -44,-136"), Blue, 6, 0, StrokeS("M-50 -150Q0 -126 50 -150", 7, Gold));
        k.Flat(Curve("-34,-214! -22,-226 -8,-212! -22,-204") + Curve("34,-214! 22,-226 8,-212! 22,-204"), "#4FF0E0").Stroke("M-34 -214q12 -14 26 2M34 -214q-12 -14 -26 2M0 -200v6M-10 -186q10 8 20 0", 5);
    }
    static void Hut(Stage k, string cloth)
    {
        k.Shadow(112, 16).Form(Poly("-92,0 -84,-140 84,-140 92,0"), Clay, 11, 0, FlatS("M-100 -142H100V-116H-100Z", Dark(Clay), .8) + Scenery.Bricks(k, -70, -90, 100, 70, "#D9A870", .9, 44), 8);
        for (int i = 0; i < 4; i++) k.Form(Box(-88 + i * 48, -166, 32, 36, 5), Lit(Clay), 5, 0, "", 7);
        k.Stroke("M-64 -128h14M-20 -128h14M24 -128h14", 10, "#A8704A");
        k.At(-42, -62, 1, () => Scenery.Window(k, "#FFE08A", 32, 40)); k.Form(Curve("12,0! 12,-56 38,-78 64,-56 64,0!"), "#7A3E46", 5, 2);
        k.Form(Poly("-2,-96 80,-96 90,-70 -12,-70"), cloth, 0, 0, StrokeS("M18 -100L12 -66M38 -100V-66M58 -100L66 -66", 7, "#FFF1D4"), 6);
    }
    static void Pot(Stage k) => k.Shadow(30, 9).Form(Curve("-14,-72! 14,-72! 10,-58 32,-34 18,0! -18,0! -32,-34 -10,-58"), "#D9784E", 7, 3, StrokeS("M-40 -36q10 -12 20 0t20 0t20 0t20 0", 5, "#FFE0B0")).Form(Box(-18, -80, 36, 13, 5), "#E8946A", 3, 0);
    static void Cactus(Stage k) => k.Shadow(34, 9).Form(Curve("-14,0! -14,-34 -44,-40 -46,-76! -40,-90 -28,-88 -24,-76! -24,-60 -14,-58! -16,-110 0,-128 16,-110 14,-44! 26,-46 26,-66! 30,-78 42,-78 46,-66! 46,-32 30,-22 14,-22! 14,0!"), "#6FB060", 7, 3, StrokeS("M0 -110v14M0 -70v14M0 -34v14M-35 -74v10M36 -60v10", 5, Dark("#6FB060"))).Flat(Oval(0, -130, 9, 7), "#FF8FB0");
}

/// <summary>6 Frostwind Pass: a wall of ice between the mountains, below the northern lights.</summary>
static class Frost
{
    const string L = "#2F3F78", Ice = "#9FE6FA", Wall = "#C3DDF6", Snow = "#FFFFFF", Ivory = "#FFF3DC", Blue = "#5F86E0", Glow = "#FFDF80";

    public static void City(string path)
    {
        var k = new Stage("f", L, 31);
        k.Fade("s", "#232A78", "#B8F0F4", 1, 1, "#4F7FD0", .5).Flat("M0 0H1080V900H0Z", k.Url("s"));
        string stars = ""; for (int i = 0; i < 46; i++) { double r = k.R(1.5, 4); stars += Oval(k.R(0, 1080), k.R(10, 480), r); } k.Flat(stars, "#FFFFFF", .8);
        k.Flat(Curve("-40,330! 160,210 380,300 600,200 840,290 1120,130! 1120,330! 860,420 620,320 400,440 180,340 -40,470!"), "#6FF0C0", .2).Flat(Curve("-40,400! 180,290 390,380 610,270 850,370 1120,230! 1120,300! 850,410 620,300 400,410 180,320 -40,430!"), "#A8FFD8", .35).Flat(Curve("-40,230! 200,130 420,220 700,110 900,180 1120,60! 1120,130! 900,240 700,170 420,270 200,190 -40,290!"), "#C78CFF", .25);
        // mountains: the pass opens in the middle
        void Peak(string rock, string snow, string shade, string c) => k.Flat(Poly(rock), c).Flat(Poly(shade), Scenery.Shade, .14).Flat(Poly(snow), Snow, .92);
        Peak("180,1000 420,560 640,1000", "420,560 478,676 440,650 420,690 394,652 362,666", "420,560 640,1000 450,1000 420,780", "#8FB4E8"); Peak("460,1000 690,590 900,1000", "690,590 742,692 708,670 690,706 664,674 636,686", "690,590 900,1000 720,1000 690,800", "#8FB4E8");
        Peak("-200,1060 70,420 340,1060", "70,420 140,586 104,560 76,614 44,570 0,586", "70,420 340,1060 130,1060 60,700", "#6F95D8"); Peak("740,1060 1010,400 1290,1060", "1010,400 1086,580 1046,552 1014,606 978,560 934,586", "1010,400 1290,1060 1080,1060 1010,700", "#6F95D8");
        k.Flat(Curve("-40,1100! -40,900 200,850 420,890 660,860 880,880 1120,850! 1120,1100!"), "#C9E6FA").Flat(Curve("-40,1960! -40,1000 200,950 540,990 860,950 1120,1000! 1120,1960!"), "#EAF6FF");

        k.Halo(540, 640, 330, "#D8FFFF", .14, 4); k.Flat(Oval(550, 1048, 430, 26), "#5F86C8", .35);
        Crown(k); Gate(k);

        Scenery.Road(k, "#A9CBEC", "#D3E4F6", "#B9D2EE", "#9FBEE2", "#F4FBFF");
        k.Part("pine", () => Scenery.Pine(k, "#3F8F96", Snow)); k.Part("ice", () => Scenery.Crystal(k, Ice)); k.Part("drift", () => k.Flat(Curve("-70,0! -40,-18 0,-24 40,-14 70,0!"), "#FFFFFF").Flat(Curve("-70,0! 0,-10 70,0!"), "#C3DDF2")); k.Part("flake", () => k.Stroke("M0 -12V12M-10 -6L10 6M-10 6L10 -6", 4, "#B3D2EE"));
        k.Put("pine", (56, 1130, 1.15), (1026, 1126, 1.15), (210, 1090, .8), (872, 1090, .8));
        k.At(118, 1216, 1, () => Cabin(k, "#C9744E")); k.At(966, 1216, 1, () => Cabin(k, "#8E6BC0"), true);
        k.Put("ice", (254, 1224, .64), (1060, 1240, .8)); k.At(834, 1226, 1, () => Man(k)); k.At(14, 1240, .9, () => Scenery.Barrel(k));
        Scenery.Scatter(k, 36, "drift", "flake");
        string fall = ""; for (int i = 0; i < 70; i++) fall += Oval(k.R(0, 1080), k.R(150, 1240), k.R(2.5, 6)); k.Flat(fall, "#FFFFFF", .85);
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#DCE9F6";
        var k = FieldKit.Begin("F", "#5A74A4", 16, ground, "#EDF5FD", "#C9DAEE");
        FieldKit.Road(k, "#F6FBFF", "#9DB6D6", "#BCCFE6", "#CBDBEE", 51);
        // ice: long cracks, frozen puddles, footprints
        k.Flat(Curve("260,300 340,270 450,290 470,330 380,360 280,350") + Curve("600,640 720,610 800,640 780,690 660,700") + Curve("250,1010 360,980 440,1010 420,1060 300,1060") + Curve("620,1290 740,1260 820,1290 780,1340 660,1340"), "#DDEBF8").Stroke("M300 320l50 -20M330 338l70 -26M650 664l60 -22M690 680l60 -24M300 1030l50 -20M670 1310l60 -22", 5, "#FFFFFF");
        k.Stroke("M560 120l-30 60 24 50 -40 60M530 180l-44 16M700 420l26 50 -20 46 36 50M340 700l30 44 -16 50 34 40M354 794l-40 20M760 960l-30 50 20 44 -34 50M480 1180l26 50 -18 50", 4, "#A5BCDA", .9);
        string steps = ""; for (int i = 0; i < 26; i++) { double y = 90 + i * 52; steps += Oval(520 + Math.Sin(i * .5) * 40 + i % 2 * 44, y, 12, 8); } k.Flat(steps, "#AEC3DE", .8); FieldKit.Specks(k, 40, "#F3F9FF", "#AFC4DE");
        k.Part("drift", () => k.Flat(Curve("-56,6! -34,-14 0,-20 34,-12 56,6! 0,12"), "#FFFFFF").Flat(Curve("-40,6! 0,-2 40,6! 0,11"), "#D3E2F2")); FieldKit.Rim(k, "drift", 20, .8);
        k.Calm(ground, .16, () =>
        {
            k.Part("pine", () => Scenery.Pine(k, "#5E9FA0", Snow, 6)); k.Part("ice", () => Scenery.Crystal(k, "#9FDDF2", 5)); k.Part("man", () => Man(k)); k.Part("fence", () => Scenery.Fence(k, "#A88474", 5, 3, "#FFFFFF")); k.Part("lamp", () => Scenery.Lamp(k, "#5E6A90", Glow));
            k.Part("stone", () => { Scenery.Stone(k, "#A9B6D0"); k.Flat(Curve("-30,-26! -26,-40 -4,-48 22,-40 32,-26! 18,-20 6,-28 -8,-18 -20,-28"), "#FFFFFF"); });
            k.Part("logs", () => { k.Shadow(50, 12); foreach (var (x, y) in new[] { (-26.0, -16.0), (26, -16), (0, -46) }) k.Form(Oval(x, y, 25, 18), "#D9B08E", 0, 0, StrokeS(Oval(x, y, 13, 9), 4, "#A87E68"), 5); k.Flat(Curve("-26,-56! 0,-76 26,-56! 10,-52 0,-60 -12,-50"), "#FFFFFF"); });
        });
        FieldKit.Sides(k, "pine:26*1.1 +stone:94*.6 ice:58*.8 fence:56 man:72 pine:22*1.15 +ice:92*.5 logs:54 lamp:90 stone:40*1.1 +stone:92*.6 pine:28 ice:54 fence:54 +stone:30 pine:24*1.1",
            "stone:44*1.1 pine:24*1.1 +ice:90*.55 logs:56 lamp:92 +stone:40 ice:50*.9 fence:56 pine:22*1.2 +stone:96*.6 man:66*1.1 ice:60*.7 +stone:24 pine:28*1.1 logs:52 stone:70");
        FieldKit.End(k, path, "#2F3F90", .42);
    }

    /// <summary>a fan of great crystals</summary>
    static void Crown(Stage k)
    {
        void Spike(double x, double w, double h, double turn, string c) => k.At(x, 960, 1, () =>
        {
            k.Form(Poly($"{-w * .5},9 {-w * .6},{-h * .74} {w * .06},{-h} {w * .58},{-h * .78} {w * .5},9"), c, 0, 0, FlatS(Poly($"{w * .06},{-h} {w},{-h * .78} {w},20 {w * .16},20 {w * .12},{-h * .7}"), Dark(c), .65) + FlatS(Poly($"{w * .06},{-h} {w * .12},{-h * .7} {-w * .6},{-h * .74}"), Lit(c)) + StrokeS($"M{-w * .28} {-h * .6}V{-h * .2}M{-w * .12} {-h * .5}V{-h * .36}", 6, "#FFFFFF", .8), 8);
        }, false, turn);
        Spike(300, 92, 420, -22, "#7FC4F0"); Spike(780, 92, 420, 22, "#7FC4F0"); Spike(384, 104, 560, -13, "#8FD6F6"); Spike(696, 104, 560, 13, "#8FD6F6"); Spike(462, 100, 600, -6, Ice); Spike(618, 100, 600, 6, Ice); Spike(540, 130, 730, 0, "#B8F2FF");
        k.At(540, 640, 1, () => k.Stroke("M0 -64V64M-55 -32L55 32M-55 32L55 -32M-14 -58L0 -44L14 -58M-14 58L0 44L14 58M-56 -14L-42 -22L-44 -40M56 -14L42 -22L44 -40M-56 14L-42 22L-44 40M56 14L42 22L44 40", 18).Stroke("M0 -64V64M-55 -32L55 32M-55 32L55 -32M-14 -58L0 -44L14 -58M-14 58L0 44L14 58M-56 -14L-42 -22L-44 -40M56 -14L42 -22L44 -40M-56 14L-42 22L-44 40M56 14L42 22L44 40", 8, "#FFFFFF"));
    }

    static void Gate(Stage k)
    {
        k.Form(Box(232, 820, 616, 226, 6), Wall, 12, 0, FlatS("M230 820H850V872H230Z", Dark(Wall), .6) + Scenery.Bricks(k, 260, 890, 130, 140, "#8FB2DE", .9) + Scenery.Bricks(k, 680, 890, 130, 140, "#8FB2DE", .9), 8);
        for (int i = 0; i < 7; i++) k.Form(Box(246 + i * 87, 786, 56, 56, 7), Lit(Wall), 7, 0, "", 8).Flat(Curve($"{246 + i * 87},{802}! {246 + i * 87},{784} {274 + i * 87},{774} {302 + i * 87},{784} {302 + i * 87},{802}! {288 + i * 87},{796} {274 + i * 87},{806} {260 + i * 87},{798}"), Snow);
        k.Form(Box(222, 830, 636, 30, 8), Lit(Wall), 6, 0, "", 8);
        k.Part("icicle", () => k.Form(Poly("-14,0 -8,34 -3,4 4,54 10,2 16,26 22,0"), Ice, 0, 0, "", 5)); k.Put("icicle", (280, 862, 1), (380, 862, .8), (700, 862, 1), (800, 862, .9));
        // two squat towers with domes of snow
        void Round(double x) => k.At(x, 1052, 1, () =>
        {
            k.Form(Poly("-70,-280 70,-280 80,0 -80,0"), Wall, 0, 5, FlatS(Poly("24,-290 90,-290 90,9 34,9"), Dark(Wall), .75) + Scenery.Bricks(k, -56, -216, 80, 180, "#8FB2DE", .9), 8);
            k.Form(Box(-86, -296, 172, 34, 9), Lit(Wall), 7, 0, "", 8);
            k.Form(Curve("-92,-290! -84,-360 -40,-404 0,-412 40,-404 84,-360 92,-290! 66,-272 40,-290! 18,-262 -8,-290! -34,-268 -60,-290!"), Snow, 13, 0, "", 8); k.Form(Poly("-16,-404 0,-480 16,-404"), Ice, 5, 3, "", 7);
            k.At(0, -190, 1.1, () => Scenery.Window(k, Glow)); k.At(0, -120, .7, () => Scenery.Banner(k, Blue, 56, 110, "#FFFFFF"));
        });
        Round(222); Round(858);
        // mammoth tusks around the gate
        k.Form(Curve("456,1046! 456,926 540,862 624,926 624,1046!"), Lit(Wall), 9, 4, "", 8).Form(Curve("484,1046! 484,938 540,894 596,938 596,1046!"), "#4F5FA0", 0, 0, StrokeS("M512 880V1050M540 880V1050M568 880V1050", 5, L) + StrokeS("M470 956H610M470 1010H610", 10, Ice), 8);
        string tusk = Curve("-30,6! -66,-60 -72,-150 -10,-236 46,-262! 10,-200 -10,-140 -2,-70 24,6!");
        k.Part("tusk", () => k.Form(tusk, Ivory, 10, 5, StrokeS("M-76 -40h90M-80 -66h90", 11, Blue), 8)); k.Put("tusk", 434, 1046); k.Put("tusk", 646, 1046, 1, true);
    }
    static void Cabin(Stage k, string door)
    {
        const string log = "#A87456";
        k.Shadow(110, 16).Form(Box(16, -206, 30, 70, 4), "#8F96B8", 5, 2).Flat(Puff(32, -212, 24, 12, 6), Snow);
        k.Form(Box(-88, -108, 176, 108, 6), log, 8, 0, StrokeS("M-90 -82H90M-90 -55H90M-90 -28H90", 5, Dark(log)), 8);
        k.Form(Curve("-118,-92! -98,-124 -66,-186! 66,-186! 98,-124 118,-92! 92,-78 70,-94! 44,-74 18,-94! -8,-78 -34,-94! -62,-74 -84,-92!"), Snow, 12, 0, "", 8);
        k.At(-40, -46, 1, () => Scenery.Window(k, Glow, 34, 40)); k.Form(Curve("12,0! 12,-44 38,-66 64,-44 64,0!"), door, 5, 2).Flat(Oval(54, -26, 4), "#FFC93C");
    }
    static void Man(Stage k)
        => k.Shadow(34, 9).Form(Oval(0, -26, 31, 28), Snow, 8, 0, "", 6).Stroke("M-24 -40L-48 -60M24 -40L48 -58", 6).Form(Oval(0, -70, 23, 22), Snow, 6, 0, "", 6).Flat(Oval(-8, -74, 3.5) + Oval(8, -74, 3.5) + Oval(0, -34, 3.5) + Oval(0, -20, 3.5), L).Form(Poly("0,-70 22,-64 0,-62"), "#FF9A3C", 0, 0, "", 4).Form(Box(-18, -112, 36, 24, 4), "#E0524A", 4, 2, "", 6).Stroke("M-26 -88H26", 8);
}

/// <summary>7 Cogwheel City: chimneys, pipes and one enormous clock.</summary>
static class Cogs
{
    const string L = "#43305A", Brass = "#EDB850", Copper = "#D9805A", Teal = "#4FA09A", Brick = "#B8657A", Cream = "#FFF0CF", Iron = "#8288A8", Glow = "#FFE27A";

    static string Gear(double r, int teeth, double hole, double depth = .16)
    {
        string p = "";
        for (int i = 0; i < teeth; i++)
            foreach (var (t, q) in new[] { (.0, 1.0), (.12, 1 + depth), (.42, 1 + depth), (.54, 1.0) }) { double a = (i + t) * Math.Tau / teeth; p += $"{N(Math.Cos(a) * r * q)},{N(Math.Sin(a) * r * q)} "; }
        string d = Poly(p); if (hole <= 0) return d;
        return d + $"M{N(-hole)} 0A{N(hole)} {N(hole)} 0 1 0 {N(hole)} 0A{N(hole)} {N(hole)} 0 1 0 {N(-hole)} 0Z";
    }
    /// <summary>spoked wheel</summary>
    static void Wheel(Stage k, double r, int teeth, string c, double line = 8)
    {
        k.Form(Gear(r, teeth, r * .66), c, r * .09, r * .04, "", line);
        k.Stroke($"M0 {N(-r * .62)}V{N(r * .62)}M{N(-r * .54)} {N(-r * .31)}L{N(r * .54)} {N(r * .31)}M{N(-r * .54)} {N(r * .31)}L{N(r * .54)} {N(-r * .31)}", r * .17 + line).Stroke($"M0 {N(-r * .7)}V{N(r * .7)}M{N(-r * .6)} {N(-r * .35)}L{N(r * .6)} {N(r * .35)}M{N(-r * .6)} {N(r * .35)}L{N(r * .6)} {N(-r * .35)}", r * .15, c).Form(Oval(0, 0, r * .24), Dark(c), r * .05, r * .02, "", line);
    }

    public static void City(string path)
    {
        var k = new Stage("g", L, 41);
        k.Fade("s", "#4F7F96", "#FFE3A0", 1, 1, "#C9B48C", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Rays(540, 470, 1300, "#FFF6D0", .1, 16).Halo(540, 470, 470, "#FFEFB0", .14, 5);
        k.Cloud(130, 220, 1, "#E9DCC8", "#BFB2B0", .8); k.Cloud(950, 300, 1.2, "#E9DCC8", "#BFB2B0", .8); k.Cloud(50, 560, 1, "#F3E3C0", "#D3BFA8", .7); k.Cloud(1040, 600, .9, "#F3E3C0", "#D3BFA8", .7);
        // far chimneys
        k.Flat(Poly("-20,1000 -20,740 60,740 60,690 84,690 84,780 150,780 150,640 182,640 182,800 250,800 250,720 330,720 330,860 760,860 760,760 820,760 820,650 850,650 850,780 930,780 930,700 990,700 990,760 1030,760 1030,670 1056,670 1056,800 1100,800 1100,1000"), "#C9A898").Flat(Puff(166, 600, 36, 26, 7) + Puff(196, 556, 26, 20, 6) + Puff(836, 612, 34, 26, 7) + Puff(866, 570, 24, 18, 6) + Puff(1044, 636, 28, 22, 6), "#E9D6C0", .8);
        k.Flat("M-20 900H1100V1960H-20Z", "#B7A094").Flat(Curve("-40,1960! -40,1000 300,970 540,980 780,970 1120,1000! 1120,1960!"), "#C6AE9A");
        Airship(k);

        k.Flat(Oval(552, 1046, 430, 28), Scenery.Shade, .22);
        k.At(330, 640, 1, () => Wheel(k, 150, 14, Copper)); k.At(756, 600, 1, () => Wheel(k, 166, 16, Brass)); k.At(250, 800, 1, () => Wheel(k, 92, 10, Teal)); k.At(842, 800, 1, () => Wheel(k, 84, 10, Copper));
        Tower(k); Works(k);

        Scenery.Road(k, "#96807E", "#E6D3B4", "#CFB99C");
        k.Stroke("M470 1100H596M462 1146H584M452 1200H596M440 1262H620M410 1330H680M350 1410H740M310 1510H770M290 1620H790M276 1740H806M270 1870H816M540 1040V1100M510 1100V1146M560 1146V1200M500 1200V1262M580 1262V1330M500 1330V1410M620 1410V1510M450 1510V1620M640 1620V1740M480 1740V1870", 4, "#B59D86");
        k.Part("lamp", () => Scenery.Lamp(k, "#5E5478", Glow, 140)); k.Part("cog", () => k.Form(Gear(15, 8, 5), Brass, 0, 0, "", 4)); k.Part("plate", () => k.Flat(Box(-30, -10, 60, 20, 4), "#AE9788").Flat(Oval(-22, -4, 2.5) + Oval(22, -4, 2.5) + Oval(-22, 5, 2.5) + Oval(22, 5, 2.5), "#8A7478"));
        k.At(118, 1216, 1, () => Shop(k, Teal)); k.At(964, 1216, 1, () => Shop(k, "#7E6AB0"), true);
        k.Put("lamp", (252, 1228, .95), (830, 1228, .95)); k.At(14, 1240, .9, () => Scenery.Barrel(k, Copper)); k.At(1062, 1242, .9, () => Scenery.Crate(k));
        Scenery.Scatter(k, 30, "plate", "cog");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#A99A94";
        var k = FieldKit.Begin("G", "#5A4A64", 17, ground, "#B5A79F", "#9C8D8A");
        string joints = ""; for (int r = 0; r < 40; r++) { joints += $"M-10 {r * 38}H110M970 {r * 38}H1090"; for (int i = 0; i < 2; i++) joints += $"M{20 + i * 56 + r % 2 * 28} {r * 38}v38M{990 + i * 56 + r % 2 * 28} {r * 38}v38"; } k.Stroke(joints, 4, "#988986");
        // a floor of stone plates between copper pipes
        k.Flat("M92 -20H988V1940H92Z", "#857682", .6).Flat("M108 -20H972V1940H108Z", "#D6C6B2").Flat("M324 -20H756V1940H324Z", "#E0D2BE", .7);
        string seams = "M324 -20V1940M540 -20V1940M756 -20V1940", bolts = ""; for (int r = 0; r < 12; r++) { int y = 30 + r * 144; seams += $"M108 {y}H972"; for (int i = 0; i < 4; i++) { double x = 108 + i * 216; bolts += Oval(x + 20, y + 20, 5) + Oval(x + 196, y + 20, 5) + Oval(x + 20, y + 124, 5) + Oval(x + 196, y + 124, 5); } }
        k.Stroke(seams, 5, "#C3B19C").Flat(bolts, "#BFAD98");
        // inlaid wheels and a few gratings
        foreach (var (x, y, r) in new[] { (432.0, 390.0, 62.0), (648, 966, 62) }) k.At(x, y, 1, () => k.Flat(Gear(r, 12, r * .62, .14), "#CDBCA6").Flat(Oval(0, 0, r * .3), "#CDBCA6"));
        string bars = ""; foreach (var (x, y) in new[] { (648, 534), (216, 822), (864, 246), (432, 1254), (864, 1110) }) { k.Flat(Box(x - 56, y - 36, 112, 72, 12), "#C3B19C"); for (int i = -2; i < 3; i++) bars += $"M{x + i * 20} {y - 22}v44"; } k.Stroke(bars, 8, "#AC9A8A");
        FieldKit.Specks(k, 20, "#EADFCF", "#C0AE9A");
        foreach (double x in new[] { 110.0, 970 }) { k.Stroke($"M{x} -20V1940", 32, "#5A4A64").Stroke($"M{x} -20V1940", 22, "#C08A6E").Stroke($"M{x - 5} -20V1940", 5, "#DDB090"); string rings = ""; for (int y = 110; y < 1900; y += 190) rings += $"M{x - 16} {y + (x > 500 ? 80 : 0)}h32"; k.Raw("<g stroke-linecap=\"butt\">").Stroke(rings, 26, "#5A4A64").Stroke(rings, 15, "#D9B67A").Raw("</g>"); }
        k.Calm(ground, .2, () =>
        {
            k.Part("lamp", () => Scenery.Lamp(k, "#6E6488", Glow, 140)); k.Part("barrel", () => Scenery.Barrel(k, "#C98A6A")); k.Part("crate", () => Scenery.Crate(k, "#C9A070")); k.Part("wheel", () => { k.Shadow(52, 11); k.At(0, -46, 1, () => Wheel(k, 44, 10, Brass, 6)); }); k.Part("cog", () => { k.Shadow(34, 9); k.At(0, -28, 1, () => Wheel(k, 28, 8, Copper, 5)); });
            k.Part("valve", () => k.Shadow(34, 9).Stroke("M0 0V-70H-60", 34).Stroke("M0 0V-70H-60", 22, Teal).Form(Oval(0, -70, 30), "#E0705E", 5, 2, "", 6).Stroke("M-18 -70H18M0 -88V-52", 6));
            k.Part("boiler", () => k.Flat(Puff(20, -156, 26, 15, 6) + Puff(34, -182, 17, 11, 6), "#F3EADF", .7).Shadow(50, 12).Form(Box(8, -138, 22, 50, 4), Iron, 4, 2, "", 6).Form(Box(-42, -100, 84, 100, 26), Copper, 9, 4, StrokeS("M-50 -72H50M-50 -24H50", 8, Brass), 6).Form(Oval(0, -48, 16), "#FFF0CF", 0, 0, StrokeS("M0 -48L8 -58", 4, L), 5));
        });
        FieldKit.Sides(k, "boiler:44 +cog:98*.7 crate:46 lamp:76 wheel:40*1.1 valve:50 barrel:70*.9 +barrel:30 boiler:46 cog:74*1.1 lamp:78 crate:42 +cog:90*.7 valve:50 wheel:44 barrel:62",
            "wheel:40*1.1 lamp:78 boiler:44 +barrel:96*.7 crate:48 valve:50 cog:70*1.2 lamp:76 barrel:34 +barrel:78*.9 wheel:42*1.15 boiler:46 crate:56 +cog:24 valve:50 lamp:76");
        FieldKit.End(k, path, "#3E3560", .38);
    }

    static void Airship(Stage k) => k.At(284, 290, .72, () =>
    {
        k.Stroke("M-50 40L-36 82M50 40L36 82", 6).Form(Curve("-48,78! 48,78! 40,108 -40,108"), "#A8683E", 6, 2, StrokeS("M-30 92h12M-6 92h12M18 92h12", 9, Glow));
        k.Form(Poly("-112,-6 -160,-44 -150,0 -160,44 -112,8"), Copper, 6, 3).Form(Oval(0, 0, 126, 54), Cream, 12, 5, StrokeS("M-60 -60Q-84 0 -60 60M0 -60V60M60 -60Q84 0 60 60", 12, Copper), 7);
    });

    static void Tower(Stage k)
    {
        // shaft
        k.Form(Poly("414,680 666,680 690,1046 390,1046"), Brick, 0, 6, FlatS(Poly("600,670 720,670 720,1060 616,1060"), Dark(Brick), .7) + Scenery.Bricks(k, 412, 730, 180, 280, Dark(Brick), .8, 44) + StrokeS("M380 846H710", 18, Brass), 9);
        k.Part("win", () => Scenery.Window(k, Glow, 34, 50)); k.Put("win", (470, 780, 1), (540, 780, 1), (610, 780, 1));
        // spire and clock house
        k.At(540, 408, 1, () =>
        {
            k.Stroke("M0 -160V-216", 10).Form(Oval(0, -216, 11), Glow, 4, 2, "", 6);
            k.Form(Curve("0,-176! 30,-96 104,-42 176,4! 90,20 0,24 -90,20 -176,4! -104,-42 -30,-96"), Teal, 14, 6, StrokeS("M-120 -30q20 14 40 0t40 0t40 0t40 0t40 0t40 0M-70 -66q18 12 35 0t35 0t35 0t35 0M-34 -104q17 10 34 0t34 0", 5, Dark(Teal)), 8);
        });
        k.Form(Poly("386,424 694,424 680,690 400,690"), Cream, 0, 6, FlatS(Poly("636,420 700,420 700,700 630,700"), Dark(Cream), .8) + StrokeS("M380 452H700M380 668H700", 16, Brass), 9);
        k.Form(Box(372, 676, 336, 30, 8), Brass, 7, 3, "", 8);
        string marks = ""; for (int i = 0; i < 12; i++) { double a = i * Math.PI / 6, q = i % 3 == 0 ? 66 : 76; marks += $"M{N(540 + Math.Cos(a) * q)} {N(560 + Math.Sin(a) * q)}L{N(540 + Math.Cos(a) * 86)} {N(560 + Math.Sin(a) * 86)}"; }
        k.At(540, 560, 1, () => k.Form(Gear(124, 18, 0, .12), Brass, 11, 5, "", 8));
        k.Form(Oval(540, 560, 102), "#FFFBE8", 9, 0, StrokeS(marks, 9, L), 8).Stroke("M540 560V502M540 560L582 586", 12).Form(Oval(540, 560, 13), "#E8604A", 0, 0, "", 6);
        // great door with a wheel lock
        k.Form(Curve("452,1046! 452,930 540,874 628,930 628,1046!"), Brass, 9, 4, FlatS(Oval(468, 1010, 5) + Oval(468, 960, 5) + Oval(484, 916, 5) + Oval(540, 890, 5) + Oval(596, 916, 5) + Oval(612, 960, 5) + Oval(612, 1010, 5), Dark(Brass)), 8);
        k.Form(Curve("480,1046! 480,942 540,904 600,942 600,1046!"), Iron, 8, 4, StrokeS("M540 900V1050", 6, L), 8); k.At(540, 984, 1, () => Wheel(k, 30, 8, Copper, 6));
        // pipes climb the tower
        k.Part("pipe", () => k.Stroke("M0 0V-170Q0 -200 30 -200H44", 34).Stroke("M0 0V-170Q0 -200 30 -200H44", 19, Copper).Stroke("M-5 -6V-170Q-4 -196 22 -204", 5, Lit(Copper)).Stroke("M-15 -60H15M-15 -130H15", 12).Stroke("M-13 -60H13M-13 -130H13", 4, Brass));
        k.Put("pipe", 374, 1046, 1); k.Put("pipe", 706, 1046, 1, true);
    }

    /// <summary>factory halls on both sides</summary>
    static void Works(Stage k)
    {
        void Hall(string wall, string roof, bool flip) => k.At(flip ? 842 : 238, 1052, 1, () =>
        {
            foreach (var (x, h) in new[] { (-66.0, 372.0), (-14, 318) })
            {
                k.Flat(Puff(x + 6, -h - 34, 40, 26, 7) + Puff(x - 22, -h - 78, 32, 22, 7) + Puff(x + 2, -h - 112, 22, 16, 6), "#FFF6E4", .85);
                k.Form(Poly($"{x - 19},{-h} {x + 19},{-h} {x + 25},-150 {x - 25},-150"), Brick, 6, 3, StrokeS($"M{x - 40} {-h + 50}h80M{x - 40} {-h + 70}h80", 8, Cream), 7).Form(Box(x - 27, -h - 12, 54, 20, 5), Iron, 4, 2, "", 7);
            }
            k.Form(Poly("-106,0 -106,-168 106,-168 106,0"), wall, 11, 0, Scenery.Bricks(k, -90, -50, 160, 50, Dark(wall), .9, 30) + StrokeS("M-110 -66H110", 12, Brass), 8);
            k.Form(Poly("-118,-160 -118,-218 -46,-160 -46,-218 28,-160 28,-218 118,-160"), roof, 8, 4, "", 8);
            foreach (double x in new[] { -66.0, 0, 66 }) k.Form(Box(x - 21, -138, 42, 50, 5), Glow, 0, 0, FlatS(Poly($"{x - 21},-88 {x + 21},-128 {x + 21},-88"), "#F0A83C", .6) + StrokeS($"M{x} -140v60M{x - 30} -112h60", 4, L), 6);
        }, flip);
        Hall("#D98E74", "#5E7FA8", false); Hall("#8FB0A8", "#B8657A", true);
    }

    static void Shop(Stage k, string roof)
    {
        k.Shadow(110, 16).Stroke("M50 -150V-196Q50 -212 68 -212H80", 26).Stroke("M50 -150V-196Q50 -212 68 -212H80", 13, Copper);
        k.Form(Box(-90, -112, 180, 112, 5), Cream, 10, 0, FlatS("M-100 -114H100V-84H-100Z", Dark(Cream), .8) + StrokeS("M-82 -120V0M82 -120V0", 10, Brass), 8);
        k.Form(Curve("-112,-96! -104,-160 -50,-184 0,-186 50,-184 104,-160 112,-96!"), roof, 12, 5, StrokeS("M-56 -190V-90M0 -190V-90M56 -190V-90", 5, Dark(roof)) + FlatS(Oval(-84, -110, 4) + Oval(-28, -110, 4) + Oval(28, -110, 4) + Oval(84, -110, 4), Lit(roof)), 8);
        k.Form(Oval(-40, -50, 25), Brass, 4, 2, "", 6).Form(Oval(-40, -50, 15), Glow, 0, 0, "", 5); k.Form(Box(14, -78, 50, 78, 8), Iron, 5, 2, StrokeS("M10 -54H70M10 -22H70", 5, Dark(Iron)), 7).Flat(Oval(52, -38, 5), Brass);
    }
}

/// <summary>8 Sunken Temple: columns, corals and a pearl at the bottom of the sea.</summary>
static class Sunken
{
    const string L = "#23406E", Marble = "#D5EEE8", Shell = "#FFB3B0", Gold = "#FFCF5A", Coral = "#FF7F8A", Violet = "#A57BE0", Kelp = "#3FA07E", Sand = "#C9DDB8", Glow = "#FFF3A0";

    public static void City(string path)
    {
        var k = new Stage("h", L, 51);
        k.Fade("s", "#8FF0E0", "#2F7FB8", 1, 1, "#3FB8CC", .45).Flat("M0 0H1080V1000H0Z", k.Url("s"));
        k.Flat(Poly("120,-20 250,-20 60,1000 -160,1000") + Poly("360,-20 430,-20 330,1000 160,1000") + Poly("560,-20 680,-20 760,1000 540,1000") + Poly("820,-20 900,-20 1120,1000 920,1000"), "#FFFFFF", .13);
        k.Stroke("M-20 60q60 30 120 0t120 0t120 0t120 0t120 0t120 0t120 0t120 0t120 0M40 110q50 22 100 0t100 0M700 120q50 22 100 0t100 0t100 0", 7, "#E6FFF6", .5);
        k.Halo(540, 560, 430, "#E8FFF0", .1, 4);
        // far ruins
        k.Flat(Poly("40,1000 40,700 84,700 84,1000") + Poly("120,1000 120,640 164,640 164,1000") + Poly("20,640 190,620 190,650 20,670") + Poly("930,1000 930,680 974,680 974,1000") + Poly("1010,1000 1010,760 1054,740 1054,1000") + Poly("900,660 1000,660 1000,686 900,686"), "#5FC0D0", .55);
        k.Flat(Curve("-40,1100! -40,880 160,820 400,870 640,830 860,880 1120,820! 1120,1100!"), "#4FA8C0").Flat(Curve("-40,1960! -40,1000 200,940 540,980 860,940 1120,1000! 1120,1960!"), Sand).Flat(Curve("-40,1040! 140,980 320,1000! 140,1030 -40,1100!") + Curve("1120,1050! 940,980 780,1000! 940,1030 1120,1100!"), "#A9C8AE", .8);
        k.Part("fish", () => k.Flat(Curve("-20,0! -4,-12 18,-8 26,0! 18,8 -4,12"), "#FFD25A").Flat(Poly("-16,0 -34,-12 -30,0 -34,12"), "#FF9A5A").Flat(Oval(14, -2, 3), L));
        k.Put("fish", (250, 330, 1), (310, 370, .8), (226, 396, .7), (840, 300, -1), (780, 340, -.8), (860, 370, -.7), (180, 610, .8), (906, 620, -.8));

        k.Flat(Oval(552, 1048, 440, 28), Scenery.Shade, .22);
        k.Part("conch", () => Conch(k)); k.Put("conch", 214, 1046, 1); k.Put("conch", 866, 1046, 1, true);
        Temple(k);

        Scenery.Road(k, "#9DBCA2", "#F0EBCB", "#D6D9B8", "#B5C4A4", "#FFFCE4");
        k.Part("coral", () => Tree(k, Coral)); k.Part("kelp", () => Weed(k)); k.Part("urn", () => k.Shadow(30, 9).Form(Curve("-12,-70! 12,-70! 8,-56 30,-34 10,0! -10,0! -30,-34 -8,-56"), "#D99A6A", 7, 3, StrokeS("M-36 -34h72", 8, "#FFE6B8")).Form(Box(-17, -78, 34, 13, 5), "#E8B07E", 3, 0));
        k.Part("star", () => k.Flat(Curve("0,-15! 4,-5 15,-5! 7,3 10,14! 0,8 -10,14! -7,3 -15,-5! -4,-5"), "#F59A7A")); k.Part("ripple", () => k.Stroke("M-40 0q20 -12 40 0t40 0", 5, "#A9C4A4")); k.Part("bubble", () => k.Stroke(Oval(0, 0, 13), 4, "#F0FFFA", .9).Stroke("M-6 -5q2 -4 6 -4", 4, "#FFFFFF"));
        k.Put("kelp", (20, 1140, 1.1), (214, 1120, .9), (1060, 1140, -1.1), (870, 1116, -.9)); 
        k.At(112, 1216, 1, () => Hut(k, Violet)); k.At(968, 1216, 1, () => Hut(k, "#FF9A6A"), true);
        k.Put("coral", (250, 1226, .62), (1056, 1246, .8)); k.Put("urn", (834, 1226, .85), (18, 1242, 1)); k.At(792, 1234, .66, () => k.Shadow(34, 9).Form(Curve("-34,-8! -30,-36 0,-48 30,-36 34,-8! 0,4"), Shell, 6, 3, StrokeS("M0 0V-50M0 0L-22 -44M0 0L22 -44", 4, Dark(Shell))).Form(Oval(0, -8, 11), "#FFFFFF", 3, 0, "", 5));
        k.Put("bubble", (120, 520, 1), (142, 470, .6), (110, 440, .4), (960, 560, 1), (940, 510, .6), (960, 470, .4), (330, 620, .8), (346, 580, .5), (760, 560, .7), (420, 240, .9), (436, 200, .5), (690, 230, .7));
        Scenery.Scatter(k, 34, "ripple", "star");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#93BDB6";
        var k = FieldKit.Begin("H", "#44688A", 18, ground, "#A5CCC2", "#82AEAC");
        FieldKit.Road(k, "#7CA6A4", "#A9B89E", "#D8DCC0", "#E6E8D0", 61);
        // what is left of a mosaic floor
        string light = "", blue = ""; for (int r = 0; r < 34; r++) for (int i = 0; i < 16; i++) { double x = 214 + i * 42, y = 40 + r * 42; double keep = Math.Sin(x * .011 + 1) + Math.Cos(y * .0083); if (keep + k.R(-.5, .5) < .72) continue; string d = Box(x, y, 36, 36, 7); if ((i + r) % 4 == 0) blue += d; else light += d; }
        k.Flat(light, "#E9E9D4").Flat(blue, "#C3D5C9");
        // light from the waves above
        k.Stroke("M240 160q50 40 110 10t120 20M620 300q50 -40 110 0t110 -10M300 520q60 -36 120 6t130 -10M640 700q50 40 110 6t100 10M230 900q50 -36 110 0t120 0M560 1060q60 40 120 6t120 6M300 1280q50 -30 110 0t110 0", 9, "#FFFFFF", .28); FieldKit.Specks(k, 30, "#F6F5E2", "#BFC7AC");
        k.Part("tuft", () => Scenery.Tuft(k, "#6FA596")); FieldKit.Rim(k, "tuft", 34);
        k.Calm(ground, .2, () =>
        {
            k.Part("pink", () => Tree(k, "#F08A92")); k.Part("violet", () => Tree(k, "#A88ADC")); k.Part("kelp", () => Weed(k)); k.Part("column", () => Scenery.Column(k, Marble, 130)); k.Part("stone", () => Scenery.Stone(k, "#A9BCC6"));
            k.Part("urn", () => k.Shadow(30, 9).Form(Curve("-12,-70! 12,-70! 8,-56 30,-34 10,0! -10,0! -30,-34 -8,-56"), "#D99A6A", 7, 3, StrokeS("M-36 -34h72", 8, "#FFE6B8")).Form(Box(-17, -78, 34, 13, 5), "#E8B07E", 3, 0));
            k.Part("shell", () => k.Shadow(34, 9).Form(Curve("-34,-8! -30,-36 0,-48 30,-36 34,-8! 0,4"), Shell, 6, 3, StrokeS("M0 0V-50M0 0L-22 -44M0 0L22 -44", 4, Dark(Shell))).Form(Oval(0, -8, 11), "#FFFFFF", 3, 0, "", 5));
            k.Part("anchor", () => { const string a = "M0 -10V-104M-26 -86H26M-44 -44Q-40 -6 0 -6Q40 -6 44 -44"; k.Shadow(48, 10).Stroke(a, 24).Stroke(a, 11, "#8A92AC").Stroke(Oval(0, -116, 11), 17).Stroke(Oval(0, -116, 11), 6, "#8A92AC"); });
        });
        FieldKit.Sides(k, "column:50 +shell:100*.6 kelp:40*.9 pink:70*.9 +stone:30 urn:80*.9 violet:48*1.1 column:46 +urn:98*.7 anchor:60 kelp:34*.9 +shell:92*.8 pink:56*1.1 column:50*.9 stone:70 +violet:26 kelp:44",
            "kelp:44*.9 +stone:90*.6 violet:60 column:48*1.1 shell:74 +urn:30 pink:50*1.1 kelp:40 +stone:94*.6 urn:72 +urn:36*1.1 column:50 violet:60*1.05 anchor:56 pink:44 +shell:94*.7 column:48");
        k.Part("bubble", () => k.Stroke(Oval(0, 0, 11), 4, "#F0FFFA", .8)); k.Put("bubble", (130, 330, 1), (120, 290, .6), (960, 620, 1), (948, 580, .6), (126, 880, 1), (136, 846, .5), (966, 1090, .9));
        FieldKit.End(k, path, "#1F4A86", .42);
    }

    static void Temple(Stage k)
    {
        // trident above a great shell
        k.At(540, 430, 1, () =>
        {
            const string t = "M0 60V-150M-62 -150V-104Q-62 -62 0 -62Q62 -62 62 -104V-150";
            k.Stroke(t, 34).Stroke(t, 18, Gold); foreach (double x in new[] { -62.0, 0, 62 }) k.At(x, -150, 1, () => k.Form(Poly("-22,8 0,-44 22,8"), Gold, 5, 2)); });
        string ribs = ""; for (int i = -4; i <= 4; i++) ribs += $"M540 716L{N(540 + Math.Sin(i * .31) * 320)} {N(716 - Math.Cos(i * .31) * 330)}";
        string fan = "M396 716"; for (int i = -5; i < 5; i++) { double a = (i + 1) * .292; fan += $"{(i == -5 ? $"L{N(540 + Math.Sin(-1.46) * 268)} {N(716 - Math.Cos(-1.46) * 268)}" : "")}A46 46 0 0 1 {N(540 + Math.Sin(a) * 268)} {N(716 - Math.Cos(a) * 268)}"; } fan += "L684 716Z";
        k.Form(fan, Shell, 16, 8, StrokeS(ribs, 9, Dark(Shell), .8) + FlatS(Oval(540, 716, 150, 140), Dark(Shell), .5), 9);
        k.Halo(540, 640, 120, "#FFFFFF", .2, 3).Form(Oval(540, 640, 56), "#FFFDF0", 11, 0, FlatS(Oval(520, 618, 16, 12), "#FFFFFF"), 8);
        // entablature
        k.Form(Box(244, 706, 592, 58, 8), Marble, 8, 5, StrokeS("M250 742h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26v16h26v-16h26", 5, "#5FB0B0"), 8);
        // inner hall, gate, columns in front
        k.Form("M276 764H804V1010H276Z", "#5F9FB8", 0, 0, FlatS("M276 764H804V806H276Z", L, .35) + Scenery.Bricks(k, 300, 830, 450, 160, "#4F88A8", .9));
        k.Form(Curve("452,1010! 452,880 540,820 628,880 628,1010!"), Gold, 8, 4, "", 8).Form(Curve("478,1010! 478,892 540,850 602,892 602,1010!"), "#2F6F8E", 0, 0, StrokeS("M540 840V1010", 6, L) + StrokeS("M508 904q-16 20 0 40t0 40M572 904q16 20 0 40t0 40", 7, "#6FE0D0"), 8).Flat(Oval(528, 940, 6) + Oval(552, 940, 6), Gold);
        k.Part("column", () => k.Form(Curve("-28,-230! 28,-230! 31,-110 34,0! -34,0! -31,-110"), Marble, 8, 4, StrokeS("M-12 -230V0M8 -230V0", 5, "#9CCBCB"), 8).Form(Box(-42, -250, 84, 28, 8), Lit(Marble), 5, 0, "", 7).Form(Box(-42, -16, 84, 24, 7), Lit(Marble), 5, 0, "", 7));
        k.Put("column", (300, 1008, 1), (408, 1008, 1), (672, 1008, 1), (780, 1008, 1));
        k.Form(Box(244, 1004, 592, 24, 6), Lit(Marble), 5, 0).Form(Box(216, 1024, 648, 26, 6), Marble, 7, 0);
        // growth on the stones
        k.Part("moss", () => k.Flat(Puff(0, 0, 34, 14, 7) + Puff(14, 14, 12, 18, 5) + Puff(-18, 12, 9, 14, 5), "#4FB088")); k.Put("moss", (280, 716, 1.2), (760, 712, 1.3), (420, 710, .7), (250, 1030, .9), (836, 1030, .9));
    }

    /// <summary>a spiral shell as a tower</summary>
    static void Conch(Stage k)
    {
        const string c = "#F5C9A0";
        k.Form(Curve("-62,0! -74,-80 -56,-190! 56,-190! 74,-80 62,0!"), Marble, 11, 5, Scenery.Bricks(k, -50, -130, 70, 120, "#9CCBCB", .9), 8);
        double y = -176, w = 96; for (int i = 0; i < 5; i++) { double h = w * .78; k.Form(Curve($"{-w},{y - 6} {-w * .7},{y - h * .9} 0,{y - h * 1.05} {w * .74},{y - h * .8} {w},{y - 14} {w * .5},{y + h * .14} {-w * .5},{y + h * .2}"), i % 2 == 0 ? c : "#F0A08E", w * .12, w * .05, StrokeS($"M{-w * .5} {y - h * .5}q{w * .5} {h * .3} {w} 0", 5, Dark(c), .7), 8); y -= h * .72; w *= .74; }
        k.At(0, -110, 1.1, () => Scenery.Window(k, Glow, 36, 54));
    }
    static void Tree(Stage k, string c) => k.Shadow(38, 10).Form(Curve("-12,0! -10,-40 -40,-62 -52,-104! -40,-116 -30,-108 -24,-84! -14,-100 -12,-134! 0,-146 12,-134 10,-92! 26,-100 30,-122! 42,-132 52,-120 44,-84 12,-44 14,0!"), c, 7, 3, FlatS(Oval(-40, -102, 4) + Oval(0, -126, 4) + Oval(40, -116, 4) + Oval(0, -70, 4) + Oval(-16, -54, 4) + Oval(22, -76, 4), Lit(c)));
    static void Weed(Stage k) { foreach (var (x, h, s) in new[] { (-24.0, 150.0, 1), (0, 200, -1), (26, 130, 1) }) k.Form(Curve($"{x - 9},0! {x - 9 - 14 * s},{-h * .3} {x - 4 + 12 * s},{-h * .65} {x},{-h}! {x + 12 + 12 * s},{-h * .65} {x + 10 - 14 * s},{-h * .3} {x + 9},0!"), Kelp, 5, 2, "", 6); }
    static void Hut(Stage k, string c)
    {
        // a helmet shell for a roof
        k.Shadow(112, 16).Form(Curve("-86,-96! 86,-96! 84,-40 92,0! -92,0! -84,-40"), Marble, 11, 0, FlatS("M-100 -100H100V-74H-100Z", Dark(Marble), .8), 8);
        string d = "M-116 -84Q-112 -186 0 -198Q112 -186 116 -84"; for (int i = 0; i < 6; i++) d += "a20 16 0 0 1 -38.7 0"; k.Form(d + "Z", c, 12, 5, StrokeS("M0 -200V-80M0 -200Q-50 -160 -62 -80M0 -200Q50 -160 62 -80", 6, Dark(c)), 8);
        k.Form(Oval(-40, -38, 21), Glow, 0, 0, StrokeS("M-70 -38h60M-40 -70v60", 4, L), 7); k.Form(Curve("12,0! 12,-42 38,-62 64,-42 64,0!"), "#2F6F8E", 5, 2).Flat(Oval(54, -24, 4), Gold);
    }
}

/// <summary>9 Gravemoor: a crooked manor under a very large moon.</summary>
static class Graves
{
    const string L = "#2E2150", Stone = "#8F86B8", Wood = "#7D6AA8", Roof = "#4F3F8E", Glow = "#C9F56A", Warm = "#FFD25A", Moss = "#6F8A86", Grey = "#B3AECB";

    public static void City(string path)
    {
        var k = new Stage("i", L, 61);
        k.Fade("s", "#2A1E5E", "#D99AC0", 1, 1, "#6F4FA8", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        string stars = ""; for (int i = 0; i < 40; i++) stars += Oval(k.R(0, 1080), k.R(10, 600), k.R(1.5, 4)); k.Flat(stars, "#FFFFFF", .7);
        k.Halo(540, 480, 470, "#F3E6FF", .09, 4).Flat(Oval(540, 480, 292), "#FFF6D0").Flat(Oval(420, 380, 44, 38) + Oval(690, 360, 34, 30) + Oval(740, 520, 50, 44) + Oval(350, 560, 38, 34) + Oval(620, 270, 24, 18), "#EBDCB8");
        k.Cloud(120, 430, 1.1, "#8E6BC0", null, .8); k.Cloud(960, 520, 1.2, "#8E6BC0", null, .8); k.Cloud(800, 250, .7, "#7A58B0", null, .6); k.Cloud(280, 220, .6, "#7A58B0", null, .6);
        k.Part("bat", () => k.Flat(Curve("0,-4! 6,-12! 10,-4! 30,-20 52,-10! 40,-4 38,8! 26,2 18,12! 8,6 0,14! -8,6 -18,12! -26,2 -38,8! -40,-4 -52,-10! -30,-20 -10,-4! -6,-12!"), L)); k.Put("bat", (340, 320, .9), (760, 300, -1), (280, 400, .6), (820, 390, .6), (700, 230, .5));
        k.Flat(Curve("-40,1100! -40,820 120,760 330,830 560,790 800,830 960,760 1120,810! 1120,1100!"), "#7A5FA0").Flat("M84 790v-44a15 15 0 0 1 30 0v44zM976 780v-38a13 13 0 0 1 26 0v38zM1014 790v-24a11 11 0 0 1 22 0v24z", "#7A5FA0");
        k.Flat(Curve("-40,1960! -40,960 200,920 540,980 860,920 1120,960! 1120,1960!"), Moss).Flat(Curve("-40,1000! 160,950 360,990! 160,1000 -40,1050!") + Curve("1120,1000! 920,950 720,990! 920,1000 1120,1050!"), "#8FB0A0", .5);
        k.Flat(Oval(552, 1048, 430, 28), Scenery.Shade, .28);
        Manor(k);

        Scenery.Road(k, "#4F6670", "#B9AFC6", "#9D94B4", "#8A81A6", "#D3CBDE");
        k.Part("grave", () => Scenery.Grave(k, Grey)); k.Part("dead", () => Scenery.DeadTree(k, "#5E4A80")); k.Part("tuft", () => Scenery.Tuft(k, "#4F6A70")); k.Part("wisp", () => k.Halo(0, 0, 24, Glow, .2, 3).Flat(Curve("0,-16! 9,0 0,10 -9,0"), "#F3FFC0"));
        k.Put("dead", (36, 1150, 1.25), (1046, 1150, -1.25));
        k.At(118, 1216, 1, () => Crypt(k)); k.At(964, 1216, 1, () => Crypt(k), true);
        k.Put("grave", (250, 1226, .7), (1062, 1242, .9), (834, 1228, -.72)); k.At(14, 1242, .9, () => Scenery.Pumpkin(k, "#F0903A", 6)); k.At(290, 1236, .6, () => Scenery.Skull(k)); k.At(794, 1236, .6, () => Scenery.Pumpkin(k, "#F0903A", 6));
        k.Put("wisp", (200, 900, 1), (880, 880, 1), (320, 1090, .7), (770, 1084, .7), (60, 960, .8), (1030, 950, .8));
        Scenery.Scatter(k, 36, "tuft", "wisp");
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#84989A";
        var k = FieldKit.Begin("I", "#4A4468", 19, ground, "#93A7A6", "#75888E");
        FieldKit.Road(k, "#6C7F88", "#8F88A6", "#B9B2C8", "#C6C0D2", 71);
        FieldKit.Paving(k, "#C9C3D5", "#A29BB6", (320, 210, 9), (740, 360, 9), (420, 560, 10), (770, 760, 9), (290, 900, 9), (560, 1110, 10), (780, 1310, 8)); FieldKit.Specks(k, 30, "#D9D5E2", "#A59EB8");
        k.Part("tuft", () => Scenery.Tuft(k, "#64788A")); FieldKit.Rim(k, "tuft", 40);
        k.Calm(ground, .18, () =>
        {
            k.Part("grave", () => Scenery.Grave(k, Grey)); k.Part("slab", () => k.Shadow(42, 11).Form(Poly("-30,0 -34,-72 26,-80 32,0"), "#A8A2C2", 7, 3, StrokeS("M-16 -54h30M-16 -40h24M-14 -26h28", 5, "#8078A0"), 6)); k.Part("dead", () => Scenery.DeadTree(k, "#6E5C8A")); k.Part("crypt", () => Crypt(k)); k.Part("skull", () => Scenery.Skull(k)); k.Part("lamp", () => Scenery.Lamp(k, "#5E4A80", Glow)); k.Part("pump", () => { Scenery.Pumpkin(k, "#E8924A", 5); k.Flat(Poly("-16,-28 -6,-28 -10,-18") + Poly("6,-28 16,-28 10,-18") + Curve("-18,-12! 0,-6 18,-12! 0,2"), "#FFE27A"); });
            k.Part("rail", () => { k.Shadow(56, 9, .16); for (int i = 0; i < 4; i++) k.Flat(Poly($"{i * 28 - 46},0 {i * 28 - 46},-60 {i * 28 - 52},-64 {i * 28 - 42},-84 {i * 28 - 32},-64 {i * 28 - 38},-60 {i * 28 - 38},0"), "#4A4468"); k.Stroke("M-56 -50H56M-56 -14H56", 7); });
            k.Part("candle", () => k.Halo(0, -40, 40, "#FFE08A", .14, 3).Form(Box(-18, -26, 14, 26, 4), "#F3E8DA", 3, 0, "", 4).Form(Box(2, -38, 14, 38, 4), "#F3E8DA", 3, 0, "", 4).Flat(Curve("-11,-42! -5,-32 -11,-28 -17,-32") + Curve("9,-56! 16,-44 9,-40 2,-44"), "#FFC95A"));
        });
        FieldKit.Sides(k, "dead:30*.9 +grave:96*.7 rail:56 slab:44 +grave:92*.9 lamp:96 crypt:38*.72 skull:70 +candle:104 dead:28 grave:50 +slab:98*.8 rail:56 pump:60*1.2 grave:40 +grave:92*.85 dead:30*.9",
            "grave:44 +slab:96*.8 dead:28 rail:56 pump:64*1.2 +candle:104 slab:40 +grave:90*.9 crypt:38*.72 lamp:94 grave:46*1.05 +skull:100*.8 dead:28*.95 rail:56 slab:50 +candle:94 grave:44");
        // ground mist and will-o'-the-wisps
        k.Flat(Oval(40, 360, 190, 22) + Oval(1050, 560, 200, 24) + Oval(20, 820, 190, 22) + Oval(1060, 1010, 190, 22) + Oval(30, 1230, 200, 24), "#E6E9F6", .22);
        k.Part("wisp", () => k.Halo(0, 0, 24, Glow, .2, 3).Flat(Curve("0,-16! 9,0 0,10 -9,0"), "#F3FFC0")); k.Put("wisp", (128, 480, .9), (960, 300, .8), (960, 860, .9), (124, 1060, .8));
        FieldKit.End(k, path, "#2A1E5E", .46);
    }

    /// <summary>a roof like a bent hat, w wide, h high, its tip leaning by lean</summary>
    static void Hat(Stage k, double w, double h, double lean, string c = Roof)
    {
        string tiles = ""; for (int r = 0; r < 4; r++) { double y = -h * (.12 + r * .16), hw = w * (.5 - r * .09); tiles += $"M{N(-hw + lean * r * .06)} {N(y)}"; for (int i = 0; i < 6; i++) tiles += $"q{N(hw / 6)} {N(h * .06)} {N(hw / 3)} 0"; }
        k.Form(Curve($"{lean},{-h}! {lean * .55 + w * .1},{-h * .62} {w * .28},{-h * .28} {w * .58},6! 0,20 {-w * .58},6! {-w * .28},{-h * .3} {lean * .1 - w * .09},{-h * .66}"), c, w * .06, w * .03, StrokeS(tiles, 5, Dark(c)), 8);
    }
    static void Manor(Stage k)
    {
        k.Part("lit", () => Scenery.Window(k, Glow, 38, 60)); k.Part("warm", () => Scenery.Window(k, Warm, 34, 50)); string planks(double w, double h) { string d = ""; for (double y = -h; y < 0; y += 34) d += $"M{-w} {y}q{w} 8 {w * 2} 0"; return StrokeS(d, 4, Dark(Wood), .8); }
        // wings
        k.At(330, 1046, 1, () => { k.Form(Curve("-104,0! -108,-150 -94,-280! 92,-268! 96,-130 104,0!"), Wood, 12, 5, planks(120, 280), 8); k.At(0, -272, 1, () => Hat(k, 220, 250, -46)); k.Put("warm", (-44, -180, 1), (30, -176, 1), (-44, -84, 1), (30, -82, 1)); });
        k.At(756, 1046, 1, () => { k.Form(Curve("-92,0! -88,-180 -98,-368! 86,-380! 92,-180 100,0!"), Wood, 12, 5, planks(120, 380), 8); k.At(-4, -370, 1, () => Hat(k, 214, 240, 60)); k.Put("warm", (-36, -290, 1), (34, -292, 1), (-36, -190, 1), (34, -190, 1), (40, -84, 1)); });
        // middle tower leans into the moon
        k.At(540, 1046, 1, () =>
        {
            k.Form(Curve("-128,0! -122,-220 -134,-460! 118,-480! 126,-230 132,0!"), Stone, 0, 6, FlatS(Curve("50,-490! 150,-490! 150,9! 66,9! 60,-220"), Dark(Stone), .75) + Scenery.Bricks(k, -110, -400, 150, 370, Dark(Stone), .9), 9);
            k.Form(Poly("-150,-452 134,-476 140,-444 -146,-420"), Lit(Stone), 6, 0, "", 8);
            k.At(-8, -460, 1, () => Hat(k, 300, 320, 70)); k.Stroke("M62 -776v-30", 8).Form(Curve("72,-866! 44,-858 34,-834 48,-812 76,-810! 58,-822 56,-850"), Warm, 4, 2, "", 6);
            k.Form(Oval(-6, -540, 34), Glow, 0, 0, StrokeS("M-6 -580v80M-46 -540h80", 5, L), 8);
            k.Put("lit", (-56, -340, 1), (50, -346, 1));
            // porch
            k.Form(Curve("-84,0! -84,-112 0,-176 84,-112 84,0!"), Lit(Stone), 9, 4, "", 8).Form(Curve("-56,0! -56,-104 0,-142 56,-104 56,0!"), "#5A3A68", 0, 0, StrokeS("M-28 -150V0M0 -150V0M28 -150V0", 4, L) + StrokeS("M-70 -40H70M-70 -92H70", 9, Stone), 8).Flat(Oval(-14, -62, 6) + Oval(14, -62, 6), Warm); k.At(0, -160, .8, () => Scenery.Skull(k));
        });
        // iron fence with lamps
        k.Part("rail", () => { for (int i = 0; i < 4; i++) k.Flat(Poly($"{i * 26 - 4},0 {i * 26 - 4},-66 {i * 26 - 9},-70 {i * 26},-90 {i * 26 + 9},-70 {i * 26 + 4},-66 {i * 26 + 4},0"), L); k.Stroke("M-10 -54H90M-10 -14H90", 7); }); k.Put("rail", (196, 1062, 1), (300, 1062, 1), (700, 1062, 1), (804, 1062, 1));
        k.Part("lamp", () => Scenery.Lamp(k, "#5E4A80", Glow, 130)); k.Put("lamp", (420, 1066, .9), (662, 1066, .9));
    }
    static void Crypt(Stage k)
    {
        k.Shadow(112, 16).Form(Box(-86, -112, 172, 112, 5), Grey, 11, 0, Scenery.Bricks(k, -74, -74, 90, 70, Dark(Grey), .9, 40), 8).Form(Poly("-108,-100 0,-176 108,-100"), Stone, 9, 5, "", 8).Form(Oval(0, -126, 14), Glow, 0, 0, "", 6);
        k.Form(Box(-90, -104, 26, 104, 5), Lit(Grey), 5, 0, "", 7).Form(Box(64, -104, 26, 104, 5), Lit(Grey), 5, 0, "", 7);
        k.Form(Curve("-34,0! -34,-54 0,-80 34,-54 34,0!"), "#4A3A78", 0, 0, FlatS(Oval(0, 0, 40, 30), Glow, .4) + StrokeS("M-16 -80V0M0 -80V0M16 -80V0", 5, L), 7);
    }
}

/// <summary>10 Emberforge: a horned furnace at the foot of a volcano.</summary>
static class Forge
{
    const string L = "#3E1F3C", Iron = "#857A9C", Rock = "#8A5A6C", Lava = "#FF8A2A", Hot = "#FFD95A", Copper = "#E08A4E", Ash = "#A87C78", Bone = "#FFEBCB";

    public static void City(string path)
    {
        var k = new Stage("j", L, 71);
        k.Fade("s", "#4A1E4E", "#FFB05A", 1, 1, "#C9434A", .55).Flat("M0 0H1080V900H0Z", k.Url("s"));
        k.Rays(540, 400, 1300, "#FFD98A", .08, 16).Halo(540, 400, 400, "#FFC05A", .14, 4);
        // smoke, volcano, streams of lava
        k.Flat(Puff(540, 230, 170, 90, 9) + Puff(420, 150, 150, 80, 9) + Puff(680, 140, 170, 86, 9) + Puff(540, 60, 260, 90, 10) + Puff(220, 60, 200, 70, 9) + Puff(870, 50, 210, 70, 9), "#6B2F58", .85).Flat(Puff(520, 220, 110, 56, 8) + Puff(640, 130, 110, 50, 8) + Puff(400, 130, 90, 44, 8), "#8F4468", .8);
        k.Stroke("M440 330Q390 210 310 240M640 330Q690 200 780 250M560 320Q590 220 560 170", 9, Lava).Stroke("M440 330Q390 210 310 240M640 330Q690 200 780 250M560 320Q590 220 560 170", 4, Hot).Flat(Oval(306, 244, 13) + Oval(784, 254, 14) + Oval(562, 164, 11) + Oval(270, 330, 8) + Oval(820, 350, 9), Hot);
        k.Flat(Curve("-220,1060! 60,800 250,560 380,330! 700,330! 830,560 1020,800 1300,1060!"), "#6E3560").Flat(Curve("640,330! 700,330! 830,560 1020,800 1300,1060! 900,1060! 760,640"), "#532650").Flat(Curve("380,330! 400,330! 330,560 200,760 60,900! 60,800 250,560"), "#94507A", .8);
        k.Flat(Curve("384,332! 450,350! 420,430 330,540 310,640 200,760 160,1000! 90,1000! 140,760 250,620 262,540 350,420") + Curve("630,350! 696,332! 730,420 818,540 830,620 940,760 990,1000! 920,1000! 880,760 770,640 750,540 660,430"), Lava).Flat(Curve("404,342! 436,348! 396,430 308,540 290,640 180,760 140,1000! 112,1000! 160,760 270,620 282,540 368,424") + Curve("644,348! 676,342! 712,424 798,540 810,620 920,760 968,1000! 940,1000! 900,760 790,640 772,540 684,430"), Hot);
        k.Flat(Oval(540, 334, 164, 28), Hot).Flat(Oval(540, 340, 138, 17), "#FFF3C0");
        k.Flat(Curve("-40,1960! -40,980 200,940 540,980 860,940 1120,980! 1120,1960!"), Ash).Flat(Poly("-20,1000 -20,860 30,820 60,880 100,790 150,900 190,870 230,1000") + Poly("1100,1000 1100,850 1050,800 1020,880 980,780 930,900 890,860 850,1000"), "#5E3450");
        k.Flat(Oval(552, 1048, 430, 28), Scenery.Shade, .28);
        k.Part("tower", () => Tower(k)); k.Put("tower", 236, 1050, 1); k.Put("tower", 844, 1050, 1, true);
        Furnace(k);

        Scenery.Road(k, "#6E4452", "#E0C0AC", "#C9A294", "#B58A80", "#F3DCC8");
        k.Part("crack", () => k.Stroke("M-34 0l16 -8 14 9 18 -10 16 8M-4 1l6 14", 10, "#C9604A").Stroke("M-34 0l16 -8 14 9 18 -10 16 8M-4 1l6 14", 4, Hot)); k.Part("stone", () => Scenery.Stone(k, "#8A6878")); k.Part("spark", () => k.Flat(Oval(0, 0, 6), Hot));
        k.Part("basalt", () => { foreach (var (x, h, w) in new[] { (-36.0, 110.0, 40.0), (34, 140, 40), (0, 176, 44), (-18, 70, 36), (24, 84, 38) }) k.Form(Poly($"{x - w / 2},0 {x - w / 2},{-h} {x - w * .2},{-h - 14} {x + w * .3},{-h - 12} {x + w / 2},{-h} {x + w / 2},0"), "#7A5F80", 7, 3); }); k.Put("basalt", (34, 1150, 1.15), (1046, 1150, -1.15));
        k.At(118, 1216, 1, () => Smithy(k, "#C9584A")); k.At(964, 1216, 1, () => Smithy(k, "#6F6AA8"), true);
        k.At(252, 1226, .8, () => Anvil(k)); k.At(834, 1228, .9, () => Coal(k)); k.At(14, 1242, .9, () => Coal(k)); k.At(1062, 1242, .9, () => Scenery.Barrel(k, Copper));
        Scenery.Scatter(k, 30, "crack", "stone");
        k.Put("spark", (180, 560, 1), (300, 480, .7), (860, 520, 1), (760, 440, .6), (120, 740, .8), (960, 700, 1), (420, 260, .7), (250, 330, .6), (930, 350, .7), (60, 620, .6), (1020, 600, .7));
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#8C6672";
        var k = FieldKit.Begin("J", "#573648", 20, ground, "#9A7480", "#7C5866");
        // a channel of lava on each side, well away from the fight
        string flow(double x, double w) { var l = ""; var r = ""; for (int y = -60; y <= 1980; y += 120) { double s = Math.Sin(y / 170.0) * 14; l += $"{N(x - w + s)},{y} "; r = $"{N(x + w + s)},{y} " + r; } return Curve(l + r); }
        k.Flat(flow(0, 46) + flow(1080, 46), "#5E3C4C").Flat(flow(0, 34) + flow(1080, 34), "#E08A50").Flat(flow(-4, 20) + flow(1084, 20), "#F2BE72");
        FieldKit.Road(k, "#6E4A5A", "#A0808A", "#CFB4AA", "#DCC5BA", 81);
        k.Flat(Poly("230,240 330,210 400,250 370,320 260,320") + Poly("640,420 760,400 820,460 760,520 660,500") + Poly("270,720 400,690 450,750 380,810 280,790") + Poly("620,930 740,900 830,950 770,1020 650,1010") + Poly("330,1180 450,1160 500,1220 420,1280 330,1260"), "#D9C1B6");
        k.Stroke("M480 140l-30 50 30 40 -26 50M450 190l-40 10M720 640l30 44 -24 40 36 44M300 980l36 40 -20 40 40 40M600 1240l-24 40 30 40 -20 44M560 620l-40 30 16 40", 5, "#B2958E", .9); FieldKit.Specks(k, 44, "#E9D8CC", "#AE9189");
        k.Calm(ground, .16, () =>
        {
            k.Part("basalt", () => { k.Shadow(56, 13); foreach (var (x, h, w) in new[] { (-30.0, 84.0, 36.0), (28, 106, 36), (0, 134, 38), (-14, 50, 32), (20, 62, 34) }) k.Form(Poly($"{x - w / 2},0 {x - w / 2},{-h} {x - w * .2},{-h - 12} {x + w * .3},{-h - 10} {x + w / 2},{-h} {x + w / 2},0"), "#8A7092", 6, 3, "", 6); });
            k.Part("anvil", () => Anvil(k)); k.Part("coal", () => Coal(k)); k.Part("fire", () => Scenery.Brazier(k)); k.Part("skull", () => Scenery.Skull(k, Bone)); k.Part("barrel", () => Scenery.Barrel(k, Copper)); k.Part("stone", () => Scenery.Stone(k, "#8A7080"));
            k.Part("spikes", () => { k.Shadow(54, 11).Form(Box(-50, -30, 100, 18, 5), "#8A5A4C", 4, 2, "", 5); foreach (double x in new[] { -36.0, -6, 24 }) k.Form(Poly($"{x - 10},4 {x + 8},-82 {x + 14},2"), Bone, 4, 2, "", 5); });
        });
        FieldKit.Sides(k, "basalt:54 fire:98*.9 spikes:66*.9 skull:80 anvil:74*.9 basalt:56 +coal:104*.7 fire:94 barrel:74*.9 spikes:66*.9 basalt:54*1.05 skull:84 fire:96*.9 anvil:76 basalt:56",
            "fire:96*.9 basalt:56 anvil:78*.9 spikes:66*.9 fire:96 skull:80 basalt:54*1.05 +stone:106*.6 barrel:74*.9 coal:78 spikes:66*.9 basalt:56 fire:96*.9 skull:80 basalt:56");
        FieldKit.End(k, path, "#3A1440", .42);
    }

    static void Tower(Stage k)
    {
        k.Form(Poly("-62,-330 62,-330 76,0 -76,0"), Iron, 0, 5, FlatS(Poly("20,-340 90,-340 90,9 30,9"), Dark(Iron), .75) + StrokeS("M-90 -90H90M-90 -210H90", 16, Copper) + FlatS(Oval(-44, -90, 5) + Oval(0, -90, 5) + Oval(44, -90, 5) + Oval(-40, -210, 5) + Oval(0, -210, 5) + Oval(40, -210, 5), Hot), 8);
        k.Form(Poly("-84,-320 -92,-420 -60,-372 -34,-446 0,-380 34,-446 60,-372 92,-420 84,-320"), Dark(Iron), 9, 5, "", 8).Form(Box(-86, -342, 172, 32, 7), Copper, 6, 3, "", 8);
        k.Part("slit", () => k.Form(Curve("0,-36! 14,-10 14,30! -14,30! -14,-10"), Hot, 0, 0, FlatS("M-20 6H20V40H-20Z", Lava), 7)); k.Put("slit", (0, -150, 1), (0, -268, .9), (0, -36, .8));
    }

    /// <summary>horns, two burning eyes and a gate for a mouth</summary>
    static void Furnace(Stage k)
    {
        k.Part("horn", () => k.Form(Curve("-10,40! -110,30 -190,-50 -196,-190! -150,-110 -90,-76 6,-70!"), Bone, 13, 6, StrokeS("M-60 -90Q-70 -20 -50 60M-104 -110Q-130 -40 -100 50", 8, Dark(Bone), .8), 9)); k.Put("horn", 404, 640); k.Put("horn", 676, 640, 1, true);
        // chimney crown
        k.Form(Poly("462,540 476,430 604,430 618,540"), Iron, 9, 4, "", 8).Form(Box(460, 412, 160, 34, 7), Copper, 6, 3, "", 8).Flat(Curve("486,412! 470,366 506,330 500,290! 540,310 552,350! 566,336 564,310! 606,350 600,390 592,412!"), Lava).Flat(Curve("508,412! 504,380 526,360 528,334! 556,366 554,390! 566,380 568,366! 580,390 576,412!"), Hot);
        k.Form(Curve("350,1046! 338,860 350,650 420,560! 470,520 610,520 660,560! 730,650 742,860 730,1046!"), Iron, 0, 7, FlatS(Curve("640,500! 780,560! 780,1060! 660,1060! 676,760"), Dark(Iron), .75) + StrokeS("M540 520V700", 22, Copper) + FlatS(Oval(540, 566, 6) + Oval(540, 610, 6) + Oval(540, 654, 6), Hot) + Scenery.Bricks(k, 366, 890, 60, 150, Dark(Iron), .9), 9);
        k.Form(Curve("356,668! 440,640 500,690 540,724! 580,690 640,640 724,668! 720,716! 640,706 590,740 540,772! 490,740 440,706 360,716!"), Copper, 8, 4, "", 8);
        k.Part("eye", () => k.Form(Curve("-58,-18! -10,-2 40,36! 0,52 -44,34!"), Hot, 0, 0, FlatS(Curve("-60,20! 0,24 50,20! 40,60! -60,60!"), Lava), 8)); k.Put("eye", 440, 748); k.Put("eye", 640, 748, 1, true);
        k.Flat(Curve("516,800! 530,790 534,806! 524,812") + Curve("564,800! 550,790 546,806! 556,812"), L);
        // mouth
        k.Form(Curve("404,1046! 392,920 430,846 540,832 650,846 688,920 676,1046!"), Copper, 10, 5, "", 9).Form(Curve("432,1046! 424,930 456,872 540,860 624,872 656,930 648,1046!"), Lava, 0, 0, FlatS(Curve("450,1060! 450,960 490,910 540,904 590,910 630,960 630,1060!"), Hot) + StrokeS("M468 840V1050M516 840V1050M564 840V1050M612 840V1050M420 976H660", 11, L), 8);
        k.Form(Poly("444,866 462,860 478,918 490,862 520,858 530,912 550,858 590,862 602,918 618,860 636,866 640,850 540,838 440,850"), Bone, 0, 0, "", 6);
    }
    static void Smithy(Stage k, string roof)
    {
        k.Shadow(112, 16).Form(Box(28, -226, 40, 90, 4), Rock, 6, 2, "", 7).Form(Box(22, -236, 52, 18, 5), Iron, 3, 0).Flat(Puff(50, -258, 26, 16, 6) + Puff(36, -284, 18, 12, 6), "#8F4468", .9);
        k.Form(Box(-88, -114, 176, 114, 5), "#C9A29A", 11, 0, Scenery.Bricks(k, -76, -76, 110, 70, "#9E7078", .9, 38), 8).Form(Curve("-114,-98! -84,-140 -60,-184! 60,-184! 84,-140 114,-98!"), roof, 11, 5, StrokeS("M-120 -124H120M-120 -152H120", 5, Dark(roof)), 8);
        k.Form(Curve("-66,-8! -66,-52 -40,-72 -14,-52 -14,-8!"), Lava, 0, 0, FlatS(Oval(-40, -10, 20, 28), Hot) + StrokeS("M-53 -80V0M-40 -80V0M-27 -80V0", 5, L), 7); k.Form(Box(14, -76, 48, 76, 4), "#6B4450", 5, 2, StrokeS("M10 -54H70M10 -22H70", 6, Iron), 7);
    }
    public static void Anvil(Stage k) => k.Shadow(44, 10).Form(Box(-22, -30, 44, 30, 5), "#9A6844", 6, 2).Form(Curve("-52,-72! 40,-72! 40,-54 18,-44 18,-28! -18,-28! -18,-44 -40,-52"), Iron, 6, 3);
    public static void Coal(Stage k) => k.Shadow(40, 10).Form(Curve("-38,0! -28,-24 -12,-40 8,-34 24,-30 38,0!"), "#5E4A68", 7, 3, FlatS(Oval(-8, -10, 7, 5) + Oval(14, -16, 6, 4) + Oval(-18, -20, 4, 3), Lava));
}

/// <summary>11 Storm Citadel: the last fortress, winged and afloat above the thunder.</summary>
static class Sky
{
    const string L = "#3A2668", Marble = "#F0E6FA", Gold = "#FFC94A", Violet = "#7A55D0", Rock = "#8F7AB8", Cyan = "#7FF0FF", Pink = "#F08AC0", Glow = "#FFE27A";

    public static void City(string path)
    {
        var k = new Stage("k", L, 81);
        k.Fade("s", "#241A5C", "#FFC7A0", 1, 1, "#A04FB0", .5).Flat("M0 0H1080V1240H0Z", k.Url("s"));
        k.Rays(540, 560, 1300, "#FFE6C0", .1, 16, .06).Halo(540, 560, 440, "#FFD9B0", .15, 5);
        // thunderheads and lightning
        k.Flat(Puff(100, 60, 260, 110, 9) + Puff(420, 10, 260, 90, 9) + Puff(760, 20, 260, 100, 9) + Puff(1020, 80, 230, 120, 9), "#33256F").Flat(Puff(60, 30, 200, 80, 8) + Puff(1050, 40, 190, 90, 8) + Puff(560, -20, 300, 70, 9), "#281C5A");
        k.Part("bolt", () => k.Flat(Poly("0,0 -34,90 -8,84 -46,190 -18,180 -40,280 30,150 4,156 36,66 10,72 26,0"), "#FFF6B0")); k.Put("bolt", 236, 140, .9); k.Put("bolt", 880, 160, .8, true);
        k.Cloud(60, 620, 1.2, "#E8A0C8", "#B86BB8"); k.Cloud(1030, 700, 1.2, "#E8A0C8", "#B86BB8"); k.Cloud(170, 800, .8, "#F5C0D0", "#C880C0"); k.Cloud(930, 480, .7, "#D58AC8", "#A060B8");
        Citadel(k);
        // sea of clouds, a marble court for the heroes, islets with houses
        void Bank(double y, string c, string d) { string p = $"M-20 {y + 60}"; double x = -20; int i = 0; while (x < 1100) { double w = 110 + i * 53 % 90; p += $"A{w * .56:0} {w * .5:0} 0 0 1 {x + w:0} {y + 60 + i % 2 * 12:0}"; x += w; i++; } k.Flat(p + "V1960H-20Z", c); if (d != "") k.Raw($"<g transform=\"translate(46 46)\">{FlatS(p + "V1960H-90Z", d)}</g>"); }
        Bank(1010, "#A870C4", "#B983CC"); Bank(1190, "#C396D6", "#CDA4DC");
        k.Form(Curve("214,1130! 866,1130! 820,1250 700,1330 620,1440 540,1500 460,1440 380,1330 260,1250"), Rock, 20, 0, "", 8);
        k.Form(Oval(540, 1134, 338, 104), "#DCCBEE", 12, 6, StrokeS(Oval(540, 1130, 270, 78), 6, "#B9A2DC") + StrokeS(Oval(540, 1130, 180, 50), 6, "#B9A2DC") + StrokeS("M200 1130H880M540 1030V1240M320 1050L760 1210M760 1050L320 1210", 5, "#B9A2DC"), 8);
        k.Form(Poly("446,1226 634,1226 850,1960 230,1960"), "#D6C3EA", 0, 0, FlatS(Poly("560,1220 634,1220 860,1970 640,1970"), "#BFA8DC", .5) + StrokeS("M420 1290H660M390 1360H700M360 1440H730M330 1530H770M290 1630H790M270 1750H816M540 1226V1290M480 1290V1360M600 1360V1440M460 1440V1530M640 1530V1630M450 1630V1750M620 1750V1960", 5, "#B39BD6"), 8);
        k.Part("haze", () => k.Cloud(0, 0, 1, "#DDBDEA", "#B68ACB")); k.Put("haze", (40, 1480, 1), (1030, 1540, -1.1), (110, 1760, 1.2), (1000, 1840, 1));
        k.Part("islet", () => k.Form(Curve("-128,-6! 128,-6! 104,46 50,70 10,130 -40,74 -104,46"), Rock, 14, 0, "", 8).Form(Oval(0, -6, 128, 24), "#9AC88A", 7, 4, "", 8)); k.Put("islet", (96, 1216, 1), (984, 1216, 1));
        k.At(96, 1214, .94, () => Chapel(k, Pink)); k.At(984, 1214, .94, () => Chapel(k, "#5F9FE0"), true);
        k.Part("gem", () => k.Halo(0, -60, 50, Cyan, .16, 3).Form(Sym("0,-104! 20,-62! 0,-22!", true), Cyan, 5, 3, FlatS(Poly("0,-104 20,-62 0,-22"), Dark(Cyan), .5)).Form(Poly("-22,0 -14,-18 14,-18 22,0"), Gold, 4, 2)); k.Put("gem", (270, 1196, 1), (810, 1196, 1));
        k.Save(path);
    }

    public static void Field(string path)
    {
        const string ground = "#B9A2D6";
        var k = new Stage("K", "#5F4A8C", 22); k.Flat("M0 0H1080V1920H0Z", ground);
        k.Part("cloud", () => k.Cloud(0, 0, 1, "#D9C4E8", "#C3ABDC")); for (int i = 0; i < 9; i++) { k.Put("cloud", k.R(-10, 60), 130 + i * 170, k.R(.6, 1)); k.Put("cloud", k.R(1020, 1090), 70 + i * 170, k.R(.6, 1), true); }
        // a marble bridge: rim, slabs, inlaid diamonds
        k.Flat("M104 -20H976V1940H104Z", "#8F78B4", .5).Flat("M118 -20H962V1940H118Z", "#D9CEE6").Flat("M330 -20H750V1940H330Z", "#E4DBEE", .8);
        string seams = "", gems = ""; for (int r = 0; r < 14; r++) { int y = 20 + r * 124; seams += $"M118 {y}H962"; for (int i = 0; i < 4; i++) seams += $"M{224 + i * 212 + r % 2 * 106 - 53} {y}v124"; if (r % 2 == 1) gems += Poly($"540,{y - 22} 566,{y} 540,{y + 22} 514,{y}") + Poly($"300,{y - 14} 316,{y} 300,{y + 14} 284,{y}") + Poly($"780,{y - 14} 796,{y} 780,{y + 14} 764,{y}"); }
        k.Stroke(seams, 4, "#C3B4D8").Flat(gems, "#C9B8E0"); k.Stroke("M380 260l24 30 -10 26M700 640l-20 34 16 26M300 900l26 26 -8 30M660 1150l-24 26 10 30", 4, "#B9A8D0"); FieldKit.Specks(k, 22, "#F3EDF8", "#C0B0D6");
        foreach (double x in new[] { 116.0, 964 }) k.Stroke($"M{x} -20V1940", 32).Stroke($"M{x} -20V1940", 21, "#DDBE84").Stroke($"M{x - 5} -20V1940", 5, "#F0DCB0");
        k.Calm(ground, .18, () =>
        {
            k.Part("pylon", () => k.Halo(0, -92, 56, Cyan, .14, 3).Shadow(28, 8).Form(Poly("-22,0 -16,-44 16,-44 22,0"), Marble, 6, 3, "", 6).Form(Box(-24, -54, 48, 14, 5), Gold, 4, 0, "", 5).Form(Sym("0,-132! 20,-96! 0,-62!", true), Cyan, 0, 0, FlatS(Poly("0,-132 20,-96 0,-62"), Dark(Cyan), .5), 5));
            k.Part("isle", () => { k.Form(Curve("-70,-6! 70,-6! 56,30 22,44 4,80 -24,42 -56,30"), Rock, 9, 0, "", 6).Form(Oval(0, -6, 70, 15), "#9AC88A", 5, 2, "", 6); k.At(-12, -6, .62, () => Scenery.Tree(k, "#E890B8", "#8A6A9C", 8)); k.At(36, -4, .5, () => Scenery.Bush(k, "#8FC48A", 8)); });
            k.Part("ruin", () => { k.Form(Curve("-56,-6! 56,-6! 44,26 14,36 0,66 -20,34 -46,24"), Rock, 8, 0, "", 6).Form(Oval(0, -6, 56, 13), "#CBBCE0", 4, 2, "", 6); k.At(0, -6, .8, () => Scenery.Column(k, Marble, 100, 7)); });
            k.Part("flag", () => k.Shadow(18, 6).Stroke("M0 0V-140", 13).Stroke("M0 0V-140", 5, Gold).At(26, -132, .8, () => Scenery.Banner(k, Violet, 48, 96)).Form(Oval(0, -146, 9), Gold, 0, 0, "", 5));
        });
        for (int i = 0; i < 7; i++) { k.Put(i % 2 == 0 ? "pylon" : "flag", 116, 170 + i * 200, .9, true); k.Put(i % 2 == 0 ? "flag" : "pylon", 964, 170 + i * 200, .9); }
        k.Put("isle", (26, 320, .9), (1050, 470, -.9), (34, 960, .9), (1056, 1110, -.9)); k.Put("ruin", (30, 640, 1), (1046, 800, -1), (1048, 200, .8), (34, 1240, 1));
        FieldKit.End(k, path, "#241A5C", .46);
    }

    static void Citadel(Stage k)
    {
        // wings
        k.Part("wing", () =>
        {
            foreach (var (turn, len, c) in new[] { (-12.0, 270.0, "#BFA8E6"), (-30, 330, "#D2BEF2"), (-48, 380, "#E3D4FA"), (-66, 400, Marble) })
                k.At(0, 0, 1, () => k.Form(Curve($"0,-42! {len * .5},-66 {len * .86},-44 {len},16! {len * .6},30 0,42!"), c, 11, 5, StrokeS($"M60 -4Q{len * .5} -24 {len * .8} -16", 7, "#A48FD0"), 8), false, turn);
        });
        k.Put("wing", 640, 740); k.Put("wing", 440, 740, 1, true);
        k.Part("win", () => Scenery.Window(k, Glow, 32, 54));
        // the keep: three stages under a golden dome, the storm stone floats above
        void Dome(double w, double h, string c) => k.Form(Curve($"0,{-h}! {w * .06},{-h * .78} {w * .5},{-h * .56} {w * .56},{-h * .24} {w * .42},4! 0,{w * .07} {-w * .42},4! {-w * .56},{-h * .24} {-w * .5},{-h * .56} {-w * .06},{-h * .78}"), c, w * .08, w * .04, StrokeS($"M0 {-h}Q{-w * .3} {-h * .4} {-w * .16} 20M0 {-h}Q{w * .3} {-h * .4} {w * .16} 20", 5, Dark(c)), 8);
        void Shaft(double x, double top, double w, double bottom) => k.Form(Poly($"{x - w / 2},{top} {x + w / 2},{top} {x + w / 2 + 8},{bottom} {x - w / 2 - 8},{bottom}"), Marble, 0, 5, FlatS(Poly($"{x + w * .2},{top} {x + w},{top} {x + w},{bottom + 9} {x + w * .24},{bottom + 9}"), Dark(Marble), .75) + Scenery.Bricks(k, x - w * .4, top + 50, w * .5, bottom - top - 60, Dark(Marble), .9), 9);
        Shaft(540, 560, 150, 720); k.At(540, 560, 1, () => Dome(190, 196, Gold)); k.Form(Box(448, 552, 184, 26, 7), Lit(Marble), 5, 0, "", 8);
        Shaft(540, 700, 250, 900); k.Form(Box(398, 690, 284, 32, 8), Gold, 7, 3, "", 8);
        k.Put("win", (540, 640, 1.1), (480, 790, 1), (540, 782, 1.1), (600, 790, 1));
        k.Halo(540, 264, 130, Cyan, .16, 4);
        k.At(540, 264, 1, () => k.Form(Sym("0,-74! 44,-6! 0,70!", true), Cyan, 0, 0, FlatS(Poly("0,-74 44,-6 0,70"), Dark(Cyan), .6) + FlatS(Poly("0,-74 -44,-6 -10,0"), Lit(Cyan)) + StrokeS("M-44 -6L-8 6L44 -6M-8 6L0 70", 5, "#FFFFFF"), 8)
            .Stroke("M-84 -12Q-70 34 0 36Q70 34 84 -12", 18).Stroke("M-84 -12Q-70 34 0 36Q70 34 84 -12", 7, Gold));
        // side towers hang in the air on chains
        k.Stroke("M300 960Q350 1010 400 950M780 960Q730 1010 680 950", 16).Raw("<g stroke-dasharray=\"14 12\">").Stroke("M300 960Q350 1010 400 950M780 960Q730 1010 680 950", 7, Gold).Raw("</g>");
        k.Part("turret", () =>
        {
            k.Form(Curve("-88,0! 88,0! 70,50 30,70 0,130 -30,74 -72,48"), Rock, 14, 0, "", 8);
            k.Form(Box(-54, -180, 108, 184, 5), Marble, 0, 5, FlatS("M16 -190H70V10H16Z", Dark(Marble), .75) + Scenery.Bricks(k, -42, -60, 50, 50, Dark(Marble), .9), 8); k.Form(Box(-68, -194, 136, 28, 8), Gold, 6, 3, "", 8);
            k.At(0, -192, 1, () => Dome(132, 150, Violet)); k.Put("win", 0, -100, 1.1); k.Form(Oval(0, -2, 94, 15), "#9AC88A", 5, 2, "", 7);
        });
        k.Put("turret", 220, 930); k.Put("turret", 860, 930);
        // the gate is a doorway of light
        k.Form(Box(352, 890, 376, 180, 6), Marble, 11, 0, FlatS("M340 890H740V936H340Z", Dark(Marble), .7) + Scenery.Bricks(k, 366, 950, 60, 100, Dark(Marble), .9) + Scenery.Bricks(k, 650, 950, 40, 100, Dark(Marble), .9), 9);
        k.Part("merlon", () => k.Form(Sym("0,-54! 27,-24! 27,20!", true), Lit(Marble), 7, 0, "", 7).Flat(Poly("0,-32 8,-20 0,-8 -8,-20"), Violet)); k.Put("merlon", (376, 880, 1), (442, 880, 1), (638, 880, 1), (704, 880, 1));
        k.Form(Box(340, 886, 400, 30, 8), Gold, 7, 4, "", 8);
        k.Form(Curve("440,1070! 440,924 540,836 640,924 640,1070!"), Gold, 10, 5, "", 8).Form(Curve("470,1070! 470,936 540,868 610,936 610,1070!"), "#5F6FE0", 0, 0, FlatS(Curve("488,1070! 488,950 540,894 592,950 592,1070!"), "#7FC0FF") + FlatS(Curve("508,1070! 508,970 540,926 572,970 572,1070!"), Cyan) + FlatS(Curve("524,1070! 524,1000 540,966 556,1000 556,1070!"), "#F0FFFF"), 8);
    }
    static void Chapel(Stage k, string roof)
    {
        k.Form(Box(-72, -104, 144, 104, 6), Marble, 10, 0, FlatS("M-80 -106H80V-78H-80Z", Dark(Marble), .8), 8).Form(Curve("0,-226! 14,-196 80,-176 96,-94! 50,-82 0,-78 -50,-82 -96,-94! -80,-176 -14,-196"), roof, 12, 5, StrokeS("M0 -220Q-40 -150 -44 -80M0 -220Q40 -150 44 -80", 5, Dark(roof)), 8).Form(Oval(0, -228, 9), Gold, 3, 0);
        k.At(-34, -44, 1, () => Scenery.Window(k, Glow, 30, 42)); k.Form(Curve("8,0! 8,-42 32,-62 56,-42 56,0!"), "#6F5AA8", 5, 2).Flat(Oval(46, -24, 4), Gold);
    }
}

/// <summary>Fields outside the campaign: the boss arena, the endless road, the training ground for duels.</summary>
static class Arenas
{
    const string Glow = "#FFDF80", Red = "#DD5A50", Blue = "#4F86D8";

    /// <summary>a pit of sand; monsters watch from the stands</summary>
    public static void Boss(string path)
    {
        const string stands = "#7F739A", stone = "#A89DBE", sand = "#D9C6AE";
        var k = new Stage("M", "#4A3A60", 101); k.Flat("M0 0H1080V1920H0Z", stands);
        string steps = ""; for (int i = 0; i < 3; i++) steps += $"M{14 + i * 34} 1940V{260 - i * 10}Q{14 + i * 34} {20 + i * 34} {280} {20 + i * 34}H800Q{1066 - i * 34} {20 + i * 34} {1066 - i * 34} {260 - i * 10}V1940"; k.Stroke(steps, 5, "#6C6088");
        // the audience
        k.Calm(stands, .3, () =>
        {
            k.Part("fan", () => k.Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#9A90B8", 5, 2, "", 4).Flat(Oval(-8, -8, 5, 6) + Oval(9, -8, 5, 6), "#F3E9C0").Flat(Oval(-7, -7, 2.5) + Oval(8, -7, 2.5), k.Edge).Stroke("M-8 6q8 5 16 0", 3));
            k.Part("horn", () => k.Flat(Curve("-18,-20! -34,-30 -30,-44! -22,-34 -10,-28!") + Curve("18,-20! 34,-30 30,-44! 22,-34 10,-28!"), "#D9CDB8").Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#8FA080", 5, 2, "", 4).Flat(Oval(-8, -8, 5, 6) + Oval(9, -8, 5, 6), "#F3E9C0").Flat(Oval(-7, -7, 2.5) + Oval(8, -7, 2.5), k.Edge).Stroke("M-9 8h18M-5 8v4M5 8v4", 3));
            k.Part("ear", () => k.Flat(Poly("-22,-14 -30,-42 -6,-26") + Poly("22,-14 30,-42 6,-26"), "#A88498").Form(Curve("-24,18! -26,-8 -16,-26 0,-28 16,-26 26,-8 24,18!"), "#B592A4", 5, 2, "", 4).Flat(Oval(0, -8, 9, 10), "#F3E9C0").Flat(Oval(1, -7, 4), k.Edge).Stroke("M-8 8q8 -5 16 0", 3));
        });
        string[] crowd = ["fan", "horn", "ear"]; int n = 0;
        for (int x = 150; x < 940; x += 62) if (x < 300 || x > 780) k.Put(crowd[n++ * 5 % 3], x, 34 + n % 2 * 8, .9);
        for (int y = 110; y < 1420; y += 66) { k.Put(crowd[n * 7 % 3], 16 + n % 2 * 8, y, .95); k.Put(crowd[n++ * 5 % 3], 1064 - n % 2 * 8, y + 30, .95); if (y > 140) { k.Put(crowd[n * 3 % 3 + n % 2], 62, y + 34, .95); k.Put(crowd[n * 4 % 3], 1018, y + 4, .95); } }
        // parapet and sand
        string pit(double m) => $"M{92 + m} 1960V{300}Q{92 + m} {70 + m} {320} {70 + m}H760Q{988 - m} {70 + m} {988 - m} 300V1960Z";
        k.Form(pit(0), stone, 0, 0, StrokeS(string.Concat(Enumerable.Range(0, 28).Select(i => $"M80 {250 + i * 62}h60M940 {250 + i * 62}h60")) + string.Concat(Enumerable.Range(0, 9).Select(i => $"M{320 + i * 56} 60v60")), 4, "#8A7FA4"), 7);
        k.Flat(pit(30), "#8A7C8E").Flat(pit(36), "#C3AE98").Flat($"M150 1960V330Q150 150 340 150H740Q930 150 930 330V1960Z", sand).Flat("M290 1960V430Q290 290 420 290H660Q790 290 790 430V1960Z", "#E3D3BC", .6);
        // ring and emblem in the sand, scratches around them
        k.Stroke(Oval(540, 720, 350, 330), 22, "#CBB59C").Stroke(Oval(540, 720, 306, 288), 5, "#CBB59C");
        string teeth = ""; for (int i = 0; i < 16; i++) { double a = i * Math.PI / 8; string P(double r, double b) => $"{540 + Math.Cos(b) * r * 1.03},{720 + Math.Sin(b) * r * .97}"; teeth += Poly($"{P(300, a - .06)} {P(268, a)} {P(300, a + .06)}"); } k.Flat(teeth, "#CBB59C");
        k.At(540, 730, 1, () => k.Flat(Curve("-84,-50! -150,-76 -172,-156! -116,-112 -60,-98 0,-106 60,-98 116,-112 172,-156! 150,-76 84,-50! 92,6 60,40! 56,92! -56,92! -60,40! -92,6"), "#CFBAA1").Flat(Oval(-38, -10, 24, 28) + Oval(38, -10, 24, 28) + Poly("0,18 14,44 -14,44"), "#DECDB6").Stroke("M-28 66V90M0 66V90M28 66V90", 7, "#DECDB6"));
        k.Stroke("M236 1130l60 90M262 1120l60 90M288 1110l60 90M740 370l56 70M764 360l56 70M788 350l56 70M700 1190l-40 60 30 40M330 420l40 30 -10 40", 7, "#C3AC94", .9); FieldKit.Specks(k, 34, "#EFE2CE", "#BFA890");
        // gate of the boss
        k.Form(Curve("372,262! 372,120 540,20 708,120 708,262!"), stone, 10, 5, "", 8).Form(Curve("412,262! 412,140 540,66 668,140 668,262!"), "#54446A", 0, 0, StrokeS("M470 60V220M540 40V220M610 60V220M400 150H680", 12, "#8A7FA4") + FlatS("M400 236H680V270H400Z", "#3A2C52", .5), 8);
        k.Form(Poly("420,262 442,214 464,262") + Poly("616,262 638,214 660,262"), "#EFE3CF", 0, 0, "", 6);
        k.Calm(stone, .12, () =>
        {
            k.Part("fire", () => Scenery.Brazier(k)); k.Part("skull", () => Scenery.Skull(k)); k.Part("flag", () => Scenery.Banner(k, Red, 54, 120)); k.Part("bone", () => k.Stroke("M-22 0L22 -10", 17).Stroke("M-22 0L22 -10", 7, "#EFE3CF").Flat(Oval(-24, -6, 7) + Oval(-24, 5, 7) + Oval(24, -16, 7) + Oval(26, -5, 7), "#EFE3CF"));
            k.Part("pillar", () => k.Shadow(40, 10).Form(Poly("-22,0 -18,-128 18,-128 22,0"), "#B5AACB", 7, 3, StrokeS("M-30 -96H30M-30 -60H30", 5, "#8A7FA4"), 6).Form(Box(-28, -142, 56, 22, 6), "#CFC5DE", 4, 0, "", 6).Form(Box(-28, -14, 56, 18, 5), "#CFC5DE", 4, 0, "", 6).Stroke("M-14 -84q14 16 28 0", 12).Stroke("M-14 -84q14 16 28 0", 5, "#8288A8"));
        });
        for (int i = 0; i < 6; i++) { string what = i % 2 == 0 ? "pillar" : "fire"; double y = 400 + i * 178; k.Put(what, 108, y, .95); k.Put(what, 972, y, .95); }
        k.Put("flag", (276, 112, .9), (804, 112, .9)); k.Put("skull", (170, 640, .7), (914, 900, -.7), (176, 1240, .7)); k.Put("bone", (184, 668, .8), (900, 520, .8), (896, 1180, .8), (186, 900, .7));
        FieldKit.End(k, path, "#33205A", .44);
    }

    /// <summary>a long way by night, a lamp at every bend</summary>
    public static void Endless(string path)
    {
        const string ground = "#6F86A0";
        var k = FieldKit.Begin("N", "#3A4468", 102, ground, "#7F97AE", "#627892");
        FieldKit.Road(k, "#566C8C", "#8286AA", "#AEB2CC", "#BBBFD6", 91);
        k.Stroke("M372 -20Q340 300 380 620T360 1240T390 1960M700 -20Q668 300 708 620T688 1240T718 1960", 26, "#A1A6C3", .7);
        // pools of lamp light
        for (int i = 0; i < 6; i++) { double y = 190 + i * 230; k.Halo(i % 2 == 0 ? 150 : 930, y + 6, 210, "#FFE6B0", .1, 4, .42); }
        FieldKit.Paving(k, "#C0C4DA", "#9599BA", (540, 200, 7), (300, 520, 7), (770, 700, 8), (440, 960, 7), (720, 1240, 8)); FieldKit.Specks(k, 40, "#D3D6E6", "#979BBA");
        k.Part("tuft", () => Scenery.Tuft(k, "#587090")); FieldKit.Rim(k, "tuft", 40);
        k.Calm(ground, .2, () =>
        {
            k.Part("lamp", () => { k.Halo(0, -150, 90, Glow, .14, 3); Scenery.Lamp(k, "#4F5884", Glow, 150); }); k.Part("tree", () => Scenery.Tree(k, "#5E8E9E", "#6E6488")); k.Part("pine", () => Scenery.Pine(k, "#52869A", null, 6)); k.Part("bush", () => Scenery.Bush(k, "#6494A0")); k.Part("fence", () => Scenery.Fence(k, "#8A86A8")); k.Part("grave", () => Scenery.Grave(k, "#A6AAC6"));
            k.Part("mile", () => k.Shadow(30, 9).Form(Curve("-24,0! -24,-52 0,-72 24,-52 24,0!"), "#B9BDD6", 6, 3, "", 5).Stroke("M-10 -44l10 8 10 -8M-10 -30l10 8 10 -8", 6, "#7F86AC"));
            k.Part("sign", () => k.Shadow(24, 8).Form(Box(-6, -116, 12, 116, 3), "#8E7F98", 3, 1, "", 5).Form(Poly("-40,-116 26,-116 42,-101 26,-86 -40,-86"), "#A897A8", 4, 2, "", 5).Form(Poly("36,-80 -26,-80 -42,-65 -26,-50 36,-50"), "#A897A8", 4, 2, "", 5));
        });
        for (int i = 0; i < 6; i++) k.Put("lamp", i % 2 == 0 ? 104 : 976, 196 + i * 230, 1);
        FieldKit.Sides(k, "pine:24*1.1 mile:44 tree:18*1.1 fence:40 bush:36 pine:26*1.1 sign:46 tree:20 mile:40 bush:30 pine:24",
            "tree:20*1.1 sign:46 pine:26*1.1 bush:34 mile:44 tree:18 fence:40 pine:26*1.1 grave:40 bush:34 tree:20");
        k.Part("fly", () => k.Halo(0, 0, 16, "#F3FFA8", .25, 2).Flat(Oval(0, 0, 4), "#FBFFD8")); for (int i = 0; i < 14; i++) k.Put("fly", i % 2 == 0 ? k.R(20, 150) : k.R(930, 1060), 100 + i * 92, k.R(.7, 1.1));
        FieldKit.End(k, path, "#1E2358", .56);
    }

    /// <summary>two sides face each other, left and right of the chalk line; seen from above at a slant</summary>
    public static void Duel(string path)
    {
        const string grass = "#9CBD6C", sand = "#E6CFA0";
        var k = new Stage("P", "#5E4A3E", 103); k.Flat("M0 0H1080V1920H0Z", grass);
        string a = "", b = ""; for (int i = 0; i < 30; i++) { string d = Oval(k.R(0, 1080), i % 2 == 0 ? k.R(20, 420) : k.R(1480, 1900), k.R(50, 120), k.R(16, 34)); if (i % 4 < 2) a += d; else b += d; } k.Flat(a, "#AECB7C", .7).Flat(b, "#8DAE5E", .7);
        k.Part("tree", () => Scenery.Tree(k, "#86B254")); k.Part("bush", () => Scenery.Bush(k, "#8FBA5C")); k.Part("tuft", () => Scenery.Tuft(k, "#83A456"));
        // tents of the two camps behind the ground
        k.Put("tree", (60, 236, 1.2), (180, 200, 1), (904, 200, 1), (1024, 236, 1.2), (440, 196, .9), (640, 196, .9), (540, 180, 1));
        k.At(214, 408, 1, () => Tent(k, Blue)); k.At(866, 408, 1, () => Tent(k, Red), true);
        k.Part("post", () => k.Form(Box(-9, -86, 18, 92, 5), "#A8764E", 4, 2, "", 6));
        // the ground: a slanted square, blue side and red side
        k.Flat(Poly("116,452 964,452 1064,1440 16,1440"), "#86A452").Form(Poly("130,440 950,440 1046,1412 34,1412"), sand, 0, 0,
            FlatS(Poly("120,430 540,430 540,1430 20,1430"), "#BFCBD2", .75) + FlatS(Poly("540,430 960,430 1060,1430 540,1430"), "#EBC09C", .6)
            + FlatS(Poly("120,430 960,430 964,480 116,480"), "#B99A74", .45) + StrokeS("M150 610H930M134 800H950M114 1010H968M92 1230H990", 5, "#F6E8C8", .35), 7);
        k.Stroke("M540 452V1400", 12, "#FFF8E6", .85).Flat(Oval(540, 900, 126, 92), sand).Stroke(Oval(540, 900, 120, 86), 12, "#FFF8E6", .85);
        k.At(540, 900, 1, () => k.Stroke("M-52 44L44 -46M52 44L-44 -46", 15, "#D2B686").Stroke("M-56 18L-26 46M56 18L26 46", 13, "#D2B686"));
        // worn by many feet
        k.Flat(Oval(330, 700, 150, 40) + Oval(300, 1120, 170, 48) + Oval(750, 700, 150, 40) + Oval(780, 1120, 170, 48), "#FFF3D6", .22);
        string dots = ""; for (int i = 0; i < 50; i++) dots += Oval(k.R(130, 950), k.R(490, 1390), k.R(4, 8), k.R(3, 5)); k.Flat(dots, "#CDB182", .6);
        k.Calm(grass, .1, () =>
        {
            void Rail(double x1, double x2, double y, int n) { k.Stroke($"M{x1} {y - 62}H{x2}M{x1} {y - 30}H{x2}", 17).Stroke($"M{x1} {y - 62}H{x2}M{x1} {y - 30}H{x2}", 7, "#C99A62"); for (int i = 0; i <= n; i++) k.Put("post", x1 + (x2 - x1) * i / n, y, 1); }
            Rail(130, 430, 452, 4); Rail(650, 950, 452, 4);
            // furniture along both flanks
            k.Part("dummy", () => k.Shadow(34, 9).Form(Box(-6, -60, 12, 60, 3), "#A8764E", 3, 1, "", 5).Form(Box(-48, -104, 96, 13, 6), "#A8764E", 3, 1, "", 5).Form(Curve("-26,-112! 26,-112! 30,-80 20,-46! -20,-46! -30,-80"), "#E2C27E", 6, 3, StrokeS("M-34 -70H34", 6, "#B98A45"), 6).Form(Oval(0, -130, 22, 21), "#E2C27E", 5, 2, "", 6).Stroke("M-10 -136l8 8M-2 -136l-8 8M6 -136l8 8M14 -136l-8 8", 4));
            k.Part("target", () => k.Shadow(40, 9).Stroke("M-24 0L-8 -60M24 0L8 -60", 14).Stroke("M-24 0L-8 -60M24 0L8 -60", 6, "#A8764E").Form(Oval(0, -76, 40, 42), "#FFF3DC", 6, 0, FlatS(Oval(0, -76, 28, 30), "#E0604E") + FlatS(Oval(0, -76, 16, 17), "#FFF3DC") + FlatS(Oval(0, -76, 7, 8), "#E0604E"), 6).Stroke("M6 -78L40 -98", 6).Flat(Poly("36,-104 52,-108 44,-92"), "#7FA8E0"));
            k.Part("rack", () => { k.Shadow(50, 10).Stroke("M-30 -4L-26 -112M0 -4V-118M30 -4L26 -112", 13).Stroke("M-30 -4L-26 -112M0 -4V-118M30 -4L26 -112", 5, "#D9C4A0"); k.Form(Poly("-38,-106 -26,-138 -14,-106"), "#C9D8EC", 4, 2, "", 5).Form(Poly("-12,-112 0,-146 12,-112"), "#C9D8EC", 4, 2, "", 5).Form(Poly("14,-106 26,-138 38,-106"), "#C9D8EC", 4, 2, "", 5).Form(Box(-48, -56, 96, 14, 5), "#A8764E", 4, 2, "", 5).Form(Box(-48, -14, 96, 14, 5), "#A8764E", 4, 2, "", 5); });
            k.Part("blue", () => { k.Stroke("M0 0V-176", 14).Stroke("M0 0V-176", 6, "#C99A62"); k.At(34, -168, 1, () => Scenery.Banner(k, Blue, 58, 108)); }); k.Part("red", () => { k.Stroke("M0 0V-176", 14).Stroke("M0 0V-176", 6, "#C99A62"); k.At(34, -168, 1, () => Scenery.Banner(k, Red, 58, 108)); });
            k.Part("barrel", () => Scenery.Barrel(k)); k.Part("crate", () => Scenery.Crate(k)); k.Part("hay", () => Scenery.Hay(k));
        });
        k.Put("blue", 96, 560); k.Put("red", 984, 560, 1, true); k.Put("target", 60, 700); k.Put("target", 1020, 700, 1, true); k.Put("dummy", 46, 880, .95); k.Put("dummy", 1034, 880, .95, true); k.Put("barrel", 34, 1010, .9); k.Put("barrel", 1046, 1010, .9); k.Put("crate", 26, 1090, .9); k.Put("crate", 1054, 1090, .9);
        k.Put("blue", 30, 1300); k.Put("red", 1050, 1300, 1, true);
        k.At(0, 0, 1, () => { k.Stroke("M60 1382H400M60 1418H400M680 1382H1020M680 1418H1020", 18).Stroke("M60 1382H400M60 1418H400M680 1382H1020M680 1418H1020", 8, "#C99A62"); for (int i = 0; i < 5; i++) { k.Put("post", 60 + i * 85, 1446, 1.1); k.Put("post", 680 + i * 85, 1446, 1.1); } });
        k.Put("rack", 470, 440, .8); k.Put("rack", 610, 440, .8, true); k.Put("hay", (110, 1530, 1), (960, 1540, 1)); k.Put("bush", (230, 1524, .9), (846, 1530, .9), (20, 1500, 1), (1066, 1506, 1));
        for (int i = 0; i < 26; i++) k.Put("tuft", k.R(20, 1060), k.R(1560, 1890), k.R(.8, 1.3));
        FieldKit.End(k, path, "#43356B", .3);
    }
    static void Tent(Stage k, string c)
    {
        k.Shadow(124, 18).Stroke("M0 -178V-206", 8).At(0, -176, .8, () => Scenery.Flag(k, c));
        k.Form(Curve("0,-182! 40,-120 120,-72! 112,0! -112,0! -120,-72! -40,-120"), "#FFF3DC", 10, 4, FlatS(Curve("0,-182! 14,-110 40,-60! 40,9! -40,9! -40,-60! -14,-110") + Poly("-130,-80 -78,-98 -82,9 -130,9") + Poly("130,-80 78,-98 82,9 130,9"), c), 7);
        k.Form(Curve("0,-76! 20,-40 26,0! -26,0! -20,-40"), "#6E5058", 0, 0, "", 6);
        string d = "M-122 -72"; for (int i = 0; i < 8; i++) d += "q15 22 30.5 0"; k.Stroke(d, 7);
    }
}

/// <summary>The wall with the four hero posts (x 150, 410, 670, 930; y 190), as it grows with the castle's level.</summary>
static class Castle
{
    sealed record Look(string Line, string Stone, string Cap, string Floor, string Joint, string Face, string Banner, string Pad, string Rim, string Sign);
    static readonly (int Level, Look Look)[] Looks =
    [
        (1, new("#4A3038", "#C99A66", "#E3BC84", "#D9B888", "#B08A60", "#8E7468", "#C9604E", "#B98356", "#E3C08A", "#F3DDB0")),
        (4, new("#3D2C4E", "#B9B0CC", "#E6DDEA", "#D3C8DC", "#B3A7C2", "#887DA0", "#E0524A", "#E0524A", "#FFC93C", "#FFC93C")),
        (7, new("#28305A", "#8FA5CC", "#D0DEF2", "#BFCCE4", "#97A8CA", "#62739E", "#3F74D8", "#3F74D8", "#FFC93C", "#FFE08A")),
        (10, new("#44285E", "#EADFF2", "#FFD264", "#E6DAF2", "#C4B2DA", "#9A84BE", "#8A4FD8", "#8A4FD8", "#FFD264", "#8FF0FF")),
    ];
    public static void Draw(string dir) { foreach (var (level, look) in Looks) Wall($"{dir}castle-wall-{level}.svg", level, look); }

    static void Wall(string path, int level, Look c)
    {
        var k = new Stage("w", c.Line, 5, 1080, 640); bool wood = level == 1;
        k.Fade("d", "#2B1B33", "#2B1B33", 0, .5).Fade("s", "#2B1B33", "#2B1B33", .32, 0);
        // battlements towards the field
        k.Flat("M0 84H1080V200H0Z", c.Stone);
        if (wood) { string d = ""; for (int i = 0; i < 28; i++) d += $"M{i * 40 + 8} 84V130"; k.Stroke(d, 5, Dark(c.Stone)); }
        k.Stroke("M-9 84H1090", 8);
        k.Part("merlon", () => Merlon(k, level, c));
        for (int i = 0; i < 9; i++) k.Put("merlon", 20 + i * 130, 128);
        // the walk
        k.Flat("M0 122H1080V250H0Z", c.Floor).Flat("M0 124H1080V150H0Z", k.Url("s")).Stroke("M-9 122H1090", 7);
        string joints = wood ? "M0 153H1080M0 182H1080M0 212H1080M180 124v29M540 153v29M300 182v30M800 124v29M880 182v30M60 212v26M620 212v26" : "M0 180H1080";
        if (!wood) for (int i = 0; i < 10; i++) joints += $"M{N(540 + (i - 4.5) * 116)} 128L{N(540 + (i - 4.5) * 124)} 246";
        k.Stroke(joints, 4, c.Joint);
        k.Part("post", () =>
        {
            if (level == 10) k.Halo(0, 0, 128, c.Sign, .16, 3, .36);
            k.Form(Oval(0, 0, 104, 34), c.Rim, 6, 0).Form(Oval(0, -3, 84, 25), c.Pad, 0, 3, "", 5).Stroke(Oval(0, -3, 62, 17), 4, c.Rim, .8);
            if (wood) k.Stroke("M-70 -14H70M-82 0H82M-66 13H66", 4, Dark(c.Pad), .8); if (level == 10) k.Flat(Poly("0,-13 16,-3 0,7 -16,-3"), c.Sign);
        });
        k.Put("post", (150, 190, 1), (410, 190, 1), (670, 190, 1), (930, 190, 1));
        // inner face: quiet, buttons stand on it
        k.Flat("M0 262H1080V640H0Z", c.Face);
        string[] tones = [Mix(c.Face, "#FFFFFF", .2), Mix(c.Face, "#FFFFFF", .24), Mix(c.Face, "#FFFFFF", .16)], bricks = ["", "", ""]; string light = "";
        for (int row = 0; row < 6; row++)
            for (int i = -1; i < 9; i++)
            {
                double x = i * 136 + row % 2 * 68 + 4, y = 280 + row * 62, w = wood ? k.R(100, 126) : 128; bricks[k.R(3)] += Box(x, y, w, 54, wood ? 22 : 10); light += $"M{N(x + 14)} {y + 5}H{N(x + w - 16)}";
            }
        k.Flat("M0 262H1080V640H0Z", Dark(c.Face), .35); for (int i = 0; i < 3; i++) k.Flat(bricks[i], tones[i]); k.Stroke(light, 4, Mix(c.Face, "#FFFFFF", .36));
        if (wood) foreach (double x in new[] { 0.0, 206, 874, 1080 }) k.Form(Box(x - 17, 262, 34, 400, 4), "#A87A54", 6, 3, "", 6);
        if (level == 7) k.Form("M-20 456H1100V490H-20Z", Mix(c.Face, "#FFFFFF", .3), 6, 3, FlatS(string.Concat(Enumerable.Range(0, 18).Select(i => Oval(30 + i * 60, 473, 5))), c.Line, .6), 5);
        if (level == 10) k.Form("M-20 456H1100V484H-20Z", "#D9B060", 5, 3, FlatS(string.Concat(Enumerable.Range(0, 18).Select(i => Poly($"{30 + i * 60},462 {40 + i * 60},470 {30 + i * 60},478 {20 + i * 60},470"))), "#FFF0C0", .8), 5);
        k.Part("banner", () => k.Form(wood ? Poly("-42,0 42,0 42,120 26,104 10,126 -8,106 -26,124 -42,108") : Poly("-46,0 46,0 46,138 0,112 -46,138"), c.Banner, 8, 4, StrokeS("M-30 -12V148M30 -12V148", 6, wood ? Dark(c.Banner) : c.Rim))
            .Form(Poly("-18,38 -18,18 -8,28 0,14 8,28 18,18 18,38 14,58 -14,58"), c.Sign, 4, 0, "", 5));
        k.Put("banner", 96, 282); k.Put("banner", 984, 282);
        k.Flat("M0 262H1080V640H0Z", k.Url("d"));
        // the ledge that carries the life bar
        k.Form("M-20 238H1100V282H-20Z", c.Cap, 8, 0, wood ? StrokeS("M0 256H420M500 262H1080M200 270H330", 4, Dark(c.Cap), .7) : "", 8); string gaps = ""; for (int i = 0; i < 7; i++) gaps += $"M{i * 170 + 60} 244V278"; k.Stroke(gaps, 4, Dark(c.Cap), .8);
        k.Save(path);
    }

    /// <summary>stands on the walk, 88 wide and 124 high</summary>
    static void Merlon(Stage k, int level, Look c)
    {
        if (level == 1)
        {   // three sharpened logs, tied with rope
            foreach (double x in new[] { -44.0, 15, -15 }) k.Form(Curve($"{x},0! {x},{(x == -15 ? -100 : -86)}! {x + 15},{(x == -15 ? -126 : -112)}! {x + 30},{(x == -15 ? -100 : -86)}! {x + 30},0!"), c.Stone, 6, 3, "", 7);
            k.Stroke("M-42 -56H44M-42 -44H44", 13).Stroke("M-42 -56H44M-42 -44H44", 6, "#F3E3BC"); return;
        }
        k.Form(Box(-44, -124, 88, 124, 12), c.Stone, 8, 0, StrokeS("M-44 -44h88M10 -84v40M-12 -44v50", 5, Dark(c.Stone), .8), 8);
        k.Form(Box(-50, -124, 100, 42, 12), c.Cap, 7, level == 10 ? 4 : 0, "", 8);
        if (level == 7) k.Form(Curve("-22,-74! 0,-68 22,-74! 22,-38 0,-16 -22,-38"), c.Banner, 5, 3, StrokeS("M0 -80V0M-30 -50H30", 6, c.Rim), 6).Flat(Oval(-34, -103, 5) + Oval(34, -103, 5), c.Line, .6);
        if (level == 10) k.Form(Sym("0,-82! 20,-50! 0,-18!", true), c.Sign, 5, 3, FlatS(Poly("0,-82 20,-50 0,-18"), Dark(c.Sign), .5), 6).Flat(Poly("0,-114 8,-104 0,-94 -8,-104"), "#FFFFFF", .9);
    }
}

/// <summary>
/// Title picture: the castle at nightfall, three heroes before the gate, the horde on all sides.
/// y 100-520 is free for the logo, x 260-820 below y 1560 for the button.
/// </summary>
static class Title
{
    /// <summary>art: the folder with the finished characters</summary>
    public static void Draw(string path, string art)
    {
        const string L = "#3A2450"; var k = new Stage("T", L, 111);
        k.Bands(0, 900, 15, "#2C2272", "#B04A9A", "#FFC27A");
        k.Rays(540, 800, 1400, "#FFE3A8", .1, 18, .05, .16).Halo(540, 780, 520, "#FFD48A", .14, 5);
        string small = "", large = ""; for (int i = 0; i < 46; i++) { string d = $"M{k.R(1080)} {10 + k.R(420)}h.1"; if (i % 3 > 0) small += d; else large += d; } k.Stroke(small, 5, "#FFFFFF", .7).Stroke(large, 8, "#FFFFFF", .7);
        k.Part("cloud", () => k.Cloud(0, 0, 1, "#8A4FA8", "#6A3C98")).Part("glow", () => k.Cloud(0, 0, 1, "#E07A98", "#B85A98"));
        k.Put("cloud", (90, 330, 1.1), (1000, 290, 1.2), (230, 540, .6)).Put("glow", (60, 650, 1.1), (1030, 670, 1), (880, 500, .6));
        k.Flat(Curve("-40,1200! -40,860 120,780 300,880 540,820 780,880 960,780 1120,850! 1120,1200!"), "#8E4A8E");
        // a dark crowd on the hills
        k.Part("far", () => k.Flat(Curve("-26,0! -28,-44 -14,-52! -34,-66 -34,-96 -14,-112 14,-112 34,-96 34,-66 14,-52! 28,-44 26,0!") + Poly("24,-44 62,-58 64,-48 26,-28") + Poly("-24,-44 -58,-62 -62,-52 -26,-28"), "#54306E").Flat(Oval(-13, -82, 8) + Oval(13, -82, 8), "#E8F56A"));
        k.Part("crowd", () => { for (int i = 0; i < 9; i++) k.Put("far", 10 + i * 32, 940 - i % 3 * 22 + i * 6, k.R(.6, .8)); }).Put("crowd", 0, 0).Put("crowd", 1080, 0, 1, true);
        k.Flat(Curve("-40,1960! -40,980 160,930 380,1010 700,1010 920,930 1120,980! 1120,1960!"), "#5F7F5A");
        k.Part("near", () => { for (int i = 0; i < 6; i++) k.Put("far", 20 + i * 40, 1040 - i % 2 * 26 + i * 7, k.R(.85, 1)); }).Put("near", 0, 0).Put("near", 1080, 0, 1, true);
        k.At(162, 330, .7, () => Plains.Castle(k));
        k.Flat(Curve("-40,1960! -40,1110 200,1060 540,1090 880,1060 1120,1110! 1120,1960!"), "#6E9A58");
        k.Flat(Curve("496,1084! 584,1084! 640,1200 860,1420 980,1960! 100,1960! 220,1420 440,1200"), "#54804C").Flat(Curve("506,1084! 574,1084! 620,1200 820,1420 920,1960! 160,1960! 260,1420 460,1200"), "#D9B98A").Flat(Curve("540,1084! 574,1084! 620,1200 820,1420 920,1960! 700,1960! 660,1420 570,1200"), "#C4A078", .8);

        // the horde closes in from both sides; the heroes stand back to back
        void Enemy(string name, double x, double y, double s, bool flip, string pose) => Guests.Stand(k, $"{art}enemies/{name}.svg", x, y, s, flip, pose);
        void Hero(string name, double x, double y, double s, bool flip) => Guests.Stand(k, $"{art}heroes/{name}.svg", x, y, s, flip, "Head:-4");
        const string reach = "R_Arm_11:40 R_Hand:-20 L_Arm_11:-38", lurch = "Body:-6 Head:8 R_Arm_11:20 L_Arm_11:24 R_Leg_11:9";
        Enemy("12-lumberjack", 72, 1206, .64, true, lurch); Enemy("10-drum-major", 1000, 1206, .64, false, "L_Arm_11:-30 Body:5");
        Hero("02-squirrel", 252, 1376, .8, true); Hero("06-x-06", 812, 1366, .8, false); Hero("01-punker", 528, 1470, 1.06, false);
        Spark(k, 116, 1092, 1, "#49C8FF"); Spark(k, 940, 1080, 1, "#FF8A2A"); Spark(k, 726, 1050, 1.1, "#FF8A2A");

        // dark ground under the button, the nearest enemies lean over it
        k.Flat(Curve("-40,1960! -40,1690 120,1650 300,1720 540,1752 780,1720 960,1650 1120,1690! 1120,1960!"), "#4A3A72").Flat(Curve("-40,1960! -40,1770 200,1760 540,1820 880,1760 1120,1770! 1120,1960!"), "#382A5E");
        Enemy("01-shambler", 84, 1716, 1.1, true, reach); Enemy("08-nurse", 1010, 1730, 1.1, false, reach);
        k.Save(path, true);
    }

    static void Spark(Stage k, double x, double y, double s, string c) => k.At(x, y, s, () =>
    {
        string star(double r) => Poly(string.Join(" ", Enumerable.Range(0, 16).Select(i => { double a = i * Math.PI / 8 + .2, q = i % 2 == 0 ? r : r * .5; return $"{N(Math.Cos(a) * q)},{N(Math.Sin(a) * q)}"; })));
        k.Form(star(52), c, 0, 0, "", 6).Flat(star(32), "#FFF6C0");
    });
}

/// <summary>Sets characters into a scene, in short markup and in a pose of their own.</summary>
static class Guests
{
    /// <summary>pose: "Slot:degrees ..." x, y: where the character stands.</summary>
    public static void Stand(Stage k, string file, double x, double y, double scale, bool flip = false, string pose = "")
    {
        var turn = pose.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => p.Split(':')).ToDictionary(p => p[0], p => double.Parse(p[1]));
        var root = XElement.Load(file); var slots = root.Elements().Where(e => e.Attribute("data-pivot") != null).ToList(); var byName = slots.ToDictionary(e => (string)e.Attribute("id")!);
        int w = (int)root.Attribute("width")!, h = (int)root.Attribute("height")!; string tag = "g" + Path.GetFileName(file)[..2], body = "";
        foreach (var e in slots)
        {
            string t = "";
            for (var s = e; s != null; s = byName.GetValueOrDefault((string?)s.Attribute("data-parent") ?? ""))
                if (turn.TryGetValue((string)s.Attribute("id")!, out var a)) t = $"rotate({N(a)} {(string?)s.Attribute("data-pivot")})" + t;
            string part = Short(string.Concat(e.Nodes().Select(n => n.ToString(SaveOptions.DisableFormatting))), tag);
            body += t == "" ? part : $"<g transform=\"{t}\">{part}</g>";
        }
        k.Flat(Oval(x, y, w * .24 * scale, w * .06 * scale), "#2B1B33", .3);
        k.Raw($"<g transform=\"translate({N(x)} {N(y)})scale({(flip ? -scale : scale):0.##} {scale:0.##})translate({-w / 2} {30 - h})\">{body}</g>");
    }

    static string Short(string s, string tag)
    {
        s = s.Replace(" xmlns=\"http://www.w3.org/2000/svg\"", "").Replace("\n", "");
        s = Regex.Replace(s, @"<defs><path id=""(\w+)"" d=""([^""]+)"" ?/><clipPath id=""\w+""><use href=""#\w+"" ?/></clipPath></defs>", "<clipPath id=\"$1c\"><path id=\"$1\" d=\"$2\"/></clipPath>");
        s = Regex.Replace(s, @"transform=""translate\((\S+) (\S+)\)"" fill=""none""", "x=\"$1\" y=\"$2\" fill=\"none\"");
        s = Regex.Replace(s, @" stroke-line(join|cap)=""round""", "").Replace(" />", "/>");
        s = Regex.Replace(s, @" (d|x|y)=""[^""]+""", m => Regex.Replace(m.Value, @"-?\d+\.\d+", v => Math.Round(double.Parse(v.Value)).ToString()));
        return Regex.Replace(s, @"(id=""|href=""#|url\(#)", $"${{1}}{tag}");
    }
}

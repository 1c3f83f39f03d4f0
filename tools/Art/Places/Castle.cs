using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the castle wall at each level, with the positions of the four heroes (x 150, 410, 670 and 930, y 190).
/// </summary>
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

    public static void Draw(string dir)
    {
        foreach (var (level, look) in Looks)
        {
            Wall($"{dir}castle-wall-{level}.svg", level, look);
            Beside($"{dir}castle-wall-{level}-side.svg", level, look);
        }
    }

    /// <summary>
    /// Draws the wall left and right of the heroes, for wide windows. It has no posts or banners, and gets darker
    /// with the distance.
    /// </summary>
    static void Beside(string path, int level, Look c)
    {
        const int wide = FieldKit.Beside;
        var k = new Stage("w", c.Line, 6, wide, 640);
        bool wood = level == 1;
        k.Fade("d", "#2B1B33", "#2B1B33", 0, .5).Fade("s", "#2B1B33", "#2B1B33", .32, 0);
        k.Flat($"M0 84H{wide}V200H0Z", c.Stone).Stroke($"M-9 84H{wide + 9}", 8);
        k.Part("merlon", () => Merlon(k, level, c));
        for (int x = -20; x <= wide + 20; x += 130)
            k.Put("merlon", x, 128);
        k.Flat($"M0 122H{wide}V250H0Z", c.Floor).Flat($"M0 124H{wide}V150H0Z", k.Url("s")).Stroke($"M-9 122H{wide + 9}", 7);
        string joints = wood ? $"M0 153H{wide}M0 182H{wide}M0 212H{wide}" : $"M0 180H{wide}";
        // The joints lean outwards on both sides.
        for (int i = 0; i < 15; i++)
        {
            double x = 94 + i * 116;
            joints += wood ? $"M{N(x + i % 3 * 20)} {124 + i % 3 * 29}v29" : $"M{N(x)} 128l{N(40 - i * 80 / 14.0)} 118";
        }
        k.Stroke(joints, 4, c.Joint).Flat($"M0 262H{wide}V640H0Z", Mix(c.Face, Dark(c.Face), .35));
        string bricks = "";
        string light = "";
        for (int row = 0; row < 6; row++)
        for (int x = -124 + row % 2 * 68; x < wide; x += 136)
        {
            bricks += Box(x, 280 + row * 62, wood ? 116 : 128, 54, wood ? 22 : 10);
            light += $"M{x + 14} {285 + row * 62}h98";
        }
        k.Flat(bricks, Mix(c.Face, "#FFFFFF", .2)).Stroke(light, 4, Mix(c.Face, "#FFFFFF", .36));
        if (wood)
            foreach (int x in new[] { 0, 206, wide - 206, wide })
                k.Form(Box(x - 17, 262, 34, 400, 4), "#A87A54", 6, 3, "", 6);
        if (level == 7)
            k.Form($"M-20 456H{wide + 20}V490H-20Z", Mix(c.Face, "#FFFFFF", .3), 6, 3, "", 5);
        if (level == 10)
            k.Form($"M-20 456H{wide + 20}V484H-20Z", "#D9B060", 5, 3, "", 5);
        k.Flat($"M0 262H{wide}V640H0Z", k.Url("d")).Form($"M-20 238H{wide + 20}V282H-20Z", c.Cap, 8, 0, "", 8);
        FieldKit.Dusk(k, 640, c.Face);
        k.Save(path);
    }

    static void Wall(string path, int level, Look c)
    {
        var k = new Stage("w", c.Line, 5, 1080, 640);
        bool wood = level == 1;
        k.Fade("d", "#2B1B33", "#2B1B33", 0, .5).Fade("s", "#2B1B33", "#2B1B33", .32, 0);
        // The battlements towards the field.
        k.Flat("M0 84H1080V200H0Z", c.Stone);
        if (wood)
        {
            string d = "";
            for (int i = 0; i < 28; i++)
                d += $"M{i * 40 + 8} 84V130";
            k.Stroke(d, 5, Dark(c.Stone));
        }
        k.Stroke("M-9 84H1090", 8);
        k.Part("merlon", () => Merlon(k, level, c));
        for (int i = 0; i < 9; i++)
            k.Put("merlon", 20 + i * 130, 128);
        // The walkway.
        k.Flat("M0 122H1080V250H0Z", c.Floor).Flat("M0 124H1080V150H0Z", k.Url("s")).Stroke("M-9 122H1090", 7);
        string joints = wood ? "M0 153H1080M0 182H1080M0 212H1080M180 124v29M540 153v29M300 182v30M800 124v29M880 182v30M60 212v26M620 212v26" : "M0 180H1080";
        if (!wood)
            for (int i = 0; i < 10; i++)
                joints += $"M{N(540 + (i - 4.5) * 116)} 128L{N(540 + (i - 4.5) * 124)} 246";
        k.Stroke(joints, 4, c.Joint);
        k.Part(
            "post",
            () =>
            {
                if (level == 10)
                    k.Halo(0, 0, 128, c.Sign, .16, 3, .36);
                k.Form(Oval(0, 0, 104, 34), c.Rim, 6, 0).Form(Oval(0, -3, 84, 25), c.Pad, 0, 3, "", 5).Stroke(Oval(0, -3, 62, 17), 4, c.Rim, .8);
                if (wood)
                    k.Stroke("M-70 -14H70M-82 0H82M-66 13H66", 4, Dark(c.Pad), .8);
                if (level == 10)
                    k.Flat(Poly("0,-13 16,-3 0,7 -16,-3"), c.Sign);
            }
        );
        k.Put("post", (150, 190, 1), (410, 190, 1), (670, 190, 1), (930, 190, 1));
        // The inner side. It has little detail, because buttons are shown on it.
        k.Flat("M0 262H1080V640H0Z", c.Face);
        string[] tones = [Mix(c.Face, "#FFFFFF", .2), Mix(c.Face, "#FFFFFF", .24), Mix(c.Face, "#FFFFFF", .16)];
        string[] bricks = ["", "", ""];
        string light = "";
        for (int row = 0; row < 6; row++)
        for (int i = -1; i < 9; i++)
        {
            double x = i * 136 + row % 2 * 68 + 4;
            double y = 280 + row * 62;
            double w = wood ? k.R(100, 126) : 128;
            bricks[k.R(3)] += Box(x, y, w, 54, wood ? 22 : 10);
            light += $"M{N(x + 14)} {y + 5}H{N(x + w - 16)}";
        }
        k.Flat("M0 262H1080V640H0Z", Dark(c.Face), .35);
        for (int i = 0; i < 3; i++)
            k.Flat(bricks[i], tones[i]);
        k.Stroke(light, 4, Mix(c.Face, "#FFFFFF", .36));
        if (wood)
            foreach (double x in new[] { 0.0, 206, 874, 1080 })
                k.Form(Box(x - 17, 262, 34, 400, 4), "#A87A54", 6, 3, "", 6);
        if (level == 7)
            k.Form("M-20 456H1100V490H-20Z", Mix(c.Face, "#FFFFFF", .3), 6, 3, FlatS(string.Concat(Enumerable.Range(0, 18).Select(i => Oval(30 + i * 60, 473, 5))), c.Line, .6), 5);
        if (level == 10)
            k.Form(
                "M-20 456H1100V484H-20Z",
                "#D9B060",
                5,
                3,
                FlatS(string.Concat(Enumerable.Range(0, 18).Select(i => Poly($"{30 + i * 60},462 {40 + i * 60},470 {30 + i * 60},478 {20 + i * 60},470"))), "#FFF0C0", .8),
                5
            );
        k.Flat("M0 262H1080V640H0Z", k.Url("d"));
        // The ledge below the life bar.
        k.Form("M-20 238H1100V282H-20Z", c.Cap, 8, 0, wood ? StrokeS("M0 256H420M500 262H1080M200 270H330", 4, Dark(c.Cap), .7) : "", 8);
        string gaps = "";
        for (int i = 0; i < 7; i++)
            gaps += $"M{i * 170 + 60} 244V278";
        k.Stroke(gaps, 4, Dark(c.Cap), .8);
        k.Save(path);
    }

    /// <summary>Draws a part of the battlements on the walkway, 88 wide and 124 high.</summary>
    static void Merlon(Stage k, int level, Look c)
    {
        if (level == 1)
        { // three sharpened logs, tied with rope
            foreach (double x in new[] { -44.0, 15, -15 })
                k.Form(Curve($"{x},0! {x},{(x == -15 ? -100 : -86)}! {x + 15},{(x == -15 ? -126 : -112)}! {x + 30},{(x == -15 ? -100 : -86)}! {x + 30},0!"), c.Stone, 6, 3, "", 7);
            k.Stroke("M-42 -56H44M-42 -44H44", 13).Stroke("M-42 -56H44M-42 -44H44", 6, "#F3E3BC");
            return;
        }
        k.Form(Box(-44, -124, 88, 124, 12), c.Stone, 8, 0, StrokeS("M-44 -44h88M10 -84v40M-12 -44v50", 5, Dark(c.Stone), .8), 8);
        k.Form(Box(-50, -124, 100, 42, 12), c.Cap, 7, level == 10 ? 4 : 0, "", 8);
        if (level == 7)
            k.Form(Curve("-22,-74! 0,-68 22,-74! 22,-38 0,-16 -22,-38"), c.Banner, 5, 3, StrokeS("M0 -80V0M-30 -50H30", 6, c.Rim), 6).Flat(Oval(-34, -103, 5) + Oval(34, -103, 5), c.Line, .6);
        if (level == 10)
            k.Form(Sym("0,-82! 20,-50! 0,-18!", true), c.Sign, 5, 3, FlatS(Poly("0,-82 20,-50 0,-18"), Dark(c.Sign), .5), 6).Flat(Poly("0,-114 8,-104 0,-94 -8,-104"), "#FFFFFF", .9);
    }
}

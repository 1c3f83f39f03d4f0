using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of small flags for languages and players. Page size 120 x 84.</summary>
static class Flags
{
    public static void Draw(string to)
    {
        foreach (string code in "cn en us vn br de fr id jp ru kr th pt es".Split(' '))
            Save(to, code, Svg(code));
    }

    public static void Save(string folder, string name, string svg) => PictureFile.Save(Path.Combine(folder, name + ".svg"), svg);

    public static string Svg(string code)
    {
        var k = new Ink(120, 84, "f" + code);
        string clip = "fx" + code;
        k.Raw($"<defs><clipPath id=\"{clip}\"><path d=\"{Box(4, 4, 112, 76, 16)}\"/></clipPath></defs><g clip-path=\"url(#{clip})\">");
        void Across(params string[] c)
        {
            for (int i = 0; i < c.Length; i++)
                k.Flat($"M0 {F(84.0 * i / c.Length)}H120V84H0Z", c[i]);
        }
        void Along(params string[] c)
        {
            for (int i = 0; i < c.Length; i++)
                k.Flat($"M{F(120.0 * i / c.Length)} 0H120V84H{F(120.0 * i / c.Length)}Z", c[i]);
        }
        switch (code)
        {
            case "cn":
                Across("#E2362E");
                k.Flat(Star(30, 32, 17, 5, .42), "#FFD83A");
                foreach (var (x, y) in new[] { (56, 16), (66, 27), (66, 42), (56, 53) })
                    k.Flat(Star(x, y, 6.5, 5, .42), "#FFD83A");
                break;
            case "en":
                Across("#2A4B9B");
                k.Stroke("M0 0L120 84M120 0L0 84", 17, "#FFFFFF").Stroke("M0 0L120 84M120 0L0 84", 6, "#D8343C").Stroke("M60 0V84M0 42H120", 26, "#FFFFFF").Stroke("M60 0V84M0 42H120", 15, "#D8343C");
                break;
            case "us":
                Across("#FFFFFF");
                k.Stroke("M0 10H120M0 31H120M0 52H120M0 73H120", 11, "#D8343C")
                    .Flat("M0 0H58V46H0Z", "#2A4B9B")
                    .Stroke("M18 15h0M34 15h0M48 15h0M26 25h0M41 25h0M18 35h0M34 35h0M48 35h0", 6, "#FFFFFF");
                break;
            case "vn":
                Across("#E2362E");
                k.Flat(Star(60, 44, 25, 5, .42), "#FFD83A");
                break;
            case "br":
                Across("#2E9E4A");
                k.Flat("M60 12L108 42L60 72L12 42Z", "#FFD83A").Flat(Oval(60, 42, 18), "#2A4B9B").Stroke("M44 38Q62 34 76 48", 4, "#FFFFFF");
                break;
            case "de":
                Across("#2B2530", "#DD3A34", "#FFCC3A");
                break;
            case "fr":
                Along("#2F55B0", "#FFFFFF", "#E0444A");
                break;
            case "id":
                Across("#E2403A", "#FFFFFF");
                break;
            case "jp":
                Across("#FFFFFF");
                k.Flat(Oval(60, 42, 22), "#D8343C");
                break;
            case "ru":
                Across("#FFFFFF", "#2F55B0", "#E0444A");
                break;
            case "kr":
                Across("#FFFFFF");
                k.Flat(Oval(60, 42, 19), "#D8343C").Flat("M41 42A9.5 9.5 0 0 1 60 42A9.5 9.5 0 0 0 79 42A19 19 0 0 1 41 42Z", "#2F55B0");
                foreach (var (x, y, t) in new[] { (26, 20, -33), (94, 20, 33), (26, 64, 33), (94, 64, -33) })
                    k.Raw($"<g transform=\"translate({x} {y}) rotate({t + 90})\">").Stroke("M-8 -6H8M-8 0H8M-8 6H8", 3, Line).End();
                break;
            case "th":
                Across("#D8343C", "#FFFFFF", "#2B3A80", "#2B3A80", "#FFFFFF", "#D8343C");
                break;
            case "pt":
                Along("#2E8A48", "#2E8A48", "#DD3A34", "#DD3A34", "#DD3A34");
                k.Flat(Oval(48, 42, 14), "#FFD83A").Flat(Oval(48, 42, 8), "#FFFFFF");
                break;
            case "es":
                Across("#D8343C", "#FFCC3A", "#FFCC3A", "#D8343C");
                k.Flat(Box(28, 32, 16, 20, 5), "#C0602E");
                break;
        }
        return k.End().Stroke(Box(4, 4, 112, 76, 16), 7).Svg;
    }
}

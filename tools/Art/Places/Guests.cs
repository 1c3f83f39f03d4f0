using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using static Tolvane.QV.Drawing.Stage;

namespace Tolvane.QV.Drawing;

/// <summary>Finished characters that are placed in a scene, with compact markup and individual poses.</summary>
public static class Guests
{
    /// <summary>Draws a character.</summary>
    /// <param name="x">With <paramref name="y"/>, the position of its feet.</param>
    /// <param name="pose">The angles of body parts, as "Slot:degrees ...".</param>
    public static void Stand(Stage k, string file, double x, double y, double scale, bool flip = false, string pose = "")
    {
        var turn = pose.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => p.Split(':')).ToDictionary(p => p[0], p => double.Parse(p[1]));
        var root = XElement.Load(file);
        // Drawing programs may put the slots into a layer.
        var slots = root.Descendants().Where(e => e.Attribute("data-pivot") != null).ToList();
        var byName = slots.ToDictionary(e => (string)e.Attribute("id")!);
        int Pixels(string name) => (int)double.Parse(((string)root.Attribute(name)!).Replace("px", ""), System.Globalization.CultureInfo.InvariantCulture);
        int w = Pixels("width");
        int h = Pixels("height");
        string tag = "g" + Path.GetFileName(file)[..2];
        bool isReplaced = PictureFile.IsReplaced(file);
        // Drawing programs write gradients and CSS classes outside the slots.
        string body = isReplaced ? string.Concat(root.Elements().Where(e => e.Name.LocalName is "defs" or "style")) : "";
        foreach (var e in slots)
        {
            string t = "";
            for (var s = e; s != null; s = byName.GetValueOrDefault((string?)s.Attribute("data-parent") ?? ""))
                if (turn.TryGetValue((string)s.Attribute("id")!, out var a))
                    t = $"rotate({N(a)} {(string?)s.Attribute("data-pivot")})" + t;
            string part = isReplaced ? e.ToString() : Short(string.Concat(e.Nodes().Select(n => n.ToString(SaveOptions.DisableFormatting))), tag);
            body += t == "" ? part : $"<g transform=\"{t}\">{part}</g>";
        }
        if (isReplaced)
            body = Embed(body);
        k.Flat(Oval(x, y, w * .24 * scale, w * .06 * scale), "#2B1B33", .3);
        k.Raw($"<g transform=\"translate({N(x)} {N(y)})scale({(flip ? -scale : scale):0.##} {scale:0.##})translate({-w / 2} {30 - h})\">{body}</g>");
    }

    /// <summary>
    /// Returns a drawing as an embedded picture. Without this, another character could have the same IDs, and rounding
    /// its numbers would distort it.
    /// </summary>
    static string Embed(string s)
    {
        // Larger than the page, because hats and hands may extend beyond it.
        const string size = "width=\"2000\" height=\"2000\"";
        s = $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"-500 -500 2000 2000\" {size}>{s}</svg>".ReplaceLineEndings("\n");
        return $"<image x=\"-500\" y=\"-500\" {size} href=\"data:image/svg+xml;base64,{Convert.ToBase64String(Encoding.UTF8.GetBytes(s))}\"/>";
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

/*
 * Writes the parts of the interface as SVG files into one directory. Draw goes through them once:
 * each part starts a new Ink, adds shapes from back to front and ends in the local Save. Raised
 * parts share one construction, a darker base with a lighter plate that stops short of its bottom,
 * so the base shows as a lower edge. Variants drawn by one loop have the same size and shapes and
 * differ only in colour.
 */
using static Tolvane.QV.Drawing.Ink;

namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the parts of the interface. One unit is one pixel in a window that is 1080 pixels wide.
/// </summary>
static class Ui
{
    /// <summary>
    /// These constants take precedence over imported names, so Cream, Wood, Night and Gold can
    /// differ here from the shades in Supplies.
    /// </summary>
    const string Cream = "#FFF1D4";
    const string Wood = "#C98A52";
    const string Indigo = "#4757A8";
    const string Night = "#34285A";
    const string Gold = "#FFC93C";

    /// <summary>
    /// Returns the colour of a button's lower edge. The game replaces the blue of buttons, including this shade, by
    /// other colours.
    /// </summary>
    static string Lip(string c) =>
        c switch
        {
            "#FFB21E" => "#C9661A",
            "#3F9DF6" => Dark(c),
            "#F2554A" => "#B02A44",
            _ => "#7A7290",
        };

    public static void Draw(string dir)
    {
        // The path is joined as plain text, so dir must end with a separator, or its last part
        // becomes the start of the file name.
        void Save(Ink k, string n) => k.Save(dir + n + ".svg");
        Ink New(int w, int h) => new(w, h, "u");

        // The panel, and the plates of won, next and locked stages.
        foreach (
            var (name, edge, plate, line) in new[]
            {
                ("panel", Wood, Cream, "#EBCF9F"),
                ("panel-done", Wood, "#FFFAEE", "#F3DDB6"),
                ("panel-next", "#C9661A", "#FFD24A", "#FFE58C"),
                ("panel-locked", "#8E859E", "#CFC8D8", "#BDB4C8"),
            }
        )
            Save(New(160, 160).Form(Box(5, 5, 150, 150, 34), edge, 8, 0, 0).Flat(Box(9, 9, 142, 132, 30), plate).Stroke(Box(19, 19, 122, 112, 21), 4, line).Stroke("M38 12H122", 5, "#FFFFFF"), name);

        // The base shows 5 units at the top and sides but 15 at the bottom, since it ends at y 234
        // and the plate at 219.
        Save(
            New(240, 240)
                .Form(Box(6, 6, 228, 228, 46), Dark(Indigo), 10, 0, 0)
                .Flat(Box(11, 11, 218, 208, 41), "#5F74D6")
                .Stroke("M52 16H188", 6, "#9DB0FF")
                .Form(Box(30, 34, 180, 168, 26), Cream, 7, 0, 0)
                .Stroke("M56 41H184", 5, "#D9BE94"),
            "popup"
        );

        // Ribbons: the ends behind, the band in front. The slate one is for defeats.
        foreach (var (name, band, end, fold, light) in new[] { ("ribbon", "#F0564A", "#C93A3A", "#7A1E34", "#FF9A86"), ("ribbon-slate", "#7467B8", "#53479A", "#2F2560", "#A79BE8") })
            Save(
                New(420, 132)
                    .Form(Curve("8,40! 96,40! 96,122! 8,122! 34,81!"), end, 8, 0, 0)
                    .Form(Curve("412,40! 324,40! 324,122! 412,122! 386,81!"), end, 8, 0, 0)
                    .Form(Curve("62,100! 96,100! 96,122!"), fold, 7, 0, 0)
                    .Form(Curve("358,100! 324,100! 324,122!"), fold, 7, 0, 0)
                    .Form(Box(60, 8, 300, 96, 18), band, 9, 0, 0)
                    .Flat("M66 78H354V86A14 14 0 0 1 340 99H80A14 14 0 0 1 66 86Z", end)
                    .Stroke("M84 19H336", 6, light),
                name
            );

        // Lip compares the exact text of the colour. The disabled grey has no case of its own and
        // gets the default edge, and so would a button colour changed here but not in Lip.
        foreach (var (name, c) in new[] { ("primary", "#FFB21E"), ("secondary", "#3F9DF6"), ("danger", "#F2554A"), ("disabled", "#AAA3B8") })
            Save(
                New(160, 128).Form(Box(5, 5, 150, 118, 36), Lip(c), 9, 0, 0).Flat(Box(9, 9, 142, 98, 31), c).Flat(Box(17, 16, 126, 38, 19), Lit(c), .75).Stroke("M44 17H116", 5, "#FFFFFF", .8),
                "button-" + name
            );

        // The platforms of heroes: on the home screen, in a locked position and in battle.
        foreach (var (name, rim, floor) in new[] { ("stand", Gold, "#E8603A"), ("stand-closed", "#9C94B4", "#6E6690"), ("stand-field", Wood, "#E6B478") })
            Save(New(190, 74).Flat(Oval(95, 40, 94, 33), Line).Flat(Oval(95, 34, 87, 27), rim).Flat(Oval(95, 34, 73, 20), floor), name);

        var k = New(200, 200);
        // The line runs from -10 to 210 on a page 200 wide, so its ends fall outside and copies
        // placed side by side join without a break.
        k.Flat("M0 10H200V200H0Z", Night).Flat("M0 10H200V24H0Z", "#6C5AA8").Stroke("M-10 10H210", 9);
        Save(k, "tab-bar");
        k = New(200, 200);
        // The outline continues to y 230, below the page, so the tab has no visible bottom edge
        // and can run into the bar.
        k.Form("M6 230V44A36 36 0 0 1 42 8H158A36 36 0 0 1 194 44V230Z", "#5F74D6", 9, 0, 0)
            .Flat("M18 200V46A27 27 0 0 1 45 19H155A27 27 0 0 1 182 46V200Z", "#7F95F2")
            .Stroke("M50 20H150", 6, "#C5D2FF");
        Save(k, "tab");

        Save(New(140, 72).Form(Box(4, 4, 132, 64, 32), Night, 8, 0, 0).Stroke("M34 60H106", 4, "#6C5AA8"), "chip");
        Save(New(140, 72).Form(Box(4, 4, 132, 64, 32), "#55C43C", 8, 0, 0).Stroke("M34 60H106", 4, "#8FE070"), "chip-on");
        Save(New(120, 48).Form(Box(4, 4, 112, 40, 20), Night, 8, 0, 0).Stroke("M24 11H96", 5, "#1F1638"), "bar-track");
        // The fill has the same page size as the track but is inset 4 units further, so laid over
        // it, the fill leaves the border of the track visible.
        Save(New(120, 48).Flat(Box(8, 8, 104, 32, 16), Dark("#6BDB4A")).Flat(Box(8, 8, 104, 24, 12), "#6BDB4A").Stroke("M24 15H96", 5, Lit("#6BDB4A")), "bar-fill");

        foreach (var (name, c) in new[] { ("common", "#B3B3B3"), ("rare", "#3E6FFF"), ("epic", "#C558FF"), ("legendary", "#FFD858") })
        {
            k = New(160, 160);
            k.Form(Box(5, 5, 150, 150, 30), Dark(c), 8, 0, 0).Flat(Box(9, 9, 142, 136, 26), c).Stroke("M36 13H124", 5, "#FFFFFF", .7);
            // People with red-green blindness see purple as blue, so the floor of the epic frame is brighter.
            var floor = name == "epic" ? "#A349E5" : Dark(c);
            // Both boxes end at y 133, but the darker one starts 8 units higher. The strip left at
            // the top looks like a shadow and makes the cell sunken.
            k.Flat(Box(21, 21, 118, 112, 17), Dark(floor)).Flat(Box(21, 29, 118, 104, 17), floor);
            Save(k, "cell-" + name);
        }
        // Ten points alternate between tips and notches. The full star, the empty star and the
        // cards share them, so a full star covers an empty one exactly.
        const string star = "80,10! 101,54! 149,60! 114,94! 123,142! 80,119! 37,142! 46,94! 11,60! 59,54!";
        Save(New(160, 156).Form(Curve(star), Gold, 11, 10, 6).Flat(Oval(62, 66, 9, 6), "#FFFFFF", .9), "star-full");
        Save(New(160, 156).Form(Curve(star), "#5B4B82", 11, 0, 0).Stroke(Curve("80,44! 91,68! 117,72! 98,90! 103,114!", false), 5, "#7C6BA8"), "star-empty");

        // The cards of a hero.
        k = New(220, 220);
        // Each card is drawn around its own centre and then placed and turned by At, which needs
        // its End before the next card. The second card lies in front.
        foreach (var (x, turn) in new[] { (88, -14), (128, 8) })
            k.At(x, 110, turn).Flat(Box(-65, -93, 130, 186, 24), Line).Flat(Box(-55, -83, 110, 166, 16), Cream).Flat(Box(-43, -71, 86, 142, 10), "#9A5BE8").End();
        // The star keeps its own page coordinates, so At gets a corner and not the centre: 86 + 80
        // * .52 is about 128, the middle of the front card.
        k.At(86, 70, 0, .52).Form(Curve(star), Gold, 11, 10, 6).End();
        Save(k, "cards");

        k = New(140, 160);
        // The shackle reaches down to y 76 and the body starts at 66, so the body must come later
        // to hide its ends.
        k.Stroke("M40 76V50A30 30 0 0 1 100 50V76", 32).Stroke("M40 76V50A30 30 0 0 1 100 50V76", 15, "#C9D3E8");
        k.Form(Box(16, 66, 108, 84, 20), Gold, 9, 11, 5).Flat(Oval(70, 100, 12), Line).Stroke("M70 104V124", 10);
        Save(k, "lock");
        // The cross is stroked at 24 and again at 12 in white, which leaves an outline of 6 around
        // it.
        Save(
            New(110, 114)
                .Form(Box(5, 5, 100, 104, 32), Lip("#F2554A"), 8, 0, 0)
                .Flat(Box(9, 9, 92, 86, 28), "#F2554A")
                .Stroke("M36 15H74", 5, "#FFB0A0")
                .Stroke("M38 35L72 69M72 35L38 69", 24)
                .Stroke("M38 35L72 69M72 35L38 69", 12, "#FFFFFF"),
            "close"
        );

        // Round frame for skills. The game replaces its blue by other colours.
        Save(
            New(200, 208).Form(Oval(100, 106, 94), Dark(Gold), 9, 0, 0).Flat(Oval(100, 100, 90), Gold).Stroke("M44 38A84 84 0 0 1 150 34", 6, Lit(Gold)).Form(Oval(100, 100, 73), "#3F86F0", 8, 10, 5),
            "round"
        );
    }
}

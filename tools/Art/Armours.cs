using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Items;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of helmets, coats and breastplates from the front, without a wearer.</summary>
static class Armours
{
    const string Linen = "#FBF8FF";
    const string LinenShade = "#C8C6F0";

    public static readonly (string Name, Action<Ink> Draw)[] All =
    [
        (
            "201-infantry-helmet",
            k =>
            {
                k.Wire("M62 160Q84 226 128 228Q172 226 194 160", Bark, 11, 6).Form(Box(112, 214, 32, 26, 6), Brass, 8, 5, 3);
                k.Form(
                    Curve("34,156! 38,96 80,42 130,42 184,42 218,96 222,156!"),
                    "#7FA04A",
                    Edge,
                    16,
                    6,
                    StrokeS("M30 112Q128 70 226 112M28 146Q128 108 228 146M82 40Q62 90 64 160M128 36V160M174 40Q194 90 192 160", Fine, Dark("#7FA04A"))
                );
                k.Form(Curve("18,158! 66,142 128,138 190,142 238,158! 234,180 190,174 128,170 66,174 22,180"), "#8FB055", Edge, 8, 4);
                k.Form(Star(128, 106, 30, 5, .5), Cream, 8, 5, 0);
            }
        ),
        (
            "202-light-vest",
            k =>
            {
                k.Form(
                    Curve(Twin("128,120! 100,26! 62,38! 66,92 36,122! 42,228! 128,234!")),
                    Fire,
                    Edge,
                    14,
                    5,
                    FlatS(Curve(Twin("128,166! 20,162! 20,196! 128,200!")), "#F4F25A")
                        + StrokeS("M20 178L128 183L236 178", 9, White)
                        + FlatS("M66 20H90L84 170H56Z", "#F4F25A")
                        + FlatS("M190 20H166L172 170H200Z", "#F4F25A")
                        + StrokeS("M128 120V240", Fine)
                );
                k.Form(Box(114, 138, 28, 20, 5), Steel, 7, 4, 0).Form(Box(114, 204, 28, 20, 5), Steel, 7, 4, 0);
            }
        ),
        ("203-silver-armour", k => Cuirass(k, Steel, Gold, Blue, "78,38! 40,38 14,72 14,122! 48,122 76,108 84,72")),
        (
            "204-black-knight-armour",
            k =>
            {
                k.Form(Curve(Twin("128,40! 70,40! 40,130 22,236! 60,222! 92,242! 128,226!")), "#C8324A", Edge, 14, 5);
                Cuirass(k, "#5A5680", Gold, Red, "80,42! 54,40 36,24! 34,44 12,56! 20,72 10,118! 48,122 78,108 84,72");
            }
        ),
        (
            "205-hard-hat",
            k =>
            {
                k.Form(Curve("36,166! 38,104 78,54 130,52 182,54 218,104 220,166!"), "#FFC42E", Edge, 16, 6);
                k.Pair("82,164! 76,112 86,76 98,58! 110,64 102,110 104,164!", "#FFD860", 8, 4, 2);
                k.Form(Curve("16,166! 70,154 128,150 186,154 240,166! 238,190 186,186 128,182 70,186 18,190"), "#FFC42E", Edge, 9, 4);
                k.Form(Box(98, 92, 60, 56, 14), Dusk, 9, 7, 3).Form(Oval(128, 120, 20), "#FFF6B8", 8, 5, 0).Gleam(121, 113, 7, 5);
            }
        ),
        (
            "206-training-gi",
            k =>
            {
                Cloth(k, "76,44! 14,106! 46,156! 90,128!", pair: true);
                Cloth(k, Twin("128,34! 92,34! 66,46! 72,120 56,228! 128,234!"));
                k.Form(Curve("176,34! 152,34! 92,132! 92,152! 112,152!"), Linen, 8, 0, 0).Form(Curve("80,34! 104,34! 174,140! 174,156! 146,156!"), "#E8E6FA", 8, 0, 0);
                k.Form(Curve("104,170! 78,224! 102,232! 128,182!"), Line, 8, 0, 0).Form(Curve("140,176! 158,232! 182,222! 158,170!"), "#4A4470", 8, 5, 3);
                k.Form(Curve("66,148! 128,156 190,148! 194,176! 128,184 62,176!"), "#4A4470", 9, 6, 3).Form(Box(110, 146, 36, 40, 10), "#5A5488", 9, 6, 3);
            }
        ),
        (
            "208-hunters-coat",
            k =>
            {
                const string tan = "#C08A50";
                const string dark = "#A06C3A";
                k.Pair("78,44! 36,66 16,150! 22,184! 54,184! 80,104!", tan).Pair("17,156! 58,160! 55,184! 20,184!", dark, 8, 4, 2);
                k.Form(Curve(Twin("128,56! 94,32! 66,48! 74,124 46,236! 128,240!")), tan, Edge, 14, 5, StrokeS("M128 90V244", 7) + FlatS("M128 90H220V250H128Z", Dark(tan), .35));
                k.Form(Curve("64,138! 128,146 192,138! 196,162! 128,170 60,162!"), Bark, 9, 5, 3).Form(Box(110, 138, 36, 36, 6), Gold, 8, 5, 3).Flat(Box(121, 149, 14, 14, 2), Bark);
                k.Pair("66,188! 104,190! 102,220! 62,218!", dark, 8, 5, 2).Pair("90,24! 60,46! 92,112! 128,92! 100,50!", dark, 9, 6, 3);
            }
        ),
        (
            "209-steel-light-armour",
            k =>
            {
                var rings = string.Concat(from row in Enumerable.Range(0, 13) from at in Enumerable.Range(0, 15) select $"M{10 + at * 18 + row % 2 * 9} {34 + row * 16}a9 9 0 0 0 18 0");
                void Mail(string points) => k.Form(Curve(points), "#B4C4DC", Edge, 12, 4, StrokeS(rings, 4, "#75829F"));
                Mail("78,40! 20,92! 42,142! 92,116!");
                Mail("178,40! 164,116! 214,142! 236,92!");
                Mail(Twin("128,44 98,34! 68,44! 74,120 58,216! 72,234! 90,218! 110,236! 128,220!"));
                k.Form(Curve("80,34! 104,32! 186,140! 184,174!"), "#A85A3C", 9, 6, 3)
                    .Form(Curve("62,150! 128,158 194,150! 198,180! 128,188 58,180!"), "#A85A3C", 9, 6, 3)
                    .Form(Box(108, 150, 40, 40, 8), Gold, 9, 6, 3)
                    .Flat(Oval(128, 170, 8), Bark);
            }
        ),
        (
            "211-dark-elf-armour",
            k =>
            {
                const string night = "#6A4FC0";
                const string leaf = "#3FBF8A";
                k.Form(Curve(Twin("128,160! 76,160! 44,236! 74,224! 96,246! 128,228!")), "#4A3A8E", Edge, 10, 4);
                k.Pair("108,166! 74,172 60,206! 78,236! 104,214 118,186!", leaf, 8, 7, 3).Form(Curve(Twin("128,166! 106,190 108,216 128,244!")), "#56D8A0", 8, 7, 3);
                k.Form(
                    Curve(Twin("128,66! 98,52! 88,28! 66,44! 70,100 58,130 74,170! 128,186!")),
                    night,
                    Edge,
                    14,
                    5,
                    StrokeS("M128 70V190M74 128Q100 148 126 134M182 128Q156 148 130 134", Fine, Dark(Dark(night)))
                );
                k.Pair("84,46! 60,22 20,12! 30,38 8,58! 24,76 10,116! 52,118 82,98", leaf, Edge, 10, 4)
                    .Stroke("M74 78Q54 46 36 32M182 78Q202 46 220 32M62 92Q42 80 28 78M194 92Q214 80 228 78", Fine, Dark(leaf));
                k.Form(Curve("64,152! 128,170 192,152! 190,174! 128,192 66,174!"), Steel, 8, 5, 0)
                    .Gem(128, 172, 19, "#B8F46A", 8, 4)
                    .Form(Curve(Twin("128,76! 104,54! 96,64! 110,92! 128,104!")), Steel, 8, 5, 0);
            }
        ),
        (
            "215-lab-coat",
            k =>
            {
                Cloth(k, "78,44! 38,64 16,148! 22,182! 54,182! 82,104!", pair: true);
                Cloth(k, Twin("128,60! 96,32! 66,46! 74,124 50,236! 128,240!"), StrokeS("M128 120V244", 7));
                k.Form(Curve(Twin("128,124! 100,30! 128,42!")), "#5CB8F0", 8, 6, 0).Form(Curve(Twin("128,62! 118,72! 122,112! 128,122!")), Coral, 6, 3, 0);
                k.Pair("98,26! 66,46! 88,96! 80,106! 128,130! 104,70!", "#E4E2F8", 8, 5, 0);
                k.Form(Box(150, 138, 9, 30, 3), Coral, 6, 0, 0).Form(Box(164, 136, 9, 30, 3), Green, 6, 0, 0).Form(Curve("142,156! 182,156! 180,194! 144,194!"), Linen, 8, 5, 0);
                k.Form(Curve("76,176 92,170 104,182 98,200 82,202 72,190"), "#9BE85A", 6, 4, 0)
                    .Flat(Oval(128 - 16, 214, 4), "#9BE85A")
                    .Flat(Oval(142, 150 - 26, 4), Line)
                    .Flat(Oval(142, 212, 4), Line);
            }
        ),
        (
            "216-goggles",
            k =>
            {
                k.Form(Curve("6,104! 44,84! 44,164! 8,150!"), "#A85A3C", Edge, 8, 3)
                    .Form(Curve("250,104! 212,84! 212,164! 248,150!"), "#A85A3C", Edge, 8, 3)
                    .Form(Box(108, 108, 40, 32, 6), Dusk, Edge, 7, 3);
                foreach (double x in new[] { 75.0, 181 })
                {
                    k.Form(Oval(x, 126, 58), Brass, Edge, 13, 6)
                        .Form(
                            Oval(x, 126, 39),
                            "#4CC8F0",
                            9,
                            0,
                            0,
                            FlatS(Oval(x - 5, 134, 32), "#8FEBFF") + StrokeS($"M{x - 34} 142L{x + 18} 84", 11, White, .8) + StrokeS($"M{x - 16} 154L{x + 36} 96", 5, White, .8)
                        );
                    foreach (double a in new[] { 45.0, 135, 225, 315 })
                        k.Flat(Oval(x + Math.Cos(a * Math.PI / 180) * 50, 126 + Math.Sin(a * Math.PI / 180) * 50, 4.5), Bark);
                }
            }
        ),
        (
            "217-silver-robe",
            k =>
            {
                Robe(k, "#B8CCF0", "#8FA4D8", Gold);
                k.Gem(128, 92, 17, "#5CC8FF", 8).Spark(52, 52, 20).Spark(212, 216, 16).Spark(92, 190, 12);
            }
        ),
        (
            "218-black-wizard-robe",
            k =>
            {
                Robe(k, "#5A4A8A", "#42346C", "#C87AFF");
                k.Form(Curve(Twin("128,10! 82,22 58,70 66,112! 128,132!")), "#5A4A8A", Edge, 10, 5).Form(Curve(Twin("128,38! 98,48 86,80 94,108! 128,118!")), "#241640", 9, 0, 0);
                k.Flat(Curve("100,78! 120,86! 116,96 104,92"), "#E8A8FF").Flat(Curve("156,78! 136,86! 140,96 152,92"), "#E8A8FF").Gem(128, 130, 15, "#E85AF0", 8, 4);
            }
        ),
        (
            "219-star-suit",
            k =>
            {
                Cloth(k, "78,112! 34,126 14,182! 22,214! 56,216! 86,170!", pair: true);
                k.Pair("15,186! 60,196! 56,218! 20,216!", Fire, 8, 5, 3);
                Cloth(k, Twin("128,106! 82,106! 66,124! 72,190 66,238! 128,242!"));
                k.Form(Box(92, 148, 72, 56, 12), "#5F74D6", 9, 8, 4)
                    .Form(Star(128, 176, 22, 5, .5), "#FFE27A", 7, 0, 0)
                    .Form(Curve("66,216! 128,222 190,216! 191,238! 128,242 65,238!"), Fire, 8, 5, 3);
                k.Form(Box(76, 104, 104, 26, 12), Gold, 9, 7, 3).Form(Oval(128, 66, 58, 55), Linen, Edge, 12, 0);
                k.Form(Curve(Twin("128,30 96,34 80,66 92,96 128,102")), "#4A3AA8", 9, 0, 0, FlatS(Oval(138, 84, 36, 24), "#8A5AE8") + FlatS(Oval(154, 82, 4), White) + FlatS(Oval(140, 60, 3), White))
                    .Gleam(102, 54, 14, 7, -50);
            }
        ),
    ];

    /// <summary>Draws white cloth. Its shade is violet, because grey would look dirty.</summary>
    static void Cloth(Ink k, string points, string inside = "", bool pair = false)
    {
        if (pair)
            k.Pair(points, Linen, Edge, 9, 0);
        else
            k.Form(Curve(points), Linen, Edge, 12, 0, inside + StrokeS("M84 150Q88 190 78 220M176 140Q172 190 182 220", Fine, LinenShade));
    }

    static void Cuirass(Ink k, string plate, string trim, string gem, string shoulder)
    {
        k.Form(Curve(Twin("128,176! 72,168! 56,216! 92,232! 128,238!")), plate, Edge, 10, 4, StrokeS("M50 196L128 214L206 196", 7, Dark(Dark(plate))) + StrokeS("M128 176V240", Fine, Dark(plate)));
        k.Form(
            Curve(Twin("128,62 100,54! 78,38! 62,60! 70,100 54,128 68,172! 128,188!")),
            plate,
            Edge,
            16,
            6,
            StrokeS("M84 120Q104 142 126 128M172 120Q152 142 130 128M128 66V190", Fine, Dark(Dark(plate)))
        );
        k.Form(Curve("64,160! 128,176 192,160! 194,182! 128,198 62,182!"), trim, 9, 6, 3);
        k.Pair(shoulder, plate, Edge, 10, 5).Stroke("M18 104Q48 106 74 92M238 104Q208 106 182 92", 15).Stroke("M18 104Q48 106 74 92M238 104Q208 106 182 92", 6, trim);
        k.Form(Curve(Twin("128,66 96,50! 90,32! 128,42")), trim, 9, 6, 3).Gem(128, 104, 20, gem, 8);
    }

    static void Robe(Ink k, string c, string inner, string trim)
    {
        k.Pair("84,52! 44,72 10,158! 22,190! 66,186! 94,116!", c, Edge, 11, 4).Pair("12,160! 68,162! 66,188! 22,192!", trim, 8, 4, 2);
        k.Form(
            Curve(Twin("128,44 96,32! 72,50! 84,120 42,238! 128,246!")),
            c,
            Edge,
            14,
            5,
            FlatS(Curve(Twin("128,100! 112,160 96,252! 128,252!")), inner) + StrokeS("M112 60Q122 140 94 250M144 60Q134 140 162 250", 9, trim) + StrokeS("M30 232Q128 252 226 232", 13, trim)
        );
        k.Form(Curve(Twin("128,100! 88,62! 90,28! 106,26! 128,66!")), trim, 9, 6, 3);
    }
}

using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Tolvane.QV.Drawing;

/// <summary>
/// The moving parts of a picture, such as flags and lamps. Each is saved as a separate picture, with its
/// position in a list.
/// </summary>
public sealed partial class Stage
{
    sealed record PartMotion(string Picture, string How, Matrix3x2 Place, string Colour = "");

    /// <summary>
    /// The range of radii of halos that count as lamps or fires. Smaller ones are specks and larger ones are the sky.
    /// </summary>
    const double SmallestLamp = 40,
        LargestLamp = 150;

    /// <summary>Half the size of the common lamp picture.</summary>
    const double Glow = 64;

    /// <summary>The moving parts, by the path of the picture that they belong to.</summary>
    static readonly Dictionary<string, List<PartMotion>> Stirring = [];

    /// <summary>The drawings of the moving parts, by name.</summary>
    static readonly SortedDictionary<string, (int Reach, string Svg)> Drawn = new(StringComparer.Ordinal);

    readonly Dictionary<string, List<PartMotion>> parts = [];
    List<PartMotion> stirs = [];
    Matrix3x2 here = Matrix3x2.Identity;

    static Matrix3x2 Matrix(double x, double y, double s, bool flip, double turn) =>
        Matrix3x2.CreateScale((float)(flip ? -s : s), (float)s) * Matrix3x2.CreateRotation((float)(turn * Math.PI / 180)) * Matrix3x2.CreateTranslation((float)x, (float)y);

    /// <summary>
    /// Adds a part that the game moves around 0,0. It is saved separately and shown above the picture, so nothing may
    /// be in front of it. Parts with the same name look the same.
    /// </summary>
    /// <param name="how">The kind of movement: Turns, Waves, Bobs or Drifts.</param>
    /// <param name="reach">The radius of the drawing around 0,0.</param>
    public Stage Moving(string name, string how, int reach, Action draw)
    {
        int from = svg.Length;
        draw();
        Drawn.TryAdd(name, (reach, svg.ToString(from, svg.Length - from)));
        svg.Length = from;
        stirs.Add(new(name, how, here));
        return this;
    }

    /// <summary>Adds a cloud that the game moves sideways. No tower may be in front of it.</summary>
    public Stage Adrift(double x, double y, double s, string c, string shade) =>
        At(x, y, s, () => Moving($"cloud-{c[1..]}-{shade[1..]}".ToLowerInvariant(), "Drifts", 130, () => Cloud(0, 36, 1, c, shade)));

    Stage Lamp(double x, double y, double r, string c)
    {
        if (r is >= SmallestLamp and <= LargestLamp)
            stirs.Add(new("", "Flickers", Matrix(x, y, r * 1.2 / Glow, false, 0) * here, c));
        return this;
    }

    /// <summary>Saves the moving parts of all pictures in a folder, and the list of their positions.</summary>
    public static void SaveStirring(string folder)
    {
        var family = Path.GetFileName(Path.GetDirectoryName(folder));
        var mine = Stirring.Where(s => s.Key.StartsWith(folder, StringComparison.Ordinal)).ToArray();
        foreach (string name in mine.SelectMany(s => s.Value).Select(s => s.Picture).Where(Drawn.ContainsKey).Distinct())
        {
            var (reach, body) = Drawn[name];
            new Stage("m", "", 1, 2 * reach, 2 * reach).Raw($"<g transform=\"translate({reach} {reach})\">{body}</g>").Save($"{folder}parts/{name}.svg");
        }
        string Line(PartMotion s)
        {
            string picture = s.Picture == "" ? "scene/air/glow" : $"{family}/parts/{s.Picture}";
            string colour = s.Colour == "" ? "" : $", \"Color\": \"{s.Colour}\"";
            var place = new[] { s.Place.M11, s.Place.M12, s.Place.M21, s.Place.M22, s.Place.M31, s.Place.M32 }.Select(v => Math.Round(v, 3).ToString(CultureInfo.InvariantCulture));
            return $"    {{ \"Picture\": \"{picture}\", \"Stir\": \"{s.How}\", \"Place\": [{string.Join(", ", place)}]{colour} }}";
        }
        string list = folder + "life.json";
        using var stored = JsonDocument.Parse(File.Exists(list) ? File.ReadAllText(list) : "{}", new() { AllowTrailingCommas = true });
        var entries = new List<string>();
        foreach (var (path, motions) in mine)
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (!PictureFile.IsReplaced(path))
                entries.Add($"  \"{name}\": [\n{string.Join(",\n", motions.Select(Line))}\n  ]");
            // If somebody has replaced the picture, keep the stored entry, which they may have changed or deleted.
            else if (stored.RootElement.TryGetProperty(name, out var own))
                entries.Add($"  \"{name}\": {own.GetRawText()}");
        }
        File.WriteAllText(list, "{\n" + string.Join(",\n", entries) + "\n}\n");
        // Start each folder with an empty list, regardless of which folders were drawn before.
        Drawn.Clear();
    }
}

using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>The settings with which a character plays the clips of its rig.</summary>
/// <param name="Rig">The name of the rig's file, without its extension.</param>
/// <param name="Stride">The factor for how far the legs move in loops.</param>
/// <param name="Weight">The factor for how far the hip, body and head move in loops.</param>
/// <param name="Speed">The factor for the speed of all clips.</param>
public sealed record RigProfile(string Rig, float Stride = 1, float Weight = 1, float Speed = 1)
{
    /// <summary>
    /// The point of the drawing from which the shots of the character start, or null if none is defined.
    /// </summary>
    public SlotPoint? Muzzle { get; init; }

    /// <summary>
    /// Returns the factor for how far a slot moves and turns in clips that loop, such as walking. This is
    /// <see cref="Stride"/> for the legs, <see cref="Weight"/> for the hip, body and head, and 1 for other slots.
    /// </summary>
    /// <remarks>
    /// The factor doesn't apply to other clips, such as a fall, because they must end at the same place for all
    /// characters.
    /// </remarks>
    internal float GetMotionFactor(string slotName) =>
        slotName is "Hip" or "Body" or "Head" ? Weight
        : slotName.Contains("Leg", StringComparison.Ordinal) || slotName.Contains("Shoe", StringComparison.Ordinal)
            ? Stride
        : 1;
}

/// <summary>A point that moves with a slot, such as the muzzle of a gun.</summary>
/// <param name="Position">The position on the page of the drawing.</param>
public sealed record SlotPoint(string Slot, Vector2 Position);

/// <summary>The rigs in content/art/rigs and the characters that use them.</summary>
public static class RigLibrary
{
    static readonly Dictionary<string, Rig> rigs = [];
    static Dictionary<string, RigProfile>? profiles;

    static string Folder => Path.Combine(Device.ContentFolder, "art", "rigs");

    /// <summary>
    /// The animation settings of all characters, by the file name of their drawing without its extension, such as
    /// "01-shambler".
    /// </summary>
    public static IReadOnlyDictionary<string, RigProfile> Profiles => profiles ??= Load();

    /// <summary>
    /// Returns the animation settings of the character with the given drawing, or null for objects without animation
    /// clips.
    /// </summary>
    /// <param name="drawingKey">The key of the drawing, such as "enemies/01-shambler".</param>
    public static RigProfile? FindProfile(string drawingKey) =>
        Profiles.GetValueOrDefault(Path.GetFileName(drawingKey));

    /// <summary>
    /// Returns the rig that contains the animation clips of a character. If <paramref name="profile"/> is null or the
    /// file can't be read, returns <see cref="Rig.None"/>, which has no clips.
    /// </summary>
    public static Rig GetRig(RigProfile? profile)
    {
        if (profile is null)
            return Platform.Rig.None;
        if (!rigs.TryGetValue(profile.Rig, out var rig))
            rigs[profile.Rig] = rig = Read(profile.Rig + ".json", static text => new Rig(text)) ?? Platform.Rig.None;
        return rig;
    }

    /// <summary>
    /// Checks the animation clips of all characters and logs an error for each one that can't be read.
    /// </summary>
    public static void Validate()
    {
        foreach (var profile in Profiles.Values.DistinctBy(static r => r.Rig))
        foreach (var clip in GetRig(profile).Clips.Values)
            try
            {
                clip.CalculatePoses();
            }
            catch (Exception e)
            {
                Log.Error($"Cannot read the clip '{clip.Name}' in art/rigs/{profile.Rig}.json: {e.Message}");
            }
    }

    internal static void ClearCache()
    {
        rigs.Clear();
        profiles = null;
    }

    static Dictionary<string, RigProfile> Load() =>
        Read(
            "characters.json",
            static text =>
                Json.Read<JsonElement>(text)
                    .EnumerateObject()
                    .ToDictionary(static p => p.Name, static p => ReadProfile(p.Value))
        ) ?? [];

    static RigProfile ReadProfile(JsonElement json)
    {
        float GetFactor(string name) => json.TryGetProperty(name, out var value) ? value.GetSingle() : 1;
        return new(json.GetProperty("rig").GetString()!, GetFactor("stride"), GetFactor("weight"), GetFactor("speed"))
        {
            Muzzle = json.TryGetProperty("muzzle", out var muzzle)
                ? new(muzzle[0].GetString()!, new(muzzle[1].GetSingle(), muzzle[2].GetSingle()))
                : null,
        };
    }

    static T? Read<T>(string fileName, Func<string, T> parse)
        where T : class
    {
        try
        {
            return parse(File.ReadAllText(Path.Combine(Folder, fileName)));
        }
        catch (Exception e)
            when (e
                    is IOException
                        or InvalidDataException
                        or FormatException
                        or InvalidOperationException
                        or KeyNotFoundException
            )
        {
            Log.Error($"Cannot read art/rigs/{fileName}: {e.Message}");
            return null;
        }
    }
}

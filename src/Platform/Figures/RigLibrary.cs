using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>How a character differs from the others that share its clips, and where its shots begin.</summary>
public sealed record RigProfile(string Rig, float Stride = 1, float Weight = 1, float Speed = 1)
{
    public SlotPoint? Muzzle { get; init; }

    /// <summary>How much more or less a slot moves in loops. A fall has to end on the ground for everybody.</summary>
    internal float GetMotionFactor(string slot) =>
        slot is "Hip" or "Body" or "Head" ? Weight
        : slot.Contains("Leg", StringComparison.Ordinal) || slot.Contains("Shoe", StringComparison.Ordinal) ? Stride
        : 1;
}

/// <summary>A place on a slot, where it was drawn on the page: the muzzle of a gun, the hand that lets go of a stone.</summary>
public sealed record SlotPoint(string Slot, Vector2 Position);

/// <summary>Who plays which rig: content/art/rigs.</summary>
public static class RigLibrary
{
    static readonly Dictionary<string, Rig> rigs = [];
    static Dictionary<string, RigProfile>? profiles;

    static string Folder => Path.Combine(Device.ContentFolder, "art", "rigs");
    public static IReadOnlyDictionary<string, RigProfile> Profiles => profiles ??= Load();

    /// <summary>The role by the name of the character's file; things without one have no clips.</summary>
    public static RigProfile? FindProfile(string key) => Profiles.GetValueOrDefault(Path.GetFileName(key));

    public static Rig GetRig(RigProfile? role)
    {
        if (role is null)
            return Platform.Rig.None;
        if (!rigs.TryGetValue(role.Rig, out var rig))
            rigs[role.Rig] = rig = Read(role.Rig + ".json", static text => new Rig(text)) ?? Platform.Rig.None;
        return rig;
    }

    /// <summary>Reads everything, so that all mistakes are reported at once.</summary>
    public static void Validate()
    {
        foreach (var role in Profiles.Values.DistinctBy(static r => r.Rig))
        foreach (var clip in GetRig(role).Clips.Values)
            try
            {
                clip.Bake();
            }
            catch (Exception e)
            {
                Log.Error($"art/rigs/{role.Rig}.json, clip '{clip.Name}': {e.Message}");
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
                JsonDocument
                    .Parse(text)
                    .RootElement.EnumerateObject()
                    .ToDictionary(static p => p.Name, static p => ReadProfile(p.Value))
        ) ?? [];

    static RigProfile ReadProfile(JsonElement json)
    {
        float Factor(string name) => json.TryGetProperty(name, out var value) ? value.GetSingle() : 1;
        return new(json.GetProperty("rig").GetString()!, Factor("stride"), Factor("weight"), Factor("speed"))
        {
            Muzzle = json.TryGetProperty("muzzle", out var spot)
                ? new(spot[0].GetString()!, new(spot[1].GetSingle(), spot[2].GetSingle()))
                : null,
        };
    }

    static T? Read<T>(string file, Func<string, T> parse)
        where T : class
    {
        try
        {
            return parse(File.ReadAllText(Path.Combine(Folder, file)));
        }
        catch (Exception e)
            when (e
                    is IOException
                        or JsonException
                        or FormatException
                        or InvalidOperationException
                        or KeyNotFoundException
            )
        {
            Log.Error($"art/rigs/{file}: {e.Message}");
            return null;
        }
    }
}

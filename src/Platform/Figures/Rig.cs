using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>A set of animation clips for characters with the same slots, read from a JSON file.</summary>
public sealed class Rig
{
    /// <summary>The rig of objects that have no clips.</summary>
    public static readonly Rig None = new();
    readonly Dictionary<string, AnimationClip> clips = [];
    readonly Dictionary<string, int> slotIndexes = [];

    Rig() { }

    public Rig(string json)
    {
        var root = Json.Read<JsonElement>(json);
        foreach (var clip in root.GetProperty("clips").EnumerateObject())
            clips[clip.Name] = new(this, clip.Name, clip.Value);
        if (root.TryGetProperty("hold", out var hold))
            HandGrips = [.. hold.EnumerateObject().Select(h => (h.Name, h.Value.GetString()!))];
        foreach (var slot in clips.Values.SelectMany(c => c.SlotNames))
            slotIndexes.TryAdd(slot, slotIndexes.Count);
    }

    public IReadOnlyDictionary<string, AnimationClip> Clips => clips;

    /// <summary>
    /// The names of all slots that are moved by at least one clip. A slot is a movable part of a drawing, such as an
    /// arm.
    /// </summary>
    public IReadOnlyCollection<string> SlotNames => slotIndexes.Keys;

    /// <summary>
    /// The names of the hands that hold on to another slot while the character moves, each with the name of the slot
    /// that it holds. An example is the second hand on a long gun.
    /// </summary>
    public IReadOnlyList<(string Hand, string HeldSlot)> HandGrips { get; } = [];

    /// <summary>
    /// Returns the index at which the clips store the poses of a slot, such as "Head", or -1 if no clip moves the slot.
    /// </summary>
    internal int IndexOf(string slotName) => slotIndexes.GetValueOrDefault(slotName, -1);
}

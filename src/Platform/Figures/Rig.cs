using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>A file of clips, shared by all characters with the same slots.</summary>
public sealed class Rig
{
    public static readonly Rig None = new();
    readonly Dictionary<string, AnimationClip> clips = [];
    readonly Dictionary<string, int> slotIndexes = [];

    Rig() { }

    public Rig(string json)
    {
        var root = JsonDocument.Parse(json).RootElement;
        foreach (var clip in root.GetProperty("clips").EnumerateObject())
            clips[clip.Name] = new(this, clip.Name, clip.Value);
        if (root.TryGetProperty("hold", out var hold))
            HandGrips = [.. hold.EnumerateObject().Select(h => (h.Name, h.Value.GetString()!))];
        foreach (var slot in clips.Values.SelectMany(c => c.SlotNames))
            slotIndexes.TryAdd(slot, slotIndexes.Count);
    }

    public IReadOnlyDictionary<string, AnimationClip> Clips => clips;

    /// <summary>Every slot that any clip moves.</summary>
    public IReadOnlyCollection<string> SlotNames => slotIndexes.Keys;

    /// <summary>Hands that stay on a thing carried by the other hand.</summary>
    public IReadOnlyList<(string Hand, string Thing)> HandGrips { get; } = [];

    internal int IndexOf(string slot) => slotIndexes.GetValueOrDefault(slot, -1);
}

namespace Tolvane.QV.Platform;

/// <summary>A group of recordings of the same thing, and how often it may be heard.</summary>
sealed class Cue(string name, CueRow row)
{
    static Dictionary<string, Cue>? table;
    readonly List<Sound> sounds = [];
    Clip[]? clips;
    int last = -1;

    public string Name => name;
    public float Volume => row.volume;
    public float Gap => row.gap;
    /// <summary>The music steps back for it.</summary>
    public bool IsFanfare => row.fanfare;
    public double LastStart { get; set; } = double.NegativeInfinity;

    public static Cue? Find(string name) => (table ??= Load()).GetValueOrDefault(name);
    public static IEnumerable<Cue> All => (table ??= Load()).Values;

    public Clip[] Clips => clips ??= [.. row.files.Select(static file => Clip.Get("cues/" + Path.GetFileNameWithoutExtension(file)))];
    /// <summary>Any recording but the last one again.</summary>
    public Clip Draw()
    {
        var count = row.files.Length;
        last = count == 1 ? 0 : last < 0 ? Chance.ForShow.Range(0, count) : (last + Chance.ForShow.Range(1, count)) % count;
        return Clips[last];
    }
    /// <summary>None while it is heard as often at once as it may.</summary>
    public Sound? FreeSound()
    {
        foreach (var sound in sounds) if (!sound.Playing) return sound;
        if (sounds.Count >= row.max) return null;
        sounds.Add(new(this));
        return sounds[^1];
    }
    public float DrawPitch() => Chance.ForShow.Range(row.pitch[0], row.pitch[1]);

    internal static void Forget() => table = null;
    internal static void Reset()
    {
        // The folder may be another one next time.
        if (table is null or { Count: 0 }) { table = null; return; }
        foreach (var cue in table.Values) (cue.last, cue.LastStart) = (-1, double.NegativeInfinity);
    }

    static Dictionary<string, Cue> Load()
    {
        var path = Path.Combine(Clip.Folder, "cues", "cues.json");
        try { return Json.Read<Dictionary<string, CueRow>>(File.ReadAllText(path), path).ToDictionary(row => row.Key, row => new Cue(row.Key, row.Value)); }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"no sounds: {e.Message}");
            return [];
        }
    }
}

/// <summary>A cue as cues.json writes it.</summary>
sealed record CueRow(string[] files, float volume, float[] pitch, int max, float gap, bool fanfare = false);

namespace Tolvane.QV.Platform;

/// <summary>A group of recordings of the same thing, and how often it may be heard.</summary>
sealed class Cue(string name, CueRow row)
{
    /// <summary>Seconds; what comes more seldom than that can't rattle.</summary>
    const float Seldom = 0.5f;

    static Dictionary<string, Cue>? table;
    readonly List<Sound> sounds = [];
    Clip[]? clips;
    int last = -1;
    double next = double.NegativeInfinity;

    public string Name => name;
    public float Volume => row.volume;
    /// <summary>The music steps back for it.</summary>
    public bool IsFanfare => row.fanfare;
    /// <summary>Long enough after its last start.</summary>
    public bool IsDue => Time.Real >= next;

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
    /// <summary>Shots of a crowd would rattle with the same gap between all of them.</summary>
    public void Rest() => next = Time.Real + row.gap * (row.gap < Seldom ? Chance.ForShow.Range(0.8f, 2f) : 1);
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
        foreach (var cue in table.Values) (cue.last, cue.next) = (-1, double.NegativeInfinity);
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

namespace Tolvane.QV.Platform;

/// <summary>A group of recordings of the same thing, and how often it may be heard.</summary>
sealed class Cue(string name, CueRow row)
{
    /// <summary>Seconds; what comes more seldom than that can't rattle.</summary>
    const float ExactGapSeconds = 0.5f;

    static Dictionary<string, Cue>? table;
    readonly List<Sound> sounds = [];
    SoundClip[]? clips;
    int last = -1;
    double started;
    double readyTime = double.NegativeInfinity;

    /// <summary>Nobody has asked for it since it started.</summary>
    bool isAlone;

    public string Name => name;
    public float Volume => row.volume;

    /// <summary>The music steps back for it.</summary>
    public bool IsFanfare => row.fanfare;

    /// <summary>Whether its last start is long enough ago. Who asks too early is one of a crowd: its shots get unequal gaps, or they would rattle.</summary>
    public bool IsReady()
    {
        if (Time.RealNow >= readyTime)
            return true;
        if (isAlone && !row.renews && row.gap < ExactGapSeconds)
            readyTime = started + row.gap * GameRandom.Cosmetic.Range(0.8f, 2f);
        isAlone = false;
        return false;
    }

    public static Cue? Find(string name) => (table ??= Load()).GetValueOrDefault(name);

    public static IEnumerable<Cue> All => (table ??= Load()).Values;

    public SoundClip[] Clips =>
        clips ??= [.. row.files.Select(static file => SoundClip.Get("cues/" + Path.GetFileNameWithoutExtension(file)))];

    /// <summary>Any recording but the last one again.</summary>
    public SoundClip Draw()
    {
        var count = row.files.Length;
        last =
            count == 1 ? 0
            : last < 0 ? GameRandom.Cosmetic.Range(0, count)
            : (last + GameRandom.Cosmetic.Range(1, count)) % count;
        return Clips[last];
    }

    public void StartCooldown()
    {
        started = Time.RealNow;
        readyTime = Time.RealNow + row.gap;
        isAlone = true;
    }

    /// <summary>A sound for the next start. When as many play as may, it is the oldest of them, or none.</summary>
    public Sound? FindFreeSound()
    {
        foreach (var sound in sounds)
            if (!sound.IsPlaying)
                return sound;
        if (sounds.Count >= row.max)
            return row.renews ? sounds.MaxBy(static sound => sound.PositionSeconds) : null;
        sounds.Add(new(this));
        return sounds[^1];
    }

    public float PickPitch() => GameRandom.Cosmetic.Range(row.pitch[0], row.pitch[1]);

    internal static void ClearCache() => table = null;

    internal static void Reset()
    {
        // The folder may be another one next time.
        if (table is null or { Count: 0 })
        {
            table = null;
            return;
        }
        foreach (var cue in table.Values)
        {
            cue.last = -1;
            cue.readyTime = double.NegativeInfinity;
        }
    }

    static Dictionary<string, Cue> Load()
    {
        var path = Path.Combine(SoundClip.Folder, "cues", "cues.json");
        try
        {
            return Json.Read<Dictionary<string, CueRow>>(File.ReadAllText(path), path)
                .ToDictionary(row => row.Key, row => new Cue(row.Key, row.Value));
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"no sounds: {e.Message}");
            return [];
        }
    }
}

/// <summary>A cue as cues.json writes it.</summary>
sealed record CueRow(
    string[] files,
    float volume,
    float[] pitch,
    int max,
    float gap,
    bool fanfare = false,
    bool renews = false
);

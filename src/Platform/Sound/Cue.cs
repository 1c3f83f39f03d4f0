namespace Tolvane.QV.Platform;

/// <summary>A sound effect with one or more clips, and the rules for how often it can be played.</summary>
sealed class Cue(string name, CueRow row)
{
    /// <summary>
    /// The gap in seconds above which sounds can follow each other regularly. With shorter gaps, they would rattle.
    /// </summary>
    const float ExactGapSeconds = 0.5f;

    static Dictionary<string, Cue>? table;
    readonly List<Sound> sounds = [];
    SoundClip[]? clips;
    int lastClipIndex = -1;
    double startTime;
    double readyTime = double.NegativeInfinity;

    /// <summary>Whether the cue hasn't been requested again since it was last played.</summary>
    bool wasRequestedOnce;

    public string Name => name;
    public float Volume => row.volume;

    /// <summary>Whether the music becomes quieter while this sound effect is played.</summary>
    public bool LowersMusic => row.fanfare;

    /// <summary>
    /// Returns whether enough time has passed to play the sound effect again. Call this only if you want to play it
    /// now, because a call that is too early can change the remaining time.
    /// </summary>
    public bool IsReady()
    {
        if (Time.RealSeconds >= readyTime)
            return true;
        if (wasRequestedOnce && !row.renews && row.gap < ExactGapSeconds)
            readyTime = startTime + row.gap * GameRandom.Cosmetic.Range(0.8f, 2f);
        wasRequestedOnce = false;
        return false;
    }

    /// <summary>
    /// Returns the sound effect with the given name in cues.json, such as "button_click", or null if it doesn't exist.
    /// </summary>
    public static Cue? Find(string cueName) => (table ??= Load()).GetValueOrDefault(cueName);

    SoundClip[] Clips =>
        clips ??= [.. row.files.Select(static file => SoundClip.Get("cues/" + Path.GetFileNameWithoutExtension(file)))];

    /// <summary>
    /// Returns one of the clips of this sound effect at random. If there are several, never returns the same clip twice
    /// in a row.
    /// </summary>
    public SoundClip PickClip()
    {
        var count = row.files.Length;
        lastClipIndex =
            count == 1 ? 0
            : lastClipIndex < 0 ? GameRandom.Cosmetic.Range(0, count)
            : (lastClipIndex + GameRandom.Cosmetic.Range(1, count)) % count;
        return Clips[lastClipIndex];
    }

    /// <summary>
    /// Starts the minimum time that must pass before this sound effect can be played again. Call this each time you
    /// play it.
    /// </summary>
    public void StartCooldown()
    {
        startTime = Time.RealSeconds;
        readyTime = Time.RealSeconds + row.gap;
        wasRequestedOnce = true;
    }

    /// <summary>
    /// Returns a sound with which this sound effect can be played, but doesn't start it. If the maximum number is
    /// already playing, returns the oldest sound if it may be restarted, and null if not.
    /// </summary>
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
        // Read the table again if it is missing or empty, because the content folder may have changed.
        if (table is null or { Count: 0 })
        {
            table = null;
            return;
        }
        foreach (var cue in table.Values)
        {
            cue.lastClipIndex = -1;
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
            Log.Error($"Cannot read the list of sound effects, so none are played: {e.Message}");
            return [];
        }
    }
}

/// <summary>An entry of cues.json.</summary>
/// <param name="files">The file names of the clips.</param>
/// <param name="pitch">The lowest and the highest pitch, between which each sound is varied.</param>
/// <param name="max">The maximum number of sounds at the same time.</param>
/// <param name="gap">The minimum time in seconds between two sounds.</param>
/// <param name="fanfare">Whether the music becomes quieter while the cue is played.</param>
/// <param name="renews">Whether the oldest sound restarts if the maximum number is reached.</param>
sealed record CueRow(
    string[] files,
    float volume,
    float[] pitch,
    int max,
    float gap,
    bool fanfare = false,
    bool renews = false
);

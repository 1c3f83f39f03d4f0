namespace Tolvane.QV.Platform;

/// <summary>
/// Plays sound effects, which are called cues and defined in cues.json. Without a sound device, the sounds run
/// silently, so that the game behaves in the same way.
/// </summary>
public static class Audio
{
    /// <summary>
    /// The maximum number of names in <see cref="RequestedCues"/>. Without this limit, they would fill the memory of
    /// computers without a sound device while the game stays open.
    /// </summary>
    const int MaxRequestedCues = 10_000;

    static readonly List<Sound> activeSounds = [];

    /// <summary>The sounds that are playing or fading out.</summary>
    internal static IReadOnlyList<Sound> ActiveSounds => activeSounds;

    /// <summary>Whether sound effects are played.</summary>
    public static bool IsSoundOn { get; set; } = true;

    /// <summary>Whether music is audible. If not, it continues silently.</summary>
    public static bool IsMusicOn { get; set; } = true;

    /// <summary>The volume of all sound effects and music, from 0 to 1.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>
    /// The factor for the amplitude of all sounds. It is the square of <see cref="Volume"/>, so that half the volume
    /// also sounds half as loud.
    /// </summary>
    internal static float Gain => Volume * Volume;

    /// <summary>
    /// The names of the first sound effects that the game has requested, as a record for tests. Nothing is added while a
    /// sound device is open.
    /// </summary>
    public static List<string> RequestedCues { get; } = [];

    /// <summary>
    /// Plays the sound effect with the given name. Returns null if it isn't played, for example because sounds are off
    /// or it was played too recently.
    /// </summary>
    /// <param name="source">The node from whose direction the sound comes, or null for the centre.</param>
    /// <returns>The sound, or null. Don't keep it after it has ended, because it is reused.</returns>
    public static Sound? Play(string cueName, float volume = 1, Node? source = null) =>
        Start(cueName, volume, source is null ? 0 : GetPan(source.PointToScreen(default)));

    /// <summary>
    /// Plays the sound effect with the given name from the direction of a position in the game world.
    /// <paramref name="volume"/> is a factor for its normal volume. Returns null if it isn't played, for example
    /// because sounds are off.
    /// </summary>
    public static Sound? PlayAt(string cueName, Vector2 worldPosition, float volume = 1) =>
        Start(
            cueName,
            volume,
            Camera.Main is { } camera ? GetPan(Vector2.Transform(worldPosition, camera.ScreenTransform)) : 0
        );

    /// <summary>Stops all sounds that currently play the sound effect with the given name.</summary>
    public static void StopAll(string cueName)
    {
        foreach (var sound in activeSounds)
            if (sound.Cue?.Name == cueName)
                sound.Stop();
    }

    static Sound? Start(string cueName, float volume, float pan)
    {
        if (!IsSoundOn)
            return null;
        if (!SoundDevice.IsOpen && RequestedCues.Count < MaxRequestedCues)
            RequestedCues.Add(cueName);
        if (Cue.Find(cueName) is not { } cue)
        {
            Log.ErrorOnce($"Cannot play the unknown sound cue '{cueName}'");
            return null;
        }
        if (!cue.IsReady() || cue.FindFreeSound() is not { } sound)
            return null;
        cue.StartCooldown();
        sound.Volume = cue.Volume * volume;
        sound.Pitch = cue.PickPitch();
        sound.Pan = pan;
        sound.Play();
        return sound;
    }

    /// <summary>
    /// Returns the <see cref="Sound.Pan"/> for a position in window pixels, from -0.6 at the left edge to 0.6 at the
    /// right edge. A sound can always be heard on both sides.
    /// </summary>
    static float GetPan(Vector2 windowPosition) =>
        Math.Clamp(windowPosition.X / Screen.SizeInPixels.X * 2 - 1, -1, 1) * 0.6f;

    internal static void Register(Sound sound)
    {
        if (!activeSounds.Contains(sound))
            activeSounds.Add(sound);
    }

    internal static void Advance()
    {
        if (SoundDevice.IsOpen && SoundOutputRecovery.TryRecover())
            foreach (var sound in activeSounds)
                sound.ResetVoice();
        Mixer.Advance(activeSounds);
        for (var i = activeSounds.Count - 1; i >= 0; i--)
            if (!activeSounds[i].Advance())
                activeSounds.RemoveAt(i);
    }

    internal static void Reset()
    {
        foreach (var sound in activeSounds)
            sound.StopAtOnce();
        activeSounds.Clear();
        RequestedCues.Clear();
        Cue.Reset();
        Mixer.Reset();
        IsSoundOn = true;
        IsMusicOn = true;
        Volume = 1;
    }
}

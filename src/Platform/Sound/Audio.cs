namespace Tolvane.QV.Platform;

/// <summary>
/// Plays sound effects, which are called cues and defined in cues.json. Without a sound device, the sounds run
/// silently, so that the game behaves in the same way.
/// </summary>
public static class Audio
{
    static readonly List<Sound> activeSounds = [];

    /// <summary>Whether sound effects are played.</summary>
    public static bool IsSoundOn { get; set; } = true;

    /// <summary>Whether music can be heard.</summary>
    public static bool IsMusicOn { get; set; } = true;

    /// <summary>The volume of all sounds and music, from 0 to 1.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>
    /// The factor for the amplitude of all sounds. It is the square of the volume, so that half the volume also sounds
    /// half as loud.
    /// </summary>
    internal static float Gain => Volume * Volume;

    /// <summary>
    /// The names of all cues that were requested since the last reset. Only recorded for tests, while no sound device
    /// is open.
    /// </summary>
    public static List<string> PlayedCues { get; } = [];

    /// <summary>Plays a cue.</summary>
    /// <param name="source">The node from whose direction the sound comes, or null for the centre.</param>
    /// <returns>
    /// The sound, or null if it isn't played, for example because sounds are off or the cue was played too recently.
    /// Don't keep it after it has ended, because it is reused.
    /// </returns>
    public static Sound? Play(string cue, float volume = 1, Node? source = null) =>
        Start(cue, volume, source is null ? 0 : GetPan(source.PointToScreen(default)));

    /// <summary>Plays a cue that comes from a position in the game world.</summary>
    public static Sound? PlayAt(string cue, Vector2 position, float volume = 1) =>
        Start(cue, volume, Camera.Main is { } camera ? GetPan(Vector2.Transform(position, camera.ScreenTransform)) : 0);

    /// <summary>Stops all sounds of a cue.</summary>
    public static void StopAll(string cue)
    {
        foreach (var sound in activeSounds)
            if (sound.Cue?.Name == cue)
                sound.Stop();
    }

    static Sound? Start(string name, float volume, float pan)
    {
        if (!IsSoundOn)
            return null;
        if (!SoundDevice.IsOpen)
            PlayedCues.Add(name);
        if (Cue.Find(name) is not { } cue)
        {
            Log.ErrorOnce($"Cannot play the unknown sound cue '{name}'");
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
    /// Returns the <see cref="Sound.Pan"/> for a position in the window, from -0.6 to 0.6. Even at the edges, a sound
    /// can be heard on both sides.
    /// </summary>
    static float GetPan(Vector2 pixel) => Math.Clamp(pixel.X / Screen.SizeInPixels.X * 2 - 1, -1, 1) * 0.6f;

    internal static void Register(Sound sound)
    {
        if (!activeSounds.Contains(sound))
            activeSounds.Add(sound);
    }

    internal static void Advance()
    {
        if (SoundDevice.IsOpen && SoundOutputRecovery.CheckRecovered())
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
        PlayedCues.Clear();
        Cue.Reset();
        Mixer.Reset();
        IsSoundOn = true;
        IsMusicOn = true;
        Volume = 1;
    }
}

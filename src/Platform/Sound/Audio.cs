namespace Tolvane.QV.Platform;

/// <summary>Plays cues by name. A machine without a sound device, and every test, goes through the same motions in silence.</summary>
public static class Audio
{
    static readonly List<Sound> activeSounds = [];

    public static bool SoundOn { get; set; } = true;
    public static bool MusicOn { get; set; } = true;

    /// <summary>Of everything that is heard, 0 to 1.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Half of the volume sounds half as loud.</summary>
    internal static float Gain => Volume * Volume;

    /// <summary>The cues asked for since the last reset, in order; kept only while no device is open.</summary>
    public static List<string> PlayedCues { get; } = [];

    /// <summary>Plays a cue, heard from the side where <paramref name="at"/> is. None when it stays silent; one that has ended is used again.</summary>
    public static Sound? Play(string cue, float volume = 1, Node? at = null) =>
        Start(cue, volume, at is null ? 0 : GetPan(at.PointToScreen(default)));

    /// <summary>Plays a cue at a point of the battlefield.</summary>
    public static Sound? PlayAt(string cue, Vector2 point, float volume = 1) =>
        Start(cue, volume, Camera.Main is { } camera ? GetPan(Vector2.Transform(point, camera.ScreenTransform)) : 0);

    /// <summary>Ends everything that a cue has started.</summary>
    public static void StopAll(string cue)
    {
        foreach (var sound in activeSounds)
            if (sound.Cue?.Name == cue)
                sound.Stop();
    }

    static Sound? Start(string name, float volume, float pan)
    {
        if (!SoundOn)
            return null;
        if (!SoundDevice.IsOpen)
            PlayedCues.Add(name);
        if (Cue.Find(name) is not { } cue)
        {
            Log.ErrorOnce($"no sound cue called '{name}'");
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

    /// <summary>Things at the window's edge are still heard on both sides.</summary>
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
        SoundOn = true;
        MusicOn = true;
        Volume = 1;
    }
}

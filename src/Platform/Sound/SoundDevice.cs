using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>The computer's sound output. It stays closed in tests and where there is none.</summary>
public static class SoundDevice
{
    public static bool IsOpen { get; private set; }

    /// <summary>Opens the output and begins to decode all effects; false leaves the game silent.</summary>
    public static bool Open()
    {
        try
        {
            SoundEffect.MasterVolume = 1;
            using var probe = new SoundEffect(new byte[4], 44100, AudioChannels.Mono);
            IsOpen = true;
            DecodeAll();
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            Log.Info("No sound device: the game plays silently.");
        }
        return IsOpen;
    }

    public static void Close() => IsOpen = false;

    /// <summary>One after another, so that the first picture has the other cores.</summary>
    static void DecodeAll()
    {
        var last = Task.CompletedTask;
        foreach (var cue in Cue.All)
        foreach (var clip in cue.Clips)
            last = clip.Decode(last);
    }

    /// <summary>False while the recording is still being decoded. A silent game has no voices.</summary>
    internal static bool TryCreateVoice(SoundClip clip, bool music, bool loop, double from, out Voice? voice)
    {
        voice = null;
        if (!IsOpen || clip.Seconds <= 0)
            return true;
        if (music)
        {
            voice = new MusicVoice(new(clip.File, loop, from));
            return true;
        }
        if (!clip.TryGetEffect(out var effect))
            return false;
        if (effect is null)
            return true;
        var instance = effect.CreateInstance();
        instance.IsLooped = loop;
        voice = new Voice(instance);
        return true;
    }
}

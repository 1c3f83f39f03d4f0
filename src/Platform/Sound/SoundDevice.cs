using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>The sound output of the computer. It is closed in tests and if there is no sound device.</summary>
public static class SoundDevice
{
    public static bool IsOpen { get; private set; }

    /// <summary>
    /// Opens the sound output. Returns false if there is no sound device. The game is then silent.
    /// </summary>
    public static bool Open()
    {
        try
        {
            SoundEffect.MasterVolume = 1;
            using var probe = new SoundEffect(new byte[4], 44100, AudioChannels.Mono);
            IsOpen = true;
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            Log.Note("The game is silent, because there is no sound device.");
        }
        return IsOpen;
    }

    public static void Close() => IsOpen = false;

    /// <summary>
    /// Creates a voice, which plays a clip on the sound device from <paramref name="startSeconds"/> onwards. Returns
    /// false while the clip is still being decoded. If it can't be played, returns true and sets
    /// <paramref name="voice"/> to null.
    /// </summary>
    internal static bool TryCreateVoice(
        SoundClip clip,
        bool isMusic,
        bool isLooping,
        double startSeconds,
        out Voice? voice
    )
    {
        voice = null;
        if (!IsOpen || clip.Seconds <= 0)
            return true;
        if (isMusic)
        {
            voice = new MusicVoice(new(clip.File, isLooping, startSeconds));
            return true;
        }
        if (!clip.TryGetEffect(out var effect))
            return false;
        if (effect is null)
            return true;
        var instance = effect.CreateInstance();
        instance.IsLooped = isLooping;
        voice = new Voice(instance);
        return true;
    }
}

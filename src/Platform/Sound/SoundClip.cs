using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>
/// A sound file in content/sound. Effects are decoded when they are first played, and then kept in memory. Decoding all
/// of them in advance would take more than 20 MB. Music is decoded while it is played.
/// </summary>
sealed class SoundClip(string file)
{
    static readonly Dictionary<string, SoundClip> cache = [];
    Task<DecodedSound>? decoding;
    SoundEffect? effect;
    OggInfo? info;

    public static string Folder => Path.Combine(Device.ContentFolder, "sound");

    /// <summary>
    /// Returns the clip with the given path below content/sound, without its extension, such as "music/home".
    /// </summary>
    public static SoundClip Get(string relativePath)
    {
        if (cache.TryGetValue(relativePath, out var clip))
            return clip;
        var path = Path.Combine(Folder, relativePath + ".ogg");
        if (!System.IO.File.Exists(path))
            Log.ErrorOnce($"Cannot find the sound file {path}");
        return cache[relativePath] = new SoundClip(path);
    }

    internal static void ClearCache() => cache.Clear();

    public string File => file;
    public double Seconds => Info.Seconds;
    public bool IsMono => Info.Channels == 1;
    OggInfo Info => info ??= System.IO.File.Exists(file) ? OggInfo.Read(file) : default;

    /// <summary>
    /// Gets the decoded clip. The first call starts to decode it in the background, and this method returns false until
    /// that is done. If the clip can't be decoded, returns true and sets <paramref name="decoded"/> to null.
    /// </summary>
    public bool TryGetEffect(out SoundEffect? decoded)
    {
        decoded = effect;
        if (effect is not null)
            return true;
        decoding ??= Task.Run(() => DecodedSound.Read(file));
        if (!decoding.IsCompleted)
            return false;
        if (decoding.IsFaulted)
        {
            Log.ErrorOnce($"Cannot decode {file}: {decoding.Exception!.InnerException!.Message}");
            return true;
        }
        var (bytes, rate, channels) = decoding.Result;
        decoded = effect = new SoundEffect(bytes, rate, (AudioChannels)channels);
        decoding = null;
        return true;
    }
}

using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>A recording on disk. Effects are decoded once and kept, music is read while it plays.</summary>
sealed class SoundClip(string file)
{
    static readonly Dictionary<string, SoundClip> all = [];
    Task<DecodedSound>? decoding;
    SoundEffect? effect;
    OggInfo? info;

    public static string Folder => Path.Combine(Device.ContentFolder, "sound");

    public static SoundClip Get(string name)
    {
        if (all.TryGetValue(name, out var known))
            return known;
        var path = Path.Combine(Folder, name + ".ogg");
        if (!System.IO.File.Exists(path))
            Log.ErrorOnce($"no sound file {path}");
        return all[name] = new SoundClip(path);
    }

    internal static void ClearCache() => all.Clear();

    public string File => file;
    public double Seconds => Info.Seconds;
    public bool IsMono => Info.Channels == 1;
    OggInfo Info => info ??= System.IO.File.Exists(file) ? OggInfo.Read(file) : default;

    /// <summary>Begins to decode on another thread, when the given work is done.</summary>
    public Task Decode(Task after) =>
        decoding ??= after.ContinueWith(_ => DecodedSound.Read(file), TaskScheduler.Default);

    /// <summary>True once it is known whether there is something to hear.</summary>
    public bool TryGetEffect(out SoundEffect? decoded)
    {
        decoded = effect;
        if (effect is not null || decoding is { IsFaulted: true })
            return true;
        if (!Decode(Task.CompletedTask).IsCompleted)
            return false;
        if (decoding!.IsFaulted)
        {
            Log.ErrorOnce($"{file}: {decoding.Exception!.InnerException!.Message}");
            return true;
        }
        var (bytes, rate, channels) = decoding.Result;
        decoded = effect = new SoundEffect(bytes, rate, (AudioChannels)channels);
        decoding = null;
        return true;
    }
}

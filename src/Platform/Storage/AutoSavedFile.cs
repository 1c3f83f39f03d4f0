using System.Globalization;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>A file that follows what the game holds in memory.</summary>
public sealed class AutoSavedFile : IDisposable
{
    const long Never = -1;

    /// <summary>What the disk refused until its owner went: the next one begins with it.</summary>
    static readonly Dictionary<string, byte[]> unsaved = [];

    readonly string path;
    readonly Func<long> changes;
    readonly Action<Stream> copy;
    readonly byte[]? unwritten;
    readonly MemoryStream content = new();
    readonly FileFingerprint fingerprint;
    long copiedChanges;
    long writtenChanges;
    string? backupPath;

    /// <param name="changes">A number that is another one after each change, and now 0.</param>
    /// <param name="copy">Gives the whole content as it is now.</param>
    public AutoSavedFile(string path, Func<long> changes, Action<Stream> copy)
    {
        this.path = path;
        this.changes = changes;
        this.copy = copy;
        fingerprint = new(path);
        if (unsaved.Remove(path, out unwritten))
            writtenChanges = Never;
    }

    /// <param name="record">What the file holds as JSON.</param>
    public AutoSavedFile(string path, Func<long> changes, Func<object> record)
        : this(path, changes, to => to.Write(Encoding.UTF8.GetBytes(Json.Write(record())))) { }

    internal SaveFolder? Folder { get; set; }

    /// <summary>While the disk refuses this file, those behind it wait, so that they never know more than it does.</summary>
    internal bool HoldsUpOthers { get; init; } = true;
    internal bool HasChanges => !WasUnreadable && changes() != writtenChanges;

    /// <summary>There is a file, but it could not be read, mostly because another program held it. This game leaves it as it is.</summary>
    public bool WasUnreadable { get; private set; }

    /// <summary>What there is to begin with; none when there is no such file.</summary>
    public byte[]? ExistingContent
    {
        get
        {
            if (unwritten is not null)
                return unwritten;
            try
            {
                var found = File.Exists(path) ? File.ReadAllBytes(path) : null;
                fingerprint.Update(found);
                return found;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                WasUnreadable = true;
                Log.ErrorOnce($"{path} can't be read at present: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>Keeps what the file holds now under another name, before it is first replaced.</summary>
    public void BackUpAs(string name) => backupPath = $"{path}.{name}";

    /// <summary>An unreadable file is kept, so that support can still look into it.</summary>
    public void BackUpDamaged(string why)
    {
        BackUpAs(AppendTimestamp("damaged"));
        Log.Error($"{path} cannot be read and will be kept as {backupPath}: {why}");
    }

    public static string AppendTimestamp(string name) =>
        $"{name}-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";

    /// <summary>The record in the file. One that can't be read is set aside.</summary>
    public T Read<T>()
        where T : new()
    {
        try
        {
            return ExistingContent is { } found ? Json.Read<T>(Encoding.UTF8.GetString(found), path) : new();
        }
        catch (InvalidDataException e)
        {
            BackUpDamaged(e.Message);
            return new();
        }
    }

    internal void Copy()
    {
        copiedChanges = changes();
        content.SetLength(0);
        copy(content);
    }

    internal void Write()
    {
        // Another program has put its own there while the game slept. It may be the player's better one.
        if (writtenChanges != Never && fingerprint.IsReplaced)
            BackUpAs(AppendTimestamp("other"));
        if (backupPath is not null && File.Exists(path))
        {
            var old = File.ReadAllBytes(path);
            AtomicFile.Write(backupPath, old, onlyForUser: true);
            fingerprint.Update(old);
        }
        backupPath = null;
        AtomicFile.Write(
            path,
            to =>
            {
                content.WriteTo(to);
                // Or a power cut could leave an empty file in the place of the old one.
                to.Flush(flushToDisk: true);
            },
            onlyForUser: true
        );
        fingerprint.Update(content.GetBuffer().AsSpan(0, (int)content.Length));
        writtenChanges = copiedChanges;
    }

    public void Dispose()
    {
        if (Folder?.Untrack(this) != false)
            return;
        // A write that hangs still reads the last copy.
        using var latest = new MemoryStream();
        copy(latest);
        unsaved[path] = latest.ToArray();
    }
}

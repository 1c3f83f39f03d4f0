using System.Globalization;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>A file that is rewritten whenever its data changes in memory.</summary>
public sealed class AutoSavedFile : IDisposable
{
    const long Never = -1;

    /// <summary>
    /// The content of files that could not be written before they were disposed, and the path of the pending backup or
    /// null, by path. The next <see cref="AutoSavedFile"/> for the same path starts with them.
    /// </summary>
    static readonly Dictionary<string, (byte[] Content, string? BackupPath)> unsaved = [];

    readonly string path;
    readonly Func<long> getChangeCount;
    readonly Action<Stream> writeContent;
    readonly byte[]? unsavedContent;
    readonly MemoryStream content = new();
    readonly FileFingerprint fingerprint;
    long copiedChanges;
    long writtenChanges;
    string? backupPath;

    /// <param name="path">The path of the file.</param>
    /// <param name="getChangeCount">Returns a number that is different after each change. It must be 0 at first.</param>
    /// <param name="writeContent">Writes the complete current content to a stream.</param>
    public AutoSavedFile(string path, Func<long> getChangeCount, Action<Stream> writeContent)
    {
        this.path = path;
        this.getChangeCount = getChangeCount;
        this.writeContent = writeContent;
        fingerprint = new(path);
        if (!unsaved.Remove(path, out var previous))
            return;
        (unsavedContent, backupPath) = previous;
        writtenChanges = Never;
    }

    /// <param name="path">The path of the file.</param>
    /// <param name="getChangeCount">Returns a number that is different after each change. It must be 0 at first.</param>
    /// <param name="getRecord">Returns the object that the file stores as JSON.</param>
    public AutoSavedFile(string path, Func<long> getChangeCount, Func<object> getRecord)
        : this(path, getChangeCount, stream => stream.Write(Encoding.UTF8.GetBytes(Json.Serialize(getRecord())))) { }

    internal SaveFolder? Folder { get; set; }

    /// <summary>
    /// Whether the remaining files must wait if this file can't be written. This ensures that they never contain newer
    /// data.
    /// </summary>
    internal bool BlocksOtherFiles { get; init; } = true;
    internal bool HasChanges => !WasUnreadable && getChangeCount() != writtenChanges;

    /// <summary>
    /// Whether the file exists but can't be read, usually because another program has locked it. The file is left
    /// unchanged, so changes in memory aren't saved.
    /// </summary>
    public bool WasUnreadable { get; private set; }

    /// <summary>Whether the file can't be read because the user has no permission to do so.</summary>
    internal bool IsForbidden { get; private set; }

    /// <summary>
    /// The content of the file, or null if it doesn't exist or can't be read. Includes earlier changes that could not
    /// be written.
    /// </summary>
    public byte[]? ExistingContent
    {
        get
        {
            if (unsavedContent is not null)
                return unsavedContent;
            try
            {
                var bytes = File.ReadAllBytes(path);
                fingerprint.Update(bytes);
                return bytes;
            }
            catch (Exception e) when (IsFileMissing(e))
            {
                fingerprint.Update(null);
                return null;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                WasUnreadable = true;
                IsForbidden = e is UnauthorizedAccessException;
                Log.ErrorOnce($"Cannot read {path}, so it is left unchanged: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>
    /// Returns whether reading failed because there is no file. <see cref="File.Exists"/> would also be false if the
    /// user has no permission to open the folder. A link counts as a file even if its target is missing.
    /// </summary>
    bool IsFileMissing(Exception error) =>
        error switch
        {
            FileNotFoundException => !Path.Exists(path),
            DirectoryNotFoundException => !IsBehindBrokenLink(path),
            _ => false,
        };

    /// <summary>
    /// Returns whether a file is missing because it, or a folder that contains it, is a link whose target is missing.
    /// </summary>
    static bool IsBehindBrokenLink(string? path)
    {
        while (path is not null && !Path.Exists(path))
            path = Path.GetDirectoryName(path);
        // On Windows, Directory.Exists is true for a link to a folder even if its target is missing.
        return path is not null
            && new DirectoryInfo(path).ResolveLinkTarget(returnFinalTarget: true) is { Exists: false };
    }

    /// <summary>Whether the current file will be backed up before it is next overwritten.</summary>
    public bool IsBackupPending => backupPath is not null;

    /// <summary>
    /// Backs up the current file before it is next overwritten. The backup has the same file name, followed by a dot
    /// and <paramref name="extension"/>.
    /// </summary>
    public void BackUpBeforeNextWrite(string extension) => backupPath = $"{path}.{extension}";

    /// <summary>
    /// Backs up the damaged file before it is next overwritten, so that support can examine it. The reason is only
    /// logged.
    /// </summary>
    public void BackUpDamagedFile(string reason)
    {
        BackUpBeforeNextWrite(AppendTimestamp("damaged"));
        Log.Error($"{path} is damaged and will be kept as {backupPath}: {reason}");
    }

    public static string AppendTimestamp(string name) =>
        $"{name}-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";

    /// <summary>
    /// Returns the object that the file contains, or a new one if the file is missing or can't be read. A damaged file
    /// is backed up.
    /// </summary>
    public T Read<T>()
        where T : new()
    {
        try
        {
            return ExistingContent is { } bytes ? Json.Read<T>(Encoding.UTF8.GetString(bytes), path) : new();
        }
        catch (InvalidDataException e)
        {
            BackUpDamagedFile(e.Message);
            return new();
        }
    }

    /// <summary>Makes a copy of the current data, so that <see cref="Write"/> can save it on another thread.</summary>
    internal void CopyContent()
    {
        copiedChanges = getChangeCount();
        content.SetLength(0);
        writeContent(content);
    }

    /// <summary>Writes the data copied by <see cref="CopyContent"/> to the file.</summary>
    internal void Write()
    {
        // If another program has replaced the file in the meantime, keep a copy of its version, because the player may
        // prefer it.
        if (writtenChanges != Never && fingerprint.HasFileChanged)
            BackUpBeforeNextWrite(AppendTimestamp("other"));
        if (backupPath is not null && File.Exists(path))
        {
            var replacedContent = File.ReadAllBytes(path);
            AtomicFile.Write(backupPath, replacedContent, onlyForUser: true);
            fingerprint.Update(replacedContent);
        }
        backupPath = null;
        AtomicFile.Write(
            path,
            stream =>
            {
                content.WriteTo(stream);
                // Without this flush, a power cut could leave an empty file.
                stream.Flush(flushToDisk: true);
            },
            onlyForUser: true
        );
        fingerprint.Update(content.GetBuffer().AsSpan(0, (int)content.Length));
        writtenChanges = copiedChanges;
    }

    /// <summary>
    /// Saves the latest changes. If that fails, they are kept in memory for the next <see cref="AutoSavedFile"/> with
    /// the same path.
    /// </summary>
    public void Dispose()
    {
        if (Folder?.SaveAllAndUntrack(this) != false)
            return;
        // Use a new stream, because a write that hangs may still be reading the old one.
        using var latest = new MemoryStream();
        writeContent(latest);
        unsaved[path] = (latest.ToArray(), backupPath);
    }
}

using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// Replaces files in a single step, so that other programs find either the complete old or the complete new content.
/// </summary>
static class AtomicFile
{
    /// <summary>
    /// Atomically replaces or creates a file with the given text. If <paramref name="onlyForUser"/> is true, only the
    /// current user can read it on Linux and macOS.
    /// </summary>
    public static void Write(string path, string text, bool onlyForUser = false) =>
        Write(path, Encoding.UTF8.GetBytes(text), onlyForUser);

    /// <summary>
    /// Atomically replaces or creates a file with the given bytes. If <paramref name="onlyForUser"/> is true, only the
    /// current user can read it on Linux and macOS.
    /// </summary>
    public static void Write(string path, byte[] content, bool onlyForUser = false) =>
        Write(path, file => file.Write(content), onlyForUser);

    /// <summary>
    /// Atomically replaces or creates a file with the content that <paramref name="writeContent"/> writes to a stream.
    /// If <paramref name="onlyForUser"/> is true, only the current user can read it on Linux and macOS.
    /// </summary>
    public static void Write(string path, Action<FileStream> writeContent, bool onlyForUser = false)
    {
        // If the path is a link, replace the file to which it refers instead of the link.
        if (new FileInfo(path) is { LinkTarget: not null } link)
            path = link.ResolveLinkTarget(returnFinalTarget: true)!.FullName;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (onlyForUser && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(path + ".new", options))
                writeContent(file);
            Replace(path, path + ".new");
        }
        catch
        {
            // Delete the incomplete file, because it would take up space on a full disk.
            File.Delete(path + ".new");
            throw;
        }
    }

    const int MaxRetries = 20;
    const int RetryDelayMilliseconds = 50;

    /// <summary>
    /// Moves the file at <paramref name="newFilePath"/> to <paramref name="path"/> and overwrites the file there.
    /// Retries for about a second, because on Windows a virus scanner or a backup program may be using the old file.
    /// </summary>
    static void Replace(string path, string newFilePath)
    {
        for (var retriesLeft = MaxRetries; ; retriesLeft--)
        {
            try
            {
                File.Move(newFilePath, path, overwrite: true);
                return;
            }
            catch (Exception e)
                when (OperatingSystem.IsWindows() && retriesLeft > 0 && e is IOException or UnauthorizedAccessException)
            {
                Task.Delay(RetryDelayMilliseconds).Wait();
            }
            catch (UnauthorizedAccessException) when (OperatingSystem.IsWindows())
            {
                // Windows reports the same error for write-protected files and for files in use. Opening the file
                // throws a more precise exception if it is in use.
                using var exclusive = File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None);
                throw;
            }
        }
    }
}

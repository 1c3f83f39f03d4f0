using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>Replaces files as a whole: whoever reads them finds the old or the new content, never a part.</summary>
static class AtomicFile
{
    public static void Write(string path, string text, bool onlyForUser = false) =>
        Write(path, Encoding.UTF8.GetBytes(text), onlyForUser);

    public static void Write(string path, byte[] content, bool onlyForUser = false) =>
        Write(path, file => file.Write(content), onlyForUser);

    public static void Write(string path, Action<FileStream> write, bool onlyForUser = false)
    {
        // A link stays one: the file that it leads to is replaced.
        if (new FileInfo(path) is { LinkTarget: not null } link)
            path = link.ResolveLinkTarget(returnFinalTarget: true)!.FullName;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (onlyForUser && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(path + ".new", options))
                write(file);
            Replace(path, path + ".new");
        }
        catch
        {
            // A part of it would only fill a full disk.
            File.Delete(path + ".new");
            throw;
        }
    }

    const int Tries = 20;
    const int Pause = 50;

    /// <summary>On Windows nothing can take the place of a file that a scanner or backup holds, mostly for a moment.</summary>
    static void Replace(string path, string by)
    {
        for (var left = Tries; ; left--)
        {
            try
            {
                File.Move(by, path, overwrite: true);
                return;
            }
            catch (Exception e)
                when (OperatingSystem.IsWindows() && left > 0 && e is IOException or UnauthorizedAccessException)
            {
                Task.Delay(Pause).Wait();
            }
            catch (UnauthorizedAccessException) when (OperatingSystem.IsWindows())
            {
                // It says "denied" of write-protected files and of held ones; opening them tells who is held.
                using var free = File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None);
                throw;
            }
        }
    }
}

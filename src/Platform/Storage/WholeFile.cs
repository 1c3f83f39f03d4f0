using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>Replaces files as a whole: whoever reads them finds the old or the new content, never a part.</summary>
static class WholeFile
{
    public static void Write(string path, string text, bool onlyForUser = false) => Write(path, Encoding.UTF8.GetBytes(text), onlyForUser);
    public static void Write(string path, byte[] content, bool onlyForUser = false) => Write(path, file => file.Write(content), onlyForUser);
    public static void Write(string path, Action<FileStream> write, bool onlyForUser = false)
    {
        // A link stays one: the file that it leads to is replaced.
        if (new FileInfo(path) is { LinkTarget: not null } link) path = link.ResolveLinkTarget(returnFinalTarget: true)!.FullName;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (onlyForUser && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(path + ".new", options)) write(file);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch
        {
            // A part of it would only fill a full disk.
            File.Delete(path + ".new");
            throw;
        }
    }
}

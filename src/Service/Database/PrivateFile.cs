namespace Tolvane.QV.Service;

/// <summary>
/// Files that only the user who runs the server can read. On Windows, the permissions of their folder apply instead.
/// </summary>
public static class PrivateFile
{
    /// <summary>
    /// Creates a file that only the current user can read, and its folder if necessary. Throws an exception if the file
    /// already exists.
    /// </summary>
    public static FileStream Create(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }
}

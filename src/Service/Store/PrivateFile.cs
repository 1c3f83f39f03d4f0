namespace Tolvane.QV.Service;

/// <summary>Files that only the user who runs the server may read.</summary>
public static class PrivateFile
{
    /// <summary>Makes a new one. It must not be there yet.</summary>
    public static FileStream Create(string place)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(place))!);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(place, options);
    }
}

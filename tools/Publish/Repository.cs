namespace Tolvane.QV.Publishing;

/// <summary>The paths of files in the project.</summary>
static class Repository
{
    static readonly string root = FindRoot();

    public static string Downloads => GetPath("artifacts", "downloads");

    /// <summary>Returns the full path of a file or folder.</summary>
    public static string GetPath(params string[] names) => Path.Combine([root, .. names]);

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "art")))
            folder =
                Path.GetDirectoryName(folder)
                ?? throw new DirectoryNotFoundException(
                    "Cannot find the folder content/art. Run this tool from a checkout of the project."
                );
        return folder;
    }
}

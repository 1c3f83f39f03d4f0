namespace Tolvane.QV.Publishing;

/// <summary>Where things lie in the project.</summary>
static class Repository
{
    static readonly string root = Find();

    public static string Downloads => At("artifacts", "downloads");

    public static string At(params string[] names) => Path.Combine([root, .. names]);

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "art")))
            folder =
                Path.GetDirectoryName(folder)
                ?? throw new DirectoryNotFoundException("Run it inside the project: no content/art was found.");
        return folder;
    }
}

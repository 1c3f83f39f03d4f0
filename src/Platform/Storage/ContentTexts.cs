namespace Tolvane.QV.Platform;

/// <summary>The text files in content/data, by their path in that folder without the extension.</summary>
public static class ContentTexts
{
    static string Folder => Path.Combine(Device.ContentFolder, "data");

    public static bool Exists(string path) => Find(path) != null;

    public static string Read(string path) =>
        File.ReadAllText(Find(path) ?? throw new FileNotFoundException($"Cannot find the text '{path}' in {Folder}"));

    static string? Find(string path) =>
        path.Split('/', '\\').Contains("..")
            ? null
            : new[] { ".json", ".txt" }
                .Select(extension => Path.Combine(Folder, path + extension))
                .FirstOrDefault(File.Exists);
}

using System.Text.Json;

namespace Tolvane.QV.Publishing;

/// <summary>The JSON files in which a build lists its libraries and settings.</summary>
static class BuildFiles
{
    /// <summary>Reads the libraries of a download.</summary>
    public static JsonDocument ReadLibraries(Download download) => Read(download, "*.deps.json");

    /// <summary>Returns the folders from which NuGet took the packages of the build.</summary>
    public static string[] ReadPackageFolders(Download download)
    {
        using var json = JsonDocument.Parse(
            File.ReadAllText(Repository.GetPath("src", download.Project, "obj", "project.assets.json"))
        );
        return
        [
            .. json.RootElement.GetProperty("packageFolders").EnumerateObject().Select(static folder => folder.Name),
        ];
    }

    /// <summary>Returns the address of the game server in the build settings, or null if there is none.</summary>
    public static string? FindServerAddress(Download download)
    {
        using var json = Read(download, "*.runtimeconfig.json");
        return json
            .RootElement.GetProperty("runtimeOptions")
            .GetProperty("configProperties")
            .TryGetProperty("Ringwall.ServerAddress", out var address)
            ? address.GetString()
            : null;
    }

    static JsonDocument Read(Download download, string pattern) =>
        JsonDocument.Parse(
            File.ReadAllText(
                Directory
                    .GetFiles(
                        Repository.GetPath("src", download.Project, "bin", "Release"),
                        pattern,
                        SearchOption.AllDirectories
                    )
                    .Single(file => Path.GetFileName(Path.GetDirectoryName(file)) == download.System)
            )
        );
}

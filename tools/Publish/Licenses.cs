using System.Text.Json;
using System.Xml.Linq;

namespace Tolvane.QV.Publishing;

/// <summary>Puts the terms of all that is inside beside the program: one file for each package.</summary>
static class Licenses
{
    const string RuntimePack = "runtimepack.";
    static readonly string packages =
        Environment.GetEnvironmentVariable("NUGET_PACKAGES")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages");

    public static void Write(Download download)
    {
        var to = Directory.CreateDirectory(Path.Combine(download.Folder, "licenses")).FullName;
        File.Copy(Repository.At("LICENSE"), Path.Combine(to, "Ringwall.txt"));
        foreach (var (name, version) in Libraries(download))
        {
            var folder = Path.Combine(packages, name.ToLowerInvariant(), version);
            var about = XDocument
                .Load(Directory.GetFiles(folder, "*.nuspec").Single())
                .Root!.Elements()
                .First()
                .Elements()
                .ToLookup(static one => one.Name.LocalName, static one => one.Value);
            Save(
                name,
                $"{name} {version}\n{about["projectUrl"].FirstOrDefault()}\n{about["copyright"].FirstOrDefault() ?? $"Copyright {about["authors"].First()}"}",
                folder,
                about["license"].First()
            );
        }
        if (!download.IsGame)
            return;
        // No package brings what the music was played on.
        File.Copy(Common("FluidR3 GM"), Path.Combine(to, "FluidR3 GM.txt"));
        foreach (var name in PicturePackages())
        {
            var folder = Repository.At("content", "node_modules", name);
            using var about = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "package.json")));
            Save(name.Split('/')[^1], name, folder, about.RootElement.GetProperty("license").GetString()!);
        }

        void Save(string name, string head, string folder, string kind) =>
            File.WriteAllText(
                Path.Combine(to, name + ".txt"),
                string.Join("\n\n", [head, .. Terms(folder, kind), .. Forgotten(name)])
            );
    }

    static string Common(string name) => Repository.At("tools", "Publish", "licenses", name + ".txt");

    /// <summary>What a package holds but doesn't tell.</summary>
    static IEnumerable<string> Forgotten(string name) =>
        File.Exists(Common(name)) ? [File.ReadAllText(Common(name))] : [];

    /// <summary>The package's own words, or the common ones of its licence.</summary>
    static IEnumerable<string> Terms(string folder, string kind)
    {
        var own = Directory
            .GetFiles(folder)
            .Where(static file =>
                Path.GetFileName(file).ToUpperInvariant() is var name
                && (
                    name.StartsWith("LICENSE", StringComparison.Ordinal)
                    || name.Contains("NOTICE", StringComparison.Ordinal)
                )
            )
            .Order()
            .ToArray();
        return (own.Length > 0 ? own : [Common(kind)]).Select(File.ReadAllText);
    }

    static IEnumerable<(string Name, string Version)> Libraries(Download download)
    {
        var list = Directory
            .GetFiles(
                Repository.At("src", download.Project, "bin", "Release"),
                "*.deps.json",
                SearchOption.AllDirectories
            )
            .Single(file => Path.GetFileName(Path.GetDirectoryName(file)) == download.System);
        using var json = JsonDocument.Parse(File.ReadAllText(list));
        foreach (var library in json.RootElement.GetProperty("libraries").EnumerateObject())
            if (
                library.Value.GetProperty("type").GetString() != "project"
                && library.Name.Split('/') is [var name, var version]
            )
                yield return (
                    name.StartsWith(RuntimePack, StringComparison.Ordinal) ? name[RuntimePack.Length..] : name,
                    version
                );
    }

    static IEnumerable<string> PicturePackages()
    {
        using var json = JsonDocument.Parse(File.ReadAllText(Repository.At("content", "package.json")));
        return [.. json.RootElement.GetProperty("dependencies").EnumerateObject().Select(static one => one.Name)];
    }
}

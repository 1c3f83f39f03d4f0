using System.Text.Json;
using System.Xml.Linq;

namespace Tolvane.QV.Publishing;

/// <summary>The licences of all packages that a download includes, with one file per package.</summary>
static class Licenses
{
    const string RuntimePack = "runtimepack.";

    public static void Write(Download download)
    {
        var to = Directory.CreateDirectory(Path.Combine(download.Folder, "licenses")).FullName;
        File.Copy(Repository.GetPath("LICENSE"), Path.Combine(to, "Ringwall.txt"));
        var packages = BuildFiles.ReadPackageFolders(download);
        foreach (var (name, version) in FindLibraries(download))
        {
            var folder = packages
                .Select(packageFolder => Path.Combine(packageFolder, name.ToLowerInvariant(), version))
                .First(Directory.Exists);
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
        // The sound font of the music is not part of a package.
        File.Copy(GetTextPath("FluidR3 GM"), Path.Combine(to, "FluidR3 GM.txt"));
        foreach (var name in FindPicturePackages())
        {
            var folder = Repository.GetPath("content", "node_modules", name);
            using var about = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "package.json")));
            Save(name.Split('/')[^1], name, folder, about.RootElement.GetProperty("license").GetString()!);
        }

        void Save(string name, string head, string folder, string kind) =>
            File.WriteAllText(
                Path.Combine(to, name + ".txt"),
                string.Join("\n\n", [head, .. GetTerms(folder, kind), .. GetMissingTerms(name)])
            );
    }

    /// <summary>Returns the path of a licence text that is stored in this project.</summary>
    static string GetTextPath(string name) => Repository.GetPath("tools", "Publish", "licenses", name + ".txt");

    /// <summary>Returns licence texts that a package should include but doesn't.</summary>
    static IEnumerable<string> GetMissingTerms(string name) =>
        File.Exists(GetTextPath(name)) ? [File.ReadAllText(GetTextPath(name))] : [];

    /// <summary>Returns the licence texts in a package's folder, or else the standard text of its licence.</summary>
    /// <param name="kind">The SPDX identifier of the licence.</param>
    static IEnumerable<string> GetTerms(string folder, string kind)
    {
        var own = Directory
            .GetFiles(folder)
            .Where(static file =>
            {
                var name = Path.GetFileName(file).ToUpperInvariant();
                return name.StartsWith("LICENSE", StringComparison.Ordinal)
                    || name.Contains("NOTICE", StringComparison.Ordinal);
            })
            .Order()
            .ToArray();
        return (own.Length > 0 ? own : [GetTextPath(kind)]).Select(File.ReadAllText);
    }

    /// <summary>Returns all NuGet packages in the download, including the .NET runtime.</summary>
    static IEnumerable<(string Name, string Version)> FindLibraries(Download download)
    {
        using var json = BuildFiles.ReadLibraries(download);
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

    /// <summary>Returns the npm packages with the fonts and icons.</summary>
    static IEnumerable<string> FindPicturePackages()
    {
        using var json = JsonDocument.Parse(File.ReadAllText(Repository.GetPath("content", "package.json")));
        return [.. json.RootElement.GetProperty("dependencies").EnumerateObject().Select(static one => one.Name)];
    }
}

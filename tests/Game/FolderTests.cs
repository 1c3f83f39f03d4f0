using System.Text.RegularExpressions;

namespace Tolvane.QV.Tests;

/// <summary>Keeps the game's folders from leaning on each other: whoever changes one then knows whom it can touch.</summary>
public sealed partial class FolderTests
{
    /// <summary>Each may use itself and those before it. Heroes and the battle that they fight are one; what lies in a folder Records is data.</summary>
    static readonly string[][] order =
    [
        ["Data"],
        ["Frame"],
        ["Progression"],
        ["Rewards"],
        ["Items"],
        ["Shop"],
        ["Events"],
        ["Online"],
        ["Battle", "Heroes"],
        ["Modes"],
        ["Pvp"],
        ["Home"],
        ["Ringwall.cs"],
        ["DevTools"],
    ];

    [Fact]
    public void FoldersUseOnlyThoseBelowThem()
    {
        var files = Sources();
        // The samples have their own small words, which others use for fields.
        var homes = files
            .Where(static file => file.Place < order.Length - 1)
            .SelectMany(static file =>
                Declared().Matches(file.Text).Select(type => (Name: type.Groups[1].Value, file.Place))
            )
            .ToLookup(static type => type.Name, static type => type.Place);
        // Whoever calls an extension method names no type. Only names that no other method has are sure to be one.
        var methods = files
            .SelectMany(static file =>
                Method().Matches(Extensions().Replace(file.Text, "")).Select(static method => method.Groups[1].Value)
            )
            .ToHashSet();
        var extensions = files
            .SelectMany(static file =>
                Extensions()
                    .Matches(file.Text)
                    .SelectMany(static block => Method().Matches(block.Value))
                    .Select(method => (Name: method.Groups[1].Value, file.Place))
            )
            .Where(method => !methods.Contains(method.Name))
            .ToLookup(static method => method.Name, static method => method.Place);
        var upwards = (
            from file in files
            from use in Used()
                .Matches(file.Text)
                .Select(use => (Name: use.Groups["type"].Value, Homes: homes))
                .Concat(Called().Matches(file.Text).Select(call => (Name: call.Groups[1].Value, Homes: extensions)))
                .Distinct()
            where use.Homes[use.Name].Any() && use.Homes[use.Name].Min() > file.Place
            select $"{file.Name}: {use.Name}"
        ).ToHashSet();
        Assert.True(
            upwards.Count == 0,
            "These use what lies above them. Let the upper one register (as for NewDay, HomeEntries, MainController.Ways), or move what both need down:\n"
                + string.Join('\n', upwards.Order())
        );
    }

    static List<(string Name, int Place, string Text)> Sources()
    {
        var root = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(root, "src", "Game")))
            root = Path.GetDirectoryName(root)!;
        var game = Path.Combine(root, "src", "Game");
        return
        [
            .. from path in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            let folders = Path.GetRelativePath(game, path).Split(Path.DirectorySeparatorChar)
            where folders[0] is not ("obj" or "bin")
            let home = folders.Contains("Records") ? "Data" : folders[0]
            select (
                Path.GetFileNameWithoutExtension(path),
                Array.FindIndex(order, layer => layer.Contains(home)),
                Silent().Replace(File.ReadAllText(path), "")
            ),
        ];
    }

    [GeneratedRegex("""^(?:\w+ )*(?:class|struct|record|enum|interface) (\w+)""", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>A name where only a type can stand: before a member, a name or a bracket of types, and after "new" and the like, and in usings.</summary>
    [GeneratedRegex(
        """(?<![.\w])(?<type>[A-Z]\w+)(?=[.<>?\[]| (?!or\b|and\b|when\b)[a-z_@]\w*)|(?<=: |new |is |as |typeof\(|^using [^;\n]*\.)(?<type>[A-Z]\w+)""",
        RegexOptions.ExplicitCapture | RegexOptions.Multiline
    )]
    private static partial Regex Used();

    [GeneratedRegex(@"^    extension\b[^\n]*\n    \{.*?^    \}", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Extensions();

    /// <summary>Its declaration.</summary>
    [GeneratedRegex(
        @"^ +(?:public|internal|protected|private|static) [^\n(=]*?\b(\w+)(?:<[\w, ]+>)?\(",
        RegexOptions.Multiline
    )]
    private static partial Regex Method();

    [GeneratedRegex(@"\.(\w+)(?:<[\w, ]+>)?\(")]
    private static partial Regex Called();

    /// <summary>Comments and texts.</summary>
    [GeneratedRegex("""//.*|"(?:[^"\\\n]|\\.)*(?:")""")]
    private static partial Regex Silent();
}

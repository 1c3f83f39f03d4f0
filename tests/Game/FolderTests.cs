using System.Text.RegularExpressions;

namespace Tolvane.QV.Tests;

/// <summary>
/// Tests that the folders of <c>src/Game</c> form layers: each uses only its own layer and those below it.
/// </summary>
public sealed partial class FolderTests
{
    /// <summary>
    /// The layers, starting with the lowest. Battle and Heroes use each other, so they share a layer. All folders named
    /// Records belong to Data.
    /// </summary>
    static readonly string[][] layers =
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
    public void FoldersUseOnlyLowerLayers()
    {
        var files = ReadSources();
        // Skip the types of DevTools, because other folders use some of their short names for fields.
        var typeLayers = files
            .Where(static file => file.Place < layers.Length - 1)
            .SelectMany(static file =>
                TypeDeclarationRegex().Matches(file.Text).Select(type => (Name: type.Groups[1].Value, file.Place))
            )
            .ToLookup(static type => type.Name, static type => type.Place);
        // A call of an extension method does not name its type, so search for the name of the method. Skip names that
        // ordinary methods have, too, because those calls look the same.
        var ordinaryMethods = files
            .SelectMany(static file =>
                MethodDeclarationRegex()
                    .Matches(ExtensionBlockRegex().Replace(file.Text, ""))
                    .Select(static method => method.Groups[1].Value)
            )
            .ToHashSet();
        var extensionLayers = files
            .SelectMany(static file =>
                ExtensionBlockRegex()
                    .Matches(file.Text)
                    .SelectMany(static block => MethodDeclarationRegex().Matches(block.Value))
                    .Select(method => (Name: method.Groups[1].Value, file.Place))
            )
            .Where(method => !ordinaryMethods.Contains(method.Name))
            .ToLookup(static method => method.Name, static method => method.Place);
        var violations = (
            from file in files
            from use in TypeUseRegex()
                .Matches(file.Text)
                .Select(use => (Name: use.Groups["type"].Value, Homes: typeLayers))
                .Concat(
                    MethodCallRegex()
                        .Matches(file.Text)
                        .Select(call => (Name: call.Groups[1].Value, Homes: extensionLayers))
                )
                .Distinct()
            // A partial class belongs to the highest layer that contains a part of it.
            where use.Homes[use.Name].Any() && use.Homes[use.Name].Max() > file.Place
            select $"{file.Name}: {use.Name}"
        ).ToHashSet();
        Assert.True(
            violations.Count == 0,
            "These files use types of a higher layer. Register a callback from that layer, as for NewDay and HomeEntries, or move the shared code to a lower one. If a member has the same name as such a type, rename the member:\n"
                + string.Join('\n', violations.Order())
        );
    }

    static List<(string Name, int Place, string Text)> ReadSources()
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
                Array.FindIndex(layers, layer => layer.Contains(home)),
                CommentOrStringRegex().Replace(File.ReadAllText(path), "")
            ),
        ];
    }

    [GeneratedRegex("""^(?:\w+ )*(?:class|struct|record|enum|interface) (\w+)""", RegexOptions.Multiline)]
    private static partial Regex TypeDeclarationRegex();

    /// <summary>
    /// Returns the pattern for a type in use: a name before a member, a variable or type arguments, after a keyword
    /// such as <c>new</c>, or in a using directive.
    /// </summary>
    [GeneratedRegex(
        """(?<![.\w])(?<type>[A-Z]\w+)(?=[.<>?\[]| (?!or\b|and\b|when\b)[a-z_@]\w*)|(?<=: |new |is |as |typeof\(|^using [^;\n]*\.)(?<type>[A-Z]\w+)""",
        RegexOptions.ExplicitCapture | RegexOptions.Multiline
    )]
    private static partial Regex TypeUseRegex();

    [GeneratedRegex(@"^    extension\b[^\n]*\n    \{.*?^    \}", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex ExtensionBlockRegex();

    /// <summary>Returns the pattern for the declaration of a method.</summary>
    [GeneratedRegex(
        @"^ +(?:public|internal|protected|private|static) [^\n(=]*?\b(\w+)(?:<[\w, ]+>)?\(",
        RegexOptions.Multiline
    )]
    private static partial Regex MethodDeclarationRegex();

    [GeneratedRegex(@"\.(\w+)(?:<[\w, ]+>)?\(")]
    private static partial Regex MethodCallRegex();

    /// <summary>Returns the pattern for comments and string literals.</summary>
    [GeneratedRegex("""//.*|"(?:[^"\\\n]|\\.)*(?:")""")]
    private static partial Regex CommentOrStringRegex();
}

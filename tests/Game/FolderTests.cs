using System.Text.RegularExpressions;

namespace Tolvane.QV.Tests;

/// <summary>Keeps the game's folders from leaning on each other: whoever changes one then knows whom it can touch.</summary>
public sealed partial class FolderTests
{
    /// <summary>Each may use itself and those before it. Heroes and the battle that they fight are one; what lies in a folder Records is data.</summary>
    static readonly string[][] order =
        [["Data"], ["Frame"], ["Progression"], ["Rewards"], ["Items"], ["Shop"], ["Events"], ["Online"], ["Battle", "Heroes"], ["Modes"], ["Pvp"], ["Home"], ["Ringwall.cs"], ["DevTools"]];

    /// <summary>What still stands the wrong way round. The list may only become shorter.</summary>
    static readonly HashSet<string> known =
    [
        // Tables that name what others do.
        "GamePrefabsManager: MainHeroTemplates", "NewPlayer: GameItemManager", "NewPlayer: Squad", "Opening: Reward",
        "RewardKinds: ListIAPManager",
        // Rules that reach for another's.
        "BattlePay: DevuriSubscriptionManager", "CastleUpgrade: Reward", "CharacterModel: HeroUpgrade", "GameItemManager.Steps: CraftManager", "RewardView: CraftManager", "RewardView: GameItemDetail",
        "HeroUpgrade: DailyQuestManager", "ItemValues: ReSearchSkillManager",
        // Screens that ask how things stand elsewhere.
        "GameDataManager: GameTabbar", "MainController: Refill", "MainController.Saving: GamePlayController",
    ];

    [Fact]
    public void FoldersUseOnlyThoseBelowThem()
    {
        var files = Sources();
        // The samples have their own small words, which others use for fields.
        var homes = files.Where(static file => file.Place < order.Length - 1).SelectMany(static file => Declared().Matches(file.Text).Select(type => (Name: type.Groups[1].Value, file.Place))).ToLookup(static type => type.Name, static type => type.Place);
        var upwards = (
            from file in files
            from type in Used().Matches(file.Text).Select(static use => use.Groups["type"].Value).Distinct()
            where homes[type].Any() && homes[type].Min() > file.Place
            select $"{file.Name}: {type}").ToHashSet();
        Assert.True(upwards.IsSubsetOf(known), "These use what lies above them. Let the upper one register (as for NewDay, HomeEntries, MainController.Ways), or move what both need down:\n" + string.Join('\n', upwards.Except(known).Order()));
        Assert.True(known.IsSubsetOf(upwards), "These are mended; take them off the list:\n" + string.Join('\n', known.Except(upwards).Order()));
    }

    static List<(string Name, int Place, string Text)> Sources()
    {
        var root = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(root, "src", "Game"))) root = Path.GetDirectoryName(root)!;
        var game = Path.Combine(root, "src", "Game");
        return
        [
            .. from path in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
               let folders = Path.GetRelativePath(game, path).Split(Path.DirectorySeparatorChar)
               where folders[0] is not ("obj" or "bin")
               let home = folders.Contains("Records") ? "Data" : folders[0]
               select (Path.GetFileNameWithoutExtension(path), Array.FindIndex(order, layer => layer.Contains(home)), Silent().Replace(File.ReadAllText(path), "")),
        ];
    }

    [GeneratedRegex("""^(?:\w+ )*(?:class|struct|record|enum|interface) (\w+)""", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>A name where only a type can stand: before a member, a name or a bracket of types, and after "new" and the like.</summary>
    [GeneratedRegex("""(?<![.\w])(?<type>[A-Z]\w+)(?=[.<>?\[]| (?!or\b|and\b|when\b)[a-z_@]\w*)|(?<=: |new |is |as |typeof\()(?<type>[A-Z]\w+)""", RegexOptions.ExplicitCapture)]
    private static partial Regex Used();

    /// <summary>Comments and texts.</summary>
    [GeneratedRegex("""//.*|"(?:[^"\\\n]|\\.)*(?:")""")]
    private static partial Regex Silent();
}

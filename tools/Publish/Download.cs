namespace Tolvane.QV.Publishing;

/// <summary>A program for one system, with all that it needs.</summary>
/// <param name="System">As .NET calls it.</param>
/// <param name="Computer">As players call it.</param>
/// <param name="Text">What tells players how to start it.</param>
/// <param name="Save">The first that a new player's game writes behind the title, and the server once it is up.</param>
sealed record Download(
    string Name,
    string System,
    string Computer,
    string Project,
    string Program,
    string Text,
    string Save
)
{
    public static readonly Download[] All =
    [
        Game("win-x64", "Windows", "Ringwall.exe", "windows.txt"),
        Game("linux-x64", "Linux", "Ringwall", "linux.txt"),
        Game("osx-arm64", "Mac-Apple-processor", "Ringwall", "mac.txt"),
        Game("osx-x64", "Mac-Intel-processor", "Ringwall", "mac.txt"),
        new("server", "linux-x64", "Linux", "Server", "Server", "server.txt", "server/accounts.sqlite"),
    ];

    static Download Game(string system, string computer, string program, string text) =>
        new(system, system, computer, "Desktop", program, text, "gamedata2.sqlite");

    public bool IsGame => Project == "Desktop";
    public bool ForMac => System.StartsWith("osx", StringComparison.Ordinal);
    public bool ForLinux => System.StartsWith("linux", StringComparison.Ordinal);
    public bool ForWindows => System.StartsWith("win", StringComparison.Ordinal);

    /// <summary>All projects have the same.</summary>
    public static string Version { get; } = typeof(Download).Assembly.GetName().Version!.ToString(3);

    /// <summary>What lies in the archive.</summary>
    public string Title => IsGame ? "Ringwall" : "Ringwall-Server";
    public string Folder => Path.Combine(Repository.Downloads, Name, Title);

    /// <summary>Where the program lies in it; a Mac shows the whole application as one file.</summary>
    public string Place => ForMac ? Path.Combine("Ringwall.app", "Contents", "MacOS") : "";
    public string Archive =>
        Path.Combine(Repository.Downloads, $"{Title}-{Version}-{Computer}{(ForWindows ? ".zip" : ".tar.gz")}");
}

namespace Tolvane.QV.Publishing;

/// <summary>A program for one operating system, as players download it.</summary>
/// <param name="Name">The name on the command line of this tool.</param>
/// <param name="System">The .NET runtime identifier.</param>
/// <param name="Computer">The name of the system for players, used in the file name.</param>
/// <param name="Project">The project in the folder "src".</param>
/// <param name="Program">The name of the executable.</param>
/// <param name="Text">The file with the start instructions for players.</param>
/// <param name="Save">
/// The first file that the program writes after a successful start, relative to its data folder.
/// </param>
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
        CreateGame("win-x64", "Windows", "Ringwall.exe", "windows.txt"),
        CreateGame("linux-x64", "Linux", "Ringwall", "linux.txt"),
        CreateGame("osx-arm64", "Mac-Apple-processor", "Ringwall", "mac.txt"),
        CreateGame("osx-x64", "Mac-Intel-processor", "Ringwall", "mac.txt"),
        new("server", "linux-x64", "Linux", "Server", "Server", "server.txt", "server/accounts.sqlite"),
    ];

    static Download CreateGame(string system, string computer, string program, string text) =>
        new(system, system, computer, "Desktop", program, text, "gamedata2.sqlite");

    public bool IsGame => Project == "Desktop";
    public bool IsForMac => System.StartsWith("osx", StringComparison.Ordinal);
    public bool IsForLinux => System.StartsWith("linux", StringComparison.Ordinal);
    public bool IsForWindows => System.StartsWith("win", StringComparison.Ordinal);

    /// <summary>The version, which all projects share.</summary>
    public static string Version { get; } = typeof(Download).Assembly.GetName().Version!.ToString(3);

    /// <summary>The name of the top folder in the archive.</summary>
    public string FolderName => IsGame ? "Ringwall" : "Ringwall-Server";

    /// <summary>The path of the folder to pack.</summary>
    public string Folder => Path.Combine(Repository.Downloads, Name, FolderName);

    /// <summary>
    /// The folder of the program inside <see cref="Folder"/>. On a Mac, it is inside the application bundle.
    /// </summary>
    public string ProgramFolder => IsForMac ? Path.Combine("Ringwall.app", "Contents", "MacOS") : "";

    /// <summary>The path of the archive.</summary>
    public string Archive =>
        Path.Combine(Repository.Downloads, $"{FolderName}-{Version}-{Computer}{(IsForWindows ? ".zip" : ".tar.gz")}");
}

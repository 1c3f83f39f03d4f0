using Tolvane.QV.Publishing;

// Creates the downloads for players: all of them for a release, or only those named on the command line.
var unknown = args.Except(Download.All.Select(static one => one.Name)).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine(
        $"Unknown download: {string.Join(", ", unknown)}. Available: {string.Join(", ", Download.All.Select(static one => one.Name))}."
    );
    return 1;
}
try
{
    if (args.Length == 0)
        Translations.Check();
    foreach (var download in Download.All.Where(one => args.Length == 0 || args.Contains(one.Name)))
    {
        DownloadFolder.Create(download);
        Archive.Pack(download);
        Console.WriteLine(
            $"{Path.GetRelativePath(Environment.CurrentDirectory, download.Archive)}  {new FileInfo(download.Archive).Length / 1e6:0} MB"
        );
        if (download.IsGame)
            Console.WriteLine($"  Game server: {BuildFiles.FindServerAddress(download) ?? "none"}");
        Try(download);
    }
    return 0;
}
catch (InvalidDataException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static void Try(Download download)
{
    // Use a path with spaces and non-Latin letters, as many players have.
    var desk = Path.Combine(Path.GetTempPath(), $"Ring wall 晨光堡垒 {Environment.ProcessId}");
    try
    {
        Archive.Unpack(download, desk);
        var programs = Path.Combine(desk, download.FolderName, download.ProgramFolder);
        Inspection.Check(download, programs);
        if (FirstStart.IsPossible(download))
            FirstStart.Check(download, programs, Path.Combine(desk, "saves"));
        else
            Console.WriteLine("  All files are included. Not started, because this computer has another system.");
    }
    finally
    {
        Directory.Delete(desk, recursive: true);
    }
}

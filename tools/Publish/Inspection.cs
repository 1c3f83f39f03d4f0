namespace Tolvane.QV.Publishing;

/// <summary>The test that an unpacked download is complete and contains no unnecessary files.</summary>
static class Inspection
{
    /// <summary>Throws an exception if the download has an error.</summary>
    /// <param name="programs">The folder with the program.</param>
    public static void Check(Download download, string programs)
    {
        void Demand(bool holds, string fault)
        {
            if (!holds)
                throw new InvalidDataException($"{download.Name}: {fault}");
        }
        Demand(
            MachineCode.GetSystems(Path.Combine(programs, download.Program)).Contains(download.System),
            $"{download.Program} is not a program for {download.System}."
        );
        foreach (var file in Directory.EnumerateFiles(programs))
        {
            Demand(
                Path.GetExtension(file) != ".pdb",
                $"{Path.GetFileName(file)} is a debug file and must not be included."
            );
            var systems = MachineCode.GetSystems(file);
            Demand(
                systems is [] || systems.Contains(download.System),
                $"{Path.GetFileName(file)} is built for another system: {string.Join(", ", systems)}."
            );
        }
        foreach (var file in GetExpectedContent(download))
        {
            var name = Path.GetRelativePath(Repository.GetPath("content"), file.FullName);
            Demand(
                new FileInfo(Path.Combine(programs, "content", name)) is { Exists: true } packed
                    && packed.Length == file.Length,
                $"content/{name} is missing or incomplete."
            );
        }
    }

    /// <summary>Returns the content files that the download must contain.</summary>
    static IEnumerable<FileInfo> GetExpectedContent(Download download) =>
        from folder in new DirectoryInfo(Repository.GetPath("content")).EnumerateDirectories()
        where download.IsGame ? folder.Name != "node_modules" : folder.Name == "server"
        from file in folder.EnumerateFiles("*", SearchOption.AllDirectories)
        select file;
}

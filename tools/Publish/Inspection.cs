namespace Tolvane.QV.Publishing;

/// <summary>The test that an unpacked download is complete and contains no unnecessary files.</summary>
static class Inspection
{
    /// <summary>Throws an exception if the download has an error.</summary>
    /// <param name="programs">The folder with the program.</param>
    public static void Pass(Download download, string programs)
    {
        void Demand(bool holds, string fault)
        {
            if (!holds)
                throw new InvalidDataException($"{download.Name}: {fault}");
        }
        Demand(
            MachineCode.Systems(Path.Combine(programs, download.Program)).Contains(download.System),
            $"{download.Program} is not a program for {download.System}."
        );
        foreach (var file in Directory.EnumerateFiles(programs))
        {
            Demand(
                Path.GetExtension(file) != ".pdb",
                $"{Path.GetFileName(file)} is a debug file and must not be included."
            );
            Demand(
                MachineCode.Systems(file) is var systems && (systems is [] || systems.Contains(download.System)),
                $"{Path.GetFileName(file)} is built for another system: {string.Join(", ", systems)}."
            );
        }
        foreach (var file in Content(download))
        {
            var name = Path.GetRelativePath(Repository.At("content"), file.FullName);
            Demand(
                new FileInfo(Path.Combine(programs, "content", name)) is { Exists: true } packed
                    && packed.Length == file.Length,
                $"content/{name} is missing or incomplete."
            );
        }
    }

    /// <summary>Returns the content files that the download must contain.</summary>
    static IEnumerable<FileInfo> Content(Download download) =>
        from folder in new DirectoryInfo(Repository.At("content")).EnumerateDirectories()
        where download.IsGame ? folder.Name != "node_modules" : folder.Name == "server"
        from file in folder.EnumerateFiles("*", SearchOption.AllDirectories)
        select file;
}

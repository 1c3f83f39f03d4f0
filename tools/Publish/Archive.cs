using System.Formats.Tar;
using System.IO.Compression;

namespace Tolvane.QV.Publishing;

/// <summary>The archives in which players get the downloads.</summary>
static class Archive
{
    const UnixFileMode FileMode =
        UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    const UnixFileMode ExecutableMode =
        FileMode | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    /// <summary>Creates the archive: ZIP for Windows, TAR.GZ for other systems.</summary>
    public static void Pack(Download download)
    {
        File.Delete(download.Archive);
        if (download.IsForWindows)
        {
            ZipFile.CreateFromDirectory(
                download.Folder,
                download.Archive,
                CompressionLevel.SmallestSize,
                includeBaseDirectory: true
            );
            return;
        }
        using var packed = new GZipStream(File.Create(download.Archive), CompressionLevel.SmallestSize);
        using var tar = new TarWriter(packed);
        string[] programs =
        [
            Path.Combine(download.Folder, download.ProgramFolder, download.Program),
            Path.Combine(download.Folder, "Ringwall.desktop"),
        ];
        foreach (
            var file in Directory
                .EnumerateFiles(download.Folder, "*", SearchOption.AllDirectories)
                .Order(StringComparer.Ordinal)
        )
        {
            using var data = File.OpenRead(file);
            var name = Path.Combine(download.FolderName, Path.GetRelativePath(download.Folder, file))
                .Replace('\\', '/');
            // Set the file mode explicitly, because Windows has no executable flag that could be read from the file.
            tar.WriteEntry(
                new PaxTarEntry(TarEntryType.RegularFile, name)
                {
                    Mode = programs.Contains(file) ? ExecutableMode : FileMode,
                    DataStream = data,
                }
            );
        }
    }

    public static void Unpack(Download download, string to)
    {
        Directory.CreateDirectory(to);
        if (download.IsForWindows)
        {
            ZipFile.ExtractToDirectory(download.Archive, to);
            return;
        }
        using var packed = new GZipStream(File.OpenRead(download.Archive), CompressionMode.Decompress);
        TarFile.ExtractToDirectory(packed, to, overwriteFiles: false);
    }
}

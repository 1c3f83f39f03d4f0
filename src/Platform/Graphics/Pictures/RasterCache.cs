using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// The cache of rendered pictures on the disk. It exists because reading them is ten times as fast as rendering them.
/// The cache is cleared when the program or any picture file changes.
/// </summary>
sealed class RasterCache
{
    const long MaxBytes = 400L << 20;
    readonly Lazy<string?> folder = new(OpenFolder);

    static string RootFolder => Path.Combine(Device.DataFolder, "cache", "pictures");

    /// <summary>Deletes the picture cache to free disk space. Caching stays off until the next start.</summary>
    /// <returns>Whether there was a cache.</returns>
    public static bool DeleteAll()
    {
        if (!Directory.Exists(RootFolder))
            return false;
        try
        {
            Directory.Delete(RootFolder, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Note($"Cannot delete all files of the picture cache: {e.Message}");
        }
        return true;
    }

    /// <summary>
    /// Creates the cache folder if necessary and returns its path, or null if that fails. An outdated or too large
    /// cache is deleted first.
    /// </summary>
    static string? OpenFolder()
    {
        var root = RootFolder;
        var folder = Path.Combine(root, GetFolderName());
        try
        {
            if (
                Directory.Exists(root)
                && (
                    !Directory.Exists(folder)
                    || new DirectoryInfo(folder).EnumerateFiles().Sum(static f => f.Length) > MaxBytes
                )
            )
                Directory.Delete(root, true);
            Directory.CreateDirectory(folder);
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Note($"The picture cache is off: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the name of the cache folder, which is different for each version of the program and of the picture
    /// files.
    /// </summary>
    static string GetFolderName()
    {
        var text = new StringBuilder(typeof(RasterCache).Module.ModuleVersionId.ToString());
        foreach (var name in new[] { "art", "icons" })
            if (new DirectoryInfo(Path.Combine(Device.ContentFolder, name)) is { Exists: true } folder)
                foreach (
                    var file in folder
                        .EnumerateFiles("*", SearchOption.AllDirectories)
                        .OrderBy(static f => f.FullName, StringComparer.Ordinal)
                )
                    text.Append(Path.GetRelativePath(folder.FullName, file.FullName))
                        .Append(file.Length)
                        .Append(file.LastWriteTimeUtc.Ticks);
        return GetFileName(text.ToString());
    }

    /// <summary>Returns a file name that is derived from the hash of a string.</summary>
    static string GetFileName(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 12);

    /// <summary>
    /// Returns the pixels of a picture from the cache. If the picture isn't cached, calls <paramref name="render"/> and
    /// caches the result. <paramref name="density"/>, the number of pixels per unit of the picture, and
    /// <paramref name="pixelsPerCanvasUnit"/> must be the values that <paramref name="render"/> uses.
    /// </summary>
    /// <param name="pictureKey">The key of the picture.</param>
    public Raster GetOrRender(string pictureKey, float density, float pixelsPerCanvasUnit, Func<Raster> render)
    {
        if (folder.Value is null)
            return render();
        var path = Path.Combine(
            folder.Value,
            GetFileName(FormattableString.Invariant($"{pictureKey} {density} {pixelsPerCanvasUnit}"))
        );
        if (Read(path) is { } cached)
            return cached;
        var raster = render();
        if (Directory.Exists(folder.Value))
            Write(path, raster);
        return raster;
    }

    /// <summary>Returns the pixels of a picture from a cache file, or null if the file is missing or damaged.</summary>
    static Raster? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using var reader = new BinaryReader(new ZLibStream(File.OpenRead(path), CompressionMode.Decompress));
            var width = reader.ReadInt32();
            var height = reader.ReadInt32();
            float Next() => reader.ReadSingle();
            var raster = new Raster(
                new uint[width == 0 ? 0 : (width + 2) * (height + 2)],
                width,
                height,
                new(Next(), Next()),
                new(Next(), Next())
            );
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(raster.Pixels.AsSpan()));
            return raster;
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or UnauthorizedAccessException or OverflowException)
        {
            return null;
        }
    }

    static void Write(string path, Raster raster)
    {
        try
        {
            AtomicFile.Write(
                path,
                file =>
                {
                    using var writer = new BinaryWriter(new ZLibStream(file, CompressionLevel.Fastest));
                    writer.Write(raster.Width);
                    writer.Write(raster.Height);
                    foreach (var number in new[] { raster.Corner.X, raster.Corner.Y, raster.Scale.X, raster.Scale.Y })
                        writer.Write(number);
                    writer.Write(MemoryMarshal.AsBytes(raster.Pixels.AsSpan()));
                }
            );
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"Cannot write to the picture cache: {e.Message}");
            if (SaveFolder.IsDiskFull(e))
                DeleteAll();
        }
    }
}

using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// Keeps pixels on disk: reading them takes a tenth of the time of drawing them, and a start with a full cache never
/// loads the SVG reader. A change of any drawn file or of the program empties it.
/// </summary>
sealed class RasterCache
{
    const long MaxBytes = 400L << 20;
    readonly Lazy<string?> folder = new(Open);

    static string Root => Path.Combine(Device.DataFolder, "cache", "pictures");

    /// <summary>Leaves the disk to others; without its folder nothing more is kept before the next start.</summary>
    /// <returns>Whether there was anything.</returns>
    public static bool DeleteAll()
    {
        if (!Directory.Exists(Root))
            return false;
        try
        {
            Directory.Delete(Root, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Info($"Some pictures stay on the full disk: {e.Message}");
        }
        return true;
    }

    static string? Open()
    {
        var root = Root;
        var folder = Path.Combine(root, Stamp());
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
            Log.Info($"Pictures are drawn anew at each start: {e.Message}");
            return null;
        }
    }

    static string Stamp()
    {
        var text = new StringBuilder(typeof(RasterCache).Module.ModuleVersionId.ToString());
        foreach (var name in new[] { "art", "icons" })
            if (new DirectoryInfo(Path.Combine(Device.ContentFolder, name)) is { Exists: true } folder)
                foreach (
                    var file in folder
                        .EnumerateFiles("*", SearchOption.AllDirectories)
                        .OrderBy(static f => f.FullName, StringComparer.Ordinal)
                )
                    text.Append(file.FullName).Append(file.Length).Append(file.LastWriteTimeUtc.Ticks);
        return Name(text.ToString());
    }

    static string Name(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 12);

    public Raster Get(string picture, float density, float screen, Func<Raster> make)
    {
        if (folder.Value is null)
            return make();
        var path = Path.Combine(folder.Value, Name(FormattableString.Invariant($"{picture} {density} {screen}")));
        if (Read(path) is { } known)
            return known;
        var raster = make();
        if (Directory.Exists(folder.Value))
            Write(path, raster);
        return raster;
    }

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
            Log.ErrorOnce($"cannot keep pictures on disk: {e.Message}");
            if (SaveFolder.IsDiskFull(e))
                DeleteAll();
        }
    }
}

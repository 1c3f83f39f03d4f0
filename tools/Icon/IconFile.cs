using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Tolvane.QV.Icons;

/// <summary>The icon files of each operating system.</summary>
static class IconFile
{
    /// <summary>
    /// The sizes in pixels that Windows uses for files, shortcuts and the taskbar at all display scales.
    /// </summary>
    static readonly int[] windowsSizes = [16, 20, 24, 32, 40, 48, 64, 96, 128, 256];

    /// <summary>The sizes in pixels in a macOS icon, with the type codes of its file format.</summary>
    static readonly (string Kind, int Size)[] macSizes =
    [
        ("ic11", 32),
        ("ic12", 64),
        ("ic07", 128),
        ("ic08", 256),
        ("ic09", 512),
        ("ic10", 1024),
    ];

    /// <summary>
    /// The free space around a macOS icon, as a share of its size. macOS adds no space between icons.
    /// </summary>
    const float MacMargin = 0.1f;
    const int WindowSize = 128;
    const int LinuxSize = 256;
    const int BmpHeader = 54;

    /// <summary>Writes an ICO file.</summary>
    public static void WriteWindows(string path, Emblem emblem)
    {
        const int header = 6;
        const int entry = 16;
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write((short)1);
        file.Write((short)windowsSizes.Length);
        var pictures = windowsSizes.Select(size => DrawPng(emblem, size)).ToArray();
        var offset = header + entry * pictures.Length;
        foreach (var (size, picture) in windowsSizes.Zip(pictures))
        {
            // In this format, 0 means 256, which the cast does.
            file.Write((byte)size);
            file.Write((byte)size);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(picture.Length);
            file.Write(offset);
            offset += picture.Length;
        }
        foreach (var picture in pictures)
            file.Write(picture);
    }

    /// <summary>Writes an ICNS file.</summary>
    public static void WriteMac(string path, Emblem emblem)
    {
        const int header = 8;
        var pictures = macSizes.Select(one => (one.Kind, Png: DrawPng(emblem, one.Size, MacMargin))).ToArray();
        using var file = File.Create(path);
        void Begin(string kind, int length)
        {
            file.Write(Encoding.ASCII.GetBytes(kind));
            Span<byte> number = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, header + length);
            file.Write(number);
        }
        Begin("icns", pictures.Sum(static one => header + one.Png.Length));
        foreach (var (kind, png) in pictures)
        {
            Begin(kind, png.Length);
            file.Write(png);
        }
    }

    /// <summary>Writes a PNG file for menus and docks.</summary>
    public static void WriteLinux(string path, Emblem emblem) => File.WriteAllBytes(path, DrawPng(emblem, LinuxSize));

    /// <summary>Writes the BMP file that MonoGame loads as the icon of the window.</summary>
    public static void WriteWindowIcon(string path, Emblem emblem)
    {
        using var bitmap = emblem.Draw(WindowSize);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("BM"u8);
        file.Write(BmpHeader + bitmap.ByteCount);
        file.Write(0);
        file.Write(BmpHeader);
        file.Write(BmpHeader - 14);
        file.Write(WindowSize);
        // A negative height means that the rows are stored from top to bottom.
        file.Write(-WindowSize);
        file.Write((short)1);
        file.Write((short)32);
        file.Write(new byte[24]);
        file.Write(bitmap.GetPixelSpan());
    }

    static byte[] DrawPng(Emblem emblem, int size, float margin = 0)
    {
        using var bitmap = emblem.Draw(size, margin);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}

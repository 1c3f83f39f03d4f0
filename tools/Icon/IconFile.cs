using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Tolvane.QV.Icons;

/// <summary>The files in which systems keep the sizes of an icon.</summary>
static class IconFile
{
    /// <summary>For the program, its links and the taskbar, also on dense screens.</summary>
    static readonly int[] windowsSizes = [16, 20, 24, 32, 40, 48, 64, 96, 128, 256];
    static readonly (string Kind, int Size)[] macSizes =
    [
        ("ic11", 32),
        ("ic12", 64),
        ("ic07", 128),
        ("ic08", 256),
        ("ic09", 512),
        ("ic10", 1024),
    ];

    /// <summary>Icons of a Mac stand a little apart from each other.</summary>
    const float MacMargin = 0.1f;
    const int WindowSize = 128;
    const int MenuSize = 256;
    const int BmpHeader = 54;

    public static void WriteWindows(string path, Emblem emblem)
    {
        const int header = 6;
        const int entry = 16;
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write((short)1);
        file.Write((short)windowsSizes.Length);
        var pictures = windowsSizes.Select(size => Png(emblem, size)).ToArray();
        var offset = header + entry * pictures.Length;
        foreach (var (size, picture) in windowsSizes.Zip(pictures))
        {
            // A 0 stands for 256.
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

    public static void WriteMac(string path, Emblem emblem)
    {
        const int header = 8;
        var pictures = macSizes.Select(one => (one.Kind, Png: Png(emblem, one.Size, MacMargin))).ToArray();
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

    /// <summary>For menus and docks.</summary>
    public static void WriteLinux(string path, Emblem emblem) => File.WriteAllBytes(path, Png(emblem, MenuSize));

    /// <summary>The framework shows a resource of this form in the window's frame.</summary>
    public static void WriteWindow(string path, Emblem emblem)
    {
        using var bitmap = emblem.Draw(WindowSize);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("BM"u8);
        file.Write(BmpHeader + bitmap.ByteCount);
        file.Write(0);
        file.Write(BmpHeader);
        file.Write(BmpHeader - 14);
        file.Write(WindowSize);
        // Less than nothing: the rows begin at the top.
        file.Write(-WindowSize);
        file.Write((short)1);
        file.Write((short)32);
        file.Write(new byte[24]);
        file.Write(bitmap.GetPixelSpan());
    }

    static byte[] Png(Emblem emblem, int size, float margin = 0)
    {
        using var bitmap = emblem.Draw(size, margin);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}

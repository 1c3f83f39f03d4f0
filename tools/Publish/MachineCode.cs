using System.Buffers.Binary;

namespace Tolvane.QV.Publishing;

/// <summary>The detection of the systems for which a program or library is built.</summary>
static class MachineCode
{
    /// <summary>
    /// Returns the .NET runtime identifiers of the systems, or an empty array if the file is neither a program
    /// nor a library.
    /// </summary>
    public static string[] GetSystems(string path)
    {
        Span<byte> head = stackalloc byte[1024];
        using var file = File.OpenRead(path);
        head = head[..file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false)];
        if (head.Length < 64)
            return [];
        var first = BinaryPrimitives.ReadUInt32BigEndian(head);
        if (first == 0x7F454C46)
            return ["linux-" + GetProcessor(BinaryPrimitives.ReadUInt16LittleEndian(head[18..]))];
        if (first >> 16 == 0x4D5A)
            return
            [
                "win-"
                    + GetProcessor(
                        BinaryPrimitives.ReadUInt16LittleEndian(
                            head[(BinaryPrimitives.ReadInt32LittleEndian(head[60..]) + 4)..]
                        )
                    ),
            ];
        if (first == 0xCFFAEDFE)
            return ["osx-" + GetProcessor(BinaryPrimitives.ReadInt32LittleEndian(head[4..]))];
        if (first != 0xCAFEBABE)
            return [];
        // A universal library for both kinds of Mac.
        var systems = new string[BinaryPrimitives.ReadInt32BigEndian(head[4..])];
        for (var i = 0; i < systems.Length; i++)
            systems[i] = "osx-" + GetProcessor(BinaryPrimitives.ReadInt32BigEndian(head[(8 + 20 * i)..]));
        return systems;
    }

    static string GetProcessor(int code) =>
        code switch
        {
            0x3E or 0x8664 or 0x1000007 => "x64",
            0xB7 or 0xAA64 or 0x100000C => "arm64",
            _ => code.ToString("X"),
        };
}

using System.Globalization;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>A collection of SVG icons in a single file. A second file lists their names and positions.</summary>
sealed class IconSet
{
    readonly Dictionary<string, (long Offset, int Length)> entries = [];
    readonly string file;

    public IconSet(string name)
    {
        var path = Path.Combine(Device.ContentFolder, "icons", name);
        file = path + ".svgs";
        if (!File.Exists(path + ".index"))
            return;
        foreach (var line in File.ReadLines(path + ".index"))
            if (line.Split(' ') is [var icon, var offset, var length])
                entries[icon] = (
                    long.Parse(offset, CultureInfo.InvariantCulture),
                    int.Parse(length, CultureInfo.InvariantCulture)
                );
    }

    public bool Has(string iconName) => entries.ContainsKey(iconName);

    /// <summary>Returns the SVG source of the icon with the given name, which must exist.</summary>
    public string ReadSvg(string iconName)
    {
        var (offset, length) = entries[iconName];
        var bytes = new byte[length];
        using var handle = File.OpenHandle(file);
        RandomAccess.Read(handle, bytes, offset);
        return Encoding.UTF8.GetString(bytes);
    }
}

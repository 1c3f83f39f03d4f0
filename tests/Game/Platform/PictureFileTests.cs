using Tolvane.QV.Drawing;

namespace Tolvane.QV.Tests;

/// <summary>Checks that the program that draws the pictures neither overwrites nor distorts those of artists.</summary>
public sealed class PictureFileTests : TestHost
{
    [Theory]
    [InlineData("<svg/>", false)]
    [InlineData("<?xml version=\"1.0\"?>\n" + PictureFile.Header + "\n<svg/>", false)]
    [InlineData(PictureFile.Header + "\r\n<svg/>", true)]
    [InlineData(null, true)]
    public void OnlyGeneratedPicturesAreOverwritten(string? stored, bool isOverwritten)
    {
        var path = Path.Combine(Device.DataFolder, "heroes", "hero.svg");
        if (stored is not null)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, stored);
        }
        PictureFile.Save(path, "<svg>new</svg>");
        Assert.Equal(isOverwritten, File.ReadAllText(path).Contains("new"));
    }
}

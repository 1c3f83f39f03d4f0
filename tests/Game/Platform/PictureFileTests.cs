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

    /// <summary>Editors may indent the list of moving parts differently.</summary>
    [Fact]
    public void MovingPartsOfReplacedPictureAreKept()
    {
        var folder = Path.Combine(Device.DataFolder, "scene") + "/";
        Directory.CreateDirectory(folder);
        File.WriteAllText(folder + "city.svg", "<svg/>");
        File.WriteAllText(folder + "life.json", "{\r\n\t\"city\": [\r\n\t\t{ \"Stir\": \"Bobs\" }\r\n\t],\r\n}");
        var stage = new Stage("t", "#2B1B33");
        stage.Moving("flag", "Waves", 10, () => stage.Flat("M0 0H9V9Z", "#FFFFFF"));
        stage.Save(folder + "city.svg");
        Stage.SaveStirring(folder);
        var stored = File.ReadAllText(folder + "life.json");
        Assert.Contains("Bobs", stored);
        Assert.DoesNotContain("Waves", stored);
    }

    [Fact]
    public void TitlePictureShowsCharactersOfArtistsExactly()
    {
        var character = Path.Combine(Device.DataFolder, "01-hero.svg");
        // Rounding the factor 0.125 would make the red square smaller.
        File.WriteAllText(
            character,
            """
            <?xml version="1.0"?>
            <svg width="400" height="480" xmlns="http://www.w3.org/2000/svg">
              <defs><linearGradient id="red"><stop style="stop-color:#ff0000" /></linearGradient></defs>
              <g id="layer1">
                <g id="Head" data-pivot="200 250" transform="scale(0.125)">
                  <path fill="url(#red)" d="m 800,800 h 800 v 800 h -800 z" />
                </g>
              </g>
            </svg>
            """
        );
        var title = Path.Combine(Device.DataFolder, "title.svg");
        var stage = new Stage("t", "#2B1B33");
        Guests.Stand(stage, character, 540, 960, 1);
        stage.Save(title, coarse: true);
        var pixels = new SvgDrawing(() => File.ReadAllText(title), new(0, 0, 1080, 1920)).Rasterize(1, 1).Pixels;
        Assert.Equal(100 * 100, pixels.Count(static pixel => pixel == 0xFF0000FF));
    }
}

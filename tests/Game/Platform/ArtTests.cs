namespace Tolvane.QV.Tests;

public sealed class ArtTests : TestHost
{
    [Fact]
    public void AllArtFilesAreValid() => Assert.Empty(Art.FindErrors());

    /// <summary>The game shows only the moving parts of these pictures, so new drawings without them are invisible.</summary>
    [Fact]
    public void AnimatedPicturesHaveMovingParts()
    {
        string[] animated =
        [
            "allies/*",
            "bosses/*",
            "defences/*-barrier",
            "defences/*-trap",
            "defences/*-turret",
            "effects/coin",
            "effects/dust-puff",
            "effects/explosion",
            "effects/ice-burst",
            "effects/lightning",
            "effects/stun-stars",
            "enemies/*",
            "flyers/bird-*",
            "flyers/plane-*",
            "heroes/*",
            "pets/*",
            "weapons/*",
        ];
        Assert.Empty(
            from pattern in animated
            from path in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "art"), $"{pattern}.svg")
            let key = $"{Path.GetDirectoryName(pattern)}/{Path.GetFileNameWithoutExtension(path)}"
            where Cutout.Get(key).Slots.Count == 0
            select $"{key}.svg: No group has the attribute data-pivot, so the game shows nothing"
        );
        Assert.Empty(Log.Errors);
    }

    /// <summary>Returns the result of <paramref name="read"/> while content/art contains only the given file.</summary>
    static T ReadWithFile<T>(string fileName, string text, Func<T> read)
    {
        var content = Device.ContentFolder;
        var path = Path.Combine(Device.DataFolder, "content", "art", fileName);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        Device.ContentFolder = Path.Combine(Device.DataFolder, "content");
        try
        {
            return read();
        }
        finally
        {
            Device.ContentFolder = content;
        }
    }

    /// <summary>A picture as drawing programs save it, with a red square.</summary>
    const string SavedPicture = """
        <?xml version="1.0" encoding="UTF-8" standalone="no"?>
        <!DOCTYPE svg PUBLIC "-//W3C//DTD SVG 1.1//EN" "http://www.w3.org/Graphics/SVG/1.1/DTD/svg11.dtd">
        <!-- Created with a drawing program -->
        <svg
           width="80px"
           height="40"
           viewBox="0 0 80 40"
           xmlns="http://www.w3.org/2000/svg">
          <style>.red { fill:url(#red) }</style>
          <defs><linearGradient id="red"><stop offset="0" style="stop-color:#ff0000" /></linearGradient></defs>
          <g
             id="Frame_1"
             data-pivot="20 20"><path class="red" d="M0 0H40V40H0Z" /></g>
          <g
             id="Frame_2"
             data-pivot="60 20" />
        </svg>
        """;

    [Fact]
    public void FilesOfDrawingProgramsAreShownCompletely()
    {
        const uint Red = 0xFF0000FF;
        var (picture, pixels, slotPixels) = ReadWithFile(
            "effects/saved.svg",
            SavedPicture,
            () =>
            {
                Assert.Empty(Art.FindErrors());
                var picture = Art.Get("effects/saved");
                var slot = Cutout.Get("effects/saved").Slots[0].Picture;
                return (picture, picture.Drawing.Rasterize(1, 1).Pixels, slot.Drawing.Rasterize(1, 1).Pixels);
            }
        );
        Assert.Equal((new Vector2(80, 40), 2), (picture.Size, picture.FrameCount));
        Assert.Contains(Red, pixels);
        Assert.Contains(Red, slotPixels);
        Assert.DoesNotContain("#ff0000", StatusColors.Apply(SavedPicture, StatusEffect.Frozen));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void WeaponsInLayersHaveMuzzles()
    {
        var (turretMuzzle, heldWeapon) = ReadWithFile(
            "weapons/saved.svg",
            """
            <svg width="80" height="40" viewBox="0 0 80 40" xmlns="http://www.w3.org/2000/svg">
              <g id="layer1"><g id="Gun" data-pivot="20 20" data-muzzle="70 20" /></g>
            </svg>
            """,
            () =>
            {
                var weapon = Cutout.Get("weapons/saved");
                return (weapon.Muzzle, weapon.FindHeldWeapon("weapons/saved"));
            }
        );
        Assert.NotNull(turretMuzzle);
        Assert.NotNull(heldWeapon);
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData("""<svg width="210mm" height="297mm" />""", "210mm")]
    [InlineData("""<svg width="9" height="9"><text>A</text></svg>""", "path")]
    [InlineData("""<svg width="9" height="9"><image href="b.png" /></svg>""", "Embed")]
    [InlineData("""<svg width="9" height="9"><g></svg>""", "line 1")]
    public void PicturesThatCannotBeShownAreReported(string text, string reason) =>
        Assert.Contains(reason, Assert.Single(ReadWithFile("a.svg", text, () => Art.FindErrors().ToArray())));

    [Theory]
    [InlineData("ui/popup", 240, 240)]
    [InlineData("scene/field-01-1", 1080, 1920)]
    [InlineData("noto:coin", 128, 128)]
    [InlineData("game:fireball", 128, 128)]
    public void PictureSizesAreKnownWithoutWindow(string key, float width, float height) =>
        Assert.Equal(new Vector2(width, height), Art.Get(key).Size);

    [Fact]
    public void PicturesReportFrameAreasAndSlices()
    {
        Assert.Equal(new Rect(0.5f, 0, 0.25f, 1), Art.Get("effects/coin").GetFrameArea(2));
        Assert.Equal(
            (3, 1f),
            (Art.Get("effects/lightning").FrameCount, Art.Get("effects/lightning").GetFrameArea(1).Width)
        );
        Assert.Equal(new Insets(76, 80, 76, 84), Art.Get("ui/popup").FrameBorder);
    }

    [Fact]
    public void UnknownPictureIsLoggedOnce()
    {
        var before = Log.Errors.Count;
        Art.Get("no/such/picture");
        Art.Get("no/such/picture");
        Assert.Equal(1, Log.Errors.Count - before);
    }

    [Fact]
    public void ShadesAreDerivedFromBaseColour()
    {
        // The SVG artwork uses exactly these shades of the base colour.
        Assert.Equal("#7BC2FF", Shades.Lighten("#3F86F0"));
        Assert.Equal("#1F3AB2", Shades.Darken("#3F86F0"));
    }

    [Fact]
    public void TextWidthIsSumOfGlyphWidths()
    {
        Assert.Equal(96, Font.MeasureWidth("战斗", 48), 0.01f);
        Assert.Equal(Font.MeasureWidth("12", 50) + Font.MeasureWidth("a", 50), Font.MeasureWidth("12a", 50), 0.01f);
        Assert.True(Font.MeasureWidth("i", 40) < Font.MeasureWidth("W", 40));
        // A Thai vowel and its tone mark are drawn above the consonant, so they add no width.
        Assert.Equal(Font.MeasureWidth("ท", 50), Font.MeasureWidth("ที่", 50), 0.1f);
        using SkiaSharp.SKPath low = Font.GetGlyphs("ที")[0].GetOutline(50)!,
            high = Font.GetGlyphs("ที่")[0].GetOutline(50)!;
        Assert.True(high.Bounds.Top < low.Bounds.Top - 3);
    }
}

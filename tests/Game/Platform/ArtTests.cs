namespace Tolvane.QV.Tests;

public sealed class ArtTests : TestHost
{
    [Fact]
    public void AllArtFilesAreValid() => Assert.Empty(Art.FindErrors());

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

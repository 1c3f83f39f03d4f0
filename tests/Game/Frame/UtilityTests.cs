using System.IO.Compression;

namespace Tolvane.QV.Tests;

public sealed class UtilityTests : TestHost
{
    [Theory]
    [InlineData(0, "0")]
    [InlineData(1.125, "1.13")]
    [InlineData(114.49, "114")]
    [InlineData(488.75, "489")]
    [InlineData(999.999, "1000")]
    [InlineData(1000, "1K")]
    [InlineData(-1000, "-1000")]
    [InlineData(-1500, "-1.5K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(1.19e12, "1.19T")]
    [InlineData(999.9e12, "1000T")]
    [InlineData(1e15, "1aa")]
    [InlineData(-2.5e19, "-25ab")]
    [InlineData(1e33, "1ag")]
    [InlineData(1e93, "1ba")]
    [InlineData(double.MaxValue, "180dt")]
    public void LargeNumbersAreAbbreviated(double number, string text) =>
        Assert.Equal(text, MPHelper.FormatNumber(number));

    [Theory]
    [InlineData(0.255, "0.26%")]
    [InlineData(12.5, "12.5%")]
    [InlineData(1056, "1,056%")]
    [InlineData(1234567, "1.23M%")]
    public void ThousandsOfPercentAreNotAbbreviated(double number, string text) =>
        Assert.Equal(text, MPHelper.FormatPercent(number));

    [Theory]
    [InlineData(7, "07", "07", "7 s")]
    [InlineData(60, "01:00", "01:00", "1 min")]
    [InlineData(3600, "01:00:00", "01:00:00", "1 h")]
    [InlineData(86400, "24:00:00", "01day 00h 00m", "1 d")]
    [InlineData(90061, "25:01:01", "01day 01h 01m", "1 d 1 h")]
    public void DurationsShowOnlyNeededUnits(int seconds, string text, string season, string length)
    {
        Texts.SetLanguage("en");
        Assert.Equal(
            (text, season, length),
            (
                MPHelper.ForMatTimeCounter(seconds),
                MPHelper.ForMatTimeCounterPVPSeason(seconds),
                MPHelper.FormatDuration(seconds)
            )
        );
    }

    [Theory]
    [InlineData("en", "1.5K 12,345 2026-12-24 18:05")]
    [InlineData("de", "1,5K 12.345 24.12.2026 18:05")]
    [InlineData("fr", "1,5K 12\u00A0345 24/12/2026 18:05")]
    public void NumbersAndDatesUseFormatOfLanguage(string language, string expected)
    {
        Texts.SetLanguage(language);
        Assert.Equal(
            expected,
            $"{MPHelper.FormatGameMoney(1500)} {MPHelper.FormatWhole(12345)} {Texts.Localize(new DateTime(2026, 12, 24, 18, 5, 0))}"
        );
    }

    [Fact]
    public void CompressedTextsAreDecompressedUnchanged()
    {
        foreach (var text in (string[])["", "塔防 – Übermut", new('a', 4096), new('b', 4097)])
            Assert.Equal(text, StringToolbox.Base64ZipDecodeString(StringToolbox.Base64ZipEncodeString(text) + "\r\n"));
        Assert.Equal("eNoDAAAAAAE=", StringToolbox.Base64ZipEncodeString(""));
        Assert.StartsWith("eN", StringToolbox.Base64ZipEncodeString("any"));
        Assert.Equal("MMa"u8.ToArray(), StringToolbox.Base64DecodeByteArray("TQ==TWE="));
        using var gzip = new MemoryStream();
        using (var zip = new GZipStream(gzip, CompressionMode.Compress))
            zip.WriteByte(1);
        Assert.Throws<InvalidDataException>(() => StringToolbox.Decompress(gzip.ToArray()));
    }
}

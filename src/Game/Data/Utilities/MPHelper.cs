namespace Tolvane.QV.Data;

/// <summary>Formats numbers and times for the player, and makes random decisions.</summary>
public static class MPHelper
{
    /// <summary>Returns a digest of a text, as 40 upper-case hexadecimal digits.</summary>
    public static string GenMacSignature(string macData) => Service.ServerKeys.ComputeDigest(macData);

    /// <summary>
    /// Formats a number in short form, such as 489, 1.5K, 2.34M, 7B, 1.19T, 5aa or 12.3ab. Numbers from 10 to 999 are
    /// rounded to whole numbers.
    /// </summary>
    public static string FormatNumber(double num)
    {
        var size = Math.Abs(num);
        var steps = 0;
        // A negative number changes to the next unit only above 1000, not at 1000. Rounding removes the errors of the
        // divisions. Otherwise, 1e33 would stay below 1000 of the previous unit.
        for (; double.IsFinite(size) && (num > 0 ? size >= 1e3 : size > 1e3); size = Math.Round(size / 1e3, 9))
            steps++;
        return steps == 0
            ? FormatShort(size < 10 ? num : Math.Round(num))
            : FormatThreeDigits(num < 0 ? -size : size) + GetSuffix(steps);
    }

    /// <summary>
    /// Returns the suffix for a power of 1000: K for 1, M for 2, B for 3, T for 4, then two letters from aa to az, ba
    /// and so on.
    /// </summary>
    static string GetSuffix(int exponent) =>
        exponent <= 4
            ? "KMBT"[exponent - 1].ToString()
            : $"{(char)('a' + (exponent - 5) / 26)}{(char)('a' + (exponent - 5) % 26)}";

    /// <summary>Formats an amount of money or items. Fractions are cut off.</summary>
    public static string FormatGameMoney(double num) => FormatNumber(Math.Floor(num));

    /// <summary>
    /// Formats an amount as a whole number with separators if it is below <paramref name="MinFormat"/>, and in short
    /// form otherwise.
    /// </summary>
    public static string FormatMoney(double MinFormat, double money) =>
        money < MinFormat ? FormatWhole(money) : FormatNumber(money);

    /// <summary>
    /// Formats a percentage, such as 0.25%, 12.5% or 1,056%. From 100,000 on, it is shortened, such as 123K%.
    /// </summary>
    public static string FormatPercent(double percent) =>
        (Math.Abs(percent) < 1e3 ? FormatThreeDigits(percent) : FormatMoney(1e5, percent)) + "%";

    /// <summary>Formats a number in short form, followed by its unit, such as 2.5s, 12.5% or 1.2K.</summary>
    public static string FormatValue(double number, string unit = "") =>
        unit == "%"
            ? FormatPercent(number)
            : (Math.Abs(number) < 1e3 ? FormatThreeDigits(number) : FormatNumber(number)) + unit;

    /// <summary>Formats a number with thousands separators and without decimals, such as 1,056.</summary>
    public static string FormatWhole(double number) => number.ToString("N0", Texts.NumberFormat);

    /// <summary>Formats a number below 1000 with up to three significant digits, such as 1.23, 12.3 or 123.</summary>
    static string FormatThreeDigits(double number) =>
        number.ToString(
            Math.Abs(number) switch
            {
                >= 100 => "0",
                >= 10 => "0.#",
                _ => "0.##",
            },
            Texts.NumberFormat
        );

    /// <summary>Formats a number with up to two decimals, such as 2, 2.5 or 1234.56.</summary>
    public static string FormatShort(double number) => number.ToString("0.##", Texts.NumberFormat);

    /// <summary>Formats a time in the style of a clock, such as 07, 01:05 or 25:01:01.</summary>
    public static string ForMatTimeCounter(int seconds) =>
        seconds switch
        {
            < 60 => $"{seconds:00}",
            < 3600 => $"{seconds / 60:00}:{seconds % 60:00}",
            _ => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}",
        };

    /// <summary>
    /// Formats the remaining time like a clock, such as 01:05 or 12:30:00. From one day on, formats it with its two
    /// largest units, such as 1 d 13 h.
    /// </summary>
    public static string FormatTimeLeft(int seconds) =>
        seconds < 86400 ? ForMatTimeCounter(seconds) : FormatDuration(seconds);

    /// <summary>Formats a duration with its two largest units, such as 30 s, 1 min 30 s, 9 h or 1 d 13 h.</summary>
    public static string FormatDuration(int seconds)
    {
        (string TextKey, int Count)[] units =
        [
            ("time_days", seconds / 86400),
            ("time_hours", seconds / 3600 % 24),
            ("time_minutes", seconds / 60 % 60),
            ("time_seconds", seconds % 60),
        ];
        var largest = units
            .SkipWhile(static unit => unit.Count == 0)
            .Take(2)
            .Where(static unit => unit.Count > 0)
            .ToArray();
        return largest.Length == 0
            ? Texts.Localize("time_seconds", 0)
            : string.Join(' ', largest.Select(static unit => Texts.Localize(unit.TextKey, unit.Count)));
    }

    /// <summary>
    /// Formats the remaining time of a PvP season, in the style of a clock or, from one day on, with days, hours and
    /// minutes.
    /// </summary>
    public static string ForMatTimeCounterPVPSeason(int seconds) =>
        seconds < 86400
            ? ForMatTimeCounter(seconds)
            : Texts.Localize("season_time", seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60);

    /// <summary>Returns true with the given probability.</summary>
    /// <param name="percent">The probability from 0 to 1.</param>
    public static bool RandomPercent(float percent) => percent >= GameRandom.Range(0f, 1f);

    /// <summary>Returns true with the given probability.</summary>
    /// <param name="percent">The probability in percent, from 0 to 100.</param>
    public static bool GetDecision(float percent) => percent >= GameRandom.Range(0f, 100f);
}

namespace Tolvane.QV.Data;

/// <summary>Numbers and times as players read them, and small decisions.</summary>
public static class MPHelper
{
    /// <summary>40 upper-case digits that change with the text.</summary>
    public static string GenMacSignature(string macData) => Service.ServerKeys.ComputeDigest(macData);

    /// <summary>489, 1.5K, 2.34M, 7B, 1.19T, 5aa, 12.3ab. Only what is smaller than ten has parts that count.</summary>
    public static string FormatNumber(double num)
    {
        var size = Math.Abs(num);
        var steps = 0;
        // Below zero a whole thousand keeps the smaller unit.
        for (; double.IsFinite(size) && (num > 0 ? size >= 1e3 : size > 1e3); size /= 1e3)
            steps++;
        return steps == 0
            ? FormatShort(size < 10 ? num : Math.Round(num))
            : FormatThreeDigits(num < 0 ? -size : size) + Unit(steps);
    }

    /// <summary>K, M, B and T have names; then two letters count on: aa, ab ... az, ba.</summary>
    static string Unit(int steps) =>
        steps <= 4 ? "KMBT"[steps - 1].ToString() : $"{(char)('a' + (steps - 5) / 26)}{(char)('a' + (steps - 5) % 26)}";

    /// <summary>Amounts that players own, pay or get: never a fraction of one.</summary>
    public static string FormatGameMoney(double num) => FormatNumber(Math.Floor(num));

    /// <summary>In full with separators below <paramref name="MinFormat"/>.</summary>
    public static string FormatMoney(double MinFormat, double money) =>
        money < MinFormat ? FormatWhole(money) : FormatNumber(money);

    /// <summary>0.25%, 12.5%, 1,056%: in full as long as it can be read.</summary>
    public static string FormatPercent(double num) =>
        (Math.Abs(num) < 1e3 ? FormatThreeDigits(num) : FormatMoney(1e5, num)) + "%";

    /// <summary>What somebody or something can do: 2.5s, 12.5%, 1.2K.</summary>
    public static string FormatValue(double num, string unit = "") =>
        unit == "%" ? FormatPercent(num) : (Math.Abs(num) < 1e3 ? FormatThreeDigits(num) : FormatNumber(num)) + unit;

    /// <summary>In full with separators.</summary>
    public static string FormatWhole(double num) => num.ToString("N0", Texts.NumberFormat);

    /// <summary>Three digits say enough: 1.23, 12.3, 123.</summary>
    static string FormatThreeDigits(double num) =>
        num.ToString(
            Math.Abs(num) switch
            {
                >= 100 => "0",
                >= 10 => "0.#",
                _ => "0.##",
            },
            Texts.NumberFormat
        );

    /// <summary>With two decimals at most.</summary>
    public static string FormatShort(double num) => num.ToString("0.##", Texts.NumberFormat);

    /// <summary>07, 01:05, 25:01:01.</summary>
    public static string ForMatTimeCounter(int seconds) =>
        seconds switch
        {
            < 60 => $"{seconds:00}",
            < 3600 => $"{seconds / 60:00}:{seconds % 60:00}",
            _ => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}",
        };

    /// <summary>The time that is left of something: from a day on, nobody counts the seconds.</summary>
    public static string FormatTimeLeft(int seconds) =>
        seconds < 86400 ? ForMatTimeCounter(seconds) : FormatDuration(seconds);

    /// <summary>How long something lasts, in its two largest units: 30 s, 1 min 30 s, 9 h, 1 d 13 h.</summary>
    public static string FormatDuration(int seconds)
    {
        (string Term, int Count)[] units =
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
            : string.Join(' ', largest.Select(static unit => Texts.Localize(unit.Term, unit.Count)));
    }

    /// <summary>From a day on with days, hours and minutes.</summary>
    public static string ForMatTimeCounterPVPSeason(int seconds) =>
        seconds < 86400
            ? ForMatTimeCounter(seconds)
            : Texts.Localize("season_time", seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60);

    /// <summary>True in this share of all cases; 1 is always.</summary>
    public static bool RandomPercent(float percent) => percent >= GameRandom.Range(0f, 1f);

    /// <summary>The same with 100 as always.</summary>
    public static bool GetDecision(float percent) => percent >= GameRandom.Range(0f, 100f);
}

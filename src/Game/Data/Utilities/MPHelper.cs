using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Numbers and times as players read them, and small decisions.</summary>
public static class MPHelper
{
    /// <summary>40 upper-case digits that change with the text.</summary>
    public static string GenMacSignature(string macData) => Service.Keys.Digest(macData);

    /// <summary>489, 1.5K, 2.34M, 7B; beyond that 1.00e+12. Only what is smaller than ten has parts that count.</summary>
    public static string FormatNumber(double num) => num switch
    {
        >= -1e3 and < 1e3 => Short(Math.Abs(num) < 10 ? num : Math.Round(num)),
        >= 1e3 and < 1e6 or >= -1e6 and < -1e3 => Three(num / 1e3) + "K",
        >= 1e6 and < 1e9 or >= -1e9 and < -1e6 => Three(num / 1e6) + "M",
        >= 1e9 and < 1e12 or >= -1e12 and < -1e9 => Three(num / 1e9) + "B",
        _ => Sci(num, 3),
    };
    /// <summary>Amounts that players own, pay or get: never a fraction of one.</summary>
    public static string FormatGameMoney(double num) => FormatNumber(Math.Floor(num));
    /// <summary>In full with separators below <paramref name="MinFormat"/>.</summary>
    public static string FormatMoney(double MinFormat, double money) => money < MinFormat ? Whole(money) : FormatNumber(money);
    /// <summary>In full with separators.</summary>
    public static string Whole(double num) => num.ToString("N0", Texts.Numbers);

    /// <summary>Three digits say enough: 1.23, 12.3, 123.</summary>
    static string Three(double num) => num.ToString(Math.Abs(num) switch { >= 100 => "0", >= 10 => "0.#", _ => "0.##" }, Texts.Numbers);
    /// <summary>With two decimals at most.</summary>
    public static string Short(double num) => num.ToString("0.##", Texts.Numbers);

    /// <summary>Engineering notation: the exponent is a multiple of three.</summary>
    public static string Sci(double x, int significant_digits)
    {
        if (x == 0 || !double.IsFinite(x)) return x.ToString(Texts.Numbers);
        var size = Math.Abs(x);
        var group = Group(size);
        var mantissa = size / Math.Pow(1000, group);
        var decimals = Math.Clamp(significant_digits - 1 - (mantissa >= 100 ? 2 : mantissa >= 10 ? 1 : 0), 0, 15);
        var digits = Math.Round(mantissa, decimals, MidpointRounding.ToEven).ToString("F" + decimals, Texts.Numbers);
        return (x < 0 ? "-" : "") + digits + (group == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"e{group * 3:+0;-0}"));
    }

    /// <summary>07, 01:05, 25:01:01.</summary>
    public static string ForMatTimeCounter(int seconds) => seconds switch
    {
        < 60 => $"{seconds:00}",
        < 3600 => $"{seconds / 60:00}:{seconds % 60:00}",
        _ => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}",
    };
    /// <summary>From a day on with days, hours and minutes.</summary>
    public static string ForMatTimeCounterPVPSeason(int seconds) =>
        seconds < 86400 ? ForMatTimeCounter(seconds) : Texts.Of("season_time", seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60);

    /// <summary>True in this share of all cases; 1 is always.</summary>
    public static bool RandomPercent(float percent) => percent >= Chance.Range(0f, 1f);
    /// <summary>The same with 100 as always.</summary>
    public static bool GetDecision(float percent) => percent >= Chance.Range(0f, 100f);

    /// <summary>The logarithm may miss an exact power of a thousand by a hair.</summary>
    static int Group(double size)
    {
        var group = (int)Math.Floor(Math.Log10(size) / 3);
        if (size >= Math.Pow(1000, group + 1)) return group + 1;
        return size < Math.Pow(1000, group) ? group - 1 : group;
    }
}

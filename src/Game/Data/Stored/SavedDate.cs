using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Converts dates and times in the save to and from text.</summary>
public static class SavedDate
{
    static readonly string[] formats =
    [
        GameConstant.dateTimeFormat,
        GameConstant.dateTimeFormat2,
        PlayerManager.DATE_FORMAT,
    ];

    /// <summary>Returns a date and time as text.</summary>
    public static string Format(DateTime time) =>
        time.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>Returns the date and time in a text, or null if there is none.</summary>
    public static DateTime? Parse(string? text) =>
        DateTime.TryParseExact(text?.Trim(), formats, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>
    /// Reads the date of a past event. Returns false if there is none or it is in the future, because the clock was
    /// wrong. In that case, store the current time instead. Otherwise nothing would be due until the future date.
    /// </summary>
    public static bool TryParsePast(string? text, DateTime now, out DateTime date)
    {
        date = Parse(text) ?? DateTime.MaxValue;
        return date <= now;
    }
}

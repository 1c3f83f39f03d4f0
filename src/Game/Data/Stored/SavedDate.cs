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

    /// <summary>Converts a date and time to the text format of the save, such as <c>12/31/2025 23:59:59</c>.</summary>
    public static string Format(DateTime time) =>
        time.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// Converts a string from the save to a date and time, or returns null if the string is null or invalid.
    /// </summary>
    public static DateTime? Parse(string? text) =>
        DateTime.TryParseExact(text?.Trim(), formats, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>
    /// Reads the date of a past event from the save. Returns false if the text is invalid, or if the date is in the
    /// future because the clock was wrong. In that case, store the current time instead.
    /// </summary>
    public static bool TryParsePastDate(string? text, DateTime now, out DateTime date)
    {
        date = Parse(text) ?? DateTime.MaxValue;
        return date <= now;
    }
}

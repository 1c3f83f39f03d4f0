using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Dates in the rows of the save: of the last claim, the last play, the start of a countdown.</summary>
public static class SavedDate
{
    static readonly string[] forms =
    [
        GameConstant.dateTimeFormat,
        GameConstant.dateTimeFormat2,
        PlayerManager.DATE_FORMAT,
    ];

    public static string Format(DateTime time) =>
        time.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);

    public static DateTime? Parse(string? text) =>
        DateTime.TryParseExact(text?.Trim(), forms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>
    /// Reads when something happened. False when there is no date, or one that lies ahead because the clock was wrong: the caller then
    /// stores now, or nothing would be due until that day.
    /// </summary>
    public static bool TryParsePast(string? text, DateTime now, out DateTime date)
    {
        date = Parse(text) ?? DateTime.MaxValue;
        return date <= now;
    }
}

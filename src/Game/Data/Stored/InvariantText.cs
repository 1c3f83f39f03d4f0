using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// Converts numbers, switches and dates to and from texts that don't depend on the language. Reading also accepts other
/// common formats, such as <c>true</c> for a switch or <c>25.0</c> for a whole number.
/// </summary>
static class InvariantText
{
    static readonly CultureInfo invariantCulture = CultureInfo.InvariantCulture;

    /// <summary>Converts a value to text in a format that doesn't depend on the player's language.</summary>
    public static string Format<T>(T value) =>
        value switch
        {
            bool on => on ? "1" : "0",
            DateTime date => date.ToString(GameConstant.dateTimeFormat, invariantCulture),
            IFormattable number => number.ToString(null, invariantCulture),
            _ => value?.ToString() ?? "",
        };

    /// <summary>
    /// Converts a string to the type <typeparamref name="T"/>, which can be a string, a number, a
    /// <see langword="bool"/> or a date. Returns false if the string is invalid.
    /// </summary>
    public static bool TryParse<T>(string text, out T value)
    {
        var read = Parse(typeof(T), text.Trim());
        value = read is T typed ? typed : default!;
        return read is T;
    }

    static object? Parse(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(DateTime))
            return
                DateTime.TryParseExact(
                    text,
                    GameConstant.dateTimeFormat,
                    invariantCulture,
                    DateTimeStyles.None,
                    out var exact
                ) || DateTime.TryParse(text, invariantCulture, out exact)
                ? exact
                : null;
        if (ParseNumber(text) is not { } number)
            return null;
        if (type == typeof(bool))
            return number > 0;
        if (type == typeof(int))
            return (int)Math.Clamp(number, int.MinValue, int.MaxValue);
        if (type == typeof(long))
            return long.TryParse(text, NumberStyles.Integer, invariantCulture, out var whole) ? whole : (long)number;
        if (type == typeof(float))
            return float.IsFinite((float)number) ? (float)number : null;
        return number;
    }

    /// <summary>
    /// Converts a string to a number, or returns null if it isn't a finite number. <c>true</c> counts as 1 and
    /// <c>false</c> as 0.
    /// </summary>
    public static double? ParseNumber(string text)
    {
        if (bool.TryParse(text, out var on))
            return on ? 1 : 0;
        if (double.TryParse(text, NumberStyles.Float, invariantCulture, out var number) && double.IsFinite(number))
            return number;
        return null;
    }
}

using System.Globalization;

namespace Tolvane.QV.Service;

/// <summary>
/// The fields of a request, which are checked when they are read. Methods that read a field throw a
/// <see cref="RefusedRequestException"/> if it is missing or invalid.
/// </summary>
/// <param name="keys">The keys that are accepted.</param>
/// <param name="disconnected">Cancelled when the client has disconnected.</param>
sealed class RequestFields(
    IReadOnlyDictionary<string, string> fields,
    ServerKeys[] keys,
    CancellationToken disconnected = default
)
{
    const int MaxTextLength = 200;

    /// <summary>The format of timestamps from the game. The day comes before the month.</summary>
    const string TimestampFormat = "yyyyddMMHHmmss";

    /// <summary>Cancelled when the client has disconnected.</summary>
    public CancellationToken Disconnected => disconnected;

    /// <summary>Returns a text field that must not be empty.</summary>
    public string GetText(string name, int maxLength = MaxTextLength) =>
        GetRawText(name, maxLength) is { Length: > 0 } text
            ? text
            : throw new RefusedRequestException($"{name} is missing");

    /// <summary>Returns a text field that may be empty but not missing.</summary>
    public string GetRawText(string name, int maxLength = MaxTextLength)
    {
        if (!fields.TryGetValue(name, out var text))
            throw new RefusedRequestException($"{name} is missing");
        return text.Length <= maxLength ? text : throw new RefusedRequestException($"{name} is too long");
    }

    /// <summary>Returns whether there is a field with this name. Old clients don't send all fields.</summary>
    public bool HasField(string name) => fields.ContainsKey(name);

    /// <summary>Returns a field with a whole number.</summary>
    public long GetNumber(string name) =>
        long.TryParse(GetText(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new RefusedRequestException($"{name} is not a whole number");

    /// <summary>
    /// Returns a field with an amount, which is a finite number of at least 0. Some amounts exceed the range of
    /// <c>long</c>.
    /// </summary>
    public double GetAmount(string name) =>
        double.TryParse(GetText(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount)
        && double.IsFinite(amount)
        && amount >= 0
            ? amount
            : throw new RefusedRequestException($"{name} is not a valid amount");

    /// <summary>
    /// Returns a field with the local time of the client. Only its format is checked, because clients are in different
    /// time zones.
    /// </summary>
    public string GetTimestamp(string name)
    {
        var text = GetText(name);
        return DateTime.TryParseExact(text, TimestampFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
            ? text
            : throw new RefusedRequestException($"{name} is not a valid timestamp");
    }

    /// <summary>Checks the signature of the request.</summary>
    /// <param name="values">The signed values, in the order in which the client signs them.</param>
    /// <exception cref="WrongKeysException">The signature doesn't match any valid keys.</exception>
    public void CheckSignature(params ReadOnlySpan<string> values)
    {
        var signature = GetText("mac");
        foreach (var pair in keys)
            if (pair.IsValidSignature(signature, values))
                return;
        throw new WrongKeysException();
    }

    /// <summary>Checks the shared key, which is sent with requests that have no signature.</summary>
    /// <param name="name">The name of the field that contains the key.</param>
    /// <exception cref="WrongKeysException">The shared key isn't valid.</exception>
    public void CheckSharedKey(string name)
    {
        var key = GetText(name);
        if (!keys.Any(pair => pair.IsSharedKey(key)))
            throw new WrongKeysException();
    }
}

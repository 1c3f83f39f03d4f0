using System.Globalization;

namespace Tolvane.QV.Service;

/// <summary>
/// The fields of a request, which are checked when they are read. Methods that read a field throw a
/// <see cref="RefusedRequestException"/> if it is missing or invalid.
/// </summary>
/// <param name="keys">The keys that are accepted.</param>
/// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
sealed class RequestFields(
    IReadOnlyDictionary<string, string> fields,
    ServerKeys[] keys,
    CancellationToken cancellationToken = default
)
{
    const int MaxTextLength = 200;

    /// <summary>The format of timestamps from the game. The day comes before the month.</summary>
    const string TimestampFormat = "yyyyddMMHHmmss";

    /// <summary>The token that is cancelled when the client has disconnected.</summary>
    public CancellationToken Disconnected => cancellationToken;

    /// <summary>
    /// Returns the text in a field of the request. If it is missing, empty or longer than <paramref name="maxLength"/>,
    /// the request is refused.
    /// </summary>
    public string GetText(string fieldName, int maxLength = MaxTextLength) =>
        GetRawText(fieldName, maxLength) is { Length: > 0 } text
            ? text
            : throw new RefusedRequestException($"{fieldName} is missing");

    /// <summary>
    /// Returns the text in a field of the request, which may be empty. If it is missing or longer than
    /// <paramref name="maxLength"/>, the request is refused.
    /// </summary>
    public string GetRawText(string fieldName, int maxLength = MaxTextLength)
    {
        if (!fields.TryGetValue(fieldName, out var text))
            throw new RefusedRequestException($"{fieldName} is missing");
        return text.Length <= maxLength ? text : throw new RefusedRequestException($"{fieldName} is too long");
    }

    /// <summary>Returns whether the request has a field with this name. Old clients don't send all fields.</summary>
    public bool HasField(string fieldName) => fields.ContainsKey(fieldName);

    /// <summary>Returns the whole number in a field of the request. If there is none, the request is refused.</summary>
    public long GetNumber(string fieldName) =>
        long.TryParse(GetText(fieldName), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new RefusedRequestException($"{fieldName} is not a whole number");

    /// <summary>
    /// Returns the number in a field of the request, which may have decimals or exceed the range of <c>long</c>. If it
    /// is missing, negative or infinite, the request is refused.
    /// </summary>
    public double GetAmount(string fieldName) =>
        double.TryParse(GetText(fieldName), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount)
        && double.IsFinite(amount)
        && amount >= 0
            ? amount
            : throw new RefusedRequestException($"{fieldName} is not a valid amount");

    /// <summary>
    /// Returns the local time of the client, as a text, from a field of the request. Only the format is checked,
    /// because clients are in different time zones.
    /// </summary>
    public string GetTimestamp(string fieldName)
    {
        var text = GetText(fieldName);
        return DateTime.TryParseExact(text, TimestampFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
            ? text
            : throw new RefusedRequestException($"{fieldName} is not a valid timestamp");
    }

    /// <summary>
    /// Refuses the request if its signature doesn't match the given values. They must be in the order in which the
    /// client signs them.
    /// </summary>
    /// <exception cref="WrongKeysException">The signature doesn't match any valid keys.</exception>
    public void CheckSignature(params ReadOnlySpan<string> signedValues)
    {
        var signature = GetText("mac");
        foreach (var pair in keys)
            if (pair.IsValidSignature(signature, signedValues))
                return;
        throw new WrongKeysException();
    }

    /// <summary>
    /// Refuses the request if the given field doesn't contain the shared key of this server. Used for requests that
    /// have no signature.
    /// </summary>
    /// <exception cref="WrongKeysException">The shared key isn't valid.</exception>
    public void CheckSharedKey(string fieldName)
    {
        var key = GetText(fieldName);
        if (!keys.Any(pair => pair.IsSharedKey(key)))
            throw new WrongKeysException();
    }
}

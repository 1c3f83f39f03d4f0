using System.Globalization;

namespace Tolvane.QV.Service;

/// <summary>The fields of a request. One that is missing or has the wrong form refuses the whole.</summary>
sealed class RequestFields(
    IReadOnlyDictionary<string, string> fields,
    ServerKeys[] keys,
    CancellationToken gone = default
)
{
    const int MaxTextLength = 200;
    const string TimestampFormat = "yyyyddMMHHmmss";

    /// <summary>Whoever asked has hung up.</summary>
    public CancellationToken Disconnected => gone;

    public string GetText(string name, int longest = MaxTextLength) =>
        GetRawText(name, longest) is { Length: > 0 } text ? text : throw new Refusal($"{name} is missing");

    /// <summary>A text that may be empty, but must be there.</summary>
    public string GetRawText(string name, int longest = MaxTextLength)
    {
        if (!fields.TryGetValue(name, out var text))
            throw new Refusal($"{name} is missing");
        return text.Length <= longest ? text : throw new Refusal($"{name} is too long");
    }

    /// <summary>For what early games don't send yet.</summary>
    public bool Has(string name) => fields.ContainsKey(name);

    public long GetNumber(string name) =>
        long.TryParse(GetText(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal($"{name} is no number");

    /// <summary>An amount, which can be larger than any whole number.</summary>
    public double GetAmount(string name) =>
        double.TryParse(GetText(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount)
        && double.IsFinite(amount)
        && amount >= 0
            ? amount
            : throw new Refusal($"{name} is no amount");

    /// <summary>The device's time, which tells one request from another. Devices live in all time zones, so only its form is checked.</summary>
    public string GetTimestamp(string name)
    {
        var text = GetText(name);
        return DateTime.TryParseExact(text, TimestampFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
            ? text
            : throw new Refusal($"{name} is no time");
    }

    /// <summary>Whoever signed these values knows the game's key.</summary>
    public void CheckSignature(params ReadOnlySpan<string> values)
    {
        var signature = GetText("mac");
        foreach (var pair in keys)
            if (pair.IsValidSignature(signature, values))
                return;
        throw new WrongKeys();
    }

    public void CheckSharedKey(string name)
    {
        var sent = GetText(name);
        if (!keys.Any(pair => pair.IsSharedKey(sent)))
            throw new WrongKeys();
    }
}

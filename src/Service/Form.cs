using System.Globalization;

namespace Tolvane.QV.Service;

/// <summary>The fields of a request. One that is missing or has the wrong form refuses the whole.</summary>
sealed class Form(IReadOnlyDictionary<string, string> fields, Keys[] keys, CancellationToken gone = default)
{
    const int LongestText = 200;
    const string ReferenceFormat = "yyyyddMMHHmmss";

    /// <summary>Whoever asked has hung up.</summary>
    public CancellationToken Gone => gone;

    public string Text(string name, int longest = LongestText) =>
        Whole(name, longest) is { Length: > 0 } text ? text : throw new Refusal($"{name} is missing");

    /// <summary>A text that may be empty, but must be there.</summary>
    public string Whole(string name, int longest = LongestText)
    {
        if (!fields.TryGetValue(name, out var text))
            throw new Refusal($"{name} is missing");
        return text.Length <= longest ? text : throw new Refusal($"{name} is too long");
    }

    /// <summary>For what early games don't send yet.</summary>
    public bool Has(string name) => fields.ContainsKey(name);

    public long Number(string name) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal($"{name} is no number");

    /// <summary>An amount, which can be larger than any whole number.</summary>
    public double Amount(string name) =>
        double.TryParse(Text(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount)
        && double.IsFinite(amount)
        && amount >= 0
            ? amount
            : throw new Refusal($"{name} is no amount");

    /// <summary>The device's time, which tells one request from another. Devices live in all time zones, so only its form is checked.</summary>
    public string Reference(string name)
    {
        var text = Text(name);
        return DateTime.TryParseExact(text, ReferenceFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
            ? text
            : throw new Refusal($"{name} is no time");
    }

    /// <summary>Whoever signed these values knows the game's key.</summary>
    public void CheckSignature(params ReadOnlySpan<string> values)
    {
        var signature = Text("mac");
        foreach (var pair in keys)
            if (pair.Signed(signature, values))
                return;
        throw new WrongKeys();
    }

    public void CheckSharedKey(string name)
    {
        var sent = Text(name);
        if (!keys.Any(pair => pair.Shared(sent)))
            throw new WrongKeys();
    }
}

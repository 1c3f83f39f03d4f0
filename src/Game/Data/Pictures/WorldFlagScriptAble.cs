namespace Tolvane.QV.Data;

/// <summary>A country with its codes and its flag.</summary>
public sealed class WorldFlagSetting
{
    public string name = "";

    /// <summary>The two-letter country code.</summary>
    public string alpha2 = "";

    /// <summary>The three-letter country code.</summary>
    public string alpha3 = "";

    /// <summary>The name of the picture, or null if the country has none.</summary>
    public string? Image;
}

/// <summary>The flags of all countries.</summary>
public sealed class WorldFlagScriptAble
{
    public List<WorldFlagSetting> listFlags = [];

    /// <summary>
    /// Returns the flag of a country, or null if the code is unknown. If the country has no picture, returns the flag
    /// of the US.
    /// </summary>
    /// <param name="key">The two-letter country code in any case.</param>
    public string? GetSprite(string key) => Find(key) is { } flag ? flag.Image ?? Find("us")?.Image : null;

    WorldFlagSetting? Find(string key) =>
        listFlags.Find(flag => flag.alpha2.Equals(key, StringComparison.OrdinalIgnoreCase));
}

namespace Tolvane.QV.Data;

public sealed class WorldFlagSetting
{
    public string name = "";
    public string alpha2 = "";
    public string alpha3 = "";
    public string? Image;
}

/// <summary>Flags by country.</summary>
public sealed class WorldFlagScriptAble
{
    public List<WorldFlagSetting> listFlags = [];

    /// <summary>A country without a picture of its own shows the flag of "us"; an unknown one shows none.</summary>
    public string? GetSprite(string key) => Find(key) is { } flag ? flag.Image ?? Find("us")?.Image : null;

    WorldFlagSetting? Find(string key) =>
        listFlags.Find(flag => flag.alpha2.Equals(key, StringComparison.OrdinalIgnoreCase));
}

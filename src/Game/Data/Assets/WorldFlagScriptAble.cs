namespace Tolvane.QV.Data;

public sealed class WorldFlagSetting
{
    public string name = "", alpha2 = "", alpha3 = "";
    public string? Image;
}

/// <summary>Flags by country.</summary>
public sealed class WorldFlagScriptAble
{
    public List<WorldFlagSetting> listFlags = [];

    /// <summary>A country without a picture of its own shows the flag of "us"; an unknown one shows none.</summary>
    public string? GetSprite(string key) => listFlags.Find(flag => Same(flag.alpha2, key)) is { } flag ? flag.Image ?? listFlags.Find(us => Same(us.alpha2, "us"))?.Image : null;

    static bool Same(string code, string key) => code.Equals(key, StringComparison.OrdinalIgnoreCase);
}

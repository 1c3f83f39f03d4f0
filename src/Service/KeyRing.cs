using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>The keys of an installation, in a file that only its user may read. After a change the former ones are good for some weeks more.</summary>
public sealed record KeyRing(ServerKeys Current, ServerKeys? Former = null, DateTime FormerUntil = default)
{
    /// <summary>Time enough to bring all players the new ones.</summary>
    const int FormerDays = 56;
    const string DateFormat = "yyyy-MM-dd";

    public static string GetPath(string folder) => Path.Combine(folder, "keys.json");

    /// <summary>A new installation draws its own.</summary>
    public static KeyRing Load(string folder)
    {
        var place = GetPath(folder);
        if (!File.Exists(place))
            new KeyRing(ServerKeys.Draw()).Write(place);
        return Read(place);
    }

    /// <summary>The installation has new keys from now on. Null while the former ones are good: players may still have those, and only one pair is kept.</summary>
    public static KeyRing? Renew(string folder, DateTime now)
    {
        var place = GetPath(folder);
        var present = Load(folder);
        if (present.Former is not null && now < present.FormerUntil)
            return null;
        var renewed = new KeyRing(ServerKeys.Draw(), present.Current, now.AddDays(FormerDays));
        File.Delete(place + ".new");
        renewed.Write(place + ".new");
        File.Move(place + ".new", place, overwrite: true);
        return renewed;
    }

    /// <summary>A file that holds none is an <see cref="InvalidDataException"/>.</summary>
    public static KeyRing Read(string place)
    {
        try
        {
            var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(place)) ?? [];
            if (Pair("signingKey", "sharedKey") is { } own)
                return new(
                    own,
                    Pair("formerSigningKey", "formerSharedKey"),
                    DateTime.TryParseExact(
                        stored.GetValueOrDefault("formerUntil"),
                        DateFormat,
                        CultureInfo.InvariantCulture,
                        DateTimeStyles.None,
                        out var until
                    )
                        ? until
                        : default
                );

            ServerKeys? Pair(string signing, string shared) =>
                stored.GetValueOrDefault(signing) is { Length: > 0 } secret
                && stored.GetValueOrDefault(shared) is { Length: > 0 } sent
                    ? new(secret, sent)
                    : null;
        }
        catch (JsonException) { }
        throw new InvalidDataException("it needs a signingKey and a sharedKey");
    }

    void Write(string place)
    {
        var stored = new Dictionary<string, string>
        {
            ["signingKey"] = Current.SigningKey,
            ["sharedKey"] = Current.SharedKey,
        };
        if (Former != null)
        {
            stored["formerSigningKey"] = Former.SigningKey;
            stored["formerSharedKey"] = Former.SharedKey;
            stored["formerUntil"] = FormerUntil.ToString(DateFormat, CultureInfo.InvariantCulture);
        }
        using var file = PrivateFile.Create(place);
        JsonSerializer.Serialize(file, stored, new JsonSerializerOptions { WriteIndented = true });
    }
}

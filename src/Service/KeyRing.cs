using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>
/// The current and previous keys of a server. They are stored in a file that only the user who runs the server can
/// read.
/// </summary>
/// <param name="Former">The previous keys, which remain valid for some weeks, or null.</param>
/// <param name="FormerUntil">The time until which the previous keys are valid.</param>
public sealed record KeyRing(ServerKeys Current, ServerKeys? Former = null, DateTime FormerUntil = default)
{
    /// <summary>
    /// The number of days for which the previous keys remain valid. All players must receive the new ones within this
    /// time.
    /// </summary>
    const int FormerDays = 56;
    const string DateFormat = "yyyy-MM-dd";

    /// <summary>Returns the path of the key file in a folder.</summary>
    public static string GetPath(string folder) => Path.Combine(folder, "keys.json");

    /// <summary>Reads the key file in a folder. If there is none, creates it with new keys.</summary>
    public static KeyRing Load(string folder)
    {
        var path = GetPath(folder);
        if (!File.Exists(path))
            new KeyRing(ServerKeys.CreateRandom()).WriteTo(path);
        return Read(path);
    }

    /// <summary>
    /// Replaces the keys by new ones and returns them. Returns null, without changes, while the previous keys are still
    /// valid, because only one previous pair can be stored.
    /// </summary>
    public static KeyRing? Renew(string folder, DateTime now)
    {
        var path = GetPath(folder);
        var current = Load(folder);
        if (current.Former is not null && now < current.FormerUntil)
            return null;
        var renewed = new KeyRing(ServerKeys.CreateRandom(), current.Current, now.AddDays(FormerDays));
        File.Delete(path + ".new");
        renewed.WriteTo(path + ".new");
        File.Move(path + ".new", path, overwrite: true);
        return renewed;
    }

    /// <summary>Reads a key file.</summary>
    /// <exception cref="InvalidDataException">The file contains no valid keys.</exception>
    public static KeyRing Read(string path)
    {
        try
        {
            var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
            if (Pair("signingKey", "sharedKey") is { } current)
                return new(
                    current,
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

            ServerKeys? Pair(string signingName, string sharedName) =>
                stored.GetValueOrDefault(signingName) is { Length: > 0 } signingKey
                && stored.GetValueOrDefault(sharedName) is { Length: > 0 } sharedKey
                    ? new(signingKey, sharedKey)
                    : null;
        }
        catch (JsonException) { }
        throw new InvalidDataException("the key file must contain a signingKey and a sharedKey");
    }

    void WriteTo(string path)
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
        using var file = PrivateFile.Create(path);
        JsonSerializer.Serialize(file, stored, new JsonSerializerOptions { WriteIndented = true });
    }
}

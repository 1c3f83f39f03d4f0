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

    /// <summary>
    /// The JSON format of the key file. If the host deletes the former keys, a comma remains after the last line.
    /// </summary>
    static readonly JsonSerializerOptions options = new() { AllowTrailingCommas = true, WriteIndented = true };

    /// <summary>Returns the path of the key file in a folder.</summary>
    public static string GetPath(string folder) => Path.Combine(folder, "keys.json");

    /// <summary>
    /// Returns the keys from the key file in a folder. If there is no such file, creates it with new random keys.
    /// </summary>
    public static KeyRing Load(string folder)
    {
        var path = GetPath(folder);
        if (!File.Exists(path))
            new KeyRing(ServerKeys.CreateRandom()).WriteTo(path);
        return Read(path);
    }

    /// <summary>
    /// Creates new random keys, stores them in the key file of a folder, and returns them together with the previous
    /// ones. Returns null, without any change, while older keys are still valid, because the file has space for only
    /// one previous pair.
    /// </summary>
    public static KeyRing? Renew(string folder, DateTime currentTime)
    {
        var path = GetPath(folder);
        var current = Load(folder);
        if (current.Former is not null && currentTime < current.FormerUntil)
            return null;
        var renewed = new KeyRing(ServerKeys.CreateRandom(), current.Current, currentTime.AddDays(FormerDays));
        File.Delete(path + ".new");
        renewed.WriteTo(path + ".new");
        File.Move(path + ".new", path, overwrite: true);
        return renewed;
    }

    /// <summary>Returns the current and previous keys from a key file.</summary>
    /// <exception cref="InvalidDataException">The file contains no valid keys.</exception>
    public static KeyRing Read(string path)
    {
        try
        {
            var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path), options) ?? [];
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
        JsonSerializer.Serialize(file, stored, options);
    }
}

using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>
/// Settings that the operators can change without releasing a new version. They are read from a file or received from a
/// server.
/// </summary>
public sealed class RemoteSettings
{
    Dictionary<string, string> values = [];

    public static RemoteSettings Instance => Singletons.Get<RemoteSettings>();

    /// <summary>
    /// Raised when new settings have been applied. The arguments are whether they come from the server, whether they
    /// have changed and whether the server has answered. Currently, all of them are always true.
    /// </summary>
    public event Action<bool, bool, bool>? Applied;

    /// <summary>Returns the value of the setting with the given key, or null if there is none.</summary>
    public string? Find(string key) => values.GetValueOrDefault(key);

    /// <summary>
    /// Replaces all remote settings with those in the JSON file at the given path, and raises <see cref="Applied"/>.
    /// </summary>
    public void LoadFile(string path) =>
        Apply(Json.Read<Dictionary<string, JsonElement>>(File.ReadAllText(path), path));

    /// <summary>Replaces all remote settings with the given ones, and raises <see cref="Applied"/>.</summary>
    public void Apply(IReadOnlyDictionary<string, JsonElement> settings)
    {
        values = settings.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToString());
        Applied?.Invoke(true, true, true);
    }
}

using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>Values that the operators can change without a new build. They come from a file, or from a server.</summary>
public sealed class RemoteSettings
{
    Dictionary<string, string> values = [];

    public static RemoteSettings Instance => Singletons.Get<RemoteSettings>();

    /// <summary>Came from the server, differs from before, server answered.</summary>
    public event Action<bool, bool, bool>? Fetched;

    public string? Find(string key) => values.GetValueOrDefault(key);

    public void Fetch(string path) => Apply(Json.Read<Dictionary<string, JsonElement>>(File.ReadAllText(path), path));

    /// <summary>They came from elsewhere.</summary>
    public void Apply(IReadOnlyDictionary<string, JsonElement> given)
    {
        values = given.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToString());
        Fetched?.Invoke(true, true, true);
    }
}

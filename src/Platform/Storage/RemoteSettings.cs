using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>Values that the operators can change without a new build. They come from a file; without one nothing is ever fetched.</summary>
public sealed class RemoteSettings
{
    Dictionary<string, string> values = [];

    public static RemoteSettings Instance => Singletons.Get<RemoteSettings>();

    /// <summary>Came from the server, differs from before, server answered.</summary>
    public event Action<bool, bool, bool>? Fetched;

    public IReadOnlyCollection<string> Keys => values.Keys;
    public string? Find(string key) => values.GetValueOrDefault(key);

    public void Fetch(string path)
    {
        values = Json.Read<Dictionary<string, JsonElement>>(File.ReadAllText(path), path).ToDictionary(entry => entry.Key, entry => entry.Value.ToString());
        Fetched?.Invoke(true, true, true);
    }
}

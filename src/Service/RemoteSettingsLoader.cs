using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>
/// The loader for the settings that the host of the server has defined for all connected games. The file is read for
/// each request, so changes need no restart.
/// </summary>
sealed class RemoteSettingsLoader(ServiceSettings settings)
{
    /// <summary>Returns the settings that the host of the server has defined, by name.</summary>
    public Dictionary<string, JsonElement> Read() =>
        settings.GetOperatorFile<Dictionary<string, JsonElement>>("remote-settings.json");

    /// <summary>
    /// Handles a client's request for the settings that the host of the server has defined, and returns them as JSON.
    /// </summary>
    public Task<string> GetValues(RequestFields _) =>
        Task.FromResult(Reply.Serialize(new { status = Reply.Done, values = Read() }));
}

using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What the operators set for all games that play here. Each request reads the file anew, so a change needs no restart.</summary>
sealed class RemoteSettingsLoader(ServiceSettings settings)
{
    public Dictionary<string, JsonElement> Read() =>
        settings.GetOperatorFile<Dictionary<string, JsonElement>>("remote-settings.json");

    public Task<string> GetValues(RequestFields _) =>
        Task.FromResult(Reply.Serialize(new { status = Reply.Done, values = Read() }));
}

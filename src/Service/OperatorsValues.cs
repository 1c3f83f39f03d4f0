using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What the operators set for all games that play here. Each request reads the file anew, so a change needs no restart.</summary>
sealed class OperatorsValues(ServiceSettings settings)
{
    public Dictionary<string, JsonElement> Read() =>
        settings.Operators<Dictionary<string, JsonElement>>("remote-settings.json");

    public Task<string> Tell(Form _) => Task.FromResult(Reply.Of(new { status = Reply.Done, values = Read() }));
}

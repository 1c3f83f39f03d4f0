using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What the operators set for all games that play here. Each request reads the file anew, so a change needs no restart.</summary>
sealed class OperatorsValues(ServiceSettings settings)
{
    public async Task<string> Tell(Form _)
    {
        var text = await File.ReadAllTextAsync(settings.Operators("remote-settings.json")).ConfigureAwait(false);
        return Reply.Of(new { status = Reply.Done, values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) });
    }
}

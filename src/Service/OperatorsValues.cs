using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What the operators set for all games that play here. Each request reads the file anew, so a change needs no restart.</summary>
sealed class OperatorsValues(string contentFolder)
{
    public async Task<string> Tell(Form form)
    {
        var text = await File.ReadAllTextAsync(Path.Combine(contentFolder, "server", "remote-settings.json")).ConfigureAwait(false);
        return Reply.Of(new { status = Reply.Done, values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) });
    }
}

using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Answers what games say over a line that stays open.</summary>
sealed class LiveDesk(Arena arena, Keys keys, Action<string> log)
{
    const int LogIn = 1, Match = 2, Yes = 1, No = 0;

    public async Task<string> Answer(string text)
    {
        var replies = new List<Dictionary<string, object>>();
        try
        {
            foreach (var message in JsonDocument.Parse(text).RootElement.GetProperty("req").EnumerateArray()) replies.Add(await Answer(message).ConfigureAwait(false));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or Refusal)
        {
            log($"A message refused: {e.Message}");
        }
        return JsonSerializer.Serialize(new { res = replies });
    }

    async Task<Dictionary<string, object>> Answer(JsonElement message)
    {
        var (id, user, device, time) = (int.TryParse(Text("0"), CultureInfo.InvariantCulture, out var kind) ? kind : 0, Text("3"), Text("a"), Text("t"));
        if (!keys.Greeted(Text("s"), time, device)) throw new Refusal("wrong key");
        if (id == LogIn) return new() { ["0"] = id, ["9"] = Yes };
        if (id != Match) throw new Refusal("no such message");
        return await arena.Meet(user).ConfigureAwait(false) is var (match, opponent)
            ? new() { ["0"] = id, ["9"] = Yes, ["1"] = opponent, ["8"] = match } : new() { ["0"] = id, ["9"] = No };

        string Text(string key) => message.GetProperty(key).ToString();
    }
}

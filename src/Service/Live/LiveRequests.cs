using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>The handler for messages from game clients on live connections.</summary>
sealed class LiveRequests(Arena arena, ServiceSettings settings)
{
    const int LogIn = 1;
    const int FindMatch = 2;
    const int Yes = 1;
    const int No = 0;

    /// <summary>
    /// Returns the reply to a message, which can contain several requests. If one of them is invalid, it and the later
    /// ones aren't answered.
    /// </summary>
    /// <param name="disconnected">Cancelled when the client has disconnected.</param>
    public async Task<string> Answer(string text, CancellationToken disconnected)
    {
        var replies = new List<Dictionary<string, object>>();
        try
        {
            // Clients send at most one request of each kind, so ignore the others.
            foreach (
                var message in JsonDocument
                    .Parse(text)
                    .RootElement.GetProperty("req")
                    .EnumerateArray()
                    .DistinctBy(GetKind)
            )
                replies.Add(await Answer(message, disconnected).ConfigureAwait(false));
        }
        catch (Exception e)
            when (e is JsonException or InvalidOperationException or KeyNotFoundException or RefusedRequestException)
        {
            settings.Log($"Live message refused: {e.Message}");
        }
        return JsonSerializer.Serialize(new { res = replies });
    }

    async Task<Dictionary<string, object>> Answer(JsonElement message, CancellationToken disconnected)
    {
        var id = GetKind(message);
        var user = Text("3");
        var device = Text("a");
        var time = Text("t");
        if (!settings.ValidKeys.Any(keys => keys.IsValidGreeting(Text("s"), time, device)))
            throw new WrongKeysException();
        if (id == LogIn)
            return new() { ["0"] = id, ["9"] = Yes };
        if (id != FindMatch)
            throw new RefusedRequestException("there is no such kind of message");
        return await arena.MatchLive(user, disconnected).ConfigureAwait(false) is var (match, opponent)
            ? new()
            {
                ["0"] = id,
                ["9"] = Yes,
                ["1"] = opponent,
                ["8"] = match,
            }
            : new() { ["0"] = id, ["9"] = No };

        string Text(string key) => message.GetProperty(key).ToString();
    }

    /// <summary>Returns the kind of a request, or 0 if it isn't a number.</summary>
    static int GetKind(JsonElement message) =>
        int.TryParse(message.GetProperty("0").ToString(), CultureInfo.InvariantCulture, out var kind) ? kind : 0;
}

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
    /// Handles a message from a live connection, which can contain several requests, and returns the JSON reply. If a
    /// request is invalid, it and all later ones are ignored.
    /// </summary>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public async Task<string> Answer(string message, CancellationToken cancellationToken)
    {
        var replies = new List<Dictionary<string, object>>();
        try
        {
            // Clients send at most one request of each kind, so ignore the others.
            foreach (
                var request in JsonDocument
                    .Parse(message)
                    .RootElement.GetProperty("req")
                    .EnumerateArray()
                    .DistinctBy(GetKind)
            )
                replies.Add(await Answer(request, cancellationToken).ConfigureAwait(false));
        }
        catch (Exception e)
            when (e is JsonException or InvalidOperationException or KeyNotFoundException or RefusedRequestException)
        {
            settings.Log($"Live message refused: {e.Message}");
        }
        return JsonSerializer.Serialize(new { res = replies });
    }

    async Task<Dictionary<string, object>> Answer(JsonElement message, CancellationToken cancellationToken)
    {
        var id = GetKind(message);
        var user = Text("3");
        var device = Text("a");
        var time = Text("t");
        if (!settings.ValidKeys.Any(keys => keys.IsValidLiveSignature(Text("s"), time, device)))
            throw new WrongKeysException();
        if (id == LogIn)
            return new() { ["0"] = id, ["9"] = Yes };
        if (id != FindMatch)
            throw new RefusedRequestException("there is no such kind of message");
        return await arena.MatchLive(user, cancellationToken).ConfigureAwait(false) is var (match, opponent)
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

    /// <summary>Returns the number that identifies the kind of a request, or 0 if it is invalid.</summary>
    static int GetKind(JsonElement request) =>
        int.TryParse(request.GetProperty("0").ToString(), CultureInfo.InvariantCulture, out var kind) ? kind : 0;
}

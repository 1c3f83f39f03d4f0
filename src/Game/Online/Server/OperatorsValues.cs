using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>Brings what the operators have set: from the game server, or from the game's own files for who plays alone.</summary>
public static class OperatorsValues
{
    const string OwnFile = "server/remote-settings.json";

    /// <summary>Whose values this computer remembers from the last run.</summary>
    static readonly Stored<string> source = Stored.Computer("remote_settings_of", "");

    public static void Fetch()
    {
        var server = Http.BaseAddress;
        if (server == "" || source.Value != server)
            RemoteSettings.Instance.Fetch(Path.Combine(Device.ContentFolder, OwnFile));
        if (server == "")
            return;
        Request
            .OperatorsValues()
            .Send()
            .Then(call =>
            {
                if (
                    ServerReply.Read(call) is not { Succeeded: true } reply
                    || reply.Record<Dictionary<string, JsonElement>>("values") is not { } values
                )
                    return;
                RemoteSettings.Instance.Take(values);
                source.Value = server;
            });
    }
}

using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>Brings what the operators have set: from the game server, or from the game's own files for who plays alone.</summary>
public static class RemoteSettingsLoader
{
    const string DefaultsFile = "server/remote-settings.json";

    /// <summary>Whose values this computer remembers from the last run.</summary>
    static readonly Stored<string> source = Stored.Computer("remote_settings_of", "");

    public static void Fetch()
    {
        var server = Http.BaseAddress;
        if (server == "" || source.Value != server)
            RemoteSettings.Instance.Fetch(Path.Combine(Device.ContentFolder, DefaultsFile));
        if (server == "")
            return;
        Request
            .RemoteSettings()
            .Send()
            .Then(call =>
            {
                if (
                    ServerReply.Parse(call) is not { Succeeded: true } reply
                    || reply.GetRecord<Dictionary<string, JsonElement>>("values") is not { } values
                )
                    return;
                RemoteSettings.Instance.Apply(values);
                source.Value = server;
            });
    }
}

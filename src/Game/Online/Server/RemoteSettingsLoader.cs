using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>
/// Loads the settings that the operators of the server can change. Without an external server, they come from the
/// game's own files.
/// </summary>
public static class RemoteSettingsLoader
{
    const string DefaultsFile = "server/remote-settings.json";

    /// <summary>The address of the server from which the stored settings come.</summary>
    static readonly Stored<string> source = Stored.ForComputer("remote_settings_of", "");

    /// <summary>
    /// Requests the current remote settings from the server. Until it answers, the stored or default settings apply.
    /// </summary>
    public static void Fetch()
    {
        var server = Http.BaseAddress;
        if (server == "" || source.Value != server)
            RemoteSettings.Instance.LoadFile(Path.Combine(Device.ContentFolder, DefaultsFile));
        if (server == "")
            return;
        Request
            .GetRemoteSettings()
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

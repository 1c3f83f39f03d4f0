using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>Where requests go: to the server that the player or the build names, or to the one that the game carries inside.</summary>
public static class GameServer
{
    /// <summary>What this game shares with its server. Those of a server outside come from the environment, the settings or the build.</summary>
    public static ServerKeys Keys =>
        Http.UsesEmbeddedServer
            ? EmbeddedServer.Instance.Keys
            : ServerKeys.FromEnvironment()
                ?? new(Setting("server_signing_key", "SigningKey"), Setting("server_shared_key", "SharedKey"));

    /// <summary>Names this computer to support and to friends. Its real identifier opens the player's account and is shown to him alone.</summary>
    public static string PublicId => Identity.GetPublicId(Device.Id);

    public static void Register() =>
        Http.EmbeddedServer = static (path, fields) => EmbeddedServer.Instance.Answer(path, fields);

    static string Setting(string key, string ofBuild) =>
        Settings.Find(key) ?? AppContext.GetData("Ringwall." + ofBuild) as string ?? "";
}

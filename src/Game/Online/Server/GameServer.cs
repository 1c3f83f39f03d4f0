using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// The keys and the public ID with which the game identifies itself to the game server. That is the server in the
/// settings or the build, or <see cref="EmbeddedServer"/> if neither contains an address.
/// </summary>
public static class GameServer
{
    /// <summary>
    /// The secret keys with which the game signs its requests to the current server. For an external server, they come
    /// from the environment variables, the settings or the build.
    /// </summary>
    public static ServerKeys Keys =>
        Http.UsesEmbeddedServer
            ? EmbeddedServer.Instance.Keys
            : ServerKeys.FromEnvironment()
                ?? new(GetSetting("server_signing_key", "SigningKey"), GetSetting("server_shared_key", "SharedKey"));

    /// <summary>
    /// The ID of this computer that other people may see, such as friends or the support team. <see cref="Device.Id"/>
    /// must stay secret, because it gives access to the player's account.
    /// </summary>
    public static string PublicId => Identity.GetPublicId(Device.Id);

    /// <summary>
    /// Registers the embedded server, which runs inside the game. It answers all requests if there is no external
    /// server.
    /// </summary>
    public static void Register() =>
        Http.EmbeddedServer = static (path, fields) => EmbeddedServer.Instance.Answer(path, fields);

    static string GetSetting(string key, string buildKey) =>
        Settings.Find(key) ?? AppContext.GetData("Ringwall." + buildKey) as string ?? "";
}

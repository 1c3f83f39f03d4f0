namespace Tolvane.QV.Online;

/// <summary>
/// Informs the player, once per run, that the server has rejected the game's keys. This happens after the keys of the
/// server have been changed.
/// </summary>
static class KeyMismatchNotice
{
    const int MaxRefusalBytes = 100;

    static readonly Stored<bool> wasShown = Stored.ForSession("server_keys_told", false);

    /// <summary>Whether the server has rejected the game's keys since the game started.</summary>
    public static bool WereKeysRejected => wasShown.Value;

    /// <summary>
    /// Shows the player a message if the server has rejected a request because the game has the wrong keys. The message
    /// appears only once until the game is closed. Also logs if the server has asked to try again later for another
    /// reason, because players only see that it can't be reached.
    /// </summary>
    public static void ShowIfRejected(HttpCall call)
    {
        if (call.Content.Length > MaxRefusalBytes || ServerReply.Parse(call) is not { IsServerBusy: true } reply)
            return;
        if (reply.GetString("keys") is null)
            Log.Note("The game server has refused a request. The log of the server says why.");
        else if (!wasShown.Value)
        {
            wasShown.Value = true;
            Log.Note("The game server has rejected the game's keys.");
            MainController.GetInstance().ShowAlertAutoHide("", "server_keys");
        }
    }
}

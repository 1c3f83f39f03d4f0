namespace Tolvane.QV.Online;

/// <summary>A server with new keys refuses this game until it has them too. The player hears why nothing arrives, once a run.</summary>
static class KeyMismatchNotice
{
    const int MaxRefusalBytes = 100;

    static readonly Stored<bool> wasShown = Stored.Run("server_keys_told", false);

    public static void Check(HttpCall call)
    {
        if (wasShown.Value || call.Bytes.Length > MaxRefusalBytes || ServerReply.Parse(call)?.GetString("keys") is null)
            return;
        wasShown.Value = true;
        MainController.GetInstance().ShowAlertAutoHide("", "server_keys");
    }
}

namespace Tolvane.QV.Online;

/// <summary>A server with new keys refuses this game until it has them too. The player hears why nothing arrives, once a run.</summary>
static class OtherKeys
{
    const int LongestRefusal = 100;

    static readonly Stored<bool> told = Stored.Run("server_keys_told", false);

    public static void Look(HttpCall call)
    {
        if (told.Value || call.Bytes.Length > LongestRefusal || ServerReply.Read(call)?.Text("keys") is null)
            return;
        told.Value = true;
        MainController.GetInstance().ShowAlertAutoHide("", "server_keys");
    }
}

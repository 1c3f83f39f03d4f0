namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>Waits for the game to start with it: until then everybody still knows the old player.</summary>
    CloudSave? fetched;

    /// <summary>Fetches the server's copy. After that the game must go to its title, which starts with it.</summary>
    /// <param name="progress">Hears how much has come, up to 1.</param>
    /// <param name="done">Gets false when it did not come whole; then nothing has changed.</param>
    public void GetNewDataAction(Action<float> progress, Action<bool> done)
    {
        if (!Http.ServerReachable || (undecided?.UserId ?? UserId) is not { Length: > 0 } user) done(false);
        else transfer = Run(Download(user, transfer, progress, done));
    }

    /// <summary>For the title, before anything of the player is loaded.</summary>
    public static void StartWithFetched()
    {
        if (instance.Alive() is not { fetched: { } save } cloud || Store.ds.connection.Unread) return;
        cloud.fetched = null;
        save.Replace(Store);
        if (cloud.undecided is { } account) cloud.Enter(account);
    }

    /// <param name="before">An upload that is still on its way would spoil the copy.</param>
    IEnumerator<Wait> Download(string user, Routine? before, Action<float> progress, Action<bool> done)
    {
        CanSaveData = false;
        if (before is not null) yield return before;
        var packed = new Dictionary<Type, string>();
        for (var i = 0; i < CloudTables.Fetched.Length; i++)
        {
            progress((float)i / CloudTables.Fetched.Length);
            var call = Request.GetConfig(user, CloudTables.Fetched[i].Name).Send();
            yield return call;
            if (ServerReply.Read(call) is not { Status: not null, IsPutOff: false } reply) { done(false); yield break; }
            if (reply.Succeeded && reply.Text("keyData") is { } data) packed[CloudTables.Fetched[i]] = data;
        }
        var unpacking = Task.Run(() => CloudSave.Unpack(packed));
        yield return Wait.Until(() => unpacking.IsCompleted);
        fetched = unpacking.Result;
        progress(1);
        done(fetched is not null);
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    const string Unreadable = "cloud_unreadable";
    const string Full = "save_disk_full";

    /// <summary>Waits for the game to start with it: until then everybody still knows the old player.</summary>
    (CloudSave Save, string Mark)? fetched;

    /// <summary>Fetches the server's copy. After that the game must go to its title, which starts with it.</summary>
    /// <param name="progress">Hears how much has come, up to 1.</param>
    /// <param name="done">Gets a term that says why it did not come whole, or null; with a term nothing has changed.</param>
    public void GetNewDataAction(Action<float> progress, Action<string?> done) =>
        Fetch(
            progress,
            fault =>
            {
                // Else the fetched save would go up to the account from before.
                if (fault is null && !Belong())
                {
                    fetched = null;
                    fault = Full;
                }
                done(fault);
            }
        );

    void Fetch(Action<float> progress, Action<string?> done)
    {
        if (!Http.ServerReachable || (undecided?.UserId ?? UserId) is not { Length: > 0 } user)
            done("cloud_failed");
        else
            transfer = Run(Download(user, transfer, progress, done));
    }

    /// <summary>The player goes on with the save of this computer. The server's is kept beside it before it is replaced with the next sync.</summary>
    /// <param name="progress">Hears how much of it has come, up to 1.</param>
    /// <param name="done">Gets a term that says why nothing has changed, or null.</param>
    public void GiveUpCopy(Action<float> progress, Action<string?> done)
    {
        WantsThisSave.Value = true;
        Fetch(
            progress,
            fault =>
            {
                if (fault is null && fetched?.Save.Keep(Store.ds.GivenUp.Place()) == false)
                    fault = Full;
                fetched = null;
                // Nobody misses a copy that can't be read.
                if (fault is Unreadable)
                    fault = null;
                if (fault is null && !Belong())
                    fault = Full;
                if (fault is null)
                    KeepLocalData();
                else
                {
                    Fault = fault;
                    leftAlone = fault is Unreachable ? Time.Real + SyncSeconds : double.PositiveInfinity;
                }
                done(fault);
            }
        );
    }

    /// <summary>For the title, before anything of the player is loaded.</summary>
    public static void StartWithFetched()
    {
        if (instance.Alive() is not { fetched: var (save, mark) } cloud || Store.ds.connection.Unread)
            return;
        cloud.fetched = null;
        save.Replace(Store);
        if (cloud.undecided is { } account)
            cloud.Enter(account with { Mark = mark });
        else
            Follow(mark);
        // The server has all that is here.
        Unsent.Find().Result.Known();
        StampSync();
    }

    /// <param name="before">An upload that is still on its way would spoil the copy.</param>
    IEnumerator<Wait> Download(string user, Routine? before, Action<float> progress, Action<string?> done)
    {
        CanSaveData = false;
        if (before is not null)
            yield return before;
        var packed = new Dictionary<string, string>();
        // The mark is asked for at both ends: with another one the tables are of two copies.
        string[] names = [CopyMark.Table, .. CloudTables.Sent.Select(static table => table.Name), CopyMark.Table];
        for (var i = 0; i < names.Length; i++)
        {
            progress((float)i / names.Length);
            var call = Request.GetConfig(user, names[i]).Send();
            yield return call;
            if (ServerReply.Read(call) is not { Status: not null, IsPutOff: false } reply)
            {
                done("cloud_failed");
                yield break;
            }
            if (!reply.Succeeded || reply.Text("keyData") is not { } data)
                continue;
            if (packed.TryGetValue(names[i], out var first) && first != data)
            {
                done("cloud_failed");
                yield break;
            }
            packed[names[i]] = data;
        }
        var mark = packed.GetValueOrDefault(CopyMark.Table, "");
        if (CopyMark.IsNewer(mark))
        {
            done("cloud_newer");
            yield break;
        }
        var unpacking = Background.Run(() => CloudSave.Unpack(packed));
        yield return Wait.Until(() => unpacking.IsCompleted);
        fetched = unpacking.Result is { } save ? (save, mark) : null;
        progress(1);
        done(fetched is null ? Unreadable : null);
    }
}

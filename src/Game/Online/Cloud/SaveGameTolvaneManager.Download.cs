namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    const string UnreadableError = "cloud_unreadable";
    const string DiskFullError = "save_disk_full";

    /// <summary>Waits for the game to start with it: until then everybody still knows the old player.</summary>
    (CloudSave Save, string Mark)? downloaded;

    /// <summary>Fetches the server's copy. After that the game must go to its title, which starts with it.</summary>
    /// <param name="progress">Hears how much has come, up to 1.</param>
    /// <param name="done">Gets a term that says why it did not come whole, or null; with a term nothing has changed.</param>
    public void GetNewDataAction(Action<float> progress, Action<string?> done) =>
        StartDownload(
            progress,
            fault =>
            {
                // Else the fetched save would go up to the account from before.
                if (fault is null && !TryAdoptAccount())
                {
                    downloaded = null;
                    fault = DiskFullError;
                }
                done(fault);
            }
        );

    void StartDownload(Action<float> progress, Action<string?> done)
    {
        if (!Http.IsServerReachable || (pendingAccount?.UserId ?? UserId) is not { Length: > 0 } user)
            done("cloud_failed");
        else
            transfer = Run(Download(user, transfer, progress, done));
    }

    /// <summary>The player goes on with the save of this computer. The server's is kept beside it before it is replaced with the next sync.</summary>
    /// <param name="progress">Hears how much of it has come, up to 1.</param>
    /// <param name="done">Gets a term that says why nothing has changed, or null.</param>
    public void ReplaceCloudSave(Action<float> progress, Action<string?> done)
    {
        PrefersLocalSave.Value = true;
        StartDownload(
            progress,
            fault =>
            {
                if (fault is null && downloaded?.Save.SaveToFile(Store.ds.GivenUpSaves.GetNextPath()) == false)
                    fault = DiskFullError;
                downloaded = null;
                // Nobody misses a copy that can't be read.
                if (fault is UnreadableError)
                    fault = null;
                if (fault is null && !TryAdoptAccount())
                    fault = DiskFullError;
                if (fault is null)
                    KeepLocalData();
                else
                {
                    SyncError = fault;
                    askAgainTime = fault is UnreachableError ? Time.RealNow + SyncSeconds : double.PositiveInfinity;
                }
                done(fault);
            }
        );
    }

    /// <summary>For the title, before anything of the player is loaded.</summary>
    public static void ApplyDownloadedSave()
    {
        if (instance.IfAlive() is not { downloaded: var (save, mark) } cloud || Store.ds.connection.WasUnreadable)
            return;
        cloud.downloaded = null;
        save.ApplyTo(Store);
        if (cloud.pendingAccount is { } account)
            cloud.ActivateAccount(account with { Mark = mark });
        else
            ContinueFrom(mark);
        // The server has all that is here.
        UnsentChanges.FindAsync().Result.MarkProgressSent();
        MarkSynced();
    }

    /// <param name="before">An upload that is still on its way would spoil the copy.</param>
    IEnumerator<Wait> Download(string user, Routine? before, Action<float> progress, Action<string?> done)
    {
        CanSaveData = false;
        if (before is not null)
            yield return before;
        var packed = new Dictionary<string, string>();
        // The mark is asked for at both ends: with another one the tables are of two copies.
        string[] names =
        [
            UploadMark.Table,
            .. CloudTables.Uploaded.Select(static table => table.Name),
            UploadMark.Table,
        ];
        for (var i = 0; i < names.Length; i++)
        {
            progress((float)i / names.Length);
            var call = Request.GetConfig(user, names[i]).Send();
            yield return call;
            if (ServerReply.Parse(call) is not { Status: not null, IsServerBusy: false } reply)
            {
                done("cloud_failed");
                yield break;
            }
            if (!reply.Succeeded || reply.GetString("keyData") is not { } data)
                continue;
            if (packed.TryGetValue(names[i], out var first) && first != data)
            {
                done("cloud_failed");
                yield break;
            }
            packed[names[i]] = data;
        }
        var mark = packed.GetValueOrDefault(UploadMark.Table, "");
        if (UploadMark.IsFromNewerGame(mark))
        {
            done("cloud_newer");
            yield break;
        }
        var unpacking = BackgroundWork.Run(() => CloudSave.Unpack(packed));
        yield return Wait.Until(() => unpacking.IsCompleted);
        downloaded = unpacking.Result is { } save ? (save, mark) : null;
        progress(1);
        done(downloaded is null ? UnreadableError : null);
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    const string UnreadableError = "cloud_unreadable";
    const string DiskFullError = "save_disk_full";

    /// <summary>
    /// The downloaded save and its mark. It replaces the current save when the game returns to the title screen,
    /// because until then other objects still use the current player.
    /// </summary>
    (CloudSave Save, string Mark)? downloaded;

    /// <summary>
    /// Downloads the save from the server. If that succeeds, open the title screen, which replaces the current save
    /// with it.
    /// </summary>
    /// <param name="progress">Called with the progress from 0 to 1.</param>
    /// <param name="completed">
    /// Called with null on success, or with the localisation key of an error. After an error, nothing has changed.
    /// </param>
    public void GetNewDataAction(Action<float> progress, Action<string?> completed) =>
        StartDownload(
            progress,
            error =>
            {
                // Without this change, the downloaded save would later be uploaded to the previous account.
                if (error is null && !TryAdoptAccount())
                {
                    downloaded = null;
                    error = DiskFullError;
                }
                completed(error);
            }
        );

    void StartDownload(Action<float> progress, Action<string?> completed)
    {
        if (!Http.IsServerReachable || (pendingAccount?.UserId ?? UserId) is not { Length: > 0 } user)
            completed("cloud_failed");
        else
            transfer = Run(Download(user, transfer, progress, completed));
    }

    /// <summary>
    /// Keeps the local save and replaces the one on the server. A backup of the server's save is stored on this
    /// computer first.
    /// </summary>
    /// <param name="progress">Called with the progress of the backup from 0 to 1.</param>
    /// <param name="completed">
    /// Called with null on success, or with the localisation key of an error. After an error, the server's save is
    /// unchanged.
    /// </param>
    public void ReplaceCloudSave(Action<float> progress, Action<string?> completed)
    {
        PrefersLocalSave.Value = true;
        StartDownload(
            progress,
            error =>
            {
                if (error is null && downloaded?.Save.SaveToFile(Store.ds.GivenUpSaves.GetNextPath()) == false)
                    error = DiskFullError;
                downloaded = null;
                // A save that can't be read needs no backup.
                if (error is UnreadableError)
                    error = null;
                if (error is null && !TryAdoptAccount())
                    error = DiskFullError;
                if (error is null)
                    KeepLocalData();
                else
                {
                    SyncError = error;
                    askAgainTime = error is UnreachableError ? Time.RealSeconds + SyncSeconds : double.PositiveInfinity;
                }
                completed(error);
            }
        );
    }

    /// <summary>
    /// Replaces the current save with the downloaded one, if there is one. Call it on the title screen, before the
    /// player's data is loaded.
    /// </summary>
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
        // The local save is now identical to the one on the server.
        UnsentChanges.FindAsync().Result.MarkProgressSent();
        MarkSynced();
    }

    /// <summary>Downloads and unpacks all tables of a save.</summary>
    /// <param name="previousTransfer">
    /// The previous transfer, or null. The download waits for it, because an unfinished upload could mix old and new
    /// tables.
    /// </param>
    IEnumerator<Wait> Download(
        string user,
        Routine? previousTransfer,
        Action<float> progress,
        Action<string?> completed
    )
    {
        CanSaveData = false;
        if (previousTransfer is not null)
            yield return previousTransfer;
        var packed = new Dictionary<string, string>();
        // Request the mark at the start and at the end. If it has changed, the tables belong to two different uploads.
        string[] names =
        [
            UploadMark.TableName,
            .. CloudTables.Uploaded.Select(static table => table.Name),
            UploadMark.TableName,
        ];
        for (var i = 0; i < names.Length; i++)
        {
            progress((float)i / names.Length);
            var call = Request.GetConfig(user, names[i]).Send();
            yield return call;
            if (ServerReply.Parse(call) is not { Status: not null, IsServerBusy: false } reply)
            {
                completed("cloud_failed");
                yield break;
            }
            if (!reply.Succeeded || reply.GetString("keyData") is not { } data)
                continue;
            if (packed.TryGetValue(names[i], out var existing) && existing != data)
            {
                completed("cloud_failed");
                yield break;
            }
            packed[names[i]] = data;
        }
        var mark = packed.GetValueOrDefault(UploadMark.TableName, "");
        if (UploadMark.IsFromNewerGame(mark))
        {
            completed("cloud_newer");
            yield break;
        }
        var unpacking = BackgroundWork.Run(() => CloudSave.Unpack(packed));
        yield return Wait.Until(() => unpacking.IsCompleted);
        downloaded = unpacking.Result is { } save ? (save, mark) : null;
        progress(1);
        completed(downloaded is null ? UnreadableError : null);
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    const string UnreadableError = "cloud_unreadable";
    const string DiskFullError = "save_disk_full";

    /// <summary>The error if the server's save comes from a newer version of the game.</summary>
    internal const string NewerVersionError = "cloud_newer";

    /// <summary>The time in seconds for which a transfer repeats a request that has failed.</summary>
    const double MaxRetrySeconds = 3;
    const double RetryPauseSeconds = 0.5;

    /// <summary>
    /// The downloaded save and its mark. It replaces the current save when the game returns to the title screen,
    /// because until then other objects still use the current player.
    /// </summary>
    (CloudSave Save, string Mark)? downloaded;

    /// <summary>
    /// Downloads the save from the server. If that succeeds, open the title screen, which replaces the current save
    /// with it.
    /// </summary>
    /// <param name="onProgress">Called with the progress from 0 to 1.</param>
    /// <param name="onCompleted">
    /// Called with null on success, or with the localisation key of an error. After an error, nothing has changed.
    /// </param>
    public void GetNewDataAction(Action<float> onProgress, Action<string?> onCompleted) =>
        StartDownload(
            onProgress,
            error =>
            {
                // Without this change, the downloaded save would later be uploaded to the previous account.
                if (error is null && !TryLinkAccount())
                {
                    downloaded = null;
                    error = DiskFullError;
                }
                onCompleted(error);
            }
        );

    void StartDownload(Action<float> onProgress, Action<string?> onCompleted)
    {
        if (!Http.IsServerReachable || (pendingAccount?.UserId ?? UserId) is not { Length: > 0 } userId)
            onCompleted("cloud_failed");
        else
            transfer = Run(Download(userId, transfer, onProgress, onCompleted));
    }

    /// <summary>
    /// Replaces the save on the server with the local one, after storing a backup of the server's save on this
    /// computer.
    /// </summary>
    /// <param name="onProgress">Called with the progress of the backup from 0 to 1.</param>
    /// <param name="onCompleted">
    /// Called with null on success, or with the localisation key of an error. After an error, the server's save is
    /// unchanged.
    /// </param>
    public void ReplaceCloudSave(Action<float> onProgress, Action<string?> onCompleted)
    {
        PrefersLocalSave.Value = true;
        StartDownload(
            onProgress,
            error =>
            {
                if (error is null && downloaded?.Save.SaveToFile(Store.ds.ReplacedSaves.PrepareNextPath()) == false)
                    error = DiskFullError;
                downloaded = null;
                // A save that can't be read needs no backup.
                if (error is UnreadableError)
                    error = null;
                if (error is null && !TryLinkAccount())
                    error = DiskFullError;
                if (error is null)
                    KeepLocalData();
                else
                {
                    SyncError = error;
                    askAgainTime = error is UnreachableError ? Time.RealSeconds + SyncSeconds : double.PositiveInfinity;
                }
                onCompleted(error);
            }
        );
    }

    /// <summary>
    /// Replaces the current save with the one that was downloaded from the server, if there is one. Call it on the
    /// title screen, before the player's data is loaded.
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
            SetBaseUpload(mark);
        // The local save is now identical to the server's, unless purchases from this computer were added to it.
        if (Store.ds.connection.Table<IAPStoreDBModel>().Count() == save.PurchaseCount)
            UnsentChanges.FindAsync().Result.MarkProgressSent();
        MarkSynced();
    }

    /// <summary>
    /// Downloads the save of a user. The local save is only replaced by <see cref="ApplyDownloadedSave"/>. Calls
    /// <paramref name="onProgress"/> with values from 0 to 1, and <paramref name="onCompleted"/> with null or with the
    /// localisation key of an error.
    /// </summary>
    /// <param name="previousTransfer">
    /// The previous transfer, or null. The download waits for it, because an unfinished upload could mix old and new
    /// tables.
    /// </param>
    IEnumerator<Wait> Download(
        string userId,
        Routine? previousTransfer,
        Action<float> onProgress,
        Action<string?> onCompleted
    )
    {
        if (previousTransfer is not null)
            yield return previousTransfer;
        var packed = new Dictionary<string, string>();
        // Request the mark at the start and at the end. If it has changed, the tables belong to two different uploads.
        string[] names =
        [
            UploadMark.TableName,
            .. CloudTables.RowTypes.Select(static table => table.Name),
            UploadMark.TableName,
        ];
        for (var i = 0; i < names.Length; i++)
        {
            onProgress((float)i / names.Length);
            var call = Request.GetConfig(userId, names[i], awaited: true).Send();
            yield return call;
            // A download needs many requests. One lost reply must not end it, because the player would be asked which
            // save to keep, and could replace the newer one.
            var retryEnd = Time.RealSeconds + MaxRetrySeconds;
            while (ServerReply.FindAnswer(call) is null && !call.IsCancelled && Time.RealSeconds < retryEnd)
            {
                yield return Wait.RealSeconds(RetryPauseSeconds);
                call = Request.GetConfig(userId, names[i], awaited: true).Send();
                yield return call;
            }
            if (ServerReply.FindAnswer(call) is not { } reply)
            {
                onCompleted("cloud_failed");
                yield break;
            }
            if (!reply.Succeeded || reply.GetString("keyData") is not { } data)
                continue;
            if (packed.TryGetValue(names[i], out var existing) && existing != data)
            {
                // Another computer has uploaded its save. Start again with the new mark.
                packed.Clear();
                i = 0;
            }
            packed[names[i]] = data;
        }
        var mark = packed.GetValueOrDefault(UploadMark.TableName, "");
        if (UploadMark.IsFromNewerVersion(mark))
        {
            onCompleted(NewerVersionError);
            yield break;
        }
        var unpacking = BackgroundWork.Run(() => CloudSave.Unpack(packed));
        yield return Wait.Until(() => unpacking.IsCompleted);
        downloaded = unpacking.Result is { } save ? (save, mark) : null;
        onProgress(1);
        onCompleted(downloaded is null ? UnreadableError : null);
    }
}

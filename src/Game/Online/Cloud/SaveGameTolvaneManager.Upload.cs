using System.Net;

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>The current or last transfer. Only one upload or download runs at a time.</summary>
    Routine? transfer;

    /// <summary>Whether the save is currently being uploaded or downloaded.</summary>
    public bool IsTransferring => transfer is { IsDone: false };

    /// <summary>
    /// Waits until a new account has received the save. Before that, the server refuses the player's scores. Start it
    /// when <see cref="PlayerEvents.AccountChanged"/> is raised.
    /// </summary>
    public static IEnumerator<Wait> WaitForFirstUpload()
    {
        // The upload starts after the event, but in the same frame.
        yield return Wait.Frame;
        yield return Wait.Until(static () => !Instance.IsTransferring);
    }

    /// <summary>Whether the player is signed in, and the server wasn't too busy for the last upload.</summary>
    public bool CanSaveData => IsLoggedIn && !wasServerBusy;
    bool wasServerBusy;

    /// <summary>
    /// The localisation key of the reason why the last upload of the save failed, or null if it succeeded.
    /// </summary>
    public string? SyncError { get; private set; } = UnreachableError;

    /// <summary>The maximum number of times that an upload repeats a failed request.</summary>
    const int MaxUploadRetries = 2;
    const string UnreachableError = "cloud_failed";
    const string RefusedError = "cloud_refused";

    /// <summary>
    /// The <see cref="SyncError"/> after another computer has uploaded its save, so that the player has to choose.
    /// </summary>
    internal const string ChoicePendingError = "account_alert";
    bool hasReportedRefusal;

    /// <summary>Uploads the save if the player is signed in and has made progress.</summary>
    public void forceSynData()
    {
        if (IsLoggedIn && !IsSaveChoicePending)
            StartUpload(includesMinorChanges: hasUnsentGifts.Value);
        // The player has switched to another server, or the server was unreachable when the player chose a save.
        else if (Login.login > 0 && Http.IsServerReachable && Time.RealSeconds >= askAgainTime)
            SaveChoice.Reconnect();
    }

    /// <summary>
    /// Uploads the player's remaining progress before the game is closed. Returns the running upload, or null if the
    /// player has no account on an external server or the computer is offline.
    /// </summary>
    /// <returns>
    /// The upload, or null if there is nothing to upload to. Keep updating the game until it is done or takes too long.
    /// </returns>
    public static Routine? UploadBeforeExit()
    {
        if (!CanReachCloud)
            return null;
        // Close the scene, so that the save doesn't change during the upload.
        Scenes.Current.DestroyNow();
        return Instance.Run(Instance.UploadRemaining());
    }

    /// <summary>
    /// Uploads the progress that the player has made since the last upload. Called when the player may continue on
    /// another computer.
    /// </summary>
    public static void UploadProgress()
    {
        if (CanReachCloud && !Instance.IsSaveChoicePending)
            Instance.Run(Instance.UploadRemaining());
    }

    /// <summary>
    /// Like <see cref="UploadProgress"/>, but only uploads if the last sync was more than
    /// <see cref="BattleUploadSeconds"/> ago or has loaded the save. Call it regularly in a battle that can run for
    /// hours without the player.
    /// </summary>
    public static void UploadBattleProgress()
    {
        var lastSync = SavedDate.Parse(Login.lastimeSync) ?? DateTime.MinValue;
        // If the save comes from another computer, a battle may still be running there. It stops uploading as soon as
        // this computer has uploaded.
        if (!UnsentChanges.HasUploaded || Math.Abs((Now - lastSync).TotalSeconds) >= BattleUploadSeconds)
            UploadProgress();
    }

    /// <summary>
    /// Whether the player is signed in to an external server and the computer has a network connection.
    /// </summary>
    static bool CanReachCloud => UsesCloudSave && Device.HasNetwork;

    /// <summary>Waits until the current upload or download has ended, then uploads the progress made since.</summary>
    IEnumerator<Wait> UploadRemaining()
    {
        yield return Wait.Until(() => !IsTransferring);
        forceSynData();
        yield return Wait.Until(() => !IsTransferring);
    }

    /// <summary>Uploads all tables that differ from the server's copy, even without progress.</summary>
    public void OverWriteAction() => StartUpload(includesMinorChanges: true);

    /// <summary>
    /// Whether this game may change the local save. If not, it must not upload its copy either, because the game that
    /// owns the save would mistake that copy for newer progress from another computer and load it.
    /// </summary>
    static bool OwnsSave => !SaveFolder.IsUsedByOtherInstance && !Store.ds.connection.IsFromNewerVersion;

    void StartUpload(bool includesMinorChanges)
    {
        // Don't overwrite the server's save if the player has just downloaded it to replace the local one.
        if (!IsTransferring && downloaded is null && OwnsSave)
            transfer = Run(Upload(includesMinorChanges));
    }

    /// <summary>
    /// Uploads the changed tables of the save. If <paramref name="includesMinorChanges"/> is false, uploads them only
    /// if the player has made progress, so that a game that is merely open doesn't conflict with a game on another
    /// computer. If a request fails, the server keeps its previous save.
    /// </summary>
    IEnumerator<Wait> Upload(bool includesMinorChanges)
    {
        SyncError = UnreachableError;
        yield return Wait.Frame;
        var user = UserId;
        var day = GameDay.Today;
        var search = UnsentChanges.FindAsync();
        yield return Wait.Until(() => search.IsCompleted);
        var unsent = search.Result;
        // Compare before the server answers. If a new day begins in the meantime, its changes are marked as sent, and
        // this older save would seem to contain progress.
        var hasProgress = unsent.HasProgress;
        // The player may be waiting for this upload, and can cancel it if the server hangs.
        var call = Request.GetConfig(user, UploadMark.TableName, awaited: true).Send();
        yield return call;
        if (FindAcceptedReply(call) is { } copy)
        {
            var mark = copy.GetString("keyData") ?? "";
            if (UploadMark.IsContained(mark))
            {
                if (unsent.Tables.Count > 0 && (includesMinorChanges || hasProgress))
                    yield return Wait.For(SendTables(user, unsent, day));
                else
                    SyncError = null;
                yield break;
            }
            // Another computer has uploaded its save, or the server has lost this one.
            SyncError = UploadMark.IsFromNewerVersion(mark) ? NewerVersionError : ChoicePendingError;
        }
        // A server that has lost the account answers as if it were busy. If only a rate limit is reached, signing in
        // again would upload the whole save and exceed the limit even more.
        else if (
            ServerReply.Parse(call) is not { IsServerBusy: true }
            || call.Status == (int)HttpStatusCode.TooManyRequests
        )
            yield break;
        SaveChoice.Reconnect(allSent: !hasProgress);
    }

    IEnumerator<Wait> SendTables(string user, UnsentChanges changes, DateTime day)
    {
        var containedMarks = UploadMark.ContainedMarks;
        var mark = UploadMark.CreateNext();
        Request[] steps =
        [
            Request.SetConfig(user, UploadMark.TableName, mark).AddToUpload(mark),
            .. changes.Tables.Select(table => Request.SetConfig(user, table.Table.Name, table.Data).AddToUpload(mark)),
            Request.EndUpload(user, mark, changes.Tables.Count + 1, containedMarks),
        ];
        foreach (var step in steps)
        {
            var retryEnd = Time.RealSeconds + MaxRetrySeconds;
            var call = step.Send();
            yield return call;
            // An upload needs many requests, so one lost reply must not end it. Repeat the request without a pause,
            // because the game time doesn't advance while the game is being closed.
            for (var i = 0; i < MaxUploadRetries && call.HasNetworkError && Time.RealSeconds < retryEnd; i++)
            {
                call = step.Send();
                yield return call;
            }
            if (FindAcceptedReply(call) is null)
                yield break;
        }
        changes.MarkSent();
        UploadMark.ResetTo(mark);
        MarkSynced(includesToday: day == GameDay.Today);
        SyncError = null;
    }

    /// <summary>
    /// While the title screen is open, checks whether another computer has uploaded a newer version of this save. If
    /// so, calls <paramref name="onNewerSaveFound"/>. Does nothing if progress from this computer hasn't been uploaded
    /// yet.
    /// </summary>
    public static void CheckForNewerSave(Action onNewerSaveFound)
    {
        if (UsesCloudSave)
            Instance.RunSceneWork(Instance.WatchForContinuation(onNewerSaveFound));
    }

    IEnumerator<Wait> WatchForContinuation(Action onNewerSaveFound)
    {
        var search = UnsentChanges.FindAsync();
        yield return Wait.Until(() => search.IsCompleted);
        if (search.Result.HasProgress)
            yield break;
        do
        {
            var call = Request.GetConfig(UserId, UploadMark.TableName).Send();
            yield return call;
            if (
                ServerReply.Parse(call) is { Succeeded: true } copy
                && copy.GetString("keyData") is { } mark
                && !UploadMark.IsContained(mark)
            )
            {
                onNewerSaveFound();
                yield break;
            }
            yield return Wait.RealSeconds(TitleSeconds);
        } while (Scenes.CurrentName == Game.SplashScene);
    }

    /// <summary>
    /// Returns the server's reply to a request of an upload, or null if the request has failed. If the server has
    /// rejected the save, reports the error.
    /// </summary>
    ServerReply? FindAcceptedReply(HttpCall call)
    {
        wasServerBusy = ServerReply.Parse(call) is { IsServerBusy: true };
        var reply = ServerReply.FindAnswer(call);
        if (reply is { Succeeded: false })
            ReportRejectedSave();
        return reply is { Succeeded: true } ? reply : null;
    }

    /// <summary>Records that the server has rejected the save, and shows the player a message the first time.</summary>
    void ReportRejectedSave()
    {
        SyncError = RefusedError;
        Log.Note("The game server has rejected the save. The log of the server says why.");
        if (!hasReportedRefusal)
            MainController.GetInstance().ShowAlertAutoHide("", RefusedError);
        hasReportedRefusal = true;
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>The upload or download that runs: one at a time.</summary>
    Routine? transfer;
    public bool IsTransferring => transfer is { Done: false };

    /// <summary>Whether tables are sent. The server can stop it until the next sync.</summary>
    public bool CanSaveData { get; private set; }

    /// <summary>A term that says why the server doesn't have all that was there at the last sync; null when it does.</summary>
    public string? SyncError { get; private set; } = UnreachableError;
    const string UnreachableError = "cloud_failed";
    const string RefusedError = "cloud_refused";
    const string ChoicePendingError = "account_alert";
    bool hasReportedRefusal;

    /// <summary>Sends what has changed, when the player is signed in.</summary>
    public void forceSynData() => Sync(all: true);

    void Sync(bool all)
    {
        CanSaveData = IsLoggedIn && !IsSaveChoicePending;
        if (CanSaveData)
            Send(all);
        // He has moved to another server, or this one was away when he chose.
        else if (Login.login > 0 && Http.IsServerReachable && Time.RealNow >= askAgainTime)
            SignIn.Reconnect();
    }

    /// <summary>For the end of the game: what was played since the last sync still leaves, so that it is there at another computer.</summary>
    /// <returns>Whoever closes the window steps the game until this is done, or as long as he has patience.</returns>
    public static Routine? UploadBeforeExit()
    {
        if (!ReachesCloud)
            return null;
        // Nothing is played on meanwhile.
        Scenes.Current.DestroyNow();
        // Who has only seen the title was not here: he may be playing at the other computer.
        return Instance.Run(Instance.UploadRemaining(all: Scenes.CurrentName != Game.SplashScene));
    }

    /// <summary>Sends what was played since the last sync, without waiting for the next one. Called when the player may go on at another computer.</summary>
    public static void SendPlayed()
    {
        if (ReachesCloud && !Instance.IsSaveChoicePending)
            Instance.Run(Instance.UploadRemaining(all: false));
    }

    static bool ReachesCloud => IsLoggedIn && !Http.UsesEmbeddedServer && Device.HasNetwork;

    /// <summary>What is on its way already may be of a minute ago.</summary>
    IEnumerator<Wait> UploadRemaining(bool all)
    {
        yield return Wait.Until(() => !IsTransferring);
        Sync(all);
        yield return Wait.Until(() => !IsTransferring);
    }

    /// <summary>Sends every table that differs from the server's copy.</summary>
    public void OverWriteAction() => Send(all: true);

    void Send(bool all)
    {
        if (!IsTransferring)
            transfer = Run(Upload(all));
    }

    /// <summary>Where anything fails, the server keeps the copy that it has, and the next sync begins anew.</summary>
    /// <param name="all">Also when nothing was played: the time until which he was here. From a game that only stands open it would get in the way of who plays at another computer.</param>
    IEnumerator<Wait> Upload(bool all)
    {
        SyncError = UnreachableError;
        yield return Wait.Frame;
        var user = UserId;
        var looking = UnsentChanges.FindAsync();
        yield return Wait.Until(() => looking.IsCompleted);
        if (looking.Result is not { Tables.Count: > 0 } unsent)
        {
            SyncError = null;
            yield break;
        }
        var look = Request.GetConfig(user, UploadMark.Table).Send();
        yield return look;
        if (ServerReply.Parse(look) is not { } copy || !WasAccepted(look) && !copy.IsServerBusy)
            yield break;
        if (copy.Succeeded && UploadMark.IsContained(copy.GetString("keyData") ?? ""))
        {
            if (all || unsent.HasProgress)
                yield return Wait.All(Send(user, unsent));
            else
                SyncError = null;
            yield break;
        }
        // Another computer has sent its save, or the server has lost this one, and maybe the account with it.
        if (copy.Succeeded)
            SyncError = ChoicePendingError;
        SignIn.Reconnect(allSent: !unsent.HasProgress);
    }

    IEnumerator<Wait> Send(string user, UnsentChanges unsent)
    {
        var known = UploadMark.ContainedMarks;
        var mark = UploadMark.CreateNext();
        Request[] steps =
        [
            Request.SetConfig(user, UploadMark.Table, mark).ForUpload(mark),
            .. unsent.Tables.Select(one => Request.SetConfig(user, one.Table.Name, one.Data).ForUpload(mark)),
            Request.EndUpload(user, mark, unsent.Tables.Count + 1, known),
        ];
        foreach (var step in steps)
        {
            var call = step.Send();
            yield return call;
            if (!WasAccepted(call))
                yield break;
        }
        unsent.MarkSent();
        UploadMark.ResetTo(mark);
        MarkSynced();
        SyncError = null;
    }

    /// <summary>
    /// For the title, where nothing is played yet: when the server had all that was played here, and another computer has sent a copy
    /// since, that copy is this save played on.
    /// </summary>
    /// <param name="found">Hears of it; nothing else calls it.</param>
    public static void CheckForContinuation(Action found)
    {
        if (IsLoggedIn && !Http.UsesEmbeddedServer)
            Instance.RunSceneWork(Instance.WatchForContinuation(found));
    }

    IEnumerator<Wait> WatchForContinuation(Action found)
    {
        var looking = UnsentChanges.FindAsync();
        yield return Wait.Until(() => looking.IsCompleted);
        if (looking.Result.HasProgress)
            yield break;
        do
        {
            var look = Request.GetConfig(UserId, UploadMark.Table).Send();
            yield return look;
            if (
                ServerReply.Parse(look) is { Succeeded: true } copy
                && copy.GetString("keyData") is { } mark
                && !UploadMark.IsContained(mark)
            )
            {
                found();
                yield break;
            }
            yield return Wait.RealSeconds(TitleSeconds);
        } while (Scenes.CurrentName == Game.SplashScene);
    }

    bool WasAccepted(HttpCall upload)
    {
        var reply = ServerReply.Parse(upload);
        if (reply is { IsServerBusy: true })
            CanSaveData = false;
        else if (reply is { Succeeded: false })
            ReportRefusal();
        return reply is { Succeeded: true };
    }

    /// <summary>It won't be taken at the next sync either, and the player hears of it once.</summary>
    void ReportRefusal()
    {
        SyncError = RefusedError;
        if (!hasReportedRefusal)
            MainController.GetInstance().ShowAlertAutoHide("", RefusedError);
        hasReportedRefusal = true;
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>The upload or download that runs: one at a time.</summary>
    Routine? transfer;
    public bool IsTransferring => transfer is { Done: false };

    /// <summary>Whether tables are sent. The server can stop it until the next sync.</summary>
    public bool CanSaveData { get; private set; }

    /// <summary>A term that says why the server doesn't have all that was there at the last sync; null when it does.</summary>
    public string? Fault { get; private set; } = Unreachable;
    const string Unreachable = "cloud_failed";
    const string Refused = "cloud_refused";
    const string Asked = "account_alert";
    bool complained;

    /// <summary>Sends what has changed, when the player is signed in.</summary>
    public void forceSynData() => Sync(all: true);

    void Sync(bool all)
    {
        CanSaveData = LoggedIn && !IsUndecided;
        if (CanSaveData)
            Send(all);
        // He has moved to another server, or this one was away when he chose.
        else if (Login.login > 0 && Http.ServerReachable && Time.Real >= leftAlone)
            SignIn.Again();
    }

    /// <summary>For the end of the game: what was played since the last sync still leaves, so that it is there at another computer.</summary>
    /// <returns>Whoever closes the window steps the game until this is done, or as long as he has patience.</returns>
    public static Routine? SendLast()
    {
        if (!ReachesCloud)
            return null;
        // Nothing is played on meanwhile.
        Scenes.Current.DestroyNow();
        // Who has only seen the title was not here: he may be playing at the other computer.
        return Instance.Run(Instance.SendAgain(all: Scenes.CurrentName != Game.SplashScene));
    }

    /// <summary>Sends what was played since the last sync, without waiting for the next one. Called when the player may go on at another computer.</summary>
    public static void SendPlayed()
    {
        if (ReachesCloud && !Instance.IsUndecided)
            Instance.Run(Instance.SendAgain(all: false));
    }

    static bool ReachesCloud => LoggedIn && !Http.IsInside && Device.Reachable;

    /// <summary>What is on its way already may be of a minute ago.</summary>
    IEnumerator<Wait> SendAgain(bool all)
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
        Fault = Unreachable;
        yield return Wait.Frame;
        var user = UserId;
        var looking = Unsent.Find();
        yield return Wait.Until(() => looking.IsCompleted);
        if (looking.Result is not { Tables.Count: > 0 } unsent)
        {
            Fault = null;
            yield break;
        }
        var look = Request.GetConfig(user, CopyMark.Table).Send();
        yield return look;
        if (ServerReply.Read(look) is not { } copy || !Took(look) && !copy.IsPutOff)
            yield break;
        if (copy.Succeeded && CopyMark.IsKnown(copy.Text("keyData") ?? ""))
        {
            if (all || unsent.IsPlayedOn)
                yield return Wait.All(Send(user, unsent));
            else
                Fault = null;
            yield break;
        }
        // Another computer has sent its save, or the server has lost this one, and maybe the account with it.
        if (copy.Succeeded)
            Fault = Asked;
        SignIn.Again(allSent: !unsent.IsPlayedOn);
    }

    IEnumerator<Wait> Send(string user, Unsent unsent)
    {
        var known = CopyMark.Known;
        var mark = CopyMark.Next();
        Request[] steps =
        [
            Request.SetConfig(user, CopyMark.Table, mark).Of(mark),
            .. unsent.Tables.Select(one => Request.SetConfig(user, one.Table.Name, one.Data).Of(mark)),
            Request.EndUpload(user, mark, unsent.Tables.Count + 1, known),
        ];
        foreach (var step in steps)
        {
            var call = step.Send();
            yield return call;
            if (!Took(call))
                yield break;
        }
        unsent.Sent();
        CopyMark.Keep(mark);
        StampSync();
        Fault = null;
    }

    /// <summary>
    /// For the title, where nothing is played yet: when the server had all that was played here, and another computer has sent a copy
    /// since, that copy is this save played on.
    /// </summary>
    /// <param name="found">Hears of it; nothing else calls it.</param>
    public static void LookForLater(Action found)
    {
        if (LoggedIn && !Http.IsInside)
            Instance.Stay(Instance.Look(found));
    }

    IEnumerator<Wait> Look(Action found)
    {
        var looking = Unsent.Find();
        yield return Wait.Until(() => looking.IsCompleted);
        if (looking.Result.IsPlayedOn)
            yield break;
        do
        {
            var look = Request.GetConfig(UserId, CopyMark.Table).Send();
            yield return look;
            if (
                ServerReply.Read(look) is { Succeeded: true } copy
                && copy.Text("keyData") is { } mark
                && !CopyMark.IsKnown(mark)
            )
            {
                found();
                yield break;
            }
            yield return Wait.Real(TitleSeconds);
        } while (Scenes.CurrentName == Game.SplashScene);
    }

    bool Took(HttpCall upload)
    {
        var reply = ServerReply.Read(upload);
        if (reply is { IsPutOff: true })
            CanSaveData = false;
        else if (reply is { Succeeded: false })
            Complain();
        return reply is { Succeeded: true };
    }

    /// <summary>It won't be taken at the next sync either, and the player hears of it once.</summary>
    void Complain()
    {
        Fault = Refused;
        if (!complained)
            MainController.GetInstance().ShowAlertAutoHide("", Refused);
        complained = true;
    }
}

namespace Tolvane.QV.Online;

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>Followed by a table's name: the digest of what the server has.</summary>
    const string SentKey = "data.";

    /// <summary>The upload or download that runs: one at a time.</summary>
    Routine? transfer;
    public bool IsTransferring => transfer is { Done: false };

    /// <summary>Whether tables are sent. The server can stop it until the next sync.</summary>
    public bool CanSaveData { get; private set; }
    /// <summary>A term that says why the server doesn't have all that was there at the last sync; null when it does.</summary>
    public string? Fault { get; private set; } = Unreachable;
    const string Unreachable = "cloud_failed", Refused = "cloud_refused", Asked = "account_alert";
    bool complained;

    /// <summary>Sends what has changed, when the player is signed in.</summary>
    public void forceSynData()
    {
        if (HasMoved && Http.ServerReachable) SignIn.Again();
        CanSaveData = LoggedIn && undecided is null;
        if (CanSaveData) OverWriteAction();
    }

    /// <summary>Sends every table that differs from the server's copy.</summary>
    public void OverWriteAction() { if (!IsTransferring) transfer = Run(Upload()); }

    /// <summary>Where anything fails, the server keeps the copy that it has, and the next sync begins anew.</summary>
    IEnumerator<Wait> Upload()
    {
        Fault = Unreachable;
        yield return Wait.Frame;
        var (user, save, sent) = (UserId, Store.Tables.Image(), CloudTables.Sent.ToDictionary(static table => table, static table => Settings.Find(SentKey + table.Name)));
        var packing = Background.Run(() => Changed(save, sent));
        yield return Wait.Until(() => packing.IsCompleted);
        if (packing.Result is not { Count: > 0 } changed)
        {
            Fault = null;
            yield break;
        }
        var look = Request.GetConfig(user, CopyMark.Table).Send();
        yield return look;
        if (ServerReply.Read(look) is not { } copy || !Took(look) && !copy.IsPutOff) yield break;
        if (copy.Succeeded && CopyMark.IsKnown(copy.Text("keyData") ?? ""))
        {
            yield return Wait.All(Send(user, changed));
            yield break;
        }
        // Another computer has sent its save, or the server has lost this one, and maybe the account with it.
        if (copy.Succeeded) Fault = Asked;
        SignIn.Again();
    }

    IEnumerator<Wait> Send(string user, List<(Type Table, string Data, string Digest)> changed)
    {
        var (known, mark) = (CopyMark.Known, CopyMark.Next());
        Request[] steps =
        [
            Request.SetConfig(user, CopyMark.Table, mark).Of(mark),
            .. changed.Select(one => Request.SetConfig(user, one.Table.Name, one.Data).Of(mark)),
            Request.EndUpload(user, mark, changed.Count + 1, known),
        ];
        foreach (var step in steps)
        {
            var call = step.Send();
            yield return call;
            if (!Took(call)) yield break;
        }
        foreach (var (table, _, digest) in changed) Settings.Set(SentKey + table.Name, digest);
        CopyMark.Keep(mark);
        StampSync();
        Fault = null;
    }

    bool Took(HttpCall upload)
    {
        var reply = ServerReply.Read(upload);
        if (reply is { IsPutOff: true }) CanSaveData = false;
        else if (reply is { Succeeded: false }) Complain();
        return reply is { Succeeded: true };
    }

    /// <summary>It won't be taken at the next sync either, and the player hears of it once.</summary>
    void Complain()
    {
        Fault = Refused;
        if (!complained) MainController.GetInstance().ShowAlertAutoHide("", Refused);
        complained = true;
    }

    /// <summary>Runs beside the game: a large save takes longer than a frame.</summary>
    static List<(Type Table, string Data, string Digest)> Changed(byte[] image, Dictionary<Type, string?> sent)
    {
        using var save = new Remains(image);
        var packed = CloudTables.Sent.Select(table => (Table: table, Data: CloudTables.Pack(save.Rows(table))));
        return [.. packed.Select(static one => (one.Table, one.Data, Digest: MPHelper.GenMacSignature(one.Data))).Where(one => one.Digest != sent[one.Table])];
    }
}

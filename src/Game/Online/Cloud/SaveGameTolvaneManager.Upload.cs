using Tolvane.QV.Service;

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
    /// <summary>The last upload came whole.</summary>
    public bool IsSaved { get; private set; }

    /// <summary>Sends what has changed, when the player is signed in.</summary>
    public void forceSynData()
    {
        if (HasMoved && Http.ServerReachable) SignIn.Again();
        CanSaveData = LoggedIn && undecided is null;
        if (!CanSaveData || !Http.ServerReachable) return;
        OverWriteAction();
    }

    /// <summary>Sends every table that differs from the server's copy.</summary>
    public void OverWriteAction() { if (!IsTransferring) transfer = Run(Upload()); }

    IEnumerator<Wait> Upload()
    {
        yield return Wait.Frame;
        // What this frame has changed so far belongs to the save too.
        MainThreadDispatcher.Instance.Finish();
        var (save, sent) = (Store.ds.connection.Image(), CloudTables.Sent.ToDictionary(static table => table, static table => Settings.Find(SentKey + table.Name)));
        var packing = Task.Run(() => Changed(save, sent));
        yield return Wait.Until(() => packing.IsCompleted);
        if (packing.Result.Count > 0)
        {
            IsSaved = false;
            if (CopyMark.IsLeft)
            {
                var look = Request.GetConfig(UserId, CopyMark.Table).Send();
                yield return look;
                if (ServerReply.Read(look)?.Text("keyData") is { } found && !CopyMark.IsOwn(found))
                {
                    SignIn.Again();
                    yield break;
                }
            }
            var mark = CopyMark.Next();
            var sign = Request.SetConfig(UserId, CopyMark.Table, mark).Send();
            yield return sign;
            if (!Took(sign))
            {
                if (!CanSaveData) ComeAnew();
                yield break;
            }
            CopyMark.Keep(mark);
        }
        var whole = true;
        foreach (var (table, data, digest) in packing.Result)
        {
            if (!CanSaveData) yield break;
            var call = Request.SetConfig(UserId, table.Name, data).Send();
            yield return call;
            if (Took(call)) Settings.Set(SentKey + table.Name, digest); else whole = false;
        }
        IsSaved = whole;
        if (whole) StampSync();
    }

    /// <summary>A server that has lost its data knows nobody any more: it gets the player with all that he has.</summary>
    void ComeAnew() => Request.Login(PlayerName.Of(Login.userName ?? "")).Send().Then(call =>
    {
        if (LoggedIn && ServerReply.Read(call) is { Succeeded: true } reply && reply.Number("userNew") == 1) Take(reply, otherwise: 0);
    });

    bool Took(HttpCall upload)
    {
        var reply = ServerReply.Read(upload);
        if (reply is { IsPutOff: true }) CanSaveData = false;
        return reply is { Succeeded: true };
    }

    /// <summary>Runs beside the game: a large save takes longer than a frame.</summary>
    static List<(Type Table, string Data, string Digest)> Changed(byte[] image, Dictionary<Type, string?> sent)
    {
        using var save = new Remains(image);
        var packed = CloudTables.Sent.Select(table => (Table: table, Data: CloudTables.Pack(save.Rows(table))));
        return [.. packed.Select(static one => (one.Table, one.Data, Digest: MPHelper.GenMacSignature(one.Data))).Where(one => one.Digest != sent[one.Table])];
    }
}

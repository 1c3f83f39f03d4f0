using Record = Tolvane.QV.Modes.BossEventServerAssetData;

namespace Tolvane.QV.Modes;

/// <summary>Loads the current round of the boss event from the game server, and sends the player's damage.</summary>
public sealed class BossEventServerControl
{
    bool isSending;

    public BossEventServerControl()
    {
        bossEventServerModel = Parse(Record.GetBossEventServerData());
        bossEventServerModel?.AdjustToClock(Record.GetBossEventReplyTime());
        // The confirmed damage belongs to the previous account, so send it again for the new one.
        PlayerEvents.Instance.AccountChanged += static () => Record.SetBossEventLastDamage(Record.NothingSent);
    }

    public static BossEventServerControl GetInstance() => Singletons.Get<BossEventServerControl>();

    /// <summary>The last reply of the server, or null if there has been none.</summary>
    public BossEventServerModel? bossEventServerModel { get; private set; }

    /// <summary>Raised when the server has sent the current state of the round.</summary>
    public event Action? OnGetBossEventServerSuccess;

    /// <summary>
    /// The current phase of the boss event and the number of seconds until the next phase, or 0 if the event is over.
    /// Without data from the server, the event counts as over.
    /// </summary>
    public (BossEventPhase Phase, double SecondsLeft) CurrentPhase =>
        bossEventServerModel?.GetPhase(Current.Now) ?? (BossEventPhase.Over, 0);

    /// <summary>
    /// Whether the game knows the current round. When that is over, the game needs a connection to the server to learn
    /// about the next one.
    /// </summary>
    public bool IsRoundKnown =>
        bossEventServerModel is not null && (CurrentPhase.Phase != BossEventPhase.Over || Http.IsServerReachable);

    /// <summary>Requests the current state of the round, then sends the player's damage.</summary>
    public void ReloadDataFromServer()
    {
        if (Http.IsServerReachable)
            Request.GetBossEvent(SaveGameTolvaneManager.UserId).Send().Then(ApplyReply);
    }

    void ApplyReply(HttpCall call)
    {
        // A busy server only sends a status. Without this check, that would count as another round and reset the
        // damage.
        if (call.HasNetworkError || Parse(call.Text) is not { round: > 0 } state)
            return;
        state.AdjustToClock(Current.Now);
        bossEventServerModel = state;
        Record.SetBossEventServerData(call.Text, Current.Now);
        if (Record.GetBossEventRound() != state.round)
        {
            Record.SetBossEventRound(state.round);
            // This is 0 in a new round, but not if the player returns to an earlier one because the clock was ahead.
            Record.SetBossEventDamage(state.yourDamage ?? 0);
            Record.SetBossEventLastDamage(Record.NothingSent);
        }
        // The server was restored from an older backup and has lost damage that it had confirmed.
        if (state.yourDamage < Math.Floor(Record.GetBossEventLastSendTotalDMG()))
            Record.SetBossEventLastDamage(Record.NothingSent);
        OnGetBossEventServerSuccess?.Invoke();
        SendBossDMGToServer();
    }

    /// <summary>Sends the player's total damage in the round, unless the server already has it.</summary>
    public void SendBossDMGToServer()
    {
        var user = SaveGameTolvaneManager.UserId;
        var total = Record.GetBossEventTotalDMG();
        if (
            isSending
            || user.Length == 0
            || !Http.IsServerReachable
            || bossEventServerModel is not { round: var round }
            || total == Record.GetBossEventLastSendTotalDMG()
        )
            return;
        isSending = true;
        Request
            .SendBossEventScore(user, round, total, Owned.GetTotalDPS())
            .Send()
            .Then(call =>
            {
                isSending = false;
                if (
                    ServerReply.Parse(call) is not { Succeeded: true }
                    || user != SaveGameTolvaneManager.UserId
                    || Record.GetBossEventRound() != round
                )
                    return;
                Record.SetBossEventLastDamage(total);
                // The player's rank may have changed.
                ReloadDataFromServer();
            });
    }

    static BossEventServerModel? Parse(string text)
    {
        if (text.Length == 0)
            return null;
        try
        {
            var state = (BossEventServerModel)Json.ReadLenient(typeof(BossEventServerModel), text, "the boss event");
            // A server may send null instead of the list or a player.
            state.topList = [.. state.topList?.OfType<BossEventRankModel>() ?? []];
            return state;
        }
        catch (InvalidDataException e)
        {
            Log.Note($"Cannot read the state of the boss event, so it does not change: {e.Message}");
            return null;
        }
    }
}

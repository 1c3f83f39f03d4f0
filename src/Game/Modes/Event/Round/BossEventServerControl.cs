using Record = Tolvane.QV.Modes.BossEventServerAssetData;

namespace Tolvane.QV.Modes;

/// <summary>The event's round on the game server: who leads it, and the damage that the player adds to it.</summary>
public sealed class BossEventServerControl
{
    bool sending;

    public BossEventServerControl()
    {
        bossEventServerModel = Parse(Record.GetBossEventServerData());
        // What another account has sent says nothing about this one.
        PlayerEvents.Instance.AccountChanged += static () => Record.SetBossEventLastDamage(Record.NothingSent);
    }

    public static BossEventServerControl GetInstance() => Singletons.Get<BossEventServerControl>();

    /// <summary>None until the server has answered once.</summary>
    public BossEventServerModel? bossEventServerModel { get; private set; }

    /// <summary>The server has said something new.</summary>
    public event Action? OnGetBossEventServerSuccess;

    /// <summary>How the event stands, and the seconds until that changes. Without a server there is none.</summary>
    public (BossEventPhase Phase, double Left) CurrentPhase =>
        bossEventServerModel?.GetPhase(Current.Now) ?? (BossEventPhase.Over, 0);

    /// <summary>Asks how the round stands, and then sends what it doesn't know yet.</summary>
    public void ReloadDataFromServer()
    {
        if (Http.IsServerReachable)
            Request.BossEvent(SaveGameTolvaneManager.UserId).Send().Then(ApplyReply);
    }

    void ApplyReply(HttpCall call)
    {
        if (call.HasNetworkError || Parse(call.Text) is not { } state)
            return;
        state.AdjustToClock(Current.Now);
        bossEventServerModel = state;
        Record.SetBossEventServerData(Json.WriteCompact(state));
        if (Record.GetBossEventRound() != state.round)
        {
            Record.SetBossEventRound(state.round);
            Record.SetBossEventDamage(0);
            Record.SetBossEventLastDamage(Record.NothingSent);
        }
        // The server went back to a copy, and has lost what it had confirmed.
        if (state.yourDamage < Math.Floor(Record.GetBossEventLastSendTotalDMG()))
            Record.SetBossEventLastDamage(Record.NothingSent);
        OnGetBossEventServerSuccess?.Invoke();
        SendBossDMGToServer();
    }

    /// <summary>Sends the total of the round unless the server has it. What is added meanwhile follows.</summary>
    public void SendBossDMGToServer()
    {
        var user = SaveGameTolvaneManager.UserId;
        var total = Record.GetBossEventTotalDMG();
        if (
            sending
            || user.Length == 0
            || !Http.IsServerReachable
            || bossEventServerModel is not { round: var round }
            || total == Record.GetBossEventLastSendTotalDMG()
        )
            return;
        sending = true;
        Request
            .BossEventScore(user, round, total, Owned.GetTotalDPS())
            .Send()
            .Then(call =>
            {
                sending = false;
                if (
                    ServerReply.Parse(call) is not { Succeeded: true }
                    || user != SaveGameTolvaneManager.UserId
                    || Record.GetBossEventRound() != round
                )
                    return;
                Record.SetBossEventLastDamage(total);
                // The player's place is another one now.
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
            state.topList ??= [];
            return state;
        }
        catch (InvalidDataException e)
        {
            Log.Info($"The boss event stays as it was: {e.Message}");
            return null;
        }
    }
}

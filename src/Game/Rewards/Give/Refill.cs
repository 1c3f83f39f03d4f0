using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// What comes back by itself, also while nobody plays: one more every so many seconds until there are enough. Whoever has
/// more keeps it. A screen that shows it calls <see cref="Update"/> each second.
/// </summary>
public sealed class Refill(Kind kind, string key, int seconds, int enough, Func<int> held)
{
    public static readonly Refill Stamina = new(
        Kind.Stamina,
        "stamina.time",
        Frame.Stamina.SecondsPerPoint,
        Frame.Stamina.Max,
        static () => Player.stamina
    );
    public static readonly Refill PvpEnergy = new(
        Kind.PVPEnergy,
        "pvp.energytime",
        1200,
        5,
        static () => Player.pvpEnergy
    )
    {
        CountsTimeWhileFull = true,
    };
    public static readonly Refill BossTickets = new(
        Kind.BossTicket,
        "boss.ticketTime",
        RemoteSettingSaveGame.timeCounterTicket,
        5,
        BossTicketDBAssetData.GetBossTicket
    )
    {
        CountsTimeWhileFull = true,
    };

    public static void Register() => MainController.RestoreStamina = Stamina.Update;

    /// <summary>When the last one came, or when the count of seconds began.</summary>
    readonly Stored<DateTime> lastRefill = Stored.Player(key, DateTime.MaxValue);

    /// <summary>Time with enough of it counts for the next one too.</summary>
    bool CountsTimeWhileFull { get; init; }

    /// <summary>3 / 5, but only 12 for who has more than comes by itself.</summary>
    public string CountText =>
        held() > enough ? Numbers.Format(held()) : $"{Numbers.Format(held())} / {Numbers.Format(enough)}";
    public bool IsFull => held() >= enough;
    public bool IsEmpty => held() == 0;

    /// <summary>Seconds until the next one; none when there are enough.</summary>
    public int Left => IsFull ? 0 : Math.Clamp(seconds - (int)(Now - lastRefill.Value).TotalSeconds, 0, seconds);

    /// <summary>Gives what has come since the last time.</summary>
    public void Update()
    {
        var now = Now;
        // A date in the future was written by a clock that went wrong.
        if (lastRefill.Value > now)
            lastRefill.Value = now;
        var come = (int)Math.Min((now - lastRefill.Value).TotalSeconds / seconds, enough);
        if (IsFull ? CountsTimeWhileFull : come == 0)
            return;
        if (!IsFull)
            Reward.Give([new(kind, Math.Min(come, enough - held()))], CurrencySource.Other);
        lastRefill.Value = now;
    }
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// A resource that refills over time up to a limit, also while the game is closed. Players who have more keep it.
/// Screens that show the resource must call <see cref="Update"/> every second.
/// </summary>
/// <param name="key">The key under which the time of the last refill is saved.</param>
/// <param name="secondsPerUnit">The time in seconds until the next unit is added.</param>
/// <param name="limit">The amount at which refilling stops.</param>
/// <param name="getCount">Returns the amount that the player has.</param>
public sealed class Refill(Kind kind, string key, int secondsPerUnit, int limit, Func<int> getCount)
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

    /// <summary>The time at which the last unit was added or the current wait began.</summary>
    readonly Stored<DateTime> lastRefill = Stored.ForPlayer(key, DateTime.MaxValue);

    /// <summary>
    /// Whether the waiting time for the next unit continues while the resource is full. If not, it starts when the
    /// player spends a unit.
    /// </summary>
    bool CountsTimeWhileFull { get; init; }

    /// <summary>
    /// The player's amount and the limit as text, such as "3 / 5". Only the amount if it is above the limit.
    /// </summary>
    public string CountText =>
        getCount() > limit ? Numbers.Format(getCount()) : $"{Numbers.Format(getCount())} / {Numbers.Format(limit)}";

    /// <summary>Whether the player has reached the limit up to which the resource refills.</summary>
    public bool IsFull => getCount() >= limit;
    public bool IsEmpty => getCount() == 0;

    /// <summary>The seconds until the next unit of the resource is added, or 0 if the resource is full.</summary>
    public int SecondsLeft =>
        IsFull ? 0 : Math.Clamp(secondsPerUnit - (int)(Now - lastRefill.Value).TotalSeconds, 0, secondsPerUnit);

    /// <summary>Gives the player the units of the resource that are due since the last call.</summary>
    public void Update()
    {
        var now = Now;
        // The date is in the future if the computer's clock was wrong.
        if (lastRefill.Value > now)
            lastRefill.Value = now;
        var dueUnits = (int)Math.Min((now - lastRefill.Value).TotalSeconds / secondsPerUnit, limit);
        if (IsFull ? CountsTimeWhileFull : dueUnits == 0)
            return;
        lastRefill.Value = now;
        if (!IsFull)
            Reward.Give([new(kind, Math.Min(dueUnits, limit - getCount()))], CurrencySource.Other);
    }
}

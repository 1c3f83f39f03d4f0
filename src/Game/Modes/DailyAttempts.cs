namespace Tolvane.QV.Modes;

/// <summary>Renews the player's attempts in the boss hunt, the boss event and the arena each day.</summary>
public static class DailyAttempts
{
    const int MaxTicketsForRefill = 4;
    const int RefillTickets = 5;
    const int MinEnergy = 10;

    /// <summary>Registers the actions that renew the player's daily attempts. They run when a new day starts.</summary>
    public static void Register()
    {
        NewDay.AddStartAction(
            "boss hunter",
            static () =>
            {
                Player.bossHunterDaily = 0;
                Player.numbAdsBossHunter = 0;
            }
        );
        NewDay.AddStartAction("boss tickets", AddTickets);
        NewDay.AddStartAction("arena", static () => Player.pvpEnergy = Math.Max(Player.pvpEnergy, MinEnergy));
    }

    /// <summary>
    /// Adds today's tickets for the boss event. The player receives the tickets from a subscription, and another five
    /// if fewer than five are left.
    /// </summary>
    static void AddTickets()
    {
        var tickets = BossTicketDBAssetData.GetBossTicket();
        BossTicketDBAssetData.SetBossTicket(
            tickets
                + DevuriSubscriptionManager.GetInstance().GetBossTicketBonus()
                + (tickets <= MaxTicketsForRefill ? RefillTickets : 0)
        );
    }
}

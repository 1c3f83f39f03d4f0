namespace Tolvane.QV.Modes;

/// <summary>Resets the daily limits of all game modes except the campaign.</summary>
public static class DailyAttempts
{
    const int MaxTicketsForRefill = 4;
    const int RefillTickets = 5;
    const int MinEnergy = 10;

    /// <summary>Registers the steps to run at the start of each day.</summary>
    public static void Register()
    {
        NewDay.AddStep(
            "boss hunter",
            static () =>
            {
                Player.bossHunterDaily = 0;
                Player.numbAdsBossHunter = 0;
            }
        );
        NewDay.AddStep("boss tickets", AddTickets);
        NewDay.AddStep("arena", static () => Player.pvpEnergy = Math.Max(Player.pvpEnergy, MinEnergy));
    }

    /// <summary>Adds the boss tickets of the subscription, and more if the player has only a few left.</summary>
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

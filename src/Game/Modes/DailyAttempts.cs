namespace Tolvane.QV.Modes;

/// <summary>What each new day allows anew in the modes beside the campaign.</summary>
public static class DailyAttempts
{
    const int FewTickets = 4;
    const int MoreTickets = 5;
    const int MinEnergy = 10;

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
        NewDay.AddStep("boss tickets", GiveTickets);
        NewDay.AddStep("arena", static () => Player.pvpEnergy = Math.Max(Player.pvpEnergy, MinEnergy));
    }

    /// <summary>Fills up tickets that ran low.</summary>
    static void GiveTickets()
    {
        var tickets = BossTicketDBAssetData.GetBossTicket();
        BossTicketDBAssetData.SetBossTicket(
            tickets
                + DevuriSubscriptionManager.GetInstance().GetBossTicketBonus()
                + (tickets <= FewTickets ? MoreTickets : 0)
        );
    }
}

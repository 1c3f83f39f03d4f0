namespace Tolvane.QV.Modes;

/// <summary>What each new day allows anew in the modes beside the campaign.</summary>
public static class DailyAttempts
{
    const int FewTickets = 4;
    const int MoreTickets = 5;
    const int LeastEnergy = 10;

    public static void Register()
    {
        NewDay.Do(
            "boss hunter",
            static () =>
            {
                Player.bossHunterDaily = 0;
                Player.numbAdsBossHunter = 0;
            }
        );
        NewDay.Do("boss tickets", GiveTickets);
        NewDay.Do("arena", static () => Player.pvpEnergy = Math.Max(Player.pvpEnergy, LeastEnergy));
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

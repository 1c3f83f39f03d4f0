namespace Tolvane.QV.Data;

/// <summary>The player's tickets for the boss event.</summary>
public static class BossTicketDBAssetData
{
    static readonly Stored<int> tickets = Stored
        .ForPlayer("boss.ticket", GameConstant.startBossTicket)
        .Within(0, int.MaxValue);

    public static int GetBossTicket() => tickets.Value;

    public static void SetBossTicket(int numbTicket) => tickets.Value = numbTicket;

    public static void Increase(int count) => SetBossTicket(PlayerDataModel.ClampCount((long)GetBossTicket() + count));
}

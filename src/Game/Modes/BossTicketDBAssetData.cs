namespace Tolvane.QV.Modes;

/// <summary>Tickets for the boss event.</summary>
public static class BossTicketDBAssetData
{
    const string key = "boss.ticket";

    public static int GetBossTicket() => (int)GamePropertyDB.Number(key, GameConstant.startBossTicket);
    public static void SetBossTicket(int numbTicket) => GamePropertyDB.Set(key, Math.Max(0, numbTicket));
}

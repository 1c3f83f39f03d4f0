namespace Tolvane.QV.Modes;

/// <summary>Tickets for the boss event.</summary>
public static class BossTicketDBAssetData
{
    const string Key = "boss.ticket";

    public static int GetBossTicket() => (int)GamePropertyDB.Number(Key, GameConstant.startBossTicket);
    public static void SetBossTicket(int numbTicket) => GamePropertyDB.Set(Key, Math.Max(0, numbTicket));
    public static void Increase(int tickets) => SetBossTicket(PlayerDataModel.Held((long)GetBossTicket() + tickets));
}

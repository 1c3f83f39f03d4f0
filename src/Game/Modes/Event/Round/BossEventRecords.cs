namespace Tolvane.QV.Modes;

/// <summary>The points that beaten bosses bring, until they are exchanged for prizes.</summary>
public static class BossPointDBAssetData
{
    static readonly Stored<double> points = Stored.Player("boss.bosspoint", 0d).Within(0, double.MaxValue);

    public static double GetBossPoint() => points.Value;

    public static void SetBossPoint(double bossPoint) => points.Value = bossPoint;

    public static void AddBossPoint(double bossPoint) => points.Value += bossPoint;
}

/// <summary>The damage of the last fight in each tier, better or worse.</summary>
public static class BossDamageDBAssetData
{
    static readonly Stored<double> damage = Stored.Player("boss.bossDmg.tier", 0d);

    public static double GetBossDamage(int tier) => damage[tier];

    public static void SetBossDamage(double bossDamage, int tier) => damage[tier] = bossDamage;
}

/// <summary>The round that the player takes part in: what the server last said of it, and what he has done in it.</summary>
public static class BossEventServerAssetData
{
    /// <summary>Nothing was sent yet, so that even a round without damage is.</summary>
    public const double NothingSent = -1;

    static readonly Stored<string> data = Stored.Player("bossevent.data", "");
    static readonly Stored<int> round = Stored.Player("bossevent.round");
    static readonly Stored<int> exchanges = Stored.Player("bossevent.point.numbEx");
    static readonly Stored<double> total = Stored.Player("bossevent.totalDMG", 0d);
    static readonly Stored<double> sent = Stored.Player("bossevent.send.totalDMG", NothingSent);

    public static string GetBossEventServerData() => data.Value;

    public static void SetBossEventServerData(string reply) => data.Value = reply;

    public static int GetBossEventRound() => round.Value;

    public static void SetBossEventRound(int number) => round.Value = number;

    public static double GetBossEventTotalDMG() => total.Value;

    public static void SetBossEventDamage(double totalDamage) => total.Value = totalDamage;

    /// <summary>The total that the server has accepted.</summary>
    public static double GetBossEventLastSendTotalDMG() => sent.Value;

    public static void SetBossEventLastDamage(double totalDamage) => sent.Value = totalDamage;

    /// <summary>How often points were exchanged, in all rounds.</summary>
    public static int GetBossPointNumbEx() => exchanges.Value;

    public static void SetBossPointExchangeNumb(int numbEx) => exchanges.Value = numbEx;
}

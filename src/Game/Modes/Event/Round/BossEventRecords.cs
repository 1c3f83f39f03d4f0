namespace Tolvane.QV.Modes;

/// <summary>Stores the player's boss points, which can be exchanged for prizes.</summary>
public static class BossPointDBAssetData
{
    static readonly Stored<double> points = Stored.Player("boss.bosspoint", 0d).Within(0, double.MaxValue);

    public static double GetBossPoint() => points.Value;

    public static void SetBossPoint(double bossPoint) => points.Value = bossPoint;

    public static void AddBossPoint(double bossPoint) => points.Value += bossPoint;
}

/// <summary>Stores the damage of the last fight in each tier.</summary>
public static class BossDamageDBAssetData
{
    static readonly Stored<double> damage = Stored.Player("boss.bossDmg.tier", 0d);

    public static double GetBossDamage(int tier) => damage[tier];

    public static void SetBossDamage(double bossDamage, int tier) => damage[tier] = bossDamage;
}

/// <summary>
/// Stores the current round of the boss event. It contains the last reply of the server and the player's damage.
/// </summary>
public static class BossEventServerAssetData
{
    /// <summary>
    /// The confirmed damage if the server has confirmed none. It differs from 0, so that a total of 0 is also sent.
    /// </summary>
    public const double NothingSent = -1;

    static readonly Stored<string> data = Stored.Player("bossevent.data", "");
    static readonly Stored<int> round = Stored.Player("bossevent.round");
    static readonly Stored<int> exchanges = Stored.Player("bossevent.point.numbEx");
    static readonly Stored<double> total = Stored.Player("bossevent.totalDMG", 0d);
    static readonly Stored<double> sent = Stored.Player("bossevent.send.totalDMG", NothingSent);

    /// <summary>Returns the last reply of the server as JSON.</summary>
    public static string GetBossEventServerData() => data.Value;

    public static void SetBossEventServerData(string reply) => data.Value = reply;

    /// <summary>Returns the number of the round to which the damage belongs.</summary>
    public static int GetBossEventRound() => round.Value;

    public static void SetBossEventRound(int number) => round.Value = number;

    /// <summary>Returns the player's total damage in the round.</summary>
    public static double GetBossEventTotalDMG() => total.Value;

    /// <summary>Saves the player's total damage in the round.</summary>
    public static void SetBossEventDamage(double totalDamage) => total.Value = totalDamage;

    /// <summary>Returns the total damage that the server has confirmed, or <see cref="NothingSent"/>.</summary>
    public static double GetBossEventLastSendTotalDMG() => sent.Value;

    /// <summary>Saves the total damage that the server has confirmed.</summary>
    public static void SetBossEventLastDamage(double totalDamage) => sent.Value = totalDamage;

    /// <summary>Returns how many times the player has exchanged points, in all rounds.</summary>
    public static int GetBossPointNumbEx() => exchanges.Value;

    /// <summary>Saves how many times the player has exchanged points.</summary>
    public static void SetBossPointExchangeNumb(int numbEx) => exchanges.Value = numbEx;
}

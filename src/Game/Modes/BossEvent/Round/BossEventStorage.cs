namespace Tolvane.QV.Modes;

/// <summary>Stores the player's boss points, which can be exchanged for prizes.</summary>
public static class BossPointDBAssetData
{
    static readonly Stored<double> points = Stored.ForPlayer("boss.bosspoint", 0d).Within(0, double.MaxValue);

    public static double GetBossPoint() => points.Value;

    public static void SetBossPoint(double bossPoint) => points.Value = bossPoint;

    public static void AddBossPoint(double bossPoint) => points.Value += bossPoint;
}

/// <summary>Stores the damage of the last fight in each tier.</summary>
public static class BossDamageDBAssetData
{
    static readonly Stored<double> damage = Stored.ForPlayer("boss.bossDmg.tier", 0d);

    public static double GetBossDamage(int tier) => damage[tier];

    public static void SetBossDamage(double bossDamage, int tier) => damage[tier] = bossDamage;
}

/// <summary>
/// Stores the current round of the boss event. It contains the last reply of the server and the player's damage.
/// </summary>
public static class BossEventServerAssetData
{
    /// <summary>
    /// The stored value while the server has not confirmed any damage. It differs from 0, so that a total of 0 is also
    /// sent.
    /// </summary>
    public const double NothingSent = -1;

    static readonly Stored<string> data = Stored.ForPlayer("bossevent.data", "");
    static readonly Stored<DateTime> replyTime = Stored.ForPlayer("bossevent.time", DateTime.UnixEpoch);
    static readonly Stored<int> round = Stored.ForPlayer("bossevent.round");
    static readonly Stored<int> exchangeCount = Stored.ForPlayer("bossevent.point.numbEx");
    static readonly Stored<double> roundDamage = Stored.ForPlayer("bossevent.totalDMG", 0d);
    static readonly Stored<double> confirmedDamage = Stored.ForPlayer("bossevent.send.totalDMG", NothingSent);

    /// <summary>Returns the last reply of the server as JSON.</summary>
    public static string GetBossEventServerData() => data.Value;

    /// <summary>
    /// Returns the time at which the last reply of the server has arrived. Like all times in the save, it changes with
    /// the time zone of the computer.
    /// </summary>
    public static DateTime GetBossEventReplyTime() => replyTime.Value;

    /// <summary>Saves a reply of the server and the time at which it has arrived.</summary>
    public static void SetBossEventServerData(string reply, DateTime time)
    {
        data.Value = reply;
        replyTime.Value = time;
    }

    /// <summary>Returns the number of the round to which the damage belongs.</summary>
    public static int GetBossEventRound() => round.Value;

    public static void SetBossEventRound(int roundNumber) => round.Value = roundNumber;

    /// <summary>Returns the player's total damage in the round.</summary>
    public static double GetBossEventTotalDMG() => roundDamage.Value;

    /// <summary>Saves the player's total damage in the round.</summary>
    public static void SetBossEventDamage(double totalDamage) => roundDamage.Value = totalDamage;

    /// <summary>Returns the total damage that the server has confirmed, or <see cref="NothingSent"/>.</summary>
    public static double GetBossEventLastSendTotalDMG() => confirmedDamage.Value;

    /// <summary>Saves the total damage that the server has confirmed.</summary>
    public static void SetBossEventLastDamage(double totalDamage) => confirmedDamage.Value = totalDamage;

    /// <summary>Returns how many times the player has exchanged points, in all rounds.</summary>
    public static int GetBossPointNumbEx() => exchangeCount.Value;

    /// <summary>Saves how many times the player has exchanged points.</summary>
    public static void SetBossPointExchangeNumb(int numbEx) => exchangeCount.Value = numbEx;
}

using System.Globalization;

namespace Tolvane.QV.Modes;

/// <summary>The design values of the boss event.</summary>
public sealed class BossEventModel
{
    /// <summary>The difficulty tiers. Players count them from 1.</summary>
    public List<BossTierModel> listTiger = [];
}

/// <summary>The design values of one tier of the boss event.</summary>
[Within(0)]
public sealed class BossTierModel
{
    const int BossesPerChampion = 10;
    const int ChampionFactor = 10;

    /// <summary>The number of the tier, from 1.</summary>
    public int id;

    /// <summary>The points for defeating a boss.</summary>
    public double bossPoint;

    /// <summary>The base health of a boss.</summary>
    public double baseBlood;

    /// <summary>The factor by which the health increases from one boss to the next.</summary>
    public double bloodFactor;

    /// <summary>The base damage of a boss.</summary>
    public double bossDamage;

    /// <summary>The factor by which the damage increases from one boss to the next.</summary>
    public double bossDmgFactor;

    /// <summary>
    /// The values for the placeholders in the tier's description. They are the health of the first boss and the points
    /// for each boss.
    /// </summary>
    public object[] DescriptionValues => [MPHelper.FormatGameMoney(GetBossStats(1).Blood), bossPoint];

    /// <summary>
    /// Returns the factor for the health and damage of a boss. It is 10 for every tenth boss of a fight, and 1 for the
    /// others. <paramref name="bossNumber"/> starts at 1.
    /// </summary>
    public static int GetStrengthFactor(int bossNumber) => bossNumber % BossesPerChampion == 0 ? ChampionFactor : 1;

    /// <summary>
    /// Returns the health and damage of a boss in this tier. <paramref name="bossNumber"/> is its position in the
    /// fight, from 1. Later bosses are stronger, and every tenth one is ten times as strong.
    /// </summary>
    public (double Blood, double Damage) GetBossStats(int bossNumber)
    {
        var factor = GetStrengthFactor(bossNumber);
        return (
            factor * baseBlood * Math.Pow(bloodFactor, bossNumber),
            factor * bossDamage * Math.Pow(bossDmgFactor, bossNumber)
        );
    }
}

/// <summary>The phase of a round of the boss event.</summary>
public enum BossEventPhase
{
    /// <summary>The round has not started yet.</summary>
    Coming = -1,
    Running = 1,
    Over,
}

/// <summary>A round of the boss event, in the format of the game server.</summary>
public sealed class BossEventServerModel
{
    public int round;

    /// <summary>The player's rank, or a number below 1 if there is none.</summary>
    public int rank;

    /// <summary>The start of the round, in the format <see cref="GameConstant.bossEventTimeFormat"/>.</summary>
    public string startDate = "";

    /// <summary>The end of the round, in the same format as <see cref="startDate"/>.</summary>
    public string endDate = "";

    /// <summary>
    /// The seconds until the end of the round, and the player's damage according to the server. Null in replies of
    /// older servers. <see cref="AdjustToClock"/> also sets the seconds to null.
    /// </summary>
    public double? left,
        yourDamage;

    /// <summary>The best players of the round.</summary>
    public List<BossEventRankModel> topList = [];

    /// <summary>
    /// Returns the phase of the boss event at the time <paramref name="now"/>, and the number of seconds until the next
    /// phase. The number is 0 if the event is over.
    /// </summary>
    public (BossEventPhase Phase, double SecondsLeft) GetPhase(DateTime now)
    {
        var start = ParseDate(startDate);
        var end = ParseDate(endDate);
        return now < start ? (BossEventPhase.Coming, (start - now).TotalSeconds)
            : now < end ? (BossEventPhase.Running, (end - now).TotalSeconds)
            : (BossEventPhase.Over, 0);
    }

    /// <summary>
    /// Converts the start and the end of the round from the server's clock to the player's. <paramref name="now"/> is
    /// the current time on the player's clock. Does nothing if the server has not sent the remaining time.
    /// </summary>
    public void AdjustToClock(DateTime now)
    {
        if (left is not { } seconds)
            return;
        var offset = now.AddSeconds(seconds) - ParseDate(endDate);
        startDate = FormatDate(ParseDate(startDate) + offset);
        endDate = FormatDate(ParseDate(endDate) + offset);
        left = null;
    }

    /// <summary>
    /// Formats a time as the server does, such as "202612312359", rounded to the nearest minute.
    /// </summary>
    static string FormatDate(DateTime time) =>
        time.AddSeconds(30).ToString(GameConstant.bossEventTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// Parses a time that the server has formatted, such as "202612312359". Returns <c>default</c>, the earliest possible time, if
    /// the string is invalid.
    /// </summary>
    static DateTime ParseDate(string dateText) =>
        DateTime.TryParseExact(
            dateText,
            GameConstant.bossEventTimeFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var time
        )
            ? time
            : default;
}

/// <summary>A player in the ranking of a round.</summary>
public sealed class BossEventRankModel
{
    public double damage;
    public int rank;

    /// <summary>The number of the hero in the player's portrait, and the player's country code.</summary>
    public string fbToken = "",
        locale = "";
    public string userName = "";
}

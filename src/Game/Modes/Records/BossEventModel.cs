using System.Globalization;

namespace Tolvane.QV.Modes;

public sealed class BossEventModel
{
    /// <summary>The tiers from which the player chooses, from 1.</summary>
    public List<BossTierModel> listTiger = [];
}

[Within(0)]
public sealed class BossTierModel
{
    const int Champions = 10;
    const int ChampionFactor = 10;

    public int id;

    /// <summary>What a beaten boss brings.</summary>
    public double bossPoint;
    public double baseBlood;
    public double bloodFactor;
    public double bossDamage;
    public double bossDmgFactor;

    /// <summary>For the term that tells what the tier means: the life of its first boss, and what each is worth.</summary>
    public object[] DescriptionValues => [MPHelper.FormatGameMoney(Boss(1).Blood), bossPoint];

    /// <summary>Every tenth stands out: he has so many times the life, and hits so many times as hard. 1 for the others.</summary>
    public static int GetStrengthFactor(int number) => number % Champions == 0 ? ChampionFactor : 1;

    /// <summary>Each is stronger than the one before.</summary>
    /// <param name="number">Counted from 1.</param>
    public (double Blood, double Damage) Boss(int number)
    {
        var more = GetStrengthFactor(number);
        return (more * baseBlood * Math.Pow(bloodFactor, number), more * bossDamage * Math.Pow(bossDmgFactor, number));
    }
}

public enum BossEventPhase
{
    Coming = -1,
    Running = 1,
    Over,
}

/// <summary>A round of the event, as the game server describes it.</summary>
public sealed class BossEventServerModel
{
    public int round;

    /// <summary>The player's own; none below 1.</summary>
    public int rank;
    public string startDate = "";
    public string endDate = "";

    /// <summary>Seconds until its end, and what the server has of the player's damage. Early ones don't say it.</summary>
    public double? left,
        yourDamage;
    public List<BossEventRankModel> topList = [];

    /// <summary>How things stand then, and the seconds until they change.</summary>
    public (BossEventPhase Phase, double Left) GetPhase(DateTime now)
    {
        var start = ParseDate(startDate);
        var end = ParseDate(endDate);
        return now < start ? (BossEventPhase.Coming, (start - now).TotalSeconds)
            : now < end ? (BossEventPhase.Running, (end - now).TotalSeconds)
            : (BossEventPhase.Over, 0);
    }

    /// <summary>Moves its dates from the server's clock to the player's.</summary>
    public void AdjustToClock(DateTime now)
    {
        if (left is not { } seconds)
            return;
        var ahead = now.AddSeconds(seconds) - ParseDate(endDate);
        startDate = FormatDate(ParseDate(startDate) + ahead);
        endDate = FormatDate(ParseDate(endDate) + ahead);
        left = null;
    }

    /// <summary>To the nearest minute.</summary>
    static string FormatDate(DateTime time) =>
        time.AddSeconds(30).ToString(GameConstant.bossEventTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>What is no date lies long ago.</summary>
    static DateTime ParseDate(string date) =>
        DateTime.TryParseExact(
            date,
            GameConstant.bossEventTimeFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var time
        )
            ? time
            : default;
}

/// <summary>One of the best players of a round.</summary>
public sealed class BossEventRankModel
{
    public double damage;
    public int rank;

    /// <summary>The number of the hero whose portrait stands for the player, and the letters of his country.</summary>
    public string fbToken = "",
        locale = "";
    public string userName = "";
}

using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// What the squad has done on the endless road while the player was away. It is offered until it is taken; what was paid for
/// it, by a video or with money, is remembered until then.
/// </summary>
public sealed class EndlessAway
{
    const int Pack = 2000;
    const int Times = 20;
    const int Farthest = 9999;
    const int Pause = 15;
    const int Share = 25;
    const char Between = '#';
    const double LeastMinutes = 2;
    const double LeastForWalking = 5;

    static readonly Stored<bool> doubled = Stored.Player("endless.away.doubled", false);
    static readonly Stored<int> packs = Stored.Player("endless.away.packs").Within(0, int.MaxValue);

    /// <summary>Tokens that were paid for and would go with the round that is over: they come with its prizes.</summary>
    static readonly Stored<double> owed = Stored.Player("endless.away.owed", 0d);

    /// <summary>How long and how far the squad has walked alone since the last fight. Whoever looks in doesn't rest it.</summary>
    static readonly Stored<double> alone = Stored.Player("endless.away.minutes", 0d);
    static readonly Stored<int> walked = Stored.Player("endless.away.km").Within(0, int.MaxValue);

    static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();
    static EndlessDBModel Row => EndlessRun.Row;

    readonly double tokens;
    readonly string since = Row.lastTimePlayEndless ?? "";

    EndlessAway(double minutes)
    {
        Minutes = minutes;
        tokens = Growth.GetLevelToken2(Row.numbKm) * minutes / Share;
        var whole = alone.Value + minutes;
        Kilometres =
            whole > LeastForWalking
                ? Math.Max(0, Walk(Math.Max(0, Row.numbKm - walked.Value), whole * 60) - walked.Value)
                : 0;
    }

    public double Minutes { get; }
    public int Kilometres { get; }
    public double Tokens => Math.Floor(tokens * (IsDoubled ? 2 : 1) * (IsTwentyfold ? Times : 1));
    public static bool IsDoubled => doubled.Value;
    public static bool IsTwentyfold => packs.Value > 0;

    public static void Register() =>
        PackServices.Register(
            new(Pack)
            {
                Brings = static order => EndlessRound.IsOver ? [] : [new(Kind.EndlessToken, Late(order))],
                Does = Multiply,
                Sign = Signs.EndlessToken,
            }
        );

    /// <summary>For who wants it twentyfold: which time away it is, and what he saw.</summary>
    public string Order => $"{since}{Between}{Tokens.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Twentyfold that, where there is nothing left to multiply when it is paid.</summary>
    static double Late(string order) =>
        order.Split(Between) is [var since, var seen]
        && (since != Row.lastTimePlayEndless || IsTwentyfold)
        && double.TryParse(seen, CultureInfo.InvariantCulture, out var once)
            ? Times * once
            : 0;

    static void Multiply(string order)
    {
        var late = Late(order);
        if (late == 0)
            packs.Value++;
        else if (EndlessRound.IsOver)
            owed.Value += late;
    }

    /// <summary>What a run has brought since somebody looked after it, up to the end of its round; none after a short break. Where the clock has been set back, the time counts anew from now.</summary>
    public static EndlessAway? Look()
    {
        if (Row.numbKm == 0 || string.IsNullOrEmpty(Row.lastTimePlayEndless) || !Device.Reachable)
            return null;
        if (SavedDate.IsPast(Row.lastTimePlayEndless, Now, out var last))
            return (Now - last).TotalMinutes - EndlessRound.MinutesOver is > LeastMinutes and var minutes
                ? new(minutes)
                : null;
        EndlessRun.Save();
        return null;
    }

    public static void Double() => doubled.Value = true;

    /// <summary>For those who have it for nothing.</summary>
    public static void TakeTwentyfold() => packs.Value = Math.Max(packs.Value, 1);

    public void Claim()
    {
        // It may have ended while the player was looking.
        if (EndlessRound.IsOver)
        {
            EndlessRound.Check();
            return;
        }
        var brought = Tokens;
        doubled.Value = false;
        packs.Value = packs.Value - 1;
        Arrive();
        Reward.Give([new(Kind.EndlessToken, brought)], CurrencySource.Offline);
    }

    /// <summary>With the prizes of a round all tokens go, but for those that were paid for.</summary>
    internal void EndRound()
    {
        if (IsTwentyfold)
        {
            owed.Value = owed.Value + Tokens;
            doubled.Value = false;
            packs.Value = packs.Value - 1;
        }
        Arrive();
    }

    /// <summary>For the new road.</summary>
    internal static Reward TakeOwed()
    {
        var tokens = new Reward(Kind.EndlessToken, owed.Value);
        owed.Value = 0;
        return tokens;
    }

    void Arrive()
    {
        alone.Value = alone.Value + Minutes;
        walked.Value = walked.Value + Kilometres;
        EndlessRun.Reach(Row.numbKm + Kilometres);
        EndlessRun.Save();
    }

    /// <summary>The player has fought on the road: the next absence is a new one.</summary>
    public static void Rest()
    {
        alone.Value = 0;
        walked.Value = 0;
    }

    /// <summary>The squad goes on as long as it can stand the blows, and needs a longer rest after each kilometre.</summary>
    static int Walk(int from, double seconds)
    {
        var (damage, blood) = EndlessSquad.Strength;
        var passed = 0;
        var used = 0.0;
        for (var i = 0; damage > 0 && i <= Farthest; i++)
        {
            used += Growth.GetLevelBlood(from + i) / damage + Pause * (passed + 1);
            if (used > seconds || EndlessLevelManager.GetEnemyBaseDamage(from + i) >= blood)
                break;
            passed = i;
        }
        return passed;
    }
}

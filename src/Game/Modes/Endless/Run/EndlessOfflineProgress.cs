using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// What the squad has done on the endless road while the player was away. It is offered until it is taken; what was paid for
/// it, by a video or with money, is remembered until then.
/// </summary>
public sealed class EndlessOfflineProgress
{
    const int Pack = 2000;
    const int PackFactor = 20;
    const int MaxKilometres = 9999;
    const int Pause = 15;
    const int Share = 25;
    const char Separator = '#';
    const double MinMinutes = 2;
    const double MinMinutesForWalking = 5;

    static readonly Stored<bool> doubled = Stored.Player("endless.away.doubled", false);
    static readonly Stored<int> unusedPacks = Stored.Player("endless.away.packs").Within(0, int.MaxValue);

    /// <summary>Tokens that were paid for and would go with the round that is over: they come with its prizes.</summary>
    static readonly Stored<double> owedTokens = Stored.Player("endless.away.owed", 0d);

    /// <summary>How long and how far the squad has walked alone since the last fight. Whoever looks in doesn't rest it.</summary>
    static readonly Stored<double> minutesWalked = Stored.Player("endless.away.minutes", 0d);
    static readonly Stored<int> kilometresWalked = Stored.Player("endless.away.km").Within(0, int.MaxValue);

    static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();
    static EndlessDBModel SavedRun => EndlessRun.SavedRun;

    readonly double tokens;
    readonly string since = SavedRun.lastTimePlayEndless ?? "";

    EndlessOfflineProgress(double minutes)
    {
        Minutes = minutes;
        tokens = Growth.GetLevelToken2(SavedRun.numbKm) * minutes / Share;
        var whole = minutesWalked.Value + minutes;
        Kilometres =
            whole > MinMinutesForWalking
                ? Math.Max(
                    0,
                    GetDistanceWalked(Math.Max(0, SavedRun.numbKm - kilometresWalked.Value), whole * 60)
                        - kilometresWalked.Value
                )
                : 0;
    }

    public double Minutes { get; }
    public int Kilometres { get; }
    public double Tokens => Math.Floor(tokens * (IsDoubled ? 2 : 1) * (IsTwentyfold ? PackFactor : 1));
    public static bool IsDoubled => doubled.Value;
    public static bool IsTwentyfold => unusedPacks.Value > 0;

    public static void Register() =>
        PackServices.Register(
            new(Pack)
            {
                GetRewards = static order => EndlessRound.IsOver ? [] : [new(Kind.EndlessToken, GetLateTokens(order))],
                Apply = ApplyPack,
                Icon = Icons.EndlessToken,
            }
        );

    /// <summary>For who wants it twentyfold: which time away it is, and what he saw.</summary>
    public string PackOrder => $"{since}{Separator}{Tokens.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Twentyfold that, where there is nothing left to multiply when it is paid.</summary>
    static double GetLateTokens(string order) =>
        order.Split(Separator) is [var since, var seen]
        && (since != SavedRun.lastTimePlayEndless || IsTwentyfold)
        && double.TryParse(seen, CultureInfo.InvariantCulture, out var once)
            ? PackFactor * once
            : 0;

    static void ApplyPack(string order)
    {
        var late = GetLateTokens(order);
        if (late == 0)
            unusedPacks.Value++;
        else if (EndlessRound.IsOver)
            owedTokens.Value += late;
    }

    /// <summary>What a run has brought since somebody looked after it, up to the end of its round; none after a short break. Where the clock has been set back, the time counts anew from now.</summary>
    public static EndlessOfflineProgress? FindPending()
    {
        if (SavedRun.numbKm == 0 || string.IsNullOrEmpty(SavedRun.lastTimePlayEndless) || !Device.HasNetwork)
            return null;
        if (SavedDate.TryParsePast(SavedRun.lastTimePlayEndless, Now, out var last))
            return (Now - last).TotalMinutes - EndlessRound.MinutesSinceEnd is > MinMinutes and var minutes
                ? new(minutes)
                : null;
        EndlessRun.Save();
        return null;
    }

    public static void DoubleTokens() => doubled.Value = true;

    /// <summary>For those who have it for nothing.</summary>
    public static void MakeTwentyfold() => unusedPacks.Value = Math.Max(unusedPacks.Value, 1);

    public void Claim()
    {
        // It may have ended while the player was looking.
        if (EndlessRound.IsOver)
        {
            EndlessRound.CheckForEnd();
            return;
        }
        var brought = Tokens;
        doubled.Value = false;
        unusedPacks.Value = unusedPacks.Value - 1;
        AdvanceRun();
        Reward.Give([new(Kind.EndlessToken, brought)], CurrencySource.Offline);
    }

    /// <summary>With the prizes of a round all tokens go, but for those that were paid for.</summary>
    internal void EndRound()
    {
        if (IsTwentyfold)
        {
            owedTokens.Value = owedTokens.Value + Tokens;
            doubled.Value = false;
            unusedPacks.Value = unusedPacks.Value - 1;
        }
        AdvanceRun();
    }

    /// <summary>For the new road.</summary>
    internal static Reward CollectOwedTokens()
    {
        var tokens = new Reward(Kind.EndlessToken, owedTokens.Value);
        owedTokens.Value = 0;
        return tokens;
    }

    void AdvanceRun()
    {
        minutesWalked.Value = minutesWalked.Value + Minutes;
        kilometresWalked.Value = kilometresWalked.Value + Kilometres;
        EndlessRun.SetKilometre(SavedRun.numbKm + Kilometres);
        EndlessRun.Save();
    }

    /// <summary>The player has fought on the road: the next absence is a new one.</summary>
    public static void ResetAbsence()
    {
        minutesWalked.Value = 0;
        kilometresWalked.Value = 0;
    }

    /// <summary>The squad goes on as long as it can stand the blows, and needs a longer rest after each kilometre.</summary>
    static int GetDistanceWalked(int from, double seconds)
    {
        var (damage, blood) = EndlessSquad.Strength;
        var passed = 0;
        var used = 0.0;
        for (var i = 0; damage > 0 && i <= MaxKilometres; i++)
        {
            used += Growth.GetLevelBlood(from + i) / damage + Pause * (passed + 1);
            if (used > seconds || EndlessLevelManager.GetEnemyBaseDamage(from + i) >= blood)
                break;
            passed = i;
        }
        return passed;
    }
}

using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// The progress that the squad makes while the player is away. The player can claim it later, and multipliers that the
/// player has paid for remain until then.
/// </summary>
public sealed class EndlessOfflineProgress
{
    const int PackId = 2000;
    const int PackFactor = 20;
    const int MaxKilometres = 9999;
    const int BreakSecondsPerKilometre = 15;
    const int MinutesPerKilometreReward = 25;
    const char Separator = '#';
    const double MinMinutes = 2;
    const double MinMinutesForWalking = 5;

    static readonly Stored<bool> doubled = Stored.ForPlayer("endless.away.doubled", false);
    static readonly Stored<int> unusedPacks = Stored.ForPlayer("endless.away.packs").Within(0, int.MaxValue);

    /// <summary>
    /// Tokens that the player has paid for, but that would have expired with their round. They are added to its prizes.
    /// </summary>
    static readonly Stored<double> owedTokens = Stored.ForPlayer("endless.away.owed", 0d);

    /// <summary>
    /// The claimed minutes of absence since the player last defeated a wave. The squad walks more slowly the longer it
    /// is alone, even if the player claims its progress in between.
    /// </summary>
    static readonly Stored<double> minutesWalked = Stored.ForPlayer("endless.away.minutes", 0d);
    static readonly Stored<int> kilometresWalked = Stored.ForPlayer("endless.away.km").Within(0, int.MaxValue);

    static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();
    static EndlessDBModel SavedRun => EndlessRun.SavedRun;

    readonly double tokens;
    readonly string absenceStart = SavedRun.lastTimePlayEndless ?? "";

    EndlessOfflineProgress(double minutes)
    {
        Minutes = minutes;
        tokens = DesignData.GetLevelToken2(SavedRun.numbKm) * minutes / MinutesPerKilometreReward;
        var totalMinutes = minutesWalked.Value + minutes;
        Kilometres =
            totalMinutes > MinMinutesForWalking
                ? Math.Max(
                    0,
                    GetDistanceWalked(Math.Max(0, SavedRun.numbKm - kilometresWalked.Value), totalMinutes * 60)
                        - kilometresWalked.Value
                )
                : 0;
    }

    /// <summary>The time since the last visit in minutes, up to the end of the round.</summary>
    public double Minutes { get; }

    /// <summary>The kilometres that the squad has walked since the last visit.</summary>
    public int Kilometres { get; }

    /// <summary>The tokens to claim, including multipliers.</summary>
    public double Tokens => Math.Floor(tokens * (IsDoubled ? 2 : 1) * (IsTwentyfold ? PackFactor : 1));

    /// <summary>Whether the player has doubled the tokens with a video.</summary>
    public static bool IsDoubled => doubled.Value;

    /// <summary>Whether the tokens are multiplied by 20.</summary>
    public static bool IsTwentyfold => unusedPacks.Value > 0;

    /// <summary>Registers the pack that multiplies the tokens by 20.</summary>
    public static void Register() =>
        PackServices.Register(
            new(PackId)
            {
                GetRewards = static order => EndlessRound.IsOver ? [] : [new(Kind.EndlessToken, GetLateTokens(order))],
                Apply = ApplyPack,
                Icon = Icons.EndlessToken,
            }
        );

    /// <summary>
    /// The data for an order of the pack. It identifies this absence and contains its tokens, in case the pack arrives
    /// after they were claimed.
    /// </summary>
    public string PackOrder => $"{absenceStart}{Separator}{Tokens.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>
    /// Returns the tokens that a pack pays directly, or 0 if it can still multiply the progress. It can't if the
    /// progress has been claimed or is already multiplied.
    /// </summary>
    static double GetLateTokens(string order) =>
        order.Split(Separator) is [var absence, var tokensText]
        && (absence != SavedRun.lastTimePlayEndless || IsTwentyfold)
        && double.TryParse(tokensText, CultureInfo.InvariantCulture, out var tokenCount)
            ? PackFactor * tokenCount
            : 0;

    static void ApplyPack(string order)
    {
        var lateTokens = GetLateTokens(order);
        if (lateTokens == 0)
            unusedPacks.Value++;
        else if (EndlessRound.IsOver)
            owedTokens.Value += lateTokens;
    }

    /// <summary>
    /// Returns the progress since the last visit, up to the end of the round. Returns null after a short absence,
    /// without a run and without a network connection. If the clock was set back, the absence starts now.
    /// </summary>
    public static EndlessOfflineProgress? FindPending()
    {
        if (SavedRun.numbKm == 0 || string.IsNullOrEmpty(SavedRun.lastTimePlayEndless) || !Device.HasNetwork)
            return null;
        if (SavedDate.TryParsePast(SavedRun.lastTimePlayEndless, Now, out var lastVisit))
            return (Now - lastVisit).TotalMinutes - EndlessRound.MinutesSinceEnd is > MinMinutes and var minutes
                ? new(minutes)
                : null;
        EndlessRun.Save();
        return null;
    }

    /// <summary>Doubles the tokens, after a video.</summary>
    public static void DoubleTokens() => doubled.Value = true;

    /// <summary>Multiplies the tokens by 20 without a purchase, for VIP players.</summary>
    public static void MakeTwentyfold() => unusedPacks.Value = Math.Max(unusedPacks.Value, 1);

    /// <summary>Gives the player the tokens and moves the run forward.</summary>
    public void Claim()
    {
        // The round may have ended while the popup was open.
        if (EndlessRound.IsOver)
        {
            EndlessRound.CheckForEnd();
            return;
        }
        var claimedTokens = Tokens;
        doubled.Value = false;
        unusedPacks.Value = unusedPacks.Value - 1;
        AdvanceRun();
        Reward.Give([new(Kind.EndlessToken, claimedTokens)], CurrencySource.Offline);
    }

    /// <summary>
    /// Ends the absence when its round is over. The tokens expire, unless the player has paid to multiply them.
    /// </summary>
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

    /// <summary>Returns the tokens that the player has paid for and not received, and marks them as paid out.</summary>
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

    /// <summary>Resets the absence. Called when the player defeats a wave.</summary>
    public static void ResetAbsence()
    {
        minutesWalked.Value = 0;
        kilometresWalked.Value = 0;
    }

    /// <summary>
    /// Returns how many kilometres the squad can walk alone. It stops when it can't withstand the enemies, and its
    /// break gets longer after each kilometre.
    /// </summary>
    /// <param name="from">The kilometre at which the squad starts.</param>
    static int GetDistanceWalked(int from, double seconds)
    {
        var (damage, blood) = EndlessSquad.SquadStrength;
        var distance = 0;
        var usedSeconds = 0.0;
        for (var i = 0; damage > 0 && i <= MaxKilometres; i++)
        {
            usedSeconds += DesignData.GetLevelBlood(from + i) / damage + BreakSecondsPerKilometre * (distance + 1);
            if (usedSeconds > seconds || EndlessLevelManager.GetEnemyBaseDamage(from + i) >= blood)
                break;
            distance = i;
        }
        return distance;
    }
}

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
    const double MinMinutesForWalking = 5;

    /// <summary>The longest absence in minutes for which the squad earns nothing.</summary>
    internal const double MinMinutes = 2;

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
    readonly DateTime absenceEnd = Now;

    EndlessOfflineProgress(double minutes)
    {
        MinutesAway = minutes;
        tokens = DesignData.GetLevelToken2(SavedRun.numbKm) * minutes / MinutesPerKilometreReward;
        var totalMinutes = minutesWalked.Value + minutes;
        CompletedKilometres =
            totalMinutes > MinMinutesForWalking
                ? Math.Max(
                    0,
                    GetDistanceWalked(Math.Max(0, SavedRun.numbKm - kilometresWalked.Value), totalMinutes * 60)
                        - kilometresWalked.Value
                )
                : 0;
    }

    /// <summary>
    /// The time in minutes that the player was away. If the round of the endless mode ended in the meantime, only the
    /// time before its end counts.
    /// </summary>
    public double MinutesAway { get; }

    /// <summary>
    /// The number of kilometres that the squad completed while the player was away. A kilometre is a level of the
    /// endless mode.
    /// </summary>
    public int CompletedKilometres { get; }

    /// <summary>
    /// The tokens that the player can claim for the time away, including all multipliers. Tokens pay for hero levels in
    /// the endless mode.
    /// </summary>
    public double Tokens =>
        Math.Floor(tokens * (AreTokensDoubled ? 2 : 1) * (AreTokensMultipliedBy20 ? PackFactor : 1));

    /// <summary>Whether the player has doubled the tokens for the time away by watching a rewarded video.</summary>
    public static bool AreTokensDoubled => doubled.Value;

    /// <summary>
    /// Whether the tokens for the time away are multiplied by 20, because the player has bought a pack or is a VIP.
    /// </summary>
    public static bool AreTokensMultipliedBy20 => unusedPacks.Value > 0;

    /// <summary>Registers the pack in the shop that multiplies the tokens for the player's time away by 20.</summary>
    public static void Register() =>
        PackServices.Register(
            new(PackId)
            {
                GetRewards = static order =>
                    EndlessRound.IsOver ? [] : [new(Kind.EndlessToken, GetTokensForLatePack(order))],
                Apply = ApplyPack,
                Icon = Icons.EndlessToken,
            }
        );

    /// <summary>
    /// The string to store with an order of the pack that multiplies the tokens. If the pack is delivered after the
    /// player has claimed the tokens, this string determines how many tokens the pack contains.
    /// </summary>
    public string PackOrderText => $"{absenceStart}{Separator}{Tokens.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>
    /// Returns the tokens for a pack that was delivered after the player had claimed the tokens for the time away.
    /// Returns 0 if the pack can still multiply these tokens. <paramref name="packOrder"/> is the value of
    /// <see cref="PackOrderText"/> at the time of the order.
    /// </summary>
    static double GetTokensForLatePack(string packOrder) =>
        packOrder.Split(Separator) is [var absence, var tokensText]
        && (absence != SavedRun.lastTimePlayEndless || AreTokensMultipliedBy20)
        && double.TryParse(tokensText, CultureInfo.InvariantCulture, out var tokenCount)
            ? PackFactor * tokenCount
            : 0;

    static void ApplyPack(string order)
    {
        var lateTokens = GetTokensForLatePack(order);
        if (lateTokens == 0)
            unusedPacks.Value++;
        else if (EndlessRound.IsOver)
            owedTokens.Value += lateTokens;
    }

    /// <summary>
    /// Returns the progress that the squad has made while the player was away, or null if there is nothing to claim. It
    /// is null, for example, after less than two minutes or if the game server can't be reached.
    /// </summary>
    public static EndlessOfflineProgress? FindPending()
    {
        if (SavedRun.numbKm == 0 || string.IsNullOrEmpty(SavedRun.lastTimePlayEndless))
            return null;
        // After the end of a round, don't wait for the server. The player may claim the prizes before that.
        if (!Http.IsServerReachable && !EndlessRound.IsOver)
            return null;
        if (EndlessRun.TryGetLastVisit(out var lastVisit))
            return (Now - lastVisit).TotalMinutes - EndlessRound.MinutesSinceEnd is > MinMinutes and var minutes
                ? new(minutes)
                : null;
        EndlessRun.Save();
        return null;
    }

    /// <summary>
    /// Doubles the tokens for the player's time away. Call it when the player has watched a rewarded video.
    /// </summary>
    public static void DoubleTokens() => doubled.Value = true;

    /// <summary>
    /// Multiplies the tokens for the player's time away by 20 without a purchase. This is a benefit for VIP players.
    /// </summary>
    public static void MultiplyTokensBy20() => unusedPacks.Value = Math.Max(unusedPacks.Value, 1);

    /// <summary>
    /// Gives the player the tokens, and adds the completed kilometres to the progress in the endless mode. Gives no
    /// tokens if the round has ended in the meantime.
    /// </summary>
    public void Claim()
    {
        // The round may have ended while the popup was open.
        if (EndlessRound.IsOver)
        {
            EndlessRound.StartNextRoundIfDue();
            return;
        }
        var claimedTokens = Tokens;
        doubled.Value = false;
        unusedPacks.Value--;
        AdvanceRun();
        Reward.Give([new(Kind.EndlessToken, claimedTokens)], CurrencySource.Offline);
    }

    /// <summary>
    /// Called when the round of the endless mode has ended. Adds the completed kilometres to the progress. The tokens
    /// expire, unless the player has paid to multiply them.
    /// </summary>
    internal void OnRoundEnded()
    {
        if (AreTokensMultipliedBy20)
        {
            owedTokens.Value += Tokens;
            doubled.Value = false;
            unusedPacks.Value--;
        }
        AdvanceRun();
    }

    /// <summary>
    /// Returns the tokens that the player has paid for but not received, and resets their number to 0. The caller must
    /// give them to the player.
    /// </summary>
    internal static Reward CollectOwedTokens()
    {
        var tokens = new Reward(Kind.EndlessToken, owedTokens.Value);
        owedTokens.Value = 0;
        return tokens;
    }

    void AdvanceRun()
    {
        // The popup with this progress may have been open for hours, so keep this time for the next claim. It is negative
        // if the clock has been corrected since then.
        EndlessRun.UnclaimedSeconds.Value = Math.Max(0, (Now - absenceEnd).TotalSeconds);
        minutesWalked.Value += MinutesAway;
        kilometresWalked.Value += CompletedKilometres;
        EndlessRun.SetKilometre(SavedRun.numbKm + CompletedKilometres);
        EndlessRun.Save();
    }

    /// <summary>
    /// Makes the squad advance at full speed again the next time that the player is away. Called when the player
    /// defeats a wave.
    /// </summary>
    public static void RestoreFullSpeed()
    {
        minutesWalked.Value = 0;
        kilometresWalked.Value = 0;
    }

    /// <summary>
    /// Returns how many kilometres the squad can complete in the given number of seconds without the player. The squad
    /// stops at a kilometre whose enemies are too strong.
    /// </summary>
    /// <param name="startKilometre">The kilometre at which the squad starts.</param>
    static int GetDistanceWalked(int startKilometre, double seconds)
    {
        var (damage, blood) = EndlessSquad.SquadStrength;
        var distance = 0;
        var usedSeconds = 0.0;
        for (var i = 0; damage > 0 && i <= MaxKilometres; i++)
        {
            usedSeconds +=
                DesignData.GetLevelBlood(startKilometre + i) / damage + BreakSecondsPerKilometre * (distance + 1);
            if (usedSeconds > seconds || EndlessLevelManager.GetEnemyBaseDamage(startKilometre + i) >= blood)
                break;
            distance = i;
        }
        return distance;
    }
}

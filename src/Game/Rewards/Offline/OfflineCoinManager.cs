using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The coins that the heroes earn while the game is closed. After zone 10 they earn nothing, because the cities pay tax
/// instead.
/// </summary>
public static class OfflineCoinManager
{
    const int MaxMinutes = 360;
    const int MinMinutesToPrompt = 10;
    const int LastZone = 10;
    const int MinTutorialStep = 9;
    const int CoinsPerZone = 75;
    const int DoubleFactor = 2;

    static bool IsOpen => RemoteSettingSaveGame.GetInstance().showOfflineCoins && Player.Tutorial >= MinTutorialStep;
    static int PaidMinutes => IsOpen ? Math.Min(TimeAway.LongestAbsenceMinutes, MaxMinutes) : 0;

    /// <summary>
    /// The coins that the heroes earn per minute while the game is closed. Rises with each zone of the campaign that is
    /// won, and is 0 after zone 10.
    /// </summary>
    public static int CoinsPerMinute =>
        Player.zoneID > LastZone
            ? 0
            : CoinsPerZone * (Player.stageID >= StageId.StagesPerZone ? Player.zoneID : Player.zoneID - 1) / 2;

    /// <summary>
    /// The coins that the heroes earned while the game was closed, and that the player can claim now. Only the first
    /// six hours count.
    /// </summary>
    public static Reward Earnings => new(Kind.Coins, (double)PaidMinutes * CoinsPerMinute);

    public static void Register()
    {
        TimeAway.HasEarnings = static () => IsOpen && CoinsPerMinute > 0;
        HomeEntries.Register(
            new(HomeSection.Gifts, "noto:sleeping-face", "away_title", ClaimCoinOffline)
            {
                IsOffered = static () => Earnings.Amount > 0,
                GetClaimableCount = static () => 1,
                GetStatusText = static () => Earnings.View?.NameWithAmount ?? "",
            }
        );
        HomePrompts.Register(
            HomePromptPriority.Earnings,
            static () => Earnings.Amount > 0 && PaidMinutes >= MinMinutesToPrompt,
            ClaimCoinOffline
        );
    }

    static void ClaimCoinOffline() =>
        DoubleClaimUI.OfferRewards(
            AdsSource.Offline_Coins,
            "away_title",
            [Earnings],
            Claim,
            $"{Texts.Localize("away_coins", Earnings.View?.Amount ?? "")}\n<size=30>{MPHelper.FormatDuration(PaidMinutes * 60)} / {MPHelper.FormatDuration(MaxMinutes * 60)}   {Texts.Localize("away_rate", CoinsPerMinute)}</size>"
        );

    /// <summary>
    /// Gives the player the coins earned while the game was closed, multiplied by <paramref name="factor"/>, and
    /// returns the rewards to show. Afterwards, <see cref="Earnings"/> is 0.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim(int factor)
    {
        var earned = Earnings.MultiplyBy(factor);
        TimeAway.Reset();
        if (factor == DoubleFactor)
            UserDetailManager.DoubledAway.Value++;
        return Reward.Give([earned], CurrencySource.Offline);
    }
}

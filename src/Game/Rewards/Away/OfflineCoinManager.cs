using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>What the heroes earned while nobody played. The later cities pay tax instead.</summary>
public static class OfflineCoinManager
{
    const int MostMinutes = 360;
    const int LeastToGreet = 10;
    const int LastZone = 10;
    const int LessonsDone = 9;
    const int CoinsOfZone = 75;
    const int Double = 2;

    static bool IsOpen => RemoteSettingSaveGame.GetInstance().showOfflineCoins && Player.Tutorial >= LessonsDone;
    static int Minutes => IsOpen ? Math.Min(TimeAway.Minutes, MostMinutes) : 0;

    /// <summary>Each zone that is won earns more.</summary>
    public static int CoinsAMinute =>
        Player.zoneID > LastZone
            ? 0
            : CoinsOfZone * (Player.stageID >= StagePlace.StagesOfZone ? Player.zoneID : Player.zoneID - 1) / 2;
    public static Reward Earned => new(Kind.Coins, (double)Minutes * CoinsAMinute);

    public static void Register()
    {
        TimeAway.Pays = static () => IsOpen && CoinsAMinute > 0;
        HomeEntries.Register(
            new(HomePlace.Gifts, "noto:sleeping-face", "away_title", ClaimCoinOffline)
            {
                Here = static () => Earned.Amount > 0,
                Ready = static () => 1,
                State = static () => Earned.View?.Full ?? "",
            }
        );
        Greetings.Register(
            GreetingRank.Earnings,
            static () => Earned.Amount > 0 && Minutes >= LeastToGreet,
            ClaimCoinOffline
        );
    }

    static void ClaimCoinOffline() =>
        DoubleClaimUI.Offer(
            AdsSource.Offline_Coins,
            "away_title",
            [Earned],
            Claim,
            $"{Texts.Of("away_coins", Earned.View?.Amount ?? "")}\n<size=30>{MPHelper.Duration(Minutes * 60)}   {Texts.Of("away_rate", CoinsAMinute)}</size>"
        );

    public static IReadOnlyList<RewardView> Claim(int factor)
    {
        var earned = Earned.Times(factor);
        TimeAway.Forget();
        if (factor == Double)
            UserDetailManager.DoubledAway.Value++;
        return Reward.Give([earned], CurrencySource.Offline);
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>
/// The gifts for coming back, one a day on which the player is here; missed days cost nothing. After the first week and the
/// rest of the month, weeks with greater gifts and a month of small ones take turns.
/// </summary>
public static class DailyGifts
{
    public const int DaysPerWeek = 7;
    public const int DaysPerMonth = 30;
    public const int GreatWeekCount = 4;
    const int MinWins = 2;

    /// <summary>How many were taken; it is also the place of the next one.</summary>
    public static int ClaimedCount => Player.gift7day;

    /// <summary>Days since the first month, as long as the calendars repeat.</summary>
    static int DayAfterFirstMonth => (ClaimedCount - DaysPerMonth) % (GreatWeekCount * DaysPerWeek + DaysPerMonth);

    /// <summary>Whether today's still waits.</summary>
    public static bool CanClaim => Features.IsUnlocked(Feature.DailyGift) && LoginDBAccess.GetLoginClaim();

    /// <summary>The days of the first month.</summary>
    public static IReadOnlyList<DailyBonusModel> FirstMonth =>
        DesignAsset.Get<DailyGiftAssetData>().listDailyBonusModel;
    public static IReadOnlyList<DailyBonusModel> LaterMonth =>
        field ??= FileUtils.LoadJsonFile<ListDailyGiftModel>("DailyGift").listDailyBonusModel;

    public static GiftCalendar Calendar =>
        ClaimedCount < DaysPerWeek ? GiftCalendar.FirstWeek
        : ClaimedCount < DaysPerMonth ? GiftCalendar.FirstMonth
        : DayAfterFirstMonth < GreatWeekCount * DaysPerWeek ? GiftCalendar.GreatWeeks
        : GiftCalendar.LaterMonth;

    /// <summary>Today's place in its calendar.</summary>
    public static int TodayIndex =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => DayAfterFirstMonth,
            GiftCalendar.LaterMonth => DayAfterFirstMonth - GreatWeekCount * DaysPerWeek,
            _ => ClaimedCount,
        };

    /// <summary>As it is written on the calendar.</summary>
    public static int DayNumber => (Calendar == GiftCalendar.GreatWeeks ? TodayIndex % DaysPerWeek : TodayIndex) + 1;

    /// <summary>What today brings. A set is the player's choice among several.</summary>
    public static IReadOnlyList<Reward> GetTodaysGifts(int set = 0) =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => GreatWeek.GetGifts(TodayIndex, set),
            GiftCalendar.LaterMonth => [.. GetGifts(LaterMonth[TodayIndex]).Take(1)],
            _ => [.. GetGifts(FirstMonth[TodayIndex])],
        };

    /// <summary>What lies in a day of the plain calendars.</summary>
    public static IEnumerable<Reward> GetGifts(DailyBonusModel day) =>
        day.listBonusItem.Select(static gift => Reward.From(gift).AtLeastWins(MinWins));

    /// <summary>Takes today's gift and returns what there is to see; nothing when it was taken.</summary>
    public static IReadOnlyList<RewardView> Claim(int set = 0)
    {
        if (!CanClaim)
            return [];
        var gifts = GetTodaysGifts(set);
        LoginDBAccess.SetLoginClaim(false);
        Player.gift7day++;
        Player.loginDay++;
        return Reward.Give(gifts, CurrencySource.DailyGift);
    }
}

/// <summary>In the order in which the player meets them.</summary>
public enum GiftCalendar
{
    FirstWeek,
    FirstMonth,
    GreatWeeks,
    LaterMonth,
}

namespace Tolvane.QV.Rewards;

/// <summary>
/// The daily login gifts. There is one for each day on which the player opens the game, so missed days cost nothing.
/// After the first month, four great weeks with better gifts alternate with a month of small gifts.
/// </summary>
public static class DailyGifts
{
    public const int DaysPerWeek = 7;
    public const int DaysPerMonth = 30;
    public const int GreatWeekCount = 4;
    const int MinWins = 2;

    /// <summary>
    /// The number of gifts claimed so far, which is also the number of days completed in the calendars.
    /// </summary>
    public static int ClaimedCount => Player.gift7day;

    /// <summary>
    /// The number of days completed since the first month. Starts again from 0 when the later calendars repeat.
    /// </summary>
    static int DayAfterFirstMonth => (ClaimedCount - DaysPerMonth) % (GreatWeekCount * DaysPerWeek + DaysPerMonth);

    /// <summary>Whether today's gift can be claimed.</summary>
    public static bool CanClaim => Features.IsUnlocked(Feature.DailyGift) && LoginDBAccess.GetLoginClaim();

    /// <summary>The gifts of the first month, day by day.</summary>
    public static IReadOnlyList<DailyBonusModel> FirstMonth =>
        DesignAsset.Get<DailyGiftAssetData>().listDailyBonusModel;

    /// <summary>The gifts of the month that alternates with the great weeks, day by day.</summary>
    public static IReadOnlyList<DailyBonusModel> LaterMonth =>
        field ??= FileUtils.LoadJsonFile<ListDailyGiftModel>("DailyGift").listDailyBonusModel;

    /// <summary>The calendar to which the next gift belongs.</summary>
    public static GiftCalendar Calendar =>
        ClaimedCount < DaysPerWeek ? GiftCalendar.FirstWeek
        : ClaimedCount < DaysPerMonth ? GiftCalendar.FirstMonth
        : DayAfterFirstMonth < GreatWeekCount * DaysPerWeek ? GiftCalendar.GreatWeeks
        : GiftCalendar.LaterMonth;

    /// <summary>The index of the next gift in its calendar.</summary>
    public static int TodayIndex =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => DayAfterFirstMonth,
            GiftCalendar.LaterMonth => DayAfterFirstMonth - GreatWeekCount * DaysPerWeek,
            _ => ClaimedCount,
        };

    /// <summary>The number of the next day as shown on the calendar, from 1.</summary>
    public static int DayNumber => (Calendar == GiftCalendar.GreatWeeks ? TodayIndex % DaysPerWeek : TodayIndex) + 1;

    /// <summary>
    /// Returns the gifts that the player can claim next. Once today's gifts are claimed, these are the ones for the
    /// next day.
    /// </summary>
    /// <param name="setIndex">
    /// The index of the gear set that the player has chosen, on days that offer a choice.
    /// </param>
    public static IReadOnlyList<Reward> GetTodaysGifts(int setIndex = 0) =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => GreatWeek.GetGifts(TodayIndex, setIndex),
            GiftCalendar.LaterMonth => [.. GetGifts(LaterMonth[TodayIndex]).Take(1)],
            _ => [.. GetGifts(FirstMonth[TodayIndex])],
        };

    /// <summary>Returns the gifts of a day in the first or the later month.</summary>
    public static IEnumerable<Reward> GetGifts(DailyBonusModel day) =>
        day.listBonusItem.Select(static gift => Reward.From(gift).AtLeastWins(MinWins));

    /// <summary>
    /// Gives today's gift and returns the rewards to show. Returns an empty list if it was already claimed.
    /// </summary>
    /// <param name="setIndex">
    /// The index of the gear set that the player has chosen, on days that offer a choice.
    /// </param>
    public static IReadOnlyList<RewardView> Claim(int setIndex = 0)
    {
        if (!CanClaim)
            return [];
        var gifts = GetTodaysGifts(setIndex);
        LoginDBAccess.SetLoginClaim(false);
        Player.gift7day++;
        Player.loginDay++;
        return Reward.Give(gifts, CurrencySource.DailyGift);
    }
}

/// <summary>The gift calendars, in the order in which the player reaches them.</summary>
public enum GiftCalendar
{
    FirstWeek,
    FirstMonth,
    GreatWeeks,
    LaterMonth,
}

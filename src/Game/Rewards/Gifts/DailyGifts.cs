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

    /// <summary>The number of daily gifts that the player has claimed so far, in all gift calendars.</summary>
    public static int ClaimedCount => Player.gift7day;

    /// <summary>
    /// The number of daily gifts claimed since the calendar of the first month ended. Starts again from 0 when the
    /// calendars after the first month repeat.
    /// </summary>
    static int ClaimedCountSinceFirstMonth =>
        (ClaimedCount - DaysPerMonth) % (GreatWeekCount * DaysPerWeek + DaysPerMonth);

    /// <summary>Whether the player can claim today's gift now.</summary>
    public static bool CanClaim => Features.IsUnlocked(Feature.DailyGift) && LoginDBAccess.GetLoginClaim();

    /// <summary>The gifts for the first 30 days on which the player opens the game, one entry per day.</summary>
    public static IReadOnlyList<DailyBonusModel> FirstMonthGifts =>
        DesignAsset.Get<DailyGiftAssetData>().listDailyBonusModel;

    /// <summary>
    /// The gifts of the regular month, one entry per day. This calendar follows the four great weeks and has smaller
    /// gifts.
    /// </summary>
    public static IReadOnlyList<DailyBonusModel> RegularMonthGifts =>
        field ??= FileUtils.LoadJsonFile<ListDailyGiftModel>("DailyGift").listDailyBonusModel;

    /// <summary>The gift calendar that contains the next daily gift.</summary>
    public static GiftCalendar Calendar =>
        ClaimedCount < DaysPerWeek ? GiftCalendar.FirstWeek
        : ClaimedCount < DaysPerMonth ? GiftCalendar.FirstMonth
        : ClaimedCountSinceFirstMonth < GreatWeekCount * DaysPerWeek ? GiftCalendar.GreatWeeks
        : GiftCalendar.RegularMonth;

    /// <summary>The index of the next daily gift in the current gift calendar, from 0.</summary>
    public static int NextGiftIndex =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => ClaimedCountSinceFirstMonth,
            GiftCalendar.RegularMonth => ClaimedCountSinceFirstMonth - GreatWeekCount * DaysPerWeek,
            _ => ClaimedCount,
        };

    /// <summary>The day number that the gift calendar shows for the next daily gift, from 1.</summary>
    public static int NextDayNumber =>
        (Calendar == GiftCalendar.GreatWeeks ? NextGiftIndex % DaysPerWeek : NextGiftIndex) + 1;

    /// <summary>
    /// Returns the gifts that the player can claim next, today or tomorrow. On days with a choice of gear sets,
    /// <paramref name="setIndex"/> is the chosen one.
    /// </summary>
    public static IReadOnlyList<Reward> GetNextGifts(int setIndex = 0) =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => GreatWeek.GetGifts(NextGiftIndex, setIndex),
            GiftCalendar.RegularMonth => [.. GetGifts(RegularMonthGifts[NextGiftIndex]).Take(1)],
            _ => [.. GetGifts(FirstMonthGifts[NextGiftIndex])],
        };

    /// <summary>
    /// Returns the gifts of one day in a gift calendar, with amounts that suit the player's progress.
    /// </summary>
    public static IEnumerable<Reward> GetGifts(DailyBonusModel day) =>
        day.listBonusItem.Select(static gift => Reward.From(gift).WorthAtLeast(MinWins));

    /// <summary>
    /// Gives the player today's gift and returns the rewards to show, or an empty list if it was already claimed. On
    /// days with a choice of gear sets, <paramref name="setIndex"/> is the chosen one.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim(int setIndex = 0)
    {
        if (!CanClaim)
            return [];
        var gifts = GetNextGifts(setIndex);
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
    RegularMonth,
}

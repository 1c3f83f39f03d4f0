namespace Tolvane.QV.Rewards;

/// <summary>
/// The gifts for coming back, one a day on which the player is here; missed days cost nothing. After the first week and the
/// rest of the month, weeks with greater gifts and a month of small ones take turns.
/// </summary>
public static class DailyGifts
{
    public const int Week = 7;
    public const int Month = 30;
    public const int Weeks = 4;
    const int Wins = 2;

    /// <summary>How many were taken; it is also the place of the next one.</summary>
    public static int Taken => Player.gift7day;

    /// <summary>Days since the first month, as long as the calendars repeat.</summary>
    static int Later => (Taken - Month) % (Weeks * Week + Month);

    /// <summary>Whether today's still waits.</summary>
    public static bool Waits => Opens.IsOpen(Feature.DailyGift) && LoginDBAccess.GetLoginClaim();

    /// <summary>The days of the first month.</summary>
    public static IReadOnlyList<DailyBonusModel> FirstMonth =>
        DesignAsset.Get<DailyGiftAssetData>().listDailyBonusModel;
    public static IReadOnlyList<DailyBonusModel> LaterMonth =>
        field ??= FileUtils.LoadJsonFile<ListDailyGiftModel>("DailyGift").listDailyBonusModel;

    public static GiftCalendar Calendar =>
        Taken < Week ? GiftCalendar.FirstWeek
        : Taken < Month ? GiftCalendar.FirstMonth
        : Later < Weeks * Week ? GiftCalendar.GreatWeeks
        : GiftCalendar.LaterMonth;

    /// <summary>Today's place in its calendar.</summary>
    public static int Today =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => Later,
            GiftCalendar.LaterMonth => Later - Weeks * Week,
            _ => Taken,
        };

    /// <summary>As it is written on the calendar.</summary>
    public static int DayNumber => (Calendar == GiftCalendar.GreatWeeks ? Today % Week : Today) + 1;

    /// <summary>What today brings. A set is the player's choice among several.</summary>
    public static IReadOnlyList<Reward> Gifts(int set = 0) =>
        Calendar switch
        {
            GiftCalendar.GreatWeeks => GreatWeek.Gifts(Today, set),
            GiftCalendar.LaterMonth => [.. Of(LaterMonth[Today]).Take(1)],
            _ => [.. Of(FirstMonth[Today])],
        };

    /// <summary>What lies in a day of the plain calendars.</summary>
    public static IEnumerable<Reward> Of(DailyBonusModel day) =>
        day.listBonusItem.Select(static gift => Reward.Of(gift).AtLeast(Wins));

    /// <summary>Takes today's gift and returns what there is to see; nothing when it was taken.</summary>
    public static IReadOnlyList<RewardView> Take(int set = 0)
    {
        if (!Waits)
            return [];
        var gifts = Gifts(set);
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

namespace Tolvane.QV.Rewards;

/// <summary>Where the gift of the day lies on the home screen; it speaks up by itself.</summary>
public static class GiftOfTheDay
{
    static void Open()
    {
        switch (DailyGifts.Calendar)
        {
            case GiftCalendar.FirstWeek:
                PopupManager.Open<Popup7DayBonusUI>();
                break;
            case GiftCalendar.FirstMonth:
                PopupManager.Open<PopupDailyGiftUI>();
                break;
            case GiftCalendar.GreatWeeks:
                PopupManager.Open<NewDailyGiftUI>();
                break;
            default:
                PopupManager.Open<DailyGiftController>();
                break;
        }
    }

    public static void Register()
    {
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.DailyGift, Open)
            {
                Ready = static () => DailyGifts.Waits ? 1 : 0,
                State = static () =>
                    DailyGifts.Waits ? Texts.Of("gift_ready_day", DailyGifts.DayNumber) : Texts.Of("gift_tomorrow"),
            }
        );
        Greetings.Register(GreetingRank.DailyGift, static () => DailyGifts.Waits, Open);
    }
}

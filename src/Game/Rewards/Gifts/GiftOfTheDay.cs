namespace Tolvane.QV.Rewards;

/// <summary>
/// The entry of the daily gift on the home screen. Its popup opens automatically while the gift can be claimed.
/// </summary>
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
            new(HomeSection.Gifts, Feature.DailyGift, Open)
            {
                GetClaimableCount = static () => DailyGifts.CanClaim ? 1 : 0,
                GetStatusText = static () =>
                    DailyGifts.CanClaim
                        ? Texts.Localize("gift_ready_day", DailyGifts.NextDayNumber)
                        : Texts.Localize("gift_tomorrow"),
            }
        );
        HomePrompts.Register(HomePromptPriority.DailyGift, static () => DailyGifts.CanClaim, Open);
    }
}

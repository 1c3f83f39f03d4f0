namespace Tolvane.QV.Rewards;

/// <summary>The daily gift: seven for newcomers, then a longer list.</summary>
public static class GiftOfTheDay
{
    const int WeekGifts = 7, AllGifts = 30;

    static Action? Page => Player.gift7day < WeekGifts ? MainController.ShowPopup7DayGift : Player.gift7day < AllGifts ? MainController.ShowPopupDailyGift : null;
    static bool Waits => Page is not null && Opens.IsOpen(Feature.DailyGift) && LoginDBAccess.GetLoginClaim();
    static void Open() => Page?.Invoke();

    public static void Register()
    {
        HomeEntries.Register(new(HomePlace.Gifts, Feature.DailyGift, Open) { Here = static () => Page is not null, Ready = static () => Waits ? 1 : 0 });
        Greetings.Register(GreetingRank.DailyGift, static () => Waits, Open);
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>
/// Schedules notifications of the operating system. They remind the player of collected tax, and of the game after
/// three days.
/// </summary>
public static class DevuriNotificationManager
{
    public static void Register() =>
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                CreatePushCityTax();
        };

    /// <summary>
    /// Schedules the notifications that remind the player of the city tax and of the game, starting from the current
    /// time. Cancels those that were scheduled earlier.
    /// </summary>
    public static void CreatePushCityTax()
    {
        Notifications.Instance.Start(cancelPending: true);
        if (Player.HasWonCity(1))
        {
            Schedule("city_tax_push", 2, "city_tax_push1");
            Schedule("city_tax_push", 24, "city_tax_push2");
        }
        Schedule("push_miss1", 72, "push_miss1");
    }

    static void Schedule(string textKey, int hours, string data) =>
        Notifications.Instance.Schedule(new("", Texts.Localize(textKey), TimeSpan.FromHours(hours), data));
}

namespace Tolvane.QV.Rewards;

/// <summary>Asks the device to remind the player of full tax chests, and of the game when he stays away.</summary>
public static class DevuriNotificationManager
{
    public static void Register() =>
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                CreatePushCityTax();
        };

    /// <summary>Counts from now; what was planned before is forgotten.</summary>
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

    static void Schedule(string text, int hours, string data) =>
        Notifications.Instance.Schedule(new("", Texts.Localize(text), TimeSpan.FromHours(hours), data));
}

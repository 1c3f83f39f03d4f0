namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    /// <summary>
    /// The time between two checks. It is short, so that the player can't open pages of the previous day after the
    /// computer has been in sleep mode.
    /// </summary>
    const double CheckSeconds = 1;

    /// <summary>
    /// Whether no popup is open, except for the page of a group. Any other page may offer a gift of the previous day, so
    /// a new day waits until the player has closed it.
    /// </summary>
    static bool IsHomeOpen => PopupManager.Top is null or HomeGroupUI;

    /// <summary>
    /// Loads pictures after the home screen has appeared, then checks regularly whether a new day has begun.
    /// </summary>
    static IEnumerator<Wait> LoadDataOnStart()
    {
        yield return Wait.Seconds(1);
        WorldMapControl.PreloadPictures();
        while (true)
        {
            // The game may have been running since the day before.
            if (IsHomeOpen && !Game.onTutorial && NewDay.TryStart())
                instance?.ReloadTab();
            CityTaxManager.GetInstance().CheckDataNewDay();
            // Check again after some time, or as soon as the player has closed the open popups.
            yield return Wait.Until(static () => !IsHomeOpen, CheckSeconds);
            yield return Wait.Until(static () => IsHomeOpen);
        }
    }
}

namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    const double CheckSeconds = 20;

    /// <summary>What takes a moment is done after the player has seen the home screen.</summary>
    static IEnumerator<Wait> LoadDataOnStart()
    {
        yield return Wait.Seconds(1);
        WorldMapControl.PreparePictures();
        while (true)
        {
            // The window may have been open since yesterday.
            if (PopupManager.Top is null && !Game.onTutorial && NewDay.Check())
                instance?.ReloadTab();
            CityTaxManager.GetInstance().CheckDataNewDay();
            // What is open holds the day back only until it closes.
            yield return Wait.Until(static () => PopupManager.Top is not null, CheckSeconds);
            yield return Wait.Until(static () => PopupManager.Top is null);
        }
    }
}

namespace Tolvane.QV.Home;

/// <summary>The snow on the home screen in December and January. It falls behind all texts and buttons.</summary>
sealed class SnowEffect : Widget
{
    protected override void Paint(Painter painter)
    {
        if (SceneAmbience.IsWeatherEnabled && AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1)
            SceneAmbience
                .GetWeather("snow")
                .Paint(painter, Rect.FromCentre(Area.Centre, Screen.SizeInUnits), Time.RealSeconds);
    }
}

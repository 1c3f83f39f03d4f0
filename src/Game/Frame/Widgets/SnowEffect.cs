namespace Tolvane.QV.Frame;

/// <summary>In winter it snows on every city of the home screen, behind everything that is read.</summary>
sealed class SnowEffect : Widget
{
    protected override void Paint(Painter painter)
    {
        if (SceneAmbience.IsWeatherEnabled && AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1)
            SceneAmbience
                .GetWeather("snow")
                .Paint(painter, Rect.FromCentre(Area.Centre, Screen.SizeInUnits), Time.RealNow);
    }
}

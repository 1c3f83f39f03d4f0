namespace Tolvane.QV.Frame;

/// <summary>In winter it snows on every city of the home screen, behind everything that is read.</summary>
sealed class SnowEffect : Widget
{
    protected override void Paint(Painter painter)
    {
        if (SceneLife.HasWeather && AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1)
            SceneLife.WeatherOf("snow").Paint(painter, Rect.Around(Area.Centre, Screen.Size), Time.Real);
    }
}

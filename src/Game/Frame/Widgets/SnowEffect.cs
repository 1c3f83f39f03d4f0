namespace Tolvane.QV.Frame;

/// <summary>Snow that falls on the city of the home screen, behind everything that is read.</summary>
sealed class SnowEffect : Widget
{
    /// <summary>It snows in winter, until the player chooses for all seasons.</summary>
    public static bool Wanted => PlayerPreferDefined.SNOW_FX.Exists ? PlayerPreferDefined.SNOW_FX.Value : AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1;
    /// <summary>Who has switched the snow off wants no other weather either.</summary>
    public static void Choose() => SceneLife.HasWeather = PlayerPreferDefined.SNOW_FX.Value;

    protected override void Paint(Painter painter)
    {
        if (Wanted) SceneLife.WeatherOf("snow").Paint(painter, Rect.Around(Area.Centre, Screen.Size), Time.Real);
    }
}

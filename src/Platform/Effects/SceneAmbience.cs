namespace Tolvane.QV.Platform;

/// <summary>
/// The moving parts and the weather of a background. The parts are read from life.json, which tools/Art creates from
/// the drawings. The weather of each background is set in weather.json.
/// </summary>
public sealed class SceneAmbience
{
    /// <summary>The weather in a horizontal strip of a background.</summary>
    public sealed class WeatherArea
    {
        /// <summary>The name of the weather in <see cref="WeatherFile.Kinds"/>.</summary>
        public string Kind = "";
        public float Top;
        public float Bottom = Screen.DesignHeight;
    }

    /// <summary>The content of weather.json.</summary>
    public sealed class WeatherFile
    {
        /// <summary>All kinds of weather by name.</summary>
        public Dictionary<string, Weather> Kinds = [];

        /// <summary>The weather of each background, by the name of its picture.</summary>
        public Dictionary<string, WeatherArea[]> Places = [];
    }

    static readonly Dictionary<string, SceneAmbience> cache = [];
    static readonly Lazy<WeatherFile> weatherFile = new(static () => Read<WeatherFile>("scene/weather.json"));

    /// <summary>The content of life.json in each folder: the moving parts by the name of the background.</summary>
    static readonly Dictionary<string, Dictionary<string, MovingPart[]>> partsByFolder = [];

    readonly MovingPart[] moving;
    readonly (Weather Kind, WeatherArea Area)[] weatherAreas;

    SceneAmbience(string folder, string background)
    {
        if (!partsByFolder.TryGetValue(folder, out var parts))
            partsByFolder[folder] = parts = Read<Dictionary<string, MovingPart[]>>(folder + "/life.json");
        moving = parts.GetValueOrDefault(background) ?? [];
        weatherAreas =
        [
            .. (weatherFile.Value.Places.GetValueOrDefault(background) ?? []).Select(static area =>
                (weatherFile.Value.Kinds[area.Kind], area)
            ),
        ];
    }

    /// <summary>Whether backgrounds show weather, such as rain or leaves. Players can turn it off.</summary>
    public static bool IsWeatherEnabled { get; set; } = true;

    /// <summary>
    /// Returns the moving parts and the weather of the background with the given key, such as "map/world". If the
    /// background has neither, the result draws nothing.
    /// </summary>
    public static SceneAmbience Get(string backgroundKey) =>
        cache.TryGetValue(backgroundKey, out var ambience)
            ? ambience
            : cache[backgroundKey] = new(
                backgroundKey[..backgroundKey.IndexOf('/')],
                backgroundKey[(backgroundKey.IndexOf('/') + 1)..]
            );

    /// <summary>
    /// Returns the kind of weather with the given name, such as "snow". The name must exist in weather.json.
    /// </summary>
    public static Weather GetWeather(string kindName) => weatherFile.Value.Kinds[kindName];

    static T Read<T>(string fileName)
    {
        var path = Path.Combine(ArtFile.Folder, fileName);
        return Json.Read<T>(File.ReadAllText(path), path);
    }

    /// <summary>
    /// Draws all moving parts and the weather of a background that has no characters. The left edge and width of the
    /// visible area are in units of the background.
    /// </summary>
    public void PaintAll(Painter painter, float visibleLeft, float visibleWidth)
    {
        PaintParts(painter, Color.White);
        PaintWeather(painter, visibleLeft, visibleWidth, inAir: false);
        PaintWeather(painter, visibleLeft, visibleWidth, inAir: true);
    }

    /// <summary>
    /// Draws the moving parts of the background, such as flags and lamps, tinted with <paramref name="ambientColor"/>.
    /// If <paramref name="visibleArea"/> is given, in units of the background, the parts outside it are skipped.
    /// </summary>
    public void PaintParts(Painter painter, Color ambientColor, Rect? visibleArea = null)
    {
        foreach (var part in moving)
            if (visibleArea?.Contains(part.Position) != false)
                part.Paint(painter, Time.RealSeconds, ambientColor);
    }

    /// <summary>
    /// Draws the weather on the ground. If <paramref name="inAir"/> is true, draws the weather in the air instead,
    /// which is in front of the characters. The left edge and width of the visible area are in units of the background.
    /// </summary>
    public void PaintWeather(Painter painter, float visibleLeft, float visibleWidth, bool inAir)
    {
        if (!IsWeatherEnabled)
            return;
        foreach (var (kind, area) in weatherAreas)
            if (kind.High == inAir)
                kind.Paint(painter, new(visibleLeft, area.Top, visibleWidth, area.Bottom - area.Top), Time.RealSeconds);
    }
}

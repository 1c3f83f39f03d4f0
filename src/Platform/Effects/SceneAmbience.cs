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

    /// <summary>Whether weather is shown. Players can turn it off.</summary>
    public static bool IsWeatherEnabled { get; set; } = true;

    /// <summary>Returns the moving parts and the weather of a background.</summary>
    /// <param name="picture">The key of the background's picture.</param>
    public static SceneAmbience Get(string picture) =>
        cache.TryGetValue(picture, out var ambience)
            ? ambience
            : cache[picture] = new(picture[..picture.IndexOf('/')], picture[(picture.IndexOf('/') + 1)..]);

    /// <summary>Returns the kind of weather with the given name.</summary>
    public static Weather GetWeather(string kind) => weatherFile.Value.Kinds[kind];

    static T Read<T>(string file)
    {
        var path = Path.Combine(ArtFile.Folder, file);
        return Json.Read<T>(File.ReadAllText(path), path);
    }

    /// <summary>Draws all moving parts and the weather, for backgrounds without characters.</summary>
    /// <param name="left">The left edge of the visible area, in units of the background.</param>
    /// <param name="width">The width of the visible area.</param>
    public void PaintAll(Painter painter, float left, float width)
    {
        PaintParts(painter, Color.White);
        PaintWeather(painter, left, width, inAir: false);
        PaintWeather(painter, left, width, inAir: true);
    }

    /// <summary>Draws the moving parts and lights, in units of the background.</summary>
    /// <param name="light">The tint of the moving parts.</param>
    /// <param name="visibleArea">The area to draw, or null for the whole background. Parts outside are skipped.</param>
    public void PaintParts(Painter painter, Color light, Rect? visibleArea = null)
    {
        foreach (var part in moving)
            if (visibleArea?.Contains(part.Position) != false)
                part.Paint(painter, Time.RealSeconds, light);
    }

    /// <summary>Draws the weather on the ground or in the air.</summary>
    /// <param name="left">The left edge of the visible area, in units of the background.</param>
    /// <param name="width">The width of the visible area.</param>
    /// <param name="inAir">Whether to draw the weather in the air, which is in front of the characters.</param>
    public void PaintWeather(Painter painter, float left, float width, bool inAir)
    {
        if (!IsWeatherEnabled)
            return;
        foreach (var (kind, area) in weatherAreas)
            if (kind.High == inAir)
                kind.Paint(painter, new(left, area.Top, width, area.Bottom - area.Top), Time.RealSeconds);
    }
}

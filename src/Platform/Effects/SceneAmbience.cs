namespace Tolvane.QV.Platform;

/// <summary>
/// What stirs in a drawn scene. Lights and moving parts come from the drawing itself (life.json, which tools/Art writes);
/// the weather of each place is chosen in weather.json.
/// </summary>
public sealed class SceneAmbience
{
    /// <summary>Weather over a part of the page, from one height to another.</summary>
    public sealed class WeatherArea
    {
        public string Kind = "";
        public float Top;
        public float Bottom = Screen.DesignHeight;
    }

    /// <summary>weather.json</summary>
    public sealed class WeatherFile
    {
        public Dictionary<string, Weather> Kinds = [];
        public Dictionary<string, WeatherArea[]> Places = [];
    }

    static readonly Dictionary<string, SceneAmbience> known = [];
    static readonly Lazy<WeatherFile> weatherFile = new(static () => Read<WeatherFile>("scene/weather.json"));

    /// <summary>life.json of each folder.</summary>
    static readonly Dictionary<string, Dictionary<string, MovingPart[]>> parts = [];

    readonly MovingPart[] moving;
    readonly (Weather Kind, WeatherArea Spell)[] weatherAreas;

    SceneAmbience(string folder, string place)
    {
        if (!parts.TryGetValue(folder, out var all))
            parts[folder] = all = Read<Dictionary<string, MovingPart[]>>(folder + "/life.json");
        moving = all.GetValueOrDefault(place) ?? [];
        weatherAreas =
        [
            .. (weatherFile.Value.Places.GetValueOrDefault(place) ?? []).Select(static spell =>
                (weatherFile.Value.Kinds[spell.Kind], spell)
            ),
        ];
    }

    /// <summary>Players can do without weather.</summary>
    public static bool IsWeatherEnabled { get; set; } = true;

    /// <param name="picture">The key of the scene's picture.</param>
    public static SceneAmbience Get(string picture) =>
        known.TryGetValue(picture, out var life)
            ? life
            : known[picture] = new(picture[..picture.IndexOf('/')], picture[(picture.IndexOf('/') + 1)..]);

    public static Weather GetWeather(string kind) => weatherFile.Value.Kinds[kind];

    static T Read<T>(string file)
    {
        var path = Path.Combine(ArtFile.Folder, file);
        return Json.Read<T>(File.ReadAllText(path), path);
    }

    /// <summary>All of it, where nobody stands between ground and air.</summary>
    public void PaintAll(Painter painter, float left, float width)
    {
        PaintParts(painter, Color.White);
        PaintWeather(painter, left, width, high: false);
        PaintWeather(painter, left, width, high: true);
    }

    /// <summary>Parts and lights, in the units of the scene's page.</summary>
    /// <param name="within">Leaves out what stands elsewhere.</param>
    public void PaintParts(Painter painter, Color light, Rect? within = null)
    {
        foreach (var part in moving)
            if (within?.Contains(part.Position) != false)
                part.Paint(painter, Time.RealNow, light);
    }

    /// <param name="left">Where the visible part of the scene begins, and how wide it is.</param>
    /// <param name="high">What is in the air, or what lies on the ground.</param>
    public void PaintWeather(Painter painter, float left, float width, bool high)
    {
        if (!IsWeatherEnabled)
            return;
        foreach (var (kind, spell) in weatherAreas)
            if (kind.High == high)
                kind.Paint(painter, new(left, spell.Top, width, spell.Bottom - spell.Top), Time.RealNow);
    }
}

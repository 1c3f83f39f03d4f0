namespace Tolvane.QV.Tests;

public sealed class SceneAmbienceTests : TestHost
{
    /// <summary>Records each drawn picture with its transform and tint.</summary>
    sealed class RecordingPainter : NoPainter
    {
        public List<(string Picture, Matrix3x2 Place, Color Tint)> DrawnPictures { get; } = new(4096);

        public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint) =>
            DrawnPictures.Add((picture.Key, localTransform * Transform, tint));

        public override void DrawGlow(
            Picture picture,
            in Matrix3x2 localTransform,
            Rect targetArea,
            Color lightColor
        ) => DrawnPictures.Add((picture.Key, localTransform * Transform, lightColor));
    }

    public SceneAmbienceTests() => SceneAmbience.IsWeatherEnabled = true;

    static IEnumerable<string> SceneNames =>
        Directory
            .EnumerateFiles(Path.Combine(Device.ContentFolder, "art", "scene"), "*.svg")
            .Select(static file => "scene/" + Path.GetFileNameWithoutExtension(file))
            .Where(static scene => !scene.EndsWith("-side") && !scene.Contains("wall"))
            .Append("map/world");

    static List<(string, Matrix3x2, Color)> PaintScene(string scene)
    {
        var painter = new RecordingPainter();
        SceneAmbience.Get(scene).PaintAll(painter, 0, Screen.DesignWidth);
        return painter.DrawnPictures;
    }

    [Fact]
    public void EverySceneHasAnimations()
    {
        var before = SceneNames.ToDictionary(static scene => scene, PaintScene);
        Engine.Play(1);
        Assert.Empty(
            before
                .Where(static scene => scene.Value.SequenceEqual(PaintScene(scene.Key)))
                .Select(static scene => scene.Key)
        );
        // A missing picture or unknown kind of weather is logged as an error.
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void PaintingAmbienceAllocatesNothing()
    {
        var painter = new RecordingPainter();
        var scenes = SceneNames.Select(SceneAmbience.Get).ToArray();
        Assert.Equal(
            0,
            MeasureAllocation(() =>
            {
                foreach (var scene in scenes)
                {
                    painter.DrawnPictures.Clear();
                    scene.PaintAll(painter, 0, Screen.DesignWidth);
                }
            })
        );
    }
}

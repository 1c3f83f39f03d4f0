namespace Tolvane.QV.Tests;

public sealed class SceneLifeTests : TestHost
{
    /// <summary>Records each drawn picture with its transform and tint.</summary>
    sealed class Watcher : Painter
    {
        public List<(string Picture, Matrix3x2 Place, Color Tint)> Seen { get; } = new(4096);

        public override void Draw(Picture picture, in Matrix3x2 place, Rect to, Color tint) =>
            Seen.Add((picture.Key, place * Transform, tint));

        public override void DrawGlow(Picture picture, in Matrix3x2 place, Rect to, Color light) =>
            Seen.Add((picture.Key, place * Transform, light));

        public override void Draw(Picture picture, Rect to, Color tint, Rect? part = null) { }

        public override void DrawFrame(Picture picture, Rect to, Color tint, float size = 1) { }

        public override void Fill(Rect area, Color color, float radius = 0) { }

        public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners) { }

        public override void DrawText(string text, Vector2 at, in LetterStyle look) { }

        public override void PushClip(Rect area, Insets fading = default) { }

        public override void PopClip() { }
    }

    public SceneLifeTests() => SceneAmbience.IsWeatherEnabled = true;

    static IEnumerable<string> Scenes =>
        Directory
            .EnumerateFiles(Path.Combine(Device.ContentFolder, "art", "scene"), "*.svg")
            .Select(static file => "scene/" + Path.GetFileNameWithoutExtension(file))
            .Where(static scene => !scene.EndsWith("-side") && !scene.Contains("wall"))
            .Append("map/world");

    static List<(string, Matrix3x2, Color)> Look(string scene)
    {
        var watcher = new Watcher();
        SceneAmbience.Get(scene).PaintAll(watcher, 0, Screen.DesignWidth);
        return watcher.Seen;
    }

    [Fact]
    public void SomethingMovesInEveryScene()
    {
        var before = Scenes.ToDictionary(static scene => scene, Look);
        Engine.Play(1);
        Assert.Empty(
            before.Where(static scene => scene.Value.SequenceEqual(Look(scene.Key))).Select(static scene => scene.Key)
        );
        // A missing picture or unknown kind of weather is logged as an error.
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void NothingIsAllocatedForIt()
    {
        var watcher = new Watcher();
        var roads = Scenes.Select(SceneAmbience.Get).ToArray();
        Assert.Equal(
            0,
            MeasureAllocation(() =>
            {
                foreach (var road in roads)
                {
                    watcher.Seen.Clear();
                    road.PaintAll(watcher, 0, Screen.DesignWidth);
                }
            })
        );
    }
}

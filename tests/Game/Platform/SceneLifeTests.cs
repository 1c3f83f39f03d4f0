namespace Tolvane.QV.Tests;

public sealed class SceneLifeTests : TestHost
{
    /// <summary>Notes where pictures are drawn.</summary>
    sealed class Watcher : Painter
    {
        public List<(string Picture, Matrix3x2 Place, Color Tint)> Seen { get; } = new(4096);

        public override void Draw(Picture picture, in Matrix3x2 place, Rect to, Color tint) =>
            Seen.Add((picture.Key, place * Place, tint));

        public override void Glow(Picture picture, in Matrix3x2 place, Rect to, Color light) =>
            Seen.Add((picture.Key, place * Place, light));

        public override void Draw(Picture picture, Rect to, Color tint, Rect? part = null) { }

        public override void Frame(Picture picture, Rect to, Color tint, float size = 1) { }

        public override void Fill(Rect area, Color color, float radius = 0) { }

        public override void Mesh(Picture? picture, ReadOnlySpan<Corner> corners) { }

        public override void Text(string text, Vector2 at, in Lettering look) { }

        public override void Clip(Rect area, Insets fading = default) { }

        public override void Unclip() { }
    }

    public SceneLifeTests() => SceneLife.HasWeather = true;

    static IEnumerable<string> Scenes =>
        Directory
            .EnumerateFiles(Path.Combine(Device.ContentFolder, "art", "scene"), "*.svg")
            .Select(static file => "scene/" + Path.GetFileNameWithoutExtension(file))
            .Where(static scene => !scene.EndsWith("-side") && !scene.Contains("wall"))
            .Append("map/world");

    static List<(string, Matrix3x2, Color)> Look(string scene)
    {
        var watcher = new Watcher();
        SceneLife.Of(scene).PaintAll(watcher, 0, Screen.DesignWidth);
        return watcher.Seen;
    }

    [Fact]
    public void SomethingMovesInEveryScene()
    {
        var before = Scenes.ToDictionary(static scene => scene, Look);
        Stage.Play(1);
        Assert.Empty(
            before.Where(static scene => scene.Value.SequenceEqual(Look(scene.Key))).Select(static scene => scene.Key)
        );
        // All pictures and kinds of weather are there.
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void NothingIsAllocatedForIt()
    {
        var watcher = new Watcher();
        var roads = Scenes.Select(SceneLife.Of).ToArray();
        Assert.Equal(
            0,
            Waste(() =>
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

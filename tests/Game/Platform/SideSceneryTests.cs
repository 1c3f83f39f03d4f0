namespace Tolvane.QV.Tests;

public sealed class SideSceneryTests : TestHost
{
    /// <summary>A painter that draws nothing, but records the left and right edges of all pictures.</summary>
    sealed class EdgeRecorder : NoPainter
    {
        public readonly List<(float Left, float Right)> Edges = [];

        public override void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null) =>
            Draw(picture, Matrix3x2.Identity, targetArea, tint);

        public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint)
        {
            var a = Vector2.Transform(targetArea.MinCorner, localTransform * Transform).X;
            var b = Vector2.Transform(targetArea.MinCorner + targetArea.Size, localTransform * Transform).X;
            Edges.Add((Math.Min(a, b), Math.Max(a, b)));
        }
    }

    [Theory]
    [InlineData("scene/city-01")]
    [InlineData("scene/field-01-1-side")]
    public void LandscapeFillsThreeScreensWithoutGaps(string pictureKey)
    {
        Screen.SizeInPixels = new(3 * 1920, 1080);
        var page = new Rect(0, 0, Screen.DesignWidth, Screen.DesignHeight);
        var recorder = new EdgeRecorder();
        SideScenery.Paint(recorder, Art.Get(pictureKey), page);
        var reached = (page.Width - Screen.SizeInUnits.X) / 2;
        foreach (var (left, right) in recorder.Edges.Append((page.X, page.Right)).Order())
        {
            Assert.True(left < reached, $"gap at {left}");
            reached = right;
        }
        Assert.True(reached > (page.Width + Screen.SizeInUnits.X) / 2);
    }
}

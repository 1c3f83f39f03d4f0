namespace Tolvane.QV.Tests;

public sealed class CurvedLineTests : TestHost
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 7)]
    [InlineData(0.2f, 2)]
    public void SmoothLineHasOnePointPerSegment(float length, int points) =>
        Assert.Equal(points, LineSmoother.SmoothLine(length == 0 ? [] : [default, new(length, 0)], 0.15f).Length);

    [Fact]
    public void SmoothLineContainsAllPointsWithoutCorners()
    {
        Vector2[] points = [new(0, 0), new(1, 2), new(3, 0)];
        var line = LineSmoother.SmoothLine(points, 0.05f);
        Assert.All(points, point => Assert.Contains(point, line));
        for (var i = 2; i < line.Length; i++)
            Assert.True(
                Vector2.Dot(Vector2.Normalize(line[i] - line[i - 1]), Vector2.Normalize(line[i - 1] - line[i - 2]))
                    > 0.9f,
                $"The line has a corner at point {i}"
            );
    }

    [Fact]
    public void CurvedLineFollowsMovedPoint()
    {
        CurvedLinePoint start = new();
        CurvedLinePoint end = new() { Position = new(1, 0) };
        var line = new CurvedLineRenderer { Children = [start, end] };
        line.UpdateLine();
        end.Position = new(2, 0);
        line.UpdateLine();
        Assert.Equal(new(2, 0), line.Line[^1]);
    }
}

namespace Tolvane.QV.Tests;

public sealed class NuclearBombTests : BattleHost
{
    /// <summary>A painter that draws nothing, but records the filled areas in window pixels.</summary>
    sealed class FillRecorder : NoPainter
    {
        public List<(Vector2 Corner, Vector2 OppositeCorner, Color Color)> Areas { get; } = [];

        public override void Fill(Rect area, Color color, float cornerRadius = 0) =>
            Areas.Add(
                (
                    Vector2.Transform(area.MinCorner, Transform),
                    Vector2.Transform(area.MinCorner + area.Size, Transform),
                    color
                )
            );
    }

    [Fact]
    public void FlashFillsThreeScreens()
    {
        Screen.SizeInPixels = new(3 * 1920, 1080);
        StartStage(1, 1);
        NuclearBombControl.ShowNuclearBomb(default);
        Engine.Play(1.9);
        var painter = new FillRecorder();
        Engine.Draw(painter);
        Assert.Contains(
            painter.Areas,
            static area =>
                area is { Corner: { X: <= 0, Y: >= 1080 }, OppositeCorner: { X: >= 3 * 1920, Y: <= 0 } }
                && area.Color.A > 200
        );
    }
}

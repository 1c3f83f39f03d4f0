namespace Tolvane.QV.Modes;

/// <summary>The time that is left, below the band.</summary>
public sealed class BossEventPanel : Widget
{
    const int Last = 10;

    readonly Label lblTimer = new("", Style.Title) { Literal = true };

    public BossEventPanel() =>
        Add(
            new Row
            {
                Gap = 8,
                Anchor = new(0.5f, 0),
                Margin = new(0, WaveHud.BandHeight + 14, 0, 0),
                Children = [new Image(Icons.Time, 56) { BlocksTouches = false }, lblTimer],
            }
        );

    public void ShowTime(int seconds)
    {
        lblTimer.Text = MPHelper.ForMatTimeCounter(seconds);
        if (seconds <= Last)
            lblTimer.Color = Style.AlertRed;
    }
}

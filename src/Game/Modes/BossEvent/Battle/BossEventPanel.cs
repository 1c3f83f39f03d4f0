namespace Tolvane.QV.Modes;

/// <summary>The remaining time of a fight in the boss event.</summary>
public sealed class BossEventPanel : Widget
{
    const int SecondsInRed = 10;

    readonly Label lblTimer = new("", Style.Title) { IsLiteral = true };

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

    /// <summary>Shows the remaining time of the fight. The last ten seconds are red.</summary>
    public void ShowTime(int secondsLeft)
    {
        lblTimer.Text = MPHelper.ForMatTimeCounter(secondsLeft);
        if (secondsLeft <= SecondsInRed)
            lblTimer.Color = Palette.Red;
    }
}

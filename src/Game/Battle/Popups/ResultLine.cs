namespace Tolvane.QV.Battle;

/// <summary>The line with the name of the stage and the duration of the battle.</summary>
sealed class ResultLine : Widget
{
    readonly Label lblPlace = new("")
    {
        Align = 0,
        ShrinksToFit = true,
        Grow = 1,
    };
    readonly Label lblTimePlay = new() { IsLiteral = true };

    public ResultLine() =>
        Add(
            new Row { Children = [lblPlace, new Row { Gap = 8, Children = [new Image(Icons.Time, 42), lblTimePlay] }] }
        );

    /// <summary>Shows the stage and the duration of the current battle.</summary>
    public void Show()
    {
        (lblPlace.Text, lblPlace.Values) = BattleMode.Current.Location;
        lblTimePlay.Text = MPHelper.FormatDuration((int)(GamePlayController.instance?.timePlay ?? 0));
    }
}

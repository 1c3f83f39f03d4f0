namespace Tolvane.QV.Battle;

/// <summary>Which stage was fought, and how long it took.</summary>
sealed class ResultLine : Widget
{
    readonly Label lblStage = new("battle_stage"), lblTimePlay = new() { Literal = true };

    public ResultLine() => Add(new Row { Children = [lblStage, new Widget { Grow = 1 }, new Row { Gap = 8, Children = [new Image(Signs.Time, 42), lblTimePlay] }] });

    public void Show(LevelModel level)
    {
        lblStage.Values = [level.zoneId, level.id];
        lblTimePlay.Text = MPHelper.Duration((int)(GamePlayController.instance?.timePlay ?? 0));
    }
}

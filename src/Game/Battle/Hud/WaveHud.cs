namespace Tolvane.QV.Battle;

/// <summary>Where the level stands: stage, waves, and how much of the horde is left.</summary>
public sealed class WaveHud : Widget
{
    const float Rise = 1;

    public readonly CoinGroup Coins = new() { Anchor = Vector2.Zero, Margin = new(40, 34, 0, 0) };
    public readonly Ribbon Stage = new("", 420) { Anchor = new(0.5f, 0), Margin = new(0, 14, 0, 0) };
    public readonly LevelWaveControl _levelWaveControl = new() { Anchor = new(0.5f, 0), Margin = new(0, 150, 0, 0) };
    public readonly PanelWaveStep _panelWaveStep = new();
    public readonly Label lblWaveBlood = new("", Style.Tiny with { Size = 22 }) { Literal = true };
    readonly Gauge imgWaveBlood = new() { Width = 300, Height = 16 };

    public WaveHud()
    {
        Add(Coins);
        Add(Stage);
        Add(_levelWaveControl);
        Add(new Row { Gap = 10, Anchor = new(0.5f, 0), Margin = new(0, 204, 0, 0), Height = 26, Children = [imgWaveBlood, lblWaveBlood] });
        Add(_panelWaveStep);
    }

    public void ShowPlace(LevelSaveModel stage) => (Stage.Title.Text, Stage.Title.Values) = ("battle_stage", [stage.zoneID, stage.id]);
    public void ShowLevel(LevelModel level)
    {
        // A scripted battle is no stage.
        if (Stage.Active) _panelWaveStep.ShowStage(level);
        _levelWaveControl.SetupWave(level, 0);
    }

    /// <param name="wave">Counted from 0.</param>
    public void ShowWave(int level, int wave, int total)
    {
        _levelWaveControl.StartSpawmWave(wave);
        _panelWaveStep.ShowWave(wave + 1, total);
    }

    public void SetBlood(float share)
    {
        Tween.Stop(imgWaveBlood);
        imgWaveBlood.Value = share;
    }
    /// <summary>A new wave fills the bar up again.</summary>
    public void FillBlood(string total, bool rising)
    {
        lblWaveBlood.Text = total;
        var from = imgWaveBlood.Value;
        if (!rising) { SetBlood(1); return; }
        Tween.Custom(imgWaveBlood, Rise, u => imgWaveBlood.Value = from + (1 - from) * u).Eased(Ease.Linear);
    }
}

namespace Tolvane.QV.Battle;

/// <summary>Announces the stage when a battle begins, and each wave.</summary>
public sealed class PanelWaveStep : Widget
{
    const float StageShowDuration = 0.8f, Fade = 0.5f;

    readonly Label _txtStage = new("", Style.MainWord), _txtZone = new("", Style.Word with { Color = Palette.TitleGold }), _txtStageContent = new("", Style.Value), _txtWave = new("", Style.Number);
    readonly Widget _imgStageFrame, _imgWaveFrame;
    readonly Runner runner = new();

    sealed class Runner : Component;
    Routine? _ShowWaveIEnum;

    public PanelWaveStep()
    {
        Touchable = false;
        Components = [runner];
        _imgStageFrame = Add(new Widget
        {
            Anchor = new(0.5f, 0), Margin = new(0, 420, 0, 0), Width = Screen.DesignWidth, Height = 216, Active = false,
            Children = [new Fill(Palette.Ink.Fade(0.45f)), new Column { Gap = 2, Children = [_txtStage, _txtZone, _txtStageContent] }],
        });
        _imgWaveFrame = Add(new Widget { Anchor = new(0.5f, 0), Margin = new(0, 290, 0, 0), Height = 120, Active = false, Children = [_txtWave] });
    }

    public void ShowStage(LevelModel level)
    {
        (_txtStage.Text, _txtStage.Values, _txtZone.Text, _txtStageContent.Text) = ("battle_stage", [level.zoneId, level.id], $"zone_{level.zoneId}_name", level.LevelDescription ?? "");
        (_imgStageFrame.Active, _imgStageFrame.Alpha) = (true, 0);
        runner.Run(Show(_imgStageFrame, 1.5, StageShowDuration, StageShowDuration));
    }

    /// <param name="wave">Counted from 1.</param>
    public void ShowWave(int wave, int total)
    {
        // The stage's own banner opens the first wave.
        if (wave == 1 && _imgStageFrame.Active) return;
        runner.Stop(_ShowWaveIEnum);
        Tween.Stop(_imgWaveFrame);
        (_txtWave.Text, _txtWave.Values) = wave == total ? ("final_wave", []) : ("battle_wave", new object[] { wave, total });
        (_imgWaveFrame.Active, _imgWaveFrame.Alpha) = (true, 0);
        _ShowWaveIEnum = runner.Run(Show(_imgWaveFrame, 0, Fade, 0.5f));
    }

    static IEnumerator<Wait> Show(Widget frame, double wait, float appear, float hold)
    {
        yield return Wait.Seconds(wait);
        frame.FadeTo(1, appear);
        yield return Wait.Seconds(appear + hold);
        frame.FadeTo(0, Fade).Then(() => frame.Active = false);
    }
}

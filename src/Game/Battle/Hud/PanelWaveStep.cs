namespace Tolvane.QV.Battle;

/// <summary>Announces the stage when a battle begins, and each wave.</summary>
public sealed class PanelWaveStep : Widget
{
    const float _stageShowDuration = 0.8f, fade = 0.5f;

    readonly Label _txtStage = new("", Style.MainWord), _txtStageContent = new("", Style.Value), _txtWave = new("", Style.Number);
    readonly Widget _imgStageFrame, _imgWaveFrame;
    readonly Runner runner = new();

    sealed class Runner : Component;
    Routine? _ShowWaveIEnum;

    public PanelWaveStep()
    {
        Touchable = false;
        Components = [runner];
        _imgStageFrame = Add(Banner(420, new Column { Gap = 4, Children = [_txtStage, _txtStageContent] }));
        _imgWaveFrame = Add(Banner(660, _txtWave));
    }

    static Widget Banner(float top, Widget content) => new()
    {
        Anchor = new(0.5f, 0), Margin = new(0, top, 0, 0), Width = Screen.DesignWidth, Height = 190, Active = false,
        Children = [new Fill(Palette.Ink.Fade(0.45f)), content],
    };

    public void ShowStage(int stage, string content)
    {
        (_txtStage.Text, _txtStage.Values, _txtStageContent.Text) = ("Stage {0}", [stage], content);
        (_imgStageFrame.Active, _imgStageFrame.Alpha) = (true, 0);
        runner.Run(Show(_imgStageFrame, 1.5, _stageShowDuration, _stageShowDuration));
    }

    /// <param name="wave">Counted from 1.</param>
    public void ShowWave(int wave, int total)
    {
        runner.Stop(_ShowWaveIEnum);
        Tween.Stop(_imgWaveFrame);
        (_txtWave.Text, _txtWave.Values) = wave == total ? ("final_wave", []) : (Texts.Of("wave") + " {0}/{1}", new object[] { wave, total });
        (_imgWaveFrame.Active, _imgWaveFrame.Alpha) = (true, 0);
        _ShowWaveIEnum = runner.Run(Show(_imgWaveFrame, 0, fade, 0.5f));
    }

    static IEnumerator<Wait> Show(Widget frame, double wait, float appear, float hold)
    {
        yield return Wait.Seconds(wait);
        frame.FadeTo(1, appear);
        yield return Wait.Seconds(appear + hold);
        frame.FadeTo(0, fade).Then(() => frame.Active = false);
    }
}

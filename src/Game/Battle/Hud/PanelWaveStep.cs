namespace Tolvane.QV.Battle;

/// <summary>The banners that briefly announce the stage, each wave and each boss on the field.</summary>
public sealed class PanelWaveStep : Widget
{
    const float TopMargin = 560;
    const float FrameWidth = 940;
    const float AppearSeconds = 0.2f;
    const float HoldSeconds = 0.8f;

    /// <summary>
    /// The minimum time in seconds for which banners with a description or a boss stay visible. They take longer to
    /// read.
    /// </summary>
    const float LongHoldSeconds = 1.6f;
    const float FadeSeconds = 0.35f;
    const float FaceSize = 230;

    readonly Label _txtStage = new("", Style.Number);
    readonly Label _txtStageContent = new("", Style.Title) { ShrinksToFit = true, PrefersTwoLines = true };
    readonly Label _txtWave = new("", Style.Number);
    readonly Label bossName = new("", Style.Number) { ShrinksToFit = true };
    readonly Widget bossFace = new() { Width = FaceSize, Height = FaceSize };
    readonly Column _imgStageFrame;
    readonly Column _imgWaveFrame;
    readonly Column bossFrame;

    public PanelWaveStep()
    {
        IsTouchable = false;
        _imgStageFrame = Add(CreateFrame(_txtStage, _txtStageContent));
        _imgWaveFrame = Add(CreateFrame(_txtWave));
        bossFrame = Add(CreateFrame(bossFace, bossName));
    }

    static Column CreateFrame(params Widget[] lines) =>
        new()
        {
            Anchor = new(0.5f, 0),
            Width = FrameWidth,
            Margin = new(0, TopMargin, 0, 0),
            Active = false,
            Children = [.. lines],
        };

    /// <summary>Announces a stage with its number and description.</summary>
    public void ShowStage(LevelModel level)
    {
        var description = level.LevelDescription ?? "";
        // The description may be just the name of the boss. Turn it into a warning.
        if (description.StartsWith("enemy_", StringComparison.Ordinal))
            description = Texts.Localize("stage_beware", Texts.Localize(description));
        Announce(Texts.Localize("battle_stage", level.zoneId, level.id), description);
    }

    /// <summary>
    /// Shows a banner with a title and smaller text below it. Each can be a localisation key, translated text or an
    /// empty string.
    /// </summary>
    public void Announce(string title, string text)
    {
        _txtStage.Text = title;
        _txtStageContent.Text = text;
        var readingSeconds = AlertAutoHideControl.GetReadingSeconds(_txtStageContent.DisplayedText);
        Show(_imgStageFrame, text.Length > 0 ? Math.Max(LongHoldSeconds, readingSeconds) : HoldSeconds);
    }

    /// <summary>
    /// Announces a wave in a banner. <paramref name="waveNumber"/> starts at 1, and <paramref name="waveCount"/> is the
    /// number of waves in the stage.
    /// </summary>
    public void ShowWave(int waveNumber, int waveCount)
    {
        // The banner of the stage is still visible and already announces the first wave.
        if (waveNumber == 1 && _imgStageFrame.Active)
            return;
        if (waveNumber == waveCount)
            _txtWave.SetText("final_wave");
        else
            _txtWave.SetText("battle_wave", waveNumber, waveCount);
        Show(_imgWaveFrame);
    }

    /// <summary>Shows a banner with the face and the name of a boss.</summary>
    public void ShowBoss(Enemy boss)
    {
        if (EnemyTemplates.FindFigureName(boss.enemyID) is not { } figureName)
            return;
        bossFace.DestroyChildrenNow();
        bossFace.Add(BossBar.CreateFaceTile(figureName, FaceSize));
        bossName.Text = $"enemy_{boss.enemyID}_name";
        Show(bossFrame, LongHoldSeconds);
    }

    /// <summary>Shows a banner and hides the others, which are at the same place.</summary>
    void Show(Column frame, float holdSeconds = HoldSeconds)
    {
        foreach (var banner in ChildNodes)
            banner.Active = banner == frame;
        // The animation runs in game time. Extend it, so that the banner doesn't disappear earlier at double speed.
        holdSeconds *= Math.Max(1, Time.Scale);
        Tween.Stop(frame);
        frame.Alpha = 0;
        frame.UniformScale = 1.3f;
        frame.ScaleTo(1, AppearSeconds).Eased(Ease.OutBack);
        frame
            .FadeTo(1, AppearSeconds)
            .Then(() => frame.FadeTo(0, FadeSeconds).Delayed(holdSeconds).Then(() => frame.Active = false));
    }
}

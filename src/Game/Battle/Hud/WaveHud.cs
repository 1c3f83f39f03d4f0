namespace Tolvane.QV.Battle;

/// <summary>
/// The bar above the field, with the coins, the name of the stage and the progress of the battle. While there is a
/// boss, its health replaces the progress.
/// </summary>
public sealed class WaveHud : Widget
{
    /// <summary>The height of the bar in interface units.</summary>
    public const float BandHeight = 148;
    const float FillSeconds = 1;
    const float LabelWidth = 460;
    const float LabelWidthWithBoss = 348;

    public readonly CoinGroup Coins = new() { Anchor = Vector2.Zero, Margin = new(34, 34, 0, 0) };
    public readonly Label TitleLabel = new("", Style.Title with { Size = 37, Color = Palette.TitleGold })
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 4, 0, 0),
        Width = LabelWidth,
        Height = 48,
        ShrinksToFit = true,
    };
    public readonly LevelWaveControl _levelWaveControl = new();
    public readonly PanelWaveStep _panelWaveStep = new();
    readonly Gauge imgWaveBlood = new()
    {
        Value = 0,
        Width = 376,
        Height = 16,
        Anchor = new(0.5f, 0),
        Margin = new(0, 114, 0, 0),
    };
    readonly BossBar boss;
    readonly Widget waves;

    public WaveHud()
    {
        Add(_panelWaveStep);
        Add(new Band());
        Add(Coins);
        Add(TitleLabel);
        Add(waves = new Widget { Children = [imgWaveBlood, _levelWaveControl] });
        Add(boss = new() { BossAppeared = _panelWaveStep.ShowBoss });
        Components = [new Watch(this)];
    }

    /// <summary>
    /// Shows a title in the bar, such as the name of the stage. The title consists of a localisation key and the values
    /// for the placeholders in its text.
    /// </summary>
    public void ShowTitle((string TextKey, object[] Values) title) => (TitleLabel.Text, TitleLabel.Values) = title;

    /// <summary>Shows the waves of a stage on the progress bar, and announces the stage in a banner.</summary>
    public void ShowStage(LevelModel level)
    {
        // Only stages are announced. A scripted battle isn't one.
        if (BattleMode.Current is not FirstBattleMode)
            _panelWaveStep.ShowStage(level);
        _levelWaveControl.SetupWave(level, 0);
    }

    /// <summary>
    /// Shows and announces the start of a wave. <paramref name="waveIndex"/> starts at 0, and
    /// <paramref name="waveCount"/> is the number of waves in the stage.
    /// </summary>
    public void ShowWave(int waveIndex, int waveCount)
    {
        _levelWaveControl.StartSpawmWave(waveIndex);
        _panelWaveStep.ShowWave(waveIndex + 1, waveCount);
    }

    /// <summary>
    /// Shows the progress of a battle without a campaign stage, from 0 to 1. <paramref name="textKey"/> is the
    /// localisation key of the text on the bar, and <paramref name="values"/> replace the placeholders in it.
    /// </summary>
    public void ShowProgress(float progress, string textKey, params object[] values) =>
        _levelWaveControl.Show(progress, textKey, values);

    /// <summary>
    /// Immediately sets the health bar of the current wave. <paramref name="healthFraction"/> is the remaining health
    /// of all its enemies, from 0 to 1.
    /// </summary>
    public void SetWaveHealth(float healthFraction)
    {
        Tween.Stop(imgWaveBlood);
        imgWaveBlood.Value = healthFraction;
    }

    /// <summary>
    /// Fills the health bar for a new wave. This takes a second if <paramref name="isGradual"/> is true, and happens
    /// immediately if it is false.
    /// </summary>
    public void FillWaveHealth(bool isGradual)
    {
        var from = imgWaveBlood.Value;
        if (!isGradual)
        {
            SetWaveHealth(1);
            return;
        }
        Tween.Custom(imgWaveBlood, FillSeconds, u => imgWaveBlood.Value = from + (1 - from) * u).Eased(Ease.Linear);
    }

    /// <summary>The background of the bar. It is as wide as the window.</summary>
    sealed class Band : Widget
    {
        const float SideMargin = 60;

        public Band()
        {
            Anchor = new(0.5f, 0);
            Height = BandHeight;
            BlocksTouches = true;
        }

        protected override void Paint(Painter painter)
        {
            var above = (Screen.SizeInUnits.Y - Screen.DesignHeight) / 2 + SideMargin;
            var area = Rect.FromCentre(Area.Centre, new(Screen.SizeInUnits.X + 2 * SideMargin, 0)) with
            {
                Y = 0,
                Height = BandHeight + above,
            };
            // The picture is made for the lower edge of the screen, so flip it.
            painter.Transform =
                Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, BandHeight) * painter.Transform;
            painter.DrawFrame(Art.Get("ui/tab-bar"), area, Color.White);
        }
    }

    sealed class Watch(WaveHud hud) : Component
    {
        protected override void OnFrame()
        {
            hud.boss.UpdateBoss();
            hud.waves.Active = !hud.boss.Active;
            hud.TitleLabel.Width = hud.boss.Active ? LabelWidthWithBoss : LabelWidth;
        }
    }
}

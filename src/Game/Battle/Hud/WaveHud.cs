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
    public readonly Label PlaceLabel = new("", Style.Title with { Size = 37, Color = Palette.TitleGold })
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
        Add(PlaceLabel);
        Add(waves = new Widget { Children = [imgWaveBlood, _levelWaveControl] });
        Add(boss = new() { BossAppeared = _panelWaveStep.ShowBoss });
        Components = [new Watch(this)];
    }

    /// <summary>Sets the title of the bar, such as the name of the stage.</summary>
    public void ShowPlace((string Term, object[] Values) title) => (PlaceLabel.Text, PlaceLabel.Values) = title;

    /// <summary>Shows the waves of a stage and announces it.</summary>
    public void ShowLevel(LevelModel level)
    {
        // Only stages are announced. A scripted battle isn't one.
        if (BattleMode.Current is not FirstBattleMode)
            _panelWaveStep.ShowStage(level);
        _levelWaveControl.SetupWave(level, 0);
    }

    /// <summary>Shows and announces the start of a wave.</summary>
    /// <param name="wave">The index of the wave, from 0.</param>
    /// <param name="total">The number of waves in the stage.</param>
    public void ShowWave(int wave, int total)
    {
        _levelWaveControl.StartSpawmWave(wave);
        _panelWaveStep.ShowWave(wave + 1, total);
    }

    /// <summary>Shows the progress of a battle that has no stage.</summary>
    /// <param name="share">The progress from 0 to 1.</param>
    /// <param name="textKey">The localisation key of the text on the bar.</param>
    /// <param name="values">The values of the placeholders in the text.</param>
    public void ShowProgress(float share, string textKey, params object[] values) =>
        _levelWaveControl.Show(share, textKey, values);

    /// <summary>Sets the health bar of the current wave.</summary>
    /// <param name="share">The remaining health of all enemies, from 0 to 1.</param>
    public void SetBlood(float share)
    {
        Tween.Stop(imgWaveBlood);
        imgWaveBlood.Value = share;
    }

    /// <summary>Fills the health bar for a new wave.</summary>
    /// <param name="isGradual">Whether to fill the bar gradually.</param>
    public void FillBlood(bool isGradual)
    {
        var from = imgWaveBlood.Value;
        if (!isGradual)
        {
            SetBlood(1);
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
            hud.PlaceLabel.Width = hud.boss.Active ? LabelWidthWithBoss : LabelWidth;
        }
    }
}

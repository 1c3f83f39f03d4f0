namespace Tolvane.QV.Battle;

/// <summary>
/// The closed band above the field, from under which the enemies come: coins, the place, and how far the battle has come.
/// While a boss lives, the bar is his.
/// </summary>
public sealed class WaveHud : Widget
{
    public const float BandHeight = 148;
    const float Rise = 1;
    const float Wide = 460;
    const float BesideFace = 348;

    public readonly CoinGroup Coins = new() { Anchor = Vector2.Zero, Margin = new(34, 34, 0, 0) };
    public readonly Label PlaceLabel = new("", Style.Title with { Size = 37, Color = Palette.TitleGold })
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 4, 0, 0),
        Width = Wide,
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

    public void ShowPlace((string Term, object[] Values) place) => (PlaceLabel.Text, PlaceLabel.Values) = place;

    public void ShowLevel(LevelModel level)
    {
        // A scripted battle is no stage.
        if (BattleMode.Current is not FirstBattleMode)
            _panelWaveStep.ShowStage(level);
        _levelWaveControl.SetupWave(level, 0);
    }

    /// <param name="wave">Counted from 0.</param>
    public void ShowWave(int wave, int total)
    {
        _levelWaveControl.StartSpawmWave(wave);
        _panelWaveStep.ShowWave(wave + 1, total);
    }

    /// <summary>For battles without waves: how far they are, and what stands on the bar.</summary>
    public void ShowProgress(float share, string text, params object[] values) =>
        _levelWaveControl.Show(share, text, values);

    public void SetBlood(float share)
    {
        Tween.Stop(imgWaveBlood);
        imgWaveBlood.Value = share;
    }

    /// <summary>A new wave fills the bar up again.</summary>
    public void FillBlood(bool rising)
    {
        var from = imgWaveBlood.Value;
        if (!rising)
        {
            SetBlood(1);
            return;
        }
        Tween.Custom(imgWaveBlood, Rise, u => imgWaveBlood.Value = from + (1 - from) * u).Eased(Ease.Linear);
    }

    /// <summary>Across the whole window, whatever its shape.</summary>
    sealed class Band : Widget
    {
        const float Beside = 60;

        public Band()
        {
            Anchor = new(0.5f, 0);
            Height = BandHeight;
            BlocksTouches = true;
        }

        protected override void Paint(Painter painter)
        {
            var above = (Screen.SizeInUnits.Y - Screen.DesignHeight) / 2 + Beside;
            var area = Rect.FromCentre(Area.Centre, new(Screen.SizeInUnits.X + 2 * Beside, 0)) with
            {
                Y = 0,
                Height = BandHeight + above,
            };
            // A tab bar that hangs down.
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
            hud.PlaceLabel.Width = hud.boss.Active ? BesideFace : Wide;
        }
    }
}

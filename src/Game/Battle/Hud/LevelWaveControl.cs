namespace Tolvane.QV.Battle;

/// <summary>
/// The progress bar for the waves of a stage. Each wave fills its share of the bar while the player waits for the next
/// one. Icons mark the waves with a boss and the last wave.
/// </summary>
public sealed class LevelWaveControl : Widget
{
    const float MinFillSeconds = 5;
    const float MaxFillSeconds = 20;
    const float BarWidth = 440;
    const float IconSize = 28;
    const float SwellScale = 1.8f;
    const float BarHeight = 44;
    const string HordeIcon = "noto:skull";
    const string BossIcon = "bosses/20-butcher-king";

    readonly ProgressBar bar = new() { IsAnimated = false };
    readonly Notches notches = new();
    readonly Image lastWaveIcon = new(HordeIcon, 62)
    {
        Anchor = new(1, 0.5f),
        Margin = new(0, 0, -35, 4),
        BlocksTouches = false,
    };
    readonly Dictionary<int, Image> waveIcons = [];
    LevelModel? currentLevel;

    public LevelWaveControl()
    {
        Width = BarWidth;
        Height = BarHeight;
        Anchor = new(0.5f, 0);
        Margin = new(0, 50, 0, 0);
        bar.Label.TextStyle = bar.Label.TextStyle with { Size = 29 };
        Add(bar);
        bar.Add(notches).SiblingIndex = 0;
        Add(lastWaveIcon);
    }

    /// <summary>
    /// Shows the waves of a stage on the bar. <paramref name="completedWaves"/> is the number of waves that are already
    /// over.
    /// </summary>
    public void SetupWave(LevelModel levelModel, int completedWaves)
    {
        currentLevel = levelModel;
        ShowWaveMarks(levelModel);
        Show(
            (float)completedWaves / Math.Max(1, levelModel.listWaveLevel.Count),
            "battle_wave",
            [completedWaves + 1, levelModel.listWaveLevel.Count]
        );
    }

    /// <summary>
    /// Shows that the wave with the given index, from 0, has started. The bar then fills slowly until the next wave.
    /// </summary>
    public void StartSpawmWave(int waveIndex)
    {
        if (currentLevel is not { listWaveLevel: { Count: > 0 } waves } level)
            return;
        waveIndex = Math.Min(waveIndex, waves.Count - 1);
        var wait = level.GetWaveDelay(Math.Min(waveIndex + 1, waves.Count - 1));
        Show((float)waveIndex / waves.Count, "battle_wave", [waveIndex + 1, waves.Count]);
        if (waveIcons.GetValueOrDefault(waveIndex) is { } boss)
            EnlargeBriefly(boss);
        Tween
            .Custom(
                bar,
                Math.Clamp(wait, MinFillSeconds, MaxFillSeconds),
                u => bar.Value = (waveIndex + u) / waves.Count
            )
            .Eased(Ease.Linear);
    }

    void ShowWaveMarks(LevelModel level)
    {
        var lastWave = level.listWaveLevel.Count - 1;
        foreach (var icon in waveIcons.Values)
            if (icon != lastWaveIcon)
                icon.Destroy();
        waveIcons.Clear();
        notches.Count = lastWave + 1;
        lastWaveIcon.Icon = level.CheckWaveHasBoss(lastWave) ? BossIcon : HordeIcon;
        waveIcons[lastWave] = lastWaveIcon;
        for (var wave = 0; wave < lastWave; wave++)
            if (level.CheckWaveHasBoss(wave))
                waveIcons[wave] = Add(
                    new Image(BossIcon, IconSize)
                    {
                        Anchor = new(0, 1),
                        Margin = new(BarWidth * (wave + 0.5f) / (lastWave + 1) - IconSize / 2, 0, 0, -IconSize * 0.66f),
                        BlocksTouches = false,
                    }
                );
    }

    /// <summary>Briefly enlarges the icon of a wave on the progress bar.</summary>
    static void EnlargeBriefly(Image waveIcon)
    {
        waveIcon.UniformScale = SwellScale;
        waveIcon.ScaleTo(1, 0.4f).Eased(Ease.InCubic);
    }

    /// <summary>
    /// Sets the <paramref name="progress"/> of the bar, from 0 to 1, and its text. <paramref name="textKey"/> is a
    /// localisation key, and <paramref name="values"/> replace the placeholders in its text.
    /// </summary>
    internal void Show(float progress, string textKey, object[] values)
    {
        Tween.Stop(bar);
        bar.Value = progress;
        if (bar.Label.Text != textKey || !bar.Label.Values.SequenceEqual(values))
        {
            bar.Label.Text = textKey;
            bar.Label.Values = values;
        }
    }

    /// <summary>The marks between the waves, at the lower edge of the bar.</summary>
    sealed class Notches : Widget
    {
        const float MarkHeight = 12;
        const float BottomMargin = 8;

        public Notches() => IsTouchable = false;

        public int Count { get; set; }

        protected override void Paint(Painter painter)
        {
            for (var i = 1; i < Count; i++)
                painter.Fill(
                    new(Size.X * i / Count - 2, Size.Y - BottomMargin - MarkHeight, 4, MarkHeight),
                    Color.White.MultiplyAlpha(0.4f),
                    2
                );
        }
    }
}

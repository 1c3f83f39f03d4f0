namespace Tolvane.QV.Battle;

/// <summary>How many of the stage's waves have come: each fills its share of the bar while the next one is awaited.</summary>
public sealed class LevelWaveControl : Widget
{
    const float Shortest = 5, Longest = 20;

    readonly ProgressBar bar = new() { Glides = false };
    LevelModel? currentLevel;

    public LevelWaveControl()
    {
        (Width, Height, Anchor, Margin) = (440, 48, new(0.5f, 0), new(0, 54, 0, 0));
        bar.Text.Look = bar.Text.Look with { Size = 29 };
        Add(bar);
        Add(new Image("noto:skull", 62) { Anchor = new(1, 0.5f), Margin = new(0, 0, -35, 4), Solid = false });
    }

    public float Value => bar.Value;

    /// <param name="numbWave">Waves that are done already.</param>
    public void SetupWave(LevelModel levelModel, int numbWave)
    {
        currentLevel = levelModel;
        Show((float)numbWave / Math.Max(1, levelModel.listWaveLevel.Count), "battle_wave", [numbWave + 1, levelModel.listWaveLevel.Count]);
    }

    public void StartSpawmWave(int wave)
    {
        if (currentLevel is not { listWaveLevel: { Count: > 0 } waves } level) return;
        wave = Math.Min(wave, waves.Count - 1);
        var wait = level.DelayOf(Math.Min(wave + 1, waves.Count - 1));
        Show((float)wave / waves.Count, "battle_wave", [wave + 1, waves.Count]);
        Tween.Custom(bar, Math.Clamp(wait, Shortest, Longest), u => bar.Value = (wave + u) / waves.Count).Eased(Ease.Linear);
    }

    internal void Show(float share, string text, object[] values)
    {
        Tween.Stop(bar);
        bar.Value = share;
        if (bar.Text.Text != text || !bar.Text.Values.SequenceEqual(values)) (bar.Text.Text, bar.Text.Values) = (text, values);
    }
}

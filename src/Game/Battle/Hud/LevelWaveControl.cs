namespace Tolvane.QV.Battle;

/// <summary>A cell for each wave of the level; the running one fills until the next wave comes.</summary>
public sealed class LevelWaveControl : Widget
{
    readonly Row cells = new() { Gap = 4, Across = null, Padding = new(12, 10, 12, 16) };
    readonly Label lblWaveNumb = new("", Style.Tiny with { Size = 28 }) { Margin = new(0, 0, 0, 4) };
    readonly List<WaveCellUI> listWaveCell = [];
    WaveCellUI? curWaveUI;
    LevelModel? currentLevel;

    public LevelWaveControl()
    {
        (Width, Height) = (440, 48);
        Add(cells);
        Add(lblWaveNumb);
        Add(new Image("noto:skull", 62) { Anchor = new(1, 0.5f), Margin = new(0, 0, -35, 4) });
    }
    protected override void Paint(Painter painter) => painter.Frame(Art.Get("ui/bar-track"), Area, Color.White);

    public IReadOnlyList<WaveCellUI> Cells => listWaveCell;

    /// <param name="numbWave">Waves that are done already.</param>
    public void SetupWave(LevelModel levelModel, int numbWave)
    {
        currentLevel = levelModel;
        curWaveUI?.EndCounter();
        curWaveUI = null;
        var waves = levelModel.listWaveLevel.Count;
        while (listWaveCell.Count < waves) listWaveCell.Add(cells.Add(new WaveCellUI()));
        for (var i = 0; i < listWaveCell.Count; i++)
        {
            listWaveCell[i].Active = i < waves;
            if (i < numbWave) listWaveCell[i].EndCounter(); else listWaveCell[i].ResetCounter();
        }
    }

    public void StartSpawmWave(int wave)
    {
        curWaveUI?.EndCounter();
        if (currentLevel is not { listWaveLevel: { Count: > 0 } waves } level) return;
        wave = Math.Min(wave, waves.Count - 1);
        curWaveUI = listWaveCell[wave];
        curWaveUI.StartLevel(level.DelayOf(Math.Min(wave + 1, waves.Count - 1)));
        (lblWaveNumb.Text, lblWaveNumb.Values) = ("battle_wave", [wave + 1, waves.Count]);
    }
}

public sealed class WaveCellUI : Widget
{
    const float Shortest = 5, Longest = 20;

    public WaveCellUI() => Grow = 1;

    /// <summary>0 to 1.</summary>
    public float Fill { get; private set; }

    public void StartLevel(float levelTime)
    {
        Fill = 0;
        Tween.Custom(this, Math.Clamp(levelTime, Shortest, Longest), u => Fill = u).Eased(Ease.Linear);
    }
    public void EndCounter() => Stop(1);
    public void ResetCounter() => Stop(0);
    void Stop(float at)
    {
        Tween.Stop(this);
        Fill = at;
    }

    protected override void Paint(Painter painter)
    {
        if (Fill > 0) painter.Fill(Area with { Width = Math.Max(Size.X * Fill, 4) }, Style.Progress, 8);
    }
}

namespace Tolvane.QV.Battle;

/// <summary>
/// The level from top to bottom: a milestone where each wave ends, a fill that grows with time, and a pointer that
/// announces bosses.
/// </summary>
public sealed class WaveProgressBar : Widget
{
    const float _castleProgressHeight = 70, barWidth = 26, step = 0.1f;
    const int lastWave = 9;

    readonly ProgressBarFill _progressFill = new();
    readonly List<Fill> _mileStoneTrans = [];
    readonly Clock clock = new();
    sealed class Clock : Component;
    Routine? upgradeProgress;
    float _currentTime, _totalTimeOfWave = 5;

    public WaveProgressBar()
    {
        (Width, Height) = (barWidth, 510);
        Components = [clock];
        Add(new Fill(Palette.Night, barWidth / 2));
        Add(_progressFill);
    }

    public void SetUp()
    {
        if (EnemyWaveManager.Instance?.currentLevel is not { } level) { Active = false; return; }
        _progressFill.SetFillAmount(0, LevelType.Normal, true);
        SetMileStones(level);
        _totalTimeOfWave = level.GetAllTimeTakeToSpawn();
        clock.Stop(upgradeProgress);
        upgradeProgress = clock.Run(UpgradeProgress());
    }

    /// <summary>Their distances follow the numbers of enemies.</summary>
    void SetMileStones(LevelModel level)
    {
        foreach (var old in _mileStoneTrans) old.Destroy();
        _mileStoneTrans.Clear();
        var (perEnemy, below) = ((Height!.Value - _castleProgressHeight) / Math.Max(1, level.GetLeveEnemyAmount()), 0f);
        for (var wave = 0; wave < level.listWaveLevel.Count; wave++)
        {
            below += perEnemy * level.GetWaveEnemyAmount(wave);
            _mileStoneTrans.Add(Add(new Fill(Palette.Cream, 3) { Anchor = Vector2.Zero, Margin = new(0, below, 0, 0), Width = barWidth, Height = 6 }));
        }
    }

    IEnumerator<Wait> UpgradeProgress()
    {
        for (; _currentTime < _totalTimeOfWave; _currentTime += step)
        {
            _progressFill.SetFillAmount(_currentTime / _totalTimeOfWave, LevelType.Normal, false);
            yield return Wait.Seconds(step);
        }
    }

    public void UpdateProgress(int enemyAmount, bool isNewWave, int waveIndex)
    {
        if (isNewWave && EnemyWaveManager.Instance?.currentLevel?.CheckWaveHasBoss(waveIndex) == true)
            _progressFill.ShowIcon(waveIndex == lastWave ? LevelType.bigBoss : LevelType.MiniBoss);
    }
}

/// <summary>The filled part, with the pointer at its end.</summary>
public sealed class ProgressBarFill : Widget
{
    readonly WaveProgressPointer _pointer = new();

    public ProgressBarFill() => Add(_pointer);

    /// <summary>0 to 1.</summary>
    public float Amount { get; private set; }

    public void SetFillAmount(int amount, int total, LevelType levelType, bool forceUpdate) => SetFillAmount((float)Math.Max(amount, 0) / total, levelType, forceUpdate);
    public void SetFillAmount(float amount, LevelType levelType, bool forceUpdate)
    {
        Amount = Math.Clamp(amount, 0, 1);
        UpdatePointer(levelType, forceUpdate);
    }
    public void UpdatePointer(LevelType levelType, bool forceUpdate) => _pointer.SetPosition(Amount * Size.Y, levelType, forceUpdate);

    public void ShowIcon(LevelType levelType)
    {
        if (levelType == LevelType.Normal) _pointer.ShowNormalIcon();
        else if (levelType == LevelType.MiniBoss) _pointer.ShowMiniBossIcon();
        else if (levelType == LevelType.bigBoss) _pointer.ShowBigBossIcon();
    }

    protected override void Paint(Painter painter) => painter.Fill(Area with { Height = Size.Y * Amount }, Style.Progress, Size.X / 2);
}

/// <summary>Tells by its icon whether a boss has come.</summary>
public sealed class WaveProgressPointer : Widget
{
    readonly Image[] _imgIcons = [Icon("noto:zombie"), Icon("noto:skull"), Icon("noto:ogre")];
    LevelType _currentlevelType;

    public WaveProgressPointer()
    {
        (Anchor, Width, Height) = (new(0.5f, 0), 56, 56);
        foreach (var icon in _imgIcons) Add(icon);
        ShowNormalIcon();
    }
    static Image Icon(string picture) => new(picture, 56) { Solid = false };

    public void SetPosition(float yPos, LevelType levelType, bool forceUpdate)
    {
        Position = new(0, yPos);
        if (levelType == _currentlevelType && !forceUpdate) return;
        if (levelType == LevelType.bigBoss) ShowBigBossIcon();
        else if (levelType == LevelType.MiniBoss) ShowMiniBossIcon();
        else if (levelType == LevelType.Normal) ShowNormalIcon();
    }

    public void ShowNormalIcon()
    {
        _currentlevelType = LevelType.Normal;
        Show(0);
    }
    public void ShowMiniBossIcon() => Pop(1);
    public void ShowBigBossIcon() => Pop(2);

    void Show(int which) { for (var i = 0; i < _imgIcons.Length; i++) _imgIcons[i].Active = i == which; }
    void Pop(int which)
    {
        Show(which);
        _imgIcons[which].ScaleTo(5, 0.5f).Then(() => _imgIcons[which].ScaleTo(1, 0.4f).Eased(Ease.InQuad));
    }
}

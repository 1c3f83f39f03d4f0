namespace Tolvane.QV.Battle;

/// <summary>A boss's face, name and life.</summary>
sealed class BossBar : Widget
{
    const float Face = 92;

    readonly ProgressBar life = new(1) { Width = 440, Color = Palette.Red, Anchor = new(0.5f, 0), Margin = new(0, 54, 0, 0) };
    readonly Widget face = new() { Width = Face, Height = Face, Anchor = Vector2.Zero, Margin = new(270, 30, 0, 0) };
    Enemy? shown;
    bool isGreeted;

    /// <summary>Hears of each boss as he begins to be seen.</summary>
    public required Action<Enemy> Comes { get; init; }

    public BossBar()
    {
        Active = false;
        life.Text.Look = life.Text.Look with { Size = 29 };
        Add(life);
        Add(face);
    }

    /// <summary>Looks who is on the road; several have their turn one after another.</summary>
    public void Follow()
    {
        if (shown is not { IsStanding: true })
        {
            var next = WaveManager.Current?.Boss;
            if (next != shown) Show(next);
        }
        if (shown is null) return;
        life.Value = shown.LifeLeft;
        if (isGreeted || !IsSeen(shown)) return;
        isGreeted = true;
        Comes(shown);
    }

    static bool IsSeen(Enemy? boss) => boss?.Node.Position.Y <= Field.BandEdge;

    void Show(Enemy? boss)
    {
        (shown, Active) = (boss, boss is not null);
        // Who stands on the field already needs nobody to call him.
        isGreeted = IsSeen(boss);
        boss?.Node.Find<EnemyBody>()?.IsInBand = true;
        // He has a tune of his own.
        if (GamePlayController.instance is { IsDecided: false }) SoundManager.GetInstance().PlayBackgroundMusicInGame();
        face.DestroyChildrenNow();
        if (boss is null || EnemyTemplates.LookOf(boss.enemyID) is not { } look) return;
        life.Text.Text = $"enemy_{boss.enemyID}_name";
        face.Add(FaceOf(look, Face));
    }

    /// <summary>Giants are too large for their whole bust.</summary>
    public static ItemCell FaceOf(string look, float side) => look.StartsWith("bosses/", StringComparison.Ordinal)
        ? new ItemCell(null, side) { Rarity = Rarity.Epic, Content = new FigureView(look, side * 0.0051f) { Position = new(0, side * 0.61f) } }
        : new FigureTile(look, side: side) { Rarity = Rarity.Epic };
}

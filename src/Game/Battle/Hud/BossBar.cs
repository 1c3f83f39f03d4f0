namespace Tolvane.QV.Battle;

/// <summary>The face, name and health bar of the current boss. Hidden if there is no boss.</summary>
sealed class BossBar : Widget
{
    const float FaceSize = 92;

    readonly ProgressBar healthBar = new(1)
    {
        Width = 440,
        Color = Palette.Red,
        Anchor = new(0.5f, 0),
        Margin = new(0, 54, 0, 0),
    };
    readonly Widget face = new()
    {
        Width = FaceSize,
        Height = FaceSize,
        Anchor = Vector2.Zero,
        Margin = new(270, 30, 0, 0),
    };
    Enemy? shown;
    bool isAnnounced;

    /// <summary>Called with the current boss when it enters the visible part of the field.</summary>
    public required Action<Enemy> BossAppeared { get; init; }

    public BossBar()
    {
        Active = false;
        healthBar.Label.TextStyle = healthBar.Label.TextStyle with { Size = 29 };
        Add(healthBar);
        Add(face);
    }

    /// <summary>
    /// Called every frame. Updates the health bar of the current boss. After its death, the bar shows the next boss on
    /// the field, or is hidden if there is none.
    /// </summary>
    public void UpdateBoss()
    {
        if (shown is not { IsAliveAndNotHidden: true })
        {
            var next = WaveManager.Current?.Boss;
            if (next != shown)
                Show(next);
        }
        if (shown is null)
            return;
        healthBar.Value = shown.HealthFraction;
        if (isAnnounced || !HasEntered(shown))
            return;
        isAnnounced = true;
        BossAppeared(shown);
        SoundManager.PlaySoundAtPoint("boss-roar", shown.Node);
    }

    static bool HasEntered(Enemy? boss) => boss?.Node.Position.Y <= Field.FeetVisibleBelow;

    void Show(Enemy? boss)
    {
        shown = boss;
        Active = boss is not null;
        // Don't announce a boss that is already in view.
        isAnnounced = HasEntered(boss);
        boss?.Node.Find<EnemyBody>()?.ShowsHealthInHud = true;
        // The music depends on whether there is a boss.
        if (GamePlayController.instance is { IsDecided: false })
            SoundManager.GetInstance().PlayBackgroundMusicInGame();
        face.DestroyChildrenNow();
        if (boss is null || EnemyTemplates.FindFigureName(boss.enemyID) is not { } figureName)
            return;
        healthBar.Label.Text = $"enemy_{boss.enemyID}_name";
        face.Add(CreateFaceTile(figureName, FaceSize));
    }

    /// <summary>
    /// Returns a square tile with the face of an enemy. <paramref name="figureName"/> is the name of the enemy's
    /// figure, such as "bosses/20-butcher-king".
    /// </summary>
    public static ItemCell CreateFaceTile(string figureName, float tileSize)
    {
        // Bosses differ in shape, so show the same fraction of each one's height.
        const float Window = 0.7f;
        const float Shown = 0.56f;
        const float Above = 0.06f;
        if (!figureName.StartsWith("bosses/", StringComparison.Ordinal))
            return new FigureTile(figureName, side: tileSize) { Rarity = Rarity.Epic };
        var figureHeight = tileSize * Window / Shown;
        return new(null, tileSize)
        {
            Rarity = Rarity.Epic,
            Content = new FigureView(figureName)
            {
                FigureHeight = figureHeight,
                Position = new(0, figureHeight - tileSize * (Window - Above)),
            },
        };
    }
}

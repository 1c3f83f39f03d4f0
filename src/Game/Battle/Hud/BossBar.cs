namespace Tolvane.QV.Battle;

/// <summary>The face, name and health of the current boss. Hidden if there is no boss.</summary>
sealed class BossBar : Widget
{
    const float FaceSize = 92;

    /// <summary>The space for the face at the left end of the bar, and for the number at the right end.</summary>
    const float NameLeft = 50,
        NumberWidth = 124;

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

    /// <summary>The number of hit points that the boss has left.</summary>
    readonly Label lblHP = new("", Style.Tiny with { Size = 29 })
    {
        IsLiteral = true,
        Align = 1,
        Margin = new(0, 2, 24, 4),
    };
    Enemy? shown;
    double nextHealthTextUpdate;
    bool isAnnounced;

    /// <summary>Called with the current boss when it enters the visible part of the field.</summary>
    public required Action<Enemy> BossAppeared { get; init; }

    public BossBar()
    {
        Active = false;
        healthBar.Label.TextStyle = lblHP.TextStyle;
        healthBar.Label.Align = 0;
        healthBar.Label.Margin = new(NameLeft, 2, NumberWidth, 4);
        healthBar.Add(lblHP);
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
        // Rapid guns hit a boss many times per second, but each new text repeats the layout of the HUD.
        if (Time.RealSeconds >= nextHealthTextUpdate)
        {
            nextHealthTextUpdate = Time.RealSeconds + 0.2;
            lblHP.Text = MPHelper.FormatNumber(Math.Ceiling(Math.Max(0, shown.blood)));
        }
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
        nextHealthTextUpdate = 0;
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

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

    /// <summary>Called when the current boss comes into view on the field.</summary>
    public required Action<Enemy> BossAppeared { get; init; }

    public BossBar()
    {
        Active = false;
        healthBar.Text.TextStyle = healthBar.Text.TextStyle with { Size = 29 };
        Add(healthBar);
        Add(face);
    }

    /// <summary>Updates the health bar. If the boss has fallen, the next boss on the field replaces it.</summary>
    public void UpdateBoss()
    {
        if (shown is not { IsStanding: true })
        {
            var next = WaveManager.Current?.Boss;
            if (next != shown)
                Show(next);
        }
        if (shown is null)
            return;
        healthBar.Value = shown.HealthShare;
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
        healthBar.Text.Text = $"enemy_{boss.enemyID}_name";
        face.Add(CreateFace(figureName, FaceSize));
    }

    /// <summary>
    /// Returns a tile with the face of an enemy. Bosses differ in shape, so the tile shows the same share of each one's
    /// height.
    /// </summary>
    /// <param name="figureName">The name of the enemy's figure, such as "bosses/20-butcher-king".</param>
    /// <param name="side">The width and height of the tile.</param>
    public static ItemCell CreateFace(string figureName, float side)
    {
        const float Window = 0.7f;
        const float Shown = 0.56f;
        const float Above = 0.06f;
        if (!figureName.StartsWith("bosses/", StringComparison.Ordinal))
            return new FigureTile(figureName, side: side) { Rarity = Rarity.Epic };
        var figureHeight = side * Window / Shown;
        return new(null, side)
        {
            Rarity = Rarity.Epic,
            Content = new FigureView(figureName)
            {
                FitHeight = figureHeight,
                Position = new(0, figureHeight - side * (Window - Above)),
            },
        };
    }
}

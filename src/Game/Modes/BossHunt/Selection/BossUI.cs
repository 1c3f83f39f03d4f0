namespace Tolvane.QV.Modes;

/// <summary>
/// The view of the selected boss, with its name, its level and the conversation with the player's hero.
/// </summary>
sealed class BossUI : Widget
{
    const double SecondsBeforeAttack = 5;
    const float BossHeight = 510;
    const float FloorY = 870;

    readonly Widget figureArea = new()
    {
        Anchor = new(0.5f, 0),
        Width = 760,
        Height = FloorY,
        IsTouchable = false,
    };
    readonly Label lblName = new("", new(66, Color.White, true))
    {
        ShrinksToFit = true,
        Anchor = new(0.5f, 0),
        Margin = new(0, 872, 0, 0),
        Width = 760,
    };
    readonly Stars starsObj = new(1, BossHunterManager.MaxLevel, 46);
    readonly Label level = new("boss_level", Style.Value);
    readonly Button btnPrevStar = CreateStepButton("−");
    readonly Button btnNextStar = CreateStepButton("+");
    readonly BossChatControl _bossChatControl = new();
    readonly AttackRunner attackRunner = new();
    BossHunterModel curBoss = null!;

    /// <summary>The component that waits for the boss's attack animation.</summary>
    sealed class AttackRunner : Component;

    public BossUI()
    {
        btnPrevStar.Clicked = PreviewStarBoss;
        btnNextStar.Clicked = NextStarBoss;
        Components = [attackRunner];
        Add(figureArea);
        Add(lblName);
        Add(
            new Row
            {
                Gap = 26,
                Anchor = new(0.5f, 0),
                Margin = new(0, 952, 0, 0),
                Children = [btnPrevStar, new Column { Children = [level, starsObj] }, btnNextStar],
            }
        );
        Add(_bossChatControl);
    }

    static Button CreateStepButton(string text) =>
        new(text)
        {
            Width = 92,
            Height = 92,
            TextSize = 60,
        };

    /// <summary>Called when the player has selected another level of the boss.</summary>
    public Action? LevelChanged { get; set; }

    /// <summary>Shows another boss.</summary>
    public void SetBossHunterData(BossHunterModel boss)
    {
        curBoss = boss;
        attackRunner.StopAllRoutines();
        figureArea.DestroyChildrenNow();
        var view = figureArea.Add(
            new FigureView(EnemyTemplates.FindFigureName(boss.bossID)!)
            {
                FigureHeight = BossHeight,
                Anchor = new(0.5f, 1),
            }
        );
        view.Alpha = 0;
        view.FadeTo(1, Style.FillSeconds);
        figureArea.Alpha = 1;
        attackRunner.Run(Show(view.Figure));
        lblName.Text = boss.bossName;
        ReloadData();
    }

    /// <summary>Fades out the picture of the boss and closes the speech bubbles.</summary>
    public void FadeOut()
    {
        figureArea.FadeTo(0, Style.FillSeconds);
        _bossChatControl.Hide();
    }

    static IEnumerator<Wait> Show(Figure figure)
    {
        yield return Wait.Seconds(SecondsBeforeAttack);
        figure.Replay("attack", false);
        figure.Queue("idle", true);
        SoundManager.PlaySound("boss-roar");
    }

    void ReloadData()
    {
        starsObj.Filled = curBoss.curLevel;
        level.Values = [curBoss.curLevel];
        btnPrevStar.IsInteractable = curBoss.curLevel > 1;
        btnNextStar.IsInteractable = curBoss.curLevel < BossHunterManager.MaxLevel;
        _bossChatControl.ShowChatWithBoss(curBoss);
    }

    /// <summary>Selects the next level.</summary>
    public void NextStarBoss() => SelectLevel(curBoss.curLevel + 1);

    /// <summary>Selects the previous level.</summary>
    public void PreviewStarBoss() => SelectLevel(curBoss.curLevel - 1);

    void SelectLevel(int level)
    {
        curBoss.curLevel = Math.Clamp(level, 1, BossHunterManager.MaxLevel);
        ReloadData();
        LevelChanged?.Invoke();
    }
}

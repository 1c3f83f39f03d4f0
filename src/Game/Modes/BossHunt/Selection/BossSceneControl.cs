namespace Tolvane.QV.Modes;

/// <summary>The scene in which the player selects a boss and its level.</summary>
public sealed class BossSceneControl : BaseGameController
{
    /// <summary>The name of the scene.</summary>
    public const string Scene = "BossScene";
    const double FadeOutSeconds = 0.5;
    const double FadeInSeconds = 0.5;

    static readonly Stored<int> lastBossIndex = Stored.ForPlayer("LastBossPlay");

    /// <summary>The current scene, or null if another one is open.</summary>
    public static BossSceneControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly BossUI curBossUI = new();
    readonly BossInfoUI bossInfoUI = new();
    readonly HunterWall wall = new();
    readonly CurrencyChip lblDaiLyPlay = new(Icons.Attempt)
    {
        Anchor = new(1, 0),
        Margin = new(0, 44, 40, 0),
        Width = 256,
    };
    readonly ItemCell[] listBossIcon;
    readonly ArrowButton btnPrev = new(right: false, 116) { Anchor = Vector2.Zero, Margin = new(40, 540, 0, 0) };
    readonly ArrowButton btnNext = new(size: 116) { Anchor = new(1, 0), Margin = new(0, 540, 40, 0) };

    /// <summary>Whether the scene is switching to another boss.</summary>
    bool isShowBoss;

    BossSceneControl()
    {
        listBossIcon = [.. Hunter.Bosses.Select(CreateIcon)];
        curBoss = Math.Clamp(lastBossIndex.Value, 0, listBossIcon.Length - 1);
        btnPrev.Clicked = PrevAction;
        btnNext.Clicked = NextAction;
        curBossUI.LevelChanged = ReloadLevel;
        bossInfoUI.btnPlay.Clicked = PlayHunterBossAction;
        bossInfoUI.btnTeam.Clicked = ChangeTeam;
    }

    static bool IsLeaving => MainController.GetInstance().IsChangingScene;
    static BossHunterManager Hunter => BossHunterManager.GetInstance();

    /// <summary>The index of the selected boss.</summary>
    public int curBoss { get; private set; }

    /// <summary>The boss that the player has selected for the hunt.</summary>
    public BossHunterModel SelectedBoss => Hunter.Bosses[curBoss];

    /// <summary>Creates the scene in which the player selects a boss to hunt.</summary>
    public static Node CreateScene()
    {
        var control = new BossSceneControl();
        return new(Scene)
        {
            Components = [control],
            Children = [new Canvas("Interface") { Children = [control.CreateScreen()] }],
        };
    }

    Widget CreateScreen() =>
        new()
        {
            Children =
            [
                new Scenery("scene/field-boss"),
                new Widget
                {
                    Width = Platform.Screen.DesignWidth,
                    Height = Platform.Screen.DesignHeight,
                    Children =
                    [
                        new ArrowButton(right: false, 116)
                        {
                            Clicked = BackAtion,
                            Anchor = Vector2.Zero,
                            Margin = new(28, 28, 0, 0),
                        },
                        new Ribbon("boss_hunter_title", 470) { Anchor = new(0.5f, 0), Margin = new(0, 22, 0, 0) },
                        lblDaiLyPlay,
                        new Row
                        {
                            Gap = 24,
                            Anchor = new(0.5f, 0),
                            Margin = new(0, 186, 0, 0),
                            Children = [.. listBossIcon],
                        },
                        wall,
                        curBossUI,
                        btnPrev,
                        btnNext,
                        bossInfoUI,
                    ],
                },
            ],
        };

    ItemCell CreateIcon(BossHunterModel boss, int index)
    {
        var icon = BossBar.CreateFaceTile(EnemyTemplates.FindFigureName(boss.bossID)!, 128);
        icon.Rarity = Rarity.Common;
        icon.IsLocked = !BossHunterManager.IsUnlocked(boss);
        icon.Clicked = () => OnChangeBoss(index);
        return icon;
    }

    protected override void OnCreate()
    {
        instance = this;
        // Keep the selected level unless a victory has just unlocked the next one. If the highest level were selected
        // each time, players for whom it is too hard would start it by accident and waste one of today's fights.
        var highestLevel = Hunter.GetHighestUnlockedLevel(SelectedBoss);
        if (SelectedBoss.curLevel > highestLevel || Game.Battle is BossHunterMode { HasUnlockedLevel: true })
            SelectedBoss.curLevel = highestLevel;
        Game.Battle = null;
    }

    protected override void OnStart()
    {
        base.OnStart();
        SoundManager.GetInstance().PlayBackgroundMusicInGame();
        RunEverySecond(UpdateHuntsLeft);
        ShowData();
    }

    void UpdateHuntsLeft()
    {
        // The player returns to this scene after each hunt, so a new day can begin here.
        if (NewDay.TryStart())
            Engine.Find<PopupBossHunterMaxDailyUI>()?.Close();
        lblDaiLyPlay.AmountLabel.Text = BossHunterManager.HasUnlimitedHunts
            ? "∞"
            : Texts.Localize("boss_hunter_fights", BossHunterManager.HuntsLeft, BossHunterManager.HuntsPerDay);
    }

    void ShowData()
    {
        for (var i = 0; i < listBossIcon.Length; i++)
            listBossIcon[i].IsSelected = i == curBoss;
        btnPrev.IsInteractable = curBoss > 0;
        btnNext.IsInteractable = curBoss < listBossIcon.Length - 1;
        curBossUI.SetBossHunterData(SelectedBoss);
        bossInfoUI.SetBossHunterData(SelectedBoss);
    }

    /// <summary>Selects the next boss.</summary>
    public void NextAction() => OnChangeBoss(curBoss + 1);

    /// <summary>Selects the previous boss.</summary>
    public void PrevAction() => OnChangeBoss(curBoss - 1);

    /// <summary>Selects a boss by its index. Ignored while the scene is still switching to another boss.</summary>
    public void OnChangeBoss(int bossSelect)
    {
        if (isShowBoss || IsLeaving || bossSelect == curBoss || bossSelect < 0 || bossSelect >= listBossIcon.Length)
            return;
        curBoss = bossSelect;
        Run(Showboss());
    }

    IEnumerator<Wait> Showboss()
    {
        isShowBoss = true;
        curBossUI.FadeOut();
        yield return Wait.Seconds(FadeOutSeconds);
        ShowData();
        SoundManager.PlaySound(SoundManager.Equip_sfx);
        yield return Wait.Seconds(FadeInSeconds);
        isShowBoss = false;
    }

    void ReloadLevel() => bossInfoUI.SetBossHunterData(SelectedBoss);

    void ChangeTeam()
    {
        var squad = PopupManager.Open<SquadPopup>();
        squad.Show(new BossHunterMode(SelectedBoss));
        squad.Closed += wall.Show;
    }

    /// <summary>Starts the battle. If no fights are left today, offers more of them.</summary>
    public void PlayHunterBossAction()
    {
        if (isShowBoss || IsLeaving || !Squad.CheckHeroCount(new BossHunterMode(SelectedBoss)))
            return;
        if (BossHunterManager.HasUnlimitedHunts || BossHunterManager.HuntsLeft > 0)
            PlayBossHunter();
        else
            PopupManager.Open<PopupBossHunterMaxDailyUI>();
    }

    /// <summary>Starts the battle, regardless of the daily limit.</summary>
    public void PlayBossHunter()
    {
        lastBossIndex.Value = curBoss;
        BattleMode.Start(new BossHunterMode(SelectedBoss));
    }

    protected override void OnBack() => BackAtion();

    /// <summary>Returns to the home screen.</summary>
    public void BackAtion() => GotoScene(GameDataManager.HomeScene);
}

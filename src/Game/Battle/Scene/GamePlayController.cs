namespace Tolvane.QV.Battle;

/// <summary>
/// The controller of a battle scene. It manages the state of the battle, its speed, the pause menu and the exit.
/// </summary>
public sealed partial class GamePlayController(BattleMode mode, BattleHud hud) : BaseGameController
{
    /// <summary>The controller of the current battle, or null if there is no battle.</summary>
    public static GamePlayController? instance
    {
        get => field.IfAlive();
        private set;
    }

    public GameStatus gameStatus = GameStatus.Idle;

    /// <summary>The colours in which enemies flash when they are hit.</summary>
    public readonly GameColorSetting _colorSettings = new();

    /// <summary>
    /// Whether the player has switched to another window while the battle couldn't be paused, for example while it was
    /// loading. It is then paused as soon as possible.
    /// </summary>
    bool isPauseDue;

    /// <summary>The duration of the battle so far in seconds of game time, without pauses.</summary>
    public float timePlay;

    /// <summary>The node with everything on the battlefield. It is hidden when the player leaves the battle.</summary>
    public Node? sceneObj;

    /// <summary>
    /// The parent node of the enemies, barriers and other objects on the field, set by the battle scene. Objects that
    /// are lower on the field are displayed in front of the others.
    /// </summary>
    public Node? FieldObjectsParent { get; init; }

    /// <summary>The bar with the player's battle items.</summary>
    public ItemBar listItemObj => hud.listItemObj;

    /// <summary>
    /// Whether the battle is in progress. This includes pauses, and the time in which a defeated squad waits for its
    /// next attempt.
    /// </summary>
    public override bool IsBattleInProgress =>
        gameStatus is GameStatus.Play or GameStatus.Pause || (gameStatus == GameStatus.GameOver && !IsDecided);

    protected override void OnCreate()
    {
        instance = this;
        BattleMode.Current = mode;
        var previousVisibility = Effects.ExplosionVisibility;
        Effects.ExplosionVisibility = static position => position.Y < Field.FaintExplosionsBelow ? 0.5f : 1;
        AddCleanup(() => Effects.ExplosionVisibility = previousVisibility);
        TimeAway.WokeUp += PauseAfterSleep;
        AddCleanup(() => TimeAway.WokeUp -= PauseAfterSleep);
    }

    protected override void OnStart()
    {
        base.OnStart();
        EnemyBulf.GetInstance().ResetBulf();
        gameStatus = GameStatus.Play;
        ShowControls();
        RestoreSpeed();
        SoundManager.GetInstance().PlayBackgroundMusicInGame();
        isPauseDue = Engine.IsInBackground;
    }

    void ShowControls()
    {
        hud.Speed.Active = mode.CanSpeedUp || X2SpeedDBAccess.IsAvailable;
        hud.listItemObj.Active = Player.Tutorial > 2 || Features.IsUnlocked(Feature.BattleItems);
        hud.Waves.ShowTitle(mode.Location);
        mode.ArrangeHud(hud);
    }

    protected override void OnFrame()
    {
        UpdateSlowMotion();
        if (isPauseDue)
            OpenPauseMenu();
        if (gameStatus == GameStatus.Play)
            timePlay += Time.DeltaSeconds;
    }

    protected override Node EnterKeyArea => hud;

    // The player may want to pause at the moment in which the battle ends. That must not skip the result.
    protected override bool OpensPopupsUnexpectedly => IsDecided;

    protected override void OnBack()
    {
        if (gameStatus == GameStatus.Win || (gameStatus == GameStatus.GameOver && IsDecided))
            HomeScene();
        else if (gameStatus != GameStatus.Play || (!hud.TryCloseTopPanel() && !PlacementPreview.TryCancel()))
            OpenPauseMenu();
    }

    /// <summary>
    /// Whether the game is stopped until the player answers a popup. Tutorial hints don't count, because the player
    /// follows them by acting in the battle.
    /// </summary>
    public static bool IsWaitingForPopup =>
        Time.Scale == 0 && (FieldHint.instance is null || PopupManager.Top is not null);

    /// <summary>Pauses the battle and opens the pause menu. Does nothing if the battle isn't running.</summary>
    public void OpenPauseMenu()
    {
        if (gameStatus != GameStatus.Play || _isSlowMotion || IsWaitingForPopup)
            return;
        gameStatus = GameStatus.Pause;
        isPauseDue = false;
        PopupManager.Open<PopupPauseUI>().Closed += ContinueGame;
        SoundManager.GetInstance().PauseSound();
        PlayerManager.GetInstance().SaveGameStats();
    }

    void ContinueGame()
    {
        gameStatus = GameStatus.Play;
        SoundManager.GetInstance().ResumeSound();
    }

    protected override void OnPause(bool paused)
    {
        isPauseDue = paused;
        if (paused)
            OpenPauseMenu();
    }

    /// <summary>
    /// Opens the pause menu when the computer has woken up from sleep mode, because the player may still have to sign in.
    /// An endless battle continues, because its squad also fights without the player.
    /// </summary>
    void PauseAfterSleep(double _seconds)
    {
        if (mode.Type != GamePlayType.EndLess)
            OpenPauseMenu();
    }

    protected override void OnQuit() => PayOutOnExit();

    /// <summary>
    /// Changes the background of the battlefield during the battle. The name "01-3" stands for the picture
    /// "scene/field-01-3".
    /// </summary>
    public void ChangeBackground(string backgroundName) => Backdrop.ChangeBackground(sceneObj!, backgroundName);

    /// <summary>Opens the upgrade popup on the tab for the castle or on the tab for the heroes.</summary>
    public void ShowPopupUpgrade(bool castleTab)
    {
        var popup = PopupManager.Open<UpgradePopupControl>();
        if (castleTab)
            popup.ShowTabCastle();
        else
            popup.ShowTabHeroes();
    }

    /// <summary>Leaves the battle and opens the scene that follows it.</summary>
    public void HomeScene()
    {
        PayOutOnExit();
        DestroyAllPool(true);
        GotoScene(mode.ExitSceneName);
    }

    /// <summary>Restarts the battle. Does nothing if the player can't pay for the retry.</summary>
    public void ReplayGame()
    {
        if (_isSlowMotion || !BattleMode.Start(mode, skipPayment: mode.HasFreeRestarts))
            return;
        PayOutOnExit();
        DestroyAllPool(true);
        SoundManager.GetInstance().ResumeSound();
    }

    /// <summary>
    /// Gives the player the basic items of all supply crates on the field. If the battle is undecided, also pays the
    /// coins earned so far and notifies the battle mode. Called when the player leaves or restarts the battle.
    /// </summary>
    void PayOutOnExit()
    {
        AirdropUI.EmptyAll();
        if (IsDecided || gameStatus is not (GameStatus.Play or GameStatus.Pause))
            return;
        PayOutDefeat();
        mode.OnLeave();
    }

    /// <summary>Ends the battle and removes all enemies, shots, coins, items and effects from the field.</summary>
    /// <param name="hideAllScene">Whether to hide everything else, too, except for the road and the wall.</param>
    public void DestroyAllPool(bool hideAllScene)
    {
        gameStatus = GameStatus.GameOver;
        if (hideAllScene && sceneObj is { Active: true })
        {
            sceneObj.Active = false;
            // Until the gate has closed, show the road and the wall without fighters.
            sceneObj.Parent!.Add(Backdrop.CreateBackground(sceneObj.ChildNodes[0].Name));
            sceneObj.Parent.Add(Backdrop.CreateCastleWall());
        }
        foreach (var name in (string[])["Enemies", "Coins", "Bullet", "VFXPool", "IngameItems"])
            Pools.Get(name).ReturnAll();
    }

    /// <summary>Ends the tutorial battle as won.</summary>
    public void SkipTutotorialScene() => DoSlowMotion(ShowPopupWin);
}

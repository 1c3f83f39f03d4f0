namespace Tolvane.QV.Battle;

/// <summary>Controls a battle scene: its state, its pace, and the way out.</summary>
public sealed partial class GamePlayController(BattleMode mode, BattleHud hud) : BaseGameController
{
    public static GamePlayController? instance
    {
        get => field.IfAlive();
        private set;
    }

    public GameStatus gameStatus = GameStatus.Idle;
    public readonly GameColorSetting _colorSettings = new();

    /// <summary>Game seconds spent in play.</summary>
    public float timePlay;

    /// <summary>Everything of the scene that can go as soon as the battle is left.</summary>
    public Node? sceneObj;

    /// <summary>Whatever stands here is drawn over those behind it.</summary>
    public Node? Ground { get; init; }

    /// <summary>The items that the player has with him.</summary>
    public ItemBar listItemObj => hud.listItemObj;

    /// <summary>Also while a squad that has fallen takes breath for its next try.</summary>
    public override bool IsFight =>
        gameStatus is GameStatus.Play or GameStatus.Pause || gameStatus == GameStatus.GameOver && !IsDecided;

    protected override void OnCreate()
    {
        instance = this;
        BattleMode.Current = mode;
        var usual = Effects.ExplosionVisibility;
        Effects.ExplosionVisibility = static at => at.Y < Field.NearWall ? 0.5f : 1;
        AddCleanup(() => Effects.ExplosionVisibility = usual);
    }

    protected override void OnStart()
    {
        base.OnStart();
        EnemyBulf.GetInstance().ResetBulf();
        gameStatus = GameStatus.Play;
        ShowControls();
        RestoreSpeed();
        SoundManager.GetInstance().PlayBackgroundMusicInGame();
    }

    void ShowControls()
    {
        hud.Speed.Active = mode.CanSpeedUp;
        hud.listItemObj.Active = Player.Tutorial > 2 || Features.IsUnlocked(Feature.BattleItems);
        hud.Waves.ShowPlace(mode.Location);
        mode.ArrangeHud(hud);
    }

    protected override void OnFrame()
    {
        MoveSlowMotion();
        if (gameStatus == GameStatus.Play)
            timePlay += Time.Delta;
    }

    protected override void OnBack()
    {
        if (gameStatus == GameStatus.Win || gameStatus == GameStatus.GameOver && IsDecided)
            HomeScene();
        else if (gameStatus != GameStatus.Play || !hud.Back())
            OpenPauseMenu();
    }

    /// <summary>By something that is answered first. A hint only waits until it is followed.</summary>
    public static bool IsWaitingForAnswer =>
        Time.Scale == 0 && (FieldHint.instance is null || PopupManager.Top is not null);

    /// <summary>The pause button.</summary>
    public void OpenPauseMenu()
    {
        if (gameStatus != GameStatus.Play || _isSlowMotion || IsWaitingForAnswer)
            return;
        gameStatus = GameStatus.Pause;
        PopupManager.Open<PopupPauseUI>().Closed += ContinueGame;
        SoundManager.GetInstance().PauseSound();
        PlayerManager.GetInstance().SaveGameStats();
    }

    void ContinueGame()
    {
        gameStatus = GameStatus.Play;
        SoundManager.GetInstance().ResumeSound();
    }

    /// <summary>Nobody can defend the castle from the background.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused)
            OpenPauseMenu();
    }

    protected override void OnQuit() => LeaveBattle();

    /// <summary>The battle has come to another place.</summary>
    public void ChangeRoad(string road) => Backdrop.ChangeRoad(sceneObj!, road);

    public void ShowPopupUpgrade(bool castleTab)
    {
        var upgrade = PopupManager.Open<UpgradePopupControl>();
        if (castleTab)
            upgrade.ShowTabCastle();
        else
            upgrade.ShowTabHeroes();
    }

    public void HomeScene()
    {
        LeaveBattle();
        DestroyAllPool(true);
        GotoScene(mode.ExitScene);
    }

    public void ReplayGame()
    {
        if (_isSlowMotion || !BattleMode.Start(mode, free: mode.HasFreeRetries))
            return;
        LeaveBattle();
        DestroyAllPool(true);
        SoundManager.GetInstance().ResumeSound();
    }

    void LeaveBattle()
    {
        if (!IsDecided && gameStatus is GameStatus.Play or GameStatus.Pause)
            mode.OnLeave();
    }

    /// <summary>Ends the battle: nothing in it reacts any more.</summary>
    public void DestroyAllPool(bool hideAllScene)
    {
        gameStatus = GameStatus.GameOver;
        if (hideAllScene)
            sceneObj?.Active = false;
        foreach (var name in (string[])["Enemies", "Coins", "Bullet", "VFXPool", "IngameItems"])
            Pools.Get(name).ReturnAll();
    }

    /// <summary>The scripted battle ends here, as won.</summary>
    public void SkipTutotorialScene() => DoSlowMotion(ShowPopupWin);
}

namespace Tolvane.QV.Pvp;

/// <summary>
/// The scene of the arena. The player arranges a team, an opponent is found, and then both teams fight.
/// </summary>
public sealed partial class PvpGamePlayControl : BaseGameController
{
    const int InterfaceOrder = 10;

    /// <summary>The current arena scene, or null if another scene is open.</summary>
    public static PvpGamePlayControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly Node ground = new("Ground") { SortsChildren = true, Components = [new DepthOrder()] };
    readonly PvpPlayerUI myplayerUI = new(Palette.Blue);
    readonly PvpTeamBoard board;
    readonly PvpHeroPosControl opponentPos = new(PvpHeroType.Opponent);
    readonly FieldText questionMark = new()
    {
        Text = "?",
        LetterStyle = LetterStyle.Outlined(250, "#FFE3C8"),
        Position = new(2.45f, 0.4f),
    };
    readonly PvpTeamUI team;

    PvpGamePlayControl()
    {
        board = new(ground);
        team = new(board, myplayerUI, HomeScene, StartBattle);
        Screen = new Canvas("Interface") { SortingOrder = InterfaceOrder, Children = [team] };
    }

    TimeScaleRequest? backgroundPause;

    /// <summary>The canvas with the scene's user interface.</summary>
    internal Canvas Screen { get; }

    /// <summary>
    /// The state of the scene: <see cref="GameStatus.Idle"/> until the fight begins, then the same states as in other
    /// battles.
    /// </summary>
    public GameStatus gameStatus { get; private set; } = GameStatus.Idle;

    static PvpManager Arena => PvpManager.GetInstance();
    static PvpHistory History => PvpHistory.GetInstance();

    /// <summary>Returns the root node of a new arena scene.</summary>
    public static Node Build()
    {
        var control = new PvpGamePlayControl();
        return new(GameDataManager.PVPScene)
        {
            Components = [control],
            Children =
            [
                new Camera
                {
                    Children =
                    [
                        Backdrop.CreateBackground("pvp"),
                        control.board.Cells,
                        control.opponentPos,
                        control.questionMark,
                        control.ground,
                    ],
                },
                control.Screen,
            ],
        };
    }

    protected override void OnCreate()
    {
        instance = this;
        Game.Battle = new PvpMode();
    }

    protected override void OnStart()
    {
        base.OnStart();
        SoundManager.GetInstance().PlayBackgroundMusicPvp();
        Arena.StandingChanged += ShowPlayer;
        AddCleanup(() => Arena.StandingChanged -= ShowPlayer);
        PvpPetManager.GetInstance().Changed += Reload;
        AddCleanup(() => PvpPetManager.GetInstance().Changed -= Reload);
        ShowPlayer();
        Arena.GetSessionData(_ => team.Reload());
        if (History.CheckLastMatch(ShowLateResult))
            MainController.GetInstance().ShowAlert("", "pvp_left");
    }

    /// <summary>
    /// Shows the server's response to a match that was already over. This is either the rewards for a new league, or a
    /// message that the match doesn't count.
    /// </summary>
    static void ShowLateResult(EndMatchData matchResult, IReadOnlyList<RewardView> leagueRewards)
    {
        if (!matchResult.Counts)
            MainController.GetInstance().ShowAlertAutoHide("", "pvp_not_counted");
        else
            MainController.GetInstance().ShowPopupRewards(leagueRewards, "pvp_prize");
    }

    void ShowPlayer()
    {
        if (Arena.pvpUserModel is { } user)
            myplayerUI.Show(PvpProfile.Create(user));
    }

    void Reload(PVPItemDBModel _pet)
    {
        if (gameStatus == GameStatus.Idle)
            team.Reload();
    }

    /// <summary>Called when the game window loses or regains focus. Pauses the fight, or lets it continue.</summary>
    protected override void OnPause(bool paused)
    {
        backgroundPause?.End();
        if (paused && fight is not null)
            backgroundPause = ScaleTime(0);
    }

    // The player may press the key at the moment in which the fight ends. That must not skip the result.
    protected override bool OpensPopupsUnexpectedly => gameStatus is GameStatus.Win or GameStatus.GameOver;

    protected override void OnBack()
    {
        if (gameStatus == GameStatus.Idle)
            HomeScene();
    }

    /// <summary>Returns to the home screen.</summary>
    public void HomeScene() => GotoScene(GameDataManager.HomeScene);
}

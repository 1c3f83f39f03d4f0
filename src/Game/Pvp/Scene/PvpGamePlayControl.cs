namespace Tolvane.QV.Pvp;

/// <summary>The arena: first the player arranges his team, then he is found a rival, then both teams fight.</summary>
public sealed partial class PvpGamePlayControl : BaseGameController
{
    const int InterfaceOrder = 10;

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

    TimeScaleRequest? away;

    internal Canvas Screen { get; }

    /// <summary>Idle until the fight begins; then as in other battles.</summary>
    public GameStatus gameStatus { get; private set; } = GameStatus.Idle;

    static PvpManager Arena => PvpManager.GetInstance();
    static PvpHistory History => PvpHistory.GetInstance();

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
                        Backdrop.CreateRoad("pvp"),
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

    /// <summary>The player no longer looks at the match of which the server speaks.</summary>
    static void ShowLateResult(EndMatchData data, IReadOnlyList<RewardView> prize)
    {
        if (!data.Counts)
            MainController.GetInstance().ShowAlertAutoHide("", "pvp_not_counted");
        else
            MainController.GetInstance().ShowPopupRewards(prize, "pvp_prize");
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

    /// <summary>Like every fight it waits for who looks elsewhere.</summary>
    protected override void OnPause(bool paused)
    {
        away?.End();
        if (paused && fight is not null)
            away = ScaleTime(0);
    }

    protected override void OnBack()
    {
        if (gameStatus == GameStatus.Idle)
            HomeScene();
    }

    public void HomeScene() => GotoScene(GameDataManager.HomeScene);
}

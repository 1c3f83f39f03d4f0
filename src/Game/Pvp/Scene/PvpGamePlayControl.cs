namespace Tolvane.QV.Pvp;

/// <summary>The arena: first the player arranges his team, then he is found a rival, then both teams fight.</summary>
public sealed partial class PvpGamePlayControl : BaseGameController
{
    const int InterfaceOrder = 10;

    public static PvpGamePlayControl? instance
    {
        get => field.Alive();
        private set;
    }

    readonly Node ground = new("Ground") { SortsChildren = true, Components = [new DepthOrder()] };
    readonly PvpPlayerUI myplayerUI = new(Palette.Blue);
    readonly PvpTeamBoard board;
    readonly PvpHeroPosControl opponentPos = new(PvpHeroType.Opponent);
    readonly FieldText unknown = new()
    {
        Text = "?",
        Look = Lettering.Inked(250, "#FFE3C8"),
        Position = new(2.45f, 0.4f),
    };
    readonly PvpTeamUI team;

    PvpGamePlayControl()
    {
        board = new(ground);
        team = new(board, myplayerUI, HomeScene, StartBattle);
        Screen = new Canvas("Interface") { SortingOrder = InterfaceOrder, Children = [team] };
    }

    Pace? away;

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
                        Backdrop.Field("pvp"),
                        control.board.Cells,
                        control.opponentPos,
                        control.unknown,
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
        Arena.Changed += ShowPlayer;
        Until(() => Arena.Changed -= ShowPlayer);
        PvpPetManager.GetInstance().Changed += Reload;
        Until(() => PvpPetManager.GetInstance().Changed -= Reload);
        ShowPlayer();
        Arena.GetSessionData(_ => team.Reload());
        if (History.CheckLastMatch(TellLate))
            MainController.GetInstance().ShowAlert("", "pvp_left");
    }

    /// <summary>The player no longer looks at the match of which the server speaks.</summary>
    static void TellLate(EndMatchData data, IReadOnlyList<RewardView> prize)
    {
        if (!data.Counts)
            MainController.GetInstance().ShowAlertAutoHide("", "pvp_not_counted");
        else
            MainController.GetInstance().ShowPopupRewards(prize, "pvp_prize");
    }

    void ShowPlayer()
    {
        if (Arena.pvpUserModel is { } user)
            myplayerUI.Show(PvpFace.Of(user));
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
            away = PaceTime(0);
    }

    protected override void OnBack()
    {
        if (gameStatus == GameStatus.Idle)
            HomeScene();
    }

    public void HomeScene() => GotoScene(GameDataManager.HomeScene);
}

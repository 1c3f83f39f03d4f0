namespace Tolvane.QV.Online;

/// <summary>
/// The popup with the best players by stars, stages and combat power. The player's own rank is shown below the list.
/// </summary>
public sealed class PopupTopUserUI : BasePopup
{
    const float ListHeight = 940;
    const float RowHeight = 128;

    static readonly (TopUserType Board, string Name, Icon Icon, Func<double> GetOwnScore)[] boards =
    [
        (TopUserType.Star, "star_collect", Icons.Star, static () => GameStageManager.GetInstance().GetTotalStar()),
        (TopUserType.Level, "Level", "noto:castle", static () => Player.StagesWon),
        (TopUserType.CombatPower, "combat_power", Icons.Power, static () => CombatPower.CastleTotal),
    ];

    readonly SegmentedControl tabs = new([.. boards.Select(static board => board.Name)]);
    readonly ScrollList<TopUserModel> list;
    readonly Label message = new("rank_loading", Style.Large) { Anchor = new(0.5f, 0.5f) };
    readonly Widget own = new() { Height = RowHeight };
    readonly TopUsers?[] loadedBoards = new TopUsers?[boards.Length];

    public PopupTopUserUI()
    {
        list = new(() => new TopCellUI(() => boards[tabs.SelectedIndex].Icon), new(0, RowHeight)) { Gap = 12 };
        tabs.Changed = _ => Load();
    }

    public static void Register()
    {
        CastleController.PowerChanged = static power => TopUserManager.GetInstance().CheckTopCP(power);
        HomeEntries.Register(
            new(HomeSection.Profile, "noto:trophy", "rank_title", static () => PopupManager.Open<PopupTopUserUI>())
            {
                GetStatusText = static () =>
                    SaveGameTolvaneManager.IsLoggedIn ? Texts.Localize("rank_boards") : Texts.Localize("rank_alert"),
            }
        );
    }

    protected override Widget Build() =>
        new PopupFrame("rank_title", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [tabs, new Widget { Height = ListHeight, Children = [list, message] }, own],
            },
            Buttons = GameServices.IsAvailable
                ?
                [
                    new Button("rank_platform", "noto:video-game")
                    {
                        Clicked = () =>
                            LeaderBoardControl.ShowLeaderBoard(
                                boards[tabs.SelectedIndex].Board,
                                (long)boards[tabs.SelectedIndex].GetOwnScore()
                            ),
                    },
                ]
                : [],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.AccountChanged += HandleAccountChange;
        AddCleanup(() => PlayerEvents.Instance.AccountChanged -= HandleAccountChange);
    }

    protected override void OnStart()
    {
        TopUserManager.GetInstance().SendImprovedScores();
        Load();
    }

    void HandleAccountChange()
    {
        Show();
        Run(Reload());
    }

    /// <summary>Loads the leaderboards again after the player has signed in from this popup.</summary>
    IEnumerator<Wait> Reload()
    {
        yield return Wait.For(SaveGameTolvaneManager.WaitForFirstUpload());
        Array.Clear(loadedBoards);
        OnStart();
    }

    /// <summary>
    /// Shows the selected leaderboard, and requests it if it hasn't been loaded since the popup was opened.
    /// </summary>
    void Load()
    {
        var tab = tabs.SelectedIndex;
        Show();
        if (loadedBoards[tab] is null)
            Run(LoadBoard(tab));
    }

    IEnumerator<Wait> LoadBoard(int tab)
    {
        yield return Wait.Until(static () => !TopUserManager.GetInstance().IsSending);
        TopUserManager
            .GetInstance()
            .GetTopUser(
                boards[tab].Board,
                users =>
                {
                    if (!IsOpen)
                        return;
                    loadedBoards[tab] = users;
                    if (tab != tabs.SelectedIndex)
                        return;
                    Show();
                    if (users is null)
                        message.Text = "rank_failed";
                }
            );
    }

    void Show()
    {
        var board = boards[tabs.SelectedIndex];
        var users = loadedBoards[tabs.SelectedIndex];
        list.Items = users?.List ?? [];
        list.Offset = 0;
        message.Active = list.Items.Count == 0;
        message.Text = users is null ? "rank_loading" : "rank_empty";
        own.DestroyChildrenNow();
        own.Add(
            TopCellUI.CreateOwnRow(
                board.Icon,
                board.GetOwnScore(),
                long.TryParse(users?.YourRank, out var rank) ? rank : 0,
                MainController.ShowPopupProfile
            )
        );
    }
}

namespace Tolvane.QV.Online;

/// <summary>
/// The screen on which the player chooses between the save of this computer and the one on the server.
/// </summary>
public sealed class SynDataController : BaseGameController
{
    public const string Scene = "SynDataScene";

    /// <summary>
    /// The number of stages by which the server's save must be ahead to be chosen without asking the player.
    /// </summary>
    const int MinStagesAhead = 6;
    const double ReadSeconds = 5;
    const double DoneSeconds = 0.5;

    static LoginResult foundSave = new(IsNew: false);

    readonly Label hint = new("account_alert", Style.Large);
    readonly Label lblLoading = new("cloud_keep_open", Style.Soft);
    readonly Button btnHome;
    readonly Button btnSyn;
    readonly Column buttons;
    readonly ProgressBar progressBar = new() { Icon = "noto:cloud", Label = { Values = [0], Text = "cloud_loading" } };
    readonly Column progress;

    static MainController Main => MainController.GetInstance();

    SynDataController()
    {
        btnHome = new("cloud_this_device") { Grow = 1, Clicked = () => ConfirmChoice(restartGame) };
        btnSyn = new PrimaryButton("cloud_cloud") { Grow = 1, Clicked = () => ConfirmChoice(startSynData) };
        buttons = new()
        {
            Gap = Style.DefaultGap,
            CrossAlign = null,
            Children =
            [
                new Row
                {
                    Gap = Style.DefaultGap,
                    CrossAlign = null,
                    Children = [btnHome, btnSyn],
                },
            ],
        };
        if (foundSave.CanCancel)
            buttons.Add(new Button("cancel") { Clicked = Cancel });
        progress = new()
        {
            Gap = 16,
            CrossAlign = null,
            Active = false,
            Children = [progressBar, lblLoading],
        };
    }

    public static void Register() => Scenes.Register(Scene, Build);

    /// <summary>
    /// Opens the screen on which the player chooses between the local save and the one on the server.
    /// <paramref name="loginResult"/> describes the save on the server.
    /// </summary>
    public static void Open(LoginResult loginResult)
    {
        foundSave = loginResult;
        Main.goToScecen(Scene);
    }

    /// <summary>
    /// Creates the screen on which the player chooses between two saves, but doesn't open it. Used for sample pictures.
    /// </summary>
    internal static Node CreateSample(LoginResult loginResult)
    {
        foundSave = loginResult;
        return Build();
    }

    static Node Build()
    {
        var controller = new SynDataController();
        return new(Scene)
        {
            Children =
            [
                new Canvas(Scene)
                {
                    Components = [controller],
                    Children = [new Scenery("scene/title"), controller.CreateFrame()],
                },
            ],
        };
    }

    PopupFrame CreateFrame() =>
        new("cloud_sync")
        {
            Body = new Column
            {
                Gap = 36,
                CrossAlign = null,
                Children =
                [
                    hint,
                    new Row
                    {
                        Gap = Style.DefaultGap,
                        CrossAlign = null,
                        Children =
                        [
                            CreateSaveCard(
                                "noto:desktop-computer",
                                "cloud_this_device",
                                SaveGameTolvaneManager.LocalStage,
                                Player,
                                Texts.Localize("cloud_now")
                            ),
                            CreateSaveCard(
                                "noto:cloud",
                                "cloud_cloud",
                                foundSave.CloudStage,
                                foundSave.CloudPlayer,
                                ProfileController.FormatTime(foundSave.CloudTime)
                            ),
                        ],
                    },
                    progress,
                    buttons,
                ],
            },
        };

    /// <summary>Whether one of the saves contains tokens. New players don't know them yet.</summary>
    static bool ShowsTokens => Player.token > 0 || foundSave.CloudPlayer is { token: > 0 };

    static GroupBox CreateSaveCard(Icon icon, string name, int stage, PlayerDataModel? player, string time) =>
        new()
        {
            Grow = 1,
            Children =
            [
                new Column
                {
                    Gap = 12,
                    Children =
                    [
                        new Image(icon, 130),
                        new Label(name, Style.Body),
                        new Label(StageId.FromNumber(Math.Max(1, stage)).ToString(), Style.Number) { IsLiteral = true },
                        CreateBalanceRow(Icons.Coins, player?.money),
                        CreateBalanceRow(Icons.Gems, player?.diamond),
                        // On the endless road, the two saves may differ in nothing else.
                        CreateBalanceRow(Icons.EndlessToken, ShowsTokens ? player?.token : null),
                        new Label(time, Style.Small) { IsLiteral = true, ShrinksToFit = true },
                    ],
                },
            ],
        };

    static Row CreateBalanceRow(Icon icon, double? amount) =>
        new()
        {
            Gap = 12,
            Active = amount is not null,
            Children =
            [
                new Image(icon, 48),
                new Label(MPHelper.FormatGameMoney(amount ?? 0), Style.Body) { IsLiteral = true },
            ],
        };

    protected override void OnStart()
    {
        if (
            SaveGameTolvaneManager.PrefersLocalSave.Value
            || foundSave.CloudStage - SaveGameTolvaneManager.LocalStage
                < (foundSave.IsNewerVersion ? 0 : MinStagesAhead)
        )
            return;
        // On a friend's computer, the player must not replace the friend's save without a question. Don't offer to keep
        // that one, because it would replace the player's own save, which is far ahead.
        if (foundSave.IsOtherAccount)
        {
            btnHome.Active = false;
            return;
        }
        hint.Text = "cloud_ahead";
        buttons.Active = false;
        Delay(ReadSeconds, startSynData);
    }

    /// <summary>
    /// Asks the player to confirm the choice between two saves, then calls <paramref name="onConfirmed"/>. If the save
    /// on the server has changed in the meantime, the player has to choose again.
    /// </summary>
    static void ConfirmChoice(Action onConfirmed)
    {
        Main.ShowPopupLoading(true);
        SaveGameTolvaneManager.Instance.CheckForCloudChange(changed =>
        {
            Main.ShowPopupLoading(false);
            if (changed is null)
                Main.ShowPopupConfirm("", "account_overwrite_ask", "yes", onConfirmed, null, "no").IsDestructive = true;
            else
                Open(changed with { CanCancel = foundSave.CanCancel });
        });
    }

    /// <summary>Replaces the local save with the one on the server, and restarts the game.</summary>
    public void startSynData()
    {
        buttons.Active = false;
        progress.Active = true;
        SaveGameTolvaneManager.Instance.GetNewDataAction(
            Show,
            error =>
            {
                if (error is null)
                    Delay(DoneSeconds, () => GotoScene(Game.SplashScene));
                else
                    ShowChoiceAgain(error);
            }
        );
    }

    /// <summary>
    /// Keeps the local save and replaces the one on the server. If the server can't be reached, a player who was
    /// already signed in continues anyway and is asked again later.
    /// </summary>
    public void restartGame()
    {
        buttons.Active = false;
        progress.Active = true;
        SaveGameTolvaneManager.Instance.ReplaceCloudSave(
            Show,
            error =>
            {
                if (error is not null && foundSave.CanCancel)
                    ShowChoiceAgain(error);
                else
                    Run(GoHome(error));
            }
        );
    }

    void ShowChoiceAgain(string error)
    {
        buttons.Active = true;
        progress.Active = false;
        hint.Text = "account_alert";
        Main.ShowAlert("", error);
    }

    void Cancel()
    {
        SaveGameTolvaneManager.Instance.CancelSaveChoice();
        GotoScene(GameDataManager.HomeScene);
    }

    protected override void OnBack()
    {
        if (buttons.Active && foundSave.CanCancel)
            Cancel();
    }

    IEnumerator<Wait> GoHome(string? error)
    {
        if (error is not null)
            Main.ShowAlert("", error);
        yield return Wait.Until(static () => PopupManager.Top is null);
        GotoScene(GameDataManager.HomeScene);
    }

    void Show(float value)
    {
        progressBar.Value = value;
        progressBar.Label.Values = [(int)(value * 100)];
    }
}

namespace Tolvane.QV.Online;

/// <summary>The server knows this player already: he chooses whether to go on with its save or with the one of this computer.</summary>
public sealed class SynDataController : BaseGameController
{
    public const string Scene = "SynDataScene";

    /// <summary>From so many stages on the server's save is taken without a question.</summary>
    const int MinStagesAhead = 6;
    const double ReadSeconds = 5;
    const double DoneSeconds = 0.5;

    static LoginResult foundSave = new(IsNew: false);

    readonly Label hint = new("account_alert", Style.Large);
    readonly Label lblLoading = new("cloud_keep_open", Style.Soft);
    readonly Button btnHome;
    readonly Button btnSyn;
    readonly Column buttons;
    readonly ProgressBar progressBar = new() { Icon = "noto:cloud", Text = { Values = [0], Text = "cloud_loading" } };
    readonly Column progress;

    static MainController Main => MainController.GetInstance();

    SynDataController()
    {
        btnHome = new("cloud_this_device") { Grow = 1, Clicked = () => ConfirmChoice(restartGame) };
        btnSyn = new PrimaryButton("cloud_cloud") { Grow = 1, Clicked = () => ConfirmChoice(startSynData) };
        buttons = new()
        {
            Gap = Style.Gap,
            CrossAlign = null,
            Children =
            [
                new Row
                {
                    Gap = Style.Gap,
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

    public static void Open(LoginResult login)
    {
        foundSave = login;
        Main.goToScecen(Scene);
    }

    internal static Node Sample(LoginResult login)
    {
        foundSave = login;
        return Build();
    }

    static Node Build()
    {
        var choice = new SynDataController();
        return new(Scene)
        {
            Children =
            [
                new Canvas(Scene)
                {
                    Components = [choice],
                    Children = [new Scenery("scene/title"), choice.CreateFrame()],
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
                        Gap = Style.Gap,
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

    static GroupBox CreateSaveCard(Icon sign, string name, int stage, PlayerDataModel? player, string time) =>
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
                        new Image(sign, 130),
                        new Label(name, Style.Body),
                        new Label(StageId.FromNumber(Math.Max(1, stage)).ToString(), Style.Number) { Literal = true },
                        CreateBalanceRow(Icons.Coins, player?.money),
                        CreateBalanceRow(Icons.Gems, player?.diamond),
                        new Label(time, Style.Small) { Literal = true, ShrinksToFit = true },
                    ],
                },
            ],
        };

    static Row CreateBalanceRow(Icon sign, double? amount) =>
        new()
        {
            Gap = 12,
            Active = amount is not null,
            Children =
            [
                new Image(sign, 48),
                new Label(MPHelper.FormatGameMoney(amount ?? 0), Style.Body) { Literal = true },
            ],
        };

    protected override void OnStart()
    {
        if (
            SaveGameTolvaneManager.PrefersLocalSave.Value
            || foundSave.CloudStage - SaveGameTolvaneManager.LocalStage
                < (foundSave.IsContinuation ? 0 : MinStagesAhead)
        )
            return;
        hint.Text = "cloud_ahead";
        buttons.Active = false;
        Delay(ReadSeconds, startSynData);
    }

    /// <summary>He chooses between what he sees: when the cloud has another save by now, the page opens again with that one.</summary>
    static void ConfirmChoice(Action chosen)
    {
        Main.ShowPopupLoading(true);
        SaveGameTolvaneManager.Instance.CheckCloudChanged(changed =>
        {
            Main.ShowPopupLoading(false);
            if (changed is null)
                Main.ShowPopupConfirm("", "account_overwrite_ask", "yes", chosen, null, "no").IsDanger = true;
            else
                Open(changed with { CanCancel = foundSave.CanCancel });
        });
    }

    public void startSynData()
    {
        buttons.Active = false;
        progress.Active = true;
        SaveGameTolvaneManager.Instance.GetNewDataAction(
            Show,
            fault =>
            {
                if (fault is null)
                    Delay(DoneSeconds, () => GotoScene(Game.SplashScene));
                else
                    ShowChoiceAgain(fault);
            }
        );
    }

    /// <summary>Without the cloud who is signed in goes on here too, and is asked again next time.</summary>
    public void restartGame()
    {
        buttons.Active = false;
        progress.Active = true;
        SaveGameTolvaneManager.Instance.ReplaceCloudSave(
            Show,
            fault =>
            {
                if (fault is not null && foundSave.CanCancel)
                    ShowChoiceAgain(fault);
                else
                    Run(GoHome(fault));
            }
        );
    }

    void ShowChoiceAgain(string fault)
    {
        buttons.Active = true;
        progress.Active = false;
        hint.Text = "account_alert";
        Main.ShowAlert("", fault);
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

    IEnumerator<Wait> GoHome(string? fault)
    {
        if (fault is not null)
            Main.ShowAlert("", fault);
        yield return Wait.Until(static () => PopupManager.Top is null);
        GotoScene(GameDataManager.HomeScene);
    }

    void Show(float part)
    {
        progressBar.Value = part;
        progressBar.Text.Values = [(int)(part * 100)];
    }
}

using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>The popup with the player's profile, statistics and account settings.</summary>
public sealed class ProfileController : BasePopup
{
    const float PortraitSize = 216;
    const float TileHeight = 216;

    /// <summary>The number of digits of the public ID that are shown. They are enough to tell friends apart.</summary>
    const int ShownDigits = 8;

    static MainController Main => MainController.GetInstance();
    static PlayerSaveLoginDBModel Login => PlayerManager.GetInstance().playerSaveLoginDBModel;
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;
    static GameStatsDBModel Stats => PlayerManager.GetInstance().gameStatsDBModel;

    readonly Label lblName = new("", Style.Title with { Color = Palette.Brown, HasOutline = false })
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Label lblID = new("", Style.Small)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Label note = new("account_warning", Style.Body);
    readonly Label lastTimeSync = new("", Style.Soft);
    readonly IconButton rename = new("noto:pencil") { Clicked = static () => PopupManager.Open<PopupQuickLogin>() };
    readonly PrimaryButton link = new("account_quick") { Clicked = static () => PopupManager.Open<PopupQuickLogin>() };
    readonly Button code = new("account_code") { Clicked = AccountCode.Show };
    readonly Button unlink = new("account_unlink") { Clicked = AskUnlink };

    readonly Row cloud;

    public ProfileController() =>
        cloud = new()
        {
            Gap = Style.DefaultGap,
            Children =
            [
                new Button("cloud_take") { Grow = 1, Clicked = () => ConfirmReplace(DownloadSave) },
                new Button("cloud_overwrite") { Grow = 1, Clicked = () => ConfirmReplace(() => Run(UploadSave())) },
            ],
        };

    public static void Register() =>
        MainController.ShowPopupProfile = static () => PopupManager.Open<ProfileController>();

    protected override Widget Build()
    {
        var picture = HeroPortrait.Create(Game.GetMainHero(), PortraitSize);
        picture.Level = Math.Max(1, Player.StagesWon);
        var vip = new Row
        {
            Gap = 8,
            MainAlign = 0,
            Active = Player.IsVip,
            Children = [new Image("noto:crown", 44), new Label("vip_active", Style.Soft)],
        };
        return new PopupFrame("profile", Close)
        {
            Body = new Column
            {
                Gap = 28,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 36,
                        Children =
                        [
                            picture,
                            new Column
                            {
                                Gap = 10,
                                CrossAlign = 0,
                                Grow = 1,
                                Children = [lblName, lblID, vip],
                            },
                            rename,
                        ],
                    },
                    new Grid
                    {
                        Columns = 3,
                        Gap = 20,
                        StretchesCells = true,
                        Children = [.. CreateStatistics()],
                    },
                    note,
                    link,
                    cloud,
                    code,
                    unlink,
                    lastTimeSync,
                ],
            },
        };
    }

    static IEnumerable<GroupBox> CreateStatistics() =>
        [
            CreateTile("noto:castle", $"{Player.StagesWon} / {StageId.Last.Number}", "level_pass"),
            CreateTile(Icons.Star, Numbers.Format(GameStageManager.GetInstance().GetTotalStar()), "star_collect"),
            CreateTile(Icons.Power, MPHelper.FormatGameMoney(CombatPower.CastleTotal), "combat_power"),
            CreateTile("enemies/01-shambler", MPHelper.FormatGameMoney(Stats.enemyKill), "enemy_kill"),
            CreateTile("bosses/20-butcher-king", MPHelper.FormatGameMoney(Stats.bossKill), "boss_kill"),
            CreateTile(
                Icons.Heroes,
                Numbers.Format(
                    Owned.listMainCharacter.listCharacters.Count + Owned.listSupportCharacter.listCharacters.Count
                ),
                "hero_collect"
            ),
        ];

    static GroupBox CreateTile(Icon icon, string value, string name) =>
        new()
        {
            Height = TileHeight,
            Padding = new(12, 16),
            Children =
            [
                new Column
                {
                    Gap = 6,
                    Children =
                    [
                        new Image(icon, 84),
                        new Label(value, Style.Large) { IsLiteral = true, ShrinksToFit = true },
                        new Label(name, Style.Small) { ShrinksToFit = true },
                    ],
                },
            ],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.AccountChanged += LoadUserData;
        AddCleanup(() => PlayerEvents.Instance.AccountChanged -= LoadUserData);
    }

    protected override void OnEnable() => LoadUserData();

    /// <summary>Updates the popup after a change of the account.</summary>
    public void LoadUserData()
    {
        var signedIn = SaveGameTolvaneManager.IsLoggedIn;
        lblName.Text = PlayerManager.GetInstance().DisplayName;
        // Show the public ID, because the device ID gives access to the account.
        lblID.Active = signedIn;
        lblID.Text = signedIn ? $"ID {GameServer.PublicId[..ShownDigits]}" : "";
        // The embedded server doesn't offer cloud saves.
        note.Active = !signedIn && !Http.UsesEmbeddedServer;
        link.Active = !signedIn;
        unlink.Active = signedIn;
        rename.Active = signedIn;
        cloud.Active = SaveGameTolvaneManager.UsesCloudSave;
        code.Active = signedIn && AccountCode.IsOffered;
        lastTimeSync.Active = LastUploadText is not null;
        lastTimeSync.Text = LastUploadText ?? "";
    }

    /// <summary>
    /// A localised label with the time of the last upload, or null if the player has no save on the server.
    /// </summary>
    public static string? LastUploadText =>
        SaveGameTolvaneManager.UsesCloudSave && Login.lastimeSync is { Length: > 0 } time
            ? Texts.Localize("cloud_last", FormatTime(time))
            : null;

    /// <summary>
    /// Formats a date and time from the server for display. Returns "-" if it is empty, and any other text unchanged.
    /// </summary>
    internal static string FormatTime(string? time) =>
        DateTime.TryParseExact(
            time,
            GameConstant.dateTimeFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var date
        )
            ? Texts.Localize(date)
        : string.IsNullOrEmpty(time) ? "-"
        : time;

    static void ConfirmReplace(Action onConfirmed) =>
        Main.ShowPopupConfirm("", "account_overwrite_ask", "yes", onConfirmed, null, "no").IsDestructive = true;

    static void DownloadSave()
    {
        Main.ShowPopupLoading(true);
        Cloud.GetNewDataAction(
            static _ => { },
            static error =>
            {
                Main.ShowPopupLoading(false);
                if (error is null)
                    Main.goToScecen(Game.SplashScene);
                else
                    Main.ShowAlert("", error);
            }
        );
    }

    IEnumerator<Wait> UploadSave()
    {
        Main.ShowPopupLoading(true);
        string? error = null;
        if (Cloud.IsSaveChoicePending)
            Cloud.ReplaceCloudSave(static _ => { }, result => error = result);
        // Also wait for a regular sync, because it may leave out minor changes.
        yield return Wait.Until(static () => !Cloud.IsTransferring);
        if (error is null)
            Cloud.OverWriteAction();
        yield return Wait.Until(static () => !Cloud.IsTransferring);
        // If another computer has uploaded its save, let the player choose instead of loading that save automatically.
        if (Cloud.SyncError is SaveGameTolvaneManager.ChoicePendingError)
            SaveGameTolvaneManager.PrefersLocalSave.Value = true;
        Main.ShowPopupLoading(false);
        Main.ShowAlertAutoHide("", error ?? Cloud.SyncError ?? "cloud_saved");
        LoadUserData();
    }

    static void AskUnlink() =>
        Main.ShowPopupConfirm(
            "",
            Http.UsesEmbeddedServer ? "account_leave_board" : "unlink_account_msg",
            "unlink",
            SaveGameTolvaneManager.Instance.UnlinkAccount,
            null,
            "cancel"
        );
}

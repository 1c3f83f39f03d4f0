using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>Who the player is and what he has done, and the way into his account and out of it.</summary>
public sealed class ProfileController : BasePopup
{
    const float Face = 216;
    const float TileHeight = 216;

    /// <summary>Enough to tell friends apart; the settings copy all of it.</summary>
    const int ShownDigits = 8;

    static MainController Main => MainController.GetInstance();
    static PlayerSaveLoginDBModel Login => PlayerManager.GetInstance().playerSaveLoginDBModel;
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;
    static GameStatsDBModel Stats => PlayerManager.GetInstance().gameStatsDBModel;

    readonly Label lblName = new("", Style.Title with { Color = Palette.Brown, Edged = false })
    {
        Literal = true,
        Fits = true,
        Align = 0,
    };
    readonly Label lblID = new("", Style.Small)
    {
        Literal = true,
        Fits = true,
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
            Gap = Style.Gap,
            Children =
            [
                new Button("cloud_take") { Grow = 1, Clicked = () => AskToReplace(TakeCopy) },
                new Button("cloud_overwrite") { Grow = 1, Clicked = () => AskToReplace(() => Run(SendCopy())) },
            ],
        };

    public static void Register() =>
        MainController.ShowPopupProfile = static () => PopupManager.Open<ProfileController>();

    protected override Widget Build()
    {
        var picture = HeroPortrait.Of(Game.GetMainHero(), Face);
        picture.Level = Math.Max(1, Player.Progress);
        var vip = new Row
        {
            Gap = 8,
            Along = 0,
            Active = Player.IsVip,
            Children = [new Image("noto:crown", 44), new Label("vip_active", Style.Soft)],
        };
        return new PopupFrame("profile", Close)
        {
            Body = new Column
            {
                Gap = 28,
                Across = null,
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
                                Across = 0,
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
                        Fills = true,
                        Children = [.. Statistics()],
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

    static IEnumerable<Well> Statistics() =>
        [
            Tile("noto:castle", $"{Player.Progress} / {StagePlace.Last.Number}", "level_pass"),
            Tile(Signs.Star, Numbers.Of(GameStageManager.GetInstance().GetTotalStar()), "star_collect"),
            Tile(Signs.Power, MPHelper.FormatGameMoney(CombatPower.OfCastle), "combat_power"),
            Tile("enemies/01-shambler", MPHelper.FormatGameMoney(Stats.enemyKill), "enemy_kill"),
            Tile("bosses/20-butcher-king", MPHelper.FormatGameMoney(Stats.bossKill), "boss_kill"),
            Tile(
                Signs.Heroes,
                Numbers.Of(
                    Owned.listMainCharacter.listCharacters.Count + Owned.listSupportCharacter.listCharacters.Count
                ),
                "hero_collect"
            ),
        ];

    static Well Tile(Sign sign, string value, string name) =>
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
                        new Image(sign, 84),
                        new Label(value, Style.Large) { Literal = true, Fits = true },
                        new Label(name, Style.Small) { Fits = true },
                    ],
                },
            ],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.AccountChanged += LoadUserData;
        Until(() => PlayerEvents.Instance.AccountChanged -= LoadUserData);
    }

    protected override void OnEnable() => LoadUserData();

    public void LoadUserData()
    {
        var signedIn = SaveGameTolvaneManager.LoggedIn;
        lblName.Text = PlayerManager.GetInstance().KnownAs;
        // The device's own number opens the account and is shown only when he asks for it.
        lblID.Active = signedIn;
        lblID.Text = signedIn ? $"ID {GameServer.PublicId[..ShownDigits]}" : "";
        // Alone there is no cloud.
        note.Active = !signedIn && !Http.IsInside;
        link.Active = !signedIn;
        unlink.Active = signedIn;
        rename.Active = signedIn;
        cloud.Active = signedIn && !Http.IsInside;
        code.Active = signedIn && AccountCode.IsOffered;
        lastTimeSync.Active = LastCopy is not null;
        lastTimeSync.Text = LastCopy ?? "";
    }

    /// <summary>When the cloud got its last copy of the save; nothing for who has none there.</summary>
    public static string? LastCopy =>
        SaveGameTolvaneManager.LoggedIn && !Http.IsInside && Login.lastimeSync is { Length: > 0 } time
            ? Texts.Of("cloud_last", When(time))
            : null;

    /// <summary>A time as the server writes it.</summary>
    internal static string When(string? time) =>
        DateTime.TryParseExact(
            time,
            GameConstant.dateTimeFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var at
        )
            ? Texts.Of(at)
        : string.IsNullOrEmpty(time) ? "-"
        : time;

    static void AskToReplace(Action agreed) =>
        Main.ShowPopupConfirm("", "account_overwrite_ask", "yes", agreed, null, "no").IsDanger = true;

    static void TakeCopy()
    {
        Main.ShowPopupLoading(true);
        Cloud.GetNewDataAction(
            static _ => { },
            static fault =>
            {
                Main.ShowPopupLoading(false);
                if (fault is null)
                    Main.goToScecen(Game.SplashScene);
                else
                    Main.ShowAlert("", fault);
            }
        );
    }

    IEnumerator<Wait> SendCopy()
    {
        Main.ShowPopupLoading(true);
        string? fault = null;
        if (Cloud.IsUndecided)
        {
            Cloud.GiveUpCopy(static _ => { }, told => fault = told);
            yield return Wait.Until(static () => !Cloud.IsTransferring);
        }
        if (fault is null)
            Cloud.forceSynData();
        yield return Wait.Until(static () => !Cloud.IsTransferring);
        Main.ShowPopupLoading(false);
        Main.ShowAlertAutoHide("", fault ?? Cloud.Fault ?? "cloud_saved");
        LoadUserData();
    }

    static void AskUnlink() =>
        Main.ShowPopupConfirm(
            "",
            Http.IsInside ? "account_leave_board" : "unlink_account_msg",
            "unlink",
            SaveGameTolvaneManager.Instance.UnlinkAccount,
            null,
            "cancel"
        );
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Pvp;

/// <summary>Adds the arena to the home screen, and its offers to the shop.</summary>
public static class PvpHomeEntry
{
    static MainController Main => MainController.GetInstance();
    static PvpManager Arena => PvpManager.GetInstance();

    /// <summary>
    /// Registers the scene of the arena, its card on the home screen and its shop offers. Call it once when the game
    /// starts.
    /// </summary>
    public static void Register()
    {
        Scenes.Register(GameDataManager.PVPScene, PvpGamePlayControl.Build);
        ServerGifts.GetLeagueName = static league => PvpLeagueManager.getLeagueById(league).name;
        MainController.ShowPopupBuyPunch = static () => PopupManager.Open<PvpPunchPackUI>();
        PvpPetManager.LevelGained = PvpBotLevelUI.ShowWhenIdle;
        PvpPopupEnergyUI.Energy.RegisterPack();
        PackServices.Register(
            new(PvpPunchPackUI.PackId) { GetRewards = static _ => [new(Kind.PVPPoint, PvpPunchPackUI.PointsInPack)] }
        );
        HomeEntries.Register(
            new(HomeSection.Challenges, Feature.Pvp, Enter)
            {
                GetStatusText = GetStateText,
                GetTimeText = GetTimeText,
                CreateScene = CreateScene,
            }
        );
    }

    /// <summary>
    /// Opens the arena, in which the player fights against the teams of other players. If necessary, first signs the
    /// player in and loads the current season.
    /// </summary>
    public static void Enter()
    {
        if (!Http.IsServerReachable)
            Main.ShowAlert("", "pvp_offline");
        else if (SaveGameTolvaneManager.UserId.Length == 0)
        {
            SignIn.RequestSignIn(
                "pvp_sign_in",
                static succeeded =>
                {
                    if (succeeded)
                        Enter();
                    else
                        Main.ShowAlert("", "pvp_server");
                }
            );
        }
        else if (Arena.HasActiveSeason)
            Main.goToScecen(GameDataManager.PVPScene);
        else
        {
            Main.ShowPopupLoading(true);
            Arena.GetSessionData(static succeeded =>
            {
                Main.ShowPopupLoading(false);
                if (succeeded)
                    Main.goToScecen(GameDataManager.PVPScene);
                else
                    Main.ShowAlert("", "pvp_server");
            });
        }
    }

    static string GetStateText() =>
        Arena.pvpUserModel is { } user ? PvpLeagueManager.getLeagueById(user.league).name
        : SaveGameTolvaneManager.UserId.Length > 0 || Http.UsesEmbeddedServer ? ""
        : Texts.Localize("pvp_sign_in");

    static string GetTimeText() =>
        Arena is { HasActiveSeason: true, seasonInfoModel.End: { } end }
            ? Texts.Localize("pvp_season_left", MPHelper.FormatTimeLeft((int)(end - Now).TotalSeconds))
            : "";

    /// <summary>
    /// Returns the picture for the arena's card on the home screen. It shows two heroes in front of the arena.
    /// </summary>
    static SceneStrip CreateScene()
    {
        const float StripWidth = 700;
        const float FigureScale = 0.62f;
        // Request the player's league now, because the card shows it as soon as the server answers.
        Arena.GetSessionData();
        return new("scene/field-pvp", StripWidth)
        {
            Children =
            [
                new FigureView("heroes/06-x-06", FigureScale) { Anchor = new(1, 1), Margin = new(0, 0, 150, 8) },
                new FigureView("heroes/13-ice-priest", FigureScale)
                {
                    Anchor = new(1, 1),
                    Margin = new(0, 0, 14, 8),
                    Figure = { IsMirrored = true },
                },
            ],
        };
    }
}

using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Pvp;

/// <summary>The way into the arena, and what it adds to home screen and shop.</summary>
public static class PvpDoor
{
    static MainController Main => MainController.GetInstance();
    static PvpManager Arena => PvpManager.GetInstance();

    public static void Register()
    {
        Scenes.Register(GameDataManager.PVPScene, PvpGamePlayControl.Build);
        ServerGifts.NameOfLeague = static league => PvpLeagueManager.getLeagueById(league).name;
        MainController.ShowPopupBuyPunch = static () => PopupManager.Open<PvpPunchPackUI>();
        PvpPetManager.Grown = PvpBotLevelUI.ShowSoon;
        PvpPopupEnergyUI.Energy.Register();
        PackServices.Register(
            new(PvpPunchPackUI.Pack) { Brings = static _ => [new(Kind.PVPPoint, PvpPunchPackUI.InPack)] }
        );
        HomeEntries.Register(
            new(HomePlace.Challenges, Feature.Pvp, Enter)
            {
                State = State,
                Clock = Clock,
                Scene = Scene,
            }
        );
    }

    /// <summary>Signs the player in and asks for the season where that is still to do.</summary>
    public static void Enter()
    {
        if (!Http.ServerReachable)
            Main.ShowAlert("", "pvp_offline");
        else if (SaveGameTolvaneManager.UserId.Length == 0)
        {
            SignIn.First(
                "pvp_sign_in",
                static known =>
                {
                    if (known)
                        Enter();
                    else
                        Main.ShowAlert("", "pvp_server");
                }
            );
        }
        else if (Arena.IsKnown)
            Main.goToScecen(GameDataManager.PVPScene);
        else
        {
            Main.ShowPopupLoading(true);
            Arena.GetSessionData(static known =>
            {
                Main.ShowPopupLoading(false);
                if (known)
                    Main.goToScecen(GameDataManager.PVPScene);
                else
                    Main.ShowAlert("", "pvp_server");
            });
        }
    }

    static string State() =>
        Arena.pvpUserModel is { } user ? PvpLeagueManager.getLeagueById(user.league).name
        : SaveGameTolvaneManager.UserId.Length > 0 || Http.IsInside ? ""
        : Texts.Of("pvp_sign_in");

    static string Clock() =>
        Arena is { IsKnown: true, seasonInfoModel.End: { } end }
            ? Texts.Of("pvp_season_left", MPHelper.TimeLeft((int)(end - Now).TotalSeconds))
            : "";

    /// <summary>Two who can't wait.</summary>
    static PlaceView Scene()
    {
        const float Strip = 700;
        const float Size = 0.62f;
        // The card shows where the player stands as soon as the server has said it.
        Arena.GetSessionData();
        return new("scene/field-pvp", Strip)
        {
            Children =
            [
                new FigureView("heroes/06-x-06", Size) { Anchor = new(1, 1), Margin = new(0, 0, 150, 8) },
                new FigureView("heroes/13-ice-priest", Size)
                {
                    Anchor = new(1, 1),
                    Margin = new(0, 0, 14, 8),
                    Figure = { Mirrored = true },
                },
            ],
        };
    }
}

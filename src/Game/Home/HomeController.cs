namespace Tolvane.QV.Home;

/// <summary>
/// The home scene. Its tabs are between the currency bar and the tab bar, in front of the city that the player will
/// defend next.
/// </summary>
public sealed partial class HomeController : BaseGameController
{
    readonly Dictionary<HomeTab, Widget> tabs;
    readonly Scenery imgBgCurCity = new("scene/city-01") { Children = [new SnowEffect()] };

    HomeController() =>
        tabs = Enum.GetValues<HomeTab>()
            .Where(static tab => tab != HomeTab.Nothing)
            .ToDictionary(static tab => tab, HomeTabUI.CreateContainer);

    /// <summary>The home screen, or null while another scene is open.</summary>
    public static HomeController? instance
    {
        get => field.IfAlive();
        private set;
    }

    public static Node Build()
    {
        var home = new HomeController();
        return new(GameDataManager.HomeScene)
        {
            Children =
            [
                new Canvas("Home")
                {
                    Components = [home, new HomePromptQueue()],
                    Children =
                    [
                        home.imgBgCurCity,
                        .. home.tabs.Values,
                        home.imgBg,
                        PlayerPanel.Create(),
                        GameTabbar.Create(),
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        instance = this;
        Time.TargetFrameRate = PlayerPreferDefined.FrameRate;
        AntiCheatManager.GetInstance().GetCurrentServerTime();
    }

    protected override void OnStart()
    {
        SoundManager.GetInstance().PlayBackgroundMusicOutGame();
        imgBgCurCity.PictureKey = imgBg.PictureKey = StageId.GetCityPicture(StageId.NextToPlay.CityIndex);
        Run(LoadDataOnStart());
    }

    /// <summary>
    /// Called when the home screen closes. Clears the lists of new items, allies and recipes, so that they are marked
    /// as new for one visit only.
    /// </summary>
    protected override void OnDestroy()
    {
        Game.listNewItemID.Clear();
        Game.listNewAlliesID.Clear();
        Game.listNewRecipeID.Clear();
    }
}

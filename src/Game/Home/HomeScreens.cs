using Tolvane.QV.Frame;

namespace Tolvane.QV.Home;

/// <summary>The scenes and popups of the home.</summary>
public static class HomeScreens
{
    public static void Register() => Scenes.Register(GameDataManager.HomeScene, Home);

    static Node Home() => new(GameDataManager.HomeScene)
    {
        Children =
        [
            new Canvas
            {
                Components = [new HomeController()],
                Children =
                [
                    new Scenery("scene/city-01"),
                    new IconButton("noto:gear") { Anchor = new(1, 0), Margin = new(0, 40, 40, 0), Clicked = () => MainController.GetInstance().ShowPopupSettings() },
                ],
            },
        ],
    };
}

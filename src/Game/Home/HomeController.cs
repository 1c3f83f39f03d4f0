using Tolvane.QV.Frame;

namespace Tolvane.QV.Home;

public sealed class HomeController : BaseGameController
{
    public static HomeController? instance { get => field.Alive(); private set; }
    protected override void OnCreate()
    {
        instance = this;
        GameUIManager.GetInstance().inGamePlay = false;
        AntiCheatManager.GetInstance().GetCurrentServerTime();
        SoundManager.GetInstance().PlayBackgroundMusicOutGame();
    }
    public void OnBackPrevTab() => MainController.GetInstance().ShowPopupQuitGame();
}

namespace Tolvane.QV.Frame;

/// <summary>The scenes and popups of the frame itself.</summary>
public static class FrameScreens
{
    public static void Register()
    {
        Scenes.Register(SplashController.Scene, SplashController.Build);
        PopupTemplates.Register<PopupSystemsAlert>(AlertController.Template);
        PopupTemplates.Register<PopupSystemsNoGem>(AlertController.NoGems);
        PopupTemplates.Register<PopupSystemsNoCoins>(AlertController.NoCoins);
        PopupTemplates.Register<PopupSystemsQuitGame>(AlertController.QuitGame);
        PopupTemplates.Register<PopupSystemsConfirm>(PopupConfirmController.Template);
        PopupTemplates.Register<PopupSystemsAlertAds>(AlertAdsController.Template);
        PopupTemplates.Register<PopupSystemsSettings>(SettingController.Template);
        PopupTemplates.Register<PopupSaveBatteryUI>(PopupSaveBatteryUI.Template);
    }
}

namespace Tolvane.QV.Frame;

/// <summary>The popups of the frame itself.</summary>
public static class FrameScreens
{
    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsAlert>(AlertController.Template);
        PopupTemplates.Register<PopupSystemsConfirm>(PopupConfirmController.Template);
    }
}

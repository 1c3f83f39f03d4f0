namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    readonly Dictionary<Type, Component> kept = [];
    AlertController? curAlertPopup;
    AlertAdsController? popupAlertVideoAds;
    LoadingOverlay? loadingPopup;

    /// <summary>
    /// First link of the back key: true when the press was used, also when closing is refused (lesson, cover, or a
    /// screen that has just closed something itself).
    /// </summary>
    public bool CloseCurrentPopup()
    {
        if (Game.onTutorial) return true;
        if (!Game.canDissmissPopup) return Game.canDissmissPopup = true;
        if (Covered) return true;
        foreach (var popup in Node.All)
        {
            if (popup is not Widget { Active: true, Touchable: true }) continue;
            popup.Active = false;
            return true;
        }
        if (PopupManager.Instance.Top is not { } top) return false;
        top.Hide();
        return true;
    }

    /// <summary>A popup that is made once, lives under this controller and is shown again. The lowest place closes first.</summary>
    T Keep<T>(int place = 0) where T : Component, new()
    {
        if (kept.GetValueOrDefault(typeof(T)).Alive() is not T part) kept[typeof(T)] = part = PopupTemplates.Make<T>(Node);
        part.Node.SiblingIndex = place;
        PopupController.Open(part.Node);
        return part;
    }

    /// <summary>For the moment when the player's data are replaced: all popups still show the old ones.</summary>
    public void ForgetPopups()
    {
        Node.DestroyChildrenNow();
        kept.Clear();
        Stage.Find<PopupManager>()?.Node.DestroyNow();
    }

    static T Open<T>() where T : BasePopup, new() => PopupManager.Open<T>();

    public void ShowPopupSettings() => Open<PopupSystemsSettings>();
    public void ShowPopupQuitGame() => Open<PopupSystemsQuitGame>();
    public void ShowPopupMoney() => Open<PopupSystemADSFree>();
    public void ShowPopupExchangeGem() => Open<PopupSystemsChangeGem>();
    public void ShowPopupLuckySpin() => Open<PopupSystemLuckySpin>();
    public void ShowPopupDailyQuest() => Open<PopupsystemDailyQuest>();
    public void ShowPopupBuyPunch() => Open<PopupSystemPVPPunchPack>();
    public void ShowAlertNoGem() => Open<PopupSystemsNoGem>();
    public void ShowAlertNoCoins() => Open<PopupSystemsNoCoins>();

    /// <summary>While an alert is open only its texts change.</summary>
    public void ShowAlert(string title, string content, Sign? about = null)
    {
        if (curAlertPopup.Alive() is not { Node.Active: true } alert || alert.Get<PopupController>() is { Closing: true })
            curAlertPopup = alert = Open<PopupSystemsAlert>().Node.Need<AlertController>();
        alert.ShowAlert(title, content, about);
    }
    /// <summary>A line that pops up and goes by itself.</summary>
    public void ShowAlertAutoHide(string title, string content) => Node.Add(AlertAutoHideControl.Template()).Need<AlertAutoHideControl>().ShowAlert(content);

    public void ShowPopupConfirm(string title, string content, string btnYes, Action? yesAction, Action? noAction, string? btnNo = null, bool showBtnNo = true, Sign? about = null)
    {
        var confirm = Open<PopupSystemsConfirm>().Node.Need<PopupConfirmController>();
        confirm.ShowPopupConfirm(title, content, btnYes, btnNo, showBtnNo, about);
        confirm.SetYesAction(yesAction);
        confirm.SetNoAction(noAction);
    }

    public void ShowAlertVideoAds()
    {
        popupAlertVideoAds = Open<PopupSystemsAlertAds>().Node.Need<AlertAdsController>();
        popupAlertVideoAds.ShowPopupAlertAds();
    }
    public void ShowAlertVideoAdsFailed() => popupAlertVideoAds.Alive()?.ShowErrorLoadingAds();
    public void ClosePopupAlertAds() => popupAlertVideoAds.Alive()?.Get<PopupController>()?.ClosePopup();

    /// <summary>Covers everything while an answer from outside is waited for.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (!show && loadingPopup == null) return;
        loadingPopup = loadingPopup.Alive() ?? LoadingOverlay.Make();
        loadingPopup.Node.Active = show;
    }
}

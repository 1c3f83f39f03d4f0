namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    AlertAdsController? popupAlertVideoAds;
    LoadingOverlay? loadingPopup;

    public void ShowPopupQuitGame() =>
        ShowPopupConfirm(
            "quit_title",
            SaveFolder.WriteError is { } refusal ? DescribeSaveError(refusal) : "quit_question",
            "quit_no",
            null,
            Device.RequestExit,
            "quit_yes",
            about: "noto:door"
        );

    public void ShowAlertNoGem() =>
        OfferMore("no_gems", Icons.Gems, "get_gems", ShowPopupMoney, UserDetailManager.GemShortages);

    public void ShowAlertNoCoins() =>
        OfferMore("no_coins", Icons.Coins, "get_coins", ShowPopupExchangeGem, UserDetailManager.CoinShortages);

    public void ShowAlertNoResearch(string missing = "no_research") =>
        OfferMore(missing, Icons.Research, "get_research", ShowPopupBuyResearch);

    public void ShowAlertNoStamina() => OfferMore("alert_out_food", Icons.Energy, "get_stamina", ShowPopupExchangeGem);

    void OfferMore(string missing, Icon about, string get, Action? way, Stored<int>? count = null)
    {
        if (count is not null)
            count.Value++;
        if (way is null)
            ShowAlert("", missing, about);
        else
            ShowPopupConfirm("alert_title", missing, get, way, null, "close", about: about);
    }

    public void ShowAlert(string title, string content, Icon? about = null) =>
        PopupManager.Open<AlertController>().ShowAlert(title, content, about);

    /// <summary>A line that pops up and goes by itself.</summary>
    public void ShowAlertAutoHide(string title, string content) => AlertAutoHideControl.Show(content);

    public PopupConfirmController ShowPopupConfirm(
        string title,
        string content,
        string btnYes,
        Action? yesAction,
        Action? noAction,
        string? btnNo = null,
        bool showBtnNo = true,
        Icon? about = null
    )
    {
        var confirm = PopupManager.Open<PopupConfirmController>();
        confirm.ShowPopupConfirm(title, content, btnYes, btnNo, showBtnNo, about);
        confirm.SetYesAction(yesAction);
        confirm.SetNoAction(noAction);
        return confirm;
    }

    public void ShowAlertVideoAds()
    {
        popupAlertVideoAds = PopupManager.Open<AlertAdsController>();
        popupAlertVideoAds.ShowPopupAlertAds();
    }

    public void ShowAlertVideoAdsFailed() => popupAlertVideoAds.IfAlive()?.ShowErrorLoadingAds();

    public void ClosePopupAlertAds() => popupAlertVideoAds.IfAlive()?.Finish();

    /// <summary>Covers everything while an answer from outside is waited for.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (!show)
            loadingPopup.IfAlive()?.Close();
        else if (loadingPopup.IfAlive() is not { IsClosing: false })
            loadingPopup = PopupManager.Open<LoadingOverlay>();
    }
}

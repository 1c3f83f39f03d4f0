namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    AlertAdsController? popupAlertVideoAds;
    LoadingOverlay? loadingPopup;

    public void ShowPopupQuitGame() =>
        ShowPopupConfirm(
            "quit_title",
            SaveFolder.Refusal is { } refusal ? Reason(refusal) : "quit_question",
            "quit_no",
            null,
            Device.Finish,
            "quit_yes",
            about: "noto:door"
        );

    public void ShowAlertNoGem() =>
        OfferMore("no_gems", Signs.Gems, "get_gems", ShowPopupMoney, UserDetailManager.WithoutGems);

    public void ShowAlertNoCoins() =>
        OfferMore("no_coins", Signs.Coins, "get_coins", ShowPopupExchangeGem, UserDetailManager.WithoutCoins);

    public void ShowAlertNoResearch(string missing = "no_research") =>
        OfferMore(missing, Signs.Research, "get_research", ShowPopupBuyResearch);

    public void ShowAlertNoStamina() => OfferMore("alert_out_food", Signs.Energy, "get_stamina", ShowPopupExchangeGem);

    void OfferMore(string missing, Sign about, string get, Action? way, Stored<int>? count = null)
    {
        if (count is not null)
            count.Value++;
        if (way is null)
            ShowAlert("", missing, about);
        else
            ShowPopupConfirm("alert_title", missing, get, way, null, "close", about: about);
    }

    public void ShowAlert(string title, string content, Sign? about = null) =>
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
        Sign? about = null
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

    public void ShowAlertVideoAdsFailed() => popupAlertVideoAds.Alive()?.ShowErrorLoadingAds();

    public void ClosePopupAlertAds() => popupAlertVideoAds.Alive()?.Finish();

    /// <summary>Covers everything while an answer from outside is waited for.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (!show)
            loadingPopup.Alive()?.Close();
        else if (loadingPopup.Alive() is not { Closing: false })
            loadingPopup = PopupManager.Open<LoadingOverlay>();
    }
}

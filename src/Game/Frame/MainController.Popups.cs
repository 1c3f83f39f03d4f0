namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    AlertAdsController? popupAlertVideoAds;
    LoadingOverlay? loadingPopup;

    /// <summary>
    /// Asks the player whether to close the game. If the save can't be written, the question contains the reason.
    /// </summary>
    public void ShowPopupQuitGame() =>
        ShowPopupConfirm(
            "quit_title",
            SaveFolder.WriteError is { } error ? GetSaveErrorKey(error) : "quit_question",
            "quit_no",
            null,
            Device.RequestExit,
            "quit_yes",
            icon: "noto:door"
        );

    /// <summary>Shows that the player has too few gems, with a button that leads to offers for more.</summary>
    public void ShowAlertNoGem() =>
        OfferMore("no_gems", Icons.Gems, "get_gems", ShowPopupMoney, UserDetailManager.GemShortages);

    /// <summary>Shows that the player has too few coins, with a button that leads to offers for more.</summary>
    public void ShowAlertNoCoins() =>
        OfferMore("no_coins", Icons.Coins, "get_coins", ShowPopupExchangeGem, UserDetailManager.CoinShortages);

    /// <summary>
    /// Shows the localised message <paramref name="messageKey"/>, with a button that leads to offers of research
    /// points. By default, the message is that the player has too few of them.
    /// </summary>
    public void ShowAlertNoResearch(string messageKey = "no_research") =>
        OfferMore(messageKey, Icons.Research, "get_research", ShowPopupBuyResearch);

    /// <summary>
    /// Shows a message that the player has too little stamina, with a button that leads to offers for more.
    /// </summary>
    public void ShowAlertNoStamina() => OfferMore("alert_out_food", Icons.Energy, "get_stamina", ShowPopupExchangeGem);

    void OfferMore(string messageKey, Icon icon, string buttonKey, Action? openOffers, Stored<int>? count = null)
    {
        if (count is not null)
            count.Value++;
        if (openOffers is null)
            ShowAlert("", messageKey, icon);
        else
            ShowPopupConfirm("alert_title", messageKey, buttonKey, openOffers, null, "close", icon: icon);
    }

    /// <summary>Opens a notice.</summary>
    /// <param name="title">The title, or an empty text for the default title.</param>
    public void ShowAlert(string title, string content, Icon? icon = null) =>
        PopupManager.Open<AlertController>().ShowAlert(title, content, icon);

    /// <summary>Shows a short message that disappears automatically.</summary>
    /// <param name="title">Unused.</param>
    public void ShowAlertAutoHide(string title, string content) => AlertAutoHideControl.Show(content);

    /// <summary>Opens a question with the answers yes and no.</summary>
    /// <param name="title">The title, or an empty text for the default title.</param>
    /// <param name="noAction">The action for the answer no. If it is null, no only closes the popup.</param>
    /// <param name="icon">The icon, or null for the default icon.</param>
    public PopupConfirmController ShowPopupConfirm(
        string title,
        string content,
        string btnYes,
        Action? yesAction,
        Action? noAction,
        string? btnNo = null,
        bool showBtnNo = true,
        Icon? icon = null
    )
    {
        var confirm = PopupManager.Open<PopupConfirmController>();
        confirm.ShowPopupConfirm(title, content, btnYes, btnNo, showBtnNo, icon);
        confirm.SetYesAction(yesAction);
        confirm.SetNoAction(noAction);
        return confirm;
    }

    /// <summary>Shows that a video is loading, until <see cref="ClosePopupAlertAds"/> is called.</summary>
    public void ShowAlertVideoAds()
    {
        popupAlertVideoAds = PopupManager.Open<AlertAdsController>();
        popupAlertVideoAds.ShowPopupAlertAds();
    }

    /// <summary>Shows that no video could be loaded, and closes the popup after a moment.</summary>
    public void ShowAlertVideoAdsFailed() => popupAlertVideoAds.IfAlive()?.ShowErrorLoadingAds();

    /// <summary>Closes the popup that <see cref="ShowAlertVideoAds"/> has opened.</summary>
    public void ClosePopupAlertAds() => popupAlertVideoAds.IfAlive()?.ForceClose();

    /// <summary>Covers the screen while the game waits for a reply from outside, or removes the cover.</summary>
    public void ShowPopupLoading(bool show)
    {
        if (!show)
            loadingPopup.IfAlive()?.Close();
        else if (loadingPopup.IfAlive() is not { IsClosing: false })
            loadingPopup = PopupManager.Open<LoadingOverlay>();
    }
}

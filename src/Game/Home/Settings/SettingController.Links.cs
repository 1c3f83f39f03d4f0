namespace Tolvane.QV.Home;

public sealed partial class SettingController
{
    const int ClientType = 1;

    static readonly Stored<string> pushToken = Stored.ForComputer("PushToken", "");

    static readonly (string Name, string Site, Func<string> Path)[] linkedPages =
    [
        ("settings_page", "SocialPage", static () => ""),
        ("settings_chat", "PlayerChat", static () => ""),
        (
            "settings_support",
            "SupportSite",
            static () =>
                $"/GameService2/Support.jsp?deviceId={Uri.EscapeDataString(GameServer.PublicId)}&clientType={ClientType}&deviceName={Uri.EscapeDataString(Device.Name)}"
        ),
        ("settings_privacy", "PublisherSite", static () => "/commercial/gameprivacy.html"),
    ];

    static IEnumerable<Button> CreateLinks() =>
        linkedPages
            .Where(static page => Sites.FindAddress(page.Site) is not null)
            .Select(static page => new Button(page.Name)
            {
                Height = 108,
                Clicked = () => Sites.Open(page.Site, page.Path()),
            });

    static bool IsLinked => PlayerManager._instance?.playerSaveLoginDBModel.login == 1;

    void ToggleLink()
    {
        if (IsLinked)
            UnlinkFaceBook();
        else
            LinkFaceBook();
        btnLink.Text = IsLinked ? "settings_unlink" : "settings_link";
    }

    public void LinkFaceBook() => FacebookController.CallFBLogin();

    public void UnlinkFaceBook() => SaveGameTolvaneManager.Instance.UnlinkAccount();

    /// <summary>Copies the player's public ID to the clipboard.</summary>
    public void DeviceIDClick()
    {
        Device.Clipboard = "ID: " + GameServer.PublicId;
        MainController.GetInstance().ShowAlertAutoHide("", "settings_copied");
    }

    /// <summary>
    /// Shows the push token of this computer, with a button to copy it. Without a token, only reports a missing
    /// network.
    /// </summary>
    public void InfoAction()
    {
        var token = pushToken.Value;
        if (token != "")
            MainController
                .GetInstance()
                .ShowPopupConfirm("settings_token", token, "settings_copy", CopyToken, null, "close");
        else if (!Device.HasNetwork)
            MainController.GetInstance().ShowAlert("", "no_internet");
    }

    public void CopyToken() => Device.Clipboard = pushToken.Value;
}

namespace Tolvane.QV.Frame;

public sealed partial class SettingController
{
    const int ClientType = 1;

    static readonly Stored<string> pushToken = Stored.Computer("PushToken", "");

    static readonly (string Name, string Site, Func<string> Path)[] pages =
    [
        ("settings_page", "SocialPage", static () => ""), ("settings_chat", "PlayerChat", static () => ""),
        ("settings_support", "SupportSite", static () => $"/GameService2/Support.jsp?deviceId={Uri.EscapeDataString(GameServer.PublicId)}&clientType={ClientType}&deviceName={Uri.EscapeDataString(Device.Name)}"),
        ("settings_privacy", "PublisherSite", static () => "/commercial/gameprivacy.html"),
    ];

    /// <summary>Addresses are given to the build. Without one its button is left out, and so with one that is not secure.</summary>
    internal static string? Address(string site) => AppContext.GetData("Ringwall." + site) is string address && address.StartsWith("https://", StringComparison.Ordinal) ? address : null;

    static IEnumerable<Button> Links() => pages.Where(static page => Address(page.Site) is not null).Select(static page => new Button(page.Name) { Height = 108, Clicked = () => Open(page.Site, page.Path()) });
    internal static void Open(string site, string path) { if (Address(site) is { } address) Device.OpenAddress(address + path); }

    public void FbAction() => SupportAction(1);
    public void SupportAction(int page) { if (pages.ElementAtOrDefault(page - 1) is { Site: { } site, Path: { } path }) Open(site, path()); }

    static bool Linked => PlayerManager._instance?.playerSaveLoginDBModel.login == 1;
    void ChangeLink()
    {
        if (Linked) UnlinkFaceBook(); else LinkFaceBook();
        btnLink.Text = Linked ? "settings_unlink" : "settings_link";
    }
    public void LinkFaceBook() => FacebookController.CallFBLogin();
    public void UnlinkFaceBook() => SaveGameTolvaneManager.Instance.UnlinkAccount();

    public void DeviceIDClick()
    {
        Device.Clipboard = "ID: " + GameServer.PublicId;
        MainController.GetInstance().ShowAlertAutoHide("", "settings_copied");
    }

    public void InfoAction()
    {
        var token = pushToken.Value;
        if (token != "") MainController.GetInstance().ShowPopupConfirm("settings_token", token, "settings_copy", CopyToken, null, "close");
        else if (!Device.Reachable) MainController.GetInstance().ShowAlert("", "no_internet");
    }
    public void CopyToken() => Device.Clipboard = pushToken.Value;
}

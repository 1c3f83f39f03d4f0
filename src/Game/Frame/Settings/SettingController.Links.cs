namespace Tolvane.QV.Frame;

public sealed partial class SettingController
{
    const int ClientType = 1;

    static readonly Stored<string> pushToken = Stored.Computer("PushToken", "");

    /// <summary>Addresses are given to the build. Without one its button does nothing, and so with one that is not secure.</summary>
    static void Open(string site, string path = "")
    {
        if (AppContext.GetData("Ringwall." + site) is string address && address.StartsWith("https://", StringComparison.Ordinal)) Device.OpenAddress(address + path);
    }

    public void FbAction() => SupportAction(1);
    public void SupportAction(int page)
    {
        switch (page)
        {
            case 1: Open("SocialPage"); break;
            case 2: Open("PlayerChat"); break;
            case 3: Open("SupportSite", $"/GameService2/Support.jsp?deviceId={Uri.EscapeDataString(Device.Id)}&clientType={ClientType}&deviceName={Uri.EscapeDataString(Device.Name)}"); break;
            case 4: Open("PublisherSite", "/commercial/gameprivacy.html"); break;
        }
    }

    static bool Linked => PlayerManager._instance?.playerSaveLoginDBModel.login == 1;
    void ChangeLink()
    {
        if (Linked) UnlinkFaceBook(); else LinkFaceBook();
        btnLink.Text = Linked ? "settings_unlink" : "settings_link";
    }
    public void LinkFaceBook() => SaveGameTolvaneManager.Instance.LoginWithFb();
    public void UnlinkFaceBook() => SaveGameTolvaneManager.Instance.UnlinkAccount();

    public void DeviceIDClick()
    {
        Device.Clipboard = "ID: " + Device.Id;
        txtDevice.Color = Palette.Bad;
    }

    public void InfoAction()
    {
        var token = pushToken.Value;
        if (token != "") MainController.GetInstance().ShowAlert("settings_token", token);
        else if (!Device.Reachable) MainController.GetInstance().ShowAlert("", "no_internet");
    }
    public void CopyToken() => Device.Clipboard = pushToken.Value;
}

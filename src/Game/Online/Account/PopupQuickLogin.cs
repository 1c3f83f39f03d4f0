using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>The popup in which the player enters a name, either to sign in or to change the current name.</summary>
public sealed class PopupQuickLogin : BasePopup
{
    readonly TextField txtUserName = new("account_name_hint") { MaxLength = PlayerName.MaxLength };
    readonly PrimaryButton enter = new() { Grow = 1, IsInteractable = false };
    readonly string previousName = SaveGameTolvaneManager.IsLoggedIn
        ? PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? ""
        : "";
    readonly string title = SaveGameTolvaneManager.IsLoggedIn ? "account_rename" : "account_quick";

    readonly Button other = new("account_code_have")
    {
        Active = !SaveGameTolvaneManager.IsLoggedIn && AccountCode.IsOffered,
    };

    public PopupQuickLogin()
    {
        other.Clicked = Close + (Action)(static () => PopupManager.Open<PopupAccountCode>());
        enter.Text = title;
        enter.Clicked = QuickLogin;
        txtUserName.Text = previousName;
        txtUserName.Changed = name =>
        {
            var typedName = PlayerName.Normalize(name);
            enter.IsInteractable = typedName != "" && typedName != previousName;
        };
        txtUserName.Submitted = _ => QuickLogin();
    }

    protected override Widget Build() =>
        new PopupFrame(title, Close)
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children = [new Label("account_name_why", Style.Body), txtUserName, other],
            },
            Buttons =
            [
                SaveGameTolvaneManager.IsLoggedIn
                    ? new("cancel") { Grow = 1, Clicked = Close }
                    : new Button("account_guest") { Grow = 1, Clicked = Close + (Action)SignIn.AsGuest },
                enter,
            ],
        };

    protected override void OnStart() => txtUserName.IsFocused = true;

    void QuickLogin()
    {
        var name = PlayerName.Normalize(txtUserName.Text);
        if (name == "" || name == previousName || IsClosing)
            return;
        Close();
        if (SaveGameTolvaneManager.IsLoggedIn)
            SignIn.Rename(name);
        else
            SignIn.WithName(name);
    }
}

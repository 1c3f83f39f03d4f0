namespace Tolvane.QV.Online;

/// <summary>Asks what others shall call the player.</summary>
public sealed class PopupQuickLogin : BasePopup
{
    /// <summary>As long as the server keeps it.</summary>
    const int Longest = 24;

    readonly TextField txtUserName = new("account_name_hint") { MaxLength = Longest };
    readonly PrimaryButton enter = new("account_quick") { Grow = 1, Interactable = false };

    public PopupQuickLogin()
    {
        enter.Clicked = QuickLogin;
        txtUserName.Changed = name => enter.Interactable = name.Trim() != "";
        txtUserName.Submitted = _ => QuickLogin();
    }

    protected override Widget Build() => new PopupFrame("account_quick", Close)
    {
        Body = new Column { Gap = 32, Across = null, Children = [new Label("account_name_why", Style.Body), txtUserName] },
        Buttons = [new Button("cancel") { Grow = 1, Clicked = Close }, enter],
    };

    protected override void OnStart() => txtUserName.Focused = true;

    void QuickLogin()
    {
        var name = txtUserName.Text.Trim();
        if (name == "" || Closing) return;
        Close();
        SignIn.As(name);
    }
}

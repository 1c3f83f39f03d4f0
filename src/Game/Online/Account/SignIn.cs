namespace Tolvane.QV.Online;

/// <summary>Signs the player in under a name of his own, and leads him on by what the server has of him.</summary>
public static class SignIn
{
    static MainController Main => MainController.GetInstance();
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    public static void As(string name)
    {
        Main.ShowPopupLoading(true);
        Cloud.LoginWithUserName(name, static login =>
        {
            Main.ShowPopupLoading(false);
            Lead(login);
        });
    }

    static void Lead(LoginResult? login)
    {
        if (login is null) Main.ShowAlert("", "account_sign_in_failed");
        else if (login.IsNew || Http.IsInside)
        {
            // Alone there is no other computer: a copy is from this one, and older.
            Cloud.KeepLocalData();
            Main.ShowAlert("", "account_linked", "noto:party-popper");
        }
        else SynDataController.Open(login);
    }

    /// <summary>
    /// For what needs an account. Who plays alone gets one without being asked; elsewhere the player says who he is, and
    /// comes again.
    /// </summary>
    /// <param name="reason">Why he should.</param>
    /// <param name="done">Hears whether he has one now.</param>
    public static void First(string reason, Action<bool> done)
    {
        if (!Http.IsInside && MainController.ShowPopupProfile is { } profile)
        {
            Main.ShowAlertAutoHide("", reason);
            profile();
            return;
        }
        Main.ShowPopupLoading(true);
        Cloud.LoginWithUserName(Texts.Of("pvp_guest"), login =>
        {
            Main.ShowPopupLoading(false);
            // A copy from before a new game began: this one goes on.
            if (login is { IsNew: false }) Cloud.KeepLocalData();
            done(SaveGameTolvaneManager.UserId.Length > 0);
        });
    }
}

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
}

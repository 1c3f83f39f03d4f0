using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>Signs the player in and out, and changes the player's name.</summary>
public static class SignIn
{
    static MainController Main => MainController.GetInstance();
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    /// <summary>
    /// Signs the player out before a new game starts, and deletes the data of the embedded server. Doesn't delete the
    /// local save.
    /// </summary>
    public static void SignOutForNewGame()
    {
        SaveGameTolvaneManager.PrefersLocalSave.Value = true;
        Cloud.UnlinkAccount();
        EmbeddedServer.DeleteData();
    }

    /// <summary>Changes the name that other players see. If the server doesn't accept it, shows a message.</summary>
    public static void Rename(string name)
    {
        Main.ShowPopupLoading(true);
        Cloud.ChangeName(
            name,
            static changed =>
            {
                Main.ShowPopupLoading(false);
                if (!changed)
                    Main.ShowAlert("", "account_rename_failed");
            }
        );
    }

    /// <summary>
    /// Signs the player in to the current server. <paramref name="name"/> is the name that other players will see.
    /// </summary>
    public static void WithName(string name) =>
        RunLogin(onCompleted => Cloud.LoginWithUserName(name, onCompleted), HandleLogin);

    /// <summary>Signs the player in to the current server without a name, so that the server chooses one.</summary>
    public static void AsGuest() => RunLogin(Cloud.ChallengeServer, HandleLogin);

    /// <summary>
    /// Signs in to the account of another computer with the account code that is shown there. If that fails, the player
    /// can correct the code.
    /// </summary>
    public static void WithCode(string code) =>
        RunLogin(
            onCompleted => Cloud.LoginWithCode(code, onCompleted),
            static login =>
            {
                if (login is { IsNew: false })
                {
                    HandleLogin(login);
                    return;
                }
                Main.ShowAlert("", login is null ? FailureTextKey : "account_code_unknown");
                PopupManager.Top!.Closed += static () => PopupManager.Open<PopupAccountCode>();
            }
        );

    /// <summary>
    /// The localisation key of the message after a failed sign-in. If the server has rejected the game's keys, it
    /// doesn't help to try again later.
    /// </summary>
    static string FailureTextKey => KeyMismatchNotice.WereKeysRejected ? "server_keys" : "account_sign_in_failed";

    static void RunLogin(Action<Action<LoginResult?>> login, Action<LoginResult?> handleResult)
    {
        Main.ShowPopupLoading(true);
        login(result =>
        {
            Main.ShowPopupLoading(false);
            handleResult(result);
        });
    }

    static void HandleLogin(LoginResult? login)
    {
        if (login is null)
            Main.ShowAlert("", FailureTextKey);
        else if (login.IsNew || Http.UsesEmbeddedServer)
        {
            // The save on the embedded server is always from this computer, so the local one is newer.
            Cloud.KeepLocalData();
            Main.ShowAlert("", "account_linked", "noto:party-popper");
        }
        else if (login.NeedsUpdate)
        {
            Cloud.CancelSaveChoice();
            Main.ShowAlert("", SaveGameTolvaneManager.NewerVersionError);
        }
        else
            SaveChoice.Open(login with { CanCancel = true });
    }

    /// <summary>
    /// Signs the player in to the embedded server. With an external server, only shows the localised message
    /// <paramref name="reasonKey"/> and opens the profile, so that the player can sign in there.
    /// </summary>
    /// <param name="onCompleted">Called with whether the player is signed in. It isn't called if the profile opens.</param>
    public static void RequestSignIn(string reasonKey, Action<bool> onCompleted)
    {
        if (!Http.UsesEmbeddedServer && MainController.ShowPopupProfile is { } profile)
        {
            profile();
            // Show the reason last. Otherwise the profile would cover it.
            Main.ShowAlertAutoHide("", reasonKey);
            return;
        }
        Main.ShowPopupLoading(true);
        Cloud.LoginWithUserName(
            PlayerName.Normalize(PlayerManager.GetInstance().DisplayName),
            login =>
            {
                Main.ShowPopupLoading(false);
                // If the server has a save, it is from before a new game was started. Keep the local one.
                if (login is { IsNew: false })
                    Cloud.KeepLocalData();
                onCompleted(SaveGameTolvaneManager.UserId.Length > 0);
            }
        );
    }
}

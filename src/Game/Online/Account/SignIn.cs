using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// Signs the player in, and lets the player choose if the server has another save. The game also signs in automatically
/// if the player has switched to another server or played on another computer.
/// </summary>
public static class SignIn
{
    /// <summary>
    /// The maximum time in seconds to wait for the server before the player is asked to choose a save.
    /// </summary>
    const double MaxWaitSeconds = 3;

    static MainController Main => MainController.GetInstance();
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    /// <summary>The save on the server that the player still has to accept or reject, or null.</summary>
    static LoginResult? foundSave;

    /// <summary>Registers the choice between two saves as a prompt on the home screen.</summary>
    public static void Register()
    {
        foundSave = null;
        HomePrompts.Register(
            HomePromptPriority.Account,
            static () => foundSave is not null && Cloud.IsSaveChoicePending,
            static () => Cloud.Run(RefreshFoundSave())
        );
    }

    /// <summary>
    /// Asks the server for its current save, which may have changed since it was found, then lets the player choose. If
    /// the server doesn't answer, the known state is shown.
    /// </summary>
    static IEnumerator<Wait> RefreshFoundSave()
    {
        // The player may have made progress on this computer in the meantime.
        foundSave = foundSave! with
        {
            IsContinuation = false,
        };
        Main.ShowPopupLoading(true);
        var unsentChanges = UnsentChanges.FindAsync();
        yield return Wait.Until(() => unsentChanges.IsCompleted);
        var answered = false;
        Reconnect(allSent: !unsentChanges.Result.HasProgress, completed: () => answered = true);
        yield return Wait.Until(() => answered, MaxWaitSeconds);
        if (!answered)
            Http.CancelAwaited();
        yield return Wait.Until(() => answered);
        Main.ShowPopupLoading(false);
        if (foundSave is { } save && Cloud.IsSaveChoicePending)
            OpenSaveChoice(save);
    }

    static void OpenSaveChoice(LoginResult login)
    {
        foundSave = null;
        SynDataController.Open(login);
    }

    /// <summary>Looks for a newer version of the save from another computer while the title screen is open.</summary>
    public static void CheckForContinuation() =>
        SaveGameTolvaneManager.CheckForContinuation(static () => Reconnect(allSent: true));

    /// <summary>
    /// Opens the screen that loads the newer version of the save from another computer. Returns false if there is none,
    /// so that the game can start.
    /// </summary>
    public static bool OpenContinuation()
    {
        if (foundSave is not { IsContinuation: true } newerSave || !Cloud.IsSaveChoicePending)
            return false;
        OpenSaveChoice(newerSave);
        return true;
    }

    /// <summary>
    /// Signs in again in the background. The player only notices it if there are two saves to choose from.
    /// </summary>
    /// <param name="allSent">
    /// Whether the server already had all progress from this computer. False if the player has switched to another
    /// server.
    /// </param>
    /// <param name="completed">Called when the attempt has ended.</param>
    public static void Reconnect(bool allSent = false, Action? completed = null) =>
        Cloud.LoginWithUserName(
            PlayerName.Normalize(PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? ""),
            login =>
            {
                if (Http.UsesEmbeddedServer || login is { IsCloudOutdated: true })
                    Cloud.KeepLocalData();
                if (login is not null)
                    foundSave = Cloud.IsSaveChoicePending
                        ? login with
                        {
                            IsContinuation =
                                allSent
                                && SaveGameTolvaneManager.IsLoggedIn
                                && SaveGameTolvaneManager.IsAfterLastSync(login.CloudTime),
                        }
                        : null;
                completed?.Invoke();
            }
        );

    /// <summary>
    /// Removes the previous player's online data before a new game. Signs out and deletes the data of the embedded
    /// server.
    /// </summary>
    public static void StartOver()
    {
        SaveGameTolvaneManager.PrefersLocalSave.Value = true;
        Cloud.UnlinkAccount();
        EmbeddedServer.DeleteData();
    }

    /// <summary>Changes the name that other players see. Shows a message if that fails.</summary>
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

    /// <summary>Signs in with a name that other players see.</summary>
    public static void WithName(string name) =>
        RunLogin(completed => Cloud.LoginWithUserName(name, completed), HandleLogin);

    /// <summary>Signs in without a name. The server chooses one.</summary>
    public static void AsGuest() => RunLogin(Cloud.ChallengeServer, HandleLogin);

    /// <summary>
    /// Signs in to the account of another computer. If that fails, the popup opens again with the code that the player
    /// has typed.
    /// </summary>
    public static void WithCode(string code) =>
        RunLogin(
            completed => Cloud.LoginWithCode(code, completed),
            static login =>
            {
                if (login is { IsNew: false })
                {
                    HandleLogin(login);
                    return;
                }
                Main.ShowAlert("", login is null ? "account_sign_in_failed" : "account_code_unknown");
                PopupManager.Top!.Closed += static () => PopupManager.Open<PopupAccountCode>();
            }
        );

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
            Main.ShowAlert("", "account_sign_in_failed");
        else if (login.IsNew || Http.UsesEmbeddedServer)
        {
            // The save on the embedded server is always from this computer, so the local one is newer.
            Cloud.KeepLocalData();
            Main.ShowAlert("", "account_linked", "noto:party-popper");
        }
        else
            OpenSaveChoice(login with { CanCancel = true });
    }

    /// <summary>
    /// Makes sure that the player is signed in, for features that require an account. With the embedded server, this
    /// happens automatically. Otherwise, the profile opens and the player has to start the feature again after signing
    /// in.
    /// </summary>
    /// <param name="reason">The localisation key of a text that explains why an account is needed.</param>
    /// <param name="completed">Called with whether the player is signed in. It isn't called if the profile opens.</param>
    public static void EnsureSignedIn(string reason, Action<bool> completed)
    {
        if (!Http.UsesEmbeddedServer && MainController.ShowPopupProfile is { } profile)
        {
            Main.ShowAlertAutoHide("", reason);
            profile();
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
                completed(SaveGameTolvaneManager.UserId.Length > 0);
            }
        );
    }
}

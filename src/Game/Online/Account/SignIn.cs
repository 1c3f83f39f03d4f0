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

    /// <summary>
    /// Makes the home screen ask the player which save to use, if the server has a different one than this computer.
    /// </summary>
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
    /// Requests the current state of the save on the server, then lets the player choose between it and the local save.
    /// If the server doesn't answer, the last known state is shown.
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
        Reconnect(allSent: !unsentChanges.Result.HasProgress, onCompleted: () => answered = true);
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

    /// <summary>
    /// While the title screen is open, checks whether another computer has uploaded a newer version of the save. If so,
    /// <see cref="OpenContinuation"/> can open it.
    /// </summary>
    public static void CheckForContinuation() =>
        SaveGameTolvaneManager.CheckForContinuation(static () => Reconnect(allSent: true));

    /// <summary>
    /// Opens the screen that loads the newer version of the save from another computer. Returns false if no newer
    /// version was found, so that the game can start.
    /// </summary>
    public static bool OpenContinuation()
    {
        if (foundSave is not { IsContinuation: true } newerSave || !Cloud.IsSaveChoicePending)
            return false;
        OpenSaveChoice(newerSave);
        return true;
    }

    /// <summary>
    /// Signs in again in the background, and calls <paramref name="onCompleted"/> when the attempt has ended.
    /// <paramref name="allSent"/> must be true if the server already had all progress from this computer.
    /// </summary>
    /// <param name="allSent">
    /// Whether the server already had all progress from this computer. False if the player has switched to another
    /// server.
    /// </param>
    public static void Reconnect(bool allSent = false, Action? onCompleted = null) =>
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
                onCompleted?.Invoke();
            }
        );

    /// <summary>Signs the player out before a new game starts. Also deletes the data of the embedded server.</summary>
    public static void StartOver()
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

    /// <summary>Signs the player in with the name that other players will see.</summary>
    public static void WithName(string name) =>
        RunLogin(onCompleted => Cloud.LoginWithUserName(name, onCompleted), HandleLogin);

    /// <summary>Signs the player in without a name, so that the server chooses one.</summary>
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
    /// Makes sure that the player is signed in, and calls <paramref name="onCompleted"/> with the result. With an
    /// external server, shows the localised text <paramref name="reasonKey"/> and opens the profile instead, so that
    /// the player can sign in there.
    /// </summary>
    /// <param name="onCompleted">Called with whether the player is signed in. It isn't called if the profile opens.</param>
    public static void EnsureSignedIn(string reasonKey, Action<bool> onCompleted)
    {
        if (!Http.UsesEmbeddedServer && MainController.ShowPopupProfile is { } profile)
        {
            Main.ShowAlertAutoHide("", reasonKey);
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
                onCompleted(SaveGameTolvaneManager.UserId.Length > 0);
            }
        );
    }
}

using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// Signs the player in under a name of his own, and leads him on by what the server has of him. It does so by itself when he
/// has moved to another server, or has played at another computer meanwhile.
/// </summary>
public static class SignIn
{
    /// <summary>Seconds for which the question waits for an answer of the server.</summary>
    const double MaxWaitSeconds = 3;

    static MainController Main => MainController.GetInstance();
    static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    /// <summary>The other save that waits for the player's choice.</summary>
    static LoginResult? foundSave;

    public static void Register()
    {
        foundSave = null;
        HomePrompts.Register(
            HomePromptPriority.Account,
            static () => foundSave is not null && Cloud.IsSaveChoicePending,
            static () => Cloud.Run(RefreshFoundSave())
        );
    }

    /// <summary>The other computer may have gone on since it was noticed. Without an answer he is asked about what is known.</summary>
    static IEnumerator<Wait> RefreshFoundSave()
    {
        // By now he may have played here, too.
        foundSave = foundSave! with
        {
            IsContinuation = false,
        };
        Main.ShowPopupLoading(true);
        var looking = UnsentChanges.FindAsync();
        yield return Wait.Until(() => looking.IsCompleted);
        var answered = false;
        Reconnect(allSent: !looking.Result.HasProgress, then: () => answered = true);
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

    /// <summary>At the title: whoever played on at another computer goes on with that save.</summary>
    public static void CheckForContinuation() =>
        SaveGameTolvaneManager.CheckForContinuation(static () => Reconnect(allSent: true));

    /// <summary>False when there is nothing to fetch before the game begins.</summary>
    public static bool OpenContinuation()
    {
        if (foundSave is not { IsContinuation: true } later || !Cloud.IsSaveChoicePending)
            return false;
        OpenSaveChoice(later);
        return true;
    }

    /// <summary>He notices it only where he has to choose between two saves.</summary>
    /// <param name="allSent">The server had all that was played here. Another one, to which he has moved, can't have had it.</param>
    public static void Reconnect(bool allSent = false, Action? then = null) =>
        Cloud.LoginWithUserName(
            PlayerName.Clean(PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? ""),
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
                then?.Invoke();
            }
        );

    /// <summary>Before a new game: what the account and the server inside had of the old player is not for the new one.</summary>
    public static void StartOver()
    {
        SaveGameTolvaneManager.PrefersLocalSave.Value = true;
        Cloud.UnlinkAccount();
        EmbeddedServer.DeleteData();
    }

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

    public static void WithName(string name) =>
        RunLogin(answered => Cloud.LoginWithUserName(name, answered), HandleLogin);

    /// <summary>The server finds a name for who types none.</summary>
    public static void AsGuest() => RunLogin(Cloud.ChallengeServer, HandleLogin);

    /// <summary>The account of another computer. A wrong digit doesn't cost all of them: the page opens again as it was.</summary>
    public static void WithCode(string code) =>
        RunLogin(
            answered => Cloud.LoginWithCode(code, answered),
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

    static void RunLogin(Action<Action<LoginResult?>> login, Action<LoginResult?> lead)
    {
        Main.ShowPopupLoading(true);
        login(result =>
        {
            Main.ShowPopupLoading(false);
            lead(result);
        });
    }

    static void HandleLogin(LoginResult? login)
    {
        if (login is null)
            Main.ShowAlert("", "account_sign_in_failed");
        else if (login.IsNew || Http.UsesEmbeddedServer)
        {
            // Alone there is no other computer: a copy is from this one, and older.
            Cloud.KeepLocalData();
            Main.ShowAlert("", "account_linked", "noto:party-popper");
        }
        else
            OpenSaveChoice(login with { CanCancel = true });
    }

    /// <summary>
    /// For what needs an account. Who plays alone gets one without being asked; elsewhere the player says who he is, and
    /// comes again.
    /// </summary>
    /// <param name="reason">Why he should.</param>
    /// <param name="done">Hears whether he has one now.</param>
    public static void EnsureSignedIn(string reason, Action<bool> done)
    {
        if (!Http.UsesEmbeddedServer && MainController.ShowPopupProfile is { } profile)
        {
            Main.ShowAlertAutoHide("", reason);
            profile();
            return;
        }
        Main.ShowPopupLoading(true);
        Cloud.LoginWithUserName(
            PlayerName.Clean(PlayerManager.GetInstance().DisplayName),
            login =>
            {
                Main.ShowPopupLoading(false);
                // A copy from before a new game began: this one goes on.
                if (login is { IsNew: false })
                    Cloud.KeepLocalData();
                done(SaveGameTolvaneManager.UserId.Length > 0);
            }
        );
    }
}

using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// The choice between the local save and another one on the server. The game finds the other save by signing in again,
/// for example if the player has switched to another server or played on another computer.
/// </summary>
public static class SaveChoice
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
    /// Whether the player was asked to update the game, which the save on the server requires. Until the update, the
    /// local save isn't uploaded.
    /// </summary>
    static readonly Stored<bool> hasAskedForUpdate = Stored.ForSession("cloud_newer_told", false);

    /// <summary>
    /// Registers the choice between the local save and the one on the server. The home screen asks the player to choose
    /// if the two differ.
    /// </summary>
    public static void Register()
    {
        foundSave = null;
        HomePrompts.Register(HomePromptPriority.Account, static () => IsPending, static () => TryOpen());
    }

    /// <summary>Whether the player still has to accept or reject a save on the server.</summary>
    public static bool IsPending =>
        foundSave is { } save && Cloud.IsSaveChoicePending && !(save.NeedsUpdate && hasAskedForUpdate.Value);

    /// <summary>
    /// Lets the player continue with a different save that the game has found on the server, or choose between the two.
    /// If that save needs an update of the game, only shows a message. Returns false if there is none.
    /// </summary>
    public static bool TryOpen()
    {
        if (!IsPending)
            return false;
        if (foundSave is { NeedsUpdate: true })
        {
            hasAskedForUpdate.Value = true;
            Main.ShowAlert("", SaveGameTolvaneManager.NewerVersionError);
        }
        else
            Cloud.Run(RefreshFoundSave());
        return true;
    }

    /// <summary>
    /// Requests the current state of the save on the server, then lets the player choose between it and the local save.
    /// If the server doesn't answer, the last known state is shown.
    /// </summary>
    static IEnumerator<Wait> RefreshFoundSave()
    {
        Main.ShowPopupLoading(true);
        // A new day may have begun in this frame.
        yield return Wait.After(Cloud.NewDayWork);
        var unsentChanges = UnsentChanges.FindAsync();
        yield return Wait.Until(() => unsentChanges.IsCompleted);
        // The player may have made progress on this computer in the meantime.
        if (foundSave is not null && unsentChanges.Result.HasProgress)
            foundSave = foundSave with { IsNewerVersion = false };
        var answered = false;
        Reconnect(allSent: !unsentChanges.Result.HasProgress, onCompleted: () => answered = true);
        yield return Wait.Until(() => answered, MaxWaitSeconds);
        if (!answered)
            Http.CancelAwaitedRequests();
        yield return Wait.Until(() => answered);
        Main.ShowPopupLoading(false);
        if (foundSave is { NeedsUpdate: false } save && Cloud.IsSaveChoicePending)
            Open(save);
    }

    /// <summary>
    /// Opens the screen on which the player chooses between the local save and the one that
    /// <paramref name="otherSave"/> describes.
    /// </summary>
    internal static void Open(LoginResult otherSave)
    {
        foundSave = null;
        SynDataController.Open(otherSave);
    }

    /// <summary>
    /// While the title screen is open, checks whether another computer has uploaded a newer version of the save. If so,
    /// <see cref="TryOpenNewerSave"/> can open it.
    /// </summary>
    public static void CheckForNewerSave()
    {
        // The player may have made progress on this computer since this save was found.
        foundSave = null;
        SaveGameTolvaneManager.CheckForNewerSave(static () => Reconnect(allSent: true));
    }

    /// <summary>
    /// Opens the screen that loads the newer version of the save from another computer. Returns false if no newer
    /// version was found, so that the game can start.
    /// </summary>
    public static bool TryOpenNewerSave()
    {
        if (foundSave is not { IsNewerVersion: true, NeedsUpdate: false } newerSave || !Cloud.IsSaveChoicePending)
            return false;
        Open(newerSave);
        return true;
    }

    /// <summary>
    /// Signs in again in the background, and calls <paramref name="onCompleted"/> when the attempt has ended, even if
    /// it has failed.
    /// </summary>
    /// <param name="allSent">
    /// Whether the server already had all progress from this computer. False if the player has switched to another
    /// server.
    /// </param>
    public static void Reconnect(bool allSent = false, Action? onCompleted = null)
    {
        var name = PlayerName.Normalize(PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? "");
        // Keep the name on an external server, because the player may have changed it on another computer.
        var newName = Http.UsesEmbeddedServer ? name : "";
        Cloud.LoginWithUserName(
            newName,
            login =>
            {
                // Don't keep a generated name, because every embedded server gives its first guest the same one.
                if (login is { IsNew: true } && !PlayerName.IsGenerated(name))
                    Cloud.ChangeName(name, static _ => { });
                if (Http.UsesEmbeddedServer || login is { IsCloudOutdated: true })
                    Cloud.KeepLocalData();
                if (login is not null)
                    foundSave = Cloud.IsSaveChoicePending
                        ? login with
                        {
                            // Keep the previous result, because a sync while the choice is pending doesn't look for
                            // progress.
                            IsNewerVersion =
                                (allSent || foundSave is { IsNewerVersion: true })
                                && SaveGameTolvaneManager.IsLoggedIn
                                && SaveGameTolvaneManager.IsAfterLastSync(login.CloudTime),
                        }
                        : null;
                onCompleted?.Invoke();
            }
        );
    }
}

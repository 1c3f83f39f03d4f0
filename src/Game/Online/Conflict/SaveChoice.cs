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

    /// <summary>
    /// The save on the server about which the player still has to be asked, or null. <see cref="Open"/> sets it to null.
    /// </summary>
    static LoginResult? FoundSave
    {
        // The player may have signed out or replaced one of the saves since then.
        get => field is { } save && Cloud.IsSaveChoicePending ? save : null;
        set;
    }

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
        FoundSave = null;
        HomePrompts.Register(HomePromptPriority.Account, static () => IsDue, static () => TryOpen());
    }

    /// <summary>
    /// Whether the game has found a different save on the server and the player must still be told. The home screen and
    /// endless battles then call <see cref="TryOpen"/>.
    /// </summary>
    public static bool IsDue => FoundSave is { } save && !(save.NeedsUpdate && hasAskedForUpdate.Value);

    /// <summary>
    /// Lets the player continue with a different save that the game has found on the server, or choose between the two.
    /// If that save needs an update of the game, only shows a message. Returns false if there is none.
    /// </summary>
    public static bool TryOpen()
    {
        if (!IsDue)
            return false;
        if (FoundSave is { NeedsUpdate: true })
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
        var allSent = !unsentChanges.Result.HasProgress;
        var answered = false;
        Reconnect(onCompleted: () => answered = true);
        yield return Wait.Until(() => answered, MaxWaitSeconds);
        if (!answered)
            Http.CancelAwaitedRequests();
        yield return Wait.Until(() => answered);
        Main.ShowPopupLoading(false);
        if (FoundSave is { NeedsUpdate: false } save)
            Open(save with { IsNewerVersion = IsNewerVersion(save, allSent) });
    }

    /// <summary>
    /// Opens the screen on which the player chooses between the local save and the one that
    /// <paramref name="otherSave"/> describes.
    /// </summary>
    internal static void Open(LoginResult otherSave)
    {
        FoundSave = null;
        SynDataController.Open(otherSave);
    }

    /// <summary>
    /// While the title screen is open, checks whether another computer has uploaded a newer version of the save. If so,
    /// <see cref="TryOpenNewerSave"/> can open it.
    /// </summary>
    public static void CheckForNewerSave()
    {
        // The player may have made progress on this computer since this save was found.
        FoundSave = null;
        SaveGameTolvaneManager.CheckForNewerSave(static () => Reconnect(allSent: true));
    }

    /// <summary>
    /// Opens the screen that loads the newer version of the save from another computer. Returns false if no newer
    /// version was found, so that the game can start.
    /// </summary>
    public static bool TryOpenNewerSave()
    {
        if (FoundSave is not { IsNewerVersion: true, NeedsUpdate: false } newerSave)
            return false;
        Open(newerSave);
        return true;
    }

    /// <summary>
    /// Signs in again in the background, and calls <paramref name="onCompleted"/> when the attempt has ended, even if
    /// it has failed.
    /// </summary>
    /// <param name="allSent">Whether the server is known to have all progress from this computer.</param>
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
                    FoundSave = login with { IsNewerVersion = IsNewerVersion(login, allSent) };
                onCompleted?.Invoke();
            }
        );
    }

    /// <summary>
    /// Returns whether a save on the server is a newer version of the local one. <paramref name="allSent"/> is whether
    /// the server is known to have all progress from this computer.
    /// </summary>
    static bool IsNewerVersion(LoginResult save, bool allSent) =>
        allSent && SaveGameTolvaneManager.IsLoggedIn && SaveGameTolvaneManager.IsAfterLastSync(save.CloudTime);
}

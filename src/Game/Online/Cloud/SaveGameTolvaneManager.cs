namespace Tolvane.QV.Online;

/// <summary>
/// Manages the player's account and the copy of the save on the game server. This component is kept when the scene
/// changes.
/// </summary>
public sealed partial class SaveGameTolvaneManager : Component
{
    const double SyncSeconds = 300;

    /// <summary>
    /// The time in seconds between uploads during a battle that may last for hours. It is much longer than
    /// <see cref="SyncSeconds"/>, because the player may have left the battle running and now use another computer.
    /// Each upload can then cause a conflict there.
    /// </summary>
    const double BattleUploadSeconds = 1800;

    /// <summary>
    /// The time in seconds that a computer may need to reconnect after sleep mode. If a sync fails, the next one starts
    /// only after <see cref="SyncSeconds"/>.
    /// </summary>
    const double ConnectSeconds = 10;

    /// <summary>
    /// The pause in seconds between attempts to reach a server that hasn't answered for <see cref="ConnectSeconds"/>.
    /// </summary>
    const double LateRetryPauseSeconds = 5;

    /// <summary>
    /// The maximum time in seconds to wait until the home screen has begun a new day. An open popup can delay the day.
    /// </summary>
    const double NewDaySeconds = 2;

    /// <summary>
    /// The interval in seconds at which the title screen looks for a newer save from another computer.
    /// </summary>
    const double TitleSeconds = 20;

    /// <summary>
    /// The earliest time at which to sign in again after the player's choice of a save has failed. Otherwise the player
    /// would be asked again and again and could never play.
    /// </summary>
    double askAgainTime;

    /// <summary>
    /// Whether a new day has begun for a player with the VIP pass or a subscription, and the server doesn't know it yet.
    /// The next sync then uploads the save even if the player has made no progress.
    /// </summary>
    static readonly Stored<bool> hasUnsentGifts = Stored.ForComputer("cloud_gift", false);

    static SaveGameTolvaneManager? instance;

    public static SaveGameTolvaneManager Instance =>
        instance.IfAlive()
        ?? (instance = Scenes.PersistentRoot.Add(new Node("cloud save")).Attach(new SaveGameTolvaneManager()));

    static PlayerManager Store => PlayerManager.GetInstance();
    static PlayerSaveLoginDBModel Login => Store.playerSaveLoginDBModel;

    /// <summary>Whether the player is signed in to the current server.</summary>
    public static bool IsLoggedIn => Login.login > 0 && !HasServerChanged;

    /// <summary>The address of the server on which the player has an account.</summary>
    static readonly Stored<string> accountServer = Stored.ForComputer("account_server", "");

    /// <summary>Whether the player has signed in to a different server than the current one.</summary>
    static bool HasServerChanged => Login.login > 0 && accountServer.Exists && accountServer.Value != Http.BaseAddress;

    /// <summary>
    /// Whether the player is signed in to an external server, which keeps a copy of the save for other computers.
    /// </summary>
    public static bool UsesCloudSave => IsLoggedIn && !Http.UsesEmbeddedServer;

    /// <summary>The user ID, or an empty string if the player isn't signed in.</summary>
    public static string UserId => IsLoggedIn ? Login.userId ?? "" : "";

    /// <summary>Registers the regular upload of the save, which runs while the home screen is open.</summary>
    public static void Register()
    {
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                Instance.RunSceneWork(Instance.SyncAtHome());
        };
        NewDay.AddEndAction(
            "cloud",
            static () =>
            {
                if (!UsesCloudSave)
                    return;
                // The player gets these gifts for each day on which the game was opened. If the server doesn't know the
                // day that now begins, its gifts are missing on another computer.
                if (VipGifts.AreGivenDaily)
                    hasUnsentGifts.Value = true;
                Instance.NewDayWork = Instance.Run(IgnoreNewDayChanges(UnsentChanges.FindAsync()));
            }
        );
    }

    /// <summary>
    /// The routine that marks the automatic changes of the last new day as uploaded, or null. Until it has ended, they
    /// count as progress.
    /// </summary>
    internal Routine? NewDayWork { get; private set; }

    /// <summary>
    /// Marks the automatic changes at the start of a new day as uploaded, so that they don't count as the player's
    /// progress. Does nothing if <paramref name="previousChanges"/>, the changes before the new day, already contain
    /// progress.
    /// </summary>
    static IEnumerator<Wait> IgnoreNewDayChanges(Task<UnsentChanges> previousChanges)
    {
        yield return Wait.EndOfFrame;
        var newChanges = UnsentChanges.FindAsync();
        yield return Wait.Until(() => previousChanges.IsCompleted && newChanges.IsCompleted);
        if (!previousChanges.Result.HasProgress)
            newChanges.Result.MarkProgressSent();
    }

    protected override void OnPause(bool paused)
    {
        // The player may leave the game open and continue on another computer.
        if (paused && Scenes.CurrentName != Game.SplashScene)
            UploadProgress();
    }

    /// <summary>The repeated task of the current scene, such as syncing on the home screen.</summary>
    Routine? sceneWork;

    void RunSceneWork(IEnumerator<Wait> task)
    {
        sceneWork?.Stop();
        sceneWork = Run(task);
    }

    IEnumerator<Wait> SyncAtHome()
    {
        while (Scenes.CurrentName == GameDataManager.HomeScene)
        {
            forceSynData();
            // The game clock includes the time in sleep mode, and real time doesn't.
            var lastSync = Now;
            var nextSync = Time.RealSeconds + SyncSeconds;
            bool IsSyncDue() => Math.Abs((Now - lastSync).TotalSeconds) >= SyncSeconds;
            // Other players must see new scores even if this player never opens the leaderboards. The server refuses
            // scores that the uploaded save doesn't contain. The first upload may be later, when the player signs in.
            yield return Wait.Until(() => IsSyncDue() || (!IsTransferring && SyncError is null));
            if (SyncError is null)
                TopUserManager.GetInstance().SendImprovedScores();
            yield return Wait.Until(IsSyncDue);
            // The player may be in the next endless battle by now, which still needs the search.
            if (Scenes.CurrentName != GameDataManager.HomeScene)
                yield break;
            // The search that began in an endless battle isn't needed if the game syncs regularly.
            syncWhenConnected?.Stop();
            if (Time.RealSeconds < nextSync)
                yield return Wait.For(WaitForServer());
            // After midnight, the home screen begins the new day first. Its automatic changes would count as progress.
            yield return Wait.Until(static () => !GameDay.IsNew(Now), NewDaySeconds);
            yield return Wait.After(NewDayWork);
            // An upload that was interrupted by sleep mode may still be running, and would prevent the next sync.
            yield return Wait.Until(() => !IsTransferring);
        }
    }

    /// <summary>
    /// Syncs the save and waits for the result, but at most <see cref="ConnectSeconds"/>. Run it when the player
    /// returns to a battle that can last for hours, because the player may have continued on another computer.
    /// </summary>
    public static IEnumerator<Wait> SyncAfterAbsence()
    {
        if (!UsesCloudSave)
            yield break;
        Instance.syncWhenConnected?.Stop();
        var sync = Instance.syncWhenConnected = Instance.Run(Instance.SyncWhenConnected());
        yield return Wait.Until(() => sync.IsDone, ConnectSeconds);
    }

    /// <summary>The sync that <see cref="SyncAfterAbsence"/> has started last, or null.</summary>
    Routine? syncWhenConnected;

    IEnumerator<Wait> SyncWhenConnected()
    {
        // Keep trying in the background, because a battle doesn't sync again later, as the home screen does.
        yield return Wait.For(WaitForServer(double.PositiveInfinity));
        yield return Wait.For(UploadRemaining());
        // If another computer has uploaded its save, the game signs in again to learn more about it.
        yield return Wait.Until(() => SyncError != ChoicePendingError || IsSaveChoicePending, ConnectSeconds);
    }

    /// <summary>
    /// Waits until the server answers, but at most <paramref name="maxSeconds"/>. After sleep mode, everything that the
    /// player does before the next sync can conflict with the progress from another computer.
    /// </summary>
    static IEnumerator<Wait> WaitForServer(double maxSeconds = ConnectSeconds)
    {
        for (var start = Time.RealSeconds; Time.RealSeconds < start + maxSeconds && Login.login > 0; )
        {
            var call = Request.GetConfig(UserId, UploadMark.TableName).Send();
            yield return call;
            // A proxy that can't reach the server may answer without a status.
            if (ServerReply.Parse(call) is { Status: not null })
                yield break;
            yield return Wait.RealSeconds(
                Time.RealSeconds < start + ConnectSeconds ? RetryPauseSeconds : LateRetryPauseSeconds
            );
        }
    }
}

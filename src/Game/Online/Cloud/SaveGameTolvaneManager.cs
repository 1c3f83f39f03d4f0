namespace Tolvane.QV.Online;

/// <summary>The player's account and the copy of his save on the game server. It outlives the scenes.</summary>
public sealed partial class SaveGameTolvaneManager : Component
{
    const double SyncSeconds = 300;

    /// <summary>How long a computer may need to find its network again after a sleep. A sync that fails is repeated only after <see cref="SyncSeconds"/>.</summary>
    const double ConnectSeconds = 10;

    /// <summary>The title may stand open for hours, and the player may come from the other computer.</summary>
    const double TitleSeconds = 20;

    /// <summary>Until then a player whose choice has failed isn't asked again: it would soon fail once more, and he could never play.</summary>
    double askAgainTime;

    static SaveGameTolvaneManager? instance;

    public static SaveGameTolvaneManager Instance =>
        instance.IfAlive()
        ?? (instance = Scenes.Persistent.Add(new Node("cloud save")).Attach(new SaveGameTolvaneManager()));

    static PlayerManager Store => PlayerManager.GetInstance();
    static PlayerSaveLoginDBModel Login => Store.playerSaveLoginDBModel;
    public static bool IsLoggedIn => Login.login > 0 && !HasServerChanged;

    /// <summary>The address of the server that knows the player.</summary>
    static readonly Stored<string> home = Stored.Computer("account_server", "");

    /// <summary>He is signed in, but the game now asks another server.</summary>
    static bool HasServerChanged => Login.login > 0 && home.Exists && home.Value != Http.BaseAddress;

    /// <summary>Empty for a player who is not signed in.</summary>
    public static string UserId => IsLoggedIn ? Login.userId ?? "" : "";

    /// <summary>Follows the player home from now on.</summary>
    public static void Register()
    {
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                Instance.RunSceneWork(Instance.SyncAtHome());
        };
        NewDay.AddClosingStep(
            "cloud",
            static () =>
            {
                if (IsLoggedIn && !Http.UsesEmbeddedServer)
                    Instance.Run(IgnoreNewDayChanges(UnsentChanges.FindAsync()));
            }
        );
    }

    /// <summary>What a new day brings comes at each computer by itself, and is nothing that was played here.</summary>
    static IEnumerator<Wait> IgnoreNewDayChanges(Task<UnsentChanges> before)
    {
        yield return Wait.EndOfFrame;
        var after = UnsentChanges.FindAsync();
        yield return Wait.Until(() => before.IsCompleted && after.IsCompleted);
        if (!before.Result.HasProgress)
            after.Result.MarkProgressSent();
    }

    /// <summary>The player may leave this game open and go on at another computer.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused && Scenes.CurrentName != Game.SplashScene)
            SendPlayed();
    }

    /// <summary>What is done again and again while the player stays where he is.</summary>
    Routine? sceneWork;

    void RunSceneWork(IEnumerator<Wait> work)
    {
        sceneWork?.Stop();
        sceneWork = Run(work);
    }

    IEnumerator<Wait> SyncAtHome()
    {
        for (var arrives = true; Scenes.CurrentName == GameDataManager.HomeScene; arrives = false)
        {
            Sync(all: arrives);
            // A night with the lid closed counts, too, and so does a clock that is set right.
            var since = Now;
            yield return Wait.Until(() => Math.Abs((Now - since).TotalSeconds) >= SyncSeconds - ConnectSeconds);
            yield return Wait.RealSeconds(ConnectSeconds);
        }
    }
}

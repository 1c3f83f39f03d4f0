namespace Tolvane.QV.Frame;

/// <summary>
/// The controller that exists in all scenes. It changes the scene, restores stamina and opens the common popups. Other
/// subsystems add methods for their own popups.
/// </summary>
public sealed partial class MainController : Component
{
    static MainController? instance;

    static readonly Stored<int> onlineToday = Stored.ForDay("TimeOnline");

    /// <summary>The time in seconds that the player has played today, in steps of 90.</summary>
    public int timeOnline
    {
        get => onlineToday.Value;
        set => onlineToday.Value = value;
    }

    /// <summary>
    /// The number of campaign battles lost since the game was started. It decides whether the next defeat offers a
    /// video.
    /// </summary>
    public int numbPlay { get; set; }

    /// <summary>Returns the shared instance. Creates it if necessary.</summary>
    public static MainController GetInstance() => instance.IfAlive() ?? CreateInstance();

    static MainController CreateInstance()
    {
        instance = new();
        Scenes.PersistentRoot.Add(new Node("MainController") { Components = [instance] });
        return instance;
    }

    protected override void OnCreate()
    {
        Run(CountTime());
        Run(ReportSaveErrors());
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
        {
            TimeAway.RecordReturnToWindow();
            return;
        }
        TimeAway.SaveLastPlayed();
        SaveAll();
    }

    /// <summary>
    /// Writes all unsaved data to disk immediately. Called when the game is paused, because it may be closed without
    /// further notice.
    /// </summary>
    static void SaveAll()
    {
        PlayerManager._instance?.FlushRows();
        SaveFolder.SaveNow();
    }

    IEnumerator<Wait> CountTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Stamina.SecondsPerPoint);
            try
            {
                timeOnline += Stamina.SecondsPerPoint;
                RestoreStamina();
                // Heroes earn coins while the player uses another window, as if the game were closed.
                if (!Engine.IsInBackground)
                    TimeAway.SaveLastPlayed();
            }
            catch (Exception e)
            {
                Log.Error($"Cannot update the play time and the stamina: {e}");
            }
        }
    }
}

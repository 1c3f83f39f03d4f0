namespace Tolvane.QV.Frame;

/// <summary>
/// The one controller that outlives the scenes. It changes scenes behind the cover, gives stamina, and any screen
/// opens the common popups through it; their shortcuts stand in the other parts of this class, by subsystem.
/// </summary>
public sealed partial class MainController : Component
{
    static MainController? instance;

    static readonly Stored<int> onlineToday = Stored.Daily("TimeOnline");

    /// <summary>Seconds of play today, in steps of 90.</summary>
    public int timeOnline
    {
        get => onlineToday.Value;
        set => onlineToday.Value = value;
    }

    /// <summary>Lost battles of this run; the lose popup raises it.</summary>
    public int numbPlay { get; set; }

    public static MainController GetInstance() => instance.IfAlive() ?? Make();

    static MainController Make()
    {
        instance = new();
        Scenes.Persistent.Add(new Node("MainController") { Components = [instance] });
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
            return;
        TimeAway.SaveLastPlayed();
        WriteAll();
    }

    /// <summary>The game may not get another frame.</summary>
    static void WriteAll()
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
                TimeAway.SaveLastPlayed();
            }
            catch (Exception e)
            {
                Log.Error($"stamina: {e.Message}");
            }
        }
    }
}

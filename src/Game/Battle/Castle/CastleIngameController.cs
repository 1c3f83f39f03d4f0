namespace Tolvane.QV.Battle;

/// <summary>
/// The castle in battle. It is as strong as the heroes who stand on it; its own level adds regeneration, a shield
/// and a trap before the wall.
/// </summary>
public sealed partial class CastleIngameController(CastleHud hud) : Component
{
    public static CastleIngameController? _instance
    {
        get => field.IfAlive();
        private set;
    }

    public static CastleIngameController? GetInstance() => _instance;

    /// <summary>The player's castle as it was when the battle began.</summary>
    public CastleModel curCastleModel = new();
    CastleLevelupModel _castleLevel = new();

    public double blood;
    public double curBlood;
    public double maxCastleBlood;
    (double Left, double All) shown = (-1, -1);
    bool bloodChanged;
    double nextHealthTextUpdate;
    public bool isGameOver;

    /// <summary>The heroes stand and the waves may come.</summary>
    public bool isFinishLoad;

    static BattleMode Mode => BattleMode.Current;
    static GamePlayController? Battle => GamePlayController.instance;
    static bool IsPlaying => Battle?.gameStatus == GameStatus.Play;

    protected override void OnCreate()
    {
        if (_instance is not null)
        {
            Remove();
            return;
        }
        _instance = this;
    }

    protected override void OnStart()
    {
        curCastleModel = CastleUpgrade.Castle.Copy();
        var rows = curCastleModel.listLevelUp;
        curCastleModel.level = Mode.GetCastleLevel(curCastleModel.level);
        if (rows.Count > 0)
            _castleLevel = rows[Math.Clamp(curCastleModel.level, 1, rows.Count) - 1];
    }

    /// <summary>How full the castle is, in percent.</summary>
    public float GetBloodPecent() => Share * 100;

    float Share => blood > 0 ? (float)(curBlood / blood) : 0;

    // A crowd at the wall hits it many times in a frame; the numbers follow a few times a second.
    void InvalidateHealthText() => bloodChanged = true;

    protected override void OnLateFrame()
    {
        if (Mode.HeroesHaveHealth)
            SumHeroHealth();
        hud.GlideTo(Share);
        if (!bloodChanged || Time.RealNow < nextHealthTextUpdate)
            return;
        bloodChanged = false;
        nextHealthTextUpdate = Time.RealNow + 0.1;
        if (shown != (curBlood, blood))
            hud.lblBlood.Text = FormatHealth(curBlood);
        if (shown.All != blood)
            hud.lblTotal.Text = "/ " + FormatHealth(blood);
        shown = (curBlood, blood);
    }

    /// <summary>Both in the same way: 94,961 / 98,000 or 95K / 101K.</summary>
    internal string FormatHealth(double value) =>
        blood < 1e5
            ? MPHelper.FormatWhole(Math.Round(value, MidpointRounding.ToEven))
            : MPHelper.FormatNumber(Math.Round(value));
}

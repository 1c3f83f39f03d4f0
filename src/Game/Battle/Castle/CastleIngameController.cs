namespace Tolvane.QV.Battle;

/// <summary>
/// The castle in a battle. Its health and armour are those of its heroes. Its own level adds regeneration, a shield and
/// a trap in front of the wall.
/// </summary>
public sealed partial class CastleIngameController(CastleHud hud) : Component
{
    /// <summary>The castle of the current battle, or null if there is no battle.</summary>
    public static CastleIngameController? _instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>Returns the castle of the current battle, or null if there is no battle.</summary>
    public static CastleIngameController? GetInstance() => _instance;

    /// <summary>A copy of the player's castle, with the level that applies in this battle.</summary>
    public CastleModel curCastleModel = new();
    CastleLevelupModel _castleLevel = new();

    /// <summary>The full health of the castle, equal to <see cref="maxCastleBlood"/>.</summary>
    public double blood;

    /// <summary>The current health of the castle.</summary>
    public double curBlood;

    /// <summary>The full health of the castle.</summary>
    public double maxCastleBlood;
    (double Left, double All) shownHealth = (-1, -1);
    bool bloodChanged;
    double nextHealthTextUpdate;

    /// <summary>Whether the castle was destroyed.</summary>
    public bool isGameOver;

    /// <summary>Whether all heroes are in place, so that the waves can start.</summary>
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
        var levels = curCastleModel.listLevelUp;
        curCastleModel.level = Mode.GetCastleLevel(curCastleModel.level);
        if (levels.Count > 0)
            _castleLevel = levels[Math.Clamp(curCastleModel.level, 1, levels.Count) - 1];
    }

    /// <summary>Returns the castle's health in percent.</summary>
    public float GetBloodPecent() => HealthFraction * 100;

    float HealthFraction => blood > 0 ? (float)(curBlood / blood) : 0;

    // A crowd at the wall hits it many times per frame, so the text is updated only ten times per second.
    void InvalidateHealthText() => bloodChanged = true;

    protected override void OnLateFrame()
    {
        if (Mode.HeroesHaveHealth)
            UpdateHealthFromHeroes();
        hud.MoveHealthBarTowards(HealthFraction);
        if (!bloodChanged || Time.RealSeconds < nextHealthTextUpdate)
            return;
        bloodChanged = false;
        nextHealthTextUpdate = Time.RealSeconds + 0.1;
        if (shownHealth != (curBlood, blood))
            hud.lblBlood.Text = FormatHealth(curBlood);
        if (shownHealth.All != blood)
            hud.lblTotal.Text = "/ " + FormatHealth(blood);
        shownHealth = (curBlood, blood);
    }

    /// <summary>
    /// Formats a number of hit points for the castle's health bar, such as 94,961 or 95K. It is abbreviated if the
    /// castle's full health is at least 100,000.
    /// </summary>
    internal string FormatHealth(double health) =>
        blood < 1e5
            ? MPHelper.FormatWhole(Math.Round(health, MidpointRounding.ToEven))
            : MPHelper.FormatNumber(Math.Round(health));
}

namespace Tolvane.QV.Battle;

/// <summary>
/// The current action or state of an enemy. <see cref="Invisible"/> means that it can't be hit for now.
/// </summary>
public enum EnemyStatus
{
    Idle,
    Moving,
    Attack,
    Die,
    Invisible,
    Stun,
    Revive,
    UsedSkill,
}

/// <summary>
/// An enemy on the field. It walks to the castle and attacks all obstacles in its way. Special kinds of enemies derive
/// from this class.
/// </summary>
public partial class Enemy : Component, ITarget
{
    /// <summary>Raised when the enemy appears, and when it dies.</summary>
    public event Action<Enemy>? OneEnemySpawning,
        OnEnemyDieing;

    /// <summary>The ID of the kind of enemy.</summary>
    public int enemyID;

    /// <summary>
    /// The values of this enemy, scaled to the level and changed by buffs. Null before the enemy's first use.
    /// </summary>
    public EnemyModel? _curEnemy;

    /// <summary>The component that moves the enemy. Null before the enemy's first use.</summary>
    public MoveObject? _moveObj;
    public EnemyStatus enemyStatus;

    /// <summary>The enemy's current health.</summary>
    public double blood = 100;

    /// <summary>The enemy's full health.</summary>
    public double startBlood = 100;

    /// <summary>Whether the enemy is hidden, such as under water.</summary>
    public bool _isInvisable;

    /// <summary>Whether the enemy is in the camera's view.</summary>
    public bool _isShowOnScene;

    /// <summary>The ID of the hero who killed the enemy, or −1 if it was no hero.</summary>
    public int heroIdKill = -1;

    /// <summary>
    /// The factor for the coins that the player gets for killing this enemy. It is below 1 for small enemies that
    /// appear in groups.
    /// </summary>
    public double CoinFactor { get; set; } = 1;

    protected static GamePlayController? Battle => GamePlayController.instance;
    protected static CastleIngameController? Castle => CastleIngameController.GetInstance();

    /// <summary>The node that displays the enemy.</summary>
    protected EnemyBody Body => body ??= Node.Find<EnemyBody>()!;
    EnemyBody? body;
    Collider? area;

    protected bool IsBoss => _curEnemy?.enemyType == EnemyType.Boss;

    /// <summary>Returns the figure that displays the enemy.</summary>
    public Figure GetEnemyRenderer() => Body.Figure;

    public Collider? GetCollider() => area ??= Get<Collider>();

    /// <summary>
    /// Whether the enemy is alive and not hidden. It may still be outside the visible part of the field.
    /// </summary>
    public bool IsAliveAndNotHidden =>
        !IsDestroyed && enemyStatus != EnemyStatus.Die && Node.ActiveInHierarchy && !IsInvisable();

    /// <summary>Whether shots and skills can hit the enemy now.</summary>
    public bool CanBeHit => IsAliveAndNotHidden && GetCollider() is { Enabled: true };
    public int PiercingCost => _curEnemy?.bulletBlock ?? 1;

    /// <summary>Returns the centre of the enemy's figure in world units.</summary>
    public Vector2 GetCentre() => Body.Figure.Bounds.Centre;

    /// <summary>
    /// Returns whether the enemy can't be hit for now, such as while it is under water or waits to get up again.
    /// </summary>
    public bool IsInvisable() => _isInvisable || enemyStatus == EnemyStatus.Invisible;

    /// <summary>Initialises the enemy with the given values and starts its way to the castle.</summary>
    public virtual void SetEnemy(EnemyModel model) => StartLife(model, model.blood, model.extraHighSpeed);

    void StartLife(EnemyModel model, double hitPoints, float extraSpeed)
    {
        Prepare(model, hitPoints);
        OneEnemySpawning?.Invoke(this);
        EnemyMove();
        _moveObj?.SetMoveSpeed(model.speed, extraSpeed);
    }

    /// <summary>
    /// Resets a new or reused enemy, and sets its attributes and its health. <paramref name="hitPoints"/> is used
    /// instead of the health in <paramref name="model"/>. The enemy doesn't start to walk yet.
    /// </summary>
    protected void Prepare(EnemyModel model, double hitPoints)
    {
        // The collider is enabled when the enemy is fully visible.
        GetCollider()?.Enabled = false;
        _curEnemy = model;
        _moveObj = Get<MoveObject>();
        blood = hitPoints;
        startBlood = hitPoints;
        heroIdKill = -1;
        ResetFromPool();
    }

    /// <summary>Clears all temporary state when the enemy is reused, such as stuns and buffs.</summary>
    public virtual void ResetFromPool()
    {
        touchedTargets.Clear();
        _listBuff.Clear();
        isGetBuffFromSkill = false;
        isEnraged = false;
        isStun = false;
        isFalback = false;
        statusEffectEnd = 0;
        blinkEnd = 0;
        animationSpeed = 1;
        shield = 0;
        Body.ResetAppearance();
        UpdateTint();
    }

    protected override void OnVisibilityChanged(bool visible)
    {
        _isShowOnScene = visible;
        UpdateCollider();
    }

    /// <summary>
    /// Enables the enemy's collider while the whole enemy is visible, and disables it otherwise. Shots can't hit an
    /// enemy without it.
    /// </summary>
    void UpdateCollider()
    {
        if (enemyStatus == EnemyStatus.Die || GetCollider() is not { } collider)
            return;
        var isFullyVisible = _isShowOnScene && Node.Position.Y <= Field.FullyVisibleBelow && !IsInvisable();
        if (isFullyVisible && !collider.Enabled && IsBoss)
            Body.ShowBossArrival();
        collider.Enabled = isFullyVisible;
    }

    protected override void OnFrame()
    {
        UpdateCollider();
        if (isFalback)
            UpdateFallBack();
        if (isStun && Time.GameSeconds >= stunEnd)
            EndStun();
        if (statusEffectEnd > 0 && Time.GameSeconds >= statusEffectEnd)
            EndStatusEffect();
        if (blinkEnd > 0)
            UpdateTint();
        if (IsWalking && Body.Figure.CurrentClip == WalkClip)
            SyncWalkAnimation();
        Body.UpdateAnimations();
    }
}

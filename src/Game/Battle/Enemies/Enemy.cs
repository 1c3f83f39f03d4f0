namespace Tolvane.QV.Battle;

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
/// An enemy on the field: it walks down to the castle and beats whatever stands in its way. Kinds of enemies derive
/// from it and bring what they can do besides.
/// </summary>
public partial class Enemy : Component, ITarget
{
    public event Action<Enemy>? OneEnemySpawning,
        OnEnemyDieing;

    public int enemyID;

    /// <summary>Values of this very enemy, grown to the level; buffs change them.</summary>
    public EnemyModel? _curEnemy;
    public MoveObject? _moveObj;
    public EnemyStatus enemyStatus;
    public double blood = 100;
    public double startBlood = 100;
    public bool _isInvisable;
    public bool _isShowOnScene;

    /// <summary>The hero who killed it, −1 when it was something else.</summary>
    public int heroIdKill = -1;

    /// <summary>The part of its coins that it really brings; those who come in litters share them.</summary>
    public double CoinShare { get; init; } = 1;

    protected static GamePlayController? Battle => GamePlayController.instance;
    protected static CastleIngameController? Castle => CastleIngameController.GetInstance();

    /// <summary>What is seen of it.</summary>
    protected EnemyBody Body => body ??= Node.Find<EnemyBody>()!;
    EnemyBody? body;
    Collider? area;

    protected bool IsBoss => _curEnemy?.enemyType == EnemyType.Boss;

    public Figure GetEnemyRenderer() => Body.Figure;

    public Collider? GetCollider() => area ??= Get<Collider>();

    /// <summary>On the field and alive, also when it has not come into sight yet.</summary>
    public bool IsStanding => !Destroyed && enemyStatus != EnemyStatus.Die && Node.ActiveInHierarchy && !IsInvisable();
    public bool CanBeHit => IsStanding && GetCollider() is { Enabled: true };
    public int PierceCost => _curEnemy?.bulletBlock ?? 1;

    public Vector2 GetCentre() => Body.Figure.Bounds.Centre;

    public bool IsInvisable() => _isInvisable || enemyStatus == EnemyStatus.Invisible;

    public virtual void SetEnemy(EnemyModel model) => Begin(model, model.blood, model.extraHighSpeed);

    void Begin(EnemyModel model, double hitPoints, float extraSpeed)
    {
        Prepare(model, hitPoints);
        OneEnemySpawning?.Invoke(this);
        EnemyMove();
        _moveObj?.SetMoveSpeed(model.speed, extraSpeed);
    }

    /// <summary>Puts everything right for a new life, whatever ended the last one.</summary>
    protected void Prepare(EnemyModel model, double hitPoints)
    {
        // It can neither be hit nor touch anything before it has come out from under the band.
        GetCollider()?.Enabled = false;
        _curEnemy = model;
        _moveObj = Get<MoveObject>();
        blood = hitPoints;
        startBlood = hitPoints;
        heroIdKill = -1;
        ResetFromPool();
    }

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
        Body.Restore();
        UpdateBlink();
    }

    protected override void OnVisibilityChanged(bool visible)
    {
        _isShowOnScene = visible;
        UpdateCollider();
    }

    /// <summary>Nothing happens under the band, where nobody could see it.</summary>
    void UpdateCollider()
    {
        if (enemyStatus == EnemyStatus.Die || GetCollider() is not { } area)
            return;
        var isOut = _isShowOnScene && Node.Position.Y <= Field.FullyVisibleBelow && !IsInvisable();
        if (isOut && !area.Enabled && IsBoss)
            Body.ShowBossArrival();
        area.Enabled = isOut;
    }

    protected override void OnFrame()
    {
        UpdateCollider();
        if (isFalback)
            UpdateFallBack();
        if (isStun && Time.Now >= stunEnd)
            EndStun();
        if (statusEffectEnd > 0 && Time.Now >= statusEffectEnd)
            EndStatusEffect();
        if (blinkEnd > 0)
            UpdateBlink();
        if (IsWalking && Body.Figure.CurrentClip == Move)
            SyncWalkAnimation();
        Body.Advance();
    }
}

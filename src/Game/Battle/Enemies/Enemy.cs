namespace Tolvane.QV.Battle;

public enum EnemyStatus { Idle, Moving, Attack, Die, Invisible, Stun, Revive, UsedSkill }

/// <summary>An enemy on the field.</summary>
public class Enemy : Component
{
    public event Action<Enemy>? OneEnemySpawning, OnEnemyDieing;
    public int enemyID;
    public EnemyModel? _curEnemy;
    public MoveObject? _moveObj;
    public EnemyStatus enemyStatus;
    public double blood = 100, startBlood = 100;
    public int heroIdKill = -1;

    public virtual void SetEnemy(EnemyModel model)
    {
        (_curEnemy, _moveObj, blood, startBlood, heroIdKill) = (model, Get<MoveObject>(), model.blood, model.blood, -1);
        enemyStatus = EnemyStatus.Moving;
        _moveObj?.SetMoveSpeed(model.speed, model.extraHighSpeed);
        _moveObj?.Enabled = true;
        OneEnemySpawning?.Invoke(this);
    }
    public virtual void SetEnemy(EnemyModel model, int hp) => SetEnemy(model);
    public virtual void SetBossPos(Node[] bossPos) { }

    /// <summary>Plays the body faster or slower.</summary>
    public void SetBodySpeed(float speed) { }

    public Figure? GetEnemyRenderer() => Node.Find<Figure>();
    public Collider? GetCollider() => Get<Collider>();
    public bool IsInvisable() => enemyStatus == EnemyStatus.Invisible;

    public virtual bool AttachByHero(HeroDataModel? model, bool isSkill, bool isRocket) =>
        AttachByHero(model, System.Numerics.Vector2.UnitY, isSkill, false, -1);
    public virtual bool AttachByHero(HeroDataModel? model, System.Numerics.Vector2 direction, bool isSkill, bool ignoreFallback, int heroID)
    {
        if (model != null) blood -= model.damage;
        if (blood <= 0) EnemyDie(direction, model?.GetHeroData()?.GetCurHero()?.charID ?? -1);
        return false;
    }

    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        blood -= damage;
        if (blood <= 0) EnemyDie(default, -1);
    }
    public void AttackByLarvaTrap(float bloodPercent) => OnHitDamage(startBlood * bloodPercent, 0, 0);

    public virtual void EnemyDie(System.Numerics.Vector2 direction, int heroID)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        (enemyStatus, heroIdKill) = (EnemyStatus.Die, heroID);
        _moveObj?.Enabled = false;
        OnEnemyDieing?.Invoke(this);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != "Castle") return;
        _moveObj?.Enabled = false;
        Run(Attack());
    }
    IEnumerator<Wait> Attack()
    {
        while (blood > 0 && _curEnemy is { } model)
        {
            CastleIngameController.GetInstance()?.EnemyAttack(model.damage, 0, this);
            yield return Wait.Seconds(1 / model.atkRate);
        }
    }
}

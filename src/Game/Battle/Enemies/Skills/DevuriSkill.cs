namespace Tolvane.QV.Battle;

/// <summary>
/// What an enemy can do besides beating the castle, again and again while it is in sight: shoot, strengthen those around
/// it, call others. A skill with the contact id is used once, on the line tagged "EnemySkill".
/// </summary>
public sealed class DevuriSkill : Component
{
    const int ContactSkill = 2;
    const float BusyPause = 0.3f;

    readonly List<Collider> near = [];
    DevuriSkillModel? skillModel;
    Enemy _enemy = null!;
    bool skillAttack;
    bool isUsedSkill;

    public required int skillID { get; init; }

    /// <summary>The clip it is played with; its event lets the shot go.</summary>
    public string skillReferenceAsset { get; init; } = "cast";
    public Template attackBulletPrefabs { get; init; } = EnemyShots.Thorn;

    bool IsAlive => _enemy.blood > 0;

    protected override void OnCreate()
    {
        _enemy = Node.GetRequired<Enemy>();
        skillModel = GamePlaySourceManager.GetInstance().devuriSkillsAssetData.GetSkillWithID(skillID);
        _enemy.GetEnemyRenderer().Event += name =>
        {
            if (name is "cast" or "release")
                AttackEvent();
        };
    }

    protected override void OnVisibilityChanged(bool visible)
    {
        StopAllRoutines();
        isUsedSkill = false;
        skillAttack = visible && skillID == ContactSkill;
        if (visible && !skillAttack && skillModel is { } skill)
            Run(UseAgainAndAgain(skill));
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != "EnemySkill" || !skillAttack)
            return;
        skillAttack = false;
        Run(AttackOnce());
    }

    IEnumerator<Wait> UseAgainAndAgain(DevuriSkillModel skill)
    {
        while (true)
        {
            yield return Wait.Seconds(skill.cooldown);
            yield return Wait.All(WaitUntilFree());
            if (skill.skillType == DevuriSkillType.Attack)
                Attack();
            else
                yield return Wait.All(skill.skillType == DevuriSkillType.Buff ? Buff(skill) : Summon(skill));
        }
    }

    /// <summary>Nobody does anything before he can be hit, or while he lies there and will get up again.</summary>
    IEnumerator<Wait> WaitUntilFree()
    {
        while (!_enemy.CanBeHit || _enemy.enemyStatus is EnemyStatus.Attack or EnemyStatus.UsedSkill)
            yield return Wait.Seconds(BusyPause);
    }

    /// <returns>Seconds that the clip takes.</returns>
    float Play()
    {
        _enemy.SetSkill(skillReferenceAsset, true);
        return _enemy.GetEnemyRenderer().GetClipSeconds(skillReferenceAsset);
    }

    IEnumerator<Wait> AttackOnce()
    {
        yield return Wait.All(WaitUntilFree());
        Attack();
    }

    void Attack()
    {
        isUsedSkill = true;
        Play();
    }

    /// <summary>The clip has come to the throw.</summary>
    public void AttackEvent()
    {
        if (!isUsedSkill || !IsAlive || skillModel is null)
            return;
        isUsedSkill = false;
        ThornBullet.Shoot(
            attackBulletPrefabs,
            _enemy.GetEnemyRenderer().MuzzlePosition,
            -Vector2.UnitY,
            _enemy._curEnemy!.damage * skillModel.damagePecent / 100,
            _enemy
        );
    }

    IEnumerator<Wait> Buff(DevuriSkillModel skill)
    {
        yield return Wait.Seconds(Play());
        if (!IsAlive)
            yield break;
        Effects.Show(skill.bloodUp > 0 ? Effects.Heal : Effects.LevelUp, _enemy.GetEnemyRenderer().Bounds.Centre);
        yield return Wait.Seconds(0.5);
        foreach (var other in Triggers.FindInCircle(Node.WorldPosition, skill.range, "Enemy", near))
            if (other.Get<Enemy>() is { blood: > 0 } enemy && enemy != _enemy)
                enemy.GetBuffFromSkill(skill);
    }

    IEnumerator<Wait> Summon(DevuriSkillModel skill)
    {
        EnemyEffects.ShowSummon(Node.WorldPosition);
        yield return Wait.Seconds(Play());
        if (IsAlive && int.TryParse(skill.enemySpawn, out var id))
            yield return Wait.All(Summons.SpawnGroup(Node.WorldPosition, skill.numbEnemy, id));
    }
}

namespace Tolvane.QV.Battle;

/// <summary>
/// A skill of an enemy, such as a shot, a buff for others or a summons. The enemy uses it repeatedly while it is
/// visible, but uses <see cref="ContactSkill"/> only once, at a line halfway to the castle.
/// </summary>
public sealed class DevuriSkill : Component
{
    const int ContactSkill = 2;
    const float RetryPause = 0.3f;

    readonly List<Collider> foundColliders = [];
    DevuriSkillModel? skillModel;
    Enemy _enemy = null!;
    bool skillAttack;
    bool isUsedSkill;

    /// <summary>The ID of the skill in the game's design data.</summary>
    public required int skillID { get; init; }

    /// <summary>The name of the skill's animation. An event in the animation fires the shot.</summary>
    public string skillReferenceAsset { get; init; } = "cast";

    /// <summary>The template of the shot, if the skill fires one.</summary>
    public Template attackBulletPrefabs { get; init; } = EnemyShots.Thorn;

    bool IsAlive => _enemy.blood > 0;

    protected override void OnCreate()
    {
        _enemy = Node.GetRequired<Enemy>();
        skillModel = GamePlaySourceManager.GetInstance().devuriSkillsAssetData.GetSkillWithID(skillID);
        _enemy.GetEnemyRenderer().EventReached += name =>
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
            Run(UseRepeatedly(skill));
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != "EnemySkill" || !skillAttack)
            return;
        skillAttack = false;
        Run(AttackOnce());
    }

    IEnumerator<Wait> UseRepeatedly(DevuriSkillModel skill)
    {
        while (true)
        {
            yield return Wait.Seconds(skill.cooldown);
            yield return Wait.For(WaitUntilReadyForSkill());
            if (skill.skillType == DevuriSkillType.Attack)
                Attack();
            else
                yield return Wait.For(skill.skillType == DevuriSkillType.Buff ? Buff(skill) : Summon(skill));
        }
    }

    /// <summary>
    /// Waits until the enemy can use a skill. The enemy must be visible and on its feet, and must not be attacking or
    /// using another skill.
    /// </summary>
    IEnumerator<Wait> WaitUntilReadyForSkill()
    {
        while (!_enemy.CanBeHit || _enemy.enemyStatus is EnemyStatus.Attack or EnemyStatus.UsedSkill)
            yield return Wait.Seconds(RetryPause);
    }

    /// <summary>Plays the animation of the skill.</summary>
    /// <returns>The duration of the animation in seconds.</returns>
    float Play()
    {
        _enemy.SetSkill(skillReferenceAsset, true);
        return _enemy.GetEnemyRenderer().GetClipSeconds(skillReferenceAsset);
    }

    IEnumerator<Wait> AttackOnce()
    {
        yield return Wait.For(WaitUntilReadyForSkill());
        Attack();
    }

    void Attack()
    {
        isUsedSkill = true;
        Play();
    }

    /// <summary>Called at the moment of the animation at which the enemy fires or throws.</summary>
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
        foreach (var other in Triggers.FindInCircle(Node.WorldPosition, skill.range, "Enemy", foundColliders))
            if (other.Get<Enemy>() is { blood: > 0 } enemy && enemy != _enemy)
                enemy.GetBuffFromSkill(skill);
    }

    IEnumerator<Wait> Summon(DevuriSkillModel skill)
    {
        EnemyEffects.ShowSummoningCircle(Node.WorldPosition);
        yield return Wait.Seconds(Play());
        if (IsAlive && int.TryParse(skill.enemySpawn, out var id))
            yield return Wait.For(Summons.SpawnGroup(Node.WorldPosition, skill.numbEnemy, id));
    }
}

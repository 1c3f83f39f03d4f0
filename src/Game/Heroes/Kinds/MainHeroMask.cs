namespace Tolvane.QV.Heroes;

/// <summary>
/// A hero that draws a sword and jumps from enemy to enemy. With the second skill, each kill heals the castle or the
/// hero, or increases the damage.
/// </summary>
public sealed class MainHeroMask : MainHeroIngameController
{
    const float SkillSeconds = 10;
    const float SearchRange = 50;
    const float HitRadius = 3;
    const float MaxY = 6;
    const float ClipSpeed = 1.6f;
    const float SecondsBetweenJumps = 0.25f;
    const float DrawSeconds = 0.4f;
    static readonly Template slashEffect = new(
        "Slash",
        static () =>
            new PictureEffect("effects/impact-critical", 3.4f)
            {
                DurationSeconds = 0.18f,
                ScaleRange = (0.5f, 1),
                Spin = 500,
            }
    );

    readonly Hit slashHit = new();

    protected override void OnStart()
    {
        if (HasSecondSkill)
            Run(RegisterEnemyDieEvent(OnEnemyKill));
    }

    // The third skill speeds up the gun, which the hero doesn't fire while using the sword.
    protected override bool WouldHaveEffect(SkillModel skill) => skill.skillID != 3 || !isUsedSkill;

    protected override bool Cast(SkillModel skill, Vector2 _targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        PlaySkillAnimation(1, float.PositiveInfinity);
        Run(AttackEnemies());
        return true;
    }

    IEnumerator<Wait> AttackEnemies()
    {
        var end = Time.GameSeconds + SkillSeconds;
        ShowBlade(true);
        yield return Wait.Seconds(DrawSeconds);
        while (Enabled && Time.GameSeconds < end)
        {
            if (ListEnemyOnRange.instance?.FindNearest(Node.WorldPosition, SearchRange) is { } enemy)
                yield return Wait.For(AttackEnemy(enemy.Node.WorldPosition));
            else
                yield return Wait.Seconds(0.1);
        }
        // If the battle has ended, the hero plays its final animation without jumping back.
        if (!Enabled)
            yield break;
        if (Node.Position != Vector2.Zero)
            yield return Wait.For(JumpTo(Node.Parent!.WorldPosition));
        ShowBlade(false);
        ReturnToIdle();
    }

    IEnumerator<Wait> AttackEnemy(Vector2 enemyPosition)
    {
        var isFar = Vector2.Distance(Node.WorldPosition, enemyPosition) >= HitRadius;
        var destination = isFar ? new(enemyPosition.X, Math.Min(MaxY, enemyPosition.Y - 1)) : Node.WorldPosition;
        yield return Wait.For(JumpTo(destination));
        SwordDamage2(destination);
        yield return Wait.Interval(SecondsBetweenJumps);
    }

    /// <summary>
    /// Makes the hero jump to <paramref name="destination"/>, in world units. The routine ends when the sword hits,
    /// which may be one frame before the hero arrives.
    /// </summary>
    IEnumerator<Wait> JumpTo(Vector2 destination)
    {
        if (Figure is not { } body)
            yield break;
        if (destination != Node.WorldPosition)
            body.AimAt(destination);
        body.PlaybackSpeed = ClipSpeed;
        body.Replay(MaskBlade.LeapAnimation, false);
        var jumpTime = body.GetSecondsToEvent(MaskBlade.LeapAnimation, "jump") / ClipSpeed;
        var slashTime = body.GetSecondsToEvent(MaskBlade.LeapAnimation, "slash") / ClipSpeed;
        yield return Wait.Interval(jumpTime);
        Node.MoveToWorldPosition(destination, slashTime - jumpTime);
        yield return Wait.Interval(slashTime - jumpTime);
    }

    /// <summary>
    /// Hits all enemies around <paramref name="centre"/>. These hits are always critical and push the enemies back.
    /// </summary>
    void SwordDamage2(Vector2 centre)
    {
        slashHit.CopyFromOther(heroDataModel);
        // The copied bonus may contain the extra damage of a shot that the player aimed.
        slashHit.bonusDamage = bonusDamage;
        slashHit.damage = slashHit.damage * CurHero!.skillList[0].GetSkillDamage() / 100;
        slashHit.CritRate = 100;
        slashHit.fallBack = 30;
        SoundManager.PlaySoundAtPoint("slash", Node);
        Effects.Show(slashEffect, centre + Vector2.UnitY);
        Targets.HitAround(centre, HitRadius, slashHit);
    }

    void ShowBlade(bool isDrawn)
    {
        Figure?.HasGhostTrail = isDrawn;
        MaskBlade.Show(Figure!, isDrawn);
        if (!isDrawn)
            ShowWeapon();
    }

    /// <summary>Called when an enemy has died. Applies the second skill if this hero has killed it.</summary>
    public void OnEnemyKill(int heroID, Enemy _enemyKill)
    {
        var skill = CurHero!.skillList[1];
        if (heroID != CurHero.charID)
            return;
        if (skill.passiveType == PassiveType.DamagePerkill)
            UpdateKillBonus();
        else if (skill.passiveType == PassiveType.HpPerKill)
            Heal(skill.HealingPerKill);
    }

    void Heal(float percent)
    {
        if (!Mode.HeroesHaveHealth)
            Castle?.HealHP(startBlood * percent / 100);
        else if (CurHeroStatus == MainHeroStatus.Die)
            return;
        else
            RecoverHP(percent);
        Effects.Show(Effects.Heal, Node.WorldPosition + Vector2.UnitY);
    }
}

namespace Tolvane.QV.Heroes;

/// <summary>A short-lived clone of the joker that fights on the field and blocks enemies.</summary>
public sealed class ClownCloneControl : MainHeroIngameController, IObstacle
{
    const float SecondsPerTick = 0.1f;
    const float SearchRange = 10;
    const float BlastRadius = 2;

    /// <summary>The template of a clone, for the pool "VFXPool".</summary>
    public static readonly Template Clone = new(
        "ClownClone",
        static () =>
        {
            var clone = MainHeroTemplates.CreateHero("heroes/09-joker", new ClownCloneControl());
            clone.Tag = "ClownClone";
            return clone;
        }
    );

    /// <summary>The remaining lifetime in tenths of a second. Each attack by an enemy removes one.</summary>
    public int numbAttack { get; private set; } = 100;
    int maxTicks = 100;
    public bool IsStanding => numbAttack > 0;

    public override void SetMainHero(Loadout loadout)
    {
        var clone = CreateCloneData(loadout.Hero);
        // A clone has only a few seconds, so it doesn't spend them on reloading.
        clone.reloads = false;
        base.SetMainHero(loadout with { Hero = clone });
        numbAttack = maxTicks = (int)(loadout.Hero.skillList[0].GetSkillDuration() / SecondsPerTick);
        isUsedSkill = false;
        targetEnemy = null;
        healthBar?.Active = true;
        Run(CounterExplore());
    }

    /// <summary>
    /// Returns the data of a clone. This is a copy of <paramref name="joker"/>, the data of the original hero, with
    /// reduced damage.
    /// </summary>
    public static CharacterModel CreateCloneData(CharacterModel joker)
    {
        var copy = joker.Copy();
        var share = joker.skillList[0].CloneDamageFraction;
        foreach (var evolution in copy.evolutionList)
        {
            evolution.damage *= share;
            // Reduce the bonus per level, too. Otherwise the clones of a high-level joker would be as strong as the
            // original.
            evolution._levelUpModel.damage *= share;
        }
        return copy;
    }

    public override double GetDPSHero() => heroDataModel.damage * heroDataModel.atkRate;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        if (!targetEnemy.IsValidTarget())
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(Node.WorldPosition, SearchRange);
        if (targetEnemy is { } enemy)
            Fight(enemy);
    }

    void IObstacle.EnemyAttack(double _damage) => numbAttack--;

    IEnumerator<Wait> CounterExplore()
    {
        for (; IsStanding; numbAttack--)
        {
            healthBar?.FilledFraction = numbAttack / (float)maxTicks;
            yield return Wait.Interval(SecondsPerTick);
        }
        if (
            CurHero!.evolutionLevel >= CurHero.skillList[1].characterEvolution
            && GamePlayController.instance is null or { gameStatus: GameStatus.Play }
        )
            Explode();
        Pools.Get("VFXPool").Return(Node);
    }

    void Explode()
    {
        Effects.Show(Effects.Explosion, Node.WorldPosition + Vector2.UnitY, 1.3f);
        SoundManager.PlaySoundAtPoint("clone-burst", Node);
        Targets.HitAround(Node.WorldPosition, BlastRadius, heroDataModel);
    }
}

namespace Tolvane.QV.Heroes;

/// <summary>A short-lived copy of the joker that fights on the field and holds enemies up.</summary>
public sealed class ClownCloneControl : MainHeroIngameController, IObstacle
{
    const float Tick = 0.1f;
    const float Range = 10;
    const float BlastRadius = 2;

    public static readonly Template Clone = new(
        "ClownClone",
        static () =>
        {
            var clone = MainHeroTemplates.Hero("heroes/09-joker", new ClownCloneControl());
            clone.Tag = "ClownClone";
            return clone;
        }
    );

    /// <summary>What is left of its life, in tenths of a second. Each blow of an enemy takes one.</summary>
    public int numbAttack { get; private set; } = 100;
    int life = 100;
    public bool IsStanding => numbAttack > 0;

    public override void SetMainHero(Loadout loadout)
    {
        base.SetMainHero(loadout with { Hero = CreateWeakened(loadout.Hero) });
        numbAttack = life = (int)(loadout.Hero.skillList[0].GetSkillDuration() / Tick);
        isUsedSkill = false;
        targetEnemy = null;
        healthBar?.Active = true;
        Run(CounterExplore());
    }

    /// <summary>What a clone has of the joker's strength.</summary>
    public static CharacterModel CreateWeakened(CharacterModel joker)
    {
        var copy = joker.Copy();
        var share = joker.skillList[0].CloneShare;
        foreach (var row in copy.evolutionList)
        {
            row.damage *= share;
            // What his levels bring, too: or old jokers' clones would be as strong as they are, whatever the skill.
            row._levelUpModel.damage *= share;
        }
        return copy;
    }

    /// <summary>The player's lists show the joker himself.</summary>
    public override double GetDPSHero() => heroDataModel.damage * heroDataModel.atkRate;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        if (!targetEnemy.IsLive())
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(Node.WorldPosition, Range);
        if (targetEnemy is { } enemy)
            Attack(enemy);
    }

    void IObstacle.EnemyAttack(double _damage) => numbAttack--;

    IEnumerator<Wait> CounterExplore()
    {
        for (; IsStanding; numbAttack--)
        {
            healthBar?.Value = numbAttack / (float)life;
            yield return Wait.Seconds(Tick);
        }
        if (
            CurHero!.evolutionLevel >= CurHero.skillList[1].characterEvolution
            && GamePlayController.instance is null or { gameStatus: GameStatus.Play }
        )
            Burst();
        Pools.Get("VFXPool").Return(Node);
    }

    void Burst()
    {
        Effects.Show(Effects.Explosion, Node.WorldPosition + Vector2.UnitY, 1.3f);
        SoundManager.PlaySoundAtPoint("clone-burst", Node);
        Targets.HitAround(Node.WorldPosition, BlastRadius, heroDataModel);
    }
}

namespace Tolvane.QV.Pvp;

/// <summary>A hero whose skill fires a large shot that passes through all enemies in its way.</summary>
public class PvpHeroRedEyes : HeroPvpInGameControl
{
    protected virtual float BoltRadius => 0.6f;

    protected sealed override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var direction = GetDirectionTo(target);
        var windUp = SkillAnimationSeconds / 4;
        Fight.Schedule(windUp, () => ShootBolt(hit, direction, BoltRadius), this);
        return windUp;
    }
}

/// <summary>Like <see cref="PvpHeroRedEyes"/>, but with a wider shot.</summary>
public sealed class PvpHeroGrimReaper : PvpHeroRedEyes
{
    protected override float BoltRadius => 1.4f;
}

/// <summary>A hero whose skill fires two piercing shots in quick succession.</summary>
public sealed class PvpHeroMask : HeroPvpInGameControl
{
    const float BoltRadius = 0.6f;
    static readonly Vector2 wayOffset = new(0, 0.1f);

    protected override float SkillAnimationSeconds => 0.6f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var direction = target.Position - Position;
        Fight.Schedule(SkillAnimationSeconds / 4, () => ShootBolt(hit, direction + wayOffset, BoltRadius), this);
        Fight.Schedule(SkillAnimationSeconds / 2, () => ShootBolt(hit, direction - wayOffset, BoltRadius), this);
        return SkillAnimationSeconds;
    }
}

namespace Tolvane.QV.Pvp;

/// <summary>A hero whose skill throws a grenade at the target's position.</summary>
public class PvpHeroRambo : HeroPvpInGameControl
{
    const float ThrowSpeed = 12;

    protected override float SkillAnimationSeconds => 0.5f;

    /// <summary>Returns the radius of the explosion that the skill causes, in arena units.</summary>
    protected virtual float GetBlastRadius(SkillModel skill) => skill.atkRange;

    protected sealed override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var goal = target.Position;
        var windUp = SkillAnimationSeconds / 1.5f;
        Fight.Schedule(
            windUp,
            () =>
            {
                var seconds = Vector2.Distance(Position, goal) / ThrowSpeed;
                Fight.Observer?.OnExplosiveThrown(PvpExplosive.Grenade, Position, goal, seconds);
                Fight.Schedule(
                    seconds,
                    () => Fight.Explode(PvpExplosive.Grenade, goal, GetBlastRadius(skill), hit, OpposingSide)
                );
            },
            this
        );
        return windUp;
    }
}

/// <summary>Like <see cref="PvpHeroRambo"/>, but with a larger explosion.</summary>
public sealed class PvpHeroBigdaddy : PvpHeroRambo
{
    protected override float SkillAnimationSeconds => 0.9f;

    protected override float GetBlastRadius(SkillModel _skill) => 5;
}

namespace Tolvane.QV.Pvp;

/// <summary>Burns everybody on the line to his target with a beam.</summary>
public sealed class PvpHeroRoboX06 : HeroPvpInGameControl
{
    const float Seconds = 2;
    const float HitInterval = 0.1f;
    const float Share = 0.65f;
    const float Length = 16;
    const float Width = 0.8f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var way = GetDirectionTo(target);
        // The skill tells what one of its slow pulses does to enemies who walk on. These are quicker, and hardly anybody leaves the beam.
        hit.damage *= Share * HitInterval / skill.timeAoeInterval;
        Fight.Observer?.OnBeam(this, way * Length, Seconds);
        for (var at = 0f; at < Seconds; at += HitInterval)
            Fight.Schedule(at, () => Burn(hit, way), this);
        return Seconds;
    }

    void Burn(Hit hit, Vector2 way)
    {
        foreach (
            var one in Fight.All.FindAll(one =>
                one.heroType == OpposingSide
                && !one.IsDead
                && PvpArena.DistanceToLine(one.Position, Position, Position + way * Length) <= Width / 2 + Radius
            )
        )
            one.AttachByHero(hit);
    }
}

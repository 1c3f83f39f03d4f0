namespace Tolvane.QV.Pvp;

/// <summary>Burns everybody on the line to his target with a beam.</summary>
public sealed class PvpHeroRoboX06 : HeroPvpInGameControl
{
    const float Seconds = 2;
    const float Every = 0.1f;
    const float Share = 0.65f;
    const float Length = 16;
    const float Width = 0.8f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = SkillData(skill);
        var way = WayTo(target);
        // The skill tells what one of its slow pulses does to enemies who walk on. These are quicker, and hardly anybody leaves the beam.
        hit.damage *= Share * Every / skill.timeAoeInterval;
        Fight.Watcher?.OnBeam(this, way * Length, Seconds);
        for (var at = 0f; at < Seconds; at += Every)
            Fight.After(at, () => Burn(hit, way), this);
        return Seconds;
    }

    void Burn(Hit hit, Vector2 way)
    {
        foreach (
            var one in Fight.All.FindAll(one =>
                one.heroType == Foes
                && !one.IsDead
                && PvpArena.Distance(one.Position, Position, Position + way * Length) <= Width / 2 + Radius
            )
        )
            one.AttachByHero(hit);
    }
}

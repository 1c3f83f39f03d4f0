namespace Tolvane.QV.Pvp;

/// <summary>A hero whose skill fires a beam that damages all enemies on the line to the target.</summary>
public sealed class PvpHeroRoboX06 : HeroPvpInGameControl
{
    const float BeamSeconds = 2;
    const float HitInterval = 0.1f;
    const float DamageFactor = 0.65f;
    const float BeamLength = 16;
    const float BeamWidth = 0.8f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var direction = GetDirectionTo(target);
        // The skill's damage is meant for fewer hits on enemies that soon walk out of the beam. Here, hits are more
        // frequent and fighters rarely leave the beam, so reduce the damage of each.
        hit.damage *= DamageFactor * HitInterval / skill.timeAoeInterval;
        Fight.Observer?.OnBeamFired(this, direction * BeamLength, BeamSeconds);
        for (var delay = 0f; delay < BeamSeconds; delay += HitInterval)
            Fight.Schedule(delay, () => Burn(hit, direction), this);
        return BeamSeconds;
    }

    void Burn(Hit hit, Vector2 direction)
    {
        foreach (
            var enemy in Fight.Fighters.FindAll(enemy =>
                enemy.heroType == OpposingSide
                && !enemy.IsDead
                && PvpArena.GetDistanceToSegment(enemy.Position, Position, Position + direction * BeamLength)
                    <= BeamWidth / 2 + Radius
            )
        )
            enemy.AttachByHero(hit);
    }
}

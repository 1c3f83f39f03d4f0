namespace Tolvane.QV.Pvp;

/// <summary>
/// A hero whose skill throws snowballs at the enemy's half. They cover the ground with snow that slows enemies for a
/// few seconds. The number of snowballs grows with the hero's stars.
/// </summary>
public sealed class PvpHeroSanta : HeroPvpInGameControl
{
    const float SnowRadius = 3;
    const float SnowSeconds = 4;
    const float HitInterval = 0.5f;

    /// <summary>
    /// The targets of the snowballs if Santa fights for the player. For the opponent, they are mirrored.
    /// </summary>
    static readonly Vector2[] snowPositions = [new(5, 9), new(6.5f, 6.33f), new(5, 4)];

    protected override double GetCooldown(SkillModel _skill) => 10;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var snow = new Hit
        {
            slow = skill.GetSkillSlow(),
            timeSlow = skill.duaration,
            percentEffect = 100,
        };
        Throw(snowPositions[0], SkillAnimationSeconds / 4, snow);
        if (CurHero.evolutionLevel > 1)
            Throw(snowPositions[1], SkillAnimationSeconds / 3, snow);
        if (CurHero.evolutionLevel > 3)
            Throw(snowPositions[2], SkillAnimationSeconds / 2, snow);
        return SkillAnimationSeconds;
    }

    void Throw(Vector2 target, float delay, Hit snow) =>
        Fight.Schedule(
            delay,
            () =>
            {
                var to = heroType == PvpHeroType.Player ? target : target with { X = -target.X };
                var seconds = Fight.RandomBetween(0.15f, 0.2f);
                Fight.Observer?.OnExplosiveThrown(PvpExplosive.Snowball, Position, to, seconds);
                Fight.Schedule(seconds, () => SpreadSnow(to, snow));
            },
            this
        );

    void SpreadSnow(Vector2 position, Hit snow)
    {
        Fight.Observer?.OnSnowSpread(position, SnowSeconds);
        for (var delay = 2 * HitInterval; delay <= SnowSeconds + HitInterval; delay += HitInterval)
            Fight.Schedule(
                delay,
                () =>
                {
                    foreach (var enemy in Fight.FindFightersAround(position, SnowRadius, OpposingSide))
                        enemy.AttachByHero(snow);
                }
            );
    }
}

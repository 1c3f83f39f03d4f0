namespace Tolvane.QV.Pvp;

/// <summary>
/// A hero whose skill calls a plane that bombs the enemy's half. The bombs damage fighters of both sides.
/// </summary>
public sealed class PvpHeroSquirrel : HeroPvpInGameControl
{
    const float ApproachSeconds = 3;
    const float FallSeconds = 0.6f;
    const float MinX = 1.28f;
    const float MaxX = 11.28f;
    const float MinY = 1.5f;
    const float MaxY = 11.5f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = GetSkillHit(skill);
        var windUp = SkillAnimationSeconds / 1.5f;
        Fight.Schedule(
            windUp,
            () =>
            {
                Fight.Observer?.OnPlaneCalled(heroType);
                DropBombs(skill, hit, ApproachSeconds, skill.numbAttack);
            },
            this
        );
        return windUp;
    }

    /// <summary>
    /// Drops <paramref name="bombCount"/> bombs at random positions in the enemy's half. The first one falls after
    /// <paramref name="delaySeconds"/>, and the others follow quickly. Each explosion applies <paramref name="hit"/> to
    /// all fighters nearby.
    /// </summary>
    void DropBombs(SkillModel skill, Hit hit, float delaySeconds, int bombCount)
    {
        if (bombCount <= 0)
            return;
        Fight.Schedule(
            delaySeconds,
            () =>
            {
                Vector2 position = new(
                    Fight.RandomBetween(MinX, MaxX) * (heroType == PvpHeroType.Player ? 1 : -1),
                    Fight.RandomBetween(MinY, MaxY)
                );
                Fight.Observer?.OnExplosiveThrown(PvpExplosive.Bomb, position, position, FallSeconds);
                Fight.Schedule(FallSeconds, () => Fight.Explode(PvpExplosive.Bomb, position, skill.atkRange, hit));
                DropBombs(skill, hit, Fight.RandomBetween(0.1f, 0.2f), bombCount - 1);
            }
        );
    }
}

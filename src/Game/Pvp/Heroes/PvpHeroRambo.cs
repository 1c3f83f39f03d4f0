namespace Tolvane.QV.Pvp;

/// <summary>Throws a grenade to where his target stands.</summary>
public class PvpHeroRambo : HeroPvpInGameControl
{
    const float ThrowSpeed = 12;

    protected override float ClipLength => 0.5f;

    protected virtual float Blast(SkillModel skill) => skill.atkRange;

    protected sealed override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = SkillData(skill);
        var goal = target.Position;
        var windUp = ClipLength / 1.5f;
        Fight.After(
            windUp,
            () =>
            {
                var seconds = Vector2.Distance(Position, goal) / ThrowSpeed;
                Fight.Watcher?.OnThrown(PvpThing.Grenade, Position, goal, seconds);
                Fight.After(seconds, () => Fight.Burst(PvpThing.Grenade, goal, Blast(skill), hit, Foes));
            },
            this
        );
        return windUp;
    }
}

/// <summary>His grenades burst wider than anybody's.</summary>
public sealed class PvpHeroBigdaddy : PvpHeroRambo
{
    protected override float ClipLength => 0.9f;

    protected override float Blast(SkillModel _skill) => 5;
}

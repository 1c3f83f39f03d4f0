namespace Tolvane.QV.Pvp;

/// <summary>Calls a plane that bombs the rival's half, whoever stands there.</summary>
public sealed class PvpHeroSquirrel : HeroPvpInGameControl
{
    const float Approach = 3;
    const float Fall = 0.6f;
    const float Near = 1.28f;
    const float Far = 11.28f;
    const float Low = 1.5f;
    const float High = 11.5f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = SkillData(skill);
        var windUp = ClipLength / 1.5f;
        Fight.After(
            windUp,
            () =>
            {
                Fight.Watcher?.OnPlane(heroType);
                Drop(skill, hit, Approach, skill.numbAttack);
            },
            this
        );
        return windUp;
    }

    /// <summary>The plane flies on when he falls.</summary>
    void Drop(SkillModel skill, Hit hit, float wait, int left)
    {
        if (left <= 0)
            return;
        Fight.After(
            wait,
            () =>
            {
                Vector2 at = new(
                    Fight.Range(Near, Far) * (heroType == PvpHeroType.Player ? 1 : -1),
                    Fight.Range(Low, High)
                );
                Fight.Watcher?.OnThrown(PvpThing.Bomb, at, at, Fall);
                Fight.After(Fall, () => Fight.Burst(PvpThing.Bomb, at, skill.atkRange, hit));
                Drop(skill, hit, Fight.Range(0.1f, 0.2f), left - 1);
            }
        );
    }
}

namespace Tolvane.QV.Pvp;

/// <summary>Sends a great shot through everybody on its way.</summary>
public class PvpHeroRedEyes : HeroPvpInGameControl
{
    protected virtual float Reach => 0.6f;

    protected sealed override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = SkillData(skill);
        var way = WayTo(target);
        var windUp = ClipLength / 4;
        Fight.After(windUp, () => ShootBolt(hit, way, Reach), this);
        return windUp;
    }
}

/// <summary>His shot is broader.</summary>
public sealed class PvpHeroGrimReaper : PvpHeroRedEyes
{
    protected override float Reach => 1.4f;
}

/// <summary>Sends two of them, one after the other, a little apart.</summary>
public sealed class PvpHeroMask : HeroPvpInGameControl
{
    const float Reach = 0.6f;
    static readonly Vector2 apart = new(0, 0.1f);

    protected override float ClipLength => 0.6f;

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var hit = SkillData(skill);
        var way = target.Position - Position;
        Fight.After(ClipLength / 4, () => ShootBolt(hit, way + apart, Reach), this);
        Fight.After(ClipLength / 2, () => ShootBolt(hit, way - apart, Reach), this);
        return ClipLength;
    }
}

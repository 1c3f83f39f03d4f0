namespace Tolvane.QV.Heroes;

/// <summary>A bomb that falls for a moment and then bursts.</summary>
public sealed class AirStrikeBombControl : Component
{
    const float animTime = 0.6f, FallsFrom = 1.5f, FallsTo = 0.8f, BlastTime = 0.6f;

    public static readonly Template Bomb = new("AirStrikeBomb", static () => new Node { Components = [new AirStrikeBombControl()] });

    readonly Sprite bomb = new(Art.Get("shots/bomb-air"), 1);
    readonly FrameSprite blast = new("effects/explosion", 3.4f, BlastTime);

    protected override void OnCreate()
    {
        Node.Add(bomb);
        Node.Add(blast);
    }

    /// <summary>The radius is the same at every level of the skill.</summary>
    public void DropBomb(HeroDataModel hit, SkillModel skill)
    {
        StopAll();
        Run(ShowBombing(hit, skill.atkRange));
    }

    IEnumerator<Wait> ShowBombing(HeroDataModel hit, float radius)
    {
        (bomb.Active, blast.Active, bomb.Zoom) = (true, false, FallsFrom);
        bomb.ScaleTo(FallsTo, animTime).Eased(Ease.InQuad);
        Audio.PlayAt("bomb-fall", Node.WorldPosition, 0.5f);
        yield return Wait.Seconds(animTime);
        (bomb.Active, blast.Active) = (false, true);
        Audio.PlayAt("explosion-small", Node.WorldPosition);
        Camera.Main?.Shake(0.1f, 0.2f);
        Targets.HitAround(Node.WorldPosition, radius, hit);
        yield return Wait.Seconds(BlastTime);
        Pools.Get("IngameItems").Return(Node);
    }
}

namespace Tolvane.QV.Heroes;

/// <summary>A bomb that falls for a moment and then bursts.</summary>
public sealed class AirStrikeBombControl : Component
{
    const float AnimTime = 0.6f;
    const float FallsFrom = 1.5f;
    const float FallsTo = 0.8f;

    public static readonly Template Bomb = new(
        "AirStrikeBomb",
        static () => new Node { Components = [new AirStrikeBombControl()] }
    );

    readonly Sprite bomb = new(Art.Get("shots/bomb-air"), 1);

    protected override void OnCreate() => Node.Add(bomb);

    /// <summary>The radius is the same at every level of the skill.</summary>
    public void DropBomb(Hit hit, SkillModel skill)
    {
        StopAllRoutines();
        Run(ShowBombing(hit, skill.atkRange));
    }

    IEnumerator<Wait> ShowBombing(Hit hit, float radius)
    {
        bomb.UniformScale = FallsFrom;
        bomb.ScaleTo(FallsTo, AnimTime).Eased(Ease.InQuad);
        SoundManager.PlaySoundAtPoint("bomb-fall", Node, 0.5f);
        yield return Wait.Seconds(AnimTime);
        Effects.Show(Effects.Explosion, Node.WorldPosition, 1.4f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        Camera.Main?.Shake(0.1f, 0.2f);
        Targets.HitAround(Node.WorldPosition, radius, hit);
        Pools.Get("IngameItems").Return(Node);
    }
}

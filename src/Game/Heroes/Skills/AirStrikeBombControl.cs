namespace Tolvane.QV.Heroes;

/// <summary>A bomb of an air strike, which falls for a moment and then explodes.</summary>
public sealed class AirStrikeBombControl : Component
{
    const float FallSeconds = 0.6f;
    const float InitialScale = 1.5f;
    const float FinalScale = 0.8f;

    /// <summary>The template of a bomb, for the pool "IngameItems".</summary>
    public static readonly Template Bomb = new(
        "AirStrikeBomb",
        static () => new Node { Components = [new AirStrikeBombControl()] }
    );

    readonly Sprite bomb = new(Art.Get("shots/bomb-air"), 1);

    protected override void OnCreate() => Node.Add(bomb);

    /// <summary>Drops the bomb at the position of its node.</summary>
    /// <param name="skill">
    /// The skill that determines the radius of the explosion, which is the same at all levels.
    /// </param>
    public void DropBomb(Hit hit, SkillModel skill)
    {
        StopAllRoutines();
        Run(ShowBombing(hit, skill.atkRange));
    }

    IEnumerator<Wait> ShowBombing(Hit hit, float radius)
    {
        bomb.UniformScale = InitialScale;
        bomb.ScaleTo(FinalScale, FallSeconds).Eased(Ease.InQuad);
        SoundManager.PlaySoundAtPoint("bomb-fall", Node, 0.5f);
        yield return Wait.Seconds(FallSeconds);
        Effects.Show(Effects.Explosion, Node.WorldPosition, 1.4f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        Camera.Main?.Shake(0.1f, 0.2f);
        Targets.HitAround(Node.WorldPosition, radius, hit);
        Pools.Get("IngameItems").Return(Node);
    }
}

using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>A place on the field that hurts whoever comes into it while it is there.</summary>
public sealed class HeroSkillControll : Component
{
    const float BlastRadius = 10;
    /// <summary>Touches in this time belong to the blast.</summary>
    const float BlastTime = 0.1f;

    HeroDataModel? _heroDataModel;
    double blastEnd;

    /// <summary>The ground breaks open; a blast runs over the field.</summary>
    public static readonly Template Quake = new("Quake", static () => new Node
    {
        Tag = "HeroSkill",
        Children =
        [
            new Stamp("effects/tap-ring", 14) { Grow = (0.1f, 1), Life = 0.6f, Tint = Palette.Gold },
            new Stamp("effects/tap-ring", 8) { Grow = (0.1f, 1), Life = 0.5f, Wait = 0.12f, Tint = Palette.Fire },
            new FrameSprite("effects/explosion", 4.5f, 0.6f),
            new Particles(Art.Get("effects/dust-puff")) { Burst = 14, Rate = 10, Duration = 2.5f, Radius = 1.8f, Flatness = 0.5f, Size = 0.9f, Speed = (0.5f, 2) },
        ],
        Components = [new CircleCollider(1.8f), new HeroSkillControll()],
    });

    public void SetHeroData(HeroDataModel hero) => _heroDataModel = hero;

    /// <summary>Hits everybody around, once.</summary>
    public void AttachEnemy()
    {
        blastEnd = Time.Now + BlastTime;
        Camera.Main?.Shake(0.25f, 0.4f);
        SoundManager.PlaySoundAtPoint("explosion-large", Node);
        Targets.HitAround(Node.WorldPosition, BlastRadius, _heroDataModel);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (Time.Now >= blastEnd && other.Tag == "Enemy") other.Get<Enemy>()?.AttachByHero(_heroDataModel, true, false);
    }
}

using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>What flashes, bursts and splashes where shots begin and end.</summary>
static class ShotEffects
{
    static readonly Template hit = Flash("effects/zombie-splat", 0.75f, 0.28f), headShot = Flash("effects/impact-critical", 1.4f, 0.22f);

    public static readonly Template Explosion = new("explosion", static () =>
        new Node { Components = [new Passing("VFXPool", 0.5f)], Children = [new FrameSprite("effects/explosion", 3, 0.5f)] });

    /// <summary>A picture that shoots up and fades. It points along the shot.</summary>
    public static Template Flash(string picture, float width, float seconds) => new(picture, () =>
        new Stamp(picture, width) { Life = seconds, Grow = (0.5f, 1), Components = [new Passing("VFXPool", seconds)] });

    /// <summary>What a hit sprays, more of it when it was critical.</summary>
    public static void Blood(bool critical, Vector2 at, float turn) => Pools.Get("VFXPool").Take(critical ? headShot : hit, at, turn);
}

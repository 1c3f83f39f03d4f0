using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>What flashes, bursts and splashes where shots begin and end.</summary>
static class ShotEffects
{
    static readonly Template hit = Flash("effects/zombie-splat", 0.7f, 0.25f), headShot = Flash("effects/impact-critical", 1.3f, 0.25f);

    public static readonly Template Explosion = Flash("effects/explosion", 3, 0.5f);

    public static Template Flash(string picture, float width, float seconds) => new(picture, () =>
        new Sprite(Art.Get(picture), width) { Components = [new Passing("VFXPool", seconds)] });

    /// <summary>What a hit sprays, more of it when it was critical.</summary>
    public static void Blood(bool critical, Vector2 at, float turn) => Pools.Get("VFXPool").Take(critical ? headShot : hit, at, turn);
}

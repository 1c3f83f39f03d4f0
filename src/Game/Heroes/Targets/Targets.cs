using System.Diagnostics.CodeAnalysis;

namespace Tolvane.QV.Heroes;

/// <summary>
/// A target for shots and skills, such as an enemy. Targets on the same side have the same physics layer.
/// </summary>
public interface ITarget
{
    Node Node { get; }

    /// <summary>Whether the target can be hit. False before it appears on the screen, and after its death.</summary>
    bool CanBeHit { get; }

    /// <summary>The amount by which this target reduces the number of enemies that a shot can still hit.</summary>
    int PiercingCost => 1;

    /// <summary>Returns the centre of the target in world units.</summary>
    Vector2 GetCentre();

    /// <summary>Applies a hit that needs no collision, such as that of a skill or a rocket.</summary>
    /// <param name="isSkill">Whether the hit is part of an area effect.</param>
    /// <param name="isRocket">Whether the hit causes only a fifth of its damage.</param>
    /// <returns>Whether the hit was critical.</returns>
    bool AttachByHero(Hit? model, bool isSkill, bool isRocket);

    /// <summary>Applies the hit of a shot that has collided with the target.</summary>
    /// <returns>Whether the hit was critical.</returns>
    bool AttachByHero(Hit? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) =>
        AttachByHero(model, isSkill, false);

    /// <summary>Shows a status effect on the target for a number of seconds.</summary>
    void ShowStatusEffect(StatusEffect statusEffect, float seconds) { }
}

/// <summary>Methods that hit one or more targets.</summary>
public static class Targets
{
    const float StatusEffectSeconds = 1.2f;
    static readonly Stack<List<Collider>> freeLists = [];

    /// <summary>Returns whether there is a target and it can be hit.</summary>
    public static bool IsLive([NotNullWhen(true)] this ITarget? target) => target is { CanBeHit: true };

    /// <summary>Applies a hit to a target.</summary>
    /// <param name="isArea">
    /// Whether the hit is part of an area effect. If not, it is a shot that has collided with the target.
    /// </param>
    /// <returns>Whether the hit was critical.</returns>
    public static bool Hit(this ITarget target, Hit? model, bool isArea = false) =>
        isArea
            ? target.AttachByHero(model, isSkill: true, isRocket: false)
            : target.AttachByHero(model, Vector2.UnitY, isSkill: false, ignoreFallback: false, heroID: -1);

    /// <summary>Hits all targets in a circle once.</summary>
    /// <param name="statusEffect">The status effect to show on the targets for a moment.</param>
    /// <param name="effect">The effect to show over each target, or null.</param>
    /// <returns>The number of targets in the circle.</returns>
    public static int HitAround(
        Vector2 centre,
        float radius,
        Hit? hit,
        StatusEffect statusEffect = StatusEffect.None,
        Template? effect = null
    )
    {
        if (hit is null)
            return 0;
        var hitCount = 0;
        // A dying enemy may cause another explosion while this loop is running, so each call needs its own list.
        if (!freeLists.TryPop(out var colliders))
            colliders = [];
        foreach (var touched in Triggers.FindInCircle(centre, radius, hit.EnemyLayer, colliders))
        {
            if (touched.IsDestroyed || touched.Get<ITarget>() is not { } target)
                continue;
            hitCount++;
            if (effect is not null)
                Effects.Show(effect, target.GetCentre());
            target.Hit(hit, isArea: true);
            if (statusEffect != StatusEffect.None)
                target.ShowStatusEffect(statusEffect, StatusEffectSeconds);
        }
        freeLists.Push(colliders);
        return hitCount;
    }
}

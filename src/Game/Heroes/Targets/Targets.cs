using System.Diagnostics.CodeAnalysis;

namespace Tolvane.QV.Heroes;

/// <summary>
/// A target for shots and skills, such as an enemy. Targets on the same side have the same physics layer.
/// </summary>
public interface ITarget
{
    Node Node { get; }

    /// <summary>
    /// Whether the target can be hit at the moment. False before it appears on the screen, and after its death.
    /// </summary>
    bool CanBeHit { get; }

    /// <summary>
    /// The number of hits that a piercing shot uses up when it passes through this target. Usually 1.
    /// </summary>
    int PiercingCost => 1;

    /// <summary>Returns the position of the centre of the target, in world units.</summary>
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

    /// <summary>
    /// Makes the target look frozen or burning for the given number of seconds. This has no effect on its behaviour.
    /// </summary>
    void ShowStatusEffect(StatusEffect statusEffect, float seconds) { }
}

/// <summary>Methods that hit one or more targets.</summary>
public static class Targets
{
    const float StatusEffectSeconds = 1.2f;
    static readonly Stack<List<Collider>> freeLists = [];

    /// <summary>Returns whether the target is not null and can currently be hit. False for a dead target.</summary>
    public static bool IsValidTarget([NotNullWhen(true)] this ITarget? target) => target is { CanBeHit: true };

    /// <summary>
    /// Applies the damage and effects of <paramref name="hit"/> to the target, or does nothing if it is null. Returns
    /// whether the hit was critical. <paramref name="isArea"/> is true for an area effect such as an explosion, and
    /// false for a shot that has collided with the target.
    /// </summary>
    public static bool Hit(this ITarget target, Hit? hit, bool isArea = false) =>
        isArea
            ? target.AttachByHero(hit, isSkill: true, isRocket: false)
            : target.AttachByHero(hit, Vector2.UnitY, isSkill: false, ignoreFallback: false, heroID: -1);

    /// <summary>
    /// Applies <paramref name="hit"/> once to each target within <paramref name="radius"/> of
    /// <paramref name="centre"/>, and returns the number of targets hit. Does nothing if <paramref name="hit"/> is
    /// null. <paramref name="statusEffect"/> and <paramref name="visualEffect"/> only change how the targets look for a
    /// moment.
    /// </summary>
    public static int HitAround(
        Vector2 centre,
        float radius,
        Hit? hit,
        StatusEffect statusEffect = StatusEffect.None,
        Template? visualEffect = null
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
            if (visualEffect is not null)
                Effects.Show(visualEffect, target.GetCentre());
            target.Hit(hit, isArea: true);
            if (statusEffect != StatusEffect.None)
                target.ShowStatusEffect(statusEffect, StatusEffectSeconds);
        }
        freeLists.Push(colliders);
        return hitCount;
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Tolvane.QV.Heroes;

/// <summary>Whom shots and skills can hit. Those of one side share a physics layer, by which the others find them.</summary>
public interface ITarget
{
    Node Node { get; }

    /// <summary>False before it has come into sight, and as soon as it is out of the fight.</summary>
    bool CanBeHit { get; }

    /// <summary>How much of a shot's force it uses up.</summary>
    int PierceCost => 1;
    Vector2 GetCentre();

    /// <returns>Whether the hit was critical.</returns>
    bool AttachByHero(Hit? model, bool isSkill, bool isRocket);

    /// <summary>A shot that has flown to it.</summary>
    bool AttachByHero(Hit? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) =>
        AttachByHero(model, isSkill, false);

    /// <summary>Shows for some time what ails it.</summary>
    void ShowStatusEffect(StatusEffect condition, float seconds) { }
}

public static class Targets
{
    const float StatusEffectSeconds = 1.2f;
    static readonly Stack<List<Collider>> lists = [];

    public static bool IsLive([NotNullWhen(true)] this ITarget? target) => target is { CanBeHit: true };

    /// <param name="wide">It strikes everybody around, perhaps again and again; else it is a shot that has flown to this one.</param>
    /// <returns>Whether the hit was critical.</returns>
    public static bool Hit(this ITarget target, Hit? model, bool wide = false) =>
        wide
            ? target.AttachByHero(model, isSkill: true, isRocket: false)
            : target.AttachByHero(model, Vector2.UnitY, isSkill: false, ignoreFallback: false, heroID: -1);

    /// <summary>One hit on everybody in a circle.</summary>
    /// <param name="ailment">What it leaves them with for a moment.</param>
    /// <param name="mark">Shown on each of them.</param>
    /// <returns>How many they were.</returns>
    public static int HitAround(
        Vector2 centre,
        float radius,
        Hit? hit,
        StatusEffect ailment = StatusEffect.None,
        Template? mark = null
    )
    {
        if (hit is null)
            return 0;
        var met = 0;
        // A death may cause the next blast while this one still goes on, so each has a list of its own.
        if (!lists.TryPop(out var near))
            near = [];
        foreach (var touched in Triggers.FindInCircle(centre, radius, hit.EnemyLayer, near))
        {
            if (touched.Destroyed || touched.Get<ITarget>() is not { } target)
                continue;
            met++;
            if (mark is not null)
                Effects.Show(mark, target.GetCentre());
            target.Hit(hit, wide: true);
            if (ailment != StatusEffect.None)
                target.ShowStatusEffect(ailment, StatusEffectSeconds);
        }
        lists.Push(near);
        return met;
    }
}

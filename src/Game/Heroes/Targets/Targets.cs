using System.Diagnostics.CodeAnalysis;

namespace Tolvane.QV.Heroes;

/// <summary>Whom shots and skills may hit.</summary>
public static class Targets
{
    const float AilingSeconds = 1.2f;
    static readonly Stack<List<Collider>> lists = [];

    public static bool IsLive([NotNullWhen(true)] this Enemy? enemy) => enemy.IsStanding() && enemy.GetCollider() is { Enabled: true };
    /// <summary>Also those that have not come into sight yet.</summary>
    public static bool IsStanding([NotNullWhen(true)] this Enemy? enemy) =>
        enemy.Alive() is { enemyStatus: not EnemyStatus.Die } it && it.Node.ActiveInHierarchy && !it.IsInvisable();

    public static Vector2 Middle(this Enemy enemy) => enemy.GetEnemyRenderer()?.Bounds.Centre ?? enemy.Node.WorldPosition;

    /// <summary>One hit on everybody in a circle.</summary>
    /// <param name="ailment">What it leaves them with for a moment.</param>
    /// <param name="mark">Shown on each of them.</param>
    public static void HitAround(Vector2 centre, float radius, HeroDataModel? hit, Condition ailment = Condition.None, Template? mark = null)
    {
        // A death may cause the next blast while this one still goes on, so each has a list of its own.
        if (!lists.TryPop(out var near)) near = [];
        foreach (var touched in Triggers.Circle(centre, radius, "Enemy", near))
        {
            if (touched is not { Tag: "Enemy", Destroyed: false } || touched.Get<Enemy>() is not { } enemy) continue;
            if (mark is not null) Effects.Show(mark, enemy.Middle());
            enemy.AttachByHero(hit, true, false);
            if (ailment != Condition.None) enemy.Ail(ailment, AilingSeconds);
        }
        lists.Push(near);
    }
}

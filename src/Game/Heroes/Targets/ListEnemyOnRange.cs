namespace Tolvane.QV.Heroes;

/// <summary>
/// The enemies that have come into an area, until they die. The heroes' own, which covers the field, is
/// <see cref="instance"/>; the cannons have some for themselves.
/// </summary>
public sealed class ListEnemyOnRange : Component
{
    const float SearchRange = 50;
    const float Depth = 14;

    public static ListEnemyOnRange? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>In the order in which they came.</summary>
    public readonly List<Enemy> listEnemy = [];
    public bool IsForHeroes { get; init; }

    /// <summary>The heroes' list over the whole field.</summary>
    public static Node CreateFieldRange() =>
        new("EnemiesOnField")
        {
            Tag = "Range",
            Position = new(0, Battle.Field.FullyVisibleBelow - Depth / 2),
            Components = [new BoxCollider(14, Depth), new ListEnemyOnRange { IsForHeroes = true }],
        };

    protected override void OnCreate()
    {
        if (IsForHeroes)
            instance = this;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != "Enemy" || other.Get<Enemy>() is not { } enemy || listEnemy.Contains(enemy))
            return;
        listEnemy.Add(enemy);
        enemy.OnEnemyDieing += OnEnemyDie;
    }

    public void OnEnemyDie(Enemy enemy)
    {
        listEnemy.Remove(enemy);
        enemy.OnEnemyDieing -= OnEnemyDie;
    }

    public Enemy? GetNearestEnemy() => FindNearest(Node.WorldPosition, SearchRange);

    /// <summary>Of two equally near the one that came later.</summary>
    public Enemy? FindNearest(Vector2 from, float range)
    {
        Enemy? nearest = null;
        foreach (var enemy in listEnemy)
        {
            if (!enemy.IsLive())
                continue;
            var distance = Vector2.Distance(from, enemy.Node.WorldPosition);
            if (distance <= range)
            {
                nearest = enemy;
                range = distance;
            }
        }
        return nearest;
    }

    /// <summary>Whom a finger means: of those whose body is no farther than this from it, the one whose middle is nearest.</summary>
    public Enemy? FindUnder(Vector2 finger, float beside) =>
        listEnemy
            .Where(enemy => enemy.IsLive() && enemy.GetEnemyRenderer().Bounds.Expanded(beside).Contains(finger))
            .MinBy(enemy => Vector2.Distance(enemy.GetCentre(), finger));

    /// <summary>The next one for a shot that jumps from enemy to enemy.</summary>
    public Enemy? GetNearestEnemy(Enemy enemy, List<Enemy> listIgnore) =>
        listEnemy
            .Where(other => other != enemy && !listIgnore.Contains(other) && other.IsLive())
            .MinBy(other => Vector2.Distance(other.Node.WorldPosition, enemy.Node.WorldPosition));
}

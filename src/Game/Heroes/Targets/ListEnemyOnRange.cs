namespace Tolvane.QV.Heroes;

/// <summary>The living enemies that have entered an area. <see cref="instance"/> covers the whole field.</summary>
public sealed class ListEnemyOnRange : Component
{
    const float SearchRange = 50;
    const float Depth = 14;

    /// <summary>The list of all enemies on the field, or null outside of a battle.</summary>
    public static ListEnemyOnRange? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>The enemies in the order in which they entered the area.</summary>
    public readonly List<Enemy> listEnemy = [];

    /// <summary>Whether this list is <see cref="instance"/>.</summary>
    public bool IsForHeroes { get; init; }

    /// <summary>Creates the node of the list that covers the whole field.</summary>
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

    /// <summary>Removes an enemy from the list. Called when it dies.</summary>
    public void OnEnemyDie(Enemy enemy)
    {
        listEnemy.Remove(enemy);
        enemy.OnEnemyDieing -= OnEnemyDie;
    }

    /// <summary>Returns the enemy that is nearest to the centre of the area, or null.</summary>
    public Enemy? GetNearestEnemy() => FindNearest(Node.WorldPosition, SearchRange);

    /// <summary>
    /// Returns the enemy nearest to a point within <paramref name="range"/>, or null. If two are equally near, returns
    /// the one that entered the area later.
    /// </summary>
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

    /// <summary>
    /// Returns the enemy that the player selects with a touch, or null. Of all enemies within
    /// <paramref name="maxDistance"/> of the finger, this is the one whose centre is nearest.
    /// </summary>
    public Enemy? FindSelected(Vector2 finger, float maxDistance) =>
        listEnemy
            .Where(enemy => enemy.IsLive() && enemy.GetEnemyRenderer().Bounds.Expanded(maxDistance).Contains(finger))
            .MinBy(enemy => Vector2.Distance(enemy.GetCentre(), finger));

    /// <summary>
    /// Returns the enemy that is nearest to another one, or null. Skips the enemies in <paramref name="listIgnore"/>.
    /// </summary>
    public Enemy? GetNearestEnemy(Enemy enemy, List<Enemy> listIgnore) =>
        listEnemy
            .Where(other => other != enemy && !listIgnore.Contains(other) && other.IsLive())
            .MinBy(other => Vector2.Distance(other.Node.WorldPosition, enemy.Node.WorldPosition));
}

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

    /// <summary>Whether this list covers the whole battlefield and is available as <see cref="instance"/>.</summary>
    public bool CoversBattlefield { get; init; }

    /// <summary>
    /// Creates the node that lists all living enemies on the battlefield. The list is then available as
    /// <see cref="instance"/>.
    /// </summary>
    public static Node CreateBattlefieldList() =>
        new("EnemiesOnField")
        {
            Tag = "Range",
            Position = new(0, Battle.Field.FullyVisibleBelow - Depth / 2),
            Components = [new BoxCollider(14, Depth), new ListEnemyOnRange { CoversBattlefield = true }],
        };

    protected override void OnCreate()
    {
        if (CoversBattlefield)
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
    /// Returns the living enemy that is nearest to <paramref name="position"/>, or null if there is none within
    /// <paramref name="maxDistance"/>.
    /// </summary>
    public Enemy? FindNearest(Vector2 position, float maxDistance)
    {
        Enemy? nearest = null;
        foreach (var enemy in listEnemy)
        {
            if (!enemy.IsValidTarget())
                continue;
            var distance = Vector2.Distance(position, enemy.Node.WorldPosition);
            if (distance <= maxDistance)
            {
                nearest = enemy;
                maxDistance = distance;
            }
        }
        return nearest;
    }

    /// <summary>
    /// Returns the living enemy at <paramref name="touchPosition"/>, or null if there is no enemy within
    /// <paramref name="maxDistance"/>. If there are several, returns the one whose centre is nearest.
    /// </summary>
    public Enemy? FindTouched(Vector2 touchPosition, float maxDistance) =>
        listEnemy
            .Where(enemy =>
                enemy.IsValidTarget() && enemy.GetEnemyRenderer().Bounds.Expanded(maxDistance).Contains(touchPosition)
            )
            .MinBy(enemy => Vector2.Distance(enemy.GetCentre(), touchPosition));

    /// <summary>
    /// Returns the living enemy that is nearest to <paramref name="enemy"/>, or null. Skips <paramref name="enemy"/>
    /// itself and the enemies in <paramref name="listIgnore"/>.
    /// </summary>
    public Enemy? GetNearestEnemy(Enemy enemy, List<Enemy> listIgnore) =>
        listEnemy
            .Where(other => other != enemy && !listIgnore.Contains(other) && other.IsValidTarget())
            .MinBy(other => Vector2.Distance(other.Node.WorldPosition, enemy.Node.WorldPosition));
}

namespace Tolvane.QV.Campaign;

/// <summary>
/// Statistics of the enemies that the player sees in a battle: the number at once, the kinds and the positions
/// where they die.
/// </summary>
sealed class EnemyStatistics
{
    readonly HashSet<int> kinds = [];
    readonly List<float> killPositions = [];

    /// <summary>The maximum number of enemies that were visible at once.</summary>
    public int MaxVisibleEnemies { get; private set; }
    public int KindCount => kinds.Count;

    /// <summary>Counts the visible enemies. Call this every frame.</summary>
    public void CountVisible(List<Enemy> enemies)
    {
        var seen = 0;
        foreach (var enemy in enemies)
        {
            if (!enemy._isShowOnScene)
                continue;
            seen++;
            kinds.Add(enemy._curEnemy!.charID);
        }
        MaxVisibleEnemies = Math.Max(MaxVisibleEnemies, seen);
    }

    /// <summary>Records the position of a killed enemy.</summary>
    public void AddKill(Enemy enemy) =>
        killPositions.Add((enemy.Node.Position.Y - Field.WallTop) / (Field.FullyVisibleBelow - Field.WallTop));

    /// <summary>
    /// Returns the position below which the given share of the enemies died: 0 is the castle wall, 1 the top of
    /// the visible road.
    /// </summary>
    /// <param name="part">The share, from 0 to 1.</param>
    public float GetKillPosition(float part)
    {
        killPositions.Sort();
        return killPositions.ElementAtOrDefault((int)(killPositions.Count * part));
    }
}

namespace Tolvane.QV.Battle;

/// <summary>Helper methods to spawn enemies that other enemies summon.</summary>
public static class Summons
{
    const float SpawnInterval = 0.1f;

    /// <summary>The ranges around the summoner in which enemies appear in turn.</summary>
    static readonly (Vector2 From, Vector2 To)[] spawnAreas =
    [
        (new(-1, -0.5f), new(-0.5f, 0.5f)),
        (new(0.5f, -0.5f), new(1, 0.5f)),
        (new(-0.5f, -1), new(0.5f, -0.5f)),
        (new(-0.5f, 0.5f), new(0.5f, 1)),
        (new(-1, 0.5f), new(-0.5f, 1)),
        (new(0.5f, 0.5f), new(1, 1)),
    ];

    /// <summary>
    /// Spawns <paramref name="count"/> enemies of the kind with the given ID around <paramref name="centre"/>, one
    /// after another. Stops spawning when the battle is won or lost.
    /// </summary>
    public static IEnumerator<Wait> SpawnGroup(Vector2 centre, int count, int enemyId)
    {
        for (var i = 0; i < count; i++)
        {
            SpawnEnemy(centre, i, enemyId);
            yield return Wait.Seconds(SpawnInterval);
        }
    }

    /// <summary>
    /// Spawns one enemy of a summoned group near the centre of the group. Does nothing if the battle is already won or
    /// lost.
    /// </summary>
    /// <param name="indexInGroup">
    /// The index of the enemy in its group. It determines on which side of the centre the enemy appears.
    /// </param>
    public static void SpawnEnemy(Vector2 centre, int indexInGroup, int enemyId)
    {
        if (GamePlayController.instance is { IsDecided: true })
            return;
        var (from, to) = spawnAreas[indexInGroup % spawnAreas.Length];
        var position = centre + new Vector2(GameRandom.Range(from.X, to.X), GameRandom.Range(from.Y, to.Y));
        WaveManager.Current?.BossCallEnemySpawn(
            EnemyTemplates.All[enemyId - 1],
            position with
            {
                Y = Math.Max(position.Y, Field.WallTop + 0.1f),
            },
            enemyId
        );
    }
}

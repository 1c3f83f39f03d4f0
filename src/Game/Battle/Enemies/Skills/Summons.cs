namespace Tolvane.QV.Battle;

/// <summary>Enemies that others call to their side.</summary>
public static class Summons
{
    const float Pause = 0.1f;

    /// <summary>The ranges in which they appear around the caller, in turn.</summary>
    static readonly (Vector2 From, Vector2 To)[] places =
    [
        (new(-1, -0.5f), new(-0.5f, 0.5f)),
        (new(0.5f, -0.5f), new(1, 0.5f)),
        (new(-0.5f, -1), new(0.5f, -0.5f)),
        (new(-0.5f, 0.5f), new(0.5f, 1)),
        (new(-1, 0.5f), new(-0.5f, 1)),
        (new(0.5f, 0.5f), new(1, 1)),
    ];

    /// <summary>One after another.</summary>
    public static IEnumerator<Wait> SpawnGroup(Vector2 centre, int count, int enemyID)
    {
        for (var i = 0; i < count; i++)
        {
            Spawn(centre, i, enemyID);
            yield return Wait.Seconds(Pause);
        }
    }

    /// <summary>One of them, in the place that is his by number. Nobody comes behind the wall, or once the battle is decided.</summary>
    public static void Spawn(Vector2 centre, int number, int enemyID)
    {
        if (GamePlayController.instance is { IsDecided: true })
            return;
        var (from, to) = places[number % places.Length];
        var at = centre + new Vector2(GameRandom.Range(from.X, to.X), GameRandom.Range(from.Y, to.Y));
        WaveManager.Current?.BossCallEnemySpawn(
            EnemyTemplates.All[enemyID - 1],
            at with
            {
                Y = Math.Max(at.Y, Field.WallTop + 0.1f),
            },
            enemyID
        );
    }
}

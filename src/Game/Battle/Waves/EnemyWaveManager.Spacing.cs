namespace Tolvane.QV.Battle;

// This part moves enemies sideways if they are too close together, so that a crowd fills the whole road.
public sealed partial class EnemyWaveManager
{
    /// <summary>
    /// The minimum horizontal and vertical distances between enemies, the speed at which they move apart, and the
    /// distance from the centre of the road to its edge.
    /// </summary>
    const float MinDistanceX = 1.2f,
        MinDistanceY = 1,
        SideSpeed = 0.7f,
        MaxX = 4.2f;

    protected override void OnFrame()
    {
        for (var i = 0; i < listEnemy.Count; i++)
        for (var j = i + 1; j < listEnemy.Count; j++)
        {
            var offset = listEnemy[j].Node.Position - listEnemy[i].Node.Position;
            if (Math.Abs(offset.Y) >= MinDistanceY || Math.Abs(offset.X) >= MinDistanceX)
                continue;
            var step =
                (offset.X < 0 ? -1 : 1) * (1 - Math.Abs(offset.X) / MinDistanceX) * SideSpeed * Time.DeltaSeconds;
            MoveSideways(listEnemy[i], -step);
            MoveSideways(listEnemy[j], step);
        }
    }

    /// <summary>
    /// Moves an enemy sideways by <paramref name="offsetX"/> world units if it is walking straight ahead. Bosses and
    /// enemies that walk in other patterns are not moved.
    /// </summary>
    static void MoveSideways(Enemy enemy, float offsetX)
    {
        if (
            enemy
            is not {
                enemyStatus: EnemyStatus.Moving,
                _moveObj.move: MoveObject.Move.LoopVertical,
                _curEnemy.enemyType: not EnemyType.Boss
            }
        )
            return;
        var position = enemy.Node.Position;
        if (Math.Abs(position.X + offsetX) < MaxX)
            enemy.Node.Position = position with { X = position.X + offsetX };
    }
}

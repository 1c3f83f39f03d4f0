namespace Tolvane.QV.Battle;

// Whoever comes up to somebody slower steps aside, so that a crowd fills the road instead of standing in one spot.
public sealed partial class EnemyWaveManager
{
    /// <summary>The room that a figure wants, how fast it goes aside for it, and where the road ends.</summary>
    const float Across = 1.2f,
        Down = 1,
        SideStep = 0.7f,
        RoadEdge = 4.2f;

    protected override void OnFrame()
    {
        for (var i = 0; i < listEnemy.Count; i++)
        for (var j = i + 1; j < listEnemy.Count; j++)
        {
            var way = listEnemy[j].Node.Position - listEnemy[i].Node.Position;
            if (Math.Abs(way.Y) >= Down || Math.Abs(way.X) >= Across)
                continue;
            var step = (way.X < 0 ? -1 : 1) * (1 - Math.Abs(way.X) / Across) * SideStep * Time.Delta;
            StepAside(listEnemy[i], -step);
            StepAside(listEnemy[j], step);
        }
    }

    /// <summary>Only those who walk straight on: the others go their own ways.</summary>
    static void StepAside(Enemy enemy, float step)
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
        var at = enemy.Node.Position;
        if (Math.Abs(at.X + step) < RoadEdge)
            enemy.Node.Position = at with { X = at.X + step };
    }
}

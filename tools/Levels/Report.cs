using Tolvane.QV.Battle;

namespace Tolvane.QV.Levels;

/// <summary>The table of all stages, in which designers see the effect of a changed recipe.</summary>
static class Report
{
    public static void Print(IEnumerable<LevelModel> stages, StageBuilder workshop)
    {
        Console.WriteLine(
            $"{"stage", -6}{"waves", 6}{"enemies", 8}{"hit points", 17}{"coins", 17}{"seconds", 8}  last wave"
        );
        foreach (var stage in stages)
        {
            var finale = string.Join(
                ", ",
                stage
                    .listWaveLevel[^1]
                    .listEnemy.GroupBy(enemy => enemy.enemyID)
                    .Select(kind => $"{kind.Count()} {workshop.GetEnemyName(kind.Key)}")
            );
            Console.WriteLine(
                $"{stage.zoneId + "-" + stage.id, -6}{stage.listWaveLevel.Count, 6}{stage.GetTotalEnemy(), 8}{stage.GetTotalBlood(), 17:N0}{stage.totalCoins, 17:N0}{workshop.Simulate(stage).Seconds, 8:0}  {finale}"
            );
        }
        Console.WriteLine("To see how much of the castle is left, run tests/Campaign.");
    }
}

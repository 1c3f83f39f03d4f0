namespace Tolvane.QV.DevTools;

/// <summary>
/// The gallery samples of the road in each zone, with its enemies. The pictures show whether the enemies stand out
/// against the ground.
/// </summary>
sealed class RoadSamples : ISamples
{
    const int MiddleStage = 5;
    const int Columns = 4;
    const int Rows = 5;

    public void AddSamples()
    {
        for (var zone = 1; zone <= GameConstant.maxZone; zone++)
        {
            var capturedZone = zone;
            Gallery.Add($"roads/{zone:00}", () => CreateCrowdedRoad(capturedZone), 1.3f);
        }
    }

    static Node CreateCrowdedRoad(int zone)
    {
        var mode = new CampaignMode(new StageId(zone, MiddleStage));
        var kinds = mode
            .ExpectedEnemyIds.Distinct()
            .Where(static id =>
                EnemyTemplates.FindFigureName(id)?.StartsWith("enemies/", StringComparison.Ordinal) == true
            )
            .Select(static id => EnemyTemplates.All[id - 1])
            .ToArray();
        var crowd = new Node("Crowd") { SortsChildren = true };
        for (var i = 0; i < Columns * Rows; i++)
        {
            var enemy = kinds[i % kinds.Length].Create();
            enemy.Position = new((i % Columns - 1.75f + i / Columns % 2 * 0.5f) * 2, 6.6f - i / Columns * 2.1f);
            enemy.DrawOrder = i;
            crowd.Add(enemy);
            enemy.GetRequired<Enemy>().Delay(0, () => Activate(enemy.GetRequired<Enemy>()));
        }
        return new("March")
        {
            Children =
            [
                Backdrop.CreateBackground(mode.BackgroundName),
                crowd,
                new AnimatedRoad.Air(),
                Backdrop.CreateCastleWall(),
            ],
        };
    }

    static void Activate(Enemy enemy)
    {
        enemy.SetEnemy(
            new()
            {
                blood = 100,
                atkRate = 1,
                speed = 8,
            }
        );
        enemy._moveObj?.isMove = false;
    }
}

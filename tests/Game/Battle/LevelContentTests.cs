namespace Tolvane.QV.Tests;

public sealed class LevelContentTests
{
    static readonly ListEnemy enemies = FileUtils.LoadJsonFile<ListEnemy>("gameEnemies");
    static readonly ListLevelSave campaign = FileUtils.LoadJsonFile<ListLevelSave>("ListAllLevel");
    static readonly Dictionary<string, LevelModel> stages = campaign.listLevelSaveModel.ToDictionary(
        entry => entry.levelJsonPath,
        entry => Load(entry.levelJsonPath)
    );
    static readonly string[] specialLevels = ["Level_0_0", "Level_1_0", "MiniWave_1_0"];

    static LevelModel Load(string name) =>
        FileUtils.LoadTextEncodeFile<LevelModel>("Level/" + name.Replace(".json", ""));

    /// <summary>
    /// Fails if there are more zones than <see cref="GameConstant.maxZone"/>. Players would lose their progress in
    /// these zones at each start.
    /// </summary>
    [Fact]
    public void LevelListContainsAllZonesInOrder()
    {
        Assert.Equal(
            from zone in Enumerable.Range(1, GameConstant.maxZone)
            from stage in Enumerable.Range(1, 10)
            select (zone, stage),
            campaign.listLevelSaveModel.Select(entry => (entry.zoneID, entry.id))
        );
        Assert.All(
            campaign.listLevelSaveModel,
            entry =>
                Assert.Equal(
                    (entry.zoneID, entry.id),
                    (stages[entry.levelJsonPath].zoneId, stages[entry.levelJsonPath].id)
                )
        );
    }

    [Fact]
    public void AllLevelsHaveValidWaves() =>
        Assert.Empty(
            stages
                .Concat(specialLevels.Select(name => KeyValuePair.Create(name, Load(name))))
                .SelectMany(level => FindProblems(level.Value).Select(problem => $"{level.Key}: {problem}"))
        );

    static IEnumerable<string> FindProblems(LevelModel level)
    {
        if (level.listWaveLevel.Count is < 4 or > 12)
            yield return $"{level.listWaveLevel.Count} waves, but 4 to 12 are possible";
        if (level.levelBloodFactor <= 0 || level.coinsFactor <= 0 || level.dailyPlay <= 0)
            yield return "a factor or the number of daily plays is not positive";
        if (!Enum.IsDefined(level.leveMode))
            yield return "unknown difficulty, so the stage gives no recipe and no materials";
        foreach (var (wave, i) in level.listWaveLevel.Select((wave, i) => (wave, i + 1)))
        {
            if (wave.bloodFactor <= 0 || wave.delayTime is < 5 or > 20)
                yield return $"wave {i}: health or delay out of range";
            if (wave.listEnemy.Count is < 1 or > 25)
                yield return $"wave {i}: {wave.listEnemy.Count} enemies";
            if (wave.listEnemy.DistinctBy(enemy => (enemy.posX, enemy.posY)).Count() < wave.listEnemy.Count)
                yield return $"wave {i}: two enemies on one cell";
            if (wave.listEnemy.Exists(enemy => enemy.posX is < 0 or > 20 || enemy.posY is < 0 or > 20))
                yield return $"wave {i}: an enemy outside the grid";
            if (!wave.listEnemy.TrueForAll(MatchesItsRecord))
                yield return $"wave {i}: an enemy differs from gameEnemies.json, so run tools/Levels";
        }
    }

    static bool MatchesItsRecord(EnemyWaveModel entry) =>
        enemies.listEnemy.Find(enemy => enemy.charID == entry.enemyID) is { } enemy
        && (enemy.blood, enemy.bloodUpgrade, enemy.enemyType == EnemyType.Boss)
            == (entry.blood, entry.bloodUpgrade, entry.isBoss);

    [Fact]
    public void EnemyRecordsHaveValidStats()
    {
        Assert.All(
            enemies.listEnemy,
            enemy => Assert.True(enemy is { atkRate: > 0, speed: > 0, blood: > 0, coinsFactor: > 0 }, enemy.name)
        );
        Assert.Equal(0, enemies.listEnemy[31 - 1].armor); // summoned enemies multiply their armour by the stage number
    }

    /// <summary>
    /// Checks that the enemies of a group deal similar damage for their health. A boss hunt picks them at random, so a
    /// much stronger kind would decide the battle.
    /// </summary>
    [Theory, InlineData(1, 2, 3, 4, 5, 16), InlineData(6, 7, 8, 9, 10, 11), InlineData(12, 13, 14, 15, 17)]
    public void HuntGroupEnemiesDealSimilarDamage(params int[] ids)
    {
        var damagePerHealth = ids.Select(id => enemies.listEnemy[id - 1])
            .Select(enemy => enemy.damage / enemy.blood)
            .ToList();
        Assert.InRange(damagePerHealth.Max() / damagePerHealth.Min(), 1, 3);
    }

    [Fact]
    public void ThirdStageHasOnlyBasicEnemies() =>
        Assert.All(
            stages["Level_1_3.json"].listWaveLevel.SelectMany(wave => wave.listEnemy),
            entry => Assert.InRange(entry.enemyID, 1, 4)
        );

    /// <summary>
    /// Checks that the wave layouts of boss hunts and of the endless road contain only enemies that these modes replace.
    /// In a hunt, any other enemy would appear unchanged. On the endless road, no wave would come.
    /// </summary>
    [Theory, InlineData("MiniWave_1_0", 1, 2, 3, 14, 16), InlineData("Endless_1_0", 1, 2, 3, 4)]
    public void LayoutsUseOnlyPlaceholderEnemies(string level, params int[] placeholders)
    {
        static string? GetName(int id) => enemies.listEnemy.Find(enemy => enemy.charID == id)?.name;
        Assert.Empty(
            Load(level)
                .listWaveLevel.SelectMany(wave => wave.listEnemy)
                .Select(entry => entry.enemyID)
                .Distinct()
                .Except(placeholders)
                .Select(id =>
                    $"{level}: use {string.Join(", ", placeholders.Select(GetName))} instead of {GetName(id)}"
                )
        );
    }

    [
        Theory,
        InlineData(1, 900),
        InlineData(30, 3551),
        InlineData(31, 5619),
        InlineData(91, 398925),
        InlineData(101, 713584) // has child spiders, which pay only a third
    ]
    public void StageEnemiesPayCoinsPromisedOnMap(int level, double promised)
    {
        var stage = stages.Values.ElementAt(level - 1);
        var paid = stage
            .listWaveLevel.SelectMany(wave => wave.listEnemy)
            .Sum(enemy =>
                Math.Round(stage.coinsFactor * enemy.coinsFactor) * EnemyTemplates.GetCoinFactor(enemy.enemyID)
            );
        Assert.InRange(paid, promised * 0.97, promised * 1.03);
    }
}

using Tolvane.QV.Battle;
using Tolvane.QV.Data;
using Tolvane.QV.Items;

namespace Tolvane.QV.Levels;

/// <summary>The generator that creates stages from recipes.</summary>
sealed class StageBuilder(ListEnemy enemies, ExpectedTeam team, IReadOnlyDictionary<int, CraftModel> crafts)
{
    /// <summary>
    /// The maximum delay in seconds before each wave of a stage that ends with the zone's boss. These stages are long
    /// enough without waiting.
    /// </summary>
    const float MaxPauseWithBoss = 12;
    const float MinPause = 5;
    const float MaxPause = 20;
    const int MaxTough = 20;

    /// <summary>Creates a campaign stage.</summary>
    /// <param name="id">The number of the stage in its zone, from 1 to 10.</param>
    public LevelModel Build(Recipe recipe, int id)
    {
        if (recipe.zone > GameConstant.maxZone)
            throw new FormatException(
                $"Increase CampaignSize.ZoneCount, which is {GameConstant.maxZone}. Otherwise, players lose their progress in this zone."
            );
        if (
            recipe.tough.Length is not (0 or StageId.StagesPerZone)
            || recipe.tough.Any(static factor => factor is <= 0 or > MaxTough)
        )
            throw new FormatException(
                $"'tough' needs {StageId.StagesPerZone} values above 0 and up to {MaxTough}, one for each stage. Write decimals with a point."
            );
        foreach (var written in recipe.stages.Keys)
            if (written is < 1 or > StageId.StagesPerZone)
                throw new FormatException(
                    $"'stages' contains stage {written}. Number the stages of each zone from 1 to {StageId.StagesPerZone}."
                );
        if ((recipe.stages.GetValueOrDefault(id) ?? recipe.waves) is [])
            throw new FormatException($"Stage {id} has no waves.");
        var level = new StageId(recipe.zone, id).Number;
        var text = new WaveReader(enemies, new Random(level));
        var stage = new LevelModel
        {
            id = id,
            zoneId = recipe.zone,
            Type = id switch
            {
                5 => LevelType.MiniBoss,
                10 => LevelType.bigBoss,
                _ => LevelType.Normal,
            },
            leveMode = (LevelMode)Math.Min((recipe.zone - 1) / 11, (int)LevelMode.Hard),
            stamina = 5,
            dailyPlay = 99,
            heroID = id == 10 ? recipe.hero : 0,
            treasureKey = id == 10 ? 1 + (recipe.zone - 1) / 9 : 0,
            listWaveLevel =
            [
                .. recipe.GetWaves(id).Select(wave => text.Read(wave, recipe.pause, recipe.GetSizeFactor(id))),
            ],
        };
        if (id == 5)
            AddRecipeReward(
                stage,
                crafts.GetValueOrDefault(recipe.gift)
                    ?? throw new FormatException($"There is no crafting recipe {recipe.gift}."),
                recipe.uses
            );
        if (id == 10)
            stage.listWaveLevel.ForEach(wave => wave.delayTime = Math.Min(wave.delayTime, MaxPauseWithBoss));
        if (recipe.zone > 1)
            VaryPauses(stage.listWaveLevel);
        stage.LevelDescription = GetBannerKey(recipe, stage);
        Balance.SetCoins(stage, level);
        Balance.SetEnemyDamage(stage, team.GetStrength(level), enemies.listEnemy[0]);
        Balance.SetEnemyLife(
            stage,
            team.GetStrength(level),
            recipe.tough.ElementAtOrDefault(id - 1) is > 0 and var tough ? tough : 1
        );
        return stage;
    }

    /// <summary>
    /// Adds the zone's crafting recipe and its materials to the rewards of a stage. If there are too many materials,
    /// only the rarest ones are added, which have the highest IDs.
    /// </summary>
    /// <param name="uses">How often the player can craft the recipe.</param>
    static void AddRecipeReward(LevelModel stage, CraftModel craft, int uses)
    {
        const int Materials = 3;
        const int Sure = 100;
        stage.listBonusRecipe.Add(
            new()
            {
                recipeID = craft.craftId,
                recipeRate = Sure,
                recipeRateNormal = Sure,
                recipeRateHard = Sure,
                minNumbRecipe = uses,
                maxNumbRecipe = uses,
            }
        );
        stage.listBonusMaterial.AddRange(
            craft
                .listCraftItems.OrderByDescending(static line => line.itemId)
                .Take(Materials)
                .Select(line => new BonusMaterial
                {
                    materialId = line.itemId,
                    materialRate = Sure,
                    materialRateNormal = Sure,
                    materialRateHard = Sure,
                    minNumbMaterial = line.numbItem * uses,
                    maxNumbMaterial = line.numbItem * uses,
                })
        );
    }

    /// <summary>
    /// Starts every third wave earlier and the one after it later. The castle takes more damage in between, but weaker
    /// players have time to recover.
    /// </summary>
    static void VaryPauses(List<WaveModel> waves)
    {
        for (var i = 2; i < waves.Count - 1; i += 3)
        {
            var sooner = Math.Max(0, Math.Min(waves[i].delayTime - MinPause, MaxPause - waves[i + 1].delayTime));
            waves[i].delayTime -= sooner;
            waves[i + 1].delayTime += sooner;
        }
    }

    /// <summary>Creates a level outside the campaign.</summary>
    public LevelModel Build(SpecialLevel special)
    {
        var text = new WaveReader(enemies, new Random(0));
        var level = new LevelModel
        {
            id = 1,
            zoneId = 1,
            dailyPlay = 99,
            coinsFactor = 1,
            listWaveLevel = [.. special.waves.Select(wave => text.Read(wave, special.pause, 1))],
        };
        Balance.SetEnemyLife(level, new() { level = 1, dps = special.dps }, tough: 1);
        return level;
    }

    /// <summary>Returns the name of an enemy.</summary>
    public string GetEnemyName(int enemy) => enemies.listEnemy[enemy - 1].name!;

    /// <summary>Simulates a stage with the team that is expected there.</summary>
    public Forecast Simulate(LevelModel stage) =>
        new(stage, team.GetStrength(new StageId(stage.zoneId, stage.id).Number), enemies);

    /// <summary>
    /// Returns the localisation key of the text below the stage number. It describes the zone, or names the boss or the
    /// strongest new enemy.
    /// </summary>
    string GetBannerKey(Recipe recipe, LevelModel stage) =>
        stage.id switch
        {
            1 => $"zone_{stage.zoneId}_des",
            5 or 10 => stage.listWaveLevel[^1].listEnemy.Find(enemy => enemy.isBoss) is { } boss
                ? $"enemy_{boss.enemyID}_name"
                : throw new FormatException($"The last wave of stage {stage.id} needs a boss."),
            7 => "stage_surprise",
            _ => $"enemy_{FindNewEnemy(recipe, stage)}_name",
        };

    /// <summary>
    /// Returns the ID of the strongest enemy that is new in this zone, or of the strongest one if none is new.
    /// </summary>
    int FindNewEnemy(Recipe recipe, LevelModel stage)
    {
        var text = new WaveReader(enemies, new Random(0));
        int[] here = [.. GetEnemyIds(stage.listWaveLevel)];
        int[] known =
        [
            .. Enumerable
                .Range(1, stage.id - 1)
                .SelectMany(id => GetEnemyIds(recipe.GetWaves(id).Select(wave => text.Read(wave, recipe.pause, 1)))),
        ];
        return here.Except(known).DefaultIfEmpty(here.MaxBy(GetLife)).MaxBy(GetLife);
    }

    static IEnumerable<int> GetEnemyIds(IEnumerable<WaveModel> waves) =>
        waves.SelectMany(static wave => wave.listEnemy).Select(static entry => entry.enemyID).Distinct();

    double GetLife(int enemy) => enemies.listEnemy[enemy - 1].blood;
}

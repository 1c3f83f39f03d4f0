using Tolvane.QV.Battle;
using Tolvane.QV.Data;

namespace Tolvane.QV.Levels;

/// <summary>The JSON list of all campaign stages, with one line per stage.</summary>
static class LevelList
{
    public static string Write(IEnumerable<LevelModel> stages) =>
        $$"""
            {
              "levelMoneyValue1": {{GameConstant.levelMoneyValue1}},
              "levelMoneyValue2": {{GameConstant.levelMoneyValue2}},
              "powerX": {{CompactJson.Write(Balance.CoinGrowth)}},
              "listLevelSaveModel": [
                {{string.Join(",\n    ", stages.Select(stage => CompactJson.Write(CreateEntry(stage))))}}
              ]
            }

            """;

    static LevelSaveModel CreateEntry(LevelModel stage) =>
        new()
        {
            id = stage.id,
            zoneID = stage.zoneId,
            levelJsonPath = $"Level_{stage.zoneId}_{stage.id}.json",
            levelType = stage.Type,
            totalEnemy = stage.GetTotalEnemy(),
            totalCoins = stage.totalCoins,
            heroID = stage.heroID,
        };
}

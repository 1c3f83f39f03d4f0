namespace Tolvane.QV.Data;

/// <summary>A design file. Each access to <see cref="text"/> reads it from disk.</summary>
public sealed record TextAsset(string name)
{
    public string text => ContentTexts.Read(name);
}

/// <summary>The design files of heroes, enemies, levels, quests, recipes, boxes, the castle and the events.</summary>
public sealed class GameTextAssets
{
    public readonly TextAsset game_configuration = new("game_configuration");
    public readonly TextAsset gameCharacters = new("gameCharacters");
    public readonly TextAsset gameAllies = new("gameAllies");
    public readonly TextAsset gameEnemies = new("gameEnemies");
    public readonly TextAsset ListAllLevel = new("ListAllLevel");
    public readonly TextAsset ListCompleteQuest = new("ListCompleteQuest");
    public readonly TextAsset ListDailyQuest = new("ListDailyQuest");
    public readonly TextAsset game_craft_weapon_recipe = new("game_craft_weapon_recipe");
    public readonly TextAsset game_craft_armor_recipe = new("game_craft_armor_recipe");
    public readonly TextAsset game_craft_artifact_recipe = new("game_craft_artifact_recipe");
    public readonly TextAsset game_craft_material_recipe = new("game_craft_material_recipe");
    public readonly TextAsset TreasureBox = new("TreasureBox");
    public readonly TextAsset gameCastle = new("gameCastle");
    public readonly TextAsset dailyEvent = new("dailyEvent");
    public readonly TextAsset eventPrize = new("eventPrize");

    public static GameTextAssets GetInstance() => Singletons.Get<GameTextAssets>();
}

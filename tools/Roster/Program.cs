using System.Text.Json.Nodes;
using Tolvane.QV.Roster;

// Generates the data files of heroes, allies and items from their recipes. Run it in the root folder of the project.
var heroes = Recipe.Load("heroes").CreateCharacters();
Layout.Save("gameCharacters", new JsonObject { ["listCharacters"] = heroes });
Layout.Save(
    "assets/HeroSkillIConAssetData",
    new JsonObject { ["listKillIconModel"] = HeroPictures.CreateTable(heroes) }
);
Layout.Save("gameAllies", new JsonObject { ["listCharacters"] = Recipe.Load("allies").CreateCharacters() });
var items = Recipe.Load("items").CreateItems();
Layout.Save("assets/ItemAssetData", new JsonObject { ["listItemModel"] = items });
Balance.Print(heroes, items);

using System.Text.Json.Nodes;
using Tolvane.QV.Roster;

// Generates the data files of heroes, allies and items from their recipes. Run it in the root folder of the project.
var heroes = Recipe.Load("heroes").Characters();
Layout.Save("gameCharacters", new JsonObject { ["listCharacters"] = heroes });
Layout.Save("assets/HeroSkillIConAssetData", new JsonObject { ["listKillIconModel"] = HeroPictures.Table(heroes) });
Layout.Save("gameAllies", new JsonObject { ["listCharacters"] = Recipe.Load("allies").Characters() });
var items = Recipe.Load("items").Items();
Layout.Save("assets/ItemAssetData", new JsonObject { ["listItemModel"] = items });
Balance.Print(heroes, items);

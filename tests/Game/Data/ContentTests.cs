using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>Reads all that designers edit and follows every reference in it. A new file only needs its line in <see cref="files"/>.</summary>
public sealed class ContentTests : TestHost
{
    static readonly Dictionary<string, Type> files = new()
    {
        ["game_configuration"] = typeof(GameConfiguration),
        ["gameCharacters"] = typeof(ListCharacter), ["gameAllies"] = typeof(ListCharacter), ["gameEnemies"] = typeof(ListEnemy),
        ["gameCastle"] = typeof(ListCastle), ["TreasureBox"] = typeof(ListTreaSureModelSave), ["ListAllLevel"] = typeof(ListLevelSave),
        ["ListCompleteQuest"] = typeof(ListQuestModel), ["ListDailyQuest"] = typeof(ListQuestModel),
        ["game_craft_weapon_recipe"] = typeof(ListCraftRecipeModel), ["game_craft_armor_recipe"] = typeof(ListCraftRecipeModel),
        ["game_craft_artifact_recipe"] = typeof(ListCraftRecipeModel), ["game_craft_material_recipe"] = typeof(ListCraftRecipeModel),
        ["dailyEvent"] = typeof(ListDailyEventModel), ["eventPrize"] = typeof(ListPrizeDetailModel), ["BlackMarket"] = typeof(BlackMarketModel),
        ["IAPConfig"] = typeof(ListInAppIAPSave),
        ["first-rows"] = typeof(Dictionary<string, List<object>>),
    };

    static GameDataManager Hub => GameDataManager.GetInstance();

    [Fact]
    public void EveryReferenceLeadsSomewhere() => None(
        from file in Load().Append(("code", GameAssetDataManager.GetInstance())).Append(("code", GamePrefabsManager.GetInstance()))
        from part in Parts(file.Item1 + ": ", file.Item2)
        from fault in part.Value is string text ? Faults(part.Owner, part.Field, text) : Faults(part.Value)
        select $"{part.Place}: {fault}");

    [Fact]
    public void EveryTextStandsInBothLanguagesWithTheSamePlaceholders() => None(
        from file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "texts"), "*.json")
        from term in Json.Read<Dictionary<string, Dictionary<string, string>>>(File.ReadAllText(file), Path.GetFileName(file))
        where !Placeholders(term.Value.GetValueOrDefault("zh")).SetEquals(Placeholders(term.Value.GetValueOrDefault("en")))
        select $"{Path.GetFileName(file)}: {term.Key}");

    static void None(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));
    static HashSet<string> Placeholders(string? text) => [text == null ? Guid.NewGuid().ToString() : "", .. Regex.Matches(text ?? "", @"\{\d").Select(match => match.Value)];

    static IEnumerable<(string, object)> Load()
    {
        var folder = Path.Combine(Device.ContentFolder, "data");
        foreach (var file in Directory.EnumerateFiles(folder, "*.*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            var type = name.StartsWith("Level/Level_", StringComparison.Ordinal) || name.StartsWith("Level/MiniWave", StringComparison.Ordinal) ? typeof(LevelModel)
                : name.StartsWith("assets/", StringComparison.Ordinal) ? typeof(GameDataManager).Assembly.GetType("Tolvane.QV.Data." + name[7..])
                : files.GetValueOrDefault(name);
            Assert.True(type != null, $"{name}: nothing reads this file");
            yield return (name, Read(type, name));
        }
    }

    static object Read(Type type, string name) => type == typeof(LevelModel) ? FileUtils.LoadTextEncodeFile<LevelModel>(name) : Json.Read(type, ContentTexts.Read(name), name);

    /// <summary>All texts and records below an object, with their places.</summary>
    static IEnumerable<(string Place, object Owner, string Field, object Value)> Parts(string place, object owner)
    {
        foreach (var field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var values = field.GetValue(owner) switch
            {
                null or "" => [],
                string text => [(place + field.Name, text)],
                IEnumerable list and not IDictionary => list.Cast<object>().Select((value, i) => ($"{place}{field.Name}[{i}]", value)),
                var value => (IEnumerable<(string, object)>)[(place + field.Name, value)],
            };
            foreach (var (at, value) in values)
            {
                if (value is string || IsRecord(value.GetType())) yield return (at, owner, field.Name, value);
                if (IsRecord(value.GetType()))
                    foreach (var part in Parts(at + ".", value)) yield return part;
            }
        }
    }

    static bool IsRecord(Type type) => type.IsClass && type.Assembly == typeof(GameDataManager).Assembly;

    static IEnumerable<string> Faults(object owner, string field, string text)
    {
        var isTerm = field is "name" or "description" or "des" or "howToUsed" or "itemName" or "packName" or "passiveDes"
            && owner is not (EnemyModel or QuestModel or WorldFlagSetting);
        if (isTerm && Texts.Find(text) == null) yield return $"no text for the term '{text}'";
        if (field == "audioShoot" && Cue.Find(text) == null) yield return $"no sound is called '{text}'";
        if (owner is HeroSkillIconModel icons && field.StartsWith("gun", StringComparison.Ordinal) && !Cast.Rig(Cast.Of(icons.heroSpr)).Clips.ContainsKey(text))
            yield return $"{icons.heroSpr} has no clip '{text}'";
        if (!isTerm && text.AsSpan().ContainsAny(':', '/') && !Art.Has(text)) yield return $"no picture is called '{text}'";
    }

    static IEnumerable<string> Faults(object record) => record switch
    {
        BonusItems { itemID: not -1 } reward when !Exists(reward.bonusItemTypes, reward.itemID) => [$"no {reward.bonusItemTypes} {reward.itemID}"],
        LevelBonusItemModel bundle when !Exists(bundle.bonusItemTypes, bundle.bonusValue) => [$"no {bundle.bonusItemTypes} {bundle.bonusValue}"],
        CraftModel recipe when Hub.GetItemWithId(recipe.itemID) == null => [$"no item {recipe.itemID}"],
        CraftItem material when Hub.GetItemWithId(material.itemId) == null => [$"no item {material.itemId}"],
        ItemModel { craftID: > 0 } item when CraftManager.GetInstance().GetCraftModelByID(item.craftID) == null => [$"no recipe {item.craftID}"],
        EnemyWaveModel enemy when Hub.GetEnemyWithID(enemy.enemyID) == null => [$"no enemy {enemy.enemyID}"],
        DevuriSkillModel { enemySpawn: { } minion } when !int.TryParse(minion, out var id) || Hub.GetEnemyWithID(id) == null => [$"no enemy {minion}"],
        HeroSkillIconModel icons when Hub.GetMainHeroWithId(icons.heroID) == null => [$"no hero {icons.heroID}"],
        LevelSaveModel stage when !ContentTexts.Exists("Level/" + stage.levelJsonPath.Replace(".json", "")) => [$"no level {stage.levelJsonPath}"],
        LevelModel level when !Exists(Kind.MainHero, level.heroID) && level.heroID > 0 => [$"no hero {level.heroID}"],
        LevelModel level when !Exists(Kind.ItemWeapon, level.itemID) && level.itemID > 0 => [$"no weapon {level.itemID}"],
        LevelModel level when !Exists(Kind.Treasure, level.treasureKey) && level.treasureKey > 0 => [$"no treasure {level.treasureKey}"],
        QuestModel quest when Texts.Find($"quest_name{quest.id}") == null => [$"no text for the term 'quest_name{quest.id}'"],
        _ => [],
    };

    /// <summary>Whether a reward can be given; amounts of currency always can.</summary>
    static bool Exists(Kind kind, long id) => kind switch
    {
        <= Kind.Material => Hub.GetItemWithId((int)id) is { } item && (int)item.itemType == (int)kind + 1,
        Kind.AllyHero => Hub.GetAlliesHeroWithID((int)id) != null,
        Kind.MainHero => Hub.GetMainHeroWithId((int)id) != null,
        Kind.LootBox or Kind.Treasure => LootBoxManager.GetInstance().GetTreaSureModelWithID((int)id) != null,
        Kind.Recipe => CraftManager.GetInstance().GetCraftModelByID((int)id) != null,
        Kind.InGameItem => GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemOtherID((int)id) != null,
        Kind.InGameSkill => GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID((int)id) != null,
        _ => true,
    };
}

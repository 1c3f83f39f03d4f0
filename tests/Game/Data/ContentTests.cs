using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>
/// Checks the files in <c>content/data</c>, which designers edit, and every reference in them. A new file only needs an
/// entry in <see cref="files"/>.
/// </summary>
public sealed class ContentTests : TestHost
{
    static readonly Dictionary<string, Type> files = new()
    {
        ["game_configuration"] = typeof(GameConfiguration),
        ["gameCharacters"] = typeof(ListCharacter),
        ["gameAllies"] = typeof(ListCharacter),
        ["gameEnemies"] = typeof(ListEnemy),
        ["gameCastle"] = typeof(ListCastle),
        ["TreasureBox"] = typeof(ListTreaSureModelSave),
        ["ListAllLevel"] = typeof(ListLevelSave),
        ["ListCompleteQuest"] = typeof(ListQuestModel),
        ["ListDailyQuest"] = typeof(ListQuestModel),
        ["game_craft_weapon_recipe"] = typeof(ListCraftRecipeModel),
        ["game_craft_armor_recipe"] = typeof(ListCraftRecipeModel),
        ["game_craft_artifact_recipe"] = typeof(ListCraftRecipeModel),
        ["game_craft_material_recipe"] = typeof(ListCraftRecipeModel),
        ["dailyEvent"] = typeof(ListDailyEventModel),
        ["eventPrize"] = typeof(ListPrizeDetailModel),
        ["BlackMarket"] = typeof(BlackMarketModel),
        ["IAPConfig"] = typeof(ListInAppIAPSave),
        ["SpecialPack"] = typeof(ListSpecialOfferModel),
        ["DailyGift"] = typeof(ListDailyGiftModel),
        ["Level/ListAllBoss"] = typeof(ListBossModel),
        ["Level/ListSkill"] = typeof(List<SkillModel>),
    };

    static readonly string folder = Path.Combine(Device.ContentFolder, "data");
    static readonly string list = Path.Combine(folder, "README.md");

    [Fact]
    public void EveryReferenceLeadsSomewhere() =>
        None(
            from file in Load()
                .Append(("code", GameAssetDataManager.GetInstance()))
                .Append(("code", GamePrefabsManager.GetInstance()))
            from part in Parts(file.Item1 + ": ", file.Item2)
            from fault in part.Value is string text ? Faults(part.Owner, part.Field, text) : Faults(part.Value)
            select $"{part.Place}: {fault}"
        );

    [Fact]
    public void EveryTextStandsInBothLanguagesWithTheSamePlaces() =>
        None(
            from topic in Texts.Topics
            from term in topic.Value
            where
                !term.Value.ContainsKey("zh")
                || !term.Value.ContainsKey("en")
                || Places(term.Value["zh"]) != Places(term.Value["en"])
            select $"{topic.Key}: {term.Key}"
        );

    /// <summary>
    /// Missing translations are allowed here, because the game shows the English text instead. Only a release requires
    /// them all.
    /// </summary>
    [Fact]
    public void EveryTranslationKeepsPlacesAndTagsOfItsText()
    {
        var originals = Texts
            .Topics.SelectMany(topic => topic.Value)
            .ToDictionary(term => term.Key, term => term.Value["en"]);
        None(
            from file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "texts", "languages"))
            from text in Json.Read<Dictionary<string, string>>(File.ReadAllText(file), Path.GetFileName(file))
            let fault = !originals.TryGetValue(text.Key, out var original) ? "is no text of the game"
            : Places(original) != Places(text.Value) ? $"needs {Places(original)}"
            : null
            where fault != null
            select $"{Path.GetFileName(file)}: {text.Key} {fault}"
        );
    }

    [Fact]
    public void NothingIsListedTwice() =>
        None(
            from file in Load()
            from part in Parts(file.Item1 + ": ", file.Item2)
            let key = Key(part.Value)
            where key != null
            group part.Place by (part.Owner, part.Field, key) into same
            where same.Count() > 1
            select $"{string.Join(" and ", same)} are both {same.Key.key}"
        );

    /// <summary>
    /// Designers would expect every value in the files to have an effect. The members that the game never reads are
    /// therefore listed in README.md.
    /// </summary>
    [Fact]
    public void WhatNobodyReadsIsListed()
    {
        static IEnumerable<string> Names(Group cell) =>
            Regex.Matches(cell.Value, "`(.+?)`").Select(static name => name.Groups[1].Value);
        var listed = Regex
            .Matches(File.ReadAllText(list), @"^\| (`.+`) \| (`.+`) \|$", RegexOptions.Multiline)
            .SelectMany(static row =>
                from file in Names(row.Groups[1])
                from member in Names(row.Groups[2])
                select $"{file}: {member}"
            )
            .ToHashSet();
        var unread = (
            from file in Files()
            where file.Type != typeof(LevelModel)
            from member in Unread(JsonDocument.Parse(ContentTexts.Read(file.Name)).RootElement, file.Type, "")
            select $"{file.Name}: {member}"
        ).ToHashSet();
        None([
            .. unread
                .Except(listed)
                .Select(static member => $"{member} is read by nobody: leave it out, or list it in README.md"),
            .. listed.Except(unread).Select(static member => $"{member} is listed in README.md, but read or gone"),
        ]);
    }

    /// <summary>Returns the paths of all values in the JSON that the game never reads.</summary>
    static IEnumerable<string> Unread(JsonElement value, Type type, string place)
    {
        if (value.ValueKind == JsonValueKind.Array)
            return value
                .EnumerateArray()
                .SelectMany(one => Unread(one, type.GetElementType() ?? type.GetGenericArguments()[0], place));
        if (value.ValueKind != JsonValueKind.Object || !IsRecord(type))
            return [];
        return from set in value.EnumerateObject()
            let member = type.GetMember(set.Name)[0]
            from name in Unread(
                    set.Value,
                    member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType,
                    set.Name + "."
                )
                .Concat(ReadMembers.All.Contains((member.DeclaringType, set.Name)) ? [] : [place + set.Name])
            select name;
    }

    /// <summary>
    /// Checks the content that the code looks up by fixed names and IDs, which no data file refers to.
    /// </summary>
    [Fact]
    public void WhatCodeAsksForIsThere()
    {
        var pictures = GameAssetDataManager.GetInstance();
        var items = pictures.itemWeaponAssetData.listItemModel;
        None([
            .. from cue in typeof(SoundManager)
                .GetFields(BindingFlags.Public | BindingFlags.Static)
                .Where(field => field.IsLiteral)
                .Select(field => (string)field.GetRawConstantValue()!)
                .Concat([
                    "Cannon_ice",
                    "star_explore",
                    "text_sound",
                    "Missille",
                    "IceExplosion",
                    "FireExplosion5",
                    "Seraph",
                    "frostimpact",
                ])
            where Cue.Find(cue) == null
            select $"no sound is called '{cue}'",
            .. from hero in Game.listMainCharacter.listCharacters
            where pictures.heroSkillIConData.GetSkillIcon(hero.charID, 3) == null
            select $"{hero.name} lacks skill pictures",
            .. from hero in Game.listMainCharacter.listCharacters
            from passive in hero.listPassive
            where pictures.iconHeroPassiveAssetData.GetSprite(passive.AdditionEffect.Type.ToString()) == null
            select $"no picture for the passive {passive.AdditionEffect.Type}",
            .. from box in LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel
            where pictures.treasuareSprAssetData.GetSprite($"{box.id}") == null
            select $"no picture for box {box.id}",
            .. from enemy in Enumerable.Range(1, EnemyTemplates.All.Count)
            where Game.GetEnemyWithID(enemy) == null
            select $"gameEnemies.json has no enemy {enemy}",
            .. from language in GameLanguage.All
            where !Art.Exists(language.Flag)
            select $"no flag is called '{language.Flag}'",
            .. from language in GameLanguage.All
            where
                language.Code is not ("zh" or "en")
                && !File.Exists(Path.Combine(Device.ContentFolder, "texts", "languages", language.Code + ".json"))
            select $"no texts for the language '{language.Code}'",
            .. from castle in PlayerManager.GetInstance().ds.connection.Table<CastleDBModel>().ToList()
            where
                !FileUtils
                    .LoadJsonFile<ListCastle>("gameCastle")
                    .listCastle.Exists(design => design.castleId == castle.id)
            select $"a new player gets the unknown castle {castle.id}",
            .. DesignAsset.Get<WorldFlagScriptAble>().GetSprite("us") == null
                ? ["no flag for unknown countries"]
                : Array.Empty<string>(),
        ]);
    }

    static object? Key(object record) =>
        record switch
        {
            CharacterModel hero => hero.charID,
            EnemyModel enemy => enemy.charID,
            ItemModel item => item.itemID,
            SkillModel skill => skill.skillID,
            CraftModel recipe => recipe.craftId,
            CraftItem material => material.itemId,
            CannonModel cannon => cannon.id,
            ReSearchSkillModel perk => perk.skillID,
            DevuriSkillModel skill => skill.skillID,
            HeroSkillIconModel icons => icons.heroID,
            TreaSureModel box => box.id,
            QuestModel quest => quest.id,
            QuestTypeModel step => step.Id,
            InAppModel pack => pack.packID,
            CityTaxModel city => city.id,
            StarRewardModel tier => tier.id,
            ItemSkillAssetData item => item.id,
            ItemOtherAssetData item => item.id,
            WorldFlagSetting flag => flag.alpha2,
            _ => null,
        };

    static void None(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));

    /// <summary>
    /// Returns the placeholders and tags of a text in sorted order. A translation must contain the same ones.
    /// </summary>
    static string Places(string text) =>
        string.Join(
            ' ',
            Regex
                .Matches(text, @"\{\d(\}\s?%)?|</?[a-z]+[^>]*>")
                .Select(match => match.Value.Replace("\u00a0", "").Replace(" ", ""))
                .Distinct()
                .Order(StringComparer.Ordinal)
        );

    static IEnumerable<(string, object)> Load() =>
        Files().Select(static file => (file.Name, Read(file.Type, file.Name)));

    static IEnumerable<(string Name, Type Type)> Files()
    {
        foreach (
            var file in Directory
                .EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
                .Where(static file => file != list)
                .Order(StringComparer.Ordinal)
        )
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            var type =
                Regex.IsMatch(name, "^Level/(Level|MiniWave|Endless)_") ? typeof(LevelModel)
                : name.StartsWith("assets/", StringComparison.Ordinal)
                    ? typeof(GameDataManager).Assembly.GetType("Tolvane.QV.Data." + name[7..])
                : files.GetValueOrDefault(name);
            Assert.True(type != null, $"{name}: nothing reads this file");
            yield return (name, type);
        }
    }

    static object Read(Type type, string name) =>
        type == typeof(LevelModel)
            ? FileUtils.LoadTextEncodeFile<LevelModel>(name)
            : Json.Read(type, ContentTexts.Read(name), name);

    /// <summary>Returns all strings and records inside an object, each with its path from the file.</summary>
    static IEnumerable<(string Place, object Owner, string Field, object Value)> Parts(string place, object owner)
    {
        foreach (var field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var values = field.GetValue(owner) switch
            {
                null or "" => [],
                string text => [(place + field.Name, text)],
                IEnumerable list and not IDictionary => list.Cast<object>()
                    .Select((value, i) => ($"{place}{field.Name}[{i}]", value)),
                var value => (IEnumerable<(string, object)>)[(place + field.Name, value)],
            };
            foreach (var (at, value) in values)
            {
                if (value is string || IsRecord(value.GetType()))
                    yield return (at, owner, field.Name, value);
                if (IsRecord(value.GetType()))
                    foreach (var part in Parts(at + ".", value))
                        yield return part;
            }
        }
    }

    static bool IsRecord(Type type) => type.IsClass && type.Assembly == typeof(GameDataManager).Assembly;

    static IEnumerable<string> Faults(object owner, string field, string text)
    {
        var isTerm =
            field is "name" or "description" or "des" or "howToUsed" or "itemName" or "packName" or "passiveDes"
            && owner is not (EnemyModel or QuestModel or WorldFlagSetting);
        if (isTerm && Texts.Find(text) == null)
            yield return $"no text for the term '{text}'";
        if (field == "audioShoot" && Cue.Find(text) == null)
            yield return $"no sound is called '{text}'";
        if (
            owner is HeroSkillIconModel icons
            && field.StartsWith("gun", StringComparison.Ordinal)
            && !RigLibrary.GetRig(RigLibrary.FindProfile(icons.heroSpr)).Clips.ContainsKey(text)
        )
            yield return $"{icons.heroSpr} has no clip '{text}'";
        if (!isTerm && text.AsSpan().ContainsAny(':', '/') && !Art.Exists(text))
            yield return $"no picture is called '{text}'";
    }

    static IEnumerable<string> Faults(object record) =>
        record switch
        {
            QuestBonusItem { items: { bonusItemTypes: Kind.IAPPack or >= Kind.Treasure } prize } =>
            [
                $"quests don't give {prize.bonusItemTypes}",
            ],
            BonusItems reward when !Exists(Reward.From(reward)) => [$"no {reward.bonusItemTypes} {reward.itemID}"],
            // The value 0 stands for the hero that the player chose at the start.
            LevelBonusItemModel { bonusItemTypes: Kind.MainHero, bonusValue: 0 } => [],
            LevelBonusItemModel bundle when !Exists(Reward.From(bundle)) =>
            [
                $"no {bundle.bonusItemTypes} {bundle.bonusValue}",
            ],
            TreaSureModel box when box.normalRare + box.mediumRare + box.hardRare + box.superHardRate != 100 =>
            [
                "the chances of its tiers are not 100 percent together",
            ],
            EventTypeModel goal
                when goal.commonPrizeRate + goal.rarePrizeRate + goal.epicPrizeRate + goal.legendDaryPrizeRate != 100 =>
                ["the chances of its prizes are not 100 percent together"],
            EventPrizeModel { fixValue: 0 } prize when prize.minValue >= prize.maxValue => ["its prize has no range"],
            SecretEventModel board
                when board.numbNormalSlot
                    + board.numbMediumSlot
                    + board.numbHardSlot
                    + board.numbSuperHardSlot
                    + board.numbGrandPrizeSlot
                    != 25 => ["a board has 25 cells"],
            CraftModel recipe when Game.GetItemWithId(recipe.itemID) == null => [$"no item {recipe.itemID}"],
            CraftItem material when Game.GetItemWithId(material.itemId) == null => [$"no item {material.itemId}"],
            ItemModel item when item.itemType != TypeOf(item.itemID) =>
            [
                $"the id {item.itemID} is not one of {item.itemType}",
            ],
            ItemModel { craftID: > 0 } item when CraftManager.GetInstance().GetCraftModelByID(item.craftID) == null =>
            [
                $"no recipe {item.craftID}",
            ],
            EnemyModel enemy => Missing(enemy.charID),
            EnemyWaveModel enemy when Game.GetEnemyWithID(enemy.enemyID) == null => [$"no enemy {enemy.enemyID}"],
            DevuriSkillModel { enemySpawn: { } minion }
                when !int.TryParse(minion, out var id) || Game.GetEnemyWithID(id) == null => [$"no enemy {minion}"],
            DevuriSkillModel { cooldown: < 2 } =>
            [
                "the enemy stands still while it uses a skill, so it would never walk",
            ],
            HeroSkillIconModel icons when Game.GetMainHeroWithId(icons.heroID) == null => [$"no hero {icons.heroID}"],
            LevelSaveModel stage when !ContentTexts.Exists("Level/" + stage.levelJsonPath.Replace(".json", "")) =>
            [
                $"no level {stage.levelJsonPath}",
            ],
            LevelModel { id: 5 or 10 } level
                when !level.listWaveLevel.Exists(wave => wave.listEnemy.Exists(enemy => enemy.isBoss)) => ["no boss"],
            LevelModel level when !Exists(new(Kind.MainHero, Id: level.heroID)) && level.heroID > 0 =>
            [
                $"no hero {level.heroID}",
            ],
            LevelModel level when !Exists(new(Kind.ItemWeapon, Id: level.itemID)) && level.itemID > 0 =>
            [
                $"no weapon {level.itemID}",
            ],
            LevelModel level when !Exists(new(Kind.Treasure, Id: level.treasureKey)) && level.treasureKey > 0 =>
            [
                $"no treasure {level.treasureKey}",
            ],
            QuestTypeModel { questType: QuestType.Shop, RequestValue2: (int)QuestModel.ShopQuestAction.Buy } =>
            [
                "nothing counts what is bought",
            ],
            QuestModel quest when Texts.Find($"quest_name{quest.id}") == null =>
            [
                $"no text for the term 'quest_name{quest.id}'",
            ],
            _ => [],
        };

    /// <summary>
    /// Returns an error for each part of an enemy that is missing outside the data file, such as its name or drawing.
    /// </summary>
    static IEnumerable<string> Missing(int enemy)
    {
        if (Texts.Find($"enemy_{enemy}_name") == null)
            yield return $"no text for the term 'enemy_{enemy}_name'";
        if (EnemyTemplates.FindFigureName(enemy) is not { } look)
            yield return $"EnemyTemplates has no enemy {enemy}";
        else if (!Art.Exists(look))
            yield return $"no drawing is called '{look}'";
        else if (RigLibrary.FindProfile(look) is null)
            yield return $"rigs/characters.json doesn't know '{look}'";
    }

    static ItemType TypeOf(int itemID) =>
        itemID switch
        {
            <= 200 => ItemType.Weapon,
            <= 400 => ItemType.Armor,
            <= 600 => ItemType.Artifact,
            _ => ItemType.Material,
        };

    static bool Exists(Reward reward) =>
        reward.View != null
        && (reward.Kind > Kind.Material || (int)Game.GetItemWithId(reward.Id)!.itemType == (int)reward.Kind + 1);
}

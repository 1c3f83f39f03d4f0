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

    /// <summary>The IDs that saves may contain, by file. Never remove one that has been released.</summary>
    static readonly Dictionary<string, string> savedIds = new()
    {
        ["gameCharacters"] = "1-13",
        ["gameAllies"] = "1-9",
        ["assets/ItemAssetData"] = "1-22 25 201-206 208-209 211 215-219 401-409 601-612",
        ["assets/ItemSupportAssetData"] = "1-10",
        ["assets/ReSearchSkillAssetData"] = "1-18",
        ["assets/CannonAssetData"] = "1-6",
        ["assets/CityTaxAssetData"] = "1-11",
        ["TreasureBox"] = "1-5 8 11-13",
        ["game_craft_weapon_recipe"] = "2-4 6-20",
        ["game_craft_armor_recipe"] = "201-204 206 208-209 211 215-218",
        ["game_craft_artifact_recipe"] = "402 404-406 408",
        ["game_craft_material_recipe"] = "601 603 607 609-610",
        ["IAPConfig"] =
            "1-7 20-21 30-45 100 201-209 300-313 500-501 600-602 700-706 1000 1012-1013 1100-1102 2000 2012-2013 3002-3013 3015 4000-4001 5000-5001 6000-6003 10000-10001",
    };

    static readonly string folder = Path.Combine(Device.ContentFolder, "data");
    static readonly string readmePath = Path.Combine(folder, "README.md");

    // Logs the errors of the text files, which AssertNoErrors reports.
    public ContentTests() => Texts.Load(Path.Combine(Device.ContentFolder, "texts"));

    [Fact]
    public void JsonFilesAreUtf8AndContainNoMemberTwice() =>
        AssertNoErrors(
            Directory
                .EnumerateFiles(Device.ContentFolder, "*.json", SearchOption.AllDirectories)
                .Select(static file =>
                    FindJsonError(File.ReadAllText(file), isRecipe: file.Contains("roster")) is { } error
                        ? $"{Path.GetFileName(file)}: {error}"
                        : null
                )
                .OfType<string>()
        );

    /// <summary>
    /// Returns a mistake that the game doesn't notice when it reads the file, or null. Only recipes of heroes and items
    /// may contain comments and commas after the last value.
    /// </summary>
    static string? FindJsonError(string json, bool isRecipe)
    {
        // In other encodings, the game would show "�" instead of letters such as "ü".
        if (json.Contains('\uFFFD'))
            return "must be saved with the encoding UTF-8";
        try
        {
            // The game would only use the second one.
            using var _ = JsonDocument.Parse(
                json,
                new()
                {
                    AllowDuplicateProperties = false,
                    AllowTrailingCommas = isRecipe,
                    CommentHandling = isRecipe ? JsonCommentHandling.Skip : JsonCommentHandling.Disallow,
                }
            );
            return null;
        }
        catch (JsonException e)
        {
            return e.Message;
        }
    }

    [Fact]
    public void EveryReferenceInContentIsValid() =>
        AssertNoErrors(
            from file in LoadFiles()
                .Append(("code", GameAssetDataManager.GetInstance()))
                .Append(("code", GamePrefabsManager.GetInstance()))
            from item in GetParts(file.Item1 + ": ", file.Item2)
                // A whole file can be a record with its own rules, such as a level.
                .Prepend((Place: file.Item1, Owner: file.Item2, Field: "", Value: file.Item2))
            from error in item.Value is string text
                ? ContentRules.FindErrors(item.Owner, item.Field, text)
                : ContentRules.FindErrors(item.Value)
            select $"{item.Place}: {error}"
        );

    /// <summary>
    /// Players would lose heroes, items and other things that are removed or get another ID, even if nothing else in
    /// the content refers to them.
    /// </summary>
    [Fact]
    public void IdsInSavesStayTheSame() =>
        AssertNoErrors(
            from file in LoadFiles()
            where savedIds.ContainsKey(file.Item1)
            let saved = ParseIds(savedIds[file.Item1]).ToList()
            let existing = GetParts("", file.Item2)
                .Where(static item => !item.Place.Contains('.'))
                .Select(static item => ContentRules.GetKey(item.Value))
                .OfType<int>()
                .ToList()
            from error in saved
                .Except(existing)
                .Select(static id => $"ID {id} is missing, but players may own it. Don't remove it or change its ID")
                .Concat(
                    existing.Except(saved).Select(static id => $"Add the new ID {id} to savedIds in ContentTests.cs")
                )
            select $"{file.Item1}: {error}"
        );

    /// <summary>Returns the numbers in a text such as "1-3 5".</summary>
    static IEnumerable<int> ParseIds(string text) =>
        from range in text.Split(' ')
        let ends = Array.ConvertAll(range.Split('-'), int.Parse)
        from id in Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)
        select id;

    /// <summary>
    /// Players would lose levels and stars above <see cref="ValidRanges"/> at each start. With a hero that has more
    /// stars than the design, they could not start a battle.
    /// </summary>
    [Fact]
    public void DesignHasSameLevelsAndStarsAsSaves() =>
        AssertNoErrors([
            .. FindLimitErrors<MainHeroesDBModel>(
                Game.listMainCharacter.listCharacters.Select(static hero => hero.evolutionList)
            ),
            .. FindLimitErrors<AllyHeroesDBModel>(
                Game.listSupportCharacter.listCharacters.Select(static ally => ally.evolutionList)
            ),
            .. FindLimitErrors<ItemsDBModel>(
                GameAssetDataManager
                    .GetInstance()
                    .itemWeaponAssetData.listItemModel.Where(static item => item.itemType != ItemType.Material)
                    .Select(static item => item.evolutionList)
            ),
        ]);

    static IEnumerable<string> FindLimitErrors<TRow>(IEnumerable<List<EvolutionLevel>> records)
    {
        static double GetLimit(string column) =>
            ValidRanges.All.First(range => range.Table == typeof(TRow).Name && range.Columns.Contains(column)).Max;
        var maxLevel = records.Max(static stars => stars.Max(static star => star.maxLevel));
        if (maxLevel > GetLimit("level"))
            yield return $"{typeof(TRow).Name}: the maximum level is {maxLevel}, but saves only keep {GetLimit("level")}. Increase it in ValidRanges, and increase PlayerTables.Version, too";
        foreach (var count in records.Select(static stars => stars.Count).Distinct())
            if (count != GetLimit("evolutionLevel"))
                yield return $"{typeof(TRow).Name}: there are {count} stars, but saves contain up to {GetLimit("evolutionLevel")}";
    }

    [Fact]
    public void EveryTextHasChineseAndEnglishWithSamePlaceholders() =>
        AssertNoErrors(
            from topic in Texts.OriginalTexts
            from term in topic.Value
            where
                !term.Value.ContainsKey("zh")
                || !term.Value.ContainsKey("en")
                || GetPlaceholders(term.Value["zh"]) != GetPlaceholders(term.Value["en"])
            select $"{topic.Key}: {term.Key}"
        );

    /// <summary>
    /// Missing translations are allowed here, because the game shows the English text instead. Only a release requires
    /// them all.
    /// </summary>
    [Fact]
    public void TranslationsKeepPlaceholdersAndTags()
    {
        var originals = Texts
            .OriginalTexts.SelectMany(topic => topic.Value)
            .ToDictionary(term => term.Key, term => term.Value["en"]);
        AssertNoErrors(
            from file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "texts", "languages"))
            from text in Json.Read<Dictionary<string, string>>(File.ReadAllText(file), Path.GetFileName(file))
            let error = !originals.TryGetValue(text.Key, out var original) ? "has no original text"
            : GetPlaceholders(original) != GetPlaceholders(text.Value) ? $"must contain {GetPlaceholders(original)}"
            : null
            where error != null
            select $"{Path.GetFileName(file)}: {text.Key} {error}"
        );
    }

    [Fact]
    public void RecordKeysAreUnique() =>
        AssertNoErrors(
            from file in LoadFiles()
            from item in GetParts(file.Item1 + ": ", file.Item2)
            let key = ContentRules.GetKey(item.Value)
            where key != null
            group item.Place by (item.Owner, item.Field, key) into same
            where same.Count() > 1
            select $"{string.Join(" and ", same)} have the same key {same.Key.key}"
        );

    /// <summary>
    /// Designers would expect every value in the files to have an effect. The members that the game never reads are
    /// therefore listed in README.md.
    /// </summary>
    [Fact]
    public void ReadmeListsExactlyTheUnreadMembers()
    {
        static IEnumerable<string> Names(Group cell) =>
            Regex.Matches(cell.Value, "`(.+?)`").Select(static name => name.Groups[1].Value);
        var listed = Regex
            .Matches(File.ReadAllText(readmePath), @"^\| (`.+`) \| (`.+`) \|$", RegexOptions.Multiline)
            .SelectMany(static row =>
                from file in Names(row.Groups[1])
                from member in Names(row.Groups[2])
                select $"{file}: {member}"
            )
            .ToHashSet();
        var unread = (
            from file in GetFileTypes()
            where file.Type != typeof(LevelModel)
            from record in GetRecords(file)
            from member in record.Value.EnumerateObject()
            where !IsRead(record.Type, member.Name)
            select $"{file.Name}: {record.List}{member.Name}"
        ).ToHashSet();
        AssertNoErrors([
            .. unread
                .Except(listed)
                .Select(static member => $"{member} is never read by the game. Remove it, or list it in README.md"),
            .. listed
                .Except(unread)
                .Select(static member =>
                    $"{member} is listed in README.md, but the game reads it, or it no longer exists"
                ),
        ]);
    }

    /// <summary>
    /// Designers may forget a value of a new record, such as its price, which would then be 0. If only one or two records
    /// of a list lack a value, they are probably new, and need it, too.
    /// </summary>
    [Fact]
    public void RecordsHaveSameValuesAsOthersInList()
    {
        const int MaxNewRecords = 2;
        const int MinOtherRecords = 4;
        string[] optional =
        [
            "bulletModel.rangeAoe",
            "bulletModel.speed",
            "evolutionList.atkRate",
            "items.gemBuy",
            "listCannonModel.bulletModel",
            "listEventType.epicPrizeRate",
            "listEventType.legendDaryPrizeRate",
            "listItems.coins",
            "listQuestType.TargetID",
            "listSlotPruchase.gem",
            "listbonusItem.bonusValue",
            "skillList.damagePercentIncrease",
            "skillList.lvUpDamage",
            "tiers.upToZone",
        ];
        AssertNoErrors(
            from file in GetFileTypes()
            where file.Type != typeof(LevelModel)
            from list in GetRecords(file).GroupBy(static record => (record.List, record.Type))
            let count = list.Count()
            from member in list.SelectMany(static record => record.Value.EnumerateObject())
                .CountBy(static member => member.Name)
            let name = list.Key.List + member.Key
            where member.Value >= MinOtherRecords && count - member.Value <= MaxNewRecords
            // Rewards without an item need no ID, their default number is 1, and offers need no discount.
            where member.Key is not ("itemID" or "numbBonus" or "sale") && !optional.Contains(name)
            from record in list
            where !record.Value.TryGetProperty(member.Key, out _) && IsRead(list.Key.Type, member.Key)
            let start = string.Join(", ", record.Value.EnumerateObject().Take(2))
            select $"{file.Name}: {name} is missing where {start}. If it isn't needed there, add it to 'optional' in ContentTests.cs"
        );
    }

    /// <summary>
    /// Returns all objects in a JSON file, each with its type and the name of the list or member that contains it.
    /// </summary>
    static IEnumerable<(string List, Type Type, JsonElement Value)> GetRecords((string Name, Type Type) file)
    {
        // Names an unknown member, such as a misspelt one, which has no type.
        ReadFile(file.Type, file.Name);
        return Find(JsonDocument.Parse(ContentTexts.Read(file.Name)).RootElement, file.Type, "");

        static IEnumerable<(string, Type, JsonElement)> Find(JsonElement value, Type type, string list) =>
            value.ValueKind == JsonValueKind.Array
                ? value
                    .EnumerateArray()
                    .SelectMany(one => Find(one, type.GetElementType() ?? type.GetGenericArguments()[0], list))
            : value.ValueKind == JsonValueKind.Object && IsRecord(type)
                ? value
                    .EnumerateObject()
                    .SelectMany(member => Find(member.Value, GetMemberType(type, member.Name), member.Name + "."))
                    .Prepend((list, type, value))
            : [];
    }

    static Type GetMemberType(Type type, string name) =>
        type.GetMember(name)[0] is FieldInfo field ? field.FieldType : type.GetProperty(name)!.PropertyType;

    static bool IsRead(Type type, string member) =>
        ReadMembers.All.Contains((type.GetMember(member)[0].DeclaringType, member));

    /// <summary>
    /// Checks the content that the code looks up by fixed names and IDs, which no data file refers to.
    /// </summary>
    [Fact]
    public void ContentRequiredByCodeExists()
    {
        var pictures = GameAssetDataManager.GetInstance();
        var items = pictures.itemWeaponAssetData.listItemModel;
        AssertNoErrors([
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
            select $"There is no sound named '{cue}'",
            .. from hero in Game.listMainCharacter.listCharacters
            where pictures.heroSkillIConData.GetSkillIcon(hero.charID, 3) == null
            select $"{hero.name} must have three skills",
            .. from hero in Game.listMainCharacter.listCharacters
            where !MainHeroTemplates.CreateById.ContainsKey(hero.charID)
            select $"MainHeroTemplates has no hero {hero.charID}, so battles with this hero can't start",
            .. from ally in Game.listSupportCharacter.listCharacters
            where !AllyTemplates.CreateById.ContainsKey(ally.charID)
            select $"AllyTemplates has no ally {ally.charID}, so battles with this ally can't start",
            .. from hero in Game.listMainCharacter.listCharacters
            from skill in hero.skillList
            let key = SkillIcons.GetDescriptionKey(hero, skill)
            where Texts.Find(key) == null
            select $"There is no text for the key '{key}'",
            .. from hero in Game.listMainCharacter.listCharacters
            from passive in hero.listPassive
            where pictures.iconHeroPassiveAssetData.GetSprite(passive.AdditionEffect.Type.ToString()) == null
            select $"There is no picture of the passive skill {passive.AdditionEffect.Type}",
            .. from hero in Game.listMainCharacter.listCharacters
            where
                !GetParts("", LootBoxManager.GetInstance().listLootBoxes)
                    .Any(part =>
                        part.Value is BonusItems { bonusItemTypes: Kind.MainHero } prize && prize.itemID == hero.charID
                    )
            select $"No box contains {hero.name}, but the hero's page sends players to the boxes",
            .. from box in LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel
            where pictures.treasuareSprAssetData.GetSprite($"{box.id}") == null
            select $"There is no picture of box {box.id}",
            .. from box in LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel
            let closed = pictures.treasuareSprAssetData.GetSprite($"{box.id}")
            where closed != null
            from picture in new[] { closed + "-open", closed.Replace("/chest-", "/key-") }
            where !Art.Exists(picture)
            select $"There is no picture named '{picture}'",
            .. from cannon in CannonManager
                .GetInstance()
                .listCannonModel.Select(static cannon => cannon.id)
                .Except(
                    CannonFactory
                        .CreateGroundCannons()
                        .Concat(CannonFactory.CreateWallCannons())
                        .Append(StrikeBarrierControl.CreateNode())
                        .Select(static node => node.GetRequired<CannonDevice>()._cannonModel.id)
                )
            select $"CannonFactory has no cannon {cannon}, so players would pay for nothing",
            .. from perk in pictures.reSearchSkillAssetData.listReSearchSkill
            group perk.skillID by perk.skillType into same
            where same.Count() > 1 || same.Key is ReSearchSkillType.HeadShot or ReSearchSkillType.NoThing
            select $"Perk {same.Last()} has no effect, because it needs a type of its own, not {same.Key}",
            .. from enemy in Enumerable.Range(1, EnemyTemplates.All.Count)
            where Game.GetEnemyWithID(enemy) == null
            select $"gameEnemies.json has no enemy {enemy}",
            .. from city in Enumerable.Range(0, StageId.CityCount)
            where !Art.Exists(StageId.GetCityPicture(city))
            select $"There is no picture named '{StageId.GetCityPicture(city)}'",
            .. from city in Enumerable
                .Range(1, StageId.CityCount)
                .Except(CityTaxManager.AllCities.Select(static city => city.id))
            select $"CityTaxAssetData.json has no city {city}, so it would never pay taxes",
            .. Art.Get("map/world").Size.Y != WorldMapControl.Height
                ? [$"map/world must have the height {WorldMapControl.Height}, to show all {StageId.CityCount} cities"]
                : Array.Empty<string>(),
            .. from days in new[] { DailyGifts.FirstMonthGifts.Count, DailyGifts.RegularMonthGifts.Count }
            where days != DailyGifts.DaysPerMonth
            select $"A month must have {DailyGifts.DaysPerMonth} daily gifts, not {days}",
            .. from day in DailyGifts.RegularMonthGifts
            where day.listBonusItem.Count != 1
            select $"Day {day.day} of DailyGift must have one gift, not {day.listBonusItem.Count}",
            .. from language in GameLanguage.All
            where !Art.Exists(language.Flag)
            select $"There is no flag named '{language.Flag}'",
            .. from language in GameLanguage.All
            where
                language.Code is not ("zh" or "en")
                && !File.Exists(Path.Combine(Device.ContentFolder, "texts", "languages", language.Code + ".json"))
            select $"There are no texts for the language '{language.Code}'",
            .. from castle in PlayerManager.GetInstance().ds.connection.Table<CastleDBModel>().ToList()
            where
                !FileUtils
                    .LoadJsonFile<ListCastle>("gameCastle")
                    .listCastle.Exists(design => design.castleId == castle.id)
            select $"New players get the unknown castle {castle.id}",
            .. DesignAsset.Get<WorldFlagScriptAble>().GetSprite("us") == null
                ? ["There is no flag for unknown countries"]
                : Array.Empty<string>(),
        ]);
    }

    /// <summary>The server pays these prizes once, so players would never get one with a wrong name or ID.</summary>
    [Fact]
    public void ArenaPrizesExist()
    {
        const string FileName = "pvp-prizes.json";
        using var file = JsonDocument.Parse(File.ReadAllText(Path.Combine(Device.ContentFolder, "server", FileName)));
        AssertNoErrors(
            from step in file.RootElement.GetProperty("leagueUp").EnumerateArray()
            let place = $"{FileName}, league {step.GetProperty("league")}"
            from prize in Json.Read<List<LevelBonusItemModel>>(step.GetProperty("listbonusItem").GetRawText(), place)
            from error in ContentRules.FindErrors(prize)
            select $"{place}: {error}"
        );
    }

    /// <summary>
    /// Fails if there are errors. If the game has logged any, such as a file that it cannot read, only shows those,
    /// because they cause many of the others.
    /// </summary>
    static void AssertNoErrors(IEnumerable<string> errors)
    {
        string[] found = [.. errors];
        if (Log.Errors.Count > 0)
            found = [.. Log.Errors];
        Assert.True(found.Length == 0, string.Join('\n', found));
    }

    /// <summary>
    /// Returns the placeholders and tags of a text in sorted order. A translation must contain the same ones. Braces
    /// that are not part of a placeholder are included, so that they are reported.
    /// </summary>
    static string GetPlaceholders(string text) =>
        string.Join(
            ' ',
            Regex
                .Matches(text, @"\{\d(:00)?\}(\s?%)?|</?[a-z]+[^>]*>|[{}]")
                .Select(match => match.Value.Replace("\u00a0", "").Replace(" ", "").Replace(":00", ""))
                .Distinct()
                .Order(StringComparer.Ordinal)
        );

    static IEnumerable<(string, object)> LoadFiles() =>
        GetFileTypes().Select(static file => (file.Name, ReadFile(file.Type, file.Name)));

    /// <summary>Returns the name of each data file, without its extension, and the type of its content.</summary>
    static IEnumerable<(string Name, Type Type)> GetFileTypes()
    {
        foreach (
            var file in Directory
                .EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
                .Where(static file => file != readmePath)
                .Order(StringComparer.Ordinal)
        )
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            var type =
                Regex.IsMatch(name, "^Level/(Level|MiniWave|Endless)_") ? typeof(LevelModel)
                : name.StartsWith("assets/", StringComparison.Ordinal)
                    ? typeof(GameDataManager).Assembly.GetType("Tolvane.QV.Data." + name[7..])
                : files.GetValueOrDefault(name);
            Assert.True(type != null, $"No type is registered for the file '{name}'");
            yield return (name, type);
        }
    }

    static object ReadFile(Type type, string name) =>
        type == typeof(LevelModel)
            ? FileUtils.LoadTextEncodeFile<LevelModel>(name)
            : Json.Read(type, ContentTexts.Read(name), name);

    /// <summary>Returns all strings and records inside an object, each with its path from the file.</summary>
    static IEnumerable<(string Place, object Owner, string Field, object Value)> GetParts(string place, object owner)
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
                    foreach (var item in GetParts(at + ".", value))
                        yield return item;
            }
        }
    }

    static bool IsRecord(Type type) => type.IsClass && type.Assembly == typeof(GameDataManager).Assembly;
}

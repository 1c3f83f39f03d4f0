using System.Text.RegularExpressions;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>
/// The rules for the records in the design data, such as a price that must be above 0. <see cref="ContentTests"/> applies
/// them to all files.
/// </summary>
static class ContentRules
{
    /// <summary>
    /// Returns the ID of a record, which must be unique within its list, or null if the record has no ID.
    /// </summary>
    public static object? GetKey(object record) =>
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
            BlackMarketItemModel offer => offer.itemID,
            EventModel dailyEvent => dailyEvent.id,
            EventTypeModel goal => goal.id,
            EventPrizeModel prize => prize.id,
            BossHunterModel boss => boss.bossID,
            SpecialOfferModel offer => offer.id,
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

    /// <summary>Returns the errors of a string, such as a key without a text.</summary>
    public static IEnumerable<string> FindErrors(object owner, string field, string text)
    {
        var isTextKey =
            field
                is "name"
                    or "description"
                    or "des"
                    or "howToUsed"
                    or "itemName"
                    or "packName"
                    or "passiveDes"
                    or "LevelDescription"
            && owner is not (EnemyModel or QuestModel or WorldFlagSetting);
        if (isTextKey && Texts.Find(text) == null)
            yield return $"There is no text for the key '{text}'";
        // Designers copy records and may forget to change the name. A recipe has the name of the item that it makes.
        if (
            field is "name" or "bossName"
            && (owner is CraftModel recipe ? recipe.itemID : GetKey(owner)) is int id
            && Regex.Match(text, @"_(\d+)_name$") is { Success: true } key
            && key.Groups[1].Value != $"{id}"
        )
            yield return $"The text '{text}' names another record, not the one with the ID {id}";
        if (field == "audioShoot" && Cue.Find(text) == null)
            yield return $"There is no sound named '{text}'";
        if (
            owner is HeroSkillIconModel icons
            && field.StartsWith("gun", StringComparison.Ordinal)
            && !RigLibrary.GetRig(RigLibrary.FindProfile(icons.heroSpr)).Clips.ContainsKey(text)
        )
            yield return $"{icons.heroSpr} has no clip '{text}'";
        if (!isTextKey && text.AsSpan().ContainsAny(':', '/') && !Art.Exists(text))
            yield return $"There is no picture named '{text}'";
    }

    /// <summary>Returns the errors of a record, such as an unknown ID.</summary>
    public static IEnumerable<string> FindErrors(object record) =>
        record switch
        {
            BonusItems reward => FindErrors(reward),
            LevelBonusItemModel reward => FindErrors(reward),
            DailyBonusModel day => FindErrors(day),
            GreatWeekAssetData weeks => FindErrors(weeks),
            StarRewardAssetData gifts => FindOrderErrors(gifts.listStarRewardModel),
            EndlessAssetData endless => FindOrderErrors(endless.listEndlessPrizeModel),
            InAppModel pack => FindErrors(pack),
            SpecialOfferModel offer => FindErrors(offer),
            BlackMarketItemModel offer => FindDiscountErrors(offer.sale),
            SaleAssetData sale => FindErrors(sale),
            TreaSureModel box => FindErrors(box),
            ListDailyEventModel events => FindErrors(events),
            EventTypeModel goal => FindErrors(goal),
            ListPrizeDetailModel prizes => FindErrors(prizes),
            EventPrizeModel prize => FindErrors(prize),
            SecretEventModel board => FindErrors(board),
            ListQuestModel quests => FindErrors(quests),
            QuestModel quest => FindErrors(quest),
            QuestTypeModel step => FindErrors(step),
            QuestBonusItem reward => FindErrors(reward),
            CastleModel castle => FindErrors(castle),
            CastleLevelupModel level => FindErrors(level),
            ItemModel item => FindErrors(item),
            CraftModel recipe => FindUnknownItems(recipe.itemID),
            CraftItem material => FindUnknownItems(material.itemId),
            SkillModel skill => FindErrors(skill),
            HeroSkillIconModel icons => FindErrors(icons),
            EnemyModel enemy => FindErrors(enemy),
            DevuriSkillModel skill => FindErrors(skill),
            BossHunterModel boss => FindErrors(boss),
            LevelSaveModel stage => FindErrors(stage),
            LevelModel level => FindErrors(level),
            EnemyWaveModel enemy => FindUnknownEnemies(enemy.enemyID),
            _ => [],
        };

    static IEnumerable<string> FindErrors(BonusItems reward)
    {
        if (!RewardExists(Reward.From(reward)))
            yield return $"There is no {reward.bonusItemTypes} with ID {reward.itemID}";
        foreach (var error in FindDiscountErrors(reward.sale))
            yield return error;
    }

    static IEnumerable<string> FindErrors(LevelBonusItemModel reward)
    {
        // The value 0 stands for the hero that the player chose at the start.
        if (reward is { bonusItemTypes: Kind.MainHero, bonusValue: 0 })
            yield break;
        if (reward is { bonusItemTypes: Kind.MainHero, numbBonus: < 2, itemRank: < 2 })
            yield return "Players who already have the hero would get a single card";
        if (Reward.From(reward).Amount == 0)
            yield return "The reward needs an amount (bonusValue)";
        else if (!RewardExists(Reward.From(reward)))
            yield return $"There is no {reward.bonusItemTypes} with ID {reward.bonusValue}";
    }

    static IEnumerable<string> FindErrors(DailyBonusModel day)
    {
        if (day.listBonusItem.Exists(static gift => Reward.From(gift).Amount == 0))
            yield return "The gift needs an amount (numbItems)";
    }

    static IEnumerable<string> FindErrors(GreatWeekAssetData weeks)
    {
        if (weeks.lastAllies.Length != DailyGifts.GreatWeekCount || weeks.items.Length != DailyGifts.GreatWeekCount)
            yield return $"lastAllies and items must have an entry for each of the {DailyGifts.GreatWeekCount} weeks";
        foreach (var ally in weeks.lastAllies.Where(static ally => !RewardExists(new(Kind.AllyHero, Id: ally))))
            yield return $"There is no ally {ally}";
        foreach (
            var error in FindUnknownItems([
                .. weeks.sets.SelectMany(static set => (int[])[set.weapon, set.armor]),
                .. weeks.items.SelectMany(static week => (int[])[week.hero2, week.hero3, week.others]),
                weeks.ring,
            ])
        )
            yield return error;
    }

    /// <summary>Returns an error for each prize that doesn't need more than the one before it in the list.</summary>
    static IEnumerable<string> FindOrderErrors(List<StarRewardModel> prizes) =>
        from pair in prizes.Zip(prizes.Skip(1))
        where pair.Second.star <= pair.First.star
        select $"Prize {pair.Second.id} needs a higher 'star' than prize {pair.First.id}, which comes before it";

    static IEnumerable<string> FindErrors(InAppModel pack)
    {
        if (pack.priceUSD == 0)
            yield return "The pack needs a price";
        foreach (var error in FindDiscountErrors(pack.salePecent))
            yield return error;
        if (
            pack.description == "pack_hero_des"
            && pack.listBonusItems.Exists(static item => item.bonusItemTypes == Kind.MainHero)
            && !pack.listBonusItems.Exists(static item => item.bonusItemTypes == Kind.ItemWeapon)
        )
            yield return "The pack needs a gun, because its description promises one";
        if (
            pack.MainReward is { Kind: Kind.MainHero or Kind.AllyHero or Kind.ItemWeapon, View.Name: var name }
            && !pack.packName.StartsWith("pack_", StringComparison.Ordinal)
            && pack.packName != name
        )
            yield return $"packName must be '{name}' or begin with 'pack_', because the pack contains that";
        if (
            ListIAPManager.GetInstance().GetInAppModelWithProductID(pack.storePackName) is { } other
            && other.packID != pack.packID
        )
            yield return $"The pack needs its own storePackName, or players would get pack {other.packID} instead";
    }

    static IEnumerable<string> FindErrors(SpecialOfferModel offer)
    {
        if (offer.Price == 0)
            yield return "The offer needs a price";
    }

    static IEnumerable<string> FindDiscountErrors(float percent)
    {
        if (percent is > 0 and < 1)
            yield return "Enter a discount of 20 percent as 20, not as 0.2";
    }

    static IEnumerable<string> FindErrors(SaleAssetData sale)
    {
        if (!Array.Exists(sale.tiers, static tier => tier.upToZone >= StageId.Last.Zone))
            yield return "The last tier must have no upToZone, or the offers would be missing in later zones";
        if (Array.Exists(sale.tiers, static tier => tier.order.Length == 0 || tier.circle.Length == 0))
            yield return "order and circle must each contain at least one kind of goods";
    }

    static IEnumerable<string> FindErrors(TreaSureModel box)
    {
        if (box.normalRare + box.mediumRare + box.hardRare + box.superHardRate != 100)
            yield return "The chances of the tiers must add up to 100 percent";
        if (
            box.mediumRare > box.maxMediumRare
            || box.hardRare > box.MaxHardRare
            || box.superHardRate > box.MaxsuperHardRate
        )
            yield return "A chance is above its own maximum";
        // After each miss, the better tiers take over a part of the normal tier's chance, up to their maximums.
        if (
            box.maxMediumRare + box.MaxHardRare + box.MaxsuperHardRate > 100
            && box.increaseMediumRare + box.increaseHardRare + box.increasesuperHardRate > 0
        )
            yield return "The sum of maxMediumRare, MaxHardRare and MaxsuperHardRate must not exceed 100, or players would see a negative chance";
        if (
            box.listItemsNormal.Count == 0
            || box.listItemsMedium.Count == 0
            || box.listItemsHard.Count == 0
            || box.listItemsSuperHard.Count == 0
        )
            yield return "Each tier must contain a prize, or players would pay for nothing";
        if (box.treasurePriceType == TreasurePriceType.Gem && (box.x1Gem == 0 || box.x5Gem == 0))
            yield return "x1Gem and x5Gem must be above 0";
        else if (box.treasurePriceType == TreasurePriceType.Gem && box.x5Gem > 5 * box.x1Gem)
            yield return "Five boxes must not cost more than five single ones, so change x5Gem, too";
        if (box.treasurePriceType == TreasurePriceType.Coins && (box.x1Coin == 0 || box.x5Coin == 0))
            yield return "x1Coin and x5Coin must be above 0";
        if (box.treasurePriceType == TreasurePriceType.IAP)
            foreach (var (packId, keys) in new[] { (1000 + box.id, 1), (2000 + box.id, 5) })
                if (!SellsKeys(packId, box.id, keys))
                    yield return $"IAPConfig.json must contain a pack {packId} with {keys} {(keys == 1 ? "key" : "keys")} for this box";
    }

    static bool SellsKeys(int packId, int boxId, int keys) =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(packId) is { } pack
        && pack.listBonusItems.Exists(item =>
            item.bonusItemTypes == Kind.Treasure && item.itemID == boxId && item.numbItems == keys
        );

    static IEnumerable<string> FindErrors(ListDailyEventModel events) =>
        from goal in events
            .listDailyEventModel.SelectMany(static dailyEvent => dailyEvent.listEventType)
            .DistinctBy(static goal => (goal.eventType, goal.name))
        group goal.eventType by goal.name into types
        where types.Count() > 1
        select $"The text '{types.Key}' can't describe goals of the types {string.Join(" and ", types)}";

    static IEnumerable<string> FindErrors(EventTypeModel goal)
    {
        if (goal.commonPrizeRate + goal.rarePrizeRate + goal.epicPrizeRate + goal.legendDaryPrizeRate != 100)
            yield return "The chances of the prizes must add up to 100 percent";
    }

    static IEnumerable<string> FindErrors(ListPrizeDetailModel prizes)
    {
        if (prizes.listPrizeModel.DistinctBy(static prize => prize.PrizeRare).Count() < 4)
            yield return "There must be prizes of all four rarities, or players would have no events";
    }

    static IEnumerable<string> FindErrors(EventPrizeModel prize)
    {
        if (prize is { prizeType: > EventPrizeType.raidTicket, listItemsNormal: [] })
            yield return "The prize needs items in listItemsNormal";
        else if (prize.fixValue == 0 && prize.minValue >= prize.maxValue)
            yield return "The minimum of the prize must be below its maximum";
    }

    static IEnumerable<string> FindErrors(SecretEventModel board)
    {
        if (board.listItemsGrandPrize.Count < 9)
            yield return "Replace grand prizes instead of removing them, or players lose the boards that they have begun";
        if (
            board.numbNormalSlot
                + board.numbMediumSlot
                + board.numbHardSlot
                + board.numbSuperHardSlot
                + board.numbGrandPrizeSlot
            != 25
        )
            yield return "The board must have 25 cells";
    }

    static IEnumerable<string> FindErrors(ListQuestModel quests)
    {
        if (quests.listQuestModel.DistinctBy(static quest => quest.SequenceType).Count() > 1)
            yield return "All quests in a file must have the same SequenceType";
    }

    static IEnumerable<string> FindErrors(QuestModel quest)
    {
        if (quest.listQuestType.Count == 0)
            yield return "The quest must have at least one step";
        if (Texts.Find($"quest_name{quest.id}") == null)
            yield return $"There is no text for the key 'quest_name{quest.id}'";
        if (
            quest.SequenceType == QuestSequenceType.Daily
            && quest.listQuestType.Find(static step =>
                step.questType is QuestType.CompleteStage or QuestType.Gather or QuestType.Developement
            )
                is { } lasting
        )
            yield return $"{lasting.questType} doesn't start again each day, so players would get the prize every day for nothing";
    }

    static IEnumerable<string> FindErrors(QuestTypeModel step)
    {
        if (step.RequestValue1 == 0)
            yield return "RequestValue1 must be above 0";
        if (step is { questType: QuestType.Shop, RequestValue2: (int)QuestModel.ShopQuestAction.Buy })
            yield return "Quests can't count purchases";
        if (step is { questType: QuestType.Kill, TargetID: > 0 } && Game.GetEnemyWithID(step.TargetID) == null)
            yield return $"There is no enemy {step.TargetID}";
        if (step.questType == QuestType.CompleteStage && step.TargetID > StageId.Last.Number)
            yield return $"There is no stage {step.TargetID}";
        // With other targets, the step would count something else than its text says.
        var (first, last) = step.questType switch
        {
            QuestType.Chest => (-1, -1),
            QuestType.Evovle or QuestType.Shop or QuestType.LuckySpin => (0, 0),
            QuestType.Using => (0, (int)QuestModel.UsingQuestTarget.Gem),
            QuestType.Developement => (0, (int)QuestModel.DevEvolveQuestTarget.Allies),
            QuestType.Gather => (0, (int)QuestModel.GatherQuestTarget.Stars),
            QuestType.Upgrade => (0, (int)QuestModel.UpgradeQuestTarget.Skill),
            _ => (step.TargetID, step.TargetID),
        };
        if (step.TargetID < first || step.TargetID > last)
            yield return $"TargetID must be {(first == last ? $"{first}" : $"from {first} to {last}")}";
    }

    static IEnumerable<string> FindErrors(QuestBonusItem reward)
    {
        if (reward.numb == 0)
            yield return "The reward needs an amount (numb)";
        if (reward.items.bonusItemTypes is Kind.IAPPack or >= Kind.Treasure)
            yield return $"Quests can't give {reward.items.bonusItemTypes}";
    }

    static IEnumerable<string> FindErrors(CastleModel castle) =>
        castle
            .listLevelUp.Zip(castle.listLevelUp.Skip(1))
            .Where(static pair => pair.Second.regain <= pair.First.regain && pair.Second.slot <= pair.First.slot)
            .Select(static pair =>
                $"Level {pair.Second.level} must increase regain or slot, or players would pay for nothing"
            );

    static IEnumerable<string> FindErrors(CastleLevelupModel level)
    {
        if (level is { level: > 2, coinUpgrade: 0, gemUpgrade: 0 })
            yield return "The level needs a price";
        if (level.slot > AllyLineUp.SlotCount)
            yield return $"The castle only has space for {AllyLineUp.SlotCount} allies";
    }

    static IEnumerable<string> FindErrors(ItemModel item)
    {
        if (item.itemType != GetItemType(item.itemID))
            yield return $"The ID {item.itemID} is outside the range of {item.itemType}";
        if (string.IsNullOrEmpty(item.sprItem))
            yield return "The item needs a picture (sprItem)";
        if (
            item.itemType != ItemType.Material
            && !Game.listMainCharacter.listCharacters.Exists(hero => HeroEquipment.Fits(item, hero))
        )
            yield return $"There is no hero of the class {item.characterType}, so nobody can use the item";
        if (item.itemType == ItemType.Weapon)
        {
            if (item.bulletModel.speed == 0)
                yield return "The gun needs a weaponType";
            if (item.bulletModel.bulletType > BulletType.Missile)
                yield return $"Heroes can't fire shots of the type {item.bulletModel.bulletType}";
            if (item.pvpRate == 0)
                yield return "Without pvpRate, the gun never shoots in the arena";
        }
        if (item.maxAtkRate == 0 && item.evolutionList.Exists(static star => star.atkRate > 0))
            yield return "Without maxAtkRate, atkRate has no effect";
        if (item.dpsDamage > 0)
            yield return "Items can't cause damage over time (dpsDamage). Players would only read it on the item's page";
        if (item.craftID > 0 && CraftManager.GetInstance().GetCraftModelByID(item.craftID) == null)
            yield return $"There is no recipe {item.craftID}";
    }

    /// <summary>Returns the type to which the ID of an item belongs.</summary>
    static ItemType GetItemType(int itemID) =>
        itemID switch
        {
            <= 200 => ItemType.Weapon,
            <= 400 => ItemType.Armor,
            <= 600 => ItemType.Artifact,
            _ => ItemType.Material,
        };

    static IEnumerable<string> FindUnknownItems(params int[] ids) =>
        ids.Where(static id => Game.GetItemWithId(id) == null).Select(static id => $"There is no item {id}");

    static IEnumerable<string> FindErrors(SkillModel skill)
    {
        if (skill.lvUpDuaration > 0)
            yield return "Players would read a wrong duration at higher levels. Change duaration, and remove lvUpDuaration";
    }

    static IEnumerable<string> FindErrors(HeroSkillIconModel icons)
    {
        if (Game.GetMainHeroWithId(icons.heroID) == null)
            yield return $"There is no hero {icons.heroID}";
    }

    static IEnumerable<string> FindErrors(EnemyModel enemy)
    {
        if (enemy.speed == 0 || enemy.blood == 0)
            yield return "speed and blood must be above 0";
        if (Texts.Find($"enemy_{enemy.charID}_name") == null)
            yield return $"There is no text for the key 'enemy_{enemy.charID}_name'";
        if (EnemyTemplates.FindFigureName(enemy.charID) is not { } look)
            yield return $"EnemyTemplates has no enemy {enemy.charID}";
        else if (!Art.Exists(look))
            yield return $"There is no drawing named '{look}'";
        else if (RigLibrary.FindProfile(look) is null)
            yield return $"rigs/characters.json doesn't contain '{Path.GetFileName(look)}'";
    }

    static IEnumerable<string> FindErrors(DevuriSkillModel skill)
    {
        if (skill.cooldown < 2)
            yield return "The cooldown must be at least 2 seconds, because the enemy can't walk while it uses a skill";
        if (skill.enemySpawn is { } minion && !(int.TryParse(minion, out var id) && Game.GetEnemyWithID(id) != null))
            yield return $"There is no enemy {minion}";
    }

    static IEnumerable<string> FindErrors(BossHunterModel boss)
    {
        const int Taunts = 5;
        foreach (
            var key in Enumerable
                .Range(1, Taunts)
                .Select(taunt => $"boss_{boss.bossID}_taunt_{taunt}")
                .Append($"boss_{boss.bossID}_way")
                .Append(boss.bossName)
        )
            if (Texts.Find(key) == null)
                yield return $"There is no text for the key '{key}'";
        if (boss.listBossModel.Count != BossHunterManager.MaxLevel)
            yield return $"The boss must have {BossHunterManager.MaxLevel} levels";
        if (!BossHunterManager.GetInstance().skillList.Exists(skill => skill.skillID == boss.ownSkill))
            yield return $"There is no skill {boss.ownSkill}";
    }

    static IEnumerable<string> FindErrors(LevelSaveModel stage)
    {
        if (!ContentTexts.Exists("Level/" + stage.levelJsonPath.Replace(".json", "")))
            yield return $"There is no level {stage.levelJsonPath}";
    }

    static IEnumerable<string> FindErrors(LevelModel level)
    {
        if (level.id is 5 or 10 && !level.listWaveLevel.Exists(wave => wave.listEnemy.Exists(enemy => enemy.isBoss)))
            yield return "The level must contain a boss";
        if (level.heroID > 0 && !RewardExists(new(Kind.MainHero, Id: level.heroID)))
            yield return $"There is no hero {level.heroID}";
        if (level.itemID > 0 && !RewardExists(new(Kind.ItemWeapon, Id: level.itemID)))
            yield return $"There is no weapon {level.itemID}";
        if (level.treasureKey > 0 && !RewardExists(new(Kind.Treasure, Id: level.treasureKey)))
            yield return $"There is no treasure {level.treasureKey}";
    }

    static IEnumerable<string> FindUnknownEnemies(int id)
    {
        if (Game.GetEnemyWithID(id) == null)
            yield return $"There is no enemy {id}";
    }

    static bool RewardExists(Reward reward) =>
        reward.View != null
        && (reward.Kind > Kind.Material || (int)Game.GetItemWithId(reward.Id)!.itemType == (int)reward.Kind + 1);
}

namespace Tolvane.QV.Tests;

/// <summary>Tests that the game data about heroes, allies, items and rewards is consistent.</summary>
public sealed class GameDataTests
{
    static readonly List<CharacterModel> heroes = Load<ListCharacter>("gameCharacters").listCharacters;
    static readonly List<CharacterModel> allies = Load<ListCharacter>("gameAllies").listCharacters;
    static readonly Dictionary<int, ItemModel> items = Load<ListItemModel>("assets/ItemAssetData")
        .listItemModel.ToDictionary(item => item.itemID);
    static readonly Dictionary<int, CraftModel> recipes = new[] { "weapon", "armor", "artifact", "material" }
        .SelectMany(kind => Load<ListCraftRecipeModel>($"game_craft_{kind}_recipe").listCraftModel)
        .ToDictionary(recipe => recipe.craftId);

    static T Load<T>(string path) => FileUtils.LoadJsonFile<T>(path);

    [Fact]
    public void HeroesGrowWithEachStarAndHaveThreeSkills()
    {
        Assert.Equal(Enumerable.Range(1, heroes.Count), heroes.Select(hero => hero.charID));
        Assert.All(
            heroes,
            hero =>
            {
                Assert.Equal([1, 2, 3], hero.skillList.Select(skill => skill.skillID));
                Assert.Equal(0, hero.evolutionList[0].numbCardEvolution);
                Assert.All(hero.evolutionList.Skip(1), row => Assert.True(row.numbCardEvolution > 0));
                Assert.All(hero.listPassive, passive => Assert.True(passive.ValueToActive > 0));
                AssertGrowth(hero.evolutionList);
            }
        );
        Assert.Equal(Enumerable.Range(1, allies.Count), allies.Select(ally => ally.charID));
        Assert.All(allies, ally => AssertGrowth(ally.evolutionList));
    }

    [Fact]
    public void MaxLevelSkillCooldownIsLongerThanItsDuration()
    {
        foreach (
            var skill in heroes
                .Concat(allies)
                .SelectMany(hero => hero.skillList)
                .Where(skill => skill.Kind == SkillKind.Active)
        )
            Assert.True(
                skill.coolDown - skill.lvUpCoolDown * (skill.maxLevel - 1)
                    > Math.Max(skill.duaration, skill.timeAoeDuration),
                skill.name
            );
    }

    [Fact]
    public void WeaponDataIsComplete()
    {
        Assert.Equal(CharacterType.All, items[1].characterType);
        foreach (var item in items.Values.Where(item => item.itemType == ItemType.Weapon))
        {
            AssertGrowth(item.evolutionList);
            Assert.True(
                item.bulletModel.bulletType <= Heroes.BulletType.Missile && item.bulletModel.numbTarget > 0,
                item.name
            );
            Assert.True(
                item.atkRange > 0
                    && item.pvpRange > 0
                    && item.gemUnlock > 0
                    && item.maxAtkRate >= item.evolutionList[^1].atkRate,
                item.name
            );
        }
    }

    /// <summary>Checks that the stats on the item page grow up to the last level, as they do in battle.</summary>
    [Fact]
    public void ItemStatsGrowToLastLevel() =>
        Assert.All(
            items.Values.Where(item => item.itemType != ItemType.Material),
            item => Assert.Equal(item.evolutionList[^1].maxLevel, item.maxLevelUpgrade)
        );

    [
        Theory,
        InlineData(3, 4, 5, 6, 7, 8, 10, 20, 21, 22, 25),
        InlineData(203, 204, 209, 211, 217, 218),
        InlineData(403, 408),
        InlineData(604, 605)
    ]
    public void GiftItemsExist(params int[] ids) => Assert.All(ids, id => Assert.Contains(id, items));

    [Fact]
    public void RecipesBoxesAndQuestsReferToExistingItems()
    {
        Assert.All(
            recipes.Values,
            recipe =>
            {
                Assert.Contains(recipe.itemID, items);
                Assert.InRange(recipe.listCraftItems.Count, 1, 6);
                Assert.Equal(recipe.numbCraftItem, recipe.listCraftItems.Count);
                Assert.All(recipe.listCraftItems, part => Assert.Equal(ItemType.Material, items[part.itemId].itemType));
            }
        );
        Assert.Equal([(604, 2), (605, 2)], recipes[10].listCraftItems.Select(part => (part.itemId, part.numbItem)));

        var boxes = Load<ListTreaSureModelSave>("TreasureBox").listTreaSureModel;
        Assert.Superset(new HashSet<int> { 1, 2, 3, 4, 5, 8, 11, 12, 13 }, boxes.Select(box => box.id).ToHashSet());
        var prizes = boxes.SelectMany(box =>
            new[] { box.listItemsNormal, box.listItemsMedium, box.listItemsHard, box.listItemsSuperHard }
        );
        Assert.All(prizes, tier => Assert.NotEmpty(tier));
        var steps = new[] { "ListCompleteQuest", "ListDailyQuest" }
            .SelectMany(list => Load<ListQuestModel>(list).listQuestModel)
            .SelectMany(quest => quest.listQuestType);
        Assert.All(
            prizes
                .SelectMany(tier => tier)
                .Select(prize => prize.items)
                .Concat(steps.SelectMany(step => step.RewardItems).Select(reward => reward.items)),
            AssertExists
        );
    }

    [Fact]
    public void CastleCannonAndPerkDataIsWithinLimits()
    {
        var castle = Assert.Single(Load<ListCastle>("gameCastle").listCastle);
        Assert.Equal(Enumerable.Range(1, castle.listLevelUp.Count), castle.listLevelUp.Select(level => level.level));

        var cannons = Load<CannonList>("assets/CannonAssetData").listCannonModel;
        Assert.Equal(Enumerable.Range(1, cannons.Count), cannons.Select(cannon => cannon.id));
        Assert.All(
            cannons,
            cannon =>
                Assert.True(
                    new[] { cannon.unlockCoins, cannon.unlockGem, cannon.unlockResearchPoint }.Count(price => price > 0)
                        == Math.Min(1, cannon.id - 1)
                )
        );

        var perks = Load<PerkList>("assets/ReSearchSkillAssetData").listReSearchSkill;
        Assert.Equal(perks.Count, perks.DistinctBy(perk => perk.skillType).Count());
        float GetMaxPercent(ReSearchSkillType type) =>
            perks.Find(perk => perk.skillType == type) is { maxLevel: > 0 } perk
                ? perk.percentUp + perk.percentUpUpgrade * (perk.maxLevel - 1)
                : float.MaxValue;
        Assert.True(GetMaxPercent(ReSearchSkillType.HeroCostUpgrade) < 100);
        Assert.True(GetMaxPercent(ReSearchSkillType.EndlessDieTime) < 15);
    }

    sealed class CannonList
    {
        public List<CannonModel> listCannonModel = [];
    }

    sealed class PerkList
    {
        public List<ReSearchSkillModel> listReSearchSkill = [];
    }

    static void AssertGrowth(List<EvolutionLevel> rows)
    {
        Assert.All(rows, row => Assert.True(row is { damage: > 0, atkRate: > 0 }));
        foreach (var (row, next) in rows.Zip(rows.Skip(1)))
            Assert.True(
                next.maxLevel > row.maxLevel
                    && next.damage > row.damage
                    && next._levelUpModel.damage >= row._levelUpModel.damage
            );
    }

    static void AssertExists(BonusItems reward) =>
        Assert.True(
            reward.bonusItemTypes switch
            {
                BonusItems.BonusItemType.MainHero => heroes.Exists(hero => hero.charID == reward.itemID),
                BonusItems.BonusItemType.AllyHero => allies.Exists(ally => ally.charID == reward.itemID),
                BonusItems.BonusItemType.Recipe => recipes.ContainsKey(reward.itemID),
                BonusItems.BonusItemType.Coins or BonusItems.BonusItemType.Gem => true,
                _ => items[reward.itemID].itemType == (ItemType)((int)reward.bonusItemTypes + 1),
            },
            $"{reward.bonusItemTypes} {reward.itemID}"
        );
}

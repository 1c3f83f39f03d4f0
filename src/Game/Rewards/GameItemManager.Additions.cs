namespace Tolvane.QV.Rewards;

// The methods that add things to the save. Call Reward.Give instead, which uses them through RewardKinds.
public sealed partial class GameItemManager
{
    /// <summary>
    /// Gives the player a hero with a weapon. If the player already has the hero, raises the evolution level if
    /// necessary and returns the number of hero cards to give as a compensation.
    /// </summary>
    /// <param name="weaponID">
    /// The counter ID of the hero's weapon. If there is no such item, the hero gets a pistol.
    /// </param>
    /// <returns>
    /// The number of cards to give as a compensation if the player already had the hero, otherwise 0.
    /// </returns>
    public int UnlockMainHero(int mainHeroID, int evolutionLevel, int weaponID)
    {
        if (Owned.listMainHeroesDB.TryGetValue(mainHeroID, out var owned))
        {
            EnsureEvolutionLevel(owned, evolutionLevel);
            return GetPriceInCards(mainHeroID, evolutionLevel);
        }
        if (Game.GetMainHeroWithId(mainHeroID) is null)
            return 0;
        var weapon =
            Owned.GetItemModelWithCounter(weaponID)
            ?? (Game.GetItemWithId(1) is { } pistol ? Owned.AddNewItems(pistol, 1, 1) : null);
        var row = new MainHeroesDBModel
        {
            charID = mainHeroID,
            level = 1,
            evolutionLevel = Math.Max(1, evolutionLevel),
            enlessLevel = 1,
        };
        row.SetListSkill();
        Owned.listMainHeroesDB[mainHeroID] = row;
        row.EquipItem(weapon?._itemModel, null);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Gather);
        return 0;
    }

    static void EnsureEvolutionLevel(MainHeroesDBModel row, int evolutionLevel)
    {
        if (row.evolutionLevel >= evolutionLevel)
            return;
        row.evolutionLevel = evolutionLevel;
        Store.SaveMainHeroes(row);
    }

    static int GetPriceInCards(int heroID, int evolutionLevel) =>
        Game.GetMainHeroWithId(heroID)?.evolutionList.Take(evolutionLevel).Sum(static step => step.numbCardEvolution)
        ?? 0;

    /// <summary>
    /// Returns the number of hero cards that the player would get for a hero reward, without giving them. Includes
    /// additional cards if the player already has the hero.
    /// </summary>
    internal static int CountCards(Reward heroReward) =>
        PlayerDataModel.ClampCount(
            (long)heroReward.Count
                + (
                    Owned.listMainHeroesDB.ContainsKey(heroReward.Id)
                        ? GetPriceInCards(heroReward.Id, heroReward.Rank)
                        : 0
                )
        );

    /// <summary>
    /// Gives the player the hero of a reward, with its hero cards. Players who already have the hero get additional
    /// cards instead.
    /// </summary>
    internal static void AddHero(Reward heroReward)
    {
        var cards = CountCards(heroReward);
        GetInstance().UnlockMainHero(heroReward.Id, heroReward.Rank, 0);
        DevuriSaveGameManager.instance.AddHeroCard(cards, heroReward.Id);
    }

    /// <summary>
    /// Adds the weapons, armour or artifacts of a reward to the player's items. Each copy becomes a separate item,
    /// which can be equipped and upgraded individually.
    /// </summary>
    internal static void AddItem(Reward itemReward)
    {
        if (Game.GetItemWithId(itemReward.Id) is not { } design)
            return;
        for (var i = 0; i < itemReward.Count; i++)
            Owned.AddNewItems(design, 1, itemReward.Level, itemReward.Rank);
        NotifyItemsChanged();
    }

    /// <summary>Adds the crafting material of a reward to the player's stock of this material.</summary>
    internal static void AddMaterial(Reward materialReward)
    {
        if (Game.GetItemWithId(materialReward.Id) is not { } design)
            return;
        if (Owned.GetItemModelWithID(materialReward.Id) is { } owned)
            AddToStack(owned, materialReward.Count);
        else
            Owned.AddNewItems(design, materialReward.Count, 1);
        NotifyItemsChanged();
    }

    static void NotifyItemsChanged()
    {
        CraftManager.GetInstance().CheckCanCraftItem();
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    static void AddToStack(ItemsDBModel row, int count)
    {
        row.numb = PlayerDataModel.ClampCount((long)row.numb + count);
        var unseen = Game.listNewItemID;
        if (!unseen.Contains(row.counterID))
            unseen.Add(row.counterID);
        Store.SaveItems(row);
    }

    /// <summary>Adds the crafting recipe of a reward to the player's recipes. Each copy can be used once.</summary>
    internal static void AddRecipe(Reward recipeReward)
    {
        if (CraftManager.GetInstance().GetCraftModelByID(recipeReward.Id) is not { } recipe)
            return;
        if (recipe.SavedRow is not { } row)
        {
            Owned.listCraftModel.Add(row = recipe.SavedRow = new() { id = recipeReward.Id, craftID = recipeReward.Id });
            Game.listNewRecipeID.Add(recipeReward.Id);
        }
        row.craftNumb = PlayerDataModel.ClampCount((long)row.craftNumb + recipeReward.Count);
        Store.SaveCraft(row);
        NotifyItemsChanged();
    }
}

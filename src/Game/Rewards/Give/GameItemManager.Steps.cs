namespace Tolvane.QV.Rewards;

// The methods that add things to the save. Call Reward.Give instead, which uses them through RewardKinds.
public sealed partial class GameItemManager
{
    /// <summary>
    /// Gives the player a main hero. If the player already has the hero, raises the evolution level if necessary.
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
        if (Game.GetMainHeroWithId(mainHeroID) is not { } design)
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
    /// Returns the number of cards that the player gets for a hero reward. Includes the compensation if the player
    /// already has the hero.
    /// </summary>
    internal static int CountCards(Reward hero) =>
        PlayerDataModel.ClampCount(
            (long)hero.Count + (Owned.listMainHeroesDB.ContainsKey(hero.Id) ? GetPriceInCards(hero.Id, hero.Rank) : 0)
        );

    /// <summary>Gives the player a hero with the cards that belong to the reward.</summary>
    internal static void AddMainHero(Reward hero)
    {
        var cards = CountCards(hero);
        GetInstance().UnlockMainHero(hero.Id, hero.Rank, 0);
        DevuriSaveGameManager.instance.AddHeroCard(cards, hero.Id);
    }

    /// <summary>
    /// Adds the copies of an item. Each becomes a separate row, because it can be equipped and upgraded individually.
    /// </summary>
    internal static void AddItem(Reward item)
    {
        if (Game.GetItemWithId(item.Id) is not { } design)
            return;
        for (var i = 0; i < item.Count; i++)
            Owned.AddNewItems(design, 1, item.Level, item.Rank);
        NotifyItemsChanged();
    }

    /// <summary>Adds material to the player's existing stock of it.</summary>
    internal static void AddMaterial(Reward material)
    {
        if (Game.GetItemWithId(material.Id) is not { } design)
            return;
        if (Owned.GetItemModelWithID(material.Id) is { } owned)
            AddToStack(owned, material.Count);
        else
            Owned.AddNewItems(design, material.Count, 1);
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

    /// <summary>Adds copies of a crafting recipe.</summary>
    internal static void AddRecipe(Reward reward)
    {
        if (CraftManager.GetInstance().GetCraftModelByID(reward.Id) is not { } recipe)
            return;
        if (recipe.SavedRow is not { } row)
        {
            Owned.listCraftModel.Add(row = recipe.SavedRow = new() { id = reward.Id, craftID = reward.Id });
            Game.listNewRecipeID.Add(reward.Id);
        }
        row.craftNumb = PlayerDataModel.ClampCount((long)row.craftNumb + reward.Count);
        Store.SaveCraft(row);
        CraftManager.GetInstance().CheckCanCraftItem();
    }
}

namespace Tolvane.QV.Rewards;

// How things become the player's. Only the table of rewards calls these, and the lessons that hand out the first hero.
public sealed partial class GameItemManager
{
    /// <summary>Makes a main hero the player's own, with a pistol unless there is a weapon for him. For one already owned the price in cards of that evolution level comes back.</summary>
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

    /// <summary>The cards that a hero brings, on top of himself when he is new.</summary>
    internal static int CountCards(Reward hero) =>
        PlayerDataModel.ClampCount(
            (long)hero.Count + (Owned.listMainHeroesDB.ContainsKey(hero.Id) ? GetPriceInCards(hero.Id, hero.Rank) : 0)
        );

    internal static void AddMainHero(Reward hero)
    {
        var cards = CountCards(hero);
        GetInstance().UnlockMainHero(hero.Id, hero.Rank, 0);
        DevuriSaveGameManager.instance.AddHeroCard(cards, hero.Id);
    }

    /// <summary>Every copy is a row of its own, since each can be worn and upgraded by itself.</summary>
    internal static void AddItem(Reward item)
    {
        if (Game.GetItemWithId(item.Id) is not { } design)
            return;
        for (var i = 0; i < item.Count; i++)
            Owned.AddNewItems(design, 1, item.Level, item.Rank);
        NotifyItemsChanged();
    }

    internal static void AddMaterial(Reward material)
    {
        if (Game.GetItemWithId(material.Id) is not { } design)
            return;
        if (Owned.GetItemModelWithID(material.Id) is { } owned)
            Stack(owned, material.Count);
        else
            Owned.AddNewItems(design, material.Count, 1);
        NotifyItemsChanged();
    }

    static void NotifyItemsChanged()
    {
        CraftManager.GetInstance().CheckCanCraftItem();
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    static void Stack(ItemsDBModel row, int count)
    {
        row.numb = PlayerDataModel.ClampCount((long)row.numb + count);
        var unseen = Game.listNewItemID;
        if (!unseen.Contains(row.counterID))
            unseen.Add(row.counterID);
        Store.SaveItems(row);
    }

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

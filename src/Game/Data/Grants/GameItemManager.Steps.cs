namespace Tolvane.QV.Data;

public sealed partial class GameItemManager
{
    /// <summary>Makes a main hero the player's own. For one already owned the price in cards of that evolution level comes back.</summary>
    public int UnlockMainHero(int mainHeroID, int evolutionLevel, int weaponID)
    {
        if (Owned.listMainHeroesDB.TryGetValue(mainHeroID, out var owned)) return RaiseHero(owned, evolutionLevel);
        if (Game.GetMainHeroWithId(mainHeroID) is not { } design) return 0;
        var row = new MainHeroesDBModel
        {
            charID = mainHeroID, level = 1, evolutionLevel = Math.Max(1, evolutionLevel), enlessLevel = 1,
            itemWeapon = weaponID > 0 ? weaponID : FirstWeapon(),
        };
        row.SetListSkill(design);
        Owned.listMainHeroesDB[mainHeroID] = row;
        Store.listMainHeroes.Add(row);
        Owned.AddMainHero(row);
        Store.SaveMainHeroes(row);
        News.changeHero = true;
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Gather);
        return 0;
    }

    static int RaiseHero(MainHeroesDBModel row, int evolutionLevel)
    {
        var hero = Owned.GetMainHeroWithId(row.charID);
        if (row.evolutionLevel < evolutionLevel)
        {
            row.evolutionLevel = evolutionLevel;
            if (hero != null) hero.evolutionLevel = evolutionLevel;
            Store.SaveMainHeroes(row);
        }
        return hero?.evolutionList.Take(evolutionLevel).Sum(step => step.numbCardEvolution) ?? 0;
    }

    static int FirstWeapon() => Game.GetItemWithId(1) is { } pistol ? Owned.AddNewItems(pistol, 1, 1).counterID : 0;

    /// <summary>An owned hero brings cards instead.</summary>
    void AddMainHero(int heroID, int rank, int count)
    {
        if (Owned.listMainHeroesDB.ContainsKey(heroID)) AddHeroCards(heroID, count);
        else UnlockMainHero(heroID, rank, -1);
    }

    static void AddHeroCards(int heroID, long count) => DevuriSaveGameManager.instance.AddHeroCard(PlayerDataModel.Held(count), heroID);

    /// <summary>Materials stack; of anything else already owned one more copy is added, whatever the count.</summary>
    static void AddItem(int itemID, int count, int level)
    {
        if (Game.GetItemWithId(itemID) is not { } design) return;
        var owned = Owned.GetItemModelWithID(itemID);
        if (owned == null) Owned.AddNewItems(design, count, Math.Max(1, level));
        else if (design.itemType == ItemType.Material) Stack(owned, count);
        else Owned.AddNewItemsWithLevel(design, Math.Max(1, level));
        News.changeItem = true;
        CraftManager.GetInstance().CheckCanCraftItem();
    }

    static void Stack(ItemsDBModel row, int count)
    {
        row.numb = PlayerDataModel.Held((long)row.numb + count);
        if (row._itemModel != null) row._itemModel.numb = row.numb;
        var unseen = Game.listNewItemID;
        if (!unseen.Contains(row.counterID)) unseen.Add(row.counterID);
        Store.SaveItems(row);
    }

    static void AddAlly(int allyID)
    {
        if (Game.GetAlliesHeroWithID(allyID) == null) return;
        var row = new AllyHeroesDBModel
        {
            indexHero = Owned.listSupportCharacter.GetNewHeroIndex(), charID = allyID, level = 1, evolutionLevel = 1, items = "", skillLevel = "1",
        };
        Owned.listAllyHeroesDB[row.indexHero] = Store.listAlliesHeroes[row.indexHero] = row;
        Owned.AddNewAllies(row);
        Store.SaveAllyHeroes(row);
        Game.listNewAlliesID.Add(row.indexHero);
        News.changeAllies = true;
        PlayerEvents.Instance.RaiseAlliesChanged();
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Gather);
    }

    static void AddRecipe(int recipeID, int count)
    {
        if (CraftManager.GetInstance().GetCraftModelByID(recipeID) is not { } recipe) return;
        var row = Owned.GetCraftDBModel(recipeID);
        if (row == null)
        {
            Owned.listCraftModel.Add(row = new() { id = recipeID, craftID = recipeID });
            Game.listNewRecipeID.Add(recipeID);
        }
        row.craftNumb = recipe.numbCraft = PlayerDataModel.Held((long)row.craftNumb + count);
        recipe.isHave = true;
        Store.SaveCraft(row);
        News.changeItemRecipe = true;
    }

    static void AddRaidTickets(long count) => AddMoney(player => player.raidTicket = PlayerDataModel.Held(player.raidTicket + count));

    static void AddMoney(Action<PlayerDataModel> add)
    {
        add(Player);
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
    }
}

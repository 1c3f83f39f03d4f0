using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Items;

/// <summary>Why something can't be crafted, as a term with its values; coins have a popup of their own.</summary>
public sealed record CraftRefusal(string TextKey, params object[] Values)
{
    public static readonly CraftRefusal Unknown = new(""),
        Coins = new("no_coins");
}

/// <summary>Makes items from recipes. Nothing is taken unless everything is there.</summary>
public static class Crafting
{
    const int GemsPerUnit = 5;

    static CraftManager Recipes => CraftManager.GetInstance();

    /// <summary>The first thing that is missing, or nothing.</summary>
    public static CraftRefusal? CheckCraft(CraftModel recipe)
    {
        if (!recipe.isHave || Game.GetItemWithId(recipe.itemID) is null)
            return CraftRefusal.Unknown;
        if (Player.money < recipe.coinCraft)
            return CraftRefusal.Coins;
        if (recipe.numbCraft < 1)
            return new("craft_need_recipe");
        foreach (var line in recipe.listCraftItems)
        {
            var held = Recipes.GetAvailableUnits(line.itemId);
            if (held == 0)
                return new("craft_none", Texts.Localize(line.itemName));
            if (held < line.numbItem)
                return new("craft_short", line.numbItem - held, Texts.Localize(line.itemName));
        }
        return null;
    }

    /// <summary>Takes materials, coins and one use of the recipe, and gives the item.</summary>
    public static CraftRefusal? Craft(CraftModel recipe)
    {
        if (CheckCraft(recipe) is { } refusal)
            return refusal;
        foreach (var line in recipe.listCraftItems)
            Take(line);
        Player.DecreaseMoney(recipe.coinCraft, CurrencySpendSource.Other);
        recipe.SavedRow!.craftNumb--;
        PlayerManager.GetInstance().SaveCraft(recipe.SavedRow);
        Reward.Give([Reward.From(Game.GetItemWithId(recipe.itemID)!)], CurrencySource.Other);
        Recipes.CheckCanCraftItem();
        return null;
    }

    /// <summary>How many units gems can bring. Weapons and other gear have to be found.</summary>
    public static int GetMissingUnits(CraftItem line) =>
        Game.GetItemWithId(line.itemId) is { itemType: ItemType.Material }
            ? Math.Max(0, line.numbItem - Recipes.GetAvailableUnits(line.itemId))
            : 0;

    public static int GetFillPrice(CraftModel recipe) => recipe.listCraftItems.Sum(GetMissingUnits) * GemsPerUnit;

    /// <summary>Brings what is missing, for gems.</summary>
    public static IReadOnlyList<RewardView> BuyMissingMaterials(CraftModel recipe) =>
        Reward.Give(
            [
                .. recipe.listCraftItems.Select(static line => new Reward(
                    Kind.Material,
                    GetMissingUnits(line),
                    line.itemId
                )),
            ],
            CurrencySource.Other
        );

    /// <summary>From a stack its units, of single copies those of the lowest levels.</summary>
    static void Take(CraftItem line)
    {
        var rows = Owned.GetItemCraftWithID(line.itemId);
        if (rows.Count == 1)
            Remove(rows[0], line.numbItem);
        else
            foreach (var row in rows.Take(line.numbItem))
                Remove(row, 1);
    }

    static void Remove(ItemsDBModel row, int units)
    {
        if (row._itemModel is { } item)
            GameItemManager.GetInstance().RemoveItem(item, units);
    }
}

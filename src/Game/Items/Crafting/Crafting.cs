using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Items;

/// <summary>
/// The reason why an item can't be crafted, as a localisation key with the values of its placeholders.
/// </summary>
public sealed record CraftRefusal(string TextKey, params object[] Values)
{
    /// <summary>Reasons that aren't shown as a text. Missing coins have their own popup.</summary>
    public static readonly CraftRefusal Unknown = new(""),
        Coins = new("no_coins");
}

/// <summary>Crafts items from recipes, takes the price and saves.</summary>
public static class Crafting
{
    const int GemsPerUnit = 5;

    static CraftManager Recipes => CraftManager.GetInstance();

    /// <summary>Returns the reason why the player can't craft an item from a recipe now, or null if they can.</summary>
    public static CraftRefusal? GetCraftRefusal(CraftModel recipe)
    {
        if (!recipe.isHave || Game.GetItemWithId(recipe.itemID) is null)
            return CraftRefusal.Unknown;
        if (Player.money < recipe.coinCraft)
            return CraftRefusal.Coins;
        if (recipe.numbCraft < 1)
            return new("craft_need_recipe");
        foreach (var material in recipe.listCraftItems)
        {
            var available = Recipes.GetAvailableUnits(material.itemId);
            if (available == 0)
                return new("craft_none", Texts.Localize(material.itemName));
            if (available < material.numbItem)
                return new("craft_short", material.numbItem - available, Texts.Localize(material.itemName));
        }
        return null;
    }

    /// <summary>
    /// Crafts an item from a recipe. Returns null if it succeeded, or the reason if something is missing.
    /// </summary>
    public static CraftRefusal? Craft(CraftModel recipe)
    {
        if (GetCraftRefusal(recipe) is { } refusal)
            return refusal;
        foreach (var material in recipe.listCraftItems)
            RemoveMaterial(material);
        Player.DecreaseMoney(recipe.coinCraft, CurrencySpendSource.Other);
        recipe.SavedRow!.craftNumb--;
        PlayerManager.GetInstance().SaveCraft(recipe.SavedRow);
        Reward.Give([Reward.From(Game.GetItemWithId(recipe.itemID)!)], CurrencySource.Other);
        Recipes.CheckCanCraftItem();
        return null;
    }

    /// <summary>
    /// Returns how many units of a material the player must buy to craft a recipe. Returns 0 for weapons, armour and
    /// artifacts, because they can't be bought.
    /// </summary>
    public static int GetMissingUnits(CraftItem material) =>
        Game.GetItemWithId(material.itemId) is { itemType: ItemType.Material }
            ? Math.Max(0, material.numbItem - Recipes.GetAvailableUnits(material.itemId))
            : 0;

    /// <summary>Returns the price of all materials that the player lacks for a recipe, in gems.</summary>
    public static int GetMissingMaterialsPrice(CraftModel recipe) =>
        recipe.listCraftItems.Sum(GetMissingUnits) * GemsPerUnit;

    /// <summary>
    /// Adds the materials that are missing for a recipe to the player's items, and returns them for display. Doesn't
    /// charge the player.
    /// </summary>
    public static IReadOnlyList<RewardView> AddMissingMaterials(CraftModel recipe) =>
        Reward.Give(
            [
                .. recipe.listCraftItems.Select(static material => new Reward(
                    Kind.Material,
                    GetMissingUnits(material),
                    material.itemId
                )),
            ],
            CurrencySource.Other
        );

    /// <summary>
    /// Removes the required number of units of a recipe's material from the player's items. Copies with the lowest
    /// level are removed first.
    /// </summary>
    static void RemoveMaterial(CraftItem material)
    {
        var rows = Owned.GetItemCraftWithID(material.itemId);
        if (rows.Count == 1)
            Remove(rows[0], material.numbItem);
        else
            foreach (var row in rows.Take(material.numbItem))
                Remove(row, 1);
    }

    static void Remove(ItemsDBModel row, int units)
    {
        if (row._itemModel is { } item)
            GameItemManager.GetInstance().RemoveItem(item, units);
    }
}

namespace Tolvane.QV.Data;

/// <summary>The pictures and prices that several screens share.</summary>
public sealed class GamePrefabsManager
{
    public static GamePrefabsManager GetInstance() => Singletons.Get<GamePrefabsManager>();

    /// <summary>The pictures of the currencies, by <see cref="MoneyType"/>.</summary>
    public readonly string[] listImgMoney =
    [
        Icons.Gems.PictureKey,
        "noto:coin",
        "noto:test-tube",
        "noto:nut-and-bolt",
        "noto:sports-medal",
    ];

    /// <summary>The pictures of recipes. To find the right one, use <see cref="GetItemRecipeSprite"/>.</summary>
    public readonly string[] listImgRecipes =
    [
        "items/recipe-material",
        "items/recipe-coat",
        "items/recipe-vest",
        "items/recipe-armour",
        "items/recipe-ring",
        "items/recipe-smg",
        "items/recipe-rifle",
        "items/recipe-pistol",
    ];

    /// <summary>
    /// The minimum price in coins that the player gets for an item that the black market never offers, by rarity.
    /// </summary>
    public readonly int[] itemSellMoney = [500, 1000, 2000, 5000];

    public string GetMoneySprite(MoneyType type) => listImgMoney[(int)type];

    /// <summary>Returns the picture of a recipe, or null if its item is unknown.</summary>
    public string? GetImageRecipe(CraftModel _recipe) => GetItemRecipeSprite(Game.GetItemWithId(_recipe.itemID));

    /// <summary>Returns the picture of the recipe for an item, or null if the item is null.</summary>
    public string? GetItemRecipeSprite(ItemModel? item) =>
        item?.itemType switch
        {
            ItemType.Material => listImgRecipes[0],
            ItemType.Armor => listImgRecipes[GetRecipePictureIndex(item, 1)],
            ItemType.Artifact => listImgRecipes[4],
            ItemType.Weapon => listImgRecipes[GetRecipePictureIndex(item, 5)],
            _ => null,
        };

    /// <summary>
    /// Returns the index of the recipe picture for an item. <paramref name="firstIndex"/> is the index for the class
    /// Spy. The next one is for Assault, and the one after that for all other classes.
    /// </summary>
    static int GetRecipePictureIndex(ItemModel item, int firstIndex) =>
        firstIndex
        + item.characterType switch
        {
            CharacterType.Spy => 0,
            CharacterType.Assault => 1,
            _ => 2,
        };
}

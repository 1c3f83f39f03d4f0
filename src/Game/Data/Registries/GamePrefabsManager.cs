namespace Tolvane.QV.Data;

/// <summary>Pictures by kind and number, and the templates that several screens use.</summary>
public sealed class GamePrefabsManager
{
    public static GamePrefabsManager GetInstance() => Singletons.Get<GamePrefabsManager>();

    /// <summary>Allies, by id − 1.</summary>
    public readonly string[] listImgItemAllyHero =
    [
        "allies/01-elf-archer",
        "allies/02-monk",
        "allies/03-ice-mage",
        "allies/04-white-mage",
        "allies/05-fire-mage",
        "allies/06-ent",
        "allies/07-giant-guardian",
        "allies/08-green-dragon",
        "allies/09-seraph",
    ];

    /// <summary>By <see cref="MoneyType"/>.</summary>
    public readonly string[] listImgMoney =
    [
        Icons.Gems.Picture,
        "noto:coin",
        "noto:test-tube",
        "noto:nut-and-bolt",
        "noto:sports-medal",
    ];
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

    /// <summary>By rarity.</summary>
    public readonly int[] itemSellMoney = [500, 1000, 2000, 5000];

    public string GetMoneySprite(MoneyType type) => listImgMoney[(int)type];

    public string? GetImageRecipe(CraftModel _recipe) => GetItemRecipeSprite(Game.GetItemWithId(_recipe.itemID));

    public string? GetItemRecipeSprite(ItemModel? item) =>
        item?.itemType switch
        {
            ItemType.Material => listImgRecipes[0],
            ItemType.Armor => listImgRecipes[GetClassIndex(item, 1)],
            ItemType.Artifact => listImgRecipes[4],
            ItemType.Weapon => listImgRecipes[GetClassIndex(item, 5)],
            _ => null,
        };

    /// <summary>From the first picture on: Spy, Assault, any other class.</summary>
    static int GetClassIndex(ItemModel item, int first) =>
        first
        + item.characterType switch
        {
            CharacterType.Spy => 0,
            CharacterType.Assault => 1,
            _ => 2,
        };
}

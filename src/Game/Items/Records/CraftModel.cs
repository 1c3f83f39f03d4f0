namespace Tolvane.QV.Items;

/// <summary>The recipes for one type of item, as stored in the game's data file.</summary>
public sealed class ListCraftRecipeModel
{
    public List<CraftModel> listCraftModel = [];

    /// <summary>Moves the recipes that the player has to the front.</summary>
    public void SortListCraftModel() => listCraftModel = [.. listCraftModel.OrderByDescending(recipe => recipe.isHave)];
}

/// <summary>
/// A recipe. Contains its design data and, once the player has found it, the saved row with the remaining uses.
/// </summary>
[Within(0)]
public sealed class CraftModel
{
    public string name = "";
    public string description = "";
    public int craftId;
    public List<CraftItem> listCraftItems = [];
    public int numbCraftItem;
    public string? sprite;
    public string? spritePath;
    public int prevCraftItems;

    /// <summary>The ID of the item that the recipe makes.</summary>
    public int itemID;

    /// <summary>The price in coins.</summary>
    public int coinCraft;
    public GameItemsType gameItemType;
    public CharacterType characterType = CharacterType.All;

    /// <summary>
    /// Whether the player has all materials, as of the last <see cref="CraftManager.CheckCanCraftItem"/>.
    /// </summary>
    public bool canCraft;

    /// <summary>
    /// The database row with the remaining uses of the recipe, or null if the player hasn't found the recipe.
    /// </summary>
    [SQLite.Ignore]
    public CraftDBModel? SavedRow { get; set; }

    /// <summary>Whether the player has found the recipe.</summary>
    public bool isHave => SavedRow != null;

    /// <summary>The number of times that the player can still use the recipe.</summary>
    public int numbCraft => SavedRow?.craftNumb ?? 0;
}

/// <summary>A material of a recipe, with the number of units that it needs.</summary>
[Within(0)]
public sealed class CraftItem
{
    public string itemsType = "";
    public string itemName = "";
    public string? spritePath;
    public int itemId;
    public int numbItem;
}

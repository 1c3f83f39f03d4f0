namespace Tolvane.QV.Items;

public sealed class ListCraftRecipeModel
{
    public List<CraftModel> listCraftModel = [];

    /// <summary>Owned recipes first; otherwise the order stays.</summary>
    public void SortListCraftModel() => listCraftModel = [.. listCraftModel.OrderByDescending(recipe => recipe.isHave)];
}

/// <summary>A recipe: what it makes, what that takes, and how often the player may still use it.</summary>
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
    public int itemID;
    public int coinCraft;
    public GameItemsType gameItemType;
    public CharacterType characterType = CharacterType.All;
    public bool canCraft;

    /// <summary>What of it is saved; nothing until the player has found it.</summary>
    [SQLite.Ignore]
    public CraftDBModel? SavedRow { get; set; }
    public bool isHave => SavedRow != null;
    public int numbCraft => SavedRow?.craftNumb ?? 0;
}

/// <summary>One material of a recipe.</summary>
[Within(0)]
public sealed class CraftItem
{
    public string itemsType = "";
    public string itemName = "";
    public string? spritePath;
    public int itemId;
    public int numbItem;
}

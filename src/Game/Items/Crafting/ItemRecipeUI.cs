namespace Tolvane.QV.Items;

/// <summary>
/// The cell of a recipe, with the item that it makes, the class of the item and the number of uses left. A green hammer
/// marks a recipe that can be used now.
/// </summary>
public sealed class ItemRecipeUI : Cell<CraftModel>
{
    public const float CellWidth = 216;
    public const float CellHeight = 264;
    const float HammerSize = 62;

    readonly ItemCell cell = new(side: CellWidth) { Anchor = new(0.5f, 0) };
    readonly Image canCraftObj = new(Icon.OnPlate("game:flat-hammer", Palette.Green), HammerSize)
    {
        BlocksTouches = false,
        Anchor = new(1, 0),
        Margin = new(0, -14, -12, 0),
    };

    public ItemRecipeUI()
    {
        cell.Clicked = SelectRecipe;
        Add(cell);
        Add(canCraftObj);
    }

    public CraftModel? curRecipe { get; private set; }

    static List<int> NewRecipeIds => Game.listNewRecipeID;

    public override void Show(CraftModel entry)
    {
        curRecipe = entry;
        ShowRecipe(cell, entry);
        cell.Amount = $"×{entry.numbCraft}";
        cell.Caption = entry.name;
        canCraftObj.Active = entry.canCraft;
        cell.NewBadgeText = !entry.canCraft && NewRecipeIds.Contains(entry.craftId) ? Texts.Localize("home_new") : "";
    }

    /// <summary>
    /// Fills a cell with the item that a recipe makes, and an icon for the class of heroes that can use the item.
    /// </summary>
    internal static void ShowRecipe(ItemCell cell, CraftModel recipe)
    {
        var item = Game.GetItemWithId(recipe.itemID);
        cell.Icon = item is null ? (Icon?)null : item.sprItem;
        cell.HasDiagonalIcon = item?.itemType == ItemType.Weapon;
        cell.Rarity = (Rarity)recipe.gameItemType;
        cell.CornerIcon = GameAssetDataManager
            .GetInstance()
            .heroTypeSprAssetData.GetSprite(recipe.characterType.ToString())
            is { } icon
            ? icon
            : (Icon?)null;
    }

    public void SelectRecipe()
    {
        if (curRecipe is not { } recipe)
            return;
        NewRecipeIds.Remove(recipe.craftId);
        cell.NewBadgeText = "";
        MainController.GetInstance().ShowPopupRecipe(recipe);
    }
}

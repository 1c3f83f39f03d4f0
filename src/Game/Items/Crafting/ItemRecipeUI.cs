namespace Tolvane.QV.Items;

/// <summary>A recipe: what it makes, for which class, and how often. A green hammer marks what can be made now.</summary>
public sealed class ItemRecipeUI : Cell<CraftModel>
{
    public const float Side = 216;
    public const float High = 264;
    const float Badge = 62;

    readonly ItemCell cell = new(side: Side) { Anchor = new(0.5f, 0) };
    readonly Image canCraftObj = new(Sign.Round("game:flat-hammer", Palette.Green), Badge)
    {
        Solid = false,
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

    static List<int> News => Game.listNewRecipeID;

    public override void Show(CraftModel entry)
    {
        curRecipe = entry;
        Dress(cell, entry);
        cell.Amount = $"×{entry.numbCraft}";
        cell.Caption = entry.name;
        canCraftObj.Active = entry.canCraft;
        cell.News = !entry.canCraft && News.Contains(entry.craftId) ? "!" : "";
        cell.Relayout();
    }

    /// <summary>What the recipe makes, with the sign of the class that it is for.</summary>
    internal static void Dress(ItemCell cell, CraftModel recipe)
    {
        var item = Game.GetItemWithId(recipe.itemID);
        cell.Sign = item is null ? (Sign?)null : item.sprItem;
        cell.Slanted = item?.itemType == ItemType.Weapon;
        cell.Rarity = (Rarity)recipe.gameItemType;
        cell.Corner = GameAssetDataManager.GetInstance().heroTypeSprAssetData.GetSprite(recipe.characterType.ToString())
            is { } sign
            ? sign
            : (Sign?)null;
    }

    public void SelectRecipe()
    {
        if (curRecipe is not { } recipe)
            return;
        News.Remove(recipe.craftId);
        cell.News = "";
        MainController.GetInstance().ShowPopupRecipe(recipe);
    }
}

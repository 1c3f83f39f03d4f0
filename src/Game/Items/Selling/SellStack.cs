namespace Tolvane.QV.Items;

/// <summary>What is sold as a whole: an item with all its copies, or the uses of a recipe.</summary>
sealed record SellStack(ItemModel? Item, CraftModel? Recipe = null)
{
    public int Units => Recipe?.numbCraft ?? Item!.numb;
    public SalePrice Each { get; } = Recipe is null ? ItemSale.PriceOf(Item!) : ItemSale.PriceOf(Recipe);
    public SalePrice Price => Each * Units;
    Rarity Rarity => (Rarity)(Recipe?.gameItemType ?? Item!.gameItemType);

    /// <summary>Hard to come by again.</summary>
    public bool IsPrecious => Rarity >= Rarity.Epic && Item?.itemType != ItemType.Material;

    public void Dress(WeaponUICell cell)
    {
        if (Item is not null)
        {
            cell.ShowNamed(Item);
            return;
        }
        cell.Sign = GamePrefabsManager.GetInstance().GetImageRecipe(Recipe!) ?? "";
        cell.Slanted = false;
        cell.Rarity = Rarity;
        cell.Level = 0;
        cell.Stars = 0;
        cell.Corner = null;
        cell.Amount = $"×{Units}";
        cell.Caption = Texts.Of("reward_recipe", Texts.Of(Recipe!.name));
        cell.Note = "";
        cell.Relayout();
    }
}

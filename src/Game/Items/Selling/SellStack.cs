namespace Tolvane.QV.Items;

/// <summary>
/// A stack that is sold as a whole. It is either an item with all its units or a recipe with all its uses.
/// </summary>
sealed record SellStack(ItemModel? Item, CraftModel? Recipe = null)
{
    public int Units => Recipe?.numbCraft ?? Item!.numb;
    public SalePrice UnitPrice { get; } = Recipe is null ? ItemSale.GetPrice(Item!) : ItemSale.GetPrice(Recipe);
    public SalePrice Price => UnitPrice * Units;
    Rarity Rarity => (Rarity)(Recipe?.gameItemType ?? Item!.gameItemType);

    /// <summary>
    /// Whether the item or recipe would be hard to get again. If so, the player is warned before selling it.
    /// </summary>
    public bool IsPrecious => Rarity >= Rarity.Epic && Item?.itemType != ItemType.Material;

    public void FillCell(WeaponUICell cell)
    {
        if (Item is not null)
        {
            cell.ShowWithName(Item);
            return;
        }
        cell.Icon = GamePrefabsManager.GetInstance().GetImageRecipe(Recipe!) ?? "";
        cell.HasDiagonalIcon = false;
        cell.Rarity = Rarity;
        cell.Level = 0;
        cell.StarCount = 0;
        cell.CornerIcon = null;
        cell.Amount = $"×{Units}";
        cell.Caption = Texts.Localize("reward_recipe", Texts.Localize(Recipe!.name));
        cell.Subtitle = "";
    }
}

namespace Tolvane.QV.Items;

/// <summary>A stack that can be sold: of an item, or the uses of a recipe. The player ticks it.</summary>
public sealed class SellItemUI : WeaponUICell
{
    public SellItemUI(ItemModel item) : base(ItemGrid.Cell)
    {
        SetItemData(item);
        sellCoins = ItemSale.PriceOf(item) * item.numb;
    }
    public SellItemUI(CraftModel recipe) : base(ItemGrid.Cell)
    {
        curCarftModel = recipe;
        (Sign, Rarity, Amount, Caption) = (GamePrefabsManager.GetInstance().GetImageRecipe(recipe) ?? "", (Rarity)recipe.gameItemType, $"×{recipe.numbCraft}", Texts.Of("reward_recipe", Texts.Of(recipe.name)));
        Components = [new Tip(() => (Texts.Of("reward_recipe", Texts.Of(recipe.name)), ""))];
        sellCoins = ItemSale.PriceOf(recipe) * recipe.numbCraft;
    }

    public CraftModel? curCarftModel { get; }
    public SalePrice sellCoins { get; }
    public int Units => curCarftModel?.numbCraft ?? curItems!.numb;
    /// <summary>Hard to come by again.</summary>
    public bool IsPrecious => Rarity >= Rarity.Epic && curItems?.itemType != ItemType.Material;
}

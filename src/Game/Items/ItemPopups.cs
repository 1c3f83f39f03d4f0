namespace Tolvane.QV.Items;

/// <summary>Adds methods to <see cref="MainController"/> that open the popups about items.</summary>
public static class ItemPopups
{
    public static void Register() =>
        MainController.ShowPopupChangeItem = static (slot, hero) =>
            PopupManager.Open<ChangeItemUI>().ShowItemDetail(slot, hero);

    extension(MainController main)
    {
        /// <summary>Opens the page of one of the player's items or, for a material, the popup that sells it.</summary>
        public void ShowPopupItem(ItemModel item)
        {
            if (item.itemType == ItemType.Material)
                PopupManager.Open<PopupSellItem>().SetItemDetail(item);
            else
                PopupManager.Open<ChangeItemUI>().ShowItemDetail(item);
        }

        /// <summary>Opens the details of a reward. The player need not have it yet.</summary>
        public void ShowPopupItemDetail(Reward reward) =>
            PopupManager.Open<DetailGameItemController>().ShowGameItemDetail(reward);

        /// <summary>Opens the popup that shows a recipe and crafts its item.</summary>
        public void ShowPopupRecipe(CraftModel recipe) => PopupManager.Open<DetailCraftUI>().SetRecipeData(recipe);

        /// <summary>Opens the popup that fuses three copies of an item.</summary>
        /// <param name="item">The item to evolve.</param>
        public void ShowPopupFusion(ItemModel item) => PopupManager.Open<ListItemFusionUI>().SetFusionITem(item);

        /// <summary>Opens the popup that evolves an item by using up free copies of it.</summary>
        public void ShowPopupQuickFusion(ItemModel item)
        {
            if (item.IsMaxEvolution)
                main.ShowAlert("", "alert_max_level_upgrade");
            else
                PopupManager.Open<QuickFusionItemUI>().SetFusionITem(item);
        }

        public void ShowPopupRecycle(ItemModel item) => PopupManager.Open<RecycleListItemUI>().ReccycleItem(item);
    }
}

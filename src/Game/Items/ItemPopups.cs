namespace Tolvane.QV.Items;

/// <summary>The popups of items, which any screen opens through the main controller.</summary>
public static class ItemPopups
{
    public static void Register() =>
        MainController.ShowPopupChangeItem = static (slot, hero) =>
            PopupManager.Open<ChangeItemUI>().ShowItemDetail(slot, hero);

    extension(MainController main)
    {
        /// <summary>One item with everything that can be done with it.</summary>
        public void ShowPopupItem(ItemModel item)
        {
            if (item.itemType == ItemType.Material)
                PopupManager.Open<PopupSellItem>().SetItemDetail(item);
            else
                PopupManager.Open<ChangeItemUI>().ShowItemDetail(item);
        }

        /// <summary>Everything about a reward, whether the player has such a thing or not.</summary>
        public void ShowPopupItemDetail(Reward reward) =>
            PopupManager.Open<DetailGameItemController>().ShowGameItemDetail(reward);

        /// <summary>What a recipe needs, and the hammer.</summary>
        public void ShowPopupRecipe(CraftModel recipe) => PopupManager.Open<DetailCraftUI>().SetRecipeData(recipe);

        public void ShowPopupFusion(ItemModel first) => PopupManager.Open<ListItemFusionUI>().SetFusionITem(first);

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

namespace Tolvane.QV.Items;

/// <summary>The popup that turns unequipped weapons into scrap. The player selects the weapons.</summary>
public sealed class RecycleListItemUI : BasePopup
{
    readonly List<ItemModel> listItemRecycleModel = [];
    readonly ItemGrid<ItemModel> list;
    readonly GainButton btnRecycle = new("item_recycle") { Width = 440, Height = 144 };

    public RecycleListItemUI()
    {
        btnRecycle.Clicked = RecycleAction;
        list = new(4, FillCell, ToggleItem);
    }

    protected override Widget Build() =>
        new PopupFrame("item_recycle", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children = [new Label("item_recycle_hint", Style.Soft), list],
            },
            Buttons = [btnRecycle],
        };

    /// <summary>Lists all unequipped weapons and selects the given one.</summary>
    public void ReccycleItem(ItemModel itemModel)
    {
        listItemRecycleModel.Clear();
        listItemRecycleModel.Add(itemModel);
        var unequipped = Owned.listItemWeapontModel.listItemModel.Where(item =>
            item != itemModel && item.numb > 0 && !item.IsEquipped
        );
        list.Items = [itemModel, .. ItemSorting.Sort(ItemSortType.DPS, unequipped)];
        CalculatorScrap();
    }

    void FillCell(WeaponUICell cell, ItemModel item)
    {
        cell.ShowWithName(item);
        cell.HasCheckMark = listItemRecycleModel.Contains(item);
    }

    public void ToggleItem(ItemModel item)
    {
        if (!listItemRecycleModel.Remove(item))
            listItemRecycleModel.Add(item);
        CalculatorScrap();
    }

    void CalculatorScrap()
    {
        list.UpdateCells();
        btnRecycle.Gains = [new(Icons.Scrap, MPHelper.FormatGameMoney(ItemRecycling.GetRefund(listItemRecycleModel)))];
        btnRecycle.IsInteractable = listItemRecycleModel.Count > 0;
    }

    public void RecycleAction()
    {
        if (listItemRecycleModel.Count == 0)
            return;
        var question = Texts.Localize(
            "recycle_ask",
            listItemRecycleModel.Count,
            MPHelper.FormatGameMoney(ItemRecycling.GetRefund(listItemRecycleModel))
        );
        LossConfirmation.Ask(
            question,
            "item_recycle",
            ItemSorting.Sort(ItemSortType.LEVEL, listItemRecycleModel).Select(WeaponUICell.CreateForConfirmation),
            LossConfirmation.CreateMoneyCells(Icons.Scrap, ItemRecycling.GetRefund(listItemRecycleModel)),
            Recycle
        );
    }

    void Recycle()
    {
        Close();
        ItemRecycling.Recycle([.. listItemRecycleModel]);
        listItemRecycleModel.Clear();
    }
}

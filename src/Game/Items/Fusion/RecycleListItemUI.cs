namespace Tolvane.QV.Items;

/// <summary>Turns free weapons into scrap; the player ticks which.</summary>
public sealed class RecycleListItemUI : BasePopup
{
    readonly List<ItemModel> listItemRecycleModel = [];
    readonly ItemGrid<ItemModel> list;
    readonly GainButton btnRecycle = new("item_recycle") { Width = 440, Height = 144 };

    public RecycleListItemUI()
    {
        btnRecycle.Clicked = RecycleAction;
        list = new(4, Dress, Choose);
    }

    protected override Widget Build() =>
        new PopupFrame("item_recycle", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Across = null,
                Children = [new Label("item_recycle_hint", Style.Soft), list],
            },
            Buttons = [btnRecycle],
        };

    public void ReccycleItem(ItemModel itemModel)
    {
        listItemRecycleModel.Clear();
        listItemRecycleModel.Add(itemModel);
        var free = Owned.listItemWeapontModel.listItemModel.Where(item =>
            item != itemModel && item.numb > 0 && !item.IsCarried
        );
        list.Items = [itemModel, .. ItemSorting.By(ItemSortType.DPS, free)];
        CalculatorScrap();
    }

    void Dress(WeaponUICell cell, ItemModel item)
    {
        cell.ShowNamed(item);
        cell.Ticked = listItemRecycleModel.Contains(item);
    }

    public void Choose(ItemModel item)
    {
        if (!listItemRecycleModel.Remove(item))
            listItemRecycleModel.Add(item);
        CalculatorScrap();
    }

    void CalculatorScrap()
    {
        list.ShowAgain();
        btnRecycle.Gains = [new(Signs.Scrap, MPHelper.FormatGameMoney(ItemRecycling.Refund(listItemRecycleModel)))];
        btnRecycle.Interactable = listItemRecycleModel.Count > 0;
    }

    public void RecycleAction()
    {
        if (listItemRecycleModel.Count == 0)
            return;
        var question = Texts.Of(
            "recycle_ask",
            listItemRecycleModel.Count,
            MPHelper.FormatGameMoney(ItemRecycling.Refund(listItemRecycleModel))
        );
        LossQuestion.Ask(
            question,
            "item_recycle",
            ItemSorting.By(ItemSortType.LEVEL, listItemRecycleModel).Select(WeaponUICell.Asked),
            LossQuestion.Money(Signs.Scrap, ItemRecycling.Refund(listItemRecycleModel)),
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

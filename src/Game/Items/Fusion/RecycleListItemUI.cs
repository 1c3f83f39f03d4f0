namespace Tolvane.QV.Items;

/// <summary>Turns free weapons into scrap; the player ticks which.</summary>
public sealed class RecycleListItemUI : BasePopup
{
    readonly List<ItemModel> listItemRecycleModel = [];
    readonly ItemGrid list = new(4);
    readonly Label lblScrap = new("item_refund", Style.Large);
    readonly PrimaryButton btnRecycle = new("item_recycle") { Width = 440, Height = 144 };

    public RecycleListItemUI() => btnRecycle.Clicked = RecycleAction;

    protected override Widget Build() => new PopupFrame("item_recycle", Close)
    {
        Body = new Column { Gap = 24, Across = null, Children = [new Label("item_recycle_hint", Style.Soft), list, lblScrap] },
        Buttons = [btnRecycle],
    };

    public void ReccycleItem(ItemModel itemModel)
    {
        listItemRecycleModel.Clear();
        listItemRecycleModel.Add(itemModel);
        var free = Owned.listItemWeapontModel.listItemModel.Where(item => item != itemModel && item.numb > 0 && !item.IsCarried);
        list.Fill([itemModel, .. ItemSorting.By(ItemSortType.DPS, free)], cell => Choose(cell.curItems!));
        CalculatorScrap();
    }

    void Choose(ItemModel item)
    {
        if (!listItemRecycleModel.Remove(item)) listItemRecycleModel.Add(item);
        CalculatorScrap();
    }

    void CalculatorScrap()
    {
        foreach (var cell in list.Cells) cell.Ticked = listItemRecycleModel.Contains(cell.curItems!);
        lblScrap.Values = [MPHelper.FormatGameMoney(ItemRecycling.Refund(listItemRecycleModel))];
        btnRecycle.Interactable = listItemRecycleModel.Count > 0;
    }

    public void RecycleAction()
    {
        if (listItemRecycleModel.Count == 0) return;
        var question = Texts.Of("recycle_ask", listItemRecycleModel.Count, MPHelper.FormatGameMoney(ItemRecycling.Refund(listItemRecycleModel)));
        MainController.GetInstance().ShowPopupConfirm("", question, "item_recycle", Recycle, null, "cancel", about: Signs.Scrap);
    }
    void Recycle()
    {
        Close();
        ItemRecycling.Recycle([.. listItemRecycleModel]);
        listItemRecycleModel.Clear();
    }
}

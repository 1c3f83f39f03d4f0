namespace Tolvane.QV.Items;

/// <summary>Sells whole stacks; the player ticks which.</summary>
public sealed class SellItemController : BasePopup
{
    const Rarity Precious = Rarity.Epic;

    readonly List<ItemModel> marked = [];
    readonly ItemGrid list = new(5);
    readonly Label lblTotalCoins = new("sell_total", Style.Large);
    readonly PrimaryButton btnSell = new("sell") { Width = 440, Height = 144 };

    public SellItemController() => btnSell.Clicked = SellItemAction;

    public long coinsSell => marked.Sum(ItemSale.StackPrice);

    protected override Widget Build() => new PopupFrame("sell_title", Close)
    {
        Body = new Column { Gap = 24, Across = null, Children = [new Label("sell_pick", Style.Soft), list, lblTotalCoins] },
        Buttons = [btnSell],
    };

    /// <summary>The cheapest first: those are sold most.</summary>
    public void ShowItems()
    {
        var items = ItemSale.Sellable();
        if (items.Count == 0)
        {
            Close();
            MainController.GetInstance().ShowAlert("", "sell_none");
            return;
        }
        marked.Clear();
        list.Fill([.. items.OrderBy(ItemSale.PriceOf).ThenBy(static item => item.GetItemCP())], cell => SelectItem(cell.curItems!));
        Recount();
    }

    public void SelectItem(ItemModel item)
    {
        if (!marked.Remove(item)) marked.Add(item);
        Recount();
    }

    void Recount()
    {
        foreach (var cell in list.Cells) cell.Ticked = marked.Contains(cell.curItems!);
        lblTotalCoins.Values = ["<sprite=0> " + MPHelper.FormatGameMoney(coinsSell)];
        btnSell.Interactable = marked.Count > 0;
    }

    public void SellItemAction()
    {
        if (marked.Count == 0) return;
        var precious = marked.Exists(static item => (Rarity)item.gameItemType >= Precious && item.itemType != ItemType.Material);
        var question = precious ? "sell_ask_rare" : Texts.Of("sell_ask", marked.Sum(static item => item.numb), MPHelper.FormatGameMoney(coinsSell));
        MainController.GetInstance().ShowPopupConfirm("", question, "sell", Sell, null, "cancel", about: Signs.Coins);
    }

    void Sell()
    {
        ItemSale.Sell([.. marked]);
        Close();
    }
}

namespace Tolvane.QV.Items;

/// <summary>Sells whole stacks of items, materials and recipes; the player ticks which.</summary>
public sealed class SellItemController : BasePopup
{
    readonly ItemGrid list = new(4);
    readonly Label lblTotalCoins = new("sell_total", Style.Large);
    readonly PrimaryButton btnSell = new("sell") { Width = 440, Height = 144 };

    public SellItemController() => btnSell.Clicked = SellItemAction;

    IEnumerable<SellItemUI> Stacks => list.Cells.Cast<SellItemUI>();
    List<SellItemUI> Marked => [.. Stacks.Where(static stack => stack.Ticked)];
    public SalePrice coinsSell => SalePrice.Of(Marked.Select(static stack => stack.sellCoins));

    protected override Widget Build() => new PopupFrame("sell_title", Close)
    {
        Body = new Column { Gap = 24, Across = null, Children = [new Label("sell_pick", Style.Soft), list, lblTotalCoins] },
        Buttons = [btnSell],
    };

    /// <summary>The cheapest first: those are sold most. Recipes come last.</summary>
    public void ShowItems()
    {
        static (long, long) Cheap(SalePrice price) => (price.Gems, price.Coins);
        var items = ItemSale.Sellable().OrderBy(static item => Cheap(ItemSale.PriceOf(item))).ThenBy(static item => item.GetItemCP()).Select(static item => new SellItemUI(item));
        List<SellItemUI> stacks = [.. items, .. ItemSale.SellableRecipes().OrderBy(static recipe => Cheap(ItemSale.PriceOf(recipe))).Select(static recipe => new SellItemUI(recipe))];
        if (stacks.Count == 0)
        {
            Close();
            MainController.GetInstance().ShowAlert("", "sell_none");
            return;
        }
        foreach (var stack in stacks) stack.Clicked = () => SelectItem(stack);
        list.Show(stacks);
        Recount();
    }

    public void SelectItem(SellItemUI stack)
    {
        stack.Ticked = !stack.Ticked;
        Recount();
    }

    void Recount()
    {
        lblTotalCoins.Values = [coinsSell];
        btnSell.Interactable = Marked.Count > 0;
    }

    public void SellItemAction()
    {
        if (Marked is not { Count: > 0 } marked) return;
        var question = marked.Exists(static stack => stack.IsPrecious) ? "sell_ask_rare" : Texts.Of("sell_ask_for", marked.Sum(static stack => stack.Units), coinsSell);
        MainController.GetInstance().ShowPopupConfirm("", question, "sell", Sell, null, "cancel", about: Signs.Coins);
    }

    void Sell()
    {
        var marked = Marked;
        ItemSale.Sell([.. marked.Select(static stack => stack.curItems).OfType<ItemModel>()], [.. marked.Select(static stack => stack.curCarftModel).OfType<CraftModel>()]);
        Close();
    }
}

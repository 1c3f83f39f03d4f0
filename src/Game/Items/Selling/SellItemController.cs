namespace Tolvane.QV.Items;

/// <summary>Sells whole stacks of items, materials and recipes; the player ticks which.</summary>
public sealed class SellItemController : BasePopup
{
    readonly List<SellStack> marked = [];
    readonly ItemGrid<SellStack> list;
    readonly GainButton btnSell = new("sell") { Width = 440, Height = 144 };

    public SellItemController()
    {
        btnSell.Clicked = SellItemAction;
        list = new(4, Dress, SelectItem);
    }

    internal IReadOnlyList<SellStack> Stacks => list.Items;
    public SalePrice coinsSell => SalePrice.Of(marked.Select(static stack => stack.Price));

    protected override Widget Build() =>
        new PopupFrame("sell_title", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Across = null,
                Children = [new Label("sell_pick", Style.Soft), list],
            },
            Buttons = [btnSell],
        };

    /// <summary>The cheapest first: those are sold most. Recipes come last.</summary>
    public void ShowItems()
    {
        static (long, long) Cheap(SellStack stack) => (stack.Each.Gems, stack.Each.Coins);
        list.Items =
        [
            .. ItemSale
                .Sellable()
                .Select(static item => new SellStack(item))
                .OrderBy(Cheap)
                .ThenBy(static stack => stack.Item!.GetItemCP()),
            .. ItemSale.SellableRecipes().Select(static recipe => new SellStack(null, recipe)).OrderBy(Cheap),
        ];
        if (list.Items.Count == 0)
        {
            Close();
            MainController.GetInstance().ShowAlert("", "sell_none");
        }
        Recount();
    }

    void Dress(WeaponUICell cell, SellStack stack)
    {
        stack.Dress(cell);
        cell.Ticked = marked.Contains(stack);
    }

    internal void SelectItem(SellStack stack)
    {
        if (!marked.Remove(stack))
            marked.Add(stack);
        Recount();
    }

    void Recount()
    {
        list.ShowAgain();
        btnSell.Gains = coinsSell.Prices;
        btnSell.Interactable = marked.Count > 0;
    }

    public void SellItemAction()
    {
        if (marked.Count == 0)
            return;
        var question = marked.Exists(static stack => stack.IsPrecious)
            ? "sell_ask_rare"
            : Texts.Of("sell_ask_for", marked.Sum(static stack => stack.Units), coinsSell);
        LossQuestion.Ask(
            question,
            "sell",
            marked
                .OrderByDescending(static stack => stack.Item?.level)
                .ThenByDescending(static stack => stack.IsPrecious)
                .Select(Asked),
            LossQuestion.Money(coinsSell.Prices),
            Sell
        );
    }

    static WeaponUICell Asked(SellStack stack)
    {
        var cell = new WeaponUICell(LossQuestion.Side);
        stack.Dress(cell);
        return cell;
    }

    void Sell()
    {
        ItemSale.Sell(
            [.. marked.Select(static stack => stack.Item).OfType<ItemModel>()],
            [.. marked.Select(static stack => stack.Recipe).OfType<CraftModel>()]
        );
        Close();
    }
}

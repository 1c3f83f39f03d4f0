namespace Tolvane.QV.Items;

/// <summary>The popup that sells whole stacks of items, materials and recipes. The player selects the stacks.</summary>
public sealed class SellItemController : BasePopup
{
    readonly List<SellStack> selected = [];
    readonly ItemGrid<SellStack> list;
    readonly GainButton btnSell = new("sell") { Width = 440, Height = 144 };

    public SellItemController()
    {
        btnSell.Clicked = SellItemAction;
        list = new(4, FillCell, SelectItem);
    }

    internal IReadOnlyList<SellStack> Stacks => list.Items;

    /// <summary>The total price of the selected stacks.</summary>
    public SalePrice coinsSell => SalePrice.Sum(selected.Select(static stack => stack.Price));

    protected override Widget Build() =>
        new PopupFrame("sell_title", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children = [new Label("sell_pick", Style.Soft), list],
            },
            Buttons = [btnSell],
        };

    /// <summary>
    /// Fills the list with everything that the player can sell. The cheapest stacks are first, and recipes are last.
    /// </summary>
    public void ShowItems()
    {
        static (long, long) GetPriceKey(SellStack stack) => (stack.UnitPrice.Gems, stack.UnitPrice.Coins);
        list.Items =
        [
            .. ItemSale
                .GetSellableItems()
                .Select(static item => new SellStack(item))
                .OrderBy(GetPriceKey)
                .ThenBy(static stack => stack.Item!.GetItemCP()),
            .. ItemSale.GetSellableRecipes().Select(static recipe => new SellStack(null, recipe)).OrderBy(GetPriceKey),
        ];
        if (list.Items.Count == 0)
        {
            Close();
            MainController.GetInstance().ShowAlert("", "sell_none");
        }
        UpdateTotal();
    }

    void FillCell(WeaponUICell cell, SellStack stack)
    {
        stack.FillCell(cell);
        cell.HasCheckMark = selected.Contains(stack);
    }

    internal void SelectItem(SellStack stack)
    {
        if (!selected.Remove(stack))
            selected.Add(stack);
        UpdateTotal();
    }

    void UpdateTotal()
    {
        list.UpdateCells();
        btnSell.Gains = coinsSell.Prices;
        btnSell.IsInteractable = selected.Count > 0;
    }

    public void SellItemAction()
    {
        if (selected.Count == 0)
            return;
        var question = selected.Exists(static stack => stack.IsPrecious)
            ? "sell_ask_rare"
            : Texts.Localize("sell_ask_for", selected.Sum(static stack => stack.Units), coinsSell);
        LossConfirmation.Ask(
            question,
            "sell",
            selected
                .OrderByDescending(static stack => stack.Item?.level)
                .ThenByDescending(static stack => stack.IsPrecious)
                .Select(CreateForConfirmation),
            LossConfirmation.CreateMoneyCells(coinsSell.Prices),
            Sell
        );
    }

    static WeaponUICell CreateForConfirmation(SellStack stack)
    {
        var cell = new WeaponUICell(LossConfirmation.CellSize);
        stack.FillCell(cell);
        return cell;
    }

    void Sell()
    {
        ItemSale.Sell(
            [.. selected.Select(static stack => stack.Item).OfType<ItemModel>()],
            [.. selected.Select(static stack => stack.Recipe).OfType<CraftModel>()]
        );
        Close();
    }
}

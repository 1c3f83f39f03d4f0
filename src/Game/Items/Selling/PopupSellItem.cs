namespace Tolvane.QV.Items;

/// <summary>The popup that describes a material and sells any number of units.</summary>
public sealed class PopupSellItem : BasePopup
{
    const int LargeStep = 10;

    readonly PopupFrame frame;
    readonly WeaponUICell cell = new(240);
    readonly Label lblAbout = new("", Style.Body);
    readonly Label lblEach = new("sell_each", Style.Soft);
    readonly Label lblAmount = new("", Style.Large) { IsLiteral = true, Width = 150 };
    readonly Button btnPlaces = new("material_where", "noto:world-map")
    {
        Active = MainController.ShowMaterialStages is not null,
    };
    readonly GainButton btnSell = new("sell") { Width = 440, Height = 150 };

    public PopupSellItem()
    {
        btnSell.Clicked = SellItem;
        btnPlaces.Clicked = () => MainController.ShowMaterialStages?.Invoke(curItem!);
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Children =
                [
                    cell,
                    lblAbout,
                    new Label("craft_more_materials", Style.Soft),
                    btnPlaces,
                    new Row
                    {
                        Gap = 14,
                        HasEqualTextSizes = true,
                        Children =
                        [
                            CreateStepButton("−10", -LargeStep),
                            CreateStepButton("−1", -1),
                            lblAmount,
                            CreateStepButton("+1", 1),
                            CreateStepButton("+10", LargeStep),
                            new Button("item_top") { Width = 150, Clicked = MaxItemSellAction },
                        ],
                    },
                    lblEach,
                ],
            },
            Buttons = [btnSell],
        };
    }

    public ItemModel? curItem { get; private set; }
    public int numbItem { get; private set; } = 1;

    protected override Widget Build() => frame;

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += ReloadStack;
        AddCleanup(() => PlayerEvents.Instance.ItemsChanged -= ReloadStack);
    }

    /// <summary>
    /// Updates the size of the stack. The player may have collected more units in a stage that the popup has suggested.
    /// </summary>
    void ReloadStack()
    {
        if (curItem is { } item)
            cell.SetItemData(item);
    }

    Button CreateStepButton(string text, int units) => new(text) { Width = 106, Clicked = () => ChangeAmount(units) };

    public void SetItemDetail(ItemModel item)
    {
        curItem = item;
        frame.Ribbon.TitleLabel.Text = item.name;
        cell.SetItemData(item);
        lblAbout.Text = item.description;
        lblEach.Values = [ItemSale.GetPrice(item)];
        numbItem = 1;
        ChangeAmount(0);
    }

    /// <summary>Changes the number of units to sell, within the size of the stack.</summary>
    /// <param name="amount">The number to add, which can be negative.</param>
    public void ChangeAmount(int amount)
    {
        if (curItem is not { } item)
            return;
        numbItem = (int)Math.Clamp((long)numbItem + amount, 1, Math.Max(1, item.numb));
        lblAmount.Text = Numbers.Format(numbItem);
        btnSell.Gains = (ItemSale.GetPrice(item) * numbItem).Prices;
    }

    public void MaxItemSellAction() => ChangeAmount(curItem?.numb ?? 0);

    /// <summary>
    /// Sells the selected number of units. Asks for confirmation if there are several or if the item is rare.
    /// </summary>
    public void SellItem()
    {
        if (curItem is not { } item)
            return;
        if (numbItem == 1 && item.gameItemType < GameItemsType.Epic)
            Sell();
        else
        {
            var price = ItemSale.GetPrice(item) * numbItem;
            var stack = WeaponUICell.CreateForConfirmation(item);
            stack.Amount = $"×{numbItem}";
            LossConfirmation.Ask(
                Texts.Localize("sell_ask_for", numbItem, price),
                "sell",
                [stack],
                LossConfirmation.CreateMoneyCells(price.Prices),
                Sell
            );
        }
    }

    void Sell()
    {
        ItemSale.Sell(curItem!, numbItem);
        Close();
    }
}

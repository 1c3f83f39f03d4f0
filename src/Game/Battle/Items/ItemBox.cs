namespace Tolvane.QV.Battle;

/// <summary>All items that have been opened, each with the one way to get it: from the stock, for a video, or for its price.</summary>
public sealed class ItemBox : Drawer
{
    const int Columns = 5;

    readonly ItemBar bar;
    readonly Grid grid = new() { Columns = Columns, Gap = 4, GapDown = 20, Fills = true };

    public ItemBox(ItemBar bar)
    {
        this.bar = bar;
        Page.Add(grid);
        Page.Add(new CloseButton(Close) { Width = 104, Height = 108, Anchor = new(1, 1), Margin = new(0, 0, 30, 6) });
    }

    protected override void Refresh()
    {
        grid.DestroyChildrenNow();
        foreach (var item in bar.Items.Where(static item => !item.Locked)) grid.Add(new BoxCell(item) { Clicked = () => Take(item) });
    }
    /// <summary>What is used is seen on the field, and what is for sale leaves the box open for more.</summary>
    void Take(StockControl item)
    {
        if (item.Cover > 0) return;
        if (item.Way == ItemWay.Owned) Close();
        item.UsedSkill();
    }

    sealed class BoxCell : SupplyCell
    {
        const float Side = 92;

        readonly Label way = new("", Style.Body with { Size = 27 }) { Align = 0, Fits = true };
        readonly Image sign = new(null, 34) { Solid = false };
        (ItemWay Way, int Stock, Price Price) shown = ((ItemWay)(-1), 0, default);

        public BoxCell(StockControl item) : base(item, Side)
        {
            Height = 128;
            Add(new Column
            {
                Gap = 2, Across = null,
                Children = [new Row { Gap = 6, Children = [Picture, new Column { Grow = 1, Across = 0, Children = [sign, way] }] }, new Label(item.Design?.name ?? "", Style.Body with { Size = 26 }) { Fits = true }],
            });
        }

        protected override void Paint(Painter painter)
        {
            base.Paint(painter);
            var now = (Item.Way, Item.Stock, Item.Price);
            if (now == shown) return;
            shown = now;
            (sign.Active, sign.Sign) = (now.Way != ItemWay.Owned, now.Way == ItemWay.Video ? Signs.Video : now.Price.Sign);
            (way.Text, way.Values) = now.Way switch { ItemWay.Owned => ("battle_owned", [now.Stock]), ItemWay.Video => ("battle_free", []), _ => (now.Price.Amount, Array.Empty<object>()) };
            way.Color = now.Way == ItemWay.Price ? Palette.Brown : Palette.Good;
        }
    }
}

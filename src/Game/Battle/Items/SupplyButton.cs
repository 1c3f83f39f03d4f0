namespace Tolvane.QV.Battle;

/// <summary>An item in sight of the player, in the row or in the box: a tap uses it, and what belongs onto the field can be dragged there.</summary>
public abstract class SupplyCell : Pressable, IDrag
{
    readonly Tip about;
    readonly CoolDown cover = new();

    protected SupplyCell(StockControl item, float side)
    {
        Item = item;
        Picture = new(null, side)
        {
            Rarity = item.Design?.rarity ?? 0,
            Content = new()
            {
                Children =
                [
                    new Image(item.Design?.Image ?? Signs.Lock, side * 0.66f)
                    {
                        Solid = false,
                        Anchor = new(0.5f, 0.5f),
                    },
                    cover,
                ],
            },
        };
        Components =
        [
            about = new Tip(() =>
                (
                    item.Design?.name ?? "",
                    $"{Texts.Of(item.Design?.description ?? "")}\n{Texts.Of(item.Design?.howToUsed ?? "")}"
                )
            ),
        ];
    }

    public StockControl Item { get; }
    protected ItemCell Picture { get; }

    /// <summary>What can't be used yet says meanwhile what it does; the tank is only waited for.</summary>
    protected override void OnClicked()
    {
        if (Item.Cover > 0 && Item is not SkillGastankControl)
            about.Open();
    }

    bool IDrag.TakesWay(Vector2 way) => Item.MayDrag && way.Y < 0;

    void IDrag.OnDragStart(Touch touch) => Item.Place(held: true);

    protected override void Paint(Painter painter) => cover.Left = Item.Cover;
}

/// <summary>An item of the row: picture, name and how many there are.</summary>
public sealed class SupplyButton : SupplyCell
{
    const float Side = 104;
    internal const float Broad = 116;
    const float Tall = 160;
    internal static readonly TextLook Caption = Style.Tiny with { Size = 28, Color = Style.Pale };

    public SupplyButton(StockControl item)
        : base(item, Side)
    {
        Width = Broad;
        Height = Tall;
        Clicked = item.Press;
        Add(
            new Column
            {
                Gap = 0,
                Along = 0,
                Children =
                [
                    Picture,
                    new Label(item.Design?.name ?? "", Caption)
                    {
                        Fits = true,
                        AlignDown = 0,
                        Height = 60,
                        Width = Broad + ItemBar.Gap - 6,
                    },
                ],
            }
        );
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Picture.Alpha = Item.Stock > 0 ? 1 : 0.5f;
        BuffDebuffUIController.PaintRing(
            painter,
            Rect.Around(new(Size.X / 2, Side / 2), new(Side)),
            BuffDebuffUIController.instance?.Left(0, Item.skillID) ?? 0
        );
    }

    protected override void PaintOver(Painter painter) =>
        painter.Bubble(Numbers.Of(Item.Stock), new(Size.X / 2 + 44, Side / 2 + 34), Style.Disc, 24);
}

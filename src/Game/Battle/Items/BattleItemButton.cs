namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of cells that show a battle item. A tap uses the item. If the item needs a position, the player can
/// drag it onto the field.
/// </summary>
public abstract class BattleItemCell : Pressable, IDrag
{
    readonly Tooltip tip;
    readonly CooldownOverlay cooldown = new();

    protected BattleItemCell(BattleItemControl item, float side)
    {
        Item = item;
        Picture = new(null, side)
        {
            Rarity = item.AssetData?.rarity ?? 0,
            Content = new()
            {
                Children =
                [
                    new Image(item.AssetData?.Image ?? Icons.Lock, side * 0.66f)
                    {
                        BlocksTouches = false,
                        Anchor = new(0.5f, 0.5f),
                    },
                    cooldown,
                ],
            },
        };
        Components =
        [
            tip = new Tooltip(() =>
                (
                    item.AssetData?.name ?? "",
                    BattleKeys.AddKeyName(
                        $"{Texts.Localize(item.AssetData?.description ?? "")}\n{Texts.Localize(item.AssetData?.howToUsed ?? "")}",
                        this
                    )
                )
            ),
        ];
    }

    public BattleItemControl Item { get; }
    protected ItemCell Picture { get; }

    /// <summary>
    /// Called when the player taps the item or presses its key. A tap shows the description of the item if its cooldown
    /// isn't over, except for the gas tank.
    /// </summary>
    protected override void OnClicked()
    {
        // The description stays until the next touch. That may take minutes if the player uses the keyboard.
        if (Input.CurrentTouch is not null && Item.CooldownFractionLeft > 0 && Item is not SkillGastankControl)
            tip.Open();
    }

    bool IDrag.AcceptsDrag(Vector2 way) => Item.CanDrag && way.Y < 0;

    void IDrag.OnDragStart(Touch touch) => Item.StartPlacing(isDragged: true);

    protected override void Paint(Painter painter) => cooldown.FractionLeft = Item.CooldownFractionLeft;
}

/// <summary>The button of a battle item in the bottom row, with its picture, name and stock.</summary>
public sealed class BattleItemButton : BattleItemCell
{
    const float PictureSize = 104;
    internal const float ButtonWidth = 116;
    const float ButtonHeight = 160;

    /// <summary>The size of a caption in the row. It extends into the gaps, and two lines fit into it.</summary>
    internal const float CaptionWidth = ButtonWidth + ItemBar.Gap - 6,
        CaptionHeight = 60;
    internal static readonly TextStyle CaptionStyle = Style.Tiny with { Size = 28, Color = Style.PaleCream };

    public BattleItemButton(BattleItemControl item)
        : base(item, PictureSize)
    {
        Width = ButtonWidth;
        Height = ButtonHeight;
        Clicked = item.Press;
        Add(
            new Column
            {
                Gap = 0,
                MainAlign = 0,
                Children =
                [
                    Picture,
                    new Label(item.AssetData?.name ?? "", CaptionStyle)
                    {
                        ShrinksToFit = true,
                        VerticalAlign = 0,
                        Height = CaptionHeight,
                        Width = CaptionWidth,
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
            Rect.FromCentre(new(Size.X / 2, PictureSize / 2), new(PictureSize)),
            BuffDebuffUIController.instance?.GetTimeFractionLeft(0, Item.skillID) ?? 0
        );
    }

    protected override void PaintOver(Painter painter) =>
        painter.DrawBubble(
            Numbers.Format(Item.Stock),
            new(Size.X / 2 + 44, PictureSize / 2 + 34),
            Style.DarkIndigo,
            24
        );
}

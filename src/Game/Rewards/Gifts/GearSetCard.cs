namespace Tolvane.QV.Rewards;

/// <summary>
/// A card that shows a set of gear. The weapon is large, above its name, its damage and the other items.
/// </summary>
sealed class GearSetCard : Pressable
{
    const float CardWidth = 250;
    const float CardHeight = 600;
    const float DetailsHeight = 306;
    const float RimWidth = 21;
    const float SmallCellSize = 96;
    readonly Label name = new("", Style.Value with { Size = 36 })
    {
        ShrinksToFit = true,
        PrefersTwoLines = true,
        Height = 64,
    };

    /// <summary>Creates the card.</summary>
    /// <param name="gifts">The items of the set. The weapon must be the first.</param>
    public GearSetCard(IReadOnlyList<Reward> gifts)
    {
        Width = CardWidth;
        Height = CardHeight;
        Padding = new(RimWidth, RimWidth, RimWidth, RimWidth + 6);
        if (Game.GetItemWithId(gifts[0].Id) is not { } gun)
            return;
        name.Text = gun.name;
        var picture = new Image(gun.sprItem, CardWidth * 0.98f)
        {
            Height = CardWidth * 0.6f,
            Anchor = new(0.5f, 0.5f),
            Rotation = -32,
            CropsEmptyBorder = true,
            BlocksTouches = false,
        };
        Add(
            new Widget
            {
                Margin = new(0, 0, 0, DetailsHeight),
                Children =
                [
                    new Rays
                    {
                        Width = 300,
                        Height = 300,
                        Anchor = new(0.5f, 0.5f),
                    },
                    picture,
                ],
            }
        );
        Add(
            new Widget
            {
                Height = DetailsHeight,
                Anchor = new(0.5f, 1),
                Width = CardWidth - 2 * RimWidth,
                Padding = new(4, 10),
                Children =
                [
                    new ColorBox(Palette.Ink.MultiplyAlpha(0.55f), 12) { Margin = new(-4, -10) },
                    new Column
                    {
                        Gap = 8,
                        Children =
                        [
                            name,
                            new Label(
                                $"{Texts.Localize("damage")} {MPHelper.FormatValue(gun.GetItemDamage(1, null), "%")}",
                                Style.Value with
                                {
                                    Size = 32,
                                    Color = Palette.TitleGold,
                                }
                            )
                            {
                                ShrinksToFit = true,
                            },
                            new Label(HeroEquipment.DescribeWearers(gun), Style.Tiny)
                            {
                                ShrinksToFit = true,
                                PrefersTwoLines = true,
                                Height = 64,
                            },
                            new Row { Gap = 8, Children = [.. BonusItemUI.CreateCells(gifts.Skip(1), SmallCellSize)] },
                        ],
                    },
                ],
            }
        );
    }

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            name.Color = value ? Palette.TitleGold : Color.White;
        }
    }

    protected override void Paint(Painter painter)
    {
        if (IsSelected)
            painter.DrawSelectionRing(Area, 34);
        painter.DrawFrame(Art.Get("ui/cell-epic"), Area, Color.White);
    }

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (IsSelected)
            painter.DrawCheckMark(new(Size.X - 24, 24), 36);
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>A set of gear as a tall card: its weapon large, with name and damage, and what else belongs to it.</summary>
sealed class GearSetCard : Pressable
{
    const float Wide = 250;
    const float Tall = 600;
    const float Lower = 306;
    const float Rim = 21;
    const float Small = 96;
    readonly Label name = new("", Style.Value with { Size = 36 })
    {
        Fits = true,
        InTwo = true,
        Height = 64,
    };

    /// <param name="gifts">The weapon first.</param>
    public GearSetCard(IReadOnlyList<Reward> gifts)
    {
        Width = Wide;
        Height = Tall;
        Padding = new(Rim, Rim, Rim, Rim + 6);
        if (Game.GetItemWithId(gifts[0].Id) is not { } gun)
            return;
        name.Text = gun.name;
        var picture = new Image(gun.sprItem, Wide * 0.98f)
        {
            Height = Wide * 0.6f,
            Anchor = new(0.5f, 0.5f),
            Rotation = -32,
            LeavesBorders = true,
            Solid = false,
        };
        Add(
            new Widget
            {
                Margin = new(0, 0, 0, Lower),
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
                Height = Lower,
                Anchor = new(0.5f, 1),
                Width = Wide - 2 * Rim,
                Padding = new(4, 10),
                Children =
                [
                    new Fill(Palette.Ink.Fade(0.55f), 12) { Margin = new(-4, -10) },
                    new Column
                    {
                        Gap = 8,
                        Children =
                        [
                            name,
                            new Label(
                                $"{Texts.Of("damage")} {MPHelper.Value(gun.GetItemDamage(1, null), "%")}",
                                Style.Value with
                                {
                                    Size = 32,
                                    Color = Palette.TitleGold,
                                }
                            )
                            {
                                Fits = true,
                            },
                            new Label(HeroItems.Carriers(gun), Style.Tiny)
                            {
                                Fits = true,
                                InTwo = true,
                                Height = 64,
                            },
                            new Row { Gap = 8, Children = [.. BonusItemUI.Cells(gifts.Skip(1), Small)] },
                        ],
                    },
                ],
            }
        );
    }

    public bool Chosen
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
        if (Chosen)
            painter.Ring(Area, 34);
        painter.Frame(Art.Get("ui/cell-epic"), Area, Color.White);
    }

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (Chosen)
            painter.Tick(new(Size.X - 24, 24), 36);
    }
}

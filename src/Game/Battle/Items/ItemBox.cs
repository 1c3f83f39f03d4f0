namespace Tolvane.QV.Battle;

/// <summary>
/// The drawer with all unlocked battle items. The player can use them, or get more of them for a video or their price.
/// </summary>
public sealed class ItemBox : Drawer
{
    /// <summary>The number of columns. The last cell of the first row stays empty for the close button.</summary>
    const int Columns = 5;

    readonly ItemBar bar;
    readonly Grid grid = new()
    {
        Columns = Columns,
        Gap = 10,
        RowGap = 20,
        StretchesCells = true,
    };

    public ItemBox(ItemBar bar)
    {
        this.bar = bar;
        Page.Add(grid);
        Page.Add(
            new CloseButton(Close)
            {
                Width = 98,
                Height = 100,
                Anchor = new(1, 0),
                Margin = new(0, -6, 0, 0),
            }
        );
    }

    protected override void Refresh()
    {
        grid.DestroyChildrenNow();
        foreach (var item in bar.Items.Where(static item => !item.IsLocked))
        {
            if (grid.ChildNodes.Count == Columns - 1)
                grid.Add(new Widget());
            grid.Add(new BoxCell(item) { Clicked = () => UseItem(item) });
        }
    }

    /// <summary>
    /// Uses an item from the player's stock and closes the box. If the stock is empty, the player can watch a rewarded
    /// video or pay the price instead, and the box stays open. Does nothing during the item's cooldown.
    /// </summary>
    void UseItem(BattleItemControl item)
    {
        if (item.CooldownFractionLeft > 0)
            return;
        if (item.Source == ItemSource.Owned)
        {
            Close();
            // Skills and items are now under the pointer, and a double-click must not use one of them.
            IgnoreTouches((Widget)bar.Parent!);
        }
        item.UsedSkill();
    }

    sealed class BoxCell : BattleItemCell
    {
        const float PictureSize = 92;

        readonly Label owned = new("battle_owned", Style.Body with { Size = 27, Color = Palette.Good })
        {
            Align = 0,
            ShrinksToFit = true,
        };
        readonly SourceButton video = new(Palette.Violet);
        readonly SourceButton price = new(Style.DarkIndigo);
        (ItemSource Source, int Stock, int Videos, Price Price) shown = ((ItemSource)(-1), 0, 0, default);

        public BoxCell(BattleItemControl item)
            : base(item, PictureSize)
        {
            Height = 128;
            video.Clicked = () => item.UsedSkill(ItemSource.Video);
            price.Clicked = () => item.UsedSkill(ItemSource.Price);
            Add(
                new Column
                {
                    Gap = 2,
                    CrossAlign = null,
                    Children =
                    [
                        new Row
                        {
                            Gap = 6,
                            Children =
                            [
                                Picture,
                                new Column
                                {
                                    Grow = 1,
                                    Gap = 4,
                                    CrossAlign = null,
                                    Children = [owned, video, price],
                                },
                            ],
                        },
                        new Label(item.AssetData?.name ?? "", Style.Body with { Size = 25 }) { ShrinksToFit = true },
                    ],
                }
            );
            ShowSources();
        }

        protected override void Paint(Painter painter)
        {
            base.Paint(painter);
            ShowSources();
        }

        void ShowSources()
        {
            var current = (Item.Source, Item.Stock, Item.VideosLeft, Item.Price);
            if (current == shown)
                return;
            shown = current;
            owned.Active = current.Source == ItemSource.Owned;
            owned.Values = [current.Stock];
            video.Active = current.Source == ItemSource.Video;
            price.Active = current.Source != ItemSource.Owned;
            if (Item.HasFewVideosLeft)
                video.Show(Icons.Video, Numbers.Format(current.VideosLeft));
            else
                video.Show(null, Texts.Localize("ads_title"));
            price.Show(current.Price.Icon, current.Price.Amount);
        }
    }

    /// <summary>A button for one way to get an item.</summary>
    sealed class SourceButton : Pressable
    {
        readonly Image icon = new(null, 30) { BlocksTouches = false };
        readonly Label word = new("", Style.Tiny) { ShrinksToFit = true, IsLiteral = true };

        public SourceButton(Color color)
        {
            Height = 44;
            Add(new ColorBox(color, 12));
            Add(
                new Row
                {
                    Gap = 4,
                    Padding = new(6, 0),
                    Children = [icon, word],
                }
            );
        }

        public void Show(Icon? newIcon, string text)
        {
            icon.Icon = newIcon;
            icon.Active = newIcon is not null;
            word.Text = text;
        }
    }
}

namespace Tolvane.QV.Shop;

/// <summary>A cell that sells one thing, with its picture, a name or an amount, and a button.</summary>
public sealed class ShopCell : Widget
{
    readonly Panel panel;
    readonly Label sold = new("market_sold", Style.Body with { Color = Palette.SoftBrown }) { Active = false };
    readonly Button button;

    /// <summary>Creates the cell.</summary>
    /// <param name="text">The name or the amount.</param>
    /// <param name="isNumber">Whether <paramref name="text"/> is an amount, which is larger.</param>
    /// <param name="pictureHeight">The height of the picture.</param>
    public ShopCell(Widget picture, string text, Button button, bool isNumber = false, float pictureHeight = 124)
    {
        this.button = button;
        button.Height = 98;
        var label = new Label(text, isNumber ? Style.Title : Style.Body with { Size = 30 })
        {
            ShrinksToFit = true,
            PrefersTwoLines = true,
            Margin = new(2, 0),
            Height = isNumber ? null : 60,
        };
        var end = new Widget { Height = button.Height, Children = [button, sold] };
        Add(
            panel = new()
            {
                Padding = new(12, 20, 12, 28),
                Children =
                [
                    new Column
                    {
                        Gap = 8,
                        CrossAlign = null,
                        Children = [new Widget { Height = pictureHeight, Children = [picture] }, label, end],
                    },
                ],
            }
        );
    }

    /// <summary>
    /// The text of the red badge in the corner, such as a discount. If it is empty, the cell has no badge.
    /// </summary>
    public string BadgeText
    {
        init
        {
            if (value.Length > 0)
                Add(
                    new Badge(value)
                    {
                        Anchor = new(1, 0),
                        Margin = new(0, -8, -4, 0),
                        Radius = 28,
                    }
                );
        }
    }

    /// <summary>Whether the offer is sold out. If so, the cell shows a label instead of the button.</summary>
    public bool IsSoldOut
    {
        set
        {
            sold.Active = value;
            button.Active = !value;
            panel.Alpha = value ? 0.75f : 1;
        }
    }
}

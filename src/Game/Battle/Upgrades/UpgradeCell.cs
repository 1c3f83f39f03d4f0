namespace Tolvane.QV.Battle;

/// <summary>
/// The layout of an upgrade in the drawer of a battle: the name at the top, then a picture with the effect next to it,
/// and a wide button with the price.
/// </summary>
sealed class UpgradeCell : Widget
{
    public const float PictureSize = 90;
    public const float CellWidth = 238;
    const float PriceHeight = 72;

    public UpgradeCell(Label name, Widget picture, Widget effect, PriceButton price)
    {
        name.TextStyle = Style.Soft with { Size = 28 };
        name.ShrinksToFit = true;
        name.Align = 0;
        name.Margin = new(0, 0, 10, 0);
        price.Height = PriceHeight;
        effect.Grow = 1;
        Add(
            new Column
            {
                Gap = 4,
                CrossAlign = null,
                Children = [name, new Row { Gap = 6, Children = [picture, effect] }, price],
            }
        );
    }
}

namespace Tolvane.QV.Battle;

/// <summary>What can be raised in the middle of a battle: its name, its picture beside what it does, and a price as wide as a finger needs it.</summary>
sealed class UpgradeCell : Widget
{
    public const float PictureSize = 90;
    public const float CellWidth = 238;
    const float Price = 72;

    public UpgradeCell(Label name, Widget picture, Widget does, PriceButton price)
    {
        name.TextStyle = Style.Soft with { Size = 28 };
        name.ShrinksToFit = true;
        name.Align = 0;
        name.Margin = new(0, 0, 10, 0);
        price.Height = Price;
        does.Grow = 1;
        Add(
            new Column
            {
                Gap = 4,
                CrossAlign = null,
                Children = [name, new Row { Gap = 6, Children = [picture, does] }, price],
            }
        );
    }
}

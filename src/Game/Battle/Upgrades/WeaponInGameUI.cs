namespace Tolvane.QV.Battle;

/// <summary>The cell of a hero's weapon in the upgrade drawer of a running battle.</summary>
public sealed class WeaponInGameUI : WeaponUpgradeWidget
{
    readonly Label lblName = new();
    readonly Label lblCP = new("", Style.Body)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
        Grow = 1,
    };

    public WeaponInGameUI()
    {
        Active = false;
        Width = UpgradeCell.CellWidth;
        Add(
            new UpgradeCell(
                lblName,
                imgItems,
                new Row { Gap = 6, Children = [new Image(Icons.Power, 40) { BlocksTouches = false }, lblCP] },
                btnUpgrade
            )
        );
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (curItem is { } item)
        {
            lblName.Text = item.name;
            lblCP.Text = MPHelper.FormatGameMoney(item.GetItemCP());
        }
    }
}

namespace Tolvane.QV.Battle;

/// <summary>A hero's weapon in the drawer of a running battle.</summary>
public sealed class WeaponInGameUI : FieldedWeapon
{
    readonly Label lblName = new("", Style.Soft with { Size = 28 }) { Fits = true, Align = 0 }, lblCP = new("item_power", Style.Body with { Size = 30 }) { Fits = true, Align = 0 };

    public WeaponInGameUI()
    {
        (Active, Width, btnUpgrade.Height) = (false, 238, 90);
        Add(new Column { Gap = 4, Across = null, Children = [new Row { Gap = 14, Children = [imgItems, new Column { Grow = 1, Across = 0, Children = [lblName, lblCP] }] }, btnUpgrade] });
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (curItem is { } item) (lblName.Text, lblCP.Values) = (item.name, [MPHelper.FormatGameMoney(item.GetItemCP())]);
    }
}

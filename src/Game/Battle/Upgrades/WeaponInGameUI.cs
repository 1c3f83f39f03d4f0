namespace Tolvane.QV.Battle;

/// <summary>The weapon of a fielded hero, which can be raised in the middle of a battle. The arena shows the weapons of others in it.</summary>
public sealed class WeaponInGameUI : Widget
{
    const double Quiet = 0.6;
    readonly WeaponUICell imgItems = new(84);
    readonly Label lblName = new("", Style.Soft with { Size = 28 }) { Fits = true, Align = 0 }, lblCP = new("item_power", Style.Body with { Size = 30 }) { Fits = true, Align = 0 };
    readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary, Height = 90 };
    MainHeroIngame? _mainHeroIngame;
    double refused = double.NegativeInfinity;

    public WeaponInGameUI()
    {
        (Active, Width) = (false, 238);
        btnUpgrade.Clicked = btnUpgrade.Holding = UpgradeAction;
        btnUpgrade.Cost = () => (ItemUpgrade.Cost(curItem!), Player.scrap);
        Add(new Column { Gap = 4, Across = null, Children = [new Row { Gap = 14, Children = [imgItems, new Column { Grow = 1, Across = 0, Children = [lblName, lblCP] }] }, btnUpgrade] });
    }

    public ItemModel? curItem { get; private set; }

    public void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        _mainHeroIngame = place;
        curItem = HeroItems.Worn(hero, ItemType.Weapon);
        Active = curItem != null;
        ReloadData();
    }

    public void ReloadData()
    {
        if (curItem is not { } item) return;
        imgItems.SetItemData(item);
        // Here everybody carries what is shown.
        imgItems.Corner = null;
        (lblName.Text, lblCP.Values) = (item.name, [MPHelper.FormatGameMoney(item.GetItemCP())]);
        btnUpgrade.Text = item.IsTopLevel ? "max_level" : "";
        btnUpgrade.Prices = item.IsTopLevel ? [] : [new(Signs.Scrap, MPHelper.FormatGameMoney(ItemUpgrade.Cost(item)))];
        btnUpgrade.Affordable = !item.IsTopLevel && ItemUpgrade.Cost(item) <= Player.scrap;
    }

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        if (ItemUpgrade.InBattle(item) is { } missing)
        {
            // Held down, the button asks many times a second; it is answered once.
            if (Time.Real - refused > Quiet) MainController.GetInstance().ShowAlertAutoHide("", missing);
            refused = Time.Real;
            return;
        }
        _mainHeroIngame?.ReloadData();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        ReloadData();
    }
}

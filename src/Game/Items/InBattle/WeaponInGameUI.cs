namespace Tolvane.QV.Items;

/// <summary>The weapon of a fielded hero, which can be raised in the middle of a battle. The arena shows the weapons of others in it.</summary>
public sealed class WeaponInGameUI : Widget
{
    readonly WeaponUICell imgItems = new(136);
    readonly Label lblName = new("", Style.Tiny) { Fits = true }, lblCP = new("item_power", Style.Tiny) { Fits = true };
    readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary, Width = 184, Height = 84 };
    MainHeroIngame? _mainHeroIngame;

    public WeaponInGameUI()
    {
        (Active, Width) = (false, 190);
        btnUpgrade.Clicked = btnUpgrade.Holding = UpgradeAction;
        Add(new Column { Gap = 4, Children = [imgItems, lblName, lblCP, btnUpgrade] });
    }

    public ItemModel? curItem { get; private set; }

    public void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        _mainHeroIngame = place;
        curItem = HeroItems.Worn(hero, ItemType.Weapon);
        Active = curItem != null;
        ReloadData();
    }
    /// <summary>Shows a weapon that is not the player's.</summary>
    public void SetItemData(ItemModel item)
    {
        (curItem, Active, btnUpgrade.Active) = (item, true, false);
        ReloadData();
    }

    public void ReloadData()
    {
        if (curItem is not { } item) return;
        imgItems.SetItemData(item);
        // Here everybody carries what is shown.
        imgItems.Corner = null;
        (lblName.Text, lblCP.Values) = (item.name, [MPHelper.FormatNumber(item.GetItemCP())]);
        btnUpgrade.Prices = [new(Signs.Scrap, item.IsTopLevel ? "Max" : MPHelper.FormatNumber(ItemUpgrade.Cost(item)))];
        btnUpgrade.Affordable = !item.IsTopLevel && ItemUpgrade.Cost(item) <= Player.scrap;
    }

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        if (ItemUpgrade.InBattle(item) is { } missing)
        {
            MainController.GetInstance().ShowAlertAutoHide("", missing);
            return;
        }
        _mainHeroIngame?.ReloadData();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        ReloadData();
    }
}

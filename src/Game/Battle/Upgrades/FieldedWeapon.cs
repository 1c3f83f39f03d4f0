namespace Tolvane.QV.Battle;

/// <summary>The weapon of a fielded hero, which can be raised in the middle of a battle. Each place shows it in its own way.</summary>
public abstract class FieldedWeapon : Widget
{
    private protected readonly WeaponUICell imgItems = new(84);
    private protected readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected FieldedWeapon()
    {
        btnUpgrade.Clicked = btnUpgrade.Holding = UpgradeAction;
        btnUpgrade.Cost = () => (curItem!.NextPrice, Player.scrap);
    }

    public ItemModel? curItem { get; private set; }

    public void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        _mainHeroIngame = place;
        curItem = HeroItems.Worn(hero, ItemType.Weapon);
        Active = curItem != null;
        ReloadData();
    }

    public virtual void ReloadData()
    {
        if (curItem is not { } item)
            return;
        imgItems.SetItemData(item);
        // Here everybody carries what is shown.
        imgItems.Corner = null;
        btnUpgrade.Text = item.IsTopLevel ? "max_level" : "";
        btnUpgrade.Prices = item.IsTopLevel ? [] : [new(Signs.Scrap, MPHelper.FormatGameMoney(item.NextPrice))];
        CheckUpgrade();
    }

    /// <summary>The weapons of all are paid from the same scrap.</summary>
    private protected void CheckUpgrade() =>
        btnUpgrade.Affordable = curItem is { IsTopLevel: false } item && item.NextPrice <= Player.scrap;

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item)
            return;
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

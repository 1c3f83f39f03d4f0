namespace Tolvane.QV.Battle;

/// <summary>The weapon of a fielded hero, which can be raised in the middle of a battle. Each place shows it in its own way.</summary>
public abstract class FieldedWeapon : Widget
{
    private protected readonly WeaponUICell imgItems = new(84);
    private protected readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected FieldedWeapon()
    {
        btnUpgrade.Clicked = btnUpgrade.HoldAction = UpgradeAction;
        btnUpgrade.PriceAndBalance = () => (curItem!.NextLevelPrice, Player.scrap);
    }

    public ItemModel? curItem { get; private set; }

    public void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        _mainHeroIngame = place;
        curItem = HeroEquipment.FindEquipped(hero, ItemType.Weapon);
        Active = curItem != null;
        ReloadData();
    }

    public virtual void ReloadData()
    {
        if (curItem is not { } item)
            return;
        imgItems.SetItemData(item);
        // Here everybody carries what is shown.
        imgItems.CornerIcon = null;
        btnUpgrade.Text = item.IsMaxLevel ? "max_level" : "";
        btnUpgrade.Prices = item.IsMaxLevel ? [] : [new(Icons.Scrap, MPHelper.FormatGameMoney(item.NextLevelPrice))];
        CheckUpgrade();
    }

    /// <summary>The weapons of all are paid from the same scrap.</summary>
    private protected void CheckUpgrade() =>
        btnUpgrade.Affordable = curItem is { IsMaxLevel: false } item && item.NextLevelPrice <= Player.scrap;

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item)
            return;
        if (ItemUpgrade.LevelUpInBattle(item) is { } missing)
        {
            MainController.GetInstance().ShowAlertAutoHide("", missing);
            return;
        }
        _mainHeroIngame?.ReloadData();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        ReloadData();
    }
}

namespace Tolvane.QV.Battle;

/// <summary>The base class of widgets in which the player upgrades a hero's weapon during a battle.</summary>
public abstract class WeaponUpgradeWidget : Widget
{
    private protected readonly WeaponUICell imgItems = new(84);
    private protected readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected WeaponUpgradeWidget()
    {
        btnUpgrade.Clicked = btnUpgrade.HoldAction = UpgradeAction;
        btnUpgrade.GetPriceAndBalance = () => (curItem!.NextLevelPrice, Player.scrap);
    }

    /// <summary>The weapon to upgrade, or null if the hero has none.</summary>
    public ItemModel? curItem { get; private set; }

    /// <summary>
    /// Shows the weapon of the hero in the given <paramref name="slot"/> on the castle wall. Hides the widget if the
    /// hero has no weapon.
    /// </summary>
    public void SetHero(CharacterModel hero, MainHeroIngame slot)
    {
        _mainHeroIngame = slot;
        curItem = HeroEquipment.FindEquipped(hero, ItemType.Weapon);
        Active = curItem != null;
        ReloadData();
    }

    /// <summary>Updates the widget after a change of the weapon.</summary>
    public virtual void ReloadData()
    {
        if (curItem is not { } item)
            return;
        imgItems.SetItemData(item);
        // All weapons shown here are equipped, so the icon that marks them isn't needed.
        imgItems.CornerIcon = null;
        btnUpgrade.Text = item.IsMaxLevel ? "max_level" : "";
        btnUpgrade.Prices = item.IsMaxLevel ? [] : [new(Icons.Scrap, MPHelper.FormatGameMoney(item.NextLevelPrice))];
        CheckUpgrade();
    }

    /// <summary>Updates whether the player can pay for the next level. All weapons use the same scrap.</summary>
    internal void CheckUpgrade() =>
        btnUpgrade.IsAffordable = curItem is { IsMaxLevel: false } item && item.NextLevelPrice <= Player.scrap;

    /// <summary>Buys the next level of the weapon. If that isn't possible, a short message shows the reason.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item)
            return;
        if (ItemUpgrade.LevelUpInBattle(item) is { } errorKey)
        {
            MainController.GetInstance().ShowAlertAutoHide("", errorKey);
            return;
        }
        _mainHeroIngame?.ReloadData();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        ReloadData();
    }
}

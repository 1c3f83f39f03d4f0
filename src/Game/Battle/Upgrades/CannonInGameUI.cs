namespace Tolvane.QV.Battle;

/// <summary>
/// The cell in which the player unlocks or upgrades a cannon during a battle. It is hidden until the cannon is
/// available.
/// </summary>
public sealed class CannonInGameUI : Widget
{
    /// <summary>
    /// The left margin of the effect's value, because the cannon's level extends beyond the lower corner of the
    /// picture.
    /// </summary>
    const float LevelMargin = 12;

    readonly CannonModel _cannonModel;
    readonly CannonCell picture = new(UpgradeCell.PictureSize);
    readonly Label effectName = new("", Style.Soft with { Size = 26 }) { Align = 0, ShrinksToFit = true };
    readonly Label effectValue = new("", Style.Body with { Size = 32 })
    {
        IsLiteral = true,
        Align = 0,
        ShrinksToFit = true,
        Margin = new(LevelMargin, 0, 0, 0),
    };
    readonly PriceButton btnUpgrade = new("");

    public CannonInGameUI(CannonModel cannon)
    {
        _cannonModel = cannon;
        btnUpgrade.Clicked = OnCannonSelect;
        btnUpgrade.GetPriceAndBalance = () => (CannonUpgrade.GetLevelPrice(cannon), Player.money);
        Add(
            new UpgradeCell(
                new(cannon.name),
                picture,
                new Column { CrossAlign = null, Children = [effectName, effectValue] },
                btnUpgrade
            )
        );
        Components = [new Tooltip(() => (cannon.name, Texts.Localize(cannon.des, cannon.FormattedDamage)))];
    }

    /// <summary>Updates the cell after a change of the cannon or the player's coins.</summary>
    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        Active =
            BattleMode.Current.HasCannons
            && (cannon.isUnlock || CannonUpgrade.GetUnlockRefusal(cannon) != UpgradeRefusal.Locked);
        if (!Active)
            return;
        picture.Show(cannon);
        picture.Level = cannon.isUnlock ? cannon.level : 0;
        effectName.Text = cannon.MainStat.Name;
        effectValue.Text = "+" + cannon.MainStat.Value;
        btnUpgrade.Kind = cannon.isUnlock ? ButtonKind.Secondary : ButtonKind.Primary;
        // An action for holding replaces the click after a long press, so a cannon to unlock must not have one.
        btnUpgrade.HoldAction = cannon.isUnlock ? LevelUpWhileHeld : null;
        btnUpgrade.Prices = cannon.isUnlock
            ? [new(Icons.Coins, MPHelper.FormatGameMoney(CannonUpgrade.GetLevelPrice(cannon)))]
            : [.. CannonPurchase.GetUnlockPrices(cannon)];
        btnUpgrade.IsAffordable = cannon.isUnlock
            ? Player.money >= CannonUpgrade.GetLevelPrice(cannon)
            : CannonUpgrade.GetUnlockRefusal(cannon) == UpgradeRefusal.None;
    }

    /// <summary>
    /// Unlocks the cannon or buys its next level. If that isn't possible, a short message shows the reason.
    /// </summary>
    public void OnCannonSelect() =>
        PurchaseConfirmation.AskToBuy(_cannonModel.name, CannonPurchase.GetUnlockGems(_cannonModel), Buy);

    /// <summary>
    /// Called repeatedly while the button of an unlocked cannon is held down. Buys one level, or does nothing if the
    /// player can't pay for it.
    /// </summary>
    void LevelUpWhileHeld()
    {
        if (CannonUpgrade.LevelUpWithCoins(_cannonModel) != UpgradeRefusal.None)
            return;
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        ReloadCannon();
    }

    void Buy()
    {
        var refusal = _cannonModel.isUnlock
            ? CannonUpgrade.LevelUpWithCoins(_cannonModel)
            : CannonUpgrade.Unlock(_cannonModel);
        if (refusal == UpgradeRefusal.None)
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        else
            HeroUpgradeWidget.ShowRefusalReason(refusal);
        ReloadCannon();
    }
}

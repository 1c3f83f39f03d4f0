namespace Tolvane.QV.Progression;

/// <summary>The row of a cannon on the cannon page. A click on its picture opens the details.</summary>
public sealed class CannonCellUI : UpgradeRow
{
    readonly CannonModel _cannonModel;
    readonly CannonCell picture;

    public CannonCellUI(CannonModel cannon)
        : this(cannon, new CannonCell(PictureSize)) { }

    CannonCellUI(CannonModel cannon, CannonCell picture)
        : base(picture)
    {
        _cannonModel = cannon;
        this.picture = picture;
        picture.Clicked = () => PopupManager.Open<CannonDetailUI>().SetCannonData(cannon);
        Button.Clicked = UnlockOrUpgrade;
        Button.GetPriceAndBalance = () => (CannonUpgrade.GetLevelPrice(cannon), Player.reSearchPoint);
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        picture.Show(cannon);
        var (_, term, value, gain) = cannon.MainStat;
        Show(
            cannon.name,
            cannon.isUnlock ? cannon.level : 0,
            CannonPurchase.GetLockText(cannon) ?? Texts.Localize(term, Emphasize(value)),
            cannon.isUnlock ? gain : ""
        );
        Button.Active = !picture.IsLocked;
        Button.Name = cannon.isUnlock ? "" : TutorialTargets.Cannon;
        // Holding the button must not unlock a cannon by accident.
        Button.HoldAction = cannon.isUnlock ? LevelUpWhileHeld : null;
        Button.BadgeText = CannonUpgrade.CanUnlock(cannon) ? "!" : "";
        CannonPurchase.ShowPrice(Button, cannon);
    }

    /// <summary>
    /// Called repeatedly while the upgrade button is held. Buys one level of the cannon, or does nothing if the player
    /// can't pay for it.
    /// </summary>
    void LevelUpWhileHeld()
    {
        if (CannonUpgrade.LevelUp(_cannonModel) == UpgradeRefusal.None)
            Celebrate();
    }

    void UnlockOrUpgrade() =>
        CannonPurchase.UnlockOrUpgrade(
            _cannonModel,
            refusal =>
            {
                if (refusal == UpgradeRefusal.None)
                    Celebrate();
                else
                    CannonPurchase.ShowRefusal(refusal);
            }
        );
}

namespace Tolvane.QV.Progression;

/// <summary>One cannon on the cannons' page. Its picture tells all about it.</summary>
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
        Button.Clicked = Act;
        Button.PriceAndBalance = () => (CannonUpgrade.GetLevelPrice(cannon), Player.reSearchPoint);
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        picture.Show(cannon);
        var (_, term, value, gain) = cannon.MainStat;
        Show(
            cannon.name,
            cannon.isUnlock ? cannon.level : 0,
            picture.Locked ? CannonPurchase.GetLockText(cannon) : Texts.Localize(term, Emphasize(value)),
            cannon.isUnlock ? gain : ""
        );
        Button.Active = cannon.isUnlock || !picture.Locked && cannon == CannonUpgrade.NextToUnlock;
        Button.Name = cannon.isUnlock ? "" : LessonTargets.Cannon;
        // Nobody unlocks one by a slow tap.
        Button.HoldAction = cannon.isUnlock ? Hold : null;
        CannonPurchase.Show(Button, cannon);
    }

    /// <summary>A step of a held button, which goes on in silence when nothing more can be had.</summary>
    void Hold()
    {
        if (CannonUpgrade.LevelUp(_cannonModel) == UpgradeRefusal.None)
            Celebrate();
    }

    void Act() =>
        CannonPurchase.BuyNextStep(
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

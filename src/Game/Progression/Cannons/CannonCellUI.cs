namespace Tolvane.QV.Progression;

/// <summary>One cannon on the cannons' page. Its picture tells all about it.</summary>
public sealed class CannonCellUI : UpgradeRow
{
    readonly CannonModel _cannonModel;
    readonly CannonCell picture;

    public CannonCellUI(CannonModel cannon)
        : this(cannon, new CannonCell(Side)) { }

    CannonCellUI(CannonModel cannon, CannonCell picture)
        : base(picture)
    {
        _cannonModel = cannon;
        this.picture = picture;
        picture.Clicked = () => PopupManager.Open<CannonDetailUI>().SetCannonData(cannon);
        Button.Clicked = Act;
        Button.Cost = () => (CannonUpgrade.Price(cannon), Player.reSearchPoint);
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        picture.Show(cannon);
        var (_, term, value, gain) = cannon.MainStat;
        Show(
            cannon.name,
            cannon.isUnlock ? cannon.level : 0,
            picture.Locked ? CannonPrices.LockOf(cannon) : Texts.Of(term, Strong(value)),
            cannon.isUnlock ? gain : ""
        );
        Button.Active = cannon.isUnlock || !picture.Locked && cannon == CannonUpgrade.Next;
        Button.Name = cannon.isUnlock ? "" : LessonMarks.Cannon;
        // Nobody unlocks one by a slow tap.
        Button.Holding = cannon.isUnlock ? Hold : null;
        CannonPrices.Show(Button, cannon);
    }

    /// <summary>A step of a held button, which goes on in silence when nothing more can be had.</summary>
    void Hold()
    {
        if (CannonUpgrade.Raise(_cannonModel) == Refusal.None)
            Celebrate();
    }

    void Act() =>
        CannonPrices.Pay(
            _cannonModel,
            refusal =>
            {
                if (refusal == Refusal.None)
                    Celebrate();
                else
                    CannonPrices.Explain(refusal);
            }
        );
}

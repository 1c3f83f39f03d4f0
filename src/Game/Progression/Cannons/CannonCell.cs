namespace Tolvane.QV.Progression;

/// <summary>A cell that shows a cannon. A cannon that can't be unlocked yet is grey and has a lock.</summary>
public sealed class CannonCell : ItemCell
{
    readonly Image image;

    public CannonCell(float side)
        : base(side: side)
    {
        image = new(null, side * 0.78f) { BlocksTouches = false, Anchor = new(0.5f, 0.5f) };
        Content = image;
    }

    public void Show(CannonModel cannon)
    {
        IsLocked = CannonUpgrade.GetUnlockRefusal(cannon) == UpgradeRefusal.Locked;
        image.Icon = cannon.sprItem;
        image.Tint = IsLocked ? "#8A84A0" : Color.White;
        Rarity = Rarity.Rare;
    }
}

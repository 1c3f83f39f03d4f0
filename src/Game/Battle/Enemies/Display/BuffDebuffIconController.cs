namespace Tolvane.QV.Battle;

/// <summary>The icon above an enemy whose armour is increased by a buff.</summary>
public sealed class BuffDebuffIconController() : Sprite(Art.Get("noto:shield"), 0.3f)
{
    /// <summary>Shows the icon if one of the buffs increases the armour.</summary>
    public void ShowBuff(List<BuffInfo> listBuff)
    {
        foreach (var buff in listBuff)
            if (buff.Buff == BuffType.Armor)
                ShowArmorBuff();
    }

    /// <summary>Shows the icon.</summary>
    public void ShowArmorBuff() => Active = true;

    /// <summary>Hides the icon.</summary>
    public void HideAll() => Active = false;
}

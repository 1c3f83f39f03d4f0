namespace Tolvane.QV.Battle;

/// <summary>The shield over an enemy that others have made tougher.</summary>
public sealed class BuffDebuffIconController() : Sprite(Art.Get("noto:shield"), 0.3f)
{
    public void ShowBuff(List<BuffInfo> listBuff)
    {
        foreach (var buff in listBuff)
            if (buff.Buff == BuffType.Armor)
                ShowArmorBuff();
    }

    public void ShowArmorBuff() => Active = true;

    public void HideAll() => Active = false;
}

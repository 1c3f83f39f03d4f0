namespace Tolvane.QV.Rewards;

/// <summary>Every prize of the wheel and how likely it is.</summary>
public sealed class WheelChances : BasePopup
{
    const int Columns = 4;
    const float Cell = 148;

    readonly Grid prizes = new() { Columns = Columns, Gap = 20, GapDown = 16 };

    protected override Widget Build() => new PopupFrame("shop_chances", Close) { Body = prizes };

    public void Show(LuckyWheel wheel)
    {
        for (var i = 0; i < wheel.Prizes.Count; i++)
            prizes.Add(new BonusItemUI(wheel.Prizes[i].View, Cell) { Named = true, Note = MPHelper.Percent(LuckyWheel.ChanceOf(i)) });
    }
}

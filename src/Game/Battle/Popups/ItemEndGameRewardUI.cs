namespace Tolvane.QV.Battle;

/// <summary>One reward: what it is and how much of it.</summary>
public sealed class ItemEndGameRewardUI : ItemCell
{
    public ItemEndGameRewardUI(Sign? sign = null, string caption = "", Rarity rarity = Rarity.Common, float side = 168) : base(sign, side) =>
        (Caption, Rarity) = (caption, rarity);

    public void ShowMoney(double amount)
    {
        Amount = MPHelper.FormatNumber(amount);
        Active = amount > 0;
    }

    public void ShowItemBonus(BonusItems reward)
    {
        Active = true;
        if (RewardView.Of(reward) is not { } view) return;
        (Sign, Amount, Caption, Rarity, Slanted) = (view.Picture, "X" + reward.numbItems, view.Name, view.Rarity, view.IsGun);
        Relayout();
    }
}

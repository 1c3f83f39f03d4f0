namespace Tolvane.QV.Battle;

/// <summary>One reward: what it is and how much of it.</summary>
public sealed class ItemEndGameRewardUI : ItemCell
{
    public ItemEndGameRewardUI(Sign? sign = null, string caption = "", Rarity rarity = Rarity.Common, float side = 168) : base(sign, side) =>
        (Caption, Rarity) = (caption, rarity);

    public void ShowMoney(double amount)
    {
        Amount = MPHelper.FormatGameMoney(amount);
        Active = amount > 0;
    }

    public void ShowItemBonus(BonusItems reward)
    {
        Active = true;
        if (Reward.Of(reward).View is not { } view) return;
        (Sign, Amount, Caption, Rarity, Slanted) = (view.Picture, view.Amount, view.Name, view.Rarity, view.IsGun);
        Relayout();
    }
}

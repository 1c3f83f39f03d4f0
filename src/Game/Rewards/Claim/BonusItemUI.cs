namespace Tolvane.QV.Rewards;

/// <summary>One reward in a cell of any size.</summary>
public sealed class BonusItemUI : ItemCell
{
    public BonusItemUI(RewardView? reward = null, float side = 156) : base(null, side)
    {
        if (reward != null) Show(reward);
    }
    public void Show(RewardView reward)
    {
        (Sign, Amount, Rarity, Slanted) = (reward.Picture, reward.Amount, reward.Rarity, reward.IsGun);
        Relayout();
    }
}

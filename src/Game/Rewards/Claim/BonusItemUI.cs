namespace Tolvane.QV.Rewards;

/// <summary>One reward in a cell of any size, wherever rewards are shown.</summary>
public sealed class BonusItemUI : ItemCell
{
    RewardView? shown;

    public BonusItemUI(RewardView? reward = null, float side = 156) : base(null, side)
    {
        Components = [new Tip(() => (shown?.Name ?? "", shown?.About() ?? ""))];
        if (reward != null) Show(reward);
    }

    /// <summary>With its name below.</summary>
    public bool Named { get; init; }

    /// <summary>A cell for each reward that exists.</summary>
    public static IEnumerable<BonusItemUI> Cells(IEnumerable<Reward> rewards, float side = 156, bool named = false) =>
        from reward in rewards
        let view = reward.View
        where view != null
        select new BonusItemUI(view, side) { Caption = named ? view.Name : "" };

    public void Show(RewardView reward)
    {
        (Sign, Amount, Rarity, Slanted, Stars) = (reward.Picture, reward.Amount, reward.Rarity, reward.IsGun, reward.Stars);
        shown = reward;
        if (Named) Caption = reward.Name;
        Relayout();
    }
}

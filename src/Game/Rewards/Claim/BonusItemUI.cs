namespace Tolvane.QV.Rewards;

/// <summary>
/// One reward in a cell of any size, wherever rewards are shown. A tap says everything about it, unless the cell has a task
/// of its own or lies on something that is tapped as a whole.
/// </summary>
public sealed class BonusItemUI : ItemCell
{
    readonly Tip tip;

    public BonusItemUI(RewardView? reward = null, float side = 156)
        : base(null, side)
    {
        Components = [tip = new(() => (Shown?.Name ?? "", Shown?.About() ?? ""))];
        if (reward != null)
            Show(reward);
    }

    /// <summary>The way to everything about a reward; null for what a few words explain.</summary>
    public static Func<Reward, Action?> Detail { get; set; } = static _ => null;

    public RewardView? Shown { get; private set; }

    /// <summary>With its name below.</summary>
    public bool Named { get; init; }

    protected override bool CanPress => base.CanPress || Shown != null && !LiesOnButton;
    bool LiesOnButton
    {
        get
        {
            for (var around = Parent; around is not null; around = around.Parent)
                if (
                    around is IPress { CanPress: true }
                    || around.Behaviours.Any(static part => part is IPress && part.Enabled)
                )
                    return true;
            return false;
        }
    }

    /// <summary>A cell for each reward that exists.</summary>
    public static IEnumerable<BonusItemUI> Cells(IEnumerable<Reward> rewards, float side = 156, bool named = false) =>
        from reward in rewards
        let view = reward.View
        where view != null
        select new BonusItemUI(view, side) { Caption = named ? view.Name : "" };

    public void Show(RewardView reward)
    {
        Sign = reward.Picture;
        Amount = reward.Amount;
        Rarity = reward.Rarity;
        Slanted = reward.IsGun;
        Stars = reward.Stars;
        Shown = reward;
        if (Named)
            Caption = reward.Name;
        Relayout();
    }

    protected override void OnClicked()
    {
        if (Clicked is not null)
            return;
        if (Shown?.Reward is { } reward && Detail(reward) is { } open)
            open();
        else
            tip.Open();
    }
}

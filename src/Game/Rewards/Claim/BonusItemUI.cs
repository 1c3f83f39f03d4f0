namespace Tolvane.QV.Rewards;

/// <summary>
/// One reward in a cell of any size, wherever rewards are shown. A tap says everything about it, unless the cell has a task
/// of its own or lies on something that is tapped as a whole.
/// </summary>
public sealed class BonusItemUI : ItemCell
{
    readonly Tooltip tip;

    public BonusItemUI(RewardView? reward = null, float side = 156)
        : base(null, side)
    {
        Components = [tip = new(() => (ShownReward?.Name ?? "", ShownReward?.GetDescription() ?? ""))];
        if (reward != null)
            Show(reward);
    }

    /// <summary>The way to everything about a reward; null for what a few words explain.</summary>
    public static Func<Reward, Action?> FindDetailAction { get; set; } = static _ => null;

    public RewardView? ShownReward { get; private set; }

    /// <summary>With its name below.</summary>
    public bool ShowsName { get; init; }

    protected override bool CanPress => base.CanPress || ShownReward != null && !IsInsideButton;
    bool IsInsideButton
    {
        get
        {
            for (var around = Parent; around is not null; around = around.Parent)
                if (
                    around is IPress { CanPress: true }
                    || around.AttachedComponents.Any(static part => part is IPress && part.Enabled)
                )
                    return true;
            return false;
        }
    }

    /// <summary>A cell for each reward that exists.</summary>
    public static IEnumerable<BonusItemUI> CreateCells(
        IEnumerable<Reward> rewards,
        float side = 156,
        bool named = false
    ) =>
        from reward in rewards
        let view = reward.View
        where view != null
        select new BonusItemUI(view, side) { Caption = named ? view.Name : "" };

    public void Show(RewardView reward)
    {
        Icon = reward.Icon;
        Amount = reward.Amount;
        Rarity = reward.Rarity;
        Slanted = reward.IsGun;
        Stars = reward.Stars;
        ShownReward = reward;
        if (ShowsName)
            Caption = reward.Name;
        InvalidateLayout();
    }

    protected override void OnClicked()
    {
        if (Clicked is not null)
            return;
        if (ShownReward?.Reward is { } reward && FindDetailAction(reward) is { } open)
            open();
        else
            tip.Open();
    }
}

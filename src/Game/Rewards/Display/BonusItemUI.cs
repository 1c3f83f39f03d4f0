namespace Tolvane.QV.Rewards;

/// <summary>
/// A cell that shows a reward. Tapping it shows details, unless the cell has its own click handler or is inside another
/// button.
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

    /// <summary>
    /// A function that returns the action for opening the detail page of a reward. If it returns null, tapping the
    /// reward shows a short description instead.
    /// </summary>
    public static Func<Reward, Action?> FindDetailAction { get; set; } = static _ => null;

    /// <summary>The reward that the cell shows, or null if the cell is empty.</summary>
    public RewardView? ShownReward { get; private set; }

    /// <summary>Whether the cell shows the name of the reward below it.</summary>
    public bool ShowsName { get; init; }

    protected override bool HandlesTouches => base.HandlesTouches || (ShownReward != null && !IsInsideButton);
    bool IsInsideButton
    {
        get
        {
            for (var ancestor = Parent; ancestor is not null; ancestor = ancestor.Parent)
                if (
                    ancestor is IPress { CanPress: true }
                    || ancestor.AttachedComponents.Any(static component => component is IPress && component.Enabled)
                )
                    return true;
            return false;
        }
    }

    /// <summary>
    /// Creates a cell for each reward, optionally with its name below. Leaves out rewards that don't exist.
    /// </summary>
    public static IEnumerable<BonusItemUI> CreateCells(
        IEnumerable<Reward> rewards,
        float cellSize = 156,
        bool showsNames = false
    ) =>
        from reward in rewards
        let view = reward.View
        where view != null
        select new BonusItemUI(view, cellSize) { Caption = showsNames ? view.Name : "" };

    public void Show(RewardView reward)
    {
        Icon = reward.Icon;
        Amount = reward.Amount;
        Rarity = reward.Rarity;
        HasDiagonalIcon = reward.IsGun;
        StarCount = reward.Stars;
        ShownReward = reward;
        if (ShowsName)
            Caption = reward.Name;
    }

    protected override void OnClicked()
    {
        if (Clicked is not null)
            return;
        if (ShownReward?.Reward is { } reward && FindDetailAction(reward) is { } openDetails)
            openDetails();
        else
            tip.Open();
    }
}

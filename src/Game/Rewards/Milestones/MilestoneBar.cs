namespace Tolvane.QV.Rewards;

/// <summary>
/// A bar with all milestones of a short sequence. Each has an icon, which can be tapped when the milestone is reached.
/// </summary>
public sealed class MilestoneBar : Widget
{
    readonly ProgressBar bar = new() { Anchor = new(0.5f, 0.42f) };
    readonly int maxGoal;
    readonly MilestoneIcon[] marks;

    /// <summary>Creates the bar.</summary>
    /// <param name="claim">Called with the index of the milestone that the player taps.</param>
    public MilestoneBar(IEnumerable<(int Goal, Icon Picture)> milestones, Action<int> claim)
    {
        Height = 116;
        var all = milestones.ToArray();
        maxGoal = all[^1].Goal;
        marks =
        [
            .. all.Select(
                (milestone, i) =>
                    new MilestoneIcon(milestone.Goal, milestone.Picture)
                    {
                        Anchor = new((float)milestone.Goal / maxGoal, 0.5f),
                        Pivot = new(0.5f),
                        Clicked = () => claim(i),
                    }
            ),
        ];
        Add(bar);
        foreach (var mark in marks)
            Add(mark);
    }

    /// <summary>
    /// Updates the progress. <paramref name="canClaim"/> and <paramref name="isClaimed"/> return whether the milestone
    /// with the given index can be claimed, and whether it is already claimed.
    /// </summary>
    public void Show(int count, Func<int, bool> canClaim, Func<int, bool> isClaimed)
    {
        bar.Value = (float)count / maxGoal;
        for (var i = 0; i < marks.Length; i++)
            marks[i].Show(canClaim(i), isClaimed(i));
    }

    sealed class MilestoneIcon : Pressable
    {
        readonly CheckMark iconClaim = new(20) { Anchor = new(1, 0.6f) };

        public MilestoneIcon(int goal, Icon picture)
        {
            Width = 96;
            Height = 116;
            Add(new Image(picture, 92) { Anchor = new(0.5f, 0), BlocksTouches = false });
            Add(
                new Label(Numbers.Format(goal), Style.Value with { Size = 28 })
                {
                    IsLiteral = true,
                    Anchor = new(0.5f, 1),
                }
            );
            Add(iconClaim);
        }

        // Until the milestone is reached, the mouse opens the tooltip of the whole bar.
        protected override bool HandlesTouches => IsInteractable;

        public void Show(bool ready, bool claimed)
        {
            IsInteractable = ready;
            BadgeText = ready ? "!" : "";
            iconClaim.Active = claimed;
        }
    }
}

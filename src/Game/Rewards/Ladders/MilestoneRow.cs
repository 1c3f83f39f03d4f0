namespace Tolvane.QV.Rewards;

/// <summary>A step in a list: its mark, what it gives, and a button, or how much is missing.</summary>
public class MilestoneRow : Widget
{
    const float Cell = 100;
    const float ButtonWidth = 176;

    readonly GroupBox well = new() { Padding = new(16, 12) };
    readonly Row gifts = new() { Gap = 10 };
    readonly ProgressBar imgProgress = new() { IsAnimated = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = ButtonWidth, Height = 92 };

    /// <param name="mark">Says which step it is, mostly a picture with a number.</param>
    public MilestoneRow(Widget mark, IEnumerable<Reward> rewards)
    {
        foreach (var gift in BonusItemUI.CreateCells(rewards, Cell))
            gifts.Add(gift);
        // One gift leaves room for its name.
        var name = new Label(gifts.All is [BonusItemUI only] ? only.ShownReward!.Name : "", Style.Body)
        {
            Grow = 1,
            Align = 0,
            ShrinksToFit = true,
            PrefersTwoLines = true,
        };
        var end = new Widget { Width = ButtonWidth, Children = [imgProgress, btnClaim] };
        well.Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Widget
                    {
                        Width = Cell,
                        Height = Cell,
                        Children = [mark],
                    },
                    gifts,
                    name,
                    end,
                ],
            }
        );
        Add(well);
    }

    public Action? ClaimClicked
    {
        get => btnClaim.Clicked;
        set => btnClaim.Clicked = value;
    }

    /// <summary>Says how much is missing: a term.</summary>
    public string MissingText { get; init; } = "ladder_missing";

    public void Show(MilestoneProgress step)
    {
        well.Tone =
            step.IsClaimed ? Tone.Done
            : step.Ready ? Tone.Ready
            : Tone.Plain;
        foreach (var gift in gifts.All.OfType<BonusItemUI>())
            gift.IsClaimed = step.IsClaimed;
        btnClaim.Active = step.Ready;
        imgProgress.Active = step.IsCurrent;
        imgProgress.Value = step.Share;
        imgProgress.Text.Text = MissingText;
        imgProgress.Text.Values = [step.Remaining];
    }
}

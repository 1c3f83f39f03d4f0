namespace Tolvane.QV.Rewards;

/// <summary>
/// A list row for a milestone, with its rewards. Its end shows a claim button, or the progress while the milestone is
/// the next one.
/// </summary>
public class MilestoneRow : Widget
{
    const float CellSize = 100;
    const float ButtonWidth = 176;

    readonly GroupBox well = new() { Padding = new(16, 12) };
    readonly Row gifts = new() { Gap = 10 };
    readonly ProgressBar imgProgress = new() { IsAnimated = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = ButtonWidth, Height = 92 };

    /// <summary>Creates the row.</summary>
    /// <param name="marker">A widget that shows which milestone it is, usually an icon with a number.</param>
    public MilestoneRow(Widget marker, IEnumerable<Reward> rewards)
    {
        foreach (var gift in BonusItemUI.CreateCells(rewards, CellSize))
            gifts.Add(gift);
        // There is only room for a name if there is a single gift.
        var name = new Label(gifts.ChildNodes is [BonusItemUI single] ? single.ShownReward!.Name : "", Style.Body)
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
                        Width = CellSize,
                        Height = CellSize,
                        Children = [marker],
                    },
                    gifts,
                    name,
                    end,
                ],
            }
        );
        Add(well);
    }

    /// <summary>Called when the player taps the button that claims the reward.</summary>
    public Action? ClaimClicked
    {
        get => btnClaim.Clicked;
        set => btnClaim.Clicked = value;
    }

    /// <summary>
    /// The localisation key of the text on the progress bar. The text needs the placeholder {0} for the number of
    /// stars, videos or other units that the player still needs.
    /// </summary>
    public string RemainingTextKey { get; init; } = "ladder_missing";

    public void Show(MilestoneProgress progress)
    {
        well.Tone =
            progress.IsClaimed ? Tone.Done
            : progress.CanClaim ? Tone.Ready
            : Tone.Plain;
        foreach (var gift in gifts.ChildNodes.OfType<BonusItemUI>())
            gift.IsClaimed = progress.IsClaimed;
        btnClaim.Active = progress.CanClaim;
        imgProgress.Active = progress.IsNext;
        imgProgress.Value = progress.ProgressFraction;
        imgProgress.Label.Text = RemainingTextKey;
        imgProgress.Label.Values = [progress.RemainingCount];
    }
}

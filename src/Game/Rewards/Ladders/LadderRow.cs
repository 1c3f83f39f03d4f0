namespace Tolvane.QV.Rewards;

/// <summary>A step in a list: its mark, what it gives, and a button, or how much is missing.</summary>
public class LadderRow : Widget
{
    const float Cell = 100;
    const float EndWidth = 176;

    readonly Well well = new() { Padding = new(16, 12) };
    readonly Row gifts = new() { Gap = 10 };
    readonly ProgressBar imgProgress = new() { Glides = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = EndWidth, Height = 92 };

    /// <param name="mark">Says which step it is, mostly a picture with a number.</param>
    public LadderRow(Widget mark, IEnumerable<Reward> rewards)
    {
        foreach (var gift in BonusItemUI.Cells(rewards, Cell))
            gifts.Add(gift);
        // One gift leaves room for its name.
        var name = new Label(gifts.All is [BonusItemUI only] ? only.Shown!.Name : "", Style.Body)
        {
            Grow = 1,
            Align = 0,
            Fits = true,
            InTwo = true,
        };
        var end = new Widget { Width = EndWidth, Children = [imgProgress, btnClaim] };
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

    public Action? Claim
    {
        get => btnClaim.Clicked;
        set => btnClaim.Clicked = value;
    }

    /// <summary>Says how much is missing: a term.</summary>
    public string Missing { get; init; } = "ladder_missing";

    public void Show(LadderStep step)
    {
        well.Tone =
            step.Claimed ? Tone.Done
            : step.Ready ? Tone.Ready
            : Tone.Plain;
        foreach (var gift in gifts.All.OfType<BonusItemUI>())
            gift.Done = step.Claimed;
        btnClaim.Active = step.Ready;
        imgProgress.Active = step.Next;
        imgProgress.Value = step.Share;
        imgProgress.Text.Text = Missing;
        imgProgress.Text.Values = [step.Missing];
    }
}

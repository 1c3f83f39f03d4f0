/*
 * Lays out one task as a row: picture, name with its gift above a progress bar, and a place at the
 * end for a button or a tick. The constructor builds the parts once, and Show then sets their
 * state from the count, the goal and whether the gift was taken. Set GoClicked before Show, which
 * reads it to decide whether the end of the row is visible.
 */
namespace Tolvane.QV.Rewards;

/// <summary>A task in a list: how far it is, what it brings, and the button that takes that or leads to where it is done.</summary>
public sealed class GoalRow : Widget
{
    const float RowHeight = 150;
    const float PictureSide = 104;
    const float ButtonWidth = 176;
    const float ButtonHeight = 98;

    readonly GroupBox well = new() { Padding = new(16, 10, 20, 10) };
    readonly Label name;
    readonly ProgressBar imgProgress = new() { IsAnimated = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = ButtonWidth, Height = ButtonHeight };
    readonly Button btnGo = new("go_to") { Width = ButtonWidth, Height = ButtonHeight };
    readonly CheckMark tick = new(30) { Anchor = new(0.5f, 0.5f) };
    /// <summary>
    /// Holds both buttons and the tick in the same place; Show switches them, and hides the whole
    /// when there is nothing to press or tick.
    /// </summary>
    readonly Widget end;

    /// <param name="picture">Says at a glance what is to be done.</param>
    /// <param name="gift">What it brings.</param>
    /// <param name="values">For the places in its name.</param>
    public GoalRow(Widget picture, string name, (Icon Sign, string Amount) gift, params object[] values)
    {
        Height = RowHeight;
        // Whole numbers among the values are formatted as text first; other values go in as they
        // are.
        this.name = new(name, Style.Body)
        {
            Values = [.. values.Select(static value => value is int count ? MPHelper.FormatWhole(count) : value)],
            Align = 0,
            ShrinksToFit = true,
            PrefersTwoLines = true,
            Grow = 1,
        };
        var brings = new Row
        {
            Gap = 6,
            Children =
            [
                new Image(gift.Sign, 38) { BlocksTouches = false },
                new Label(gift.Amount, Style.Soft) { Literal = true },
            ],
        };
        var facts = new Column
        {
            Gap = 10,
            CrossAlign = null,
            Grow = 1,
            Children = [new Row { Gap = 12, Children = [this.name, brings] }, imgProgress],
        };
        end = new()
        {
            Width = ButtonWidth,
            Height = ButtonHeight,
            Children = [btnClaim, btnGo, tick],
        };
        // Overwrites the anchor of the caller's widget, to centre it in its square.
        picture.Anchor = new(0.5f, 0.5f);
        well.Add(
            new Row
            {
                Gap = 18,
                Children =
                [
                    new Widget
                    {
                        Width = PictureSide,
                        Height = PictureSide,
                        Children = [picture],
                    },
                    facts,
                    end,
                ],
            }
        );
        Add(well);
    }

    public static Widget CreateIcon(Icon sign) => new Image(sign, 88) { BlocksTouches = false };

    public static Widget CreateFigure(string figure) => new FigureView(figure) { FitHeight = PictureSide };

    public Action? ClaimClicked
    {
        set => btnClaim.Clicked = value;
    }

    /// <summary>Leads to where it is done. Where there is no such place, there is no button either.</summary>
    public Action? GoClicked
    {
        set => btnGo.Clicked = value;
    }

    public void Show(int count, int goal, bool claimed)
    {
        // Reaching the goal is enough: 5 of 5 is done, and so is 0 of 0.
        var done = count >= goal;
        // Claimed is asked first, since a claimed task is normally done as well and would
        // otherwise look ready.
        well.Tone =
            claimed ? Tone.Done
            : done ? Tone.Ready
            : Tone.Plain;
        name.Color = claimed ? Palette.SoftBrown : Palette.Brown;
        btnGo.Active = !done;
        tick.Active = claimed;
        end.Active = done || btnGo.Clicked is not null;
        // At least 1 below the line avoids dividing by zero; 3 of 4 gives 0.75.
        imgProgress.Value = (float)count / Math.Max(1, goal);
        imgProgress.Color = done ? Style.Health : Style.Progress;
        // The count is capped for display, so 7 of 5 reads "5 / 5".
        imgProgress.Text.Text = $"{MPHelper.FormatWhole(Math.Min(count, goal))} / {MPHelper.FormatWhole(goal)}";
        // Leaves when the button is already right, so that repeated calls don't restart its pulse.
        // Anything that must be updated on each call belongs above this.
        if (btnClaim.Active == (done && !claimed))
            return;
        btnClaim.Active = !btnClaim.Active;
        // Back to normal size, which a pulse may have changed, before a new one starts.
        btnClaim.UniformScale = 1;
        if (btnClaim.Active)
            btnClaim.ScaleTo(1.06f, 0.4f).BackAndForth().RealTime();
    }
}

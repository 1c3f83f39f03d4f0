namespace Tolvane.QV.Rewards;

/// <summary>A task in a list: how far it is done, what it brings, and a button that takes that once it is earned.</summary>
public sealed class GoalRow : Widget
{
    const float PictureSide = 122, EndWidth = 184;

    readonly Well well = new() { Padding = new(16, 12, 20, 12) };
    readonly Label name;
    readonly ProgressBar imgProgress = new() { Height = 44 };
    readonly PrimaryButton btnClaim = new("claim") { Width = EndWidth, Height = 116 };
    readonly Tick tick = new(36) { Anchor = new(0.5f, 0.5f) };
    readonly Widget end;

    /// <param name="picture">Says at a glance what is to be done.</param>
    /// <param name="gift">What it brings.</param>
    /// <param name="values">For the places in its name.</param>
    public GoalRow(Widget picture, string name, (Sign Sign, string Amount) gift, params object[] values)
    {
        this.name = new(name, Style.Body) { Values = values, Align = 0, Fits = true, Grow = 1 };
        var brings = new Row { Gap = 6, Children = [new Image(gift.Sign, 40) { Solid = false }, new Label(gift.Amount, Style.Soft) { Literal = true }] };
        var facts = new Column { Gap = 12, Across = null, Grow = 1, Children = [new Row { Gap = 12, Children = [this.name, brings] }, imgProgress] };
        end = new Widget { Width = EndWidth, Children = [btnClaim, tick] };
        well.Add(new Row { Gap = 18, Children = [new Widget { Width = PictureSide, Height = PictureSide, Children = [picture] }, facts, end] });
        Add(well);
    }

    public Action? Claim { set => btnClaim.Clicked = value; }

    /// <param name="text">What stands on the bar, when it isn't just the two numbers.</param>
    public void Show(int count, int goal, bool claimed, string text = "")
    {
        var done = count >= goal;
        well.Tone = claimed ? Tone.Done : done ? Tone.Ready : Tone.Plain;
        name.Color = claimed ? Palette.SoftBrown : Palette.Brown;
        (btnClaim.Active, tick.Active, end.Active) = (!claimed, claimed, done);
        (imgProgress.Value, imgProgress.Color) = ((float)count / Math.Max(1, goal), done ? Style.Done : Style.Progress);
        imgProgress.Text.Text = text != "" ? text : FormattableString.Invariant($"{Math.Min(count, goal):N0} / {goal:N0}");
    }
}

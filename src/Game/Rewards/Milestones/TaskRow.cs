namespace Tolvane.QV.Rewards;

/// <summary>
/// A list row for a task, with its progress and its reward. Its button claims the reward, or opens the screen on which
/// the task can be done.
/// </summary>
public sealed class TaskRow : Widget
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
    readonly Widget end;

    /// <summary>Creates the row.</summary>
    /// <param name="picture">A picture of the task.</param>
    /// <param name="name">The localisation key of the task's text.</param>
    /// <param name="gift">The icon and the amount of the reward.</param>
    /// <param name="values">The values for the placeholders in <paramref name="name"/>.</param>
    public TaskRow(Widget picture, string name, (Icon Icon, string Amount) gift, params object[] values)
    {
        Height = RowHeight;
        this.name = new(name, Style.Body)
        {
            Values = [.. values.Select(static value => value is int count ? MPHelper.FormatWhole(count) : value)],
            Align = 0,
            ShrinksToFit = true,
            PrefersTwoLines = true,
            Grow = 1,
        };
        var rewardRow = new Row
        {
            Gap = 6,
            Children =
            [
                new Image(gift.Icon, 38) { BlocksTouches = false },
                new Label(gift.Amount, Style.Soft) { IsLiteral = true },
            ],
        };
        var details = new Column
        {
            Gap = 10,
            CrossAlign = null,
            Grow = 1,
            Children = [new Row { Gap = 12, Children = [this.name, rewardRow] }, imgProgress],
        };
        end = new()
        {
            Width = ButtonWidth,
            Height = ButtonHeight,
            Children = [btnClaim, btnGo, tick],
        };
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
                    details,
                    end,
                ],
            }
        );
        Add(well);
    }

    /// <summary>Creates a widget that shows an icon, for use as the picture of a task.</summary>
    public static Widget CreateIcon(Icon icon) => new Image(icon, 88) { BlocksTouches = false };

    /// <summary>
    /// Creates a widget that shows a hero, an enemy or another figure, for use as the picture of a task.
    /// <paramref name="figureKey"/> is a key such as "enemies/01-shambler".
    /// </summary>
    public static Widget CreateFigure(string figureKey) => new FigureView(figureKey) { FigureHeight = PictureSide };

    /// <summary>Called when the player taps the button that claims the reward.</summary>
    public Action? ClaimClicked
    {
        set => btnClaim.Clicked = value;
    }

    /// <summary>
    /// Called when the player taps the button that leads to the screen for the task. If null, the row has no such
    /// button.
    /// </summary>
    public Action? GoClicked
    {
        set => btnGo.Clicked = value;
    }

    /// <summary>
    /// Updates the progress of the task, which is done when <paramref name="count"/> reaches <paramref name="goal"/>.
    /// </summary>
    public void Show(int count, int goal, bool isClaimed)
    {
        var isDone = count >= goal;
        well.Tone =
            isClaimed ? Tone.Done
            : isDone ? Tone.Ready
            : Tone.Plain;
        name.Color = isClaimed ? Palette.SoftBrown : Palette.Brown;
        btnGo.Active = !isDone;
        tick.Active = isClaimed;
        end.Active = isDone || btnGo.Clicked is not null;
        imgProgress.Value = (float)count / Math.Max(1, goal);
        imgProgress.Color = isDone ? Style.HealthColor : Style.ProgressColor;
        imgProgress.Label.Text = $"{MPHelper.FormatWhole(Math.Min(count, goal))} / {MPHelper.FormatWhole(goal)}";
        if (btnClaim.Active == (isDone && !isClaimed))
            return;
        btnClaim.Active = !btnClaim.Active;
        btnClaim.UniformScale = 1;
        if (btnClaim.Active)
            btnClaim.ScaleTo(1.06f, 0.4f).BackAndForth().InRealTime();
    }
}

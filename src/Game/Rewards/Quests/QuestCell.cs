namespace Tolvane.QV.Rewards;

/// <summary>
/// A list row for a quest with several steps. It shows the current step with its reward, and a button that claims the
/// reward or opens the screen for the task.
/// </summary>
public sealed class QuestCell : Widget
{
    const float CellSize = 88;
    const float EndWidth = 176;

    /// <summary>
    /// The time in seconds after a claim during which the buttons that open other screens are blocked. The list moves
    /// up after a claim, so a second tap could hit one of them.
    /// </summary>
    const double GoDelaySeconds = 0.8;
    static double claimedAt;

    public QuestCell(QuestSequence quest, Action claimed)
    {
        var well = new GroupBox
        {
            Padding = new(22, 10, 20, 12),
            Tone =
                quest.IsDone ? Tone.Done
                : quest.CanClaim ? Tone.Ready
                : Tone.Plain,
        };
        var header = new Row
        {
            Gap = 14,
            Children =
            [
                new Label($"quest_name{quest.Quest.id}", Style.Small)
                {
                    Align = 0,
                    ShrinksToFit = true,
                    Grow = 1,
                },
                new QuestProgressionGroup(quest),
            ],
        };
        if (quest.IsDone)
            well.Add(header);
        else
        {
            var description = new Label(quest.Description, Style.Body) { Align = 0, ShrinksToFit = true };
            var gifts = new Row
            {
                Gap = 10,
                Children =
                [
                    .. BonusItemUI.CreateCells(quest.CurrentStep.Rewards, CellSize),
                    new Widget { Grow = 1 },
                    CreateButton(quest, claimed),
                ],
            };
            well.Add(
                new Column
                {
                    Gap = 4,
                    CrossAlign = null,
                    Children = [header, description, gifts],
                }
            );
        }
        Add(well);
    }

    static Button CreateButton(QuestSequence quest, Action claimed)
    {
        if (!quest.CanClaim)
            return new("go_to")
            {
                Width = EndWidth,
                Height = CellSize,
                Active = !quest.IsFinalDailyQuest,
                Clicked = () =>
                {
                    if (Time.RealSeconds - claimedAt > GoDelaySeconds)
                        quest.OpenTaskScreen();
                },
            };
        return new("claim")
        {
            Kind = ButtonKind.Primary,
            Width = EndWidth,
            Height = CellSize,
            Clicked = () =>
            {
                claimedAt = Time.RealSeconds;
                quest.Claim();
                claimed();
            },
        };
    }
}

/// <summary>A row of short progress bars, one for each step of a quest.</summary>
sealed class QuestProgressionGroup(QuestSequence quest) : Widget
{
    const float BarWidth = 34;
    const float BarHeight = 16;
    const float BarGap = 8;

    readonly (int StepCount, int StepIndex, float ProgressFraction) state = (
        quest.StepCount,
        quest.CurrentStepIndex,
        quest.ProgressFraction
    );

    protected override Vector2 Measure(Vector2 room) => new(state.StepCount * (BarWidth + BarGap) - BarGap, BarHeight);

    protected override void Paint(Painter painter)
    {
        for (var i = 0; i < state.StepCount; i++)
        {
            var bar = new Rect(i * (BarWidth + BarGap), (Size.Y - BarHeight) / 2, BarWidth, BarHeight);
            painter.Fill(bar, Palette.Night, BarHeight / 2);
            var share =
                i < state.StepIndex ? 1
                : i == state.StepIndex ? state.ProgressFraction
                : 0;
            if (share > 0)
                painter.Fill(
                    bar.Expanded(-3) with
                    {
                        Width = Math.Max(BarHeight - 6, (BarWidth - 6) * share),
                    },
                    i < state.StepIndex ? Style.DoneColor : Style.ProgressColor,
                    BarHeight / 2 - 3
                );
        }
    }
}

namespace Tolvane.QV.Events;

/// <summary>The goals of one type in the list of today's events. Tapping the heading hides or shows them.</summary>
sealed class EventTabUI : Widget
{
    const float FoldSeconds = 0.25f;
    const float Gap = 12;

    readonly Heading headerTab;
    readonly Mask window;
    readonly EventCell[] listEventCell;
    bool isShow = true;

    public EventTabUI(DailyEventType eventType, IEnumerable<DailyEventModel> goals)
    {
        headerTab = new(EventKind.Get(eventType).Title) { Clicked = ShowOrHideTab };
        listEventCell =
        [
            .. goals
                .OrderBy(static goal =>
                    goal.eventStatus switch
                    {
                        DailyEventStatus.Finished => 0,
                        DailyEventStatus.Doing => 1,
                        _ => 2,
                    }
                )
                .ThenBy(static goal => goal.eventTypeModel.RequestValue1)
                .Select(goal => new EventCell(goal, Reload)),
        ];
        window = new()
        {
            Children =
            [
                new Column
                {
                    Gap = Gap,
                    CrossAlign = null,
                    Anchor = Vector2.Zero,
                    Children = [.. listEventCell],
                },
            ],
        };
        Add(
            new Column
            {
                Gap = Gap,
                CrossAlign = null,
                Children = [headerTab, window],
            }
        );
    }

    public void Reload()
    {
        foreach (var cell in listEventCell)
            cell.Reload();
        var ready = listEventCell.Count(static cell => cell.IsReady);
        headerTab.BadgeText = ready > 0 ? Numbers.Format(ready) : "";
    }

    void ShowOrHideTab()
    {
        isShow = !isShow;
        var fullHeight = window.ChildNodes.OfType<Widget>().First().Size.Y;
        Tween.Stop(window);
        Tween
            .Custom(
                window,
                FoldSeconds,
                u =>
                {
                    window.Height = fullHeight * (isShow ? u : 1 - u);
                    headerTab.OpenFraction = isShow ? u : 1 - u;
                }
            )
            .InRealTime()
            .Then(() =>
            {
                if (isShow)
                    window.Height = null;
            });
    }

    sealed class Heading : Pressable
    {
        const float Arrow = 14;

        public Heading(string title)
        {
            Height = 56;
            Add(
                new Label(title, Style.Large)
                {
                    Align = 0,
                    ShrinksToFit = true,
                    Margin = new(48, 0, 80, 0),
                }
            );
        }

        /// <summary>
        /// The visible fraction of the list below the heading, from 0 for closed to 1 for open. Setting it only turns
        /// the arrow of the heading. The caller changes the size of the list.
        /// </summary>
        public float OpenFraction { get; set; } = 1;

        protected override void Paint(Painter painter)
        {
            var centre = new Vector2(20, Size.Y / 2);
            var turn = Matrix3x2.CreateRotation(OpenFraction * MathF.PI / 2);
            Vector2 At(float x, float y) => centre + Vector2.Transform(new Vector2(x, y) * Arrow, turn);
            painter.DrawStroke(9, Palette.SoftBrown, At(-0.5f, -1), At(0.5f, 0), At(-0.5f, 1));
        }

        protected override Vector2 BadgePosition => new(Size.X - 30, Size.Y / 2);
    }
}

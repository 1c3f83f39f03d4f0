namespace Tolvane.QV.Rewards;

/// <summary>The gifts of a week, with a larger cell for the last day.</summary>
public sealed class GiftWeekUI : Widget
{
    const int Columns = 3;
    const float LastDayHeight = 290;

    readonly Column days = new() { Gap = Style.DefaultGap, CrossAlign = null };

    public GiftWeekUI() => Add(days);

    /// <summary>Shows the gifts for the seven days of a week.</summary>
    /// <param name="gifts">The gifts of all seven days.</param>
    /// <param name="nextGiftIndex">
    /// The index of the next gift. Negative or greater than 6 if the gift belongs to another week.
    /// </param>
    /// <param name="canClaim">Whether the next gift can be claimed now.</param>
    public void Show(IReadOnlyList<RewardView?> gifts, int nextGiftIndex, bool canClaim)
    {
        days.DestroyChildrenNow();
        GiftState State(int day) =>
            day < nextGiftIndex ? GiftState.Taken
            : day == nextGiftIndex && canClaim ? GiftState.Today
            : GiftState.Coming;
        days.Add(
            new Grid
            {
                Columns = Columns,
                Gap = 18,
                StretchesCells = true,
                Children =
                [
                    .. gifts.SkipLast(1).Select((gift, day) => new DailyBonusItemUI(day + 1, gift, State(day))),
                ],
            }
        );
        if (gifts[^1] is { } last)
            days.Add(new LastDay(last, State(gifts.Count - 1)));
    }

    sealed class LastDay : Platform.Frame
    {
        public LastDay(RewardView gift, GiftState state)
            : base(state == GiftState.Coming ? "ui/cell-epic" : "ui/cell-legendary")
        {
            Height = LastDayHeight;
            Padding = new(21, 21, 21, 27);
            var labels = new Column
            {
                Gap = 6,
                CrossAlign = 0,
                Anchor = new(0, 0.5f),
                Margin = new(36, 0, 340, 0),
                Children =
                [
                    new Label("login_days", Style.Title with { Color = Palette.TitleGold, Size = 56 })
                    {
                        Values = [DailyGifts.DaysPerWeek],
                        Align = 0,
                    },
                    new Label(gift.NameWithAmount, Style.OnPicture) { Align = 0, ShrinksToFit = true },
                ],
            };
            var picture = gift.FigureKey is { } figure
                ? (Widget)new FigureView(figure) { FigureHeight = LastDayHeight * 0.95f }
                : new Image(gift.Icon, LastDayHeight * 0.6f) { BlocksTouches = false };
            picture.Anchor = new(1, gift.FigureKey is null ? 0.5f : 1);
            picture.Margin = new(0, 0, 60, 0);
            Add(
                new Mask
                {
                    Children =
                    [
                        new Widget
                        {
                            Width = 900,
                            Height = 900,
                            Anchor = new(0.9f, 0.5f),
                            Children = [new Rays("#FFFFFF50")],
                        },
                        picture,
                        labels,
                    ],
                }
            );
            if (state == GiftState.Taken)
                Add(new CheckMark(34) { Anchor = new(1, 1), Margin = new(0, 0, 12, 12) });
        }

        protected override Vector2 Measure(Vector2 availableSize) => default;
    }
}

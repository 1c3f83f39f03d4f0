namespace Tolvane.QV.Rewards;

/// <summary>The popup with the gifts of the first month, after the first week.</summary>
public sealed class PopupDailyGiftUI : GiftPopup
{
    const float ListHeight = 1180;
    const int RowsAhead = 2;

    readonly Column listDailyCell = new() { Gap = 14, CrossAlign = null };
    readonly ScrollView scrollRect;
    readonly ProgressBar _sliderProgress = new() { IsAnimated = false };

    public PopupDailyGiftUI() => scrollRect = new() { Content = listDailyCell, Height = ListHeight };

    protected override string TitleKey => "gift_list";
    protected override Widget Body =>
        new Column
        {
            Gap = 18,
            CrossAlign = null,
            Children = [_sliderProgress, scrollRect],
        };

    protected override bool HasCustomClaimButton => true;

    protected override void UpdateBody()
    {
        var claimedCount = DailyGifts.ClaimedCount;
        var canClaim = DailyGifts.CanClaim;
        var days = DailyGifts.FirstMonthGifts;
        _sliderProgress.Value = (float)claimedCount / days.Count;
        _sliderProgress.Label.Text = "login_days";
        _sliderProgress.Label.Values = [$"{claimedCount} / {days.Count}"];
        listDailyCell.DestroyChildrenNow();
        for (var day = 0; day < days.Count; day++)
        {
            var row = new MilestoneRow(
                new Label("login_days", Style.Body) { Values = [day + 1], ShrinksToFit = true },
                DailyGifts.GetGifts(days[day])
            )
            {
                RemainingTextKey = "gift_next_day",
                ClaimClicked = ClaimAction,
            };
            row.Show(new(day, day + 1, claimedCount + (canClaim ? 1 : 0), day < claimedCount));
            listDailyCell.Add(row);
        }
        scrollRect.ScrollIntoView(
            (Widget)listDailyCell.ChildNodes[Math.Clamp(claimedCount + RowsAhead, 0, days.Count - 1)]
        );
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>The popup with the four great weeks, on one page per week.</summary>
public sealed class NewDailyGiftUI : GiftPopup
{
    const float ArrowOffset = 92;

    readonly GiftWeekUI week = new();
    readonly Label lblWeek = new("gift_week", Style.Large);
    readonly ArrowButton btnNextWeek;
    readonly ArrowButton btnPrevWeek;
    int curWeek = DailyGifts.NextGiftIndex / DailyGifts.DaysPerWeek;

    public NewDailyGiftUI()
    {
        btnPrevWeek = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-ArrowOffset, 0, 0, 0),
            Clicked = () => TurnPage(-1),
        };
        btnNextWeek = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -ArrowOffset, 0),
            Clicked = () => TurnPage(1),
        };
    }

    protected override string TitleKey => "gift_list";
    protected override Widget Body =>
        new Column
        {
            Gap = 18,
            CrossAlign = null,
            Children = [lblWeek, new Widget { Children = [week, btnPrevWeek, btnNextWeek] }],
        };

    void TurnPage(int offset)
    {
        curWeek += offset;
        UpdateBody();
    }

    protected override void UpdateBody()
    {
        btnPrevWeek.Active = curWeek > 0;
        btnNextWeek.Active = curWeek < DailyGifts.GreatWeekCount - 1;
        lblWeek.Values = [curWeek + 1];
        var firstDay = curWeek * DailyGifts.DaysPerWeek;
        week.Show(
            [.. Enumerable.Range(firstDay, DailyGifts.DaysPerWeek).Select(GreatWeek.GetPreview)],
            DailyGifts.NextGiftIndex - firstDay,
            DailyGifts.CanClaim
        );
    }

    protected override void ClaimAction()
    {
        if (DailyGifts.NextGiftIndex % DailyGifts.DaysPerWeek == GreatWeek.SetDay)
            PopupManager.Open<RareSetUI>().GearSetChosen = Claim;
        else
            Claim();
    }
}

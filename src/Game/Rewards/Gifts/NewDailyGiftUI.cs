namespace Tolvane.QV.Rewards;

/// <summary>Four weeks of greater gifts, to leaf through.</summary>
public sealed class NewDailyGiftUI : GiftPopup
{
    const float Beside = 92;

    readonly GiftWeekUI week = new();
    readonly Label lblWeek = new("gift_week", Style.Large);
    readonly ArrowButton btnNextWeek;
    readonly ArrowButton btnPrevWeek;
    int curWeek = DailyGifts.Today / DailyGifts.Week;

    public NewDailyGiftUI()
    {
        btnPrevWeek = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-Beside, 0, 0, 0),
            Clicked = () => Turn(-1),
        };
        btnNextWeek = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -Beside, 0),
            Clicked = () => Turn(1),
        };
    }

    protected override string Title => "gift_list";
    protected override Widget Body =>
        new Column
        {
            Gap = 18,
            Across = null,
            Children = [lblWeek, new Widget { Children = [week, btnPrevWeek, btnNextWeek] }],
        };

    void Turn(int way)
    {
        curWeek += way;
        Reload();
    }

    protected override void Reload()
    {
        btnPrevWeek.Active = curWeek > 0;
        btnNextWeek.Active = curWeek < DailyGifts.Weeks - 1;
        lblWeek.Values = [curWeek + 1];
        var first = curWeek * DailyGifts.Week;
        week.Show(
            [.. Enumerable.Range(first, DailyGifts.Week).Select(GreatWeek.Preview)],
            DailyGifts.Today - first,
            DailyGifts.Waits
        );
    }

    protected override void ClaimAction()
    {
        if (DailyGifts.Today % DailyGifts.Week == GreatWeek.SetDay)
            PopupManager.Open<RareSetUI>().Chosen = Claim;
        else
            Claim();
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>The popup with the gifts of the first week.</summary>
public sealed class Popup7DayBonusUI : GiftPopup
{
    readonly GiftWeekUI listDailyBonus = new();

    protected override string TitleKey => "gift_seven";
    protected override Widget Body => listDailyBonus;

    protected override void UpdateBody() =>
        listDailyBonus.Show(
            [.. DailyGifts.FirstMonthGifts.Take(DailyGifts.DaysPerWeek).Select(CreateView)],
            DailyGifts.ClaimedCount,
            DailyGifts.CanClaim
        );

    /// <summary>
    /// Combines all gifts of a day into one entry to show, with the icon of the first gift and the names of all.
    /// </summary>
    static RewardView CreateView(DailyBonusModel day)
    {
        var views = DailyGifts.GetGifts(day).Select(static gift => gift.View).OfType<RewardView>().ToList();
        return views.Count == 1
            ? views[0]
            : views[0] with
            {
                Name = string.Join(" + ", views.Select(static gift => gift.NameWithAmount)),
                Amount = "",
            };
    }
}

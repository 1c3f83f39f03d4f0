namespace Tolvane.QV.Rewards;

/// <summary>The gifts of the first week.</summary>
public sealed class Popup7DayBonusUI : GiftPopup
{
    readonly GiftWeekUI listDailyBonus = new();

    protected override string Title => "gift_seven";
    protected override Widget Body => listDailyBonus;

    protected override void Reload() =>
        listDailyBonus.Show(
            [.. DailyGifts.FirstMonth.Take(DailyGifts.DaysPerWeek).Select(CreateView)],
            DailyGifts.ClaimedCount,
            DailyGifts.CanClaim
        );

    /// <summary>The first thing of a day has the picture; the others are named with it.</summary>
    static RewardView? CreateView(DailyBonusModel day)
    {
        var all = DailyGifts.GetGifts(day).Select(static gift => gift.View).OfType<RewardView>().ToList();
        return all.Count == 1
            ? all[0]
            : all[0] with
            {
                Name = string.Join(" + ", all.Select(static gift => gift.NameWithAmount)),
                Amount = "",
            };
    }
}

namespace Tolvane.QV.Rewards;

/// <summary>The popup with the month of small gifts that alternates with the great weeks.</summary>
public sealed class DailyGiftController : GiftPopup
{
    const int Columns = 5;
    const float CellSize = 96;

    readonly Grid listItemUIObj = new()
    {
        Columns = Columns,
        Gap = 12,
        StretchesCells = true,
    };

    protected override string TitleKey => "gift_list";
    protected override Widget Body => listItemUIObj;

    protected override void UpdateBody()
    {
        listItemUIObj.DestroyChildrenNow();
        for (var day = 0; day < DailyGifts.RegularMonthGifts.Count; day++)
        {
            var state =
                day < DailyGifts.NextGiftIndex ? GiftState.Taken
                : day == DailyGifts.NextGiftIndex && DailyGifts.CanClaim ? GiftState.Today
                : GiftState.Coming;
            listItemUIObj.Add(
                new DailyBonusItemUI(
                    day + 1,
                    DailyGifts.GetGifts(DailyGifts.RegularMonthGifts[day]).First().View,
                    state,
                    CellSize
                )
            );
        }
    }
}

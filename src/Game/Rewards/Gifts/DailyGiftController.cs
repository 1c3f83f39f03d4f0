namespace Tolvane.QV.Rewards;

/// <summary>A month of small gifts, all at one glance.</summary>
public sealed class DailyGiftController : GiftPopup
{
    const int Columns = 5;
    const float Cell = 96;

    readonly Grid listItemUIObj = new()
    {
        Columns = Columns,
        Gap = 12,
        Fills = true,
    };

    protected override string Title => "gift_list";
    protected override Widget Body => listItemUIObj;

    protected override void Reload()
    {
        listItemUIObj.DestroyChildrenNow();
        for (var day = 0; day < DailyGifts.LaterMonth.Count; day++)
        {
            var state =
                day < DailyGifts.Today ? GiftState.Taken
                : day == DailyGifts.Today && DailyGifts.Waits ? GiftState.Today
                : GiftState.Coming;
            listItemUIObj.Add(
                new DailyBonusItemUI(day + 1, DailyGifts.Of(DailyGifts.LaterMonth[day]).First().View, state, Cell)
            );
        }
    }
}
